/*
 * Interleaves a mesh's separate arrays into one vertex buffer and gives each submesh its own index
 * buffer, all under one vertex array. For a mesh with morphs, Bend works out the positions again
 * and resends the vertices, so it has to run before the Draw that should show them. Once the
 * object is collected, its buffers are released when a later frame begins.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>A mesh in the graphics card's memory.</summary>
sealed unsafe class GpuMesh
{
    /// <summary>
    /// Order and sizes must match the Attribute calls in the constructor, which add up the offsets:
    /// 12 + 8 + 12 + 4 + 16 + 4 + 16 = 72 bytes a vertex.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Vertex
    {
        public Vector3 Position;
        public Vector2 Uv;
        public Vector3 Normal;
        public uint Color;
        public Vector4 Tangent;
        public uint Bones;
        public Vector4 Weights;
    }

    readonly uint array, vertices;
    readonly (uint Buffer, int Count)[] parts;
    readonly Vertex[] data;

    public int Version { get; }

    public GpuMesh(Mesh mesh)
    {
        Version = mesh.Version;
        data = new Vertex[mesh.Positions.Length];
        for (var i = 0; i < data.Length; i++)
        {
            var weight = i < mesh.BoneWeights.Length ? mesh.BoneWeights[i] : default;
            // Where an array is too short, normals point up, colours are white and the rest is
            // zero. Bone0 takes the lowest byte: bones 1, 2, 0, 0 pack to 513.
            data[i] = new()
            {
                Position = mesh.Positions[i],
                Uv = i < mesh.Uvs.Length ? mesh.Uvs[i] : default,
                Normal = i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.UnitY,
                Color = i < mesh.Colors.Length ? mesh.Colors[i] : uint.MaxValue,
                Tangent = i < mesh.Tangents.Length ? mesh.Tangents[i] : default,
                Bones = (uint)(weight.Bone0 | weight.Bone1 << 8 | weight.Bone2 << 16 | weight.Bone3 << 24),
                Weights = weight.Weights,
            };
        }
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* p = data) vertices = Rlgl.LoadVertexBuffer(p, data.Length * sizeof(Vertex), mesh.Morphs.Length > 0);
        var offset = 0;
        Attribute(0, 3, Gpu.Floats, 12);
        Attribute(1, 2, Gpu.Floats, 8);
        Attribute(2, 3, Gpu.Floats, 12);
        Attribute(3, 4, Gpu.Bytes, 4, true);
        Attribute(4, 4, Gpu.Floats, 16);
        // Unlike the colour, not scaled to 0 to 1, so that bone numbers arrive whole.
        Attribute(5, 4, Gpu.Bytes, 4);
        Attribute(6, 4, Gpu.Floats, 16);
        parts = [.. mesh.SubMeshes.Select(Load)];
        Rlgl.DisableVertexArray();

        void Attribute(uint place, int count, int kind, int size, bool share = false)
        {
            Rlgl.SetVertexAttribute(place, count, kind, share, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(place);
            offset += size;
        }

        static (uint, int) Load(ushort[] triangles)
        {
            fixed (ushort* p = triangles) return (Rlgl.LoadVertexBufferElement(p, triangles.Length * sizeof(ushort), false), triangles.Length);
        }
    }

    /// <summary>Moves the vertices by the morphs.</summary>
    public void Bend(Mesh mesh, ReadOnlySpan<float> weights)
    {
        // Starts from the mesh's own positions, so that weights don't pile up from call to call.
        for (var i = 0; i < data.Length; i++)
        {
            var position = mesh.Positions[i];
            for (var m = 0; m < weights.Length; m++)
                if (weights[m] != 0) position += mesh.Morphs[m].Offsets[i] * weights[m];
            data[i].Position = position;
        }
        Gpu.Fill<Vertex>(vertices, data);
    }

    public void Draw(int part)
    {
        Rlgl.EnableVertexArray(array);
        // The vertex array remembers just one index buffer, so each part binds its own.
        Rlgl.EnableVertexBufferElement(parts[part].Buffer);
        Gpu.DrawTriangles(0, parts[part].Count);
    }

    void Unload()
    {
        foreach (var (buffer, _) in parts) Rlgl.UnloadVertexBuffer(buffer);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexArray(array);
    }

    /// <summary>
    /// Finalizers run on a thread without the graphics context, so the release waits for
    /// Gpu.BeginFrame.
    /// </summary>
    ~GpuMesh() => Gpu.Later(Unload);
}
