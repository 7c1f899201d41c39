using System.Numerics;

namespace Engine;

/// <summary>A rectangle; x and y are its lower or upper left corner, as whoever uses it says.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);
}

/// <summary>Margins that keep their size when a picture is stretched.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public bool IsEmpty => this == default;
}

/// <summary>A part of a texture, ready to be put on the stage or into a widget.</summary>
public sealed class Sprite(Texture texture, Rect area, Vector2 pivot, Border border = default, float pixelsPerUnit = 108)
{
    public Sprite(Texture texture, Border border = default) : this(texture, new(0, 0, texture.Width, texture.Height), new(0.5f), border) { }

    public string Name { get; set; } = texture.Name;
    public Texture Texture => texture;

    /// <summary>In pixels from the texture's upper left corner.</summary>
    public Rect Area => area;

    /// <summary>From the lower left corner, 0 to 1.</summary>
    public Vector2 Pivot => pivot;
    public Border Border => border;
    public float PixelsPerUnit => pixelsPerUnit;
    public Vector2 Size => new(area.Width, area.Height);

    /// <summary>Edges, such as a shadow, that lie outside the rectangle in which a widget shows the sprite.</summary>
    public Border Margin { get; init; }

    /// <summary>Set until the picture lies in the texture.</summary>
    internal Painting? Painting { get; set; }

    internal void Finish()
    {
        Painting?.Finish();
        Painting = null;
    }
}
