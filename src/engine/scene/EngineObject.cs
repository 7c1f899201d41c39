namespace Engine;

/// <summary>
/// Anything that can be destroyed. A destroyed one compares equal to null although references to it are still held;
/// its plain fields stay readable. `?.`, `??` and `is null` don't see this: use `== null`.
/// </summary>
public abstract class EngineObject
{
    static int lastId = 1000;

    /// <summary>Unique within a run, never 0 or -1, never used again.</summary>
    public int InstanceId { get; } = Interlocked.Increment(ref lastId);

    internal volatile bool destroyed;

    public bool IsDestroyed => destroyed;

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b)) return true;
        return (a is null || a.destroyed) && (b is null || b.destroyed);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => InstanceId;
}
