using System.Numerics;

namespace Engine;

/// <summary>How much a surface holds what slides over it.</summary>
public sealed class PhysicMaterial
{
    public float StaticFriction { get; set; } = 0.6f;
    public float DynamicFriction { get; set; } = 0.6f;
}

/// <summary>A shape that rays hit. It follows its object, bones included; nothing falls or bounces.</summary>
public abstract class Collider : Behaviour
{
    internal static readonly List<Collider> All = [];

    public bool IsTrigger { get; set; }
    public PhysicMaterial? Material { get; set; }
    /// <summary>In the object's own space, like all sizes of the shape.</summary>
    public Vector3 Center { get; set; }

    /// <summary>How far along the ray the surface lies; null when it is missed or begins inside.</summary>
    public float? Hit(Ray ray)
    {
        var inverse = Transform.InverseMatrix;
        // The direction keeps its scaled length, so that distances stay those of the world.
        var distance = Hit(Vector3.Transform(ray.Origin, inverse) - Center, Vector3.TransformNormal(ray.Direction, inverse));
        return distance >= 0 ? distance : null;
    }

    private protected override void Enlist(bool on) => Enlist(All, this, on);

    /// <summary>The first distance in the shape's space; NaN or below 0 for none.</summary>
    private protected abstract float Hit(Vector3 from, Vector3 along);

    private protected static float HitSphere(Vector3 from, Vector3 along, float radius)
    {
        float a = along.LengthSquared(), b = Vector3.Dot(from, along), c = from.LengthSquared() - radius * radius;
        return (-b - MathF.Sqrt(b * b - a * c)) / a;
    }
}

public sealed class SphereCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    private protected override float Hit(Vector3 from, Vector3 along) => HitSphere(from, along, Radius);
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;

    private protected override float Hit(Vector3 from, Vector3 along)
    {
        Vector3 one = (-Size / 2 - from) / along, other = (Size / 2 - from) / along;
        Vector3 near = Vector3.Min(one, other), far = Vector3.Max(one, other);
        var entry = MathF.Max(near.X, MathF.Max(near.Y, near.Z));
        return entry <= MathF.Min(far.X, MathF.Min(far.Y, far.Z)) ? entry : float.NaN;
    }
}

/// <summary>A cylinder with round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;
    /// <summary>From end to end.</summary>
    public float Height { get; set; } = 2;
    /// <summary>The axis along which it stands: 0 for x, 1 for y, 2 for z.</summary>
    public int Direction { get; set; } = 1;

    private protected override float Hit(Vector3 from, Vector3 along)
    {
        var axis = Direction switch { 0 => Vector3.UnitX, 1 => Vector3.UnitY, _ => Vector3.UnitZ };
        var half = MathF.Max(Height / 2 - Radius, 0);
        float up = Vector3.Dot(from, axis), climb = Vector3.Dot(along, axis);
        // Seen along the axis, the cylinder is a circle.
        var side = HitSphere(from - up * axis, along - climb * axis, Radius);
        if (MathF.Abs(up + side * climb) <= half) return side;
        float low = HitSphere(from + half * axis, along, Radius), high = HitSphere(from - half * axis, along, Radius);
        return float.IsNaN(low) ? high : float.IsNaN(high) ? low : MathF.Min(low, high);
    }
}
