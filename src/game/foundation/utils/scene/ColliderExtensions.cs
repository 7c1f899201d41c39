/*
 * Carries settings from one collider to another of the same shape, with one method for each of
 * three shapes. The compiler chooses by the declared type, so a variable of a common base type
 * finds none of them. Properties are listed by hand: one that isn't listed keeps the target's
 * value.
 */
using Engine;

namespace Tessin;

// A model's colliders move to a rebuilt skeleton by these.

public static class BoxColliderExtensions
{
    public static void CopyOfInspectorProperties(this BoxCollider target, BoxCollider source)
    {
        target.IsTrigger = source.IsTrigger;
        target.Material = source.Material;
        target.Center = source.Center;
        target.Size = source.Size;
    }
}

public static class CapsuleColliderExtensions
{
    /// <summary>
    /// Radius, height and direction describe the capsule together; leaving one out would mix the
    /// old shape with the new.
    /// </summary>
    public static void CopyOfInspectorProperties(this CapsuleCollider target, CapsuleCollider source)
    {
        target.IsTrigger = source.IsTrigger;
        target.Material = source.Material;
        target.Center = source.Center;
        target.Radius = source.Radius;
        target.Height = source.Height;
        target.Direction = source.Direction;
    }
}

public static class SphereColliderExtensions
{
    public static void CopyOfInspectorProperties(this SphereCollider target, SphereCollider source)
    {
        target.IsTrigger = source.IsTrigger;
        target.Material = source.Material;
        target.Center = source.Center;
        target.Radius = source.Radius;
    }
}
