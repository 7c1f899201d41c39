/*
 * Shows one offer and works out how many of it can be bought, the lesser of what the balance pays
 * for and what the limits leave. Initialize stores the offer and listens to the counter;
 * SetDisplay then fills the labels and gives the maximum to the counter, or to the buy button
 * where there is no counter. Changes of the counter come back through
 * OnValueChangedCounterHandler, which renews price and button. The purchase itself is left to the
 * handlers, which get the cell and can read ShopItem and SelectCount. Balances are read while
 * displaying, so a changed one shows only after another SetDisplay.
 */
using Engine;
using Method = Tessin.ExchangeShopItems.ExchangeMethod.Type;

namespace Tessin;

/// <summary>One offer of a shop, and how many of it the player wants.</summary>
public class ShopItemCellController : VeskaBehaviour
{
    /// <summary>
    /// The most that can be chosen at once where no limit applies, even if the balance would pay
    /// for 5000.
    /// </summary>
    const long unlimitedMaximum = 999;

    internal Label itemNameText = null!, priceText = null!, buyButtonText = null!, dailyLimitCountText = null!;
    internal SceneObject dailyLimit = null!, counterObject = null!;
    internal CounterController counterController = null!;
    internal Button itemDescriptionButton = null!, buyButton = null!;
    internal Image priceIcon = null!;
    /// <summary>Gold, coins.</summary>
    internal Sprite[] priceIconSprites = [];
    internal RewardIconController rewardIconController = null!;

    /// <summary>Whether an offer that is used up says so on its button.</summary>
    protected bool isChangeTextLimitedBuyButton;
    ExchangeShopItem shopItem = null!;
    long eventOwnedPoint;

    /// <summary>
    /// Does nothing until the owner sets it, so an early tap is harmless.
    /// </summary>
    [Unsaved] public Action<ShopItemCellController> OnTapBuyHandler { get; set; } = _ => { };
    [Unsaved] public Action<ShopItemCellController> OnTapItemDescriptionHandler { get; set; } = _ => { };
    public ExchangeShopItem ShopItem => shopItem;
    /// <summary>
    /// Offers with a description hide the counter and so count as one.
    /// </summary>
    public long SelectCount => counterObject.Active ? counterController.SelectCount : 1;

    public virtual void Initialize(ExchangeShopItem shopItem)
    {
        this.shopItem = shopItem;
        counterController.OnValueChangedHandler = OnValueChangedCounterHandler;
        isChangeTextLimitedBuyButton = true;
    }

    /// <summary>With the points that pay in an event's shop.</summary>
    public void SetDisplay(long eventOwnedPoint)
    {
        // Has to be stored first, as Affordable divides it by the price when the offer costs
        // points.
        this.eventOwnedPoint = eventOwnedPoint;
        SetDisplay();
    }

    public void SetDisplay()
    {
        rewardIconController.InitializeIcon(shopItem.RewardKindType, shopItem.RewardId, shopItem.RewardCount, false);
        itemNameText.Text = string.IsNullOrEmpty(shopItem.ItemName)
            ? ApplicationComponentManager.Get<RewardService>().GetRewardText(shopItem.RewardKindType, shopItem.RewardId) : shopItem.ItemName;
        SetPrice(1);
        // Only the daily limit is written on the cell; the limit in all shows itself through the
        // maximum alone.
        dailyLimit.Active = shopItem.DailyExchangeLimitCount > 0;
        dailyLimitCountText.Text = $"1日{shopItem.DailyExchangeLimitCount}個限定";
        // What needs to be explained is bought one at a time.
        var isExplained = !string.IsNullOrEmpty(shopItem.ItemDescription);
        (itemDescriptionButton.SceneObject.Active, counterObject.Active) = (isExplained, !isExplained);
        InitializeCount(isExplained);
    }

    void InitializeCount(bool isExplained)
    {
        var rest = Rest();
        // With 500 gold and a price of 120 the balance pays for 4; if the limits leave 3, the
        // maximum is 3.
        var maximum = Math.Min(Affordable(), rest ?? unlimitedMaximum);
        // Zero means a limit is used up, while null means there is none, so an offer without
        // limits never gets this text.
        if (rest == 0 && isChangeTextLimitedBuyButton) buyButtonText.Text = "購入済";
        // With a counter the button starts disabled, until a count above zero is chosen. Without
        // one it depends only on whether a single purchase is possible.
        buyButton.Interactable = isExplained && maximum > 0;
        // The last argument tells a limit with nothing left from no limit at all, since both pass
        // 0 before it.
        if (!isExplained) counterController.Initialize(0, 0, maximum, rest ?? 0, rest != null);
    }

