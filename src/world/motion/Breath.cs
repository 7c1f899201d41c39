using System.Numerics;

namespace Tessin.World;

static class Breath
{
    /// <summary>Goes on in gestures, too, so that nobody freezes in the middle of one. At their ends it is gone.</summary>
    public static Pose Live(this Motion<Pose> gesture, float time)
    {
        const float breath = 2.2f, fade = 0.35f;
        return gesture.At(time).Live(time / breath, 1, 2.5f * Curve.Smooth(0, fade, time) * Curve.Smooth(gesture.Length, gesture.Length - fade, time));
    }

    /// <summary>The small life in a pose that is held: breath lifts chest and shoulders, weight wanders, the head answers late.</summary>
    /// <param name="phase">0 to 1 over the loop, in which she breathes `breaths` times</param>
    public static Pose Live(this Pose p, float phase, int breaths = 2, float strength = 1)
    {
        float breath = MathF.Sin(phase * breaths * MathF.Tau), late = MathF.Sin((phase * breaths - 0.12f) * MathF.Tau), sway = MathF.Sin(phase * MathF.Tau);
        var lift = new Vector3(0, 0.0032f * breath * strength, 0);
        return p with
        {
            Shift = p.Shift + new Vector3(0.0035f * sway, -0.0018f * breath, 0.0012f * late) * strength,
            Hips = p.Hips + new Vector3(0, 0, -0.6f * sway) * strength,
            Spine = p.Spine + new Vector3(-0.5f * breath, 0, 0.5f * sway) * strength,
            Chest = p.Chest + new Vector3(-1.1f * breath, 0.4f * sway, 0.3f * sway) * strength,
            Neck = p.Neck + new Vector3(0.7f * late, 0, 0) * strength,
            Head = p.Head + new Vector3(0.6f * late, 1.2f * sway, 0.7f * late) * strength,
            ArmL = p.ArmL with { End = p.ArmL.End + lift },
            ArmR = p.ArmR with { End = p.ArmR.End + lift },
        };
    }
}
