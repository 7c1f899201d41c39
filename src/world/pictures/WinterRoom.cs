/*
 * Paints a room on a winter evening through methods on Scenery that each draw a part and hand a
 * Scenery on, so that they chain. SnowyEvening is the way in and sets the order from back to
 * front: wall, window and screens, floor, chest and stove, lamp, table, and a shade over it all.
 * Places are absolute, laid out for a width of 720. Later parts cover loose ends of earlier ones,
 * so the order of the calls belongs to the picture.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>The room behind the shop while it snows outside: lamp, stove and a heated table.</summary>
static class WinterRoom
{
    static readonly SKColor wood = Hex(0x8A5638), light = Hex(0xFFD592), snow = Hex(0xF4F8FF), paper = Hex(0xFFF1D6);

    /// <summary>What the window shows.</summary>
    static readonly SKRect pane = new(152, 176, 568, 640);

    extension(Scenery s)
    {
        // The wainscot reaches down to 770 and the floor begins at 764, so Tatami has to follow it
        // to cover its foot. Dusk comes last because it multiplies what is already painted.
        public Scenery SnowyEvening() => s.Sky(Hex(0x9A6244), Hex(0xE4B078), Hex(0xB87A50)).Soft(4, b => b.Outside().Sliding().Wainscot()).Tatami().Soft(2, b => b.Drawers().Stove())
            .Lamp(118, 214).HeatedTable().Dusk();

        /// <summary>The town in the snow. Nothing crosses the glass where a face is.</summary>
        Scenery Outside()
        {
            // A fixed seed gives the same snow on each run. The houses draw from it first, one
            // number each, then each flake takes three, so one more house would move all the
            // flakes.
            var random = new Random(12);
            s.Canvas.Save();
            // Hills, drifts and glows reach beyond the window; without the clip they would run
            // over the wall.
            s.Canvas.ClipRect(pane);
            using (var sky = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, pane.Top), new(0, pane.Bottom), [Hex(0x141B4A), Hex(0x3A4A8E), Hex(0x93A2D6)], SKShaderTileMode.Clamp) })
                s.Canvas.DrawRect(pane, sky);
            Hill(430, 0.9f, Hex(0x7C8CC4));
            Hill(490, 2.6f, Hex(0xA3B2DE));
            foreach (var (x, foot, size) in (ReadOnlySpan<(float, float, float)>)[(196, 540, 0.7f), (300, 526, 0.5f), (432, 528, 0.55f), (524, 548, 0.8f)]) House(x, foot, size);
            Hill(572, 4.4f, Hex(0xD3DEF6));
            foreach (var (x, foot, size) in (ReadOnlySpan<(float, float, float)>)[(172, 612, 1), (556, 604, 1.1f), (262, 584, 0.5f), (478, 584, 0.55f)]) Fir(x, foot, size);
            s.Glow(236, 500, 120, light, 0.8f).Box(233, 500, 6, 96, Hex(0x2E3260), 2).Box(225, 482, 22, 26, Hex(0xFFEBB8), 6).Box(221, 474, 30, 10, snow, 5);
            for (var i = 0; i < 150; i++)
            {
                // The cube makes near flakes rare: half of the numbers end at 0.125 or less. The
                // radius runs from 1.6 to 6.6, and larger flakes are fainter, down to 0.6.
                var near = MathF.Pow(random.NextSingle(), 3);
                s.Disc(pane.Left + pane.Width * random.NextSingle(), pane.Top + pane.Height * random.NextSingle(), 1.6f + 5 * near, SKColors.White.Fade(0.95f - 0.35f * near));
            }
            // Snow lies against the panes.
            foreach (var (x, wide, high) in (ReadOnlySpan<(float, float, float)>)[(152, 150, 40), (300, 90, 22), (420, 90, 24), (568, 160, 46)]) s.Oval(x, pane.Bottom, wide / 2, high, snow);
            // The clip must go before the woodwork, since beam and sill reach from -10 to 730, far
            // outside the pane.
            s.Canvas.Restore();
            s.Frame(pane, wood, 18).Frame(pane, wood.Shade(1.3f), 4);
            // The bars stand evenly about the middle at 360 and leave the middle field the widest,
            // 142 against 127 units of glass at the sides.
            foreach (var x in (ReadOnlySpan<float>)[284, 436]) s.Box(x - 5, pane.Top, 10, pane.Height, wood, 0);
            return s.Box(pane.Left, 316, pane.Width, 9, wood, 0).Box(-10, 128, 740, 34, wood.Shade(0.85f), 0).Box(-10, 656, 740, 24, wood.Shade(1.2f), 0);

            void Hill(float y, float phase, SKColor color)
            {
                // Strips 5 wide at steps of 4 overlap by one, so no seams show. The upper edge
                // swings 14 up and down: with y = 430 and phase 0.9 it starts at about 426. The
                // height of 300 passes the lower end of the pane.
                for (var x = pane.Left; x < pane.Right; x += 4) s.Box(x, y + 14 * MathF.Sin(x / 60 + phase), 5, 300, color, 0);
            }

            void House(float x, float foot, float size)
            {
                // Between 0.9 and 1.1 of the same colour, so that the houses differ a little.
                var wall = Hex(0x545A96).Shade(0.9f + 0.2f * random.NextSingle());
                s.Box(x - 46 * size, foot - 84 * size, 92 * size, 120 * size, wall, 2).Box(x + 18 * size, foot - 150 * size, 16 * size, 50 * size, wall.Shade(0.8f), 1)
                    .Box(x + 15 * size, foot - 154 * size, 22 * size, 10 * size, snow, 4);
                s.Canvas.Save();
                // Fill takes fixed path numbers, so the roof is drawn for a house of size 1 at the
                // origin and the canvas is moved and scaled instead. It comes after wall and
                // chimney and hides the wall's upper edge and the chimney's foot.
                s.Canvas.Translate(x, foot);
                s.Canvas.Scale(size);
                s.Fill("M-62 -78C-66 -92 -50 -92 -40 -104L-8 -140Q0 -148 8 -140L40 -104C50 -92 66 -92 62 -78Q40 -70 20 -78T-20 -76T-62 -78Z", snow, Hex(0xDDE6FA));
                s.Canvas.Restore();
                foreach (var side in Sides.Both) s.Glow(x + side * 20 * size, foot - 40 * size, 70 * size, light, 0.7f)
                    .Box(x + (side * 20 - 11) * size, foot - 58 * size, 22 * size, 32 * size, light, 3);
            }

            void Fir(float x, float foot, float size)
            {
                // From the top tier down, so that each lower one covers the foot of the one above.
                // Tiers are 72 high and 36 apart, and their half width grows from 24 to 46.
                for (var i = 2; i >= 0; i--)
                {
                    float y = foot - (30 + i * 36) * size, wide = (46 - i * 11) * size;
                    s.Shape(Hex(0x3C5C86), new(x, y - 62 * size), new(x + wide, y + 10 * size), new(x - wide, y + 10 * size))
                        .Shape(snow, new(x, y - 62 * size), new(x + wide * 0.62f, y - 18 * size), new(x + wide * 0.2f, y - 24 * size), new(x - wide * 0.2f, y - 12 * size),
                            new(x - wide * 0.62f, y - 18 * size));
                }
            }
        }

        /// <summary>A drawn shape, shaded from its top to its foot.</summary>
        Scenery Fill(string shape, SKColor top, SKColor? low = null)
        {
            using var path = SKPath.ParseSvgPathData(shape)!;
            // The gradient spans the path's bounds, which include the control points of curves:
            // the quilt's hem bends down to 1160, yet its shading runs on to 1200. Without a
            // second colour the shape is flat.
            var box = path.Bounds;
            using var paint = new SKPaint { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom), [top, low ?? top], SKShaderTileMode.Clamp) };
            s.Canvas.DrawPath(path, paint);
            return s;
        }

        Scenery Oval(float x, float y, float wide, float high, SKColor color)
        {
            // Width and height are counted from the middle: the tea's rim takes 18 for a cup 36
            // wide.
            new Brush(s.Canvas, Scenery.W, s.H).Dot(x, y, wide, high, color);
            return s;
        }

        Scenery Frame(SKRect box, SKColor color, float wide)
        {
            new Brush(s.Canvas, Scenery.W, s.H).Frame(box.Left, box.Top, box.Width, box.Height, color, wide, 6);
            return s;
        }

        /// <summary>Paper screens, pushed to both sides.</summary>
        Scenery Sliding()
        {
            // The screens mirror each other and are cut by the picture's sides: one ends at 136,
            // the other begins at 584, which is 720 - 136.
            foreach (var x in (ReadOnlySpan<float>)[-34, 584])
            {
                s.Box(x, 162, 170, 494, wood.Shade(1.15f), 0).Box(x + 12, 174, 146, 470, paper, 0);
                // Two upright bars make three fields and six cross bars make seven. The float
                // divisors keep the fractions, as in 146 / 3 = 48.67, and the 2 taken off centres
                // each bar.
                for (var i = 1; i < 3; i++) s.Box(x + 12 + i * 146 / 3f - 2, 174, 4, 470, Hex(0xC9955F), 0);
                for (var i = 1; i < 7; i++) s.Box(x + 12, 174 + i * 470 / 7f - 2, 146, 4, Hex(0xC9955F), 0);
            }
            return s;
        }

        Scenery Wainscot()
        {
            s.Box(0, 680, 720, 90, Hex(0xB87C50), 0);
            // Thirteen joints for twelve boards, since both ends at 0 and 720 have one.
            for (var i = 0; i < 13; i++) s.Box(i * 60 - 2, 680, 4, 90, Hex(0x9A6240), 0);
            return s;
        }

        Scenery Tatami() => s.Ground(764, Hex(0xD3C48A), Hex(0xA8905A)).Box(0, 756, 720, 12, Hex(0x7A4C32), 0).Box(0, 768, 720, 9, Hex(0x5E7A54), 0);

        /// <summary>A low chest with a cat that beckons.</summary>
        Scenery Drawers()
        {
            s.Box(-20, 712, 156, 108, Hex(0x8E5238), 6).Box(-20, 704, 164, 14, Hex(0xB06C48), 5);
            foreach (var y in (ReadOnlySpan<float>)[726, 772]) s.Box(-8, y, 132, 40, Hex(0xA4623F), 5).Disc(58, y + 20, 6, Hex(0xF0C870));
            var fur = Hex(0xFFFAF0);
            // The ears come before the head, whose disc then covers their lower ends.
            foreach (var side in Sides.Both) s.Shape(fur, new(78 + side * 24, 634), new(78 + side * 22, 600), new(78 + side * 2, 618));
            return s.Box(46, 644, 64, 62, fur, 26).Disc(78, 636, 29, fur).Box(104, 616, 17, 48, fur, 8).Box(56, 660, 44, 8, Hex(0xE0485C), 4).Disc(78, 670, 7, Hex(0xF6C850))
                .Disc(68, 634, 3.4f, Hex(0x4A3040)).Disc(88, 634, 3.4f, Hex(0x4A3040)).Disc(78, 642, 2.6f, Hex(0xF08A90)).Disc(62, 644, 5, Hex(0xFFC8C0)).Disc(94, 644, 5, Hex(0xFFC8C0));
        }

        /// <summary>With a kettle that steams.</summary>
        Scenery Stove()
        {
            SKColor iron = Hex(0x54465C), brass = Hex(0xE0B05A);
            s.Glow(636, 750, 300, Hex(0xFF9A50), 0.7f).Box(584, 812, 104, 16, iron.Shade(0.8f), 8).Box(592, 706, 88, 110, iron, 14).Box(602, 722, 68, 62, Hex(0xFF8A3C), 10)
                .Box(608, 744, 56, 36, Hex(0xFFD070), 10);
            // Five bars from 603 to 670 span the stove's opening, which runs from 602 to 670.
            for (var i = 0; i < 5; i++) s.Box(603 + i * 16, 722, 3, 62, iron, 0);
            // This second glow follows the bars, so that the fire shines over them too.
            s.Glow(636, 758, 70, Hex(0xFFB060), 0.8f).Box(582, 696, 108, 14, iron.Shade(1.25f), 6);
            new Brush(s.Canvas, Scenery.W, s.H).Frame(612, 616, 50, 60, iron, 6, 24);
            // Spout and handle are drawn before the kettle's body, which hides where they join it.
            // The body ends at 697, just on the stove's plate at 696.
            s.Fill("M612 686C592 684 590 662 574 652L586 644C600 650 604 662 616 664Z", brass.Shade(0.85f))
                .Fill("M598 684C598 656 612 646 637 646S676 656 676 684Q676 697 662 697L612 697Q598 697 598 684Z", brass, brass.Shade(0.7f))
                .Box(617, 642, 40, 9, brass.Shade(1.12f), 4).Disc(637, 639, 6, iron).Oval(618, 668, 5, 10, Hex(0xFFEBC0));
            using var steam = Sticker.Line(SKColors.White.Fade(0.5f), 9);
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
            steam.MaskFilter = soft;
            // Two curls in one path, both starting just above the spout's mouth.
            using var curl = SKPath.ParseSvgPathData("M572 636C552 604 594 584 572 552S590 504 578 474M584 630C602 600 580 578 598 544")!;
            s.Canvas.DrawPath(curl, steam);
            return s;
        }

        /// <summary>A ball of paper with a light in it.</summary>
        Scenery Lamp(float x, float y)
        {
            // The cord ends at y - 10, behind the ball drawn later, so no gap can show above the
            // lamp.
            s.Box(x - 2, -10, 4, y, Hex(0x5A3828), 0).Glow(x, y, 520, light, 0.75f);
            // The brightest point lies 12 below the ball's middle, so the light seems to hang low
            // in it.
            using var ball = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(x, y + 12), 84, [Hex(0xFFFDF0), Hex(0xFFE9B4), Hex(0xF8C47A)], SKShaderTileMode.Clamp) };
            s.Canvas.DrawOval(x, y, 74, 64, ball);
            // The ribs follow the ball's outline: half the width is 74 times the root of 1 - i²/9,
            // which gives 74 in the middle, about 70 at one step and 55 at two.
            for (var i = -2; i <= 2; i++) s.Box(x - 74 * MathF.Sqrt(1 - i * i / 9f), y + i * 21, 148 * MathF.Sqrt(1 - i * i / 9f), 2, Hex(0xDDA868).Fade(0.6f), 0);
            return s.Box(x - 18, y - 68, 36, 9, Hex(0x6A4028), 3);
        }

        /// <summary>A table over a thick quilt: who sits at it stays.</summary>
        Scenery HeatedTable()
        {
            SKColor quilt = Hex(0xE8697A), stripe = Hex(0xFFE6D8).Fade(0.7f), top = Hex(0xC98A58);
            // Used twice, to fill the quilt and to clip its stripes, so both keep the same
            // outline.
            const string cloth = "M60 872C10 910 -50 1010 -90 1120Q360 1200 810 1120C770 1010 710 910 660 872Z";
            s.Fill(cloth, quilt, quilt.Shade(0.72f));
            s.Canvas.Save();
            using (var edge = SKPath.ParseSvgPathData(cloth)!) s.Canvas.ClipPath(edge, antialias: true);
            // The stripes fall with the cloth.
            for (var i = -5; i <= 5; i++) s.Shape(stripe, new(356 + i * 72, 884), new(364 + i * 72, 884), new(368 + i * 100, 1180), new(352 + i * 100, 1180));
            // Nearer stripes lie further apart, 92 and then 104, and the factor 1.02 thickens them
            // from 8 to about 12.
            foreach (var y in (ReadOnlySpan<int>)[0, 92, 196]) s.Fill($"M-100 {958 + y}Q360 {938 + y} 820 {958 + y}L820 {966 + y * 1.02f}Q360 {946 + y * 1.02f} -100 {966 + y * 1.02f}Z", stripe);
            s.Canvas.Restore();
            // The dark board lies lower and juts out 12 at the front, which gives the lighter one
            // on it its thickness. Both cover the quilt's upper edge at 872.
            s.Fill("M96 838L624 838Q640 838 650 850L694 892Q700 906 684 908L36 908Q20 906 26 892L70 850Q80 838 96 838Z", top.Shade(0.7f))
                .Fill("M96 832L624 832Q640 832 650 844L694 884Q700 896 684 896L36 896Q20 896 26 884L70 844Q80 832 96 832Z", top.Shade(1.2f), top);
            // Tangerines in a basket, and tea for two.
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(98, 826), (134, 824), (168, 828), (116, 802), (150, 802)])
                s.Disc(x, y, 21, Hex(0xF08A2C)).Disc(x - 4, y - 4, 15, Hex(0xFFA544)).Disc(x - 8, y - 10, 4, Hex(0xFFD9A0)).Disc(x + 2, y - 17, 4, Hex(0x5E9A4C));
            // The basket follows the fruit and hides the lower part of the front row, so the
            // tangerines seem to lie inside.
            s.Fill("M70 828L196 828Q190 872 168 874L98 874Q76 872 70 828Z", Hex(0xB98048), Hex(0x8E5A34));
            s.Box(64, 824, 138, 11, Hex(0xD09A5C), 5);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(560, 842), (628, 848)]) s.Oval(x, y + 28, 26, 6, Hex(0x8A5638).Fade(0.4f)).Box(x - 18, y - 4, 36, 34, Hex(0x5E9AA8), 11)
                .Oval(x, y - 2, 18, 6, Hex(0xF4F0E0)).Oval(x, y - 1, 14, 4, Hex(0x9AB060));
            return s;
        }

        /// <summary>The light doesn't reach the corners.</summary>
        Scenery Dusk()
        {
            // Multiplying by white changes nothing, so the picture stays as it is around (330,
            // 560). Half way out, at 430, there is a faint warm tint, and beyond that it darkens:
            // the upper left corner, about 650 away, gets roughly half of the last step.
            using var paint = new SKPaint
            {
                BlendMode = SKBlendMode.Multiply,
                Shader = SKShader.CreateRadialGradient(new(330, 560), 860, [SKColors.White, Hex(0xFFF2E4), Hex(0xA87C88)], [0, 0.5f, 1], SKShaderTileMode.Clamp)
            };
            s.Canvas.DrawPaint(paint);
            return s;
        }
    }
}
