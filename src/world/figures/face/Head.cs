using System.Numerics;

namespace Tessin.World;

/// <summary>The head without hair. Its own space: origin between the eyes' heights, metres, facing +z.</summary>
static class Head
{
    /// <summary>Side of the square that the face texture covers, centred on (0, TextureY).</summary>
    public const float TextureSize = 0.24f;
    /// <summary>The same in millimetres.</summary>
    public const float Span = 240;
    public const float TextureY = -0.005f;

    // Three outlines of the head from the crown to the throat, in millimetres.
    static readonly Vector3[] front =
    [
        new(0, 170, -6), new(0, 167, 40), new(0, 147, 78), new(0, 112, 102), new(0, 74, 112.5f), new(0, 38, 114),
        new(0, 12, 110.5f), new(0, -12, 109), new(0, -35, 110), new(0, -55, 108.5f), new(0, -71, 106.5f), new(0, -86, 105),
        new(0, -101, 104), new(0, -113, 95), new(0, -115, 79), new(0, -107, 55), new(0, -97, 34),
    ];
    static readonly Vector3[] side =
    [
        new(0, 170, -6), new(48, 163, -6), new(84, 142, -6), new(106, 110, -6), new(115.5f, 74, -6), new(117.5f, 40, -5),
        new(113, 12, -3), new(107, -10, 1), new(100.5f, -31, 7), new(92, -51, 15), new(78.5f, -70, 25), new(59, -88, 36),
        new(37, -102, 48), new(23, -110, 56), new(22, -109, 50), new(22, -99, 38), new(20, -90, 28),
    ];
    static readonly Vector3[] back =
    [
        new(0, 170, -6), new(0, 165, -50), new(0, 143, -88), new(0, 108, -112), new(0, 72, -121), new(0, 38, -121),
        new(0, 8, -114), new(0, -14, -102), new(0, -32, -87), new(0, -46, -72), new(0, -56, -59), new(0, -62, -48),
        new(0, -66, -38), new(0, -70, -28), new(0, -74, -16), new(0, -78, -2), new(0, -82, 14),
    ];

    static Vector3 Point(FaceStyle style, float u, float v, bool nose = true)
    {
        var f = Curve.At(front, v);
        var s = Curve.At(side, v);
        var b = Curve.At(back, v);
        var a = u * MathF.Tau + MathF.PI; // the seam lies at the back
        float c = MathF.Cos(a), n = MathF.Sin(a);
        var square = c > 0 ? 2 / 2.25f : 1;
        var x = s.X * Curve.Pow(n, square);
        var cc = Curve.Pow(c, square);
        var z = c > 0 ? s.Z + (f.Z - s.Z) * cc : s.Z + (b.Z - s.Z) * -cc;
        var y = s.Y + ((c > 0 ? f.Y : b.Y) - s.Y) * c * c;
        // Her own jaw, cheeks and chin.
        x *= 1 + style.Jaw * Curve.Bump(y, -78, 26) + style.Cheeks * Curve.Bump(y, -46, 22);
        y -= style.Chin * Curve.Smooth(-52, -104, y) * MathF.Max(0, c);
        var p = new Vector3(x, y, z) * 0.001f;
        if (nose && c > 0)
        {
            // A small pointed nose with a soft bridge, and the hint of lips.
            var r = Curve.Bump(x, -0.5f, 6) * (y > -34 ? Curve.Bump(y, -34, 16) : Curve.Bump(y, -34, 6));
            p.Z += 0.0110f * r;
            p.Z += 0.0022f * Curve.Bump(x, 0, 13) * (Curve.Bump(y, -58, 4) + Curve.Bump(y, -70, 5));
            // The eyes lie a little deeper than brows and cheeks: seen from the side, the outline swings in and out.
            var w = MathF.Abs(x);
            p.Z -= 0.0045f * Curve.Bump(w, 50, 24) * Curve.Bump(y, 0, 20);
            p += new Vector3(MathF.Sign(x) * 0.6f, 0, 0.8f) * (0.0042f * Curve.Bump(w, 66, 24) * Curve.Bump(y, -40, 20));
            p -= new Vector3(MathF.Sign(x) * 0.8f, 0, 0.5f) * (0.0034f * Curve.Bump(w, 98, 22) * Curve.Bump(y, 6, 20));
        }
        return p;
    }

    /// <summary>Texture coordinates: straight from the front, unrolled behind the temples.</summary>
    public static Vector2 Coord(Vector3 p, float side)
    {
        var x = p.X;
        if (p.Z < 0) x = side * (MathF.Abs(x) - p.Z);
        return new Vector2(0.5f + x / TextureSize, 0.5f - (p.Y - TextureY) / TextureSize);
    }

    public static void Build(MeshBuilder mesh, FaceStyle style, Vector3 origin, int joint)
    {
        int first = mesh.Count, triangles = mesh.Triangles.Count;
        // More columns at the front, where the profile shows.
        static float Columns(float t) => t - 0.045f * MathF.Sin(2 * MathF.Tau * t) * 0.9f + 0.03f * MathF.Sin(MathF.Tau * t);
        // Few rows under the hair, many between brow and chin.
        static float Rows(float t) => Curve.Through([(0, 0.01f), (0.10f, 0.18f), (0.22f, 0.36f), (0.86f, 0.85f), (1, 1)], t);
        mesh.Grid(38, 27, (u, v) => origin + Point(style, u, v), new(0, 0, 1, 1), (_, _, _) => Weights.One(joint), Surface.Skin, us: Columns, vs: Rows,
            open: (_, v) => Curve.Smooth(0.86f, 0.74f, v),
            normal: (u, v, n) =>
            {
                // Towards an egg: the shadow on the face stays one clean shape.
                var q = Point(style, u, v, false) - new Vector3(0, 0.02f, -0.01f);
                return Vector3.Lerp(n, Vector3.Normalize(q * new Vector3(1, 0.55f, 1)), 0.78f * Curve.Smooth(0.85f, 0.7f, v));
            });
        // What the hair always covers is left out.
        mesh.Cut(triangles, vertex =>
        {
            var p = (vertex.Point - origin) * 1000;
            var angle = Scalp.Angle(p);
            return MathF.Abs(angle) switch { < 40 => p.Y > 122, < 104 => p.Y > Scalp.Hairline(angle) + 66, _ => p.Y > Scalp.Hairline(angle) + 18 };
        });
        foreach (ref var vertex in mesh.Vertices[first..]) vertex.Coord = Coord(vertex.Point - origin, vertex.Coord.X < 0.5f ? -1 : 1);
    }
}
