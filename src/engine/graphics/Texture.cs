using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>`Mipmaps` takes the smaller copy that fits best, `Trilinear` a mixture of two: softer, and nearly twice the work.</summary>
public enum TextureFilter { Point, Bilinear, Trilinear, Mipmaps }

public enum TextureWrap { Clamp, Repeat }

/// <summary>
/// A picture. Its size is known at once; the pixels are unpacked when they are needed and go to the graphics card when it
/// is first drawn, so that everything works without a window too. Colours are premultiplied, the first row is the top.
/// </summary>
public unsafe class Texture
{
    /// <summary>What every graphics card takes, in pixels along a side.</summary>
    public const int LargestSize = 8192;

    readonly byte[]? file;
    /// <summary>Not the collector's own: such large arrays would leave it with holes.</summary>
    SKBitmap? pixels;
    readonly Lock unpacking = new();
    TextureFilter filter = TextureFilter.Bilinear;
    TextureWrap wrap;

    /// <summary>An empty texture that is filled by `Update`.</summary>
    public Texture(int width, int height) => (Width, Height) = (width, height);

    /// <summary>From premultiplied RGBA bytes.</summary>
    public Texture(int width, int height, byte[] rgba) : this(width, height)
    {
        if (rgba.Length != width * height * 4) throw new ArgumentException($"{width} x {height} pixels need {width * height * 4} bytes, not {rgba.Length}.");
        rgba.CopyTo(Bytes(pixels = new(Info)));
    }

    /// <summary>
    /// From a PNG, JPEG or WebP file. The name appears in errors. It is as a rule shown smaller than it was drawn, where
    /// thin lines would be dotted without smaller copies.
    /// </summary>
    public Texture(byte[] file, string name = "")
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException($"'{name}' is not a picture, or it is damaged.");
        (Width, Height, Name) = (codec.Info.Width, codec.Info.Height, name);
        // A small file can claim more pixels than there is memory.
        if (Math.Max(Width, Height) > LargestSize) throw new InvalidDataException($"'{name}' has {Width} x {Height} pixels, which is too large.");
        (this.file, filter) = (file, TextureFilter.Trilinear);
    }

    public string Name { get; set; } = "";
    public int Width { get; }
    public int Height { get; }

    /// <summary>Known once the pixels have been unpacked.</summary>
    public bool IsDamaged { get; private set; }

    public TextureFilter Filter
    {
        get => filter;
        set
        {
            filter = value;
            Gpu.Refresh(this);
        }
    }

    public TextureWrap Wrap
    {
        get => wrap;
        set
        {
            wrap = value;
            Gpu.Refresh(this);
        }
    }

    /// <summary>The number on the graphics card, 0 before the first drawing.</summary>
    internal uint Id { get; set; }

    SKImageInfo Info => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);

    static Span<byte> Bytes(SKBitmap pixels) => new((void*)pixels.GetPixels(), pixels.ByteCount);

    /// <summary>Unpacks the pixels for the first drawing. Loaders call it on a worker thread, so that nobody waits then.</summary>
    public void Prepare()
    {
        lock (unpacking)
            if (Id == 0) Unpack();
    }

    /// <summary>Whoever comes while another thread is at it waits for the same pixels.</summary>
    SKBitmap? Unpack()
    {
        lock (unpacking) return pixels ??= Decode();
    }

    /// <summary>The colour at a pixel, counted from the upper left corner; clear outside.</summary>
    public Color GetPixel(int x, int y)
    {
        if (x < 0 || y < 0 || x >= Width || y >= Height || Unpack() is not { } all) return Color.Clear;
        var data = Bytes(all);
        var at = (y * Width + x) * 4;
        var alpha = data[at + 3];
        return alpha == 0 ? Color.Clear : new((float)data[at] / alpha, (float)data[at + 1] / alpha, (float)data[at + 2] / alpha, alpha / 255f);
    }

    /// <summary>Replaces a part of the picture, given as premultiplied RGBA bytes.</summary>
    public void Update(int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (pixels != null)
            for (var row = 0; row < height; row++) rgba.Slice(row * width * 4, width * 4).CopyTo(Bytes(pixels)[(((y + row) * Width + x) * 4)..]);
        Gpu.Update(this, x, y, width, height, rgba);
    }

    /// <summary>As a PNG file.</summary>
    public byte[] ToPng()
    {
        using var data = Unpack()!.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>For the graphics card.</summary>
    internal ReadOnlySpan<byte> Pixels => Unpack() is { } all ? Bytes(all) : new byte[Width * Height * 4];

    /// <summary>The pixels of a file can be unpacked again, so they aren't kept once the card has them.</summary>
    internal void Forget()
    {
        if (file == null) return;
        pixels?.Dispose();
        pixels = null;
    }

    SKBitmap? Decode()
    {
        if (file == null) return null;
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        var result = new SKBitmap(Info);
        IsDamaged = codec.GetPixels(Info, result.GetPixels()) != SKCodecResult.Success;
        if (IsDamaged) Log.Error($"The picture '{Name}' is damaged.");
        return result;
    }

    /// <summary>Gives the memory back at once. Only for pictures that nobody draws any more; the others follow by themselves.</summary>
    public void Free()
    {
        pixels?.Dispose();
        pixels = null;
        Unload();
    }

    void Unload()
    {
        var id = Id;
        Id = 0;
        if (id != 0) Gpu.Later(() => Rlgl.UnloadTexture(id));
    }

    ~Texture() => Unload();
}
