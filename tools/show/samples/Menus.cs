namespace Tessin.Show;

static partial class Samples
{
    static void Fill(ItemListCellController cell) => cell.Initialize(Row<UserItem>());
    static void Fill(ArbeitShiftItemController cell) => cell.Initialize(new() { Name = "レジ番", LoveExp = 20, Gold = 200 });

    static void Fill(ArbeitShiftPopupController popup)
    {
        KeptPlayer.Await("The shifts", done => new ShopService().Download(() => done()));
        popup.SetDisplay();
    }

    static void Fill(PresentBoxPopupWindowController popup)
    {
        KeptPlayer.Await("The presents", done => ApplicationComponentManager.Get<PresentReceiveService>().Update(_ => done()));
        popup.LoadPresents();
    }

    static void Fill(PresentBoxCellController cell)
    {
        cell.SetIcon(Rewards.Kind.Type.Item, Row<Item>().Id, 3);
        cell.SetName(Row<Item>().Name);
        cell.SetCount(3);
        cell.SetDescription("開店のお祝いです。");
    }

    static void Fill(PresentHistoryCellController cell)
    {
        cell.SetIcon(Rewards.Kind.Type.Item, Row<Item>().Id, 3);
        cell.SetName(Row<Item>().Name);
        cell.SetReceived("2026/04/07 10:00:00");
    }
}
