using Engine;

namespace Tessin;

/// <summary>How things appear, go and give way under a finger. All of it runs on real time and leaves places and sizes alone.</summary>
public static class Motion
{
    static readonly TweenStyle overshoot = new(EasingKind.OutBack, RealTime: true), quick = new(EasingKind.InQuad, RealTime: true), calm = new(EasingKind.OutCubic, RealTime: true);

    /// <summary>Letters that hop one after another, again and again: "loading".</summary>
    public static readonly LetterMotion Hop = new(0.07f, 0.42f, t => new(new(0, 26 * MathF.Sin(MathF.PI * t))), 0.6f);

    /// <summary>Letters that jump out one after another, such as the digits of a blow.</summary>
    public static readonly LetterMotion Burst = new(0.04f, 0.22f, t => new(default, EasingKind.OutBack.Apply(t), Math.Min(1, t * 4)));

    /// <summary>The letters of a great word fall in from above, one after another, and bounce.</summary>
    public static readonly LetterMotion Leap = new(0.07f, 0.5f, t => new(new(0, 420 * (1 - EasingKind.OutBounce.Apply(t))), 1, Math.Min(1, t * 5)));

    /// <summary>Panels that come at "Show" and go at "Hide", with a rise and a fade; at the end they hear `OnAnimatorUIHide`.</summary>
    public static readonly AnimationController Panel = MakePanel(24, 0.2f);

    /// <summary>The same for the window in which somebody speaks.</summary>
    public static readonly AnimationController TalkWindow = MakePanel(40, 0.3f);

    static AnimationController MakePanel(float way, float seconds)
    {
        var panel = new AnimationController { Name = "Panel", Parameters = [new("Show", ParameterKind.Trigger), new("Hide", ParameterKind.Trigger)] };
        panel.Layers.Add(new()
        {
            States = [new() { Name = "Wait" }, new() { Name = "Show", Clip = "Show" }, new() { Name = "Hide", Clip = "Hide" }],
            Anywhere = [new("Show", [new("Show")], Fade: 0), new("Hide", [new("Hide")], Fade: 0)],
        });
        panel.Clips["Show"] = new() { Length = seconds, Tracks = [Move("Alpha", seconds, 0, 1), Move("Shift", seconds, 0, -way, 0, 0)] };
        panel.Clips["Hide"] = new() { Length = 0.14f, Tracks = [Move("Alpha", 0.14f, 1, 0), Move("Shift", 0.14f, 0, 0, 0, -12)], Events = [new(0.14f, nameof(FadeUIController.OnAnimatorUIHide))] };
        return panel;

        Track Move(string property, float seconds, params float[] values) => new() { Kind = TrackKind.Value, Property = property, Times = [0, seconds], Values = values };
    }

    /// <summary>Something to be proud of jumps up at "Run" and goes again.</summary>
    public static readonly AnimationController Jubilation = new()
    {
        Name = "Jubilation",
        Parameters = [new("Run", ParameterKind.Trigger)],
        Layers = { new() { States = [new() { Name = "Wait", Clip = "Wait" }, new() { Name = "Run", Clip = "Run" }], Anywhere = [new("Run", [new("Run")], Fade: 0)] } },
        Clips =
        {
            ["Wait"] = new() { Length = 0.1f, Tracks = [new() { Kind = TrackKind.Value, Property = "Alpha", Times = [0], Values = [0] }] },
            ["Run"] = new()
            {
                Length = 1.4f,
                Tracks =
                [
                    new() { Kind = TrackKind.Value, Property = "Alpha", Times = [0, 0.1f, 1.1f, 1.4f], Values = [0, 1, 1, 0] },
                    new() { Kind = TrackKind.Value, Property = "Zoom", Times = [0, 0.18f, 0.32f], Values = [0.4f, 1.25f, 1] },
                    new() { Kind = TrackKind.Value, Property = "Shift", Times = [0, 0.18f, 1.4f], Values = [0, -30, 0, 0, 0, 26] },
                ],
            },
        },
    };

    internal static CanvasGroup GroupOf(Component part) => part.GetComponent<CanvasGroup>() ?? part.SceneObject.AddComponent<CanvasGroup>();

    /// <summary>A popup comes up.</summary>
    public static void Show(Component popup, Action? end = null)
    {
        var group = GroupOf(popup);
        (group.Alpha, group.Zoom) = (0, 0.86f);
        Tween.Value(popup.SceneObject, 0, 1, 0.22f, t => (group.Alpha, group.Zoom) = (Math.Clamp(t, 0, 1), 0.86f + 0.14f * t), end, overshoot);
    }

    /// <summary>Also one that is still coming up.</summary>
    public static void Hide(Component popup, Action? end = null)
    {
        var group = GroupOf(popup);
        Tween.Stop(popup.SceneObject, TweenKind.Value);
        var (alpha, zoom) = (group.Alpha, group.Zoom);
        Tween.Value(popup.SceneObject, 1, 0, 0.14f, t => (group.Alpha, group.Zoom) = (alpha * t, 0.92f + (zoom - 0.92f) * t), end, quick);
    }

    /// <summary>The dark behind popups.</summary>
    public static void Dim(Graphic cover, float strength) => cover.CrossFadeAlpha(strength, 0.15f);

