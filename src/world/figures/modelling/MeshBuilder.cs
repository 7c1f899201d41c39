using System.Numerics;
using System.Runtime.InteropServices;

namespace Tessin.World;

struct Vertex
{
    public Vector3 Point, Normal;
    public Vector2 Coord;
    /// <summary>Along the surface for highlights; with w = -1, which model files keep, the direction in which the outline grows.</summary>
    public Vector4 Tangent;
    public Surface Surface;
    public Weights Weights;
}

/// <summary>A rectangle of a texture, in texture coordinates.</summary>
readonly record struct Cell(float X, float Y, float W, float H)
{
    public Vector2 At(float u, float v) => new(X + u * W, Y + v * H);
    public Cell Mirrored => new(X + W, Y, -W, H);
}

delegate Vector3 Shape(float u, float v);
delegate Weights Rig(float u, float v, Vector3 point);

/// <summary>Collects the parts of one skinned mesh.</summary>
/// <param name="detail">scales the number of rows and columns: 1 for the game, more for still pictures</param>
sealed class MeshBuilder(float detail = 1)
{
    readonly List<Vertex> vertices = [];

    public List<int> Triangles { get; } = [];
    public int Count => vertices.Count;
    public float Detail => detail;

    /// <summary>Valid until something is added.</summary>
    public Span<Vertex> Vertices => CollectionsMarshal.AsSpan(vertices);

    /// <summary>
    /// Samples a surface on a grid. Normals come from the function itself, so that neighbouring parts that follow the
    /// same function shade without a seam. Tangents run along v.
    /// </summary>
    /// <param name="closed">u = 1 meets u = 0; the outside is then found by itself</param>
    /// <param name="us">where the columns lie, <paramref name="vs"/>: where the rows lie</param>
    /// <param name="hull">where the outline of sharp things grows</param>
    public void Grid(int columns, int rows, Shape f, Cell cell, Rig rig, Surface surface, bool closed = true, bool flip = false,
        Func<float, float, float>? open = null, Func<float, float, float>? line = null, Func<float, float>? us = null, Func<float, float>? vs = null,
        Func<float, float, Vector3, Vector3>? normal = null, Func<float, float, Vector3>? hull = null, Func<Vector3, Vector3, Vector3>? tangent = null)
    {
        if (columns > 2) columns = (int)MathF.Round(columns * detail);
        if (rows > 2) rows = (int)MathF.Round(rows * detail);
        var first = Count;
        float sign = (closed && Facing(f) < 0) ^ flip ? -1 : 1;
        for (var j = 0; j <= rows; j++)
            for (var i = 0; i <= columns; i++)
            {
                float u = i / (float)columns, v = j / (float)rows;
                if (us != null) u = us(u);
                if (vs != null) v = vs(v);
                var point = f(u, v);
                var (du, dv) = Slopes(f, u, v, closed);
                var n = Unit(Vector3.Cross(du, dv) * sign);
                if (normal != null) n = Vector3.Normalize(normal(u, v, n));
                var along = Unit(dv);
                vertices.Add(new()
                {
                    Point = point, Normal = n, Coord = cell.At(u, v), Weights = rig(u, v, point),
                    Tangent = hull == null ? new(tangent?.Invoke(point, along) ?? along, 1) : new(Vector3.Normalize(hull(u, v)), -1),
                    Surface = surface with { Open = surface.Open * (open?.Invoke(u, v) ?? 1), Line = surface.Line * (line?.Invoke(u, v) ?? 1) },
                });
            }
        for (var j = 0; j < rows; j++)
            for (var i = 0; i < columns; i++)
            {
                int a = first + j * (columns + 1) + i, c = a + columns + 1;
                Triangle(a, a + 1, c + 1);
                Triangle(a, c + 1, c);
            }
    }

    const float step = 0.002f;

    static (Vector3 U, Vector3 V) Slopes(Shape f, float u, float v, bool closed)
    {
        float u0 = closed ? u - step : MathF.Max(0, u - step), u1 = closed ? u + step : MathF.Min(1, u + step), middle = Math.Clamp(v, 0.004f, 0.996f);
        return (f(u1, middle) - f(u0, middle), f(u, middle + step) - f(u, middle - step));
    }

    static Vector3 Unit(Vector3 v) => v.LengthSquared() > 1e-24f ? Vector3.Normalize(v) : Vector3.UnitY;

    /// <summary>The unit normal of a surface, on the side to which the grid of an open piece looks.</summary>
    public static Vector3 Normal(Shape f, float u, float v, bool closed)
    {
        var (du, dv) = Slopes(f, u, v, closed);
        return Unit(Vector3.Cross(du, dv));
    }

