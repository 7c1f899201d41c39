/*
 * Builds the title screen in code and lays down the order of steps from the first tap to the
 * story, a battle or home. Build makes the widgets and hands them to a TitleStateController, and
 * Steps then ties that controller's methods to a state machine. Buttons and controller methods
 * only send named events; the table in Steps decides what follows. An event name must therefore be
 * spelled the same here and in the controller. Everything the controller needs has to be assigned
 * before Steps runs.
 */
using Engine;

namespace Tessin;

/// <summary>The shop front with three heroines before it, and the way into the game.</summary>
public sealed class TitleScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        var scene = new SceneObject("Title");
        var (title, tutorial, machine) = (scene.AddComponent<TitleStateController>(), scene.AddComponent<TutorialStateController>(), scene.AddComponent<StateMachine>());
        // The controller answers through this same machine, so a step that ends later can move it
        // on.
        title.fsm = machine;
        scene.AddComponent<AutoBGMPlayer>().key = BGMResourcesManager.BGMKey.Type.TESSIN_BGM01;
        // The last resort for the title call: PlayTitleCall uses it when the chosen voice has no
        // clip of its own.
        title.audioClip = Resources.Load<AudioClip>($"Sounds/Voices/{CallVoice.TitleCallId}");

        ui.Picture(SvgArt.Sprite(Art.Read("backgrounds/street"))).Cover().Named("Shop");
        title.charactersObject = Heroines(ui);
        ui.Picture(Skins.Shade).Tinted(Color.Hex(0x3B2036, 0.82f)).Box(0, 1380, 1080, 540);

        var logo = ui.Picture().Box(90, 60, 900, 470).Named("Logo");
        logo.Sprite = new(Resources.Load<Texture>("Textures/Title/Logo")!);
        // Starts 240 units off its place and swings through 72 and -7.2 to 0 while it fades in,
        // after a wait of 0.1 seconds.
        TitleCharacterController.Add(logo, 0, 240, 0.1f);

        title.pressButton = ui.Tappable().Cover().Named("PressButton");
        var prompt = title.pressButton.Text(Look.Prompt, "タップしてスタート").At(Anchor.Top, 0, 1588);
        title.animator = prompt.SceneObject.AddComponent<Animator>();
        // One cycle lasts 1.4 seconds. With the speed of 6 set below, GoTo shortens it to about
        // 0.23 seconds, so the prompt flashes about twice in the half second before the scene
        // changes.
        title.animator.Controller = flashing;
        (title.flashSpeed, title.flashDuration) = (6, 0.5f);
        title.configurationButton = ui.Button<SingleIntervalButton>(Look.Cancel.Small, "設定").Box(114, 1752, 230, 80).Named("SettingsButton");
        title.inquiryButton = ui.Button<SingleIntervalButton>(Look.Cancel.Small, "お問い合わせ").Box(370, 1752, 302, 80).Named("InquiryButton");
        title.dataRepairButton = ui.Button<SingleIntervalButton>(Look.Cancel.Small, "データ修復").Box(696, 1752, 270, 80).Named("DataRepairButton");
        // Only the beginning of the text; Initialize appends the version number.
        title.applicationVersion = ui.Text(Look.Note.OnDark(Palette.Plum, 6), "Ver. ").At(Anchor.BottomRight, 30, 22);

        (title.accountCreatePopup, title.configurationPopup) = (AccountCreateConfirmPopupWindow.Template, ConfigurationPopupWindow.Template);
        (title.inquiryPopup, title.dataRepairPopup, title.redumeBattlePopup) = (InquiryPopupWindow.Template, DataRepairPopupWindow.Template, redumeBattlePopup);
        (title.titleCallWaitSeconds, title.charactersShowWaitSeconds) = (0.5f, 0.1f);
        Steps(machine, title, tutorial);
    }

    /// <summary>
    /// Returns the group still hidden. The controller makes it active a moment after the start, and
    /// the heroines come in from there.
    /// </summary>
    static SceneObject Heroines(Widget ui)
    {
        var group = ui.Area().Cover().Named("Heroines").Hidden();
        // The order must be left, right, front, because TitleHeroines picks the figures by index.
        // Its Awake reads Places, so the array has to be assigned before that runs; the group
        // stays hidden until then.
        group.SceneObject.AddComponent<TitleHeroines>().Places = [Heroine(-270, 960, 0.15f), Heroine(290, 960, 0.3f), Heroine(0, 900, 0.45f)];
        return group.SceneObject;

        TitleHeroine Heroine(float x, float y, float delay)
        {
            var place = group.Area(760, 1060).At(Anchor.Top, x, y);
            // Half the place's own x makes the outer two come in from their own sides: the left
            // one at -270 starts 135 units further left, passes -40.5 and 4.05, and stops at 0.
            // The front one has x 0, so she only fades in.
            TitleCharacterController.Add(place, x * 0.5f, 0, delay);
            var figure = place.Area().Cover();
            var heroine = figure.SceneObject.AddComponent<TitleHeroine>();
            (heroine.Figure, heroine.Eyes, heroine.Mouth) = (figure.Picture().Cover(), figure.Picture().Cover(), figure.Picture().Cover());
            return heroine;
        }
    }

    /// <summary>
    /// The buttons carry no logic of their own. What a tap does depends on the state the machine is
    /// in, and Wait is the one that takes these four events.
    /// </summary>
    static void Steps(StateMachine machine, TitleStateController title, TutorialStateController tutorial)
    {
        title.pressButton.Clicked.Wire(() => machine.Send("START"));
        title.configurationButton.Clicked.Wire(() => machine.Send("SETTINGS"));
        title.inquiryButton.Clicked.Wire(() => machine.Send("INQUIRY"));
        title.dataRepairButton.Clicked.Wire(() => machine.Send("REPAIR"));

        // Branch goes to the first name when its check is true, else to the second. A new player
        // passes Account, OpenAccount and KnownAccount to SignUp, then Login, Data, Assets,
        // Tutorial and Prologue. Closed and damaged accounts are sorted out before the login. A
        // cut-off battle is asked about before a cut-off draw, and the draw's turn comes only if
        // no battle is resumed. Each way back leads to Wait, which turns the buttons on again
        // after Login turned them off.
        machine.Define("Open", m => m
            .State("Open").Call(title.Initialize).Call(title.PlayTitleCall).Then("Wait")
            .State("Wait").Call(title.ButtonActive).On("START", "Account").On("SETTINGS", "Settings").On("INQUIRY", "Inquiry").On("REPAIR", "Repair")
            .State("Settings").Call(title.OpenConfiguration).On("CANCEL", "Wait").On("TAKE_OVER", "Login")
            .State("Inquiry").Call(title.OpenInquiry).On("CANCEL", "Wait")
            .State("Repair").Call(title.OpenDataRepair).On("CANCEL", "Wait")

            .State("Account").Branch(title.IsAccountClosed, "Closed", "OpenAccount")
            .State("Closed").Call(title.TellClosedAccount).On("CANCEL", "Wait")
            .State("OpenAccount").Branch(title.IsAccountDamaged, "Damage", "KnownAccount")
            .State("Damage").Call(title.TellDamagedAccount).On("TAKE_OVER", "TakeOver").On("NEW", "SignUp")
            .State("TakeOver").Call(title.TakeOver).On("TAKE_OVER", "Login").On("CANCEL", "Wait")
            .State("KnownAccount").Branch(title.ExistsAccount, "Login", "SignUp")
            .State("SignUp").Call(title.CreateAccount).On("OK", "Login").On("CANCEL", "Wait")
            .State("Login").Call(title.ButtonInactive).Call(title.Login).On("OK", "Data").On("UNKNOWN", "Unknown")
            .State("Unknown").Call(title.TellUnknownAccount).On("TAKE_OVER", "TakeOver").On("NEW", "SignUp")
            // The packs bring the address that assets come from.
            .State("Data").Call(title.DataDownload).On("OK", "Assets")
            .State("Assets").Call(title.ResourceDownload).On("OK", "Tutorial")

            .State("Tutorial").Branch(() => tutorial.GetStarterCheckPoint() == UserTutorialStatuses.CheckPoint.Type.Start, "Prologue", "Battle")
            .State("Prologue").Call(() => tutorial.StartPrologueStoryTransaction(UserTutorialStatuses.PrologueStory.Type.First)).Call(() => title.GoTo(Screens.Story))
            .State("Battle").Branch(title.ExistsBattleTransaction, "CutOffBattle", "Draw")
            .State("CutOffBattle").Branch(title.ExistsContinueProcessingTransaction, "Continue", "Ask")
            .State("Continue").Call(() => title.RedumeContinue("CONTINUED")).On("CONTINUED", "Ask")
            .State("Ask").Call(title.ConfirmRedumeBattle).On("CALLBACK", "Answer")
            .State("Answer").Branch(title.IsAnsweredRedumeBattle, "Resume", "GiveUp")
            .State("Resume").Branch(title.ExistsUnheardBattle, "Start", "Fight")
            .State("Start").Call(title.StartUnheardBattle).On("STARTED", "Fight").On("GONE", "GiveUp")
            .State("Fight").Call(() => title.GoTo(Screens.Battle))
            .State("GiveUp").Call(title.ClearBattleTransaction).Then("Draw")
            .State("Draw").Branch(title.ExistsUnheardDraw, "CutOffDraw", "Home")
            .State("CutOffDraw").Call(title.AskForDraw).On("CANCEL", "Home")
            .State("Home").Call(() => title.GoTo(Screens.Home)));
    }

    /// <summary>The prompt comes and goes.</summary>
    static readonly AnimationController flashing = new()
    {
        Name = "Flashing",
        Layers = { new() { States = [new() { Name = "Flash", Clip = "Flash" }] } },
        Clips = { ["Flash"] = new() { Length = 1.4f, Loop = true, Tracks = [new() { Kind = TrackKind.Value, Property = "Alpha", Times = [0, 0.7f, 1.4f], Values = [1, 0.35f, 1] }] } },
    };

    /// <summary>
    /// Wires neither button here, unlike the repair popup: ConfirmRedumeBattle adds the handlers
    /// when it opens the popup, because the answer belongs to its controller.
    /// </summary>
    static readonly Template redumeBattlePopup = PopupFrames.Template<OkCancelPopupWindow>("RedumeBattlePopup", (popup, page) =>
    {
        page.PopupPage("バトル再開");
        page.PopupMessage("途中のバトルがあります。\n再開しますか？");
        page.Text(Look.Note, "「いいえ」を選ぶと、そのバトルは終わりになります。").Wide(760);
        page.OkCancelButtons(popup);
    });
}
