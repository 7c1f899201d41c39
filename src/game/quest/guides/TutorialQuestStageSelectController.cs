/*
 * Picks the guide's next step from the progress of two stages: until the first is cleared it leads
 * there, then to the second, and after both it says the closing word. It runs only on the quest
 * named in the configuration.
 */
using Engine;
using Guide = Tessin.KPITrackTarget.Target.SubTutorial;

namespace Tessin;

/// <summary>On its stages: the first story, then the first battle, and a word at the end.</summary>
public sealed class TutorialQuestStageSelectController : MainQuestGuideController
{
    internal QuestStageSelectUIController questStageSelectUIController = null!;
    internal ScrollView scrollRect = null!;

    public void Initialize(Quest quest, UserQuestStageProgresses progresses, SystemConfiguration systemConfiguration, IReadOnlyList<QuestStageCellBaseController> questCells)
    {
        if (!IsTutorial || quest.Id != systemConfiguration.MainQuestTutorialQuestId) return;
        var (first, second) = (systemConfiguration.MainQuestTutorialQuestStageId1, systemConfiguration.MainQuestTutorialQuestStageId2);
        if (!progresses.IsCleared(first)) FocusQuestStageButton(first, questCells);
        else if (!progresses.IsCleared(second))
        {
            KPIManager.Instance.SendEvent(Guide.QuestFinishStory);
            FocusQuestStageButton(second, questCells);
        }
        else StartTask(Finish());
    }

    void FocusQuestStageButton(long targetQuestStageId, IReadOnlyList<QuestStageCellBaseController> questCells)
    {
        if (questCells.FirstOrDefault(cell => cell.questStage.Id == targetQuestStageId) is not { } target)
        {
            Log.Warning($"[TutorialQuestStageSelectController] The guide's stage {targetQuestStageId} isn't listed.");
            return;
        }
        // Comes after the check, so a stage that isn't listed leaves the list free to scroll.
        scrollRect.Enabled = false;
        // The guide asks for no stamina.
        target.onTap = cell =>
        {
            KPIManager.Instance.SendEvent(Guide.QuestSelectStory);
            questStageSelectUIController.GoToNextScene(cell);
        };
        // The cell's onTap is replaced before this starts, so the tap that the guide asks for
        // already takes the way above.
        StartTask(LeadTo(target.cellButton));
    }
}
