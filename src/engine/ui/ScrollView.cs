using System.Numerics;

namespace Engine;

/// <summary>What happens at the ends of a scrolled area.</summary>
public enum ScrollLimit
{
    /// <summary>The content can be pulled over the end and springs back.</summary>
    Elastic,
    Clamped,
    /// <summary>No ends.</summary>
    None,
}

/// <summary>A window on a larger content, which a finger moves. Runs on real time.</summary>
public class ScrollView : Widget, IDrag
{
    /// <summary>Units per second at which nobody can aim at anything on it any more.</summary>
    const float gliding = 200;

    RectTransform? content, viewport;
    Vector2 contentStart, pressedAt, velocity;
    (Vector2 Position, Vector2 Size, Vector2 View) reported;
    bool dragging;

    /// <summary>Raised with the normalised position when the content moves, and one layout after its size or the window's has changed.</summary>
    public GameEvent<Vector2> Scrolled { get; } = new();

    /// <summary>What is moved; may be replaced at any time.</summary>
    public RectTransform Content { get => content ?? Rect; set => content = value; }

    public override RectTransform Inside => Content;

    /// <summary>The window; the view's own rectangle when there is no other.</summary>
    public RectTransform Viewport { get => viewport ?? Rect; set => viewport = value; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollLimit Limit { get; set; }
    public bool Inertia { get; set; } = true;

    /// <summary>The share of its speed that the content keeps in a second.</summary>
    public float Slowing { get; set; } = 0.135f;

    /// <summary>Units per second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    public Scrollbar? HorizontalBar { get; set; }
    public Scrollbar? VerticalBar { get; set; }

    public void StopMovement() => velocity = default;

    /// <summary>(0, 0) is the lower left end, (1, 1) the upper right one; beyond that when the content is pulled over.</summary>
    [Unsaved]
    public Vector2 NormalizedPosition
    {
        get
        {
            Layout.Settle();
            return new(Share(0), Share(1));
        }
        set
        {
            Layout.Settle();
            velocity = default;
            var (low, size) = Bounds;
            var (view, window) = (Viewport.LowerLeft, Viewport.Size);
            var target = view - (size - window) * value;
            Move(new(size.X > window.X || Limit == ScrollLimit.None ? target.X - low.X : 0, size.Y > window.Y || Limit == ScrollLimit.None ? target.Y - low.Y : 0));
        }
    }

    [Unsaved]
    public float VerticalNormalizedPosition
    {
        get => NormalizedPosition.Y;
        set => NormalizedPosition = NormalizedPosition with { Y = value };
    }

    /// <summary>The content's lower left corner and size in the window's coordinates.</summary>
    (Vector2 Low, Vector2 Size) Bounds
    {
        get
        {
            var place = Content.Flat;
            for (var outer = Content.Parent as RectTransform; outer is not null && !ReferenceEquals(outer, Viewport); outer = outer.Parent as RectTransform) place *= outer.Flat;
            var (a, b) = (Vector2.Transform(Content.LowerLeft, place), Vector2.Transform(Content.LowerLeft + Content.Size, place));
            return (Vector2.Min(a, b), Vector2.Abs(b - a));
        }
    }

    float Share(int axis)
    {
        var (low, size) = Bounds;
        var spare = size[axis] - Viewport.Size[axis];
        // Content that fits stands at the beginning: above, and to the left.
        return spare <= 0.01f ? axis : (Viewport.LowerLeft[axis] - low[axis]) / spare;
    }

    void Move(Vector2 way)
    {
        if (way != default) Content.AnchoredPosition += way;
    }

    /// <summary>How far the content would have to move to show no gap.</summary>
    Vector2 Gap(Vector2 way)
    {
        if (Limit == ScrollLimit.None) return default;
        var (low, size) = Bounds;
        var (view, window) = (Viewport.LowerLeft, Viewport.Size);
        low += way;
        return new(Horizontal ? One(0) : 0, Vertical ? One(1) : 0);

        float One(int axis)
        {
            // Content that fits keeps to the beginning.
            if (size[axis] <= window[axis]) return axis == 1 ? view[axis] + window[axis] - low[axis] - size[axis] : view[axis] - low[axis];
            if (low[axis] > view[axis]) return view[axis] - low[axis];
            var end = view[axis] + window[axis] - low[axis] - size[axis];
            return end > 0 ? end : 0;
        }
    }

    /// <summary>A finger that stops the list doesn't mean what happens to lie under it.</summary>
    public virtual void OnTouched(PointerEvent e)
    {
        e.MayClick &= velocity.Length() < gliding;
        velocity = default;
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (Viewport.FromScreen(e.PressPosition) is not { } at) return;
        (dragging, pressedAt, contentStart) = (true, at, Content.AnchoredPosition);
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!dragging || Viewport.FromScreen(e.Position) is not { } at) return;
        var way = (at - pressedAt) * new Vector2(Horizontal ? 1 : 0, Vertical ? 1 : 0) + contentStart - Content.AnchoredPosition;
        var gap = Gap(way);
        way += gap;
        if (Limit == ScrollLimit.Elastic) way -= new Vector2(Stretch(gap.X, Viewport.Size.X), Stretch(gap.Y, Viewport.Size.Y));
        Move(way);

        // The farther it is pulled over the end, the less it follows.
        static float Stretch(float gap, float window) => window <= 0 ? 0 : (1 - 1 / (Math.Abs(gap) * 0.55f / window + 1)) * window * Math.Sign(gap);
    }

