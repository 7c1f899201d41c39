/*
 * Draws one brow as a filled outline around a cubic Bézier curve, whose points come from the
 * face's style and the mood. The canvas must already stand at the eye's centre, as
 * FacePainter.Brows arranges through ToEye.
 */
using SkiaSharp;

namespace Tessin.World;

/// <summary>Her left brow in one state, in millimetres from the eye's centre: full at the nose, running out to a point.</summary>
static class BrowPainter
{
    public static void Draw(SKCanvas c, FaceStyle style, Brow b)
    {
        const int n = 20;
        float w = style.EyeWidth / 2, y = style.EyeHeight * 0.53f + 13.5f + style.BrowHeight + b.Raise, arch = 7.5f * b.Arch * style.BrowArch;
        var end = -w * 0.78f + w * 1.80f * style.BrowLength;
        // A negative Inner lowers the end at the nose and moves it closer to the nose: -10 gives
        // -3.5 in x, while the outer end rises by 4.
        SKPoint p0 = new(-w * 0.78f - MathF.Min(0, b.Inner) * -0.35f, y - 1.5f + b.Inner - style.BrowTilt), p3 = new(end, y - 4 - b.Inner * 0.40f + style.BrowTilt);
        SKPoint Between(float t, float over) => new(Curve.Lerp(p0.X, p3.X, t), Curve.Lerp(p0.Y, p3.Y, t) + over);
        SKPoint p1 = Between(0.30f, arch), p2 = Between(0.70f, arch * 1.15f);
        // Moods show in thicker brows.
        var t = style.BrowThickness * (1 + MathF.Min(0.35f, MathF.Abs(b.Inner) * 0.03f));
        Span<SKPoint> line = stackalloc SKPoint[n + 1];
        for (var i = 0; i <= n; i++)
        {
            float f = i / (float)n, s = 1 - f;
            line[i] = new(p0.X * s * s * s + p1.X * 3 * s * s * f + p2.X * 3 * s * f * f + p3.X * f * f * f,
                p0.Y * s * s * s + p1.Y * 3 * s * s * f + p2.Y * 3 * s * f * f + p3.Y * f * f * f);
        }
        using var path = new SKPathBuilder();
        path.MoveTo(line[0]);
        // Out along the upper edge and back along the lower; the shares 0.55 and 0.45 add up to
        // one Thick.
        for (var i = 0; i <= n; i++) path.LineTo(line[i].X, line[i].Y + 0.55f * Thick(i));
        for (var i = n; i >= 0; i--) path.LineTo(line[i].X, line[i].Y - 0.45f * Thick(i));
        path.Close();
        using var ink = Ink.Fill(style.Brow.Shade(0.80f));
        c.DrawPath(path, ink);

        // Zero at the nose, full from about 0.14 of the length, then thinning to 0.12 of it; the
        // power of 4 keeps short brows full for longer.
        float Thick(int i) => t * MathF.Pow(MathF.Min(1, i / (float)n / 0.14f), 0.5f) * (1 - 0.88f * MathF.Pow(i / (float)n, style.BrowLength < 0.7f ? 4 : 1.7f));
    }
}
