using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// A point of a shape in tones: its depth, its tone (0 dark, 0.5 the colour itself, 1 white), and its height: the lowest dissolves first.
/// The depth becomes the picture's alpha, from which the shader draws a crisp edge at any size.
readonly record struct Dab(float Depth, float Tone = 0.5f, float Height = 1);

/// Paints pictures for the shader "Tones": one sheet serves every colour. Frames stand side by side, row by row.
static class ToneSheet
{
    /// Pixels over which the edge is known.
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
        Parallel.For(0, rows * height, y =>
        {
            for (var x = 0; x < columns * width; x++)
            {
                var number = y / height * columns + x / width;
                var at = new Vector2((x % width + 0.5f) / width * 2 - 1, 1 - (y % height + 0.5f) / height * 2);
                var dab = frame(count == 1 ? 0 : number / (count - 1f), at);
                // Neighbours must not show at the edges.
                float room = Math.Min(endless ? 1 : 1 - MathF.Abs(at.X), 1 - MathF.Abs(at.Y)), cover = Math.Clamp(Math.Min(dab.Depth, room - reach / 2 * pixel) / pixel / reach + 0.5f, 0, 1);
                var p = pixels + y * line + x * 4;
                (p[0], p[1], p[2], p[3]) = (Byte(dab.Tone * cover), Byte(dab.Height * cover), flat ? Byte(cover) : (byte)0, Byte(cover));
            }
        });
        return sheet.ToPng(round: false);

        static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
    }

    /// Tones by depth: a dark edge, then the colour, then white.
    public static float Rim(float depth, float dark, float colour, float soft = 0.012f) =>
        0.5f * Field.Step(dark - soft, dark + soft, depth) + 0.5f * Field.Step(colour - soft, colour + soft, depth);
}
