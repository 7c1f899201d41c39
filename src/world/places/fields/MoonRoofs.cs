/*
 * Builds a roof terrace on the given Site, with a low wall around it, a town of lower roofs beyond
 * and a huge moon. The terrace lies at height 0 and the town is set at negative heights, which is
 * what makes the roof seem high. Build places everything, and Moon adds the disc as its own fan of
 * triangles with a painted face. Props on the terrace use fixed coordinates that must match its
 * edges and wall.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>A flat roof high over the sleeping town. The moon is larger than it should be.</summary>
sealed class MoonRoofs() : Place(4)
{
    static readonly SKColor slate = Hex(0x9CA4E0), wall = Hex(0xB8B0E4), lamp = Hex(0xFFD890), moon = Hex(0xFFF4CC);

    /// <summary>
    /// Lamps holds the light only; the posts are placed separately in Build, close to these four
    /// points. Move a post and its light must be moved here too.
    /// </summary>
    protected override Daylight Light => new(new(0.1f, 0.75f, 0.55f), Hex(0xD8DCFF), Hex(0x6C6AA8))
    {
        Haze = Hex(0x6E68B4), HazeFrom = 12, HazeHalf = 40, HazeMost = 0.72f, FigureShade = Hex(0xB4B0E4), FigureRim = Hex(0x8C90B8),
        Lamps = [new(new(-2.7f, 1.9f, 6.6f), 5, lamp, 0.55f), new(new(2.7f, 1.9f, 6.6f), 5, lamp, 0.55f), new(new(-3.4f, 1.9f, -4), 5, lamp, 0.4f), new(new(3.4f,
            1.9f, -4), 5, lamp, 0.4f)],
    };

    protected override SKBitmap Floor => Floors.Flags(9, 4);
    public override float Wind => 0.07f;

    protected override void Build(Site s)
    {
        var walls = new Walls(s, Hex(0x6C6094), Hex(0xFFD98A), true);
        // The terrace, with a lighter ring where the dance takes place.
        const float wide = 4.6f, ahead = 7.4f, back = -13;
        // Cells are about 0.46 both ways, fine enough for the ring of colour, which is centred on
        // z = 1.6 and darkens between 2 and 5.5. The coord factors 3 and 7 repeat the flagstones
        // about every 3 units both ways, so they look square.
        s.Floor.Grid(20, 44, (u, v) => new(-wide + 2 * wide * u, 0, back + (ahead - back) * v), (_, _, p, _) =>
        {
            var ring = new Vector2(p.X, p.Z - 1.6f).Length();
            return Hex(0xB4B8EC).Mix(Hex(0x9494D4), Curve.Smooth(2, 5.5f, ring));
        }, coord: (u, v) => new(u * 3, v * 7));
        // Front, left, right and back, each as centre and size. The extra 0.4 makes front and back
        // cover the corners. Each stretch gets a wall of 0.42 above the floor and a darker one
        // reaching 9 down.
        foreach (var (x, z, w, d) in (ReadOnlySpan<(float, float, float, float)>)[(0, ahead, wide * 2 + 0.4f, 0.36f), (-wide, (ahead + back) / 2, 0.36f,
            ahead - back), (wide, (ahead + back) / 2, 0.36f, ahead - back), (0, back, wide * 2 + 0.4f, 0.36f)])
        {
            s.Land.Box(new(x, 0, z), new(w, 0.42f, d), wall, front: walls.Stones, top: Hex(0xE4E4FF));
            s.Land.Box(new(x, -9, z), new(w, 9, d), wall.Shade(0.7f));
        }

        // Roofs below, further and further away.
        for (var row = 0; row < 7; row++)
            for (var i = -5; i <= 5; i++)
            {
                // Odd rows shift by 2.6, about half a house spacing, so houses look through the
                // gaps of the row before. Each row also stands 0.35 higher than the last.
                float z = 15 + row * 6.6f + s.Some(-0.6f, 0.6f), x = i * 5.3f + row % 2 * 2.6f + s.Some(-0.5f, 0.5f), low = -6.5f - s.Some(0, 0.9f) + row * 0.35f;
                // Keeps only a wedge that widens with distance. At z = 15 the limit is 8.7, so the
                // first row keeps the three houses around x = -5.3, 0 and 5.3.
                if (MathF.Abs(x) > 0.3f * (z + 14)) continue;
                s.House(walls, x, z, new(4.4f, 4.2f, 4.2f), s.Vary(wall, 0.06f), s.Pick(slate, Hex(0xB49CD8), Hex(0x8CB0DC)), s.Some(-8,
                    8) + (s.Random.Next(3) == 0 ? 90 : 0), low);
            }
        // The height comes from the position, not from chance: the remainder of x + z by 3 gives
        // 4.6 on the left, 5.1 on the right and 5.6 at the back.
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(-11, 8, -90), (-11, 2, -90), (-11, -4, -90), (-11, -10, -90), (11, 8, 90), (11, 2, 90),
            (11, -4, 90), (11, -10, 90), (-6, -20, 180), (0, -20, 180), (6, -20, 180)])
            s.House(walls, x, z, new(5, 4.6f + MathF.Abs(x + z) % 3 * 0.5f, 5), wall, slate, turn, -4.6f);
        s.Tower(walls, -7.6f, 38, 2.6f, 7, wall, Hex(0x8C88D0), -5).Tower(walls, 10.5f, 47, 3, 9, wall, Hex(0x8C88D0), -5);
        s.Hills(92, 5, Hex(0x6462B0), Hex(0x7470BC), 0.5f, 12, sink: 12);

        Moon(s);
        // Chimneys, a table that somebody forgot, plants and lamps.
        foreach (var (x, z, high) in (ReadOnlySpan<(float, float, float)>)[(-3.7f, 6.3f, 1.5f), (3.8f, 5.2f, 1.9f)])
        {
            s.Land.Box(new(x, 0, z), new(0.85f, high, 0.75f), Hex(0xB89CCC), front: walls.Stones);
            s.Land.Box(new(x, high, z), new(1.02f, 0.14f, 0.92f), Hex(0xDCD4FF));
            s.Land.Tube([new(x, high + 0.1f, z), new(x, high + 0.5f, z)], 0.17f, 0.14f, Hex(0xC08CA8), 7);
        }
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-2.7f, 6.8f), (2.7f, 6.8f), (-3.9f, -4), (3.9f, -4.4f)]) s.LampPost(x, z, 1.7f, Hex(0x4A4480), lamp,
            halo: 1);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-2.55f, 4.3f), (2.6f, 3.5f), (-1.7f, 6.9f), (1.2f, 6.9f), (-2.45f, 0.6f)])
        {
            s.Land.Box(new(x, 0, z), new(0.62f, 0.28f, 0.34f), Hex(0xA88CC8), s.Some(-12, 12));
            s.Bush(x, z, 0.62f, Hex(0x74A8A8), Hex(0xE4DCFF), 0.2f, 70);
        }
        s.Garland(new(-3.4f, 2.9f, 6.4f), new(3.4f, 2.9f, 6.4f), 0.45f, 9, (at, i) => s.Lantern(at - new Vector3(0, 0.2f, 0), 0.26f, i % 2 == 0 ? Hex(0xFFC878)
            : Hex(0xFFA48C), 2.2f, 0.35f), Hex(0x4A4480));
        // The cat sits on the front wall: 0.42 is the wall's height and 7.35 lies within its
        // thickness.
        s.Cat(new(1.5f, 0.42f, 7.35f), Hex(0x3E3868));

        s.Fly(new("glint", new(0, 3, 6), new(12, 5, 10), 26, 5, new(0.03f, 0.09f), Hex(0xFFF6D8), Hex(0xC8D4FF)) { Way = new(0, -0.12f, 0), Glows = true });
        s.Fly(new("mote", new(0, 1.4f, 3), new(8, 2.4f, 9), 20, 7, new(0.04f, 0.10f), Hex(0xFFE0A0), Hex(0xA8B8FF)) { Way = new(0.05f, 0.10f, 0), Glows = true });
    }

    static void Moon(Site s)
    {
        var face = s.Paints.Add(160, 160, b =>
        {
            b.Fill(moon, Hex(0xFFEAB8));
            foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(52, 56, 20), (104, 96, 26), (112, 46, 12), (66, 116, 14), (38, 90, 9), (86, 70,
                7)]) b.Dot(x, y, r, r * 0.9f, Hex(0xF0D8A0).Fade(0.55f));
        });
        var middle = new Vector3(-5.5f, 9.4f, 104);
        const float radius = 8.4f;
        int centre = s.Land.Add(middle, -Vector3.UnitZ, SKColors.White, face.At(0.5f, 0.5f), shines: 1), last = -1;
        // Counts up to 40 inclusive, so the last rim point falls on the first and closes the
        // circle. While last is -1 there is no earlier point to join, so 41 points make 40
        // triangles.
        for (var i = 0; i <= 40; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 40);
            // 0.49 instead of 0.5 keeps the rim just inside the painted picture. The second
            // coordinate is subtracted because the picture counts downwards while the world counts
            // upwards.
            var rim = s.Land.Add(middle + new Vector3(cos, sin, 0) * radius, -Vector3.UnitZ, SKColors.White, face.At(0.5f + 0.49f * cos, 0.5f - 0.49f * sin), shines: 1);
            if (last >= 0) s.Land.Face(centre, last, rim);
            last = rim;
        }
        // The halo lies 2 behind the disc, so the moon covers its middle.
        s.Halo(middle + new Vector3(0, 0, 2), 27, Hex(0xC8C4FF), 0.7f);
    }
}
