using System.Numerics;

namespace Engine;

public enum CanvasKind
{
    /// <summary>On top of everything, in the screen's size.</summary>
    Overlay,
    /// <summary>Fills the view of a camera, in front of what that shows.</summary>
    Camera,
    /// <summary>A thing among others in the scene.</summary>
    World,
}

/// <summary>The ground that widgets stand on. One that fills the screen is 1080 units wide.</summary>
public sealed class Canvas : Widget
{
    public const float Width = 1080;

    internal static readonly List<Canvas> All = [];

    Camera? camera;

    public CanvasKind Kind { get; set; }

    /// <summary>Draws the canvas, and turns touches into places on it.</summary>
    public Camera? Camera
    {
        get => camera;
        set
        {
            camera = value;
            FitToScreen();
        }
    }

    /// <summary>Higher ones lie on top.</summary>
    public int Order { get; set; }

    /// <summary>How far in front of its camera it stands.</summary>
    public float Distance { get; set; } = 10;

    internal bool IsOverlay => Kind == CanvasKind.Overlay || Kind == CanvasKind.Camera && camera == null;

    /// <summary>Real pixels for each unit.</summary>
    internal float Density => Kind == CanvasKind.World ? 1 : Screen.Width * (IsOverlay ? Screen.Density : Picture.Density) / Width;

    protected override void Awake()
    {
        Rect.Canvas = this;
        FitToScreen();
    }

    private protected override void Join(RectTransform rect, bool on)
    {
        Enlist(All, this, on);
        // While it was away nothing on it was arranged.
        Layout.Changed = true;
    }

    /// <summary>Takes the size of the screen and its place in the world, where cameras see it.</summary>
    internal void FitToScreen()
    {
        if (Kind == CanvasKind.World || Rect.Parent is RectTransform || Screen.Width <= 0) return;
        var size = new Vector2(Width, Width * Screen.Height / Screen.Width);
        if (Rect.Size != size) Rect.SizeDelta = size;
        var (place, turn, scale) = (new Vector3(Screen.Width / 2f, Screen.Height / 2f, 0), Quaternion.Identity, Screen.Width / Width);
        if (!IsOverlay && camera != null)
        {
            place = camera.ViewportToWorld(new(0.5f, 0.5f, Distance));
            turn = camera.Transform.WorldRotation;
            scale = (camera.ViewportToWorld(new(0.5f, 1, Distance)) - place).Length() / (size.Y / 2);
        }
        (Rect.Position, Rect.WorldRotation, Rect.LocalScale) = (place, turn, new(scale));
    }

    /// <summary>The part of the screen that a rectangle on the canvas takes, in pixels from the lower left corner.</summary>
    internal Rect ToScreen(RectTransform rect)
    {
        var (low, high) = (At(rect.LowerLeft), At(rect.LowerLeft + rect.Size));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);

        Vector2 At(Vector2 corner)
        {
            var place = rect.ToWorld(new(corner, 0));
            if (!IsOverlay && (camera ?? Camera.Main) is { destroyed: false } eye) place = eye.WorldToScreen(place);
            return new(place.X, place.Y);
        }
    }

    /// <summary>The point of the canvas that lies under a point of the screen, in the canvas's own coordinates.</summary>
    internal Vector2? FromScreen(Vector2 point, out float distance)
    {
        distance = 0;
        if (IsOverlay) return (point - new Vector2(Screen.Width, Screen.Height) / 2) * (Width / Screen.Width);
        if ((camera ?? Camera.Main) is not { destroyed: false } eye) return null;
        var ray = eye.ScreenToRay(point);
        var back = Rect.InverseMatrix;
        var (from, along) = (Vector3.Transform(ray.Origin, back), Vector3.TransformNormal(ray.Direction, back));
        if (along.Z == 0) return null;
        var way = -from.Z / along.Z;
        if (way < 0) return null;
        distance = way;
        var hit = from + along * way;
        return new(hit.X, hit.Y);
    }
}
