using System.Numerics;

namespace Tessin;

// How a bone's tip meets colliders.
sealed partial class PhysicalBoneBase
{
    /// <summary>What the tip touched last.</summary>
    PhysicalBoneCollider? contactCollider;

    /// <summary>The tip, pushed out of a collider where it is in one. One that is switched off pushes with its last shape.</summary>
    Vector3 DoCollision(Vector3 tail, Vector3 joint, float radius, PhysicalBoneCollider collider)
    {
        if (collider == null || collider.collider == null) return tail;
        if (Vector3.DistanceSquared(tail, collider.position) > (collider.PERadius + radius) * (collider.PERadius + radius)) return tail;
        var pushed = collider.colliderType == PhysicalBoneCollider.ColliderTypes.Box
            ? DoBoxCollision(tail, radius, collider)
            : PushOut(tail, joint, collider.MiddleNear(tail), collider.radius + radius);
        if (pushed == null) return tail;
        contactCollider = collider;
        return pushed.Value;
    }

    /// <summary>Out of a ball, and then back to the bone's length. Null for a tip that isn't in it.</summary>
    Vector3? PushOut(Vector3 tail, Vector3 joint, Vector3 center, float radius) =>
        Vector3.DistanceSquared(tail, center) <= radius * radius ? AtLength(center + (tail - center).Unit() * radius, joint) : null;

    static Vector3? DoBoxCollision(Vector3 tail, float radius, PhysicalBoneCollider collider)
    {
        var point = collider.transformInverse(tail);
        var surface = Vector3.Clamp(point, -collider.halfSize, collider.halfSize);
        var distance = Vector3.Distance(point, surface);
        if (distance > radius) return null;
        if (distance > 0) return collider.transform(surface + (point - surface).Unit() * radius);
        // Inside it leaves by the nearest face.
        var (face, depth) = (0, float.MaxValue);
        for (var i = 0; i < 6; i++)
        {
            var way = i % 2 == 0 ? collider.halfSize[i / 2] - point[i / 2] : point[i / 2] + collider.halfSize[i / 2];
            if (way < depth) (face, depth) = (i, way);
        }
        point[face / 2] += (face % 2 == 0 ? 1 : -1) * (depth + radius);
        return collider.transform(point);
    }

    /// <summary>Holds a sliding tip back: what it moves along the surface gets shorter.</summary>
    Vector3 Rub(Vector3 now, Vector3 next, float mass, Vector3 accel, float speed)
    {
        var friction = getColliderFriction(now, mass, accel, speed, contactCollider!);
        if (friction.IsAt(default)) return next;
        var normal = contactCollider!.NormalAt(now);
        var (sliding, moved) = (accel - accel.Along(normal), next - now);
        var lifted = moved.Along(normal);
        return now + (moved - lifted) * Math.Clamp(1 - friction.Length() / sliding.Length(), 0, 1) + lifted;
    }

    /// <summary>The acceleration that a surface sets against what presses on it and wants to slide.</summary>
    internal static Vector3 getColliderFriction(Vector3 position, float mass, Vector3 accel, float velocity, PhysicalBoneCollider collider)
    {
        if (collider.material is not { } material) return default;
        var force = accel * mass;
        var normal = collider.NormalAt(position);
        if (Vector3.Dot(force, normal) >= 0) return default;
        var pressing = force.Along(normal);
        var sliding = force - pressing;
        // A resting tip is held altogether when the surface is rough enough.
        var isResting = velocity < 0.001f;
        var friction = (isResting ? material.StaticFriction : material.DynamicFriction) * pressing.Length();
        return isResting && friction > sliding.Length() ? -sliding : -sliding.Unit() * friction;
    }
}
