namespace Tessin.Server.Tests;

public class RecoveryTests
{
    [Theory]
    // Three points of 180 s each are missing; the second is half done.
    [InlineData(7, 0, 7, 540)]
    [InlineData(7, 270, 8, 270)]
    [InlineData(7, 539, 9, 1)]
    [InlineData(7, 540, 10, 0)]
    [InlineData(7, 999999, 10, 0)]
    // More than enough stays.
    [InlineData(25, 540, 25, 0)]
    // Clocks are set back.
    [InlineData(7, -60, 7, 540)]
    public void Strength_returns_with_time(int value, int seconds, int expected, long untilFull)
    {
        var (start, now) = (new DateTime(2026, 4, 7), new DateTime(2026, 4, 7).AddSeconds(seconds));
        var recovery = new Recovery(value, start, Enough: 10, SecondsEach: 180);
        var (later, since) = recovery.At(now);
        Assert.Equal((expected, untilFull), (later, recovery.SecondsUntilFull(now)));
        Assert.Equal(untilFull, new Recovery(later, since, 10, 180).SecondsUntilFull(now));
    }
}
