using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// The views around a battlefield, twice as wide as high. The first one is seen while a great attack runs.
static class Skies
{
    const int Width = 1024;

    public const int Count = 7;

    /// Both halves mirror each other, so that the ends meet.
    public static SKBitmap Paint(int number)
    {
        var picture = new SKBitmap(Width, Width / 2, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var c = new SKCanvas(picture);
        foreach (int side in Sides.Both)
        {
            c.Save();
            c.Translate(Width / 2, 0);
            c.Scale(side * Width / 2 / Scenery.W, Width / 2 / Scenery.W);
            c.ClipRect(new(0, 0, Scenery.W, Scenery.W));
            Add(new(c, Scenery.W, number) { Depth = 0.5f }, number);
            c.Restore();
        }
        return picture;
    }

    static Scenery Add(Scenery s, int number) => number switch
    {
        1 => s.Sky(Hex(0x1A0E44), Hex(0x6A2C9C), Hex(0xF07AB0), Hex(0x6A2C9C), Hex(0x1A0E44)).Rays(0, 360, Hex(0xFFC8EC), 0.5f, 14, -80, 80).Stars(150, Hex(0xFFF0FF), 1)
            .Bokeh(18, 60, 660, 24, Hex(0xFFB0E0), Hex(0xA8C0FF)),
        2 => Day(s, Hex(0x4C9FE8), Hex(0xD4F0FC), Hex(0x8CC88A)),
        3 => s.Sky(Hex(0x4A3450), Hex(0xA8705A), Hex(0xE8B070), Hex(0x7A5044)).Bokeh(26, 60, 420, 16, Hex(0xFFE0A0)),
        4 => s.Sky(Hex(0x0E1440), Hex(0x34387E), Hex(0x7A5C9E), Hex(0x2C2654)).Stars(170, Hex(0xFFF6DC), 0.48f).Moon(0, 170, 46, Hex(0xFFF3C8)),
        5 => Day(s, Hex(0x6CB8F0), Hex(0xFFF0D0), Hex(0xC8C070)),
        6 => s.Sky(Hex(0x2E2034), Hex(0x6E4A3C), Hex(0xA8784E), Hex(0x3C2A2C)).Bokeh(30, 80, 500, 14, Hex(0xFFD89A)),
        _ => Day(s, Hex(0x3C78D8), Hex(0xFFD8C8), Hex(0xB8A8C8)),
    };

    static Scenery Day(Scenery s, SKColor high, SKColor low, SKColor ground) => s.Sky(high, low, low.Mix(ground, 0.5f), ground)
        .Soft(4, b => b.Clouds(270, 44, SKColors.White, high.Mix(SKColors.White, 0.7f), 6));
}
