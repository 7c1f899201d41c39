using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>
/// A point of a shape in tones: its depth, its tone (0 dark, 0.5 the colour itself, 1 white), and its height: the lowest dissolves first.
/// The depth becomes the picture's alpha, from which the shader draws a crisp edge at any size.
/// </summary>
readonly record struct Dab(float Depth, float Tone = 0.5f, float Height = 1);

/// <summary>Paints pictures for the shader "Tones": one sheet serves every colour. Frames stand side by side, row by row.</summary>
static class ToneSheet
{
    /// <summary>Pixels over which the edge is known.</summary>
    const float reach = 5;

    /// <param name="frame">gets the time from 0 to 1 and the point</param>
    /// <param name="flat">there are the three tones alone, with crisp borders</param>
    /// <param name="endless">pictures that follow on themselves from left to right</param>
    public static unsafe byte[] Paint(int columns, int rows, int width, int height, Func<float, Vector2, Dab> frame, bool flat, bool endless = false)
    {
        using var sheet = new SKBitmap(new SKImageInfo(columns * width, rows * height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var pixels = (byte*)sheet.GetPixels();
        int line = sheet.RowBytes, count = columns * rows;
        var pixel = 2f / Math.Min(width, height);
        var dabs = new Dab[sheet.Width * sheet.Height];
        Parallel.For(0, sheet.Height, y =>
        {
            for (var x = 0; x < sheet.Width; x++) dabs[y * sheet.Width + x] = frame(count == 1 ? 0 : (y / height * columns + x / width) / (count - 1f), Place(x, y));
        });
        Parallel.For(0, sheet.Height, y =>
        {
            for (var x = 0; x < sheet.Width; x++)
            {
                var (at, dab) = (Place(x, y), dabs[y * sheet.Width + x]);
                var tone = flat ? Blended(x, y) : dab.Tone;
                // Neighbours must not show at the edges.
                float room = Math.Min(endless ? 1 : 1 - MathF.Abs(at.X), 1 - MathF.Abs(at.Y)), cover = Math.Clamp(Math.Min(dab.Depth, room - reach / 2 * pixel) / pixel / reach + 0.5f, 0, 1);
                var p = pixels + y * line + x * 4;
                p[0] = Byte(tone * cover);
                p[1] = Byte(dab.Height * cover);
                p[2] = flat ? Byte(cover) : (byte)0;
                p[3] = Byte(cover);
            }
        });
        return sheet.ToPng(round: false);

        Vector2 Place(int x, int y) => new((x % width + 0.5f) / width * 2 - 1, 1 - (y % height + 0.5f) / height * 2);

        // Borders between tones need some pixels of slope, or close-ups show them as stairs.
        float Blended(int x, int y)
        {
            var (sum, left, top) = (0f, x - x % width, y - y % height);
            for (var v = -1; v <= 1; v++)
                for (var u = -1; u <= 1; u++)
                {
                    var across = endless ? (x + u + width) % width : Math.Clamp(x + u - left, 0, width - 1);
                    sum += (2 - Math.Abs(u)) * (2 - Math.Abs(v)) * dabs[(top + Math.Clamp(y + v - top, 0, height - 1)) * sheet.Width + left + across].Tone;
                }
            return sum / 16;
        }

        static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
    }

    /// <summary>Tones by depth: a dark edge, then the colour, then white.</summary>
    public static float Rim(float depth, float dark, float colour, float soft = 0.012f) =>
        0.5f * Field.Step(dark - soft, dark + soft, depth) + 0.5f * Field.Step(colour - soft, colour + soft, depth);
}
