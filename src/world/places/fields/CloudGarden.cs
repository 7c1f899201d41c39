/*
 * Builds a round terrace centred on (0, 0, 0.6), with a ring of columns, a gate at its +z side and
 * flower beds, and far below and around it islands and a sea of pale hills. `Build` lays the
 * terrace and its plants itself, then calls `Island` for each place in the distance and `Sea`
 * once. The literal 0.6 in the circles of columns and beds repeats the z of `middle`, so they must
 * change together.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>A garden that drifts over the clouds. Teams from all over the land meet here.</summary>
sealed class CloudGarden() : Place(7)
{
    static readonly SKColor marble = Hex(0xFFF6F4), rose = Hex(0xFFB4CC), lilac = Hex(0xCDB8F4), leaf = Hex(0xC8F4B8), gold = Hex(0xFFDC94);

    protected override Daylight Light => new(new(-0.6f, 0.8f, -0.45f), Hex(0xFFFCF8), Hex(0xD8CEEE))
    {
        Haze = Hex(0xF0DCF4), HazeFrom = 14, HazeHalf = 50, HazeMost = 0.66f, FigureShade = Hex(0xDCCCEC), FigureRim = Hex(0x807080),
    };

    protected override SKBitmap Floor => Floors.Flags(12, 3);

    protected override void Build(Site s)
    {
        // The round terrace, laid in rings.
        var middle = new Vector3(0, 0, 0.6f);
        const float reach = 9.2f;
        // A disc in polar form: u is the angle, v the distance from the middle. The tiny 0.0001
        // keeps the innermost corners from falling onto one point. The rings are 9.2 / 22 = 0.418
        // m apart, wider than the two coloured bands of 0.3 m, yet 8 steps give 3.35 (gold) and 15
        // give 6.27 (rose). Another reach or count of rings could miss them.
        s.Floor.Grid(56, 22, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            return middle + new Vector3(sin, 0, cos) * (0.0001f + reach * v);
        }, (_, v, _, _) => (v * reach) switch
        {
            < 1.2f => Hex(0xFFE4EC),
            < 3.1f => marble,
            < 3.4f => gold.Mix(marble, 0.3f),
            < 6.2f => Hex(0xF8ECF6),
            < 6.5f =>
            rose.Mix(marble, 0.4f),
            _ => marble
        },
            coord: (u, v) => new(u * 18, v * 4));
        s.Land.Tube([middle + new Vector3(0, -0.5f, 0), middle], reach + 0.1f, reach + 0.1f, marble.Shade(0.92f), 40);

        // Columns around it bear a ring; ahead stands the gate.
        for (var i = 0; i < 14; i++)
        {
            // The half step leaves the way straight ahead free. The first and last columns stand
            // 12.9 degrees to either side of it, at x = ±1.87 and z = 8.79, which is where the
            // ends of the arch below rest. Changing the count or the radius moves them away from
            // under it.
            float angle = (i + 0.5f) * MathF.Tau / 14, x = MathF.Sin(angle) * 8.4f, z = 0.6f + MathF.Cos(angle) * 8.4f;
            if (Plants.IsCameras(new(x, 0, z))) continue;
            s.Column(x, z, 3.2f, 0.17f, marble);
            s.Crown(new(x, 3.62f, z), new(0.36f, 0.28f, 0.36f), leaf, 26, 0.13f, rose);
        }
        s.Arch(new(-1.88f, 3.35f, 8.8f), new(1.88f, 3.35f, 8.8f), 1.35f, 0.42f, marble, 11);
        for (var i = 0; i <= 16; i++)
        {
            // Follows the arch from left to right in half an ellipse, from y 3.4 at the ends to
            // 5.05 at i = 8, and 0.25 m in front of it.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 16);
            s.Crown(new Vector3(-cos * 2.15f, 3.4f + sin * 1.65f, 8.55f), new(0.27f, 0.22f, 0.2f), i % 2 == 0 ? leaf : i % 4 == 1 ? Hex(0xFFD0E0) : Hex(0xFFF0F6), 22, 0.10f,
                i % 4 == 0 ? Hex(0xFFF4FA) : rose);
        }

        // Beds between the columns.
        for (var i = 0; i < 28; i++)
        {
            float angle = (i + 0.5f) * MathF.Tau / 28, x = MathF.Sin(angle) * 7.7f, z = 0.6f + MathF.Cos(angle) * 7.7f;
            // Angles above half a turn have a full turn taken off, so this measures the distance
            // from straight ahead on both sides. The beds at ±0.11 are left out and those at ±0.34
            // stay, which keeps the gate open.
            if (Plants.IsCameras(new(x, 0, z)) || MathF.Abs(angle - MathF.PI * (angle > MathF.PI ? 2 : 0)) < 0.22f) continue;
            s.Bush(x, z, s.Some(0.7f, 1), s.Vary(leaf, 0.06f), s.Pick(rose, Hex(0xFFFFFF), lilac, gold), dabs: 38);
        }
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-2.75f, 5.9f), (2.75f, 5.9f), (-2.45f, 1.8f), (2.5f, 1.8f), (-4.6f, -3.4f), (4.6f, -3.4f)])
        {
            s.Land.Tube([new(x, 0, z), new(x, 0.12f, z), new(x, 0.16f, z), new(x, 0.55f, z)], 0.20f, 0.30f, marble, 10, gold.Mix(marble, 0.4f));
            s.Bush(x, z, 0.74f, leaf, rose, 0.42f, 80);
        }
        s.Garland(new(-6.5f, 3.5f, 5.6f), new(-1.9f, 3.5f, 8.8f), 0.4f, 7, (at, i) => s.Pennant(at, 0.36f, i % 2 == 0 ? rose : lilac), gold);
        s.Garland(new(1.9f, 3.5f, 8.8f), new(6.5f, 3.5f, 5.6f), 0.4f, 7, (at, i) => s.Pennant(at, 0.36f, i % 2 == 0 ? lilac : rose), gold);

        // Islands far out, one with a small temple and one that loses its water to the sky.
        Island(s, new(-7.2f, 0.4f, 36), 4.4f, true); Island(s, new(10.5f, 2.8f, 50), 5, false); Island(s, new(3.4f, -3.5f, 30), 2.2f, false); Island(s, new(-19, 3,
            60), 6, false);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-24, -16), (26, -12), (-30, 10), (32, 14), (4, -34)]) Island(s, new(x, s.Some(-1, 3), z), s.Some(3, 5),
            false);
        Sea(s);
        s.Clouds(8, 10, 22, 34, Hex(0xFFFFFF), Hex(0xE8D0F0), Hex(0xFFE8EC), 112).Clouds(9, -3, 1, 20, Hex(0xFFFFFF), Hex(0xE4D0F0), Hex(0xF8E4F0), 66);

        s.Fly(new("petal", new(0, 2.6f, 3), new(10, 4.4f, 10), 44, 8, new(0.05f, 0.10f), Hex(0xFFC4D8), Hex(0xFFFFFF), Hex(0xE4D4FF)) { Way = new(0.45f, -0.2f, -0.1f) });
        s.Fly(new("glint", new(0, 2, 4), new(10, 4, 10), 16, 4, new(0.04f, 0.12f), Hex(0xFFF4D0)) { Way = new(0, 0.08f, 0), Glows = true });
    }

    static void Island(Site s, Vector3 top, float size, bool temple)
    {
        // The rock's centre lies as far below `top` as the rock is high from its centre, so its
        // tip just reaches `top`, where the green cap is centred and hides the join.
        s.Land.Lump(top - new Vector3(0, size * 0.95f, 0), new(size * 0.9f, size * 0.95f, size * 0.8f), p => Hex(0xD8BCD4).Mix(Hex(0xB4A0DC), 0.5f - 0.5f * p.Y),
            s.Random.Next(), 0.2f, 11, 6);
        s.Land.Lump(top, new(size, size * 0.26f, size * 0.9f), p => leaf.Mix(Hex(0xFFF4DC), 0.12f + 0.1f * p.Y), s.Random.Next(), 0.10f, 12, 4, 0.6f);
        for (var i = 0; i < 3; i++) s.Crown(top + new Vector3(s.Some(-0.6f, 0.6f) * size, size * 0.36f, s.Some(-0.2f, 0.4f) * size), new Vector3(0.24f, 0.22f,
            0.24f) * size, i == 1 ? rose : leaf, 16, size * 0.06f);
        // What follows, the temple and the waterfall together, belongs to the island that is
        // called with true.
        if (!temple) return;
        // The cap rises to about 0.26 of the size, so a ground of 0.22 sinks the columns' feet a
        // little into the grass. The roof starts at 1.55, just over the columns' 1.5.
        for (var i = 0; i < 4; i++) s.Column(top.X - 0.9f + i * 0.6f, top.Z - 0.8f, 1.5f, 0.09f, marble, ground: top.Y + size * 0.22f);
        s.Land.Tube([top + new Vector3(0, size * 0.22f + 1.55f, 0), top + new Vector3(0, size * 0.22f + 2.4f, 0)], 1.5f, 0.04f, rose, 10);
        var (from, to) = (top + new Vector3(size * 0.45f, 0.3f, -size * 0.78f), top + new Vector3(size * 0.45f, -7, -size * 0.84f));
        var fall = new Vector3(0.34f, 0, 0);
        // The water widens as it falls, from 0.34 to 0.54 on either side of its middle.
        s.Shine(from - fall, from + fall, to + fall * 1.6f, to - fall * 1.6f, Hex(0xE4F0FF), 0.9f, s.Round);
    }

    /// <summary>White hills on which everything swims; nearer ones would hide below the terrace.</summary>
    static void Sea(Site s)
    {
        for (var row = 2; row < 5; row++)
            for (var i = 0; i < 15; i++)
            {
                // Rows 2, 3 and 4 lie 34.6, 56.6 and 87.4 m out with sizes 7.8, 9.9 and 12,
                // growing because 15 hills must fill an ever longer circle. The half step per row
                // sets the hills of one row before the gaps of the next.
                float angle = (i + row * 0.5f) * MathF.Tau / 15, far = 17 + row * row * 4.4f, size = 3.6f + row * 2.1f;
                var at = new Vector3(MathF.Sin(angle) * far, -5.4f + row * 0.15f, MathF.Cos(angle) * far);
                s.Land.Lump(at, new Vector3(1.5f, 0.62f, 1.3f) * size * s.Some(0.85f, 1.15f), p => Hex(0xF4DCF0).Mix(SKColors.White, 0.5f + 0.5f * p.Y),
                    s.Random.Next(), 0.10f, 9, 4, 0.62f);
            }
        // A flat ring from 14 to 150 m out, lower than the hills' centres, closes what gaps remain
        // between them.
        s.Land.Grid(30, 1, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            return new Vector3(sin, 0, cos) * (14 + 136 * v) - new Vector3(0, 6.5f, 0);
        }, (_, _, _, _) => Hex(0xF8E4F0));
    }
}
