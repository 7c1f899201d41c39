using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tessin.World;

/// <summary>
/// Where the camera of a picture stands: it looks at a place from an angle around the figure (degrees to her left) and a
/// rise, both in the figure's axes, and sees a height of so many metres there. A tilt turns the picture.
/// </summary>
readonly record struct Shot(Vector3 At, float Turn, float Rise, float Height, float Far = 6, float Tilt = 0)
{
    public Vector3 Camera => At + Way * Far;

    /// <summary>The same view of a larger or smaller figure.</summary>
    public Shot For(float size) => this with { At = At * size, Height = Height * size };

    /// <summary>Where a place appears on a picture, in pixels from the upper left.</summary>
    public SKPoint Project(Vector3 place, float width, float height)
    {
        Vector3 ahead = -Way, right = Vector3.Normalize(Vector3.Cross(ahead, Vector3.UnitY)), up = Vector3.Cross(right, ahead), d = place - Camera;
        float pixels = height / Height * Far / Vector3.Dot(d, ahead), x = Vector3.Dot(d, right) * pixels, y = -Vector3.Dot(d, up) * pixels;
        var (s, c) = MathF.SinCos(Curve.Degrees(Tilt));
        return new(width / 2 + x * c - y * s, height / 2 + x * s + y * c);
    }

    Vector3 Way
    {
        get
        {
            var (s, c) = MathF.SinCos(Curve.Degrees(Turn));
            var (sr, cr) = MathF.SinCos(Curve.Degrees(Rise));
            return new(s * cr, sr, c * cr);
        }
    }
}

/// <summary>Takes pictures of figures on a clear ground, with the game's own renderer. It needs the thread that owns the window.</summary>
static class Studio
{
    /// <summary>The light of a picture, as a direction in the figure's axes; without one the usual light shines.</summary>
    public static SKBitmap Take(int width, int height, Shot shot, Vector3? light, params IEnumerable<Func<Vector3, SceneObject>> cast)
    {
        Window.Open("Tessin", hidden: true);
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        // Pictures are drawn larger and shrunk: that gives clean edges. Small ones can afford more of it.
        float fine = width < 300 ? 4 : 2;
        var target = RenderTexture.Borrow((int)(width * fine), (int)(height * fine));
        var place = camera.Transform;
        place.Position = Mirror(shot.Camera);
        place.LookAt(Mirror(shot.At));
        place.Rotate(new(0, 0, shot.Tilt));
        camera.Target = target;
        camera.Clear = ClearMode.Color;
        camera.Background = Color.Clear;
        camera.Near = 0.2f;
        camera.Far = 60;
        camera.FieldOfView = 2 * MathF.Atan(shot.Height / 2 / shot.Far) * 180 / MathF.PI;
        var usual = (Lighting.ToLight, Lighting.ToFaceLight);
        if (light is { } way)
        {
            var l = Vector3.Normalize(way);
            (Lighting.ToLight, Lighting.ToFaceLight) = (l with { Z = -l.Z }, Vector3.Normalize(new(l.X * 0.7f, l.Y * 0.8f, -0.85f)));
        }
        var stage = cast.Select(enter => enter(shot.Camera)).ToList();
        Loop.Step(0);
        var picture = Shrink(target, width, height);
        foreach (var o in stage)
        {
            o.Active = false;
            o.Destroy();
        }
        (Lighting.ToLight, Lighting.ToFaceLight) = usual;
        // The game may have cameras of its own on the stage.
        camera.Enabled = false;
        camera.SceneObject.Destroy();
        target.GiveBack();
        return picture;
    }

    static Vector3 Mirror(Vector3 v) => v with { X = -v.X };

    public static unsafe SKBitmap Shrink(RenderTexture target, int width, int height)
    {
        var pixels = target.ReadPixels();
        var result = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        fixed (byte* p = pixels)
        {
            using var large = new SKBitmap();
            large.InstallPixels(new(target.Width, target.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)p);
            large.ScalePixels(result, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        return result;
    }
}