    /// <summary>A whole page comes, and goes; it takes no touches any more from the first moment of its going.</summary>
    public static void Reveal(Component page, float delay = 0)
    {
        if (!page.SceneObject.Active) GroupOf(page).Alpha = 0;
        page.SceneObject.Active = true;
        Dissolve(page, 1, null, delay);
    }

    public static void Vanish(Component page)
    {
        if (page.SceneObject.Active) Dissolve(page, 0, () => page.SceneObject.Active = false);
    }

    /// <summary>A panel slides up from below the screen, and down again. It takes no touches while it goes.</summary>
    public static void SlideIn(Component panel, float way)
    {
        var group = GroupOf(panel);
        if (!panel.SceneObject.Active) group.Shift = new(0, -way);
        panel.SceneObject.Active = true;
        Slide(panel, group, 0, 0.26f, calm);
    }

    public static void SlideOut(Component panel, float way)
    {
        if (panel.SceneObject.Active) Slide(panel, GroupOf(panel), -way, 0.18f, quick, () => panel.SceneObject.Active = false);
    }

    static void Slide(Component panel, CanvasGroup group, float to, float seconds, TweenStyle style, Action? end = null)
    {
        Tween.Stop(panel.SceneObject, TweenKind.Value);
        group.BlocksTouches = to == 0;
        Tween.Value(panel.SceneObject, group.Shift.Y, to, seconds, y => group.Shift = new(0, y), end, style);
    }

    static void Dissolve(Component page, float to, Action? end, float delay = 0)
    {
        var group = GroupOf(page);
        Tween.Stop(page.SceneObject, TweenKind.Value);
        group.BlocksTouches = to > 0;
        Tween.Value(page.SceneObject, group.Alpha, to, 0.2f, alpha => group.Alpha = alpha, end, new(EasingKind.Linear, delay, RealTime: true));
    }

    /// <summary>A part rises into its place, such as the talk window by 40.</summary>
    public static void Rise(Component part, float way = 24, float seconds = 0.2f, float delay = 0)
    {
        var group = GroupOf(part);
        (group.Alpha, group.Shift) = (0, new(0, -way));
        Tween.Value(part.SceneObject, 0, 1, seconds, t => (group.Alpha, group.Shift) = (t, new(0, way * (t - 1))), null, calm with { Delay = delay });
    }

    /// <summary>The cells of a list, one after another.</summary>
    public static void RiseAll(Component list) => RiseAll(list.Transform.Children.Where(cell => cell.SceneObject.ActiveInHierarchy), 0.03f);

    public static void RiseAll(IEnumerable<Component> cells, float each)
    {
        foreach (var (i, cell) in cells.Index()) Rise(cell, delay: i * each);
    }

    /// <summary>A badge pops up.</summary>
    public static void Pop(Component badge)
    {
        var group = GroupOf(badge);
        group.Zoom = 0;
        Tween.Value(badge.SceneObject, 0, 1, 0.25f, t => group.Zoom = t < 0.7f ? t / 0.7f * 1.2f : 1.2f - (t - 0.7f) / 0.3f * 0.2f, null, new(EasingKind.Linear, RealTime: true));
    }

    /// <summary>A number that has grown swells for a moment.</summary>
    public static void Swell(Component part)
    {
        var group = GroupOf(part);
        Tween.Value(part.SceneObject, 1.3f, 1, 0.3f, t => group.Zoom = t, null, new(EasingKind.OutCubic, RealTime: true));
    }

    /// <summary>Hops in its place, like the mark that waits for a touch.</summary>
    public static void Bob(Component part)
    {
        var group = GroupOf(part);
        Tween.Value(part.SceneObject, 0, 1, 0.45f, t => group.Shift = new(0, 12 * t), null, new(EasingKind.InOutSine, Loop: TweenLoop.PingPong, RealTime: true));
    }

    /// <summary>Breathes to and fro, like the prompt to start.</summary>
    public static void Breathe(Component part, float lowest = 0.35f)
    {
        var group = GroupOf(part);
        Tween.Value(part.SceneObject, 1, lowest, 0.7f, t => group.Alpha = t, null, new(EasingKind.InOutSine, Loop: TweenLoop.PingPong, RealTime: true));
    }
}

/// <summary>Lets a control give way under the finger: down and a little smaller, and back with a spring.</summary>
public sealed class PressMotion : Behaviour
{
    static readonly TweenStyle down = new(EasingKind.OutQuad, RealTime: true), up = new(EasingKind.OutBack, RealTime: true);

    Tween? running;
    float pressed;

    protected override void Awake() => GetComponent<Selectable>()!.StateChanged.Add(Follow);

    void Follow(SelectState state, bool instant)
    {
        var target = state == SelectState.Pressed ? 1 : 0;
        if (target == pressed && running is not { IsRunning: true }) return;
        running?.Stop();
        if (instant) Set(target);
        else running = Tween.Value(SceneObject, pressed, target, target == 1 ? 0.06f : 0.12f, Set, null, target == 1 ? down : up);
    }

    void Set(float value)
    {
        pressed = value;
        var group = Motion.GroupOf(this);
        (group.Shift, group.Zoom) = (new(0, -5 * value), 1 - 0.03f * value);
    }
}
