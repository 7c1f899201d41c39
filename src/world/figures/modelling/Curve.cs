/*
 * Interpolates tables of key values and shapes single numbers into ramps and hills. `At` spaces
 * its keys evenly and can swing past them, while `Through` takes keys at chosen x and stays
 * between neighbours.
 */
using System.Numerics;

namespace Tessin.World;

/// <summary>Smooth curves through tables of key values.</summary>
static class Curve
{
    /// <summary>Catmull-Rom through equally spaced keys, t in 0..1.</summary>
    public static Vector3 At(ReadOnlySpan<Vector3> k, float t)
    {
        var (i, f) = Place(k.Length, t);
        // Past either end a key is mirrored: keys 3 and 5 get 1 in front, so the curve starts with
        // the slope of its first step.
        var before = i > 0 ? k[i - 1] : 2 * k[0] - k[1];
        var after = i + 2 < k.Length ? k[i + 2] : 2 * k[^1] - k[^2];
        float f2 = f * f, f3 = f2 * f;
        return 0.5f * (2 * k[i] + (k[i + 1] - before) * f + (2 * before - 5 * k[i] + 4 * k[i + 1] - after) * f2 + (3 * k[i] - before - 3 * k[i + 1] + after) * f3);
    }

    /// <summary>
    /// Same formula for plain numbers: keys 0, 1, 0 at t = 0.25 give 0.625.
    /// </summary>
    public static float At(ReadOnlySpan<float> k, float t)
    {
        var (i, f) = Place(k.Length, t);
        float before = i > 0 ? k[i - 1] : 2 * k[0] - k[1], after = i + 2 < k.Length ? k[i + 2] : 2 * k[^1] - k[^2];
        float f2 = f * f, f3 = f2 * f;
        return 0.5f * (2 * k[i] + (k[i + 1] - before) * f + (2 * before - 5 * k[i] + 4 * k[i + 1] - after) * f2 + (3 * k[i] - before - 3 * k[i + 1] + after) * f3);
    }

    /// <summary>
    /// Needs two keys or more. With five, t = 0.6 gives key 2 and share 0.4; t = 1 gives key 3 and
    /// share 1, so key + 1 always exists.
    /// </summary>
    static (int Key, float Share) Place(int keys, float t)
    {
        var x = Math.Clamp(t, 0, 1) * (keys - 1);
        var i = Math.Min((int)x, keys - 2);
        return (i, x - i);
    }

    /// <summary>Monotone cubic through (x, y) pairs sorted by x: profiles without overshoot.</summary>
    public static float Through(ReadOnlySpan<(float X, float Y)> k, float x)
    {
        // Outside the table the end values hold. X must rise strictly, as `Rise` divides by the
        // gap.
        if (x <= k[0].X) return k[0].Y;
        if (x >= k[^1].X) return k[^1].Y;
        var i = 0;
        while (x > k[i + 1].X) i++;
        float wide = k[i + 1].X - k[i].X, t = (x - k[i].X) / wide, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * k[i].Y + (t3 - 2 * t2 + t) * Slope(k, i) * wide + (3 * t2 - 2 * t3) * k[i + 1].Y + (t3 - t2) * Slope(k, i + 1) * wide;
    }

    static float Slope(ReadOnlySpan<(float X, float Y)> k, int i)
    {
        if (i == 0) return Rise(k[0], k[1]);
        if (i == k.Length - 1) return Rise(k[i - 1], k[i]);
        float a = Rise(k[i - 1], k[i]), b = Rise(k[i], k[i + 1]);
        // Flat at peaks and dips, which prevents overshoot; otherwise the harmonic mean, so rises
        // 1 and 3 give 1.5.
        return a * b <= 0 ? 0 : 2 * a * b / (a + b);
    }

    static float Rise((float X, float Y) a, (float X, float Y) b) => (b.Y - a.Y) / (b.X - a.X);

    /// <summary>
    /// With a above b the ramp falls from 1 to 0.
    /// </summary>
    public static float Smooth(float a, float b, float x)
    {
        var t = Math.Clamp((x - a) / (b - a), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>
    /// Not clamped: t outside 0..1 runs on past a or b.
    /// </summary>
    public static float Lerp(float a, float b, float t) => a + (b - a) * t;

    /// <summary>A soft hill of height 1.</summary>
    public static float Bump(float x, float centre, float width)
    {
        var d = (x - centre) / width;
        return MathF.Exp(-d * d);
    }

    /// <summary>Power that keeps the sign: turns circles into rounded squares.</summary>
    public static float Pow(float x, float p) => MathF.Sign(x) * MathF.Pow(MathF.Abs(x), p);

    /// <summary>
    /// Takes degrees and returns radians.
    /// </summary>
    public static float Degrees(float degrees) => degrees * MathF.PI / 180;
}