    /// <summary>Above 0 when the normals of a closed surface look out; its middle ring tells.</summary>
    public static float Facing(Shape f)
    {
        Vector3 centre = default;
        for (var i = 0; i < 8; i++) centre += f(i / 8f, 0.5f) / 8;
        float facing = 0;
        for (var i = 0; i < 8; i++) facing += Vector3.Dot(Normal(f, i / 8f, 0.5f, true), f(i / 8f, 0.5f) - centre);
        return facing;
    }

    /// <summary>Adds a triangle that faces the way its normals do; empty ones are dropped.</summary>
    public void Triangle(int a, int b, int c)
    {
        var v = Vertices;
        var n = Vector3.Cross(v[b].Point - v[a].Point, v[c].Point - v[a].Point);
        if (n.LengthSquared() < 1e-16f) return;
        if (Vector3.Dot(n, v[a].Normal + v[b].Normal + v[c].Normal) < 0) (b, c) = (c, b);
        Triangles.AddRange([a, b, c]);
    }

    /// <summary>Leaves out the triangles from an index on of which no corner is wanted.</summary>
    public void Cut(int firstTriangle, Func<Vertex, bool> hidden)
    {
        for (var i = Triangles.Count - 3; i >= firstTriangle; i -= 3)
            if (hidden(vertices[Triangles[i]]) && hidden(vertices[Triangles[i + 1]]) && hidden(vertices[Triangles[i + 2]])) Triangles.RemoveRange(i, 3);
    }

    /// <summary>A stone with flat faces around an uneven ball.</summary>
    public void Rock(Vector3 centre, Vector3 radius, int seed, Cell cell, Rig rig, Surface surface, int columns = 8, int rows = 5, float rough = 0.13f)
    {
        var random = new Random(seed);
        var size = new float[(rows + 1) * columns];
        for (var i = 0; i < size.Length; i++) size[i] = 1 + rough * (2 * random.NextSingle() - 1);
        for (var j = 0; j < rows; j++)
            for (var i = 0; i < columns; i++)
            {
                Vector3 a = At(i, j), b = At(i + 1, j), c = At(i, j + 1), d = At(i + 1, j + 1);
                if ((j & 1) == 0) { Face(a, b, c); Face(b, d, c); }
                else { Face(a, b, d); Face(a, d, c); }
            }

        Vector3 At(int i, int j)
        {
            var (s, c) = MathF.SinCos((i + 0.5f * (j & 1)) * MathF.Tau / columns);
            var (sj, cj) = MathF.SinCos(j * MathF.PI / rows);
            return new Vector3(c * sj, cj, s * sj) * radius * (j == 0 || j == rows ? size[j * columns] : size[j * columns + i % columns]);
        }

        void Face(Vector3 a, Vector3 b, Vector3 c)
        {
            var n = Vector3.Cross(b - a, c - a);
            if (n.LengthSquared() < 1e-14f) return;
            n = Vector3.Normalize(n) * MathF.Sign(Vector3.Dot(n, a + b + c));
            var first = Count;
            foreach (var p in (ReadOnlySpan<Vector3>)[a, b, c])
                vertices.Add(new()
                {
                    Point = centre + p, Normal = n, Tangent = new(Vector3.Normalize(p), -1), Surface = surface, Weights = rig(0, 0, centre + p),
                    Coord = cell.At(0.5f + 0.5f * p.X / radius.X, 0.5f - 0.5f * p.Y / radius.Y),
                });
            Triangle(first, first + 1, first + 2);
        }
    }

    /// <summary>Lays a picture on what was added since a vertex, seen from the front; the back takes the picture's border.</summary>
    public void Project(int first, Cell cell, Vector3 centre, float width, float height)
    {
        foreach (ref var vertex in Vertices[first..])
        {
            var p = vertex.Point - centre;
            // The old coordinate still knows on which side of the seam a point lies.
            float side = (vertex.Coord.X - cell.X) / cell.W < 0.5f ? -1 : 1, x = p.Z < 0 ? side * (MathF.Abs(p.X) - 2 * p.Z) : p.X;
            vertex.Coord = cell.At(Math.Clamp(0.5f + x / width, 0.01f, 0.99f), Math.Clamp(0.5f - p.Y / height, 0.01f, 0.99f));
        }
    }

    /// <summary>Moves everything added since a vertex.</summary>
    public void Transform(int first, Matrix4x4 place)
    {
        foreach (ref var vertex in Vertices[first..])
        {
            vertex.Point = Vector3.Transform(vertex.Point, place);
            vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, place));
            vertex.Tangent = new(Vector3.Normalize(Vector3.TransformNormal(vertex.Tangent.AsVector3(), place)), vertex.Tangent.W);
        }
    }
}
