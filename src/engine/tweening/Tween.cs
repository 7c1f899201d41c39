using System.Numerics;

namespace Engine;

public enum TweenKind { Value, Move, Shake }

public enum TweenLoop { None, Restart, PingPong }

/// <summary>How a movement runs, where it differs from the ordinary: a second, slowing down, in game time.</summary>
public sealed record TweenStyle(EasingKind Easing = EasingKind.OutExpo, float Delay = 0, TweenLoop Loop = TweenLoop.None, bool RealTime = false)
{
    public static readonly TweenStyle Default = new();

    public static implicit operator TweenStyle(EasingKind easing) => new(easing);
}

/// <summary>
/// A value, place or shake that changes over time on an object. It holds while the object is inactive; when it is stopped
/// or its object gone, the end is not reported.
/// </summary>
public sealed class Tween
{
    static readonly List<Tween> all = [];

    readonly SceneObject owner;
    readonly TweenKind kind;
    readonly TweenStyle style;
    readonly float seconds;
    readonly Action<float> step;
    readonly Action? end;
    float time;

    Tween(SceneObject owner, TweenKind kind, float seconds, TweenStyle? style, Action<float> step, Action? end)
    {
        this.owner = owner;
        this.kind = kind;
        this.seconds = seconds;
        this.step = step;
        this.end = end;
        this.style = style ?? TweenStyle.Default;
        time = -this.style.Delay;
        all.Add(this);
    }

    public bool IsRunning { get; private set; } = true;

    /// <summary>Hands a number on its way from one value to another to `step`, the last one before the end is reported.</summary>
    public static Tween Value(SceneObject owner, float from, float to, float seconds, Action<float> step, Action? end = null, TweenStyle? style = null) =>
        new(owner, TweenKind.Value, seconds, style, t => step(from * (1 - t) + to * t), end);

    public static Tween Move(SceneObject target, Vector3 to, float seconds, bool isLocal = false, TweenStyle? style = null, Action? end = null, Action? step = null)
    {
        var place = target.Transform;
        var from = isLocal ? place.LocalPosition : place.Position;
        return MoveAlong(target, [from, to], seconds, isLocal, style, end, step);
    }

    /// <summary>Moves at even speed (before easing) over a smooth line through the points, without turning the object.</summary>
    public static Tween MoveAlong(SceneObject target, IReadOnlyList<Vector3> points, float seconds, bool isLocal = false, TweenStyle? style = null, Action? end = null, Action? step = null)
    {
        var place = target.Transform;
        var line = new SmoothLine(points);
        return new(target, TweenKind.Move, seconds, style, t =>
        {
            if (isLocal) place.LocalPosition = line.At(t);
            else place.Position = line.At(t);
            step?.Invoke();
        }, end);
    }

    /// <summary>Shakes about the present place, weaker and weaker; a looping shake starts anew.</summary>
    public static Tween Shake(SceneObject target, Vector3 amplitude, float seconds, bool isLocal = true, TweenStyle? style = null, Action? end = null)
    {
        var place = target.Transform;
        var home = isLocal ? place.LocalPosition : place.Position;
        return new(target, TweenKind.Shake, seconds, style ?? new TweenStyle(EasingKind.Linear), t =>
        {
            var left = t >= 1 ? Vector3.Zero : amplitude * (1 - t);
            var at = home + new Vector3(Random(left.X), Random(left.Y), Random(left.Z));
            if (isLocal) place.LocalPosition = at;
            else place.Position = at;
        }, end);

        static float Random(float range) => range * (System.Random.Shared.NextSingle() * 2 - 1);
    }

    public void Stop() => IsRunning = false;

    /// <summary>Stops what runs on an object, all of it or one kind; everything keeps its last value.</summary>
    public static void Stop(SceneObject owner, TweenKind? kind = null)
    {
        foreach (var tween in all)
            if (ReferenceEquals(tween.owner, owner) && (kind == null || tween.kind == kind)) tween.IsRunning = false;
    }

    internal static void StepAll()
    {
        var count = all.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = all[i];
            try { tween.Step(); }
            catch (Exception error)
            {
                tween.IsRunning = false;
                Log.Exception(error);
            }
        }
        if (count > 0) all.RemoveAll(t => !t.IsRunning);
    }

    internal static void Clear() => all.Clear();

    void Step()
    {
        if (owner.destroyed) IsRunning = false;
        if (!IsRunning || !owner.ActiveInHierarchy) return;
        time += style.RealTime ? Time.RealDelta : Time.Delta;
        if (time < 0) return;
        var rounds = seconds <= 0 ? 1 : time / seconds;
        if (style.Loop == TweenLoop.None && rounds >= 1)
        {
            IsRunning = false;
            step(1);
            end?.Invoke();
            return;
        }
        var share = rounds % 1;
        if (style.Loop == TweenLoop.PingPong && (int)rounds % 2 == 1) share = 1 - share;
        step(style.Easing.Apply(share));
    }
}
