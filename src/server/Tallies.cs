namespace Tessin.Server;

/// <summary>How often a player has done something within a period, mostly a day. Limits and missions are reckoned from these.</summary>
sealed class Tally : KeyedEntity
{
    public long UserId { get; set; }
    public string Kind { get; set; } = "";
    /// <summary>What it was done with.</summary>
    public long Detail { get; set; }
    /// <summary>When the period began.</summary>
    public DateTime Since { get; set; }
    public long Count { get; set; }
}

static class Tallies
{
    /// <summary>The count as it stands; a new one isn't kept until something is added.</summary>
    public static Tally Find(PlayerCall call, string kind, long detail, DateTime since) =>
        call.Db.First<Tally>("UserId = ? AND Kind = ? AND Detail = ? AND Since = ?", call.Player.Id, kind, detail, since)
        ?? new() { UserId = call.Player.Id, Kind = kind, Detail = detail, Since = since };

    public static Tally Today(PlayerCall call, string kind, long detail) => Find(call, kind, detail, DateUtils.DayOf(call.Now));

    /// <summary>Over all periods, or those from a time on.</summary>
    public static long Total(PlayerCall call, string kind, long detail, DateTime from = default) =>
        call.Db.Where<Tally>("UserId = ? AND Kind = ? AND Detail = ? AND Since >= ?", call.Player.Id, kind, detail, from).Sum(tally => tally.Count);

    /// <summary>The first day on which something was added; today before that.</summary>
    public static DateTime Begin(PlayerCall call, string kind, long detail) =>
        call.Db.Where<Tally>("UserId = ? AND Kind = ? AND Detail = ?", call.Player.Id, kind, detail).Select(tally => tally.Since).DefaultIfEmpty(DateUtils.DayOf(call.Now)).Min();

    public static Tally Add(this Tally tally, Call call, long count = 1)
    {
        tally.Count += count;
        if (tally.Id == 0) call.Db.Add(tally);
        else call.Db.Update(tally);
        return tally;
    }

    /// <summary>For missions.</summary>
    public static void Note(PlayerCall call, Mission.Kind kind, long detail = 0, int count = 1) => Today(call, kind.ToString(), detail).Add(call, count);

    public static void NoteVictory(PlayerCall call, QuestStage stage, List<UserTeamMember> team)
    {
        Note(call, Mission.Kind.AnyQuestStageBattleClearedCount);
        Note(call, Mission.Kind.QuestStageClearedCount, stage.Id);
        var elements = team.Select(member => call.Master.Get<CharacterCard>(member.mainUserCharacterCard!.CharacterCardId).ElementType).Distinct().ToList();
        // There is a kind of mission for teams of each element.
        if (elements is [var element] && Enum.TryParse<Mission.Kind>($"QuestStageBattleClearedBy{element}Team", out var kind)) Note(call, kind);
    }
}
