/*
 * Adds household things to a Site: shelves with wares, a hanging lamp, a sitting cat and a potted
 * plant. They are put together from the shapes of the Land surfaces; the plant also calls Crown
 * and the lamp Halo. Shelves and the cat are built inside At, so their points are counted from
 * their own foot and turned together. Shelves fills a board by calling Ware again and again, and
 * moves on by the width that Ware returns.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>What makes a room a home.</summary>
static class Furniture
{
    static readonly SKColor[] wares = [Hex(0xF59AA4), Hex(0x84D0BE), Hex(0xFFD07C), Hex(0xA4BCF0), Hex(0xE8B8DC), Hex(0xFFF4E0), Hex(0xF4AE84)];

    extension(Site s)
    {
        /// <summary>Shelves with jars, boxes, books and plants, open to -z before they are turned.</summary>
        public Site Shelves(Vector3 foot, float turn, float wide, float high, int boards, SKColor wood, SKColor back, SKColor leaf)
        {
            const float deep = 0.34f;
            s.At(foot, turn, () =>
            {
                // The back stands at the far side and looks to -z, the open side. The normal is
                // given because the one that Quad works out for these points would be +z.
                s.Land.Quad(new(-wide / 2, 0, deep / 2), new(wide / 2, 0, deep / 2), new(wide / 2, high, deep / 2), new(-wide / 2, high, deep / 2), back,
                    normal: -Vector3.UnitZ);
                foreach (var side in Sides.Both) s.Land.Box(new(side * wide / 2, 0, 0), new(0.06f, high + 0.05f, deep), wood, top: wood.Shade(1.1f));
                for (var row = 0; row <= boards; row++)
                {
                    // There is one more board than `boards`, which has to be at least 1. A height
                    // of 2.12 with 4 gives boards at 0.10, 0.60 and so on up to 2.10, with 0.42 of
                    // room for the wares.
                    float y = 0.10f + row * (high - 0.12f) / boards, room = (high - 0.12f) / boards - 0.08f;
                    s.Land.Box(new(0, y - 0.035f, -0.01f), new(wide, 0.045f, deep), wood.Shade(0.96f), top: wood.Shade(1.12f));
                    // The topmost board only closes the shelf and carries nothing.
                    if (row == boards) break;
                    // x is the left edge of the next ware, and y + 0.01 is the upper side of the
                    // board. The loop ends because Ware returns a width above zero; the last ware
                    // may reach past the limit, which only tells where one may begin.
                    for (var x = -wide / 2 + 0.11f; x < wide / 2 - 0.09f;) x += Ware(s, new(x, y + 0.01f, -0.04f), room, leaf) + 0.035f;
                }
            });
            return s;
        }

        /// <summary>A lampshade on a cord, with the light below it.</summary>
        public Site HangingLamp(Vector3 at, float size, SKColor shade, SKColor light, float strength, float cord = 1.2f)
        {
            s.Land.Tube([at + new Vector3(0, size * 0.6f, 0), at + new Vector3(0, cord, 0)], 0.008f, 0.008f, Hex(0x8C6458), 3);
            // The three points shape the shade: `size` wide at the bottom, 0.58 of it at a height
            // of 0.34, then quickly down to 0.16.
            s.Land.Tube([at, at + new Vector3(0, size * 0.34f, 0), at + new Vector3(0, size * 0.62f, 0)], size, size * 0.16f, shade, 14, shade.Shade(1.08f),
                shines: 0.25f + 0.4f * strength);
            s.Land.Disc(at + new Vector3(0, 0.01f, 0), size * 0.96f, light.Mix(SKColors.White, 0.4f), 14);
            s.Land.Lump(at, new(size * 0.34f), _ => light, 1, 0, 8, 5);
            // 54 is the lamp's whole bulb: 8 columns and 5 rows leave 9 * 6 corners. Change it
            // with them, and add nothing between. Lump takes no `shines`, so the plain colour with
            // an alpha of 0 is written here, just as Add does for 1.
            foreach (ref var c in s.Land.Corners[^54..]) c.Color = (uint)light.Red | (uint)light.Green << 8 | (uint)light.Blue << 16;
            // The glow is half as strong as the lamp, and a lamp that is off gets none.
            return strength > 0 ? s.Halo(at, size * 4.2f, light, 0.5f * strength) : s;
        }

        /// <summary>A cat that sits and looks ahead, its tail around its feet. A second colour lies over its back, its ears and the tail's end.</summary>
        public Site Cat(Vector3 at, SKColor fur, float turn = 0, SKColor? spots = null)
        {
            // Without spots both furs are the same, so the choices below have no effect.
            var dark = spots ?? fur;
            s.At(at, turn, () =>
            {
                // With a roughness of 0, `way` is the plain direction from the middle, and below
                // -0.2 in z lies the back. The colour is chosen corner by corner, so the fine grid
                // keeps the edge between the furs sharp.
                s.Land.Lump(new(0, 0.13f, 0), new(0.115f, 0.16f, 0.125f), way => way.Z < -0.2f ? dark : fur, 1, 0, 20, 14);
                s.Land.Lump(new(0, 0.325f, 0.03f), new(0.105f, 0.088f, 0.09f), way => way.Y > 0.4f && MathF.Abs(way.X) > 0.2f ? dark : fur, 2, 0, 24, 16);
                foreach (var side in Sides.Both)
                {
                    s.Land.Tube([new(side * 0.058f, 0.375f, 0.03f), new(side * 0.074f, 0.465f, 0.03f)], 0.042f, 0.003f, dark, 8);
                    s.Land.Tube([new(side * 0.059f, 0.385f, 0.052f), new(side * 0.071f, 0.44f, 0.04f)], 0.022f, 0.002f, Hex(0xFFB4B4), 6);
                    s.Land.Lump(new(side * 0.043f, 0.335f, 0.108f), new(0.015f, 0.02f, 0.01f), _ => Hex(0x4A3A48), 1, 0, 10, 8);
                    s.Land.Lump(new(side * 0.043f + 0.005f, 0.343f, 0.117f), new(0.005f), _ => SKColors.White, 1, 0, 6, 5);
                    s.Land.Lump(new(side * 0.071f, 0.306f, 0.089f), new(0.015f, 0.009f, 0.006f), _ => Hex(0xFFB8B0), 1, 0, 8, 5);
                    s.Land.Tube([new(0, 0.3f, 0.119f), new(side * 0.01f, 0.292f, 0.117f), new(side * 0.022f, 0.297f, 0.113f)], 0.003f, 0.002f, Hex(0x7A5A58), 4);
                    s.Land.Lump(new(side * 0.042f, 0.025f, 0.1f), new(0.034f, 0.028f, 0.046f), _ => fur, 1, 0, 10, 7);
                }
                s.Land.Lump(new(0, 0.308f, 0.12f), new(0.009f, 0.006f, 0.006f), _ => Hex(0xF090A0), 1, 0, 8, 5);
                // The collar is a full turn, whose last point falls on the first and closes it.
                s.Land.Tube(Around(0.25f, 0.078f, 0, 360), 0.011f, 0.011f, Hex(0xF0566F), 6);
                s.Land.Lump(new(0, 0.232f, 0.098f), new(0.018f), _ => Hex(0xFFC94A), 1, 0, 8, 6);
                // The tail begins just beside the back at 190 degrees and goes on past the front
                // to 25. Tube blends from `fur` to `dark` along it, so the second colour is pure
                // only at the tip.
                s.Land.Tube(Around(0.028f, 0.145f, 190, 385), 0.026f, 0.018f, fur, 8, dark);
            });
            return s;

            // Counted from the front to its left.
            static Vector3[] Around(float high, float far, float from, float to) => [.. Enumerable.Range(0, 17).Select(i =>
            {
                // 16 steps make 17 points, both ends included. An angle of 0 lies at +z, where the
                // cat looks.
                var (sin, cos) = MathF.SinCos(Curve.Degrees(from + (to - from) * i / 16));
                return new Vector3(sin * far, high, cos * far);
            })];
        }

        public Site Pot(Vector3 foot, float size, SKColor clay, SKColor leaf, SKColor? blossom = null, int dabs = 70, bool near = false)
        {
            // The radius grows with each point, not with the height: 0.22 at the foot, 0.265 at
            // 0.42 and 0.31 at 0.5. That last short step is the rim.
            s.Land.Tube([foot, foot + new Vector3(0, size * 0.42f, 0), foot + new Vector3(0, size * 0.5f, 0)], size * 0.22f, size * 0.31f, clay, 10);
            return s.Crown(foot + new Vector3(0, size * 0.78f, 0), new Vector3(0.40f, 0.40f, 0.38f) * size, leaf, dabs, size * 0.16f, blossom, near: near);
        }
    }

    /// <summary>One thing on a board; tells how wide it is.</summary>
    static float Ware(Site s, Vector3 at, float room, SKColor leaf)
    {
        // Drawn before the kind is known, so books and plants use up a colour too. `at` is a copy,
        // and moving it below doesn't touch the caller's point.
        var color = s.Vary(s.Pick(wares), 0.05f);
        switch (s.Random.Next(6))
        {
            // Two of six draws make a jar, two a box, and one each books or a plant. `at` is the
            // left edge, so the jar moves right by its radius.
            case 0 or 1:
                float r = s.Some(0.05f, 0.075f), high = room * s.Some(0.5f, 0.8f);
                at.X += r;
                s.Land.Tube([at, at + new Vector3(0, high * 0.8f, 0)], r, r, color, 8);
                s.Land.Tube([at + new Vector3(0, high * 0.78f, 0), at + new Vector3(0, high, 0)], r * 0.8f, r * 0.8f, Hex(0xFFF6E8), 8);
                // Tube leaves its ends open, so the lid needs a disc to close it.
                s.Land.Disc(at + new Vector3(0, high, 0), r * 0.8f, Hex(0xFFFFFF), 8);
                // The label stands 0.004 before the jar, so that the two don't lie in each other.
                s.Land.Quad(at + new Vector3(-r * 0.7f, high * 0.22f, -r - 0.004f), at + new Vector3(r * 0.7f, high * 0.22f, -r - 0.004f), at + new Vector3(r * 0.7f,
                    high * 0.56f, -r - 0.004f), at + new Vector3(-r * 0.7f, high * 0.56f, -r - 0.004f), Hex(0xFFF8EA), normal: -Vector3.UnitZ);
                return r * 2;
            case 2:
                float x = 0;
                for (var i = 0; i < 4; i++)
                {
                    // Four books come to between 0.104 and 0.168. Each box is 0.003 narrower than
                    // its share, which leaves a gap between the backs.
                    var wide = s.Some(0.026f, 0.042f);
                    s.Land.Box(at + new Vector3(x + wide / 2, 0, 0), new(wide - 0.003f, room * s.Some(0.62f, 0.88f), 0.2f), s.Vary(s.Pick(wares), 0.08f));
                    x += wide;
                }
                return x;
            case 3:
                s.Pot(at + new Vector3(0.07f, 0, 0), 0.24f, Hex(0xE49878), leaf, dabs: 32, near: true);
                // The rim of a pot of 0.24 has a radius of 0.074, so 0.15 is just its width. The
                // leaves may hang over the neighbours.
                return 0.15f;
            default:
                float w = s.Some(0.13f, 0.2f), h = room * s.Some(0.4f, 0.7f);
                at.X += w / 2;
                s.Land.Box(at, new(w, h, 0.19f), color, top: color.Shade(1.08f));
                // A ribbon around it.
                s.Land.Box(at - new Vector3(0, 0, 0.003f), new(w * 0.16f, h + 0.004f, 0.192f), Hex(0xFFF8EC));
                return w;
        }
    }
}
