using System.Numerics;

namespace Tessin.World;

/// <summary>A tapered strand with an arched outside and a flat inside.</summary>
abstract record Strand
{
    /// <summary>Half width and thickness in millimetres.</summary>
    public required float Width { get; init; }
    public required float Thick { get; init; }
    /// <summary>Where along the path the strand begins to narrow.</summary>
    public float Taper { get; init; } = 0.45f;
    /// <summary>How long it stays wide on the way to its point: 1 = runs out evenly.</summary>
    public float Full { get; init; } = 1.7f;
    /// <summary>Width at the root as a share of the full width.</summary>
    public float Root { get; init; } = 0.85f;
    /// <summary>Thickness at the root as a share of the full one.</summary>
    public float Flat { get; init; } = 0.25f;
    /// <summary>1 = as many steps as length and bends ask for.</summary>
    public float Detail { get; init; } = 1;
    /// <summary>1 = in the light, less for strands that lie under others.</summary>
    public float Shade { get; init; } = 1;
    /// <summary>The soft chain that moves it; none = fixed to the head.</summary>
    public string? Chain { get; init; }
    /// <summary>Casts a shadow on the face.</summary>
    public bool Fringe { get; init; }
    /// <summary>Shows the colour of the hair's inside.</summary>
    public bool Inner { get; init; }
    /// <summary>Lies on other hair along its whole length: the inside is never seen.</summary>
    public bool Lying { get; init; }

    protected float WidthAt(float s)
    {
        var w = Width * Curve.Lerp(Root, 1, Curve.Smooth(0, 0.4f, s));
        var t = Math.Clamp((s - Taper) / (1 - Taper), 0, 1);
        return w * (1 - MathF.Pow(t, Full)) + 0.25f;
    }

    protected float ThickAt(float s, float w) => Thick * MathF.Min(1, w / (Width * 0.5f)) * Curve.Lerp(Flat, 1, Curve.Smooth(0, 0.3f, s));

    /// <summary>A point of the strand: q across (-1..1), rise = share of the thickness.</summary>
    public abstract Vector3 On(float s, float q, float rise);

    /// <summary>Where the hair as a whole looks at a point of it, in metres from the eye line.</summary>
    public abstract Vector3 Outward(Vector3 p);
}

/// <summary>A strand that follows the scalp and hangs down from it.</summary>
sealed record Combed(Spot[] Path) : Strand
{
    public override Vector3 On(float s, float q, float rise)
    {
        Span<Vector3> k = stackalloc Vector3[Path.Length];
        for (var i = 0; i < k.Length; i++) k[i] = new Vector3(Path[i].Angle, Scalp.Fall(Path[i].Height), Path[i].Lift);
        var p = Curve.At(k, s);
        var w = WidthAt(s);
        var r = MathF.Max(Scalp.Radius(p.Y) + p.Z, 12);
        var spread = Math.Clamp(w / r, 0, 0.9f) * 180 / MathF.PI;
        var thick = ThickAt(s, w);
        return Scalp.On(p.X + q * spread, p.Y, p.Z + rise * thick);
    }

    public override Vector3 Outward(Vector3 p) => HairMesh.Round(p);
}

/// <summary>A strand through free space; the points are millimetres from the eye line, `Out` is where its back looks.</summary>
sealed record Free(Vector3[] Path, Vector3 Out) : Strand
{
    public override Vector3 On(float s, float q, float rise)
    {
        var p = Curve.At(Path, s);
        var t = Vector3.Normalize(Curve.At(Path, MathF.Min(1, s + 0.02f)) - Curve.At(Path, MathF.Max(0, s - 0.02f)));
        var n = Vector3.Normalize(Out - t * Vector3.Dot(Out, t));
        var side = Vector3.Cross(t, n);
        var w = WidthAt(s);
        var thick = ThickAt(s, w);
        return (p + side * (q * w) + n * (rise * thick - q * q * w * 0.25f)) * 0.001f;
    }

    public override Vector3 Outward(Vector3 p) => Vector3.Normalize(Out);
}
