/*
 * Lays out the shop's screen and runs its start. Build creates the controls, puts them into the
 * fields of a ShopUIController and connects the buttons to it, then gives that controller to a
 * ShopStateController on an object of its own. LoadRoutine initializes the controller and waits
 * for the background; OnReady shows the balances and asks for the goods, which relies on the
 * service fetched during initialization.
 */
using System.Collections;
using Engine;

namespace Tessin;

public sealed class ShopScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        var background = ui.Picture().Cover().Named("Background");
        (background.KeepsAspect, background.Covers) = (true, true);
        ui.Surface(Color.Hex(0xFFF6E4, 0.4f)).Cover();
        ui.Awning();

        var shop = ui.SceneObject.AddComponent<ShopUIController>();
        shop.background = background.SceneObject.AddComponent<BackgroundImageController>();
        (shop.background.backgroundImage, shop.background.backgroundId) = (background, 2);
        var list = ui.List(14).Cover(0, 256, 0, 324);
        ui.Bar(list).Box(1062, 270, 10, 1300);
        (shop.scrollRect, shop.cellTemplate) = (list, ShopItemCellController.Template);
        (shop.exchangeRewardPopupWindowTemplate, shop.itemDescriptionPopupWindowTemplate) = (ExchangedRewardPopupWindow.Template, ItemDescriptionPopupWindow.Template);
        shop.sceneInfo = SceneInfoController.Place(ui, "ショップ", belowHeader: false);

        shop.carryCoinText = ui.Stock(Icon.Gem, 270).At(46, 176).Words();
        shop.carryGoldText = ui.Stock(Icon.Coin, 290).At(350, 176).Words();
        ui.Button(Look.Primary.Small, Icon.Gem, "想聖石の購入").Box(696, 168, 356, 76).Named("PurchaseButton").Clicked.Wire(shop.OnTapPurchaseButton);
        ui.ButtonShelf();
        ui.BackButton().Clicked.Wire(shop.GoToBack);
        ui.Button(Look.Cancel.Small, "資金決済法").Box(304, 1628, 224, 68).Clicked.Wire(LawPages.OnTapFundSettlement);
        ui.Button(Look.Cancel.Small, "特定商取引法").Box(544, 1628, 240, 68).Clicked.Wire(LawPages.OnTapSpecifiedCommercialTransaction);
        ui.Button(Look.Cancel.Medium, "リセット").Box(808, 1616, 240, 92).Named("ResetButton").Clicked.Wire(shop.OnTapResetButton);
        // Comes last, when the fields the state controller will need through shop have been
        // filled.
        new SceneObject("Shop").AddComponent<ShopStateController>().shopUIController = shop;
    }
}

public sealed class ShopStateController : SceneStateController
{
    internal ShopUIController shopUIController = null!;

    protected override IEnumerator LoadRoutine()
    {
        shopUIController.Initialize();
        yield return shopUIController.background.LoadBackground();
        // Set only after the background has loaded, so loading doesn't count as finished without
        // it.
        FinishLoading = true;
        KPIManager.Instance.SendEvent(KPITrackTarget.Target.Other.OpenShop);
    }

    protected override void OnReady()
    {
        // Passes on the way to reload the shop, since the counts for daily limits come with the
        // server's answer.
        RenewDaily(shopUIController.LoadShop);
        // Shows the balances at once; they are written again when the goods arrive, because
        // ShowShop resets the whole display.
        shopUIController.SetCarry();
        shopUIController.GetDefaultExchangeShop();
    }
}
