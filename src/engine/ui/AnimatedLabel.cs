using System.Numerics;

namespace Engine;

/// <summary>Moves, scales about its middle and fades a letter.</summary>
public readonly record struct LetterPose(Vector2 Shift, float Zoom = 1, float Alpha = 1);

/// <summary>A movement that each letter makes in so many seconds, one `Step` after the letter before it. With a rest it begins anew.</summary>
public sealed record LetterMotion(float Step, float Seconds, Func<float, LetterPose> Pose, float? Rest = null);

/// <summary>The same movement as data, for templates in bundles: heights in the text's units, sizes and alphas over the time from 0 to 1.</summary>
public sealed record LetterCurves(float Step, float Seconds)
{
    public Curve? Rise { get; init; }
    public Curve? Zoom { get; init; }
    public Curve? Alpha { get; init; }

    internal LetterPose At(float share) => new(new(0, Rise?.Evaluate(share) ?? 0), Zoom?.Evaluate(share) ?? 1, Alpha?.Evaluate(share) ?? 1);
}

/// <summary>A text whose letters move one after another.</summary>
public sealed class AnimatedLabel : Label
{
    float time;
    bool playing, appeared;
    LetterCurves? curves;

    [Unsaved]
    public LetterMotion? Motion { get; set; }

    public LetterCurves? Curves
    {
        get => curves;
        set => (curves, Motion) = (value, value == null ? null : new(value.Step, value.Seconds, value.At));
    }

    /// <summary>From the beginning, each time it appears. It counts in the first frame after that, so that its maker can still say no.</summary>
    public bool StartsByItself { get; set; } = true;

    /// <summary>Goes on while the game stands still.</summary>
    public bool RealTime { get; set; }

    /// <summary>On from where it was paused or reset to.</summary>
    public void Play() => playing = true;
    public void Pause() => playing = false;
    public void Reset() => time = 0;

    protected override void OnEnable() => appeared = true;

    protected override void Update()
    {
        if (appeared && StartsByItself) (playing, time) = (true, 0);
        else if (playing) time += RealTime ? Time.RealDelta : Time.Delta;
        appeared = false;
    }

    private protected override LetterPose? PoseOf(int letter)
    {
        if (Motion is not { } motion) return null;
        var now = motion.Rest is { } rest ? time % (Pictures.Length * motion.Step + motion.Seconds + rest) : time;
        return (now - letter * motion.Step) / motion.Seconds is < 1 and var share ? motion.Pose(Math.Max(0, share)) : null;
    }
}
