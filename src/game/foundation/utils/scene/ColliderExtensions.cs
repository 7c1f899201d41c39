using Engine;

namespace Tessin;

// A model's colliders move to a rebuilt skeleton by these.

public static class BoxColliderExtensions
{
    public static void CopyOfInspectorProperties(this BoxCollider target, BoxCollider source) =>
        (target.IsTrigger, target.Material, target.Center, target.Size) = (source.IsTrigger, source.Material, source.Center, source.Size);
}

public static class CapsuleColliderExtensions
{
    public static void CopyOfInspectorProperties(this CapsuleCollider target, CapsuleCollider source) =>
        (target.IsTrigger, target.Material, target.Center, target.Radius, target.Height, target.Direction) =
        (source.IsTrigger, source.Material, source.Center, source.Radius, source.Height, source.Direction);
}

public static class SphereColliderExtensions
{
    public static void CopyOfInspectorProperties(this SphereCollider target, SphereCollider source) =>
        (target.IsTrigger, target.Material, target.Center, target.Radius) = (source.IsTrigger, source.Material, source.Center, source.Radius);
}
