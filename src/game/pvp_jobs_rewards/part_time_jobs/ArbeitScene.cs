/*
 * Builds the part-time job screen in code and starts it. Build creates the shop map, three places,
 * two drawers and the closing thanks, and stores them in the fields of ArbeitUIController, to
 * which taps on the places are sent by index. ArbeitStateController then downloads the shop data,
 * lets the controller display it and finally starts the tutorial. The tutorial points at controls
 * of the first place and the first cheer, so these must exist before it is wired.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The shop with those who work in it, three places, and the drawers that slide over them.</summary>
public sealed class ArbeitScene : SceneBuilder
{
    const int places = 3;
    /// <summary>
    /// The drawers end above framesTop, at 1104 and 1096, so the places stay visible beneath them.
    /// Moving the places means checking both drawers.
    /// </summary>
    const float framesTop = 1116, frameWidth = 334, frameHeight = 584;

    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        ui.Awning();
        var scene = new SceneObject("Arbeit");
        var jobs = scene.AddComponent<ArbeitUIController>();
        var map = ui.ShopMap();
        map.GetComponent<Area>()!.At(0, 170);
        jobs.mapController = scene.AddComponent<ArbeitMapController>();
        jobs.mapController.map = map;
        jobs.sceneInfo = SceneInfoController.Place(ui, "アルバイト", belowHeader: false);
        var level = ui.Panel(26).Box(474, 70, 470, 88).Named("ShopLevel");
        level.Icon(Icon.Shop, 76).At(Anchor.Left, 10);
        var words = level.Column(0, Anchor.Left).At(Anchor.Left, 98);
        (jobs.shopLevel, jobs.nextPlayerRank) = (words.Text(Look.Name, ""), words.Text(Look.Note.Sized(24), ""));

        // The position in this array is the index the taps carry, so the order from left to right
        // must stay.
        jobs.frames = [.. Enumerable.Range(0, places).Select(i => Place(ui, jobs, i))];
        jobs.characterSelectController = Choice(ui);
        jobs.cheerItemSelectController = Cheers(ui);
        Direction(ui, jobs);

        var screen = scene.AddComponent<ArbeitStateController>();
        var guide = scene.AddComponent<TutorialArbeitController>();
        (screen.arbeitUIController, screen.tutorialArbeitController) = (jobs, guide);
        guide.tutorialStateController = scene.AddComponent<TutorialStateController>();
        (guide.arbeitUIController, guide.arbeitUICharacterSelectController) = (jobs, jobs.characterSelectController);
        // The guide needs the leftmost place and the first cheer; with no places or no cheer cells
        // these lines would fail.
        guide.leftArbeitMemberSelectButton = jobs.frames[0].Choose;
        guide.arbeitMemberCheerButton = jobs.frames[0].CheerButton;
        guide.arbeitCheerItemButton = jobs.cheerItemSelectController.arbeitCheerItemControllers[0].button;
    }

    /// <summary>
    /// Builds one place in two layers over the same area: the free one with its button, and the
    /// hidden frame for a heroine at work. As i is a parameter, each place's handlers keep their
    /// own index.
    /// </summary>
    static ArbeitFrame Place(Widget ui, ArbeitUIController jobs, int i)
    {
        // The left edges are 24, 373 and 722. The last place ends at 1056, which leaves 24 on the
        // right of a width of 1080, as on the left. A fourth place would not fit.
        var root = ui.Area().Box(24 + i * (frameWidth + 15), framesTop, frameWidth, frameHeight).Named($"Place{i + 1}");
        var free = root.FreePlace("おねがいする", frameWidth, frameHeight);
        var choose = free.SceneObject.AddComponent<Button>().Sound(SEKey.SE_common001);
        choose.Clicked.Wire(() => jobs.OnClickFrame(i));

        var frame = root.Panel().Cover().Named("Frame").Hidden();
        var info = frame.SceneObject.AddComponent<ArbeitCharacterInfoController>();
        // Portrait returns the whole frame, so the image to be filled later is searched by name;
        // renaming "Picture" breaks this line.
        info.characterImage = frame.Portrait(null, Palette.Paper, 310, 322).At(12, 12).FindDeep("Picture", true)!.GetComponent<Image>()!;
        info.remainTimeText = frame.Glass(Icon.Clock, "", 230, 50).At(Anchor.Top, 0, 272).Named("RemainTime").Words();
        var love = frame.LoveGauge(296);
        love.Root.At(18, 340);
        (info.loveLevel, info.loveExpSlider) = (love.Level, love.Gauge);
        frame.Icon(Icon.Coin, 52).At(84, 416);
        info.payText = frame.Text(Look.Number.Sized(36), "", Anchor.Left).Box(146, 416, 170, 52);
        var stop = frame.Button(Look.Cancel.Small, "中断").Box(16, 488, 128, 76).Named("StopButton");
        var cheer = frame.Button(Look.Primary.Small, "応援").Box(152, 488, 166, 76).Named("CheerButton");
        stop.Clicked.Wire(() => jobs.OnClickStop(i));
        cheer.Clicked.Wire(() => jobs.OnClickCheer(i));

        // Glow, coins and level mark start hidden; ArbeitCharacterInfoController switches them on
        // while the reward is shown.
        info.glowObject = frame.Ring(30).Named("Glow").Hidden().SceneObject;
        // It takes the place of the buttons, which do nothing then.
        var sum = frame.Surface(Color.Hex(0xFFF9EC), 24).Box(8, 404, 318, 172).Named("GetCoin").Hidden();
        sum.Picture(Art.Get("jobs/coins")).Sized(252, 194).At(Anchor.Center, 0, -2);
        (info.getCoinObject, info.getCoinText) = (sum.SceneObject, sum.Text(Look.BigNumber.Sized(64).OnDark(Palette.HoneyDark, 13), "").At(Anchor.Center, 0, 46));
        info.levelUpObject = frame.Sticker("LEVEL UP!", 46, Color.Hex(0xFFF07A), Palette.CoralDark).At(Anchor.Top, 0, -34).Hidden().SceneObject;
        return new() { Root = root, Free = free, Info = info, Choose = choose, StopButton = stop, CheerButton = cheer, SelectImage = root.Ring(30).Named("Selected").Hidden() };
    }

    static ArbeitUICharacterSelectController Choice(Widget ui)
    {
        var drawer = ui.Drawer("だれにおねがいする？");
        var choice = drawer.Root.Box(20, 168, 1040, 936).Hidden().SceneObject.AddComponent<ArbeitUICharacterSelectController>();
        // Cells are put into the content of the scrolling grid, not into the drawer itself, so
        // clearing them leaves the heading and the close button alone.
        choice.cellParent = drawer.Root.Well().Cover(24, 108, 24, 24).GridList(232, 244, 12, 4).Content;
        drawer.Close.Clicked.Wire(choice.OnClickClose);
        return choice;
    }

    static ArbeitUICheerItemSelectController Cheers(Widget ui)
    {
        var drawer = ui.Drawer("応援する");
        var cheers = drawer.Root.Box(20, 610, 1040, 486).Hidden().SceneObject.AddComponent<ArbeitUICheerItemSelectController>();
        cheers.friendPointText = drawer.Root.Stock(Icon.Clover, 300, "").At(Anchor.TopRight, 124, 24).Words();
        string[] pictures = ["tea", "snack", "help"];
        // The number of pictures sets the number of cells, and so how many items can be offered.
        cheers.arbeitCheerItemControllers = [.. pictures.Select((picture, i) =>
        {
            var cell = ArbeitCheerItemController.Build(drawer.Root, picture);
            // The cells start at 28, 360 and 692 and are 320 wide, so there are 12 between them
            // and 28 left at the end of the 1040 wide drawer.
            cell.button.At(28 + i * 332, 112).Clicked.Wire(() => cheers.OnClickItemButton(i));
            return cell;
        })];
        drawer.Close.Clicked.Wire(cheers.OnClickClose);
        return cheers;
    }

    /// <summary>Each letter of the thanks jumps by itself.</summary>
    static void Direction(Widget ui, ArbeitUIController jobs)
    {
        var direction = jobs.finishDirection = ui.Area().Cover().Named("FinishDirection").Hidden();
        // Dims the screen down to 8 above the places, so the rewards running there stay bright.
        direction.Surface(Palette.Plum.WithAlpha(0.36f)).Box(0, 0, 1080, framesTop - 8).TakesTouches = false;
        var ribbon = direction.Ribbon(Tone.Coral, "", 1000, 150, 82).At(Anchor.Top, 0, 490);
        var words = ribbon.Put<AnimatedLabel>("Words").Cover(0, 0, 0, 20);
        words.Style = Look.Title.Sized(82).OnDark(Palette.CoralDark, 12);
        words.Text = "おつかれさま！";
        words.Motion = Motion.Leap;
        // The label is built long before it is seen, so its leap must not begin on its own; the
        // TextEffectPlayer below holds it for that.
        words.StartsByItself = false;
        words.Aligned(Anchor.Center);
        ribbon.SceneObject.AddComponent<TextEffectPlayer>().text = words;
        direction.Text(Look.Heading.Sized(40).OnDark(Palette.Plum, 9), "タップしてつぎへ").At(Anchor.Top, 0, 700);
        // Covers the screen, so a tap anywhere goes on. It is separate from the thanks and can be
        // shown without them.
        var finish = ui.Tappable().Cover().Named("FinishButton").Hidden();
        finish.Clicked.Wire(jobs.OnClickFinishDirectButton);
        jobs.finishDirectObject = finish.SceneObject;
    }
}

public sealed class ArbeitStateController : SceneStateController
{
    internal ArbeitUIController arbeitUIController = null!;
    internal TutorialArbeitController tutorialArbeitController = null!;

    /// <summary>
    /// Nothing is displayed before the download calls back, because the controllers read the
    /// downloaded tables. The tutorial comes last, as it needs a finished screen to point at.
    /// </summary>
    protected override IEnumerator LoadRoutine()
    {
        // Set by the callback and checked once a frame; if the callback never comes, the loading
        // goes on waiting.
        var isDownloaded = false;
        new ShopService().Download(() => isDownloaded = true);
        while (!isDownloaded) yield return Wait.EndOfFrame;
        arbeitUIController.Initialize();
        arbeitUIController.SetDisplay(false);
        FinishLoading = true;
        tutorialArbeitController.Initialize();
    }

    protected override void OnReady() { }
}
