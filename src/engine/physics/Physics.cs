/*
 * Asks the listed colliders in turn where a ray meets them and keeps the nearest hit, so the cost
 * grows with their number.
 */
using System.Numerics;

namespace Engine;

public readonly record struct RaycastHit(Collider Collider, Vector3 Point, float Distance);

public static class Physics
{
    public const int IgnoreRaycastLayer = 2;

    /// <summary>What a ray meets first, triggers included. Its direction must have the length 1.</summary>
    public static RaycastHit? Raycast(Ray ray, float maxDistance = float.PositiveInfinity, int layerMask = ~(1 << IgnoreRaycastLayer))
    {
        RaycastHit? first = null;
        foreach (var collider in Collider.All)
        {
            // The mask needs the layer's bit: the default, ~4, leaves out layer 2.
            if (collider.destroyed || (layerMask & 1 << collider.SceneObject.Layer) == 0) continue;
            // Comparing with a null `first` gives false, so the first hit passes; at equal
            // distances the earlier one stays.
            if (collider.Hit(ray) is not { } distance || distance > maxDistance || distance >= first?.Distance) continue;
            first = new(collider, ray.At(distance), distance);
        }
        return first;
    }
}
