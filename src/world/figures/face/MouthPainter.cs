using SkiaSharp;

namespace Tessin.World;

/// One mouth, in millimetres on the face.
sealed class MouthPainter(SKCanvas c, FaceStyle style)
{
    readonly float w = style.MouthWidth / 2;
    static readonly SKColor ink = new(132, 58, 56);

    public void Draw(MouthKind kind)
    {
        c.Translate(0, -66);
        switch (kind)
        {
            case MouthKind.Smile: Line(1.6f, -2.6f); Lip(-6.4f); break;
            case MouthKind.Gentle: Line(2.4f, -3.4f, 1.15f); Lip(-7.0f); break;
            case MouthKind.Flat: Line(0, -0.8f, 0.75f); Lip(-5.6f); break;
            case MouthKind.Frown: Line(-2.2f, 2.2f, 0.8f); Lip(-5.4f, 2.8f); break;
            case MouthKind.Pout: Line(-1.6f, 2.0f, 0.5f); Lip(-4.4f, 2.2f); break;
            case MouthKind.Smug: Curves(new(-w * 0.7f, -0.8f), (new(-w * 0.3f, -2.6f), new(w * 0.4f, -2.2f), new(w * 0.95f, 2.6f))); Lip(-6.0f, 3); break;
            case MouthKind.Wave:
                Curves(new(-w, 0), (new(-w * 0.7f, 3.4f), new(-w * 0.45f, 3.0f), new(-w * 0.25f, 0)), (new(-w * 0.05f, -3), new(w * 0.15f, -3), new(w * 0.35f, 0)),
                    (new(w * 0.55f, 3), new(w * 0.8f, 2.6f), new(w, -1)));
                break;
            case MouthKind.Cat: Curves(new(-w, 2.2f), (new(-w * 0.85f, -3.6f), new(-w * 0.15f, -3.6f), new(0, 1.2f)),
                (new(w * 0.15f, -3.6f), new(w * 0.85f, -3.6f), new(w, 2.2f))); break;
            case MouthKind.Small: Round(3.6f, 2.8f, 4.4f, -4, 0.55f); break;
            case MouthKind.O: Round(5.6f, 4.2f, 9, -8, 0.8f); break;
            case MouthKind.U: Round(3.8f, 2.2f, 3.6f, -5, 0.5f); break;
            case MouthKind.I: Wide(0.85f, 1.6f, 0.6f, 0.60f, -5.4f, 2.6f, -6, 0.8f); break;
            case MouthKind.E: Wide(0.80f, 2.0f, 1.4f, 0.70f, -8, 2.2f, -7, 0.9f); break;
            case MouthKind.A: Wide(0.78f, 2.6f, 3.4f, 0.90f, -13, 2.4f, -10, 1); break;
            case MouthKind.Laugh: Wide(1.10f, 4.0f, 2.2f, 0.95f, -15, 2.8f, -11, 1.1f); break;
            case MouthKind.Grin: Wide(1.05f, 3.4f, 0.6f, 0.80f, -7.4f, 20, -20, 0); break;
            case MouthKind.Bite: Wide(0.90f, 0.4f, 2.2f, 0.85f, -4.8f, 20, -20, 0); break;
        }
    }

    void Line(float corner, float middle, float wide = 1) =>
        Curves(new(-w * wide, corner), (new(-w * wide * 0.5f, middle), new(w * wide * 0.5f, middle), new(w * wide, corner)));

    void Curves(SKPoint from, params ReadOnlySpan<(SKPoint, SKPoint, SKPoint)> pieces)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(from);
        foreach (var (a, b, end) in pieces) path.CubicTo(a, b, end);
        using var line = Ink.Stroke(ink, 1.8f);
        c.DrawPath(path, line);
    }

    void Lip(float y, float half = 3.6f)
    {
        c.Glow(0, y * 0.5f, half * 2.1f, -y * 0.72f, [style.Lip.WithAlpha(165), style.Lip.WithAlpha(0)], [0.35f, 1]);
        using var gloss = Ink.Fill(SKColors.White.WithAlpha(125));
        c.DrawOval(-0.8f, y * 0.62f, half * 0.42f, 0.7f, gloss);
    }

    void Round(float half, float top, float low, float tongueY, float tongue)
    {
        using var path = new SKPathBuilder();
        path.AddOval(new(-half, -low, half, top));
        Open(path, 0, tongueY, tongue);
    }

    /// An open mouth between a nearly straight upper edge and a round lower one.
    void Wide(float wide, float corner, float upper, float belly, float low, float teeth, float tongueY, float tongue)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(-w * wide, corner);
        path.CubicTo(-w * 0.45f, upper, w * 0.45f, upper, w * wide, corner);
        path.CubicTo(w * belly, low, -w * belly, low, -w * wide, corner);
        path.Close();
        Open(path, teeth, tongueY, tongue);
    }

    void Open(SKPathBuilder outline, float teeth, float tongueY, float tongue)
    {
        using var shape = outline.Detach();
        c.Scale(1.22f);
        using var inside = Ink.Fill(new(138, 42, 52));
        c.DrawPath(shape, inside);
        c.Save();
        c.ClipPath(shape, SKClipOperation.Intersect, true);
        using var flesh = Ink.Fill(new(240, 128, 128));
        if (tongue > 0) c.DrawOval(0, tongueY, w * 0.72f * tongue, 5.2f * tongue, flesh);
        using var white = Ink.Fill(new(255, 252, 250));
        if (teeth > 0) c.DrawRect(-30, shape.Bounds.Bottom - teeth, 60, teeth + 4, white);
        c.Restore();
        using var edge = Ink.Stroke(ink, 1.25f);
        c.DrawPath(shape, edge);
    }
}
