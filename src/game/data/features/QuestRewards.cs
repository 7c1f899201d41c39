namespace Tessin;

/// <summary>For completing a level of a quest.</summary>
public sealed class QuestCompleteReward : RewardEntity
{
    public long QuestId { get; set; }
    public int Level { get; set; }
}

public sealed class QuestCompleteRewards : DBDaoBase<QuestCompleteReward>
{
    public List<QuestCompleteReward> FindByQuestIdAndLevel(long questId, int level) => FindBy("QuestId = ? AND level = ?", questId, level);
}

/// <summary>For reaching a total of quest points.</summary>
public sealed class QuestPointReward : RewardEntity
{
    public long QuestId { get; set; }
    public long QuestPoint { get; set; }
}

public sealed class QuestPointRewards : DBDaoBase<QuestPointReward>
{
    public List<QuestPointReward> FindByQuestId(long questId) => FindBy("QuestId = ?", questId);
}

/// <summary>For clearing a stage.</summary>
public sealed class QuestStageCompleteReward : RewardEntity
{
    public long QuestStageId { get; set; }
    /// <summary>The rank the clear must reach; null = any clear.</summary>
    public string? CompleteRank { get; set; }

    public QuestStages.CompleteRank.Type CompleteRankType => QuestStages.CompleteRank.GetType(CompleteRank);
}

public sealed class QuestStageCompleteRewards : DBDaoBase<QuestStageCompleteReward>
{
    public List<QuestStageCompleteReward> FindByQuestStageId(long questStageId) => FindBy("QuestStageId = ?", questStageId);
}
