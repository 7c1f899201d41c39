namespace Tessin;

/// <summary>A present, in the box or taken out of it. Its times are texts as the server sent them.</summary>
public abstract class UserPresentBase : RewardEntity
{
    public long UserId { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";

    public Rewards.Kind.Type GetRewardKind() => RewardKindType;
}

/// <summary>A present that waits in the box.</summary>
public sealed class UserPresent : UserPresentBase
{
    public string DeliveredTime { get; set; } = "";
    /// <summary>Null = never.</summary>
    public string? ExpiryTime { get; set; }

    public Option<DateTime> GetExpiryTime() => Option.Of(ExpiryTime).Map(text => Parse(text));
    public bool Expired() => GetExpiryTime().Exists(expiry => expiry <= ServerClock.Now);
}

public sealed class UserPresents : DBDaoBase<UserPresent>
{
    /// <summary>The largest number on the home screen's badges.</summary>
    public const int DisplayablePresentMax = 999;
}

/// <summary>A present the player has received.</summary>
public sealed class UserPresentReceivedHistory : UserPresentBase
{
    public string ReceivedTime { get; set; } = "";
}

public sealed class UserPresentReceivedHistories : DBDaoBase<UserPresentReceivedHistory>;
