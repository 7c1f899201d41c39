using Engine;

namespace Tessin;

/// <summary>Exchanges the points of an event, while it runs and for some days after.</summary>
public sealed class EventShopUIController : ExchangeListController
{
    internal Label carryPointText = null!, exchangeTermText = null!;
    internal SceneInfoController sceneInfo = null!;

    long questId;

    [Unsaved] public Action OnGoToBackHandler { get; set; } = () => { };

    protected override string ExchangedTitle => "交換完了";
    protected override string ExchangedMessage => "Ptとアイテムを交換しました。";
    protected override long OwnedPoint => defaultAPIFormat.ownedPoint;

    public override void Initialize()
    {
        base.Initialize();
        sceneInfo.UrlKey = HelpService.Scenes.UrlKey.EventExchangeShop;
    }

    public void SetDisplay(long questId)
    {
        this.questId = questId;
        GetQuestPointExchangeShop();
    }

    /// <summary>When an offer has run out or the day is over. The whole shop may have closed with it.</summary>
    public override void LoadShop()
    {
        if (defaultAPIFormat.exchangeShop.IsOpen(GameManager.Now)) GetQuestPointExchangeShop();
        else GoToBack();
    }

    public void GetQuestPointExchangeShop() => exchangeShopService.GetQuest(questId, ShowShop);

    public override void SetCarry()
    {
        carryPointText.Text = $"{OwnedPoint}";
        exchangeTermText.Text = QuestPeriod.Write("{0} 〜 {1}", defaultAPIFormat.exchangeShop.OpenTime, defaultAPIFormat.exchangeShop.CloseTime);
    }

    public void GoToBack() => OnGoToBackHandler();
}

/// <summary>One offer for points. What is used up keeps the words on its button.</summary>
public sealed class EventShopItemCellController : ShopItemCellController
{
    public override void Initialize(ExchangeShopItem shopItem)
    {
        base.Initialize(shopItem);
        isChangeTextLimitedBuyButton = false;
    }

    public static new readonly Template Template = Ui.Template<EventShopItemCellController>("EventShopItemCell", 1024, 196, (cell, ui) => cell.Build(ui, "交換"));
}
