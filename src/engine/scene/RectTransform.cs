using System.Numerics;

namespace Engine;

/// <summary>The place of a user-interface object: a rectangle held by anchors in its parent's rectangle. y points up.</summary>
public sealed class RectTransform : Transform
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta = new(100), anchoredPosition, size = new(100);

    /// <summary>What the toolkit's walks over a canvas look for, as long as it is enabled.</summary>
    internal Graphic? Graphic;
    internal CanvasGroup? Group;
    internal Mask? Mask;
    internal Canvas? Canvas;
    internal LayoutGroup? Arranger;

    FitTo fit;
    float weight, minimumWidth;
    bool free;

    /// <summary>The directions in which the rectangle takes the size that its content asks for.</summary>
    public FitTo Fit { get => fit; set { fit = value; Layout.Changed = true; } }

    /// <summary>What a width that follows its content never goes below.</summary>
    public float MinimumWidth { get => minimumWidth; set { minimumWidth = value; Layout.Changed = true; } }

    /// <summary>The share of a row's or column's spare room that this rectangle takes.</summary>
    public float Weight { get => weight; set { weight = value; Layout.Changed = true; } }

    /// <summary>Stands in a layout's area without being arranged by it.</summary>
    public bool Free { get => free; set { free = value; Layout.Changed = true; } }

    /// <summary>The size that the content asks for, also when the rectangle has another one.</summary>
    public float PreferredWidth => Math.Max(minimumWidth, Arranger?.PreferredWidth ?? Graphic?.PreferredWidth ?? size.X);
    public float PreferredHeight => Arranger?.PreferredHeight ?? Graphic?.PreferredHeight ?? size.Y;

    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Resolve(); } }
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Resolve(); } }
    public Vector2 Pivot { get => pivot; set { if (pivot != value) { pivot = value; Resolve(); ResolveChildren(); } } }

    /// <summary>The size beyond what the anchors span.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            var before = size;
            sizeDelta = value;
            Resolve();
            if (Grip is { } grip && size != before) AnchoredPosition += (size - before) * (pivot - grip);
        }
    }

    /// <summary>The point of the rectangle (0 to 1) that stays where it is when the size changes; without one, the pivot.</summary>
    public Vector2? Grip { get; set; }

    /// <summary>The pivot's place relative to the anchors.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set { anchoredPosition = value; Resolve(); } }

    /// <summary>The whole size; setting it leaves the anchors alone.</summary>
    public Vector2 Size
    {
        get => size;
        set => SizeDelta = value - ParentSize * (anchorMax - anchorMin);
    }

    /// <summary>The lower left corner in the rectangle's own coordinates, where the pivot is the origin.</summary>
    public Vector2 LowerLeft => -size * pivot;

    Vector2 ParentSize => Parent is RectTransform p ? p.size : Vector2.Zero;
    Vector2 ParentCorner => Parent is RectTransform p ? p.LowerLeft : Vector2.Zero;
    Vector2 Reference => ParentCorner + ParentSize * (anchorMin + (anchorMax - anchorMin) * pivot);

    /// <summary>Stretches over the whole parent, with margins.</summary>
    public void Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (anchorMin, anchorMax, Grip) = (Vector2.Zero, Vector2.One, null);
        sizeDelta = new(-left - right, -top - bottom);
        anchoredPosition = new(left * (1 - pivot.X) - right * pivot.X, bottom * (1 - pivot.Y) - top * pivot.Y);
        Resolve();
    }

    /// <summary>The way from the rectangle's own coordinates to its parent's, seen from the front.</summary>
    internal Matrix3x2 Flat
    {
        get
        {
            var (at, scale, q) = (LocalPosition, LocalScale, LocalRotation);
            if (q.IsIdentity) return new(scale.X, 0, 0, scale.Y, at.X, at.Y);
            return new(
                (1 - 2 * (q.Y * q.Y + q.Z * q.Z)) * scale.X, 2 * (q.X * q.Y + q.Z * q.W) * scale.X,
                2 * (q.X * q.Y - q.Z * q.W) * scale.Y, (1 - 2 * (q.X * q.X + q.Z * q.Z)) * scale.Y, at.X, at.Y);
        }
    }

    /// <summary>The point under a point of the screen, in the rectangle's own coordinates; none when the canvas's camera can't see it.</summary>
    public Vector2? FromScreen(Vector2 screenPoint)
    {
        if (GetComponentInParent<Canvas>()?.FromScreen(screenPoint, out _) is not { } point) return null;
        return Matrix3x2.Invert(OnCanvas, out var back) ? Vector2.Transform(point, back) : null;
    }

    /// <summary>The way from the rectangle's own coordinates to those of its canvas.</summary>
    internal Matrix3x2 OnCanvas => Canvas is { } || Parent is not RectTransform p ? Matrix3x2.Identity : Flat * p.OnCanvas;

    internal void Resolve()
    {
        var now = ParentSize * (anchorMax - anchorMin) + sizeDelta;
        PlaceAt(new(Reference + anchoredPosition, LocalPosition.Z));
        if (now == size) return;
        size = now;
        Layout.Changed = true;
        ResolveChildren();
    }

    void ResolveChildren()
    {
        foreach (var child in Children) (child as RectTransform)?.Resolve();
    }

    private protected override void OnMoved() => anchoredPosition = new Vector2(LocalPosition.X, LocalPosition.Y) - Reference;

    private protected override void OnParentChanged()
    {
        Resolve();
        Layout.Changed = true;
    }
}
