/*
 * Draws a sprite as one quad in the world: Paint sizes it in units around its pivot and places it
 * by the object's matrix, while Reach gives a ball around it.
 */
using System.Numerics;

namespace Engine;

/// <summary>A picture standing in the scene, upright in its object's x and y.</summary>
public sealed class SpriteRenderer : FlatRenderer
{
    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;
    public bool FlipX { get; set; }

    internal override (Vector3 Center, float Radius) Reach()
    {
        var scale = Vector3.Abs(Transform.WorldScale);
        // The whole diagonal, not half: with the pivot in one corner, the opposite corner is that
        // far away.
        return (Transform.Position, Sprite == null ? 0 : Sprite.Size.Length() / Sprite.PixelsPerUnit * Math.Max(scale.X, scale.Y));
    }

    internal override void Paint(in Sight sight)
    {
        if (Sprite == null) return;
        // Fades of whole figures change the material's colour.
        var color = SharedMaterials.Length > 0 ? Color * SharedMaterials[0].Color : Color;
        if (color.A <= 0) return;
        // Blocks until a picture still being painted is in its texture, so it comes after the
        // exits for nothing to show.
        Sprite.Finish();
        var size = Sprite.Size / Sprite.PixelsPerUnit;
        var (low, high) = (-Sprite.Pivot * size, (Vector2.One - Sprite.Pivot) * size);
        // Mirrors about the pivot, not the middle: edges at -0.25 and 0.75 become 0.25 and -0.75.
        if (FlipX) (low.X, high.X) = (-low.X, -high.X);
        var place = Transform.Matrix;
        Vector3 At(float x, float y) => Vector3.Transform(new Vector3(x, y, 0), place);
        Quad(sight, Sprite.Texture, Sprite.Area, color.Pack(), At(low.X, low.Y), At(low.X, high.Y), At(high.X, high.Y), At(high.X, low.Y));
    }
}
