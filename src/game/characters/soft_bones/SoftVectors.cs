using System.Numerics;

namespace Tessin;

/// <summary>Vectors as the soft bones count them: what is too short has no direction, and no division fails.</summary>
static class SoftVectors
{
    const float shortest = 1e-5f;

    public static Vector3 Unit(this Vector3 v)
    {
        var length = v.Length();
        return length < shortest ? default : v / length;
    }

    public static bool IsAt(this Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < shortest * shortest;

    /// <summary>The part of a vector that runs along another one; nothing runs along a vector without length.</summary>
    public static Vector3 Along(this Vector3 v, Vector3 other)
    {
        var square = other.LengthSquared();
        return square == 0 ? default : other * (Vector3.Dot(v, other) / square);
    }
}
