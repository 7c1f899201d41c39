using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// Draws the sheets of one heroine's face; one unit of the canvas is a millimetre on the face, y upwards.
sealed class FacePainter(FaceStyle style, float scale = 1)
{
    /// Centre of the left iris and its two radii, as the shader sees them.
    public Vector4 Eyes => new(0.5f + style.EyeX / Head.Span, 0.5f - (style.EyeY + 0.5f - Head.TextureY * 1000) / Head.Span, style.EyeWidth * 0.445f / Head.Span,
        style.EyeHeight * 0.575f / Head.Span);

    public SKBitmap Lids() => Sheet.Lids.Paint(Features.Lids.Length, scale, (c, i) => { ToEye(c); DrawLids(c, Features.Lids[i]); });

    /// The opening of each pair of lids: the white of the eye, whose alpha cuts the iris.
    public SKBitmap Whites() => Sheet.Lids.Paint(Features.Lids.Length, scale / 2, (c, i) => { ToEye(c); DrawWhite(c, Features.Lids[i]); });

    public SKBitmap Brows() => Sheet.Brows.Paint(Features.Brows.Length, scale, (c, i) => { ToEye(c); DrawBrow(c, Features.Brows[i]); });

    public SKBitmap Mouths() => Sheet.Mouths.Paint(Enum.GetValues<MouthKind>().Length, scale, (c, i) => new MouthPainter(c, style).Draw((MouthKind)i));

    public SKBitmap Irises() => Sheet.Irises.Paint(Enum.GetValues<IrisKind>().Length, scale, (c, i) => { c.Scale(1, -1); new IrisPainter(c, style).Draw((IrisKind)i); });

    public SKBitmap Lights() => Sheet.Irises.Paint(Enum.GetValues<IrisKind>().Length, scale,
        (c, i) => { c.Scale(1, -1); new IrisPainter(c, style).Lights((IrisKind)i); });

    /// Blushing cheeks, tears.
    public SKBitmap Marks() => Sheet.Marks.Paint(2, scale, (c, i) => { if (i == 0) DrawBlush(c); else DrawTear(c); });

    void ToEye(SKCanvas c) => c.Translate(style.EyeX, style.EyeY);

    /// Skin with blush, nose and the shadow of the fringe.
    public SKBitmap Skin(int size, Action<SKCanvas> fringeShadow)
    {
        var picture = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var c = new SKCanvas(picture);
        c.Clear(style.Skin);
        c.Translate(size / 2f, size / 2f);
        c.Scale(size / Head.Span, -size / Head.Span);
        c.Translate(0, -Head.TextureY * 1000);
        foreach (int side in Sides.Both)
        {
            c.Glow(side * 60, -38, 25, 13, [style.Blush.WithAlpha(80), style.Blush.WithAlpha(45), style.Blush.WithAlpha(0)], [0, 0.45f, 1]);
            // Eye shadow at the outer corner.
            var tone = style.Blush.Mix(new(200, 90, 100), 0.35f);
            c.Glow(side * (style.EyeX + style.EyeWidth * 0.28f), style.EyeY + style.EyeHeight * 0.30f, 26, 20, [tone.WithAlpha(60), tone.WithAlpha(0)], [0, 1]);
        }
        using var tip = Ink.Fill(new(235, 150, 130, 150));
        c.DrawOval(-0.5f, -37.5f, 2.6f, 1.5f, tip);
        using var shine = Ink.Fill(SKColors.White.WithAlpha(130));
        c.DrawOval(-1.6f, -31.5f, 1.3f, 1.7f, shine);
        fringeShadow(c);
        return picture;
    }

