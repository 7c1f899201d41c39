namespace Tessin;

/// For completing a level of a quest.
public sealed class QuestCompleteReward : RewardEntity
{
    public long QuestId { get; set; }
    public int Level { get; set; }
}

public sealed class QuestCompleteRewards : DBDaoBase<QuestCompleteReward>
{
    public List<QuestCompleteReward> FindByQuestIdAndLevel(long questId, int level) => FindBy("QuestId = ? AND level = ?", questId, level);
}

/// For reaching a total of quest points.
public sealed class QuestPointReward : RewardEntity
{
    public long QuestId { get; set; }
    public long QuestPoint { get; set; }
}

public sealed class QuestPointRewards : DBDaoBase<QuestPointReward>
{
    public List<QuestPointReward> FindByQuestId(long questId) => FindBy("QuestId = ?", questId);
}

/// For clearing a stage.
public sealed class QuestStageCompleteReward : RewardEntity
{
    public long QuestStageId { get; set; }
    /// The rank the clear must reach; null = any clear.
    public string? CompleteRank { get; set; }

    public QuestStages.CompleteRank.Type CompleteRankType => QuestStages.CompleteRank.GetType(CompleteRank);
}

public sealed class QuestStageCompleteRewards : DBDaoBase<QuestStageCompleteReward>
{
    public List<QuestStageCompleteReward> FindByQuestStageId(long questStageId) => FindBy("QuestStageId = ?", questStageId);
}
