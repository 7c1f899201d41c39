namespace Tessin;

/// <summary>What a tap on a banner does.</summary>
public sealed class BannerAction
{
    public enum Type { WebView, Scene }

    public Type ActionType { get; private init; }
    /// <summary>"Internal" or "External" for a web page, else the name of a screen.</summary>
    public string? ActionValue1 { get; private init; }
    /// <summary>The page's path or address, or the screen's argument.</summary>
    public string? ActionValue2 { get; private init; }

    /// <summary>The text comes from the server, and parsing lets any number through.</summary>
    public static Type GetType(string? text) =>
        Enum<Type>.Parse(text, true) is var type && Enum<Type>.IsMember(type) ? type : throw new ArgumentException($"There is no banner action '{text}'.");

    public static BannerAction Create(string actionType, string? value1, string? value2) =>
        new() { ActionType = GetType(actionType), ActionValue1 = value1, ActionValue2 = value2 };

    /// <summary>None without an action type, or with one that only a newer game knows.</summary>
    internal static Option<BannerAction> Find(string? actionType, string? value1, string? value2) =>
        Enum<Type>.ParseOption(actionType is "" ? null : actionType).Filter(Enum<Type>.IsMember).Map(_ => Create(actionType!, value1, value2));
}

/// <summary>A banner of the home screen's strip.</summary>
public sealed class HomeBanner : KeyedEntity
{
    string openTime = "";
    string closeTime = "";

    public string BannerAliasId { get; set; } = "";
    /// <summary>Higher ones come first.</summary>
    public int Priority { get; set; }
    public string? ActionType { get; set; }
    public string? ActionValue1 { get; set; }
    public string? ActionValue2 { get; set; }
    public DateTime OpenTime { get => Parse(openTime); set => openTime = Parse(value); }
    public DateTime CloseTime { get => Parse(closeTime); set => closeTime = Parse(value); }
    public string Hash { get; set; } = "";

    public Option<BannerAction> Action => BannerAction.Find(ActionType, ActionValue1, ActionValue2);
}

public sealed class HomeBanners : DBDaoBase<HomeBanner>
{
    public List<HomeBanner> FindOpened(DateTime now) => FindBy("OpenTime <= ? AND CloseTime > ? ORDER BY Priority DESC", now, now);
}
