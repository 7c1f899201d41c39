using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Lets a collider of the same object push soft bones away. It keeps the shape and place of its last look at it.</summary>
public sealed class PhysicalBoneCollider : Behaviour
{
    public enum ColliderTypes { Sphere, Capsule, Box }

    internal Collider? collider { get; private set; }
    internal PhysicMaterial? material { get; private set; }
    internal ColliderTypes colliderType { get; private set; }

    // In the world.
    internal Vector3 position { get; private set; }
    internal Quaternion rotation { get; private set; } = Quaternion.Identity;
    internal float radius { get; private set; } = 0.1f;
    internal Vector3 halfSize { get; private set; }

    /// <summary>Farther away nothing touches it.</summary>
    internal float PERadius { get; private set; }

    /// <summary>Half of a capsule's straight part.</summary>
    Vector3 halfLength;

    protected override void Start()
    {
        if (collider == null) SetUp();
    }

    /// <summary>Takes the first collider of the object; without one nothing is pushed.</summary>
    public void SetUp()
    {
        collider = GetComponent<Collider>();
        if (collider == null) return;
        material = collider.Material;
        DoUpdate();
    }

    public void DoUpdate()
    {
        if (collider == null || !Enabled) return;
        var scale = Vector3.Abs(Transform.WorldScale);
        var turn = Transform.WorldRotation;
        rotation = turn;
        position = Transform.Position + Vector3.Transform(collider.Center * Transform.WorldScale, turn);
        switch (collider)
        {
            case SphereCollider sphere:
                colliderType = ColliderTypes.Sphere;
                radius = sphere.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
                PERadius = radius;
                break;
            case CapsuleCollider capsule:
                colliderType = ColliderTypes.Capsule;
                var axis = capsule.Direction;
                radius = capsule.Radius * MathF.Max(scale[(axis + 1) % 3], scale[(axis + 2) % 3]);
                var length = MathF.Max(capsule.Height * scale[axis] - 2 * radius, 0);
                var along = Vector3.Zero;
                along[axis] = length / 2;
                halfLength = Vector3.Transform(along, turn);
                PERadius = length + radius;
                break;
            case BoxCollider box:
                colliderType = ColliderTypes.Box;
                halfSize = box.Size * scale / 2;
                PERadius = halfSize.Length();
                break;
            default:
                Enabled = false;
                throw new InvalidOperationException($"Bone colliders can only use the engine's sphere, capsule and box colliders :{SceneObject.Name}");
        }
    }

    /// <summary>A point of the world in the shape's frame, and back.</summary>
    internal Vector3 transformInverse(Vector3 point) => Vector3.Transform(point - position, Quaternion.Conjugate(rotation));
    internal Vector3 transform(Vector3 point) => Vector3.Transform(point, rotation) + position;

    /// <summary>The middle of the ball that a point meets: a capsule's slides along its axis.</summary>
    internal Vector3 MiddleNear(Vector3 point)
    {
        if (colliderType != ColliderTypes.Capsule || halfLength == default) return position;
        return position + halfLength * Math.Clamp(Vector3.Dot(point - position, halfLength) / halfLength.LengthSquared(), -1, 1);
    }

    /// <summary>Outwards from the surface.</summary>
    internal Vector3 NormalAt(Vector3 point)
    {
        if (colliderType != ColliderTypes.Box) return (point - MiddleNear(point)).Unit();
        var inside = transformInverse(point);
        return Vector3.Transform(inside - Vector3.Clamp(inside, -halfSize, halfSize), rotation).Unit();
    }
}
