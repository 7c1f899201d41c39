/*
 * Builds a shop room, its open doors and the garden outside, for day, evening or night. Build
 * works in a space turned by 180 degrees, so the helpers put the doors at +z while the finished
 * scene has them at -z. Light lies outside that turn and gives its lamps in finished coordinates,
 * with x and z of opposite sign. Garden comes first, then the indoor parts inside Under, then
 * sunlight if it isn't night. The scene number steers the sky, the light, the lamps and what flies
 * in the air.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>
/// The player's own shop, seen from behind the counter. The doors stand open to the garden path, on which visitors come.
/// One scene for the day, one for the evening and one for the night. It stands the other way round than the battlefields:
/// a heroine at the origin has the doors behind her and looks at who minds the shop.
/// </summary>
sealed class Shop(int scene) : Place(1, scene)
{
    /// <summary>
    /// Room, Doors and Garden share these measures: the wall with the doors stands at z 3.3, and
    /// the opening is 1.24 wide. Room leaves the gap and Doors fills the part above it, so both
    /// must read the same values.
    /// </summary>
    const float back = 3.3f, doorHalf = 0.62f, doorHigh = 1.80f;

    static readonly SKColor wood = Hex(0xD49A70), cream = Hex(0xFFF3DE), mint = Hex(0x58C4B4), coral = Hex(0xF47C84), lamp = Hex(0xFFE2A4);

    bool Evening => Scene == 2;
    bool Night => Scene == 3;
    /// <summary>
    /// Lamp strength by scene: 0 by day, 0.7 in the evening, 1 at night. Garden also asks whether
    /// it is above 0 when it makes the walls of the houses.
    /// </summary>
    float Lit => Night ? 1 : Evening ? 0.7f : 0;

    protected override SKBitmap Floor => Floors.Planks();
    /// <summary>
    /// Scene 1 gives HomeDay itself, and 2 and 3 the two values after it, so those skies must stay
    /// in a row and in this order.
    /// </summary>
    protected override SKBitmap Sky => Skies.Paint(Skies.HomeDay + Scene - 1);
    public override float Wind => 0.03f;

    /// <summary>
    /// The last arm serves the night, and Scene has to stay within 1 to 3, because Sky and Night
    /// read the number for themselves. The last two lamps of the night belong to the posts in
    /// Garden: the post at x -1.35, z 7 has its light at x 1.35, z -7. Move both together.
    /// </summary>
    protected override Daylight Light => Scene switch
    {
        1 => new(new(0.45f, 0.75f, -0.5f), Hex(0xFFFDF2), Hex(0xF6E8E0))
        {
            Haze = Hex(0xDCF0F8), HazeFrom = 9, HazeHalf = 40, HazeMost = 0.6f, FigureShade = Hex(0xDCD2E0), FigureRim = Hex(0x78705C),
            // The day fills the room from the doors.
            Lamps = [new(new(0, 1.9f, -0.9f), 7, Hex(0xFFFAF2), 0.34f)],
        },
        2 => new(new(0.6f, 0.5f, -0.6f), Hex(0xFFDCB0), Hex(0xD4ACB0))
        {
            Haze = Hex(0xFFC49C), HazeFrom = 9, HazeHalf = 42, HazeMost = 0.6f, FigureShade = Hex(0xDCC0CC), FigureRim = Hex(0xA47850),
            Lamps = [new(new(0.85f, 1.8f, -1.2f), 3.6f, lamp, 0.42f), new(new(-0.9f, 1.8f, -1.4f), 3.6f, lamp, 0.42f), new(new(0, 2.2f, 1.5f), 4, lamp, 0.3f)],
        },
        _ => new(new(-0.4f, 0.8f, -0.4f), Hex(0x98A4E0), Hex(0x8078AC))
        {
            Haze = Hex(0x5458A0), HazeFrom = 9, HazeHalf = 34, HazeMost = 0.66f, FigureShade = Hex(0xD0BCCC), FigureRim = Hex(0x946C4C),
            Lamps = [new(new(0.85f, 1.8f, -1.2f), 4.4f, lamp, 0.95f), new(new(-0.9f, 1.8f, -1.4f), 4.4f, lamp, 0.95f), new(new(0, 2.2f, 1.5f), 5, lamp, 0.85f),
                new(new(1.35f, 0.8f, -7), 3, lamp, 0.7f), new(new(-1.5f, 0.8f, -10), 3, lamp, 0.7f)],
        },
    };

    protected override void Build(Site s) => s.At(default, 180, () =>
    {
        Garden(s);
        // What stands under the roof belongs in this block, which has a lower value at night than
        // by day; the garden and the flying specks stay out of it.
        s.Under(Night ? 0.2f : 0.6f, () =>
        {
            Room(s);
            Doors(s);
            Furnish(s);
            Photos(s);
        });
        if (!Night) Sunshine(s);
        s.Fly(new("mote", new(0, 1.3f, 1), new(3, 1.8f, 3), Night ? 12 : 24, 7, new(0.012f, 0.03f), lamp) { Way = new(0.03f, 0.05f, 0), Glows = true });
        // Sparks drift upward at night and petals sink in the other scenes, as the sign of the
        // middle number in Way shows.
        s.Fly(Night ? new("spark", new(0, 0.8f, 9), new(6, 1.6f, 7), 16, 5, new(0.05f, 0.10f), Hex(0xE8F89C)) { Way = new(0.08f, 0.1f, 0), Glows = true }
            : new("petal", new(0, 1.6f, 9), new(8, 2.6f, 8), 18, 7, new(0.04f, 0.08f), Hex(0xFFD0DC), SKColors.White) { Way = new(0.4f, -0.2f, 0) });
    });

    void Furnish(Site s)
    {
        foreach (var side in Sides.Both) s.Shelves(new(side * 1.19f, 0, 2.80f), side * 12, 1.06f, 2.05f, 4, wood, Hex(0xFFEBD2), Hex(0x98D488));
        // The third number of each entry is the height, not the depth.
        foreach (var (x, z, y) in (ReadOnlySpan<(float, float, float)>)[(-0.56f, 1.5f, 1.94f), (0.66f, 1.8f, 2.0f)]) s.HangingLamp(new(x, y, z), 0.20f, coral, lamp, Lit);

        // The rug where the heroine stands.
        for (var i = 0; i < 5; i++) s.Land.Disc(new(0.05f, 0.001f + i * 0.0016f, 0.05f), 1.02f - i * 0.15f, new[] { Hex(0xFFE6D0), Hex(0x94DCCE), cream,
            Hex(0xFCBCB4), cream }[i], 36);
        s.Pot(new(-0.74f, 0, 1.9f), 0.66f, Hex(0xF0A488), Hex(0x90D080), dabs: 230, near: true).Pot(new(0.86f, 0, 2.1f), 0.46f, Hex(0xFFF0DC), Hex(0x9CD488), coral, 150, near: true);
        // A stool with the shop's cat, and parcels that wait to be fetched.
        var stool = new Vector3(0.55f, 0.52f, 1.3f);
        s.Land.Disc(stool, 0.19f, wood.Shade(1.1f), 14, 0.05f, wood);
        for (var i = 0; i < 3; i++)
        {
            // Steps of 2.1 radians are close to a third of a turn, so three legs stand evenly.
            // They lean inward, from 0.15 off the middle at the floor to 0.08 below the seat.
            var way = new Vector3(MathF.Cos(i * 2.1f), 0, MathF.Sin(i * 2.1f));
            s.Land.Tube([stool with { Y = 0 } + way * 0.15f, stool - new Vector3(0, 0.03f, 0) + way * 0.08f], 0.02f, 0.02f, wood, 5);
        }
        s.Cat(stool, Hex(0xFFF4E6), 195, Hex(0xF2B07A));
        // The second parcel starts at 0.26, the height of the first, and so lies on top of it.
        foreach (var (y, wide, high, color) in (ReadOnlySpan<(float, float, float, uint)>)[(0, 0.36f, 0.26f, 0xF8CCA4), (0.26f, 0.26f, 0.2f, 0xFFE0BC)])
        {
            s.Land.Box(new(-0.78f, y, 0.75f), new(wide, high, wide * 0.8f), Hex(color), 14);
            // The band is 0.004 higher and slightly deeper than its parcel, just enough to show on
            // the outside. It needs the same turn of 14.
            s.Land.Box(new(-0.78f, y, 0.75f), new(wide * 0.12f, high + 0.004f, wide * 0.81f), mint, 14);
        }
    }

    void Room(Site s)
    {
        // The floor runs from z -5 to the doors. Its colour darkens between 0.8 and 2.4 from the
        // origin, and the factor 0.6 on z stretches the light patch along the room.
        s.Floor.Grid(14, 30, (u, v) => new(-2.6f + 5.2f * u, 0, -5 + (back + 5) * v), (_, _, p, _) => Hex(0xF2C8A0).Mix(Hex(0xD8A480), Curve.Smooth(0.8f, 2.4f,
            new Vector2(p.X, p.Z * 0.6f).Length())), coord: (u, v) => new(u * 3, v * 4));
        var paper = s.Paints.Add(96, 160, b =>
        {
            b.Fill(Hex(0xFFF8EA));
            for (var i = 0; i < 4; i++) b.Rect(i * 24, 0, 12, 160, Hex(0xFFE7C9));
            // The blossoms sit in the middle of the plain stripes: 18 is halfway between 12 and
            // 24. Odd columns start 13 lower, about half of the step of 27.
            for (var i = 0; i < 4; i++) for (var k = 0; k < 6; k++) b.Blossom(i * 24 + 18, 12 + k * 27 + i % 2 * 13, 4.5f, Hex(0xFBC4B4), Hex(0xFFE8B0));
        });
        var panels = s.Paints.Add(96, 64, b =>
        {
            b.Fill(Hex(0xFFFFFF));
            for (var i = 0; i < 4; i++) { b.Rect(i * 24 + 3, 8, 18, 48, Hex(0xE4ECE8)); b.Rect(i * 24 + 5, 11, 14, 43, Hex(0xFBFEFC)); }
        });
        // Doors has a height of its own with the same 2.9; if they differ, the wall over the arch
        // no longer meets the ceiling.
        const float high = 2.9f, rail = 0.86f;
        // The wall around the doors, the side walls and the one behind the counter.
        foreach (var (x0, z0, x1, z1) in (ReadOnlySpan<(float, float, float, float)>)[(-2.6f, back, -doorHalf, back), (doorHalf, back, 2.6f, back), (-2.6f, -5, -2.6f,
            back), (2.6f, back, 2.6f, -5), (2.6f, -5, -2.6f, -5)])
        {
            // The order of the two ends decides which way a wall looks. From x -2.6 to -0.62 the
            // cross product gives -z, into the room; with the ends swapped it would point outside.
            Vector3 a = new(x0, 0, z0), b = new(x1, 0, z1), inside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, b - a));
            // Every piece takes the whole picture once, so walls are cut into pieces of at most
            // 0.9 to keep the pattern from stretching. A side wall of 8.3 gets 10 pieces of 0.83.
            var pieces = (int)MathF.Ceiling(Vector3.Distance(a, b) / 0.9f);
            for (var i = 0; i < pieces; i++)
            {
                Vector3 p = Vector3.Lerp(a, b, i / (float)pieces), q = Vector3.Lerp(a, b, (i + 1f) / pieces), up = new(0, rail, 0), top = new(0, high, 0);
                s.Land.Quad(p, q, q + up, p + up, Hex(0xA4DCD0), panels, inside);
                s.Land.Quad(p + up, q + up, q + top, p + top, SKColors.White, paper, inside);
            }
            s.Land.Tube([a + new Vector3(0, rail, 0), b + new Vector3(0, rail, 0)], 0.035f, 0.035f, wood, 5);
        }
        foreach (var side in Sides.Both) s.Land.Box(new(side * (doorHalf + 0.05f), 0, back - 0.04f), new(0.1f, high, 0.1f), wood);
        s.Land.Quad(new(-2.6f, high, -5), new(2.6f, high, -5), new(2.6f, high, back), new(-2.6f, high, back), Hex(0xFFF0DA), normal: -Vector3.UnitY);
        // The beams begin 0.14 below the ceiling and are 0.14 high, so they touch it.
        for (var i = 0; i < 5; i++) s.Land.Box(new(0, high - 0.14f, back - 0.7f - i * 1.5f), new(5.2f, 0.14f, 0.16f), wood);
    }

    /// <summary>Open doors with a round light above them; outside hangs the awning.</summary>
    void Doors(Site s)
    {
        const int steps = 16;
        const float high = 2.9f;
        // Gives a point on the arch for step 0 to 16, from left to right. Step 0 is at x -0.62, y
        // 1.80 and step 8 at x 0, y 2.37, as the half circle is pressed to 0.92 of its height. A
        // positive grow widens the arch, a negative one narrows it.
        Vector3 At(int i, float grow)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / steps);
            return new(-cos * (doorHalf + grow), doorHigh + sin * (doorHalf + grow) * 0.92f, back);
        }
        for (var i = 0; i < steps; i++)
        {
            // The wall over the arch, the frame, and the bars of the light.
            Vector3 a = At(i, 0), b = At(i + 1, 0), c = b with { Y = high }, d = a with { Y = high };
            // This strip fills the wall from the arch up to the ceiling, over just the gap that
            // Room leaves.
            s.Land.Quad(a, b, c, d, Hex(0xFFF1DA), normal: -Vector3.UnitZ);
            // The frame is a band from 0.02 outside the arch to 0.08 inside it. It stands 0.07
            // into the room to hide the edge of the wall, and the second quad gives it depth
            // towards the garden.
            Vector3 p = At(i, 0.02f), q = At(i + 1, 0.02f), r = At(i + 1, -0.08f), t = At(i, -0.08f), ahead = new(0, 0, -0.07f), deep = new(0, 0, 0.14f);
            s.Land.Quad(p + ahead, q + ahead, r + ahead, t + ahead, wood, normal: -Vector3.UnitZ);
            s.Land.Quad(t + ahead, r + ahead, r + deep, t + deep, wood.Shade(0.8f), normal: -Vector3.UnitY);
        }
        foreach (var side in Sides.Both) s.Land.Box(new(side * (doorHalf - 0.03f), 0, back), new(0.10f, doorHigh, 0.2f), wood);
        s.Land.Box(new(0, doorHigh - 0.04f, back), new(doorHalf * 2, 0.08f, 0.14f), wood);
        // The bars spread like a fan and end under the frame: the outer ones stop at x 0.39, y
        // 2.20, between the frame's inner and outer edge.
        foreach (var x in (ReadOnlySpan<float>)[-0.26f, 0, 0.26f]) s.Land.Tube([new(x * 0.4f, doorHigh, back), new(x * 1.5f, doorHigh + 0.53f - MathF.Abs(x) * 0.5f,
            back)], 0.018f, 0.018f, wood, 4);
        foreach (var side in Sides.Both)
            s.At(new(side * (doorHalf - 0.05f), 0, back + 0.05f), side * 106, () =>
            {
                // Each wing has four panes; it is turned out to the garden.
                var way = -side * 0.55f;
                // Here x and w are shares of the wing's width, while y and h are true heights. The
                // sign of the width mirrors the wing for the other side. Only the bottom board has
                // both y 0 and full width, and that test paints it mint.
                foreach (var (x, y, w, h) in (ReadOnlySpan<(float, float, float, float)>)[(0.03f, 0, 0.07f, 1.66f), (0.97f, 0, 0.07f, 1.66f), (0.5f, 0, 1, 0.44f),
                    (0.5f, 1.58f, 1, 0.08f), (0.5f, 0.98f, 1, 0.05f), (0.5f, 0.4f, 0.05f, 1.2f)])
                    s.Land.Box(new(way * x, y, 0), new(MathF.Abs(way) * w, h, 0.045f), y == 0 && w == 1 ? mint : wood.Shade(1.06f));
            });
        // The bell that tells of visitors.
        s.Land.Tube([new(0.4f, doorHigh - 0.05f, back - 0.14f), new(0.4f, doorHigh - 0.17f, back - 0.14f)], 0.018f, 0.055f, Hex(0xFFD678), 9);
        for (var i = 0; i < 12; i++)
        {
            // Twelve stripes of 0.25 cover x -1.5 to 1.5.
            float a = -1.5f + i * 0.25f, b = a + 0.25f;
            var color = i % 2 == 0 ? mint : cream;
            s.Leaves.Quad(new(a, 2.26f, back + 1), new(b, 2.26f, back + 1), new(b, 2.75f, back + 0.1f), new(a, 2.75f, back + 0.1f), color, normal: -Vector3.UnitY);
            // Only the tip of the hem gets a sway; its upper corners stay still, so it doesn't
            // tear away from the awning.
            s.Leaves.Face(s.Leaves.Add(new(a, 2.27f, back + 1), -Vector3.UnitZ, color), s.Leaves.Add(new(b, 2.27f, back + 1), -Vector3.UnitZ, color),
                s.Leaves.Add(new((a + b) / 2, 2.12f, back + 1), -Vector3.UnitZ, color, sway: new(1, 0.5f)));
        }
    }

    void Garden(Site s)
    {
        var (grass, path) = (Hex(0xA8DC78), Hex(0xF6E4C4));
        // The middle of the winding path at depth z. The ground colour, stones, bushes, flowers
        // and grass all ask it, so a new bend moves them together.
        float Way(float z) => 0.35f * MathF.Sin((z - 3) * 0.42f);
        s.Land.Grid(26, 26, (u, v) =>
        {
            // Squaring v puts the rows close together near the doors, where they are seen best:
            // the first is about 0.11 deep, the last about 5.6.
            var z = back + 0.12f + 74 * v * v;
            // The ground widens with distance and lies 0.10 below the floor of the shop. Between z
            // 16 and 60 it sinks by 1 more. The colour below is full path within 0.5 of its middle
            // and plain grass from 0.72 on.
            return new((u * 2 - 1) * (3 + z * 0.75f), -0.10f - Curve.Smooth(16, 60, z), z);
        }, (_, _, p, _) => grass.Mix(Hex(0x7CC070), 0.4f + 0.3f * MathF.Sin(p.X * 1.2f + p.Z)).Mix(path, 0.85f * Curve.Smooth(0.72f, 0.5f, MathF.Abs(p.X - Way(p.Z)))));
        s.Land.Box(new(0, -0.12f, back + 0.35f), new(2.2f, 0.1f, 0.6f), Hex(0xF0DCD0));
        for (var i = 0; i < 12; i++) s.Land.Disc(new(Way(4.4f + i * 0.75f) + s.Some(-0.08f, 0.08f), -0.085f, 4.4f + i * 0.75f), s.Some(0.26f, 0.34f),
            s.Vary(Hex(0xFFF2E0), 0.04f), 9);

        var walls = new Walls(s, Hex(0xD0A894), Night ? Hex(0xFFD890) : Hex(0xA4D4E4), Lit > 0);
        foreach (var (x, z, w, h, turn, wall, roof) in (ReadOnlySpan<(float, float, float, float, float, uint, uint)>)
            [(-4.6f, 35, 4.4f, 2.4f, 14, 0xFFF0DC, 0xF09880), (3.4f, 39, 4.6f, 2.6f, -12, 0xFCE8D4, 0x7CBCB8), (-1.2f, 49, 4.6f, 3.2f, 0, 0xFFF4E4, 0xE8A070), (8.4f,
                39, 5, 2.8f, -24, 0xFFF0DC, 0xF09880), (-9.6f, 41, 5, 2.8f, 24, 0xFCE8D4, 0x8CB0CC)])
            s.House(walls, x, z, new(w, h, 3.8f), Hex(wall), Hex(roof), turn, -0.5f);
        s.Hills(70, 5, Hex(0x9CCC90), Hex(0x94CC8C), 0.3f, 9).Hills(90, 10, Hex(0x94B8D8), Hex(0xA8CCD8), 0.4f, 11);
        foreach (var (x, z, high) in (ReadOnlySpan<(float, float, float)>)[(-2.9f, 11, 3.4f), (3.1f, 13, 3.6f), (-4.4f, 18, 4), (5, 20, 4)]) s.Tree(x, z, high,
            s.Vary(Hex(0x94D06C), 0.05f), blossom: x < 0 ? Hex(0xFFC4D4) : null, dabs: 70);
        s.Fence(new(-3.6f, -0.1f, 14.6f), new(-0.7f, -0.1f, 15), 0.7f, Hex(0xFFF4E8), 7).Fence(new(0.9f, -0.1f, 15), new(3.8f, -0.1f, 14.6f), 0.7f, Hex(0xFFF4E8), 7);
        foreach (var side in Sides.Both)
            for (var i = 0; i < 5; i++) s.Bush(side * (1.15f + 0.1f * i) + Way(4.5f + i * 1.6f), 4.7f + i * 1.7f, 0.62f + 0.05f * i, s.Vary(Hex(0x88CC70), 0.05f),
                s.Pick(coral, Hex(0xFFF4F0), Hex(0xFFDC84), Hex(0xC4B4F0)), -0.1f, 60);
        // The pattern names the random spot so that it can be tested; null turns down a spot
        // within 0.6 of the middle of the path.
        s.Flowers(60, t => new Vector3(t.Some(-2.4f, 2.4f), -0.1f, t.Some(4.4f, 9)) is var at && MathF.Abs(at.X - Way(at.Z)) > 0.6f ? at : null, 0.045f,
            Hex(0xFFD860), Hex(0xFFFFFF), Hex(0xFFC0D4), Hex(0xFFF0A0));
        s.Grass(160, t => new Vector3(t.Some(-3, 3), -0.1f, t.Some(4, 12)) is var at && MathF.Abs(at.X - Way(at.Z)) > 0.65f ? at : null, Hex(0x94CC68), Hex(0xCCEC8C),
            0.15f, 3);
        // The places match the last two lamps in the night arm of Light, with both signs turned.
        if (Night) foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-1.35f, 7), (1.5f, 10)]) s.LampPost(x, z, 0.8f, Hex(0x5C5484), lamp, -0.1f, 0.7f);
        var (light, shade, low) = Scene switch
        {
            1 => (SKColors.White, Hex(0xC8E0F2), Hex(0xEEF6F2)),
            2 => (Hex(0xFFE8D0), Hex(0xE09CA0), Hex(0xFFC89C)),
            _ =>
            (Hex(0x8C8CD0), Hex(0x5458A0), Hex(0x6468AC))
        };
        s.Clouds(7, 13, 26, 40, light, shade, low, 88);
    }

    /// <summary>Prints on a cord over the doors: what the shop lives for.</summary>
    void Photos(Site s)
    {
        // The index picks the two colours and shifts hill and sun, so the four prints differ. Both
        // colour lists need an entry for every print.
        var prints = Enumerable.Range(0, 4).Select(i => s.Paints.Add(40, 48, b =>
        {
            b.Fill(Hex(0xFFFDF8));
            b.Rect(4, 4, 32, 31, new[] { Hex(0x9CD4F4), Hex(0xFFD0A0), Hex(0xB4E0A8), Hex(0xE4C4F0) }[i]);
            b.Dot(14 + i * 4, 30, 14, 9, new[] { Hex(0x84C880), Hex(0xF49C84), Hex(0x6CB48C), Hex(0xA48CD8) }[i]);
            b.Dot(28 - i * 5, 13, 5, 5, Hex(0xFFF6D0));
            b.Rect(0, 46, 40, 4, Hex(0xF0D8C0));
        })).ToArray();
        s.Garland(new(-1.1f, 2.2f, 2.5f), new(1.1f, 2.2f, 2.5f), 0.16f, 9, (at, i) =>
        {
            // The tilt lifts one side of a print and lowers the other by 0.008, changing direction
            // from print to print, so the row doesn't hang too straight.
            Vector3 half = new(0.075f, 0, 0), low = new(0, -0.19f, 0), tilt = new(0, i % 2 == 0 ? 0.008f : -0.008f, 0);
            s.Leaves.Quad(at - half + low + tilt, at + half + low - tilt, at + half - tilt, at - half + tilt, SKColors.White, prints[i % 4], -Vector3.UnitZ, 1);
            // The peg lies 0.004 nearer to the room than the print, or the two would fight for the
            // same plane.
            s.Leaves.Quad(at + new Vector3(-0.012f, -0.02f, -0.004f), at + new Vector3(0.012f, -0.02f, -0.004f), at + new Vector3(0.012f, 0.03f, -0.004f),
                at + new Vector3(-0.012f, 0.03f, -0.004f), coral, normal: -Vector3.UnitZ);
        }, Hex(0xB88C74));
    }

    /// <summary>It falls through the doors onto the floor.</summary>
    void Sunshine(Site s)
    {
        var color = Evening ? Hex(0xFFB070) : Hex(0xFFF0C0);
        // Four blurred panes stand for the light of the doors. They keep at least 7 pixels from
        // the edge to leave room for the blur.
        var cell = s.Veils.Add(64, 96, b =>
        {
            b.Fill(SKColors.Transparent);
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
            using var paint = new SKPaint { Color = SKColors.White, MaskFilter = soft };
            foreach (var x in (ReadOnlySpan<float>)[7, 34]) foreach (var y in (ReadOnlySpan<float>)[8, 50]) b.Canvas.DrawRect(x, y, 23, 36, paint);
        });
        // The height of 0.0095 matters: the top disc of the rug in Furnish lies at 0.0074, and the
        // light has to fall over it. The patch slants to +x as it comes into the room.
        s.Shine(new(-0.55f, 0.0095f, 3.1f), new(0.5f, 0.0095f, 3.1f), new(1.2f, 0.0095f, 0.5f), new(0, 0.0095f, 0.5f), color, Evening ? 0.42f : 0.34f, cell);
        s.Beams(3, new(-0.7f, 2.5f, 3.2f), new(0.5f, 0.1f, 1.2f), 0.42f, color, Evening ? 0.30f : 0.22f, 0.5f);
    }
}