    /// The opening's outline; x runs from the inner (-) to the outer (+) corner.
    (SKPoint Inner, SKPoint Outer, SKPoint U1, SKPoint U2, SKPoint L1, SKPoint L2) Outline(Lids e)
    {
        float w = style.EyeWidth / 2, h = style.EyeHeight, tilt = style.Tilt + e.Tilt;
        float low = -h * 0.47f + e.Low * h;
        float top = Curve.Lerp(low + h * 0.1f, h * 0.53f, e.Open);
        float innerY = Curve.Lerp(low, top, 0.30f) - tilt * 0.5f;
        float outerY = Curve.Lerp(low, top, 0.46f) + tilt;
        SKPoint inner = new(-w, innerY);
        SKPoint outer = new(w, outerY);
        // Control points of the two cubic lids: a cubic reaches 3/4 of the way to its handles.
        float up(float y0) => y0 + (top - y0) * 1.32f;
        float dn(float y0) => y0 + (low - y0) * 1.30f;
        return (inner, outer,
            new(-w * 0.92f, up(innerY) - 1 + e.Sharp * -7), new(w * 0.62f, up(outerY) + 0.5f + e.Sharp * 1),
            new(w * 0.86f, dn(outerY) + 1), new(-w * 0.62f, dn(innerY)));
    }

    static SKPoint Cubic(SKPoint a, SKPoint b, SKPoint c, SKPoint d, float t)
    {
        float s = 1 - t;
        float k0 = s * s * s, k1 = 3 * s * s * t, k2 = 3 * s * t * t, k3 = t * t * t;
        return new(a.X * k0 + b.X * k1 + c.X * k2 + d.X * k3, a.Y * k0 + b.Y * k1 + c.Y * k2 + d.Y * k3);
    }

    void DrawWhite(SKCanvas c, Lids lids)
    {
        if (lids.Kind != LidKind.Open) return;
        var o = Outline(lids);
        using var path = new SKPathBuilder();
        path.MoveTo(o.Inner);
        path.CubicTo(o.U1, o.U2, o.Outer);
        path.CubicTo(o.L1, o.L2, o.Inner);
        path.Close();
        using var white = new SKPaint { IsAntialias = true };
        float top = style.EyeHeight * 0.53f;
        white.Shader = SKShader.CreateLinearGradient(new(0, top), new(0, -style.EyeHeight * 0.3f),
            [new(190, 186, 214), new(226, 224, 240), new(255, 254, 253)], [0.12f, 0.38f, 0.62f], SKShaderTileMode.Clamp);
        c.DrawPath(path, white);
    }

    void DrawLids(SKCanvas c, Lids lids)
    {
        if (lids.Kind == LidKind.Open) OpenLashes(c, lids);
        else ClosedLashes(c, lids);
    }

