using Raylib_cs;

namespace Engine;

/// <summary>Buffers on the graphics card for flat triangles, filled anew for every batch.</summary>
sealed unsafe class GpuBatch
{
    uint array, vertexBuffer, indexBuffer;
    int vertexRoom, indexRoom;

    public void Fill(ReadOnlySpan<Vertex2D> vertices, ReadOnlySpan<ushort> indices)
    {
        if (vertices.Length > vertexRoom || indices.Length > indexRoom) Grow(vertices.Length, indices.Length);
        Rlgl.EnableVertexArray(array);
        Gpu.Fill(vertexBuffer, vertices);
        // The array keeps the triangles' buffer, which is filled like any other.
        Gpu.Fill(indexBuffer, indices);
    }

    public void Draw(int start, int count)
    {
        Rlgl.EnableVertexArray(array);
        Gpu.DrawTriangles(start, count);
    }

    void Grow(int vertices, int indices)
    {
        if (array != 0)
        {
            Rlgl.UnloadVertexBuffer(vertexBuffer);
            Rlgl.UnloadVertexBuffer(indexBuffer);
            Rlgl.UnloadVertexArray(array);
        }
        (vertexRoom, indexRoom) = (Math.Max(vertices, vertexRoom * 2), Math.Max(indices, indexRoom * 2));
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, vertexRoom * sizeof(Vertex2D), true);
        indexBuffer = Rlgl.LoadVertexBufferElement(null, indexRoom * sizeof(ushort), true);
        // Position, place in the texture and colour, as the shaders for flat content number them.
        Rlgl.SetVertexAttribute(0, 3, Gpu.Floats, false, sizeof(Vertex2D), 0);
        Rlgl.SetVertexAttribute(1, 2, Gpu.Floats, false, sizeof(Vertex2D), 12);
        Rlgl.SetVertexAttribute(3, 4, Gpu.Bytes, true, sizeof(Vertex2D), 20);
        foreach (var place in (ReadOnlySpan<uint>)[0, 1, 3]) Rlgl.EnableVertexAttribute(place);
    }
}
