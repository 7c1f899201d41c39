/*
 * Once per Step, the current touches become notices to components. A finger that comes down alone
 * gets a PointerEvent, kept in `active` until it lifts, which passes through Press, Move in later
 * frames, and Release. Under finds what lies there, Enter tells what was left and reached, and
 * Listening and Tell choose and call the handlers. Taps judges a touch before any control hears of
 * it, so a touch it refuses can drag but not press.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns fingers into presses, clicks and drags of what lies under them.</summary>
static class Pointers
{
    /// <summary>Pixels that a finger may tremble before it drags.</summary>
    const float threshold = 8;

    static readonly Dictionary<int, PointerEvent> active = [];

    public static void Step()
    {
        // Stands before the return below because the wheel also turns while nothing touches.
        if (Input.Wheel != 0) Canvases.Top(Input.PointerPosition)?.GetComponentInParent<ScrollView>()?.Turn(Input.Wheel);
        if (Input.Touches.Count == 0) return;
        // Two fingers that come down together pinch or turn what lies behind; they don't press anything.
        var together = Input.Touches.Count(static t => t.Phase == TouchPhase.Began) > 1;
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                // Without an entry in `active`, these fingers are passed over until they lift and
                // touch anew.
                if (together) continue;
                var press = new PointerEvent { Finger = touch.Finger, Position = touch.Position, PressPosition = touch.Position };
                active[touch.Finger] = press;
                Press(press);
                continue;
            }
            if (!active.TryGetValue(touch.Finger, out var pointer)) continue;
            (pointer.Position, pointer.Moved) = (touch.Position, touch.Moved);
            // Runs in the lifting frame too, so a last jump past the threshold still begins a
            // drag, which Release then ends.
            Move(pointer);
            if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled)) continue;
            Release(pointer, touch.Phase == TouchPhase.Canceled);
            active.Remove(touch.Finger);
        }
    }

    public static void Clear()
    {
        active.Clear();
        Taps.Clear();
    }

    static void Press(PointerEvent e)
    {
        var over = Under(e);
        // A listener for presses anywhere above wins over a nearer one that only hears clicks.
        var control = over == null ? null : Listening<IPointerDown>(over) ?? Listening<IPointerClick>(over);
        e.MayClick = true;
        Taps.Begin(e.Position, control);
        Enter(e, over);
        InputField.LeaveUnless(over);
        if (over == null) return;
        // Reads what Taps.Begin has just decided. If the touch isn't meant, Pressed stays null,
        // and Release sends neither a lifting nor a click.
        if (Taps.AreMeant) Tell<IPointerDown>(e.Pressed = control, e, static (h, e) => h.OnPointerDown(e));
        e.Dragged = Send<IDrag>(over, e, static (h, e) => h.OnTouched(e));
    }

    static void Move(PointerEvent e)
    {
        if (e.Moved != Vector2.Zero) Enter(e, Under(e));
        if (e.Dragged == null) return;
        // Measured from the first touch, not from the last frame: steps of 3 pixels one way begin
        // the drag at the third, as 9 > 8.
        if (!e.Dragging && Vector2.Distance(e.Position, e.PressPosition) > threshold)
        {
            e.Dragging = true;
            Tell<IDrag>(e.Dragged, e, static (h, e) => h.OnBeginDrag(e));
            // What is pressed inside a list is let go when the list moves.
            if (e.Pressed != e.Dragged)
            {
                // An object that is both pressed and dragged, such as a Slider, skips this and
                // stays pressed.
                Tell<IPointerUp>(e.Pressed, e, static (h, e) => h.OnPointerUp(e));
                (e.Pressed, e.MayClick) = (null, false);
            }
        }
        if (e.Dragging && e.Moved != Vector2.Zero) Tell<IDrag>(e.Dragged, e, static (h, e) => h.OnDrag(e));
    }

    static void Release(PointerEvent e, bool canceled)
    {
        Taps.End();
        // Something may have come between while the finger rested, such as what a long press opens.
        Enter(e, Under(e));
        // Sent on cancelling too, or the control would go on looking pressed.
        Tell<IPointerUp>(e.Pressed, e, static (h, e) => h.OnPointerUp(e));
        // Searches upwards from what is under the finger now, so lifting over a child of the
        // pressed control still clicks.
        if (!canceled && e.MayClick && e.Pressed != null && e.Over != null && Listening<IPointerClick>(e.Over) == e.Pressed)
            Tell<IPointerClick>(e.Pressed, e, static (h, e) => h.OnPointerClick(e));
        if (e.Dragging) Tell<IDrag>(e.Dragged, e, static (h, e) => h.OnEndDrag(e));
        e.Dragging = false;
    }

    static SceneObject? Under(PointerEvent e)
    {
        if (Canvases.Top(e.Position) is not { } graphic) return null;
        e.Camera = graphic.Canvas?.Camera;
        return graphic.SceneObject;
    }

    /// <summary>
    /// Both walks stop at the first common ancestor: from one child of a button to another, the
    /// button itself hears nothing.
    /// </summary>
    static void Enter(PointerEvent e, SceneObject? now)
    {
        var before = e.Over;
        if (before == now) return;
        e.Over = now;
        for (var place = before?.Transform; place is { destroyed: false }; place = place.Parent)
        {
            if (Contains(place, now)) break;
            Tell<IPointerExit>(place.SceneObject, e, static (h, e) => h.OnPointerExit(e));
        }
        for (var place = now?.Transform; place is { destroyed: false }; place = place.Parent)
        {
            if (Contains(place, before)) break;
            Tell<IPointerEnter>(place.SceneObject, e, static (h, e) => h.OnPointerEnter(e));
        }

        static bool Contains(Transform outer, SceneObject? inner)
        {
            for (var place = inner?.Transform; place is not null; place = place.Parent)
                if (ReferenceEquals(place, outer)) return true;
            return false;
        }
    }

    /// <summary>The nearest object from here upwards that wants to hear of it.</summary>
    static SceneObject? Listening<T>(SceneObject from) where T : class
    {
        for (var place = from.Transform; place is not null; place = place.Parent)
            foreach (var component in place.SceneObject.Components)
                if (component is T && component.IsActiveAndEnabled) return place.SceneObject;
        return null;
    }

    static SceneObject? Send<T>(SceneObject from, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        var listening = Listening<T>(from);
        Tell(listening, e, call);
        return listening;
    }

    static void Tell<T>(SceneObject? o, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        if (o == null) return;
        // A copy, since a handler may add or remove components.
        foreach (var component in o.Components.ToArray())
        {
            if (component is not T handler || !component.IsActiveAndEnabled) continue;
            // One failing handler must not keep the others, or the remaining fingers, from their
            // notices.
            try { call(handler, e); }
            catch (Exception error) { Log.Exception(error); }
        }
    }
}
