namespace Tessin;

/// <summary>One thing a player receives.</summary>
[CamelCaseKeys]
public sealed class Reward
{
    public string RewardKind { get; set; } = "";
    /// <summary>The rewarded master row; which table it lies in follows from the kind.</summary>
    public long RewardId { get; set; }
    public long RewardCount { get; set; }

    public Rewards.Kind.Type RewardKindType => Rewards.Kind.GetType(RewardKind);
}

/// <summary>How the server handed out one reward.</summary>
[CamelCaseKeys]
public sealed class RewardDeliverResult
{
    public string Status { get; set; } = "";
    public Reward Reward { get; set; } = new();
    public long ConvertedItemId { get; set; }

    public Rewards.Status.Type StatusType => Rewards.Status.GetType(Status);

    public Option<Item> ConvertedItem => ConvertedItemId == 0
        ? new None<Item>()
        : ApplicationComponentManager.Get<Items>().FindById(ConvertedItemId);
}

/// <summary>A master row that carries a reward.</summary>
public abstract class RewardEntity : KeyedEntity
{
    public string RewardKind { get; set; } = "";
    public long RewardId { get; set; }
    public long RewardCount { get; set; }

    public Rewards.Kind.Type RewardKindType => Rewards.Kind.GetType(RewardKind);
}

public static class Rewards
{
    public static class Kind
    {
        public enum Type { CharacterCard, Item, Accessory, Gold, FreeCoin, CharacterPart, FriendPoint, LoginBonus }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);

        /// <summary>What the kinds of money are called; all else has its name from its row.</summary>
        public static string MoneyName(Type kind) => kind switch
        {
            Type.Gold => "コイン",
            Type.FreeCoin => "想聖石",
            Type.FriendPoint => "フレンドPt",
            _ => throw new InvalidOperationException("This RewardKindType is not found. RewardKindType:" + kind),
        };
    }

    public static class Status
    {
        public enum Type { DeliverToPresentBox, DeliverToDirect, ConvertToItem }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }
}
