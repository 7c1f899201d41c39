using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>Turns combed hair, strands, twists and braids into a mesh.</summary>
static class HairMesh
{
    /// <summary>Normal of the head's round shape at a point, in metres from the eye line.</summary>
    public static Vector3 Round(Vector3 p)
    {
        var d = p * 1000 - Scalp.Centre;
        return Vector3.Normalize(new Vector3(d.X / 122, MathF.Max(0, d.Y) / 134, d.Z / 122));
    }

    /// <summary>Rows along a strand: more where it bends or runs to a point.</summary>
    static float[] Rows(Strand l)
    {
        const int n = 48;
        Span<float> sum = stackalloc float[n + 1];
        Vector3 middle = l.On(0, 0, 1), edge = l.On(0, 1, 0), wayM = default, wayE = default;
        for (var i = 1; i <= n; i++)
        {
            Vector3 m = l.On(i / (float)n, 0, 1), e = l.On(i / (float)n, 1, 0), dm = Vector3.Normalize(m - middle + new Vector3(1e-9f)),
            de = Vector3.Normalize(e - edge + new Vector3(1e-9f));
            var turn = i == 1 ? 0 : MathF.Max(Angle(dm, wayM), 0.7f * Angle(de, wayE));
            sum[i] = sum[i - 1] + Vector3.Distance(m, middle) / 0.074f + turn / 0.285f;
            middle = m;
            edge = e;
            wayM = dm;
            wayE = de;
        }
        var rows = Math.Clamp((int)MathF.Round((2 + sum[n]) * l.Detail), 4, 24);
        var at = new float[rows + 1];
        for (int j = 1, i = 0; j < rows; j++)
        {
            var want = sum[n] * j / rows;
            while (sum[i + 1] < want) i++;
            at[j] = (i + (want - sum[i]) / MathF.Max(1e-6f, sum[i + 1] - sum[i])) / n;
        }
        at[rows] = 1;
        return at;

        static float Angle(Vector3 a, Vector3 b) => MathF.Acos(Math.Clamp(Vector3.Dot(a, b), -1, 1));
    }

    /// <summary>Down the head's round shape: there the light forms one ring, whichever way the strands are combed.</summary>
    static Vector3 Down(Vector3 fromEyes, Vector3 otherwise)
    {
        var d = Round(fromEyes);
        var down = d * d.Y - Vector3.UnitY;
        return down.LengthSquared() > 1e-4f ? Vector3.Normalize(down) : otherwise;
    }

    public static void Add(MeshBuilder mesh, Strand l, Vector3 origin, Cell cell, Rig rig)
    {
        var rows = Rows(l);
        var n = rows.Length - 1;
        float Row(float t)
        {
            var i = (int)(t * n + 1e-4f);
            return Curve.Lerp(rows[i], rows[Math.Min(n, i + 1)], t * n - i);
        }
        Vector3 Outer(float u, float v)
        {
            var q = 2 * u - 1;
            return origin + l.On(v, q, MathF.Pow(MathF.Max(0, 1 - q * q), 0.6f));
        }
        // Which way round the grid must run for its outside to look out.
        var probe = Vector3.Cross(Outer(0.6f, 0.4f) - Outer(0.4f, 0.4f), Outer(0.5f, 0.42f) - Outer(0.5f, 0.38f));
        var flip = Vector3.Dot(probe, l.On(0.4f, 0, 1) - l.On(0.4f, 0, 0)) < 0;
        Vector3 Shine(Vector3 p, Vector3 along)
        {
            var head = l is Combed ? Curve.Smooth(-30, 30, (p.Y - origin.Y) * 1000) : 0;
            return Vector3.Normalize(Vector3.Lerp(along, Down(p - origin, along), head) + new Vector3(1e-6f));
        }
        mesh.Grid(4, n, Outer, cell, rig, Surface.Hair, closed: false, flip: flip,
            open: (u, _) => l.Shade * Curve.Lerp(0.80f, 1, Curve.Smooth(0, 0.25f, MathF.Min(u, 1 - u))), line: (_, v) => Curve.Smooth(0.08f, 0.40f, v), vs: Row,
            tangent: Shine,
            // Strands share the shade of the head as a whole; their own shape only shows a little.
            normal: (u, v, k) => Vector3.Lerp(k, l.Outward(l.On(v, 2 * u - 1, 0)), 0.55f));
        if (l.Lying) return;
        mesh.Grid(1, n, (u, v) => origin + l.On(v, 1 - 2 * u, 0), cell, rig, Surface.Hair with { Open = 0.16f * l.Shade, Line = 0.35f }, closed: false, flip: flip,
            vs: Row, tangent: Shine);
    }

