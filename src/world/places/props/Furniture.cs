using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// What makes a room a home.
static class Furniture
{
    static readonly SKColor[] wares = [Hex(0xF59AA4), Hex(0x84D0BE), Hex(0xFFD07C), Hex(0xA4BCF0), Hex(0xE8B8DC), Hex(0xFFF4E0), Hex(0xF4AE84)];

    extension(Site s)
    {
        /// Shelves with jars, boxes, books and plants, open to -z before they are turned.
        public Site Shelves(Vector3 foot, float turn, float wide, float high, int boards, SKColor wood, SKColor back, SKColor leaf)
        {
            const float Deep = 0.34f;
            s.At(foot, turn, () =>
            {
                s.Land.Quad(new(-wide / 2, 0, Deep / 2), new(wide / 2, 0, Deep / 2), new(wide / 2, high, Deep / 2), new(-wide / 2, high, Deep / 2), back,
                    normal: -Vector3.UnitZ);
                foreach (var side in Sides.Both) s.Land.Box(new(side * wide / 2, 0, 0), new(0.06f, high + 0.05f, Deep), wood, top: wood.Shade(1.1f));
                for (var row = 0; row <= boards; row++)
                {
                    float y = 0.10f + row * (high - 0.12f) / boards, room = (high - 0.12f) / boards - 0.08f;
                    s.Land.Box(new(0, y - 0.035f, -0.01f), new(wide, 0.045f, Deep), wood.Shade(0.96f), top: wood.Shade(1.12f));
                    if (row == boards) break;
                    for (var x = -wide / 2 + 0.11f; x < wide / 2 - 0.09f;) x += Ware(s, new(x, y + 0.01f, -0.04f), room, leaf) + 0.035f;
                }
            });
            return s;
        }

        /// A lampshade on a cord, with the light below it.
        public Site HangingLamp(Vector3 at, float size, SKColor shade, SKColor light, float strength, float cord = 1.2f)
        {
            s.Land.Tube([at + new Vector3(0, size * 0.6f, 0), at + new Vector3(0, cord, 0)], 0.008f, 0.008f, Hex(0x8C6458), 3);
            s.Land.Tube([at, at + new Vector3(0, size * 0.34f, 0), at + new Vector3(0, size * 0.62f, 0)], size, size * 0.16f, shade, 14, shade.Shade(1.08f),
                shines: 0.25f + 0.4f * strength);
            s.Land.Disc(at + new Vector3(0, 0.01f, 0), size * 0.96f, light.Mix(SKColors.White, 0.4f), 14);
            s.Land.Lump(at, new(size * 0.34f), _ => light, 1, 0, 8, 5);
            foreach (ref var c in s.Land.Corners[^54..]) c.Color = (uint)light.Red | (uint)light.Green << 8 | (uint)light.Blue << 16;
            return strength > 0 ? s.Halo(at, size * 4.2f, light, 0.5f * strength) : s;
        }

        /// A cat that sits and looks ahead.
        public Site Cat(Vector3 at, SKColor fur, float turn = 0)
        {
            s.At(at, turn, () =>
            {
                s.Land.Lump(new(0, 0.13f, 0), new(0.10f, 0.15f, 0.12f), _ => fur, 1, 0.02f, 8, 6);
                s.Land.Lump(new(0, 0.31f, 0.03f), new(0.08f, 0.07f, 0.075f), _ => fur, 2, 0, 8, 5);
                foreach (var side in Sides.Both)
                {
                    s.Land.Tube([new(side * 0.045f, 0.35f, 0.03f), new(side * 0.062f, 0.43f, 0.03f)], 0.03f, 0.002f, fur, 4);
                    s.Land.Lump(new(side * 0.032f, 0.32f, 0.1f), new(0.011f, 0.015f, 0.008f), _ => Hex(0x4A3A48), 1, 0, 6, 4);
                }
                s.Land.Lump(new(0, 0.295f, 0.105f), new(0.009f, 0.007f, 0.006f), _ => Hex(0xF090A0), 1, 0, 5, 3);
                s.Land.Tube([new(0.05f, 0.03f, -0.1f), new(0.2f, 0.02f, -0.12f), new(0.28f, 0.1f, -0.1f), new(0.27f, 0.2f, -0.1f)], 0.024f, 0.016f, fur, 5);
            });
            return s;
        }

        public Site Pot(Vector3 foot, float size, SKColor clay, SKColor leaf, SKColor? blossom = null, int dabs = 70)
        {
            s.Land.Tube([foot, foot + new Vector3(0, size * 0.42f, 0), foot + new Vector3(0, size * 0.5f, 0)], size * 0.22f, size * 0.31f, clay, 10);
            return s.Crown(foot + new Vector3(0, size * 0.78f, 0), new Vector3(0.40f, 0.40f, 0.38f) * size, leaf, dabs, size * 0.16f, blossom);
        }
    }

    /// One thing on a board; tells how wide it is.
    static float Ware(Site s, Vector3 at, float room, SKColor leaf)
    {
        var color = s.Vary(s.Pick(wares), 0.05f);
        switch (s.Random.Next(6))
        {
            case 0 or 1:
                float r = s.Some(0.05f, 0.075f), high = room * s.Some(0.5f, 0.8f);
                at.X += r;
                s.Land.Tube([at, at + new Vector3(0, high * 0.8f, 0)], r, r, color, 8);
                s.Land.Tube([at + new Vector3(0, high * 0.78f, 0), at + new Vector3(0, high, 0)], r * 0.8f, r * 0.8f, Hex(0xFFF6E8), 8);
                s.Land.Disc(at + new Vector3(0, high, 0), r * 0.8f, Hex(0xFFFFFF), 8);
                s.Land.Quad(at + new Vector3(-r * 0.7f, high * 0.22f, -r - 0.004f), at + new Vector3(r * 0.7f, high * 0.22f, -r - 0.004f), at + new Vector3(r * 0.7f,
                    high * 0.56f, -r - 0.004f), at + new Vector3(-r * 0.7f, high * 0.56f, -r - 0.004f), Hex(0xFFF8EA), normal: -Vector3.UnitZ);
                return r * 2;
            case 2:
                float x = 0;
                for (var i = 0; i < 4; i++)
                {
                    var wide = s.Some(0.026f, 0.042f);
                    s.Land.Box(at + new Vector3(x + wide / 2, 0, 0), new(wide - 0.003f, room * s.Some(0.62f, 0.88f), 0.2f), s.Vary(s.Pick(wares), 0.08f));
                    x += wide;
                }
                return x;
            case 3:
                s.Pot(at + new Vector3(0.07f, 0, 0), 0.24f, Hex(0xE49878), leaf, dabs: 16);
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
