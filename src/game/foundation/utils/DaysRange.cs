namespace Tessin;

/// <summary>Days of every year, from the start to the day before the end; it may run over the year's end.</summary>
public sealed class DaysRange(DaysRange.DayOfMonth start, DaysRange.DayOfMonth end)
{
    /// <summary>Has every day there is, 29 February too.</summary>
    const int leapYear = 2000;

    public DayOfMonth Start { get; set; } = start;
    public DayOfMonth End { get; set; } = end;

    public bool IsIn(DateTime time) => IsIn(new DayOfMonth(time));

    public bool IsIn(DayOfMonth today)
    {
        var (day, start, end) = (today.ToDateTime(leapYear), Start.ToDateTime(leapYear), End.ToDateTime(leapYear));
        return start <= end ? start <= day && day < end : start <= day || day < end;
    }

    public sealed class DayOfMonth(int month, int day)
    {
        public int Month { get; set; } = month;
        public int Day { get; set; } = day;

        public DayOfMonth(DateTime time) : this(time.Month, time.Day) { }

        /// <summary>"12/25"</summary>
        public DayOfMonth(string str) : this(0, 0)
        {
            if (str.Trim().Split('/') is not [var month, var day]) throw new InvalidOperationException("unsupported format.");
            (Month, Day) = (int.Parse(month), int.Parse(day));
        }

        public DateTime ToDateTime(int year) => new(year, Month, Day);
    }
}
