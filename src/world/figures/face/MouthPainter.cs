/*
 * Paints one mouth on a canvas whose y axis points up, so corners above the middle make a smile,
 * and the Bottom of a bounding box is the upper edge on the face. Draw moves the origin to the
 * mouth's place and picks the numbers for the kind. Closed mouths are bare strokes from Line or
 * Curves, some with Lip or Under below them. Open ones become an outline in Round, Shape or the
 * Bite case, and Open fills it with dark, tongue and teeth.
 */
using SkiaSharp;

namespace Tessin.World;

/// <summary>One mouth, in millimetres on the face.</summary>
sealed class MouthPainter(SKCanvas c, FaceStyle style)
{
    /// <summary>Half its width at rest. Strong feelings open small mouths, too.</summary>
    readonly float w = style.MouthWidth / 2, wider = style.MouthWidth * 0.28f + 8.5f;
    /// <summary>
    /// The lip's colour has no share in it at Lipstick 0 and a share of 0.6 at Lipstick 1.
    /// </summary>
    readonly SKColor ink = new SKColor(122, 44, 48).Mix(style.Lip.Shade(0.55f), style.Lipstick * 0.6f);

    /// <summary>
    /// The shift below isn't undone here, so a caller that goes on drawing has to save and restore
    /// the canvas around this call. A kind without a case draws nothing.
    /// </summary>
    public void Draw(MouthKind kind)
    {
        // A longer chin takes the mouth down with it: Chin 10 puts it at -67 instead of -64.
        c.Translate(0, -64 - style.Chin * 0.3f);
        switch (kind)
        {
            // The last number pulls at the curve and isn't reached. The middle of a cubic takes a
            // quarter from its ends and three quarters from its control points, here 0.25 * 1.8 -
            // 0.75 * 3.8 = -2.4.
            case MouthKind.Smile: Line(0.84f, 1.8f, -3.8f); Lip(); break;
            case MouthKind.Gentle: Line(0.98f, 2.8f, -5.2f); Lip(); break;
            case MouthKind.Flat: Line(0.62f, -0.2f, -0.8f); Lip(); break;
            case MouthKind.Frown: Line(0.86f, -4.2f, 5.0f); Lip(-8.5f); break;
            case MouthKind.Pout: Line(0.44f, -2.6f, 3.4f); Under(0.20f, -7.5f); break;
            case MouthKind.Smug: Curves(new(-w * 0.60f, -0.4f), (new(-w * 0.2f, -3.4f), new(w * 0.45f, -3.0f), new(w * 1.02f, 5.0f))); Lip(); break;
            case MouthKind.Wave:
                Curves(new(-w * 0.9f, -1), (new(-w * 0.68f, 4.6f), new(-w * 0.46f, 4.2f), new(-w * 0.26f, 0)), (new(-w * 0.06f, -4.2f), new(w * 0.14f, -4.2f),
                    new(w * 0.34f, 0)), (new(w * 0.54f, 4.2f), new(w * 0.76f, 4.4f), new(w * 0.92f, -1.4f)));
                break;
            case MouthKind.Cat:
                Curves(new(-w * 0.88f, 3.4f), (new(-w * 0.80f, -5.0f), new(-w * 0.14f, -5.0f), new(0, 1.6f)), (new(w * 0.14f, -5.0f), new(w * 0.80f, -5.0f),
                    new(w * 0.88f, 3.4f)));
                if (style.Fang) Fang(w * 0.46f, -2.6f);
                break;
            case MouthKind.Small: Round(4.6f, 3.4f, 5.0f); break;
            case MouthKind.O: Round(8.6f, 6.5f, 14); break;
            case MouthKind.Gasp: Round(11.6f, 9.5f, 21); break;
            case MouthKind.U: Round(4.4f, 3.0f, 4.4f); break;
            // With 0 for teeth, Open leaves out the fang as well.
            case MouthKind.Peep: Shape(0.52f, -5.6f, 7.4f, 0.54f, -7.0f, 0); break;
            case MouthKind.I: Shape(0.86f, 2.4f, 1.0f, 0.72f, -7.4f, 3.2f); break;
            case MouthKind.E: Shape(0.78f, 2.8f, 2.2f, 0.78f, -11, 3); break;
            case MouthKind.A: Shape(0.80f, 4.4f, 5.0f, 0.90f, -19, 3.4f); break;
            case MouthKind.Bliss: Shape(0.86f, 4.4f, 1.2f, 0.72f, -13, 2.8f); break;
            case MouthKind.Laugh: Shape(1.14f, 7.4f, 1.8f, 1.04f, -24, 4.6f); break;
            case MouthKind.Joy: Shape(1.36f, 10.4f, 3.4f, 1.26f, -30, 5.6f); break;
            case MouthKind.Shout: Shape(0.92f, 4.0f, 13, 1.40f, -25, 5.4f); break;
            case MouthKind.Sob: Shape(1.06f, -9.0f, 12, 0.90f, -11, 4); break;
            // The 40 is no length: from 20 up, Open paints clenched teeth.
            case MouthKind.Grin: Shape(1.16f, 6.2f, 0.6f, 0.90f, -13.5f, 40); break;
            case MouthKind.Clench: Shape(1.02f, -5.0f, 9.0f, 1.00f, -9.5f, 40); break;
            case MouthKind.Bite:
                // Shape knows only level corners and one curve to an edge. Here the corners lie at
                // 1.4 and 2.4, and either edge has two curves.
                using (var path = new SKPathBuilder())
                {
                    path.MoveTo(-w * 0.92f, 1.4f);
                    path.CubicTo(-w * 0.6f, 5.4f, -w * 0.3f, 0.2f, 0, 2.4f);
                    path.CubicTo(w * 0.3f, 4.8f, w * 0.6f, 0, w * 0.92f, 2.4f);
                    path.CubicTo(w * 0.8f, -5.6f, w * 0.3f, -3.0f, 0, -5.0f);
                    path.CubicTo(-w * 0.3f, -7.0f, -w * 0.8f, -3.8f, -w * 0.92f, 1.4f);
                    path.Close();
                    Open(path, 40);
                }
                break;
        }
    }

