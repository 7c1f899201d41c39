/*
 * Puts together the league scene: one object with the controllers for loading, tutorial and view
 * changes, and on the canvas three full-size areas for the standing, the rivals and the teams.
 * Each area has its own method, which creates the widgets, fills the fields of the area's
 * controller, wires the buttons and returns the controller to Build. Nothing is loaded here and
 * the changing texts start empty; PVPStateController later initializes PVPUIController, which
 * fills the areas and switches between them.
 */
using Engine;

namespace Tessin;

/// <summary>The league's town, the rivals and the player's teams.</summary>
public sealed class PVPScene : SceneBuilder
{
    public override void Build()
    {
        var canvas = Ui.Screen("UICanvas");
        var scene = new SceneObject("PVP");
        var screen = scene.AddComponent<PVPStateController>();
        // The three views are reached only through this controller's fields, which are filled
        // below and must be complete before its Initialize runs.
        var ui = screen.pvpUIController = scene.AddComponent<PVPUIController>();
        screen.tutorialPVPController = scene.AddComponent<TutorialPVPController>();
        screen.tutorialPVPController.tutorialStateController = scene.AddComponent<TutorialStateController>();
        ui.rewardPopup = RewardPopupWindow.Template;
        ui.pvpTopController = Top(canvas);
        ui.pvpRivalSelectController = Rivals(canvas);
        ui.pvpTeamSelectController = Teams(canvas);
    }

    /// <summary>
    /// The only area that is not hidden at first. Its controller gets the labels, the plate and the
    /// gauge, and writes to them whenever the standing is displayed.
    /// </summary>
    static PVPTopController Top(Widget canvas)
    {
        var ui = canvas.Area().Cover().Named("Top");
        var top = ui.SceneObject.AddComponent<PVPTopController>();
        var street = ui.Picture(Art.Get("backgrounds/street")).Cover();
        street.Covers = true;
        ui.Picture(Art.Get("league/flags")).At(Anchor.Top, 0, 230);
        var plate = ui.ClassPlate(1);
        plate.Root.Box(190, 262, 700, 583);
        (top.pvpClassPlate, top.pvpClassNum) = (plate.Root, plate.Number);

        var panel = ui.Panel().Box(28, 876, 1024, 448).Named("Standing");
        // Hangs over the upper edge of the panel: with a height of 58 and an offset of -28, nearly
        // half of it lies above.
        top.closeRestTimeText = panel.Glass(Icon.Clock, "", 380, 58).At(Anchor.Top, 0, -28).Named("CloseRestTime").Words();
        top.closeRestTimeText.Style = Look.Name.Sized(34).In(Color.White);
        // Split into two columns of 488 each, together the full 976. The line between them runs
        // from 486 to 490 and so is centred on 488.
        var well = panel.Well(24).Box(24, 50, 976, 192);
        (top.pvpPointText, top.pvpRankingText) = (Value(well, 0, "累計ポイント", "Pt"), Value(well, 488, "いまの順位", ""));
        well.Surface(Palette.Line, 2).Box(486, 28, 4, 136).TakesTouches = false;
        var next = panel.Area(976, 72).At(24, 262);
        next.Icon(Icon.Crown, 66).At(Anchor.Left, 18);
        // The object is kept rather than the label, as the caption is only switched on and off: it
        // disappears in the highest class, while the text beside it stays.
        top.geinTextObject = next.Text(Look.Heading.Sized(34), "次のクラスまで", Anchor.Left).Box(104, 0, 360, 72).Named("Gain").SceneObject;
        top.nextClassPointText = next.Text(Look.BigNumber.Sized(48).In(Palette.Coral), "", Anchor.Right).Box(440, 0, 510, 72).Named("NextClassPoint");
        // Gauge and class names share one parent, so a single switch hides them together when
        // there is no next class.
        var way = panel.Area(1024, 100).At(0, 348).Named("Progress");
        (top.progressObject, top.progress) = (way.SceneObject, way.Gauge(GaugeLook.Progress, 928, 34).At(48, 6));
        (top.thisClassText, top.nextClassText) = (way.Text(Look.Note, "", Anchor.Left).Box(52, 46, 300, 40), way.Text(Look.Note, "", Anchor.Right).Box(672, 46, 300, 40));

        // The type argument keeps this button a SingleIntervalButton; the two buttons below are
        // plain ones and go through the same helper.
        Button<SingleIntervalButton>(ui.Button<SingleIntervalButton>(Look.Primary.Tall(132) with { FontSize = 48 }, "対戦相手をえらぶ").Box(28, 1344, 1024, 132), "RivalSelectButton", top.OnTapRivalSelect);
        Button(ui.Button(Look.Secondary, Icon.Crown, "ランキング").Box(28, 1492, 504, 112), "RankingButton", top.OnTapRanking);
        Button(ui.Button(Look.Secondary, Icon.Present, "クラス報酬").Box(548, 1492, 504, 112), "ClassRewardButton", top.OnTapClassReward);
        ui.BackButton().At(32, 1622).Clicked.Wire(top.GoToBack);
        (top.sceneInfo, top.classRewardPopup) = (SceneInfoController.Place(ui, "店舗対抗戦"), PVPRewardViewPopupController.Template);
        return top;

        static void Button<T>(T button, string name, Action act) where T : Button => button.Named(name).Clicked.Wire(act);
    }

