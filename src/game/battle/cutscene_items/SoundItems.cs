/*
 * Starts and stops the sounds of a cutscene through AudioManager. A loop item stores the id of its
 * loop in LoopedSEID when it fires, and a stop item reads that id from its targetEvent, so the
 * loop item has to fire first.
 */
using Engine;

namespace Tessin;

// One-shots end by themselves; loops run until an item stops them.

public sealed class PlaySEEvent : TimelineItem
{
    internal SEKey key;

    protected override void OnFire(Transform? actor) => AudioManager.Instance.PlaySE(key);
}

public sealed class PlayExtraSEEvent : TimelineItem
{
    internal string file = "";

    protected override void OnFire(Transform? actor) => AudioManager.Instance.PlayExtraSE(file);
}

public abstract class SELoopItem : TimelineItem
{
    /// <summary>
    /// Holds the latest loop only: firing again replaces the id, and a stop item then reaches the
    /// newer loop.
    /// </summary>
    [Unsaved] public int LoopedSEID { get; set; }

    protected override void OnFire(Transform? actor) => LoopedSEID = StartLoop();

    private protected abstract int StartLoop();
}

public sealed class PlaySELoopEvent : SELoopItem
{
    internal SEKey key;

    private protected override int StartLoop() => AudioManager.Instance.PlaySELoop(key);
}

public sealed class PlayExtraSELoopEvent : SELoopItem
{
    internal string file = "";

    private protected override int StartLoop() => AudioManager.Instance.PlayExtraSELoop(file);
}

public sealed class StopSELoopEvent : TimelineItem
{
    internal PlaySELoopEvent? targetEvent;

    protected override void OnFire(Transform? actor)
    {
        if (targetEvent != null) AudioManager.Instance.StopSELoop(targetEvent.LoopedSEID);
    }
}

public sealed class StopExtraSELoopEvent : TimelineItem
{
    internal PlayExtraSELoopEvent? targetEvent;

    protected override void OnFire(Transform? actor)
    {
        // Extra loops are stopped by the same call as keyed ones; only the type of targetEvent
        // differs.
        if (targetEvent != null) AudioManager.Instance.StopSELoop(targetEvent.LoopedSEID);
    }
}
