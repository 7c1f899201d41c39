using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Colours are premultiplied RGBA bytes (red lowest); alpha 0 adds light.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex2D(Vector3 position, Vector2 uv, uint color)
{
    public Vector3 Position = position;
    public Vector2 Uv = uv;
    public uint Color = color;
}

/// <summary>Whether flat content lies on top of all that was drawn, or behind what stands before it.</summary>
public enum Depth { OnTop, Behind }

/// <summary>
/// Draws flat triangles in the order of their adding. Neighbours with the same texture and material go to the graphics
/// card together. Texture coordinates start at the upper left corner.
/// </summary>
public static class Batch2D
{
    readonly record struct Part(Texture Texture, Material? Material, int Start)
    {
        public int End { get; init; }
    }

    static Vertex2D[] vertices = new Vertex2D[4096];
    static ushort[] indices = new ushort[8192];
    static readonly List<Part> parts = [];
    static int vertexCount, indexCount;
    static readonly View view = new();
    static readonly Material plain = new("Image");
    static Depth depth;
    // In turn, so that filling one doesn't wait until the card has drawn it.
    static readonly GpuBatch[] cards = [.. Enumerable.Range(0, 12).Select(_ => new GpuBatch())];
    static int turn;

    /// <summary>The matrix leads from the positions to the picture (-1 to 1), for row vectors.</summary>
    public static void Begin(in Matrix4x4 toPicture, Depth depth = Depth.OnTop)
    {
        view.Set(toPicture);
        Batch2D.depth = depth;
    }

    public static void Add(Texture texture, Material? material, ReadOnlySpan<Vertex2D> corners, ReadOnlySpan<ushort> triangles)
    {
        if (vertexCount + corners.Length > ushort.MaxValue) End();
        if (vertexCount + corners.Length > vertices.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, vertexCount + corners.Length));
        if (indexCount + triangles.Length > indices.Length) Array.Resize(ref indices, Math.Max(indices.Length * 2, indexCount + triangles.Length));
        corners.CopyTo(vertices.AsSpan(vertexCount));
        for (var i = 0; i < triangles.Length; i++) indices[indexCount + i] = (ushort)(triangles[i] + vertexCount);
        vertexCount += corners.Length;
        indexCount += triangles.Length;
        if (parts.Count > 0 && parts[^1] is var last && last.Texture == texture && last.Material == material) parts[^1] = last with { End = indexCount };
        else parts.Add(new(texture, material, indexCount - triangles.Length) { End = indexCount });
    }

    public static void End()
    {
        if (Gpu.Ready && indexCount > 0) Draw();
        (vertexCount, indexCount) = (0, 0);
        parts.Clear();
    }

    static void Draw()
    {
        var card = cards[turn++ % cards.Length];
        card.Fill(vertices.AsSpan(0, vertexCount), indices.AsSpan(0, indexCount));
        Gpu.SetDepth(depth == Depth.Behind, false);
        Gpu.SetMixing(true);
        Gpu.SetCulling(Cull.None, false);
        foreach (var part in parts)
        {
            var material = part.Material ?? plain;
            var program = material.Shader.Program(0, false);
            program.Use(view);
            program.SetMaterial(material, part.Texture);
            card.Draw(part.Start, part.End - part.Start);
        }
    }
}
