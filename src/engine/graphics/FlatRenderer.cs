using System.Numerics;

namespace Engine;

/// From where flat things are seen: those on a canvas hand in their corners in its own space.
readonly record struct Sight(Vector3 Eye, Vector3 Right, Vector3 Up, Matrix4x4? Into = null);

/// Shows something whose triangles the processor works out anew in every frame. Below a canvas (on a plain object, not a
/// rectangle) it lies among the widgets, else it stands in the scene.
public abstract class FlatRenderer : Renderer
{
    static readonly ushort[] quad = [0, 1, 2, 0, 2, 3];

    /// Below a canvas, which then paints it.
    internal bool IsOnCanvas
    {
        get
        {
            for (var place = Transform; place is not null; place = place.Parent)
                if (place is RectTransform) return true;
            return false;
        }
    }

    internal abstract void Paint(in Sight sight);

    /// Corners go round, beginning at the texture's lower left. The area is in pixels from its upper left corner.
    private protected static void Quad(in Sight sight, Texture texture, Material? material, Rect area, uint color, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        if (sight.Into is { } into) (a, b, c, d) = (Vector3.Transform(a, into), Vector3.Transform(b, into), Vector3.Transform(c, into), Vector3.Transform(d, into));
        var (w, h) = (1f / texture.Width, 1f / texture.Height);
        var (left, top, right, bottom) = (area.X * w, area.Y * h, area.Right * w, area.Top * h);
        Batch2D.Add(texture, material, [new(a, new(left, bottom), color), new(b, new(left, top), color), new(c, new(right, top), color), new(d, new(right, bottom), color)], quad);
    }
}
