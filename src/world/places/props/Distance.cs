/*
 * Adds the wide surroundings of a place to a Site: ground, a ring of hills, cloud cards and
 * patches of light. Ground and hills go to the Floor and Land surfaces, while clouds get a layer
 * of their own and light goes to Glows. Beams and Halo only work out four points and hand them to
 * Shine, which sets the strength. Clouds and Shine overwrite the colours of the last four corners
 * straight after a Quad, so nothing may be added in between. The methods of a Site return it, so
 * that calls can be chained.
 */
using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>Ground, hills, clouds and light: what a place consists of before anything stands in it.</summary>
static class Distance
{
    extension(Site s)
    {
        /// <summary>The ground around the stage, dense in the middle. Level where fighters stand.</summary>
        /// <param name="paint">the colour at a place</param>
        /// <param name="rise">the height at a place</param>
        public Site Earth(float reach, Func<Vector3, SKColor> paint, Func<float, float, float>? rise = null, float tile = 3, Func<Vector3, float>? open = null,
            int rings = 34, int sectors = 48)
        {
            s.Floor.Grid(sectors, rings, (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(u * MathF.Tau);
                // The cubic part packs the rings in the middle. With a reach of 100 and 34 rings,
                // the first step is about 0.65 wide and the last about 7.3. The same formula
                // stands in `coord` and `open` below and has to change with this one.
                float far = 0.0001f + reach * (0.22f * v + 0.78f * v * v * v), x = sin * far, z = cos * far;
                return new(x, rise?.Invoke(x, z) ?? 0, z);
            }, (_, _, p, _) => paint(p), coord: (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(u * MathF.Tau);
                var far = 0.0001f + reach * (0.22f * v + 0.78f * v * v * v);
                // One picture covers `tile` units of ground, so the coordinates run far beyond 0
                // to 1. The minus is there because pictures count downwards.
                return new Vector2(sin, -cos) * far / tile;
            }, open: open == null ? null : (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(u * MathF.Tau);
                var far = 0.0001f + reach * (0.22f * v + 0.78f * v * v * v);
                // The place is asked for at height 0, even where `rise` lifts the ground.
                return open(new(sin * far, 0, cos * far));
            });
            return s;
        }

        /// <summary>A line of hills or mountains around the horizon, with most of its shapes ahead, where the battle looks.</summary>
        /// <param name="peak">snow on the upper third</param>
        public Site Hills(float far, float high, SKColor top, SKColor foot, float rough = 0.35f, float waves = 14, int columns = 110, SKColor? peak = null,
            float jagged = 0, float sink = 0.5f)
        {
            // Random phases for the three waves, so that each call gets another skyline.
            float a = s.Some(0, 6), b = s.Some(0, 6), c = s.Some(0, 6);
            int first = s.Land.Count, rows = peak == null ? 2 : 3;
            float before = 0;
            // Column -1 adds no corners. It only gives `before` a height, so that the first real
            // column has a slope to its left.
            for (var i = -1; i <= columns; i++)
            {
                // t runs from -1 to 1 and the angle is 0 straight ahead. At t = 0.5 it is 58.5
                // degrees instead of 90, which crowds the columns in front. `w` wraps around, so
                // column 0 and the last one get the same height and the ring closes.
                float t = 2f * i / columns - 1, angle = MathF.PI * t * (0.3f + 0.7f * MathF.Abs(t)), w = (i + columns) % columns * MathF.Tau / columns;
                // A scatter from -1 to 0.98 that depends on the column alone: column 1 gives 7919
                // % 100 = 19, so 19 / 50 - 1 = -0.62, times `jagged`.
                var jag = ((i + columns) % columns * 7919 % 100 / 50f - 1) * jagged;
                // The second and third wave counts are rounded, as only whole waves meet again
                // after a full turn: 14 waves give 32 and 6. `waves` itself isn't rounded, so pass
                // a whole number.
                var up = high * (1 + rough * (MathF.Sin(waves * w + a) * 0.6f + MathF.Sin(MathF.Round(waves * 2.3f) * w + b) * 0.28f + MathF.Sin(MathF.Round(waves * 0.4f) * w + c) * 0.4f) + jag);
                var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
                // Slopes that fall to the right lie in shadow.
                var n = Vector3.Normalize(-way + new Vector3((before - up) / high * (peak == null ? 3 : 9), 0.6f, 0));
                before = up;
                if (i < 0) continue;
                s.Land.Add(way * far * 0.92f + new Vector3(0, -sink, 0), n, foot);
                // With snow this is the snow line, at 0.55 or 0.67 of the height in turn, which
                // makes it a zigzag; the tip follows as a third row. Without snow it is the ridge
                // itself.
                s.Land.Add(way * far + new Vector3(0, up * (peak == null ? 1 : 0.55f + 0.12f * (i % 2)), 0), n, top);
                if (peak is { } snow) s.Land.Add(way * far * 1.02f + new Vector3(0, up, 0), n, snow);
                if (i == 0) continue;
                for (var k = 0; k < rows - 1; k++)
                {
                    // Each column left `rows` corners, so p is in the column before and q beside
                    // it in this one. This holds only while nothing else goes to Land within the
                    // loop.
                    int p = first + (i - 1) * rows + k, q = p + rows;
                    s.Land.Face(p, p + 1, q + 1);
                    s.Land.Face(p, q + 1, q);
                }
            }
            return s;
        }

