using Raylib_cs;

namespace Engine;

/// <summary>A texture that cameras and passes draw into.</summary>
public sealed class RenderTexture(int width, int height, bool depth = true) : Texture(width, height)
{
    readonly bool hasDepth = depth;
    static readonly List<RenderTexture> spare = [];

    uint frame;

    internal uint Frame => frame;

    /// <summary>Gives the memory back; the next drawing takes new one.</summary>
    public void Release()
    {
        var (texture, former) = (Id, frame);
        if (texture == 0) return;
        (Id, frame) = (0, 0);
        // The card gives the depth buffer back together with its frame.
        Gpu.Later(() =>
        {
            Rlgl.UnloadFramebuffer(former);
            Rlgl.UnloadTexture(texture);
        });
    }

    /// <summary>A picture for a short use; give it back afterwards.</summary>
    public static RenderTexture Borrow(int width, int height, bool depth = true)
    {
        var found = spare.Find(t => t.Width == width && t.Height == height && t.hasDepth == depth);
        if (found == null) return new(width, height, depth);
        spare.Remove(found);
        return found;
    }

    public void GiveBack()
    {
        spare.Add(this);
        // A few sizes are in use at a time; older ones go.
        if (spare.Count > 8) spare.RemoveAt(0);
    }

    /// <summary>Fills it with a picture of any size, through a material if there is one.</summary>
    public void Take(Texture picture, Material? material = null)
    {
        if (!Gpu.Ready) return;
        Gpu.SetTarget(this, new(0, 0, 1, 1));
        Gpu.Clear(Color.Clear);
        Picture.Copy(picture, material);
        Gpu.SetTarget(null, new(0, 0, 1, 1));
    }

    /// <summary>A copy whose pixels can be read and saved.</summary>
    public Texture Read() => new(Width, Height, ReadPixels());

    /// <summary>The pixels as premultiplied RGBA bytes, from the upper left.</summary>
    public unsafe byte[] ReadPixels()
    {
        var pixels = new byte[Width * Height * 4];
        if (Gpu.Ready && Id != 0)
        {
            var data = Rlgl.ReadTexturePixels(Id, Width, Height, PixelFormat.UncompressedR8G8B8A8);
            new ReadOnlySpan<byte>(data, pixels.Length).CopyTo(pixels);
            Raylib.MemFree(data);
        }
        return pixels;
    }

    internal unsafe uint Create()
    {
        // It may be shown before anything is drawn into it.
        fixed (byte* nothing = new byte[Width * Height * 4]) Id = Rlgl.LoadTexture(nothing, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
        frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (hasDepth)
        {
            var buffer = Rlgl.LoadTextureDepth(Width, Height, true);
            Rlgl.FramebufferAttach(frame, buffer, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        }
        if (!Rlgl.FramebufferComplete(frame)) Log.Error($"The graphics card refuses a picture of {Width} x {Height} to draw into.");
        Gpu.Refresh(this);
        return Id;
    }

    ~RenderTexture() => Release();
}
