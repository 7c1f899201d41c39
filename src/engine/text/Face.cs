using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// One installed typeface: which characters it draws, how wide they are, and their outlines.
sealed class Face
{
    /// Outlines are kept at this size and scaled.
    public const float Em = 1000;

    static readonly ConcurrentDictionary<(string, int), Face?> installed = new();
    static readonly ConcurrentDictionary<int, Face> substitutes = new();

    readonly SKFont font;
    readonly ConcurrentDictionary<ushort, SKPath?> outlines = new();
    readonly Dictionary<int, ushort> glyphs = [];
    readonly Dictionary<ushort, float> advances = [];

    Face(SKTypeface typeface)
    {
        font = new(typeface, Em) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None };
        CapHeight = font.Metrics.CapHeight > 0 ? font.Metrics.CapHeight / Em : 0.73f;
    }

    /// In ems.
    public float CapHeight { get; }

    /// None when this machine doesn't have the family.
    public static Face? Find(string family, int weight) => installed.GetOrAdd((family, weight), key =>
    {
        var found = SKFontManager.Default.MatchFamily(key.Item1, new SKFontStyle(key.Item2, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright));
        return found == null || !found.FamilyName.StartsWith(key.Item1[..Math.Min(4, key.Item1.Length)]) ? null : new(found);
    });

    /// Any installed face that has the character, or the system's own one.
    public static Face Substitute(int character) => substitutes.GetOrAdd(character, static c =>
        new(SKFontManager.Default.MatchCharacter(null, SKFontStyle.Normal, ["ja"], c) ?? SKTypeface.Default));

    /// 0 when the face lacks the character.
    public ushort GlyphOf(int character)
    {
        lock (glyphs)
        {
            if (!glyphs.TryGetValue(character, out var glyph)) glyphs[character] = glyph = font.GetGlyph(character);
            return glyph;
        }
    }

    /// In ems.
    public float Advance(ushort glyph)
    {
        lock (glyphs)
        {
            if (!advances.TryGetValue(glyph, out var advance))
            {
                Span<float> width = stackalloc float[1];
                font.GetGlyphWidths([glyph], width, []);
                advances[glyph] = advance = width[0] / Em;
            }
            return advance;
        }
    }

    /// None for blanks.
    public SKPath? Outline(ushort glyph) => outlines.GetOrAdd(glyph, g =>
    {
        lock (font)
        {
            var path = font.GetGlyphPath(g);
            return path is { IsEmpty: false } ? path : null;
        }
    });
}
