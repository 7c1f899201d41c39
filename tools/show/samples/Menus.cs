/*
 * Fills the cells and popups for items, shifts, arena rewards and presents. Popups that show what
 * a service holds wait for its download first, and only then build their display.
 */
namespace Tessin.Show;

static partial class Samples
{
    static void Fill(ItemListCellController cell) => cell.Initialize(Row<UserItem>());
    /// <summary>
    /// The shift is made up in memory, so no row of it has to exist.
    /// </summary>
    static void Fill(ArbeitShiftItemController cell) => cell.Initialize(new() { Name = "レジ番", LoveExp = 20, Gold = 200 });

    static void Fill(ArbeitShiftPopupController popup)
    {
        KeptPlayer.Await("The shifts", done => new ShopService().Download(() => done()));
        popup.SetDisplay();
    }

    /// <summary>
    /// Coins and gold have no row of their own: Reward leaves their id at 0 and puts in a row's id
    /// only for items.
    /// </summary>
    static void Fill(PVPReceivedRewardViewPopupController popup) =>
        popup.SetDisplay(5, 7, [new() { RankingOrder = 10, Rewards = [Reward(Rewards.Kind.Type.FreeCoin, count: 20)] }], [new() { Rank = 7, Reward = Reward(Rewards.Kind.Type.Gold, count: 3000) }]);

    static void Fill(PresentBoxPopupWindowController popup)
    {
        // The answer itself is dropped; the call is there so that the presents have arrived before
        // LoadPresents.
        KeptPlayer.Await("The presents", done => ApplicationComponentManager.Get<PresentReceiveService>().Update(_ => done()));
        popup.LoadPresents();
    }

    static void Fill(PresentBoxCellController cell)
    {
        cell.SetIcon(Rewards.Kind.Type.Gold, 0, 100000);
        // The name is asked from the service by kind and id, so it goes with the icon set above.
        cell.SetName(ApplicationComponentManager.Get<RewardService>().GetRewardText(Rewards.Kind.Type.Gold, 0));
        cell.SetCount(100000);
        cell.SetDescription("開店のお祝いです。");
    }

    static void Fill(PresentHistoryCellController cell)
    {
        cell.SetIcon(Rewards.Kind.Type.Item, Row<Item>().Id, 3);
        cell.SetName(Row<Item>().Name);
        cell.SetReceived("2026/04/07 10:00:00");
    }
}
