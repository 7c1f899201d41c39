namespace Engine;

/// <summary>Game time follows the scale and stands still at 0; real time and frames never do.</summary>
public static class Time
{
    /// <summary>Longer frames are cut, so that nothing jumps after a pause.</summary>
    public const float LongestFrame = 1f / 3f;

    static float scale = 1;

    public static float Scale { get => scale; set => scale = Math.Max(0, value); }

    /// <summary>Seconds of game time that this frame lasts.</summary>
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }

    /// <summary>Seconds since the start.</summary>
    public static double Now { get; private set; }
    /// <summary>The same in real time, which goes on while the machine sleeps.</summary>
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
        Scale = 1;
        Delta = 0;
        RealDelta = 0;
        Now = 0;
        RealNow = 0;
        Frame = 0;
        TargetFrameRate = 60;
    }
}
