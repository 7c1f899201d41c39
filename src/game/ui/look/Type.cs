using Engine;

namespace Tessin;

/// <summary>The looks of texts and buttons, by name, so that screens hold no fonts, sizes or colours.</summary>
public static partial class Look
{
    static readonly FontPart fallback = new("Noto Sans CJK JP", 500);

    /// <summary>Titles, buttons and names.</summary>
    public static readonly Font DisplayFont = new(new FontPart("M PLUS 1", 700, OnlyAscii: true), new FontPart("MotoyaLMaru", 400), new FontPart("Noto Sans CJK JP", 700));
    public static readonly Font BodyFont = new(new FontPart("M PLUS 1", 500), fallback);
    public static readonly Font BoldFont = new(new FontPart("M PLUS 1", 700), new FontPart("Noto Sans CJK JP", 700));
    public static readonly Font NumberFont = new(new FontPart("M PLUS 1", 800), new FontPart("Noto Sans CJK JP", 700));

    static readonly TextStyle display = new() { Font = DisplayFont, Boldness = 0.05f, Color = Palette.Ink, LineHeight = 1.3f };
    static readonly TextStyle body = new() { Font = BodyFont, Color = Palette.Ink };

    /// <summary>Of popups and pages.</summary>
    public static readonly TextStyle Title = display with { Size = 50 };
    public static readonly TextStyle Heading = display with { Size = 42 };
    /// <summary>Names of things in lists.</summary>
    public static readonly TextStyle Name = display with { Size = 32 };

    /// <summary>What a popup asks or tells.</summary>
    public static readonly TextStyle Message = body with { Font = BoldFont, Size = 38, LineHeight = 1.65f };
    /// <summary>What heroines say.</summary>
    public static readonly TextStyle Talk = body with { Size = 42, LineHeight = 1.68f };
    public static readonly TextStyle Body = body with { Size = 32 };
    public static readonly TextStyle SmallBody = body with { Size = 30 };
    public static readonly TextStyle Note = body with { Font = BoldFont, Size = 25, Color = Palette.Note };
    public static readonly TextStyle Tiny = Note with { Size = 22 };
    /// <summary>Words beside values, in wells.</summary>
    public static readonly TextStyle Label = Note with { Size = 28, Color = Palette.Label };

    /// <summary>Amounts; blanks that pad them are as wide as digits.</summary>
    public static readonly TextStyle Number = new() { Font = NumberFont, Size = 38, Color = Palette.Ink, LineHeight = 1.2f, EqualDigits = true };
    public static readonly TextStyle SmallNumber = Number with { Size = 28 };
    public static readonly TextStyle BigNumber = Number with { Size = 54 };

    /// <summary>On an icon of a certain size; the highest level is golden.</summary>
    public static TextStyle CardLevel(float size, bool highest = false) =>
        Number.Sized(size * 0.16f) with { Color = highest ? Color.Hex(0xFFE07A) : Color.White, Outline = size * 0.025f, OutlineColor = Palette.Plum };

    /// <summary>Over pictures: "tap to start".</summary>
    public static readonly TextStyle Prompt = display.OnDark(Palette.CoralDark, 9) with { Size = 62 };

    /// <summary>White letters with an outline in the dark tone of what they stand on; over pictures the outline is wide.</summary>
    public static TextStyle OnDark(this TextStyle style, Color outline, float width = 0) =>
        style with { Color = Color.White, OutlineColor = outline, Outline = width > 0 ? width / 2 : Math.Max(3, style.Size / 10) };

    public static TextStyle In(this TextStyle style, Color color) => style with { Color = color };
    public static TextStyle Sized(this TextStyle style, float size) => style with { Size = size };

    public static readonly ButtonLook Primary = new(Tone.Coral, Palette.CoralDark), Secondary = new(Tone.Mint, Palette.MintDark),
        Special = new(Tone.Honey, Palette.HoneyDark), Cancel = new(Tone.Cream, null);
}

/// <summary>A button's face. Without an outline its words are dark. Large ones are 112 high, the others 92 and 68.</summary>
public sealed record ButtonLook(Tone Tone, Color? Outline)
{
    public float Height { get; init; } = 112;
    public float Radius { get; init; } = 34;
    public float FontSize { get; init; } = 40;
    public bool IsSmall { get; init; }

    public ButtonLook Medium => this with { Height = 92, Radius = 30, FontSize = 34 };
    public ButtonLook Small => this with { Height = 68, Radius = 24, FontSize = 27, IsSmall = true };

    /// <summary>For places that ask for a height of their own.</summary>
    public ButtonLook Tall(float height) => this with { Height = height };

    public TextStyle Words => Outline is { } edge ? (Look.Heading with { Size = FontSize }).OnDark(edge) : Look.Heading with { Size = FontSize };
    public TextStyle DisabledWords => Look.Heading with { Size = FontSize, Color = Palette.Disabled };

    public Sprite Face => Skins.Button(Tone, Height, Radius, IsSmall);
    public Sprite DisabledFace => Skins.Button(Tone.Grey, Height, Radius, IsSmall);
}
