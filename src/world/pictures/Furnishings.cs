/*
 * Paints props, ground and weather straight onto a scene's Skia canvas. The methods extend
 * Scenery, draw at once and return the same scene, so calls chain and a later call covers an
 * earlier one. They combine the scene's boxes, discs, glows and ground with the helpers Shape,
 * Star, Lines and Receding. Positions are in picture units with y growing downward, and many are
 * fixed numbers laid out around x = 360. Scatter comes from a Random that the method seeds with a
 * constant, so it repeats at each painting. Clips and turns sit between Save and Restore, so they
 * end with their step.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>What stands in places, and the ground under it.</summary>
static class Furnishings
{
    /// <summary>
    /// Shared by several props, so a change recolours them together: iron is in the lamp stand, the
    /// camera, the clock hands and the trouser legs, paper in the pale awning stripes, the signs
    /// and the clock face.
    /// </summary>
    static readonly SKColor iron = Hex(0x4A4058), paper = Hex(0xFFF3DC);

    /// <summary>
    /// Callers dispose the result, and some recolour it or give it a dash effect, so each call has
    /// to hand out a paint of its own.
    /// </summary>
    static SKPaint Stroke(SKColor color, float wide) => Sticker.Line(color, wide);

    extension(Scenery s)
    {
        // The points come as a span that may lie on the caller's stack, so they can't be captured
        // by a lambda or kept after the call.
        internal Scenery Shape(SKColor color, params ReadOnlySpan<SKPoint> points)
        {
            new Brush(s.Canvas, Scenery.W, s.H).Shape(color, points);
            return s;
        }

        Scenery Star(float x, float y, float size, SKColor color)
        {
            new Brush(s.Canvas, Scenery.W, s.H).Star(x, y, size, color);
            return s;
        }

        /// <summary>A scene made for a card, as large as this picture.</summary>
        public Scenery Scaled(Action<Scenery> paint)
        {
            var size = s.H / 1020;
            s.Canvas.Save();
            // Translate comes before Scale, so the shift is in unscaled units. It keeps the middle
            // of the width in place: at a size of 1.25 the shift is -W / 8, and W / 2 lands on -W
            // / 8 + 5W / 8 = W / 2, while both sides run out of the picture.
            s.Canvas.Translate(Scenery.W * (1 - size) / 2, 0);
            s.Canvas.Scale(size);
            // The callback gets a new scene of height 1020 on the same canvas, so whatever it
            // draws down to its own H ends at 1020 * size, the foot of this picture. Depth is
            // handed in, and nothing is read back from the new scene.
            paint(new(s.Canvas, 1020, 7) { Depth = s.Depth });
            s.Canvas.Restore();
            return s;
        }

        /// <summary>What ends at the horizon.</summary>
        public Scenery Above(float y, Action<Scenery> paint)
        {
            // A clip can only shrink, so the state has to be saved first; Restore is what opens
            // the lower part again.
            s.Canvas.Save();
            s.Canvas.ClipRect(new(0, 0, Scenery.W, y));
            // The callback gets this same scene with its coordinates unchanged; what it draws
            // below y is simply cut off.
            paint(s);
            s.Canvas.Restore();
            return s;
        }

        // One paint serves the whole sequence, which is walked once and drawn in its order. Lazy
        // queries are fine, as they are used up before the method returns.
        Scenery Lines(SKColor color, float wide, IEnumerable<(SKPoint, SKPoint)> lines)
        {
            using var paint = Stroke(color, wide);
            foreach (var (a, b) in lines) s.Canvas.DrawLine(a, b, paint);
            return s;
        }

        /// <summary>Lines that run to the eye's height, and lines across that get closer with the distance.</summary>
        Scenery Receding(float y, SKColor color, float wide, int across)
        {
            s.Canvas.Save();
            // SKRect takes four edges, not a width and a height. The clip hides the stretch of the
            // lines that begins above y.
            s.Canvas.ClipRect(new(0, y, Scenery.W, s.H));
            // Nineteen lines, i from -9 to 9, fan out from the middle: 42 apart at y - 60, 190
            // apart at the foot. For i = 2 the line runs from W / 2 + 84 to W / 2 + 380. Starting
            // 60 above the edge leaves them already spread where they come into view.
            s.Lines(color, wide, Enumerable.Range(-9, 19).Select(i => (new SKPoint(Scenery.W / 2 + i * 42, y - 60), new SKPoint(Scenery.W / 2 + i * 190, s.H))));
            s.Lines(color, wide, Enumerable.Range(1, across).Select(i => y + (s.H - y) * MathF.Pow(i / (float)across, 2))
                .Select(h => (new SKPoint(0, h), new SKPoint(Scenery.W, h))));
            s.Canvas.Restore();
            return s;
        }

        // With across = 1 the only cross line falls on the foot of the picture, so the fan alone
        // shows, as floorboards. The box comes last and reaches from y - 16 to y + 2, which covers
        // the seam between wall and floor.
        public Scenery Floor(float y, SKColor far, SKColor near) => s.Ground(y, far, near).Receding(y, near.Shade(0.8f).Fade(0.55f), 3, 1)
            .Box(0, y - 16, Scenery.W, 18, near.Shade(0.9f), 0);

        // Differs from Floor in its nine cross lines, which cut the fan into slabs, and in having
        // no strip along the upper edge.
        public Scenery Paving(float y, SKColor far, SKColor near) => s.Ground(y, far, near).Receding(y, near.Shade(0.85f).Fade(0.6f), 3, 9);

        public Scenery Tiles(float y, SKColor far, SKColor near)
        {
            s.Ground(y, far, near);
            using var line = Stroke(near.Shade(0.8f), 4);
            for (var row = 0; row < 8; row++)
                for (var i = -1; i < 9; i++)
                {
                    // Rows get taller and further apart towards the viewer: tops lie at y, y +
                    // 24.5, y + 58, and so on up to y + 360.5 for row 7. Odd rows move by 46, half
                    // a tile, so their arcs hang between those above; i starts at -1 so that the
                    // left edge stays covered.
                    float high = 26 + row * 9, top = y + row * (20 + row * 4.5f), x = i * 92 + row % 2 * 46;
                    // Angles run clockwise from the right as y points down, so 0 to 180 is the
                    // lower half of the oval, the rounded end of a tile.
                    s.Canvas.DrawArc(new(x, top - high, x + 92, top + high), 0, 180, false, line);
                }
            return s;
        }

        /// <summary>A way that winds off to a point.</summary>
        public Scenery Path(float y, float to, SKColor far, SKColor near)
        {
            using var builder = new SKPathBuilder();
            // The way is 12 wide at its far end, from to - 5 to to + 7, and always 600 wide at the
            // foot, from 40 to 640, wherever it starts. The outline is left open, since filling
            // joins its two ends.
            builder.MoveTo(to - 5, y);
            builder.CubicTo(to - 90, y + 110, 60, y + 170, 40, s.H);
            builder.LineTo(640, s.H);
            builder.CubicTo(560, y + 200, to + 130, y + 90, to + 7, y);
            using var path = builder.Detach();
            using var paint = new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, y), new(0, s.H), [far, near], SKShaderTileMode.Clamp) };
            s.Canvas.DrawPath(path, paint);
            return s;
        }

        public Scenery Grass(float y, SKColor dark, SKColor light)
        {
            var random = new Random(3);
            using var paint = Stroke(dark, 4);
            for (var i = 0; i < 130; i++)
            {
                // The power of 0.7 raises shares between 0 and 1, for example 0.5 to about 0.62,
                // so tufts gather towards the foot. The same share sets the height, from 10 far
                // off to 36 up close. The calls to random follow a fixed order; one more in
                // between would move the tufts that come after it.
                float deep = MathF.Pow(random.NextSingle(), 0.7f), at = y + (s.H - y) * deep, x = random.NextSingle() * Scenery.W, high = 10 + 26 * deep;
                paint.Color = dark.Mix(light, random.NextSingle());
                // Three blades share one root; the middle one stands upright and is the tallest,
                // the outer two lean out by 0.4 of the height.
                foreach (var side in (ReadOnlySpan<int>)[-1, 0, 1]) s.Canvas.DrawLine(x, at, x + side * high * 0.4f, at - high * (side == 0 ? 1.1f : 0.8f), paint);
            }
            return s;
        }

        /// <summary>Shop fronts in a row with striped awnings.</summary>
        public Scenery Awnings(float y, params SKColor[] colors)
        {
            var wide = Scenery.W / colors.Length;
            for (var i = 0; i < colors.Length; i++)
            {
                s.Box(i * wide + 14, y + 46, wide - 28, 130, Hex(0xFFEFC8), 6).Box(i * wide + wide * 0.40f, y + 66, wide * 0.22f, 112, Hex(0x9A6440), 6);
                // Each stripe is 1 wider than its share, so no gap shows between neighbours. The
                // awning ends at y + 62 and the wall starts at y + 46, so it has to be painted
                // after wall and door to hang over them.
                for (var k = 0; k < 6; k++) s.Box(i * wide + k * wide / 6, y, wide / 6 + 1, 62, k % 2 == 0 ? colors[i] : paper, 14);
                s.Box(i * wide, y - 4, wide, 14, colors[i].Shade(0.8f), 4);
            }
            return s;
        }

        public Scenery Flags(float y, float sag)
        {
            SKColor[] colors = [Hex(0xF0707E), Hex(0xFFD257), Hex(0x2FB6A5), Hex(0x8DB8F0)];
            for (var i = 0; i < 14; i++)
            {
                // 4t(1 - t) is 0 at both ends and 1 in the middle, so sag is the depth of the
                // curve at its centre. The first flag hangs at about 0.14 of it, the seventh at
                // 0.99.
                float t = (i + 0.5f) / 14, x = Scenery.W * t, at = y + sag * 4 * t * (1 - t);
                s.Shape(colors[i % 4], new(x - 18, at), new(x + 18, at), new(x, at + 40));
            }
            return s;
        }

        /// <summary>A roll of paper that hangs down and runs out over the floor.</summary>
        public Scenery Backdrop(SKColor light, SKColor low)
        {
            s.Box(110, 96, 500, 26, Hex(0x8A6E84), 12);
            // The dark stop at 0.84 lies at 110 + 1020 * 0.84, about y = 967, next to the bend at
            // 960 where the outline widens. That shadow makes the flat shape look like paper
            // curving from wall to floor, so the two numbers belong together.
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateLinearGradient(new(0, 110), new(0, 1130), [light, light, low, light], [0, 0.7f, 0.84f, 1], SKShaderTileMode.Clamp)
            };
            using var builder = new SKPathBuilder();
            builder.MoveTo(130, 112);
            builder.LineTo(590, 112);
            builder.LineTo(590, 960);
            builder.LineTo(690, 1170);
            builder.LineTo(30, 1170);
            builder.LineTo(130, 960);
            using var path = builder.Detach();
            s.Canvas.DrawPath(path, paint);
            return s.Glow(360, 480, 420, SKColors.White, 0.5f);
        }

        /// <summary>A photographer's lamp on its stand.</summary>
        public Scenery Softbox(float x, float y, int side)
        {
            // The stand ends at fixed heights near 1010, so y moves only the head and changes the
            // length of the pole.
            s.Lines(iron, 9, [(new(x, y), new(x, 1010)), (new(x, 940), new(x - 44, 1016)), (new(x, 940), new(x + 44, 1016))]);
            // side is meant as 1 or -1 and mirrors the head: with 1 it opens to the left of the
            // stand. Its wide end runs from y - 130 to y + 110, the same 240 as the bright pane
            // painted over it next.
            s.Shape(iron, new(x - side * 10, y - 90), new(x - side * 74, y - 130), new(x - side * 74, y + 110), new(x - side * 10, y + 70));
            return s.Glow(x - side * 80, y - 10, 300, Hex(0xFFF6DC), 0.8f).Box(x - side * 80 - 12, y - 130, 24, 240, SKColors.White, 8);
        }

        // The point x, y is where the legs meet; the camera stands above it and the feet reach 260
        // to 280 below.
        public Scenery Tripod(float x, float y)
        {
            s.Lines(Hex(0x8A5A3C), 11, [(new(x, y), new(x - 66, y + 260)), (new(x, y), new(x + 66, y + 260)), (new(x, y), new(x + 8, y + 280))]);
            return s.Box(x - 56, y - 84, 112, 82, iron, 12).Box(x - 24, y - 102, 48, 24, iron, 8).Disc(x, y - 42, 32, paper).Disc(x, y - 42, 24, Hex(0x3F86D0))
                .Disc(x - 8, y - 50, 7, SKColors.White);
        }

        public Scenery Counter(float y, SKColor color)
        {
            // The board lies across the edge of the ground, from y - 26 to y + 14, so it must
            // follow Ground to cover that edge.
            s.Ground(y, color, color.Shade(0.62f)).Box(0, y - 26, Scenery.W, 40, color.Shade(1.2f), 6);
            for (var i = 0; i < 4; i++) s.Box(26 + i * 172, y + 54, 150, 280, color.Shade(0.84f), 12);
            return s;
        }

        public Scenery Ladder(float x, float top, float foot)
        {
            var color = Hex(0xC98F5E);
            s.Lines(color, 14, [(new(x, top), new(x - 70, foot)), (new(x + 76, top), new(x + 40, foot))]);
            // The rungs are interpolated along the rails: the left rail moves by -70 and the right
            // from 76 to 40, hence 76 - 36t. Halfway, the rung runs from x - 35 to x + 58. Moving
            // a rail means changing these numbers too. The shares 1/12 to 11/12 leave both ends of
            // the ladder free.
            return s.Lines(color, 11, Enumerable.Range(1, 11).Select(i => i / 12f)
                .Select(t => (new SKPoint(x - 70 * t, top + (foot - top) * t), new SKPoint(x + 76 - 36 * t, top + (foot - top) * t))));
        }

        public Scenery Oven(float x, float y)
        {
            s.Box(x - 160, y, 320, 330, Hex(0xB0654A), 20).Box(x - 180, y - 20, 360, 44, Hex(0x8A4A3A), 10);
            // Odd rows shift by 18 to break the joints. The remainder gives shades of 0.92, 0.98
            // and 1.04, and as it changes with each step in i or row, bricks side by side or in
            // line above each other differ.
            for (var row = 0; row < 6; row++) for (var i = 0; i < 5; i++) s.Box(x - 152 + i * 62 + row % 2 * 18, y + 34 + row * 48, 52, 38,
                Hex(0xC47A5A).Shade(0.92f + (i + row) % 3 * 0.06f), 6);
            // The mouth and fire come after the bricks, which would otherwise cover them.
            return s.Box(x - 96, y + 84, 192, 150, Hex(0x4A2420), 74).Disc(x, y + 192, 44, Hex(0xFF9A3C)).Disc(x, y + 202, 26, Hex(0xFFE07A))
                .Glow(x, y + 180, 300, Hex(0xFFA050), 0.8f);
        }

        /// <summary>Furrows with young plants.</summary>
        public Scenery Rows(float y, SKColor earth, SKColor leaf)
        {
            s.Ground(y, earth.Shade(1.25f), earth);
            for (var row = 0; row < 9; row++)
            {
                // Distance goes with t squared, size with t: row 0 lies at about 0.002 of the way
                // with size 8, row 8 at 0.87 with size 47. Rows are painted from far to near, so
                // nearer plants overlap those behind.
                float t = (row + 0.4f) / 9, at = y + (s.H - y) * t * t, size = 6 + 44 * t;
                s.Box(0, at + size * 0.5f, Scenery.W, size * 0.5f, earth.Shade(0.8f), size * 0.25f);
                // Odd rows start one size further right, which staggers the plants. The loop runs
                // past the right edge so that the last plant is cut by the picture instead of
                // leaving a gap.
                for (var x = size * (row % 2) - 10; x < Scenery.W + size; x += size * 2.1f) s.Disc(x, at, size * 0.62f, leaf.Shade(0.9f))
                    .Disc(x - size * 0.36f, at - size * 0.24f, size * 0.42f, leaf.Shade(1.15f)).Disc(x + size * 0.36f, at - size * 0.2f, size * 0.4f, leaf);
            }
            return s;
        }

        /// <summary>The vegetable field with its pumpkin, below a sky of any weather.</summary>
        public Scenery Field(SKColor sky, SKColor low, SKColor cloud, SKColor shade) => s.Sky(sky, low)
            .Soft(5, b => b.Clouds(240, 100, cloud, shade).Ridge(640, 70, 5, Hex(0x9CCB8A), Hex(0x7DB46E), 4)).Rows(660, Hex(0x8A5E3E), Hex(0x6CB858)).Pumpkin(470, 850, 150);

        public Scenery Pumpkin(float x, float y, float size)
        {
            var color = Hex(0xF58A32);
            using var paint = new SKPaint { IsAntialias = true };
            // The order matters: the outer ribs come first and the middle one last, so each inner
            // rib overlaps its neighbours.
            foreach (var at in (ReadOnlySpan<float>)[-0.62f, 0.62f, -0.34f, 0.34f, 0])
            {
                // Ribs darken with their distance from the middle: the factor is 1.08 at the
                // centre, about 0.96 at 0.34 and 0.87 at 0.62.
                paint.Color = color.Shade(1.08f - 0.34f * MathF.Abs(at));
                s.Canvas.DrawOval(x + at * size, y, size * 0.52f, size * 0.78f, paint);
            }
            return s.Box(x - 14, y - size * 1.02f, 28, size * 0.36f, Hex(0x6A8A3E), 10).Glow(x - size * 0.4f, y - size * 0.4f, size * 0.8f, Hex(0xFFE0A0), 0.4f);
        }

        /// <summary>An old cherry tree, in bud or in full blossom.</summary>
        public Scenery Cherry(float x, float foot, float size, bool isOpen)
        {
            var random = new Random(4);
            SKColor bark = Hex(0x6E4C4C), pink = Hex(0xFBBFD0);
            var (limbs, twigs) = (new List<(SKPoint From, SKPoint To, float Wide)>(), new List<SKPoint>());
            // Fills both lists before anything is painted, because the rear blossom needs the
            // twigs but lies behind the limbs. isOpen is not asked until this is done, so a tree
            // in bud and one in blossom share the same branches. As y points down, -88 degrees is
            // almost straight up.
            Grow(new(x, foot), -88, size * 0.17f, size * 0.12f, 7);
            // The darkest and largest puffs sit 12 lower and go behind the limbs, as the shaded
            // inside of the crown.
            if (isOpen) Puff(0.085f, 12, pink.Shade(0.9f));
            // Two short strokes splay out at the foot of the trunk as roots.
            s.Lines(bark, size * 0.045f, Sides.Both.Select(side => (new SKPoint(x + side * size * 0.03f, foot - size * 0.07f), new SKPoint(x + side * size * 0.11f, foot + size * 0.02f))));
            foreach (var (from, to, wide) in limbs) s.Lines(bark, wide, [(from, to)]);
            if (isOpen)
            {
                // Over the limbs, each layer is smaller, lighter and higher than the one before,
                // like light falling from above.
                Puff(0.058f, 0, pink);
                Puff(0.042f, -10, Hex(0xFFD6E2));
                Puff(0.016f, -16, Hex(0xFFE8EF));
            }
            else foreach (var twig in twigs) for (var i = 0; i < 3; i++) s.Disc(twig.X + Some(-8, 8), twig.Y + Some(-8, 8), Some(2.5f, 4.5f), Hex(0xE0708F));
            return s;

            float Some(float from, float to) => from + (to - from) * random.NextSingle();

            // share is a part of the tree's size and down a shift in picture units. Each call
            // draws fresh random offsets, so the layers don't line up.
            void Puff(float share, float down, SKColor color)
            {
                foreach (var twig in twigs) s.Disc(twig.X + Some(-16, 16), twig.Y + down + Some(-14, 14), size * share * Some(0.7f, 1.15f), color);
            }

            // Adds one limb, then calls itself for each side until forks is 0. With two sides, a
            // start at 7 gives 255 limbs, and one more fork would about double that. Width shrinks
            // by 0.64 at each fork, to some 4 percent of the trunk's at the tips.
            void Grow(SKPoint from, float degrees, float length, float wide, int forks)
            {
                var (sin, cos) = MathF.SinCos(Curve.Degrees(degrees));
                SKPoint to = new(from.X + cos * length, from.Y + sin * length);
                limbs.Add((from, to, wide));
                // Ends of the last four levels count, not just the tips, so blossom also fills the
                // inside of the crown.
                if (forks < 4) twigs.Add(to);
                // The lowest branches are the longest, and reach out of the picture.
                if (forks > 0) foreach (var side in Sides.Both) Grow(to, degrees + side * Some(16, 40), length * (forks == 7 ? 1.25f : Some(0.74f, 0.9f)), wide * 0.64f, forks - 1);
            }
        }

        /// <summary>Cushions in a row on a red cloth.</summary>
        public Scenery Cushions(float y, params ReadOnlySpan<SKColor> colors)
        {
            // The cloth is painted even when no colours are given; it widens towards the viewer.
            s.Shape(Hex(0xC8485E), new(70, y - 34), new(650, y - 34), new(730, y + 150), new(-10, y + 150));
            for (var i = 0; i < colors.Length; i++)
            {
                // Centres the row on 360: three cushions stand at 238, 360 and 482, four begin at
                // 177. The 2f keeps the half step that an even count needs.
                float at = 360 + (i - (colors.Length - 1) / 2f) * 122;
                // The same box is drawn twice, the darker one 10 lower, so that its rim shows as
                // the cushion's thickness.
                s.Box(at - 50, y - 6, 100, 34, colors[i].Shade(0.8f), 16).Box(at - 50, y - 16, 100, 34, colors[i], 16).Disc(at, y, 4, colors[i].Shade(0.75f));
            }
            return s;
        }

        public Scenery Footlights(float y)
        {
            for (var i = 0; i < 8; i++) s.Glow(45 + i * 90, y, 150, Hex(0xFFE6A8), 0.5f).Disc(45 + i * 90, y, 15, Hex(0xFFF8DC));
            return s;
        }

        public Scenery Pond(float y, float high)
        {
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateLinearGradient(new(0, y), new(0, y + high), [Hex(0xA8DCF0), Hex(0x4E94B8)], SKShaderTileMode.Clamp)
            };
            // DrawOval takes a centre and radii, hence the halves of high.
            s.Canvas.DrawOval(380, y + high / 2, 330, high / 2, paint);
            var random = new Random(5);
            for (var i = 0; i < 22; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 22);
                // The stones follow an ellipse 336 wide from its centre, just outside the water's
                // 330, and are painted later, so they hide the shore line.
                s.Disc(380 + cos * 336, y + high / 2 + sin * high * 0.5f, 20 + random.Next(14), Hex(0xB4AEB8).Shade(0.8f + random.NextSingle() * 0.35f));
            }
            // The glints keep fixed distances of 60 and 100 from the top and don't stretch with
            // high.
            s.Box(250, y + 60, 80, 12, SKColors.White.Fade(0.6f), 6).Box(430, y + 100, 110, 10, SKColors.White.Fade(0.5f), 6);
            return s;
        }

        public Scenery Trellis(SKColor wood)
        {
            foreach (var x in (ReadOnlySpan<float>)[50, 650]) s.Box(x - 14, 0, 28, 900, wood, 4);
            for (var i = 0; i < 3; i++) s.Box(0, 20 + i * 34, Scenery.W, 14, wood.Shade(0.9f), 2);
            return s;
        }

        /// <summary>Street lamps along the way.</summary>
        public Scenery Posts(float y, SKColor light)
        {
            foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(90, 1.2f), (640, 1.2f), (240, 0.62f), (486, 0.62f)])
            {
                // Size stands for nearness: at 1.2 the foot is 147 below y and the post 456 high,
                // at 0.62 it is about 25 below and 236 high. The large pair stands at the sides
                // and the small pair further in, which leads the eye along the way.
                float foot = y + 210 * (size - 0.5f), top = foot - 380 * size;
                s.Box(x - 6 * size, top, 12 * size, foot - top, Hex(0x3C3A5C), 3).Glow(x, top, 230 * size, light, 0.8f)
                    .Box(x - 20 * size, top - 50 * size, 40 * size, 56 * size, light, 10 * size)
                    .Box(x - 26 * size, top - 62 * size, 52 * size, 16 * size, Hex(0x3C3A5C), 5);
            }
            return s;
        }

        public Scenery River(float top, float low, SKColor light, SKColor deep)
        {
            using var water = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, top), new(0, low), [light, deep], SKShaderTileMode.Clamp) };
            s.Canvas.DrawRect(0, top, Scenery.W, low - top, water);
            var random = new Random(9);
            for (var i = 0; i < 60; i++)
            {
                // t is the share of the way down: glints widen from 30 to 150 and scatter over 200
                // at the top but 900 at the bottom, where some fall outside the picture.
                float t = random.NextSingle(), y = top + (low - top) * t, wide = 30 + 120 * t, x = 360 + (random.NextSingle() - 0.5f) * (200 + 700 * t);
                s.Box(x - wide / 2, y, wide, 3 + 5 * t, Hex(0xFFF0C0).Fade(0.25f + 0.4f * random.NextSingle()), 4);
            }
            return s;
        }

        public Scenery Planks(SKColor seam) => s.Lines(seam, 5, Enumerable.Range(1, 6).Select(i => (new SKPoint(i * 120, 0), new SKPoint(i * 120 + 10, s.H))));

        /// <summary>A drawn map with a way from place to place.</summary>
        public Scenery Chart()
        {
            s.Canvas.Save();
            // Tilts everything up to Restore about one point, so the numbers below can be read as
            // if the sheet hung straight.
            s.Canvas.RotateDegrees(-2, 360, 640);
            s.Box(44, 84, 650, 1130, Hex(0x4A2A1E).Fade(0.35f), 16).Box(34, 66, 650, 1130, Hex(0xF7E3BA), 16).Box(52, 84, 614, 1094, Hex(0xFFF0D0), 10);
            // The same area as the inner sheet, given as edges: 52 + 614 = 666 and 84 + 1094 =
            // 1178. It cuts the patches of land and water that reach over the margin.
            s.Canvas.ClipRect(new(52, 84, 666, 1178));
            s.Disc(600, 240, 190, Hex(0xBFE2EC)).Disc(680, 380, 160, Hex(0xBFE2EC)).Disc(90, 1040, 210, Hex(0xCFE8B8)).Disc(240, 1120, 150, Hex(0xCFE8B8))
                .Disc(130, 420, 130, Hex(0xD8ECC0)).Disc(590, 880, 150, Hex(0xE8DCC0));
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(110, 400), (160, 440), (90, 460), (130, 1010), (190, 1060), (100, 1080),
                (260, 1100)]) s.Shape(Hex(0x7DB46E), new(x, y - 46), new(x + 26, y + 10), new(x - 26, y + 10));
            // The white cap keeps the slope of the flanks, 15 out for 24 down against 48 for 76,
            // so its edges run along the mountain's.
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(540, 860), (610, 830), (640, 890)]) s.Shape(Hex(0xB49A84), new(x, y - 60), new(x + 48, y + 16),
                new(x - 48, y + 16)).Shape(SKColors.White, new(x, y - 60), new(x + 15, y - 36), new(x - 15, y - 36));
            using (var dashes = SKPathEffect.CreateDash([20, 18], 0))
            using (var line = Stroke(Hex(0xE0566F), 8))
            {
                line.PathEffect = dashes;
                // The curve passes through the same five places that are marked below, from 150,
                // 1010 to 470, 220; move a place in both. The parser returns null for text it
                // can't read, which the ! rules out for this literal.
                using var way = SKPath.ParseSvgPathData("M150 1010C330 980 250 800 380 760S560 660 470 540S200 560 180 420S330 250 470 220")!;
                s.Canvas.DrawPath(way, line);
            }
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(150, 1010), (380, 760), (470, 540), (180, 420), (470, 220)]) s.Disc(x, y, 22, SKColors.White)
                .Disc(x, y, 16, Hex(0xF0566F)).Disc(x, y, 6, SKColors.White);
            // The smaller star has the colour of the sheet, so just an outline is left.
            s.Star(590, 1090, 62, Hex(0xD9A85A)).Star(590, 1090, 34, Hex(0xFFF0D0));
            s.Canvas.Restore();
            return s;
        }

        public Scenery Stalls(float foot, params SKColor[] colors)
        {
            var wide = Scenery.W / colors.Length;
            for (var i = 0; i < colors.Length; i++)
            {
                var x = i * wide;
                s.Glow(x + wide / 2, foot - 110, 220, Hex(0xFFC070), 0.7f).Box(x + 16, foot - 170, wide - 32, 150, Hex(0xFFE2A0), 4)
                    .Box(x + 8, foot - 84, wide - 16, 100, colors[i].Shade(0.7f), 6).Box(x + 4, foot - 96, wide - 8, 18, Hex(0xC98F5E), 4);
                // The four discs stand at fixed steps and reach 201 from the stall's left edge, so
                // a stall should be at least that wide. Adding i to the index makes each stall
                // begin with the next colour.
                for (var k = 0; k < 4; k++) s.Disc(x + 52 + k * 44, foot - 110, 17,
                    ((SKColor[])[Hex(0xFF7A7A), Hex(0xFFD257), Hex(0x8FE0FF), SKColors.White])[(k + i) % 4]);
                for (var k = 0; k < 6; k++) s.Box(x + k * wide / 6, foot - 240, wide / 6 + 1, 76, k % 2 == 0 ? colors[i] : paper, 14);
            }
            return s;
        }

        /// <summary>The board on the roof of the player's shop.</summary>
        public Scenery ShopSign()
        {
            s.Box(198, 368, 324, 82, Hex(0x8A5A3C), 14).Box(207, 376, 306, 66, paper, 8);
            s.Canvas.Write("スナップ日和", 228, 425, 46, 264, Hex(0x6A3F3A), paper, 0);
            return s;
        }

        /// <summary>The shop's two windows with their blinds down.</summary>
        public Scenery Blinds()
        {
            // Both windows, 176 by 256 from y = 612, are given again in Alight; the numbers must
            // stay equal there for the light to fill the panes.
            foreach (var x in (ReadOnlySpan<float>)[125, 419])
            {
                s.Box(x, 612, 176, 256, Hex(0x8C96B0), 6);
                for (var i = 1; i < 9; i++) s.Box(x, 612 + i * 28, 176, 3, Hex(0x717B98), 0);
            }
            // The notice lies inside the second window, from 490 to 582, and comes after the slats
            // to cover them.
            s.Box(490, 700, 92, 44, paper, 6);
            s.Canvas.Write("準備中", 499, 732, 26, 74, Hex(0x6A3F3A), paper, 0);
            return s;
        }

        /// <summary>Warm light in both windows and before the door.</summary>
        public Scenery Alight()
        {
            var light = Hex(0xFFC46A);
            // The fill is translucent, so it tints what is already there and belongs after the
            // windows. The glow sits near each pane's centre, x + 88.
            foreach (var x in (ReadOnlySpan<float>)[125, 419]) s.Box(x, 612, 176, 256, Hex(0xFFD890).Fade(0.72f), 6).Glow(x + 88, 740, 300, light, 0.55f);
            return s.Glow(360, 1010, 420, light, 0.4f);
        }

        /// <summary>Leans at a wall with its bristles up, like somebody with untidy hair.</summary>
        public Scenery Broom(float x, float top)
        {
            s.Lines(Hex(0x8A5A3C), 13, [(new(x, top + 130), new(x - 34, top + 480))]);
            s.Shape(Hex(0xE0A850), new(x - 12, top + 146), new(x + 20, top + 150), new(x + 56, top + 12), new(x - 34, top));
            // The remainder lets the tips end at three heights, 9 apart, which frays the upper
            // edge.
            s.Lines(Hex(0xB47C34), 4, Enumerable.Range(0, 7).Select(i => (new SKPoint(x - 8 + i * 4, top + 140), new SKPoint(x - 30 + i * 14, top - 8 + i % 3 * 9))));
            // The band comes last and hides where handle and bristles meet.
            return s.Box(x - 16, top + 126, 42, 26, Hex(0xE0566F), 8);
        }

        /// <summary>The seams of a wall of large stones.</summary>
        public Scenery Masonry(SKColor seam) => s.Lines(seam.Fade(0.5f), 4, Enumerable.Range(1, 12).SelectMany(row => Enumerable.Range(0, 6)
            .Select(i => (x: i * 150 + row % 2 * 75, y: row * 80)).Where(stone => stone.x is < 250 or > 450 || stone.y is < 300 or > 720)
            .SelectMany(stone => ((SKPoint, SKPoint)[])[(new(stone.x, stone.y), new(stone.x, stone.y + 80)), (new(stone.x - 75, stone.y), new(stone.x + 75, stone.y))])));

        public Scenery Railing(float y, SKColor wood)
        {
            // The posts reach down to y + 190 but the floor, painted after them, starts near y +
            // 160, so their ends vanish behind it.
            for (var i = 0; i < 7; i++) s.Box(i * 116 - 6, y, 22, 190, wood.Shade(0.85f), 4);
            return s.Box(-10, y - 16, Scenery.W + 20, 30, wood, 8).Floor(y + 160, wood, wood.Shade(0.7f));
        }

        /// <summary>Bottles, mirrors and spoons in a heap, all of which shine.</summary>
        public Scenery Hoard(float x, float foot)
        {
            var random = new Random(8);
            SKColor[] colors = [Hex(0xFFD45A), Hex(0xBFE8F4), Hex(0x8ED8B0), Hex(0xF4F0FF), Hex(0xFFB07A)];
            s.Glow(x, foot - 110, 330, Hex(0xFFF0B8), 0.8f);
            for (var row = 0; row < 6; row++)
                for (var i = 0; i < 9 - row; i++)
                {
                    // Each row holds one piece fewer and is centred on x, from nine at the foot to
                    // four at the top. Row 0 spans x - 108 to x + 108 before the jitter, which is
                    // -5 to 4 because the upper bound is exclusive.
                    float at = x + (i - (8 - row) / 2f) * 27 + random.Next(-5, 5), y = foot - row * 33;
                    var color = colors[random.Next(5)];
                    // One piece in three, on average, is a round mirror, the others are bottles.
                    // Rows go upward, so a higher piece overlaps the one below.
                    if (random.Next(3) == 0) s.Disc(at, y - 18, 21, color.Shade(0.7f)).Disc(at, y - 18, 16, color).Disc(at - 5, y - 24, 5, SKColors.White);
                    else s.Box(at - 12, y - 40, 24, 42, color.Shade(0.85f), 9).Box(at - 5, y - 54, 10, 18, color.Shade(0.7f), 3).Box(at - 7, y - 34, 5, 26, SKColors.White.Fade(0.8f), 2);
                }
            foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-62, 120), (40, 190), (84, 70), (-14, 60)]) s.Star(x + dx, foot - dy, 34, SKColors.White);
            return s;
        }

        /// <summary>A tower of timber with a light at its top.</summary>
        public Scenery Lookout(float x, float y, SKColor light)
        {
            var wood = Hex(0x2A2448);
            s.Lines(wood, 9, [(new(x - 22, y + 40), new(x - 54, y + 420)), (new(x + 22, y + 40), new(x + 54, y + 420)), (new(x - 30, y + 140), new(x + 38, y + 230)),
                (new(x + 30, y + 140), new(x - 38, y + 230))]);
            s.Box(x - 40, y + 34, 80, 14, wood, 3).Shape(wood, new(x - 48, y - 22), new(x, y - 58), new(x + 48, y - 22));
            // The light is painted last, over roof and beams: a wide glow, the lit room, then a
            // small white core.
            return s.Glow(x, y + 6, 420, light, 0.9f).Box(x - 26, y - 20, 52, 54, light, 6).Glow(x, y + 6, 120, SKColors.White, 0.9f);
        }

        /// <summary>Its clock says three.</summary>
        public Scenery ClockTower(float x, float y)
        {
            var stone = Hex(0xEFCDB0);
            s.Box(x - 84, y - 96, 168, 700, stone, 4).Shape(Hex(0x8C7CA8), new(x - 108, y - 92), new(x, y - 210), new(x + 108, y - 92));
            s.Box(x - 98, y + 96, 196, 20, stone.Shade(0.86f), 4).Disc(x, y, 72, Hex(0xB87A54)).Disc(x, y, 62, paper);
            // The longer hand points straight up and the shorter one, 34 against 48, to the right,
            // which reads as three o'clock.
            return s.Lines(iron, 8, [(new(x, y), new(x, y - 48)), (new(x, y), new(x + 34, y))]).Disc(x, y, 8, iron);
        }

        /// <summary>People and three cats, seen from behind.</summary>
        public Scenery Onlookers(float foot)
        {
            foreach (var (x, high, clothes, hair, skirt) in (ReadOnlySpan<(float, float, uint, uint, bool)>)[(92, 290, 0x7CA0CC, 0x6A4A3C, true), (222, 336, 0xE08878, 0x3E3450, false),
                (504, 322, 0x74B098, 0xC4BCC4, true), (630, 270, 0xE8B860, 0x8A5A3C, false)])
            {
                var (color, top) = (Hex(clothes), foot - high);
                foreach (var side in Sides.Both)
                {
                    s.Box(x + side * 17 - 12, foot - 96, 24, 100, skirt ? Hex(0xF4D2BC) : iron, 10);
                    s.Lines(color.Shade(0.88f), 24, [(new(x + side * 38, top + 98), new(x + side * 50, top + 182))]).Disc(x + side * 51, top + 194, 11, Hex(0xF4D2BC));
                }
                // The body runs from top + 76 to foot - 82 and covers the upper 14 of the legs, so
                // a figure must be well over 158 high.
                s.Box(x - 42, top + 76, 84, high - 158, color, 30);
                if (skirt) s.Shape(color.Shade(0.94f), new(x - 36, foot - 150), new(x + 36, foot - 150), new(x + 58, foot - 56), new(x - 58, foot - 56)).Box(x - 35, top + 34, 70, 74, Hex(hair), 26);
                // Seen from behind, the head is hair alone, and it comes last to lie over the
                // shoulders.
                s.Disc(x, top + 42, 38, Hex(hair));
            }
            foreach (var (x, fur) in (ReadOnlySpan<(float, uint)>)[(306, 0xFFF6EA), (364, 0xE8A05C), (422, 0x5A4A5C)])
            {
                var color = Hex(fur);
                s.Lines(color, 11, [(new(x + 14, foot - 8), new(x + 36, foot - 22))]).Box(x - 24, foot - 66, 48, 68, color, 22).Disc(x, foot - 78, 23, color);
                foreach (var side in Sides.Both) s.Shape(color, new(x + side * 22, foot - 80), new(x + side * 20, foot - 112), new(x + side * 3, foot - 98));
            }
            return s;
        }

        public Scenery Gear(float x, float y, float radius, int teeth, SKColor color)
        {
            for (var i = 0; i < teeth; i++)
            {
                s.Canvas.Save();
                // Save and Restore around each tooth keep the turns from adding up. With eight
                // teeth they stand at 5, 50, 95 degrees and so on; 360f avoids rounding for counts
                // that don't divide 360.
                s.Canvas.RotateDegrees(360f * i / teeth + 5, x, y);
                s.Box(x - radius * 0.13f, y - radius * 1.14f, radius * 0.26f, radius * 0.4f, color.Shade(0.85f), 6);
                s.Canvas.Restore();
            }
            // Teeth reach inward to 0.74 of the radius, so the wheel has to be painted over their
            // roots.
            s.Disc(x, y, radius, color.Shade(0.85f)).Disc(x, y, radius * 0.9f, color).Disc(x, y, radius * 0.62f, color.Shade(0.55f));
            for (var i = 0; i < 5; i++)
            {
                s.Canvas.Save();
                s.Canvas.RotateDegrees(72 * i, x, y);
                // Spokes run from the centre to 0.7 of the radius, past the dark inner disc at
                // 0.62, and so join the rim; the hub then covers where they meet.
                s.Box(x - radius * 0.07f, y - radius * 0.7f, radius * 0.14f, radius * 0.7f, color, 2);
                s.Canvas.Restore();
            }
            return s.Disc(x, y, radius * 0.22f, color.Shade(1.15f)).Disc(x, y, radius * 0.09f, color.Shade(0.5f));
        }

        public Scenery MilkyWay()
        {
            // Fourteen faint glows climb from 60, 760 to 658, 32 and overlap into one band, with
            // radii of 130, 170 and 210 in turn.
            for (var i = 0; i < 14; i++) s.Glow(60 + i * 46, 760 - i * 56, 130 + i % 3 * 40, i % 2 == 0 ? Hex(0x8C9CF0) : Hex(0xD0A4E8), 0.22f);
            return s;
        }

        public Scenery Shaded(SKColor color)
        {
            using var paint = new SKPaint { Color = color, BlendMode = SKBlendMode.Multiply };
            // Multiplying darkens what is already painted: white changes nothing and a mid grey
            // halves each channel. It fills the whole current clip, so lights that should stay
            // bright have to be painted afterwards.
            s.Canvas.DrawPaint(paint);
            return s;
        }

        /// <summary>Rain that falls everywhere, nearer drops in longer lines.</summary>
        public Scenery Shower()
        {
            var random = new Random(6);
            using var line = Stroke(SKColors.White, 2);
            for (var i = 0; i < 240; i++)
            {
                // One value, near, sets length, opacity and width together, so long drops are also
                // brighter and thicker. Drops lean left as they fall, so x starts up to 60 beyond
                // the right edge.
                float near = random.NextSingle(), x = random.NextSingle() * (Scenery.W + 60), y = random.NextSingle() * s.H, high = 20 + 60 * near;
                (line.Color, line.StrokeWidth) = (SKColors.White.Fade(0.25f + 0.3f * near), 1.5f + 2 * near);
                s.Canvas.DrawLine(x, y, x - high * 0.16f, y + high, line);
            }
            return s;
        }

        /// <summary>Drops that run down a pane.</summary>
        public Scenery Rain(SKRect pane)
        {
            var random = new Random(4);
            using var line = Stroke(SKColors.White.Fade(0.5f), 3);
            for (var i = 0; i < 46; i++)
            {
                float x = pane.Left + pane.Width * random.NextSingle(), y = pane.Top + pane.Height * random.NextSingle(), high = 10 + 34 * random.NextSingle();
                // Start points lie inside the pane and the lower end is held at its bottom, so no
                // streak runs over the frame; the bead uses the same limit to stay at the streak's
                // end.
                s.Canvas.DrawLine(x, y, x, MathF.Min(y + high, pane.Bottom), line);
                s.Disc(x, MathF.Min(y + high, pane.Bottom), 4, SKColors.White.Fade(0.7f));
            }
            return s;
        }
    }
}
