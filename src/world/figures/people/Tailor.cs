using System.Numerics;

namespace Tessin.World;

/// <summary>Sews parts of a figure, its clothes and its things into one mesh. Here: cloth and solids of every kind.</summary>
sealed partial class Tailor(MeshBuilder mesh, Body body, Atlas atlas)
{
    public MeshBuilder Mesh => mesh;
    public Body Body => body;
    public Atlas Atlas => atlas;
    public Skeleton Bones => body.Skeleton;

    public static Rig On(int joint) => (_, _, _) => Weights.One(joint);

    /// <summary>Cloth of some thickness: the inside meets the outside along every open edge.</summary>
    public void Shell(int columns, int rows, Shape f, Cell outside, Cell inside, Rig rig, Surface surface, float thick = 0.004f, bool closed = false,
        bool? inverted = null,
        Func<float, float, float>? open = null, Func<float, float>? us = null, Func<float, float>? vs = null, int insideRows = 0, float liningFrom = 0)
    {
        var flip = inverted ?? (!closed && LooksInward(f));
        mesh.Grid(columns, rows, f, outside, rig, surface, closed, flip, open, us: us, vs: vs);
        float sign = (closed && MeshBuilder.Facing(f) < 0) ^ flip ? -1 : 1;
        // The lining needs fewer rows, and none where nobody looks.
        mesh.Grid(columns, insideRows > 0 ? insideRows : rows > 5 ? rows / 2 + 1 : rows, Inside, inside, rig, surface with { Open = surface.Open * 0.30f, Line = 0 },
            closed, !flip, open,
            us: us, vs: liningFrom == 0 ? vs : t => liningFrom + (1 - liningFrom) * t);

        Vector3 Inside(float u, float v)
        {
            var edge = MathF.Min(v, 1 - v) * rows;
            if (!closed) edge = MathF.Min(edge, MathF.Min(u, 1 - u) * columns);
            return f(u, v) - MeshBuilder.Normal(f, u, v, closed) * (sign * thick * Math.Clamp(edge, 0, 1));
        }
    }

    /// <summary>An open piece of cloth looks away from the middle of the body unless told otherwise.</summary>
    static bool LooksInward(Shape f)
    {
        const float e = 0.01f;
        var across = Vector3.Cross(f(0.5f + e, 0.5f) - f(0.5f - e, 0.5f), f(0.5f, 0.5f + e) - f(0.5f, 0.5f - e));
        return Vector3.Dot(across, f(0.5f, 0.5f) with { Y = 0 }) < 0;
    }

    /// <summary>A flat band through points; `across` times `half` gives its half width at each place.</summary>
    public void Strip(Vector3[] path, Vector3 across, float[] half, Cell outside, Cell inside, Surface surface, Rig rig, int columns = 2, int rows = 8,
        float thick = 0.003f, bool? inverted = null) =>
        Shell(columns, rows, (u, v) => Curve.At(path, v) + across * ((u * 2 - 1) * Curve.At(half, v)), outside, inside, rig, surface, thick, inverted: inverted);

    /// <summary>An ellipsoid, or with a higher `square` a box with round edges; `pole` is the direction where the cell's top edge lies.</summary>
    public void Ball(Vector3 centre, Vector3 radius, Cell cell, Surface surface, Rig rig, int columns = 10, int rows = 6, Matrix4x4? turn = null, Vector3? pole = null,
        float square = 2)
    {
        var up = Vector3.Normalize(pole ?? Vector3.UnitY);
        var x = Vector3.Normalize(Vector3.Cross(up, MathF.Abs(up.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX));
        var y = Vector3.Cross(up, x);
        var m = turn ?? Matrix4x4.Identity;
        var power = 2 / square;
        mesh.Grid(columns, rows, (u, v) =>
        {
            var (s, c) = MathF.SinCos(u * MathF.Tau);
            var (sv, cv) = MathF.SinCos(v * MathF.PI);
            var d = (x * Curve.Pow(c, power) + y * Curve.Pow(s, power)) * MathF.Pow(MathF.Max(0, sv), power) + up * Curve.Pow(cv, power);
            return centre + Vector3.TransformNormal(d * radius, m);
        }, cell, rig, surface);
    }

    /// <summary>A tube through points with a radius at each.</summary>
    public void Tube(Vector3[] path, float[] radius, Cell cell, Surface surface, Rig rig, int columns = 8, int rows = 10, float flat = 1, Vector3? flatAxis = null) =>
        mesh.Grid(columns, rows, (u, v) =>
        {
            var along = Along(path, v);
            var reference = flatAxis ?? (MathF.Abs(along.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX);
            var x = Vector3.Normalize(reference - along * Vector3.Dot(reference, along));
            var (s, c) = MathF.SinCos(u * MathF.Tau);
            return Curve.At(path, v) + (x * (c * flat) + Vector3.Cross(along, x) * s) * Curve.At(radius, v);
        }, cell, rig, surface);

    /// <summary>The direction of a path at a place.</summary>
    public static Vector3 Along(ReadOnlySpan<Vector3> path, float v) =>
        Vector3.Normalize(Curve.At(path, MathF.Min(1, v + 0.02f)) - Curve.At(path, MathF.Max(0, v - 0.02f)));

    /// <summary>A ring of a round profile.</summary>
    public void Hoop(Vector3 centre, Vector3 axis, float radius, float thick, Cell cell, Surface surface, Rig rig, int columns = 12, int around = 6)
    {
        axis = Vector3.Normalize(axis);
        var x = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var y = Vector3.Cross(axis, x);
        mesh.Grid(around, columns, (u, v) =>
        {
            var (s, c) = MathF.SinCos(v * MathF.Tau);
            var (st, ct) = MathF.SinCos(u * MathF.Tau);
            return centre + (x * c + y * s) * (radius + thick * ct) + axis * (thick * st);
        }, cell, rig, surface);
    }
}
