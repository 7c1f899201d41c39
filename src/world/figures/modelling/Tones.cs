/*
 * Makes opaque colours from 0xRRGGBB numbers and derives others from them, clamping computed
 * channels so that too large a factor saturates instead of wrapping round.
 */
using SkiaSharp;

namespace Tessin.World;

/// <summary>Colours and their relations.</summary>
static class Tones
{
    public static SKColor Hex(uint rgb) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);

    extension(SKColor c)
    {
        /// <summary>Darker below 1, lighter above.</summary>
        public SKColor Shade(float k) => new(Byte(c.Red * k), Byte(c.Green * k), Byte(c.Blue * k), c.Alpha);

        public SKColor Mix(SKColor other, float t) => new(
            Byte(c.Red + (other.Red - c.Red) * t), Byte(c.Green + (other.Green - c.Green) * t), Byte(c.Blue + (other.Blue - c.Blue) * t),
            Byte(c.Alpha + (other.Alpha - c.Alpha) * t));

        // Replaces the old alpha, not scales it: 0.5 gives 127.
        public SKColor Fade(float alpha) => c.WithAlpha(Byte(alpha * 255));
    }

    /// <summary>
    /// Cuts the fraction off.
    /// </summary>
    static byte Byte(float x) => (byte)Math.Clamp(x, 0, 255);
}
