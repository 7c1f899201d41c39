using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Which stages are open to a player, and what clearing one brings.</summary>
static class Stages
{
    /// <summary>A stage that the player may play now, with its quest.</summary>
    public static (QuestStage Stage, Quest Quest) Open(PlayerCall call, QuestStages.Kind.Type kind)
    {
        var stage = call.Master.Find<QuestStage>(call.Number("stage")).OrRefuse(Refusal.NotFound);
        var quest = call.Master.Get<Quest>(stage.QuestId);
        // The prologues are played once, whatever the calendar says.
        var isPrologue = Enum.GetValues<UserTutorialStatuses.PrologueStory.Type>().Any(story => UserTutorialStatuses.PrologueStory.GetPrologueStoryStageId(story) == stage.Id);
        Demand(stage.KindType == kind && (isPrologue || stage.PlayableOpenTime <= call.Now && quest.IsOpen(call.Now) && quest.IsInDaysOfWeek(call.Now)), Refusal.NotFound);
        Demand(isPrologue || IsReached(call, stage, quest));
        return (stage, quest);
    }

    static bool IsReached(PlayerCall call, QuestStage stage, Quest quest)
    {
        // Before a quest's first level comes the first one of another quest, if any.
        var (questBefore, levelBefore) = stage.Level == 1 ? (quest.PreConditionQuestId, 1) : (quest.Id, stage.Level - 1);
        if (questBefore != 0 && !IsLevelDone(call, questBefore, levelBefore)) return false;
        return quest.IsFullOpen || stage.Priority <= 1 + LastCleared(call, quest.Id, stage.Level);
    }

    public static bool IsLevelDone(PlayerCall call, long questId, int level) => LastCleared(call, questId, level) == LastPriority(call.Master, questId, level);

    static int LastCleared(PlayerCall call, long questId, int level) => call.Db.First<UserQuestStageProgress>(
        "UserId = ? AND QuestId = ? AND Level = ? AND CompletedCount > 0 ORDER BY Priority DESC", call.Player.Id, questId, level)?.Priority ?? 0;

    static int LastPriority(Master master, long questId, int level) =>
        master.All<QuestStage>().Where(stage => stage.QuestId == questId && stage.Level == level).Max(stage => stage.Priority);

    public static void PayStamina(PlayerCall call, QuestStage stage)
    {
        // The guide leads into this battle, and must not end before it is won.
        var isGuided = stage.Id == call.Master.Settings.MainQuestTutorialQuestStageId2 && Progress(call, stage.Id) is not { CompletedCount: > 0 };
        Demand(isGuided || call.Player.Stamina >= stage.Stamina);
        call.Player.Stamina = Math.Max(0, call.Player.Stamina - stage.Stamina);
    }

    /// <summary>The player's row of a stage, made at the first start.</summary>
    public static UserQuestStageProgress Begin(PlayerCall call, QuestStage stage)
    {
        var progress = Progress(call, stage.Id) ?? call.Db.Add(new UserQuestStageProgress
        {
            UserId = call.Player.Id,
            QuestId = stage.QuestId,
            Level = stage.Level,
            Priority = stage.Priority,
            QuestStageId = stage.Id,
        });
        progress.StartedCount++;
        call.Db.Update(progress);
        return progress;
    }

    public static UserQuestStageProgress? Progress(PlayerCall call, long stageId) =>
        call.Db.First<UserQuestStageProgress>("UserId = ? AND QuestStageId = ?", call.Player.Id, stageId);

    /// <summary>Counts a clear. What it is rewarded with waits in the present box; the answer names the rewards that the game shows.</summary>
    public static (List<long> Stage, long Level) Clear(PlayerCall call, QuestStage stage, UserQuestStageProgress progress, QuestStages.CompleteRank.Type? rank, long points)
    {
        var first = progress.CompletedCount == 0;
        QuestStages.CompleteRank.Type? best = string.IsNullOrEmpty(progress.HighestCompleteRank) ? null : progress.HighestCompleteRankType;
        var pointsBefore = QuestPoints(call, stage.QuestId);

        progress.CompletedCount++;
        if (rank is { } reached && !(best <= reached)) progress.HighestCompleteRank = reached.ToString();
        progress.HighestQuestPoint = Math.Max(progress.HighestQuestPoint, points);
        progress.TotalQuestPoint += points;
        call.Db.Update(progress);

        var stageRewards = call.Master.All<QuestStageCompleteReward>().Where(reward => reward.QuestStageId == stage.Id
            && (reward.CompleteRank is null ? first : rank <= reward.CompleteRankType && !(best <= reward.CompleteRankType))).ToList();
        var levelReward = first && stage.Priority == LastPriority(call.Master, stage.QuestId, stage.Level)
            ? call.Master.All<QuestCompleteReward>().Find(reward => reward.QuestId == stage.QuestId && reward.Level == stage.Level) : null;
        foreach (var reward in stageRewards) Reward(reward, $"「{stage.Title}」のクリア報酬です。");
        if (levelReward != null) Reward(levelReward, $"「{call.Master.Get<Quest>(stage.QuestId).Title}」を最後までクリアした報酬です。");
        foreach (var reward in call.Master.All<QuestPointReward>()
            .Where(reward => reward.QuestId == stage.QuestId && pointsBefore < reward.QuestPoint && reward.QuestPoint <= pointsBefore + points))
            Reward(reward, $"累計{reward.QuestPoint}Ptの達成報酬です。");
        return ([.. stageRewards.Select(reward => reward.Id)], levelReward?.Id ?? 0);

        void Reward(RewardEntity reward, string description) =>
            Presents.Put(call, call.Player, reward.Content, description);
    }

    /// <summary>Gathered in all, spent ones included.</summary>
    public static long QuestPoints(PlayerCall call, long questId) =>
        call.Db.Where<UserQuestStageProgress>("UserId = ? AND QuestId = ?", call.Player.Id, questId).Sum(progress => progress.TotalQuestPoint);
}
