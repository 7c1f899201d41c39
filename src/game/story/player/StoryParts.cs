using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>What stories are made of on the stage: their people, the picture behind them, the window in which they talk.</summary>
static class StoryParts
{
    /// <summary>One heroine or monster.</summary>
    static readonly Template character = new("Character", parent => new SceneObject("Character", parent).AddComponent<BasicCharacterController>().SceneObject);

    /// <summary>Whoever looks at the stage looks ahead; those on it face her, the outer ones turned a little inwards.</summary>
    public static readonly Template Characters = new("StoryCharacters", parent =>
    {
        var characters = new SceneObject("StoryCharacters", parent).AddComponent<StoryCharactersController>();
        (characters.characterTemplate, characters.listenersLight) = (character, Color.Hex(0xF2E0EC));
        characters.centerPosition = Place("Center", new(0, 0, StoryCharactersController.behind), 180);
        characters.leftPosition = Place("Left", new(-0.27f, 0, 0), 172);
        characters.rightPosition = Place("Right", new(0.27f, 0, 0), 188);
        characters.hiddenPosition = Place("Hidden", new(0, -20, 0), 180);
        characters.characterTouch = characters.SceneObject.AddComponent<CharacterTouch>();
        (characters.characterTouch.tapInterval, characters.characterTouch.backDot) = (0.5f, 0);

        var ui = Ui.Screen("TouchCanvas", order: StoryScene.TouchOrder);
        ui.Transform.SetParent(characters.Transform, false);
        characters.uiCanvas = ui;
        characters.tapRequestText = TapRequest(ui);
        characters.tapRequestGoodPlayer = ui.Stamp("GOOD!", 64).At(Anchor.Top, 330, 330).SceneObject.AddComponent<FleetingMark>().Transform;
        characters.loveLevelGaugeController = LoveGauge(ui);
        return characters.SceneObject;

        Transform Place(string name, Vector3 position, float turn)
        {
            var place = new SceneObject(name, characters.Transform).Transform;
            (place.LocalPosition, place.LocalEuler) = (position, new(0, turn, 0));
            return place;
        }
    });

    static Transform TapRequest(Canvas ui)
    {
        var prompt = ui.Text(Look.Prompt, "タッチしてね").At(Anchor.Top, 0, 210).Named("TapRequest");
        Motion.Breathe(prompt, 0.6f);
        return prompt.Transform;
    }

    static LoveLevelGaugeContorller LoveGauge(Canvas ui)
    {
        var panel = ui.Panel().Sized(760, 176).At(Anchor.Top, 0, 130).Named("LoveGauge");
        panel.TakesTouches = false;
        var gauge = panel.SceneObject.AddComponent<LoveLevelGaugeContorller>();
        gauge.seconds = 1.6f;
        gauge.animator = panel.SceneObject.AddComponent<Animator>();
        gauge.animator.Controller = Motion.Panel;
        panel.Icon(Icon.Heart, 130).At(Anchor.Left, 26);
        panel.Text(Look.Label, "親愛度").At(184, 28);
        panel.Text(Look.Number, "LV").At(Anchor.TopRight, 104, 22);
        gauge.loveLevelText = panel.Text(Look.BigNumber, "1", Anchor.Right).Box(636, 10, 90, 64);
        gauge.loveExpSlider = panel.Gauge(GaugeLook.Love, 546, 40).At(184, 92);
        var levelUp = panel.Text(Look.Prompt.Sized(54), "LEVEL UP!").At(Anchor.Bottom, 0, -52).Named("LevelUp");
        gauge.levelUpAnimator = levelUp.SceneObject.AddComponent<Animator>();
        gauge.levelUpAnimator.Controller = Motion.Jubilation;
        return gauge;
    }

    /// <summary>Behind everybody. It reaches beyond the view, so that the camera can go to either side.</summary>
    public static readonly Template Background = new("StoryBackground", parent =>
    {
        var background = new SceneObject("StoryBackground", parent).AddComponent<StoryBackgroundController>();
        background.Transform.LocalPosition = new(0, 1.12f, 1.6f);
        background.meshRenderer = background.SceneObject.AddComponent<MeshRenderer>();
        (background.meshRenderer.Mesh, background.meshRenderer.SharedMaterials) = (Shapes.Wall(), [new Material("Unlit")]);
        (background.zoomOutScale, background.zoom1Scale, background.zoom2Scale) = (Size(1.62f), Size(2.15f), Size(2.1f));
        background.SetScaleAtZoomOut();
        var wind = new SceneObject("Wind", background.Transform).AddComponent<PhysicalBoneWindZone>();
        (wind.windMain, wind.Transform.LocalEuler) = (0.12f, new(0, 110, 0));
        background.wind = wind;
        return background.SceneObject;

        static Vector2 Size(float width) => new(width, width * 16 / 9);
    });

    public static readonly Template Talk = Ui.Template<StoryTalkPlayerController>("StoryTalk", 1080, 1920, (talk, ui) =>
    {
        ui.Cover();
        ui.SceneObject.AddComponent<Animator>().Controller = Motion.TalkWindow;
        // Touches go through to whoever stands behind.
        var window = ui.TalkWindow();
        talk.wordsPanel = window.SceneObject;
        talk.wordsText = window.Text(Look.Talk, "", Anchor.TopLeft).Box(66, 84, 892, 300);
        talk.wordsText.Overflow = Overflow.Wrap;
        talk.wordInterval = 0.05f;
        talk.nextMark = NextMark(window);
        var plate = ui.NamePlate("").At(60, 1398);
        (talk.namePanel, talk.namePanelImage, talk.nameText) = (plate.SceneObject, plate, plate.Words());
        (talk.characterNamePanelSprite, talk.userNamePanelSprite) = (Skins.NamePlate(false), Skins.NamePlate(true));
    });