    void SetPrice(long count)
    {
        var total = shopItem.Price * count;
        var method = shopItem.ExchangeMethodType;
        priceIcon.SceneObject.Active = method is Method.Gold or Method.AnyCoin;
        // The indexes follow the order in which Build fills the array: gold first, then coins.
        if (method is Method.Gold or Method.AnyCoin) priceIcon.Sprite = priceIconSprites[method == Method.Gold ? 0 : 1];
        priceText.Text = method switch
        {
            Method.QuestPoint => $"{total}Pt",
            Method.InAppPurchase => $"￥{NumberUtils.ToStringWithComma(total)}",
            _ => $"{total}",
        };
    }

    long Affordable()
    {
        var user = UserDataManager.Instance.CurrentUser;
        // The order of the arms matters. Real money has no balance to check here and allows one; a
        // price below 1 then gives 0 before any division can meet it. The rest divide whole
        // numbers, so 500 points at 120 make 4.
        return shopItem.ExchangeMethodType switch
        {
            Method.InAppPurchase => 1,
            _ when shopItem.Price < 1 => 0,
            Method.QuestPoint => eventOwnedPoint / shopItem.Price,
            Method.AnyCoin => user.Wallet.AnyCoin / shopItem.Price,
            Method.Gold => user.Gold / shopItem.Price,
            _ => 0,
        };
    }

    /// <summary>What the limits leave; null without any. A limit may have been lowered below what the player already has.</summary>
    long? Rest()
    {
        // A limit of zero or less counts as no limit and gives null.
        var inAll = shopItem.ExchangeLimitCount > 0 ? shopItem.ExchangeLimitCount - shopItem.ExchangedCount : (long?)null;
        var today = shopItem.DailyExchangeLimitCount > 0 ? shopItem.DailyExchangeLimitCount - shopItem.DailyExchangedCount : (long?)null;
        // A missing limit becomes the largest number, so that the other one decides. With 10 in
        // all and 7 taken, and 2 a day with none taken, the lesser of 3 and 2 is left; a limit of
        // 5 with 7 taken gives -2 and is raised to 0.
        return inAll == null && today == null ? null : Math.Max(0, Math.Min(inAll ?? long.MaxValue, today ?? long.MaxValue));
    }

    void OnValueChangedCounterHandler(long selectCount)
    {
        buyButton.Interactable = selectCount > 0;
        // At a count of zero the price of one is shown instead of 0.
        SetPrice(Math.Max(1, selectCount));
    }

    public void ResetSelectCount()
    {
        if (!counterObject.Active) return;
        counterController.ResetSelectCount();
        // Brings button and price back to their state at zero without relying on the counter to
        // report its reset.
        OnValueChangedCounterHandler(0);
    }

    public void OnTapDescription() => OnTapItemDescriptionHandler(this);
    public void OnTapBuy() => OnTapBuyHandler(this);

    private protected void Build(Area ui, string buy)
    {
        var offer = ui.Offer(buy);
        rewardIconController = offer.Icon.SceneObject.AddComponent<RewardIconController>();
        itemNameText = offer.Name;
        priceText = offer.Price;
        priceIcon = offer.Coin;
        priceIconSprites = [Art.Get(Icon.Coin, 52), Art.Get(Icon.Gem, 52)];
        (dailyLimit, dailyLimitCountText) = (offer.Limit.SceneObject, offer.Limit.Words());
        (counterObject, counterController) = (offer.Stepper.Root.SceneObject, CounterController.Build(offer.Stepper));
        (itemDescriptionButton, buyButton, buyButtonText) = (offer.Info, offer.Buy, offer.Buy.Words());
        offer.Info.Clicked.Wire(OnTapDescription);
        offer.Buy.Clicked.Wire(OnTapBuy);
        offer.Buy.Costs = true;
    }

    public static readonly Template Template = Ui.Template<ShopItemCellController>("ShopItemCell", 1024, 196, (cell, ui) => cell.Build(ui, "購入"));
}
