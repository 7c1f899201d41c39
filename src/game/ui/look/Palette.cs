using Engine;

namespace Tessin;

/// <summary>The colours of the little shop and its photo album.</summary>
public static class Palette
{
    public static readonly Color Ink = Color.Hex(0x43303C), Note = Color.Hex(0x7B6472), Label = Color.Hex(0x8A5A36), Disabled = Color.Hex(0x75636A);
    public static readonly Color Coral = Color.Hex(0xF0566F), CoralDark = Color.Hex(0xB32D4E);
    public static readonly Color Mint = Color.Hex(0x2DB5A3), MintDark = Color.Hex(0x0F766B);
    public static readonly Color Honey = Color.Hex(0xFFB52E), HoneyDark = Color.Hex(0xA85A0C), Chosen = Color.Hex(0xFFC13B);
    public static readonly Color WoodDark = Color.Hex(0x6B3F28), Plum = Color.Hex(0x3B2A46);
    public static readonly Color Cover = Plum.WithAlpha(0.66f), Dimming = Color.Hex(0x34223E, 0.66f);
    public static readonly Color Warning = Color.Hex(0xD3304C), Shortage = Color.Hex(0xB81E3C);
    public static readonly Color Line = Color.Hex(0xECD3B0), Well = Color.Hex(0xF8E8D0), Paper = Color.Hex(0xFFFDF8);
    public static readonly Color Enemy = Color.Hex(0x6F6A7C), Buff = Color.Hex(0xF0566F), Debuff = Color.Hex(0x4D7FD0);
    public static readonly Color Advantage = Color.Hex(0xF0405E), Disadvantage = Color.Hex(0x4D9DFF), Even = Color.Hex(0xC9C2CF);

    /// <summary>Paler the more of the white is in it.</summary>
    public static Color Pale(Color color, float white) => Color.Lerp(color, Color.White, white);

    internal static Color Hex(string digits) => Color.Hex(Convert.ToUInt32(digits, 16));

    /// <summary>What code paints in pure black, red or magenta is shown in the house's own tones.</summary>
    public static Color Soften(Color color)
    {
        var pure = color with { A = 1 };
        if (pure == Color.Black) return Color.Hex(0x2F2029, color.A);
        if (pure == Color.Hex(0xFF0000)) return Warning.WithAlpha(color.A);
        return pure == Color.Hex(0xFF00FF) ? Color.Hex(0xB5329C, color.A) : color;
    }
}

/// <summary>The tones of a surface, as hexadecimal digits: from the top to the foot, and of the lip below.</summary>
public sealed record Tone(string Top, string Foot, string Lip)
{
    public static readonly Tone Coral = new("FF929C", "F1586F", "CC3F5C"), Mint = new("62D3C2", "2AB09F", "178878"), Honey = new("FFDC6E", "FFB12D", "DE8A14"),
        Cream = new("FFFFFF", "FBEFDD", "E5CDAC"), Grey = new("E9E0D9", "D8CCC5", "BFB1AB"), Wood = new("D9A06E", "B97A4C", "A9683F"),
        Tab = new("FFFAF0", "F6DFBD", "E8CCA2"), Chip = new("FFFDF6", "FBE8CB", "EAD0A8"), Plate = new("FFFDF6", "FDE4C0", "ECC998"), Reward = new("FFF9EA", "F8DCB2", "F8DCB2");
}

/// <summary>What an element looks like: its icon, and the screens that wear its colours behind white text.</summary>
public sealed record ElementTone(string IconTop, string IconFoot, string Rim, string Back, string BackFoot, string Header, string HeaderRight, string Plate,
    string PlateFoot, string Panel, string LabelHex)
{
    static readonly ElementTone[] all =
    [
        new("FF9A7A", "FF5454", "B3202F", "C64A5C", "7C2546", "FF7A6A", "D63A55", "C23A52", "8F2640", "380A26", "FFB3A0"),
        new("8FDCFF", "42A7FC", "1D5FC0", "3F86C8", "1F4478", "62C4FF", "3A74DC", "2F72C2", "1F4C8C", "0A1E42", "A8DCFF"),
        new("93E0A0", "25AE4C", "0F7038", "3F9C68", "1B5A42", "74D28C", "2B9A5C", "2B8C54", "1A5E3A", "082E22", "B0F0BC"),
        new("FFE48A", "EBA91F", "A86208", "C8923A", "80521E", "FFD668", "EA9C26", "B87C24", "865414", "46240A", "FFE9A6"),
        new("E6A6FF", "B04CEC", "6A22A0", "8C54BC", "47266F", "CF92FF", "8A4AD0", "7C44B2", "532A82", "260C42", "E8C4FF"),
    ];

    public static ElementTone Of(Elements.Type element) => all[Math.Min((int)element, all.Length - 1)];

    /// <summary>Labels and lines on the element's dark panels.</summary>
    public Color Label { get; } = Palette.Hex(LabelHex);
}
