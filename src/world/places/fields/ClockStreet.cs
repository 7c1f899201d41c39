/*
 * Builds a street that runs along +z between two rows of houses to a clock tower at z 44, with a
 * square around the origin that more houses close. `Place.Make` reads `Light` and `Floor` and then
 * calls `Build`, which puts everything into the one `Site`. A single `Walls` object serves houses,
 * crates and tower, so it has to exist before them.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>A street of watchmakers at dusk. It ends at the clock tower, whose wheels turn behind the dial.</summary>
sealed class ClockStreet() : Place(3)
{
    static readonly SKColor copper = Hex(0xE09A62), brass = Hex(0xF2C470), iron = Hex(0x6E5468), lamp = Hex(0xFFD48A);

    /// <summary>
    /// The four lights share x and z with the first four lamp posts in `Build`, 0.2 m above the
    /// posts' 2.4 m. Move a post and its light together; the two posts on the square have no entry
    /// here.
    /// </summary>
    protected override Daylight Light => new(new(-0.55f, 0.75f, -0.5f), Hex(0xFFECD8), Hex(0xB494B0))
    {
        Haze = Hex(0xFFCFA0), HazeFrom = 14, HazeHalf = 60, HazeMost = 0.60f, FigureShade = Hex(0xDCC4D4), FigureRim = Hex(0x8A6A48),
        Lamps = [new(new(-2.9f, 2.6f, 7.5f), 6, lamp, 0.30f), new(new(2.9f, 2.6f, 10.5f), 6, lamp, 0.30f), new(new(-2.9f, 2.6f, 17), 7, lamp, 0.35f), new(new(2.9f,
            2.6f, 21), 7, lamp, 0.35f)],
    };

    protected override SKBitmap Floor => Floors.Flags();

    protected override void Build(Site s)
    {
        // Cobbles, lighter where people walk.
        s.Earth(60, p => Hex(0xFCE2CC).Mix(Hex(0xD4B0B4), Curve.Smooth(0.8f, 3.4f, MathF.Abs(p.X + 0.3f * MathF.Sin(p.Z * 0.5f)))).Mix(Hex(0xF6DCC0),
            0.25f * Curve.Smooth(4, 26, p.Z)), tile: 2.6f);

        var walls = new Walls(s, Hex(0x9A6A5C), Hex(0xFFDFA0), true);
        (SKColor Wall, SKColor Roof)[] tones = [(Hex(0xF8DCC4), Hex(0xB86A5C)), (Hex(0xF2C8A8), Hex(0x6A8C94)), (Hex(0xFBE8D4), Hex(0xC88458)), (Hex(0xE8C0B4),
            Hex(0x7A6488))];
        foreach (var side in Sides.Both)
            for (var i = 0; i < 6; i++)
            {
                // Here i * 5 % 4 runs 0, 1, 2, 3, 0, 1, so the heights go 4.6, 5.07, 5.53, 6.0 and
                // start over. The product is a float before it is divided by 3, so no step is lost
                // to whole numbers.
                float z = 11.5f + i * 4.3f, high = 4.6f + 1.4f * (i * 5 % 4) / 3;
                // The right-hand row starts two tones further on, so houses that face each other
                // differ in colour.
                var (wall, roof) = tones[(i + (side > 0 ? 2 : 0)) % 4];
                s.House(walls, side * (5.6f + 0.4f * (i % 2)), z, new(4.2f, high, 4), wall, roof, -90 * -side, chimney: i % 2 == 0);
                // Signs and pipes in front of the walls.
                var at = new Vector3(side * (3.2f + 0.4f * (i % 2)), high * 0.62f, z - 0.9f);
                // The bracket runs from the wall out over the street, 0.5 m above the sign's
                // middle. The wheel's radius of 0.46 lets it hang just below.
                s.Land.Tube([at + new Vector3(side * 0.5f, 0.5f, 0), at + new Vector3(-side * 0.3f, 0.5f, 0)], 0.03f, 0.03f, iron, 4);
                s.Gear(s.Land, at, 0.46f, 8, i % 2 == 0 ? brass : copper, 0.08f, i);
                // Turned by 90 degrees, a house is 4.2 m wide along z, so z + 2.1 is its edge.
                // With a new house every 4.3 m, the pipe covers the gap of 0.1.
                s.Land.Tube([new(side * 3.5f, 0, z + 2.1f), new(side * 3.5f, high, z + 2.1f), new(side * 3.9f, high + 0.5f, z + 2.1f)], 0.09f, 0.09f,
                    copper.Shade(0.85f), 6);
            }

        // The square where they fight.
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(-10, 7, -76), (-11, 1.5f, -90), (-11, -4, -98), (-9, -9.5f, -112), (10, 7, 76), (11, 1.5f,
            90), (11, -4, 98), (9, -9.5f, 112), (-4.5f, -17, 180), (0, -18, 180), (4.5f, -17, 180)])
        {
            // The tone comes from the position: (-10, 7) gives 23 and so tone 3, (10, 7) gives 37
            // and tone 1. MathF.Abs is needed because % keeps the sign, and a negative index would
            // throw.
            var (wall, roof) = tones[(int)(MathF.Abs(x * 3 + z)) % 4];
            s.House(walls, x, z, new(4.6f, 5 + MathF.Abs(z) % 2, 4), wall, roof, turn);
        }
        Tower(s, walls);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-2.9f, 7.5f), (2.9f, 10.5f), (-2.9f, 17), (2.9f, 21), (4.4f, -3), (-4.6f, -5)]) s.LampPost(x, z, 2.4f,
            iron, lamp, halo: 1.1f);
        // What stands about at the workshops' doors.
        s.Crate(walls, -2.95f, 5.4f, 0.62f, Hex(0xC89068), 12).Crate(walls, -2.75f, 5.35f, 0.40f, Hex(0xD8A47C), -8, 0.62f).Barrel(walls, -2.5f, 6.4f, 0.75f,
            Hex(0xB07A5C)).Barrel(walls, 2.7f, 6.0f, 0.8f, Hex(0xB07A5C));
        s.Gear(s.Land, new(2.62f, 0.52f, 7.1f), 0.66f, 12, copper, 0.14f, 0.2f).Gear(s.Land, new(-2.45f, 0.2f, 2.1f), 0.34f, 9, brass, 0.1f);
        s.Crate(walls, 2.55f, 1.6f, 0.5f, Hex(0xC89068), 24);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-2.5f, 9.6f), (2.5f, 13), (-2.6f, 13.4f), (2.6f, 4.4f)])
        {
            s.Land.Tube([new(x, 0, z), new(x, 0.34f, z)], 0.20f, 0.27f, Hex(0xD88468), 8);
            s.Bush(x, z, 0.62f, Hex(0x9CBC74), Hex(0xFFD0A0), 0.28f, 60);
        }
        s.Clouds(6, 12, 24, 40, Hex(0xFFE8D0), Hex(0xE8A494), Hex(0xFFD8A8), 112);

        s.Fly(new("mote", new(0, 1.8f, 5), new(8, 3.4f, 12), 34, 7, new(0.03f, 0.08f), Hex(0xFFDC98), Hex(0xFFC070)) { Way = new(0.06f, 0.14f, 0), Glows = true });
        s.Fly(new("mote", new(-3.6f, 5.4f, 15), new(0.3f, 0.2f, 0.3f), 12, 5, new(0.7f, 1.5f), Hex(0xFFF0E4).Fade(0.35f)) { Way = new(0.15f, 0.5f, 0) });
    }

    static void Tower(Site s, Walls walls)
    {
        // The plane of the tower's front: the main box is 4 deep and centred on z + 2. What is set
        // at z minus something stands out towards the street.
        const float z = 44;
        var stone = Hex(0xF0D0B4);
        s.Land.Box(new(0, 0, z + 2), new(7, 12, 4), stone, front: walls.Stones);
        foreach (var side in Sides.Both) s.Land.Box(new(side * 3.5f, 0, z), new(1, 13, 1), stone.Shade(0.95f), front: walls.Stones);
        s.Land.Box(new(0, 2.5f, z - 0.2f), new(7.4f, 0.35f, 1), stone.Shade(0.86f));
        s.Arch(new(-1.2f, 0.9f, z - 0.1f), new(1.2f, 0.9f, z - 0.1f), 1.0f, 0.4f, stone.Shade(0.9f));
        s.Land.Box(new(0, 0, z - 0.06f), new(2.3f, 1.5f, 0.2f), Hex(0x8A5A50));
        // Shared centre of wheel, dial and hands. Their depths must stay in order towards the
        // viewer: wheel at 0, plates at 0.35 and 0.42, hands at 0.5, halo at 0.6. The wheel's
        // radius of 2.4 lets it show around the larger plate of 1.82.
        var middle = new Vector3(0, 5.1f, z - 0.3f);
        s.Gear(s.Layer("wheel", Finish.TwoSided, middle), middle, 2.4f, 20, copper.Shade(0.95f), 0.3f);
        // The dial shines; its hands say four minutes to tea.
        var dial = Hex(0xFFF4D4);
        Plate(1.82f, 0.35f, Hex(0xB87A54), 0.2f); Plate(1.64f, 0.42f, dial, 0.9f);
        for (var i = 0; i < 12; i++) Hand(i * 30, 1.27f, 1.5f, i % 3 == 0 ? 0.09f : 0.05f);
        // Degrees count clockwise from the top. -24 is the same as 336, which is minute 56, and
        // the short hand at 86 stands just before the 90 of three o'clock. The negative start
        // gives each hand a tail behind the pivot.
        Hand(86, -0.2f, 0.85f, 0.10f); Hand(-24, -0.25f, 1.22f, 0.07f);
        s.Halo(middle + new Vector3(0, 0, -0.6f), 5, Hex(0xFFD890), 0.45f);

        void Plate(float radius, float ahead, SKColor color, float shines)
        {
            // A fan of 24 triangles around one centre corner. The rim gets 25 corners, the last on
            // the same spot as the first, which closes the circle; last = -1 marks that there is
            // no earlier corner to join yet.
            int centre = s.Land.Add(middle - new Vector3(0, 0, ahead), -Vector3.UnitZ, color, shines: shines), last = -1;
            for (var i = 0; i <= 24; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
                var rim = s.Land.Add(middle + new Vector3(cos * radius, sin * radius, -ahead), -Vector3.UnitZ, color.Shade(0.94f), shines: shines);
                if (last >= 0) s.Land.Face(centre, last, rim);
                last = rim;
            }
        }

        void Hand(float degrees, float from, float to, float half)
        {
            var (sin, cos) = MathF.SinCos(Curve.Degrees(degrees));
            Vector3 along = new(sin, cos, 0), side = new Vector3(cos, -sin, 0) * half, at = middle - new Vector3(0, 0, 0.5f);
            s.Land.Quad(at + along * from - side, at + along * from + side, at + along * to + side * 0.6f, at + along * to - side * 0.6f, Hex(0x7A4A50),
                normal: -Vector3.UnitZ, shines: 0.7f);
        }
    }
}
