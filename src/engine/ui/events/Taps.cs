using System.Numerics;

namespace Engine;

/// <summary>Keeps taps from what has come up under the finger unseen.</summary>
public static class Taps
{
    /// <summary>Taps in one place belong together when the finger was away for no more seconds than this.</summary>
    const double pause = 0.5;

    /// <summary>The same for whoever only wants to get on: that can be slower, and two thumbs take turns anywhere.</summary>
    const double idlePause = 0.75;

    /// <summary>Seconds within which the second one of a double tap comes.</summary>
    internal const double doubleTap = 0.4;

    /// <summary>Of the screen's width: so far a tapping finger wanders.</summary>
    const float reach = 0.1f;

    static Vector2 place;
    static double last = double.MinValue, rest, over;
    static bool onButton, isIdle;

    /// <summary>False while the player only taps on the screen, so as to get on.</summary>
    public static bool HaveAsked => onButton && Time.RealNow - last <= pause;

    /// <summary>Whether the latest touch was meant for what lay under it. One that wasn't can drag, but presses nothing.</summary>
    public static bool AreMeant { get; private set; } = true;

    /// <summary>
    /// From now on something else lies under the fingers. It takes no taps for so many seconds, and none of a row that began before: the
    /// second one of a double tap, or those of somebody who wants to get on. After `patience` more seconds she has seen what she taps on, and such a
    /// row counts again; sooner on what covers the screen. `idle`: nobody has asked for it.
    /// </summary>
    public static void Change(float seconds = 0, float patience = 1, bool idle = false) =>
        (rest, over, isIdle) = (Math.Max(rest, Time.RealNow + seconds), Time.RealNow + seconds + patience, idle);

    internal static bool WouldPress(Vector2 at) => Time.RealNow >= rest && !(Time.RealNow < over && IsInRow(at));

    static bool IsInRow(Vector2 at) => isIdle ? Time.RealNow - last <= idlePause
        : Time.RealNow - last <= pause && Vector2.Distance(at, place) <= Screen.Width * reach;

    internal static void Begin(Vector2 at, SceneObject? control)
    {
        // What covers most of the screen is no button: films, stories and guides lie under it, and whoever taps there wants to get on.
        var covers = control?.RectTransform is { } rect && rect.Size.Y >= Canvas.Width * Screen.Height / Screen.Width / 2;
        AreMeant = WouldPress(at) || covers && Time.RealNow >= rest + doubleTap;
        if (!IsInRow(at)) (over, isIdle) = (0, false);
        (place, last, onButton) = (at, Time.RealNow, AreMeant && control != null && !covers);
    }

    internal static void End() => last = Time.RealNow;

    internal static void Clear() => (place, last, rest, over, onButton, isIdle, AreMeant) = (default, double.MinValue, 0, 0, false, false, true);
}
