using System.Numerics;

namespace Engine;

/// <summary>Something of the user interface under a point of the screen. A canvas that lies over everything has distance 0.</summary>
public readonly record struct UiHit(Graphic Graphic, float Distance)
{
    public SceneObject SceneObject => Graphic.SceneObject;
}

/// <summary>Draws all canvases and finds what lies under a finger.</summary>
public static class Canvases
{
    static readonly Painter painter = new();
    static Sight sight;
    static readonly List<Canvas> ordered = [];
    static readonly List<Graphic> found = [];

    /// <summary>Those that a camera sees, after everything else that it draws.</summary>
    internal static void Draw(Camera camera)
    {
        Sort();
        foreach (var canvas in ordered)
        {
            if (canvas.IsOverlay || (camera.LayerMask >> canvas.SceneObject.Layer & 1) == 0) continue;
            if (canvas.Kind == CanvasKind.Camera && canvas.Camera != camera) continue;
            Draw(canvas, canvas.Rect.Matrix * camera.ViewProjection);
        }
    }

    /// <summary>Those that lie on top of all cameras' pictures.</summary>
    internal static void DrawOverlay()
    {
        Sort();
        foreach (var canvas in ordered)
        {
            if (!canvas.IsOverlay) continue;
            var size = canvas.Rect.Size;
            Draw(canvas, Matrix4x4.CreateScale(2 / size.X, 2 / size.Y, 0));
        }
    }

    static void Draw(Canvas canvas, in Matrix4x4 toPicture)
    {
        var ground = canvas.Rect;
        sight = new(ground.Position - ground.Forward * 1000, ground.Right, ground.Up, ground.InverseMatrix);
        Batch2D.Begin(toPicture);
        painter.Begin(canvas.Density, canvas.Kind == CanvasKind.World ? new(float.MaxValue) : canvas.Rect.Size);
        // The canvas's own scale and place are in the matrix.
        Paint(canvas.Rect, Matrix3x2.Identity, 1);
        Batch2D.End();
    }

    static void Paint(RectTransform rect, Matrix3x2 place, float alpha)
    {
        if (rect.Canvas is { IsActiveAndEnabled: false }) return;
        if (rect.Group is { } group)
        {
            alpha *= group.Alpha;
            if (group.Zoom != 1 || group.Shift != default) place = group.Show * place;
        }
        if (alpha <= 0) return;
        if (rect.Graphic is { } graphic && (graphic.Color.A * graphic.Tint.A > 0 || graphic.Material != null))
        {
            painter.Take(graphic, place, alpha);
            graphic.Draw(painter);
        }
        var clip = painter.Clip;
        if (rect.Mask is { } mask) painter.Clip = clip.Narrow(mask, place);
        if (!painter.Clip.IsEmpty)
            foreach (var child in rect.ChildList)
            {
                if (child.destroyed || !child.SceneObject.ActiveInHierarchy) continue;
                if (child is RectTransform below) Paint(below, below.Flat * place, alpha);
                else PaintEffects(child);
            }
        painter.Clip = clip;
    }

    /// <summary>Particles and the like lie among the widgets in the order of the tree.</summary>
    static void PaintEffects(Transform place)
    {
        foreach (var component in place.SceneObject.Components)
            if (component is FlatRenderer { enabledNow: true } effect) effect.Paint(sight);
        foreach (var child in place.ChildList)
            if (child.SceneObject.ActiveInHierarchy) PaintEffects(child);
    }

    /// <summary>Everything that takes touches at a point of the screen, nearest first.</summary>
    public static List<UiHit> Cast(Vector2 screenPoint)
    {
        var hits = new List<UiHit>();
        Sort();
        for (var i = ordered.Count - 1; i >= 0; i--)
        {
            var canvas = ordered[i];
            if (canvas.FromScreen(screenPoint, out var distance) is not { } point) continue;
            found.Clear();
            Search(canvas.Rect, Matrix3x2.Identity, default, point, screenPoint, canvas.Camera);
            for (var j = found.Count - 1; j >= 0; j--) hits.Add(new(found[j], distance));
        }
        return hits;
    }

    /// <summary>The topmost thing that takes touches at a point of the screen.</summary>
    public static Graphic? Top(Vector2 screenPoint) => Cast(screenPoint) is [var first, ..] ? first.Graphic : null;

    /// <summary>Whether any of the user interface lies under a point of the screen.</summary>
    public static bool IsOver(Vector2 screenPoint) => Top(screenPoint) != null;

    static void Search(RectTransform rect, in Matrix3x2 place, in Cut clip, Vector2 point, Vector2 screenPoint, Camera? camera)
    {
        if (rect.Canvas is { IsActiveAndEnabled: false } || rect.Group is { BlocksTouches: false }) return;
        if (rect.Graphic is { TakesTouches: true } graphic && clip.Contains(point) && Matrix3x2.Invert(place, out var back))
        {
            var at = Vector2.Transform(point, back) - rect.LowerLeft;
            var reach = graphic.Reach;
            if (at.X >= -reach && at.Y >= -reach && at.X <= rect.Size.X + reach && at.Y <= rect.Size.Y + reach && Accepts(graphic, screenPoint, camera)) found.Add(graphic);
        }
        var inner = rect.Mask is { } mask ? clip.Narrow(mask, place) : clip;
        foreach (var child in rect.ChildList)
            if (child is RectTransform { SceneObject.ActiveInHierarchy: true, destroyed: false } below) Search(below, below.Flat * place, inner, point, screenPoint, camera);
    }

    static bool Accepts(Graphic graphic, Vector2 screenPoint, Camera? camera)
    {
        foreach (var component in graphic.SceneObject.Components)
            if (component is IHitFilter filter && !component.destroyed && !filter.IsHit(screenPoint, camera)) return false;
        return true;
    }

    /// <summary>
    /// What lies on top comes last: by the depth of the camera, then by order, then by nearness, then by age. What no camera
    /// shows is left out.
    /// </summary>
    static void Sort()
    {
        ordered.Clear();
        foreach (var canvas in Canvas.All)
        {
            if (canvas.destroyed || canvas.Rect.Parent is RectTransform || canvas is { Kind: CanvasKind.Camera, Camera: { destroyed: false, IsActiveAndEnabled: false } }) continue;
            var at = ordered.Count;
            while (at > 0 && IsAbove(ordered[at - 1], canvas)) at--;
            ordered.Insert(at, canvas);
        }

        static bool IsAbove(Canvas a, Canvas b)
        {
            var (x, y) = (Depth(a), Depth(b));
            return x != y ? x > y : a.Order != b.Order ? a.Order > b.Order : Nearness(a) > Nearness(b);
        }

        // Those that fill the view lie in front of all that stands in the scene.
        static float Nearness(Canvas canvas) =>
            canvas.Kind == CanvasKind.World && (canvas.Camera ?? Camera.Main)?.Transform is { } eye ? Vector3.Dot(eye.Position - canvas.Rect.Position, eye.Forward) : 0;

        static float Depth(Canvas canvas) => canvas.IsOverlay ? float.MaxValue : (canvas.Camera ?? Camera.Main)?.Depth ?? 0;
    }

    internal static void FitAll()
    {
        foreach (var canvas in Canvas.All) canvas.FitToScreen();
    }
}
