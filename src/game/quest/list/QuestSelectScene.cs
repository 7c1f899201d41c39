/*
 * Builds the quest selection screen and connects its parts. The state controller, which loads, and
 * the UI controller, which shows lists and answers taps, share one scene object. Two lists are
 * built, one for each level, and the UI controller later switches between them.
 */
using Engine;

namespace Tessin;

public sealed class QuestSelectScene : SceneBuilder
{
    public override void Build()
    {
        var ui = Ui.Screen("UICanvas");
        var scene = new SceneObject("QuestSelect");
        var (screen, quests) = (scene.AddComponent<QuestSelectStateController>(), scene.AddComponent<QuestSelectUIController>());
        (screen.questSelectUIController, screen.questSelectBackgroundController) = (quests, QuestSelectBackgroundController.Build(ui));

        quests.nothingObject = ui.Nothing("いま行けるクエストはありません").At(Anchor.Center, 0, -80).SceneObject;
        // The lists take up the same space, so only one of them may be active at a time;
        // SetSelectQuestLevel sees to that.
        quests.elementaryLevelCellList = QuestCellListController.Build(ui, "Elementary", QuestCellController.Template, QuestEventCellController.Template);
        // Only main quests reach this list, so its normal template is the advanced one. The event
        // template just completes the call.
        quests.advancedLevelCellList = QuestCellListController.Build(ui, "Advanced", QuestCellController.AdvancedTemplate, QuestEventCellController.Template);
        (quests.elementaryLevelCellListObject, quests.advancedLevelCellListObject) = (quests.elementaryLevelCellList.scrollRect.SceneObject, quests.advancedLevelCellList.scrollRect.SceneObject);
        quests.sceneInfoController = SceneInfoController.Place(ui, "クエスト");
        ui.ButtonShelf();
        ui.BackButton().Clicked.Wire(quests.OnReturnButton);
        quests.changeDifficultyButton = ui.LevelButton();
        quests.changeDifficultyButtonText = quests.changeDifficultyButton.Words();

        // The tutorial is given the elementary list's scroll view, in keeping with the elementary
        // cells it receives on loading.
        var guide = screen.tutorialQuestSelectController = scene.AddComponent<TutorialQuestSelectController>();
        (guide.tutorialStateController, guide.scrollRect) = (scene.AddComponent<TutorialStateController>(), quests.elementaryLevelCellList.scrollRect);
    }
}
