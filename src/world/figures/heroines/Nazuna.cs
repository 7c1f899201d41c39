/*
 * Describes one heroine as data: face, colours, weapon, hair and three outfits. Reading Heroine
 * fills in the numbers at once, but hair and costumes are handed over as delegates, so their
 * bodies run only when something calls them. Each costume body receives a builder o, calls Begin,
 * then adds clothing through o's garment methods or the finer tools of o.T, with lambdas that
 * paint the cloth. Pieces are layered by their distance from the body, so changing one offset can
 * push a garment through its neighbour.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Cheerful gardener; her sickle cuts more than grass.</summary>
static class Nazuna
{
    /// <summary>
    /// Each read builds a new Heroine with a new costume table. Inside the initializer,
    /// Heroine.EverydayNo and its siblings resolve to the type Heroine, not to this property, which
    /// would otherwise call itself.
    /// </summary>
    public static Heroine Heroine => new(7, Hex(0xB7DA70), WeaponKind.Sickle,
        new()
        {
            // Sun on her nose: freckles, straight brows, a mouth made for laughing.
            EyeX = 48, EyeWidth = 55, EyeHeight = 51, Tilt = -2, Sag = 0.3f, IrisSize = 0.42f, Lashes = 1, Wing = 6,
            BrowThickness = 6, BrowLength = 0.82f, BrowTilt = -1, BrowArch = 0.55f,
            MouthWidth = 43, Jaw = 0.04f, Cheeks = 0.05f,
            Iris = Hex(0x8AB43A), IrisDark = Hex(0x35481A), IrisLight = Hex(0xF8F8A4), Lash = Hex(0x50341E),
            Brow = Hex(0x8A5C2E), Skin = Hex(0xFFDFC8), Blush = Hex(0xFF8468),
            Marks = c => c.Freckles(Hex(0xD08A5C)),
        },
        new(Hex(0xAE7B42), Hex(0xF0CE8C)))
    {
        // The with expression on Festive makes a copy that carries its own Head; the other two
        // costumes are given none here.
        Size = 0.995f, Mood = Expression.Neutral with { Mouth = MouthKind.A },
        Head = () => Hairstyles.SideTail(Hex(0xA8CF58)).Wear(StrawHat),
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead }, [Heroine.BattleNo] = Battle },
    };

    static HairStyle FestiveHead() => Hairstyles.LowTails(Hex(0xF0884A)).Wear(h =>
    {
        // A crown of field flowers.
        SKColor[] petals = [Hex(0xFFFDF5), Hex(0xFF9A6A), Hex(0xF6CC52), Hex(0xF6A8C0)];
        h.Band(Hex(0x6E9438), 16, 0.42f, 0.030f);
        for (var i = 0; i < 9; i++)
        {
            // Centres the nine flowers on the middle of the head: i = 4 gives angle 0, and the
            // ends lie at -1.36 and 1.36 radians, about 78 degrees to either side.
            var a = (i - 4) * 0.34f;
            var (s, c) = MathF.SinCos(a);
            // Tilts the arc upwards and forwards. The middle flower points to (0, 0.91, 0.54), the
            // last one to about (0.98, 0.19, 0.21), nearly straight sideways.
            var d = new Vector3(s, c * 0.91f, c * 0.42f + 0.12f);
            // Scalp.Toward works in thousandths, hence the factor 0.001f before the origin is
            // added. The distance grows from 20 in the middle to almost 26 at the sides. Odd
            // flowers are larger (0.030 against 0.024), and the four colours repeat so that both
            // ends get the first one.
            h.Flower(h.Origin + Scalp.Toward(d, 20 + 6 * MathF.Abs(s)) * 0.001f, d, 0.024f + 0.006f * (i % 2), petals[i % 4], Hex(0xF5B83A));
        }
    });

    static void StrawHat(Headwear h)
    {
        SKColor straw = Hex(0xF4DA94), line = Hex(0xDCB766);
        // Draws a line every 13 units from the top edge, so a height of 120 holds ten lines, at 0
        // to 117, and a height of 80 holds seven.
        void Plaited(Brush b) { for (float y = 0; y < b.H; y += 13) b.Line(0, y, b.W, y, line, 2); }
        // The green band is painted after the plaiting to cover it, and runs to 1.1, past the end
        // of the canvas, so that no straw shows along the edge.
        var crown = h.T.Atlas.Add(300, 120, b => { b.Fill(straw, Hex(0xEACB80)); Plaited(b); b.Band(0.72f, 1.1f, Hex(0xA4CC54)); });
        var brim = h.T.Atlas.Add(300, 80, b => { b.Fill(straw); Plaited(b); });
        h.T.Hat(h.Origin, crown, brim, h.T.Atlas.Plain(Hex(0xCBA35A)));
        h.Flower(h.At(new(112, 122, 92)), new(0.8f, 0.25f, 0.7f), 0.026f, Hex(0xFFFDF5), Hex(0xF5B83A));
    }

    /// <summary>Check shirt and dungarees.</summary>
    static Costume Everyday => new(false, o =>
    {
        SKColor leaf = Hex(0xABCF62), deep = Hex(0x6E9438), white = Hex(0xFDF9EC), yellow = Hex(0xF6CC52), brown = Hex(0x8C6040), orange = Hex(0xF0884A);
        var t = o.T;
        o.Begin();
        // Alpha 120 of 255 lets a little more than half of the cloth colour through. Shirt, collar
        // and sleeves share this thread but use different check sizes: 30, 18 and 9.
        SKColor thread = Hex(0x9CC45A).WithAlpha(120);
        o.Top(white, 1.135f, 0.88f, paint: b => b.Checks(30, thread));
        t.Collar(o.A.Add(256, 48, b => { b.Fill(white); b.Checks(18, thread); }), o.Plain(white));
        o.Sleeves(white, Outfit.Full(0.012f, 0.172f), 0.192f, b => { b.Checks(9, thread); b.Band(0.84f, 1.1f, leaf); });
        o.Forearms(0.15f);
        // With Smooth rising from 0 at its first bound to 1 at its second, the legs stand off by
        // 0.011 down to y = 0.36 and tighten to 0.002 at 0.28, in time to fit into the boots,
        // which are given 0.270 below.
        o.Trousers(leaf, y => 0.011f - 0.009f * Curve.Smooth(0.36f, 0.28f, y), 0.22f, b =>
        {
            // A knee patch centred across the cloth; the two seams that follow are inset by 0.02
            // on each side, so they must be drawn after it.
            b.Rect(b.W * 0.39f, b.H * 0.58f, b.W * 0.22f, b.H * 0.12f, yellow);
            b.Line(b.W * 0.41f, b.H * 0.60f, b.W * 0.59f, b.H * 0.60f, brown, 1.5f);
            b.Line(b.W * 0.41f, b.H * 0.68f, b.W * 0.59f, b.H * 0.68f, brown, 1.5f);
        }, 0.925f);
        var bib = o.A.Add(200, 150, b =>
        {
            b.Fill(leaf);
            // The frame is taller than the canvas, so its lower edge falls outside and the bib is
            // trimmed only at the top and sides.
            b.Frame(4, 4, b.W - 8, b.H + 20, deep, 3);
            b.Frame(b.W * 0.26f, b.H * 0.34f, b.W * 0.48f, b.H * 0.42f, deep, 3, 8);
        });
        // The half width follows v squared: 34 at the top, 45.5 halfway and 80 at the bottom, so
        // the bib flares late. Its lower end at 0.885 overlaps the trousers, which are given
        // 0.925.
        t.Panel(y => Body.Trunk(y), 1.048f, 0.885f, v => -Curve.Lerp(34, 80, v * v), v => Curve.Lerp(34, 80, v * v), 0.011f, bib, o.Plain(leaf.Shade(0.7f)), 12, 7);
        foreach (var s in Sides.Both)
        {
            // Front straps, 14 wide around plus and minus 40. The smaller edge comes first on both
            // sides, -47 to -33 and 33 to 47, so the panel isn't turned inside out on one of them.
            // At 0.013 they lie just over the bib's 0.011.
            t.Panel(y => Body.Trunk(y), 1.120f, 1.030f, _ => s * 40 - 7, _ => s * 40 + 7, 0.013f, o.Plain(leaf), o.Plain(leaf), 1, 7);
            // Back straps move from 140 to 160 on their way down, closing in on the middle of the
            // back at 180.
            t.Panel(y => Body.Trunk(y), 1.120f, 0.90f, v => s * Curve.Lerp(140, 160, v) - 7, v => s * Curve.Lerp(140, 160, v) + 7, 0.010f, o.Plain(leaf),
                o.Plain(leaf), 1, 9);
            // The position is a fraction of the full circle with 0.5 as the front, so 38 / 360f
            // shifts the button onto the strap. Its 0.017 keeps it outside strap and bib.
            t.Ball(Body.Trunk(1.036f, 0.017f).At(0.5f + s * 38 / 360f), new(0.008f, 0.008f, 0.005f), o.Plain(yellow), Surface.Metal, Tailor.On(o.Chest), 9, 4);
        }
        t.Scarf(o.Plain(orange), 1.126f, 0.012f, 0.047f, 18);
        t.Ball(new(0, 1.106f, 0.052f), new(0.013f), o.Plain(orange), Surface.Cloth, Tailor.On(o.Chest), 9, 5);
        // The two loose ends mirror each other through s. Each widens to 0.014 and then narrows to
        // 0.002, one width for each point of the path.
        foreach (var s in Sides.Both) t.Strip([new(s * 0.004f, 1.104f, 0.056f), new(s * 0.022f, 1.080f, 0.074f), new(s * 0.030f, 1.050f, 0.088f)], new(0.9f, 0.3f * s, 0),
            [0.006f, 0.014f, 0.002f], o.Plain(orange), o.Plain(orange), Surface.Cloth, Tailor.On(o.Chest), 2, 5, 0.002f);
        o.Boots(brown, Hex(0x553824), Hex(0xB88A5C), 0.270f, 0.008f, thick: 0.020f);
    });

    /// <summary>Poncho and knee guards.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor leaf = Hex(0xABCF62), deep = Hex(0x5E8432), cream = Hex(0xFDF7E4), brown = Hex(0x8C6040), dark = Hex(0x5C4632), yellow = Hex(0xF6CC52);
        var t = o.T;
        o.Begin(brown);
        o.Top(cream, 1.00f, 0.87f, rows: 4);
        o.Sleeves(cream, _ => 0.005f);
        o.Guards(brown, yellow, null, 0.190f);
        // The stand-off goes from 0.006 at the hips to 0.016 between y = 0.45 and 0.36, then down
        // to 0.002 at 0.30, where the boots begin.
        o.Trousers(Hex(0x7E6A4C), y => 0.006f + 0.010f * Curve.Smooth(0.66f, 0.45f, y) - 0.014f * Curve.Smooth(0.36f, 0.30f, y), 0.25f);
        // Tied to the lower leg joint, so the guards follow the shin when the knee bends; the
        // 0.040 moves them to the front of the leg.
        foreach (var s in Sides.Both) // knee guards
            t.Ball(t.Body.LegCentre(s, 0.428f) + new Vector3(0, 0, 0.040f), new(0.034f, 0.042f, 0.020f), o.A.Add(50, 60, b => b.Fill(leaf, deep)), Surface.Cloth,
                Tailor.On(t.Body.Joint("lower_leg", s)), 10, 5, square: 2.6f);
        o.Tails(cream, cream.Shade(0.8f), 0.600f, 0.17f, 4, 24, yellow, deep, 6, 0.90f, 0.011f);
        o.Belt(dark, yellow, 0.888f, 0.015f, 0.018f);
        t.Pouch(new(0.104f, 0.852f, 0.036f), new(0.018f, 0.030f, 0.026f), o.Buttoned(Hex(0xA87850), brown, yellow), o.Hips);
        // A poncho with a border of leaves.
        var poncho = o.A.Add(600, 190, b =>
        {
            b.Fill(leaf, leaf.Shade(0.97f)); b.Drapes(8, leaf, 30);
            b.Band(0.70f, 0.90f, deep); b.Band(0.66f, 0.685f, yellow); b.Band(0.915f, 0.94f, yellow);
            // Half steps put the first and last leaf equally far from the edges, so the spacing
            // holds where the cloth closes. Angles 48 and 132 mirror each other around 90, and
            // 0.80 is the middle of the dark band.
            for (var i = 0; i < 30; i++) b.Petal(b.W * (i + 0.5f) / 30, b.H * 0.80f, i % 2 == 0 ? 48 : 132, 4, 11, Hex(0xD6EC96));
        });
        t.Cape(0.920f, 0.30f, poncho, o.Plain(deep), 0, 0, grow: 0.020f, folds: 0.008f, columns: 32, aside: 1.7f);
        t.Scarf(o.Plain(Hex(0xF0884A)), 1.134f, 0.017f, 0.049f, 20);
        o.Boots(brown, Hex(0x47301F), leaf, 0.300f, 0.007f, laces: cream);
    });

    /// <summary>The embroidered dress of the harvest feast.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor white = Hex(0xFFFBF0), leaf = Hex(0x8FBC4C), deep = Hex(0x5E8432), red = Hex(0xE8664E), sun = Hex(0xF6CC52);
        // Alternates blossoms and twigs, starting with a blossom. An even count suits a closed
        // skirt: with 40 the last twig meets the first blossom. An odd count suits a flat piece:
        // the apron's 9 has a blossom at both ends.
        void Border(Brush b, float y, int count, float size)
        {
            for (var i = 0; i < count; i++)
            {
                var x = b.W * (i + 0.5f) / count;
                if (i % 2 == 0) b.Blossom(x, y, size, red, sun); else b.Twig(x, y + size * 0.7f, size * 1.5f, 2, Hex(0xCFE88C), null, size * 0.45f);
            }
        }
        var t = o.T;
        o.Begin();
        o.Top(white, 1.138f, 0.89f);
        o.Collar(white, red, 0.028f, 0.012f, 0.6f);
        o.Laced(leaf.Shade(0.82f), sun, 1.030f, 0.885f);
        o.Sleeves(white, Outfit.Full(0.026f, 0.228f), 0.250f, b => { b.Band(0.86f, 1.1f, red); b.Band(0.83f, 0.85f, sun); });
        o.Forearms(0.21f);
        // The skirt is kept in a variable because the apron is laid on it and has to be built
        // afterwards.
        var skirt = o.Skirt(leaf, Outfit.Flare(0.920f, 0.270f, 0.225f, 1.0f), 10, 0.018f, b => { b.Hem(34, deep); Border(b, b.H - 18, 40, 13); b.Hem(3, sun, 36); });
        t.Panel(Tailor.On(skirt), 0.900f, 0.400f, v => -Curve.Lerp(34, 42, v), v => Curve.Lerp(34, 42, v), 0.019f, o.A.Add(220, 240, b =>
        {
            b.Fill(white, white.Shade(0.97f));
            b.Hem(12, red); Border(b, b.H - 34, 9, 15); b.Hem(3, sun, 56);
        }), o.Plain(white.Shade(0.85f)), 12, 7, 0.03f);
        o.Belt(red, sun, 0.896f, 0.013f, 0.024f);
        o.NeckBow(red, 0.034f, 1.6f);
        o.Tights(white.Shade(0.96f), 0.29f);
        o.Boots(Hex(0x8C6040), Hex(0x4A3020), sun, 0.170f, 0.004f, laces: white);
    });
}
