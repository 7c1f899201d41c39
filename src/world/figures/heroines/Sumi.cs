/*
 * Describes one heroine as data: a narrow face, violet colours, two hairstyles and three outfits.
 * Heroine passes hair and costumes on as delegates, so nothing is sewn until one of them is
 * called. Each costume body calls Begin on the builder o and adds its garments one by one, using
 * o.T for chains, collars and the cape. Paint lambdas work from the ground colour up, so trims and
 * stars come after ribs and shading.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Cool watchmaker; carries two pistols.</summary>
static class Sumi
{
    /// <summary>
    /// Shared by the festive hair and the battle and festive costumes, but not by the everyday one,
    /// which declares its own gold.
    /// </summary>
    static readonly SKColor gold = Hex(0xF0C86A);

    public static Heroine Heroine => new(3, Hex(0xA273E0), WeaponKind.Gun,
        new()
        {
            // Narrow and long, drawn with a fine nib.
            EyeWidth = 65, EyeHeight = 37, Tilt = 7.5f, Peak = 0.5f, IrisSize = 0.31f, LashThickness = 6.6f, Lashes = 2, Wing = 12,
            BrowThickness = 4, BrowTilt = 3, BrowArch = 1.1f, BrowHeight = 1,
            MouthWidth = 28, Lipstick = 0.4f, Jaw = -0.07f, Chin = 4,
            Iris = Hex(0xA066DC), IrisDark = Hex(0x34165E), IrisLight = Hex(0xFFC8F4), Lash = Hex(0x2C1C3E),
            Brow = Hex(0x4E3480), Skin = Hex(0xFFEBE2), Lip = Hex(0xB45A8C), Shadow = Hex(0x9A62C8),
        },
        new(Hex(0x6A44AE), Hex(0xC49CF4)))
    {
        // Of the costumes listed below, only the copy of Festive brings a Head, so the loose waves
        // with gems go with the gown.
        Size = 1.045f, Manner = Manner.HandOnHip, Side = -1,
        Head = () => Hairstyles.Ponytail(Hex(0xF0C85A)),
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead }, [Heroine.BattleNo] = Battle },
    };

    /// <summary>
    /// The three gems form a slanting row. The largest, 0.016, sits in the middle at (66, 92), with
    /// one lower and further round and one higher and nearer the front.
    /// </summary>
    static HairStyle FestiveHead() => Hairstyles.LongWaves().Wear(h =>
        { foreach (var (a, y, s) in (ReadOnlySpan<(float, float, float)>)[(66, 92, 0.016f), (78, 74, 0.012f), (58, 112, 0.010f)]) h.Gem(h.At(a, y, 30), s, gold); });

    /// <summary>Cardigan over a rollneck, pressed trousers.</summary>
    static Costume Everyday => new(true, o =>
    {
        // The gold declared here hides the static field, so a change to that field doesn't reach
        // the watch, its chain or the belt.
        SKColor black = Hex(0x3B3748), lilac = Hex(0xDCCBF4), violet = Hex(0x8E5FD2), grey = Hex(0x57526E), gold = Hex(0xE9C46A);
        var t = o.T;
        o.Begin();
        SKColor rib = black.Shade(0.86f);
        // Ribs in a shade of the cloth itself make it look knitted; the collar that follows
        // repeats them with its own spacing.
        o.Top(black, 1.135f, 0.87f, paint: b => b.Ribs(44, rib, 1.4f));
        t.Band(1.174f, 1.128f, 0.006f, o.A.Add(200, 40, b => { b.Fill(black); b.Ribs(30, rib, 1.4f); }));
        // The chain of a pocket watch.
        t.Tube([new(0.030f, 1.098f, 0.060f), new(0.012f, 1.050f, 0.086f), new(0, 1.010f, 0.089f)], [0.0018f, 0.0018f], o.Plain(gold), Surface.Metal with { Line = 0.4f },
            Tailor.On(o.Chest), 5, 8);
        // Mirrors the tube above by turning the sign of x. Both end at (0, 1.010, 0.089), so the
        // two halves meet in a V; move one end and the other has to follow.
        t.Tube([new(-0.030f, 1.098f, 0.060f), new(-0.012f, 1.050f, 0.086f), new(0, 1.010f, 0.089f)], [0.0018f, 0.0018f], o.Plain(gold),
            Surface.Metal with { Line = 0.4f }, Tailor.On(o.Chest), 5, 8);
        // The watch is centred 0.012 below the point where the chains meet and has a size of
        // 0.013, so it just covers the join.
        o.Brooch(new(0, 0.998f, 0.088f), gold, 0.013f);
        // Widens gently from 0.006 at y = 0.60 to 0.016 at 0.15, so the trouser legs fall over the
        // boots, which stand off by only 0.002.
        o.Trousers(grey, y => 0.006f + 0.010f * Curve.Smooth(0.60f, 0.15f, y), 0.085f, press: 0.005f);
        o.Belt(Hex(0x2A2430), gold, 0.892f, 0.012f, 0.008f);
        o.Jacket(lilac, violet, new Cut(1.128f, 0.560f, 0.017f, 0.17f, (0.56f, 34), (0.90f, 30), (1.05f, 34), (1.128f, 52)) { Folds = 0.05f, FoldCount = 6 }, violet,
            16, 14,
            b =>
            {
                b.Ribs(60, lilac.Shade(0.95f), 1.2f);
                // Each pocket is a square of slightly darker wool, centred on x, with a violet
                // strip along its top. The strip has to come second or the pocket would cover it.
                foreach (var x in (float[])[96, b.W - 96]) { b.Rect(x - 34, b.H * 0.60f, 68, 54, lilac.Shade(0.96f)); b.Rect(x - 34, b.H * 0.60f, 68, 9, violet); }
            });
        // The violet hem is painted over the ribs and so ends them cleanly at the cuff.
        o.Sleeves(lilac, d => 0.010f + 0.007f * Curve.Smooth(0.12f, 0.26f, d), 0.300f, b => { b.Ribs(12, lilac.Shade(0.95f), 1.2f); b.Hem(20, violet); });
        o.Boots(Hex(0x332D3C), Hex(0x1E1B26), null, 0.115f, 0.002f);
    });

    /// <summary>Long coat and tall boots.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor black = Hex(0x393448), night = Hex(0x3D2F72), lilac = Hex(0xC6A8F2), silver = Hex(0xDCE0EA);
        var t = o.T;
        o.Begin(Hex(0x2E2A38));
        o.Top(black, 1.135f, 0.87f, paint: b =>
        {
            // These heights are absolute, 24, 58, 92 and 126, and unlike those on the coat they
            // don't scale with the canvas.
            foreach (var s in Sides.Both) for (var i = 0; i < 4; i++) b.Dot(b.Mid + s * 16, 24 + i * 34, 4, 4, silver);
            b.Seam(b.Mid, black.Shade(0.7f), 2);
        });
        t.Band(1.172f, 1.124f, 0.007f, o.Edged(black, silver, 200), 0.004f);
        // The trousers stand off by 0.003 and the boots by 0.004, so the cloth disappears into the
        // tall boots.
        o.Trousers(Hex(0x4A4560), _ => 0.003f, 0.25f);
        o.Boots(Hex(0x332D3E), Hex(0x1E1B26), lilac, 0.36f, 0.004f, paint: b =>
        {
            foreach (var y in (float[])[0.50f, 0.66f, 0.82f]) b.Band(y, y + 0.035f, silver);
        });
        o.Belt(Hex(0x2A2430), gold, 0.885f, 0.013f, 0.013f);
        // Belts for the holsters, crossed over the hips.
        o.Belt(Hex(0x6E4A3A), gold, 0.845f, 0.009f, 0.012f, 0.18f);
        // Height and opening run from the hem at 0.33 to the collar at 1.128, the same two heights
        // that begin the Cut. The coat nearly closes at 0.97 with 23 and spreads to 58 at the hem,
        // leaving the legs in view.
        o.Jacket(night, lilac, new Cut(1.128f, 0.330f, 0.018f, 0.17f, (0.33f, 58), (0.60f, 46), (0.90f, 26), (0.97f, 23), (1.06f, 30), (1.128f, 48))
        {
            Folds = 0.06f,
            FoldCount = 6
        }, silver, 8, 10, b =>
        {
            // Three buttons down each front edge, 34 in from it, at 0.20, 0.275 and 0.35 of the
            // height.
            foreach (var x in (float[])[34, b.W - 34]) for (var i = 0; i < 3; i++) b.Dot(x, b.H * (0.20f + i * 0.075f), 5, 6, gold);
            foreach (var x in (float[])[b.W * 0.20f, b.W * 0.80f]) b.Rect(x - 26, b.H * 0.44f, 52, 8, lilac);
            // The canvas goes around the body from front edge to front edge, so this line through
            // its middle is the vent at the back.
            b.Line(b.Mid, b.H * 0.40f, b.Mid, b.H, lilac, 3);
        }, lilac, 0.975f, 0.046f, rows: 14);
        o.Sleeves(night, d => 0.009f + 0.003f * Curve.Smooth(0.12f, 0.27f, d), paint: b =>
        {
            b.Hem(30, lilac);
            // Starts where the lilac cuff ends and edges it with silver from 30 to 34. The button
            // comes last, because at 14 from the hem it lies on the lilac.
            b.Hem(4, silver, 30);
            b.Dot(b.W * 0.5f, b.H - 14, 4, 4, gold);
        });
    });

    /// <summary>An evening gown like a starry sky.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor night = Hex(0x4B3A8C), deep = Hex(0x2C2058), star = Hex(0xFFF0B8);
        var t = o.T;
        o.Begin(deep);
        // Cubing the random number makes small stars common and large ones rare: 0.5 gives a size
        // of 2.9, 0.9 gives 7.1, and 9 is never reached. Gown, bodice and cape use different
        // seeds, so their skies don't repeat each other.
        void Sky(Brush b, int count, int seed) => b.Scatter(count, seed, (x, y, r) => b.Star(x, y, 2 + 7 * MathF.Pow(r.NextSingle(), 3), star));
        // The gold edge is drawn after the stars, so none of them breaks the neckline.
        o.Top(night, 1.096f, 0.905f, _ => 0.005f, b => { Sky(b, 50, 3); b.Head(6, gold); });
        o.Sleeves(deep, _ => 0.003f, 0.300f, b => b.Band(0.44f, 0.47f, gold));
        o.Skirt(night, Outfit.Flare(0.930f, 0.050f, 0.250f, 1.5f), 10, 0.020f, b =>
        {
            // The sky darkens towards the hem.
            b.Shade(deep, 0.35f);
            // Scattered after the shading, so the stars stay bright where the cloth is darkest.
            Sky(b, 150, 4);
            b.Hem(4, gold);
        });
        o.Belt(deep, gold, 0.915f, 0.014f, 0.012f);
        // Its canvas gets the fewest stars over the widest area of dark cloth, 60 on 400 by 120,
        // and the gold hem is painted over them.
        t.Cape(0.985f, 0.13f, o.A.Add(400, 120, b => { b.Fill(deep, night); Sky(b, 60, 5); b.Hem(5, gold); }), o.Plain(deep), 20, 46, grow: 0.012f, folds: 0.006f,
            columns: 28, rows: 7, aside: 1.4f);
        o.Brooch(new(0, 1.078f, 0.074f), gold, 0.011f);
        o.Boots(deep, Hex(0x1C1438), gold, 0.090f, 0.001f);
    });
}
