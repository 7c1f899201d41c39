namespace Engine;

/// <summary>How a text looks. Lengths are in canvas units unless they say ems.</summary>
public sealed record TextStyle
{
    public Font Font { get; init; } = Font.Plain;
    public float Size { get; init; } = 32;
    public Color Color { get; init; } = Color.Black;

    /// <summary>Makes the strokes thicker, in ems.</summary>
    public float Boldness { get; init; }

    /// <summary>The seen width of the outline around the letters, 0 for none.</summary>
    public float Outline { get; init; }
    public Color OutlineColor { get; init; } = Color.Black;

    /// <summary>A second look of the letters below, moved down by so much; 0 for none.</summary>
    public float Shadow { get; init; }
    public Color ShadowColor { get; init; } = Color.Black;

    /// <summary>From one line to the next, in ems.</summary>
    public float LineHeight { get; init; } = 1.42f;

    /// <summary>Extra room between letters, in ems.</summary>
    public float Spacing { get; init; }

    /// <summary>All digits equally wide, and blanks as wide as they.</summary>
    public bool EqualDigits { get; init; }
}
