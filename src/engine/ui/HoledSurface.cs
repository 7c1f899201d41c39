using System.Numerics;

namespace Engine;

/// <summary>Covers its rectangle with a colour, except where holes are. Holes don't let touches through.</summary>
public sealed class HoledSurface : Graphic
{
    const int sides = 48;

    static readonly List<Vector2[]> outlines = [];
    static readonly List<float> levels = [];
    static readonly List<(float From, float To, float FromAbove, float ToAbove)> gaps = [];

    /// <summary>Its children that carry a `Hole` are cut out; without one, the surface's own children.</summary>
    public RectTransform? Holes { get; set; }

    protected internal override void Draw(Painter painter)
    {
        var (low, high) = (Rect.LowerLeft, Rect.LowerLeft + Rect.Size);
        outlines.Clear();
        levels.Clear();
        levels.AddRange([low.Y, high.Y]);
        foreach (var child in (Holes ?? Rect).ChildList)
            if (child is RectTransform { SceneObject.ActiveInHierarchy: true, destroyed: false } rect && rect.GetComponent<Hole>() is { } hole) Add(hole, rect, low, high);
        levels.Sort();
        // Between two neighbouring levels all edges are straight, so that what is left between the holes has four corners.
        for (var i = 1; i < levels.Count; i++)
        {
            var (below, above) = (levels[i - 1], levels[i]);
            if (above - below < 0.01f) continue;
            Cut(below, above);
            var (x, xAbove) = (low.X, low.X);
            foreach (var gap in gaps)
            {
                if (gap.From + gap.FromAbove > x + xAbove) painter.Strip(below, above, x, gap.From, xAbove, gap.FromAbove, Color);
                if (gap.To + gap.ToAbove > x + xAbove) (x, xAbove) = (gap.To, gap.ToAbove);
            }
            if (high.X > Math.Min(x, xAbove)) painter.Strip(below, above, x, high.X, xAbove, high.X, Color);
        }
    }

    void Add(Hole hole, RectTransform rect, Vector2 low, Vector2 high)
    {
        var place = rect.OnCanvas;
        if (!Matrix3x2.Invert(Rect.OnCanvas, out var back)) return;
        place *= back;
        var (middle, half) = (rect.LowerLeft + rect.Size / 2, rect.Size / 2);
        var bend = hole.Round ? half : Vector2.Min(half, new(hole.Radius));
        var outline = new Vector2[bend == default ? 4 : sides];
        for (var i = 0; i < outline.Length; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / outline.Length);
            var corner = new Vector2(MathF.Sign(cosine), MathF.Sign(sine)) * (half - bend) + new Vector2(cosine, sine) * bend;
            outline[i] = Vector2.Clamp(Vector2.Transform(middle + corner, place), low, high);
            levels.Add(outline[i].Y);
        }
        outlines.Add(outline);
    }

    /// <summary>Where the holes begin and end at two heights, from the left.</summary>
    void Cut(float below, float above)
    {
        gaps.Clear();
        var middle = (below + above) / 2;
        foreach (var outline in outlines)
        {
            var from = float.MaxValue;
            var to = float.MinValue;
            var fromAbove = float.MaxValue;
            var toAbove = float.MinValue;
            for (var i = 0; i < outline.Length; i++)
            {
                var (p, q) = (outline[i], outline[(i + 1) % outline.Length]);
                if (p.Y > q.Y) (p, q) = (q, p);
                if (p.Y > middle || q.Y <= middle) continue;
                float At(float y) => p.X + (q.X - p.X) * (y - p.Y) / (q.Y - p.Y);
                (from, to) = (Math.Min(from, At(below)), Math.Max(to, At(below)));
                (fromAbove, toAbove) = (Math.Min(fromAbove, At(above)), Math.Max(toAbove, At(above)));
            }
            if (to >= from) gaps.Add((from, to, fromAbove, toAbove));
        }
        gaps.Sort(static (a, b) => (a.From + a.FromAbove).CompareTo(b.From + b.FromAbove));
    }
}

/// <summary>A place that a holed surface leaves free.</summary>
public sealed class Hole : Widget
{
    public bool Round { get; set; }
    /// <summary>Of its corners, when it isn't round.</summary>
    public float Radius { get; set; }
}
