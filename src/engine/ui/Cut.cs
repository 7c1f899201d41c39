/*
 * Walking down the tree, `Canvases` narrows a `Cut` at each mask, so that it holds the overlap of
 * the masks passed so far. `Narrow` intersects the bounding rectangles and, for a turned or
 * rounded mask, adds the edges that `Outline` makes. `Contains` tests a point against the
 * rectangle first, then against the edges.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Where masks cut off what lies below them, in the canvas's coordinates: a rectangle and, where corners are round or the
/// mask is turned, further edges that give the distance to a point inside.
/// </summary>
readonly struct Cut(Vector2 min, Vector2 max, Vector3[]? edges)
{
    const int cornerSteps = 6;

    public readonly Vector2 Min = min, Max = max;
    public readonly Vector3[]? Edges = edges;
    /// <summary>False for the default, which cuts nothing off.</summary>
    public readonly bool IsSet = true;

    /// <summary>
    /// Masks that lie apart leave Min beyond Max, which counts as empty too. Edges are not looked
    /// at.
    /// </summary>
    public bool IsEmpty => IsSet && (Min.X >= Max.X || Min.Y >= Max.Y);

    /// <summary>The part of this that lies within a mask, too.</summary>
    public Cut Narrow(Mask mask, in Matrix3x2 place)
    {
        var (corner, size) = (mask.Rect.LowerLeft, mask.Rect.Size);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var at in (ReadOnlySpan<Vector2>)[corner, corner + size, corner + size with { X = 0 }, corner + size with { Y = 0 }])
        {
            var point = Vector2.Transform(at, place);
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        }
        if (IsSet) (min, max) = (Vector2.Max(min, Min), Vector2.Min(max, Max));
        if (place is { M12: 0, M21: 0 } && mask.Radius <= 0) return new(min, max, Edges);
        // Outlined anew only when one of these four changes. The array is replaced, not rewritten,
        // as earlier cuts may share it.
        if (mask.outlined != (place, corner, size, mask.Radius))
            (mask.outlined, mask.outline) = ((place, corner, size, mask.Radius), [.. Outline(corner, size, mask.Radius, place)]);
        return new(min, max, Edges == null ? mask.outline : [.. Edges, .. mask.outline]);
    }

    public bool Contains(Vector2 point)
    {
        if (!IsSet) return true;
        if (point.X < Min.X || point.Y < Min.Y || point.X > Max.X || point.Y > Max.Y) return false;
        foreach (var edge in Edges ?? [])
            if (edge.X * point.X + edge.Y * point.Y + edge.Z < 0) return false;
        return true;
    }

    static List<Vector3> Outline(Vector2 corner, Vector2 size, float radius, in Matrix3x2 place)
    {
        // Keeps arcs from overlapping: 100 by 40 with radius 50 gets 20.
        radius = Math.Min(radius, Math.Min(size.X, size.Y) / 2);
        var points = new List<Vector2>();
        for (var side = 0; side < 4; side++)
        {
            var middle = corner + new Vector2(side is 0 or 3 ? size.X - radius : radius, side is 0 or 1 ? size.Y - radius : radius);
            // Seven points a corner, 28 in all; without a radius just the four corners.
            for (var step = 0; step <= (radius > 0 ? cornerSteps : 0); step++)
            {
                var (sine, cosine) = MathF.SinCos((side + step / (float)cornerSteps) * MathF.PI / 2);
                points.Add(Vector2.Transform(middle + new Vector2(cosine, sine) * radius, place));
            }
        }
        var edges = new List<Vector3>();
        var inside = Vector2.Transform(corner + size / 2, place);
        for (var i = 0; i < points.Count; i++)
        {
            var (p, q) = (points[i], points[(i + 1) % points.Count]);
            var normal = new Vector2(p.Y - q.Y, q.X - p.X);
            // Arcs that meet in one point leave a normal without length, which normalizing would
            // turn into NaN.
            if (normal.LengthSquared() < 1e-6f) continue;
            normal = Vector2.Normalize(normal);
            var edge = new Vector3(normal, -Vector2.Dot(normal, p));
            // A mirroring place reverses the order of the points, so the middle decides which side
            // is positive.
            edges.Add(Vector2.Dot(normal, inside) + edge.Z < 0 ? -edge : edge);
        }
        return edges;
    }
}
