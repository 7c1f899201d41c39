using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The graphics card, as far as we use it. Without a window nothing here does anything.</summary>
static unsafe class Gpu
{
    /// <summary>How the graphics card calls the kinds of numbers in its buffers.</summary>
    public const int Floats = 0x1406, Bytes = 0x1401;

    static readonly ConcurrentQueue<Action> later = new();
    static long drawing;
    static int left, low;

    /// <summary>For materials without a texture, and for layers that aren't there.</summary>
    public static readonly Texture White = new(1, 1, [255, 255, 255, 255]), Nothing = new(1, 1, [0, 0, 0, 0]);

    /// <summary>True between the window's opening and its closing.</summary>
    public static bool Ready { get; set; }

    public static int DrawCalls { get; private set; }

    /// <summary>Milliseconds of this frame that the card's driver took for pictures and drawing; much where a program stands in for the card.</summary>
    public static double DrawingTime => Stopwatch.GetElapsedTime(0, drawing).TotalMilliseconds;

    /// <summary>The texture's number, after sending its pixels at the first call.</summary>
    public static uint Use(Texture texture)
    {
        if (texture.Id != 0 || !Ready) return texture.Id;
        if (texture is RenderTexture target) return target.Create();
        Load(texture, texture.Pixels);
        texture.Forget();
        return texture.Id;
    }

