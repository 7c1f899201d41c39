namespace Tessin;

/// <summary>A place in the player's shop where a heroine can work a shift.</summary>
public sealed class UserShopJobSpace : KeyedEntity
{
    string? shopJobEndTime;

    public long UserId { get; set; }
    public int SpaceNo { get; set; }
    /// <summary>0 = nobody.</summary>
    public long UserCharacterId { get; set; }
    public long ShopJobShiftId { get; set; }
    /// <summary>Null = no shift running.</summary>
    public DateTime? ShopJobEndTime
    {
        get => shopJobEndTime is null ? null : Parse(shopJobEndTime);
        set => shopJobEndTime = value is { } time ? Parse(time) : null;
    }

    public bool IsFinish => ShopJobEndTime <= ServerClock.Now;

    public Option<UserCharacter> UserCharacter => field ??= UserCharacterId == 0
        ? new None<UserCharacter>()
        : ApplicationComponentManager.Get<UserCharacters>().FindById(UserCharacterId);
}

public sealed class UserShopJobSpaces : DBDaoBase<UserShopJobSpace>;
