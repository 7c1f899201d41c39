using Engine;

namespace Tessin;

/// <summary>The server's time: what its last answer said, carried on by the real time since. The device clock until then.</summary>
public static class ServerClock
{
    sealed record Reading(DateTime ServerTime, double RealTime);

    static volatile Reading? last;

    public static DateTime Now => last is { } reading
        ? reading.ServerTime.AddSeconds(Time.RealNow - reading.RealTime)
        : Clock.Now;

    public static void Update(DateTime serverTime) => last = new(serverTime, Time.RealNow);

    internal static void Reset() => last = null;
}
