namespace Engine;

/// <summary>Something that happens at a moment of a cut-scene, or runs for a while. Each hook gets the actor of the item's group.</summary>
public abstract class TimelineItem : Behaviour
{
    public float FireTime { get; set; }

    /// <summary>Seconds that the item goes on for; 0 for a moment.</summary>
    public virtual float Length => 0;

    /// <summary>The play head has reached the item.</summary>
    protected internal virtual void OnFire(Transform? actor) { }

    /// <summary>For items that go on: once a step, with the seconds since they fired.</summary>
    protected internal virtual void OnProgress(Transform? actor, float seconds) { }
    protected internal virtual void OnEnd(Transform? actor) { }

    /// <summary>The play head has been moved back over the item.</summary>
    protected internal virtual void OnReverse(Transform? actor) { }

    /// <summary>The cut-scene has stopped, also at its natural end.</summary>
    protected internal virtual void OnStop(Transform? actor) { }
}

public enum RevertMode { Revert = 0, Finalize = 1 }

/// <summary>An item whose effect is undone when the cut-scene stops, unless it is to stay.</summary>
public interface IRevertible
{
    RevertMode RuntimeRevertMode { get; }

    /// <summary>Notes what the item will change and gives back how to undo it.</summary>
    IEnumerable<Action> CaptureState(TrackGroup group);
}

/// <summary>Plays a clip on the actor: moves a camera, walks or strikes a pose. It wins over the actor's own animator.</summary>
[Late(LateStage.Clips)]
public sealed class ClipItem : TimelineItem
{
    Pose? pose;
    float[] values = [];
    bool moved;

    public AnimationClip? Clip { get; set; }
    public float Duration { get; set; }
    public float Speed { get; set; } = 1;

    public override float Length => Duration > 0 ? Duration : Clip?.Length ?? 0;

    protected internal override void OnFire(Transform? actor) => pose = actor == null ? null : new Pose(actor);

    protected internal override void OnProgress(Transform? actor, float seconds)
    {
        if (pose == null || Clip == null) return;
        var slots = pose.Bind(Clip);
        if (values.Length != pose.Rest.Length) values = [.. pose.Rest];
        var time = seconds * Speed;
        time = Clip.Loop && Clip.Length > 0 ? time % Clip.Length : Math.Min(time, Clip.Length);
        for (var i = 0; i < slots.Length; i++)
            if (slots[i] >= 0 && Clip.Tracks[i].Kind != TrackKind.Texture) Clip.Tracks[i].Sample(time, values.AsSpan(pose[slots[i]].At, pose[slots[i]].Width));
        moved = true;
    }

    /// <summary>At once: in a long step, later items may change the same things.</summary>
    protected internal override void OnEnd(Transform? actor) => LateUpdate();
    protected internal override void OnStop(Transform? actor) => LateUpdate();

    protected override void LateUpdate()
    {
        if (moved) pose!.Apply(values, pose.RestTextures);
        moved = false;
    }
}
