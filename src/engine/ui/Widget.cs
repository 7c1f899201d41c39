namespace Engine;

/// Anything that stands on a canvas.
public abstract class Widget : Behaviour
{
    public RectTransform Rect => (RectTransform)Transform;

    /// Where things put into this widget hang.
    public virtual RectTransform Inside => Rect;

    /// The canvas that this stands on.
    public Canvas? Canvas => GetComponentInParent<Canvas>();

    /// Puts a new object with one component into this widget, on top of what is there.
    public T Put<T>(string? name = null) where T : Component, new() => new SceneObject(name ?? typeof(T).Name, Inside, rect: true).AddComponent<T>();

    internal override void SetEnabledNow(bool on)
    {
        var before = enabledNow;
        base.SetEnabledNow(on);
        if (enabledNow != before && Transform is RectTransform rect) Join(rect, enabledNow);
    }

    /// Lets the rectangle know its drawing and arranging parts, so that walks over a canvas need no search.
    private protected virtual void Join(RectTransform rect, bool on) { }

    private protected static void Hold<T>(ref T? place, T part, bool on) where T : Widget
    {
        if (on) place = part;
        else if (ReferenceEquals(place, part)) place = null;
        Layout.Changed = true;
    }
}

/// A rectangle that only holds others.
public sealed class Area : Widget;

/// The directions in which a rectangle follows its content.
[Flags]
public enum FitTo { None = 0, Width = 1, Height = 2, Both = 3 }
