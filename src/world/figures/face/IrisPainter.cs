/*
 * Paints one iris in two passes on a canvas that the caller owns: Draw makes the body, Lights the
 * highlights. The kind picks the way: Blank, Spiral and Dot go to Comic and get no lights, while
 * the others are built up in layers, from the disc over glow and rays to a pupil or sign and the
 * shade of the lid. Both methods must be given the same kind, since nothing is remembered between
 * them.
 */
using SkiaSharp;

namespace Tessin.World;

/// <summary>The coloured part of one eye, on a square from -1 to 1, y downwards. Highlights are drawn apart: they stay while the eye moves.</summary>
sealed class IrisPainter(SKCanvas c, FaceStyle style)
{
    const float r = 0.94f;

    public void Draw(IrisKind kind)
    {
        if (kind is IrisKind.Blank or IrisKind.Spiral or IrisKind.Dot)
        {
            Comic(kind);
            return;
        }
        // This scale is not undone here: it shrinks the radius from 0.94 to about 0.68 and lasts
        // until the caller restores the canvas.
        if (kind is IrisKind.Small or IrisKind.Fierce) c.Scale(0.72f);
        // From the shade of the lid down to a glow in a second colour: that gives the eye its depth.
        using (var disc = Ink.Fade(new(0, -r), new(0, r), [style.IrisDark, style.IrisDark.Mix(style.Iris, 0.50f), style.Iris, style.Iris.Mix(style.IrisLight, 0.80f)],
            [0.08f, 0.36f, 0.62f, 1])) c.DrawCircle(0, 0, r, disc);
        // The clip holds the next layers inside the disc: the glow alone would reach down to y =
        // 0.66 + 0.56 = 1.22.
        c.Save();
        using (var round = new SKPathBuilder())
        {
            round.AddCircle(0, 0, r);
            using var clip = round.Detach();
            c.ClipPath(clip, SKClipOperation.Intersect, true);
        }
        c.Glow(0, 0.66f, 0.92f, 0.56f, [style.IrisLight.Mix(SKColors.White, 0.40f), style.IrisLight.WithAlpha(210), style.IrisLight.WithAlpha(0)], [0, 0.46f, 1]);
        Rays();
        if (kind is IrisKind.Star or IrisKind.Heart) Sign(kind);
        else Pupil();
        // Comes after the pupil so that the shade falls on it, too. The gradient is clear from y =
        // -0.02 on, so the rectangle's lower edge at 0.1 does not show.
        using (var lid = Ink.Fade(new(0, -r), new(0, -0.02f),
            [style.IrisDark.Mix(style.Lash, 0.70f).WithAlpha(250), style.IrisDark.Mix(style.Lash, 0.40f).WithAlpha(150), style.IrisDark.WithAlpha(0)],
            [0.10f, 0.52f, 1]))
            c.DrawRect(-1, -1, 2, 1.1f, lid);
        c.Restore();
        using var rim = Ink.Stroke(default, 0.10f);
        rim.Shader = SKShader.CreateLinearGradient(new(0, -r), new(0, r), [style.IrisDark.Mix(style.Lash, 0.6f), style.IrisDark, style.IrisDark.Mix(style.Iris, 0.45f)],
            [0, 0.5f, 1], SKShaderTileMode.Clamp);
        c.DrawCircle(0, 0, r - 0.04f, rim);
    }

    void Rays()
    {
        // The fixed seed gives every iris the same rays; another order of the random calls would
        // change the pattern.
        var random = new Random(7);
        for (var i = 0; i < 22; i++)
        {
            // A ray strays by at most 0.6 of its own 22nd of the circle, so neighbours never meet
            // or change places.
            var (s, k) = MathF.SinCos(MathF.Tau * (i + random.NextSingle() * 0.6f) / 22);
            var far = 0.60f + 0.20f * random.NextSingle();
            // With y downwards s is 1 at the bottom, so alpha rises from 5 at the top to 95 there,
            // towards the glow.
            using var ray = Ink.Stroke(style.IrisLight.Mix(SKColors.White, 0.2f).WithAlpha((byte)(50 + 45 * s)), 0.024f);
            c.DrawLine(k * 0.44f, s * 0.44f, k * far, s * far, ray);
        }
    }

    void Pupil()
    {
        var deep = style.IrisDark.Mix(SKColors.Black, 0.50f);
        var wide = style.Pupil switch { PupilKind.Slit => 0.20f, PupilKind.Ring => 0.30f, _ => 0.34f };
        var high = style.Pupil switch { PupilKind.Slit => 0.62f, PupilKind.Ring => 0.30f, _ => 0.44f };
        // The colour stays solid up to 0.82 of the radius and only then fades, which keeps the
        // pupil dark but soft at its edge.
        c.Glow(0, 0, wide, high, [deep, deep, deep.WithAlpha(0)], [0, 0.82f, 1]);
        if (style.Pupil != PupilKind.Ring) return;
        using var ring = Ink.Stroke(deep.WithAlpha(150), 0.07f);
        c.DrawCircle(0, 0, 0.52f, ring);
    }

