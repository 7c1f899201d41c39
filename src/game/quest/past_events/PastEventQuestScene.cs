/*
 * Builds the screen for past events and connects its controllers. The list of events is made at
 * once, while the stage list and the scene info are handed over as a template with a parent each,
 * for the UI controller to use.
 */
using Engine;

namespace Tessin;

public sealed class PastEventQuestScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        var scene = new SceneObject("PastEventQuest");
        var (screen, views) = (scene.AddComponent<PastEventQuestStateController>(), scene.AddComponent<PastEventQuestUIController>());
        QuestSelectBackgroundController.Build(ui);

        var quests = ui.Area().Cover().Named("Quests");
        // State controller and UI controller are given this same list controller, so both work on
        // one set of cells.
        var list = quests.SceneObject.AddComponent<PastEventQuestSelectUIController>();
        (screen.pastEventQuestUIController, screen.questSelectUIController, views.questSelectController) = (views, list, list);
        // Starts hidden, so the notice can't be seen before the events have been looked up.
        list.nothingObject = quests.Nothing("まだ終わったイベントはありません").At(Anchor.Center, 0, -80).Hidden().SceneObject;
        // The past event template takes the place of the event one, so quests of the event
        // category become cells that show their own period and no shop.
        list.cellList = QuestCellListController.Build(quests, "Events", QuestCellController.Template, QuestPastEventCellController.Template);
        (views.stageSelect, views.stageSelectParent) = (PastEventQuestStageSelectUIController.Template, ui.Area().Cover().Named("Stages").Transform);

        (views.sceneInfo, views.sceneInfoParent) = (SceneInfoController.Template, ui.Area().Cover().Named("SceneInfo").Transform);
        ui.ButtonShelf();
        ui.BackButton().Clicked.Wire(views.OnTapGoToBack);
    }
}
