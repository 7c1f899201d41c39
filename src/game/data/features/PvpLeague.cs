namespace Tessin;

/// <summary>A class of the PvP league and the points that reach it.</summary>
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

/// <summary>The current event of the league.</summary>
public sealed class PvpEvent
{
    string closeTime = "";

    public DateTime CloseTime
    {
        get => KeyedEntity.ParseDate(closeTime);
        set => closeTime = KeyedEntity.ParseDate(value);
    }
}

/// <summary>Its file is absent while there is no event.</summary>
public sealed class PvpEvents : FileDaoBase<PvpEvent>
{
    public override string FileName => "PvpEvents.dat";
}

/// <summary>A reward that belongs to a class rank.</summary>
[CamelCaseKeys]
public sealed class PvpFirstRankUpReward
{
    public int Rank { get; set; }
    public Reward Reward { get; set; } = new();
}

/// <summary>For reaching a class for the first time.</summary>
public sealed class PvpFirstRankUpRewards : MultiRecordFileDaoBase<PvpFirstRankUpReward>
{
    public override string FileName => "PvpFirstRankUpReward.dat";
}

/// <summary>For the class held at the end.</summary>
public sealed class PvpRankRewards : MultiRecordFileDaoBase<PvpFirstRankUpReward>
{
    public override string FileName => "PvpRankReward.dat";
}

/// <summary>What every place in a band of the ranking receives.</summary>
[CamelCaseKeys]
public sealed class PvpRankingReward
{
    /// <summary>The band's last place; it begins after the one of the band before.</summary>
    public int RankingOrder { get; set; }
    public List<Reward> Rewards { get; set; } = [];
}

public sealed class PVPRankingRewards : MultiRecordFileDaoBase<PvpRankingReward>
{
    public override string FileName => "PVPRankingRewards.dat";
}
