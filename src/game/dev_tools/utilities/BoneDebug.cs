/*
 * Walks the transforms below its object depth first in each LateUpdate, and asks guides for a line
 * from each bone to each child. Each bone also gets three short axes: red for right, green for up,
 * blue for forward.
 */
using Engine;

namespace Tessin;

/// <summary>Shows the bones below its object, and how each one is turned.</summary>
public sealed class BoneDebug : Behaviour
{
    internal Guides guides = null!;
    internal Color color = Color.White;
    internal float length = 0.01f;

    protected override void LateUpdate() => RenderBonesRecursvely(Transform);

    void RenderBonesRecursvely(Transform bone)
    {
        var at = bone.Position;
        foreach (var child in bone.Children)
        {
            guides.Line(at, child.Position, color);
            RenderBonesRecursvely(child);
        }
        guides.Line(at, at + bone.Right * length, Color.Hex(0xFF0000));
        guides.Line(at, at + bone.Up * length, Color.Hex(0x00FF00));
        guides.Line(at, at + bone.Forward * length, Color.Hex(0x0000FF));
    }
}
