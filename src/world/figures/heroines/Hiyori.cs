/*
 * Describes one heroine: her face, colours and manner as plain values, and three costumes as
 * recipes. Heroine ties the recipes to costume numbers, and a recipe runs only when
 * Heroine.MakeBody sews the costume onto a skeleton. Heads work alike: a costume with a Head of
 * its own uses it, the others fall back to the usual one. The properties build new objects at each
 * read, while the colours in the static field are shared by all of them.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Sunny, the first to help; carries a sword.</summary>
static class Hiyori
{
    static readonly SKColor gold = Hex(0xF0C86A), pink = Hex(0xFBA9C4), rose = Hex(0xE8648E), ivory = Hex(0xFFFAF4);

    public static Heroine Heroine => new(1, Hex(0xFFA6C5), WeaponKind.Sword,
        new()
        {
            // Wide open and round: she believes the best of everybody.
            EyeWidth = 60, EyeHeight = 57, Tilt = 0.5f, Sag = 0.3f, IrisSize = 0.41f, Lashes = 2,
            BrowThickness = 5.4f, BrowLength = 0.72f, BrowArch = 1.15f, BrowHeight = 2,
            MouthWidth = 37, Cheeks = 0.03f,
            Iris = Hex(0x3B9FD0), IrisDark = Hex(0x163E78), IrisLight = Hex(0xB4F4F0), Lash = Hex(0x5A2C44),
            Brow = Hex(0xB05478),
        },
        new(Hex(0xF49AB8), Hex(0xFFDCCF)))
    {
        // `Heroine.EverydayNo` is the constant of the type, not a read of this property, so
        // nothing recurses. `with` copies the festive costume and adds what the recipe itself
        // cannot say: the head, and the flag by which MakeBody adds sleeve joints before sewing.
        Manner = Manner.Waving, Mood = Expression.Smile,
        Head = () => Hairstyles.HalfUp(SKColors.White),
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead, WideSleeves = true, Swing = 5 }, [Heroine.BattleNo] = Battle },
    };

    static HairStyle FestiveHead() => Hairstyles.Updo().Wear(h =>
    {
        h.Flower(h.At(78, 74, 26), new(1, 0.35f, 0.35f), 0.034f, SKColors.White, gold);
        h.Flower(h.At(92, 96, 26), new(1, 0.6f, 0), 0.026f, rose, gold);
    });

    /// <summary>Blouse with a bow, long skirt.</summary>
    static Costume Everyday => new(true, o =>
    {
        var brown = Hex(0x8C5A48);
        o.Begin();
        o.Top(ivory, 1.138f, 0.918f, paint: b =>
        {
            // Six stripes in mirrored pairs: 10, 20 and 30 from the middle at the top, drawn in to
            // 9, 18 and 27 at the bottom.
            for (var i = 1; i < 4; i++) foreach (var s in Sides.Both) b.Line(b.Mid + s * i * 10, 0, b.Mid + s * i * 9, b.H,
            Hex(0xEADFD8), 1.5f);
        });
        o.Collar(ivory, Hex(0xF6B6CA), round: 0.5f);
        o.NeckBow(rose, 0.046f, 1.9f, 1.106f, 0.060f);
        o.Brooch(new(0, 1.106f, 0.069f), Hex(0x59B8D8), 0.0075f);
        // The pink band runs to 1.1, past the end of the sleeve, so that no ivory shows at the
        // rim. The rose one stops at 0.90, just where the pink begins.
        o.Sleeves(ivory, Outfit.Full(0.020f, 0.268f), 0.298f, b => { b.Band(0.90f, 1.1f, pink); b.Band(0.885f, 0.90f, rose); });
        o.Skirt(pink, Outfit.Flare(0.950f, 0.335f, 0.205f, 1.15f), 9, 0.020f, b => { b.Band(0.90f, 0.935f, Hex(0xFFF4F4)); b.Band(0.955f, 0.965f, Hex(0xFFF4F4)); });
        o.Belt(brown, gold, 0.932f, 0.0105f, 0.0095f);
        o.Tights(Hex(0x8A646C), 0.36f);
        o.Boots(brown, Hex(0x4A2E28), Hex(0xF6DCC8), 0.190f, 0.005f, laces: Hex(0xF6DCC8));
    });

    /// <summary>Breastplate over split skirts, a cape.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor white = Hex(0xFFFBF8), plum = Hex(0x6E4458), steel = Hex(0xB9C6D8), leather = Hex(0x7E5038);
        var t = o.T;
        o.Begin(white);
        o.Top(white, 1.132f, 0.87f);
        t.Band(1.164f, 1.122f, 0.009f, o.Edged(white, gold, 220), 0.006f);
        o.Sleeves(white, _ => 0.007f, paint: b => b.Band(0.36f, 0.40f, pink));
        // The trousers end at 0.25, inside boots that reach up to 0.34; keep this overlap, or the
        // leg shows between them.
        o.Trousers(plum, _ => 0.002f, 0.25f);
        o.Tails(pink, rose, 0.480f, 0.21f, 8, 44, white, gold);
        var plate = o.A.Add(320, 160, b =>
        {
            b.Fill(Hex(0xEAF0F6), Hex(0xC4D0E0));
            b.Frame(4, 4, b.W - 8, b.H - 8, gold, 7);
            b.Seam(b.Mid, Hex(0xA6B4C8), 3);
            b.Blossom(b.Mid, b.H * 0.46f, 28, rose, gold);
        });
        // Half the width of the breastplate, from 40 to 84. The power makes it widen early: at v =
        // 0.5 it is already about 69, where a straight line would give 62. The panel takes it once
        // negated, which keeps both sides even.
        static float Edge(float v) => Curve.Lerp(40, 84, MathF.Pow(v, 0.6f));
        t.Panel(y => Body.Trunk(y), 1.096f, 0.930f, v => -Edge(v), Edge, 0.012f, plate, o.Plain(steel), 13, 7, 0.034f, Surface.Metal);
        o.Belt(leather, gold, 0.900f, 0.014f, 0.020f);
        t.Pouch(new(-0.102f, 0.862f, 0.034f), new(0.016f, 0.025f, 0.022f),
            o.A.Add(60, 40, b => { b.Fill(Hex(0x96664A), leather); b.Dot(b.Mid, b.H / 2, 3, 4, gold); }), o.Hips);
        o.Guards(Hex(0xDCE4EE), gold, pink, surface: Surface.Metal);
        // The pair is uneven on purpose of the numbers: 0.056 in steel on the left, 0.048 in pink
        // on the right.
        t.Pauldron(1, 0.056f, o.Plate(Hex(0xEAF0F6), steel, gold), o.Plain(Hex(0x9DAEC4)));
        t.Pauldron(-1, 0.048f, o.Plate(pink, pink.Shade(0.94f), gold), o.Plain(rose));
        var cape = o.A.Add(520, 260, b => { b.Fill(white, Hex(0xFFF0F4)); b.Drapes(6, white, 30); b.Edges(10, pink); b.Hem(24, pink); b.Hem(4, gold, 25); });
        t.Cape(0.400f, 0.19f, cape, o.Plain(pink), 80, 98, folds: 0.014f, rows: 10);
        o.Boots(white, Hex(0x5A3A44), pink, 0.34f, 0.005f, paint: b => { b.Hem(5, gold, 17); b.Line(b.Mid, b.H * 0.45f, b.Mid, b.H - 24, Hex(0xE6D2D6), 2.5f); });
    });

    /// <summary>A summer kimono strewn with flowers.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor cloth = Hex(0xFFF1F3), plum = Hex(0xB8406E), blush = Hex(0xF48FB0);
        // Sizes vary from 0.7 to just under 1.3 times `size`: 17 gives about 12 to 22. One flower
        // in three, on average, is rose instead of pink.
        void Flowers(Brush b, int count, int seed, float size) =>
            b.Scatter(count, seed, (x, y, r) => b.Blossom(x, y, size * (0.7f + 0.6f * r.NextSingle()), r.Next(3) == 0 ? rose : pink, gold));
        // Two cells are strewn separately, the second with fewer and smaller flowers and another
        // seed.
        o.Kimono(cloth, plum, Hex(0xF7C4D2), rose, b => Flowers(b, 34, 5, 17), b => Flowers(b, 9, 8, 14));
        o.Obi(plum, gold, blush, blush);
        o.Sandals(Hex(0x8E4A3A), rose);
    });
}
