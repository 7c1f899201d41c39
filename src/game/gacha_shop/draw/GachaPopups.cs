/*
 * Three popups of the draw screen: the question before paying, the table of chances, and that
 * table with a tab for the tenth card. Each is opened from its Template, which builds the widgets
 * and fills the fields, and is then given its data through SetUp or SetAppearance. The two chance
 * windows share Build and the drawing of a round; the one with tabs keeps both rounds and redraws
 * the list when the tab changes.
 */
using Engine;

namespace Tessin;

/// <summary>Asks before something is paid.</summary>
public sealed class GachaExecuteConfirmWindowPopup : OkCancelPopupWindow
{
    internal Label confirmDescriptionText = null!, costText = null!, costNameText = null!;
    internal Image paymentIcon = null!;

    /// <summary>
    /// The payment kind decides the counter word, the amount owned and the picture. A price of 5
    /// reads 5枚 for tickets and 5個 for anything else.
    /// </summary>
    public void SetUp(GachaService service, GachaDealInfo deal)
    {
        var (wallet, name) = (UserDataManager.Instance.CurrentUser.Wallet, service.GetPaymentCostName(deal));
        confirmDescriptionText.Text = $"{name}を{deal.paymentCount}{(deal.PaymentKind == GachaDealInfo.GachaPaymentKind.Ticket ? "枚" : "個")}使って\n撮りますか？";
        costNameText.Text = $"所持している{name}";
        // A deal that asks for neither tickets, paid coins nor free coins falls to AnyCoin.
        var owned = deal.PaymentKind switch
        {
            GachaDealInfo.GachaPaymentKind.Ticket => ApplicationComponentManager.Get<UserItems>().FindByItemId(deal.paymentId).Map(item => item.ItemCount).GetOrElse(0L),
            GachaDealInfo.GachaPaymentKind.PaidCoin => wallet.Coin,
            GachaDealInfo.GachaPaymentKind.FreeCoin => wallet.FreeCoin,
            _ => wallet.AnyCoin,
        };
        costText.Text = $"{owned}";
        if (deal.PaymentKind == GachaDealInfo.GachaPaymentKind.Ticket) ResourcesManager.Instance.LoadAsync<Sprite>($"Textures/Items/{deal.paymentId}", sprite =>
        {
            if (!IsDestroyed && sprite != null) paymentIcon.Sprite = sprite;
        });
    }

    public static readonly Template Template = PopupFrames.Template<GachaExecuteConfirmWindowPopup>("GachaExecuteConfirmPopup", (popup, page) =>
    {
        page.PopupPage("確認", 30);
        popup.confirmDescriptionText = page.PopupMessage();
        // Relies on the order inside Gain: the last label takes the name and the last image the
        // icon.
        var owned = page.Gain(Icon.Gem, "所持している", 700);
        (popup.costText, popup.costNameText, popup.paymentIcon) = (owned.Words(), owned.GetComponentsInChildren<Label>().Last(), owned.GetComponentsInChildren<Image>().Last());
        page.OkCancelButtons(popup);
    });
}

/// <summary>What a draw can give, and how likely.</summary>
public class GachaAppearanceWindowPopup : OkPopupWindow
{
    internal Transform characterCardAppearableArea = null!;

    public override void Initialize()
    {
        base.Initialize();
        SetOkButtonText("閉じる");
    }

