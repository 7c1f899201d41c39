using System.Numerics;

namespace Engine;

/// <summary>Which four bones move a vertex, and how much.</summary>
public readonly record struct BoneWeight(byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Weights);

/// <summary>Displacements of all vertices, added with a weight.</summary>
public sealed record Morph(string Name, Vector3[] Offsets);

/// <summary>A surface of triangles. Arrays may be empty but for the positions and indices; after a change call `Changed`.</summary>
public sealed class Mesh
{
    public string Name { get; set; } = "";
    public Vector3[] Positions { get; set; } = [];
    public Vector3[] Normals { get; set; } = [];
    public Vector2[] Uvs { get; set; } = [];
    /// <summary>With w above 1.5 the direction in which the outline grows.</summary>
    public Vector4[] Tangents { get; set; } = [];
    public uint[] Colors { get; set; } = [];
    public BoneWeight[] BoneWeights { get; set; } = [];
    /// <summary>For each bone the way from the mesh's space to the bone's at rest.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];
    public Morph[] Morphs { get; set; } = [];
    /// <summary>Triangles by material.</summary>
    public ushort[][] SubMeshes { get; set; } = [];

    /// <summary>The middle of the surface and the distance of its farthest point from there.</summary>
    public (Vector3 Center, float Radius) Bounds { get; private set; }

    internal int Version { get; private set; }

    GpuMesh? uploaded;

    internal GpuMesh Upload() => uploaded?.Version == Version ? uploaded : uploaded = new(this);

    public void Changed()
    {
        Version++;
        if (Positions.Length == 0) return;
        var (low, high) = (Positions[0], Positions[0]);
        foreach (var p in Positions) (low, high) = (Vector3.Min(low, p), Vector3.Max(high, p));
        Bounds = ((low + high) / 2, (high - low).Length() / 2);
    }
}
