namespace Tessin;

/// <summary>Trades the points of an event quest, coins, gold or purchases for rewards. It may stay open after the quest has closed.</summary>
public sealed class ExchangeShop : KeyedEntity
{
    string openTime = "";
    string closeTime = "";

    public string Name { get; set; } = "";
    public DateTime OpenTime { get => Parse(openTime); set => openTime = Parse(value); }
    public DateTime CloseTime { get => Parse(closeTime); set => closeTime = Parse(value); }
    public Quest? Quest { get; set; }

    public bool IsOpen(DateTime time) => OpenTime <= time && time < CloseTime;
}

public sealed class ExchangeShops : MultiRecordFileDaoBase<ExchangeShop>
{
    public override string FileName => "ExchangeShops.dat";

    public Option<ExchangeShop> FindOpendByQuestId(long questId, DateTime now) =>
        FindBy(shop => shop.IsOpen(now) && shop.Quest?.Id == questId);

    /// <summary>Open shops whose quest is over, so that its points can still be spent.</summary>
    public List<ExchangeShop> FindOpendExcludeOpenedQuest(DateTime now) =>
        SelectBy(shop => shop.IsOpen(now) && shop.Quest is { } quest && !quest.IsOpen(now));
}

/// <summary>What a shop offers. Comes with the shop's answers only.</summary>
public sealed class ExchangeShopItem : KeyedEntity
{
    string openTime = "";
    string closeTime = "";

    public string ExchangeMethod { get; set; } = "";
    /// <summary>The store's product, when the item is bought there.</summary>
    public string? ExchangeMethodId { get; set; }
    public int Price { get; set; }
    public int DisplayOrder { get; set; }
    public string RewardKind { get; set; } = "";
    public long RewardId { get; set; }
    public int RewardCount { get; set; }
    public int ExchangedCount { get; set; }
    /// <summary>0 or less = no limit, here and for the day.</summary>
    public int ExchangeLimitCount { get; set; }
    public int DailyExchangedCount { get; set; }
    public int DailyExchangeLimitCount { get; set; }
    public string ItemName { get; set; } = "";
    public string ItemDescription { get; set; } = "";
    public string? DaysOfWeek { get; set; }
    public DateTime OpenTime { get => Parse(openTime); set => openTime = Parse(value); }
    public DateTime CloseTime { get => Parse(closeTime); set => closeTime = Parse(value); }

    public ExchangeShopItems.ExchangeMethod.Type ExchangeMethodType => ExchangeShopItems.ExchangeMethod.GetType(ExchangeMethod);
    public Rewards.Kind.Type RewardKindType => Rewards.Kind.GetType(RewardKind);
}

public static class ExchangeShopItems
{
    public static class ExchangeMethod
    {
        public enum Type { QuestPoint, AnyCoin, Gold, InAppPurchase }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }
}
