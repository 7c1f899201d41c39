namespace Tessin.World;

/// <summary>
/// What the game's numbers for eyes and mouths look like: a hundred for each family, in it variants 1 to 3. Each variant goes
/// further than the one before, or shows another side of the same mood.
/// </summary>
static class Moods
{
    public static readonly Expression[][] Eyes =
    [
        [new(0, 0)],
        [new(0, 0), new(13, 1), new(1, 0)],                                                                        // 1 usual
        [new(1, 1), new(17, 1), new(18, 1)],                                                                       // 2 gentle
        [new(2, 2, IrisScale: 0.96f), new(2, 11) { BrowR = 2 }, new(18, 11) { BrowR = 2 }],                        // 3 determined
        [new(4, 4), new(16, 13), new(9, 4)],                                                                       // 4 sad
        [new(5, 5), new(17, 10), new(5, 1)],                                                                       // 5 laughing
        [new(6, 6), new(14, 13, IrisScale: 0.84f), new(10, 6)],                                                    // 6 embarrassed
        [new(17, 4), new(5, 4), new(11, 13)],                                                                      // 7 a pained smile
        [new(12, 9), new(12, 2), new(8, 2)],                                                                       // 8 out of humour
        [new(3, 3, IrisScale: 0.88f), new(15, 12, IrisScale: 0.80f), new(10, 12)],                                 // 9 angry
        [new(7, 7, IrisScale: 0.72f), new(7, 13, IrisScale: 0.56f), new(14, 7, IrisScale: 0.86f)],                 // 10 surprised
        [new(16, 13, IrisScale: 1.04f), new(9, 13), new(4, 13)],                                                   // 11 in tears
        [new(9, 4), new(10, 13), new(8, 4)],                                                                       // 12 crying
        [new(13, 5) { LidR = 5 }, new(0, 11) { LidR = 17 }, new(18, 11) { LidR = 8, BrowR = 2 }],                  // 13 wink
        [new(10, 8), new(9, 8), new(14, 8, IrisScale: 0.70f)],                                                     // 14 hit
        [new(10, 3), new(12, 8), new(9, 3)],                                                                       // 15 in agony
        [new(1, 10, IrisScale: 1.06f), new(13, 10, IrisScale: 1.08f), new(17, 10)],                                // 16 in love
        [new(13, 10, IrisScale: 1.10f), new(16, 10, IrisScale: 1.08f), new(5, 10)],
        [new(18, 1), new(11, 1), new(8, 1)],
        [new(6, 6, IrisScale: 1.04f), new(16, 6, IrisScale: 1.06f), new(9, 6)],
        [new(6, 10), new(14, 10), new(17, 6)],
        [new(11, 6), new(6, 13), new(8, 6)],
        [new(16, 6, IrisScale: 1.06f), new(4, 10), new(9, 10)],
        [new(11, 9), new(12, 9) { BrowR = 11 }, new(11, 0)],                                                       // 23 half closed
    ];

    public static readonly MouthKind[][] Mouths =
    [
        [MouthKind.Smile],
        [MouthKind.Flat, MouthKind.Small, MouthKind.Pout],                 // 1 straight
        [MouthKind.Smile, MouthKind.Gentle, MouthKind.Bliss],              // 2 smile
        [MouthKind.Laugh, MouthKind.Joy, MouthKind.Bliss],                 // 3 laugh
        [MouthKind.Grin, MouthKind.Laugh, MouthKind.Pout],                 // 4 grin; the third is discontent
        [MouthKind.Shout, MouthKind.Clench, MouthKind.Frown],              // 5 anger
        [MouthKind.Frown, MouthKind.Sob, MouthKind.Peep],                  // 6 sorrow
        [MouthKind.Small, MouthKind.Bliss, MouthKind.Wave],                // 7 love
        [MouthKind.Gentle, MouthKind.Smile, MouthKind.Cat],                // 8 gentle; the third is a cat's
        [MouthKind.Smug, MouthKind.Cat, MouthKind.Smug],                   // 9 smug
        [MouthKind.Gasp, MouthKind.O, MouthKind.Peep],                     // 10 amazed
        [MouthKind.Wave, MouthKind.Bite, MouthKind.Peep],                  // 11 tense
        [MouthKind.Bite],
        [MouthKind.Bliss, MouthKind.Cat, MouthKind.Laugh],                 // 13 smile to a wink
    ];

    public static readonly (int Type, IrisKind Iris)[] Pupils = [(1, IrisKind.Bright), (2, IrisKind.Moved), (3, IrisKind.Sparkling), (4, IrisKind.Star),
        (101, IrisKind.Blank), (102, IrisKind.Fierce), (103, IrisKind.Melting), (105, IrisKind.Spiral), (106, IrisKind.Dot), (107, IrisKind.Small),
        (108, IrisKind.Heart)];

    /// <summary>The whole face that the game's numbers stand for.</summary>
    public static Expression Of(int eyes, int mouth, int pupils) =>
        Find(Eyes, eyes) with { Mouth = Find(Mouths, mouth), Iris = Pupils.FirstOrDefault(p => p.Type == pupils).Iris };

    static T Find<T>(T[][] families, int number)
    {
        var variants = families[number / 100];
        return variants[Math.Clamp(number % 100 - 1, 0, variants.Length - 1)];
    }
}
