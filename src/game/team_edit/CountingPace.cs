namespace Tessin;

/// <summary>
/// How fast a gauge runs up to what was gained: every level takes its time, but many of them together take no longer than a few
/// do.
/// </summary>
static class CountingPace
{
    const float secondsALevel = 0.5f, longest = 3;

    public static float SecondsALevel(int gained) => Math.Min(secondsALevel, longest / Math.Max(1, gained));
}
