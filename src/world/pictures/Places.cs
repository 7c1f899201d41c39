/*
 * Adds ready-made backdrops to Scenery, built from its painting calls in fixed pixels for an
 * upright picture 720 wide, with y growing downwards. Calls run from back to front, so changing
 * their order changes what covers what. Each method returns the Scenery, so a caller can go on
 * painting, for example Falling over Snow. Colours that vary come in as parameters; the rest are
 * fixed here.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Places where heroines are met, out of focus behind them.</summary>
static class Places
{
    static readonly SKColor wood = Hex(0x9A6440), cream = Hex(0xFFF1DA);

    extension(Scenery s)
    {
        // The ground is the wall colour darkened twice, so the street follows whatever houses the
        // caller asks for.
        public Scenery Town(SKColor sky, SKColor low, SKColor window, SKColor wall) =>
            s.Sky(sky, low).Soft(8, b => b.Clouds(190, 90, SKColors.White.Mix(low, 0.2f), sky.Mix(SKColors.White, 0.55f)).Houses(930, 520, wall, Hex(0xC46A5A), window, 4)
                .Ground(920, wall.Shade(0.85f), wall.Shade(0.65f)));

        /// <summary>The little shop: mint awning, warm shelves.</summary>
        public Scenery Shop() => s.Soft(6, b =>
        {
            // The callback paints one article standing on the board at y, so things are drawn
            // upwards from there.
            b.Shelves(230, 900, 4, Hex(0xFFE9C8), wood, (k, x, y, r) =>
            {
                float high = 34 + r.Next(46);
                // The number given to Next must match the count of colours. The jar is 34 wide,
                // centred on x, and 34 to 79 high.
                k.Box(x - 17, y - high, 34, high, ((SKColor[])[Hex(0xF0909C), Hex(0x7CCBB8), Hex(0xFFCB6A), Hex(0x9AB4E8), Hex(0xE8B4D8)])[r.Next(5)], 8)
                    .Box(x - 12, y - high - 8, 24, 10, cream, 3);
            }, 52);
            // Nine stripes of 80 fill the 720. They start at -40, so their rounded upper ends fall
            // outside the picture and just the scalloped lower edge shows, at 150.
            for (var i = 0; i < 9; i++) b.Box(i * 80, -40, 80, 190, i % 2 == 0 ? Hex(0x2FB6A5) : Hex(0xFFF6E6), 40);
        }).Glow(600, 120, 520, Hex(0xFFE2A8), 0.6f);

        public Scenery Bakery() => s.Soft(6, b => b.Shelves(170, 900, 4, Hex(0xF2D3A2), Hex(0x8A5636), (k, x, y, r) =>
        {
            var crust = Hex(0xD9964E).Shade(0.85f + 0.3f * r.NextSingle());
            float wide = 24 + r.Next(26);
            // The disc is centred on the board, and the clip hides its lower half, which leaves a
            // loaf with a flat bottom. Restore must follow, or the clip would stay for what is
            // painted next.
            k.Canvas.Save(); k.Canvas.ClipRect(new(0, 0, Scenery.W, y)); k.Disc(x, y, wide, crust)
                .Disc(x - wide * 0.2f, y - wide * 0.4f, wide * 0.4f, crust.Mix(cream, 0.4f)); k.Canvas.Restore();
        }, 62)).Glow(80, 160, 620, Hex(0xFFDFA0), 0.85f);

        public Scenery Library(SKColor light) => s.Soft(6, b => b.Shelves(60, 960, 5, Hex(0x6E4A3C), Hex(0x4E3028), (k, x, y, r) =>
        {
            float high = 92 + r.Next(46);
            // Books are 92 to 137 high, with a light band 14 below the top; six colours go with
            // Next(6).
            k.Box(x - 11, y - high, 22, high, ((SKColor[])[Hex(0x8E4450), Hex(0x3F6A78), Hex(0xC09A58), Hex(0x4A5A94), Hex(0x6E7A4E), Hex(0xB8A890)])[r.Next(6)], 2)
                .Box(x - 11, y - high + 14, 22, 5, Hex(0xF0D8A0), 0);
        }, 25)).Glow(640, 240, 560, light, 0.7f);

        public Scenery ClockShop() => s.Soft(5, b =>
        {
            b.Sky(Hex(0x5E4672), Hex(0x3C2C50));
            foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(120, 170, 92), (600, 130, 76), (350, 60, 48), (640, 380, 92), (80, 450, 70), (560, 640, 60),
                (150, 720, 84), (690, 800, 70)])
            {
                b.Disc(x, y, r, Hex(0xC89A50)).Disc(x, y, r * 0.84f, Hex(0xFFF6E4));
                for (var i = 0; i < 12; i++)
                {
                    // Sine for x and minus cosine for y start at the top and run clockwise: i = 0
                    // is twelve o'clock, i = 3 lies to the right.
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                    b.Disc(x + sin * r * 0.68f, y - cos * r * 0.68f, r * 0.05f, Hex(0x5A3A50));
                }
                var brush = new Brush(b.Canvas, 1, 1);
                // The hands stand at about ten past ten. For r = 100 the hour hand is about 46
                // long and 8 thick, the minute hand about 51 long and 5 thick.
                brush.Line(x, y, x - r * 0.3f, y - r * 0.35f, Hex(0x4A2C48), r * 0.08f); brush.Line(x, y, x + r * 0.45f, y - r * 0.25f, Hex(0x4A2C48), r * 0.05f);
            }
        }).Glow(90, 100, 620, Hex(0xFFD79A), 0.55f);

        public Scenery Garden(SKColor leaf) => s.Sky(Hex(0x8ECBF0), Hex(0xE4F5E6)).Soft(7, b =>
        {
            // The nearer ridge comes second and lighter, so it stands out from the one behind.
            b.Clouds(180, 100, SKColors.White, Hex(0xD6E6F4)).Ridge(620, 90, 5, leaf.Shade(0.95f), leaf.Shade(0.7f), 10)
                .Ridge(800, 60, 8, leaf.Shade(1.1f), leaf.Shade(0.8f), 14);
            b.Drift(70, 20, new(0, 0, 720, 640), Scenery.Ball, Hex(0xFFB0B8), Hex(0xFFE27A), SKColors.White, Hex(0xC9A8F0));
        }).Rays(40, -40, Hex(0xFFFAD8), 0.5f, 8, 25, 100);

        // The rays come after trees and ground, so the light falls over them.
        public Scenery Forest(SKColor light) => s.Sky(Hex(0x9CD8A0), Hex(0x2E6E4C))
            .Soft(8, b => b.Wood(7, Hex(0x4A3A2C), Hex(0x3C8A50), 880).Ground(860, Hex(0x3E7E4A), Hex(0x1E4A30))).Rays(560, -60, light, 0.7f, 10, 60, 150);

        public Scenery Tailor() => s.Soft(6, b =>
        {
            b.Sky(Hex(0xF6DCCB), Hex(0xDCA890));
            // Bales of cloth.
            SKColor[] cloth = [Hex(0xE8705E), Hex(0xF4B49A), Hex(0x7A4450), Hex(0xF2D49A), Hex(0xA8C8C0), Hex(0xB87AA0)];
            // Odd rows shift by 40. Colours step by two, so row 0 takes 0, 2, 4 and row 1 takes 1,
            // 3, 5: neighbours differ, and so do the rows above and below. The 6 is the length of
            // cloth.
            for (var row = 0; row < 4; row++) for (var i = 0; i < 7; i++) b.Disc(60 + i * 100 + row % 2 * 40, 140 + row * 104, 46, cloth[(i * 2 + row) % 6])
                .Disc(60 + i * 100 + row % 2 * 40, 140 + row * 104, 14, cream);
            b.Box(0, 640, 720, 16, wood, 0).Box(40, 700, 170, 360, Hex(0xFFF2E6), 70);
        }).Glow(80, 60, 600, Hex(0xFFEACB), 0.7f);

        // The two beams mirror each other: 110 and 610 lie 250 from the middle at 360, and 50 to
        // 85 answers 95 to 130 around 90.
        public Scenery Stage(SKColor curtain, SKColor light) => s.Sky(Hex(0x2A0F2E), curtain.Shade(0.7f)).Soft(4, b => b.Curtains(curtain, 170))
            .Rays(110, -60, light, 0.85f, 3, 50, 85).Rays(610, -60, light, 0.85f, 3, 95, 130).Bokeh(30, 60, 760, 22, light, SKColors.White);

        // Stars and moon stay outside Soft and come before the houses, so roofs can cover them.
        public Scenery NightRoofs(SKColor window) => s.Sky(Hex(0x1A1846), Hex(0x41387E), Hex(0x7A5C9E)).Stars(120, Hex(0xFFF4D0), 0.6f).Moon(560, 190, 88, Hex(0xFFF3C8))
            .Soft(6, b => b.Houses(1030, 330, Hex(0x4C4480), Hex(0x2C2654), window, 5));

        public Scenery Plain() => s.Sky(Hex(0x4C9AE4), Hex(0xBFE4FA), Hex(0xF2FAE8))
            .Soft(7, b => b.Clouds(260, 170, SKColors.White, Hex(0xC8DCF2), 3).Ridge(720, 60, 4, Hex(0x8EC8B8), Hex(0x6AB08A))
            .Ridge(830, 50, 7, Hex(0xA6D878), Hex(0x5AA65A), 10));

        // Far ridge, near ridge and ground start at 560, 760 and 900, each covering the foot of
        // the one before.
        public Scenery Snow(SKColor sky, SKColor low) => s.Sky(sky, low)
            .Soft(7, b => b.Ridge(560, 260, 6, Hex(0xDCE9F8), Hex(0xA9C0E0), 26).Ridge(760, 120, 8, Hex(0xF2F8FF), Hex(0xC4D6EE), 10)
            .Ground(900, Hex(0xFBFDFF), Hex(0xD8E6F6)));

        // Adds flakes but no sky, so it belongs after a place in the chain.
        public Scenery Falling(int count, SKRect clear) => s.Drift(count, 12, clear, Scenery.Ball, SKColors.White, Hex(0xEAF4FF));
    }
}
