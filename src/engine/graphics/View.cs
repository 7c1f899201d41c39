using System.Numerics;

namespace Engine;

/// <summary>What a camera's drawing has in common for all that it shows.</summary>
sealed class View
{
    static int last;

    /// <summary>Never the same twice.</summary>
    public int Number { get; private set; }
    public Matrix4x4 ViewProjection { get; private set; }
    public Vector3 Eye { get; private set; }
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }
    public Vector3 Forward { get; private set; }
    public Vector3 ToLight { get; private set; }
    public Vector3 ToFaceLight { get; private set; }
    public Vector3 ToRim { get; private set; }
    /// <summary>In real pixels.</summary>
    public Vector2 Size { get; private set; }
    /// <summary>For outlines: their width at distance 1, what their narrowest and widest are multiplied by, what a metre makes in depth.</summary>
    public Vector3 Outline { get; private set; }

    readonly Vector4[] sides = new Vector4[4];
    Vector4 depth;
    float zoom;

    /// <summary>Render textures keep their first row on top, as all others do, so they are drawn upside down.</summary>
    public void Set(in Matrix4x4 viewProjection)
    {
        Number = ++last;
        ViewProjection = Gpu.Target == null ? viewProjection : viewProjection * Matrix4x4.CreateScale(1, -1, 1);
    }

    public void Set(Camera camera, Vector2 pixels, float density)
    {
        var projection = camera.Projection;
        var toCamera = camera.WorldToCamera;
        var seen = toCamera * projection;
        Set(seen);
        Matrix4x4.Invert(toCamera, out var place);
        Eye = place.Translation;
        Right = new(place.M11, place.M12, place.M13);
        Up = new(place.M21, place.M22, place.M23);
        Forward = new(place.M31, place.M32, place.M33);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(-place.M13, place.M11));
        (ToLight, ToFaceLight, ToRim) = (Vector3.Transform(Lighting.ToLight, turn), Vector3.Transform(Lighting.ToFaceLight, turn), Vector3.Transform(Lighting.ToRim, turn));
        Size = pixels;
        // Two millimetres wide, but never a hair nor a beam on the screen.
        Outline = new(0.0017f * projection.M22, density, camera.Orthographic ? projection.M33 : -projection.M43);
        var (x, y, w) = (new Vector4(seen.M11, seen.M21, seen.M31, seen.M41), new Vector4(seen.M12, seen.M22, seen.M32, seen.M42), new Vector4(seen.M14, seen.M24, seen.M34, seen.M44));
        (depth, zoom) = (w, projection.M22);
        sides[0] = w + x;
        sides[1] = w - x;
        sides[2] = w + y;
        sides[3] = w - y;
    }

    /// <summary>How large a ball looks, from its middle to its edge.</summary>
    public float PixelsOf((Vector3 Center, float Radius) ball) =>
        ball.Radius * zoom * Size.Y / 2 / Math.Max(Vector4.Dot(new(ball.Center, 1), depth), 0.01f);

    /// <summary>False for a ball that lies wholly beside the picture.</summary>
    public bool Sees(Vector3 center, float radius)
    {
        foreach (var side in sides)
            if (Vector4.Dot(side, new(center, 1)) < -radius * new Vector3(side.X, side.Y, side.Z).Length()) return false;
        return true;
    }
}