    public virtual void OnEndDrag(PointerEvent e) => dragging = false;

    /// <summary>Moves the content as the wheel turns.</summary>
    internal void Turn(float steps)
    {
        if (!Vertical) return;
        velocity = default;
        var way = new Vector2(0, -steps * 120);
        Move(way + Gap(way));
    }

    protected override void OnDisable() => (dragging, velocity) = (false, default);

    protected override void LateUpdate()
    {
        var seconds = Time.RealDelta;
        if (seconds > 0)
        {
            if (dragging)
            {
                var now = (Content.AnchoredPosition - reported.Position) / seconds;
                velocity = Inertia ? Vector2.Lerp(velocity, now, Math.Min(1, seconds * 10)) : default;
            }
            else Glide(seconds);
        }
        Report();
    }

    void Glide(float seconds)
    {
        var gap = Gap(default);
        if (gap == default && velocity == default) return;
        var way = new Vector2(Axis(0), Axis(1));
        if (Limit == ScrollLimit.Clamped) way += Gap(way);
        Move(way);

        float Axis(int axis)
        {
            if (Limit == ScrollLimit.Elastic && gap[axis] != 0)
            {
                velocity[axis] = 0;
                // Springs back by the same share in the same time, whatever the frames' length.
                return Math.Abs(gap[axis]) < 0.5f ? gap[axis] : gap[axis] * (1 - MathF.Exp(-seconds * 14));
            }
            if (!Inertia) velocity[axis] = 0;
            velocity[axis] *= MathF.Pow(Slowing, seconds);
            if (Math.Abs(velocity[axis]) < 1) velocity[axis] = 0;
            return velocity[axis] * seconds;
        }
    }

    void Report()
    {
        var now = (Content.AnchoredPosition, Content.Size, Viewport.Size);
        if (now == reported) return;
        reported = now;
        var position = new Vector2(Share(0), Share(1));
        Show(HorizontalBar, 0);
        Show(VerticalBar, 1);
        Scrolled.Invoke(position);

        void Show(Scrollbar? bar, int axis)
        {
            if (bar is null) return;
            bar.Size = Content.Size[axis] <= 0 ? 1 : Math.Min(1, Viewport.Size[axis] / Content.Size[axis]);
            bar.SetWithoutNotice(position[axis]);
        }
    }
}
