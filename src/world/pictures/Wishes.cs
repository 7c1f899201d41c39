/*
 * Letters the wish of each heroine who has a home in StorySteps on a transparent strip, and adds
 * it as a sprite under a path that holds her ten-digit id.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>What each heroine would like when the player is close to her, lettered for the strip above her.</summary>
static class Wishes
{
    const int width = 900, height = 176, size = 92;

    public static Step Step => new("wishes", output =>
    {
        foreach (var speaker in Singers.All.Where(s => s.Kind == Singers.Kind.Heroine))
        {
            if (StorySteps.HomeOf(speaker) is not { } home) continue;
            var file = Letter(home.Wish).ToPng();
            output.BuiltIn(b => b.AddSprite($"Textures/Communications/{speaker.Id:D10}/type_scrounge", file));
        }
    })
    { Data = ["heroines"], Code = ["pictures/Wishes", "pictures/Lettering"] };

    static SKBitmap Letter(string words)
    {
        var picture = new SKBitmap(width, height);
        using var c = new SKCanvas(picture);
        c.Clear(SKColors.Transparent);
        // The width passed is 900 - 40 = 860, so from a start at 20 the same 20 stays free at the
        // right.
        c.Write(words, 20, 118, size, width - 40, SKColors.White, Hex(0xB32D4E), 9);
        return picture;
    }
}
