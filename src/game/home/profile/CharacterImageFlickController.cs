/*
 * Turns a finished drag into at most one of four calls: when the drag ends, the stretch from press
 * to release is measured, its longer axis decides between sideways and upright, its sign gives the
 * direction, and the handler is called if one is set.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Tells of flicks over a heroine. Only where the finger came down and where it left count.</summary>
public class CharacterImageFlickController : VeskaBehaviour, IDrag
{
    /// <summary>In pixels; a flick is longer.</summary>
    internal float flickDistance = 60;

    Vector2 touchStartPos, touchEndPos;

    [Unsaved] public Action? OnLeftFlickHandler { get; set; }
    [Unsaved] public Action? OnRightFlickHandler { get; set; }
    [Unsaved] public Action<PointerEvent>? OnUpFlickHandler { get; set; }
    [Unsaved] public Action<PointerEvent>? OnDownFlickHandler { get; set; }

    /// <summary>
    /// The place of the press, not the one where the drag was recognised, so the first pixels count
    /// as well.
    /// </summary>
    public virtual void OnBeginDrag(PointerEvent e) => touchStartPos = e.PressPosition;
    public virtual void OnDrag(PointerEvent e) { }

    public virtual void OnEndDrag(PointerEvent e)
    {
        touchEndPos = e.Position;
        GetDirection(e);
    }

    void GetDirection(PointerEvent e)
    {
        var way = touchEndPos - touchStartPos;
        // A tie counts as upright, and y grows upwards: (-80, 30) is a flick to the left, (80,
        // -80) one downwards. Exactly 60 is not enough.
        if (MathF.Abs(way.X) > MathF.Abs(way.Y))
        {
            if (way.X < -flickDistance) OnLeftFlickHandler?.Invoke();
            else if (way.X > flickDistance) OnRightFlickHandler?.Invoke();
        }
        else if (way.Y < -flickDistance) OnDownFlickHandler?.Invoke(e);
        else if (way.Y > flickDistance) OnUpFlickHandler?.Invoke(e);
    }
}
