namespace Engine;

/// Game time follows the scale and stands still at 0; real time and frames never do.
public static class Time
{
    /// Longer frames are cut, so that nothing jumps after a pause.
    public const float LongestFrame = 1f / 3f;

    static float scale = 1;

    public static float Scale { get => scale; set => scale = Math.Max(0, value); }

    /// Seconds of game time that this frame lasts.
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }

    /// Seconds since the start.
    public static double Now { get; private set; }
    /// The same in real time, which goes on while the machine sleeps.
    public static double RealNow { get; private set; }

    public static int Frame { get; private set; }

    public static int TargetFrameRate { get; set; } = 60;

    internal static void Advance(float seconds)
    {
        RealDelta = Math.Clamp(seconds, 0, LongestFrame);
        Delta = RealDelta * scale;
        RealNow += seconds;
        Now += Delta;
        Frame++;
    }

    internal static void Reset()
    {
        (Scale, Delta, RealDelta, Now, RealNow, Frame) = (1, 0, 0, 0, 0, 0);
        TargetFrameRate = 60;
    }
}
