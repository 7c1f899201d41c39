using Engine;

namespace Tessin;

static class SameBone
{
    /// The active transform below a root that is named like another model's.
    public static Transform? FindSame(this Transform root, Transform? bone) =>
        bone == null ? null : root.GetComponentsInChildren<Transform>().Find(t => t.SceneObject.Name == bone.SceneObject.Name);
}
