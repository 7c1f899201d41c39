using System.Collections.Concurrent;
using Raylib_cs;

namespace Engine;

/// The graphics card, as far as we use it. Without a window nothing here does anything.
static unsafe class Gpu
{
    static readonly ConcurrentQueue<(uint Texture, uint Frame, uint Depth)> forgotten = new();

    /// True between the window's opening and its closing.
    public static bool Ready { get; set; }

    /// The texture's number, after sending its pixels at the first call.
    public static uint Use(Texture texture)
    {
        if (texture.Id != 0 || !Ready) return texture.Id;
        if (texture is RenderTexture target) return target.Create();
        var pixels = texture.TakePixels() ?? new byte[texture.Width * texture.Height * 4];
        fixed (byte* p = pixels) texture.Id = Rlgl.LoadTexture(p, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        Refresh(texture);
        return texture.Id;
    }

    public static void Update(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (!Ready) return;
        var id = Use(texture);
        fixed (byte* p = rgba) Rlgl.UpdateTexture(id, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, p);
        if (texture.Filter == TextureFilter.Trilinear) Refresh(texture);
    }

    /// Applies filter and wrapping.
    public static void Refresh(Texture texture)
    {
        if (texture.Id == 0 || !Ready) return;
        const int wrapS = 0x2802, wrapT = 0x2803, larger = 0x2800, smaller = 0x2801;
        const int nearest = 0x2600, linear = 0x2601, mipmaps = 0x2703, repeat = 0x2901, clamp = 0x812F;
        if (texture.Filter == TextureFilter.Trilinear)
        {
            int levels;
            Rlgl.GenTextureMipmaps(texture.Id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        }
        var filter = texture.Filter == TextureFilter.Point ? nearest : linear;
        Rlgl.TextureParameters(texture.Id, larger, filter);
        Rlgl.TextureParameters(texture.Id, smaller, texture.Filter == TextureFilter.Trilinear ? mipmaps : filter);
        var wrap = texture.Wrap == TextureWrap.Repeat ? repeat : clamp;
        Rlgl.TextureParameters(texture.Id, wrapS, wrap);
        Rlgl.TextureParameters(texture.Id, wrapT, wrap);
    }

    /// Called on any thread; the memory comes free before the next frame.
    public static void Forget(uint texture, uint frame = 0, uint depth = 0)
    {
        if (Ready && (texture | frame | depth) != 0) forgotten.Enqueue((texture, frame, depth));
    }

    public static void CleanUp()
    {
        while (forgotten.TryDequeue(out var thing))
        {
            // The card deletes the depth buffer together with its frame.
            if (thing.Frame != 0) Rlgl.UnloadFramebuffer(thing.Frame);
            if (thing.Texture != 0) Rlgl.UnloadTexture(thing.Texture);
        }
    }
}
