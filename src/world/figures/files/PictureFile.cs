using SkiaSharp;

namespace Tessin.World;

/// Writes pictures small and fast.
static class PictureFile
{
    /// A PNG. Colours are rounded to steps of two, which isn't seen and makes the file a third smaller.
    public static unsafe byte[] ToPng(this SKBitmap picture, bool round = true)
    {
        if (round)
        {
            var pixels = new Span<byte>((void*)picture.GetPixels(), picture.ByteCount);
            for (int i = 0; i < pixels.Length; i++)
                if ((i & 3) != 3 && (pixels[i] & 1) != 0 && pixels[i] < pixels[i | 3]) pixels[i]++;
        }
        using var map = picture.PeekPixels();
        using var data = map!.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 5));
        return data!.ToArray();
    }
}
