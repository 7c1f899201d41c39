namespace Tessin;

/// A reward that waits in the present box.
public sealed class UserPresent : KeyedEntity
{
    public long UserId { get; set; }
    public string RewardKind { get; set; } = "";
    public long RewardId { get; set; }
    public long RewardCount { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string DeliveredTime { get; set; } = "";
    /// Null = never.
    public string? ExpiryTime { get; set; }

    public Option<DateTime> GetExpiryTime() => Option.Of(ExpiryTime).Map(text => Parse(text));
    public bool Expired() => GetExpiryTime().Exists(expiry => expiry <= ServerClock.Now);
    public Rewards.Kind.Type GetRewardKind() => Rewards.Kind.GetType(RewardKind);
}

public sealed class UserPresents : DBDaoBase<UserPresent>
{
    /// The largest number on the home screen's badges.
    public const int DisplayablePresentMax = 999;
}

/// A present the player has taken out of the box.
public sealed class UserPresentReceivedHistory : KeyedEntity
{
    public long UserId { get; set; }
    public string RewardKind { get; set; } = "";
    public long RewardId { get; set; }
    public long RewardCount { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string ReceivedTime { get; set; } = "";

    public Rewards.Kind.Type GetRewardKind() => Rewards.Kind.GetType(RewardKind);
}

public sealed class UserPresentReceivedHistories : DBDaoBase<UserPresentReceivedHistory>;
