/*
 * Lets an object move or turn after a target, either at once or with a delay. The subclasses call
 * Follow every frame, and it picks Snap or Smooth, which they supply. SetDamping chooses between
 * the two, and traceVelocity carries the smoothing's speed from frame to frame.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Keeps after a target, the later the higher its damping.</summary>
public abstract class DampedFollower : VeskaBehaviour
{
    /// <summary>Below it there is no delay at all.</summary>
    const float lowestDamping = 0.1f;

    internal float defaultDamping = 1;
    /// <summary>
    /// Stops only the following by itself; TraceAtTarget and LookAtTarget still work when called.
    /// </summary>
    internal bool autoTrace = true;

    protected float currentDamping;
    protected Vector3 traceVelocity;
    bool snaps;

    public float DefaultDamping => defaultDamping;

    protected override void Awake() => currentDamping = defaultDamping;

    /// <summary>
    /// The comparison is strict: 0.05 snaps, while 0.1 still smooths.
    /// </summary>
    public void SetDamping(float damping) => (currentDamping, snaps) = (damping, damping < lowestDamping);
    public void ResetDamping() => SetDamping(defaultDamping);

    protected void Follow()
    {
        if (!autoTrace) return;
        if (snaps) Snap();
        else Smooth();
    }

    protected abstract void Snap();
    protected abstract void Smooth();
}

/// <summary>Moves to its target.</summary>
public sealed class AutoTraceAtTarget : DampedFollower
{
    internal Transform target = null!;

    protected override void Update() => Follow();

    /// <summary>
    /// The speed is cleared with the jump, or the next smoothing would go on with the old one. The
    /// target has to be set before the first Update.
    /// </summary>
    public void TraceAtTarget() => (Transform.Position, traceVelocity) = (target.Position, Vector3.Zero);

    protected override void Snap() => TraceAtTarget();
    protected override void Smooth() => Transform.Position = Damping.Smooth(Transform.Position, target.Position, ref traceVelocity, currentDamping, Time.Delta);
}

/// <summary>Turns to its target.</summary>
public sealed class AutoLookAtTarget : DampedFollower
{
    /// <summary>About which axis alone it turns.</summary>
    public enum FreezeAxis { None, Y }

    internal Transform? cameraTarget;
    internal FreezeAxis freezeAxis;

    public Transform? Target { get => cameraTarget; set => cameraTarget = value; }

    /// <summary>
    /// With Y frozen the point is brought to the object's own height, so it never tilts: at height
    /// 1, a target at (3, 5, 4) gives (3, 1, 4). Callers check the target for null first.
    /// </summary>
    Vector3 TargetPoint => freezeAxis == FreezeAxis.Y ? cameraTarget!.Position with { Y = Transform.Position.Y } : cameraTarget!.Position;

    protected override void LateUpdate() => Follow();

    public void LookAtTarget()
    {
        if (cameraTarget == null) return;
        Transform.LookAt(TargetPoint);
        traceVelocity = Vector3.Zero;
    }

    protected override void Snap() => LookAtTarget();

    protected override void Smooth()
    {
        // The own position is only where the smoothing starts and isn't changed; the result is the
        // point to look at.
        if (cameraTarget != null) Transform.LookAt(Damping.Smooth(Transform.Position, TargetPoint, ref traceVelocity, currentDamping, Time.Delta));
    }
}
