/*
 * Keeps what is known about a stage until the button is tapped, then opens the popup and passes it
 * all on; SetInfo must have run before the first tap, since questStage is null until then.
 */
using Engine;

namespace Tessin;

/// <summary>The button that tells more about a stage.</summary>
public sealed class QuestStageCellStageInfoController : VeskaBehaviour
{
    internal Template infoPopup = null!;

    QuestStage questStage = null!;
    Quests.Level.Type selectedQuestLevel;
    List<QuestStageBoss> bosses = [];
    List<QuestStageCompleteReward> rewards = [];

    public void SetInfo(QuestStage questStage, Quests.Level.Type selectedQuestLevel, List<QuestStageBoss> bosses, List<QuestStageCompleteReward> rewards)
    {
        this.questStage = questStage;
        this.selectedQuestLevel = selectedQuestLevel;
        // Held by reference, so later changes to the caller's list reach the popup.
        this.bosses = bosses;
        this.rewards = rewards;
    }

    public void OnButtonClick() => Overlay.Popup.Open<QuestStageInfoPopupController>(infoPopup).SetInfo(questStage, selectedQuestLevel, bosses, rewards);
}
