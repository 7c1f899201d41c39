namespace Engine;

/// <summary>
/// What a frame-stepped task yields to wait. Yielding null waits for the next frame; yielding another routine or task
/// waits for its end.
/// </summary>
public abstract class Wait
{
    public static readonly object? NextFrame = null;

    /// <summary>After this frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new EndOfFrameWait();

    /// <summary>Game time: stands still at time scale 0.</summary>
    public static Wait Seconds(double seconds) => new TimeWait(Time.Now + seconds, false);

    public static Wait RealSeconds(double seconds) => new TimeWait(Time.RealNow + seconds, true);

    /// <summary>Tests at once, and then once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new ConditionWait(condition);

    internal abstract bool IsOver { get; }

    sealed class EndOfFrameWait : Wait { internal override bool IsOver => true; }

    sealed class TimeWait(double due, bool real) : Wait
    {
        // Whoever stops the game's time stops it at once: what was due in this very frame waits too.
        internal override bool IsOver => real ? Time.RealNow >= due : Time.Now >= due && Time.Scale > 0;
    }

    internal sealed class ConditionWait(Func<bool> condition) : Wait
    {
        internal override bool IsOver => condition();
    }
}
