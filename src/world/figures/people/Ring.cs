using System.Numerics;

namespace Tessin.World;

/// <summary>A level section of a garment: half widths to the side, front and back.</summary>
readonly record struct Ring(float Y, float Side, float Front, float Back, float Z = 0, float Square = 2)
{
    public Ring Grow(float d) => this with { Side = Side + d, Front = Front + d, Back = Back + d };

    /// <summary>u runs around the figure: 0 at the back, 0.5 in front.</summary>
    public Vector3 At(float u, float extra = 0)
    {
        var (s, c) = MathF.SinCos(u * MathF.Tau + MathF.PI);
        var power = 2 / Square;
        return new((Side + extra) * Curve.Pow(s, power), Y, Z + ((c > 0 ? Front : Back) + extra) * Curve.Pow(c, power));
    }

    /// <summary>A place on the section by its angle from the front, in degrees to her left.</summary>
    public Vector3 AtAngle(float degrees, float extra = 0) => At(0.5f + degrees / 360, extra);

    public static Ring Between(ReadOnlySpan<Ring> k, float t)
    {
        Span<Vector3> a = stackalloc Vector3[k.Length], b = stackalloc Vector3[k.Length];
        for (var i = 0; i < k.Length; i++) (a[i], b[i]) = (new(k[i].Y, k[i].Side, k[i].Front), new(k[i].Back, k[i].Z, k[i].Square));
        Vector3 p = Curve.At(a, t), q = Curve.At(b, t);
        return new(p.X, p.Y, p.Z, q.X, q.Y, q.Z);
    }
}
