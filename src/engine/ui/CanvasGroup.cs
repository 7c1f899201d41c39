using System.Numerics;

namespace Engine;

/// <summary>Fades, moves for show, greys out or lets touches through: its object and all that stands below it.</summary>
public sealed class CanvasGroup : Widget
{
    public float Alpha { get; set; } = 1;

    /// <summary>Moves and scales only what is seen; layouts and touches don't notice.</summary>
    public Vector2 Shift { get; set; }
    public float Zoom { get; set; } = 1;

    /// <summary>Off: buttons below don't react.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off: touches pass through to what lies behind.</summary>
    public bool BlocksTouches { get; set; } = true;

    /// <summary>Scaled about the rectangle's middle.</summary>
    internal Matrix3x2 Show
    {
        get
        {
            var middle = Rect.LowerLeft + Rect.Size / 2;
            return new(Zoom, 0, 0, Zoom, middle.X * (1 - Zoom) + Shift.X, middle.Y * (1 - Zoom) + Shift.Y);
        }
    }

    private protected override void Join(RectTransform rect, bool on) => Hold(ref rect.Group, this, on);
}
