/*
 * Builds a lantern-lit street that runs along +z from the origin to a gate, with more stalls and
 * houses behind the origin. Build lays the ground, paints the wares once as shared pictures and
 * hands them to Stall, which sets up one counter in coordinates of its own. Gate and Fireworks
 * then fill the far end. Light places its lamps by its own numbers, so a stall or string that is
 * moved in Build doesn't take its light along.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>A street of stalls on a summer night, under more lanterns than anybody has counted.</summary>
sealed class NightMarket() : Place(9)
{
    static readonly SKColor lamp = Hex(0xFFB870), red = Hex(0xF47868), teal = Hex(0x58B8B0), honey = Hex(0xF8BC58), cream = Hex(0xFFF0DC), wood = Hex(0xA87468);

    protected override Daylight Light
    {
        get
        {
            List<Lamp> lamps = [new(new(0, 3.2f, 1), 8, lamp, 0.34f)];
            // The term i % 2 * 2 - 1 gives -1 for even and 1 for odd i, so the lamps change sides
            // down the street: i = 0 is at x -2.1, z 5.5, i = 1 at x 2.1, z 8.5, and i = 7 ends at
            // z 26.5.
            for (var i = 0; i < 8; i++) lamps.Add(new(new((i % 2 * 2 - 1) * 2.1f, 2, 5.5f + i * 3), 5, lamp, 0.62f));
            foreach (var side in Sides.Both) lamps.AddRange([new(new(side * 5, 2.2f, -2), 6, lamp, 0.6f), new(new(side * 4.5f, 2.2f, -10), 6, lamp, 0.5f)]);
            return new(new(-0.3f, 0.9f, -0.4f), Hex(0xB4A0D0), Hex(0x7C6CA8))
            {
                Haze = Hex(0x8C5888), HazeFrom = 14, HazeHalf = 38, HazeMost = 0.72f, FigureShade = Hex(0xC0ACD8), FigureRim = Hex(0x9C7048), Lamps = lamps,
            };
        }
    }

    protected override SKBitmap Floor => Floors.Flags(15, 4);
    public override float Wind => 0.06f;

    protected override void Build(Site s)
    {
        s.Earth(74, p => Hex(0xE8C8D0).Mix(Hex(0xB490B8), Curve.Smooth(1, 4.5f, MathF.Abs(p.X))), tile: 2.4f);
        var walls = new Walls(s, Hex(0x7C5468), Hex(0xFFD080), true);
        // The index becomes the kind in Goods, so the count here can't exceed the three palettes
        // there.
        var goods = Enumerable.Range(0, 3).Select(i => s.Paints.Add(192, 72, b => Goods(b, i))).ToArray();
        SKColor[] cloths = [red, teal, honey, Hex(0xB48CD8)];

        // Facing stalls differ because the positive side is one ahead in both lists. Cloths step
        // by two, so one side changes between red and honey, the other between teal and violet.
        // The rows spread from 3.35 off the middle at i = 0 to 3.85 at i = 5.
        for (var i = 0; i < 6; i++)
            foreach (var side in Sides.Both) Stall(s, walls, goods[(i + (side > 0 ? 1 : 0)) % 3], new(side * (3.35f + 0.10f * i), 0, 7.3f + i * 3.3f), side * 74,
                cloths[(i * 2 + (side > 0 ? 1 : 0)) % 4]);
        foreach (var side in Sides.Both)
            for (var i = 0; i < 4; i++) Stall(s, walls, goods[i % 3], new(side * (6.9f + i % 2 * 0.3f), 0, 3.4f - i * 4.2f), side * 92, cloths[(i + (side > 0 ? 2
                : 0)) % 4]);
        Stall(s, walls, goods[0], new(-3, 0, -15), 180, red); Stall(s, walls, goods[2], new(3, 0, -15.4f), 180, teal);
        // One index serves two rows on either side. From 0 to 4 the houses stand at 8.6, z 12 to
        // 34; from 5 to 9 they start again at z 6.5 and go back to -15.1, out at 11.5 because the
        // stalls there already stand near 7.
        foreach (var side in Sides.Both)
            for (var i = 0; i < 10; i++) s.House(walls, side * (i < 5 ? 8.6f : 11.5f), i < 5 ? 12 + i * 5.5f : 6.5f - (i - 5) * 5.4f, new(5, 4.4f + i % 3 * 0.6f,
                4.4f), s.Pick(Hex(0xE8C4CC), Hex(0xD8B4D0), Hex(0xF0D0C0)), s.Pick(Hex(0x8C74A8), Hex(0x70749C), Hex(0xA06C84)), side * 90);
        for (var i = -1; i < 2; i++) s.House(walls, i * 5.4f, -20.5f, new(5, 5, 4), Hex(0xE8C4CC), Hex(0x8C74A8), 180);

        Gate(s, 32);
        s.Hills(70, 7, Hex(0x54407C), Hex(0x64488C), 0.4f, 10);
        Fireworks(s);

        // Strings of lanterns cross the street.
        for (var i = 0; i < 7; i++)
        {
            // Later strings hang higher, from 3.35 at z 6.5 to 4.31 at z 26.9, so the far ones
            // show above the near ones.
            float z = 6.5f + i * 3.4f, y = 3.35f + i * 0.16f;
            // The callback reads the loop's own i, so it must run before i moves on. Adding i to k
            // shifts the colours by one from string to string. The fourth argument is 2.3 for
            // alternate lanterns on the first four strings and 0 for the others.
            s.Garland(new(-3.4f, y + 0.3f, z), new(3.4f, y + 0.2f, z + 0.5f), 0.5f, 8, (at, k) => s.Lantern(at - new Vector3(0, 0.18f, 0), 0.27f,
                (k + i) % 3 == 0 ? Hex(0xFF8C6C) : (k + i) % 3 == 1 ? Hex(0xFFB45C) : Hex(0xFFD084), (i + k) % 2 == 0 && i < 4 ? 2.3f : 0, 0.42f));
        }
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-2.6f, 5.2f), (2.7f, 4.8f), (-2.4f, 1.4f), (2.5f, 1.2f)])
        {
            // Paper lamps on the ground.
            s.Land.Box(new(x, 0, z), new(0.26f, 0.36f, 0.26f), Hex(0xFFC880), 20, shines: 0.9f, top: Hex(0xFFE8B8));
            // The slats are 0.29 wide against 0.26 for the lamp, so they stand out 0.015 all round
            // and don't share a plane with its sides.
            foreach (var up in (ReadOnlySpan<float>)[0, 0.16f, 0.34f]) s.Land.Box(new(x, up, z), new(0.29f, 0.035f, 0.29f), wood.Shade(0.8f), 20);
            s.Halo(new(x, 0.24f, z), 0.75f, lamp, 0.45f);
        }
        s.Fly(new("spark", new(0, 2, 6), new(8, 4, 14), 40, 6, new(0.05f, 0.11f), Hex(0xFFB860), Hex(0xFFD898), Hex(0xFF9C78))
        {
            Way = new(0.08f, 0.22f, 0),
            Glows = true
        });
        s.Fly(new("mote", new(0, 1.2f, 4), new(9, 2.4f, 12), 16, 7, new(0.5f, 1.1f), Hex(0xFFD0B0).Fade(0.10f)) { Way = new(0.12f, 0.06f, 0) });
    }

    /// <summary>A counter below a striped awning.</summary>
    static void Stall(Site s, Walls walls, Cell goods, Vector3 foot, float turn, SKColor cloth) => s.At(foot, turn, () =>
    {
        // Both are half measures: the counter is 2.7 wide and 1.2 deep. Its front looks to local
        // -z, and the turn given by the caller points that side at the street.
        const float w = 1.35f, deep = 0.6f;
        s.Land.Box(new(0, 0, 0), new(w * 2, 0.86f, deep * 2), wood, front: walls.Planks, top: wood.Shade(1.25f));
        // The cloth hangs 0.02 before the counter, since two faces in one plane would flicker.
        s.Land.Quad(new(-w, 0.22f, -deep - 0.02f), new(w, 0.22f, -deep - 0.02f), new(w, 0.84f, -deep - 0.02f), new(-w, 0.84f, -deep - 0.02f), cloth.Mix(cream, 0.15f),
            normal: -Vector3.UnitZ);
        // The picture of the wares leans back from 0.87, just clear of the counter top at 0.86, so
        // that it can be seen from the front.
        s.Land.Quad(new(-w, 0.87f, -0.1f), new(w, 0.87f, -0.1f), new(w, 1.62f, 0.35f), new(-w, 1.62f, 0.35f), SKColors.White, goods, Vector3.Normalize(new(0, 0.5f,
            -1)), shines: 0.45f);
        foreach (var x in Sides.Both)
            foreach (var z in Sides.Both) s.Land.Box(new(x * w, 0, z * deep), new(0.07f, 2.25f, 0.07f), wood.Shade(0.9f));
        const int stripes = 8;
        for (var i = 0; i < stripes; i++)
        {
            // The awning reaches 0.15 past the counter at both ends: 3.0 over 8 stripes makes
            // 0.375 each, so the first runs from -1.5 to -1.125.
            float a = -w - 0.15f + (w * 2 + 0.3f) * i / stripes, b = a + (w * 2 + 0.3f) / stripes;
            var color = i % 2 == 0 ? cloth : cream;
            Vector3 p = new(a, 2.02f, -deep - 0.45f), q = new(b, 2.02f, -deep - 0.45f);
            // The cloth rises 0.6 over a depth of 1.65, and the normal leans forward by about that
            // slope.
            s.Land.Quad(p, q, new(b, 2.62f, deep), new(a, 2.62f, deep), color, normal: Vector3.Normalize(new(0, 1, -0.4f)));
            // The hem hangs down in scallops and has the light of the stall behind it.
            s.Land.Face(s.Land.Add(p, -Vector3.UnitZ, color, shines: 0.25f), s.Land.Add(q, -Vector3.UnitZ, color, shines: 0.25f),
                s.Land.Add((p + q) / 2 - new Vector3(0, 0.26f, 0), -Vector3.UnitZ, color.Shade(0.95f), shines: 0.25f));
        }
    });

    static void Goods(Brush b, int kind)
    {
        b.Fill(Hex(0x8C5858), Hex(0x5C3C50));
        SKColor[][] all = [[Hex(0xF87868), Hex(0xFFC860), Hex(0x9CCC70)], [Hex(0xFFF0E0), Hex(0xFFB4C4), Hex(0x98D0E8)], [Hex(0xF4B868), Hex(0xE88C58), Hex(0xFFE8B0)]];
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 12; i++)
            {
                float x = 8 + i * 16, y = 14 + row * 22;
                // Colours come in blocks of four columns and move on by one block per row: row 0
                // reads 0, 1, 2 and row 1 reads 1, 2, 0.
                var color = all[kind][(i / 4 + row) % 3];
                if (kind == 1) { b.Line(x, y + 10, x, y - 4, Hex(0xE8D0B0), 2); b.Dot(x, y - 4, 6.4f, 6.4f, color); b.Dot(x, y - 4, 3, 3, color.Shade(0.85f)); }
                else { b.Dot(x, y, 7.4f, 7, color); b.Dot(x - 2, y - 2.4f, 2.4f, 2, SKColors.White.Fade(0.6f)); }
            }
        // The boards are painted last to cover the feet of the sticks: in row 0 a stick ends at y
        // 24 and the board spans 22 to 25.
        for (var row = 0; row < 3; row++) b.Rect(0, 22 + row * 22, b.W, 3, Hex(0xC08C70));
    }

    /// <summary>A red gate at the end of the street.</summary>
    static void Gate(Site s, float z)
    {
        foreach (var side in Sides.Both) s.Land.Tube([new(side * 2.5f, 0, z), new(side * 2.3f, 5.2f, z)], 0.24f, 0.20f, red, 8);
        s.Land.Box(new(0, 4.1f, z), new(5.4f, 0.34f, 0.3f), red.Shade(0.92f));
        s.Land.Box(new(0, 5.1f, z), new(6.6f, 0.34f, 0.45f), red);
        // The cap rests on the beam below, as 5.1 + 0.34 = 5.44; change one height and the other
        // must follow.
        s.Land.Box(new(0, 5.44f, z), new(7.2f, 0.2f, 0.6f), Hex(0x6C4868));
        s.Halo(new(0, 3, z + 2), 4.6f, Hex(0xFFB878), 0.5f);
        foreach (var side in Sides.Both) s.Lantern(new(side * 1.6f, 3.6f, z - 0.2f), 0.6f, Hex(0xFFB45C), 2.2f);
    }

    static void Fireworks(Site s)
    {
        // The burst is painted in white once, and Shine gives it a colour for each place in the
        // sky.
        var burst = s.Veils.Add(160, 160, b =>
        {
            b.Fill(SKColors.Transparent);
            for (var ring = 0; ring < 3; ring++)
                for (var i = 0; i < 22; i++)
                {
                    // A third of a step between rings keeps the rays from lining up.
                    var (sin, cos) = MathF.SinCos((i + ring * 0.33f) * MathF.Tau / 22);
                    // The rings run from 12 to 29, 32 to 54 and 52 to 79. The middle is 80 from
                    // the edge, so longer rays would be cut off.
                    float from = 12 + ring * 20, to = from + 17 + 5 * ring;
                    b.Line(80 + cos * from, 80 + sin * from, 80 + cos * to, 80 + sin * to, SKColors.White.Fade(0.40f + 0.2f * ring), 1.6f);
                    b.Dot(80 + cos * to, 80 + sin * to, 2.6f, 2.6f, SKColors.White);
                }
        });
        foreach (var (x, y, size, color) in (ReadOnlySpan<(float, float, float, uint)>)[(-7.5f, 11, 4.6f, 0xFF9CB0), (6.2f, 12.6f, 3.8f, 0x9CD8FF), (1, 15, 3,
            0xFFE09C), (-18, 18, 7, 0xFFE09C), (20, 20, 6, 0xFF9CB0)])
        {
            // The size is half a side: 4.6 makes a burst 9.2 across.
            Vector3 at = new(x, y, 66), right = new(size, 0, 0), up = new(0, size, 0);
            s.Shine(at - right + up, at + right + up, at + right - up, at - right - up, Hex(color), 0.9f, burst);
        }
    }
}
