/*
 * Makes the whole-body poses of attacks and of movement. Drawn and Landed each take a base that
 * sets trunk and feet, then place the hands for the weapon, so the two can serve as the ends of
 * one swing. Airborne keeps the trunk angles and arms of the pose it is given but replaces its
 * legs and hip shift, and Run computes everything from a phase. Poses are immutable, so a base is
 * not altered by what is built on it.
 */
using System.Numerics;

namespace Tessin.World;

/// <summary>The two ends of a blow with each weapon: drawn back, and landed. Attacks and pictures are made of them.</summary>
static class Strikes
{
    /// <summary>A long step ahead with the left foot, deep in the knees.</summary>
    public static Pose Lunge(float deep = 0.13f) => new Pose
    {
        Shift = new(0.02f, -deep, 0.085f), Hips = new(10, -14, 0), Spine = new(10, 4, 0), Chest = new(6, 8, 0),
        Neck = new(-10, 2, 0), Head = new(-10, 4, 0)
    }
        .Foot(1, new(0.115f, 0.078f, 0.290f), 10).Foot(-1, new(-0.150f, 0.095f, -0.245f), -38, 22, new(-0.5f, 0, 0.9f));

    /// <summary>Weight on the back leg, the body wound up to her right.</summary>
    static Pose Wound => new Pose
    {
        Shift = new(-0.035f, -0.070f, -0.060f), Hips = new(-2, -34, 2), Spine = new(-6, -16, 0), Chest = new(-8, -14, 0),
        Neck = new(0, 26, 0), Head = new(-4, 26, 0)
    }
        .Foot(1, new(0.110f, 0.078f, 0.130f), 4).Foot(-1, new(-0.150f, 0.078f, -0.150f), -62, 0, new(-0.8f, 0, 0.6f));

    /// <summary>Drawn back.</summary>
    public static Pose Drawn(WeaponKind kind) => kind switch
    {
        WeaponKind.Sword => Wound.Hold(-1, new(-0.190f, 1.330f, -0.070f), new(-0.1f, 0.75f, 0.65f), new(0.20f, 0.62f, -0.76f), new(-1, 0.1f, 0.1f))
            .Hand(1, new(0.130f, 1.080f, 0.260f), new(0.1f, 0.2f, 1), new(-1, 0.3f, 0), new(0.9f, -0.5f, 0)).Curl(1, 14, 4),
        WeaponKind.Axe => Wound.TwoHands(new(-0.150f, 1.240f, -0.010f), new(-0.25f, 0.70f, -0.66f), -0.20f),
        WeaponKind.Sickle => Wound.TwoHands(new(-0.260f, 1.020f, -0.030f), new(-0.72f, 0.50f, -0.48f), -0.26f),
        WeaponKind.Gun => Stances.Ready(0.09f).Hold(-1, new(-0.120f, 1.200f, 0.160f), new(0.05f, 0.95f, 0.30f), new(0.1f, 0.25f, -0.95f), new(-0.9f, -0.6f, 0))
            .Curl(-1, 72, 30, 20)
            .Hold(1, new(0.130f, 1.190f, 0.170f), new(-0.05f, 0.95f, 0.30f), new(-0.1f, 0.25f, -0.95f), new(0.9f, -0.6f, 0)).Curl(1, 72, 30, 20),
        WeaponKind.Dagger => Wound.Hold(-1, new(0.060f, 1.080f, 0.190f), new(0.95f, 0.1f, 0.2f), new(0.1f, 0.75f, 0.6f), new(-0.2f, -1, -0.2f))
            .Hold(1, new(-0.060f, 0.960f, 0.200f), new(-0.95f, 0, 0.2f), new(-0.1f, 0.6f, 0.8f), new(0.3f, -1, -0.1f)),
        _ => Wound.Hand(-1, new(-0.280f, 1.260f, -0.020f), new(-0.3f, 0.9f, -0.1f), new(0.8f, 0.2f, 0.4f), new(-1, -0.2f, -0.2f)).Curl(-1, 50, 50, 20)
            .Hand(1, new(0.200f, 0.980f, 0.200f), new(0.1f, 0.4f, 0.9f), new(-1, 0.2f, 0), new(0.9f, -0.4f, -0.2f)).Curl(1, 60, 60, 20),
    };

