/*
 * Holds the looks of one heroine and the recipes for her three costumes. Heroine.MakeBody picks a
 * recipe by number and runs it on an outfit `o`, which sews shapes into one mesh and paints their
 * cells in one atlas. Inside a recipe the order matters where a later piece uses an earlier one,
 * as the apron does with the skirt. Heights are absolute, so pieces that meet, such as bib, apron
 * and belt, have to be moved together.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Gentle baker who trains with her sword before dawn.</summary>
static class Komugi
{
    static readonly SKColor gold = Hex(0xF0C86A);

    public static Heroine Heroine => new(10, Hex(0xFFE48A), WeaponKind.Sword,
        new()
        {
            // Soft as dough: small warm eyes far apart, round cheeks with flour-baker's red.
            EyeX = 49, EyeY = -8, EyeWidth = 52, EyeHeight = 46, Tilt = -4, Sag = 0.5f, IrisSize = 0.44f, Lashes = 1, Wing = 6,
            BrowThickness = 6.2f, BrowLength = 0.58f, BrowTilt = -2, BrowArch = 0.8f, BrowHeight = 4,
            MouthWidth = 32, Jaw = 0.05f, Chin = -3, Cheeks = 0.075f,
            Iris = Hex(0xB0742C), IrisDark = Hex(0x4E2A12), IrisLight = Hex(0xFFDE94), Lash = Hex(0x5A3420),
            Brow = Hex(0xB07C30), Blush = Hex(0xFF7E6E),
            Marks = c => c.Rosy(Hex(0xFF7A64)),
        },
        new(Hex(0xE9B14E), Hex(0xFFE9A0)))
    {
        // Side -1 puts her weight on the right leg. Only the festive costume brings its own head;
        // for the other two Head stays empty and the shoulder braid is used.
        Size = 1.01f, Manner = Manner.Clasped, Side = -1, Mood = Expression.Gentle,
        Head = () => Hairstyles.ShoulderBraid(Hex(0x9A5A34)),
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead }, [Heroine.BattleNo] = Battle },
    };

    /// <summary>
    /// The two leaves lie at x -61 and -79, one 8 lower than the other, and are tilted against each
    /// other by the sign of s. Each is first turned about Y, then about X; swapping the factors
    /// would turn them differently.
    /// </summary>
    static HairStyle FestiveHead() => Hairstyles.HalfUp(Hex(0xC8323C)).Wear(h =>
    {
        // Holly.
        foreach (var s in Sides.Both) h.T.Ball(h.At(-70 + s * 9, 96 - s * 4, 24), new(0.016f, 0.009f, 0.006f), h.T.Atlas.Plain(Hex(0x3F8A56)), Surface.Cloth,
            Tailor.On(h.Head), 8, 5, Matrix4x4.CreateRotationY(-1.2f) * Matrix4x4.CreateRotationX(s * 0.5f));
        // The berry sits between the leaves and 3 further out than they do, so that it is not
        // buried in them.
        h.Gem(h.At(-70, 98, 27), 0.009f, Hex(0xD8343E));
    });

    /// <summary>Butter-coloured dress and apron.</summary>
    static Costume Everyday => new(true, o =>
    {
        SKColor butter = Hex(0xFBC75C), honey = Hex(0xB9762E), white = Hex(0xFFFCF5), brown = Hex(0x7C4A30), seam = Hex(0xE2D0B4);
        var t = o.T;
        o.Begin();
        o.Top(butter, 1.132f, 0.88f, dip: 0.004f);
        o.Collar(white, seam, depth: 0.030f, point: 0.012f, round: 0.6f);
        o.NeckBow(brown, 0.028f, 1.4f, 1.108f, 0.058f);
        // Reaches past 1, so that the white cuff fills the sleeve to its very end.
        o.Sleeves(butter, Outfit.Full(0.022f, 0.222f), 0.246f, b => b.Band(0.88f, 1.1f, white));
        o.Forearms(0.20f);
        // The skirt is kept because the apron is laid on its surface and not on the trunk; it has
        // to be sewn first.
        var skirt = o.Skirt(butter, Outfit.Flare(0.925f, 0.335f, 0.205f, 0.95f), 10, 0.018f, b => { b.Band(0.92f, 0.95f, honey); b.Band(0.885f, 0.895f, honey); });
        var apron = o.A.Add(240, 240, b =>
        {
            b.Fill(white, white.Shade(0.97f));
            // The pocket takes 0.28 to 0.72 of the width and 0.30 to 0.56 of the height, which
            // centres it from side to side.
            b.Frame(b.W * 0.28f, b.H * 0.30f, b.W * 0.44f, b.H * 0.26f, seam, 3, 10);
            // An ear of wheat on the pocket.
            for (var i = 0; i < 4; i++) foreach (var s in Sides.Both) b.Petal(b.Mid + s * 6, b.H * 0.50f - i * 11, s * 28, 4, 8, honey);
            // The stalk comes after the grains and so lies over them. From 0.545 up to 0.35 it
            // stays inside the pocket.
            b.Line(b.Mid, b.H * 0.545f, b.Mid, b.H * 0.35f, honey, 3);
            b.Hem(4, seam, 10);
        });
        // Half the width goes from 42 to 56 along the panel; the first edge is the second one
        // negated.
        t.Panel(Tailor.On(skirt), 0.905f, 0.430f, v => -Curve.Lerp(42, 56, v), v => Curve.Lerp(42, 56, v), 0.018f, apron, o.Plain(white.Shade(0.85f)), 12, 7, 0.045f);
        // The bib reaches down to 0.895 and the apron up to 0.905. The belt at 0.900 hides this
        // overlap, so the three heights belong together.
        t.Panel(y => Body.Trunk(y), 1.052f, 0.895f, v => -Curve.Lerp(30, 42, v), v => Curve.Lerp(30, 42, v), 0.010f, o.Plain(white), o.Plain(white.Shade(0.85f)), 8, 6);
        // Each strap is 12 wide: -42 to -30 and 30 to 42. Both end at 1.040, below the upper edge
        // of the bib at 1.052, which leaves no gap.
        foreach (var s in Sides.Both) // straps
            t.Panel(y => Body.Trunk(y), 1.116f, 1.040f, _ => s * 36 - 6, _ => s * 36 + 6, 0.010f, o.Plain(white), o.Plain(white), 1, 5);
        o.Belt(white, white, 0.900f, 0.011f, 0.014f);
        o.BackBow(white, 0.070f, 1.5f, 0.900f, -0.078f);
        o.Tights(Hex(0x7A5646), 0.36f);
        o.Boots(brown, Hex(0x4B2C22), Hex(0xEFD3AE), 0.165f, 0.006f);
    });

    /// <summary>White greatcoat with a short cape.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor white = Hex(0xFFFCF4), butter = Hex(0xFFDF86), honey = Hex(0xDFA640), brown = Hex(0x8A5836), dark = Hex(0x5E4232);
        var t = o.T;
        o.Begin(brown);
        o.Top(butter, 1.135f, 0.87f);
        t.Band(1.168f, 1.124f, 0.009f, o.Edged(white, honey, 220), 0.006f);
        // A long coat buttoned to the waist.
        o.Jacket(white, butter, new Cut(1.130f, 0.360f, 0.017f, 0.17f, (0.36f, 46), (0.62f, 28), (0.86f, 4), (1.130f, 4)) { Folds = 0.055f, FoldCount = 6 }, butter,
            14, 24, b =>
        {
            // Trimmings 4 wide at 16 and at W - 20 leave the same margin of 16 on both sides. They
            // start 8 above the cell and end 8 below it, so that they run through to the edges.
            foreach (var x in (float[])[16, b.W - 20]) b.Rect(x, -8, 4, b.H + 16, honey);
            b.Hem(4, honey, 27);
            foreach (var x in (float[])[46, b.W - 46])
                for (var i = 0; i < 4; i++)
                {
                    // Four rows of buttons, at 0.09, 0.165, 0.24 and 0.315 of the height.
                    var y = b.H * (0.09f + i * 0.075f);
                    // Each loop runs from its button to the nearer edge. The test against 300
                    // tells left from right only while W - 46 is at least 300, that is, for a cell
                    // at least 346 wide.
                    b.Line(x, y, x < 300 ? 16 : b.W - 16, y, honey, 3);
                    b.Dot(x, y, 5.5f, 6, honey);
                }
            b.Line(b.Mid, b.H * 0.42f, b.Mid, b.H - 32, Hex(0xE2D8C4), 3);
        }, rows: 14);
        // Between honey and butter a thin line of white is left, from 0.715 to 0.72.
        o.Sleeves(white, _ => 0.009f, paint: b => { b.Band(0.72f, 1.1f, butter); b.Band(0.69f, 0.715f, honey); });
        t.Pauldron(-1, 0.054f, o.Plate(Hex(0xFFEFB8), honey, brown), o.Plain(honey));
        var cape = o.A.Add(300, 160, b => { b.Fill(butter, butter.Shade(0.96f)); b.Drapes(5, butter, 20); b.Hem(12, honey); });
        t.Cape(0.860f, 0.18f, cape, o.Plain(honey), 76, 90, grow: 0.022f, folds: 0.009f, rows: 8);
        o.Belt(brown, gold, 0.895f, 0.015f, 0.024f);
        // A wheat ear on the sash at her side.
        t.Strip([new(0.070f, 0.890f, 0.074f), new(0.086f, 0.80f, 0.098f), new(0.092f, 0.69f, 0.116f)], Vector3.Normalize(new(0.9f, 0.1f, -0.5f)),
            [0.015f, 0.018f, 0.021f], o.A.Add(60, 160, b =>
        {
            b.Fill(butter);
            b.Rect(0, -8, 4, b.H + 16, honey);
            // Half of these 8 fall outside the cell, so 4 remain to be seen, as on the other edge.
            b.Rect(b.W - 4, -8, 8, b.H + 16, honey);
            // Five pairs of grains climb from 0.80 of the height in steps of 13; s mirrors both
            // their place and their slant.
            for (var i = 0; i < 5; i++) foreach (var s in Sides.Both) b.Petal(b.Mid + s * 6, b.H * 0.80f - i * 13, s * 28, 4, 8, brown);
            b.Hem(8, honey);
        }), o.Plain(honey), Surface.Cloth, t.Hanging, 2, 8, 0.003f);
        // Ends at 0.25, well inside the boots, which reach up to 0.36.
        o.Trousers(dark, _ => 0.003f, 0.25f);
        o.Boots(brown, Hex(0x47301F), butter, 0.36f, 0.005f, paint: b =>
        {
            b.Hem(5, honey, 17);
            b.Line(b.Mid, b.H * 0.42f, b.Mid, b.H - 24, brown.Shade(0.75f), 2.5f);
        });
    });

    /// <summary>A red coat for the holy night.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor red = Hex(0xD63A44), wine = Hex(0x94202E), snow = Hex(0xFFFBF4), green = Hex(0x3F8A56);
        var t = o.T;
        o.Begin(snow);
        // Flakes measure from 4 to just under 9. Skirt and cape each pass a count and a seed of
        // their own.
        void Snow(Brush b, int count, int seed) => b.Scatter(count, seed, (x, y, r) => b.Flake(x, y, 4 + 5 * r.NextSingle(), snow.Fade(0.9f)));
        o.Top(red, 1.136f, 0.895f, _ => 0.012f, b => { foreach (var s in Sides.Both) b.Buttons(b.Mid + s * 16, 0.22f, 0.82f, 4, gold, 5); b.Seam(b.Mid, wine, 3); });
        // The hem is painted after the snow, so the white border covers flakes that fall there.
        o.Skirt(red, Outfit.Flare(0.925f, 0.360f, 0.230f, 1.1f, 0.014f), 9, 0.022f, b => { Snow(b, 60, 3); b.Hem(26, snow); }, lining: snow);
        // The sleeve stands off by 0.012 up to d = 0.10 and widens to 0.022 at 0.25.
        o.Sleeves(red, d => 0.012f + 0.010f * Curve.Smooth(0.10f, 0.25f, d), 0.300f, b => b.Hem(26, snow));
        // A short cape with white fur.
        t.Cape(0.955f, 0.20f, o.A.Add(440, 150, b => { b.Fill(red); Snow(b, 26, 4); b.Hem(24, snow); }), o.Plain(wine), 8, 24, grow: 0.018f, folds: 0.006f, columns: 30,
            rows: 8, aside: 1.5f);
        // Sixty short strokes make the fur. Next(-4, 5) leaves out its upper bound, so they lean
        // by -4 to 4, evenly to both sides.
        t.Scarf(o.A.Add(200, 40, b => { b.Fill(snow); b.Scatter(60, 5, (x, y, r) => b.Line(x, y, x + r.Next(-4, 5), y + 6, Hex(0xE6DCD2), 2)); }), 1.130f, 0.024f,
            0.052f, 24);
        o.NeckBow(green, 0.044f, 1.7f, 1.100f, 0.084f);
        o.Belt(wine, gold, 0.900f, 0.016f, 0.022f);
        o.Tights(Hex(0x6A4A44), 0.39f);
        o.Boots(snow, wine, red, 0.260f, 0.008f);
    });
}