    void OpenLashes(SKCanvas c, Lids e)
    {
        var o = Outline(e);
        float w = style.EyeWidth / 2, t = style.LashThickness;
        var o1 = o.Outer;
        using var ink = new SKPaint { IsAntialias = true };
        ink.Shader = SKShader.CreateLinearGradient(new(-w, 0), new(w + 8, 0),
            [style.Lash.Mix(new(176, 84, 74), 0.55f), style.Lash, style.Lash, style.Lash.Mix(new(150, 60, 70), 0.35f)], [0, 0.32f, 0.85f, 1], SKShaderTileMode.Clamp);
        // A second, smaller lash below the wing.
        using (var small = new SKPathBuilder())
        {
            small.MoveTo(o1.X - 1.6f, o1.Y - 1.5f);
            small.QuadTo(o1.X + 3.0f, o1.Y - 2.2f, o1.X + 5.6f, o1.Y - 4.4f);
            small.QuadTo(o1.X + 2.0f, o1.Y - 4.6f, o1.X - 1.6f, o1.Y - 5.0f);
            small.Close();
            c.DrawPath(small, ink);
        }
        // Upper lash: thin at the inner corner, heavy outside, ending in a wing that curls up.
        using (var lash = new SKPathBuilder())
        {
            const int n = 28;
            lash.MoveTo(o.Inner.X - 1.8f, o.Inner.Y - 1.8f);
            for (int i = 0; i <= n; i++)
            {
                float f = i / (float)n;
                var p = Cubic(o.Inner, o.U1, o.U2, o.Outer, f);
                float th = t * (0.22f + 0.84f * Curve.Smooth(0, 0.62f, f) - 0.18f * Curve.Smooth(0.80f, 1, f));
                lash.LineTo(p.X + f * 1.2f, p.Y + th);
            }
            lash.CubicTo(o1.X + 3.4f, o1.Y + t * 0.52f, o1.X + 5.4f, o1.Y + t * 0.30f, o1.X + 8.6f, o1.Y + t * 0.62f);
            lash.CubicTo(o1.X + 6.2f, o1.Y - 0.8f, o1.X + 3.4f, o1.Y - 2.6f, o1.X - 0.8f, o1.Y - 3.2f);
            for (int i = n; i >= 0; i--)
            {
                float f = i / (float)n;
                var p = Cubic(o.Inner, o.U1, o.U2, o.Outer, f);
                lash.LineTo(p.X, p.Y - 1.1f * MathF.Sin(MathF.PI * f));
            }
            lash.Close();
            c.DrawPath(lash, ink);
        }
        // Crease of the lid.
        using (var crease = new SKPathBuilder())
        {
            const int n = 14;
            for (int i = 0; i <= n; i++)
            {
                float f = 0.22f + 0.66f * i / n;
                var p = Cubic(o.Inner, o.U1, o.U2, o.Outer, f);
                SKPoint q = new(p.X + 1, p.Y + t + 3.4f - MathF.Abs(f - 0.55f) * 2.5f);
                if (i == 0) crease.MoveTo(q); else crease.LineTo(q);
            }
            using var paint = Ink.Stroke(new(196, 112, 100, 170), 0.9f);
            c.DrawPath(crease, paint);
        }
        // Lower lash: only the outer half.
        using (var lower = new SKPathBuilder())
        {
            const int n = 16;
            for (int i = 0; i <= n; i++)
            {
                var p = Cubic(o.Outer, o.L1, o.L2, o.Inner, 0.04f + 0.62f * i / n);
                if (i == 0) lower.MoveTo(p); else lower.LineTo(p);
            }
            for (int i = n; i >= 0; i--)
            {
                float f = i / (float)n;
                var p = Cubic(o.Outer, o.L1, o.L2, o.Inner, 0.04f + 0.62f * f);
                lower.LineTo(p.X, p.Y - 1.9f * MathF.Sin(MathF.PI * MathF.Min(1, 0.25f + f)));
            }
            lower.Close();
            using var paint = Ink.Fill(style.Lash.Mix(new(190, 100, 90), 0.35f));
            c.DrawPath(lower, paint);
        }
    }

    void ClosedLashes(SKCanvas c, Lids e)
    {
        float w = style.EyeWidth / 2, t = style.LashThickness;
        float mid = e.Kind switch { LidKind.Happy => 10, LidKind.Soft => -17, _ => -7 };
        float ends = e.Kind switch { LidKind.Happy => -7, LidKind.Soft => -7, _ => -6 };
        float outer = ends + (style.Tilt + e.Tilt) * 0.7f;
        if (e.Kind == LidKind.Tight)
        {
            using var tight = new SKPathBuilder();
            tight.MoveTo(w * 0.9f, 8); tight.LineTo(-w * 0.65f, -3); tight.LineTo(w * 0.9f, -13);
            using var line = Ink.Stroke(style.Lash, t * 0.75f);
            c.DrawPath(tight, line);
            return;
        }
        SKPoint a = new(-w * 0.94f, ends), b = new(w, outer);
        float h = (mid - ends) * 1.33f;
        SKPoint c1 = new(-w * 0.5f, ends + h), c2 = new(w * 0.5f, outer + h);
        using var lash = new SKPathBuilder();
        const int n = 20;
        lash.MoveTo(a);
        for (int i = 1; i <= n; i++) lash.LineTo(Cubic(a, c1, c2, b, i / (float)n));
        lash.LineTo(b.X + 3.6f, b.Y + (e.Kind == LidKind.Soft ? -3.0f : -2.4f));
        for (int i = n; i >= 0; i--)
        {
            float f = i / (float)n;
            var p = Cubic(a, c1, c2, b, f);
            float th = t * 0.92f * MathF.Sin(MathF.PI * MathF.Min(0.93f, 0.08f + f * 0.8f));
            lash.LineTo(p.X, p.Y - th * (e.Kind == LidKind.Soft ? 1 : -1) * 0.9f);
        }
        lash.Close();
        using var paint = Ink.Fill(style.Lash);
        c.DrawPath(lash, paint);
        if (e.Kind == LidKind.Soft)
        {
            using var flick = Ink.Stroke(style.Lash, 1.5f);
            c.DrawLine(w * 0.62f, outer - 5.5f, w * 0.80f, outer - 10, flick);
            c.DrawLine(w * 0.25f, outer - 9.5f, w * 0.36f, outer - 14, flick);
        }
    }