        /// <summary>Heaps of cloud painted on a few cards, which go slowly around the place.</summary>
        public Site Clouds(int count, float from, float to, float size, SKColor light, SKColor shade, SKColor low, float ahead = 70)
        {
            // Three pictures serve all clouds; mirroring and size make them look different.
            var cells = Enumerable.Range(0, 3).Select(i => s.Veils.Add(320, 130, b => Heap(b, i + 3, light, shade, low))).ToArray();
            var clouds = s.Layer("clouds", Finish.Veil);
            for (var i = 0; i < count; i++)
            {
                // The first ones stand where the battle looks.
                float angle = i < 3 ? (i - 1) * 0.24f + s.Some(-0.05f, 0.05f) : s.Some(0.5f, 5.8f), up = i < 3 ? from + (to - from) * (i * 2 % 3 + 0.5f) / 3
                    : s.Some(from, to);
                // 0.41 is close to the 130 by 320 of the pictures, so the heaps aren't stretched.
                float far = ahead * s.Some(0.9f, 1.1f), wide = size * s.Some(0.7f, 1.2f), high = wide * 0.41f;
                var (sin, cos) = MathF.SinCos(angle);
                Vector3 middle = new(sin * far, up, cos * far), right = new Vector3(cos, 0, -sin) * wide / 2, rise = new(0, high / 2, 0);
                var cell = cells[i % 3];
                if (s.Random.Next(2) == 0) cell = cell.Mirrored;
                clouds.Quad(middle - right - rise, middle + right - rise, middle + right + rise, middle - right + rise, SKColors.White, cell, new(-sin, 0, -cos),
                    shines: 0);
                // The heaps have light and shade painted in, so the light that Add worked out is
                // replaced by plain opaque white.
                foreach (ref var corner in clouds.Corners[^4..]) corner.Color = uint.MaxValue;
            }
            return s;
        }

