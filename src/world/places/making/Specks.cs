/*
 * Paints the small sprites that a Flight names, each by its own function on a clear square of 64,
 * and returns them as PNG. They are white or pale so that the flight's tints come through.
 */
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Pictures of the small things that fly about; the air of a place tints them.</summary>
static class Specks
{
    const int size = 64;

    /// <summary>
    /// The keys are what a Flight gives as its Sprite; a name that isn't here makes Paint throw.
    /// The middle of each picture is 32, 32.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action<Brush>> All = new Dictionary<string, Action<Brush>>
    {
        ["petal"] = b => { b.Petal(32, 32, 30, 15, 27, SKColors.White); b.Petal(38, 30, 30, 5, 20, Hex(0xE8D4E0)); },
        ["leaf"] = b =>
        {
            b.Petal(32, 32, 35, 12, 28, SKColors.White);
            b.Line(17, 53, 46, 12, Hex(0xC8C8B8), 3);
        },
        ["mote"] = b => Soft(b, 32),
        ["spark"] = b =>
        {
            // The glow goes down first, so that the bright core lies on top.
            Soft(b, 30, 0.5f);
            b.Dot(32, 32, 9, 9, SKColors.White);
        },
        ["flake"] = b => { Soft(b, 30, 0.35f); b.Dot(32, 32, 15, 15, SKColors.White.Fade(0.9f)); },
        ["glint"] = b => b.Star(32, 32, 30, SKColors.White),
        ["page"] = b =>
        {
            b.Shape(SKColors.White, new(10, 18), new(46, 8), new(56, 44), new(20, 56));
            // Each line of writing starts 7 lower and 2 further right, along the page's slant.
            for (var i = 0; i < 4; i++) b.Line(18 + i * 2, 24 + i * 7,
            44 + i * 2, 16 + i * 7, Hex(0xB8A890), 2);
        },
    };

    public static byte[] Paint(string name)
    {
        using var picture = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        All[name](new(canvas, size, size));
        return picture.ToPng();
    }

    /// <summary>
    /// The radius must not pass 32, half the picture, or the glow would be cut off at the square's
    /// edges. Beyond the radius the last colour goes on, which is fully clear.
    /// </summary>
    static void Soft(Brush b, float radius, float strength = 1)
    {
        using var paint = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(new(32, 32), radius,
            [SKColors.White.Fade(strength), SKColors.White.Fade(strength * 0.35f), SKColors.White.Fade(0)], [0, 0.45f, 1], SKShaderTileMode.Clamp)
        };
        b.Canvas.DrawPaint(paint);
    }
}