    /// <summary>A closed mouth: its corners, and the middle of the line between them.</summary>
    void Line(float wide, float corner, float middle) =>
        Curves(new(-w * wide, corner), (new(-w * wide * 0.55f, middle), new(w * wide * 0.55f, middle), new(w * wide, corner)));

    /// <summary>
    /// A piece starts where the one before it ended, so it brings only its two control points and
    /// its end.
    /// </summary>
    void Curves(SKPoint from, params ReadOnlySpan<(SKPoint, SKPoint, SKPoint)> pieces)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(from);
        foreach (var (a, b, end) in pieces) path.CubicTo(a, b, end);
        using var line = Ink.Stroke(ink, 2.5f);
        c.DrawPath(path, line);
    }

    /// <summary>The short shadow under a lower lip that is pushed out.</summary>
    void Under(float wide, float y)
    {
        using var line = Ink.Stroke(ink.WithAlpha(120), 1.6f);
        c.DrawLine(-w * wide, y, w * wide, y, line);
    }

    void Lip(float y = -7.0f)
    {
        var wide = w * (0.40f + 0.14f * style.Lipstick);
        // This has to fit a byte: 150 without lipstick, 240 at 1. Above about 1.16 it would pass
        // 255.
        var strength = (byte)(150 + 90 * style.Lipstick);
        c.Glow(0, y * 0.62f, wide, 3.4f + 0.8f * style.Lipstick, [style.Lip.WithAlpha(strength), style.Lip.WithAlpha((byte)(strength * 0.8f)), style.Lip.WithAlpha(0)],
            [0, 0.45f + 0.25f * style.Lipstick, 1]);
        using var gloss = Ink.Fill(SKColors.White.WithAlpha((byte)(110 + 90 * style.Lipstick)));
        c.DrawOval(-w * 0.06f, y * 0.62f, wide * 0.36f, 0.75f, gloss);
    }

    /// <summary>
    /// Plain millimetres, which don't follow the style's mouth width: Round(8.6, 6.5, 14) is 17.2
    /// wide and 20.5 high, most of it below the origin.
    /// </summary>
    void Round(float half, float top, float low)
    {
        using var path = new SKPathBuilder();
        path.AddOval(new(-half, -low, half, top));
        Open(path, 0);
    }

    /// <summary>An open mouth between two curves that meet in the corners; `belly` spreads the lower one.</summary>
    void Shape(float wide, float corner, float upper, float belly, float low, float teeth)
    {
        // `wider` grows more slowly than the mouth: a MouthWidth of 30 gives 16.9, where half the
        // width is 15. As in Line, `upper` and `low` only pull: Laugh's lower edge ends at 0.25 *
        // 7.4 - 0.84 * 24 = -18.3.
        using var path = new SKPathBuilder();
        path.MoveTo(-wider * wide, corner);
        path.CubicTo(-wider * wide * 0.5f, upper, wider * wide * 0.5f, upper, wider * wide, corner);
        path.CubicTo(wider * belly, low * 1.12f, -wider * belly, low * 1.12f, -wider * wide, corner);
        path.Close();
        Open(path, teeth);
    }

    /// <param name="teeth">how far the upper ones show; very far = clenched</param>
    void Open(SKPathBuilder outline, float teeth)
    {
        // Detach empties the builder, so the outline can't be used again by the caller.
        using var shape = outline.Detach();
        var box = shape.TightBounds;
        // Darkest under the upper lip, lighter towards the lower one.
        using var inside = Ink.Fade(new(0, box.Bottom), new(0, box.Top), [new(104, 24, 44), new(168, 50, 62)], [0.2f, 1]);
        c.DrawPath(shape, inside);
        // Tongue and teeth are simple ovals larger than what should be seen of them; the clip cuts
        // them to the mouth.
        c.Save();
        c.ClipPath(shape, SKClipOperation.Intersect, true);
        using var flesh = Ink.Fill(new(244, 128, 132));
        if (teeth < 20) c.DrawOval(0, box.Top + box.Height * 0.06f, box.Width * 0.34f, box.Height * 0.36f, flesh);
        using var white = Ink.Fill(new(255, 252, 250));
        // Clenched teeth fill the whole mouth, with a line where the rows meet. Otherwise an oval
        // centred 3 above the highest point hangs down. In Laugh that point is the corners, at
        // 7.4, so the teeth end at 10.4 - 8.6 = 1.8, and 1.4 of them show below the middle of the
        // lip at 3.2.
        if (teeth >= 20)
        {
            c.DrawPath(shape, white);
            using var line = Ink.Stroke(ink.WithAlpha(110), 1);
            c.DrawLine(box.Left, box.MidY - 0.5f, box.Right, box.MidY - 0.5f, line);
        }
        else if (teeth > 0) c.DrawOval(0, box.Bottom + 3, box.Width * 0.44f, teeth + 4, white);
        // The clip has to go before the fang and the edge, or the outer half of the edge's stroke
        // would be cut away.
        c.Restore();
        if (style.Fang && teeth > 0) Fang(box.Right * 0.52f, box.Bottom - box.Height * 0.20f);
        using var edge = Ink.Stroke(ink, 1.9f);
        c.DrawPath(shape, edge);
    }

    /// <summary>
    /// One tooth with its tip down, 4.2 below y; both callers put it on the side of positive x.
    /// </summary>
    void Fang(float x, float y)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(x - 2.6f, y + 1.6f);
        path.LineTo(x + 2.4f, y + 2.2f);
        path.LineTo(x + 0.4f, y - 4.2f);
        path.Close();
        using var white = Ink.Fill(SKColors.White);
        using var edge = Ink.Stroke(ink.WithAlpha(150), 0.7f);
        c.DrawPath(path, white);
        c.DrawPath(path, edge);
    }
}
