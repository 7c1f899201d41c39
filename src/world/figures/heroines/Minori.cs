/*
 * Defines one heroine as values for her face and hair and as three costume recipes. A recipe is a
 * function that Heroine.MakeBody runs on a fresh mesh and atlas; within it, cells are painted
 * first and then laid on panels, capes or balls. Painting goes from the ground up: fill, then
 * trimmings, then details. The everyday and battle costumes both carry three bottles on the belt,
 * on opposite sides, written out once in each recipe.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Dreamy herbalist, very strong; carries an axe.</summary>
static class Minori
{
    /// <summary>
    /// The mole is painted through the Marks function. Its x of 53 is positive, which is her left
    /// side, and a little further out than EyeX = 47.
    /// </summary>
    public static Heroine Heroine => new(2, Hex(0x52B972), WeaponKind.Axe,
        new()
        {
            // Drooping, half in a dream, with a mole under the left eye.
            EyeX = 47, EyeWidth = 62, EyeHeight = 45, Tilt = -7, Peak = -0.6f, Sag = 0.9f, Open = 0.88f, Lashes = 3, Wing = 9,
            BrowThickness = 4.2f, BrowTilt = -3.5f, BrowHeight = 3,
            MouthWidth = 34, Cheeks = 0.02f,
            Iris = Hex(0x4CA862), IrisDark = Hex(0x17452E), IrisLight = Hex(0xE4F8A4), Lash = Hex(0x4A2E26),
            Brow = Hex(0x7A5238),
            Marks = c => c.Mole(53, -37.5f),
        },
        new(Hex(0x7E4E36), Hex(0xCB9264)))
    {
        // The flower belongs to this head alone. The festive costume replaces the whole head, and
        // so brings a flower of its own.
        Size = 1.02f, Manner = Manner.Thinking, Mood = Expression.Gentle,
        Head = () => Hairstyles.WavyBob(Hex(0x4FAE6C)).Wear(h => h.Flower(h.At(62, 98, 30), new(0.8f, 0.45f, 0.5f), 0.028f, Hex(0xFFFDF2), Hex(0xF5C04A))),
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead }, [Heroine.BattleNo] = Battle },
    };

    static HairStyle FestiveHead() => Hairstyles.LowTails(Hex(0x4FAE6C)).Wear(h => h.Flower(h.At(76, 84, 24), new(1, 0.35f, 0.4f), 0.030f, Hex(0x8FB8F0), Hex(0xFFF4C8)));

    /// <summary>Dress with a linen apron.</summary>
    static Costume Everyday => new(true, o =>
    {
        SKColor green = Hex(0x53B574), deep = Hex(0x2F7A52), cream = Hex(0xFFF8E8), brown = Hex(0x8A5A3C), amber = Hex(0xF0B048);
        var t = o.T;
        o.Begin();
        o.Top(green, 1.126f, 0.88f, paint: b =>
        {
            // Five buttons, 36 to 180 from the top. These are fixed steps, not shares of the
            // height, so a taller cell would leave its lower part without buttons.
            for (var i = 1; i < 6; i++) b.Dot(b.Mid, i * 36, 3.6f, 4.6f, cream);
            b.Line(b.Mid - 12, 0, b.Mid - 12, b.H, deep, 1.5f);
            b.Line(b.Mid + 12, 0, b.Mid + 12, b.H, deep, 1.5f);
        });
        o.Collar(cream, Hex(0xD8C8A4), depth: 0.030f, point: 0.016f);
        o.Sleeves(green, Outfit.Full(0.014f, 0.190f), 0.215f, b => b.Band(0.86f, 1.1f, cream));
        o.Forearms(0.17f);
        // Kept for the apron, which follows the surface of the skirt.
        var skirt = o.Skirt(green, Outfit.Flare(0.925f, 0.270f, 0.205f, 1.1f), 8, 0.018f, b => b.Band(0.935f, 0.955f, cream));
        // An apron of undyed linen with embroidered herbs.
        var apron = o.A.Add(200, 240, b =>
        {
            b.Fill(cream, cream.Shade(0.97f));
            // The frame starts 20 above the cell and ends 7 before its lower edge. Its top line is
            // thus cut off, and only the seams at the sides and the bottom show.
            b.Frame(5, -20, b.W - 10, b.H + 13, Hex(0xDCCBA6), 3);
            foreach (var s in Sides.Both)
            {
                var x = b.Mid + s * 44;
                b.Line(x, b.H * 0.90f, x, b.H * 0.66f, deep, 3);
                // The twig starts at 0.88 and is 0.22 high, so it ends at 0.66 together with its
                // stem.
                b.Twig(x, b.H * 0.88f, b.H * 0.22f, 4, green, null, 9);
            }
        });
        // Starts at 0.905, above the belt's 0.898, so that the belt covers the upper edge.
        t.Panel(Tailor.On(skirt), 0.905f, 0.420f, v => -Curve.Lerp(38, 46, v), v => Curve.Lerp(38, 46, v), 0.018f, apron, o.Plain(cream.Shade(0.85f)), 10, 7, 0.03f);
        o.Belt(brown, amber, 0.898f, 0.014f, 0.016f);
        // Small bottles on the belt.
        foreach (var (i, juice) in new[] { Hex(0xE86A5A), Hex(0x6A9CE8), amber }.Index())
            t.Ball(Body.Trunk(0.864f, 0.040f).At(0.5f + (-40 - i * 16) / 360f), new(0.0095f, 0.021f, 0.0095f), o.A.Add(40, 60, b =>
            {
                // From bottom to top: juice up to 0.36, bare glass up to 0.18, then the stopper.
                // The bands overshoot the cell at both ends to leave no rim. `juice` is a new
                // variable in each round, so each bottle keeps its own colour even if the cell is
                // painted later.
                b.Fill(Hex(0xE8F4F0));
                b.Band(0.36f, 1.1f, juice);
                b.Band(-0.1f, 0.18f, brown);
            }), Surface.Metal, Tailor.On(o.Hips), 9, 6, square: 3.2f);
        o.Tights(Hex(0x5E5048), 0.29f);
        o.Boots(brown, Hex(0x4A3024), cream, 0.175f, 0.006f, laces: cream);
    });

    /// <summary>Hooded cape over a laced bodice.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor green = Hex(0x4FAE6E), deep = Hex(0x2C6E4A), cream = Hex(0xFBF3DF), brown = Hex(0x8E5E40), dark = Hex(0x5A4234), amber = Hex(0xF0B048);
        var t = o.T;
        o.Begin(brown);
        o.Top(cream, 1.134f, 0.87f);
        t.Band(1.160f, 1.122f, 0.008f, o.Plain(cream));
        // Two steps multiplied make a puff: 0.008 at first, 0.018 between 0.15 and 0.17, and 0.008
        // again from 0.2 on.
        o.Sleeves(cream, d => 0.008f + 0.010f * Curve.Smooth(0.05f, 0.15f, d) * Curve.Smooth(0.2f, 0.17f, d));
        o.Guards(brown, amber, deep, 0.180f);
        // Ends at 0.25, covered by boots that reach 0.33.
        o.Trousers(dark, _ => 0.003f, 0.25f);
        o.Tails(green, deep, 0.470f, 0.20f, 6, 36, cream, amber, 6, 0.890f, 0.010f);
        o.Laced(brown, amber, 1.000f, 0.870f);
        // A short hooded cloak.
        var cloak = o.A.Add(440, 150, b =>
        {
            b.Fill(green, green.Shade(0.95f));
            b.Drapes(7, green, 20);
            b.Hem(12, amber);
            // Twenty-two leaves that lean left and right by turns. Adding 0.5 centres each in its
            // share of the width, which leaves half a step free at both ends.
            for (var i = 0; i < 22; i++) b.Petal(b.W * (i + 0.5f) / 22, b.H - 26, i % 2 == 0 ? 40 : -40, 3.4f, 8, cream);
        });
        t.Cape(0.960f, 0.22f, cloak, o.Plain(deep), 14, 34, folds: 0.008f, columns: 28, rows: 8, aside: 1.5f);
        t.Scarf(o.Plain(green), 1.128f, 0.019f, 0.052f, 22);
        o.Brooch(new(0, 1.104f, 0.062f), amber, 0.012f);
        o.Belt(dark, amber, 0.884f, 0.014f, 0.022f);
        // One full turn is 1 and the front is 0.5, so 40, 56 and 72 degrees become about 0.611,
        // 0.656 and 0.700. The minus sign in the everyday costume puts them on the other side.
        foreach (var (i, juice) in new[] { Hex(0xE86A5A), Hex(0x6A9CE8), amber }.Index())
            t.Ball(Body.Trunk(0.852f, 0.046f).At(0.5f + (40 + i * 16) / 360f), new(0.0095f, 0.021f, 0.0095f), o.A.Add(40, 60, b =>
            {
                b.Fill(Hex(0xE8F4F0));
                b.Band(0.36f, 1.1f, juice);
                b.Band(-0.1f, 0.18f, dark);
            }), Surface.Metal, Tailor.On(o.Hips), 9, 6, square: 3.2f);
        o.Boots(brown, Hex(0x47301F), green, 0.33f, 0.005f, laces: cream);
    });

    /// <summary>A raincoat and rubber boots.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor leaf = Hex(0x6CC487), deep = Hex(0x2F7A52), sun = Hex(0xF7D05A), white = Hex(0xF8FBF4);
        var t = o.T;
        o.Begin();
        // Stops at 1.00, since the coat covers the trunk from 1.130 down to 0.400.
        o.Top(white, 1.138f, 1.00f, rows: 5);
        // A wide coat with a hood that lies on the shoulders, and a row of toggles.
        o.Jacket(leaf, white, new(1.130f, 0.400f, 0.021f, 0.25f, (0.40f, 7), (0.70f, 3), (1.06f, 2), (1.130f, 12)) { Folds = 0.035f, FoldCount = 6 }, deep, 5, 10, b =>
        {
            // Five toggles on each front, from 0.14 to 0.66 of the height. Each reaches 12 to both
            // sides of x = 14, from 2 to 26, and so just stays inside the cell.
            for (var i = 0; i < 5; i++)
                foreach (var x in (ReadOnlySpan<float>)[14, b.W - 14])
                {
                    b.Line(x - 12, b.H * (0.14f + i * 0.13f), x + 12, b.H * (0.14f + i * 0.13f), sun, 5);
                    b.Dot(x, b.H * (0.14f + i * 0.13f), 6, 5, deep);
                }
            foreach (var x in (ReadOnlySpan<float>)[110, b.W - 110])
            {
                // Pockets 68 wide, from 76 to 144 on the one side. The flap is drawn second, over
                // the uppermost 8 of the 50.
                b.Rect(x - 34, b.H * 0.50f, 68, 50, leaf.Shade(0.95f));
                b.Rect(x - 34, b.H * 0.50f, 68, 8, deep);
            }
        });
        o.Sleeves(leaf, d => 0.013f + 0.012f * Curve.Smooth(0.08f, 0.25f, d), 0.300f, b => b.Hem(12, deep));
        t.Scarf(o.Plain(leaf), 1.126f, 0.026f, 0.054f, 24);
        // The hanging hood: a flattened ball behind the back, where z is negative. It follows the
        // chest, and the scarf in the same green joins it to the neck.
        t.Ball(new(0, 1.075f, -0.105f), new(0.075f, 0.060f, 0.034f), o.Plain(leaf.Shade(0.97f)), Surface.Cloth, Tailor.On(o.Chest), 12, 7);
        o.Tights(Hex(0x6A5A50), 0.43f);
        o.Boots(sun, Hex(0xC98A2E), white, 0.300f, 0.010f, thick: 0.022f);
    });
}
