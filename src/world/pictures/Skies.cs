using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>
/// The views around the fields, twice as wide as high, by the fields' numbers. The first one is seen while a great attack
/// runs; the last ones stand over home by day, in the evening and at night.
/// </summary>
static class Skies
{
    const int width = 1024;

    public const int Count = 14, HomeDay = 12, HomeEvening = 13, HomeNight = 14;

    /// <summary>Both halves mirror each other, so that the ends meet.</summary>
    public static SKBitmap Paint(int number)
    {
        var picture = new SKBitmap(width, width / 2, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var c = new SKCanvas(picture);
        foreach (var side in Sides.Both)
        {
            c.Save();
            c.Translate(width / 2, 0);
            c.Scale(side * width / 2 / Scenery.W, width / 2 / Scenery.W);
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
        // Morning.
        2 or HomeDay => Rise(s, Hex(0xA8D890), (-1, 0xFFF8E4), (4, 0xD8F0FA), (12, 0x9CD4F8), (30, 0x58AAF0), (90, 0x3A80DC)).Veils(3, SKColors.White),
        // Copper dusk between chimneys.
        3 => Rise(s, Hex(0x8A5A50), (-1, 0xFFE2A0), (5, 0xFFC488), (13, 0xF09A84), (28, 0xA8709C), (90, 0x5A4A88)).Veils(4, Hex(0xFFE4C8)),
        // A clear night.
        4 => Rise(s, Hex(0x2C2A58), (-1, 0x9A7AB8), (5, 0x6A5CAC), (14, 0x403F8C), (34, 0x20245E), (90, 0x0E1240)).Stars(170, Hex(0xFFF6DC), 0.47f),
        // Late afternoon over ripe fields.
        5 => Rise(s, Hex(0xD8B868), (-1, 0xFFF0C0), (5, 0xFFE6B8), (13, 0xD8E4D8), (28, 0x8CC4E8), (90, 0x4C94D8)).Veils(4, Hex(0xFFF8E8)),
        // No sky at all: lamps under a vault.
        6 => Rise(s, Hex(0x3C2A2C), (-1, 0x8A5E48), (12, 0x5E4044), (40, 0x3A2A3C), (90, 0x241C30)).Bokeh(30, 80, 420, 9, Hex(0xFFD89A)),
        // Above the clouds.
        7 => Rise(s, Hex(0xF8DCE8), (-3, 0xFFF0E4), (4, 0xFFD8DC), (12, 0xD8C8F4), (28, 0x94B0F4), (90, 0x4C70D8)).Veils(4, Hex(0xFFF4F8)),
        // Green gloom of the deep wood.
        8 => Rise(s, Hex(0x3E6E4C), (-1, 0xE8F4B0), (8, 0xB4DC98), (22, 0x74B484), (50, 0x3E8468), (90, 0x2A6458)),
        // Night over the market.
        9 => Rise(s, Hex(0x3A2850), (-1, 0xC8708C), (5, 0x8A4E8C), (14, 0x503A80), (34, 0x2A2460), (90, 0x141440)).Stars(120, Hex(0xFFF0D8), 0.45f),
        // Thin cold air.
        10 => Rise(s, Hex(0xD4E4F4), (-1, 0xF4F8FC), (4, 0xD0E8FA), (12, 0x94C6F2), (28, 0x5096E4), (90, 0x2A60BC)).Veils(3, SKColors.White),
        // Sunset over water.
        11 => Rise(s, Hex(0xA87090), (-1, 0xFFF0A8), (3, 0xFFCC88), (9, 0xFF9C80), (18, 0xD07C9C), (36, 0x7C62A8), (90, 0x3C3C80)).Veils(5, Hex(0xFFC8A8)),
        HomeEvening => Rise(s, Hex(0xC89078), (-1, 0xFFE8A8), (5, 0xFFC890), (14, 0xF49C8C), (30, 0xA880B4), (90, 0x5C58A0)).Veils(4, Hex(0xFFDCC0)),
        _ => Rise(s, Hex(0x2C2A54), (-1, 0x7868A8), (6, 0x504C98), (18, 0x2C3078), (90, 0x10143C)).Stars(150, Hex(0xFFF6DC), 0.47f),
    };

    /// <summary>Colours by the height over the horizon, in degrees; near it most is seen.</summary>
    static Scenery Rise(Scenery s, SKColor ground, params (float Up, int Color)[] steps)
    {
        const float horizon = Scenery.W / 2, degree = Scenery.W / 180;
        var (colors, places) = (new SKColor[steps.Length + 2], new float[steps.Length + 2]);
        for (var i = 0; i < steps.Length; i++) (colors[^(i + 3)], places[^(i + 3)]) = (Hex((uint)steps[i].Color), (horizon - steps[i].Up * degree) / Scenery.W);
        colors[^2] = ground;
        places[^2] = 0.55f;
        colors[^1] = ground;
        places[^1] = 1;
        using var paint = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Scenery.W), colors, places, SKShaderTileMode.Clamp), IsDither = true };
        s.Canvas.DrawPaint(paint);
        return s;
    }

    extension(Scenery s)
    {
        /// <summary>Thin streaks high up.</summary>
        Scenery Veils(int count, SKColor color) => s.Soft(9, b =>
        {
            for (var i = 0; i < count * 5; i++)
            {
                float x = (i * 197 % 720), y = 170 + i * 61 % 130;
                using var paint = new SKPaint { Color = color.Fade(0.30f), IsAntialias = true };
                b.Canvas.DrawOval(x, y, 70 + i * 37 % 90, 4 + i * 5 % 8, paint);
            }
        });
    }
}
