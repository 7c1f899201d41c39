/*
 * Paints square pictures whose opposite edges fit together. Each public method hands its strokes
 * to Tile, which records them once and draws the record nine times, shifted by a whole picture
 * each way. The random numbers come from the seed alone, so the same arguments give the same
 * picture. The caller owns the bitmap.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Pictures of grounds that go on for ever in all directions. They are nearly white: the surface brings the colour.</summary>
static class Floors
{
    const int size = 512;

    /// <summary>Short strokes of the brush: grass, moss, snow.</summary>
    public static SKBitmap Strokes(int count, float length, float wide, float strength, int seed = 3) => Tile(seed, (b, r) =>
    {
        for (var i = 0; i < count; i++)
        {
            // A stroke rises by 0.5 to 1.5 times the length and leans by up to half of it to
            // either side.
            float x = r.NextSingle() * size, y = r.NextSingle() * size, up = length * (0.5f + r.NextSingle()), lean = (r.NextSingle() - 0.5f) * length;
            var tone = r.Next(2) == 0 ? SKColors.White.Fade(0.55f) : Hex(0x7E86A0).Fade(strength * (0.4f + 0.6f * r.NextSingle()));
            b.Line(x, y, x + lean, y - up, tone, wide * (0.6f + r.NextSingle()));
        }
    });

    /// <summary>Soft waves: snow and sand that the wind has combed.</summary>
    public static SKBitmap Drifts(int seed = 6) => Tile(seed, (b, r) =>
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
        for (var i = 0; i < 90; i++)
        {
            // Light and dark ovals take turns, so the ground as a whole keeps its brightness.
            using var paint = new SKPaint { IsAntialias = true, MaskFilter = soft, Color = i % 2 == 0 ? SKColors.White.Fade(0.9f) : Hex(0x98A8CC).Fade(0.16f) };
            b.Canvas.DrawOval(r.Next(size), r.Next(size), 36 + r.Next(60), 4 + r.Next(7), paint);
        }
    });

    /// <summary>Stones laid without order.</summary>
    public static SKBitmap Flags(int seed = 5, int across = 5) => Tile(seed, (b, r) =>
    {
        var step = size / (float)across;
        // Rows are half as high as stones are wide, so twice as many fill the square: with 4
        // across, stones of 128 by 64 in 8 rows. That number is even, so the shift of every second
        // row also fits across the seam.
        for (var j = 0; j < across * 2; j++)
            for (var i = 0; i < across; i++)
            {
                // The last stone of an odd row runs over the right edge, with 4 across from 448 to
                // 576. Tile brings the rest in on the left.
                float x = i * step + j % 2 * step / 2, y = j * step / 2;
                using var paint = new SKPaint { IsAntialias = true, Color = Hex(0xF6F4F8).Shade(0.90f + 0.10f * r.NextSingle()) };
                // 2.5 is left free on each side, so a joint of 5 in the ground colour shows
                // between neighbours.
                b.Canvas.DrawRoundRect(x + 2.5f, y + 2.5f, step - 5, step / 2 - 5, 9, 9, paint);
                b.Line(x + 12, y + 7, x + step * (0.3f + 0.4f * r.NextSingle()), y + 7, SKColors.White.Fade(0.7f), 3);
            }
    }, Hex(0xBEB8C6));

    public static SKBitmap Planks(int seed = 7, int count = 6) => Tile(seed, (b, r) =>
    {
        var wide = size / (float)count;
        for (var i = 0; i < count; i++)
        {
            b.Rect(i * wide, 0, wide, size, Hex(0xFFFFFF).Shade(0.90f + 0.09f * r.NextSingle()));
            for (var k = 0; k < 7; k++)
            {
                // Keeps the grain 8 away from the plank's edges, so a plank must be wider than 16.
                float x = i * wide + 8 + r.NextSingle() * (wide - 16), y = r.NextSingle() * size;
                b.Line(x, y, x + 2, y + 60 + 120 * r.NextSingle(), Hex(0xA89088).Fade(0.28f), 1.6f);
            }
            b.Line(i * wide, 0, i * wide, size, Hex(0x8A7068).Fade(0.75f), 3);
            var end = r.NextSingle() * size;
            b.Line(i * wide, end, i * wide + wide, end, Hex(0x8A7068).Fade(0.6f), 2.5f);
        }
    });

    static SKBitmap Tile(int seed, Action<Brush, Random> paint, SKColor? between = null)
    {
        using var recorder = new SKPictureRecorder();
        // The bounds reach one picture beyond each edge. Strokes have to stay within that, because
        // only the direct neighbours are drawn.
        var canvas = recorder.BeginRecording(new(-size, -size, size * 2, size * 2));
        paint(new(canvas, size, size), new(seed));
        using var marks = recorder.EndRecording();
        var picture = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var c = new SKCanvas(picture);
        c.Clear(between ?? Hex(0xF4F4F4));
        // What runs over an edge comes in on the other side.
        for (var x = -1; x <= 1; x++)
            for (var y = -1; y <= 1; y++) c.DrawPicture(marks, x * size, y * size);
        return picture;
    }
}
