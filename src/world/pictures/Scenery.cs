/*
 * Paints backgrounds and foregrounds in layers on a canvas that it is given and does not dispose.
 * Its layer methods return the same Scenery, so calls are chained, and what is called later is
 * painted over what came before. The random choices come from one generator seeded in the
 * constructor: the same seed and calls give the same picture, but a call that draws numbers shifts
 * those after it when it is added, removed or moved. Soft runs other calls in a blurred layer,
 * while Petal, Leaf and the other static shapes draw around the origin, as Drift needs it to
 * place, turn and squeeze each piece.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Paints what lies behind and before a heroine on a picture of 720 units width. Layers may be out of focus.</summary>
sealed class Scenery(SKCanvas canvas, float height, int seed)
{
    public const float W = 720;
    readonly Random random = new(seed);

    public SKCanvas Canvas => canvas;
    public float H => height;
    /// <summary>How far everything is out of focus: 1 behind a portrait, less where the place itself is the picture.</summary>
    public float Depth { get; init; } = 1;

    float Some(float from, float to) => from + (to - from) * random.NextSingle();

    static SKPaint Fill(SKColor c, float blur = 0) => new()
    {
        Color = c, IsAntialias = true,
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null
    };

    /// <summary>Everything painted inside is out of focus.</summary>
    public Scenery Soft(float blur, Action<Scenery> paint)
    {
        blur *= Depth;
        // Nothing clear comes in from outside the picture.
        using var filter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Mirror, null, new(0, 0, W, height));
        using var layer = new SKPaint { ImageFilter = filter };
        // The layer gathers all that `paint` draws and is blurred as one picture at Restore, so
        // overlapping shapes melt together instead of each getting a soft rim. The filter and the
        // layer's paint must live until then, and `paint` has to restore whatever it saves itself,
        // as the one Restore here closes one level.
        canvas.SaveLayer(layer);
        paint(this);
        canvas.Restore();
        return this;
    }

    public Scenery Sky(params SKColor[] colors)
    {
        using var paint = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, height), colors, SKShaderTileMode.Clamp), IsDither = true };
        canvas.DrawPaint(paint);
        return this;
    }

    /// <summary>A glow that adds light.</summary>
    public Scenery Glow(float x, float y, float radius, SKColor color, float strength = 1)
    {
        // Screen can lighten what is below but not darken it. The strength falls to 45% at 0.35 of
        // the radius and to 0 at the edge, so the circle shows no rim.
        using var paint = new SKPaint
        {
            BlendMode = SKBlendMode.Screen,
            Shader = SKShader.CreateRadialGradient(new(x, y), radius, [color.Fade(strength), color.Fade(strength * 0.45f), color.Fade(0)], [0, 0.35f, 1],
                SKShaderTileMode.Clamp),
        };
        canvas.DrawCircle(x, y, radius, paint);
        return this;
    }

    public Scenery Disc(float x, float y, float radius, SKColor color)
    {
        using var paint = Fill(color);
        canvas.DrawCircle(x, y, radius, paint);
        return this;
    }

    public Scenery Moon(float x, float y, float radius, SKColor color)
    {
        // The glow comes first, or it would lighten the disc too. The craters' places and sizes
        // are shares of the radius, and the furthest reach about 0.65 of it, so they stay on the
        // disc.
        Glow(x, y, radius * 4, color, 0.55f).Disc(x, y, radius, color);
        foreach (var (dx, dy, r) in (ReadOnlySpan<(float, float, float)>)[(-0.3f, -0.2f, 0.20f), (0.25f, 0.3f, 0.26f), (0.35f, -0.35f, 0.12f),
            (-0.1f, 0.5f, 0.14f)]) Disc(x + dx * radius, y + dy * radius, r * radius, color.Shade(0.92f));
        return this;
    }

    public Scenery Stars(int count, SKColor color, float low = 0.8f)
    {
        for (var i = 0; i < count; i++)
        {
            // The sixth power keeps most stars tiny: 0.5 gives a size of 1.08. Sizes above 3 need
            // a number over 0.86, so about one in seven becomes a pointed star and the rest are
            // dots.
            float size = 1 + 5 * MathF.Pow(random.NextSingle(), 6), x = Some(0, W), y = Some(0, height * low);
            if (size > 3) new Brush(canvas, W, height).Star(x, y, size * 2.2f, color);
            else Disc(x, y, size * 0.8f, color.Fade(Some(0.3f, 1)));
        }
        return this;
    }

    /// <summary>Heaps of cloud along a height.</summary>
    public Scenery Clouds(float y, float size, SKColor light, SKColor shade, int count = 4)
    {
        for (var i = 0; i < count; i++)
        {
            float x = W * (i + Some(0.1f, 0.9f)) / count, s = size * Some(0.7f, 1.3f);
            // The shaded heap is painted first and a little lower, so the light one leaves its
            // underside in view. Seven discs make a heap, the largest and highest in the middle,
            // smaller and lower ones to both sides.
            foreach (var (color, down) in new[] { (shade, s * 0.14f), (light, 0f) })
                for (var k = -3; k <= 3; k++) Disc(x + k * s * 0.42f, y + down - s * 0.18f * (3 - Math.Abs(k)) + s * 0.3f, s * (0.52f - 0.07f * Math.Abs(k)), color);
        }
        return this;
    }

    /// <summary>A line of hills, woods or rooftops: `rough` from soft to jagged.</summary>
    public Scenery Ridge(float y, float high, float wave, SKColor color, SKColor? low = null, float rough = 0)
    {
        using var path = new SKPathBuilder();
        var phase = Some(0, 6);
        path.MoveTo(0, height);
        // The bracket runs from 0 to 1, as 0.5 - 0.35 - 0.15 = 0, so the line stays between `y`
        // and `y - high`, and `rough` lifts each point by up to that much more. A number is drawn
        // even when `rough` is 0, so later choices don't depend on it. Steps of 6 end exactly on
        // W, 120 * 6 = 720, and the shape closes at the right edge.
        for (float x = 0; x <= W; x += 6) path.LineTo(x, y - high * (0.5f + 0.35f * MathF.Sin(x / W * wave + phase)
            + 0.15f * MathF.Sin(x / W * wave * 2.7f + phase * 2)) - rough * random.NextSingle());
        path.LineTo(W, height);
        path.Close();
        using var shape = path.Detach();
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, y - high), new(0, y + (height - y) * 0.8f), [color, low ?? color], SKShaderTileMode.Clamp)
        };
        canvas.DrawPath(shape, paint);
        return this;
    }

    public Scenery Ground(float y, SKColor far, SKColor near)
    {
        using var paint = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, y), new(0, height), [far, near], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, y, W, height - y, paint);
        return this;
    }

    /// <summary>Trunks that go up out of the picture, with foliage above.</summary>
    public Scenery Wood(int count, SKColor trunk, SKColor leaves, float foot)
    {
        for (var i = 0; i < count; i++)
        {
            float x = W * (i + Some(0.1f, 0.9f)) / count, wide = Some(18, 44);
            using var paint = Fill(trunk.Shade(Some(0.8f, 1.15f)));
            canvas.DrawRect(x - wide / 2, 0, wide, foot + Some(-20, 20), paint);
        }
        // Foliage comes last to cover the trunks' upper ends. It reaches 30 past both sides and 60
        // above the picture, so that the edges are not left thin.
        for (var i = 0; i < count * 9; i++) Disc(Some(-30, W + 30), Some(-60, height * 0.24f), Some(30, 80), leaves.Shade(Some(0.72f, 1.25f)));
        return this;
    }

    /// <summary>A tree in blossom reaching in from a side.</summary>
    public Scenery Branch(int side, float y, SKColor wood, SKColor blossom, int count = 46)
    {
        // `side` has to be -1 or 1: -1 starts at x = -20 and goes right, 1 starts at 740 and goes
        // left. The start lies outside, so the cut end of the branch is not seen.
        float from = side < 0 ? -20 : W + 20, way = -side;
        using var paint = new SKPaint { Color = wood, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 16, StrokeCap = SKStrokeCap.Round };
        using var path = new SKPathBuilder();
        path.MoveTo(from, y);
        path.CubicTo(from + way * 130, y - 30, from + way * 220, y + 30, from + way * 380, y - 40);
        using var line = path.Detach();
        canvas.DrawPath(line, paint);
        var brush = new Brush(canvas, W, height);
        for (var i = 0; i < count; i++)
        {
            // The root pushes blossoms towards the tip: half of them get a t above 0.71.
            var t = MathF.Sqrt(random.NextSingle());
            brush.Blossom(from + way * 400 * t + Some(-30, 30), y + Some(-70, 60), Some(12, 24), blossom.Shade(Some(0.9f, 1.08f)), Hex(0xFFE9A8));
        }
        return this;
    }

    /// <summary>Clusters of wisteria that hang from above.</summary>
    public Scenery Wisteria(int count, SKColor color)
    {
        for (var i = 0; i < count; i++)
        {
            float x = W * (i + Some(0, 1)) / count, length = Some(120, 330);
            for (float y = -10; y < length; y += 13)
            {
                // The cluster narrows from 26 at the top to about 4 at its tip, as 26 * 0.15 =
                // 3.9.
                var wide = 26 * (1 - y / length * 0.85f);
                for (var k = 0; k < 3; k++) Disc(x + Some(-wide, wide), y + Some(-5, 5), Some(6, 11), color.Mix(SKColors.White, Some(0, 0.5f)));
            }
        }
        return this;
    }

    /// <summary>Rows of houses with lit or dark windows.</summary>
    public Scenery Houses(float foot, float high, SKColor wall, SKColor roof, SKColor window, int count = 5)
    {
        for (var i = 0; i < count; i++)
        {
            // Six per cent more than its share lets each house overlap the next, so no sky shows
            // between the walls: with five, houses are 153 wide and begin 144 apart.
            float wide = W / count * 1.06f, x = W * i / count - 6, up = high * Some(0.65f, 1);
            var color = wall.Shade(Some(0.86f, 1.08f));
            using (var paint = Fill(color)) canvas.DrawRect(x, foot - up, wide, up + 40, paint);
            new Brush(canvas, W, height).Shape(roof.Shade(Some(0.85f, 1.1f)), new(x - 12, foot - up), new(x + wide / 2, foot - up - wide * 0.42f),
                new(x + wide + 12, foot - up));
            for (var wy = foot - up + 26; wy < foot - 60; wy += 74)
                foreach (var wx in (ReadOnlySpan<float>)[0.24f, 0.62f])
                {
                    using var pane = Fill(random.Next(4) == 0 ? color.Shade(0.7f) : window);
                    canvas.DrawRoundRect(x + wide * wx - 6, wy, 32, 44, 5, 5, pane);
                }
        }
        return this;
    }

    /// <summary>Shelves along a wall; `goods` paints what stands on them at a place, above the board.</summary>
    public Scenery Shelves(float top, float low, int rows, SKColor wall, SKColor board, Action<Scenery, float, float, Random> goods, float step = 46)
    {
        using (var paint = Fill(wall)) canvas.DrawRect(0, 0, W, height, paint);
        for (var r = 1; r <= rows; r++)
        {
            // r starts at 1, so no board lies at `top` itself: top 100, low 700 and three rows
            // give 300, 500 and 700.
            var y = top + (low - top) * r / rows;
            // The goods come before their board, which covers their lower ends. `goods` gets the
            // scene's own generator, so what it draws from it shifts later layers. `step` must be
            // above 0 or the loop does not end.
            for (var x = 24 + Some(0, 20); x < W; x += step * Some(0.8f, 1.2f)) goods(this, x, y, random);
            using var wood = Fill(board);
            canvas.DrawRect(0, y, W, 14, wood);
            using var shade = Fill(SKColors.Black.Fade(0.16f), 5);
            canvas.DrawRect(0, y + 14, W, 12, shade);
        }
        return this;
    }

    public Scenery Box(float x, float y, float w, float h, SKColor color, float round = 4)
    {
        using var paint = Fill(color);
        canvas.DrawRoundRect(x, y, w, h, round, round, paint);
        return this;
    }

    /// <summary>A tall window with panes and the light that falls through it.</summary>
    public Scenery Window(float x, float y, float w, float h, SKColor frame, SKColor light, int across = 2, int down = 3)
    {
        Glow(x + w / 2, y + h / 2, h * 0.9f, light, 0.6f).Box(x - 12, y - 12, w + 24, h + 24, frame, 10).Box(x, y, w, h, light);
        for (var i = 1; i < across; i++) Box(x + w * i / across - 4, y, 8, h, frame, 0);
        for (var i = 1; i < down; i++) Box(x, y + h * i / down - 4, w, 8, frame, 0);
        return this;
    }

    /// <summary>Beams that fan out from a place.</summary>
    public Scenery Rays(float x, float y, SKColor color, float strength = 0.35f, int count = 9, float from = 20, float to = 160)
    {
        for (var i = 0; i < count; i++)
        {
            // Each beam keeps its middle in its own slice of the fan, 15.6 degrees with the
            // defaults. As y runs down, 90 degrees point straight down, and the default fan from
            // 20 to 160 falls from above.
            float a = Curve.Degrees(from + (to - from) * (i + Some(0.2f, 0.8f)) / count), half = Curve.Degrees(Some(1.5f, 5));
            using var path = new SKPathBuilder();
            path.MoveTo(x, y);
            // The beam's end at 1900 is not seen, because the shader has already faded to nothing
            // at 1250.
            foreach (var edge in (ReadOnlySpan<float>)[a - half, a + half]) path.LineTo(x + MathF.Cos(edge) * 1900, y + MathF.Sin(edge) * 1900);
            path.Close();
            using var beam = path.Detach();
            using var paint = new SKPaint
            {
                BlendMode = SKBlendMode.Screen, IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10),
                Shader = SKShader.CreateRadialGradient(new(x, y), 1250, [color.Fade(strength), color.Fade(0)], SKShaderTileMode.Clamp),
            };
            canvas.DrawPath(beam, paint);
        }
        return this;
    }

    /// <summary>Lights out of focus.</summary>
    public Scenery Bokeh(int count, float top, float low, float size, params SKColor[] colors) => Bokeh(count, top, low, size, default, colors);

    /// <summary>Lights out of focus in front of somebody: on a face they would be stains.</summary>
    public Scenery Bokeh(int count, float top, float low, float size, SKRect clear, params SKColor[] colors)
    {
        for (var i = 0; i < count; i++)
        {
            float x = Some(0, W), y = Some(top, low), r = size * Some(0.4f, 1.2f);
            var color = colors[random.Next(colors.Length)];
            // A little brighter towards the edge, which is soft: a hard one would make a bubble of it.
            var strength = Some(0.14f, 0.42f);
            // The numbers are drawn before this test, so a skipped light uses as many as a painted
            // one and another `clear` does not move the rest. The light's centre decides. An empty
            // rectangle contains no point, so the overload without `clear` skips nothing.
            if (clear.Contains(x, y)) continue;
            using var paint = new SKPaint
            {
                BlendMode = SKBlendMode.Screen, IsAntialias = true,
                Shader = SKShader.CreateRadialGradient(new(x, y), r, [color.Fade(strength * 0.8f), color.Fade(strength), color.Fade(strength * 1.2f), color.Fade(0)],
                    [0, 0.6f, 0.84f, 1], SKShaderTileMode.Clamp),
            };
            canvas.DrawCircle(x, y, r, paint);
        }
        return this;
    }

    /// <summary>Petals, leaves or snow in the air; nearer ones are larger and softer. Faces stay free: nothing near falls inside `clear`.</summary>
    public Scenery Drift(int count, float size, SKRect clear, Action<SKCanvas, float, SKColor> shape, params SKColor[] colors)
    {
        for (var i = 0; i < count; i++)
        {
            // The power 2.2 makes near pieces rare: `near` passes 0.45, where blurring begins, for
            // about three in ten. Sizes run from 0.35 to 2.25 times `size`.
            float near = MathF.Pow(random.NextSingle(), 2.2f), x = Some(-20, W + 20), y = Some(-20, height + 20), s = size * (0.35f + 1.9f * near);
            // Here a skipped piece leaves the numbers for its turn, squeeze and colour undrawn, so
            // another `clear` also changes the pieces after it.
            if (clear.Contains(x, y)) continue;
            using var filter = near > 0.45f ? SKImageFilter.CreateBlur(near * 5, near * 5) : null;
            using var layer = new SKPaint { ImageFilter = filter };
            // Only near pieces pay for a layer of their own, and both ways save one level, so a
            // single Restore fits.
            if (filter != null) canvas.SaveLayer(layer);
            else canvas.Save();
            // Points pass through these in reverse: the shape is squeezed along its own y, then
            // turned, then moved. That is why `shape` has to draw around the origin.
            canvas.Translate(x, y);
            canvas.RotateDegrees(Some(0, 360));
            canvas.Scale(1, Some(0.45f, 1));
            shape(canvas, s, colors[random.Next(colors.Length)]);
            canvas.Restore();
        }
        return this;
    }

    public static void Petal(SKCanvas c, float size, SKColor color)
    {
        using var path = new SKPathBuilder();
        // The tip points down at `size`; the notch at -0.5 lies between two lobes that end at
        // -0.75, and the second curve mirrors the first.
        path.MoveTo(0, size);
        path.CubicTo(-size * 1.1f, size * 0.2f, -size * 0.7f, -size, -size * 0.12f, -size * 0.75f);
        path.LineTo(0, -size * 0.5f);
        path.LineTo(size * 0.12f, -size * 0.75f);
        path.CubicTo(size * 0.7f, -size, size * 1.1f, size * 0.2f, 0, size);
        using var paint = Fill(color);
        c.DrawPath(path, paint);
    }

    public static void Leaf(SKCanvas c, float size, SKColor color)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(0, size * 1.2f);
        path.QuadTo(-size * 0.9f, 0, 0, -size * 1.2f);
        path.QuadTo(size * 0.9f, 0, 0, size * 1.2f);
        using var paint = Fill(color);
        c.DrawPath(path, paint);
    }

    public static void Ball(SKCanvas c, float size, SKColor color)
    {
        using var paint = Fill(color);
        c.DrawCircle(0, 0, size * 0.6f, paint);
    }

    public static void Spark(SKCanvas c, float size, SKColor color) => new Brush(c, 1, 1).Star(0, 0, size * 1.3f, color);

    public static void Note(SKCanvas c, float size, SKColor color)
    {
        using var paint = Fill(color);
        c.DrawOval(-size * 0.3f, size * 0.7f, size * 0.45f, size * 0.34f, paint);
        c.DrawRect(size * 0.04f, -size, size * 0.12f, size * 1.7f, paint);
        c.DrawRoundRect(size * 0.04f, -size, size * 0.6f, size * 0.26f, 2, 2, paint);
    }

    /// <summary>A burst of fireworks.</summary>
    public Scenery Firework(float x, float y, float radius, SKColor color, SKColor heart)
    {
        Glow(x, y, radius * 1.5f, color, 0.5f);
        for (var ring = 0; ring < 3; ring++)
            for (var i = 0; i < 26; i++)
            {
                // Each ring is turned by a third of the step between rays, about 4.6 degrees, so
                // the rays of the smaller rings fall into the gaps of the outer one.
                var (s, c) = MathF.SinCos(MathF.Tau * (i + ring * 0.33f) / 26);
                float far = radius * (1 - ring * 0.28f), wide = 7 - ring * 1.5f;
                using var paint = new SKPaint
                {
                    IsAntialias = true, StrokeWidth = wide, StrokeCap = SKStrokeCap.Round, BlendMode = SKBlendMode.Screen,
                    Shader = SKShader.CreateLinearGradient(new(x, y), new(x + c * far, y + s * far), [heart.Fade(0), color.Mix(heart, ring * 0.4f)],
                        SKShaderTileMode.Clamp),
                };
                canvas.DrawLine(x + c * far * 0.35f, y + s * far * 0.35f, x + c * far, y + s * far, paint);
                Disc(x + c * far, y + s * far, wide * 0.75f, heart);
            }
        return this;
    }

    /// <summary>Paper lanterns on a line.</summary>
    public Scenery Lanterns(float y, float sag, int count, SKColor color, float size = 34)
    {
        for (var i = 0; i < count; i++)
        {
            // 4t(1 - t) is 0 at the sides and 1 in the middle, so `sag` is the full drop there.
            // Three lanterns have t = 1/6, 1/2 and 5/6 and hang at 0.56, 1 and 0.56 of it.
            float t = (i + 0.5f) / count, x = W * t, at = y + sag * 4 * t * (1 - t);
            Glow(x, at + size, size * 3, color, 0.5f);
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateRadialGradient(new(x, at + size), size * 1.1f, [Hex(0xFFF6D8), color], SKShaderTileMode.Clamp)
            };
            canvas.DrawOval(x, at + size, size * 0.8f, size, paint);
            Box(x - size * 0.35f, at - 4, size * 0.7f, 8, Hex(0x4A2A2A), 2).Box(x - size * 0.35f, at + size * 2 - 6, size * 0.7f, 8, Hex(0x4A2A2A), 2);
        }
        return this;
    }

    public Scenery Rainbow(float x, float y, float radius)
    {
        SKColor[] bands = [Hex(0xFF8A8A), Hex(0xFFC07A), Hex(0xFFF09A), Hex(0x9EE8A8), Hex(0x8AC8FF), Hex(0xC4A4FF)];
        for (var i = 0; i < bands.Length; i++)
        {
            using var paint = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 19, Color = bands[i].Fade(0.55f),
                MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5)
            };
            // Bands are 17 apart and 19 wide, so they overlap and leave no gaps. The first colour
            // is the outermost; the sixth has a radius smaller by 85.
            canvas.DrawCircle(x, y, radius - i * 17, paint);
        }
        return this;
    }

    /// <summary>Curtains to both sides of a stage.</summary>
    public Scenery Curtains(SKColor color, float open)
    {
        foreach (var side in Sides.Both)
            for (var i = 0; i < 7; i++)
            {
                // `open` is half the gap in the middle, so it has to stay below 360: 220 gives
                // seven folds of 20 on each side.
                float wide = (W / 2 - open) / 7, x = side < 0 ? i * wide : W - (i + 1) * wide;
                using var paint = new SKPaint
                {
                    Shader = SKShader.CreateLinearGradient(new(x, 0), new(x + wide, 0), [color.Shade(0.55f), color, color.Shade(0.6f)],
                    SKShaderTileMode.Clamp)
                };
                canvas.DrawRect(x, 0, wide + 1, height, paint);
            }
        return this;
    }

    /// <summary>The gate of a shrine.</summary>
    public Scenery Gate(SKColor red)
    {
        // The gate's measures are fixed numbers that fit W and take no account of `height`: the
        // posts stand around x = 75 and 645 and end at 1050.
        foreach (var side in Sides.Both) Box(W / 2 + side * 285 - 24, 190, 48, 860, red, 6);
        return Box(20, 130, 680, 44, red.Shade(0.85f), 14).Box(70, 250, 580, 36, red, 4).Box(10, 108, 700, 26, Hex(0x3A2028), 12);
    }

    /// <summary>A fir tree hung with balls.</summary>
    public Scenery Fir(float x, float top, float wide, float foot)
    {
        for (var i = 0; i < 5; i++)
        {
            // Tiers start about 0.18 of the tree's height apart but are 0.30 high, so each lower
            // and wider one covers the foot of the one above. The last ends just past `foot`, at
            // 1.01.
            float y = top + (foot - top) * i / 5.6f, w = wide * (0.3f + 0.17f * i);
            new Brush(canvas, W, height).Shape(Hex(0x2F6E4C).Shade(0.85f + 0.08f * i), new(x, y), new(x - w / 2, y + (foot - top) * 0.30f),
                new(x + w / 2, y + (foot - top) * 0.30f));
            for (var k = 0; k < 4; k++) Disc(x + Some(-0.4f, 0.4f) * w * 0.8f, y + (foot - top) * Some(0.16f, 0.27f), 12,
                ((SKColor[])[Hex(0xFF6A5A), Hex(0xFFD45A), Hex(0xF4F4FF)])[random.Next(3)]);
        }
        new Brush(canvas, W, height).Star(x, top - 6, 44, Hex(0xFFE27A));
        return this;
    }
}
