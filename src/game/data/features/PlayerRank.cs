namespace Tessin;

/// <summary>What a player rank needs and allows.</summary>
public sealed class PlayerRank : KeyedEntity
{
    public int Rank { get; set; }
    /// <summary>Total experience at which the rank is reached.</summary>
    public long Exp { get; set; }
    public int MaxStamina { get; set; }
    public int MaxFriend { get; set; }
    public int MaxSentPetition { get; set; }
    public int MaxReceivedPetition { get; set; }
}

public sealed class PlayerRanks : DBDaoBase<PlayerRank>
{
    public Option<PlayerRank> FindByRank(int rank) => SelectFirst("WHERE Rank = ?", rank);
    public List<PlayerRank> FindNextToMaxByRank(int rank) => FindBy("Rank > ?", rank);
}
