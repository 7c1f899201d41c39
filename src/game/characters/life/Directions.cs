using System.Numerics;
using Engine;

namespace Tessin;

static class Directions
{
    /// <summary>A share of the way from one direction to another, over the ball. Whoever turns right round turns about the vertical.</summary>
    public static Vector3 Turned(this Vector3 from, Vector3 to, float share)
    {
        var axis = Vector3.Cross(from, to);
        var angle = MathF.Atan2(axis.Length(), Vector3.Dot(from, to)) * (180 / MathF.PI);
        return Vector3.Transform(from, Rotation.About(axis.Length() < 1e-4f ? Vector3.UnitY : axis, angle * Math.Clamp(share, 0, 1)));
    }

    /// <summary>Between two directions, in degrees.</summary>
    public static float AngleTo(this Vector3 from, Vector3 to) => MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to)) * (180 / MathF.PI);
}
