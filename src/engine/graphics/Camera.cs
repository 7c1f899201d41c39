using System.Numerics;

namespace Engine;

/// <summary>What lies behind everything a camera draws. `Depth` keeps the picture of the cameras before it.</summary>
public enum ClearMode { Sky, Color, Depth, Nothing }

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}

/// <summary>
/// Looks along its object's forward direction. Several draw one after another, the lowest depth first.
/// Screen points are in pixels from the lower left corner, viewport points run from 0 to 1; z is the distance ahead.
/// </summary>
public sealed class Camera : Behaviour
{
    public const string MainTag = "MainCamera";

    internal static readonly List<Camera> All = [];

    Matrix4x4? projection, worldToCamera;

    public float Depth { get; set; }

    /// <summary>One bit a layer.</summary>
    public int LayerMask { get; set; } = -1;
    public ClearMode Clear { get; set; } = ClearMode.Sky;
    public Color Background { get; set; } = Color.Black;

    /// <summary>From the lower to the upper edge, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    public bool Orthographic { get; set; }
    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float OrthographicSize { get; set; } = 5;
    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 100;

    /// <summary>The part of the screen or target that it fills.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>The share of its picture, from the lower edge, that something opaque hides. Nothing is drawn there.</summary>
    public float Covered { get; set; }

    /// <summary>Something opaque hides all that cameras show on the screen.</summary>
    public static bool AreAllCovered { get; set; }

    /// <summary>Without one it draws on the screen.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Raised before the camera looks for what it sees, and around its drawing.</summary>
    public GameEvent Culling { get; } = new();
    public GameEvent Rendering { get; } = new();
    public GameEvent Rendered { get; } = new();

    /// <summary>Turns the sides of all surfaces around, while a camera with a mirrored projection draws.</summary>
    public static bool InvertsCulling { get; set; }

    /// <summary>The first active camera with the main camera's tag.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in All)
                if (!camera.destroyed && camera.SceneObject.Tag == MainTag) return camera;
            return null;
        }
    }

    Vector2 TargetSize => Target == null ? new(Screen.Width, Screen.Height) : new(Target.Width, Target.Height);

    /// <summary>The picture's place and size in pixels.</summary>
    Rect Area => new(Viewport.X * TargetSize.X, Viewport.Y * TargetSize.Y, Viewport.Width * TargetSize.X, Viewport.Height * TargetSize.Y);

    public float Aspect => Area.Width / Area.Height;

    /// <summary>Camera space to the picture, for row vectors; x, y and z end between -1 and 1. Stays as set until it is reset.</summary>
    [Unsaved]
    public Matrix4x4 Projection
    {
        get => projection ?? Project();
        set => projection = value;
    }

    /// <summary>World space to camera space, in which z points ahead. Stays as set until it is reset.</summary>
    [Unsaved]
    public Matrix4x4 WorldToCamera
    {
        get => worldToCamera ?? LookFrom(Transform);
        set => worldToCamera = value;
    }

    public void ResetProjection() => projection = null;
    public void ResetWorldToCamera() => worldToCamera = null;

    public Matrix4x4 ViewProjection => WorldToCamera * Projection;

    static Matrix4x4 LookFrom(Transform place)
    {
        // The scale of what the camera hangs on doesn't count.
        var view = Matrix4x4.CreateFromQuaternion(place.WorldRotation);
        view.Translation = place.Position;
        Matrix4x4.Invert(view, out view);
        return view;
    }

    Matrix4x4 Project()
    {
        var (depth, result) = (Far - Near, new Matrix4x4());
        if (Orthographic)
        {
            result.M22 = 1 / OrthographicSize;
            result.M11 = result.M22 / Aspect;
            (result.M33, result.M43, result.M44) = (2 / depth, -(Far + Near) / depth, 1);
            return result;
        }
        result.M22 = 1 / MathF.Tan(FieldOfView * MathF.PI / 360);
        result.M11 = result.M22 / Aspect;
        (result.M33, result.M43, result.M34) = ((Far + Near) / depth, -2 * Far * Near / depth, 1);
        return result;
    }

    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, WorldToCamera);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        return new(clip.X / clip.W * 0.5f + 0.5f, clip.Y / clip.W * 0.5f + 0.5f, seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        if (point.Z == 0 && !Orthographic) return Transform.Position;
        Matrix4x4.Invert(Projection, out var back);
        Matrix4x4.Invert(WorldToCamera, out var world);
        // The picture's depth at that distance, so that changed projections work too.
        var ahead = Vector4.Transform(new Vector4(0, 0, point.Z, 1), Projection);
        var seen = Vector4.Transform(new Vector4(point.X * 2 - 1, point.Y * 2 - 1, ahead.Z / ahead.W, 1), back);
        return Vector3.Transform(new Vector3(seen.X, seen.Y, seen.Z) / seen.W, world);
    }

    public Vector3 ViewportToScreen(Vector3 point) => new(Area.X + point.X * Area.Width, Area.Y + point.Y * Area.Height, point.Z);
    public Vector3 ScreenToViewport(Vector3 point) => new((point.X - Area.X) / Area.Width, (point.Y - Area.Y) / Area.Height, point.Z);
    public Vector3 WorldToScreen(Vector3 point) => ViewportToScreen(WorldToViewport(point));
    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ScreenToViewport(point));

    /// <summary>From the near plane into the scene.</summary>
    public Ray ViewportToRay(Vector2 point)
    {
        var from = ViewportToWorld(new(point, Near));
        return new(from, Vector3.Normalize(ViewportToWorld(new(point, Far)) - from));
    }

    public Ray ScreenToRay(Vector2 point)
    {
        var at = ScreenToViewport(new(point, 0));
        return ViewportToRay(new(at.X, at.Y));
    }

    private protected override void Enlist(bool on) => Enlist(All, this, on);
}
