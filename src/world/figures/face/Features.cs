namespace Tessin.World;

enum LidKind { Open, Soft, Happy, Tight }

/// The lids of one eye. Open = how far, Low = how far the lower lid is raised, Tilt = more at the outer corner.
readonly record struct Lids(LidKind Kind, float Open = 1, float Low = 0, float Tilt = 0, float Sharp = 0);

/// A brow: its height, its inner end (up = worried, down = angry) and its arch.
readonly record struct Brow(float Raise, float Inner = 0, float Arch = 1);

enum MouthKind { Smile, Flat, Frown, Pout, Small, Laugh, Grin, Cat, Wave, Gentle, Smug, A, I, U, E, O, Bite }

/// Pictures of the eyes: from the usual ones to those that a comic would draw.
enum IrisKind { Normal, Bright, Moved, Sparkling, Star, Blank, Fierce, Melting, Spiral, Dot, Heart, Small, Tearful }

/// The sheets that a face is put together from: an expression names a cell of each. The order is that of the cells.
static class Features
{
    public static readonly Lids[] Lids =
    [
        new(LidKind.Open),                                // 0 usual
        new(LidKind.Open, 0.82f, 0.07f),                  // 1 gentle
        new(LidKind.Open, 0.88f, 0.05f, 4, 0.8f),         // 2 determined
        new(LidKind.Open, 0.80f, 0.06f, 6.5f, 1.5f),      // 3 angry
        new(LidKind.Open, 0.76f, 0.02f, -4.5f),           // 4 sad
        new(LidKind.Happy),                               // 5
        new(LidKind.Open, 0.80f, 0.04f, -2),              // 6 shy
        new(LidKind.Open, 1.14f, -0.04f),                 // 7 surprised
        new(LidKind.Soft),                                // 8 closed
        new(LidKind.Soft, Tilt: -5),                      // 9 closed and sad
        new(LidKind.Tight),                               // 10 squeezed
        new(LidKind.Open, 0.50f, 0.05f),                  // 11 half closed
        new(LidKind.Open, 0.62f, 0.05f, 2),               // 12 doubting
        new(LidKind.Open, 0.92f, 0.10f, -1),              // 13 delighted
    ];

    public static readonly Brow[] Brows =
    [
        new(1, 0, 1.15f),       // 0 usual
        new(1, 1, 1.2f),        // 1 gentle
        new(-2, -7, 0.85f),     // 2 determined
        new(-5, -13, 0.75f),    // 3 angry
        new(0.5f, 8, 0.5f),     // 4 sad
        new(2.5f, 0, 1.25f),    // 5 happy
        new(1, 4, 0.8f),        // 6 shy
        new(6, 1, 1.5f),        // 7 surprised
        new(-2, 4, 0.5f),       // 8 in pain
        new(-1, -2, 0.5f),      // 9 doubting
        new(5, 3, 1.1f),        // 10 moved
    ];

    public static int Index(this MouthKind mouth) => (int)mouth;
}

/// What a face shows: cells for her left and right eye, the size of the irises, the mouth.
sealed record Expression(int Lid, int Brow, MouthKind Mouth = MouthKind.Smile, float IrisScale = 1, bool Cheek = false, bool Tears = false,
    IrisKind Iris = IrisKind.Normal)
{
    /// Her right eye, when it does something else.
    public int? LidR { get; init; }
    public int? BrowR { get; init; }

    public static readonly Expression
        Neutral = new(0, 0),
        Gentle = new(1, 1),
        Smile = new(5, 5, MouthKind.Laugh, Cheek: true),
        Surprised = new(7, 7, MouthKind.O, 0.80f),
        Sad = new(4, 4, MouthKind.Frown, Tears: true),
        Determined = new(2, 2, MouthKind.Flat, 0.96f),
        Angry = new(3, 3, MouthKind.Frown, 0.92f),
        Shout = new(2, 3, MouthKind.A, 0.88f),
        Wink = new(0, 5, MouthKind.Cat) { LidR = 5 },
        Shy = new(6, 6, MouthKind.Wave, Cheek: true),
        Pain = new(10, 8, MouthKind.I),
        Delight = new(13, 5, MouthKind.Laugh, 1.04f, Iris: IrisKind.Bright),
        Asleep = new(8, 1),
        Proud = new(12, 5, MouthKind.Smug);

    /// What it sets on the face's material.
    public IEnumerable<(string Name, float[] Value)> Values()
    {
        yield return ("lidCells", [.. Cells(Sheet.Lids, Lid, LidR ?? Lid)]);
        yield return ("browCells", [.. Cells(Sheet.Brows, Brow, BrowR ?? Brow)]);
        yield return ("mouthCell", [.. Cells(Sheet.Mouths, (int)Mouth)]);
        yield return ("irisCell", [.. Cells(Sheet.Irises, (int)Iris)]);
        yield return ("irisScale", [IrisScale]);
        yield return ("cheek", [Cheek ? 1 : 0]);
        yield return ("tears", [Tears ? 1 : 0]);

        static IEnumerable<float> Cells(Sheet sheet, params int[] cells) => cells.Select(sheet.Cell).SelectMany(c => (float[])[c.X, c.Y]);
    }

    /// The eyes of a family of `EyeType` values; 0 and 1 are the usual ones.
    public static readonly Expression[] Families =
    [
        Neutral, Neutral, new(1, 1), new(2, 2, IrisScale: 0.96f), new(4, 4), new(5, 5), new(6, 6), new(6, 4), new(2, 9), new(3, 3, IrisScale: 0.92f),
        new(7, 7, IrisScale: 0.80f),
        new(9, 4), new(8, 4), Wink, new(10, 8), new(10, 3), new(1, 5, IrisScale: 1.04f), new(13, 10, IrisScale: 1.06f), new(13, 1), new(6, 6, IrisScale: 1.04f),
        new(6, 10), new(11, 6), new(6, 4, IrisScale: 1.06f), new(11, 9),
    ];

    /// The mouths of a family of `MouthType` values.
    public static readonly MouthKind[] Mouths =
    [
        MouthKind.Smile, MouthKind.Flat, MouthKind.Smile, MouthKind.Laugh, MouthKind.Grin, MouthKind.Frown, MouthKind.Pout, MouthKind.Small, MouthKind.Cat,
        MouthKind.Smug, MouthKind.O, MouthKind.Wave, MouthKind.Bite, MouthKind.Cat,
    ];
}
