namespace Tessin.World;

enum LidKind { Open, Soft, Happy, Tight }

/// <summary>The lids of one eye. Open = how far, Low = how far the lower lid is raised, Tilt = more at the outer corner.</summary>
readonly record struct Lids(LidKind Kind, float Open = 1, float Low = 0, float Tilt = 0, float Sharp = 0);

/// <summary>A brow: its height, its inner end (up = worried, down = angry) and its arch.</summary>
readonly record struct Brow(float Raise, float Inner = 0, float Arch = 1);

enum MouthKind { Smile, Flat, Frown, Pout, Small, Laugh, Grin, Cat, Wave, Gentle, Smug, A, I, U, E, O, Bite, Joy, Bliss, Gasp, Shout, Sob, Clench, Peep }

/// <summary>Pictures of the eyes: from the usual ones to those that a comic would draw.</summary>
enum IrisKind { Normal, Bright, Moved, Sparkling, Star, Blank, Fierce, Melting, Spiral, Dot, Heart, Small, Tearful }

/// <summary>The sheets that a face is put together from: an expression names a cell of each. The order is that of the cells.</summary>
static class Features
{
    public static readonly Lids[] Lids =
    [
        new(LidKind.Open),                                // 0 usual
        new(LidKind.Open, 0.84f, 0.09f),                  // 1 gentle
        new(LidKind.Open, 0.86f, 0.05f, 4.5f, 1),         // 2 determined
        new(LidKind.Open, 0.72f, 0.10f, 8, 2),            // 3 angry
        new(LidKind.Open, 0.74f, 0.02f, -7),              // 4 sad
        new(LidKind.Happy),                               // 5
        new(LidKind.Open, 0.70f, 0.08f, -3.5f),           // 6 shy
        new(LidKind.Open, 1.20f, -0.06f),                 // 7 surprised
        new(LidKind.Soft),                                // 8 closed
        new(LidKind.Soft, Tilt: -8),                      // 9 closed and sad
        new(LidKind.Tight),                               // 10 squeezed
        new(LidKind.Open, 0.46f, 0.05f),                  // 11 half closed
        new(LidKind.Open, 0.58f, 0.08f, 3),               // 12 doubting
        new(LidKind.Open, 1.02f, 0.16f, -1),              // 13 delighted
        new(LidKind.Open, 1.10f, 0.04f, -6),              // 14 frightened
        new(LidKind.Open, 0.56f, 0.12f, 10, 2.6f),        // 15 furious
        new(LidKind.Open, 0.92f, 0.14f, -7),              // 16 close to tears
        new(LidKind.Happy, 0.62f),                        // 17 smiling to herself
        new(LidKind.Open, 0.66f, 0.14f, 1),               // 18 knowing
    ];

    public static readonly Brow[] Brows =
    [
        new(0, 0, 1.10f),       // 0 usual
        new(1, 2, 1.20f),       // 1 gentle
        new(-4, -7, 0.70f),     // 2 determined
        new(-6, -12, 0.40f),    // 3 angry
        new(1, 10, 0.20f),      // 4 sad
        new(5, 0, 1.45f),       // 5 happy
        new(2, 7, 0.60f),       // 6 shy
        new(11, 1, 1.60f),      // 7 surprised
        new(-3, 6, 0.10f),      // 8 in pain
        new(-3, -3, 0.30f),     // 9 doubting
        new(7, 7, 0.90f),       // 10 moved
        new(9, -2, 1.35f),      // 11 raised in play
        new(-7, -16, 0.30f),    // 12 furious
        new(7, 13, 0.40f),      // 13 frightened
    ];
}

/// <summary>What a face shows: cells for her left and right eye, the size of the irises, the mouth.</summary>
sealed record Expression(int Lid, int Brow, MouthKind Mouth = MouthKind.Smile, float IrisScale = 1, bool Cheek = false, bool Tears = false,
    IrisKind Iris = IrisKind.Normal)
{
    /// <summary>Her right eye, when it does something else.</summary>
    public int? LidR { get; init; }
    public int? BrowR { get; init; }

    public static readonly Expression
        Neutral = new(0, 0),
        Gentle = new(1, 1, MouthKind.Gentle),
        Smile = new(5, 5, MouthKind.Joy, Cheek: true),
        Surprised = new(7, 7, MouthKind.Gasp, 0.70f),
        Sad = new(4, 4, MouthKind.Frown, Tears: true),
        Determined = new(2, 2, MouthKind.Flat, 0.96f),
        Angry = new(3, 3, MouthKind.Frown, 0.88f),
        Shout = new(2, 3, MouthKind.Shout, 0.86f),
        Wink = new(13, 5, MouthKind.Bliss) { LidR = 5 },
        Shy = new(6, 6, MouthKind.Wave, Cheek: true),
        Pain = new(10, 8, MouthKind.Clench),
        Delight = new(13, 5, MouthKind.Laugh, 1.04f, Iris: IrisKind.Bright),
        Asleep = new(8, 1),
        Proud = new(18, 11, MouthKind.Smug) { BrowR = 2 };

    /// <summary>What it sets on the face's material.</summary>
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
}
