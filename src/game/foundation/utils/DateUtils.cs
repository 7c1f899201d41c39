namespace Tessin;

public static class DateUtils
{
    /// The three letters by which quests name their days.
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

    public static bool IsSameDayOfWeek(DayOfWeek dayOfWeek, DateTime dateTime) => dateTime.DayOfWeek == dayOfWeek;
    public static bool IsInDaysOfWeek(List<DayOfWeek> daysOfWeek, DateTime dateTime) => daysOfWeek.Contains(dateTime.DayOfWeek);
}