    /// <summary>The combed hair on the head, with shallow grooves that run to the tie.</summary>
    public static void Add(MeshBuilder mesh, Combing c, Vector3 origin, Cell cell, int joint)
    {
        var pole = Vector3.Normalize(Scalp.At(c.Tie) * 1000 - Scalp.Centre);
        var x = Vector3.Normalize(Vector3.Cross(pole, MathF.Abs(pole.Y) < 0.8f ? Vector3.UnitY : Vector3.UnitZ));
        var y = Vector3.Cross(pole, x);
        var reach = Reaches(c, Way);
        Vector3 Way(float u, float arc)
        {
            var (s, k) = MathF.SinCos(u * MathF.Tau);
            var (sa, ca) = MathF.SinCos(arc);
            return pole * ca + (x * k + y * s) * sa;
        }
        float Reach(float u)
        {
            // A little smoothing: the hairline has no corners.
            var n = reach.Length;
            float R(int k) => (reach[(k + n - 1) % n] + 2 * reach[k % n] + reach[(k + 1) % n]) / 4;
            var at = (u - MathF.Floor(u)) * n;
            var i = (int)at % n;
            return Curve.Lerp(R(i), R(i + 1), at - MathF.Floor(at));
        }
        Vector3 F(float u, float v)
        {
            var d = Way(u, MathF.Max(0.002f, v * Reach(u)));
            var edge = MathF.Max(Curve.Smooth(1.0f, 0.80f, v), Curve.Smooth(2.9f, 3.1f, Reach(u)));
            var groove = c.Depth * MathF.Cos(u * MathF.Tau * c.Grooves) * Curve.Smooth(0.02f, 0.3f, v) * Curve.Smooth(1, 0.7f, v);
            return origin + Scalp.Toward(d, Curve.Lerp(0.6f, c.Lift + c.Swell * Curve.Smooth(150, 60, d.Y * 134 + 42), edge) + groove) * 0.001f;
        }
        mesh.Grid(reach.Length, Math.Clamp((int)(reach.Max() / 0.145f), 10, 20), F, cell, (_, _, _) => Weights.One(joint), Surface.Hair with { Open = c.Shade },
            open: (u, v) => 1 - 0.10f * MathF.Max(0, -MathF.Cos(u * MathF.Tau * c.Grooves)) * Curve.Smooth(0.05f, 0.3f, v),
            line: (u, v) => MathF.Max(Curve.Smooth(1, 0.85f, v), Curve.Smooth(2.9f, 3.1f, Reach(u))),
            normal: (u, v, k) => Vector3.Lerp(k, Round(F(u, v) - origin), 0.82f), tangent: (p, t) => Down(p - origin, t));
    }

    /// <summary>How far the combed hair goes in each direction from its tie, as an angle.</summary>
    static float[] Reaches(Combing c, Func<float, float, Vector3> way)
    {
        var (s, k) = MathF.SinCos(Curve.Degrees(c.Parting));
        var across = new Vector3(k, 0, -s);
        var reach = new float[Math.Max(24, c.Grooves * 4)];
        for (var i = 0; i < reach.Length; i++)
        {
            // A low tie may lie below the hairline, and an ear may stand in the way: then the hair goes on behind it.
            float u = i / (float)reach.Length, a = 0.10f, b = 0.05f;
            for (var entered = false; a < 3.13f; a += 0.07f)
            {
                var over = Above(way(u, a));
                if (over > 0) { b = a; entered = true; }
                else if (entered ? over < -18 || a - b > 0.6f : a > 0.9f) break;
            }
            var beyond = b + 0.07f;
            if (b > 0.05f)
                for (var step = 0; step < 6; step++)
                {
                    var half = (beyond + b) / 2;
                    if (Above(way(u, half)) > 0) b = half;
                    else beyond = half;
                }
            reach[i] = a >= 3.13f ? MathF.PI : b; // at the far end all ways meet
        }
        return reach;

        // How far above the hairline a place lies, in millimetres; a little beyond the parting there is nothing. Both sides overlap: no skull shows between them.
        float Above(Vector3 d)
        {
            var p = Scalp.Toward(d, 0);
            return c.Side != 0 && Vector3.Dot(p, across) * c.Side < -9 ? -99 : p.Y - Scalp.Hairline(Scalp.Angle(p));
        }
    }

