/*
 * Makes one heroine from data and recipes: her face and colours, and three costumes whose pieces
 * are laid on by a lambda that works on the outfit `o`. Most shapes are functions of height or of
 * the way along the arm, built from `Curve.Smooth` steps that are added, taken away or multiplied.
 * Where the bounds of a step are given high to low, it grows downwards. Layers depend on these
 * numbers: what lies on top needs the larger distance from the body, and ends are hidden under the
 * next piece.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Cheeky courier; fights with two daggers.</summary>
static class Hayate
{
    /// <summary>
    /// The 4 is also her place in the list of `Cast`, where `Get` reads `all[id - 1]`, so the
    /// number and the place have to change together.
    /// </summary>
    public static Heroine Heroine => new(4, Hex(0x659AF4), WeaponKind.Dagger,
        new()
        {
            // A cat that has just stolen the fish: slit pupils, a fang.
            EyeWidth = 59, EyeHeight = 50, Tilt = 6.5f, Peak = 0.9f, Pupil = PupilKind.Slit, Lashes = 1, Wing = 9,
            BrowThickness = 5.4f, BrowLength = 0.78f, BrowTilt = 3, BrowArch = 0.6f,
            MouthWidth = 40, Fang = true, Jaw = -0.02f, Chin = -1,
            Iris = Hex(0xF0AE2E), IrisDark = Hex(0x7A3C10), IrisLight = Hex(0xFFF29A), Lash = Hex(0x22304E),
            Brow = Hex(0x2C4E90),
        },
        new(Hex(0x3F78DC), Hex(0x9AD8FF)))
    {
        // `Pixie` is handed over as a method, not called here. `Festive with` copies the costume
        // and changes only its head.
        Size = 1.01f, Mood = Expression.Wink,
        Head = Hairstyles.Pixie,
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead }, [Heroine.BattleNo] = Battle },
    };

    /// <summary>
    /// Starts from the same `Pixie` as her usual head, so a change to that cut shows here too.
    /// </summary>
    static HairStyle FestiveHead() => Hairstyles.Pixie().Wear(h =>
    {
        // Goggles pushed up, warm muffs over the ears.
        h.Band(Hex(0x3A4668), 24, 0.62f, 0.050f);
        foreach (var s in Sides.Both)
        {
            // The turn of -0.65 radians, about 37 degrees, tips the front of each lens upward,
            // along the slope of the head.
            h.T.Ball(h.At(new(s * 40, 122, 104)), new(0.034f, 0.024f, 0.016f), h.T.Atlas.Plain(Hex(0xFFB44A)), Surface.Metal, Tailor.On(h.Head), 12, 6,
                Matrix4x4.CreateRotationX(-0.65f), square: 3);
            // Thin across the head (0.020) and about twice that in the other directions, so each
            // muff is a flat pad over the ear.
            h.T.Ball(h.At(new(s * 131, -8, -12)), new(0.020f, 0.040f, 0.038f), h.T.Atlas.Plain(SKColors.White), Surface.Cloth, Tailor.On(h.Head), 12, 7);
        }
    });

    /// <summary>Weather jacket and messenger bag.</summary>
    static Costume Everyday => new(false, o =>
    {
        SKColor white = Hex(0xF6F7FA), blue = Hex(0x5C92F0), navy = Hex(0x2C3A60), yellow = Hex(0xF8D04E), grey = Hex(0x4C566E);
        var t = o.T;
        o.Begin(navy);
        // A short weatherproof jacket over a long shirt.
        o.Top(white, 1.120f, 0.800f, y => 0.006f + 0.010f * Curve.Smooth(0.89f, 0.82f, y), b => b.Hem(8, Hex(0xC9CED8)));
        var jacket = o.A.Add(480, 200, b =>
        {
            b.Fill(blue, blue.Shade(1.04f));
            // Both bands meet at 0.32, so no blue shows between them; the start at -0.1 carries
            // the navy past the upper edge.
            b.Band(-0.1f, 0.32f, navy); b.Band(0.32f, 0.365f, yellow);
            b.Creases(0.22f, b.H * 0.70f, 0.12f, b.H * 0.76f, blue, 6);
            b.Creases(0.16f, b.H * 0.88f, 0.06f, b.H * 0.84f, blue, 6);
            foreach (var s in Sides.Both) b.Line(b.Mid + s * 44, b.H * 0.58f, b.Mid + s * 62, b.H * 0.80f, navy, 5);
            b.Seam(b.Mid, yellow, 4);
            b.Hem(18, navy);
        });
        // Four steps shape the jacket: 0.011 at the chest, 0.019 at 0.93, drawn in to 0.007 from
        // 0.885 down, and also 0.007 at the neck. At the hem the shirt beneath already stands off
        // by a little over 0.006, so there is hardly room to go tighter.
        t.Bodice(1.136f, 0.880f, y => 0.011f + 0.008f * Curve.Smooth(1.0f, 0.93f, y) - 0.012f * Curve.Smooth(0.905f, 0.885f, y) - 0.004f * Curve.Smooth(1.10f, 1.13f, y),
            jacket, 22, 12);
        t.Band(1.168f, 1.122f, 0.012f, o.Edged(navy, yellow, 220), 0.010f);
        // One step rises and the other falls, so their product puffs the sleeve to 0.019 between
        // 0.2 and 0.275 and gathers it to 0.009 at 0.300, just before the end.
        o.Sleeves(blue, d => 0.009f + 0.010f * Curve.Smooth(0.06f, 0.2f, d) * Curve.Smooth(0.300f, 0.275f, d), 0.302f, b =>
        {
            b.Band(-0.1f, 0.38f, navy);
            b.Band(0.38f, 0.41f, yellow);
            b.Hem(16, navy);
        });
        // The legs end at 0.140, inside boots that reach up to 0.165. The side stripe runs 8 past
        // the picture at both ends, so it has no visible end.
        o.Trousers(grey, y => 0.003f + 0.003f * Curve.Smooth(0.30f, 0.16f, y), 0.140f, b => b.Rect(b.W * 0.70f, -8, b.W * 0.10f, b.H + 16, blue));
        o.Boots(white, yellow, blue, 0.165f, 0.006f, laces: blue, thick: 0.022f);
        // The front half of the strap, as pairs of angle and height: from her right shoulder (-50)
        // across the middle to her left hip (78).
        t.Sash([(-50, 1.118f), (-30, 1.050f), (10, 0.970f), (52, 0.890f), (78, 0.835f)], 0.009f, 0.026f, o.Plain(Hex(0x8A5236)), 14);
        // The back half uses the same five heights. Its angles run on past -180 instead of jumping
        // to positive ones, so the strap goes round the back; -262 is the same direction as 98,
        // near the front half's end at 78.
        t.Sash([(-130, 1.118f), (-160, 1.050f), (-195, 0.970f), (-235, 0.890f), (-262, 0.835f)], 0.009f, 0.024f, o.Plain(Hex(0x8A5236)), 12);
        var bag = o.A.Add(120, 80, b =>
        {
            b.Fill(Hex(0xA8683F), Hex(0x955834));
            b.Band(0.40f, 0.46f, Hex(0x5E3624));
            // The button sits at 0.43, the middle of the dark band from 0.40 to 0.46, and must be
            // painted after it.
            b.Dot(b.W * 0.5f, b.H * 0.43f, 5, 6, yellow);
            b.Dot(0, b.H * 0.43f, 5, 6, yellow);
        });
        t.Pouch(new(0.138f, 0.795f, 0.004f), new(0.024f, 0.046f, 0.060f), bag, o.Hips, Matrix4x4.CreateRotationZ(0.12f));
    });

    /// <summary>Vest, long scarf, wrapped arms and legs.</summary>
    static Costume Battle => new(false, o =>
    {
        SKColor blue = Hex(0x5A90F0), navy = Hex(0x2E3C64), white = Hex(0xF6F7FA), yellow = Hex(0xF8D04E), wrap = Hex(0xE6E2DA);
        var t = o.T;
        o.Begin(navy);
        // Shows only as a collar above the vest, which starts at 1.126; the rest runs on beneath
        // it to 1.02.
        o.Top(navy, 1.145f, 1.02f, _ => 0.003f, rows: 6);
        // A vest without sleeves, zipped at a slant.
        o.Top(blue, 1.126f, 0.815f, y => 0.010f + 0.012f * Curve.Smooth(0.87f, 0.815f, y), b =>
        {
            // Starts 8 above the picture so that the slanted line is not cut short at the upper
            // edge.
            b.Line(b.W * 0.56f, -8, b.W * 0.47f, b.H, yellow, 4);
            b.Hem(13, navy);
            // The side panels are mirrored by s and come after the hem, which they cover at the
            // sides.
            foreach (var s in Sides.Both) b.Shape(navy, new(b.W * (0.5f + s * 0.16f), b.H * 0.30f), new(b.W * (0.5f + s * 0.25f), b.H * 0.24f),
                new(b.W * (0.5f + s * 0.25f), b.H), new(b.W * (0.5f + s * 0.19f), b.H));
        }, rows: 14);
        o.Sleeves(navy, _ => 0.002f, 0.300f);
        // The cap keeps 0.012 over the shoulder and flares to 0.022 at its end, so it stands away
        // from the tight navy sleeve.
        foreach (var s in Sides.Both) t.Sleeve(s, -0.042f, 0.040f, d => 0.012f + 0.010f * Curve.Smooth(0, 0.04f, d), o.A.Add(80, 60, b =>
        {
            b.Fill(blue);
            b.Hem(12, yellow);
        }), Surface.Cloth, 14, 6);
        o.Cuffs(o.A.Add(80, 60, b =>
        {
            b.Fill(wrap);
            // Each line drops 8 while the next starts 12 lower, so the turns slant like wound
            // cloth and never cross.
            for (var i = 0; i < 6; i++) b.Line(0, i * 12, b.W, i * 12 + 8, wrap.Shade(0.84f), 2);
        }), 0.190f, 0.302f, _ => 0.006f);
        // The long scarf streams behind.
        var cloth = o.A.Add(160, 300, b => { b.Fill(white); b.Drapes(3, white, 20); b.Hem(40, blue); b.Hem(5, yellow, 45); });
        t.Scarf(o.Plain(white), 1.136f, 0.023f, 0.052f, 24);
        // The five widths belong to the five points, so add or remove them in pairs. The shares
        // without s push both tails to her left, and the last point ends at 0.70 on one side and
        // 0.78 on the other. The weights follow the chest above 1.05 and pass to 60 percent hips
        // at 0.75.
        foreach (var s in Sides.Both)
            t.Strip([new(s * 0.030f, 1.130f, -0.072f), new(s * 0.052f, 1.070f, -0.112f), new(s * 0.060f + 0.01f, 0.960f, -0.122f),
                new(s * 0.078f + 0.02f, 0.840f, -0.150f), new(s * 0.070f + 0.03f, 0.740f - s * 0.04f, -0.176f)], new(1, 0.12f * s, 0.15f),
                [0.018f, 0.026f, 0.030f, 0.034f, 0.038f], cloth, o.Plain(white.Shade(0.86f)), Surface.Cloth,
                (_, _, p) => Weights.Lerp(Weights.One(o.Chest), Weights.One(o.Hips), Curve.Smooth(1.05f, 0.75f, p.Y) * 0.6f), 3, 10, 0.003f);
        o.Belt(yellow, navy, 0.872f, 0.016f, 0.020f, -0.08f);
        t.Pouch(new(0.108f, 0.842f, 0.030f), new(0.016f, 0.026f, 0.022f), o.Buttoned(Hex(0xA8683F), Hex(0x8A5236), yellow), o.Hips);
        // The legs widen from 0.006 to 0.026 at 0.45 and are drawn in to 0.009 at 0.29, just above
        // their end.
        o.Trousers(Hex(0x45526E), y => 0.006f + 0.020f * Curve.Smooth(0.66f, 0.45f, y) - 0.017f * Curve.Smooth(0.34f, 0.29f, y), 0.280f, b =>
        {
            b.Rect(b.W * 0.66f, b.H * 0.30f, b.W * 0.18f, b.H * 0.22f, navy);
            b.Hem(10, blue);
        });
        // The wraps start at 0.32, above the end of the trousers at 0.280, so no skin shows
        // between.
        o.LegWraps(wrap, 0.32f);
        o.Boots(blue, white, navy, 0.120f, 0.003f, laces: white, thick: 0.020f);
    });

    /// <summary>Parka and boots for the high snow.</summary>
    static Costume Festive => new(false, o =>
    {
        SKColor blue = Hex(0x4E86E8), navy = Hex(0x2C3A60), orange = Hex(0xFF9D45), snow = Hex(0xF7FAFD);
        var t = o.T;
        o.Begin(orange);
        var parka = o.A.Add(480, 240, b =>
        {
            b.Fill(blue, blue.Shade(1.04f));
            // Quilted.
            for (var i = 1; i < 7; i++) b.Line(0, b.H * i / 7, b.W, b.H * i / 7, blue.Shade(0.80f), 3);
            // The navy covers the first quilted seam at 1/7. The second, at 2/7 or 0.286, falls
            // almost on the orange line at 0.285, so keep the two in step.
            b.Band(-0.1f, 0.285f, navy);
            b.Head(6, orange, b.H * 0.285f);
            b.Seam(b.Mid, snow, 6);
            b.Hem(22, snow);
        });
        // Unlike the everyday jacket it is not drawn in at the hem: it grows to 0.032 at 0.92 and
        // keeps that, narrowing only towards the neck, to 0.010.
        t.Bodice(1.136f, 0.790f, y => 0.020f + 0.012f * Curve.Smooth(1.02f, 0.92f, y) - 0.010f * Curve.Smooth(1.08f, 1.13f, y), parka, 24, 14);
        o.Sleeves(blue, d => 0.016f + 0.012f * Curve.Smooth(0.04f, 0.2f, d) * Curve.Smooth(0.305f, 0.275f, d), 0.304f, b =>
        {
            for (var i = 1; i < 7; i++) b.Line(0, b.H * i / 7, b.W, b.H * i / 7, blue.Shade(0.80f), 3);
            b.Band(-0.1f, 0.30f, navy); b.Hem(16, snow);
        });
        t.Scarf(o.A.Add(200, 40, b => { b.Fill(snow); b.Ribs(34, Hex(0xD4E0EE), 3); }), 1.132f, 0.030f, 0.056f, 24);
        // The legs narrow from 0.022 to 0.012 by 0.30, just above the boots' upper edge at 0.290,
        // and end hidden at 0.24.
        o.Trousers(navy, y => 0.010f + 0.012f * Curve.Smooth(0.66f, 0.45f, y) - 0.010f * Curve.Smooth(0.36f, 0.30f, y), 0.24f, b => b.Bar(0.68f, 0.80f, orange));
        o.Boots(orange, navy, snow, 0.290f, 0.012f, laces: snow, thick: 0.026f);
    });
}
