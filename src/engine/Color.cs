/*
 * Carries a colour as four floats and turns it into and out of the forms the engine meets: byte
 * channels, 0xRRGGBB numbers, tag text and the packed word for drawing. Arithmetic leaves channels
 * as they come out; clamping waits until ToByte, which ToTag and Pack share. TryParse reads texts
 * through Hex or the table of names.
 */
using System.Globalization;

namespace Engine;

/// <summary>Four floats, as a rule 0 to 1, never clamped.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public static Color FromBytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>0xRRGGBB.</summary>
    public static Color Hex(uint rgb, float alpha = 1) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>As texts name it in their tags.</summary>
    public string ToTag() => $"#{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}";

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Premultiplied bytes, red lowest, as the graphics card takes them.</summary>
    internal uint Pack()
    {
        var alpha = Math.Clamp(A, 0, 1);
        // Half-transparent (1, 0.5, 0, 0.5) becomes red 128, green 64, blue 0, alpha 128, so
        // 0x80004080.
        return ToByte(R * alpha) | (uint)ToByte(G * alpha) << 8 | (uint)ToByte(B * alpha) << 16 | (uint)ToByte(alpha) << 24;
    }

    /// <summary>
    /// Adding a half before the cast cuts the fraction rounds to nearest: 0.5 gives 127.5 + 0.5 =
    /// 128.
    /// </summary>
    internal static byte ToByte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);

    public static Color Lerp(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>"#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" or a name.</summary>
    public static bool TryParse(string? text, out Color color)
    {
        // Use the colour only after true: a malformed code leaves white, an unknown name all
        // zeros.
        color = White;
        if (string.IsNullOrEmpty(text)) return false;
        if (text[0] != '#') return names.TryGetValue(text.ToLowerInvariant(), out color);
        var digits = text[1..];
        // "#F80" doubles to "FF8800" and gains "FF" below; the shift then drops the alpha byte
        // again for Hex.
        if (digits.Length is 3 or 4) digits = string.Concat(digits.Select(c => $"{c}{c}"));
        if (digits.Length == 6) digits += "FF";
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var value)) return false;
        color = Hex(value >> 8, (value & 255) / 255f);
        return true;
    }

    /// <summary>
    /// Must stay below White and Black: static fields are filled in textual order, and this table
    /// copies both.
    /// </summary>
    static readonly Dictionary<string, Color> names = new()
    {
        ["red"] = Hex(0xFF0000), ["green"] = Hex(0x008000), ["blue"] = Hex(0x0000FF), ["white"] = White, ["black"] = Black,
        ["yellow"] = Hex(0xFFFF00), ["cyan"] = Hex(0x00FFFF), ["aqua"] = Hex(0x00FFFF), ["magenta"] = Hex(0xFF00FF),
        ["fuchsia"] = Hex(0xFF00FF), ["grey"] = Hex(0x808080), ["gray"] = Hex(0x808080), ["orange"] = Hex(0xFFA500),
        ["purple"] = Hex(0x800080), ["lime"] = Hex(0x00FF00), ["silver"] = Hex(0xC0C0C0), ["navy"] = Hex(0x000080),
        ["teal"] = Hex(0x008080), ["maroon"] = Hex(0x800000), ["olive"] = Hex(0x808000), ["brown"] = Hex(0xA52A2A),
        ["darkblue"] = Hex(0x0000A0), ["lightblue"] = Hex(0xADD8E6),
    };
}