    /// <summary>Weights along a chain: the head holds the root, each bone its own stretch.</summary>
    public static Weights ChainWeights(Vector3 p, int head, int first, ReadOnlySpan<Vector3> joints)
    {
        float best = float.MaxValue, at = 0;
        for (var i = 0; i < joints.Length; i++)
        {
            var a = joints[i];
            var b = i + 1 < joints.Length ? joints[i + 1] : a + (a - joints[i - 1]);
            var ab = b - a;
            var t = Vector3.Dot(p - a, ab) / ab.LengthSquared();
            t = i == 0 ? MathF.Min(t, 1) : Math.Clamp(t, 0, 1);
            var d = (a + ab * t - p).LengthSquared();
            if (d < best) { best = d; at = i + t; }
        }
        if (at < 0.35f) return Weights.Mix(head, first, Curve.Smooth(-0.15f, 0.35f, at));
        var k = Math.Clamp((int)MathF.Floor(at + 0.5f), 1, joints.Length - 1);
        return Weights.Mix(first + k - 1, first + k, Curve.Smooth(k - 0.35f, k + 0.35f, at));
    }

    public static void Add(MeshBuilder mesh, Twist t, Vector3 origin, Cell cell, int joint)
    {
        foreach (var start in (ReadOnlySpan<float>)[0, MathF.PI])
            mesh.Grid(5, (int)(t.Turns * 5), (u, v) =>
            {
                var p = Curve.At(t.Path, v) * 0.001f;
                Vector3 along = Tailor.Along(t.Path, v), up = Round(p);
                up = Vector3.Normalize(up - along * Vector3.Dot(up, along));
                var side = Vector3.Cross(along, up);
                var w = t.Width * 0.001f * MathF.Min(1, 0.25f + 4 * MathF.Min(v, 1 - v));
                var (sw, cw) = MathF.SinCos(start + v * MathF.PI * t.Turns);
                var (s, c) = MathF.SinCos(u * MathF.Tau);
                return origin + p + side * (w * (cw * 0.52f + c * 0.56f)) + up * (w * (sw * 0.40f + s * 0.50f));
            }, cell, (_, _, _) => Weights.One(joint), Surface.Hair);
    }

    /// <summary>A braid: slanting lobes that lie over each other, left and right in turn.</summary>
    public static void Add(Tailor t, Braid b, Vector3 origin, Cell cell, Rig rig)
    {
        float length = 0;
        for (var i = 0; i < 12; i++) length += Vector3.Distance(Curve.At(b.Path, i / 12f), Curve.At(b.Path, (i + 1) / 12f));
        var outside = Vector3.Normalize(b.Outside);
        for (var i = 0; i < b.Lobes; i++)
        {
            float s = (i + 0.5f) / b.Lobes, w = b.Width * 0.001f * Curve.Lerp(1, 0.72f, s);
            var down = Tailor.Along(b.Path, s);
            var off = Vector3.Normalize(outside - down * Vector3.Dot(outside, down));
            var side = Vector3.Cross(down, off) * (i % 2 == 0 ? 1 : -1);
            // The lobe's long axis leans from the outer edge down to the middle.
            var along = Vector3.Normalize(down - side * 0.50f);
            t.Ball(origin + Curve.At(b.Path, s) * 0.001f + side * (w * 0.34f), new(w * 0.74f, MathF.Max(length * 0.00145f / b.Lobes, w * 0.95f), w * 0.70f), cell,
                Surface.Hair, rig, 8, 5,
                Pose.Axes(Vector3.Normalize(Vector3.Cross(off, along)), along, off), Vector3.UnitY, 2.2f);
        }
        t.Hoop(origin + b.Path[^1] * 0.001f, b.Path[^1] - Curve.At(b.Path, 0.9f), b.Width * 0.00042f, b.Width * 0.00026f, t.Atlas.Plain(b.Ribbon), Surface.Cloth,
            rig, 9, 5);
    }

    /// <summary>Outline of a strand as seen from the front, for its shadow on the face.</summary>
    public static SKPath Shadow(Strand l, float dx, float dy)
    {
        using var path = new SKPathBuilder();
        const int n = 12;
        for (var i = 0; i <= n; i++)
        {
            var p = l.On(i / (float)n, -1, 0) * 1000;
            if (i == 0) path.MoveTo(p.X + dx, p.Y + dy); else path.LineTo(p.X + dx, p.Y + dy);
        }
        for (var i = n; i >= 0; i--)
        {
            var p = l.On(i / (float)n, 1, 0) * 1000;
            path.LineTo(p.X + dx, p.Y + dy);
        }
        path.Close();
        return path.Detach();
    }
}