    static void Load(Texture texture, ReadOnlySpan<byte> pixels)
    {
        var began = Stopwatch.GetTimestamp();
        fixed (byte* p = pixels) texture.Id = Rlgl.LoadTexture(p, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        Refresh(texture);
        Count(began);
    }

    public static void Update(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (!Ready) return;
        if (texture.Id == 0 && (width, height) == (texture.Width, texture.Height))
        {
            Load(texture, rgba);
            return;
        }
        var id = Use(texture);
        var began = Stopwatch.GetTimestamp();
        fixed (byte* p = rgba) Rlgl.UpdateTexture(id, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, p);
        if (texture.Filter is TextureFilter.Trilinear or TextureFilter.Mipmaps) Refresh(texture);
        Count(began);
    }

    /// <summary>Applies filter and wrapping.</summary>
    public static void Refresh(Texture texture)
    {
        if (texture.Id == 0 || !Ready) return;
        const int wrapS = 0x2802, wrapT = 0x2803, larger = 0x2800, smaller = 0x2801;
        const int nearest = 0x2600, linear = 0x2601, mipmaps = 0x2701, mixed = 0x2703, repeat = 0x2901, clamp = 0x812F, bias = 0x4000;
        var hasCopies = texture.Filter is TextureFilter.Trilinear or TextureFilter.Mipmaps;
        if (hasCopies)
        {
            int levels;
            Rlgl.GenTextureMipmaps(texture.Id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        }
        var filter = texture.Filter == TextureFilter.Point ? nearest : linear;
        Rlgl.TextureParameters(texture.Id, larger, filter);
        Rlgl.TextureParameters(texture.Id, smaller, texture.Filter switch { TextureFilter.Trilinear => mixed, TextureFilter.Mipmaps => mipmaps, _ => filter });
        // The sharper of two copies counts more.
        if (texture.Filter == TextureFilter.Trilinear) Rlgl.TextureParameters(texture.Id, bias, -40);
        var wrap = texture.Wrap == TextureWrap.Repeat ? repeat : clamp;
        Rlgl.TextureParameters(texture.Id, wrapS, wrap);
        Rlgl.TextureParameters(texture.Id, wrapT, wrap);
    }

    /// <summary>Triangles from the bound buffers.</summary>
    public static void DrawTriangles(int start, int count)
    {
        var began = Stopwatch.GetTimestamp();
        Rlgl.DrawVertexArrayElements(start, count, null);
        Count(began);
        DrawCalls++;
    }

    public static void Fill<T>(uint buffer, ReadOnlySpan<T> data) where T : unmanaged
    {
        var began = Stopwatch.GetTimestamp();
        fixed (T* p = data) Rlgl.UpdateVertexBuffer(buffer, p, data.Length * sizeof(T), 0);
        Count(began);
    }

    static void Count(long began) => drawing += Stopwatch.GetTimestamp() - began;

    /// <summary>Work for the card that any thread hands in, done before the next frame: as a rule, giving memory back.</summary>
    public static void Later(Action work) => later.Enqueue(work);

    public static void BeginFrame()
    {
        (DrawCalls, drawing) = (0, 0);
        while (later.TryDequeue(out var work)) work();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    /// <summary>Stands in for the screen while cameras draw.</summary>
    public static RenderTexture? Stage { get; set; }

    /// <summary>Where the drawing goes; nothing means the screen.</summary>
    public static RenderTexture? Target { get; private set; }

    /// <summary>The size of the present target's part in real pixels.</summary>
    public static Vector2 Pixels { get; private set; }

    /// <summary>Chooses a part (0 to 1, from the lower left corner) of the screen or of a texture.</summary>
    public static void SetTarget(RenderTexture? target, Rect part)
    {
        Target = target ??= Stage;
        var whole = target == null ? Window.Picture : new(0, 0, target.Width, target.Height);
        if (target == null) Rlgl.DisableFramebuffer();
        else
        {
            Use(target);
            Rlgl.EnableFramebuffer(target.Frame);
            part = part with { Y = 1 - part.Top };
        }
        var (x, y) = ((int)MathF.Round(whole.X + part.X * whole.Width), (int)MathF.Round(whole.Y + part.Y * whole.Height));
        var (width, height) = ((int)MathF.Round(whole.X + part.Right * whole.Width) - x, (int)MathF.Round(whole.Y + part.Top * whole.Height) - y);
        Pixels = new(width, height);
        (left, low) = (x, y);
        Rlgl.Viewport(x, y, width, height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, width, height);
    }

    /// <summary>Draws nothing into a share of the present part, from its lower edge, until the next target is set.</summary>
    public static void LeaveOut(float share)
    {
        var (width, height) = ((int)Pixels.X, (int)(Pixels.Y * (1 - Math.Clamp(share, 0, 1))));
        // Textures keep their first row on top.
        Rlgl.Scissor(left, Target == null ? low + (int)Pixels.Y - height : low, width, height);
    }

    /// <summary>Empties the target's part; without a colour, only its depth.</summary>
    public static void Clear(Color? color)
    {
        SetColors(color != null);
        SetDepth(true, true);
        var c = color ?? Color.Clear;
        Rlgl.ClearColor(Color.ToByte(c.R * c.A), Color.ToByte(c.G * c.A), Color.ToByte(c.B * c.A), Color.ToByte(c.A));
        var began = Stopwatch.GetTimestamp();
        Rlgl.ClearScreenBuffers();
        Count(began);
        SetColors(true);
    }

    public static void SetDepth(bool test, bool write)
    {
        if (test) Rlgl.EnableDepthTest();
        else Rlgl.DisableDepthTest();
        if (write) Rlgl.EnableDepthMask();
        else Rlgl.DisableDepthMask();
    }

    /// <summary>Mixing takes premultiplied colours.</summary>
    public static void SetMixing(bool on)
    {
        if (on) Rlgl.EnableColorBlend();
        else Rlgl.DisableColorBlend();
    }

    public static void SetColors(bool write) => Rlgl.ColorMask(write, write, write, write);

    /// <summary>In mirrored pictures the sides change places.</summary>
    public static void SetCulling(Cull cull, bool mirrored)
    {
        if (cull == Cull.None) Rlgl.DisableBackfaceCulling();
        else
        {
            Rlgl.EnableBackfaceCulling();
            Rlgl.SetCullFace(cull == Cull.Front != mirrored ? 0 : 1);
        }
    }
}
