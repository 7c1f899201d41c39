using System.Numerics;

namespace Engine;

/// <summary>Nine places in a rectangle.</summary>
public enum Anchor { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class Anchors
{
    /// <summary>From the lower left corner, 0 to 1.</summary>
    public static Vector2 Share(this Anchor anchor) => new((int)anchor % 3 * 0.5f, 1 - (int)anchor / 3 * 0.5f);
}
