namespace Tessin;

/// Which of ten neighbouring growth tree cells a heroine has unlocked.
public sealed class UserGrowthTreeCellStatus : KeyedEntity
{
    string lastUnlockedTime = "";

    public long UserId { get; set; }
    public long UserCharacterId { get; set; }
    /// Block b covers the cells b × 10 + 1 to b × 10 + 10.
    public int UnlockedCellsBase10x { get; set; }
    /// The block's flags, joined by commas; "0" = locked.
    public string IsUnlockedCells1to10 { get; set; } = "";
    public DateTime LastUnlockedTime { get => Parse(lastUnlockedTime); set => lastUnlockedTime = Parse(value); }
}

public sealed class UserGrowthTreeCellStatuses : DBDaoBase<UserGrowthTreeCellStatus>
{
    public List<UserGrowthTreeCellStatus> FindByUserCharacterId(long userCharacterId) => FindBy("UserCharacterId = ?", userCharacterId);
}

/// One thing that a heroine's growth has unlocked.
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
