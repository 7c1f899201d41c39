using System.Numerics;

namespace Engine;

/// <summary>A finger on the user interface, from its first touch to its lifting. Positions are the screen's.</summary>
public sealed class PointerEvent
{
    public int Finger { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Moved { get; internal set; }

    /// <summary>The camera of the canvas that was touched; none for one over everything.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>What lies under the finger now, what hears of its lifting, and what is dragged.</summary>
    public SceneObject? Over { get; internal set; }
    public SceneObject? Pressed { get; internal set; }
    public SceneObject? Dragged { get; internal set; }

    public bool Dragging { get; internal set; }

    /// <summary>Lifting the finger over what was pressed is a click, unless a drag has begun meanwhile.</summary>
    public bool MayClick { get; set; }
}

// What a component wants to hear of. Notices go to the nearest object above the touched one that listens.

public interface IPointerDown { void OnPointerDown(PointerEvent e); }

public interface IPointerUp { void OnPointerUp(PointerEvent e); }

public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// <summary>The finger has left the object while it was down.</summary>
public interface IPointerExit { void OnPointerExit(PointerEvent e); }

public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }

public interface IDrag
{
    /// <summary>A finger has touched what might be dragged.</summary>
    void OnTouched(PointerEvent e) { }
    void OnBeginDrag(PointerEvent e);
    void OnDrag(PointerEvent e);
    void OnEndDrag(PointerEvent e);
}

/// <summary>Refuses touches within the rectangle of its object's picture; they fall through to what lies behind.</summary>
public interface IHitFilter { bool IsHit(Vector2 screenPoint, Camera? camera); }
