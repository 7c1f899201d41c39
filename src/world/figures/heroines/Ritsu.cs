/*
 * Describes one heroine as data, with three outfits to wear. Heroine gathers face, colours, pose
 * and weapon, and passes hair and costumes on as delegates that do their work only when called.
 * The everyday and battle bodies call Begin on the builder o and then layer garments over one
 * another, while the festive one starts directly with the kimono. Patterns are painted by lambdas
 * in the order of their calls, later strokes covering earlier ones.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Sporty and direct; two daggers, no detours.</summary>
static class Ritsu
{
    /// <summary>
    /// Used by the festive hair ornaments and by the battle and festive costumes; the everyday one
    /// has no gold.
    /// </summary>
    static readonly SKColor gold = Hex(0xF0C86A);

    public static Heroine Heroine => new(11, Hex(0xF57C6D), WeaponKind.Dagger,
        new()
        {
            // Straight ahead: strong slanting brows, a plaster from yesterday's race.
            EyeWidth = 59, EyeHeight = 45, Tilt = 4.5f, Peak = 0.3f, IrisSize = 0.37f, LashThickness = 7, Lashes = 0, Wing = 8,
            BrowThickness = 7.2f, BrowLength = 0.90f, BrowTilt = 4, BrowArch = 0.35f, BrowHeight = -1,
            MouthWidth = 40, Jaw = 0.035f,
            Iris = Hex(0xE2543A), IrisDark = Hex(0x64181C), IrisLight = Hex(0xFFC070), Lash = Hex(0x2E1C1E),
            Brow = Hex(0x3E2626), Skin = Hex(0xF9D4B8),
            Marks = c => c.Plaster(-62, -44, Hex(0xF0C498)),
        },
        new(Hex(0x4A3032), Hex(0x82504A), Hex(0xF4685A)))
    {
        // Only the copy of the festive costume gets WideSleeves and Swing, which suit the long
        // kimono sleeves; set on the costume table here, they are absent from the Festive property
        // itself.
        Manner = Manner.Cheering, Side = -1, Mood = Expression.Neutral with { Mouth = MouthKind.Grin },
        Head = () => Hairstyles.Bob().Wear(h => h.Band(Hex(0xF2705F), 20, 0.42f, 0.085f)),
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead, WideSleeves = true, Swing = 5 }, [Heroine.BattleNo] = Battle },
    };

    static HairStyle FestiveHead() => Hairstyles.Bob().Wear(h =>
    {
        // Flower positions are given as angle, height and distance. The smaller flower comes next
        // at a wider angle and lower down, and the metal ring hangs below both, at height 30, with
        // its axis pointing sideways.
        h.Flower(h.At(72, 84, 24), new(1, 0.3f, 0.4f), 0.044f, Hex(0xF4705F), gold);
        h.Flower(h.At(90, 62, 24), new(1, 0, 0.1f), 0.028f, Hex(0xFFF6EA), gold);
        h.Ring(h.At(98, 30, 22), Vector3.UnitX, 0.010f, 0.004f, gold, Surface.Metal);
    });

    /// <summary>Track jacket and white trousers.</summary>
    static Costume Everyday => new(false, o =>
    {
        SKColor coral = Hex(0xF4705F), deep = Hex(0xB83E36), white = Hex(0xFDFAF5), black = Hex(0x3C343C);
        var t = o.T;
        o.Begin();
        // Stands off by 0.007, well inside the jacket's 0.017, so the shirt can't show through it.
        o.Top(black, 1.132f, 0.87f, _ => 0.007f);
        // A track jacket, its zip half open.
        o.Jacket(coral, deep, new Cut(1.130f, 0.782f, 0.017f, 0.08f, (0.782f, 5), (0.98f, 4), (1.06f, 16), (1.130f, 34)), null, paint: b =>
        {
            // The strips start 8 outside the canvas or run 8 past it, so 5 of their 13 units stay
            // visible along each front edge. These edges meet at the zip, which makes them its
            // white border.
            b.Rect(-8, -8, 13, b.H + 16, white); b.Rect(b.W - 5, -8, 13, b.H + 16, white);
            b.Hem(18, deep);
            foreach (var x in (float[])[0.28f, 0.72f]) b.Line(b.W * x, 0, b.W * x, b.H * 0.22f, white, 8);
            foreach (var x in (float[])[76, b.W - 76]) b.Line(x - 12, b.H * 0.60f, x + (x < 300 ? 12 : -12), b.H * 0.82f, deep, 5);
        });
        t.Band(1.164f, 1.120f, 0.014f, o.Edged(coral, white, 220), 0.012f);
        // The sleeve swells from 0.010 to 0.020 at d = 0.2, holds that up to 0.272 and is gathered
        // back to 0.010 at 0.300, just before its end, as if by an elastic cuff.
        o.Sleeves(coral, d => 0.010f + 0.010f * Curve.Smooth(0.06f, 0.2f, d) * Curve.Smooth(0.300f, 0.272f, d), 0.302f, b =>
        {
            foreach (var x in (float[])[-0.04f, 0.06f, 0.90f]) b.Rect(b.W * x, -8, b.W * 0.05f, b.H + 16, white);
            b.Hem(16, deep);
        });
        // Loose in the leg and tight at the ankle: 0.007 at the top, 0.027 between y = 0.35 and
        // 0.15, then 0.003 from 0.105 down, so that the hem fits the shoe.
        o.Trousers(white, y => 0.007f + 0.020f * Curve.Smooth(0.68f, 0.35f, y) - 0.024f * Curve.Smooth(0.15f, 0.105f, y), 0.095f, b =>
        {
            b.Rect(b.W * 0.70f, -8, b.W * 0.10f, b.H + 16, coral);
            // Painted after the coral stripe, so the black hem runs unbroken across its lower end.
            b.Hem(12, black);
        }, 0.895f);
        o.Boots(coral, white, black, 0.115f, 0.002f, laces: white, thick: 0.022f);
    });

    /// <summary>Crossed tunic and sash.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor coral = Hex(0xF4705F), deep = Hex(0xA83430), white = Hex(0xFDFAF3), black = Hex(0x3A323A), wrap = Hex(0xF1EADF);
        var t = o.T;
        o.Begin(black);
        // A wrapped jacket without sleeves over a dark shirt.
        o.Top(black, 1.150f, 1.04f, _ => 0.003f, rows: 6);
        o.Crossed(coral, white, gold, black, 0.895f, 0.010f);
        // At 0.002 this sleeve hugs the arm and leaves room for the cap sleeve and the wrist
        // wraps, which are added over it.
        o.Sleeves(black, _ => 0.002f, 0.300f);
        // A short cap over the shoulder. It begins at a negative d, where Smooth is still 0, so it
        // stays at 0.013 until d = 0 and then flares to almost 0.023 at its edge.
        foreach (var s in Sides.Both) t.Sleeve(s, -0.042f, 0.048f, d => 0.013f + 0.010f * Curve.Smooth(0, 0.05f, d), o.A.Add(80, 60, b =>
        {
            b.Fill(coral);
            b.Hem(12, white);
        }), Surface.Cloth, 14, 6);
        // Each line drops by 8 across the width and the next starts 14 lower, so the strokes read
        // as a bandage wound around the wrist.
        o.Cuffs(o.A.Add(80, 60, b => { b.Fill(wrap); for (var i = 0; i < 5; i++) b.Line(0, i * 14, b.W, i * 14 + 8, Hex(0xCFC6B8), 2); }), 0.200f, 0.300f, _ => 0.007f);
        o.Tails(coral, deep, 0.640f, 0.20f, 12, 34, white, gold, 5, 0.905f, 0.014f);
        o.Belt(black, gold, 0.893f, 0.024f, 0.020f);
        // The knot of the sash, at the height of the belt and to one side; the ribbons below start
        // right beside it.
        t.Ball(new(-0.066f, 0.893f, 0.062f), new(0.017f, 0.020f, 0.014f), o.Plain(black), Surface.Cloth, Tailor.On(o.Hips), 10, 6);
        // Two ribbons from one point. The second swings further out and ends 0.05 higher and 0.02
        // nearer the body, so the two don't coincide. They are tied to t.Hanging, whereas the knot
        // is fixed to the hips.
        foreach (var i in (int[])[0, 1])
            t.Strip([new(-0.070f, 0.890f, 0.062f), new(-0.088f - i * 0.016f, 0.80f, 0.094f), new(-0.100f - i * 0.022f, 0.66f + i * 0.05f, 0.104f - i * 0.02f)],
                Vector3.Normalize(new(0.9f, 0.1f, 0.4f)), [0.012f, 0.018f, 0.023f], o.Edged(black, gold, 40, 120, 8), o.Plain(black.Shade(0.8f)), Surface.Cloth,
                t.Hanging, 2, 8, 0.003f);
        // Baggy to the shin: 0.006 at the hips, 0.036 between y = 0.38 and 0.28, then 0.003 from
        // 0.225 down, where the leg wraps hold the cloth.
        o.Trousers(white, y => 0.006f + 0.030f * Curve.Smooth(0.68f, 0.38f, y) - 0.033f * Curve.Smooth(0.28f, 0.225f, y), 0.215f, drape: 0.004f);
        o.LegWraps(black, 0.25f);
        o.Boots(coral, white, black, 0.120f, 0.003f, laces: white, thick: 0.020f);
    }, 0.022f);

    /// <summary>The long-sleeved kimono of New Year's morning.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor coral = Hex(0xF0604E), deep = Hex(0xA82C30), white = Hex(0xFFFAF0), plum = Hex(0xF8B8B0);
        // Sizes vary from 0.7 to 1.3 times the given one, so 17 yields about 12 to 22. One blossom
        // in three is plum on average, the rest white. The size is drawn from r before the colour;
        // swapping the two draws would change the whole pattern.
        void Plums(Brush b, int count, int seed, float size) =>
            b.Scatter(count, seed, (x, y, r) => b.Blossom(x, y, size * (0.7f + 0.6f * r.NextSingle()), r.Next(3) == 0 ? plum : white, gold));
        // The first painter shades the cloth before scattering the blossoms, which therefore keep
        // their full brightness down to the hem.
        o.Kimono(coral, white, gold, plum, b => { b.Shade(deep, 0.4f); Plums(b, 38, 6, 17); }, b => Plums(b, 8, 9, 14));
        o.Obi(Hex(0x3A323A), gold, coral, gold);
        // Short strokes give the scarf a fluffy look. Next(-4, 5) leaves out its upper bound, so
        // each leans by -4 to 4.
        o.T.Scarf(o.A.Add(200, 40, b => { b.Fill(white); b.Scatter(60, 5, (x, y, r) => b.Line(x, y, x + r.Next(-4, 5), y + 6, Hex(0xE8DCD0), 2)); }), 1.118f, 0.028f,
            0.066f, 24);
        o.Sandals(deep, gold);
    });
}
