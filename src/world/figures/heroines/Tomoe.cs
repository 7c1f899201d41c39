/*
 * Describes one heroine as data: face, colours, hair and three costumes, each a recipe that
 * receives an outfit `o`. Reading a property only wraps the recipe; its body runs when it is
 * called, and it calls `Begin` before adding any garment. Callbacks nest: the recipe lays out
 * garments and reserves texture cells, while the brush callbacks `b` are kept with their cell and
 * run once the atlas is painted. Inside such a callback later strokes cover earlier ones, so fills
 * come first and trims last.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Grand singer on stage, calm off it; carries a war sickle.</summary>
static class Tomoe
{
    /// <summary>
    /// Shared by the festive hair, `Battle` and `Festive`. `Everyday` declares a local `gold` of
    /// the same value that hides this one, so a new tone has to be entered in both places.
    /// </summary>
    static readonly SKColor gold = Hex(0xF0C86A);

    /// <summary>
    /// Builds a new object on each read, so two reads do not give the same instance.
    /// </summary>
    public static Heroine Heroine => new(6, Hex(0xFF6BB3), WeaponKind.Sickle,
        new()
        {
            // Heavy lashes and full lips that reach the last row, a mole beside them.
            EyeWidth = 66, EyeHeight = 42, Tilt = 4.5f, Peak = 0.2f, IrisSize = 0.34f, LashThickness = 8.2f, Lashes = 4, Wing = 13,
            BrowThickness = 4, BrowTilt = 1, BrowArch = 1.7f, BrowHeight = 2,
            MouthWidth = 39, Lipstick = 1, Jaw = -0.02f, Chin = 3,
            Iris = Hex(0xE2488E), IrisDark = Hex(0x540E38), IrisLight = Hex(0xFFC4D6), Lash = Hex(0x3A1028),
            Brow = Hex(0x8A2454), Lip = Hex(0xD42C6A), Shadow = Hex(0xD85090),
            Marks = c => c.Mole(-21, -74),
        },
        new(Hex(0xD83C82), Hex(0xFF9CB8)))
    {
        // The festive entry copies its costume through `with` and swaps only the hair; the recipe
        // stays the one in `Festive`. Hair is handed over as a function, so it too is built on
        // demand.
        Size = 1.045f, Manner = Manner.HandOnHip, Mood = Expression.Gentle,
        Head = () => Hairstyles.Updo().Wear(h => h.Flower(h.At(84, 78, 26), new(1, 0.35f, 0.25f), 0.050f, Hex(0x5A2444), Hex(0xF2C85E))),
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead }, [Heroine.BattleNo] = Battle },
    };

    static HairStyle FestiveHead() => Hairstyles.LongWaves().Wear(h =>
    {
        h.Flower(h.At(70, 92, 32), new(0.9f, 0.4f, 0.5f), 0.052f, Hex(0xFFF2F6), gold);
        h.Flower(h.At(88, 66, 30), new(1, 0.1f, 0.2f), 0.034f, Hex(0xB83270), gold);
    });

    /// <summary>Capelet and long skirt.</summary>
    static Costume Everyday => new(true, o =>
    {
        SKColor pink = Hex(0xF8609F), deep = Hex(0xB83270), plum = Hex(0x4E2440), gold = Hex(0xF0C86A);
        var t = o.T;
        o.Begin();
        // The seam goes first so that the five buttons, at 36 to 180 pixels from the top, lie over
        // it.
        o.Top(plum, 1.135f, 0.915f, paint: b => { b.Seam(b.Mid, gold, 2.5f); for (var i = 1; i < 6; i++) b.Dot(b.Mid, i * 36, 3.2f, 4, gold); });
        t.Band(1.170f, 1.124f, 0.007f, o.Edged(plum, gold, 220), 0.006f);
        // The added width stays 0.005 up to d = 0.20, passes 0.013 at 0.25 and holds 0.021 from
        // 0.30 on.
        o.Sleeves(plum, d => 0.005f + 0.016f * Curve.Smooth(0.20f, 0.30f, d), 0.302f, b => b.Hem(14, gold));
        // The deep band runs to 1.1, past the lower edge, so no strip of pink is left there; the
        // gold one ends at 0.90, exactly where it starts.
        o.Skirt(pink, Outfit.Flare(0.945f, 0.170f, 0.215f, 1.35f), 9, 0.024f, b => { b.Band(0.90f, 1.1f, deep); b.Band(0.885f, 0.90f, gold); });
        o.Belt(plum, gold, 0.925f, 0.024f, 0.014f);
        // A capelet, open in front.
        var shawl = o.A.Add(400, 120, b => { b.Fill(pink, pink.Shade(1.04f)); b.Drapes(9, pink, 10); b.Hem(9, gold); });
        t.Cape(0.985f, 0.16f, shawl, o.Plain(deep), 5, 26, grow: 0.014f, folds: 0.006f, columns: 30, rows: 8, aside: 1.5f);
        o.Brooch(new(0, 1.094f, 0.062f), gold, 0.010f);
        o.Tights(plum, 0.18f, 0.08f);
        o.Boots(plum, Hex(0x2C1424), gold, 0.140f, 0.003f);
    });

    /// <summary>Laced bodice and a sweeping overskirt.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor pink = Hex(0xFA5E9E), deep = Hex(0xA82A64), plum = Hex(0x43203A), rose = Hex(0xFFB0D2);
        var t = o.T;
        o.Begin(plum);
        // Two lines mirrored about the middle close in from 52 pixels apart at the top to 32 at
        // the bottom.
        o.Top(pink, 1.135f, 0.87f, paint: b => { foreach (var s in Sides.Both) b.Line(b.Mid + s * 26, 0, b.Mid + s * 16, b.H, deep, 2.5f); });
        t.Band(1.170f, 1.124f, 0.007f, o.Edged(plum, gold, 220), 0.004f);
        o.Laced(plum, gold, 1.004f, 0.868f);
        // A puff made of a rising and a falling ramp; the second has its limits swapped, which
        // makes it fall. The width climbs from 0.006 to 0.030 at d = 0.07, holds until 0.095 and
        // is back at 0.006 by 0.135.
        o.Sleeves(pink, d => 0.006f + 0.024f * Curve.Smooth(0.0f, 0.07f, d) * Curve.Smooth(0.135f, 0.095f, d), 0.140f, b => b.Band(0.88f, 1.1f, gold), 14);
        foreach (var s in Sides.Both) t.Sleeve(s, 0.10f, 0.305f, _ => 0.003f, o.A.Add(80, 120, b =>
        {
            b.Fill(plum);
            b.Band(0.30f, 0.34f, gold);
        }), Surface.Cloth, 10, 8);
        o.Trousers(plum, _ => 0.002f, 0.25f);
        // The overskirt is short in front and sweeps low behind.
        o.Tails(pink, deep, 0.300f, 0.18f, 14, 74, deep, gold, 8, 0.890f, 0.012f);
        // Half a cape, held by a brooch.
        var cape = o.A.Add(400, 220, b =>
        {
            b.Fill(deep, deep.Shade(0.95f));
            b.Drapes(5, deep, 20);
            b.Hem(14, gold);
            // Half of each 16-pixel bar lies outside the cell, which leaves an 8-pixel gold border
            // on both upright edges.
            b.Rect(-8, -8, 16, b.H + 16, gold);
            b.Rect(b.W - 8, -8, 16, b.H + 16, gold);
        });
        t.Cape(0.700f, 0.15f, cape, o.Plain(rose), 84, 98, folds: 0.010f);
        t.Flower(Body.Trunk(1.088f, 0.022f).At(0.5f + 0.150f), new(0.5f, 0.5f, 0.8f), 0.026f, rose, gold, o.Chest);
        o.Boots(plum, Hex(0x26101E), pink, 0.36f, 0.004f, paint: b =>
        {
            b.Hem(5, gold, 17);
            // Six slanting laces, each dropping 0.03 of the height: the first runs from 0.42 to
            // 0.45, the last from 0.77 to 0.80.
            for (var i = 0; i < 6; i++) b.Line(b.Mid - 8, b.H * (0.42f + i * 0.07f), b.Mid + 8, b.H * (0.45f + i * 0.07f), gold, 2.5f);
        });
    });

    /// <summary>A stage gown in tiers.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor red = Hex(0xD92E62), wine = Hex(0x7A1740), rose = Hex(0xFFB4CC), white = Hex(0xFFF7FA);
        var t = o.T;
        o.Begin(white);
        // Seed 3 fixes the pattern. Each star draws its size, 3 to 6, from the same random source
        // as the places, so one more draw in here would move all stars after the first.
        o.Top(red, 1.100f, 0.905f, _ => 0.005f, b => { b.Scatter(60, 3, (x, y, r) => b.Star(x, y, 3 + 3 * r.NextSingle(), rose)); });
        o.Laced(wine, gold, 0.985f, 0.880f);
        t.Stole(o.A.Add(256, 80, b => { b.Fill(white, rose); b.Scatter(90, 4, (x, y, r) => b.Line(x, y, x + r.Next(-4, 5), y + 9, rose, 2)); }));
        o.Sleeves(white, _ => 0.003f, 0.300f, b => b.Hem(10, gold));
        // Three tiers from the longest to the shortest. The last value given to `Flare` grows with
        // the hem: 0.008, about 0.0133, then 0.019. Each tier ends in 10 pixels of rose with 4 of
        // gold right above.
        foreach (var (hem, wide, color, folds) in new[] { (0.060f, 0.270f, wine, 11), (0.300f, 0.225f, red, 10), (0.560f, 0.170f, Hex(0xF0628E), 9) })
            o.Skirt(color, Outfit.Flare(0.915f, hem, wide, 1.25f, 0.008f + (hem - 0.06f) * 0.022f), folds, 0.024f, b => { b.Hem(10, rose); b.Hem(4, gold, 10); });
        o.Belt(wine, gold, 0.893f, 0.016f, 0.024f);
        o.Brooch(new(0, 1.052f, 0.104f), gold, 0.017f);
        o.Boots(wine, Hex(0x3C0A20), gold, 0.095f, 0.001f);
    });
}
