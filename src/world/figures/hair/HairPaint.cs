using SkiaSharp;

namespace Tessin.World;

static class HairPaint
{
    /// <summary>
    /// A strand's skin: root at the top, tip at the bottom. A few broad strokes of the brush, no fibres: from afar they would look like wood.
    /// </summary>
    public static void Strand(this Brush b, SKColor root, SKColor tip, int seed, int strokes = 5, bool edges = true)
    {
        // Shade turns towards violet, as the figures' shadows do.
        SKColor deep = root.Shade(0.74f).Mix(new(110, 60, 130), 0.10f), light = root.Mix(tip, 0.5f).Mix(SKColors.White, 0.22f);
        using (var paint = Ink.Fade(new(0, -4), new(0, b.H + 4), [root.Shade(0.92f), root, root.Mix(tip, 0.35f), tip], [0, 0.22f, 0.58f, 1])) b.Canvas.DrawPaint(paint);
        var random = new Random(seed);
        for (var i = 0; i < strokes; i++)
        {
            float x = b.W * (i + 0.25f + 0.5f * random.NextSingle()) / strokes, wide = b.W / strokes * (0.16f + 0.16f * random.NextSingle()) * (edges ? 1 : 0.5f);
            var dark = i % 2 == 0;
            float from = b.H * (dark ? -0.1f : 0.30f + 0.2f * random.NextSingle()), to = from + b.H * (0.50f + 0.35f * random.NextSingle());
            using var path = new SKPathBuilder();
            path.MoveTo(x - wide, from);
            path.QuadTo(x + wide * 0.6f, (from + to) / 2, x, to);
            path.QuadTo(x - wide * 0.6f, (from + to) / 2, x - wide, from);
            b.Draw(path, dark ? deep.WithAlpha(90) : light.WithAlpha((byte)(edges ? 120 : 50)));
        }
        if (!edges) return;
        // Ink between strands that lie side by side.
        foreach (var (wide, alpha) in (ReadOnlySpan<(float, float)>)[(0.15f, 0.30f), (0.055f, 0.80f)])
        {
            b.Bar(-0.1f, wide, deep.Fade(alpha));
            b.Bar(1 - wide, 1.1f, deep.Fade(alpha));
        }
    }
}
