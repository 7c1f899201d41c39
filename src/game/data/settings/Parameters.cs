/*
 * Names the stats and turns a stat's text into its member.
 */
namespace Tessin;

/// <summary>The five stats.</summary>
public static class Parameters
{
    public enum Type { Hp, Atk, Def, Spd, Luk }

    public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
}
