using System.Numerics;

namespace Tessin.World;

/// <summary>Shapes as depths: how far a point lies inside, negative outside. A cell reaches from -1 to 1, y up.</summary>
static class Field
{
    public static float Disc(Vector2 p, Vector2 at, float radius) => radius - (p - at).Length();

    public static float Ring(Vector2 p, float radius, float thick) => thick / 2 - MathF.Abs(p.Length() - radius);

    /// <summary>A line that grows thinner or thicker towards its end.</summary>
    public static float Line(Vector2 p, Vector2 from, Vector2 to, float start, float end)
    {
        var way = to - from;
        var t = Math.Clamp(Vector2.Dot(p - from, way) / way.LengthSquared(), 0, 1);
        return start + (end - start) * t - (p - from - way * t).Length();
    }

    public static float Polygon(Vector2 p, ReadOnlySpan<Vector2> corners)
    {
        var nearest = float.MaxValue;
        var inside = false;
        for (int i = 0, j = corners.Length - 1; i < corners.Length; j = i++)
        {
            var (a, b) = (corners[i], corners[j]);
            var (edge, to) = (b - a, p - a);
            nearest = MathF.Min(nearest, (to - edge * Math.Clamp(Vector2.Dot(to, edge) / edge.LengthSquared(), 0, 1)).LengthSquared());
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return MathF.Sqrt(nearest) * (inside ? 1 : -1);
    }

    /// <summary>Points out and in by turns; chance makes each spike as long as it likes.</summary>
    public static Vector2[] Star(int spikes, float outer, float inner, float chance = 0, float turn = 0, int seed = 1)
    {
        var corners = new Vector2[spikes * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            var r = i % 2 == 0 ? outer * (1 - chance * Chance(i * 7 + seed)) : inner;
            var (s, c) = MathF.SinCos((i + (i % 2 == 0 ? (Chance(i + seed * 3) - 0.5f) * chance : 0)) * MathF.PI / spikes + turn);
            corners[i] = new Vector2(s, c) * r;
        }
        return corners;
    }

    public static Vector2 Turn(Vector2 p, float radians)
    {
        var (s, c) = MathF.SinCos(radians);
        return new(p.X * c - p.Y * s, p.X * s + p.Y * c);
    }

    /// <summary>Drops that run into each other.</summary>
    public static float Blend(float a, float b, float soft)
    {
        var h = Math.Clamp(0.5f + 0.5f * (a - b) / soft, 0, 1);
        return b + (a - b) * h + soft * h * (1 - h);
    }

    /// <summary>0 to 1, the same for the same number.</summary>
    public static float Chance(int n)
    {
        var x = (uint)n * 0x9E3779B9 + 0x7F4A7C15;
        x = (x ^ x >> 16) * 0x85EBCA6B;
        x = (x ^ x >> 13) * 0xC2B2AE35;
        return ((x ^ x >> 16) >> 8) / (float)(1 << 24);
    }

    /// <summary>Soft hills, 0 to 1, one about every unit.</summary>
    public static float Noise(Vector2 p, int seed = 0)
    {
        var (x, y) = ((int)MathF.Floor(p.X), (int)MathF.Floor(p.Y));
        var (fx, fy) = (Smooth(p.X - x), Smooth(p.Y - y));
        float At(int dx, int dy) => Chance((x + dx) * 1619 + (y + dy) * 31337 + seed * 6971);
        return Mix(Mix(At(0, 0), At(1, 0), fx), Mix(At(0, 1), At(1, 1), fx), fy);
    }

    public static float Mix(float a, float b, float t) => a + (b - a) * t;
    public static float Smooth(float t) => t * t * (3 - 2 * t);
    public static float Step(float from, float to, float x) => Smooth(Math.Clamp((x - from) / (to - from), 0, 1));
}
