using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps taps from what has come up under the finger unseen: a touch counts as soon as what lies there can have been seen, and where a
/// finger has been tapping, once it has paused.
/// </summary>
public static class Taps
{
    /// <summary>Seconds until what comes up can have been seen by somebody who waits for it.</summary>
    public const float Glance = 0.24f;

    /// <summary>Seconds without a finger after which the next tap in the same place is one of its own. A calm player taps every 0.7 seconds.</summary>
    const double pause = 0.58;

    /// <summary>Seconds after which also somebody who taps on and on has seen what has come.</summary>
    const double patience = 1;

    /// <summary>Seconds within which the second one of a double tap comes.</summary>
    internal const double doubleTap = 0.4;

    /// <summary>Of the screen's width: so far a tapping finger wanders.</summary>
    const float reach = 0.1f;

    /// <summary>Where a finger has tapped, and for how long it must pause before it means what lies there now: not at all once that has taken a tap.</summary>
    sealed class Spot
    {
        internal Vector2 Place;
        internal double Last, Pause;
    }

    /// <summary>The latest one first, then the other thumb's.</summary>
    static readonly List<Spot> spots = [];
    /// <summary>Where a finger has gone for what came up last, and has tapped alone since: she wants it, and only was too early.</summary>
    static Spot? wanted;
    static double changed, seen;
    static bool onButton, asks;

    /// <summary>False while the player only taps on the screen, so as to get on.</summary>
    public static bool HaveAsked => onButton && Time.RealNow - spots[0].Last <= pause;

    /// <summary>Whether the latest touch was meant for what lay under it. One that wasn't can drag, but presses nothing.</summary>
    public static bool AreMeant { get; private set; } = true;

    /// <summary>Whether the latest touch lies elsewhere than the one before.</summary>
    public static bool HaveMoved { get; private set; }

    /// <summary>
    /// From now on something else lies under the fingers, and can have been seen in so many seconds. `asks`: it waits for a pause, however
    /// long somebody taps on.
    /// </summary>
    public static void Change(float seconds = 0, bool asks = false)
    {
        changed = Time.RealNow;
        (seen, Taps.asks, wanted) = (Math.Max(seen, changed + seconds), asks, null);
        foreach (var spot in spots) spot.Pause = Math.Max(spot.Pause, Math.Max(pause, seconds));
    }

    internal static bool WouldPress(Vector2 at)
    {
        var needsPause = asks || Canvases.Top(at)?.GetComponentInParent<Selectable>() is { Costs: true };
        return IsMeant(at, needsPause && (wanted == null || Find(at) != wanted) ? double.PositiveInfinity : patience);
    }

    static bool IsMeant(Vector2 at, double patience) =>
        Time.RealNow >= seen && (HasPaused(Find(at)) || Time.RealNow - changed >= patience);

    static bool HasPaused(Spot? spot) => spot == null || Time.RealNow - spot.Last >= spot.Pause;

    static Spot? Find(Vector2 at) => spots.Find(spot => Vector2.Distance(at, spot.Place) <= Screen.Width * reach);

    internal static void Begin(Vector2 at, SceneObject? control)
    {
        // What covers most of the screen is no button: films, stories and guides lie under it, and whoever taps there wants to get on.
        var covers = control?.RectTransform is { } rect && rect.Size.Y >= Canvas.Width * Screen.Height / Screen.Width / 2;
        AreMeant = covers ? IsMeant(at, doubleTap) : WouldPress(at);
        var spot = Find(at) ?? new();
        wanted = HasPaused(spot) || wanted == spot ? spot : null;
        HaveMoved = spots.Count > 0 && spots[0] != spot;
        (spot.Place, spot.Last, spot.Pause, onButton) = (at, Time.RealNow, AreMeant ? 0 : Math.Max(spot.Pause, pause), AreMeant && control != null && !covers);
        spots.Remove(spot);
        spots.Insert(0, spot);
        if (spots.Count > 2) spots.RemoveAt(2);
    }

    internal static void End()
    {
        if (spots.Count > 0) spots[0].Last = Time.RealNow;
    }

    internal static void Clear()
    {
        spots.Clear();
        (changed, seen, onButton, asks, AreMeant, HaveMoved, wanted) = (0, 0, false, false, true, false, null);
    }
}
