using System.Numerics;

namespace Engine;

/// <summary>From where flat things are seen: those on a canvas hand in their corners in its own space.</summary>
readonly record struct Sight(Vector3 Eye, Vector3 Right, Vector3 Up, Matrix4x4? Into = null);

/// <summary>
/// Shows something whose triangles the processor works out anew in every frame. Below a canvas (on a plain object, not a
/// rectangle) it lies among the widgets, else it stands in the scene.
/// </summary>
public abstract class FlatRenderer : Renderer
{
    static readonly ushort[] quad = [0, 1, 2, 0, 2, 3];

    /// <summary>Below a canvas, which then paints it.</summary>
    internal bool IsOnCanvas
    {
        get
        {
            for (var place = Transform; place is not null; place = place.Parent)
                if (place is RectTransform) return true;
            return false;
        }
    }

    /// <summary>
    /// Metres by which it is drawn nearer to whoever looks, in the same place and size of the picture: the figure that it belongs
    /// to doesn't hide it then.
    /// </summary>
    public float Nearer { get; set; }

    /// <summary>Another way of painting than the common one; materials for meshes only lend their colour.</summary>
    private protected Material? Flat => SharedMaterials is [{ Shader.IsFlat: true } material, ..] ? material : null;

    internal abstract void Paint(in Sight sight);

    private protected Vector3 Bring(in Sight sight, Vector3 point)
    {
        if (Nearer == 0 || sight.Into != null) return point;
        var way = sight.Eye - point;
        return point + way * Math.Min(Nearer / way.Length(), 0.9f);
    }

    /// <summary>Corners go round, beginning at the texture's lower left. The area is in pixels from its upper left corner.</summary>
    private protected void Quad(in Sight sight, Texture texture, Rect area, uint color, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        if (Nearer != 0)
        {
            a = Bring(sight, a);
            b = Bring(sight, b);
            c = Bring(sight, c);
            d = Bring(sight, d);
        }
        if (sight.Into is { } into)
        {
            a = Vector3.Transform(a, into);
            b = Vector3.Transform(b, into);
            c = Vector3.Transform(c, into);
            d = Vector3.Transform(d, into);
        }
        var (w, h) = (1f / texture.Width, 1f / texture.Height);
        var left = area.X * w;
        var top = area.Y * h;
        var right = area.Right * w;
        var bottom = area.Top * h;
        Batch2D.Add(texture, Flat, [new(a, new(left, bottom), color), new(b, new(left, top), color), new(c, new(right, top), color), new(d, new(right, bottom), color)], quad);
    }
}
