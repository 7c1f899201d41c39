namespace Tessin;

/// <summary>What the player has reached in a stage he has started at least once.</summary>
public sealed class UserQuestStageProgress : KeyedEntity
{
    public long UserId { get; set; }
    public long QuestId { get; set; }
    public int Level { get; set; }
    public int Priority { get; set; }
    public long QuestStageId { get; set; }
    public int StartedCount { get; set; }
    public int CompletedCount { get; set; }
    /// <summary>Null until a clear is ranked.</summary>
    public string? HighestCompleteRank { get; set; }
    public long HighestQuestPoint { get; set; }
    public long TotalQuestPoint { get; set; }

    public QuestStages.CompleteRank.Type HighestCompleteRankType => QuestStages.CompleteRank.GetType(HighestCompleteRank);
}

public sealed class UserQuestStageProgresses : DBDaoBase<UserQuestStageProgress>
{
    public Option<UserQuestStageProgress> FindByQuestStageId(long questStageId) => SelectFirst("WHERE QuestStageId = ?", questStageId);
    public List<UserQuestStageProgress> FindByQuestId(long questId) => FindBy("QuestId = ?", questId);
    public bool IsNotProgressByQuestId(long questId) => !ExistsBy("QuestId = ?", questId);

    /// <summary>Cleared stages only.</summary>
    public int CountByQuestId(long questId) => CountBy("QuestId = ? AND CompletedCount > 0", questId);
    public int CountByQuestIdAndLevel(long questId, int level) => CountBy("QuestId = ? AND Level = ? AND CompletedCount > 0", questId, level);

    public bool IsCleared(long questStageId) => ExistsBy("QuestStageId = ? AND CompletedCount > 0", questStageId);
    public bool IsFirstCleared(long questStageId) => ExistsBy("QuestStageId = ? AND CompletedCount == 1", questStageId);

    /// <summary>Whether the level's last stage is cleared.</summary>
    public bool isLevelCompleted(long questId, int level) => ExistsBy(
        """
        QuestId = ? AND Level = ? AND Priority =
            (SELECT MAX(QS.Priority) FROM QuestStage QS WHERE QS.QuestId = ? AND Level = ?) AND CompletedCount > 0
        """, questId, level, questId, level);

    /// <summary>The last stage cleared; the one after it is open.</summary>
    public int CountMaxPriority(long questId, int level) => DB.QuerySingle<int>(
        $"SELECT MAX(Priority) FROM {TableName} WHERE QuestId = ? AND Level = ? AND CompletedCount > 0", questId, level).GetOrElse(0);

    /// <summary>A stage that was started but never cleared with a rank has reached none.</summary>
    public bool IsClearCompleteRank(long questStageId, QuestStages.CompleteRank.Type completeRank) =>
        FindByQuestStageId(questStageId).Exists(progress =>
            !string.IsNullOrEmpty(progress.HighestCompleteRank) && completeRank >= progress.HighestCompleteRankType);
}
