using System.Numerics;

namespace Engine;

/// The place of a user-interface object: a rectangle held by anchors in its parent's rectangle. y points up.
public sealed class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta = new(100), anchoredPosition, size = new(100);

    /// Raised when the rectangle's size has changed.
    internal event Action? Resized;

    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Resolve(); } }
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Resolve(); } }
    public Vector2 Pivot { get => pivot; set { if (pivot != value) { pivot = value; Resolve(); ResolveChildren(); } } }

    /// The size beyond what the anchors span.
    public Vector2 SizeDelta { get => sizeDelta; set { sizeDelta = value; Resolve(); } }

    /// The pivot's place relative to the anchors.
    public Vector2 AnchoredPosition { get => anchoredPosition; set { anchoredPosition = value; Resolve(); } }

    /// The whole size; setting it leaves the anchors alone.
    public Vector2 Size
    {
        get => size;
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    /// The lower left corner in the rectangle's own coordinates, where the pivot is the origin.
    public Vector2 LowerLeft => -size * pivot;

    Vector2 ParentSize => Parent is RectTransform p ? p.size : Vector2.Zero;
    Vector2 ParentCorner => Parent is RectTransform p ? p.LowerLeft : Vector2.Zero;
    Vector2 Reference => ParentCorner + ParentSize * (anchorMin + (anchorMax - anchorMin) * pivot);

    /// Stretches over the whole parent, with margins.
    public void Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (anchorMin, anchorMax) = (Vector2.Zero, Vector2.One);
        sizeDelta = new(-left - right, -top - bottom);
        anchoredPosition = new(left * (1 - pivot.X) - right * pivot.X, bottom * (1 - pivot.Y) - top * pivot.Y);
        Resolve();
    }

    /// True for a point in the rectangle's own coordinates.
    public bool Contains(Vector2 local)
    {
        var at = local - LowerLeft;
        return at.X >= 0 && at.Y >= 0 && at.X <= size.X && at.Y <= size.Y;
    }

    internal void Resolve()
    {
        var now = ParentSize * (anchorMax - anchorMin) + sizeDelta;
        PlaceAt(new(Reference + anchoredPosition, LocalPosition.Z));
        if (now == size) return;
        size = now;
        Resized?.Invoke();
        ResolveChildren();
    }

    void ResolveChildren()
    {
        foreach (var child in Children) (child as RectTransform)?.Resolve();
    }

    private protected override void OnMoved() => anchoredPosition = new Vector2(LocalPosition.X, LocalPosition.Y) - Reference;
    private protected override void OnParentChanged() => Resolve();
}