    public void SetAppearance(GachaStepRoundAppearance round)
    {
        var (ui, cards) = (characterCardAppearableArea.SceneObject.GetComponent<Widget>()!, ApplicationComponentManager.Get<CharacterCards>());
        // The window with tabs comes here again at each change of tab, so the old lines go first.
        DestroyChilds(characterCardAppearableArea);
        // Rarities outside 2 to 4 get no row in this table, though cards of such a rarity would
        // still be listed below it.
        var rates = round.rarityAppearableRates.FindAll(rate => rate.rarity is >= 2 and <= 4);
        // Three rates make it 206 high, with rows at 4, 70 and 136; each is 60 high with 6
        // between.
        var table = ui.Area(840, 8 + rates.Count * 66);
        for (var i = 0; i < rates.Count; i++)
        {
            var row = table.Surface(Palette.Paper, 16).Box(20, 4 + i * 66, 800, 60);
            row.Stars(rates[i].rarity, size: 40).At(Anchor.Left, 24);
            row.Text(Look.Number.Sized(34), $"{rates[i].percent}%", Anchor.Right).Cover(0, 0, 26, 0);
        }
        foreach (var group in round.characterCardAppearableRates.GroupBy(rate => rate.rarity).OrderByDescending(group => group.Key))
        {
            // Names and percentages become two separate texts, so both must run through the group
            // in the same order for line to stand beside line. An unknown card id throws.
            var names = group.Select(rate => cards.FindById(rate.characterCardId).GetOrException()).Select(card => $"［{card.Name}］{card.Character.FirstName}");
            ui.LineUp(group.Key).Show(string.Join('\n', names), string.Join('\n', group.Select(rate => $"{rate.percent}%")));
        }
    }

    public static readonly Template Template = PopupFrames.Template<GachaAppearanceWindowPopup>("GachaAppearancePopup", (popup, page) => Build(popup, page, 1250), 960);

    /// <summary>
    /// The window with tabs passes 1150 instead of 1250, as its row of tabs comes above the list.
    /// The row is added by the popup's type, not by the height.
    /// </summary>
    private protected static void Build(GachaAppearanceWindowPopup popup, Area page, float height)
    {
        page.PopupPage("提供割合", 14, list: true);
        if (popup is GachaMultiAppearanceWindowPopup rounds) rounds.Tabs(page);
        var well = page.Well().Sized(880, height);
        var view = well.List(14).Cover(0, 8, 0, 8);
        well.Bar(view).Box(862, 20, 10, height - 40);
        popup.characterCardAppearableArea = view.Content;
        page.OkButton(popup).Clicked.Wire(popup.Close);
    }
}

/// <summary>The last card of a step may have chances of its own.</summary>
public sealed class GachaMultiAppearanceWindowPopup : GachaAppearanceWindowPopup
{
    ButtonTextController atFirstGachaStepRoundButton = null!, at10thGachaStepRoundButton = null!;
    GachaStepRoundAppearance atFirstGachaStepRound = null!, at10thGachaStepRound = null!;

    /// <summary>
    /// Both rounds must be stored before the first is shown, since ShowRound reads them.
    /// </summary>
    public void SetAppearance(GachaStepRoundAppearance atFirstGachaStepRound, GachaStepRoundAppearance at10thGachaStepRound)
    {
        (this.atFirstGachaStepRound, this.at10thGachaStepRound) = (atFirstGachaStepRound, at10thGachaStepRound);
        OnTapAtFirstGachaStepRoundButton();
    }

    public void OnTapAtFirstGachaStepRoundButton() => ShowRound(isTenth: false);
    public void OnTapAt10thGachaStepRoundButton() => ShowRound(isTenth: true);

    /// <summary>
    /// The button of the round on show is locked and the other one freed.
    /// </summary>
    void ShowRound(bool isTenth)
    {
        (atFirstGachaStepRoundButton.button!.Interactable, at10thGachaStepRoundButton.button!.Interactable) = (isTenth, !isTenth);
        SetAppearance(isTenth ? at10thGachaStepRound : atFirstGachaStepRound);
    }

    internal void Tabs(Area page)
    {
        var row = page.Row(8);
        (atFirstGachaStepRoundButton, at10thGachaStepRoundButton) = (row.TabButton("1〜9枚目", 416), row.TabButton("10枚目", 416));
        atFirstGachaStepRoundButton.button!.Clicked.Wire(OnTapAtFirstGachaStepRoundButton);
        at10thGachaStepRoundButton.button!.Clicked.Wire(OnTapAt10thGachaStepRoundButton);
    }

    /// <summary>
    /// Hides the base Template, which would create a window without tabs.
    /// </summary>
    public new static readonly Template Template = PopupFrames.Template<GachaMultiAppearanceWindowPopup>("GachaMultiAppearancePopup", (popup, page) => Build(popup, page, 1150), 960);
}