    /// <summary>
    /// Builds one column with its caption above and the number below, and returns only the number's
    /// label, the part that changes. An empty unit adds no text, so the number alone is centred in
    /// its row.
    /// </summary>
    static Label Value(Widget on, float x, string label, string unit)
    {
        on.Text(Look.Label.Sized(30), label).Box(x, 20, 488, 48);
        var row = on.Row(8, Anchor.Center).Box(x, 76, 488, 92);
        var value = row.Text(Look.BigNumber.Sized(68), "");
        if (unit != "") row.Text(Look.Heading, unit);
        return value;
    }

    /// <summary>
    /// Hidden until PVPUIController switches to it. The heights follow one another: the own team
    /// takes 176 to 452, the name bar 462 to 522, and the list starts at 526.
    /// </summary>
    static PVPRivalSelectController Rivals(Widget canvas)
    {
        var ui = canvas.Area().Cover().Named("RivalSelect").Hidden();
        var view = ui.SceneObject.AddComponent<PVPRivalSelectController>();
        ui.Wall();
        ui.Awning();
        view.rivalListParent = ui.List(18).Cover(0, 526, 0, 196).Content;
        view.sceneInfo = SceneInfoController.Place(ui, "対戦相手選択", belowHeader: false);
        view.arenaTicketController = ArenaTicketController.Build(ui.Panel(40).Box(650, 72, 290, 82).Row().At(Anchor.Center), 70);
        // An empty place of 1024 by 276, the same size as the cell that the controller puts into
        // it for the player's team.
        view.userTeamParent = ui.Area(1024, 276).At(28, 176).Named("OwnTeam").Transform;
        ui.NameBar("対戦相手をタップ！", 60).Box(28, 462, 1024, 60).Words().Style = Look.Name;
        ui.ActionFooter().Back.Clicked.Wire(view.GoToBack);
        return view;
    }

    /// <summary>
    /// The base class builds the team view itself; only the title and the footer with its two
    /// actions are added here.
    /// </summary>
    static PVPTeamSelectController Teams(Widget canvas)
    {
        var ui = canvas.Area().Cover().Named("TeamSelect").Hidden();
        ui.Wall();
        ui.Awning();
        var view = TeamViewController.Build<PVPTeamSelectController>(ui);
        var info = SceneInfoController.Place(ui, "チーム選択", belowHeader: false);
        // Set at once because PVPTeamSelectController does not hold the info bar; the other two
        // views set theirs in Initialize.
        info.UrlKey = HelpService.Scenes.UrlKey.TeamSelect;
        var foot = ui.ActionFooter("このチームで挑戦");
        foot.Back.Clicked.Wire(view.OnTapGoToBack);
        foot.Main!.Clicked.Wire(view.OnTapDecision);
        // Both are made outside the base class's Build, so the view knows of them only through
        // this list.
        view.topViewObjects.AddRange([info.SceneObject, foot.Root.SceneObject]);
        return view;
    }
}
