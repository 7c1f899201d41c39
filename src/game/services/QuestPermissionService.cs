namespace Tessin;

/// <summary>Which quests, levels and stages are open to the player.</summary>
public sealed class QuestPermissionService
{
    readonly Quests quests = ApplicationComponentManager.Get<Quests>();
    readonly UserQuestStageProgresses userQuestStageProgresses = ApplicationComponentManager.Get<UserQuestStageProgresses>();

    public bool hasPermission(Quest quest) => quest.PreConditionQuestId == 0 || userQuestStageProgresses.isLevelCompleted(quest.PreConditionQuestId, 1);

    public bool hasPermission(Quest quest, int level) => level == 1 ? hasPermission(quest) : userQuestStageProgresses.isLevelCompleted(quest.Id, level - 1);

    /// <summary>Stages open one after the other, unless the quest opens them all.</summary>
    public bool hasPermission(QuestStage stage)
    {
        var quest = quests.FindById(stage.QuestId).GetOrException();
        return hasPermission(quest, stage.Level) && (quest.IsFullOpen || stage.Priority <= userQuestStageProgresses.CountMaxPriority(quest.Id, stage.Level) + 1);
    }

    /// <summary>Open, and nothing in it cleared yet.</summary>
    public bool hasNewRelease(Quest quest) => hasPermission(quest) && userQuestStageProgresses.CountByQuestId(quest.Id) < 1;
}
