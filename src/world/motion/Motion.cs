using System.Numerics;

namespace Tessin.World;

/// How a pose is reached: evenly, gathering speed, landing softly, or a little too far and back.
enum Ease { Soft, Into, Land, Snap }

/// Poses one after another. The hips lead; chest, arms and head follow a moment later and settle after them.
sealed class Motion(Pose start)
{
    readonly List<(float Time, Pose Pose, Ease Ease)> keys = [(0, start, Ease.Soft)];

    public float Length => keys[^1].Time + (Loops ? 0 : Settling);
    public bool Loops { get; private init; }
    /// How far the parts lag behind each other: 1 for a living body, less for quick blows.
    public float Drag { get; init; } = 1;

    /// What is left to settle when the last key is reached.
    float Settling => 0.12f * Drag;

    /// Reaches a pose in so many seconds.
    public Motion To(float seconds, Pose pose, Ease ease = Ease.Soft)
    {
        keys.Add((keys[^1].Time + seconds, pose, ease));
        return this;
    }

    public Motion Stay(float seconds) => To(seconds, keys[^1].Pose);

    /// There and back again, several times.
    public Motion Sway(int times, float seconds, Pose a, Pose b)
    {
        for (int i = 0; i < times; i++) To(seconds, a).To(seconds, b);
        return this;
    }

    public Motion Back(float seconds, Ease ease = Ease.Soft) => To(seconds, start, ease);

    /// A movement without an end, given by its phase from 0 to 1.
    public static Motion Loop(float seconds, Func<float, Pose> at, int keys = 12)
    {
        var motion = new Motion(at(0)) { Loops = true, Drag = 0 };
        for (int i = 1; i <= keys; i++) motion.keys.Add((seconds * i / keys, at(i == keys ? 0 : i / (float)keys), Ease.Soft));
        return motion;
    }

    Pose Plain(float time)
    {
        time = Math.Clamp(time, 0, keys[^1].Time);
        int i = 1;
        while (i < keys.Count - 1 && keys[i].Time < time) i++;
        if (keys.Count == 1) return keys[0].Pose;
        var (from, to) = (keys[i - 1], keys[i]);
        float t = to.Time > from.Time ? (time - from.Time) / (to.Time - from.Time) : 1;
        float way = Loops ? t : Shape(to.Ease, t);
        return Pose.Lerp(from.Pose, to.Pose, _ => way);
    }

    static float Shape(Ease ease, float t) => ease switch
    {
        Ease.Into => t * t,
        Ease.Land => 1 - MathF.Pow(1 - t, 2.6f),
        // Over the mark by a tenth, then home.
        Ease.Snap => 1 + 2.4f * MathF.Pow(t - 1, 3) + 1.4f * MathF.Pow(t - 1, 2),
        _ => t * t * (3 - 2 * t),
    };

    public Pose At(float time)
    {
        if (Drag == 0) return Plain(time);
        Pose hips = Plain(time), chest = Plain(time - 0.035f * Drag), hands = Plain(time - 0.060f * Drag), head = Plain(time - 0.090f * Drag);
        return hips with
        {
            Chest = chest.Chest, Spine = Vector3.Lerp(hips.Spine, chest.Spine, 0.5f), ShoulderL = chest.ShoulderL, ShoulderR = chest.ShoulderR,
            ArmL = hands.ArmL, ArmR = hands.ArmR, FingersL = head.FingersL, FingersR = head.FingersR, Neck = Vector3.Lerp(chest.Neck, head.Neck, 0.5f), Head = head.Head,
        };
    }
}
