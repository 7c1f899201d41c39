/*
 * Fills in the exchange list for the standing shop: where its goods come from, which balances are
 * shown and how each offer is paid. Offers for gold or coins take the base class's way through the
 * server's exchange. Those for real money go to PaymentManager, which only reports whether
 * something was bought, so the shop is fetched anew afterwards. Each fetch ends in ShowShop, which
 * rebuilds the list.
 */
using Engine;
using Method = Tessin.ExchangeShopItems.ExchangeMethod.Type;

namespace Tessin;

/// <summary>The standing shop: goods for gold, coins or real money.</summary>
public sealed class ShopUIController : ExchangeListController
{
    internal Label carryCoinText = null!, carryGoldText = null!;
    internal BackgroundImageController background = null!;
    internal SceneInfoController sceneInfo = null!;
    internal Template itemDescriptionPopupWindowTemplate = null!;

    protected override string ExchangedTitle => "購入完了";
    protected override string ExchangedMessage => "アイテムを購入しました。";

    public override void Initialize()
    {
        base.Initialize();
        sceneInfo.UrlKey = HelpService.Scenes.UrlKey.Shop;
    }

    public override void LoadShop() => GetDefaultExchangeShop();
    public void GetDefaultExchangeShop() => exchangeShopService.GetDefault(ShowShop);

    /// <summary>
    /// Gold is cut to the displayable maximum for the label only; what the player can afford is
    /// reckoned from the full balance.
    /// </summary>
    public override void SetCarry()
    {
        var user = UserDataManager.Instance.CurrentUser;
        (carryCoinText.Text, carryGoldText.Text) = ($"{user.Wallet.AnyCoin}", $"{Math.Min(user.Gold, SystemConfigurations.DisplayableGoldMax)}");
    }

    protected override void OnTapBuyHandler(ShopItemCellController cell)
    {
        var item = cell.ShopItem;
        if (item.ExchangeMethodType != Method.InAppPurchase) base.OnTapBuyHandler(cell);
        else PaymentManager.Instance.PurchaseByProductId(item.ExchangeMethodId!, isBought =>
        {
            // Reported before the check for destruction, so a purchase counts even if the shop was
            // left while the payment ran.
            if (isBought) OnExchanged(item);
            if (IsDestroyed) return;
            // After a purchase the shop is fetched only on OK in the popup; otherwise it is
            // fetched right away.
            if (isBought) OpenExchangedRewardPopupForInAppPurchase(item);
            else GetDefaultExchangeShop();
        });
    }

    /// <summary>What the store sells comes as a present.</summary>
    void OpenExchangedRewardPopupForInAppPurchase(ExchangeShopItem item) => OpenResult(new() { RewardKind = item.RewardKind, RewardId = item.RewardId, RewardCount = 1 },
        ExchangedMessage + "\nプレゼントボックスに送りました。", GetDefaultExchangeShop, item.ItemName);

    /// <summary>
    /// Serves both ways of paying: the base class calls it after an exchange, the handler above
    /// after a payment.
    /// </summary>
    protected override void OnExchanged(ExchangeShopItem item) => KPIManager.Instance.SendEvent(KPITrackTarget.Target.Other.PurchaseShopItem.WithValue1($"{item.Id}"));

    protected override void OnTapItemDescriptionHandler(ShopItemCellController cell)
    {
        var popup = Overlay.Popup.Open<ItemDescriptionPopupWindow>(itemDescriptionPopupWindowTemplate);
        popup.SetItem(cell.ShopItem);
        // The popup is given its closing here, as its own class wires none.
        popup.OnOkEvent.Add(popup.Close);
    }

    /// <summary>Bought or not, the store may have brought something from before.</summary>
    public void OnTapPurchaseButton() => CoinStore.Open(_ =>
    {
        if (!IsDestroyed) GetDefaultExchangeShop();
    });

    public void GoToBack() => SceneTransitionManager.Instance.LoadAsyncReturnScene();
}
