using System.Buffers.Binary;
using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>One installed typeface: which characters it draws, how wide they are, and their outlines.</summary>
sealed class Face
{
    /// <summary>Outlines are kept at this size and scaled.</summary>
    public const float Em = 1000;

    /// <summary>The tables of a font file that hold the letters' widths: "hhea" tells how many there are, "hmtx" lists them.</summary>
    const uint widthsHead = 0x68686561, widthsTable = 0x686D7478;

    static readonly ConcurrentDictionary<(string, int), Face?> installed = new();
    static readonly ConcurrentDictionary<(int, int), Face> substitutes = new();

    readonly SKFont font;
    readonly ConcurrentDictionary<ushort, SKPath?> outlines = new();
    readonly Dictionary<int, ushort> glyphs = [];
    // The widths as the font file tells them: asking the font engine would unpack each letter's outline.
    readonly byte[] widths;
    readonly int widthCount, unitsPerEm;

    Face(SKTypeface typeface)
    {
        font = new(typeface, Em) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None };
        // Where no font is installed there is an empty typeface, without tables.
        (widths, unitsPerEm) = (typeface.TryGetTableData(widthsTable, out var table) ? table : [], Math.Max(1, typeface.UnitsPerEm));
        widthCount = typeface.TryGetTableData(widthsHead, out var head) && head.Length >= 36 ? BinaryPrimitives.ReadUInt16BigEndian(head.AsSpan(34)) : 0;
        CapHeight = font.Metrics.CapHeight > 0 ? font.Metrics.CapHeight / Em : 0.73f;
    }

    /// <summary>In ems.</summary>
    public float CapHeight { get; }

    /// <summary>None when this machine doesn't have the family.</summary>
    public static Face? Find(string family, int weight) => installed.GetOrAdd((family, weight), key =>
    {
        var found = SKFontManager.Default.MatchFamily(key.Item1, new SKFontStyle(key.Item2, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright));
        return found == null ? null : new(found);
    });

    /// <summary>Any installed face that has the character, or the system's own one.</summary>
    public static Face Substitute(int character, int weight) => substitutes.GetOrAdd((character, weight), static key =>
        new(SKFontManager.Default.MatchCharacter(null, new SKFontStyle(key.Item2, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright), ["ja"], key.Item1)
            ?? SKTypeface.Default));

    /// <summary>0 when the face lacks the character.</summary>
    public ushort GlyphOf(int character)
    {
        lock (glyphs)
        {
            if (!glyphs.TryGetValue(character, out var glyph)) glyphs[character] = glyph = font.GetGlyph(character);
            return glyph;
        }
    }

    /// <summary>In ems.</summary>
    public float Advance(ushort glyph)
    {
        // Those after the last entry are as wide as that.
        var at = Math.Min(glyph, widthCount - 1) * 4;
        return at >= 0 && at + 2 <= widths.Length ? (float)BinaryPrimitives.ReadUInt16BigEndian(widths.AsSpan(at)) / unitsPerEm : 1;
    }

    /// <summary>None for blanks.</summary>
    public SKPath? Outline(ushort glyph) => outlines.GetOrAdd(glyph, g =>
    {
        lock (font)
        {
            var path = font.GetGlyphPath(g);
            return path is { IsEmpty: false } ? path : null;
        }
    });
}
