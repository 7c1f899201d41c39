/*
 * Leads the player to one quest in the list of main quests while the guide is due, finding its
 * cell by the id in the configuration.
 */
using Engine;

namespace Tessin;

/// <summary>On the list of main quests: the first one.</summary>
public sealed class TutorialQuestSelectController : MainQuestGuideController
{
    internal ScrollView scrollRect = null!;

    public void Initialize(Quests.Category.Type category, SystemConfiguration systemConfiguration, IReadOnlyList<QuestCellBaseController> cells)
    {
        if (!IsTutorial || category != Quests.Category.Type.Normal) return;
        if (cells.FirstOrDefault(cell => cell.quest.Id == systemConfiguration.MainQuestTutorialQuestId) is not { } target)
        {
            Log.Warning($"[TutorialQuestSelectController] The guide's quest {systemConfiguration.MainQuestTutorialQuestId} isn't listed.");
            return;
        }
        // Comes after the search, so that a missing quest leaves the list free to scroll.
        scrollRect.Enabled = false;
        StartTask(LeadTo(target.cellButton));
    }
}
