using System.Numerics;

namespace Engine;

/// <summary>Cuts off what lies below it in the tree at the edge of its rectangle; touches outside don't reach it either.</summary>
public sealed class Mask : Widget
{
    /// <summary>Rounds the corners; half the size makes a circle.</summary>
    public float Radius { get; set; }

    // The round edge as it was last needed.
    internal (Matrix3x2, Vector2, Vector2, float) outlined;
    internal Vector3[] outline = [];

    private protected override void Join(RectTransform rect, bool on) => Hold(ref rect.Mask, this, on);
}
