namespace Tessin;

/// <summary>Which of ten neighbouring growth tree cells a heroine has unlocked.</summary>
public sealed class UserGrowthTreeCellStatus : KeyedEntity
{
    string lastUnlockedTime = "";

    public long UserId { get; set; }
    public long UserCharacterId { get; set; }
    /// <summary>Block b covers the cells b × 10 + 1 to b × 10 + 10.</summary>
    public int UnlockedCellsBase10x { get; set; }
    /// <summary>The block's flags, joined by commas; "0" = locked.</summary>
    public string IsUnlockedCells1to10 { get; set; } = "";
    public DateTime LastUnlockedTime { get => Parse(lastUnlockedTime); set => lastUnlockedTime = Parse(value); }
}

public sealed class UserGrowthTreeCellStatuses : DBDaoBase<UserGrowthTreeCellStatus>
{
    public List<UserGrowthTreeCellStatus> FindByUserCharacterId(long userCharacterId) => FindBy("UserCharacterId = ?", userCharacterId);
}

/// <summary>One thing that a heroine's growth has unlocked.</summary>
public sealed class UserGrowthUnlockedStatus : KeyedEntity
{
    string lastUnlockedTime = "";

    public long UserId { get; set; }
    public long UserCharacterId { get; set; }
    public string GrowthKind { get; set; } = "";
    public int GrowthKindValue { get; set; }
    public DateTime LastUnlockedTime { get => Parse(lastUnlockedTime); set => lastUnlockedTime = Parse(value); }

    public GrowthTreeCells.GrowthKind.Type KindEnum => GrowthTreeCells.GrowthKind.GetType(GrowthKind);
}

public sealed class UserGrowthUnlockedStatuses : DBDaoBase<UserGrowthUnlockedStatus>
{
    // A heroine starts at level 1 of everything.
    public int GetUnlockedTouchLevel(long userCharacterId) => GetMaxValue(userCharacterId, GrowthTreeCells.GrowthKind.Type.Touch) + 1;
    public int GetUnlockedOrdinaryTalkLevel(long userCharacterId) => GetMaxValue(userCharacterId, GrowthTreeCells.GrowthKind.Type.OrdinaryTalk) + 1;
    public int GetUnlockedLoginTalkLevel(long userCharacterId) => GetMaxValue(userCharacterId, GrowthTreeCells.GrowthKind.Type.LoginTalk) + 1;

    int GetMaxValue(long userCharacterId, GrowthTreeCells.GrowthKind.Type kind) => DB.QuerySingle<int>(
        $"SELECT MAX(GrowthKindValue) FROM {TableName} WHERE UserCharacterId = ? AND GrowthKind = ?",
        userCharacterId, kind.ToString()).GetOrElse(0);
}
