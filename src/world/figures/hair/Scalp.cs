using System.Numerics;

namespace Tessin.World;

/// <summary>
/// A point near the head: angle around it in degrees (0 = front, 90 = her left), height over the eye line
/// and distance from the scalp, both in millimetres.
/// </summary>
readonly record struct Spot(float Angle, float Height, float Lift)
{
    public static implicit operator Spot((float, float, float) t) => new(t.Item1, t.Item2, t.Item3);
}

/// <summary>The scalp: a rounded egg above its widest line, a cylinder below it. Results in metres from the eye line.</summary>
static class Scalp
{
    public const float Middle = 42, Up = 134, Wide = 122;
    const float front = 119, rear = 125, round = 2.25f, arc = 200;

    /// <summary>Way from the crown: 0 there, 1 at the widest line, then one unit per `Arc` millimetres down.</summary>
    public static float Fall(float height)
    {
        if (height <= Middle) return 1 + (Middle - height) / arc;
        var t = MathF.Min(1, (height - Middle) / Up);
        return MathF.Acos(MathF.Pow(t, round / 2)) * 2 / MathF.PI;
    }

    static (float Radius, float Height) Ring(float fall)
    {
        if (fall >= 1) return (1, Middle - (fall - 1) * arc);
        var a = MathF.Max(fall, 0) * MathF.PI / 2;
        return (MathF.Pow(MathF.Sin(a), 2 / round), Middle + Up * MathF.Pow(MathF.Cos(a), 2 / round));
    }

    public static float Radius(float fall) => Ring(fall).Radius * Wide;

    public static Vector3 On(float angle, float fall, float lift)
    {
        var (r, height) = Ring(fall);
        var a = angle * MathF.PI / 180;
        float s = MathF.Sin(a), c = MathF.Cos(a);
        var rz = c > 0 ? front : rear;
        // The lift turns from outward to upward towards the crown.
        var b = MathF.Min(fall, 1) * MathF.PI / 2;
        float outward = lift * MathF.Sin(b), upward = lift * MathF.Cos(b);
        if (c > 0) { s = Curve.Pow(s, 2 / round); c = Curve.Pow(c, 2 / round); } // as broad as the brow
        return new Vector3(s * (Wide * r + outward), height + upward, c * (rz * r + outward) - 5) * 0.001f;
    }

    /// <summary>The lift that lies on the skin below the widest line, where the skull runs in towards the neck.</summary>
    public static float Skin(float angle, float height)
    {
        if (height >= Middle) return 0;
        var c = MathF.Cos(angle * MathF.PI / 180);
        var back = Curve.Through([(-70, -92), (-62, -80), (-56, -68), (-46, -54), (-32, -39), (-14, -23), (8, -11), (42, -2)], height);
        var side = Curve.Through([(-70, -40), (-51, -25), (-31, -16), (-10, -9), (12, -5), (42, -2)], height);
        return Curve.Lerp(side, c < 0 ? back : side, c * c);
    }

    public static Vector3 At(Spot s) => On(s.Angle, Fall(s.Height), s.Lift);

    /// <summary>The middle of the upper head, in millimetres.</summary>
    public static readonly Vector3 Centre = new(0, Middle, -5);

    /// <summary>The place on the scalp that lies in a direction from `Centre`, in millimetres.</summary>
    public static Vector3 Toward(Vector3 d, float lift)
    {
        d = Vector3.Normalize(d);
        float x = MathF.Abs(d.X / Wide), y = MathF.Abs(d.Y / Up), z = MathF.Abs(d.Z / (d.Z > 0 ? front : rear));
        var r = d.Z > 0 ? MathF.Pow(x, round) + MathF.Pow(z, round) : MathF.Pow(x * x + z * z, round / 2);
        var t = MathF.Pow(r + MathF.Pow(y, round), -1 / round);
        if (d.Y < 0)
        {
            // Below the widest line the skull stands upright, then runs in towards the neck.
            float flat = MathF.Sqrt(d.X * d.X + d.Z * d.Z), wide = flat * MathF.Pow(MathF.Max(r, 1e-9f), -1 / round), angle = MathF.Atan2(d.X, d.Z) * 180 / MathF.PI;
            float a = 40, b = 210;
            for (var i = 0; i < 9; i++)
            {
                t = (a + b) / 2;
                if (t * flat < wide + Skin(angle, Middle + d.Y * t)) a = t; else b = t;
            }
        }
        return Centre + d * (t + lift);
    }

    /// <summary>A place on the skin, also where the skull runs in.</summary>
    public static Spot Close(float angle, float height, float lift) => new(angle, height, lift + Skin(angle, height));

    public static float Angle(Vector3 p) => MathF.Atan2(p.X, p.Z + 5) * 180 / MathF.PI;

    static readonly (float, float)[] line = [(0, 108), (26, 101), (40, 80), (51, 46), (62, 10), (72, -2), (80, -4), (92, -6), (106, -8), (118, -20), (134, -40),
        (156, -55), (180, -60)];

    /// <summary>Where the hair ends on the skin: forehead, temple, sideburn, over half of the ear, nape.</summary>
    public static float Hairline(float angle) => Curve.Through(line, MathF.Abs(angle));
}
