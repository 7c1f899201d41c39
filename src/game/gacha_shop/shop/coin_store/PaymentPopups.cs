/*
 * Defines the windows of a coin store visit: the list of packs with its cells, the question about
 * age, and the thanks after buying. Each class has a static template that builds the layout and
 * fills the label and button fields, so the methods that write to them need an instance made from
 * it. Choices leave as events and the windows don't act on them: a tap on a cell goes through the
 * pack window's event to PaymentFlow, which stores the product and closes the window.
 */
using Engine;

namespace Tessin;

/// <summary>The coin packs on sale.</summary>
public sealed class PaymentPopupWindow : OverlayPopupWindow
{
    internal Label paidCoinText = null!, freeCoinText = null!;
    internal PopupList offers = null!;

    /// <summary>With the product that the player wants.</summary>
    public event Action<string> onPurchaseStart = _ => { };

    public void SetCoin(long paidCoin, long freeCoin) => (paidCoinText.Text, freeCoinText.Text) = ($"{paidCoin}", $"{freeCoin}");

    /// <summary>
    /// Only adds cells and removes none, so a second call on the same window would append its packs
    /// to the first ones. Packs not meant for the list are skipped, while those over the limit stay
    /// visible without a buy button.
    /// </summary>
    public void SetPaymentSaleItemList(List<VerifiedPaymentSaleItem> paymentSaleItems, Option<long> limit)
    {
        foreach (var item in paymentSaleItems.Where(item => item.PaymentSaleItem.IsInList))
        {
            var cell = offers.Add<PaymentCellController>(PaymentCellController.Template);
            // With a limit of 5000 and 4000 already used this month, a pack for 1000 can be
            // bought, as exactly 5000 is allowed; one for 1200 can't.
            cell.Initialize(item, PaymentManager.IsWithin(limit, item.PaymentSaleItem));
            // The lambda looks the event up at the time of the tap. PaymentFlow subscribes after
            // the list is filled, so handing over the event's current value here would lose that
            // subscriber.
            cell.onPurchaseStart += productId => onPurchaseStart(productId);
        }
    }

    public static readonly Template Template = PopupFrames.Template<PaymentPopupWindow>("PaymentPopup", (popup, page) =>
    {
        page.PopupPage("想聖石の購入", 14, list: true);
        var stock = page.Row(20).Named("Coins");
        (popup.paidCoinText, popup.freeCoinText) = (stock.Gain(Icon.Gem, "有償", 410).Words(), stock.Gain(Icon.Gem, "無償", 410).Words());
        popup.offers = page.PopupList(840, 136, 6.4f);
        page.LawButtons();
        // Closes without raising the purchase event, so a visit without a given product ends with
        // nothing bought.
        page.CloseButton().Clicked.Wire(popup.Close);
    });
}

/// <summary>A coin pack.</summary>
public sealed class PaymentCellController : VeskaBehaviour
{
    internal Label amountText = null!, priceText = null!;
    internal Image valuableImage = null!;
    internal Button buyButton = null!;

    /// <summary>
    /// Set by Initialize, which must run before the cell can be tapped.
    /// </summary>
    VerifiedPaymentSaleItem verifiedPaymentSaleItem = null!;

    /// <summary>
    /// Starts with an empty handler, so a tap without a subscriber does nothing and needs no null
    /// test.
    /// </summary>
    public event Action<string> onPurchaseStart = _ => { };

    public void Initialize(VerifiedPaymentSaleItem verifiedPaymentSaleItem, bool userCanBuy)
    {
        this.verifiedPaymentSaleItem = verifiedPaymentSaleItem;
        (amountText.Text, priceText.Text) = (verifiedPaymentSaleItem.PaymentSaleItem.Name, verifiedPaymentSaleItem.MarketPaymentSaleItem.FormattedPrice);
        // Set in both directions, so the result doesn't depend on the state in which the template
        // left the button.
        buyButton.SceneObject.Active = userCanBuy;
        valuableImage.SceneObject.Active = verifiedPaymentSaleItem.PaymentSaleItem.Valuable;
    }

