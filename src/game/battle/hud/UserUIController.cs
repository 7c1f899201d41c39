/*
 * Gathers the controllers of the battle's overlay in one component and fades its header and footer
 * together. `Build` lays out the two strips, puts turns, menu, wave text, auto and speed into the
 * header and the skills into the footer, and hangs the popups' controllers on the screen itself.
 * `Awake` then fetches each strip's fade and canvas group, which the `SystemUI` methods use.
 */
using Engine;

namespace Tessin;

/// <summary>What lies over the field. The battle reaches all of it from here.</summary>
public sealed class UserUIController : Behaviour
{
    internal TurnsUIController turnsUIController = null!;
    internal SkillsUIController skillsUIController = null!;
    internal AutoUIController autoUIController = null!;
    internal SpeedUIController speedUIController = null!;
    internal MenuUIController menuUIController = null!;
    internal ContinueUIController continueUIController = null!;
    internal ResultUIController resultUIController = null!;
    internal FriendRequestUIController friendRequestUIController = null!;
    /// <summary>
    /// `Build` sets these two near its end and `Awake` reads them, so `Awake` must not run earlier.
    /// Both objects need a `FadeUIController` and a `CanvasGroup`.
    /// </summary>
    internal SceneObject systemUIHeader = null!, systemUIFooter = null!;
    internal Label waveText = null!;

    FadeUIController headerFade = null!, footerFade = null!;
    CanvasGroup headerCanvasGroup = null!, footerCanvasGroup = null!;

    public TurnsUIController TurnsUI => turnsUIController;
    public SkillsUIController SkillsUI => skillsUIController;
    public AutoUIController AutoUI => autoUIController;
    public SpeedUIController SpeedUI => speedUIController;
    public MenuUIController MenuUI => menuUIController;
    public ContinueUIController ContinueUI => continueUIController;
    public ResultUIController ResultUI => resultUIController;
    public FriendRequestUIController FriendRequestUI => friendRequestUIController;

    protected override void Awake()
    {
        (headerFade, headerCanvasGroup) = (systemUIHeader.GetComponent<FadeUIController>()!, systemUIHeader.GetComponent<CanvasGroup>()!);
        (footerFade, footerCanvasGroup) = (systemUIFooter.GetComponent<FadeUIController>()!, systemUIFooter.GetComponent<CanvasGroup>()!);
    }

    public void SystemUIFadeIn()
    {
        headerFade.FadeIn();
        footerFade.FadeIn();
        // Set in the same call as the fade, so the buttons don't wait for the fade to end.
        headerCanvasGroup.Interactable = footerCanvasGroup.Interactable = true;
    }

    public void SystemUIFadeOutNow()
    {
        headerFade.FadeOutNow();
        footerFade.FadeOutNow();
        // Fading changes the look; this is what keeps the buttons of both strips from being
        // pressed while they are hidden.
        headerCanvasGroup.Interactable = footerCanvasGroup.Interactable = false;
    }

    /// <summary>
    /// Both numbers are printed as they come, so the caller counts waves from 1: 2 and 3 give
    /// "2/3".
    /// </summary>
    public void SetWaveText(int current, int max) => waveText.Text = $"BATTLE  {current}/{max}";

    /// <summary>All of it, on a canvas of its own.</summary>
    public static UserUIController Build(BattleTeamsController teams, Camera camera, string fighterTag)
    {
        var ui = Ui.Screen("BattleUI");
        var hub = ui.SceneObject.AddComponent<UserUIController>();
        var header = Strip("Header");
        header.Picture(Skins.Shade).Tinted(Palette.Plum.WithAlpha(0.8f)).Box(0, 0, 1080, 290).Turned(180);
        hub.turnsUIController = TurnsUIController.Build(header).At(Anchor.Top, 0, 120);
        // The controller sits on the button's own object, which is why `GetComponent<Button>`
        // finds the button to wire two lines on.
        hub.menuUIController = header.RoundButton<SingleIntervalButton>(Look.Cancel, Glyph.Menu, 80).At(22, 18).Named("MenuButton").SceneObject.AddComponent<MenuUIController>();
        hub.menuUIController.menuPopupWindowTemplate = Battle.MenuPopupWindow.Template;
        hub.menuUIController.GetComponent<Button>()!.Clicked.Wire(hub.menuUIController.OnClick);
        hub.waveText = header.Text(Look.Number.Sized(48).OnDark(Palette.Plum, 12) with { EqualDigits = false }).At(Anchor.Top, 0, 28).Named("Wave");
        // AUTO is 148 wide and ends at 924, 18 before the speed button at 942, which is 112 wide
        // and ends at 1054 of 1080. A wider face needs new places for both.
        hub.autoUIController = AutoUIController.Build(header).At(776, 22);
        hub.speedUIController = SpeedUIController.Build(header).At(942, 22);
        var footer = Strip("Footer");
        // Being part of the footer, the skills fade and lock with it.
        hub.skillsUIController = SkillsUIController.Build(footer, teams, camera, fighterTag);

        // The three popup controllers go on the screen's object, outside both strips, so fading or
        // locking the header and footer doesn't touch them. They have nothing to show until a
        // window opens from the templates given here.
        hub.continueUIController = hub.SceneObject.AddComponent<ContinueUIController>();
        hub.continueUIController.continuePopupWindowTemplate = ContinuePopupWindow.Template;
        hub.friendRequestUIController = hub.SceneObject.AddComponent<FriendRequestUIController>();
        hub.friendRequestUIController.friendRequestPopupWindowTemplate = FriendRequestPopupWindow.Template;
        hub.resultUIController = hub.SceneObject.AddComponent<ResultUIController>();
        (hub.resultUIController.resultPopupWindowTemplate, hub.resultUIController.questStageClearRewardWindowTemplate, hub.resultUIController.questClearRewardWindowTemplate) =
            (BattleResultPopupWindow.Template, QuestStageClearRewardPopupController.Template, QuestClearRewardPopupController.Template);
        (hub.systemUIHeader, hub.systemUIFooter) = (header.SceneObject, footer.SceneObject);
        return hub;

        // Every strip gets the two components that `Awake` looks for; leaving one out would only
        // show when the strips are faded.
        Area Strip(string name)
        {
            var strip = ui.Area().Cover().Named(name);
            strip.SceneObject.AddComponent<CanvasGroup>();
            strip.SceneObject.AddComponent<FadeUIController>();
            return strip;
        }
    }
}
