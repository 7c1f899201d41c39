namespace Tessin.World;

/// <summary>How a pose is reached: evenly, gathering speed, landing softly, or a little too far and back.</summary>
enum Ease { Soft, Into, Land, Snap }

interface IPose<T>
{
    static abstract T Lerp(T a, T b, float t);

    /// <summary>The pose of a moving body, whose outer parts follow the trunk a little later.</summary>
    /// <param name="before">the plain pose so many seconds ago</param>
    static abstract T Follow(Func<float, T> before);
}

/// <summary>Poses one after another. Heavy parts lead, light ones follow a moment later and settle after them.</summary>
sealed class Motion<T>(T start) where T : IPose<T>
{
    /// <summary>What is left to settle when the last key is reached, at the usual drag.</summary>
    const float settling = 0.12f;

    readonly List<(float Time, T Pose, Ease Ease)> keys = [(0, start, Ease.Soft)];

    public float Length => keys[^1].Time + (Loops ? 0 : settling * Drag);
    public bool Loops { get; private init; }
    /// <summary>How far the parts lag behind each other: 1 for a living body, less for quick blows.</summary>
    public float Drag { get; init; } = 1;

    /// <summary>Reaches a pose in so many seconds.</summary>
    public Motion<T> To(float seconds, T pose, Ease ease = Ease.Soft)
    {
        keys.Add((keys[^1].Time + seconds, pose, ease));
        return this;
    }

    public Motion<T> Stay(float seconds) => To(seconds, keys[^1].Pose);

    /// <summary>There and back again, several times.</summary>
    public Motion<T> Sway(int times, float seconds, T a, T b)
    {
        for (var i = 0; i < times; i++) To(seconds, a).To(seconds, b);
        return this;
    }

    public Motion<T> Back(float seconds, Ease ease = Ease.Soft) => To(seconds, start, ease);

    /// <summary>A movement without an end, given by its phase from 0 to 1.</summary>
    public static Motion<T> Loop(float seconds, Func<float, T> at, int keys = 12)
    {
        var motion = new Motion<T>(at(0)) { Loops = true, Drag = 0 };
        for (var i = 1; i <= keys; i++) motion.keys.Add((seconds * i / keys, at(i == keys ? 0 : i / (float)keys), Ease.Soft));
        return motion;
    }

    T Plain(float time)
    {
        if (keys.Count == 1 || time <= 0) return keys[0].Pose;
        var i = 1;
        while (i < keys.Count - 1 && keys[i].Time < time) i++;
        var (from, to) = (keys[i - 1], keys[i]);
        var t = to.Time > from.Time ? Math.Min((time - from.Time) / (to.Time - from.Time), 1) : 1;
        return T.Lerp(from.Pose, to.Pose, Loops ? t : Shape(to.Ease, t));
    }

    static float Shape(Ease ease, float t) => ease switch
    {
        Ease.Into => t * MathF.Sqrt(t),
        Ease.Land => 1 - MathF.Pow(1 - t, 2.6f),
        // Over the mark by a tenth, then home. It begins at rest: no hand turns over between two frames.
        Ease.Snap => Overshoot(MathF.Pow(t, 1.4f) - 1),
        _ => t * t * (3 - 2 * t),
    };

    static float Overshoot(float left) => 1 + 2.4f * MathF.Pow(left, 3) + 1.4f * MathF.Pow(left, 2);

    public T At(float time) => Drag == 0 ? Plain(time) : T.Follow(late => Plain(time - late * Drag));
}
