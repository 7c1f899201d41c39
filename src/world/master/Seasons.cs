using Engine;

namespace Tessin.World;

/// <summary>Events and their notices come round each year. They begin with a season, and a world from an earlier one is old.</summary>
public static class Seasons
{
    /// <summary>Another one from March, June, September and December on.</summary>
    public static string Current => $"season {(Clock.Now.Year * 12 + Clock.Now.Month) / 3}";

    /// <summary>A day in a designer's file. Without a year ("12-01") it is the last such day up to now.</summary>
    internal static DateTime Day(string text)
    {
        if (text.Length > 5) return DateTime.Parse(text);
        var day = DateTime.Parse($"{Clock.Now.Year}{text[2]}{text}");
        return day > Clock.Now ? day.AddYears(-1) : day;
    }

    /// <summary>An end that lies before its beginning is the last one's; its own comes a year later.</summary>
    internal static DateTime End(DateTime begin, DateTime end) => end < begin ? end.AddYears(1) : end;
}
