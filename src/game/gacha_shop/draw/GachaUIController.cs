using System.Collections;
using Engine;

namespace Tessin;

/// The page of one draw: whom it praises, for how long, and the ways to pay.
public sealed class GachaUIController : VeskaBehaviour
{
    const float descriptionSeconds = 4, fadeSeconds = 0.2f;

    internal SceneObject remainingTimeArea = null!;
    internal Label remainingTimeText = null!, shortDescriptionText = null!;
    internal Area dealArea = null!;
    internal Button leftButton = null!, rightButton = null!;
    internal SceneInfoController sceneInfoController = null!;
    internal GachaAppearanceSpecialCharacterController featured = null!;

    GachaRelatedInfo gachaRelatedInfo = null!;
    string displayTime = "";
    List<GachaAppearanceSpecialInfo> gachaAppearanceInfos = [];
    int currentAppearanceIndex;
    FrameTask? rotation;

    [Unsaved] public Action<GachaInfo, string> OnTapGachaAppearancesHandler { get; set; } = (_, _) => { };
    [Unsaved] public Action<GachaInfo, GachaDealInfo, int, string> OnTapGachaExecHandler { get; set; } = (_, _, _, _) => { };
    /// For the guide, in their order.
    [Unsaved] public List<Button> GachaExecuteButtons { get; } = [];

    protected override void Awake() => sceneInfoController.UrlKey = HelpService.Scenes.UrlKey.Gacha;

    public void SetDisplayTime(string displayTime) => this.displayTime = displayTime;

    public void ChangeGacha(GachaRelatedInfo gachaRelatedInfo)
    {
        (this.gachaRelatedInfo, currentAppearanceIndex) = (gachaRelatedInfo, 0);
        gachaAppearanceInfos = gachaRelatedInfo.gachaAppearanceSpecialInfos is { Count: > 0 } special ? special : gachaRelatedInfo.gachaAppearanceDefaultHighestRarityInfos;
        ShowFeatured();
        leftButton.SceneObject.Active = rightButton.SceneObject.Active = gachaAppearanceInfos.Count > 1;
        SetShortDescription();
        SetRemainingTime(gachaRelatedInfo.gachaInfo.closeRemainingSeconds);
        SetGachaExecButton();
    }

    void ShowFeatured()
    {
        if (gachaAppearanceInfos.Count == 0) featured.Clear();
        else featured.StartAnimation(gachaAppearanceInfos[currentAppearanceIndex].characterCardIdWithSetting, () => Turn(1));
    }

    void Turn(int step)
    {
        currentAppearanceIndex = (currentAppearanceIndex + step + gachaAppearanceInfos.Count) % gachaAppearanceInfos.Count;
        ShowFeatured();
    }

    public void OnTapLeftArrow() => Turn(-1);
    public void OnTapRightArrow() => Turn(1);

    void SetShortDescription()
    {
        rotation?.Stop();
        var lines = gachaRelatedInfo.gachaInfo.ShortDescriptions;
        shortDescriptionText.Text = lines.FirstOrDefault() ?? "";
        shortDescriptionText.CrossFadeAlpha(1, 0);
        if (lines.Count > 1) rotation = StartTask(Rotating());

        IEnumerator Rotating()
        {
            for (var i = 1; ; i++)
            {
                yield return Wait.Seconds(descriptionSeconds);
                shortDescriptionText.CrossFadeAlpha(0, fadeSeconds);
                yield return Wait.Seconds(fadeSeconds);
                shortDescriptionText.Text = lines[i % lines.Count];
                shortDescriptionText.CrossFadeAlpha(1, fadeSeconds);
            }
        }
    }

    void SetRemainingTime(long seconds)
    {
        // Longer than a hundred days is as good as for ever.
        remainingTimeArea.Active = seconds < 8640000;
        remainingTimeText.Text = "終了まで あと" + seconds switch
        {
            >= 86400 => $"{seconds / 86400}日",
            >= 3600 => $"{seconds / 3600}時間",
            < 60 => "1分以内",
            _ => $"{seconds / 60}分",
        };
    }

    void SetGachaExecButton()
    {
        DestroyChilds(dealArea.Transform);
        GachaExecuteButtons.Clear();
        var step = gachaRelatedInfo.CurrentGachaStep;
        var deals = gachaRelatedInfo.CurrentGachaDealInfos;
        foreach (var deal in deals)
        {
            var place = GachaExecuteButtons.Count;
            var button = GachaDealButton.Make(dealArea, deal, place);
            if (deals.Count == 1) button.At(Anchor.Top, 0, 108);
            if (gachaRelatedInfo.gachaInfo.GachaKindType == GachaInfo.GachaKind.StepUp && place < 2) button.StepLabel(step).At(-14, -18);
            button.Clicked.Add(() => OnTapGachaExecHandler(gachaRelatedInfo.gachaInfo, deal, step, displayTime));
            GachaExecuteButtons.Add(button);
        }
    }

    public void OnTapGachaAppearances() => OnTapGachaAppearancesHandler(gachaRelatedInfo.gachaInfo, displayTime);

    /// The address is a path on the game's own server, whatever it says.
    public void OnTapGachaDetail() => Overlay.Popup.OpenWebView(GlobalSettings.GameAPIEndpoint.WithPath(gachaRelatedInfo.gachaInfo.descriptionUrlPath ?? "").AbsoluteUri, true);

    public void OnTapCharacterInfo()
    {
        var praised = gachaAppearanceInfos[currentAppearanceIndex].characterCardIdWithSetting;
        Overlay.Popup.Open<GachaCharacterCardSnapController>(GachaCharacterCardSnapController.Template).SetSnapData(praised);
    }
}

/// A way to pay for a draw. The first two are large, a third one lies above them.
static class GachaDealButton
{
    public static Button Make(Widget area, GachaDealInfo deal, int place)
    {
        var isPaid = deal.PaymentKind == GachaDealInfo.GachaPaymentKind.PaidCoin;
        var isTicket = deal.PaymentKind == GachaDealInfo.GachaPaymentKind.Ticket;
        var look = place switch { 0 => Look.Primary, 1 => Look.Special, _ => Look.Secondary.Small };
        var button = area.Deal(look, deal.name, isTicket ? Icon.Ticket : Icon.Gem, isPaid ? $"有償 {deal.paymentCount}" : $"{deal.paymentCount}").At(32 + place % 2 * 520, 108);
        // Some can be used only so often, such as once a day.
        button.Interactable = deal.dealLimit == 0 || deal.currentDealCount < deal.dealLimit;
        var price = button.GetComponentsInChildren<Image>(true).First(image => image.SceneObject.Name == "Price");
        if (isTicket) ResourcesManager.Instance.LoadAsync<Sprite>($"Textures/Items/{deal.paymentId}", sprite =>
        {
            if (!price.IsDestroyed && sprite != null) price.GetComponentsInChildren<Image>(true).Last().Sprite = sprite;
        });
        if (place < 2) return button;
        button.Sized(372, 92).At(354, 0);
        button.Words().Cover(14, 0, 202, 6);
        price.Sized(186, 54).At(Anchor.Right, 16, -3);
        return button;
    }
}
