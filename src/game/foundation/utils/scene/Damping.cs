using System.Numerics;

namespace Tessin;

public static class Damping
{
    /// <summary>Nears a point like a spring that doesn't swing over, about there after the smooth time. In no time nothing changes.</summary>
    public static Vector3 Smooth(Vector3 current, Vector3 target, ref Vector3 velocity, float smoothTime, float seconds)
    {
        // Rounding alone would turn away whoever looks at the result.
        if (seconds <= 0) return current;
        var pace = 2 / Math.Max(smoothTime, 1e-4f);
        var (away, left) = (current - target, MathF.Exp(-pace * seconds));
        var way = (velocity + pace * away) * seconds;
        velocity = (velocity - pace * way) * left;
        return target + (away + way) * left;
    }
}
