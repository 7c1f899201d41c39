/*
 * Turns a share of time into a share of the way by arithmetic on the enum's number. Just the In
 * shape of a family is written out; Out is that shape turned about, and InOut joins a half of
 * each. Members after Linear must therefore stay in threes, in the order of the cases of In.
 */
namespace Engine;

/// <summary>The standard easing equations.</summary>
public enum EasingKind
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Easing
{
    /// <summary>Where a movement stands after the share t of its time, both 0 to 1.</summary>
    public static float Apply(this EasingKind kind, float t)
    {
        if (kind == EasingKind.Linear) return t;
        // OutCubic is 8: 7 / 3 gives family 2, and 7 % 3 = 1 picks the Out form.
        var family = ((int)kind - 1) / 3;
        return (((int)kind - 1) % 3) switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, t * 2) / 2 : 1 - In(family, 2 - t * 2) / 2,
        };
    }

    static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
        7 => t * t * (2.70158f * t - 1.70158f),
        8 => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        _ => 1 - Bounce(1 - t),
    };

    /// <summary>
    /// The assignment in each later arc runs before the second factor is read, so the shifted t is
    /// squared.
    /// </summary>
    static float Bounce(float t)
    {
        const float strength = 7.5625f;
        if (t < 1 / 2.75f) return strength * t * t;
        if (t < 2 / 2.75f) return strength * (t -= 1.5f / 2.75f) * t + 0.75f;
        if (t < 2.5f / 2.75f) return strength * (t -= 2.25f / 2.75f) * t + 0.9375f;
        return strength * (t -= 2.625f / 2.75f) * t + 0.984375f;
    }
}