    /// <summary>
    /// Reports the product id from the store's side of the item, which is what the purchase is then
    /// started with.
    /// </summary>
    public void OnTap() => onPurchaseStart(verifiedPaymentSaleItem.MarketPaymentSaleItem.ProductId);

    public static readonly Template Template = Ui.Template<PaymentCellController>("PaymentCell", 840, 136, (cell, ui) =>
    {
        var offer = ui.CoinOffer();
        cell.amountText = offer.Amount;
        // The price is the buy button's own text and not a separate label.
        cell.priceText = offer.Buy.Words();
        cell.valuableImage = offer.Valuable;
        cell.buyButton = offer.Buy;
        offer.Buy.Clicked.Wire(cell.OnTap);
    });
}

/// <summary>How much may be spent in a month depends on the player's age.</summary>
public sealed class PaymentAgeConfirmPopupWindow : OverlayPopupWindow
{
    /// <summary>
    /// The empty option is a real answer, "no limit", and is saved like the others; it differs from
    /// having saved nothing. Buttons and taps use the same fields, so a changed amount changes both
    /// the text shown and the limit reported.
    /// </summary>
    readonly Option<long> limitation00to15 = Option.Some(5000L), limitation16to19 = Option.Some(20000L), limitation20toXX = new None<long>();

    /// <summary>With yen a month, or no limit.</summary>
    public event Action<Option<long>> onTap = _ => { };

    public void OnTap00to15() => onTap(limitation00to15);
    public void OnTap16to19() => onTap(limitation16to19);
    public void OnTap20toXX() => onTap(limitation20toXX);

    /// <summary>
    /// An amount is put into the sentence about one month; the empty option gives "(制限なし)".
    /// </summary>
    static string Describe(Option<long> limit) => limit.Map(yen => $"(1か月 {NumberUtils.ToStringWithComma(yen)}円まで)").GetOrElse("(制限なし)");

    public static readonly Template Template = PopupFrames.Template<PaymentAgeConfirmPopupWindow>("PaymentAgeConfirmPopup", (popup, page) =>
    {
        page.PopupPage("年齢の確認", 24, list: true);
        page.PopupMessage("あなたの年齢を教えてください。").Style = Look.Message;
        Age("15歳以下", popup.limitation00to15, popup.OnTap00to15);
        Age("16〜19歳", popup.limitation16to19, popup.OnTap16to19);
        Age("20歳以上", popup.limitation20toXX, popup.OnTap20toXX);
        page.PopupMessage("未成年の方は、保護者の方の同意を得てから\n購入してください。").Style = Look.Note.Sized(27);
        page.LawButtons();
        // Raises no onTap, so no limit is saved: the visit ends, and the question comes again at
        // the next one.
        page.CloseButton().Clicked.Wire(popup.Close);

        // Takes the limit only to describe it. The value reported comes from the tap method, so
        // each call has to pass a limit and a tap that belong together.
        void Age(string age, Option<long> limit, Action tap)
        {
            var button = page.Button<SingleIntervalButton>(Look.Secondary.Tall(140), age).Sized(720, 140);
            button.Words().Cover(0, 0, 0, 52);
            button.Text(Look.Note.Sized(27).OnDark(Palette.MintDark), Describe(limit)).At(Anchor.Bottom, 0, 26);
            button.Clicked.Wire(tap);
        }
    });
}

/// <summary>Thanks the player.</summary>
public sealed class PaymentFinishPopupWindow : OkPopupWindow
{
    internal Label paidCoinText = null!;

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
    }

    /// <summary>
    /// Shows the coins of the pack just bought, not the wallet's balance: PaymentFlow passes the
    /// item's own amount.
    /// </summary>
    public void SetCoin(long paidCoin) => paidCoinText.Text = $"×{paidCoin}";

    public static readonly Template Template = PopupFrames.Template<PaymentFinishPopupWindow>("PaymentFinishPopup", (popup, page) =>
    {
        page.PopupPage("購入完了", 28);
        page.PopupMessage("ありがとうございます！\n想聖石を購入しました。");
        popup.paidCoinText = page.Gain(Icon.Gem, "有償の想聖石", 700).Words();
        page.OkButton(popup);
    });
}