        /// <summary>Broad soft beams that fall from a side.</summary>
        public Site Beams(int count, Vector3 from, Vector3 to, float wide, SKColor light, float strength = 0.30f, float spread = 5)
        {
            var cell = s.Veils.Add(64, 128, b =>
            {
                b.Fill(SKColors.Transparent);
                for (var x = 0; x < 64; x++)
                {
                    // Each strip of one pixel has its own strength, nothing at the sides and full
                    // in the middle, and its gradient fades it out downwards.
                    var edge = MathF.Pow(MathF.Sin((x + 0.5f) / 64 * MathF.PI), 1.6f);
                    using var shader = SKShader.CreateLinearGradient(new(0, 0), new(0, 128), [SKColors.White.Fade(edge), SKColors.White.Fade(edge * 0.6f),
                        SKColors.White.Fade(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
                    using var paint = new SKPaint { Shader = shader };
                    b.Canvas.DrawRect(x, 0, 1, 128, paint);
                }
            });
            for (var i = 0; i < count; i++)
            {
                // Spreads the beams evenly from -spread to spread: three with a spread of 5 stand
                // at -5, 0 and 5. Max keeps a single beam from dividing by zero and puts it in the
                // middle.
                var aside = new Vector3(spread * (i - (count - 1) / 2f) / MathF.Max(1, count - 1) * 2, 0, s.Some(-1.5f, 1.5f));
                Vector3 a = from + aside, b = to + aside * 1.25f, half = new(wide * s.Some(0.5f, 1.3f) / 2, 0, 0);
                s.Shine(a - half * 0.6f, a + half * 0.6f, b + half, b - half, light, strength * s.Some(0.6f, 1.1f), cell);
            }
            return s;
        }

        /// <summary>A patch of light on four points, the strong end first.</summary>
        public Site Shine(Vector3 a, Vector3 b, Vector3 c, Vector3 d, SKColor light, float strength, Cell cell)
        {
            var glows = s.Glows;
            // Quad begins at the lower left, so the points go in backwards and a and b get the
            // upper edge of the picture.
            glows.Quad(d, c, b, a, light, cell, -Vector3.UnitZ, shines: 1);
            // With `shines` at 1 the colour is left unlit and its alpha is 0, so the strength goes
            // there. It has to stay within 0 to 1: 1.1 would give 280, which wraps around to 24 in
            // eight bits.
            foreach (ref var corner in glows.Corners[^4..]) corner.Color = (corner.Color & 0xFFFFFF) | (uint)(strength * 255) << 24;
            return s;
        }

        /// <summary>The halo around a lamp; it looks to the battle's camera.</summary>
        public Site Halo(Vector3 at, float radius, SKColor light, float strength = 0.5f)
        {
            // The fixed point is where the camera is taken to be. A lamp straight above or below
            // it would leave no direction for `right`.
            var way = Vector3.Normalize(new Vector3(0, 2.4f, -8) - at);
            Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)) * radius, up = Vector3.Normalize(Vector3.Cross(way, right)) * radius;
            return s.Shine(at - right + up, at + right + up, at + right - up, at - right - up, light, strength, s.Round);
        }
    }

    /// <summary>Balls heaped on a level foot: bright tops, shaded bellies.</summary>
    static void Heap(Brush b, int seed, SKColor light, SKColor shade, SKColor low)
    {
        b.Fill(SKColors.Transparent);
        var random = new Random(seed);
        var balls = new List<(float X, float Y, float R)>();
        for (var i = 0; i < 16; i++)
        {
            // `hill` is highest in the middle, where the radius is 26.8 to 38; towards the ends it
            // sinks to little more than 10.
            float t = (i + 0.5f) / 16, hill = MathF.Pow(MathF.Sin(t * MathF.PI), 0.8f), r = 10 + 28 * hill * (0.6f + 0.4f * random.NextSingle());
            balls.Add((18 + (b.W - 36) * t, b.H * 0.76f - hill * b.H * 0.36f * random.NextSingle(), r));
        }
        b.Canvas.Save();
        b.Canvas.ClipRect(new(0, 0, b.W, b.H * 0.84f));
        // All shadows come first, then all middle tones, then all lights, so that no ball throws
        // its dark belly over the bright top of a neighbour.
        foreach (var (x, y, r) in balls) b.Dot(x, y + 4, r, r * 0.92f, shade.Mix(low, 0.4f));
        foreach (var (x, y, r) in balls) b.Dot(x - r * 0.08f, y - r * 0.10f, r * 0.93f, r * 0.84f, shade.Mix(light, 0.45f));
        foreach (var (x, y, r) in balls) b.Dot(x - r * 0.16f, y - r * 0.24f, r * 0.78f, r * 0.66f, light);
        // The clip cut the foot level and has done its work. DstIn then keeps the picture only as
        // far as the gradient is opaque: fully down to half the height, nothing from 0.84 on.
        b.Canvas.Restore();
        // The foot dissolves.
        using var fade = new SKPaint
        {
            BlendMode = SKBlendMode.DstIn, Shader = SKShader.CreateLinearGradient(new(0, b.H * 0.5f), new(0, b.H * 0.84f), [SKColors.White,
            SKColors.White.Fade(0)], SKShaderTileMode.Clamp)
        };
        b.Canvas.DrawRect(0, 0, b.W, b.H, fade);
    }
}
