using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Tells of flicks to the left and right over its picture.</summary>
public sealed class ImageFlickController : VeskaBehaviour, IDrag
{
    /// <summary>In pixels; a flick is longer.</summary>
    internal float flickDistance = 50;

    Vector2 touchStartPos;

    public Action? OnRightFlickHandler { get; set; }
    public Action? OnLeftFlickHandler { get; set; }

    /// <summary>Flicks lead nowhere from now on.</summary>
    public void HoldStill() => (OnRightFlickHandler, OnLeftFlickHandler) = (null, null);

    public void OnBeginDrag(PointerEvent e) => touchStartPos = e.PressPosition;
    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e)
    {
        // A long press has opened something over it, and the finger only slides away.
        if (Overlay.Popup.CountWindows() > 0) return;
        var way = e.Position - touchStartPos;
        if (Math.Abs(way.X) <= Math.Abs(way.Y)) return;
        if (way.X < -flickDistance) OnLeftFlickHandler?.Invoke();
        else if (way.X > flickDistance) OnRightFlickHandler?.Invoke();
    }
}
