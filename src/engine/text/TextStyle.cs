namespace Engine;

/// How a text looks. Lengths are in canvas units unless they say ems.
public sealed record TextStyle
{
    public Font Font { get; init; } = Font.Plain;
    public float Size { get; init; } = 32;
    public Color Color { get; init; } = Color.Black;

    /// Makes the strokes thicker, in ems.
    public float Boldness { get; init; }

    /// The seen width of the outline around the letters, 0 for none.
    public float Outline { get; init; }
    public Color OutlineColor { get; init; } = Color.Black;

    /// A second look of the letters below, moved down by so much; 0 for none.
    public float Shadow { get; init; }
    public Color ShadowColor { get; init; } = Color.Black;

    /// From one line to the next, in ems.
    public float LineHeight { get; init; } = 1.42f;

    /// Extra room between letters, in ems.
    public float Spacing { get; init; }

    /// All digits equally wide, and blanks as wide as they.
    public bool EqualDigits { get; init; }
}
