using System.Numerics;

namespace Engine;

/// <summary>A named path of points in a scene, for cameras and for those who walk. An object may carry several.</summary>
public sealed class PointPath : Component
{
    public string Name = "";
    public Vector3[] Points = [];
}

/// <summary>A smooth line through points, walked at even speed.</summary>
public sealed class SmoothLine
{
    const int parts = 16;

    readonly IReadOnlyList<Vector3> points;
    readonly float[] lengths;

    public SmoothLine(IReadOnlyList<Vector3> points)
    {
        if (points.Count == 0) throw new ArgumentException("A line needs at least one point.");
        this.points = points;
        lengths = new float[(points.Count - 1) * parts + 1];
        for (var i = 1; i < lengths.Length; i++)
            lengths[i] = lengths[i - 1] + Vector3.Distance(Raw(i / (float)parts), Raw((i - 1) / (float)parts));
    }

    public float Length => lengths[^1];

    /// <summary>The point after a share of the whole length; shares outside 0 to 1 run on straight ahead.</summary>
    public Vector3 At(float share)
    {
        if (points.Count == 1 || Length <= 0) return points[^1];
        if (share <= 0) return points[0] + (Raw(1f / parts) - points[0]) / MathF.Max(lengths[1], 1e-6f) * share * Length;
        if (share >= 1) return points[^1] + (points[^1] - Raw(points.Count - 1 - 1f / parts)) / MathF.Max(Length - lengths[^2], 1e-6f) * (share - 1) * Length;
        var way = share * Length;
        var i = Array.BinarySearch(lengths, way);
        if (i < 0) i = ~i;
        if (i == 0) return points[0];
        var part = lengths[i] - lengths[i - 1];
        return Raw((i - 1 + (part <= 0 ? 0 : (way - lengths[i - 1]) / part)) / parts);
    }

    Vector3 Raw(float t)
    {
        var i = Math.Clamp((int)t, 0, points.Count - 2);
        if (points.Count == 2) return Vector3.Lerp(points[0], points[1], t);
        t -= i;
        Vector3 P(int n) => n < 0 ? points[0] * 2 - points[1] : n >= points.Count ? points[^1] * 2 - points[^2] : points[n];
        var a = P(i - 1);
        var b = P(i);
        var c = P(i + 1);
        var d = P(i + 2);
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
