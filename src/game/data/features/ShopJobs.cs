namespace Tessin;

/// <summary>A shift that a heroine can work in the player's shop.</summary>
public sealed class ShopJobShift : KeyedEntity
{
    public string Name { get; set; } = "";
    public int RequiredMinutes { get; set; }
    public long Exp { get; set; }
    public long LoveExp { get; set; }
    public long Gold { get; set; }
}

public sealed class ShopJobShifts : DBDaoBase<ShopJobShift>;

/// <summary>Shortens a running shift for friend points.</summary>
public sealed class ShopJobSupportItem : KeyedEntity
{
    public string Name { get; set; } = "";
    public int ReducedMinutes { get; set; }
    public long FriendPoint { get; set; }
}

public sealed class ShopJobSupportItems : DBDaoBase<ShopJobSupportItem>;

/// <summary>The shop level that a player rank reaches.</summary>
public sealed class ShopLevel : KeyedEntity
{
    public int Level { get; set; }
    public int UserRank { get; set; }
}

public sealed class ShopLevels : DBDaoBase<ShopLevel>
{
    public ShopLevel FindByUserRank(int userRank) =>
        SelectFirst("WHERE UserRank <= ? ORDER BY Level DESC LIMIT 1", userRank).GetOrException();

    public Option<ShopLevel> FindNextByUserRank(int userRank) =>
        SelectFirst("WHERE UserRank > ? ORDER BY Level ASC LIMIT 1", userRank);
}
