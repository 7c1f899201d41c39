namespace Tessin.Server;

/// <summary>Ranks and points of event stages, and who has the most.</summary>
static class StageScores
{
    const int mostShown = 30;

    public sealed record Score(QuestStages.CompleteRank.Type Rank, long Points);

    public static void Map(Routes routes) => routes.Get("/quest_stages/{stage}/complete_rankings", call => new QuestStageCompleteRankingsAPIFormat
    {
        userQuestStageCompleteRankings = [.. call.Db.Where<StageRecord>("QuestStageId = ? ORDER BY QuestPoint DESC, Id LIMIT ?", call.Number("stage"), mostShown)
            .Select(record => new UserQuestStageCompleteRanking
            {
                Id = record.Id,
                QuestId = call.Master.Get<QuestStage>(record.QuestStageId).QuestId,
                QuestStageId = record.QuestStageId,
                QuestPoint = (int)record.QuestPoint,
                UserId = record.UserId,
                CompleteRank = QuestStages.CompleteRank.GetType(record.CompleteRank),
                LastAccessedTime = record.Time,
                OtherUserTeam = record.Team,
            })],
    });

    static bool IsScored(Master master, QuestStage stage) =>
        master.Get<Quest>(stage.QuestId).CategoryType is not (Quests.Category.Type.Normal or Quests.Category.Type.DayOfWeek);

    /// <summary>The quicker the better, and the less health the team has lost. Null for stages without ranks.</summary>
    public static Score? Reckon(Master master, QuestStage stage, long lostHealth, long turns)
    {
        if (!IsScored(master, stage)) return null;
        var enemies = master.All<StageBattle>().Find(battle => battle.QuestStageId == stage.Id)!.Waves.Sum(wave => wave.Monsters.Count);
        // Everybody's turns count: two for each enemy are the best there is, eight a close victory.
        var rank = (QuestStages.CompleteRank.Type)Math.Clamp((turns - 1) / enemies, 1, 9);
        return new(rank, Points(stage, rank, lostHealth));
    }

    static long Points(QuestStage stage, QuestStages.CompleteRank.Type rank, long lostHealth) =>
        stage.Stamina * (10 + QuestStages.CompleteRank.Type.F - rank) + Math.Max(0, stage.Stamina * 2 - lostHealth / 1000);

    /// <summary>Keeps each player's best, with the team as it fought.</summary>
    public static void Record(Call call, Player player, QuestStage stage, Score score, List<UserTeamMember> team, byte[]? helper)
    {
        var record = call.Db.First<StageRecord>("UserId = ? AND QuestStageId = ?", player.Id, stage.Id)
            ?? call.Db.Add(new StageRecord { UserId = player.Id, QuestStageId = stage.Id });
        if (record.QuestPoint >= score.Points) return;
        (record.QuestPoint, record.CompleteRank, record.Time) = (score.Points, score.Rank.ToString(), call.Now);
        record.Team = Packer.Pack(Others.Fill(call, player, new OtherRankingUser
        {
            UserId = player.Id,
            GreetingMessage = player.GreetingMessage,
            UserTeamMembers = team,
            HelperTeamMember = helper,
        }), plainLists: true);
        call.Db.Update(record);
    }

    /// <summary>What a neighbour has reached everywhere before the first player came.</summary>
    public static void Pretend(Call call, Player player, int cardLevel)
    {
        var team = Others.Team(call.Db, player.Id);
        var rank = (QuestStages.CompleteRank.Type)Math.Clamp(10 - cardLevel / 7, 1, 9);
        // Weak teams suffer more.
        var lostHealth = Math.Max(0, 70 - cardLevel) * 300;
        foreach (var stage in call.Master.All<QuestStage>().Where(stage => stage.KindType == QuestStages.Kind.Type.Battle && IsScored(call.Master, stage)))
            Record(call, player, stage, new(rank, Points(stage, rank, lostHealth)), team, null);
    }
}

/// <summary>A player's best clear of a stage.</summary>
sealed class StageRecord : KeyedEntity
{
    public long UserId { get; set; }
    public long QuestStageId { get; set; }
    public long QuestPoint { get; set; }
    public string CompleteRank { get; set; } = "";
    public DateTime Time { get; set; }
    /// <summary>A packed `OtherRankingUser`.</summary>
    public byte[] Team { get; set; } = [];
}
