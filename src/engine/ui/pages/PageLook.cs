namespace Engine;

/// <summary>How the parts of pages look.</summary>
public sealed record PageLook
{
    public TextStyle Title { get; init; } = new() { Size = 46 };
    public TextStyle Heading { get; init; } = new() { Size = 38 };
    public TextStyle Body { get; init; } = new() { Size = 32 };
    public TextStyle Note { get; init; } = new() { Size = 26 };
    public Color Link { get; init; } = Color.Hex(0x1D5FC0);

    /// <summary>Puts a button with words, or a line to write in, into a page.</summary>
    public required Func<Widget, string, Button> Button { get; init; }
    public required Func<Widget, string, InputField> Field { get; init; }
}
