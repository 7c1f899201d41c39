using System.Numerics;

namespace Engine;

/// One drawing of a mesh: a vertex and a fragment program.
sealed record Pass(string Vertex, string Fragment);

/// All shaders by name, with the properties that materials set. Every one has `_Color` and the texture `_MainTex`.
static class Shaders
{
    static readonly (string, Vector4) color = (Material.ColorName, Vector4.One);

    public static readonly Shader[] All =
    [
        new() { Name = "Toon", Numbers = [color, ("_Outline", Vector4.One)] },
        new() { Name = "Face", Numbers = [color, ("_Outline", Vector4.One), ("_Cheek", default), ("_Tears", default)], Textures = [Material.MainTextureName, "whites", "lines", "mouth", "iris", "lights", "marks"] },
        new() { Name = "Unlit", Numbers = [color] },
        new() { Name = "Transparent", Numbers = [color] },
        new() { Name = "Additive", Numbers = [color] },
        new() { Name = "Sky", Numbers = [color] },
        new() { Name = "Custom/UI/Image/Texture Additive", Numbers = [color] },
        new() { Name = "Hidden/BlurEffectConeTap", Numbers = [color, ("_Spread", Vector4.One)] },
    ];
}
