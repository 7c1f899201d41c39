using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>Soft joints; places in millimetres from the eye line.</summary>
sealed record HairChain(string Name, params Vector3[] Joints);

/// <summary>The hair that lies on the head, combed from the hairline towards one place: a tie, a bun or the crown.</summary>
/// <param name="Side">with a side it ends at a parting in the middle</param>
sealed record Combing(Spot Tie, float Lift, int Grooves, int Side = 0)
{
    public float Shade { get; init; } = 1;
    /// <summary>Where a parting runs, in degrees around the head.</summary>
    public float Parting { get; init; }
    public float Depth { get; init; } = 1.5f;
    /// <summary>More lift towards the widest part of the head, where loose hair goes on.</summary>
    public float Swell { get; init; }
}

/// <summary>Two strands wound around each other that lie on the head.</summary>
sealed record Twist(float Turns, float Width, Vector3[] Path);

sealed record Braid(string Chain, int Lobes, float Width, SKColor Ribbon, Vector3 Outside, Vector3[] Path);

/// <summary>Collects strands; small random differences keep a style from looking machined.</summary>
sealed class Comb(int seed)
{
    readonly Random random = new(seed);

    public List<Combing> Combings { get; } = [];
    public List<Strand> Strands { get; } = [];
    public List<HairChain> Chains { get; } = [];
    public List<Twist> Twists { get; } = [];
    public List<Braid> Braids { get; } = [];

    public float Vary(float a) => (random.NextSingle() * 2 - 1) * a;

    public void Add(Combing c) => Combings.Add(c);
    public void Add(Strand s) => Strands.Add(s);

    /// <summary>Calls `make` with evenly spread angles.</summary>
    public static void Spread(int count, float from, float to, Action<int, float> make)
    {
        for (var i = 0; i < count; i++) make(i, Curve.Lerp(from, to, i / (count - 1f)));
    }

    /// <summary>
    /// A fringe combed from a parting; tips are (angle, height, width). An open one stays together down to the hairline
    /// and only then swings apart, which frees the forehead.
    /// </summary>
    public void Fringe(float parting, float lift, float thick, bool open, params (float Angle, float Height, float Width)[] tips)
    {
        if (open) Temples(parting);
        foreach (var (angle, height, width) in tips)
        {
            float d = angle - parting, sway = MathF.Sign(d) * MathF.Min(5, MathF.Abs(d) * 0.3f), line = open ? 114 : 112;
            Spot At(float share, float high, float off) => (parting + d * share, high, lift + off);
            // The strands come out of the combed hair at a shallow angle: no edge shows where they begin.
            Spot[] path = open
                ? [At(0.42f, 158, -13), At(0.36f, 138, -6), At(0.42f, line, 1), At(0.68f, Curve.Lerp(line, height, 0.42f), 4),
                    At(0.90f, Curve.Lerp(line, height, 0.75f), 1), (angle + sway, height, lift - 8)]
                : [At(0.74f, 158, -13), At(0.74f, 138, -6), At(0.77f, line, 1), At(0.86f, Curve.Lerp(line, height, 0.47f), 4),
                    At(0.96f, Curve.Lerp(line, height, 0.81f), 0), (angle + sway, height, lift - 8)];
            Add(new Combed(path) { Width = width, Thick = thick, Taper = 0.40f, Full = MathF.Abs(angle) > 52 ? 1.9f : 1.25f, Root = 0.7f, Flat = 0.1f, Fringe = true });
        }
    }

    /// <summary>Hair that runs back over the temples, under the fringe.</summary>
    public void Temples(float parting, params int[] sides)
    {
        foreach (var s in sides.Length > 0 ? sides : Sides.Both)
            foreach (var a in (ReadOnlySpan<float>)[50, 64, 78])
            {
                float low = a - 50, way = s * a - parting;
                Add(new Combed([(parting + way * 0.5f, 150, 2), (parting + way * 0.7f, 122, 5), (s * a * 0.96f, 84, 4), (s * a, 44 - low * 0.6f, 3),
                    (s * (a + 12), 14 - low * 0.5f, 1)])
                { Width = 21, Thick = 4, Taper = 0.7f, Flat = 0.1f, Shade = 0.8f, Lying = true, Detail = 0.7f });
            }
    }

    /// <summary>Locks before the ears, the same on both sides; `curl` swings them in and out.</summary>
    public void SideLocks(float angle, float end, float width, float curl = 0)
    {
        foreach (var s in Sides.Both)
            Add(new Combed([(s * angle, 140, 2), (s * (angle + 6), 104, 9), (s * (angle + 9), 50, 11), (s * (angle + 8 + curl), Curve.Lerp(50, end, 0.35f), 11),
                (s * (angle + 4 - curl), Curve.Lerp(50, end, 0.7f), 8), (s * (angle - 2 + curl), end, -2)])
            { Width = width, Thick = 9, Taper = 0.5f, Fringe = true });
    }

