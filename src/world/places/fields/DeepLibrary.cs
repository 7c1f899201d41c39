/*
 * Builds a long hall from z -20 to 36: floor and carpet, two rows of bookcases, arches, lamps,
 * piles of books and a round window at the far end. `Build` first paints three pictures of filled
 * shelves with `Shelves`, since `Bookcase` needs them as its fronts. `Lamp`, `Rose` and `Ladder`
 * add their own shapes to the same `Site`. Heights on the floor differ by millimetres and their
 * order matters.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>A hall of books under the town. Lamps hang where no ceiling can be seen, and some pages never come to rest.</summary>
sealed class DeepLibrary() : Place(6)
{
    static readonly SKColor oak = Hex(0xA87058), dark = Hex(0x7C5054), gold = Hex(0xF4CC80), lamp = Hex(0xFFD694), stone = Hex(0xD8BCB4), carpet = Hex(0x5CA0A0);

    /// <summary>
    /// These five lights stand for six hanging lamps and the window. The first two are near a lamp
    /// each, those at z 19 and -2 each lie between a pair, and the last is before the window. Keep
    /// them in step with the lamps in `Build`.
    /// </summary>
    protected override Daylight Light => new(new(-0.35f, 0.8f, -0.6f), Hex(0xF2DCD4), Hex(0x8E728C))
    {
        Haze = Hex(0x9C6C64), HazeFrom = 13, HazeHalf = 34, HazeMost = 0.70f, FigureShade = Hex(0xD4BCCC), FigureRim = Hex(0x8C7048),
        Lamps = [new(new(-2, 3.6f, 7), 6.5f, lamp, 0.45f), new(new(2, 3.9f, 11), 6.5f, lamp, 0.45f), new(new(0, 3.4f, 19), 8, lamp, 0.6f), new(new(0, 4, -2), 7, lamp,
            0.3f), new(new(0, 3, 30), 9, Hex(0xFFE4B0), 0.9f)],
    };

    protected override SKBitmap Floor => Floors.Planks();
    public override float Wind => 0.03f;

    protected override void Build(Site s)
    {
        // A floor on either side of the runner, from 1.74 m outwards, which tucks it 1 cm under
        // the carpet's edge at 1.75. The picture's coordinate is x / 3 (0.58 = 1.74 / 3 and 2.42 =
        // 7.26 / 3), so it repeats every 3 m.
        foreach (var side in Sides.Both)
            s.Floor.Grid(8, 60, (u, v) => new(side * (1.74f + 7.26f * u), 0, -20 + 56 * v), (_, _, p, _) => Hex(0xD8A48C).Mix(Hex(0xA87470), Curve.Smooth(1.6f, 5,
                MathF.Abs(p.X))),
                coord: (u, v) => new(side * (0.58f + 2.42f * u), v * 18));
        // The runner between the shelves, with its golden borders.
        // One beside the other, so that no pixel is painted twice.
        foreach (var side in Sides.Both)
        {
            Strip(side * 1.75f, side * 1.62f, gold.Shade(0.95f)); Strip(side * 1.62f, side * 1.36f, carpet); Strip(side * 1.36f, side * 1.28f, gold.Shade(0.95f));
        }
        Strip(-1.28f, 1.28f, carpet.Shade(1.14f));
        for (float z = -17; z < 34; z += 1.7f)
            foreach (var (size, color) in (ReadOnlySpan<(float, SKColor)>)[(0.62f, carpet.Shade(1.24f)), (0.40f, carpet.Shade(1.10f))])
                Diamond(z, size, color);

        // Painted once and kept: without ToArray the pictures could not be picked by index, and a
        // second pass through the query would add them again.
        var books = Enumerable.Range(0, 3).Select(i => s.Paints.Add(224, 224, b => Shelves(b, i + 1))).ToArray();
        foreach (var side in Sides.Both)
            for (var i = 0; i < 10; i++)
            {
                // The hall is wide where they fight and narrows behind.
                float z = -15 + i * 4.6f, x = side * (z > 8 ? 4.0f : z > -6 ? 6.4f : 5);
                // The cases at z -5.8 to 8 stand at 6.4, the two before them at 5 and those from
                // 12.6 on at 4. The shift by one on the right gives facing cases different books.
                Bookcase(s, books[(i + (side > 0 ? 1 : 0)) % 3], new(x, 0, z), side * 90, 4.2f, 7.6f);
            }
        // These face the square and close the step where the rows jump from 6.4 to 4.0: 3 m wide
        // around 5.6, they reach from 4.1 to 7.1.
        Bookcase(s, books[0], new(-5.6f, 0, 8.3f), 0, 3, 7.6f); Bookcase(s, books[1], new(5.6f, 0, 8.3f), 0, 3, 7.6f);
        foreach (var x in (ReadOnlySpan<float>)[-4.4f, 0, 4.4f]) Bookcase(s, books[x == 0 ? 2 : 0], new(x, 0, -18.4f), 180, 4.3f, 7.6f);

        // The end: a round window that has no business so far below the ground.
        s.Land.Quad(new(-8, 0, 36), new(8, 0, 36), new(8, 12, 36), new(-8, 12, 36), stone.Shade(0.8f), normal: -Vector3.UnitZ);
        Rose(s, new(0, 4.6f, 35.8f), 2.5f);
        for (var i = 0; i < 3; i++)
        {
            var z = 13 + i * 8.5f;
            foreach (var side in Sides.Both) s.Column(side * 3.1f, z, 4.2f, 0.24f, stone);
            s.Arch(new(-3.1f, 4.3f, z), new(3.1f, 4.3f, z), 2.3f, 0.5f, stone, 13);
        }
        foreach (var (x, y, z) in (ReadOnlySpan<(float, float, float)>)[(-1.9f, 3.6f, 7.5f), (2.0f, 3.9f, 11.2f), (-1.6f, 3.9f, 17), (1.7f, 3.7f, 22.5f), (-2.4f,
            3.7f, -2), (2.6f, 3.9f, -4.5f)]) Lamp(s, new(x, y, z));

        // Somebody has been reading here.
        foreach (var (x, z, count, turn) in (ReadOnlySpan<(float, float, int, float)>)[(-2.55f, 5.4f, 6, 10), (-2.95f, 6.2f, 10, -16), (2.6f, 6.5f, 8, 20), (2.9f,
            5.5f, 4, 0), (2.35f, 2.4f, 3, 32), (-2.35f, 2.0f, 4, -20), (-2.6f, 9.2f, 12, 5), (2.5f, 9.4f, 9, 8), (-4.4f, -2, 8, 0), (4.6f, -3, 9, 0)])
            for (var i = 0; i < count; i++)
            {
                var cover = s.Pick(Hex(0xD87874), Hex(0x6CA4A8), Hex(0xE0B468), Hex(0x8C88C0), Hex(0x94A874), Hex(0xF0DCC0));
                // Books are 0.075 thick and lie 0.085 apart, so the faces of two neighbours do not
                // share a plane.
                s.Land.Box(new(x + s.Some(-0.04f, 0.04f), 0.02f + i * 0.085f, z + s.Some(-0.04f, 0.04f)), new(0.42f, 0.075f, 0.32f), cover, turn + s.Some(-14, 14),
                    top: cover.Shade(1.08f));
            }
        Ladder(s, new(-3.4f, 0, 11.5f)); Ladder(s, new(3.4f, 0, 16.2f));
        s.Fly(new("page", new(0, 2.8f, 6), new(8, 4, 14), 16, 8, new(0.14f, 0.24f), Hex(0xFFF6E4), Hex(0xFFE8C8)) { Way = new(0.22f, 0.10f, -0.1f), Spin = 50 });
        s.Fly(new("mote", new(0, 2, 5), new(8, 3.6f, 14), 44, 7, new(0.03f, 0.08f), Hex(0xFFDCA0)) { Way = new(0.04f, 0.08f, 0), Glows = true });
        s.Beams(2, new(0, 6, 33), new(0, 0, 15), 2.2f, Hex(0xFFE0A8), 0.25f, 2);

        void Diamond(float z, float size, SKColor color)
        {
            // The smaller diamond must lie higher or the larger would hide it: size 0.62 gives
            // 0.0088 and 0.40 gives 0.0092, both above the runner at 0.005.
            var up = 0.0098f - 0.0016f * size;
            s.Land.Quad(new(0, up, z - size), new(size * 1.3f, up, z), new(0, up, z + size), new(-size * 1.3f, up, z), color, normal: Vector3.UnitY);
        }

        void Strip(float from, float to, SKColor color) => s.Land.Grid(1, 40, (u, v) => new(Curve.Lerp(from, to, u), 0.005f, -20 + 56 * v), (_, _, _, _) => color);
    }

    static void Shelves(Brush b, int seed)
    {
        b.Fill(Hex(0x5C3C44));
        var random = new Random(seed);
        SKColor[] covers = [Hex(0xC8686C), Hex(0x5C98A0), Hex(0xDCB068), Hex(0x7C7CB4), Hex(0x8CA46C), Hex(0xE8D4B8), Hex(0xA86C94), Hex(0xD89068)];
        const int rows = 5;
        var step = b.H / rows;
        for (var row = 0; row < rows; row++)
        {
            // `foot` is the top of a board 7 high that ends where the next row begins. Books reach
            // at most 0.98 of step - 13, so they stay at least 6 below the board above, clear of
            // the shadow that hangs 2 into their row.
            float x = 5, foot = (row + 1) * step - 7;
            while (x < b.W - 12)
            {
                // A book is less than 11 wide and starts before b.W - 12, so it ends inside the
                // picture.
                float wide = 5 + 6 * random.NextSingle(), high = (step - 13) * (0.70f + 0.28f * random.NextSingle());
                // About one time in eleven a gap is left; x has to move on here too, because
                // continue skips the step at the loop's end.
                if (random.Next(11) == 0) { x += wide * 1.6f; continue; }
                var cover = covers[random.Next(covers.Length)].Shade(0.9f + 0.16f * random.NextSingle());
                b.Rect(x, foot - high, wide - 0.8f, high, cover);
                b.Rect(x, foot - high + 5, wide - 0.8f, 2.4f, Hex(0xF8E0A8).Fade(0.8f));
                b.Rect(x + 0.8f, foot - high, 1.4f, high, SKColors.White.Fade(0.25f));
                x += wide;
            }
            b.Rect(0, foot, b.W, 7, Hex(0xB8806C));
            b.Rect(0, foot + 6, b.W, 3, Hex(0x4C3038).Fade(0.5f));
        }
        // Painted last, so that the posts cover the edges of the outermost books, which start at
        // 5.
        foreach (var x in (ReadOnlySpan<float>)[0, b.W - 6]) b.Rect(x, 0, 6, b.H, Hex(0xC08874));
    }

    /// <summary>
    /// Inside `s.At` the measures are the case's own: foot at the origin, books facing -z, then set
    /// down at `foot` and turned.
    /// </summary>
    static void Bookcase(Site s, Cell books, Vector3 foot, float turn, float wide, float high) => s.At(foot, turn, () =>
    {
        // Two pictures one above the other, between posts.
        for (var k = 0; k < 2; k++)
            s.Land.Quad(new(-wide / 2, high * k / 2, -0.3f), new(wide / 2, high * k / 2, -0.3f), new(wide / 2, high * (k + 1) / 2, -0.3f), new(-wide / 2,
                high * (k + 1) / 2, -0.3f), SKColors.White, books, -Vector3.UnitZ);
        foreach (var side in Sides.Both) s.Land.Box(new(side * wide / 2, 0, -0.2f), new(0.26f, high, 0.5f), oak, top: gold);
        s.Land.Box(new(0, high, -0.15f), new(wide + 0.3f, 0.3f, 0.7f), oak.Shade(1.1f), top: gold);
        s.Land.Box(new(0, 0, -0.22f), new(wide, 0.34f, 0.46f), dark);
        // The board spans 3.72 to 3.86 on a case of 7.6 and so hides the seam at 3.8 between the
        // two pictures.
        s.Land.Box(new(0, high * 0.49f, -0.3f), new(wide, 0.14f, 0.34f), gold.Shade(0.85f));
    });

    static void Lamp(Site s, Vector3 at)
    {
        s.Land.Tube([at + new Vector3(0, 0.3f, 0), at + new Vector3(0, 9, 0)], 0.015f, 0.015f, Hex(0x5C4048), 3);
        s.Land.Tube([at + new Vector3(0, 0.02f, 0), at + new Vector3(0, 0.32f, 0)], 0.40f, 0.06f, Hex(0x78B0A8), 10);
        s.Land.Lump(at, new(0.16f, 0.15f, 0.16f), _ => Hex(0xFFF4D0), 1, 0, 8, 5);
        // Recolours the corners that the lump has just added, so nothing may come between the two
        // lines. 54 matches (8 + 1) * (5 + 1) for a lump of 8 by 5; change them together. The ref
        // makes the write reach the corners themselves.
        foreach (ref var c in s.Land.Corners[^54..]) c.Color = 0x10D0F4FF;
        s.Halo(at, 1.05f, lamp, 0.60f);
    }

    static void Rose(Site s, Vector3 middle, float radius)
    {
        SKColor[] glass = [Hex(0xF8CC78), Hex(0xE88C7C), Hex(0x78BCC0), Hex(0xFCE4A8), Hex(0xA890D4)];
        for (var i = 0; i < 12; i++)
            foreach (var (inner, outer, pick) in (ReadOnlySpan<(float, float, int)>)[(0.30f, 0.62f, 0), (0.66f, 0.96f, 2)])
            {
                // A pane fills the middle nine tenths of its 30 degrees, and the wall behind shows
                // in the gaps like the lead of a window. Colours move on by two of five, so
                // neighbours differ, even between the last pane and the first (2 and 0).
                float a = (i + 0.05f) * MathF.Tau / 12, b = (i + 0.95f) * MathF.Tau / 12;
                Vector3 At(float angle, float r) => middle + new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * radius * r;
                s.Land.Quad(At(a, inner), At(b, inner), At(b, outer), At(a, outer), glass[(i * 2 + pick) % 5], normal: -Vector3.UnitZ, shines: 0.95f);
            }
        for (var i = 0; i < 8; i++)
        {
            var (p, q) = (i * MathF.Tau / 8, (i + 1) * MathF.Tau / 8);
            s.Land.Face(s.Land.Add(middle, -Vector3.UnitZ, Hex(0xFFF8DC), shines: 1), s.Land.Add(middle + new Vector3(MathF.Cos(p), MathF.Sin(p), 0) * radius * 0.26f,
                -Vector3.UnitZ, Hex(0xFFE8A8), shines: 1),
                s.Land.Add(middle + new Vector3(MathF.Cos(q), MathF.Sin(q), 0) * radius * 0.26f, -Vector3.UnitZ, Hex(0xFFE8A8), shines: 1));
        }
        s.Halo(middle - new Vector3(0, 0, 1), radius * 2.1f, Hex(0xE8A878), 0.36f);
    }

    static void Ladder(Site s, Vector3 foot)
    {
        var lean = -MathF.Sign(foot.X) * 0.55f;
        // `top` must be worked out before `foot` moves. For a foot at x -3.4, lean is 0.55, the
        // top goes out to -3.95 by the shelves at -4, and the foot comes in to -3.07. A foot at x
        // 0 would give an upright ladder.
        Vector3 top = foot + new Vector3(-lean, 4.6f, 0), aside = new(0, 0, 0.28f);
        foot += new Vector3(lean * 0.6f, 0, 0);
        foreach (var side in Sides.Both) s.Land.Tube([foot + aside * side, top + aside * side], 0.035f, 0.03f, gold.Shade(0.86f), 4);
        for (var i = 1; i < 12; i++)
        {
            // Eleven rungs at twelfths of the way, none at the very ends; 12f keeps the division
            // from giving 0.
            var at = Vector3.Lerp(foot, top, i / 12f);
            s.Land.Tube([at - aside, at + aside], 0.022f, 0.022f, gold.Shade(0.8f), 4);
        }
    }
}
