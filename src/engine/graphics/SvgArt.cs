using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>Flat pictures drawn as SVG text. They are painted on other threads; whoever shows one first waits for it.</summary>
public static class SvgArt
{
    /// <summary>Larger ones get a texture of their own.</summary>
    const int largest = 1024;

    /// <summary>Where painted sprites are kept for the next start; none for tests.</summary>
    public static string? Cache { get; set; }

    /// <summary>A sprite as large as the drawing's width and height say. The margin lies outside the rectangle that shows it.</summary>
    public static Sprite Sprite(string svg, Border border = default, Border margin = default)
    {
        var (width, height) = ((int)Read(svg, " width=\""), (int)Read(svg, " height=\""));
        var (texture, x, y) = width > largest || height > largest
            ? (new Texture(width, height, new byte[width * height * 4]) { Filter = TextureFilter.Trilinear }, 0, 0)
            : Atlas.Take(width, height, sprite: true);
        return new(texture, new(x, y, width, height), new(0.5f), border) { Margin = margin, Painting = new(svg, texture, x, y, width, height) };
    }

    /// <summary>A drawing as a PNG file, stretched to a size.</summary>
    public static byte[] ToPng(string svg, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Paint(svg, surface.Canvas, width, height);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    internal static void Paint(string svg, SKCanvas canvas, int width, int height)
    {
        using var drawing = new SKSvg();
        var picture = drawing.FromSvg(svg) ?? throw new InvalidDataException($"This is no drawing: {svg[..Math.Min(100, svg.Length)]}");
        canvas.Scale(width / picture.CullRect.Width, height / picture.CullRect.Height);
        canvas.DrawPicture(picture);
        canvas.Flush();
    }

    static float Read(string svg, string attribute)
    {
        var from = svg.IndexOf(attribute, StringComparison.Ordinal) + attribute.Length;
        return float.Parse(svg.AsSpan(from, svg.IndexOf('"', from) - from), NumberStyles.Float);
    }
}

/// <summary>A sprite's picture on its way into its texture.</summary>
sealed unsafe class Painting
{
    readonly Task<byte[]> work;
    readonly Texture texture;
    readonly int x, y, width, height;

    public Painting(string svg, Texture texture, int x, int y, int width, int height)
    {
        this.texture = texture;
        this.x = x;
        this.y = y;
        this.width = width;
        this.height = height;
        work = Loadings.Run(() => SvgArt.Cache is { } folder ? Recall(folder, svg) : Paint(svg));
    }

    byte[] Paint(string svg)
    {
        var pixels = new byte[width * height * 4];
        fixed (byte* p = pixels)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)p);
            SvgArt.Paint(svg, surface.Canvas, width, height);
        }
        return pixels;
    }

    /// <summary>Takes the picture from the last start, if it is there and whole.</summary>
    byte[] Recall(string folder, string svg)
    {
        var file = Path.Combine(folder, Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(svg))));
        try
        {
            if (File.Exists(file))
            {
                var kept = new byte[width * height * 4];
                using var stream = new DeflateStream(File.OpenRead(file), CompressionMode.Decompress);
                stream.ReadExactly(kept);
                return kept;
            }
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            // One that can't be read is painted anew.
        }
        var pixels = Paint(svg);
        try
        {
            Directory.CreateDirectory(folder);
            // Whole or not at all: another start may be reading.
            var draft = $"{file}.{Environment.ProcessId}";
            using (var stream = new DeflateStream(File.Create(draft), CompressionLevel.Fastest)) stream.Write(pixels);
            File.Move(draft, file, true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The next start paints it again.
        }
        return pixels;
    }

    public void Finish()
    {
        try { texture.Update(x, y, width, height, work.GetAwaiter().GetResult()); }
        catch (Exception error) { Log.Exception(error); }
    }
}
