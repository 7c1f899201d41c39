namespace Engine;

/// <summary>A chain of typefaces: each character comes from the first that has it. What this machine lacks is passed over.</summary>
public sealed class Font(params FontPart[] parts)
{
    readonly Dictionary<int, (Face Face, ushort Glyph)> known = [];
    (Face Face, FontPart Part)[]? faces;

    public FontPart[] Parts => parts;

    /// <summary>For texts that ask for nothing special.</summary>
    public static readonly Font Plain = new(new FontPart("M PLUS 1", 500), new FontPart("Noto Sans CJK JP", 400));

    (Face Face, FontPart Part)[] Faces => faces ??= [.. parts.Select(p => (Face: Face.Find(p.Family, p.Weight), p)).Where(f => f.Face != null)!];

    /// <summary>Whether any installed typeface has the character.</summary>
    public bool Draws(int character) => Find(character).Glyph > 0;

    /// <summary>The height of capital letters in ems, by which lines are centred.</summary>
    internal float CapHeight => Faces is [var first, ..] ? first.Face.CapHeight : 0.73f;

    internal (Face Face, ushort Glyph) Find(int character)
    {
        if (known.TryGetValue(character, out var found)) return found;
        foreach (var (face, part) in Faces)
            if ((!part.OnlyAscii || character < 0x80) && face.GlyphOf(character) is > 0 and var glyph) return known[character] = (face, glyph);
        var substitute = Face.Substitute(character, parts is [var first, ..] ? first.Weight : 400);
        return known[character] = (substitute, substitute.GlyphOf(character));
    }
}

/// <summary>An installed family at a weight (400 regular, 700 bold).</summary>
public sealed record FontPart(string Family, int Weight, bool OnlyAscii = false);
