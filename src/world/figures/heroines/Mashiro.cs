/*
 * Gives one heroine her face, her two heads and three costumes. Heroine.MakeBody looks a costume
 * up by number, prepares the skeleton from its flags and only then runs its recipe; sleeve joints
 * therefore depend on WideSleeves being set here, not on what the recipe sews. Both heads pass
 * through Wisteria, which hangs the same blossoms on different hair. Most colours are local to a
 * recipe, so a change there leaves the other costumes alone.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Formal dancer who hates to lose; fights with claws.</summary>
static class Mashiro
{
    static readonly SKColor gold = Hex(0xF0C86A);

    public static Heroine Heroine => new(5, Hex(0xE0ABEE), WeaponKind.Claw,
        new()
        {
            // As painted for the stage: short round brows, red at the corners of eyes and lips.
            EyeWidth = 59, EyeHeight = 47, Tilt = 3, Sag = 0.2f, Lashes = 3, Wing = 10,
            BrowThickness = 7.6f, BrowLength = 0.40f, BrowArch = 0.4f, BrowHeight = 6.5f,
            MouthWidth = 25, Lipstick = 1, Cheeks = 0.01f,
            Iris = Hex(0xB468D2), IrisDark = Hex(0x501E6C), IrisLight = Hex(0xFFD2F2), Lash = Hex(0x4A2848),
            Brow = Hex(0x8E6CA8), Skin = Hex(0xFFF0E8), Lip = Hex(0xD83A54),
            Marks = c => c.Rouge(77, 2, Hex(0xE0405A)),
        },
        new(Hex(0xD6C0EC), Hex(0xFFE8F6)))
    {
        // The everyday and festive costumes ask for sleeve joints; the battle costume has its
        // sleeves tied up and does without.
        Manner = Manner.Clasped,
        Head = () => Hairstyles.LowTails(Hex(0x9A4FB0)).Wear(Wisteria),
        Costumes = new() { [Heroine.EverydayNo] = Everyday with { WideSleeves = true }, [Heroine.FestiveNo] = Festive with { Head = FestiveHead, WideSleeves = true }, [Heroine.BattleNo] = Battle },
    };

    /// <summary>
    /// Each Wear adds to the style that the one before returned, so the comb joins the wisteria and
    /// does not replace it.
    /// </summary>
    static HairStyle FestiveHead() => Hairstyles.LongStraight().Wear(Wisteria).Wear(h =>
    {
        // A golden comb with hanging chains.
        foreach (var s in Sides.Both) h.Gem(h.At(s * 58, 104, 20), 0.013f, gold);
        h.Band(gold, 17, 0.60f, 0.022f);
    });

    static void Wisteria(Headwear h) => h.T.Wisteria(h.At(74, 92, 22), Hex(0xC77EDC), Hex(0xEBC8F6), h.Head);

    /// <summary>Crossed top and pleated skirt.</summary>
    static Costume Everyday => new(true, o =>
    {
        // This `gold` hides the field of the same name within this costume; the others use the
        // field.
        SKColor white = Hex(0xFDFAFF), lilac = Hex(0xD9A2EA), plum = Hex(0x8A4A9E), gold = Hex(0xEFC96A), black = Hex(0x4A3A50);
        var t = o.T;
        o.Begin();
        o.Crossed(white, plum, Hex(0xE9D2F2), Hex(0xF1DCF6));
        var sleeve = o.A.Add(160, 200, b => { b.Fill(white); b.Hem(20, lilac); b.Hem(5, gold, 25); });
        foreach (var s in Sides.Both)
        {
            t.Sleeve(s, -0.045f, 0.075f, _ => 0.011f, o.Plain(white), Surface.Cloth, 16, 7);
            t.HangingSleeve(s, 0.292f, 0.016f, 0.080f, sleeve, o.Plain(plum));
        }
        o.Forearms(0.22f);
        o.Tights(black, 0.20f, 0.08f);
        o.Boots(white, plum, lilac, 0.150f, 0.003f, thick: 0.020f);
        o.Skirt(lilac, Outfit.Flare(0.945f, 0.190f, 0.200f, 0.95f), 12, 0.011f, b => { b.Hem(5, gold, 8); }, pleated: true);
        o.Belt(plum, gold, 0.925f, 0.022f, 0.020f);
        o.BackBow(plum, 0.085f, 1.3f, 0.915f, -0.088f);
    });

    /// <summary>Tied-up sleeves, wide trousers.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor white = Hex(0xFDFAFF), lilac = Hex(0xD9A2EA), plum = Hex(0x7E4494), dark = Hex(0x4C3258);
        var t = o.T;
        o.Begin(dark);
        o.Crossed(white, lilac, plum, dark, 0.905f);
        t.Band(1.152f, 1.124f, 0.005f, o.Plain(dark));
        // Sleeves tied up with a cord that crosses on the back.
        o.Sleeves(white, d => 0.008f + 0.022f * Curve.Smooth(0.02f, 0.12f, d) * Curve.Smooth(0.176f, 0.135f, d), 0.180f, b => b.Band(0.86f, 1.1f, lilac), 14);
        // The tied-up sleeve ends at 0.180 and this dark one starts at 0.14 beneath it. The upper
        // one swells from 0.008 to 0.030 and is back at 0.008 by 0.176, so it closes on the arm
        // just before its end.
        foreach (var s in Sides.Both) t.Sleeve(s, 0.14f, 0.305f, _ => 0.002f, o.Plain(dark), Surface.Cloth, 10, 7);
        o.Guards(lilac, gold, plum, 0.200f);
        foreach (var s in Sides.Both)
        {
            t.Sash([(s * 46, 1.116f), (s * 62, 1.070f), (s * 84, 1.020f), (s * 104, 0.990f)], 0.0045f, 0.021f, o.Plain(plum), 8);
            // The cord on the back passes 180 degrees, the middle of the back, halfway between its
            // points at 160 and 200. Its mirror image does so at the same height, about 1.05, and
            // there the two cross.
            t.Sash([(s * 130, 1.112f), (s * 160, 1.075f), (s * 200, 1.025f), (s * 250, 0.985f)], 0.0045f, 0.016f, o.Plain(plum), 9);
        }
        // Wide trousers gathered into the boots, half covered by the skirts of the top.
        o.Trousers(plum, y => 0.006f + 0.034f * Curve.Smooth(0.70f, 0.36f, y) - 0.036f * Curve.Smooth(0.25f, 0.19f, y), 0.180f, drape: 0.005f);
        o.Tails(lilac, plum, 0.560f, 0.24f, 10, 40, white, gold, 6, 0.925f, 0.014f);
        o.Belt(plum, gold, 0.915f, 0.026f, 0.022f);
        o.BackBow(plum, 0.080f, 1.8f, 0.915f, -0.092f);
        // Below 0.19 the trousers stand off by only 0.004, where they had 0.040 at the widest.
        // This lets them vanish into the boots, which begin at 0.215.
        o.Boots(white, dark, lilac, 0.215f, 0.004f, paint: b => b.Hem(5, gold, 17));
    }, 0.022f);

    /// <summary>The white robe of the moon dance.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor moon = Hex(0xFBF8FF), lilac = Hex(0xC99AE6), plum = Hex(0x6E3C8C);
        // Odd rows are shifted by half a step, like scales, and each row lies 0.07 of the height
        // above the last. The colour fades from lilac towards moon: with 5 rows the shares are 0,
        // 0.2, 0.4, 0.6 and 0.8. Without the cast to float the division would give 0 for every
        // row.
        void Waves(Brush b, int rows)
        {
            for (var i = 0; i < rows; i++)
                for (var k = 0; k < 9; k++) b.Ripple(b.W * (k + (i % 2) * 0.5f) / 9, b.H * (1 - i * 0.07f), b.W / 19, lilac.Mix(moon, i / (float)rows));
        }
        o.Kimono(moon, plum, Hex(0xE6CCF4), lilac, sleeve: b => b.Hem(34, lilac.Mix(moon, 0.4f)));
        // A plum strip from 0.935 to 0.905 that lies behind the upper edge of the over-skirt at
        // 0.930.
        o.T.Bodice(0.935f, 0.905f, _ => 0.020f, o.Plain(plum), 20, 3);
        // A pleated over-skirt in the colour of the evening.
        o.Skirt(lilac, Outfit.Flare(0.930f, 0.100f, 0.215f, 1.0f, 0.014f), 14, 0.010f, b => { Waves(b, 5); b.Hem(5, gold); }, pleated: true, lining: plum);
        o.Obi(plum, gold, lilac, Hex(0xEBD0F8));
        o.Sandals(plum, lilac);
    });
}
