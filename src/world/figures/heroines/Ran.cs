/*
 * Describes one heroine as data and dresses her in three outfits. Heroine hands out her face,
 * colours and weapon together with delegates for hair and costumes, whose bodies run only when
 * called. Each costume body calls Begin on its builder o first, then adds garments from the inside
 * out where they overlap, mostly through o and for single bands, tubes, balls and pouches through
 * o.T. The two static colours are shared by the costumes that don't declare a colour of the same
 * name.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Confident tailor; her two pistols match every suit.</summary>
static class Ran
{
    /// <summary>
    /// Leather is used by the battle costume alone; gold also serves the festive dress, so a change
    /// to it shows in both.
    /// </summary>
    static readonly SKColor gold = Hex(0xF0C86A), leather = Hex(0x7E5038);

    public static Heroine Heroine => new(8, Hex(0xFFA493), WeaponKind.Gun,
        new()
        {
            // Almonds under one strong line: she has already measured you.
            EyeWidth = 64, EyeHeight = 40, Tilt = 7, Peak = 0.8f, Sag = -0.3f, IrisSize = 0.33f, LashThickness = 7.6f, Lashes = 2, Wing = 14,
            BrowThickness = 5.2f, BrowTilt = 4, BrowArch = 1.0f,
            MouthWidth = 36, Lipstick = 0.9f, Jaw = -0.03f, Chin = 3,
            Iris = Hex(0xD0604E), IrisDark = Hex(0x5C1C20), IrisLight = Hex(0xFFD8A0), Lash = Hex(0x3E1A1A),
            Brow = Hex(0x8C4436), Lip = Hex(0xE0523E), Shadow = Hex(0xC87850),
        },
        new(Hex(0xDF6C5A), Hex(0xFFBE96)))
    {
        // The hairstyle is passed as a method, not called, so a fresh one is made by whoever
        // invokes Head. The festive copy brings its own.
        Size = 1.04f, Manner = Manner.HandOnHip, Mood = Expression.Gentle,
        Head = Hairstyles.LongWaves,
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead }, [Heroine.BattleNo] = Battle },
    };

    static HairStyle FestiveHead() => Hairstyles.Updo().Wear(h =>
    {
        // Each entry is angle, height and size. The largest flower sits between the two others,
        // which step away from it in opposite directions, (92, 72) downwards and (60, 106)
        // upwards, so the three form a slanting row.
        foreach (var (a, y, size) in (ReadOnlySpan<(float, float, float)>)[(74, 88, 0.038f), (92, 72, 0.030f), (60, 106, 0.024f)]) h.Flower(h.At(a, y, 26),
            new(1, 0.4f, 0.3f), size, Hex(0xFFFCF6), Hex(0xF4D8A0));
    });

    /// <summary>White blazer and wide trousers.</summary>
    static Costume Everyday => new(true, o =>
    {
        // The local gold hides the static one here, so changing the field leaves this costume as
        // it is.
        SKColor white = Hex(0xFFFBF7), salmon = Hex(0xF79A88), deep = Hex(0xC45A4C), wine = Hex(0x6E2E38), gold = Hex(0xEBC673), seam = Hex(0xE2D2C8);
        var t = o.T;
        o.Begin();
        o.Top(wine, 1.120f, 0.87f, paint: b => { }, dip: 0.026f);
        // Five points mirrored around x = 0 let the chain hang in a V, with its lowest point at y
        // = 1.078.
        t.Tube([new(-0.040f, 1.128f, 0.018f), new(-0.026f, 1.100f, 0.052f), new(0, 1.078f, 0.070f), new(0.026f, 1.100f, 0.052f), new(0.040f, 1.128f, 0.018f)],
            [0.0020f, 0.0020f, 0.0020f], o.Plain(gold), Surface.Metal with { Line = 0.4f }, Tailor.On(o.Chest), 5, 14);
        // Centred 0.008 below the lowest point of the chain and 0.007 in front of it, so the
        // pendant seems to hang from it.
        o.Brooch(new(0, 1.070f, 0.077f), deep, 0.008f);
        // Wide legs: the stand-off grows all the way from 0.004 at y = 0.70 to 0.048 at 0.10.
        o.Trousers(Hex(0x8C3E48), y => 0.004f + 0.044f * Curve.Smooth(0.70f, 0.10f, y), 0.060f, null, 0.915f, press: 0.004f, drape: 0.007f);
        o.Belt(Hex(0x4A1C26), gold, 0.898f, 0.012f, 0.008f);
        // The pairs after the first four numbers are height and opening, listed from hem to
        // collar; the first and last heights repeat the jacket's own ends, 0.755 and 1.128. The
        // front is closest at 0.965 with 24 and opens to 42 below and 50 above. Keep the ends in
        // step when changing the length.
        o.Jacket(white, salmon, new Cut(1.128f, 0.755f, 0.017f, 0.26f, (0.755f, 42), (0.90f, 26), (0.965f, 24), (1.05f, 33), (1.128f, 50)), null, paint: b =>
        {
            // Subtracting half the width centres each pocket on x; 92 and b.W - 92 lie equally far
            // from the two front edges. The buttons that follow sit near one edge only.
            foreach (var x in (float[])[92, b.W - 92]) b.Rect(x - 30, b.H * 0.72f, 60, 9, seam);
            b.Dot(22, b.H * 0.52f, 6, 6, gold); b.Dot(22, b.H * 0.64f, 6, 6, gold);
        }, lapel: white, low: 0.955f, width: 0.044f);
        o.Sleeves(white, d => 0.010f + 0.004f * Curve.Smooth(0.12f, 0.27f, d), 0.288f, b => b.Hem(20, salmon));
        o.Boots(wine, Hex(0x3C1620), null, 0.110f, 0.002f);
    });

    /// <summary>Tailcoat and holsters.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor cream = Hex(0xFFF8EE), salmon = Hex(0xF79A88), deep = Hex(0xBE5448), wine = Hex(0x62303A);
        var t = o.T;
        o.Begin(wine);
        // Waistcoat and cravat under a tailcoat.
        o.Top(deep, 1.135f, 0.858f, y => 0.005f + 0.005f * Curve.Smooth(0.95f, 0.91f, y), b =>
        {
            // Two rows of four buttons, 13 to either side of the middle, at 0.42, 0.55, 0.68 and
            // 0.81 of the height.
            foreach (var s in Sides.Both) for (var i = 0; i < 4; i++) b.Dot(b.Mid + s * 13, b.H * (0.42f + i * 0.13f), 4, 4.6f, gold);
            b.Line(b.Mid, b.H * 0.30f, b.Mid, b.H, wine, 2);
        });
        t.Band(1.160f, 1.124f, 0.007f, o.Plain(cream), 0.004f);
        // The cravat is three overlapping balls. Each lies 0.022 lower and 0.010 further forward
        // than the last and is 0.002 narrower, so it falls over the waistcoat instead of sinking
        // into it.
        for (var i = 0; i < 3; i++) t.Ball(new(0, 1.112f - i * 0.022f, 0.056f + i * 0.010f), new(0.024f - i * 0.002f, 0.015f, 0.011f), o.Plain(cream), Surface.Cloth,
            Tailor.On(o.Chest), 9, 4);
        o.Brooch(new(0, 1.120f, 0.066f), deep, 0.009f);
        o.Trousers(wine, _ => 0.002f, 0.25f);
        // The tailcoat's shape comes from the jump between the pairs at 0.885 and 0.80, where the
        // opening leaps from 30 to 74; by the hem it has reached 118, leaving cloth only at the
        // back.
        o.Jacket(cream, salmon, new Cut(1.128f, 0.330f, 0.018f, 0.15f, (0.33f, 118), (0.62f, 100), (0.80f, 74), (0.885f, 30), (0.93f, 22), (0.98f, 20), (1.06f, 30),
            (1.128f, 48))
        { Folds = 0.05f, FoldCount = 6 }, gold, 5, 7, b =>
        {
            foreach (var x in (float[])[44, b.W - 44]) for (var i = 0; i < 3; i++) b.Dot(x, b.H * (0.13f + i * 0.05f), 5, 5, gold);
            // The canvas runs from one front edge to the other, so its middle is the centre of the
            // back, and this line is the vent between the tails.
            b.Line(b.Mid, b.H * 0.34f, b.Mid, b.H, Hex(0xDCCBB8), 3);
        }, salmon, 0.970f, 0.046f, rows: 13);
        // The second hem starts at 30, exactly where the salmon one ends, and so forms a gold edge
        // from 30 to 34.
        o.Sleeves(cream, d => 0.009f + 0.003f * Curve.Smooth(0.12f, 0.27f, d), paint: b => { b.Hem(30, salmon); b.Hem(4, gold, 30); });
        o.Belt(leather, gold, 0.850f, 0.011f, 0.010f, 0.16f);
        foreach (var s in Sides.Both) // holsters on the thighs
        {
            t.Leg(s, 0.655f, 0.630f, _ => 0.006f, o.Plain(leather), 12, 1);
            // Placed outwards from the leg by s * 0.066 and at the height of the strap, which it
            // partly hides. The upper leg joint keeps the holster on the thigh while she walks.
            t.Pouch(t.Body.LegCentre(s, 0.640f) + new Vector3(s * 0.066f, 0.002f, 0.004f), new(0.012f, 0.050f, 0.024f), o.A.Add(60, 60, b =>
            {
                b.Fill(Hex(0x96664A), leather);
                b.Band(0.30f, 0.38f, gold);
            }), t.Body.Joint("upper_leg", s));
        }
        o.Boots(leather, Hex(0x3E2418), salmon, 0.36f, 0.004f, paint: b => b.Hem(5, gold, 17));
    });

    /// <summary>The white dress she has always wanted to sew.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor white = Hex(0xFFFDFA), pearl = Hex(0xF3E9E4), blush = Hex(0xFFD9CC);
        var t = o.T;
        o.Begin(white);
        // Each scallop is a pearl dot with a blush dot of half its size on top, so the order of
        // the two calls matters.
        void Lace(Brush b, float y, int count, float size)
        {
            for (var i = 0; i < count; i++)
            {
                var x = b.W * (i + 0.5f) / count; b.Dot(x, y, size, size * 1.2f, pearl);
                b.Dot(x, y, size * 0.5f, size * 0.6f, blush);
            }
        }
        o.Top(white, 1.138f, 0.905f, _ => 0.005f, b =>
        {
            b.Band(0.02f, 0.30f, pearl); Lace(b, b.H * 0.30f, 26, 8);
            foreach (var s in Sides.Both) b.Line(b.Mid + s * 34, b.H * 0.32f, b.Mid + s * 20, b.H, pearl, 3);
        });
        t.Band(1.166f, 1.124f, 0.006f, o.Edged(white, blush, 200), 0.004f);
        // Two Smooth curves multiplied make a puff: 0.005 at the shoulder, 0.029 between d = 0.07
        // and 0.095, and 0.005 again from 0.135, just before the sleeve ends at 0.145.
        o.Sleeves(white, d => 0.005f + 0.024f * Curve.Smooth(0, 0.07f, d) * Curve.Smooth(0.135f, 0.095f, d), 0.145f, b => b.Hem(10, blush), 14);
        // Starts at 0.13, inside the puffed sleeve, and lies closer to the arm (0.0025 against
        // 0.005), so no skin shows at the join.
        o.Cuffs(o.A.Add(80, 120, b => { b.Fill(white, pearl); b.Head(6, blush); }), 0.13f, 0.305f, _ => 0.0025f);
        // Two tiers, the long one first. The last Flare argument depends on the hem, 0.0089 for
        // 0.045 and 0.0164 for 0.420, which keeps the short tier outside the long one.
        foreach (var (hem, wide, folds) in new[] { (0.045f, 0.300f, 12), (0.420f, 0.220f, 10) })
            o.Skirt(white, Outfit.Flare(0.915f, hem, wide, 1.35f, 0.008f + hem * 0.020f), folds, 0.026f, b => { Lace(b, b.H - 7, 60, 9); b.Hem(4, blush, 18); },
                lining: pearl);
        o.Belt(blush, gold, 0.905f, 0.014f, 0.017f);
        // The negative z puts the bow behind her, level with the top of the skirts.
        o.BackBow(white, 0.130f, 2.2f, 0.915f, -0.098f);
        o.Brooch(new(0, 1.110f, 0.056f), gold, 0.009f);
        o.Boots(white, pearl, blush, 0.090f, 0.001f);
    });
}
