using System.Numerics;

namespace Engine;

/// <summary>Simple meshes and pictures that are worked out rather than loaded.</summary>
public static class Shapes
{
    static Sprite? dot;

    /// <summary>A soft white spot: for sparks, and in dark for the shadow under a figure.</summary>
    public static Sprite Dot => dot ??= new(Soft(64)) { Name = "Dot" };

    static Texture Soft(int size)
    {
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < size * size; i++)
        {
            var distance = new Vector2(i % size + 0.5f - size / 2f, i / size + 0.5f - size / 2f).Length() * 2 / size;
            var light = 1 - Math.Clamp(distance, 0, 1);
            pixels.AsSpan(i * 4, 4).Fill((byte)(light * light * (3 - 2 * light) * 255));
        }
        return new(size, size, pixels);
    }

    /// <summary>A grid of points, row by row from its upper left corner as seen from the side that shows.</summary>
    public static Mesh Grid(int columns, int rows, Func<float, float, (Vector3 Position, Vector3 Normal)> point)
    {
        var mesh = new Mesh { Positions = new Vector3[(columns + 1) * (rows + 1)], Normals = new Vector3[(columns + 1) * (rows + 1)], Uvs = new Vector2[(columns + 1) * (rows + 1)] };
        var triangles = new List<ushort>();
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
            {
                var i = row * (columns + 1) + column;
                var (u, v) = ((float)column / columns, (float)row / rows);
                (mesh.Positions[i], mesh.Normals[i]) = point(u, v);
                mesh.Uvs[i] = new(u, v);
                if (column == columns || row == rows) continue;
                var below = i + columns + 1;
                triangles.AddRange([(ushort)i, (ushort)below, (ushort)(i + 1), (ushort)(i + 1), (ushort)below, (ushort)(below + 1)]);
            }
        mesh.SubMeshes = [[.. triangles]];
        mesh.Changed();
        return mesh;
    }

    /// <summary>A level square of one metre, its picture's top ahead.</summary>
    public static Mesh Floor() => Grid(1, 1, (u, v) => (new(u - 0.5f, 0, 0.5f - v), Vector3.UnitY));

    /// <summary>An upright square of one metre, which shows its picture to who looks ahead.</summary>
    public static Mesh Wall() => Grid(1, 1, (u, v) => (new(u - 0.5f, 0.5f - v, 0), -Vector3.UnitZ));

    /// <summary>A ball of radius 1 around whoever looks, for a picture of the whole view around.</summary>
    public static Mesh Ball() => Grid(48, 24, (u, v) =>
    {
        var (sin, cos) = MathF.SinCos((u - 0.5f) * MathF.Tau);
        var (ring, up) = MathF.SinCos(v * MathF.PI);
        var way = new Vector3(sin * ring, up, cos * ring);
        return (way, -way);
    });
}
