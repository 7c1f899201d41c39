using System.Numerics;

namespace Engine;

/// <summary>A way to paint, found by name. `Shaders.cs` lists them all with their properties.</summary>
public sealed class Shader
{
    static readonly Dictionary<string, Shader> all = Shaders.All.ToDictionary(s => s.Name);

    public required string Name { get; init; }

    /// <summary>Numbers that materials may set, with their defaults.</summary>
    internal (string Name, Vector4 Default)[] Numbers { get; init; } = [];

    /// <summary>Textures that materials may set; the first is the main one.</summary>
    internal string[] Textures { get; init; } = [Material.MainTextureName];

    internal Pass[] Passes { get; init; } = [];

    /// <summary>For flat content, whose vertex colours are premultiplied.</summary>
    internal bool IsFlat => Passes[0].Vertex == ShaderCode.FlatVertex;

    GpuProgram?[] programs = [];

    public static Shader? Find(string name) => all.GetValueOrDefault(name);

    internal static Shader Get(string name) => Find(name) ?? throw new ArgumentException($"There is no shader '{name}'.");

    /// <summary>A pass on the graphics card, made at its first use.</summary>
    internal GpuProgram Program(int pass, bool skinned)
    {
        if (programs.Length == 0) programs = new GpuProgram?[Passes.Length * 2];
        return programs[pass * 2 + (skinned ? 1 : 0)] ??= new(this, Passes[pass], skinned);
    }

    public override string ToString() => Name;
}
