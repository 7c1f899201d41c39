/*
 * Shifts its rectangle by the way the pointer has gone since the last event, measured in the
 * parent's space, which LocalPosition uses too.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>A part of a screen that follows the finger.</summary>
public sealed class DraggableUI : Behaviour, IDrag
{
    RectTransform rect = null!, parentRect = null!;
    Vector2 beforePos;

    protected override void Awake() => (rect, parentRect) = ((RectTransform)Transform, (RectTransform)Transform.Parent!);

    public void OnBeginDrag(PointerEvent e) => beforePos = PointOf(e);

    public void OnDrag(PointerEvent e)
    {
        var at = PointOf(e);
        rect.LocalPosition = new(rect.LocalPosition.X + at.X - beforePos.X, rect.LocalPosition.Y + at.Y - beforePos.Y, 0);
        beforePos = at;
    }

    public void OnEndDrag(PointerEvent e) { }

    /// <summary>
    /// A point that can't be converted counts as the last one, so the part stays put.
    /// </summary>
    Vector2 PointOf(PointerEvent e) => parentRect.FromScreen(e.Position) ?? beforePos;
}
