using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The device clock. Everything the server says is in Japan time, so the game sees this machine's time there.</summary>
public static class Clock
{
    static readonly TimeSpan japan = TimeSpan.FromHours(9);

    /// <summary>Tests set their own.</summary>
    public static Func<DateTime> Utc { get; set; } = () => DateTime.UtcNow;

    public static DateTime Now => DateTime.SpecifyKind(Utc() + japan, DateTimeKind.Unspecified);

    /// <summary>The time on the player's wall: for showing it, and for what follows the player's own day.</summary>
    public static DateTime Local => Utc().ToLocalTime();

    /// <summary>Goes on while the machine sleeps, whatever anybody sets its clock to. For measuring how long something lasts.</summary>
    internal static TimeSpan SinceBoot
    {
        get
        {
            // The stopwatch does so on Windows alone.
            const int linux = 7, mac = 6;
            if (OperatingSystem.IsWindows() || clock_gettime(OperatingSystem.IsMacOS() ? mac : linux, out var now) != 0) return Stopwatch.GetElapsedTime(0);
            return new(now.Seconds * TimeSpan.TicksPerSecond + now.Nanoseconds / TimeSpan.NanosecondsPerTick);
        }
    }

    readonly record struct Reading(nint Seconds, nint Nanoseconds);

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out Reading now);
}