    /// <summary>Long hair down the back on three soft chains; waves = sideways swing in degrees, swell = in and out in millimetres.</summary>
    public void Curtain(int count, float from, float to, float endSide, float endBack, float width, float waves, float swell)
    {
        string[] names = ["hair_back_R", "hair_back_C", "hair_back_L"];
        for (var i = 0; i < 3; i++)
        {
            float x = (i - 1) * 62, down = -60 - endBack;
            Chains.Add(new(names[i], new(x, -60, -92), new(x, -60 - down * 0.3f, -92), new(x, -60 - down * 0.6f, -96), new(x, -60 - down * 0.9f, -100)));
        }
        Spread(count, from, to, (i, a) =>
        {
            float side = MathF.Abs(a - 180) / ((to - from) / 2), end = Curve.Lerp(endBack, endSide, side) + Vary(14), over = i % 2 * 3;
            // Neighbours swing nearly together, and in the middle they hang straight: no gap opens between them.
            var w = waves * (a < 180 ? 1 : -1) * (1 + Vary(0.2f)) * Curve.Smooth(0.05f, 0.45f, side);
            Spot Low(float share, float swing, float down, float lift) => (180 + (a - 180) * (1 - 0.14f * share) + w * swing, Curve.Lerp(-20, end, down), lift);
            Add(new Combed([(a, 132, 2), (a, 90, 8 + over), (a, 40, 10 + over), Low(0.2f, 0.2f, 0, 9 + over + swell * 0.5f),
                Low(0.5f, -0.5f, 0.22f, 2 + over - swell * 0.2f),
                Low(0.8f, 1, 0.46f, -6 + over + swell), Low(1, -0.8f, 0.72f, -10 + over), Low(1, 0.7f, 1, -10 + swell * 0.5f)])
            { Width = width, Thick = 10, Taper = 0.72f, Chain = names[a < 145 ? 2 : a > 215 ? 0 : 1], Detail = 0.88f });
        });
    }

    /// <summary>All hair combed to a low tie behind one ear, parted over the other brow.</summary>
    public void ToSide(Spot tie, int side, float lift)
    {
        Add(new Combing(tie, lift, 7, side) { Parting = side * -32 });
        // The far half runs around the nape first.
        Add(new Combing(Scalp.Close(side * 166, -50, 3), lift, 7, -side) { Parting = side * -32 });
    }

    /// <summary>A tail of strands around a path, on a soft chain.</summary>
    public void Tail(string name, int count, float width, float thick, Vector3 outside, float spread, params Vector3[] path)
    {
        Chains.Add(new(name, Curve.At(path, 0.08f), Curve.At(path, 0.32f), Curve.At(path, 0.56f), Curve.At(path, 0.80f)));
        var n = Vector3.Normalize(outside);
        var flat = Vector3.Normalize(Vector3.Cross(n, Vector3.UnitY));
        for (var i = 0; i < count; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * i / count);
            var longer = Vary(0.07f);
            var p = new Vector3[path.Length];
            for (var k = 0; k < p.Length; k++)
            {
                float t = k / (p.Length - 1f), open = spread * (0.12f + 0.88f * MathF.Sin(MathF.PI * MathF.Min(0.5f, t * 0.9f))) * (t > 0.6f ? 1 - (t - 0.6f) * 1.5f : 1);
                p[k] = Curve.At(path, MathF.Min(1, t * (0.97f + longer))) + flat * (x * open) + n * (y * open * 0.45f);
            }
            Add(new Free(p, flat * x * 1.1f + n * (y + 0.35f)) { Width = width, Thick = thick, Taper = 0.55f, Root = 0.35f, Chain = name, Detail = 0.72f });
        }
    }

    /// <summary>A braid along a path, on a soft chain, tied near its end.</summary>
    public void Plait(string name, int lobes, float width, SKColor ribbon, Vector3 outside, params Vector3[] path)
    {
        Chains.Add(new(name, Curve.At(path, 0.15f), Curve.At(path, 0.42f), Curve.At(path, 0.70f), Curve.At(path, 0.95f)));
        Braids.Add(new(name, lobes, width, ribbon, outside, path));
        Vector3 end = path[^1], down = Vector3.Normalize(end - Curve.At(path, 0.9f)), n = Vector3.Normalize(outside), flat = Vector3.Normalize(Vector3.Cross(down, n));
        for (var i = -1; i <= 1; i++)
            Add(new Free([end - down * 4, end + down * 14 + flat * (i * 10), end + down * 34 + flat * (i * 12), end + down * 58 + flat * (i * 5)], n + flat * (i * 0.5f))
            { Width = width * 0.55f, Thick = width * 0.5f, Taper = 0.4f, Root = 0.4f, Chain = name });
    }
}
