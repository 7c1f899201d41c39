/*
 * Describes one heroine as data, with three costumes for cold weather. Heroine holds the numbers
 * for her face and colours and refers to hair and outfits through delegates, which are run when
 * they are needed. Each costume body calls Begin on its builder o, then puts on garments whose
 * stand-off grows with each layer, from blouse or dress to coat, stole or padded jacket. Cloth
 * that needs its own picture is first painted into the atlas o.A and then passed to the tool that
 * shapes it.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Strict, but soft on cats; carries an axe.</summary>
static class Sae
{
    /// <summary>
    /// Both metals belong to the battle costume; the everyday coat uses a silver of its own.
    /// </summary>
    static readonly SKColor steel = Hex(0xB9C6D8), bright = Hex(0xDCE4EE);

    public static Heroine Heroine => new(12, Hex(0x65E6DD), WeaponKind.Axe,
        new()
        {
            // Frost: a steep line of lashes, low brows, pale irises.
            EyeWidth = 62, EyeHeight = 39, Tilt = 8, Peak = 0.4f, Sag = -0.4f, IrisSize = 0.33f, Pupil = PupilKind.Ring, LashThickness = 7, Lashes = 1, Wing = 11,
            BrowThickness = 4.8f, BrowTilt = 2.6f, BrowArch = 0.60f, BrowHeight = -1,
            MouthWidth = 26, Lipstick = 0.3f, Jaw = -0.06f, Chin = 4,
            Iris = Hex(0x48C4C8), IrisDark = Hex(0x0E4C5C), IrisLight = Hex(0xE6FFFC), Lash = Hex(0x1C3A48),
            Brow = Hex(0x34707E), Skin = Hex(0xFFF0EA), Lip = Hex(0xC87890), Blush = Hex(0xFFA6A0),
        },
        new(Hex(0x58C8CA), Hex(0xDCFCF8)))
    {
        // Head is a lambda, so the hair is made anew on each call. The festive costume swaps it
        // for another style through the copy made below.
        Size = 1.05f, Manner = Manner.Proud,
        Head = () => Hairstyles.LowTail(Hex(0x2E6E78)),
        Costumes = new() { [Heroine.EverydayNo] = Everyday, [Heroine.FestiveNo] = Festive with { Head = FestiveHead }, [Heroine.BattleNo] = Battle },
    };

    static HairStyle FestiveHead() => Hairstyles.SideTail(Hex(0xE86A7C), 1);

    /// <summary>Knitted dress, long coat, scarf.</summary>
    static Costume Everyday => new(true, o =>
    {
        SKColor white = Hex(0xF8FCFC), aqua = Hex(0x62DCD4), deep = Hex(0x2C7480), grey = Hex(0xC6D6DC), silver = Hex(0xDCE6EC);
        var t = o.T;
        o.Begin();
        SKColor rib = Hex(0xE4ECEE);
        // A long knitted dress, a light coat over it, a scarf.
        o.Top(white, 1.135f, 0.87f, paint: b => b.Ribs(40, rib, 1.4f));
        // The ribs come first so that the grey hem covers their ends. The dress reaches down to
        // 0.290 and the coat only to 0.400, so this hem stays in sight.
        o.Skirt(white, Outfit.Flare(0.925f, 0.290f, 0.172f, 0.9f), 7, 0.006f, b => { b.Ribs(60, rib, 1.4f); b.Hem(12, grey); });
        o.Belt(deep, silver, 0.895f, 0.012f, 0.014f);
        // The pairs run from hem to collar as height and opening, and their first and last heights
        // must match 0.400 and 1.128. The coat is closest at the waist with 34 and opens to 48
        // below and 54 at the neck, showing the knitted dress.
        o.Jacket(aqua, deep, new Cut(1.128f, 0.400f, 0.018f, 0.16f, (0.40f, 48), (0.90f, 34), (1.05f, 38), (1.128f, 54)) { Folds = 0.05f, FoldCount = 6 }, null,
            paint: b =>
        {
            foreach (var x in (float[])[100, b.W - 100]) b.Rect(x - 32, b.H * 0.46f, 64, 9, deep);
            // The middle of a jacket's canvas is the centre of the back, so this line is a vent in
            // the lower half of the coat.
            b.Line(b.Mid, b.H * 0.5f, b.Mid, b.H, deep, 2.5f);
        }, lapel: aqua, low: 0.955f, width: 0.046f, rows: 13);
        o.Sleeves(aqua, d => 0.010f + 0.005f * Curve.Smooth(0.12f, 0.27f, d), 0.300f, b => b.Hem(6, deep, 16));
        t.Scarf(o.A.Add(200, 40, b =>
        {
            b.Fill(white);
            // Slanted stripes, a 24th of the width apart. The loop stops before i = 24, which
            // would fall on the first stripe again once the scarf closes.
            for (var i = 0; i < 24; i++) b.Line(b.W * i / 24f, 0, b.W * i / 24f + 8, b.H, grey, 2);
        }), 1.140f, 0.021f, 0.050f, 22);
        o.Tights(Hex(0x54626C), 0.31f);
        o.Boots(deep, Hex(0x1C4048), white, 0.240f, 0.004f);
    });

    /// <summary>Fur stole over a laced bodice.</summary>
    static Costume Battle => new(true, o =>
    {
        SKColor aqua = Hex(0x62DCD4), deep = Hex(0x246A78), white = Hex(0xF8FCFC), night = Hex(0x2E4552), fur = Hex(0xF6FBFB);
        var t = o.T;
        o.Begin(night);
        o.Top(white, 1.135f, 0.87f, paint: b => b.Seam(b.Mid, steel, 3));
        t.Band(1.170f, 1.124f, 0.007f, o.Edged(white, steel, 220));
        o.Laced(deep, Hex(0xE6F0F4), 1.006f, 0.870f);
        o.Sleeves(white, _ => 0.008f, paint: b => { });
        o.Guards(bright, aqua, deep, 0.175f, Surface.Metal);
        // A constant 0.003 keeps the trousers close to the leg, under the tails and inside the
        // tall boots, which stand off by 0.005.
        o.Trousers(night, _ => 0.003f, 0.25f);
        o.Tails(aqua, deep, 0.300f, 0.17f, 12, 40, white, deep, 7, 0.890f, 0.010f);
        // Fur over the shoulders against the frost.
        var pelt = o.A.Add(256, 80, b =>
        {
            b.Fill(fur, fur.Shade(0.96f));
            // The fixed seed gives the same fur on each build; without it the pelt would change
            // whenever the costume is made again.
            var r = new Random(4);
            // Each hair starts anywhere on the canvas, runs 9 down and leans by -4 to 4, since
            // Next leaves out its upper bound. x is drawn before y and the lean last, so
            // reordering the draws changes the pelt.
            for (var i = 0; i < 130; i++) { float x = r.Next((int)b.W), y = r.Next((int)b.H); b.Line(x, y, x + r.Next(-4, 5), y + 9, Hex(0xD4E2E6), 2); }
        });
        t.Stole(pelt);
        // Set well forward, at z = 0.098, so that it rests on the fur and doesn't vanish in it.
        o.Brooch(new(0, 1.062f, 0.098f), aqua, 0.013f);
        o.Belt(night, bright, 0.884f, 0.014f, 0.022f);
        // Two metal bands, each 0.035 of the canvas height wide, at 0.55 and 0.75.
        o.Boots(deep, Hex(0x18323C), fur, 0.36f, 0.005f, paint: b => { foreach (var y in (float[])[0.55f, 0.75f]) b.Band(y, y + 0.035f, bright); });
    });

    /// <summary>A padded jacket for winter evenings at home.</summary>
    static Costume Festive => new(true, o =>
    {
        SKColor aqua = Hex(0x4FC4C0), deep = Hex(0x246A78), white = Hex(0xFAFDFC), red = Hex(0xE8697A), cream = Hex(0xF4F0E4);
        // Cats, what else.
        void Cats(Brush b, int count, int seed) => b.Scatter(count, seed, (x, y, _) => b.Cat(x, y, 11, Hex(0x86DEDA)));
        var t = o.T;
        o.Begin();
        o.Top(cream, 1.138f, 0.88f, paint: b => b.Ribs(40, cream.Shade(0.94f)));
        t.Band(1.166f, 1.122f, 0.010f, o.A.Add(200, 40, b => { b.Fill(cream); b.Ribs(34, cream.Shade(0.90f), 2); }), 0.006f);
        o.Skirt(deep, Outfit.Flare(0.915f, 0.200f, 0.170f, 0.9f), 8, 0.010f, b => b.Hem(10, aqua));
        // Its stand-off of 0.030 makes the jacket look padded. The opening stays between 11 and 16
        // up to y = 1.04, almost closed, and then widens to 46 at the neck.
        o.Jacket(aqua, red, new(1.124f, 0.700f, 0.030f, 0.14f, (0.70f, 13), (0.90f, 11), (1.04f, 16), (1.124f, 46)), deep, 20, 9, b => Cats(b, 26, 4), rows: 13);
        // Painted once, before the loop, so both sleeves use the same picture in the atlas.
        var bag = o.A.Add(160, 190, b => { b.Fill(aqua, aqua.Shade(0.97f)); Cats(b, 9, 6); b.Hem(9, deep); });
        foreach (var s in Sides.Both)
        {
            // The padded shoulder piece is the widest of the three, at 0.022; the cream sleeve at
            // the wrist, at 0.004, stays close to the arm and shows inside the hanging sleeve.
            t.Sleeve(s, -0.045f, 0.075f, _ => 0.022f, o.Plain(aqua), Surface.Cloth, 16, 7);
            t.HangingSleeve(s, 0.265f, 0.034f, 0.030f, bag, o.Plain(red));
            t.Sleeve(s, 0.18f, 0.305f, _ => 0.004f, o.Plain(cream), Surface.Cloth, 10, 5);
        }
        // Placed at z = 0.112 to clear the thick jacket, and tied to the chest so that it moves
        // with the upper body.
        t.Bow(new(0, 0.985f, 0.112f), Matrix4x4.Identity, 0.036f, red, o.Chest, 1.6f);
        o.Tights(cream.Shade(0.95f), 0.22f, 0.08f);
        o.Boots(red, red.Shade(0.7f), white, 0.115f, 0.006f, thick: 0.014f);
    });
}
