/*
 * Helpers for building and changing the scene's tree of objects. Those for a `SceneObject` that
 * concern parents and children pass the work on to the ones for its `Transform`.
 */
using Engine;

namespace Tessin;

public static class SceneObjectExtensions
{
    public static SceneObject CreateChild(this SceneObject parent) => parent.Transform.CreateChild();
    public static void AppendChild(this SceneObject parent, SceneObject child, bool worldPositionStays = false) =>
        parent.Transform.AppendChild(child.Transform, worldPositionStays);

    /// <summary>
    /// A null object is passed over. Without descendants only the object itself changes.
    /// </summary>
    public static void SetLayer(this SceneObject? obj, int layer, bool withDescendants = true)
    {
        if (obj == null) return;
        obj.Layer = layer;
        if (!withDescendants) return;
        // The call leaves `withDescendants` at its default of true, so the layer goes down to the
        // deepest level.
        foreach (var child in obj.Transform.Children) child.SceneObject.SetLayer(layer);
    }

    /// <summary>Shows or hides the object's own renderer; the object stays active.</summary>
    public static void SetVisible(this SceneObject obj, bool visible)
    {
        if (obj.GetComponent<Renderer>() is { } renderer) renderer.Enabled = visible;
    }

    /// <summary>
    /// Gives the first match in the order of `GetComponents`, or null when there is none.
    /// </summary>
    public static T? FindComponent<T>(this SceneObject obj, Func<T, bool> predicate) where T : class => obj.GetComponents<T>().FirstOrDefault(predicate);
}

public static class TransformExtensions
{
    public static SceneObject CreateChild(this Transform parent) => new($"(Child) {parent.SceneObject.Name}", parent);

    public static void AppendChild(this Transform parent, Transform child, bool worldPositionStays = false) => child.SetParent(parent, worldPositionStays);

    /// <summary>
    /// Local values are copied, so under another parent the target may stand elsewhere in the
    /// world.
    /// </summary>
    public static void CopyOfInspectorProperties(this Transform target, Transform source)
    {
        (target.LocalPosition, target.LocalRotation, target.LocalScale) = (source.LocalPosition, source.LocalRotation, source.LocalScale);
        // Sets this one object's layer directly; `SetLayer` would by default change its
        // descendants too.
        target.SceneObject.Layer = source.SceneObject.Layer;
    }
}
