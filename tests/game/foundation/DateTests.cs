/*
 * Covers yearly day ranges, which include their start, exclude their end and may run over New
 * Year, along with parsing days and weekday names.
 */
namespace Tessin.Tests;

public class DateTests
{
    /// <summary>
    /// A start after the end wraps: 12/25 to 1/5 holds 12/31 and 1/1 but not 6/1. Equal start and
    /// end hold nothing.
    /// </summary>
    [Theory]
    [InlineData("3/1", "3/31", "3/1 3/30", "3/31 2/28")]
    [InlineData("12/25", "1/5", "12/25 12/31 1/1 1/4", "1/5 6/1 12/24")]
    [InlineData("12/31", "1/1", "12/31", "12/30 1/1")]
    [InlineData("5/5", "5/5", "", "5/5 5/4")]
    [InlineData("2/28", "2/29", "2/28", "2/27 2/29 3/1")] // a birthday in a leap year
    [InlineData(" 2/ 29", "3/1", "2/29", "2/28 3/1")]
    public void Ranges_hold_their_start_but_not_their_end(string start, string end, string inside, string outside)
    {
        var range = new DaysRange(new(start), new(end));
        // Dropping empty entries lets an empty text mean no days; otherwise "" would be parsed as
        // a day.
        Assert.All(inside.Split(' ', StringSplitOptions.RemoveEmptyEntries), day => Assert.True(range.IsIn(new DaysRange.DayOfMonth(day)), day));
        Assert.All(outside.Split(' '), day => Assert.False(range.IsIn(new DaysRange.DayOfMonth(day)), day));
    }

    [Fact]
    public void Texts_and_days_that_arent_any_are_errors()
    {
        foreach (var text in (string[])["12-25", "2018/12/25"])
            Assert.Equal("unsupported format.", Assert.Throws<InvalidOperationException>(() => new DaysRange.DayOfMonth(text)).Message);
        // Here the slash is present, so the text passes the format check and fails on the missing
        // number.
        Assert.Throws<FormatException>(() => new DaysRange.DayOfMonth("12/"));
        Assert.Throws<ArgumentOutOfRangeException>(() => new DaysRange(new("4/31"), new("5/1")).IsIn(new DaysRange.DayOfMonth("1/1")));
        Assert.Throws<InvalidOperationException>(() => DateUtils.GetDayOfWeek("sat"));
        // 4 March 2017 was a Saturday. Weekday names are case-sensitive: "Sat" is known, "sat" is
        // not.
        Assert.True(DateUtils.IsInDaysOfWeek([DayOfWeek.Monday, DateUtils.GetDayOfWeek("Sat")], new(2017, 3, 4)));
    }
}
