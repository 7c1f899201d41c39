using SkiaSharp;

namespace Tessin.World;

/// <summary>How a mesh is painted: a shader of the engine, its pictures and its numbers.</summary>
sealed record Paint(string Shader, Func<SKBitmap> Picture)
{
    public IReadOnlyDictionary<string, Func<SKBitmap>> Layers { get; init; } = new Dictionary<string, Func<SKBitmap>>();
    public IReadOnlyDictionary<string, float[]> Values { get; init; } = new Dictionary<string, float[]>();
}

sealed record FigureMesh(string Name, MeshBuilder Mesh, Paint Paint);

/// <summary>Something with joints that can be drawn or written to a file.</summary>
sealed record Figure(Skeleton Skeleton, IReadOnlyList<FigureMesh> Meshes)
{
    public int Triangles => Meshes.Sum(m => m.Mesh.Triangles.Count / 3);
}

/// <summary>How fine a figure is made.</summary>
/// <param name="Mesh">scales rows and columns</param>
/// <param name="Texture">scales the clothes' and the hair's texture</param>
/// <param name="Face">scales the sheets of the face</param>
readonly record struct Quality(float Mesh, float Texture, float Face)
{
    /// <summary>For the running game, for pictures of one figure, and for groups.</summary>
    public static readonly Quality Game = new(1, 1.5f, 1), Still = new(1.7f, 2, 1), Group = new(1.2f, 1, 0.5f);
}
