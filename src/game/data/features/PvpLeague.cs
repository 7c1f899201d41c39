namespace Tessin;

/// A class of the PvP league and the points that reach it.
[CamelCaseKeys]
public sealed class PvpClass
{
    public int Rank { get; set; }
    public long Point { get; set; }
}

public sealed class PvpClasses : MultiRecordFileDaoBase<PvpClass>
{
    public override string FileName => "PvpClasses.dat";
}

/// The current event of the league.
public sealed class PvpEvent
{
    string closeTime = "";

    public DateTime CloseTime
    {
        get => KeyedEntity.ParseDate(closeTime);
        set => closeTime = KeyedEntity.ParseDate(value);
    }
}

/// Its file is absent while there is no event.
public sealed class PvpEvents : FileDaoBase<PvpEvent>
{
    public override string FileName => "PvpEvents.dat";
}

/// A reward that belongs to a class rank.
[CamelCaseKeys]
public sealed class PvpFirstRankUpReward
{
    public int Rank { get; set; }
    public Reward Reward { get; set; } = new();
}

/// For reaching a class for the first time.
public sealed class PvpFirstRankUpRewards : MultiRecordFileDaoBase<PvpFirstRankUpReward>
{
    public override string FileName => "PvpFirstRankUpReward.dat";
}

/// For the class held at the end.
public sealed class PvpRankRewards : MultiRecordFileDaoBase<PvpFirstRankUpReward>
{
    public override string FileName => "PvpRankReward.dat";
}

/// What every place in a band of the ranking receives.
[CamelCaseKeys]
public sealed class PvpRankingReward
{
    /// The band's last place; it begins after the one of the band before.
    public int RankingOrder { get; set; }
    public List<Reward> Rewards { get; set; } = [];
}

public sealed class PVPRankingRewards : MultiRecordFileDaoBase<PvpRankingReward>
{
    public override string FileName => "PVPRankingRewards.dat";
}