    /// <summary>Landed.</summary>
    public static Pose Landed(WeaponKind kind)
    {
        // Keeps the step and the depth of Lunge but turns the trunk through. Turns add up along
        // the spine: 18, 12 and 14 bring the chest about 44 degrees to her left, where Wound has
        // it about 64 to her right. Neck and head take back 36, so the face stays within some 8
        // degrees of straight ahead.
        var p = Lunge() with { Hips = new(12, 18, 0), Spine = new(12, 12, 0), Chest = new(10, 14, 0), Neck = new(-10, -18, 0), Head = new(-14, -18, 0) };
        // The gun replaces the trunk angles once more: its turns of -6, 2 and 4 cancel out, which
        // leaves the chest square behind two pistols pointing ahead. A kind without its own case
        // strikes with the bare hand poses at the end.
        return kind switch
        {
            WeaponKind.Sword => p.Hold(-1, new(0.020f, 0.900f, 0.400f), new(0.75f, -0.15f, 0.6f), new(0.42f, -0.16f, 0.90f), new(-0.3f, -1, -0.1f))
                .Hand(1, new(0.270f, 1.060f, -0.090f), new(0.8f, 0.1f, -0.5f), new(0, 0.8f, 0.5f), new(0.5f, -0.3f, -0.9f)).Curl(1, 20, 8),
            WeaponKind.Axe => p.TwoHands(new(0.000f, 0.860f, 0.300f), new(0.10f, -0.10f, 0.98f), 0.19f),
            WeaponKind.Sickle => p.TwoHands(new(0.020f, 0.950f, 0.310f), new(0.30f, 0.22f, 0.93f), -0.25f),
            WeaponKind.Gun => (p with { Hips = new(6, -6, 0), Spine = new(4, 2, 0), Chest = new(2, 4, 0), Neck = new(-4, 0, 0), Head = new(-6, 0, 0) })
                .Hold(-1, new(-0.060f, 1.090f, 0.370f), new(0.08f, 0.02f, 1), Vector3.UnitY, new(-0.9f, -0.6f, 0)).Curl(-1, 72, 30, 20)
                    .Hold(1, new(0.075f, 1.060f, 0.360f), new(-0.05f, 0, 1), Vector3.UnitY, new(0.9f, -0.6f, 0)).Curl(1, 72, 30, 20),
            WeaponKind.Dagger => p.Hold(-1, new(-0.330f, 1.010f, 0.160f), new(-0.7f, 0, 0.7f), new(-0.5f, 0.3f, 0.8f), new(-0.7f, -0.5f, -0.3f))
                .Hold(1, new(0.320f, 1.050f, 0.200f), new(0.7f, 0.1f, 0.7f), new(0.5f, -0.3f, 0.8f), new(0.8f, -0.5f, -0.3f)),
            _ => p.Hand(-1, new(0.060f, 0.860f, 0.340f), new(0.45f, -0.45f, 0.75f), new(0.8f, 0.4f, -0.3f), new(-0.9f, -0.5f, -0.1f)).Curl(-1, 40, 40, 20)
                .Hand(1, new(0.230f, 1.180f, 0.140f), new(0.3f, 0.7f, 0.6f), new(-0.9f, 0.2f, 0.2f), new(0.9f, -0.3f, -0.2f)).Curl(1, 50, 50, 20),
        };
    }

    /// <summary>In the air: knees drawn up.</summary>
    public static Pose Airborne(Pose p, float high) => (p with { Place = p.Place + new Vector3(0, high, 0), Shift = new(0, 0, 0) })
        .Foot(1, new(0.090f, 0.300f, 0.090f), 6, 34).Foot(-1, new(-0.080f, 0.190f, -0.200f), -12, 62);

    /// <summary>Running; phase 0 to 1 is one step with each foot.</summary>
    public static Pose Run(float phase)
    {
        // Phases 0 and 1 give the same pose, so the run closes on itself without a jump. Half a
        // phase later both values change sign, which yields the mirrored pose.
        var (s, c) = MathF.SinCos(phase * MathF.Tau);
        // The hips are lowest, at -0.045, as the feet pass each other and highest, at -0.017, in
        // full stride, so they bob twice in a phase. They turn with the leading leg; spine and
        // chest turn against them, and neck and head undo nearly all that is left, so she keeps
        // looking ahead.
        var p = new Pose
        {
            Shift = new(0, -0.045f + 0.028f * MathF.Abs(s), 0.02f), Hips = new(10, -9 * s, 0), Spine = new(7, 4 * s, 0), Chest = new(5, 10 * s, 0),
            Neck = new(-8, -4 * s, 0), Head = new(-8, -2 * s, 0)
        };
        foreach (var side in Sides.Both)
        {
            // `way` runs from 1, foot fully ahead, to -1, fully behind. `lift` is above zero just
            // while that foot travels forward, so it swings through the air and comes back along
            // the ground. At phase 0 the left ankle is at 0.278 and the right one at 0.078.
            float way = side * s, lift = MathF.Max(0, side * c);
            // Behind her the heel rises and the toes point down by up to 34 degrees; ahead of her
            // they point up by up to 12, ready to land on the heel.
            p = p.Foot(side, new(side * 0.045f, 0.078f + 0.20f * lift + 0.05f * MathF.Max(0, -way), 0.24f * way), 0, 34 * MathF.Max(0, -way) - 12 * MathF.Max(0, way));
            // The arm swings against the leg of its own side: with the foot fully ahead the wrist
            // is at z -0.14, with the foot fully behind at 0.20, where it also comes higher and
            // closer to the middle.
            p = p.Hand(side, new(side * (0.175f - 0.05f * MathF.Max(0, -way)), 0.960f - 0.04f * way, -0.17f * way + 0.03f),
                new(-side * 0.15f, 0.30f - 0.45f * way, 0.95f - 0.4f * MathF.Max(0, way)), new(-side * 0.4f, 1, 0), new(side * 0.5f, -0.1f, -1)).Curl(side, 62, 62, 22);
        }
        return p;
    }
}
