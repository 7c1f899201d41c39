using SkiaSharp;

namespace Tessin.World;

/// <summary>
/// Paints one cell of an atlas, at scale 1 in pixels from the upper left. Where a share is asked for, it runs from 0 to 1
/// across the cell. Paint may run over the edges.
/// </summary>
/// <param name="stretch">how much higher the figure wears what is painted here; motifs are drawn that much lower</param>
sealed class Brush(SKCanvas canvas, float width, float height, float stretch = 1)
{
    const float over = 8;

    public SKCanvas Canvas => canvas;
    public float W => width;
    public float H => height;
    public float Mid => width / 2;

    public void Fill(SKColor color) => canvas.Clear(color);

    /// <summary>From top to bottom.</summary>
    public void Fill(SKColor top, SKColor low)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, 0), new(0, height), [top, low], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    /// <summary>A level band between two shares of the height.</summary>
    public void Band(float from, float to, SKColor color) => Rect(-over, from * height, width + 2 * over, (to - from) * height, color);

    /// <summary>A level band along the lower edge, or a little above it.</summary>
    public void Hem(float high, SKColor color, float above = 0) => Rect(-over, height - above - high, width + 2 * over, high + (above == 0 ? over : 0), color);

    /// <summary>A level band along the upper edge, or a little below it.</summary>
    public void Head(float high, SKColor color, float below = 0) => Rect(-over, below == 0 ? -over : below, width + 2 * over, high + (below == 0 ? over : 0), color);

    /// <summary>An upright band between two shares of the width.</summary>
    public void Bar(float from, float to, SKColor color) => Rect(from * width, -over, (to - from) * width, height + 2 * over, color);

    /// <summary>The same band along both upright edges.</summary>
    public void Edges(float wide, SKColor color, float inside = 0)
    {
        foreach (var x in (ReadOnlySpan<float>)[inside == 0 ? -over : inside, width - inside - wide]) Rect(x, -over, wide + (inside == 0 ? over : 0),
            height + 2 * over, color);
    }

    public void Rect(float x, float y, float w, float h, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawRect(x, y, w, h, paint);
    }

    public void Frame(float x, float y, float w, float h, SKColor color, float wide, float round = 0)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = wide };
        canvas.DrawRoundRect(x, y, w, h, round, round, paint);
    }

    public void Line(float x0, float y0, float x1, float y1, SKColor color, float wide)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = wide, StrokeCap = SKStrokeCap.Round };
        canvas.DrawLine(x0, y0, x1, y1, paint);
    }

    /// <summary>An upright line from top to bottom.</summary>
    public void Seam(float x, SKColor color, float wide = 2, float from = 0) => Line(x, from * height, x, height, color, wide);

    /// <summary>Evenly spread upright lines: knitted cloth.</summary>
    public void Ribs(int count, SKColor color, float wide = 1.4f) { for (var i = 0; i < count; i++) Seam(width * (i + 0.5f) / count, color, wide); }

    /// <summary>Slanting lines one below the other: bandages, wound grips.</summary>
    public void Wraps(float step, float slant, SKColor color,
        float wide = 2)
    { for (var y = -step * 2; y < height; y += step) Line(0, y, width, y + slant, color, wide); }

    public void Dot(float x, float y, float rx, float ry, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawOval(x, y, rx, ry, paint);
    }

    /// <summary>An oval turned clockwise by an angle: petals and leaves.</summary>
    public void Petal(float x, float y, float degrees, float rx, float ry, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        Dot(0, 0, rx, ry, color);
        canvas.Restore();
    }

    /// <summary>Draws a motif around a place, so that it keeps its shape on the figure.</summary>
    void Motif(float x, float y, Action draw)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(1, 1 / stretch);
        draw();
        canvas.Restore();
    }

    /// <summary>Five petals and a heart.</summary>
    public void Blossom(float x, float y, float size, SKColor petal, SKColor heart) => Motif(x, y, () =>
    {
        for (var i = 0; i < 5; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 5);
            Petal(s * size * 0.55f, -c * size * 0.55f, i * 72, size * 0.38f, size * 0.48f, petal);
        }
        Dot(0, 0, size * 0.22f, size * 0.22f, heart);
    });

    /// <summary>A star with four points.</summary>
    public void Star(float x, float y, float size, SKColor color) => Motif(x, y, () =>
    {
        using var path = new SKPathBuilder();
        path.MoveTo(0, -size);
        path.QuadTo(0, 0, size, 0);
        path.QuadTo(0, 0, 0, size);
        path.QuadTo(0, 0, -size, 0);
        path.QuadTo(0, 0, 0, -size);
        Draw(path, color);
    });

    public void Flake(float x, float y, float size, SKColor color) => Motif(x, y, () =>
    {
        for (var i = 0; i < 3; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.PI / 3);
            Line(-s * size, -c * size, s * size, c * size, color, size * 0.22f);
        }
    });

    /// <summary>Half rings inside each other: the pattern of waves.</summary>
    public void Ripple(float x, float y, float size, SKColor color) => Motif(x, y, () =>
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = size * 0.12f };
        for (var i = 3; i > 0; i--) canvas.DrawArc(new(-size * i / 3, -size * i / 3, size * i / 3, size * i / 3), 180, 180, false, paint);
    });

    /// <summary>The head of a cat.</summary>
    public void Cat(float x, float y, float size, SKColor color) => Motif(x, y, () =>
    {
        Dot(0, 0, size, size * 0.85f, color);
        foreach (var s in Sides.Both) Shape(color, new(s * size * 0.15f, -size * 0.6f), new(s * size * 0.95f, -size * 1.15f), new(s * size * 0.95f, -size * 0.1f));
        foreach (var s in Sides.Both) Dot(s * size * 0.38f, 0, size * 0.11f, size * 0.15f, color.Shade(0.4f));
    });

    /// <summary>Darkens towards the lower edge.</summary>
    public void Shade(SKColor low, float from)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, from * height), new(0, height), [low.WithAlpha(0), low], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(-over, from * height, width + 2 * over, height + over, paint);
    }

    /// <summary>A twig with leaves on both sides, growing up from its foot.</summary>
    public void Twig(float x, float foot, float high, int leaves, SKColor leaf, SKColor? stem, float size = 8, float lean = 50)
    {
        if (stem is { } color) Line(x, foot, x, foot - high, color, size * 0.35f);
        for (var i = 0; i < leaves; i++)
            foreach (var s in Sides.Both)
                Petal(x + s * size * 0.85f, foot - high * (i + 0.6f) / leaves, s * lean, size * 0.5f, size, leaf);
    }

    /// <summary>Buttons one below the other.</summary>
    public void Buttons(float x, float from, float to, int count, SKColor color, float size = 4)
    {
        for (var i = 0; i < count; i++) Dot(x, height * Curve.Lerp(from, to, count == 1 ? 0 : i / (count - 1f)), size, size * 1.15f, color);
    }

    public void Shape(SKColor color, params ReadOnlySpan<SKPoint> points)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        foreach (var p in points[1..]) path.LineTo(p);
        path.Close();
        Draw(path, color);
    }

    public void Draw(SKPathBuilder path, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        using var shape = path.Snapshot();
        canvas.DrawPath(shape, paint);
    }

    /// <summary>A fold that is broad at its start and runs out.</summary>
    public void Crease(float x0, float y0, float x1, float y1, SKColor cloth, float wide = 3)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(x0, y0 - wide / 2);
        path.QuadTo((x0 + x1) / 2, (y0 + y1) / 2 - wide, x1, y1);
        path.QuadTo((x0 + x1) / 2, (y0 + y1) / 2 + wide * 0.6f, x0, y0 + wide / 2);
        path.Close();
        Draw(path, cloth.Shade(0.925f).Mix(new(150, 130, 190), 0.10f));
    }

    /// <summary>The same crease on both sides; x is a share of the width from the middle.</summary>
    public void Creases(float x0, float y0, float x1, float y1, SKColor cloth, float wide = 5)
    {
        foreach (var s in Sides.Both) Crease(Mid + s * x0 * width, y0, Mid + s * x1 * width, y1, cloth, wide);
    }

    /// <summary>Shadow lines in the valleys of pleated cloth; they match the folds of the mesh.</summary>
    public void Pleats(int count, SKColor color, float from = 0.12f)
    {
        for (var i = 0; i < count; i++)
        {
            float x = width * (i + 0.5f) / count, half = width / count * 0.20f;
            Shape(color.Shade(0.80f), new(x - half * 0.1f, height * from), new(x + half * 0.1f, height * from), new(x + half, height + over),
                new(x - half * 0.4f, height + over));
            Line(x - half * 0.42f, height + over, x, height * from, color.Shade(0.62f), 2);
        }
    }

    /// <summary>Soft shade in the valleys of hanging cloth, wider towards the hem.</summary>
    public void Drapes(int count, SKColor color, float from = 10)
    {
        if (count == 0) return;
        var dark = color.Shade(0.86f).Mix(new(120, 100, 170), 0.06f);
        var i = 0;
        foreach (var u in Folds.Valleys(count))
        {
            float start = from + (height - from) * (0.06f + 0.22f * (i * 7 % 5) / 5f), half = width / count * (0.15f + 0.05f * (i * 3 % 4) / 4f),
            lean = half * (i++ % 2 == 0 ? 0.25f : -0.25f);
            foreach (var x in (ReadOnlySpan<float>)[u * width, u * width - width, u * width + width])
            {
                if (x < -half || x > width + half) continue;
                using var path = new SKPathBuilder();
                path.MoveTo(x - lean, start);
                path.QuadTo(x - half * 0.30f, (start + height) / 2, x - half + lean, height + over);
                path.LineTo(x + half * 0.75f + lean, height + over);
                path.QuadTo(x + half * 0.12f, (start + height) / 2, x - lean, start);
                Draw(path, dark);
            }
        }
    }

    /// <summary>Crossing stripes.</summary>
    public void Checks(int count, SKColor color)
    {
        var step = width / count;
        for (var i = 0; i < count; i++) Rect(i * step, -over, step * 0.45f, height + 2 * over, color);
        for (float y = 0; y < height; y += step) Rect(-over, y, width + 2 * over, step * 0.45f, color);
    }

    /// <summary>Scattered marks, the same on every build.</summary>
    public void Scatter(int count, int seed, Action<float, float, Random> mark)
    {
        var random = new Random(seed);
        for (var i = 0; i < count; i++) mark(width * random.NextSingle(), height * random.NextSingle(), random);
    }
}
