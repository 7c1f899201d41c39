using Tessin.Server;

namespace Tessin.Desktop;

/// <summary>The phone's store has a stand-in here, which asks in the game's window and takes no money.</summary>
static class Store
{
    public static void Open(string world)
    {
        var store = new PhoneStore(DataDirectory.Path, new WorldFolder(world).Rows<PaymentSaleItem>()) { Confirm = Ask };
        (CoinStore.Billing, GlobalSettings.GooglePlayLicenseKey) = (store, store.PublicKey);
    }

    static void Ask(PaymentSaleItem product, Action<bool> answer)
    {
        var agreed = false;
        var words = $"「{product.Name}」\n￥{product.Price:#,0}\n\n購入しますか？\n練習用のストアなので、お金はかかりません。";
        var question = OverlayUIManager.Instance.F.Popup.OpenConfirm("ストア", words);
        question.OnOkEvent.Add(() => agreed = true);
        question.OnCloseEvent.Add(() => answer(agreed));
    }
}
