using System.Numerics;

namespace Engine;

/// A finger on the user interface, from its first touch to its lifting. Positions are the screen's.
public sealed class PointerEvent
{
    public int Finger { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// The way since the last frame.
    public Vector2 Moved { get; internal set; }

    /// The camera of the canvas that was touched; none for one over everything.
    public Camera? Camera { get; internal set; }

    /// What lies under the finger now, what hears of its lifting, and what is dragged.
    public SceneObject? Over { get; internal set; }
    public SceneObject? Pressed { get; internal set; }
    public SceneObject? Dragged { get; internal set; }

    public bool Dragging { get; internal set; }

    /// Lifting the finger over what was pressed is a click, unless a drag has begun meanwhile.
    public bool MayClick { get; set; }
}

// What a component wants to hear of. Notices go to the nearest object above the touched one that listens.

public interface IPointerDown { void OnPointerDown(PointerEvent e); }

public interface IPointerUp { void OnPointerUp(PointerEvent e); }

public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// The finger has left the object while it was down.
public interface IPointerExit { void OnPointerExit(PointerEvent e); }

public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }

public interface IDrag
{
    /// A finger has touched what might be dragged.
    void OnTouched(PointerEvent e) { }
    void OnBeginDrag(PointerEvent e);
    void OnDrag(PointerEvent e);
    void OnEndDrag(PointerEvent e);
}

/// Refuses touches within the rectangle of its object's picture; they fall through to what lies behind.
public interface IHitFilter { bool IsHit(Vector2 screenPoint, Camera? camera); }
