/*
 * Makes one heroine from data and recipes: her face and colours, and three costumes whose pieces
 * are laid on by a lambda that works on the outfit `o`. `Cast.Get` reads `Heroine`, which builds a
 * new object at every read. Each costume calls `o.Begin` before it adds a piece, then goes on with
 * heights, thicknesses and cloth that is painted through brush callbacks. The festive costume is
 * joined with its own hair by a `with` copy.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Quiet librarian with dry wit and a cat's steps; fights with claws.</summary>
static class Fumi
{
    static readonly SKColor gold = Hex(0xF0C86A), leather = Hex(0x7E5038);

    /// <summary>
    /// The 9 is also her place in the list of `Cast`, where `Get` reads `all[id - 1]`, so the
    /// number and the place have to change together.
    /// </summary>
    public static Heroine Heroine => new(9, Hex(0x5568A8), WeaponKind.Claw,
        new()
        {
            // Lids like half-closed books, level brows.
            EyeWidth = 60, EyeHeight = 50, Tilt = 0, Peak = -0.2f, Open = 0.66f, Lashes = 1, Wing = 6,
            BrowThickness = 4.6f, BrowLength = 0.86f, BrowArch = 0.35f, BrowHeight = -3,
            MouthWidth = 26, Jaw = -0.03f,
            Iris = Hex(0x5C7CD4), IrisDark = Hex(0x1C2658), IrisLight = Hex(0xCCE6FF), Lash = Hex(0x1E2240),
            Brow = Hex(0x2A3462), Skin = Hex(0xFFEEE4),
        },
        new(Hex(0x36457E), Hex(0x7C9AE0)))
    {
        // The hair stands in a lambda, so it is made when `Head` is called and not while the
        // heroine is put together.
        Size = 1.01f, Manner = Manner.Thinking, Mood = Expression.Gentle,
        Head = () => Hairstyles.LongStraight() with { Glasses = Hex(0x8A3B4A) },
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead }, [Heroine.BattleNo] = Battle },
    };

    static HairStyle FestiveHead() => (Hairstyles.ShoulderBraid(gold) with { Glasses = Hex(0xD8A844) }).Wear(h =>
    {
        h.Gem(h.At(-62, 96, 22), 0.016f, Hex(0xFFE9A0));
        h.Gem(h.At(-74, 78, 22), 0.010f, Hex(0xFFE9A0));
    });

    /// <summary>Cardigan and long skirt.</summary>
    static Costume Everyday => new(true, o =>
    {
        SKColor grey = Hex(0xA9B6DC), white = Hex(0xFBFAF7), navy = Hex(0x46589A), deep = Hex(0x35437A), wine = Hex(0x9A4054);
        var t = o.T;
        o.Begin();
        // With i from -3 to 3 the seven stripes lie 9 apart, from 27 left of the middle to 27
        // right of it, one on the middle itself.
        o.Top(white, paint: b => { for (var i = -3; i <= 3; i++) b.Line(b.Mid + i * 9, 0, b.Mid + i * 9, b.H, Hex(0xD9D6DE), 1.5f); });
        o.Collar(white, Hex(0xD0CCD8), depth: 0.024f, point: 0.014f, round: 0.4f, off: 0.015f);
        o.NeckBow(wine, 0.034f, 2.0f, 1.108f, 0.056f);
        // The pairs start with a height; the lowest (0.70) and the highest (1.118) repeat the two
        // ends of the cut, so move them together.
        o.Jacket(grey, grey.Shade(0.7f), new Cut(1.118f, 0.700f, 0.017f, 0.19f, (0.70f, 30), (0.90f, 28), (1.05f, 34), (1.118f, 50)), grey.Shade(0.84f), 16, 18, b =>
        {
            // Dividing by 51 puts the last of the 52 ribs exactly at W - 18, as far from the edge
            // as the first at 18.
            for (var i = 0; i < 52; i++) b.Line(18 + (b.W - 36) * i / 51f, 0, 18 + (b.W - 36) * i / 51f, b.H - 18, grey.Shade(0.95f), 1.3f);
            // Counting from 1 to 5 in sixths leaves both ends of the edge free of buttons.
            for (var i = 1; i < 6; i++) b.Dot(8, b.H * i / 6f, 4, 5, wine);
        });
        // The sleeve stands off by 0.010 down to 0.14 along the arm and widens to 0.020 at 0.27.
        o.Sleeves(grey, d => 0.010f + 0.010f * Curve.Smooth(0.14f, 0.27f, d), 0.312f, b => b.Hem(18, grey.Shade(0.84f)));
        o.Tights(Hex(0x4A4456), 0.20f, 0.08f);
        o.Boots(Hex(0x5A3440), Hex(0x33202A), null, 0.110f, 0.003f, laces: white);
        o.Skirt(navy, Outfit.Flare(0.925f, 0.190f, 0.190f, 1.1f), 9, 0.018f, b => { b.Hem(5, grey, 9); b.Hem(2, grey, 20); });
    });

    /// <summary>Scholar's robe with a belt for books.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor navy = Hex(0x4A5CA0), deep = Hex(0x2C386C), pale = Hex(0xD4DEF4), wine = Hex(0x9A4054), silver = Hex(0xDCE4F0);
        var t = o.T;
        o.Begin(deep);
        o.Top(pale, 1.135f, 0.87f);
        // The band reaches down to 1.124, below the upper end of the top at 1.135, so no gap opens
        // between them.
        t.Band(1.164f, 1.124f, 0.007f, o.Edged(pale, wine, 200), 0.005f);
        o.NeckBow(wine, 0.032f, 1.8f, 1.108f, 0.056f);
        // The legs end at 0.20, hidden in the boots, which reach up to 0.28.
        o.Trousers(deep, _ => 0.003f, 0.20f);
        // A scholar's robe, closed by a belt that carries books.
        o.Jacket(navy, wine, new Cut(1.126f, 0.290f, 0.017f, 0.15f, (0.29f, 36), (0.60f, 20), (0.88f, 2), (0.94f, 2), (1.02f, 14), (1.126f, 48))
        {
            Folds = 0.06f,
            FoldCount = 7
        }, silver, 9, 16, b =>
        {
            // The half step centres each diamond in its thirtieth of the width, which leaves equal
            // space at both ends. They have the robe's own navy, so they show only on the silver
            // hem.
            for (var i = 0; i < 30; i++) { var x = b.W * (i + 0.5f) / 30; b.Shape(navy, new(x - 5, b.H - 8), new(x, b.H - 14), new(x + 5, b.H - 8), new(x, b.H - 2)); }
            // Stops 20 above the edge, clear of the diamonds, whose tips reach up to 14.
            b.Line(b.Mid, b.H * 0.42f, b.Mid, b.H - 20, deep, 3);
        }, rows: 15);
        // Painted once before the loop, so both arms share one picture.
        var sleeve = o.A.Add(160, 200, b => { b.Fill(navy, navy.Shade(1.05f)); b.Hem(18, silver); b.Hem(4, wine, 24); });
        foreach (var s in Sides.Both)
        {
            t.Sleeve(s, -0.045f, 0.075f, _ => 0.011f, o.Plain(navy), Surface.Cloth, 16, 7);
            t.HangingSleeve(s, 0.262f, 0.022f, 0.040f, sleeve, o.Plain(wine));
            // The under sleeve stands off by only 0.003 against 0.011 for the robe, so it stays
            // inside it.
            t.Sleeve(s, 0.18f, 0.305f, _ => 0.003f, o.Plain(pale), Surface.Cloth, 10, 5);
        }
        o.Belt(leather, gold, 0.895f, 0.015f, 0.024f);
        // The second book sits 0.034 further forward and 0.016 further in, and is turned by 0.9
        // instead of 0.5 radians, so the pair follows the curve of the hip.
        foreach (var (i, cover) in new[] { wine, Hex(0x4F8A6A) }.Index())
            t.Pouch(new(0.112f - i * 0.016f, 0.836f, 0.030f + i * 0.034f), new(0.014f, 0.034f, 0.024f), o.A.Add(60, 60, b =>
            {
                b.Fill(cover);
                b.Rect(b.W * 0.40f, b.H * 0.15f, b.W * 0.20f, b.H * 0.7f, gold);
                // Painted last, so the strap runs across the gold plate.
                b.Band(0.46f, 0.54f, leather);
            }), o.Hips, Matrix4x4.CreateRotationY(0.5f + i * 0.4f));
        o.Boots(deep, Hex(0x1A2244), silver, 0.28f, 0.004f, laces: silver);
    });

    /// <summary>The star reader's robe.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor night = Hex(0x2F3F86), deep = Hex(0x1B2554), star = Hex(0xFFEFB0), pale = Hex(0xDCE6FA);
        var t = o.T;
        o.Begin();
        // The cube keeps most stars small: a draw of 0.5 gives size 3, and only draws near 1 come
        // close to 10. Each piece passes its own seed.
        void Sky(Brush b, int count, int seed) => b.Scatter(count, seed, (x, y, r) => b.Star(x, y, 2 + 8 * MathF.Pow(r.NextSingle(), 3), star));
        o.Top(pale, 1.138f, 0.88f);
        o.Collar(pale, gold, 0.026f, 0.014f);
        o.NeckBow(Hex(0x8A3B4A), 0.036f, 1.8f);
        o.Skirt(pale, Outfit.Flare(0.920f, 0.190f, 0.165f, 0.9f), 7, 0.010f, b => b.Hem(8, gold));
        // The gold edges and hem come after the stars and cover those that fall on the rim.
        o.Jacket(night, deep, new(1.126f, 0.130f, 0.019f, 0.17f, (0.13f, 30), (0.60f, 24), (0.90f, 18), (1.02f, 24), (1.126f, 48)) { Folds = 0.05f, FoldCount = 7 }, gold,
            7, 9, b => { b.Shade(deep, 0.5f); Sky(b, 130, 7); b.Edges(7, gold); b.Hem(9, gold); }, rows: 15);
        var bag = o.A.Add(180, 200, b => { b.Fill(night, deep); Sky(b, 40, 8); b.Hem(9, gold); });
        foreach (var s in Sides.Both)
        {
            t.Sleeve(s, -0.045f, 0.075f, _ => 0.0125f, o.Plain(night), Surface.Cloth, 16, 7);
            t.HangingSleeve(s, 0.270f, 0.024f, 0.070f, bag, o.Plain(Hex(0x6E80C2)));
            t.Sleeve(s, 0.18f, 0.305f, _ => 0.003f, o.Plain(pale), Surface.Cloth, 10, 5);
        }
        t.Cape(1.000f, 0.14f, o.A.Add(400, 110, b => { b.Fill(deep); Sky(b, 40, 9); b.Hem(7, gold); }), o.Plain(night), 24, 44, grow: 0.020f, folds: 0.004f, columns: 28,
            rows: 7, aside: 1.4f);
        o.Tights(deep, 0.21f, 0.08f);
        o.Boots(Hex(0x5A3440), Hex(0x33202A), gold, 0.120f, 0.003f);
    });
}