    /// <summary>A star or a heart in place of the pupil.</summary>
    void Sign(IrisKind kind)
    {
        using var path = new SKPathBuilder();
        if (kind == IrisKind.Heart)
        {
            path.MoveTo(0, 0.52f);
            path.CubicTo(-0.95f, -0.05f, -0.52f, -0.66f, 0, -0.22f);
            path.CubicTo(0.52f, -0.66f, 0.95f, -0.05f, 0, 0.52f);
        }
        else
            for (var i = 0; i <= 10; i++)
            {
                // Steps of 36 degrees from the top, far and near in turn: five points at 0.62 with
                // notches at 0.27. Step 10 comes back to the first point.
                var (s, k) = MathF.SinCos(i * MathF.PI / 5);
                var far = i % 2 == 0 ? 0.62f : 0.27f;
                if (i == 0) path.MoveTo(s * far, -k * far);
                else path.LineTo(s * far, -k * far);
            }
        path.Close();
        using var fill = Ink.Fill(kind == IrisKind.Heart ? new(255, 92, 140) : new(255, 236, 150));
        using var edge = Ink.Stroke(style.IrisDark, 0.05f);
        c.DrawPath(path, fill);
        c.DrawPath(path, edge);
    }

    void Comic(IrisKind kind)
    {
        // Nothing is drawn for Blank, so its cell stays as it was.
        if (kind == IrisKind.Blank) return;
        using var ink = Ink.Fill(style.Lash);
        if (kind == IrisKind.Dot)
        {
            c.DrawCircle(0, 0, 0.26f, ink);
            return;
        }
        using var line = Ink.Stroke(style.Lash, 0.11f);
        using var path = new SKPathBuilder();
        path.MoveTo(0, 0);
        // The radius grows by 0.013 a step to 0.78, over 60 * 0.28 = 16.8 radians or about 2.7
        // turns. Turns lie about 0.29 apart, so the line of 0.11 does not run together.
        for (var i = 1; i <= 60; i++)
        {
            var (s, k) = MathF.SinCos(i * 0.28f);
            path.LineTo(k * i * 0.013f, s * i * 0.013f);
        }
        c.DrawPath(path, line);
    }

    public void Lights(IrisKind kind)
    {
        if (kind is IrisKind.Blank or IrisKind.Spiral or IrisKind.Dot) return;
        using var white = Ink.Fill(SKColors.White);
        using var soft = Ink.Fill(SKColors.White.WithAlpha(150));
        // Scales the three common lights alone; the extras in the switch below keep their size.
        var big = kind switch
        {
            IrisKind.Bright => 1.22f,
            IrisKind.Moved or IrisKind.Tearful => 1.32f,
            IrisKind.Sparkling => 1.12f,
            IrisKind.Small or IrisKind.Fierce => 0.62f,
            _ => 1
        };
        c.Save();
        // Turns the oval about its own centre, so it tilts without moving.
        c.RotateDegrees(-20, -0.36f, -0.40f);
        c.DrawOval(-0.36f, -0.40f, 0.25f * big, 0.27f * big, white);
        c.Restore();
        // A fierce eye keeps just the one light.
        if (kind == IrisKind.Fierce) return;
        c.DrawOval(0.42f, 0.30f, 0.13f * big, 0.13f * big, white);
        c.DrawCircle(0.24f, 0.58f, 0.060f * big, soft);
        switch (kind)
        {
            case IrisKind.Bright: c.DrawCircle(0.34f, -0.46f, 0.09f, white); break;
            // Angles run clockwise from the right, so 32 to 148 degrees is centred on 90, the
            // bottom of the oval.
            case IrisKind.Moved or IrisKind.Tearful or IrisKind.Melting:
                // Water stands along the lower lid.
                using (var water = Ink.Stroke(SKColors.White.WithAlpha(210), 0.10f)) c.DrawArc(new(-0.62f, -0.30f, 0.62f, 0.80f), 32, 116, false, water);
                c.DrawCircle(-0.38f, 0.34f, 0.11f, white);
                break;
            case IrisKind.Sparkling:
                foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(0.36f, -0.40f, 0.24f), (-0.46f, 0.34f, 0.17f), (0.02f, 0.62f, 0.14f)]) Spark(x, y,
                    size, white);
                break;
        }
    }

    void Spark(float x, float y, float size, SKPaint paint)
    {
        // Each side bends through the centre as its handle, which draws the sides inwards and
        // leaves four sharp points.
        using var path = new SKPathBuilder();
        path.MoveTo(x, y - size);
        path.QuadTo(x, y, x + size, y);
        path.QuadTo(x, y, x, y + size);
        path.QuadTo(x, y, x - size, y);
        path.QuadTo(x, y, x, y - size);
        c.DrawPath(path, paint);
    }
}
