using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>A place on a model where a weapon is held. Sits on the model's root, one for each place.</summary>
public sealed class PartsAttach : VeskaBehaviour
{
    public enum Category { Weapon }
    public enum PositionCategory { Other, Right, Left }

    public Category PartsCategory { get; set; }
    public PositionCategory PartsPositionCategory { get; set; }

    /// <summary>The bone that holds it, and how it lies there; the rotation in degrees.</summary>
    public Transform? Point { get; set; }
    public Vector3 position, rotation;

    public SceneObject? AttachedInstance { get; set; }

    [Unsaved] public Renderer[] AllRenderers { get; private set; } = [];

    protected override void Awake()
    {
        // Weapons that an artist left in the model's hand.
        if (AttachedInstance != null) AttachedInstance.Destroy();
    }

    /// <summary>Puts a copy of a weapon here, in place of the last one. It keeps its size whatever the bone's scale is.</summary>
    public void Attach(Template template)
    {
        if (AttachedInstance != null) AttachedInstance.Destroy();
        AttachedInstance = template.Instantiate();
        var place = AttachedInstance.Transform;
        place.SetParent(Point);
        (place.LocalPosition, place.LocalEuler) = (position, rotation);
        AllRenderers = [.. AttachedInstance.GetComponentsInChildren<Renderer>(true)];
    }

    public void Show() => SetVisible(true);
    public void Hide() => SetVisible(false);

    void SetVisible(bool visible)
    {
        foreach (var renderer in AllRenderers) renderer.Enabled = visible;
    }

    public void CopyOfInspectorProperties(Transform rootTransform, PartsAttach source)
    {
        (PartsCategory, PartsPositionCategory) = (source.PartsCategory, source.PartsPositionCategory);
        (position, rotation) = (source.position, source.rotation);
        Point = rootTransform.FindSame(source.Point);
    }
}
