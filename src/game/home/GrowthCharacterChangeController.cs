using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Tells of flicks to the left and right anywhere on the screen, one for each touch.</summary>
public sealed class GrowthCharacterChangeController : VeskaBehaviour
{
    /// <summary>In pixels; a flick is longer.</summary>
    internal float flickDistance = 60;

    Vector2 startPos;
    bool isSwipe;

    [Unsaved] public Action? OnRightFlickHandler { get; set; }
    [Unsaved] public Action? OnLeftFlickHandler { get; set; }

    protected override void Update()
    {
        var now = Input.PointerPosition;
        if (Input.PointerPressed) (startPos, isSwipe) = (now, false);
        if (!Input.PointerHeld || isSwipe || Overlay.Popup.CountWindows() > 0 || Overlay.Navigator.IsCovering) return;
        var way = now - startPos;
        if (MathF.Abs(way.X) <= flickDistance && MathF.Abs(way.Y) <= flickDistance) return;
        // A steep movement scrolls something, and begins anew from where it is.
        startPos = now;
        if (MathF.Abs(way.X) <= MathF.Abs(way.Y)) return;
        isSwipe = true;
        (way.X > 0 ? OnRightFlickHandler : OnLeftFlickHandler)?.Invoke();
    }
}
