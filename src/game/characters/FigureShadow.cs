using Engine;

namespace Tessin;

/// <summary>The soft spot on the ground below every figure.</summary>
public static class FigureShadow
{
    // A little over a metre wide at size 1.
    static readonly Sprite spot = new(Shapes.Dot.Texture, Shapes.Dot.Area, new(0.5f), pixelsPerUnit: 58);

    public static readonly Template Template = new("Shadow", parent =>
    {
        var shadow = new SceneObject("Shadow", parent);
        shadow.Transform.LocalEuler = new(90, 0, 0);
        shadow.AddComponent<CharacterShadow>();
        var picture = shadow.AddComponent<SpriteRenderer>();
        // Its material lets it fade with the figure.
        (picture.Sprite, picture.Color, picture.SharedMaterials) = (spot, Color.Hex(0x2C2448, 0.45f), [new("Transparent")]);
        return shadow;
    });
}
