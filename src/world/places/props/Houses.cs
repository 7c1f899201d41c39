/*
 * Paints the pictures of a village and adds its houses, tower, windmill, fences, crates and
 * barrels to a Site. A place makes one Walls and hands it to the buildings, which share its cells
 * and lay their own colours over the pale pictures. House picks one of the painted fronts and, if
 * the walls are lit, puts glowing panes over the painted windows. The numbers in Front, Lights and
 * the Light of House therefore describe the same windows and have to change together.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Pictures that the houses of a place share.</summary>
sealed class Walls(Site site, SKColor frame, SKColor pane, bool lit = false)
{
    public bool Lit => lit;

    /// <summary>A pane with light behind it.</summary>
    public Cell Lights => lights ??= site.Paints.Add(24, 30, b =>
    {
        b.Fill(pane.Mix(SKColors.White, 0.35f), pane);
        b.Rect(11, 0, 2.4f, 30, frame);
        b.Rect(0, 13, 24, 2.4f, frame);
    });

    /// <summary>Hewn stones.</summary>
    public Cell Stones => stones ??= site.Paints.Add(160, 160, b =>
    {
        b.Fill(Hex(0xC4BCC4));
        for (var row = 0; row < 8; row++)
            for (var i = -1; i < 5; i++)
                b.Rect(i * 40 + row % 2 * 20 + 1.2f, row * 20 + 1.2f, 37.6f, 17.6f, Hex(0xFFFFFF).Shade(0.90f + 0.10f * ((i * 7 + row * 5 + 20) % 6) / 5));
    });

    Cell? lights, stones;

    /// <summary>Plaster between beams, with windows, shutters and a door; the house brings the colour of the plaster.</summary>
    public readonly Cell[] Fronts = [.. Enumerable.Range(0, 3).Select(i => site.Paints.Add(200, 150, b => Front(b, i, frame, pane)))];

    public readonly Cell Roof = site.Paints.Add(160, 96, b =>
    {
        b.Fill(Hex(0xF4F0F0));
        for (var row = 0; row < 8; row++)
            for (var i = -1; i < 12; i++)
            {
                // Tiles are 15 wide, with odd rows shifted by half of that. Starting at -1 covers
                // the gap that the shift leaves at the left.
                float x = i * 15 + row % 2 * 7.5f, y = row * 12;
                b.Dot(x + 7.5f, y + 4, 8, 9, Hex(0xB8A8B4).Fade(0.55f));
                b.Dot(x + 7.5f, y + 2, 7, 8, Hex(0xFFFFFF).Shade(0.90f + 0.1f * ((i * 7 + row * 3) % 5) / 5));
            }
    });

    public readonly Cell Planks = site.Paints.Add(96, 96, b =>
    {
        b.Fill(Hex(0xFFFFFF));
        for (var i = 0; i < 6; i++)
        {
            // Boards are 15 wide in steps of 16, and a dark line marks each joint. i * 3 % 5
            // varies the shade without a random draw, so the picture comes out the same each time.
            b.Rect(i * 16, 0, 15, 96, Hex(0xFFFFFF).Shade(0.88f + 0.11f * (i * 3 % 5) / 5));
            b.Line(i * 16 + 15.5f, 0, i * 16 + 15.5f, 96, Hex(0x8A7068).Fade(0.8f), 1.6f);
            b.Line(i * 16 + 6, 10 + i * 7, i * 16 + 7, 60 + i * 5, Hex(0xA89088).Fade(0.35f), 1.2f);
        }
    });

    static void Front(Brush b, int kind, SKColor frame, SKColor pane)
    {
        b.Fill(SKColors.White, Hex(0xE9E2E6));
        var beam = frame.Shade(0.95f);
        b.Rect(0, 0, b.W, 9, beam);
        b.Rect(0, 70, b.W, 7, beam);
        b.Rect(0, b.H - 10, b.W, 10, Hex(0xB8ACA8));
        for (var i = 0; i <= 3; i++) b.Rect(i * (b.W - 8) / 3, 0, 8, b.H - 10, beam);
        if (kind == 1) foreach (var s in Sides.Both) b.Line(b.Mid + s * 34, 70, b.Mid + s * 92, 8, beam, 6);
        for (var i = 0; i < 3; i++)
        {
            // The middles of the three fields between the beams: 36, 100 and 164 of 200, or 0.18,
            // 0.50 and 0.82 of the width. House counts on these shares.
            var x = (i + 0.5f) * (b.W - 8) / 3 + 4;
            Window(x, 24);
            // The door takes the lower window of the field with the number of the picture; in
            // picture 1 it is the middle one, which looks the same from both sides.
            if (i == kind % 3) Door(x);
            else Window(x, 88);
        }

        void Window(float x, float y)
        {
            b.Rect(x - 15, y - 2, 30, 36, beam);
            b.Rect(x - 12, y + 1, 24, 30, pane);
            b.Shape(SKColors.White.Fade(0.35f), new(x - 12, y + 22), new(x + 4, y + 1), new(x + 11, y + 1), new(x - 12, y + 31));
            b.Rect(x - 1, y + 1, 2.4f, 30, beam);
            b.Rect(x - 12, y + 14, 24, 2.4f, beam);
            foreach (var s in Sides.Both) b.Rect(x + s * 20 - 5, y - 1, 10, 33, Hex(0x5FA89A));
            b.Rect(x - 17, y + 33, 34, 5, Hex(0x9A6A50));
            for (var k = 0; k < 6; k++) b.Dot(x - 14 + k * 5.6f, y + 32, 3.6f, 3.6f, k % 2 == 0 ? Hex(0xF08098) : Hex(0x78B070));
        }

        void Door(float x)
        {
            b.Rect(x - 17, 84, 34, 58, beam);
            b.Rect(x - 13, 88, 26, 54, Hex(0xB06A4C));
            b.Rect(x - 8, 94, 16, 16, pane);
            b.Dot(x + 8, 118, 2.4f, 2.4f, Hex(0xFFE08A));
        }
    }
}

static class Houses
{
    extension(Site s)
    {
        /// <summary>A house with a gable roof. Its front looks to -z, to who comes from the stage, before it is turned.</summary>
        public Site House(Walls walls, float x, float z, Vector3 size, SKColor wall, SKColor roof, float turn = 0, float ground = 0, bool chimney = true)
        {
            // The body starts 0.2 below the ground, so `h` is that much more and no gap shows on
            // uneven earth. The gable is 0.42 of the width, which makes the slope 0.84 for any
            // size. A house 4 wide and 3 high has h = 3.2 and peak = 4.88.
            float w = size.X / 2, d = size.Z / 2, h = size.Y + 0.2f, peak = h + size.X * 0.42f, over = 0.28f, slope = (peak - h) / w;
            var front = walls.Fronts[s.Random.Next(3)];
            s.At(new(x, ground - 0.2f, z), turn, () =>
            {
                // The sides take picture 1 whatever the front is. The roof covers the top, so
                // there is no lid.
                s.Land.Box(default, size with { Y = h }, wall, 0, front, walls.Fronts[1], lid: false);
                foreach (var side in Sides.Both)
                {
                    var n = new Vector3(0, 0, side);
                    // The gable triangle has no picture, just the colour of the wall. Its corners
                    // are its own, as those of the Box have other normals.
                    s.Land.Face(s.Land.Add(new(-w, h, d * side), n, wall), s.Land.Add(new(w, h, d * side), n, wall), s.Land.Add(new(0, peak, d * side), n, wall));
                    // The eaves reach `over` past the wall, and the slope goes on down with them,
                    // 0.235 below the top of the wall.
                    var low = h - over * slope;
                    Vector3 a = new((w + over) * side, low, -d - over), b = new((w + over) * side, low, d + over), c = new(0, peak, d + over), e = new(0, peak,
                        -d - over), thick = new(0, 0.16f, 0);
                    s.Land.Quad(a, b, c, e, roof, walls.Roof, Vector3.Normalize(new(side * slope, 1, 0)));
                    // The edge of the roof is thick, which draws a line around it.
                    s.Land.Quad(a, e, e - thick, a - thick, roof.Shade(0.78f), normal: -Vector3.UnitZ);
                    s.Land.Quad(a, b, b - thick, a - thick, roof.Shade(0.72f), normal: new(side, 0, 0));
                }
                // The foot of the chimney is hidden under the roof, which is at 0.55 of the
                // gable's height there. The chimney goes from 0.3 to 1.2 of it and so ends above
                // the ridge.
                if (chimney) s.Land.Box(new(w * 0.45f, h + (peak - h) * 0.3f, d * 0.3f), new(0.42f, (peak - h) * 0.9f, 0.42f), wall.Shade(0.82f), top: roof.Shade(0.7f));
                // The panes stand 0.03 before the wall, so they don't lie in one plane with the
                // picture. The index of the front tells where its door is.
                if (walls.Lit) Light(new(-w, 0, -d - 0.03f), new(w, 0, -d - 0.03f), Array.IndexOf(walls.Fronts, front));
                // Along the left wall the picture runs the other way round, which doesn't matter:
                // the windows of picture 1 are even and its door is in the middle.
                if (walls.Lit) foreach (var side in Sides.Both) Light(new(side * (w + 0.03f), 0, -d), new(side * (w + 0.03f), 0, d), 1);
            });
            return s;

            // Windows behind which somebody is at home, just where the picture has them.
            void Light(Vector3 from, Vector3 to, int door)
            {
                // Half a pane in shares of the wall: 12 of 200 pixels is 0.06, and a little more
                // covers the painted pane to its edges.
                var along = (to - from) * 0.062f;
                for (var i = 0; i < 3; i++)
                    for (var row = 0; row < 2; row++)
                    {
                        // A quarter of the windows stays dark. The draw comes before the test for
                        // the door, so each wall uses six draws wherever its door is.
                        if (s.Random.Next(4) == 0 || row == 0 && i == door) continue;
                        // The painted panes end 31 and 95 of 150 pixels above the foot, or 0.207
                        // and 0.633 of the height, and are 0.2 high. These shares start slightly
                        // lower and reach slightly higher.
                        Vector3 at = Vector3.Lerp(from, to, 0.18f + 0.32f * i) + new Vector3(0, h * (row == 0 ? 0.205f : 0.632f), 0), up = new(0, h * 0.205f, 0);
                        // The middle of the wall seen from the middle of the house gives the
                        // outward normal, which works because each lit wall is centred on an axis.
                        s.Land.Quad(at - along, at + along, at + along + up, at - along + up, SKColors.White, walls.Lights, Vector3.Normalize(from + to), shines: 0.9f);
                    }
            }
        }

        /// <summary>A tower with a pointed roof: something to look at above the others.</summary>
        public Site Tower(Walls walls, float x, float z, float wide, float high, SKColor wall, SKColor roof, float ground = 0)
        {
            var foot = new Vector3(x, ground - 0.2f, z);
            s.Land.Box(foot, new(wide, high, wide), wall, 0, walls.Fronts[1], lid: false);
            s.Land.Box(foot + new Vector3(0, high, 0), new(wide * 1.16f, high * 0.06f, wide * 1.16f), wall.Shade(0.9f));
            // The roof begins on top of the ledge, which takes 0.06 of the height. Its half width
            // of 0.66 goes past the ledge's 0.58, so it hangs over.
            float low = high * 1.06f, w = wide * 0.66f, top = low + wide * 1.5f;
            foreach (var (ax, az, bx, bz) in (ReadOnlySpan<(int, int, int, int)>)[(-1, -1, 1, -1), (1, -1, 1, 1), (1, 1, -1, 1), (-1, 1, -1, -1)])
            {
                // For a side, the sums of the two corners give 0 and 2 or -2, so the normal leans
                // outwards. 0.9 to 2 is close to the true slope, 0.66 across to 1.5 up. Each side
                // has corners of its own, which keeps the edges sharp.
                var n = Vector3.Normalize(new Vector3(ax + bx, 0.9f, az + bz));
                s.Land.Face(s.Land.Add(foot + new Vector3(ax * w, low, az * w), n, roof.Shade(0.92f)), s.Land.Add(foot + new Vector3(bx * w, low, bz * w), n,
                    roof.Shade(0.92f)),
                    s.Land.Add(foot + new Vector3(0, top, 0), n, roof.Shade(1.08f)));
            }
            return s;
        }

        /// <summary>A windmill; there can be one in a place.</summary>
        public Site Windmill(Walls walls, float x, float z, float high, SKColor wall, SKColor roof, float ground = 0)
        {
            var foot = new Vector3(x, ground - 0.2f, z);
            s.Land.Tube([foot, foot + new Vector3(0, high * 0.72f, 0)], high * 0.24f, high * 0.16f, wall, 10, open: 1);
            s.Land.Tube([foot + new Vector3(0, high * 0.70f, 0), foot + new Vector3(0, high, 0)], high * 0.21f, 0.02f, roof, 10);
            // The hub stands well before the wall, so that the sails pass the roof. They reach 0.6
            // of the height from 0.74, which leaves 0.14 above the foot.
            var hub = foot + new Vector3(0, high * 0.74f, -high * 0.24f);
            // The sails get their own layer with the hub as its point, apart from the body on
            // Land. Their corners are still given in the place and not counted from the hub.
            var sails = s.Layer("wheel", Finish.TwoSided, hub);
            s.Land.Tube([hub + new Vector3(0, 0, high * 0.1f), hub], high * 0.03f, high * 0.03f, Hex(0x7A5848), 6);
            for (var i = 0; i < 4; i++)
            {
                // Four arms a quarter turn apart. The 0.35 radians, about 20 degrees, keep them
                // from standing upright like a plain cross.
                var (sin, cos) = MathF.SinCos(0.35f + i * MathF.PI / 2);
                Vector3 along = new(cos, sin, 0), side = new(-sin, cos, 0);
                sails.Quad(hub + along * high * 0.08f, hub + along * high * 0.56f, hub + along * high * 0.56f + side * high * 0.13f,
                    hub + along * high * 0.08f + side * high * 0.13f,
                    Hex(0xFFF6E6), walls.Planks, -Vector3.UnitZ);
                sails.Quad(hub - side * high * 0.012f, hub + along * high * 0.6f - side * high * 0.012f, hub + along * high * 0.6f + side * high * 0.012f,
                    hub + side * high * 0.012f,
                    Hex(0x8A6450), normal: -Vector3.UnitZ);
            }
            return s;
        }

        public Site Fence(Vector3 from, Vector3 to, float high, SKColor wood, int posts)
        {
            for (var i = 0; i < posts; i++)
                s.Land.Box(Vector3.Lerp(from, to, i / (posts - 1f)), new(0.09f, high * s.Some(0.95f, 1.08f), 0.09f), s.Vary(wood, 0.05f), s.Some(-8, 8),
                    top: wood.Shade(1.15f));
            // The upper rail is at 0.8, below even the shortest post at 0.95.
            foreach (var up in (ReadOnlySpan<float>)[0.45f, 0.8f])
                s.Land.Tube([from + new Vector3(0, high * up, 0), to + new Vector3(0, high * up, 0)], 0.03f, 0.03f, wood, 4);
            return s;
        }

        public Site Crate(Walls walls, float x, float z, float size, SKColor wood, float turn = 0, float ground = 0)
        {
            // Only a front is given, and Box uses it for the sides too, so there are planks all
            // around.
            s.Land.Box(new(x, ground, z), new(size), wood, turn, walls.Planks, top: wood.Shade(1.08f));
            return s;
        }

        public Site Barrel(Walls walls, float x, float z, float high, SKColor wood, float ground = 0)
        {
            var foot = new Vector3(x, ground, z);
            // A Tube widens evenly from end to end, so the belly takes two of them, which meet at
            // half height with the same radius of 0.36.
            s.Land.Tube([foot, foot + new Vector3(0, high * 0.5f, 0)], high * 0.30f, high * 0.36f, wood, 9, cell: walls.Planks);
            s.Land.Tube([foot + new Vector3(0, high * 0.5f, 0), foot + new Vector3(0, high, 0)], high * 0.36f, high * 0.30f, wood, 9, cell: walls.Planks);
            // Where the hoops sit, the barrel is about 0.32 to 0.33 of the height in radius, so
            // 0.345 lets them stand out a little.
            foreach (var up in (ReadOnlySpan<float>)[0.2f, 0.8f]) s.Land.Tube([foot + new Vector3(0, high * (up - 0.03f), 0), foot + new Vector3(0,
                high * (up + 0.03f), 0)], high * 0.345f, high * 0.345f, Hex(0x6A6478), 9);
            // The lid lies 0.03 below the rim, where the barrel is 0.304 wide, so 0.30 just fits
            // inside.
            s.Land.Disc(foot + new Vector3(0, high * 0.97f, 0), high * 0.30f, wood.Shade(1.1f), 9);
            return s;
        }
    }
}
