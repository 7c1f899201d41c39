using System.Numerics;

namespace Engine;

/// <summary>
/// Something that can be put on the stage many times: a popup, a cell, an effect. Its builder runs once a copy; the
/// copy's components wake when it is whole, before the caller goes on.
/// </summary>
public class Template(string name, Func<Transform?, SceneObject> build)
{
    public string Name => name;

    /// <summary>A copy as last child of a parent (or at the top of the current scene), placed as the builder says.</summary>
    public SceneObject Instantiate(Transform? parent = null) => Waking.Build(() =>
    {
        var copy = build(parent);
        if (copy.Transform.Parent != parent) copy.Transform.SetParent(parent, false);
        return copy;
    });

    /// <summary>A copy at a place in the world.</summary>
    public SceneObject Instantiate(Vector3 position, Quaternion rotation) => Waking.Build(() =>
    {
        var copy = build(null);
        (copy.Transform.LocalPosition, copy.Transform.LocalRotation) = (position, rotation);
        return copy;
    });
}
