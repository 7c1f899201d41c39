using SkiaSharp;

namespace Tessin.World;

static class HairPaint
{
    /// A strand's skin: root at the top, tip at the bottom, fine lines along it.
    public static void Strand(this Brush b, SKColor root, SKColor tip, int seed, int lines = 15)
    {
        using (var paint = new SKPaint())
        {
            paint.Shader = SKShader.CreateLinearGradient(new(0, -4), new(0, b.H + 4), [root.Shade(0.90f), root, root, tip], [0, 0.25f, 0.5f, 1], SKShaderTileMode.Clamp);
            b.Canvas.DrawPaint(paint);
        }
        // Darker towards both edges: strands that lie side by side are drawn apart.
        foreach (var (wide, alpha) in (ReadOnlySpan<(float, float)>)[(0.13f, 0.22f), (0.055f, 0.55f)])
        {
            b.Bar(-0.1f, wide, root.Shade(0.72f).Fade(alpha));
            b.Bar(1 - wide, 1.1f, root.Shade(0.72f).Fade(alpha));
        }
        var random = new Random(seed);
        for (int i = 0; i < lines; i++)
        {
            float x = b.W * (i + 0.2f + 0.6f * random.NextSingle()) / lines, y0 = b.H * 0.5f * random.NextSingle(), y1 = y0 + b.H * (0.25f + 0.45f * random.NextSingle());
            float wide = b.W / lines * (0.12f + 0.18f * random.NextSingle());
            using var path = new SKPathBuilder();
            path.MoveTo(x, y0);
            path.QuadTo(x + wide, (y0 + y1) / 2, x, y1);
            path.QuadTo(x - wide, (y0 + y1) / 2, x, y0);
            b.Draw(path, i % 3 != 1 ? root.Shade(0.80f).WithAlpha(150) : root.Shade(1.12f).Mix(SKColors.White, 0.06f).WithAlpha(130));
        }
    }
}
