namespace Engine;

/// <summary>Anything that stands on a canvas.</summary>
public abstract class Widget : Behaviour, IAnimatable
{
    public RectTransform Rect => (RectTransform)Transform;

    /// <summary>Where things put into this widget hang.</summary>
    public virtual RectTransform Inside => Rect;

    /// <summary>The canvas that this stands on.</summary>
    public Canvas? Canvas => GetComponentInParent<Canvas>();

    /// <summary>Puts a new object with one component into this widget, on top of what is there.</summary>
    public T Put<T>(string? name = null) where T : Component, new() => new SceneObject(name ?? typeof(T).Name, Inside, rect: true).AddComponent<T>();

    // Clips change what stands on the object, whichever widget they ask: `_Color` (one number: its alpha) and `Fill` of the
    // picture or text, `Alpha`, `Zoom` and `Shift` of everything there and below.

    void IAnimatable.GetValue(string property, Span<float> value)
    {
        var (color, group) = (Rect.Graphic?.Color ?? Color.White, Rect.Group);
        ReadOnlySpan<float> now = property switch
        {
            Material.ColorName when value.Length == 1 => [color.A],
            Material.ColorName => [color.R, color.G, color.B, color.A],
            "Fill" => [(Rect.Graphic as Image)?.FillAmount ?? 1],
            "Alpha" => [group?.Alpha ?? 1],
            "Zoom" => [group?.Zoom ?? 1],
            "Shift" => [group?.Shift.X ?? 0, group?.Shift.Y ?? 0],
            _ => [],
        };
        value.Clear();
        now[..Math.Min(now.Length, value.Length)].CopyTo(value);
    }

    void IAnimatable.SetValue(string property, ReadOnlySpan<float> value)
    {
        if (property is "Alpha" or "Zoom" or "Shift")
        {
            var group = Rect.Group ?? SceneObject.AddComponent<CanvasGroup>();
            if (property == "Alpha") group.Alpha = value[0];
            else if (property == "Zoom") group.Zoom = value[0];
            else group.Shift = new(value[0], value[1]);
        }
        else if (Rect.Graphic is not { } graphic) return;
        else if (property == Material.ColorName) graphic.Color = value.Length == 1 ? graphic.Color.WithAlpha(value[0]) : new(value[0], value[1], value[2], value[3]);
        else if (property == "Fill" && graphic is Image image) image.FillAmount = value[0];
    }

    Texture? IAnimatable.GetTexture(string property) => Rect.Graphic switch { RawImage raw => raw.Texture, Image image => image.Sprite?.Texture, _ => null };

    void IAnimatable.SetTexture(string property, Texture? texture)
    {
        if (Rect.Graphic is RawImage raw) raw.Texture = texture;
        else if (Rect.Graphic is Image image && image.Sprite?.Texture != texture) image.Sprite = texture == null ? null : new(texture);
    }

    private protected override void Enlist(bool on)
    {
        if (Transform is RectTransform rect) Join(rect, on);
    }

    /// <summary>Lets the rectangle know its drawing and arranging parts, so that walks over a canvas need no search.</summary>
    private protected virtual void Join(RectTransform rect, bool on) { }

    private protected static void Hold<T>(ref T? place, T part, bool on) where T : Widget
    {
        if (on) place = part;
        else if (ReferenceEquals(place, part)) place = null;
        Layout.Changed = true;
    }
}

/// <summary>A rectangle that only holds others.</summary>
public sealed class Area : Widget;

/// <summary>The directions in which a rectangle follows its content.</summary>
[Flags]
public enum FitTo { None = 0, Width = 1, Height = 2, Both = 3 }
