using SkiaSharp;

namespace Tessin.World;

/// <summary>Writes pictures small and fast.</summary>
static class PictureFile
{
    /// <summary>A PNG. Colours are rounded to steps of two, which isn't seen and makes the file a third smaller.</summary>
    public static unsafe byte[] ToPng(this SKBitmap picture, bool round = true)
    {
        if (round)
        {
            var pixels = new Span<byte>((void*)picture.GetPixels(), picture.ByteCount);
            for (var i = 0; i < pixels.Length; i++)
                if ((i & 3) != 3 && (pixels[i] & 1) != 0 && pixels[i] < pixels[i | 3]) pixels[i]++;
        }
        using var map = picture.PeekPixels();
        using var data = map!.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 5));
        return data!.ToArray();
    }

    /// <summary>For pictures without clear parts: a sixth of the size of a PNG.</summary>
    public static byte[] ToJpeg(this SKBitmap picture, int quality = 90)
    {
        using var data = picture.Encode(SKEncodedImageFormat.Jpeg, quality);
        return data.ToArray();
    }

    /// <summary>A square part around a place, at another size.</summary>
    public static SKBitmap Cut(this SKBitmap picture, SKPoint middle, float side, int size)
    {
        // The part stays inside the picture.
        side = MathF.Min(side, picture.Width);
        float x = Math.Clamp(middle.X - side / 2, 0, picture.Width - side), y = Math.Clamp(middle.Y - side / 2, 0, picture.Height - side);
        var part = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var c = new SKCanvas(part);
        using var image = SKImage.FromBitmap(picture);
        c.DrawImage(image, SKRect.Create(x, y, side, side), new SKRect(0, 0, size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return part;
    }

    /// <summary>The picture on a ground of one colour, with a light from above.</summary>
    public static SKBitmap OnCard(this SKBitmap figure, SKColor color)
    {
        var card = new SKBitmap(figure.Info);
        using var c = new SKCanvas(card);
        using var ground = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(new(figure.Width * 0.4f, figure.Height * 0.25f), figure.Height,
                [color.Mix(SKColors.White, 0.78f), color.Mix(SKColors.White, 0.28f)], SKShaderTileMode.Clamp),
        };
        c.DrawPaint(ground);
        c.DrawBitmap(figure, 0, 0, SKSamplingOptions.Default);
        return card;
    }
}
