using System.ComponentModel;

namespace Tessin;

/// <summary>The five elements and who beats whom.</summary>
public static class Elements
{
    public enum Type { Fire, Water, Air, Light, Dark, None }

    /// <summary>What has none isn't one of them.</summary>
    public static IReadOnlyList<Type> All { get; } = [Type.Fire, Type.Water, Type.Air, Type.Light, Type.Dark];

    public enum Relative { Advantage, Disadvantage, Even }

    public static bool HasAdvantage(Type attacker, Type defender) => (attacker, defender)
        is (Type.Fire, Type.Air) or (Type.Air, Type.Water) or (Type.Water, Type.Fire)
        or (Type.Light, Type.Dark) or (Type.Dark, Type.Light);

    /// <summary>Light and Dark each beat the other, so both are at an advantage.</summary>
    public static Relative GetRelative(Type attacker, Type defender) =>
        HasAdvantage(attacker, defender) ? Relative.Advantage
        : HasAdvantage(defender, attacker) ? Relative.Disadvantage
        : Relative.Even;

    public static Type GetType(string? text) => Enum<Type>.Parse(text, true);

    public static string GetViewName(Type element) => element switch
    {
        Type.Fire => "火",
        Type.Water => "水",
        Type.Air => "風",
        Type.Light => "光",
        Type.Dark => "闇",
        Type.None => "無",
        _ => throw new InvalidEnumArgumentException($"unsupported type: {element}"),
    };
}
