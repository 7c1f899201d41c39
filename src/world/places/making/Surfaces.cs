/*
 * Builds the triangles of one draw: flat pieces, grids, lumps, rocks, beams, boxes and discs. Each
 * shape ends in Add, which places a corner by the shared Stand, works its light into the colour
 * and returns its index, and in Face, which joins three such indices into a triangle. Because
 * light and place are settled on adding, a change to the Stand's fields reaches only the corners
 * added after it. Corners are only appended, and callers recolour the newest ones by counting back
 * from the end, so the number and order of corners that a shape leaves behind matter.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tessin.World;

/// <summary>How far a corner follows one of the winds (0 = none), in shares of its way.</summary>
readonly record struct Sway(int Wind, float Share);

/// <summary>Where all that is being built comes to stand, and how much sun comes there: less under a roof.</summary>
sealed class Stand
{
    public Matrix4x4 Place = Matrix4x4.Identity;
    /// <summary>
    /// Multiplied onto the `open` of each corner as it is added: with 0.5 here, a corner that asks
    /// for 0.8 gets 0.4.
    /// </summary>
    public float Open = 1;
}

struct Corner
{
    public Vector3 Point, Normal;
    public Vector2 Coord;
    public uint Color;
    public Sway Sway;
}

/// <summary>Collects the surfaces of a place that are drawn at once. x runs to the right, y up and z ahead, as seen by the heroines.</summary>
sealed class Surfaces(Daylight light, Stand stand)
{
    readonly List<Corner> corners = [];

    /// <summary>
    /// Three indices into the corners make one triangle. Face leaves out empty triangles, so the
    /// length can't be reckoned from the columns and rows of a shape.
    /// </summary>
    public List<int> Triangles { get; } = [];
    public int Count => corners.Count;
    /// <summary>
    /// A view into the list's own storage, so a write through a ref changes the corner itself. Take
    /// it anew after an Add, which may move the list to a larger array and leave the old span
    /// behind.
    /// </summary>
    public Span<Corner> Corners => CollectionsMarshal.AsSpan(corners);

    /// <summary>The middle of a white spot in the texture, for what has no picture.</summary>
    public Vector2 White { get; init; }

    /// <param name="open">0 = in shadow, 1 = open to the sun</param>
    /// <param name="shines">1 = has its own light and needs none</param>
    public int Add(Vector3 point, Vector3 normal, SKColor paint, Vector2? coord = null, float open = 1, float shines = 0, Sway sway = default)
    {
        (point, normal) = (Vector3.Transform(point, stand.Place), Vector3.TransformNormal(normal, stand.Place));
        // `shines` blends from the lit colour to the plain paint. The added half makes the later
        // cast to uint round instead of cutting off. The packing below doesn't clamp, so it counts
        // on parts from 0 to 1.
        var color = Vector3.Lerp(light.On(paint, point, normal, open * stand.Open), Daylight.Parts(paint), shines) * 255 + new Vector3(0.5f);
        // A shining corner gives up the paint's alpha and carries 1 - shines there: 0.9 leaves 25
        // of 255, and 1 leaves 0. Callers that need another alpha write it afterwards.
        var alpha = shines > 0 ? (uint)((1 - shines) * 255) : paint.Alpha;
        corners.Add(new()
        {
            Point = point, Normal = normal, Coord = coord ?? White, Sway = sway,
            Color = (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | alpha << 24
        });
        return corners.Count - 1;
    }

    /// <summary>Turns the triangle to the side of its normals.</summary>
    public void Face(int a, int b, int c)
    {
        // The corners must have been added before, as their points are read here. The span stays
        // good because only Triangles grows in this method.
        var v = Corners;
        var n = Vector3.Cross(v[b].Point - v[a].Point, v[c].Point - v[a].Point);
        // Points that coincide, as at the pole of a Grid, span no area and have no side to turn
        // to, so nothing is added.
        if (n.LengthSquared() < 1e-14f) return;
        // Swapping two corners reverses the winding. Shapes may therefore name their corners in
        // either order, as long as the normals look the right way.
        if (Vector3.Dot(n, v[a].Normal + v[b].Normal + v[c].Normal) < 0) (b, c) = (c, b);
        Triangles.AddRange([a, b, c]);
    }

    /// <summary>Four points around a flat piece, beginning at its lower left.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, SKColor paint, Cell? cell = null, Vector3? normal = null, float open = 1, float shines = 0,
        SKColor? top = null, Sway sway = default)
    {
        // The points go lower left, lower right, upper right, upper left. Without a normal, a
        // piece with x to the right and y up gets +z, away from somebody who looks ahead; pieces
        // meant for that viewer pass -Vector3.UnitZ.
        var n = normal ?? Vector3.Normalize(Vector3.Cross(b - a, d - a));
        int i = Add(a, n, paint, cell?.At(0, 1), open, shines), j = Add(b, n, paint, cell?.At(1, 1), open, shines);
        // Only the upper two points get the sway and the `top` colour, so the lower edge stays
        // rooted. The four corners are left in the order a, b, c, d.
        int k = Add(c, n, top ?? paint, cell?.At(1, 0), open, shines, sway), l = Add(d, n, top ?? paint, cell?.At(0, 0), open, shines, sway);
        Face(i, j, k);
        Face(i, k, l);
    }

    /// <summary>A surface over a grid; `outside` is a point that it looks away from.</summary>
    public void Grid(int columns, int rows, Func<float, float, Vector3> at, Func<float, float, Vector3, Vector3, SKColor> paint, Vector3? outside = null,
        Func<float, float, Vector2>? coord = null, Func<float, float, float>? open = null, Func<Vector3, Sway>? sway = null)
    {
        // How far to either side the normal is sampled. `at` is therefore also called a little
        // outside 0 to 1 and has to give sensible points there.
        const float step = 0.004f;
        var first = Count;
        for (var j = 0; j <= rows; j++)
            for (var i = 0; i <= columns; i++)
            {
                float u = i / (float)columns, v = j / (float)rows;
                var p = at(u, v);
                // At the pole of a ball the whole ring is one point and a step along u leads
                // nowhere. Measuring that step slightly inside keeps the normal from vanishing.
                var inner = Math.Clamp(v, 0.01f, 0.99f);
                var n = Vector3.Cross(at(u + step, inner) - at(u - step, inner), at(u, v + step) - at(u, v - step));
                n = n.LengthSquared() > 1e-16f ? Vector3.Normalize(n) : Vector3.UnitY;
                // The cross product may look to either side. It is turned away from `outside`, or
                // upwards when none is given.
                if (Vector3.Dot(n, outside is { } middle ? p - middle : Vector3.UnitY) < 0) n = -n;
                Add(p, n, paint(u, v, p, n), coord?.Invoke(u, v), open?.Invoke(u, v) ?? 1, sway: sway?.Invoke(p) ?? default);
            }
        for (var j = 0; j < rows; j++)
            for (var i = 0; i < columns; i++)
            {
                // Each row has columns + 1 corners, because the last column repeats the place of
                // the first on a closed shape with its own texture coordinate. With 10 columns, c
                // lies 11 after a.
                int a = first + j * (columns + 1) + i, c = a + columns + 1;
                Face(a, a + 1, c + 1);
                Face(a, c + 1, c);
            }
    }

    /// <summary>A rounded lump: stones, crowns, bushes, heaps.</summary>
    public void Lump(Vector3 centre, Vector3 radius, Func<Vector3, SKColor> paint, int seed, float rough = 0.12f, int columns = 10, int rows = 6, float low = 1,
        Func<Vector3, float>? open = null, Func<Vector3, Sway>? sway = null, Func<float, float, Vector2>? coord = null)
    {
        var random = new Random(seed);
        float a = random.NextSingle() * 6, b = random.NextSingle() * 6, c = random.NextSingle() * 6;
        Grid(columns, rows, (u, v) =>
        {
            var (s, k) = MathF.SinCos(u * MathF.Tau);
            // v runs from the top down, and `low` says how far: 1 closes the ball, 0.5 ends at its
            // widest ring.
            var (ring, up) = MathF.SinCos(v * low * MathF.PI);
            var way = new Vector3(s * ring, up, k * ring);
            // The bumps depend on the direction and not on u, so the seam at u = 0 and 1 closes.
            // Three sines times 0.6 change the size by at most 1.8 * rough, about 0.22 at 0.12.
            var size = 1 + rough * (MathF.Sin(way.X * 3.1f + a) + MathF.Sin(way.Y * 3.7f + b) + MathF.Sin(way.Z * 3.3f + c)) * 0.6f;
            return centre + way * radius * size;
        }, (_, _, p, _) => paint((p - centre) / radius), centre, coord, open: open == null ? null : (u, v) => open(new(0, MathF.Cos(v * low * MathF.PI), 0)), sway: sway);
    }

    /// <summary>A stone with flat faces.</summary>
    public void Rock(Vector3 centre, Vector3 radius, Func<Vector3, SKColor> paint, int seed, int columns = 7, int rows = 5, float rough = 0.16f, float open = 1)
    {
        var random = new Random(seed);
        var size = new float[(rows + 1) * columns];
        for (var i = 0; i < size.Length; i++) size[i] = 1 + rough * (2 * random.NextSingle() - 1);
        // The part in the ground isn't seen.
        for (var j = 0; j < rows - 1; j++)
            for (var i = 0; i < columns; i++)
            {
                // Odd rings are shifted by half a step, so the diagonal changes from ring to ring
                // to keep the triangles even.
                Vector3 a = At(i, j), b = At(i + 1, j), c = At(i, j + 1), d = At(i + 1, j + 1);
                if ((j & 1) == 0) { Flat(a, b, c); Flat(b, d, c); }
                else { Flat(a, b, d); Flat(a, d, c); }
            }

        Vector3 At(int i, int j)
        {
            var (s, c) = MathF.SinCos((i + 0.5f * (j & 1)) * MathF.Tau / columns);
            var (sj, cj) = MathF.SinCos(j * MathF.PI / rows);
            // Ring 0 takes a single size for all its columns, else the top would split into
            // several points. The modulo lets the last column meet the first.
            return centre + new Vector3(c * sj, cj, s * sj) * radius * size[j == 0 ? 0 : j * columns + i % columns];
        }

        void Flat(Vector3 a, Vector3 b, Vector3 c)
        {
            var n = Vector3.Cross(b - a, c - a);
            if (n.LengthSquared() < 1e-12f) return;
            // The sign turns the normal away from the centre. Each triangle adds three corners of
            // its own, since shared ones would have to share a normal and the edges would look
            // round.
            n = Vector3.Normalize(n) * MathF.Sign(Vector3.Dot(n, a + b + c - 3 * centre));
            Face(Put(a, n), Put(b, n), Put(c, n));
        }

        // Half of `open` holds at any height; the other half follows Curve.Smooth from half a
        // radius below the centre to a fifth above it.
        int Put(Vector3 p, Vector3 n) => Add(p, n, paint(n), open: open * Curve.Smooth(centre.Y - radius.Y * 0.5f, centre.Y + radius.Y * 0.2f, p.Y) * 0.5f + open * 0.5f);
    }

    /// <summary>A round beam along a path.</summary>
    public void Tube(ReadOnlySpan<Vector3> path, float from, float to, SKColor paint, int sides = 6, SKColor? end = null, Cell? cell = null, float open = 1,
        float shines = 0)
    {
        var first = Count;
        for (var j = 0; j < path.Length; j++)
        {
            // Needs two points or more, as one would divide zero by zero. The radius follows the
            // number of the point and not the length: three points from 1 to 0.16 give 0.58 at the
            // middle one, wherever it lies.
            float t = j / (path.Length - 1f), radius = from + (to - from) * t;
            // The direction runs from the point before to the point after, which halves the bend
            // at a joint. The ends have only one neighbour and use themselves as the other.
            var along = Vector3.Normalize(path[Math.Min(j + 1, path.Length - 1)] - path[Math.Max(j - 1, 0)]);
            // A steep beam is crossed with z instead of y, because the cross product with a nearly
            // parallel axis would shrink to nothing.
            var side = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY));
            var up = Vector3.Cross(side, along);
            for (var i = 0; i <= sides; i++)
            {
                var (s, c) = MathF.SinCos(i * MathF.Tau / sides);
                var n = side * c + up * s;
                Add(path[j] + n * radius, n, end is { } other ? paint.Mix(other, t) : paint, cell?.At(i / (float)sides, 1 - t), open, shines);
            }
        }
        for (var j = 0; j < path.Length - 1; j++)
            for (var i = 0; i < sides; i++)
            {
                int a = first + j * (sides + 1) + i, c = a + sides + 1;
                Face(a, a + 1, c + 1);
                Face(a, c + 1, c);
            }
    }

    /// <summary>A box standing on a place, turned about the upright axis. Its front looks to -z before it is turned.</summary>
    public void Box(Vector3 foot, Vector3 size, SKColor paint, float turn = 0, Cell? front = null, Cell? side = null, SKColor? top = null, float open = 1,
        float shines = 0,
        bool lid = true)
    {
        var (s, c) = MathF.SinCos(Curve.Degrees(turn));
        // `foot` is the middle of the bottom, x and z run from -1 to 1, and y from 0 to 1. A turn
        // of 90 degrees brings the front from -z to -x.
        Vector3 At(float x, float y, float z) => foot + new Vector3(x * size.X / 2 * c + z * size.Z / 2 * s, y * size.Y, -x * size.X / 2 * s + z * size.Z / 2 * c);
        void Wall(float x0, float z0, float x1, float z1, Cell? cell) =>
            Quad(At(x0, 0, z0), At(x1, 0, z1), At(x1, 1, z1), At(x0, 1, z0), paint, cell, Vector3.Normalize(At(x0 + x1, 0, z0 + z1) - foot), open, shines);
        // Each wall starts at its left end as seen from outside, so that pictures aren't mirrored.
        // No bottom is added.
        Wall(-1, -1, 1, -1, front);
        Wall(1, -1, 1, 1, side ?? front);
        Wall(1, 1, -1, 1, front);
        Wall(-1, 1, -1, -1, side ?? front);
        if (lid) Quad(At(-1, 1, -1), At(1, 1, -1), At(1, 1, 1), At(-1, 1, 1), top ?? paint, normal: Vector3.UnitY, open: open, shines: shines);
    }

    /// <summary>A level round plate with a thickness below it.</summary>
    public void Disc(Vector3 middle, float radius, SKColor paint, int sides = 16, float thick = 0, SKColor? edge = null, float open = 1)
    {
        int centre = Add(middle, Vector3.UnitY, paint, open: open), last = -1;
        for (var i = 0; i <= sides; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / sides);
            var rim = Add(middle + new Vector3(c, 0, s) * radius, Vector3.UnitY, paint, open: open);
            if (last >= 0) Face(centre, last, rim);
            last = rim;
        }
        // A Tube has no ends, so the plate closes it at the top and the underside stays open.
        if (thick > 0) Tube([middle - new Vector3(0, thick, 0), middle], radius, radius, edge ?? paint.Shade(0.8f), sides, open: open);
    }
}
