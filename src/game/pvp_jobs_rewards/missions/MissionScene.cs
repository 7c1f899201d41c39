/*
 * Builds the mission screen in code and connects its controllers. Build makes
 * MissionStateController, gives it the popup templates, the list with its daily cell and the tabs,
 * and wires the footer's buttons to its handlers. No missions are filled in here; the controllers
 * do that later through the fields set in this method, so a field left out stays null for them.
 */
using Engine;

namespace Tessin;

public sealed class MissionScene : SceneBuilder
{
    /// <summary>
    /// Tabs stand from left to right in this order.
    /// </summary>
    static readonly (MissionSet.Category Category, string Words)[] categories =
        [(MissionSet.Category.Beginner, "はじめて"), (MissionSet.Category.Main, "メイン"), (MissionSet.Category.Daily, "デイリー"), (MissionSet.Category.Event, "イベント")];

    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        ui.Wall();
        var screen = new SceneObject("Mission").AddComponent<MissionStateController>();
        (screen.missionDetailPopup, screen.missionRewardReceivedPopup) = (MissionDetailPopupWindowController.Template, MissionRewardReceivedPopupWindowController.Template);
        var missions = screen.missionCellListController = ui.SceneObject.AddComponent<MissionCellListController>();
        missions.missionCell = MissionCellController.Template;
        // The daily panel below is boxed from 366 with a height of 224 and ends at 590, so the
        // daily list starts at 596 to stay clear of it.
        missions.listTop = 366;
        missions.dailyListTop = 596;
        missions.listBottom = 196;
        missions.missionList = ui.List(14);
        missions.nothingObject = ui.Nothing("いまはミッションがありません").At(Anchor.Center, 0, 40).Hidden().SceneObject;

        var all = ui.Panel(34).Box(28, 366, 1024, 224).Named("DailyCompleted");
        all.Tape(170, 50).At(Anchor.Top, 0, -22).Turned(2);
        missions.dailyMissionCompletedArea = all.SceneObject;
        var whole = all.Area(1024, 168).At(0, 44);
        missions.dailyMissionCellController = whole.SceneObject.AddComponent<MissionCellController>();
        // This cell isn't made from MissionCellController.Template, so its parts have to be
        // connected here.
        missions.dailyMissionCellController.Drive(whole.MissionLine(false));

        var tabs = screen.missionTabListController = ui.SceneObject.AddComponent<MissionTabListContoller>();
        // Steps of 257 with tabs 253 wide leave 4 between them: 28, 285, 542, 799.
        tabs.missionTabControllers = [.. categories.Select((category, i) => Tab(ui, category.Category, category.Words, 28 + i * 257))];
        screen.sceneInfoController = SceneInfoController.Place(ui, "ミッション");
        var foot = ui.ActionFooter("まとめて受取", Icon.Present);
        foot.Back.Clicked.Wire(screen.OnReturnButtonTap);
        foot.Main!.Clicked.Wire(screen.OnAllReceiveTap);
    }

    static MissionTabController Tab(Widget ui, MissionSet.Category category, string words, float x)
    {
        var look = ui.TabButton(words, 253).At(x, 262);
        var tab = look.SceneObject.AddComponent<MissionTabController>();
        (tab.missionSetCategory, tab.tab, tab.badge) = (category, look, look.GetComponent<Image>()!.Badge("0").Hidden());
        look.button!.Clicked.Wire(tab.OnTap);
        return tab;
    }
}
