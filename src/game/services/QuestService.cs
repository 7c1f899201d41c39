/*
 * Fetches the quest master data in one pack and replaces the six stored tables with it. UpdateData
 * asks the server whenever it is called; callers that want to spare the request ask IsUpdated
 * first. Both rest on one time mark, which MarkUpdate sets and ReserveUpdate deletes.
 */
using Engine;

namespace Tessin;

/// <summary>Keeps the quest master data up to date.</summary>
public sealed class QuestService
{
    readonly Quests quests = SceneComponentManager.Get<Quests>();
    readonly QuestStages questStages = SceneComponentManager.Get<QuestStages>();
    readonly QuestPointRewards questPointRewards = SceneComponentManager.Get<QuestPointRewards>();
    readonly QuestCompleteRewards questCompleteRewards = SceneComponentManager.Get<QuestCompleteRewards>();
    readonly QuestStageCompleteRewards questStageCompleteRewards = SceneComponentManager.Get<QuestStageCompleteRewards>();
    readonly QuestStageBosses questStageBosses = SceneComponentManager.Get<QuestStageBosses>();

    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;

    /// <summary>A failed request ends with its own popup; the failure callback is never called.</summary>
    public void UpdateData(Action onSuccess, Action onFailure) => new QuestsMasterPackAPIRequest
    {
        OnSuccess = (_, pack) =>
        {
            // The mark follows only after the last table. Should a replacement throw, IsUpdated
            // isn't renewed by a half-stored pack.
            quests.Replace(pack.quests);
            questStages.Replace(pack.questStages);
            questPointRewards.Replace(pack.questPointRewards);
            questCompleteRewards.Replace(pack.questCompleteRewards);
            questStageCompleteRewards.Replace(pack.questStageCompleteRewards);
            questStageBosses.Replace(pack.questStageBosses);
            MarkUpdate();
            onSuccess();
        },
    }.Send(true);

    public void MarkUpdate() => Memory.Save(Keys.Quest.QUEST_UPDATED, Clock.Now);

    /// <summary>The next `IsUpdated` will say no.</summary>
    public static void ReserveUpdate() => Memory.Delete(Keys.Quest.QUEST_UPDATED);

    /// <summary>
    /// No when the mark is missing or from another hour. It looks only at the mark, not at whether
    /// the tables hold anything.
    /// </summary>
    public bool IsUpdated() => Memory.Load<DateTime>(Keys.Quest.QUEST_UPDATED).Exists(DateUtils.IsThisHour);
}
