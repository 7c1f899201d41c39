using Engine;

namespace Tessin;

static class SameBone
{
    /// <summary>The active transform below a root that is named like another model's.</summary>
    public static Transform? FindSame(this Transform root, Transform? bone) =>
        bone == null ? null : root.GetComponentsInChildren<Transform>().Find(t => t.SceneObject.Name == bone.SceneObject.Name);
}
