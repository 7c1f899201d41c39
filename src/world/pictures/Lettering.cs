/*
 * Draws a line of text as one outlined path, after shrinking it to the width allowed. Write picks
 * a typeface for each character, measures, collects the shapes and then paints edge and letters.
 * The typefaces are looked up at first use and shared by later calls.
 */
using SkiaSharp;

namespace Tessin.World;

/// <summary>Titles on pictures, in the game's own type: round letters with an outline.</summary>
static class Lettering
{
    static readonly Lazy<SKTypeface> latin = new(() => SKFontManager.Default.MatchFamily("M PLUS 1", SKFontStyle.Bold) ?? SKTypeface.Default);
    static readonly Lazy<SKTypeface> japanese = new(() =>
        SKFontManager.Default.MatchFamily("MotoyaLMaru") ?? SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, ["ja"], '撮') ?? SKTypeface.Default);

    /// <summary>Draws a line from a left edge, made smaller when it is too wide. Gives its width.</summary>
    public static float Write(this SKCanvas c, string text, float x, float y, float size, float widest, SKColor color, SKColor edge, float outline)
    {
        var letters = text.Select(l => (Text: l.ToString(), Face: l < 0x80 ? latin.Value : japanese.Value)).ToList();
        var wide = Measure(size);
        // Width grows in step with size: 500 wide at size 40 with 400 allowed gives size 32.
        if (wide > widest)
        {
            size *= widest / wide;
            wide = widest;
        }
        // One path for the whole line, so the edge lies beneath every letter and can't cover a
        // neighbour.
        using var path = new SKPathBuilder();
        foreach (var (letter, face) in letters)
        {
            using var font = new SKFont(face, size) { Hinting = SKFontHinting.None, Subpixel = true };
            using var shape = font.GetTextPath(letter, new SKPoint(x, y));
            path.AddPath(shape);
            x += font.MeasureText(letter);
        }
        using var line = path.Detach();
        if (outline > 0)
        {
            // A stroke lies half outside the shape, hence twice the outline, plus the width by
            // which the bold stroke covers it. Size 40 and outline 3 give 8, reaching 4 out; the
            // letters reach 1, so 3 stay visible.
            using var around = Sticker.Line(edge, outline * 2 + size * 0.05f);
            c.DrawPath(line, around);
        }
        using var bold = Sticker.Line(color, size * 0.05f);
        bold.Style = SKPaintStyle.StrokeAndFill;
        c.DrawPath(line, bold);
        return wide;

        float Measure(float size) => letters.Sum(l =>
        {
            using var font = new SKFont(l.Face, size);
            return font.MeasureText(l.Text);
        });
    }
}
