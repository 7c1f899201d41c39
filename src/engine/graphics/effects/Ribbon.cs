using System.Numerics;

namespace Engine;

/// <summary>
/// A band that runs around its object's y axis and is drawn as with a brush, from its tail to its head: the light of a blow, a
/// whirl, a strip that turns around a figure. Degrees count from z over x; curves run over its time from 0 to 1.
/// </summary>
public sealed class Ribbon : FlatRenderer
{
    const float step = 8;

    float time;
    bool runs;

    public bool StartsByItself { get; set; } = true;
    public float Delay { get; set; }
    public float Seconds { get; set; } = 0.4f;
    public bool Loops { get; set; }

    public float From { get; set; }
    public float Sweep { get; set; } = 270;
    /// <summary>The distance from the axis and the height, where the way begins and where it ends.</summary>
    public Vector2 Radius { get; set; } = new(1);
    public Vector2 Height { get; set; }
    public float Width { get; set; } = 0.2f;
    /// <summary>0 stands upright like a hoop, 90 lies flat like a plate.</summary>
    public float Lean { get; set; }
    /// <summary>Degrees a second by which the whole turns.</summary>
    public float Spin { get; set; }

    /// <summary>Which part of the way is drawn.</summary>
    public Curve Tail { get; set; } = new(new(0, 0), new(1, 1));
    public Curve Head { get; set; } = new(new(0, 0), new(0.5f, 1));
    public Curve? Growth { get; set; }
    public Curve Alpha { get; set; } = new(new Curve.Key(0, 1));

    public Color Color { get; set; } = Color.White;
    public bool Glows { get; set; }
    /// <summary>Its left end lies at the tail, its top outside.</summary>
    public Sprite? Sprite { get; set; }
    /// <summary>How often the picture stands along the whole way; 0 stretches it over the part that is drawn.</summary>
    public int Repeats { get; set; }

    public bool IsPlaying => runs;

    public void Play() => (runs, time) = (true, 0);
    public void Stop() => runs = false;

    protected override void OnEnable() => (runs, time) = (StartsByItself, 0);

    protected override void Update()
    {
        if (!runs) return;
        time += Time.Delta;
        if (time >= Delay + Seconds && !Loops) runs = false;
    }

    internal override (Vector3 Center, float Radius) Reach()
    {
        var scale = Vector3.Abs(Transform.WorldScale);
        return (Transform.Position, (Math.Max(Radius.X, Radius.Y) + Math.Max(Math.Abs(Height.X), Math.Abs(Height.Y)) + Width) * Math.Max(scale.X, Math.Max(scale.Y, scale.Z)) * 1.5f);
    }

    internal override void Paint(in Sight sight)
    {
        if (!runs || time < Delay) return;
        var age = (time - Delay) / Seconds;
        if (Loops) age %= 1;
        var (tail, head) = (Math.Clamp(Tail.Evaluate(age), 0, 1), Math.Clamp(Head.Evaluate(age), 0, 1));
        var color = Color.WithAlpha(Color.A * Alpha.Evaluate(age)).Pack();
        if (Glows) color &= 0xFFFFFF;
        if (head <= tail || color == 0) return;
        var sprite = Sprite ?? Shapes.Dot;
        sprite.Finish();
        var (place, across, turned) = (Transform.Matrix, Width / 2 * (Growth?.Evaluate(age) ?? 1), Spin * (time - Delay));
        var (lean, stand) = MathF.SinCos(Lean * MathF.PI / 180);

        // Pictures that stand side by side begin and end where parts do.
        var parts = Math.Max(1, (int)MathF.Ceiling(Math.Abs(Sweep) * (Repeats > 0 ? 1 : head - tail) / step / Math.Max(Repeats, 1))) * Math.Max(Repeats, 1);
        var before = Edge(0);
        for (var i = 0; i < parts; i++)
        {
            var now = Edge(i + 1);
            var (u, wide) = (Repeats > 0 ? (float)i * Repeats / parts % 1 : (float)i / parts, Math.Max(Repeats, 1) / (float)parts);
            var area = sprite.Area with { X = sprite.Area.X + sprite.Area.Width * u, Width = sprite.Area.Width * wide };
            // Without repeats the parts span only what is drawn.
            var middle = (i + 0.5f) / parts;
            if (Repeats == 0 || middle >= tail && middle <= head) Quad(sight, sprite.Texture, area, color, before.Inner, before.Outer, now.Outer, now.Inner);
            before = now;
        }

        (Vector3 Inner, Vector3 Outer) Edge(int i)
        {
            var way = Repeats > 0 ? (float)i / parts : tail + (head - tail) * i / parts;
            var (sine, cosine) = MathF.SinCos((From + Sweep * way + turned) * MathF.PI / 180);
            var (radius, height) = (Radius.X + (Radius.Y - Radius.X) * way, Height.X + (Height.Y - Height.X) * way);
            return (At(radius - lean * across, height - stand * across), At(radius + lean * across, height + stand * across));

            Vector3 At(float far, float up) => Vector3.Transform(new Vector3(sine * far, up, cosine * far), place);
        }
    }
}