    void DrawBrow(SKCanvas c, Brow b)
    {
        float w = style.EyeWidth / 2, y = style.EyeHeight * 0.53f + 12.5f + b.Raise;
        float tilt = style.BrowTilt;
        SKPoint p0 = new(-w * 0.78f, y - 1.8f + b.Inner - tilt), p3 = new(w * 1.02f, y - 4.2f - b.Inner * 0.35f + tilt);
        SKPoint p1 = new(-w * 0.30f, y + 6.4f * b.Arch + b.Inner * 0.45f), p2 = new(w * 0.45f, y + 8.2f * b.Arch);
        using var path = new SKPathBuilder();
        const int n = 18;
        // Moods show in thicker brows.
        float t = style.BrowThickness * (1.10f + MathF.Min(0.30f, MathF.Abs(b.Inner) * 0.035f));
        path.MoveTo(p0);
        for (int i = 0; i <= n; i++)
        {
            float f = i / (float)n;
            var p = Cubic(p0, p1, p2, p3, f);
            path.LineTo(p.X, p.Y + t * 0.55f * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * (0.18f + 0.80f * f))), 0.7f));
        }
        for (int i = n; i >= 0; i--)
        {
            float f = i / (float)n;
            var p = Cubic(p0, p1, p2, p3, f);
            path.LineTo(p.X, p.Y - t * 0.5f * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * (0.18f + 0.80f * f))), 0.7f));
        }
        path.Close();
        using var paint = Ink.Fill(style.Brow.Shade(0.80f));
        c.DrawPath(path, paint);
    }

    void DrawTear(SKCanvas c)
    {
        ToEye(c);
        float w = style.EyeWidth / 2, low = -style.EyeHeight * 0.47f;
        using var drop = new SKPathBuilder();
        drop.MoveTo(w * 0.45f, low + 1);
        drop.CubicTo(w * 0.75f, low - 8, w * 0.95f, low - 16, w * 0.60f, low - 18);
        drop.CubicTo(w * 0.25f, low - 16, w * 0.3f, low - 6, w * 0.45f, low + 1);
        using var fill = Ink.Fill(new(190, 230, 255, 210));
        using var edge = Ink.Stroke(new(110, 170, 225, 220), 0.8f);
        c.DrawPath(drop, fill);
        c.DrawPath(drop, edge);
        using var light = Ink.Fill(SKColors.White);
        c.DrawOval(w * 0.5f, low - 12, 1.3f, 2.2f, light);
    }

    void DrawBlush(SKCanvas c)
    {
        c.Glow(60, -39, 27, 15, [style.Blush.Mix(new(255, 96, 110), 0.45f).WithAlpha(150), style.Blush.WithAlpha(70), style.Blush.WithAlpha(0)], [0, 0.5f, 1]);
        using var line = Ink.Stroke(new(232, 96, 96, 170), 1.3f);
        for (int i = -1; i <= 1; i++) c.DrawLine(60 + i * 6, -42, 64 + i * 6, -35, line);
    }
}