    /// <summary>A guide isn't on the stage, so her print shows who speaks.</summary>
    static readonly Template guideTalk = new("GuideTalk", parent =>
    {
        var talk = Talk.Instantiate(parent).GetComponent<StoryTalkPlayerController>()!;
        talk.speakerPhoto = SpeakerPhotoController.Build(talk.wordsPanel.GetComponent<Widget>()!);
        return talk.SceneObject;
    });

    /// <summary>Tells that the line is over and a touch leads on.</summary>
    static SceneObject NextMark(Widget window)
    {
        var mark = window.Picture(Skins.NextMark).At(Anchor.BottomRight, 66, 58).Named("NextMark");
        Motion.Bob(mark);
        return mark.SceneObject;
    }

    /// <summary>A print from the album, with the chapter on it.</summary>
    public static readonly Template Title = Ui.Template<StoryTitleController>("StoryTitle", 1080, 1920, (title, ui) =>
    {
        ui.Cover();
        title.canvasGroup = ui.SceneObject.AddComponent<CanvasGroup>();
        title.backgroundImage = ui.Surface(Palette.Dimming).Cover();
        var print = title.backgroundImage.Photo().Sized(900, 520).At(Anchor.Center, 0, -60).Turned(2);
        print.Surface(Palette.Paper).Cover(26, 26, 26, 26);
        print.Tape().At(Anchor.Top, 0, -26).Turned(-3);
        print.Icon(Icon.Camera, 130).At(Anchor.BottomRight, -30, -40).Turned(-12);
        title.chapter = ui.Text(Look.Heading.In(Palette.Coral), "").At(Anchor.Center, 0, -160).Turned(2);
        title.episode = ui.Text(Look.Title.Sized(66), "").At(Anchor.Center, 0, -40).Turned(2);
        title.tweenPlayer = ui.SceneObject.AddComponent<BasicTweenPlayer>();
        Fade("FadeIn", Curve.Linear, 0.4f);
        Fade("FadeOut", new(new Curve.Key(0, 1, -1), new Curve.Key(1, 0, -1)), 0.3f);

        void Fade(string group, Curve curve, float seconds)
        {
            var tween = ui.SceneObject.AddComponent<CanvasGroupAlphaCurveTween>();
            (tween.group, tween.curve, tween.time) = (group, curve, seconds);
        }
    });

    static readonly Template logCell = Ui.Template<StoryLogCellController>("StoryLogCell", 1024, 120, (cell, ui) =>
    {
        // As high as its words.
        var column = ui.SceneObject.AddComponent<ColumnLayout>();
        column.Padding = new(34, 20, 34, 26);
        column.Spacing = 4;
        column.Align = Anchor.TopLeft;
        ui.Rect.Fit = FitTo.Height;
        ui.Panel().Cover().Loose().TakesTouches = false;
        (cell.nameColor, cell.nameColorTypeUser) = (Palette.Coral, Palette.MintDark);
        cell.name = ui.Text(Look.Name, "", Anchor.Left);
        cell.words = ui.Text(Look.Body, "", Anchor.TopLeft).Wide(850);
        cell.voiceButton = ui.RoundButton(Look.Secondary, Glyph.Sound, 72).Loose().At(Anchor.TopRight, 24, 20);
        cell.voiceButton.Clicked.Wire(cell.PlayVoice);
    });

    public static readonly Template Log = Ui.Template<StoryLogController>("StoryLog", 1080, 1920, (log, ui) =>
    {
        ui.Cover();
        var page = ui.Area().Cover();
        log.container = page.SceneObject;
        // While the story stands still its own buttons must not be reached.
        page.TouchArea();
        page.Wall();
        page.Awning();
        page.Sign("ログ", belowHeader: false);
        var list = page.List(gap: 20).Cover(28, 190, 28, 190);
        (log.scrollRect, log.logContent, log.cellTemplate) = (list, list.Content, logCell);
        page.Button(Look.Cancel.Medium, "閉じる").Sized(400, 92).At(Anchor.Bottom, 0, 60).Clicked.Wire(log.OnClose);
    });

    /// <summary>Speaks over a running screen.</summary>
    public static readonly Template Guide = Ui.Template<NavigatorStoryPlayer>("NavigatorStoryPlayer", 1080, 1920, (guide, ui) =>
    {
        ui.Cover();
        guide.commandPlayerFactory = ui.SceneObject.AddComponent<NavigatorStoryCommandPlayerFactory>();
        guide.uiCanvas = guide.logCanvas = ui.Put<Canvas>("TalkCanvas").Cover();
        guide.uiCanvas.Enabled = false;
        guide.nextButton = guide.uiCanvas.Tappable().Cover().Named("NextButton");
        guide.nextButton.Clicked.Wire(guide.OnPressNext);
        guide.storyTalkPlayerTemplate = guideTalk;
        guide.stage = new SceneObject("Stage", ui.Transform).Transform;
        guide.charactersController = Unstaged(ui.SceneObject, guide.stage);
    });

    /// <summary>The people of a script that is played over a running screen: none of them takes a place.</summary>
    internal static StoryCharactersController Unstaged(SceneObject on, Transform stage)
    {
        var characters = on.AddComponent<StoryCharactersController>();
        characters.characterTemplate = character;
        characters.centerPosition = stage;
        characters.leftPosition = stage;
        characters.rightPosition = stage;
        characters.hiddenPosition = stage;
        return characters;
    }
}

/// <summary>Shows itself for a while whenever it is switched on.</summary>
sealed class FleetingMark : VeskaBehaviour
{
    protected override void OnEnable()
    {
        Motion.Show(this);
        WaitAction(3, () => Motion.Hide(this));
    }
}
