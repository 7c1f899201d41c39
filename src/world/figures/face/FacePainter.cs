using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>Draws the sheets of one heroine's face; one unit of the canvas is a millimetre on the face, y upwards.</summary>
sealed class FacePainter(FaceStyle style, float scale = 1)
{
    /// <summary>Centre of the left iris and its two radii, as the shader sees them.</summary>
    public Vector4 Eyes => new(0.5f + style.EyeX / Head.Span, 0.5f - (style.EyeY + 0.5f - Head.TextureY * 1000) / Head.Span, style.EyeWidth * style.IrisSize / Head.Span,
        style.EyeHeight * 0.575f / Head.Span);

    public SKBitmap Lids() => Sheet.Lids.Paint(Features.Lids.Length, scale, (c, i) => { ToEye(c); new LidPainter(c, style, Features.Lids[i]).Draw(); });

    /// <summary>The opening of each pair of lids: the white of the eye, whose alpha cuts the iris.</summary>
    public SKBitmap Whites() => Sheet.Lids.Paint(Features.Lids.Length, scale / 2, (c, i) => { ToEye(c); new LidPainter(c, style, Features.Lids[i]).White(); });

    public SKBitmap Brows() => Sheet.Brows.Paint(Features.Brows.Length, scale, (c, i) => { ToEye(c); BrowPainter.Draw(c, style, Features.Brows[i]); });

    public SKBitmap Mouths() => Sheet.Mouths.Paint(Enum.GetValues<MouthKind>().Length, scale, (c, i) => new MouthPainter(c, style).Draw((MouthKind)i));

    public SKBitmap Irises() => Sheet.Irises.Paint(Enum.GetValues<IrisKind>().Length, scale, (c, i) => { c.Scale(1, -1); new IrisPainter(c, style).Draw((IrisKind)i); });

    public SKBitmap Lights() => Sheet.Irises.Paint(Enum.GetValues<IrisKind>().Length, scale,
        (c, i) => { c.Scale(1, -1); new IrisPainter(c, style).Lights((IrisKind)i); });

    /// <summary>Blushing cheeks, tears.</summary>
    public SKBitmap Marks() => Sheet.Marks.Paint(2, scale, (c, i) => { if (i == 0) DrawBlush(c); else DrawTear(c); });

    void ToEye(SKCanvas c) => c.Translate(style.EyeX, style.EyeY);

    /// <summary>Skin with blush, nose and the shadow of the fringe.</summary>
    public SKBitmap Skin(int size, Action<SKCanvas> fringeShadow)
    {
        var picture = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var c = new SKCanvas(picture);
        c.Clear(style.Skin);
        c.Translate(size / 2f, size / 2f);
        c.Scale(size / Head.Span, -size / Head.Span);
        c.Translate(0, -Head.TextureY * 1000);
        foreach (var side in Sides.Both)
        {
            c.Glow(side * 61, -40, 25, 14, [style.Blush.WithAlpha(92), style.Blush.WithAlpha(52), style.Blush.WithAlpha(0)], [0, 0.45f, 1]);
            // Warmth at the outer corner, and what she paints on her lids.
            var tone = style.Blush.Mix(new(200, 90, 100), 0.35f);
            float x = style.EyeX + style.EyeWidth * 0.28f, y = style.EyeY + style.EyeHeight * 0.30f;
            c.Glow(side * x, y, 26, 20, [tone.WithAlpha(56), tone.WithAlpha(0)], [0, 1]);
            if (style.Shadow.Alpha > 0)
                c.Glow(side * (x - 3), y + 5, 32, 16, [style.Shadow.WithAlpha(130), style.Shadow.WithAlpha(90), style.Shadow.WithAlpha(0)], [0, 0.5f, 1]);
        }
        // The nose is a small shade and a smaller light.
        using var tip = Ink.Fill(style.Skin.Mix(new(214, 96, 84), 0.55f).WithAlpha(190));
        using (var shade = new SKPathBuilder())
        {
            shade.MoveTo(-3.2f, -37.2f);
            shade.QuadTo(0.2f, -40.6f, 3.0f, -37.0f);
            shade.QuadTo(0.2f, -38.4f, -3.2f, -37.2f);
            shade.Close();
            c.DrawPath(shade, tip);
        }
        using var shine = Ink.Fill(SKColors.White.WithAlpha(150));
        c.DrawOval(-1.8f, -31.0f, 1.4f, 2.0f, shine);
        style.Marks?.Invoke(c);
        fringeShadow(c);
        return picture;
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
        for (var i = -1; i <= 1; i++) c.DrawLine(60 + i * 6, -42, 64 + i * 6, -35, line);
    }
}
