using Engine;

namespace Tessin;

/// <summary>Turns the texts of rows, links and scripts into values of one enumeration.</summary>
public static class Enum<T> where T : struct, Enum
{
    /// <summary>
    /// Takes a name, names joined by commas, or a number, which need not belong to a member:
    /// whoever reads text from outside must still check with `IsMember`.
    /// </summary>
    public static T Parse(string? value, bool ignoreCase = true)
    {
        ArgumentNullException.ThrowIfNull(value);
        try { return Enum.Parse<T>(value, ignoreCase); }
        catch (OverflowException) { throw new ArgumentException($"Requested value '{value}' was not found."); }
    }

    public static Option<T> ParseOption(string? value, bool ignoreCase = true)
    {
        if (value is null) return new None<T>();
        try { return new Some<T>(Parse(value, ignoreCase)); }
        catch (ArgumentException error)
        {
            Log.Info($"Enum parse error. {error.Message} / {value}");
            return new None<T>();
        }
    }

    /// <summary>Every member in ascending order; members that share a value count each.</summary>
    public static List<T> GetValues() => [.. Enum.GetValues<T>()];

    public static bool IsMember(T value) => Enum.IsDefined(value);
}
