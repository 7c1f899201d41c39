using System.Numerics;

namespace Engine;

/// <summary>The shining band that a swung weapon leaves behind.</summary>
public sealed class WeaponTrail : FlatRenderer
{
    readonly record struct Edge(Vector3 Inner, Vector3 Outer, double Time);

    readonly List<Edge> edges = [];
    double? fadesFrom;
    float fadeTime;
    bool runs;

    public bool StartsByItself { get; set; } = true;

    /// <summary>The band's two ends on the weapon, in its own space.</summary>
    public Vector3 Inner { get; set; } = new(0, 0.15f, 0);
    public Vector3 Outer { get; set; } = new(0, 0.75f, 0);

    /// <summary>How long each part of the band is seen.</summary>
    public float Seconds { get; set; } = 0.25f;
    public Color Color { get; set; } = Color.White;
    public bool Glows { get; set; } = true;
    /// <summary>Drawn along the band, its left end at the weapon, its top at the outer edge. Without one the band grows thin by itself.</summary>
    public Texture? Texture { get; set; }

    public void Play()
    {
        edges.Clear();
        (runs, fadesFrom) = (true, null);
    }

    /// <summary>Lets the band go out over some seconds.</summary>
    public void FadeOut(float seconds)
    {
        if (!runs || fadesFrom != null) return;
        (fadesFrom, fadeTime) = (Time.Now, seconds);
    }

    protected override void OnEnable()
    {
        edges.Clear();
        (runs, fadesFrom) = (StartsByItself, null);
    }

    protected override void LateUpdate()
    {
        if (fadesFrom is { } from && Time.Now - from >= fadeTime) runs = false;
        while (edges.Count > 0 && Time.Now - edges[0].Time > Seconds) edges.RemoveAt(0);
        if (!runs) edges.Clear();
        else if (Time.Delta > 0) edges.Add(new(Transform.ToWorld(Inner), Transform.ToWorld(Outer), Time.Now));
    }

    internal override (Vector3 Center, float Radius) Reach() => (Transform.Position, float.MaxValue);

    internal override void Paint(in Sight sight)
    {
        const int steps = 4;
        var fade = fadesFrom is { } from ? 1 - (float)(Time.Now - from) / Math.Max(fadeTime, 0.001f) : 1;
        if (edges.Count < 2 || fade <= 0) return;
        var texture = Texture ?? Gpu.White;
        Span<Vertex2D> corners = stackalloc Vertex2D[4];
        var before = At(0, 0);
        for (var i = 0; i < edges.Count - 1; i++)
            for (var step = 1; step <= steps; step++)
            {
                var now = At(i, step / (float)steps);
                (corners[0], corners[1]) = (Corner(before.Inner, before.Time, 1), Corner(before.Outer, before.Time, 0));
                (corners[2], corners[3]) = (Corner(now.Outer, now.Time, 0), Corner(now.Inner, now.Time, 1));
                Batch2D.Add(texture, Flat, corners, [0, 1, 2, 0, 2, 3]);
                before = now;
            }

        Vertex2D Corner(Vector3 at, double time, float v)
        {
            var age = (float)((Time.Now - time) / Seconds);
            // Brightest along the weapon's tip.
            var color = Color.WithAlpha(Color.A * fade * Math.Clamp(1 - age, 0, 1) * (Texture == null ? 1 - v : 1)).Pack();
            return new(at, new(age, v), Glows ? color & 0xFFFFFF : color);
        }
    }

    /// <summary>A smooth way through the places where the weapon was seen.</summary>
    Edge At(int i, float t)
    {
        var a = edges[Math.Max(i - 1, 0)];
        var b = edges[i];
        var c = edges[i + 1];
        var d = edges[Math.Min(i + 2, edges.Count - 1)];
        return new(Curve(a.Inner, b.Inner, c.Inner, d.Inner), Curve(a.Outer, b.Outer, c.Outer, d.Outer), b.Time + (c.Time - b.Time) * t);

        Vector3 Curve(Vector3 p, Vector3 q, Vector3 r, Vector3 s) =>
            0.5f * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t * t * t);
    }
}
