/*
 * Builds the ruin in one pass: Build adds columns, arches, far walls, the domed temple and hills
 * to the site's layers, has them reflected at the water's height, and lays the lake over that with
 * Lake. Only then come the court, its plants, the lilies, the clouds and the flying specks, so a
 * thing's place in Build decides whether the water shows it. The columns' tones and the lilies
 * draw on the site's one seeded Random, so a draw added or taken away changes those that follow.
 * The court's floor lies at height 0 and the lake below it at level.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Plants;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>What the lake has left of a palace, when the sun goes down behind it. Everything stands in the water twice.</summary>
sealed class SunkenRuin() : Place(11)
{
    /// <summary>
    /// The water's height. The court is built up from here to 0, which is why -level serves below
    /// as a height of 0.34.
    /// </summary>
    const float level = -0.34f;
    static readonly SKColor stone = Hex(0xF4D4C4), water = Hex(0xF4A890), leaf = Hex(0xA8B478), gold = Hex(0xFFE0A0);

    protected override Daylight Light => new(new(-0.5f, 0.6f, 0.25f), Hex(0xFFE8C8), Hex(0xB48CB0))
    {
        Haze = Hex(0xFFC09C), HazeFrom = 14, HazeHalf = 55, HazeMost = 0.64f, FigureShade = Hex(0xD8B8D0), FigureRim = Hex(0xA87850),
    };

    protected override SKBitmap Floor => Floors.Flags(19, 4);

    protected override void Build(Site s)
    {
        // First all that the water shows, then its picture, then the rest.
        var walls = new Walls(s, Hex(0xB08070), gold);
        // Feet go to level - 0.2 = -0.54, under the surface, so that no gap shows at the
        // waterline. The arches below rest on some of these places; move both together.
        foreach (var (x, z, high, broken) in (ReadOnlySpan<(float, float, float, bool)>)[(-3.3f, 10, 3.6f, false), (3.3f, 10, 3.6f, false), (-3.5f, 14.5f, 2.5f,
            true), (3.5f, 14.5f, 3.6f, false), (-3.7f, 19, 3.6f, false), (3.7f, 19, 1.7f, true),
            (-3.9f, 24, 3.6f, false), (3.9f, 24, 3.6f, false), (-7.4f, 13, 2.2f, true), (8, 17, 2.8f, true), (-9, 24, 3.6f, false), (-8.4f, 3, 3.2f, false), (8.6f, 4,
                2.4f, true), (-8.8f, -5, 2, true), (8.8f, -6, 3.4f, false), (-5.4f, -14, 3.2f, false), (5.4f, -14, 2, true)])
            s.Column(x, z, high, 0.28f, s.Vary(stone, 0.04f), broken, level - 0.2f);
        // The ends repeat the x and z of the unbroken columns at z 24, and 3.4 is a little less
        // than their height of 3.6.
        s.Arch(new(-3.9f, 3.4f, 24), new(3.9f, 3.4f, 24), 2.6f, 0.55f, stone, 15, 0.72f, 0.9f);
        // This one runs along the left row from z 10 to 19, over the broken column at 14.5, which
        // is only 2.5 high.
        s.Arch(new(-3.3f, 3.4f, 10), new(-3.7f, 3.4f, 19), 1.7f, 0.4f, stone, 11, 0.45f);
        Temple(s, walls);
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(-12, 34, 30), (14, 38, -24), (-16, -14, 150), (17, -10, 210)])
        {
            s.Land.Box(new(x, level - 0.2f, z), new(6, 3.4f, 1), stone, turn, walls.Stones);
            s.Land.Box(new(x + 1.5f, 3, z), new(2.4f, 1.2f, 1), stone, turn, walls.Stones);
        }
        s.Hills(88, 4.5f, Hex(0xA878A0), Hex(0xC08CA4), 0.4f, 12, sink: 0).Hills(112, 9, Hex(0xC490AC), Hex(0xE0A4A4), 0.4f, 9, sink: 0);
        s.Reflect(0, 0, level, water);
        Lake(s);

        // The steps and the court where they fight lie just above the water.
        const float half = 3.5f, ahead = 7.3f, step = 0.42f;
        // No lid, because the grid below closes the top: both span x from -3.5 to 3.5 and z from
        // -13 to 7.3 (-2.85 plus or minus 10.15).
        s.Land.Box(new(0, level, -2.85f), new(half * 2, -level, 20.3f), stone.Shade(0.9f), front: walls.Stones, lid: false);
        // A lower step in front and along both sides. It begins 0.1 under the water and is 0.29
        // high, so its top is at -0.15, between court and lake. The front piece is two steps wider
        // than the court, 7.84, and so fills the corners.
        foreach (var (x, z, w, d) in (ReadOnlySpan<(float, float, float, float)>)[(0, ahead + step / 2, half * 2 + step * 2, step), (-half - step / 2, -2.85f, step,
            20.3f), (half + step / 2, -2.85f, step, 20.3f)])
            s.Land.Box(new(x, level - 0.1f, z), new(w, -level - 0.05f, d), stone.Shade(0.94f), front: walls.Stones, top: stone);
        // The picture repeats 2.7 times over 7 metres and 7.8 times over 20.3, about 2.6 metres
        // each way, so the stones aren't stretched. Change the size of the court and these two
        // factors must follow.
        s.Floor.Grid(18, 44, (u, v) => new(-3.5f + 7 * u, 0, -13 + 20.3f * v), (_, _, p, _) =>
        {
            // Two waves multiplied give scattered patches: colour sets in where the product passes
            // 0.55 and is full from 0.8. It hangs on the position alone, so the patches stay the
            // same in each build.
            var puddle = Curve.Smooth(0.55f, 0.8f, MathF.Sin(p.X * 1.3f + 1) * MathF.Cos(p.Z * 0.9f + p.X * 0.4f));
            return Hex(0xF8E4E4).Mix(Hex(0xD8B4C4), Curve.Smooth(1.4f, 3.6f, MathF.Abs(p.X))).Mix(Hex(0xF8B49C), 0.7f * puddle);
        }, coord: (u, v) => new(u * 2.7f, v * 7.8f));
        foreach (var side in Sides.Both)
        {
            s.Column(side * 3.05f, 6.75f, 1.15f, 0.20f, stone, side > 0);
            s.Land.Lump(new(side * 2.5f, 0.1f, 5.4f), new(0.34f, 0.24f, 0.3f), p => stone.Mix(leaf, 0.5f + 0.4f * p.Y), 3 + side, 0.15f, 8, 5);
            s.Bush(side * 3.0f, 2.6f, 0.62f, leaf, Hex(0xFFD0B8)).Bush(side * 2.95f, 6.1f, 0.8f, Hex(0xB4BC80), Hex(0xFFE4D0)).Bush(side * 3.1f, -3.4f, 0.7f, leaf,
                Hex(0xFFD0B8));
        }
        s.Land.Rock(new(2.5f, 0.06f, 3.9f), new(0.34f, 0.24f, 0.3f), _ => stone, 4);
        // Null turns a spot down. What is left is a strip 0.9 wide along each side, clear of the
        // middle and short of the front edge.
        s.Grass(170, t => Around(2.4f, 8, -7)(t) is { } at && MathF.Abs(at.X) is > 2.5f and < 3.4f && at.Z < 7 ? at : null, Hex(0xC4B484), Hex(0xECDCA0), 0.16f, 3);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-4.4f, 7.6f), (4.6f, 8.6f), (-2.4f, 8.9f), (1.9f, 9.3f), (-5.4f, 11), (5.6f, 12.5f), (0.4f, 11.5f),
            (-1.4f, 13.8f), (2.2f, 15.5f), (-5.2f, 1), (5.3f, -1), (-5.6f, -6), (5.8f, -8)]) Lilies(s, x, z);
        s.Clouds(8, 8, 20, 52, Hex(0xFFE4C4), Hex(0xD088A0), Hex(0xFFB890), 118);

        // Way is tiny but not zero, since Flight.Add normalises it and a zero vector would give
        // NaN for the rotation. At 0.01 metres a second a glint stays practically on the water for
        // its two or three seconds.
        s.Fly(new("glint", new(0, level + 0.06f, 15), new(16, 0.02f, 20), 60, 2.2f, new(0.10f, 0.30f), Hex(0xFFF4C8), Hex(0xFFD8A0))
        {
            Way = new(0, 0.01f, 0),
            Glows = true, Spin = 10
        });
        s.Fly(new("mote", new(0, 1.8f, 5), new(9, 3.4f, 11), 30, 7, new(0.03f, 0.08f), Hex(0xFFE4A8), Hex(0xFFB890)) { Way = new(0.06f, 0.12f, 0), Glows = true });
    }

    /// <summary>The surface lets half of what is below it through and takes more of the sky's colour the further off it is.</summary>
    static void Lake(Site s)
    {
        // White throughout, so the picture changes only how dense the water is: 0.80 between the
        // strokes and more on them. The colour comes from the corners.
        var ripples = s.Veils.Add(256, 128, b =>
        {
            b.Fill(SKColors.White.Fade(0.80f));
            b.Scatter(70, 8, (x, y, r) => b.Dot(x, y, 14 + r.Next(26), 1.2f + 1.6f * r.NextSingle(), SKColors.White));
        });
        var lake = s.Layer("water", Finish.Veil);
        const int columns = 28, rows = 26;
        for (var j = 0; j < rows; j++)
            for (var i = 0; i < columns; i++)
            {
                Vector3 At(int x, int y)
                {
                    // The fourth power keeps rows close together near the court and spreads them
                    // far out: z runs from -26 to 100, the first row is about 1.3 metres deep and
                    // the last about 14.7. Half the width is 24 up to z 0 and grows to 114 at the
                    // far end.
                    float v = y / (float)rows, z = -26 + 34 * v + 92 * v * v * v * v;
                    return new((x / (float)columns * 2 - 1) * (24 + MathF.Max(0, z) * 0.9f), level, z);
                }
                // None below the court.
                if (At(i, j).Z > -13 && At(i, j + 1).Z < 7 && MathF.Max(MathF.Abs(At(i, j).X), MathF.Abs(At(i + 1, j).X)) < 3.5f) continue;
                lake.Quad(At(i, j), At(i + 1, j), At(i + 1, j + 1), At(i, j + 1), SKColors.White, ripples, Vector3.UnitY);
                // Quad has just added these four corners. The loop takes them by reference, so the
                // colours it sets replace those in the layer itself; nothing may be added to the
                // lake in between.
                foreach (ref var c in lake.Corners[^4..])
                {
                    // The path is a band of light around x = -0.14 z that widens with distance: at
                    // z 24 its middle is at -3.36 and it fades out 11.4 to each side. The second
                    // factor lets it begin at z 8.
                    float far = Curve.Smooth(4, 60, c.Point.Z), path = Curve.Smooth(0.30f, 0,
                        MathF.Abs(c.Point.X + 0.14f * c.Point.Z) / (c.Point.Z + 14)) * Curve.Smooth(8, 24, c.Point.Z);
                    var color = Hex(0x8C7CC4).Mix(Hex(0xF8A088), 0.35f + 0.65f * far).Mix(Hex(0xFFE8A8), 0.85f * path);
                    // Red goes into the lowest byte and opacity into the highest, the order in
                    // which PlaceFile writes the four bytes. Opacity runs from 0.50 near by to
                    // 0.90 where path and far are both 1.
                    c.Color = (uint)color.Red | (uint)color.Green << 8 | (uint)color.Blue << 16 | (uint)(255 * (0.50f + 0.25f * path + 0.15f * far)) << 24;
                }
            }
    }

    /// <summary>Far out a dome before the sun.</summary>
    static void Temple(Site s, Walls walls)
    {
        const float z = 62;
        s.Land.Box(new(4.4f, level - 0.2f, z), new(11, 1, 7), stone, front: walls.Stones);
        // Six columns from x 0.1 to 8.7, so their middle is 4.4, that of the boxes and the dome.
        for (var i = 0; i < 6; i++) s.Column(0.1f + i * 1.72f, z - 2.6f, 3.6f, 0.26f, stone, ground: 0.6f);
        s.Land.Box(new(4.4f, 4.3f, z), new(10.4f, 0.8f, 6.4f), stone, front: walls.Stones);
        s.Land.Lump(new(4.4f, 5, z), new(3.9f, 3.6f, 3.4f), p => Hex(0xC0A0B8).Mix(Hex(0xFFD0A8), 0.4f + 0.4f * p.Y), 1, 0, 16, 6, 0.5f);
        s.Land.Tube([new(4.4f, 8.5f, z), new(4.4f, 10, z)], 0.2f, 0.03f, gold, 6);
        s.Halo(new(-8.2f, 5.2f, 118), 8, Hex(0xFFF8D8), 1).Halo(new(-8.2f, 5.2f, 117), 34, Hex(0xFFC890), 0.85f);
    }

    static void Lilies(Site s, float x, float z)
    {
        // Each leaf lies 0.004 higher than the one before, so that overlapping discs don't flicker
        // by sharing a height.
        for (var i = 0; i < 4; i++)
        {
            var at = new Vector3(x + s.Some(-0.6f, 0.6f), level + 0.02f + i * 0.004f, z + s.Some(-0.5f, 0.5f));
            s.Land.Disc(at, s.Some(0.16f, 0.30f), s.Vary(Hex(0xA4BC84), 0.06f), 9);
            // Only the first leaf of a group bears a flower.
            if (i > 0) continue;
            for (var k = 0; k < 7; k++)
            {
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / 7);
                var way = new Vector3(cos, 0, sin);
                var side = new Vector3(-sin, 0, cos) * 0.05f;
                // A petal is one triangle: 0.1 wide at the heart, its tip 0.16 out and 0.13 up.
                // The leaves' layer shows both sides, so the order of the corners doesn't hide
                // any.
                s.Leaves.Face(s.Leaves.Add(at + side, Vector3.UnitY, Hex(0xFFD8E0)), s.Leaves.Add(at - side, Vector3.UnitY, Hex(0xFFD8E0)),
                    s.Leaves.Add(at + way * 0.16f + new Vector3(0, 0.13f, 0), Vector3.UnitY, Hex(0xFFF4F4)));
            }
        }
    }
}
