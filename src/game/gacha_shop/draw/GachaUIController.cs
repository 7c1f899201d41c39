/*
 * Shows one draw: the praised heroine, the time left, the short description and a button for each
 * way to pay. SetUp fills the page and serves again for each change of draw; before its first call
 * Update does nothing. Three things then run on their own: the countdown in Update, the rotating
 * description, and the heroine, whose end calls OnTapRightArrow. Taps on deals and chances leave
 * as events, which GachaStateController answers. GachaExecuteButtonController builds and fills a
 * single pay button.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The page of one draw: whom it praises, for how long, and the ways to pay.</summary>
public sealed class GachaUIController : VeskaBehaviour
{
    const float shortDescriptionRatateSeconds = 4, fadeSeconds = 0.2f;

    internal SceneObject remainingTimeArea = null!;
    internal Label remainingTimeText = null!, shortDescriptionText = null!;
    internal GridLayout gachaExecButtonArea = null!;
    internal Area gachaExntendExecButtonArea = null!;
    internal Button leftButton = null!, rightButton = null!;
    internal SceneInfoController sceneInfoController = null!;
    internal GachaAppearanceSpecialCharacterController gachaAppearanceSpecialCharacterController = null!;

    GachaRelatedInfo gachaRelatedInfo = null!;
    /// <summary>
    /// Comes with the list and goes back with a request for chances or a draw; ChangeGacha keeps
    /// it.
    /// </summary>
    string displayTime = "";
    List<GachaAppearanceSpecialInfo> gachaAppearanceInfos = [];
    int currentAppearanceIndex;
    FrameTask? rotation;

    /// <summary>When the server has told how long each draw still lasts.</summary>
    [Unsaved] public DateTime ListTime { get; set; }

    public GameEvent<GachaInfo, string> OnTapGachaAppearancesHandler { get; } = new();
    public GameEvent<GachaInfo, GachaDealInfo, int, string> OnTapGachaExecHandler { get; } = new();
    /// <summary>For the guide, in their order.</summary>
    [Unsaved] public List<Button> GachaExecuteButtons { get; } = [];

    protected override void Awake() => sceneInfoController.UrlKey = HelpService.Scenes.UrlKey.Gacha;

    public void ChangeGacha(GachaRelatedInfo gachaRelatedInfo) => SetUp(displayTime, gachaRelatedInfo);

    public void SetUp(string displayTime, GachaRelatedInfo gachaRelatedInfo)
    {
        (this.displayTime, this.gachaRelatedInfo, currentAppearanceIndex) = (displayTime, gachaRelatedInfo, 0);
        // The default cards step in when the special list is null or empty.
        gachaAppearanceInfos = gachaRelatedInfo.gachaAppearanceSpecialInfos is { Count: > 0 } special ? special : gachaRelatedInfo.gachaAppearanceDefaultHighestRarityInfos;
        SetUpGachaAppearanceSpecialCharacter();
        leftButton.SceneObject.Active = rightButton.SceneObject.Active = gachaAppearanceInfos.Count > 1;
        SetShortDescription();
        // Shows the new draw's time at once, instead of the last one's until the next frame.
        Update();
        SetGachaExecButton();
    }

    protected override void Update()
    {
        // 7200 seconds at ListTime, read 600 seconds later, leave 6600, which is shown as 1時間.
        if (gachaRelatedInfo != null) SetRemainingTime(gachaRelatedInfo.gachaInfo.closeRemainingSeconds - (long)(GameManager.Now - ListTime).TotalSeconds);
    }

    void SetUpGachaAppearanceSpecialCharacter()
    {
        if (gachaAppearanceInfos.Count == 0) gachaAppearanceSpecialCharacterController.Clear();
        else gachaAppearanceSpecialCharacterController.StartAnimation(gachaAppearanceInfos[currentAppearanceIndex].characterCardIdWithSetting, OnTapRightArrow);
    }

    void ChangeAppearanceIndex(bool forNext)
    {
        // Going back adds Count - 1 to stay clear of negative numbers: with 3 cards, 0 goes to (0
        // + 2) % 3 = 2. With one card the index stays 0 and the same card starts over. The list
        // must not be empty here; the arrows are hidden below two cards, and the heroine calls
        // back only when there is a card.
        currentAppearanceIndex = (currentAppearanceIndex + (forNext ? 1 : gachaAppearanceInfos.Count - 1)) % gachaAppearanceInfos.Count;
        SetUpGachaAppearanceSpecialCharacter();
    }

    public void OnTapLeftArrow() => ChangeAppearanceIndex(forNext: false);
    public void OnTapRightArrow() => ChangeAppearanceIndex(forNext: true);

    void SetShortDescription()
    {
        // Otherwise two rotations would write to the same label.
        rotation?.Stop();
        var lines = gachaRelatedInfo.gachaInfo.ShortDescriptions;
        shortDescriptionText.Text = lines.FirstOrDefault() ?? "";
        // The stopped rotation may have left the text faded.
        shortDescriptionText.CrossFadeAlpha(1, 0);
        if (lines.Count > 1) rotation = StartTask(RotateShortDescription(lines));
    }

    IEnumerator RotateShortDescription(List<string> lines)
    {
        for (var i = 1; ; i++)
        {
            yield return Wait.Seconds(shortDescriptionRatateSeconds);
            shortDescriptionText.CrossFadeAlpha(0, fadeSeconds);
            yield return Wait.Seconds(fadeSeconds);
            shortDescriptionText.Text = lines[i % lines.Count];
            shortDescriptionText.CrossFadeAlpha(1, fadeSeconds);
        }
    }

    void SetRemainingTime(long seconds)
    {
        // Longer than a hundred days is as good as for ever.
        remainingTimeArea.Active = seconds < 8640000;
        // Rounds down: 90000 seconds give 1日 and 5400 give 1時間. Anything below 60, negative values
        // included, gives 1分以内, and the last arm is left with 60 to 3599.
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
        // Areas and list are emptied together, so the list holds just the buttons on show.
        DestroyChilds(gachaExecButtonArea.Transform);
        DestroyChilds(gachaExntendExecButtonArea.Transform);
        GachaExecuteButtons.Clear();
        var step = gachaRelatedInfo.CurrentGachaStep;
        var deals = gachaRelatedInfo.CurrentGachaDealInfos;
        // A third one has room above the others; more of them share theirs.
        var isCrowded = deals.Count > 3;
        gachaExecButtonArea.CellSize = new(496, isCrowded ? 100 : 168);
        foreach (var (i, deal) in deals.Index())
        {
            // With 3 deals, 0 and 1 lie in the grid and 2 above it. With 5, the first four fill
            // the grid and 4 goes above.
            var isExtended = i >= (isCrowded ? 4 : 2);
            var look = i switch { 0 => Look.Primary, 1 => Look.Special, _ => Look.Secondary };
            var button = GachaExecuteButtonController.Build(isExtended ? gachaExntendExecButtonArea : gachaExecButtonArea, look, isLow: isCrowded || isExtended);
            // The step is fixed here and travels with the tap, so what is saved for the reveal is
            // the step before the draw.
            button.SetUp(deal, () => OnGachaExec(deal, step));
            if (gachaRelatedInfo.gachaInfo.GachaKindType == GachaInfo.GachaKind.StepUp) button.button.StepLabel(step).At(-14, -18);
            GachaExecuteButtons.Add(button.button);
        }
    }

    void OnGachaExec(GachaDealInfo deal, int step) => OnTapGachaExecHandler.Invoke(gachaRelatedInfo.gachaInfo, deal, step, displayTime);

    public void OnTapGachaAppearances() => OnTapGachaAppearancesHandler.Invoke(gachaRelatedInfo.gachaInfo, displayTime);

    /// <summary>The address is a path on the game's own server, whatever it says.</summary>
    public void OnTapGachaDetail() => Overlay.Popup.OpenWebView(GlobalSettings.GameAPIEndpoint.WithPath(gachaRelatedInfo.gachaInfo.descriptionUrlPath ?? "").AbsoluteUri, true);

    public void OnTapCharacterInfo()
    {
        var praised = gachaAppearanceInfos[currentAppearanceIndex].characterCardIdWithSetting;
        Overlay.Popup.Open<GachaCharacterCardSnapController>(GachaCharacterCardSnapController.Template).SetSnapData(praised);
    }
}

/// <summary>A way to pay for a draw. A low one has its price beside the words.</summary>
public sealed class GachaExecuteButtonController : VeskaBehaviour
{
    internal Button button = null!;

    Label gachaExecuteCostText = null!;
    Image gachaExecuteCostKindImage = null!;

    /// <summary>
    /// Adds onTap to whatever the button already calls, so it is meant to run once per button. A
    /// dealLimit of 0 means no limit; with a limit of 1, a count of 1 locks the button.
    /// </summary>
    public void SetUp(GachaDealInfo deal, Action onTap)
    {
        button.Words().Text = deal.name;
        button.Clicked.Add(onTap);
        // Some can be used only so often, such as once a day.
        button.Interactable = deal.dealLimit == 0 || deal.currentDealCount < deal.dealLimit;
        gachaExecuteCostText.Text = deal.PaymentKind == GachaDealInfo.GachaPaymentKind.PaidCoin ? $"有償 {deal.paymentCount}" : $"{deal.paymentCount}";
        // Coin deals keep the gem from Build.
        if (deal.PaymentKind != GachaDealInfo.GachaPaymentKind.Ticket) return;
        // Shown while the item's own picture loads, and kept if none comes.
        gachaExecuteCostKindImage.Sprite = Art.Get(Icon.Ticket, 44);
        ResourcesManager.Instance.LoadAsync<Sprite>($"Textures/Items/{deal.paymentId}", sprite =>
        {
            if (!IsDestroyed && sprite != null) gachaExecuteCostKindImage.Sprite = sprite;
        });
    }

    public static GachaExecuteButtonController Build(Widget area, ButtonLook look, bool isLow)
    {
        var button = area.Deal(isLow ? look.Small : look, " ", Icon.Gem, "0");
        var price = button.Transform.Find("Price")!.GetComponent<Image>()!;
        if (isLow)
        {
            // The 202 kept free on the right are the price's width of 186 and its margin of 16.
            button.Sized(372, 92).Words().Cover(14, 0, 202, 6);
            price.Sized(186, 54).At(Anchor.Right, 16, -3);
        }
        var controller = button.SceneObject.AddComponent<GachaExecuteButtonController>();
        (controller.button, controller.gachaExecuteCostText, controller.gachaExecuteCostKindImage) = (button, price.Words(), price.GetComponentsInChildren<Image>(true).Last());
        return controller;
    }
}
