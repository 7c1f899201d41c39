using Raylib_cs;

namespace Engine;

/// A texture that cameras and passes draw into.
public sealed class RenderTexture(int width, int height, bool depth = true) : Texture(width, height)
{
    uint frame, depthBuffer;

    internal uint Frame => Id == 0 ? 0 : frame;

    /// Gives the memory back; the next drawing takes new one.
    public void Release()
    {
        Gpu.Forget(Id, frame, depthBuffer);
        (Id, frame, depthBuffer) = (0, 0, 0);
    }

    internal unsafe uint Create()
    {
        Id = Rlgl.LoadTexture(null, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
        frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (depth)
        {
            depthBuffer = Rlgl.LoadTextureDepth(Width, Height, true);
            Rlgl.FramebufferAttach(frame, depthBuffer, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        }
        if (!Rlgl.FramebufferComplete(frame)) Log.Error($"The graphics card refuses a picture of {Width} x {Height} to draw into.");
        Gpu.Refresh(this);
        return Id;
    }

    ~RenderTexture() => Gpu.Forget(0, frame, depthBuffer);
}
