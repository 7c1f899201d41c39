using Engine;

namespace Tessin;

public static class DateUtils
{
    const int dayBegins = 4;

    /// <summary>The three letters by which quests name their days.</summary>
    public static DayOfWeek GetDayOfWeek(string name) => name switch
    {
        "Sun" => DayOfWeek.Sunday,
        "Mon" => DayOfWeek.Monday,
        "Tue" => DayOfWeek.Tuesday,
        "Wed" => DayOfWeek.Wednesday,
        "Thu" => DayOfWeek.Thursday,
        "Fri" => DayOfWeek.Friday,
        "Sat" => DayOfWeek.Saturday,
        _ => throw new InvalidOperationException(),
    };

    /// <summary>When a time's day began. The night belongs to the day before: missions, stamps and daily limits begin anew at four.</summary>
    public static DateTime DayOf(DateTime time) => time.AddHours(-dayBegins).Date.AddHours(dayBegins);

    /// <summary>For what is asked of the server once an hour: whether the last time was in the hour that the device's clock shows.</summary>
    public static bool IsThisHour(DateTime time) => (time.Date, time.Hour) == (Clock.Now.Date, Clock.Now.Hour);

    public static bool IsSameDayOfWeek(DayOfWeek dayOfWeek, DateTime dateTime) => dateTime.DayOfWeek == dayOfWeek;
    public static bool IsInDaysOfWeek(List<DayOfWeek> daysOfWeek, DateTime dateTime) => daysOfWeek.Contains(dateTime.DayOfWeek);
}
