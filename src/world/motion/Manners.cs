/*
 * Builds the motions of a heroine outside battle: endless loops for standing and walking, and a
 * table of named gestures that play once. Idle and Walk hand a function of the phase to
 * Motion.Loop, so what they compute has to match at phases 0 and 1. All makes one instance for her
 * manner and side, and its gestures chain timed steps from her resting pose back to it. The
 * instance holds only that pose and the choice of a free hand, both fixed at construction.
 */
using System.Numerics;

namespace Tessin.World;

/// <summary>What heroines do when they aren't fighting. Gestures begin and end as she usually stands, and arms that they don't need stay so.</summary>
sealed class Manners
{
    /// <summary>
    /// Base of the idle kinds 2, 3 and everything outside 0 to 3. These take neither her manner nor
    /// her side into account, so all heroines share them.
    /// </summary>
    static readonly Pose relaxed = Stances.Relaxed();

    /// <summary>
    /// Start, end and building material of the gestures. Lean and Sink add to the turns and shift
    /// already in it, so a change to a stance in Stances moves every gesture built on it.
    /// </summary>
    readonly Pose rest;

    /// <summary>The hand that she lays on her heart: not the one on her hip, nor the one that carries an elbow.</summary>
    readonly int free;

    /// <summary>
    /// For Thinking the free hand is the one at the chin, since OnChin(side) lets -side carry the
    /// elbow; otherwise it is the one opposite to side. The manner has already passed through
    /// Usual, so Waving arrives here as Clasped and Cheering as HandOnHip.
    /// </summary>
    Manners(Manner manner, int side) => (rest, free) = (Stances.Idle(manner, side), manner == Manner.Thinking ? side : -side);

    /// <summary>
    /// A new motion for each gesture, because To changes the motion it is called on: Sprint relies
    /// on that and drops the result. A shared start would collect the steps of all gestures.
    /// </summary>
    Motion<Pose> From() => new(rest);

    /// <summary>
    /// Turns for Lean, where an omitted axis stays as the pose has it. As Bow and LookAround show,
    /// positive x bends forward and y turns her to a side; z tilts.
    /// </summary>
    static Vector3 D(float x, float y = 0, float z = 0) => new(x, y, z);

    /// <summary>Standing about: waiting, usual, lively, tired, on her guard.</summary>
    public static Motion<Pose> Idle(Heroine heroine, int kind) => kind switch
    {
        0 => Motion<Pose>.Loop(6.4f, t => Stances.Idle(heroine.Manner == Manner.Waving ? Manner.AtEase : heroine.Manner, heroine.Side).Live(t)),
        // Two who stand side by side don't move as one.
        1 => Motion<Pose>.Loop(11 + heroine.Id * 0.3f, t => ShiftingWeight(Usual(heroine.Manner), heroine.Side, t).Live(t, 4, 1.5f), 48),
        2 => Motion<Pose>.Loop(2.4f, t => relaxed.Eager(-0.01f).Sink(0.010f + 0.012f * MathF.Sin(t * 2 * MathF.Tau)).Live(t, 2, 1.4f)),
        3 => Motion<Pose>.Loop(4.0f, t => relaxed.Lean(spine: D(9), chest: D(10), neck: D(4), head: D(12, 0, -3)).Sink(0.020f).Live(t, 2, 2.2f)),
        _ => Motion<Pose>.Loop(3.2f, t => relaxed.WardingOff().Lean(chest: D(-2), head: D(-3)).Sink(0.025f).Live(t)),
    };

    /// <summary>Nobody waves or cheers for minutes.</summary>
    static Manner Usual(Manner manner) => manner switch { Manner.Waving => Manner.Clasped, Manner.Cheering => Manner.HandOnHip, _ => manner };

    /// <summary>Now and then she leans on her other leg and looks about a little; her feet stay.</summary>
    static Pose ShiftingWeight(Manner manner, int side, float phase)
    {
        var rest = Stances.Idle(manner, side);
        // Weight of the other leg: 0 up to phase 0.42, 1 from 0.52 to 0.86, and 0 again from 0.97,
        // so the loop closes without a jump. Heroine 5 has a loop of 11 + 5 * 0.3 = 12.5, so she
        // starts to shift at 5.25 and is back at about 12.1.
        var other = Curve.Smooth(0.42f, 0.52f, phase) - Curve.Smooth(0.86f, 0.97f, phase);
        // Carries the hips across the middle to 0.7 of their distance on the other side: a shift
        // of 0.020 gets -0.034 added and ends at -0.014. A stance with no sideways shift gets none
        // here, though its trunk still turns.
        var aside = new Vector3(-1.7f * rest.Shift.X, 0, 0);
        // Hands that lie on her go with her.
        var restOther = manner == Manner.AtEase
            ? Stances.Idle(manner, -side)
            : rest with { ArmL = rest.ArmL with { End = rest.ArmL.End + aside }, ArmR = rest.ArmR with { End = rest.ArmR.End + aside } };
        // Everything is weighted by the same number, so at 0 this is exactly the resting stance.
        // Turns about y and z carry the side and mirror with it; the small nod of the head does
        // not. Hand places don't follow Shift by themselves, which is why the arms blend towards
        // ends moved by the same amount; without that, a hand on the hip would lose it. AtEase
        // instead takes the arms, and nothing else, from the stance on the other leg.
        return rest with
        {
            Shift = rest.Shift + aside * other,
            Hips = rest.Hips + D(0, -6 * side, 7 * side) * other,
            Spine = rest.Spine + D(0, 3 * side, -8 * side) * other,
            Chest = rest.Chest + D(0, 5 * side, -5 * side) * other,
            Head = rest.Head + D(-1, 4 * side, -7 * side) * other,
            ArmL = Limb.Lerp(rest.ArmL, restOther.ArmL, other),
            ArmR = Limb.Lerp(rest.ArmR, restOther.ArmR, other),
        };
    }

    /// <summary>
    /// The same walk for every heroine, built on a blank pose and not on her stance. Each read of
    /// the property makes a new motion. One loop is two steps.
    /// </summary>
    public static Motion<Pose> Walk => Motion<Pose>.Loop(1.0f, t =>
    {
        // The sine places the feet, the cosine lifts them, a quarter of a loop apart. At phase 0
        // the left foot passes the right one in the air, at 0.25 it is farthest ahead and down, at
        // 0.5 the right foot passes.
        var (s, c) = MathF.SinCos(t * MathF.Tau);
        // The body bobs twice per loop, once for each step: highest, at -0.008, when the feet pass
        // each other, and lowest, at -0.032, when they are farthest apart. Hips and chest turn
        // against each other, and the five turns about y nearly cancel: -7 + 3 + 8 - 3 - 2 = -1.
        var p = new Pose
        {
            Shift = new(-0.012f * s, -0.020f + 0.012f * MathF.Cos(t * 2 * MathF.Tau), 0), Hips = D(2, -7 * s, 2.5f * c), Spine = D(0, 3 * s),
            Chest = D(0, 8 * s, -1.5f * c), Neck = D(0, -3 * s), Head = D(0, -2 * s)
        };
        // Both sides use the same formulas with opposite signs, so one foot is in the air while
        // the other is on the ground. Foot and Hand return the changed pose, hence the
        // reassignment.
        foreach (var side in Sides.Both)
        {
            // A foot swings forward through the air and comes back on the ground.
            float way = side * s, lift = MathF.Max(0, side * c);
            // The ankle is at 0.078 on the ground and at 0.133 at the top of the swing. The last
            // angle is -16 with the foot fully ahead, 0 as it passes, and 16 fully behind; the
            // product with lift adds up to 13 more just after the foot leaves the ground, halfway
            // between behind and passing.
            p = p.Foot(side, new(side * 0.036f, 0.078f + 0.055f * lift, 0.145f * way), side * 5,
                26 * MathF.Max(0, -way) * lift + 16 * MathF.Max(0, -way) - 16 * MathF.Max(0, way));
            // The hand swings against the foot of its own side: at way = 1 it is at z = -0.085, at
            // way = -1 at 0.125. It rises by 0.016 at both ends, as a hanging arm does on its arc.
            // Hand doesn't mirror, so each x carries the side here.
            p = p.Hand(side, new(side * 0.158f, 0.798f + 0.016f * MathF.Abs(way), 0.020f - 0.105f * way), new(side * 0.05f, -1, -0.35f * way + 0.12f),
                new(side * -0.35f, 0.1f, 1), new(side * 0.3f, 0, -1)).Curl(side, 24, 16, 4);
        }
        return p;
    }, 16);

    /// <summary>The heroines' motions by the names that scripts and plans use.</summary>
    public static Dictionary<string, Motion<Pose>> All(Heroine heroine) => new Manners(Usual(heroine.Manner), heroine.Side).All(heroine.Id);

    /// <summary>
    /// Each pose is built from rest, not from the step before, so a step must name again whatever
    /// gesture it wants to keep; an arm left out returns to rest. Within a pose, a later call for
    /// the same hand replaces the earlier one. OnHip reads the shift at the moment it is called, so
    /// Sink has to come before it, as in Angry, or the fists miss the lowered hips. Every motion
    /// ends with Back. A key given twice would silently replace the first entry.
    /// </summary>
    Dictionary<string, Motion<Pose>> All(int heroine) => new()
    {
        ["Greeting"] = From().To(0.16f, rest.Sink(0.012f).Lean(chest: D(3), head: D(3)), Ease.Into)
            .To(0.42f, rest.Waving(1, -0.4f).Lean(chest: D(-2, 4, -3), head: D(-2, 4, -6)), Ease.Snap)
            .Sway(3, 0.17f, rest.Waving(1, 0.9f).Lean(chest: D(-2, 4, -3), head: D(-2, 5, -7)), rest.Waving(1, -0.7f).Lean(chest: D(-2, 4, -2), head: D(-2, 4, -5)))
            .To(0.22f, rest.HandAhead(1).Lean(chest: D(-1, 2), head: D(-1, 2, -2)), Ease.Into).Back(0.34f, Ease.Land),
        ["Bow"] = From().To(0.25f, rest.Clasped().Lean(chest: D(-2), head: D(-2)))
            .To(0.50f, rest.Clasped(-0.04f).Lean(hips: D(12), spine: D(13), chest: D(11), neck: D(4), head: D(8)).Sink(0.006f, -0.030f), Ease.Soft).Stay(0.45f)
            .To(0.55f, rest.Clasped()).Back(0.35f),
        ["Nod"] = From().To(0.14f, rest.Lean(head: D(-5)), Ease.Into).To(0.18f, rest.Lean(chest: D(2), neck: D(4), head: D(13)), Ease.Land)
            .To(0.18f, rest.Lean(head: D(-1))).To(0.16f, rest.Lean(neck: D(2), head: D(8))).Back(0.28f),
        ["Refuse"] = From().To(0.34f, rest.WardingOff().Lean(chest: D(-4), head: D(-2)), Ease.Snap)
            .Sway(2, 0.17f, rest.WardingOff().Lean(chest: D(-4, 3), head: D(-1, 13)), rest.WardingOff().Lean(chest: D(-4, -3), head: D(-1, -13)))
            // Here, this hand is yours.
            .To(0.34f, rest.Offering(1, 0.02f).Lean(chest: D(2, 6), head: D(4, 4, -7)), Ease.Land).Stay(0.55f).Back(0.50f),
        ["TalkA"] = From().To(0.34f, rest.Offering(1).Lean(chest: D(-1, 5), head: D(0, 3, -4)), Ease.Land).Stay(0.20f)
            .To(0.22f, rest.Offering(1, 0.035f).Lean(chest: D(0, 6), head: D(4, 4, -4))).Stay(0.55f).Back(0.50f),
        ["TalkB"] = From().To(0.34f, rest.OnHeart(free).Lean(chest: D(1, -4), head: D(2, -3, 5)), Ease.Land).Stay(0.85f).Back(0.50f),
        ["TalkC"] = From().To(0.32f, rest.Offering(1).Offering(-1).Lean(chest: D(-2), head: D(-3, 0, 5)), Ease.Land).Stay(0.35f)
            .To(0.24f, rest.Offering(1, 0.04f).Offering(-1, 0.04f).Lean(chest: D(-3), head: D(3, 0, -4))).Stay(0.40f).Back(0.50f),
        ["Happy"] = From().To(0.18f, rest.Eager(-0.04f).Sink(0.035f).Lean(chest: D(5), head: D(6)), Ease.Into)
            .To(0.20f, rest.Eager(0.05f).Sink(-0.014f).Lean(chest: D(-4), head: D(-6, 0, 5)), Ease.Land)
            .Sway(2, 0.19f, rest.Eager(0.01f).Sink(0.022f).Lean(head: D(0, 0, -6)), rest.Eager(0.04f).Sink(-0.008f).Lean(chest: D(-3), head: D(-3, 0, 6))).Stay(0.20f)
                .Back(0.45f),
        ["Laugh"] = From().To(0.24f, rest.OnHeart(1).Lean(chest: D(-5), head: D(-7, 0, 4)), Ease.Snap)
            .Sway(4, 0.11f, rest.OnHeart(1).Lean(spine: D(4), chest: D(4), head: D(1, 0, 5)).Sink(0.008f), rest.OnHeart(1).Lean(chest: D(-3), head: D(-5, 0, 3)))
            .Back(0.45f),
        ["Cheer"] = From().To(0.20f, rest.Eager(-0.06f).Sink(0.055f).Lean(spine: D(7), chest: D(6)), Ease.Into)
            .To(0.24f, (rest.ArmsUp().Lean(chest: D(-8), head: D(-9))) with { Place = new(0, 0.085f, 0) }, Ease.Land)
            .To(0.17f, rest.ArmsUp().Sink(0.030f).Lean(chest: D(-2)), Ease.Into).To(0.22f, rest.ArmsUp().Lean(chest: D(-7), head: D(-8, 0, 4))).Stay(0.40f)
            .To(0.26f, rest.WardingOff().Lean(chest: D(-2), head: D(-2)), Ease.Into).Back(0.34f, Ease.Land),
        ["Clap"] = From().To(0.28f, rest.Palms(0.055f).Lean(head: D(0, 0, -4)))
            .Sway(5, 0.095f, rest.Palms().Lean(head: D(2, 0, -4)), rest.Palms(0.050f).Lean(head: D(-1, 0, -5))).Back(0.42f),
        ["Shy"] = From().To(0.40f, rest.OnCheeks().Lean(spine: D(3), chest: D(4, -8), neck: D(4), head: D(9, -12, 7)).Sink(0.010f))
            .Sway(2, 0.24f, rest.OnCheeks().Lean(chest: D(4, -3), neck: D(4), head: D(9, -8, 3)),
            rest.OnCheeks().Lean(spine: D(3), chest: D(4, -10), neck: D(4), head: D(10, -13, 7))).Stay(0.35f).Back(0.55f),
        ["Surprised"] = From().To(0.10f, rest.Eager(-0.06f).Sink(0.020f).Lean(chest: D(4)), Ease.Into)
            .To(0.16f, (rest.WardingOff().Lean(spine: D(-5), chest: D(-9), head: D(-6))) with { Place = new(0, 0.012f, -0.030f) }, Ease.Snap).Stay(0.70f).Back(0.60f),
        ["Think"] = From().To(0.50f, rest.OnChin(1).Lean(head: D(3, 8, 7))).Stay(0.55f).To(0.40f, rest.OnChin(1).Lean(head: D(-5, -9, -3))).Stay(0.70f).Back(0.55f),
        ["Proud"] = From().To(0.16f, rest.Lean(chest: D(5), head: D(5)).Sink(0.010f), Ease.Into)
            .To(0.34f, rest.OnHip(1, true).OnHip(-1, true).Lean(spine: D(-4), chest: D(-8), head: D(-9, 0, 3)), Ease.Snap).Stay(1.0f).Back(0.50f),
        ["Point"] = From().To(0.15f, rest.Lean(chest: D(2, -6)), Ease.Into).To(0.24f, rest.Pointing(1).OnHip(-1).Lean(chest: D(1, 10), head: D(0, 4)), Ease.Snap)
            .Stay(0.80f).Back(0.45f),
        ["Sigh"] = From().To(0.45f, rest.Lean(chest: D(-6), head: D(-5)).Sink(-0.004f))
            .To(0.65f, rest.Lean(spine: D(7), chest: D(9), neck: D(5), head: D(13, 0, 4)).Sink(0.020f), Ease.Land).Stay(0.50f).Back(0.60f),
        ["Sad"] = From().To(0.60f, rest.Clasped(-0.02f).Lean(spine: D(6), chest: D(8), neck: D(6), head: D(17, -6, 5)).Sink(0.014f)).Stay(1.2f).Back(0.70f),
        ["Angry"] = From().To(0.14f, rest.Lean(chest: D(-5), head: D(-5)), Ease.Into)
            .To(0.26f, rest.Sink(0.022f, 0.02f).OnHip(1, true).OnHip(-1, true).Lean(spine: D(8), chest: D(8), neck: D(-4), head: D(-2)), Ease.Snap)
            .Sway(1, 0.12f, rest.OnHip(1, true).OnHip(-1, true).Lean(spine: D(5), chest: D(5), head: D(0)),
            rest.Sink(0.024f, 0.02f).OnHip(1, true).OnHip(-1, true).Lean(spine: D(9), chest: D(9), neck: D(-4), head: D(-3))).Stay(0.60f).Back(0.45f),
        ["LookAround"] = From().To(0.55f, rest.Lean(spine: D(0, 6), chest: D(0, 9), neck: D(0, 10), head: D(-2, 18, -2))).Stay(0.50f)
            .To(0.80f, rest.Lean(spine: D(0, -6), chest: D(0, -9), neck: D(0, -10), head: D(1, -18, 3))).Stay(0.45f).Back(0.60f),
        ["Stretch"] = From().To(0.30f, rest.WardingOff().Lean(chest: D(2), head: D(3)).Sink(0.006f), Ease.Into)
            .To(0.42f, rest.ArmsUp().Lean(spine: D(-5), chest: D(-9), head: D(-8)).Sink(-0.012f), Ease.Land).Stay(0.35f)
            .To(0.50f, rest.ArmsUp().Lean(spine: D(-4, 0, 8), chest: D(-7, 0, 8), head: D(-5, 0, 7)).Sink(-0.010f))
            .To(0.32f, rest.WardingOff().Lean(spine: D(-1), head: D(-1)), Ease.Into)
            .To(0.40f, rest.Lean(spine: D(3), chest: D(4), head: D(5)).Sink(0.012f), Ease.Land).Back(0.40f),
        ["TouchHead"] = From().To(0.14f, rest.Sink(0.020f).Lean(neck: D(5), head: D(10)), Ease.Land).To(0.40f, rest.OnCheeks().Lean(neck: D(3), head: D(5, 5, -9)))
            .Sway(2, 0.24f, rest.OnCheeks().Lean(head: D(4, -2, 6)), rest.OnCheeks().Lean(head: D(5, 4, -8))).Back(0.50f),
        ["TouchHand"] = From().To(0.30f, rest.Offering(1, -0.02f).Lean(chest: D(3, 6), neck: D(3), head: D(10, 10, -4)), Ease.Land).Stay(0.45f)
            .To(0.34f, rest.Clasped(0.05f).Lean(head: D(0, 0, 6))).Stay(0.40f).Back(0.50f),
        ["TouchShoulder"] = From().To(0.12f, rest.Lean(chest: D(-3, -8), head: D(-4, 10)).Sink(0.010f), Ease.Land)
            .To(0.34f, rest.OnHeart(free).Lean(chest: D(0, 10), neck: D(0, 6), head: D(0, 16, -5))).Stay(0.55f).Back(0.50f),
        ["TouchFace"] = From().To(0.10f, rest.Lean(spine: D(-3), chest: D(-6), head: D(-8)), Ease.Land)
            .To(0.32f, rest.OnCheeks().Lean(chest: D(2, 8), neck: D(3), head: D(8, 12, -6)).Sink(0.012f)).Stay(0.65f).Back(0.55f),
        ["Run"] = Sprint(),
        ["Signature"] = Signature(heroine),
    };

    /// <summary>A few quick steps on the spot.</summary>
    Motion<Pose> Sprint()
    {
        var run = From();
        // 25 poses with the argument of Strikes.Run going from 0 to 3 in steps of 0.125; the
        // division must stay in floats, or it would yield only whole numbers. The first step gets
        // 0.20 because it leads from her resting pose into the run, the others 0.078 for a quick,
        // even pace.
        for (var i = 0; i <= 24; i++) run.To(i == 0 ? 0.20f : 0.078f, Strikes.Run(i / 8f));
        // The whole run lasts 0.20 + 24 * 0.078 + 0.35, about 2.42, and ends in her own stance
        // like the other gestures.
        return run.Back(0.35f);
    }

    /// <summary>A gesture of her own.</summary>
    Motion<Pose> Signature(int heroine) => heroine switch
    {
        // Curtseys.
        1 => From().To(0.40f, (rest.Offering(1, 0.06f).Offering(-1, 0.06f).Lean(spine: D(5), chest: D(5), head: D(9, 0, 5)).Sink(0.075f))
            .Foot(-1, new(0.020f, 0.085f, -0.110f), -20, 20)).Stay(0.35f).Back(0.50f),
        // Sniffs at a herb, dreaming.
        2 => From().To(0.55f, rest.Showing(1, 0.02f).Lean(neck: D(-2), head: D(-6, 8, -8))).Stay(0.40f)
            .To(0.60f, rest.Showing(1, 0.03f).Lean(chest: D(-5), head: D(-9, 6, -4))).Stay(0.50f).Back(0.60f),
        // Looks at her watch.
        3 => From().To(0.42f, WithWatch().Lean(neck: D(6), head: D(15, 6, -2)), Ease.Land).Stay(0.70f).To(0.28f, WithWatch().Lean(head: D(-2, -4, -3))).Stay(0.35f).Back(0.45f),
        // Salutes.
        4 => From().To(0.16f, rest.Sink(0.020f).Lean(chest: D(4)), Ease.Into)
            .To(0.26f, rest.Hand(-1, new(-0.115f, 1.225f, 0.105f), new(0.35f, 0.85f, 0.05f), new(0.3f, 0.1f, -0.9f), new(-0.9f, -0.4f, 0)).Curl(-1, 4, 2)
            .Lean(chest: D(-5), head: D(-2, 0, -4)), Ease.Snap).Stay(0.55f).To(0.18f, rest.HandAhead(-1), Ease.Into).Back(0.30f, Ease.Land),
        // A slow dance figure.
        5 => From().To(0.70f, rest.Showing(1, 0.12f).Offering(-1, 0.05f).Lean(spine: D(0, 8), chest: D(-3, 12), head: D(-3, -14, 8)).Sink(0.020f))
            .To(0.80f, rest.Showing(-1, 0.12f).Offering(1, 0.05f).Lean(spine: D(0, -8), chest: D(-3, -12), head: D(-3, 14, -8)).Sink(0.020f)).Stay(0.25f).Back(0.60f),
        // Sings one great note.
        6 => From().To(0.45f, rest.OnHeart(1).Lean(spine: D(3), chest: D(3), head: D(8)))
            .To(0.60f, rest.OnHeart(1).ArmUp(-1).Lean(spine: D(-4), chest: D(-9), head: D(-9)), Ease.Land).Stay(0.75f).Back(0.60f),
        // Wipes her brow.
        7 => From().To(0.34f, rest.Hand(-1, new(-0.060f, 1.245f, 0.135f), new(0.85f, 0.30f, 0), new(0, 0.4f, -0.9f), new(-0.9f, -0.3f, 0)).Curl(-1, 30, 26).OnHip(1)
            .Lean(head: D(-4, 0, 5))).To(0.30f, rest.Hand(-1, new(-0.150f, 1.235f, 0.095f), new(0.55f, 0.50f, 0.3f), new(0, 0.4f, -0.9f), new(-0.9f, -0.3f, 0))
            .Curl(-1, 30, 26).OnHip(1).Lean(head: D(-7, 0, -4))).Stay(0.25f).Back(0.45f),
        // Takes somebody's measure with two fingers.
        8 => From().To(0.34f, rest.Pointing(1, 0.25f).OnHip(-1).Lean(chest: D(0, 8), head: D(3, 5, -9)), Ease.Land).Stay(0.45f)
            .To(0.22f, rest.Pointing(1, 0.10f).OnHip(-1).Lean(chest: D(0, 5), head: D(-2, 0, 6))).Stay(0.40f).Back(0.45f),
        // Pushes up her glasses.
        9 => From().To(0.36f, AtGlasses().Lean(neck: D(2), head: D(6))).To(0.12f, AtGlasses(0.012f).Lean(head: D(-1)), Ease.Land).Stay(0.45f).Back(0.45f),
        // Kneads the air.
        10 => From().To(0.34f, rest.Carrying(0.01f).Lean(chest: D(4), head: D(8)))
            .Sway(3, 0.20f, rest.Carrying(-0.04f).Lean(spine: D(4), chest: D(7), head: D(9)).Sink(0.012f), rest.Carrying(0.02f).Lean(chest: D(3), head: D(6)))
            .Back(0.45f),
        // Two quick punches.
        11 => From().To(0.16f, rest.Eager(0.02f).Sink(0.030f))
            .To(0.09f, rest.Eager().Hand(1, new(0.060f, 1.080f, 0.300f), new(-0.05f, 0, 1), new(-0.5f, 1, 0), new(0.9f, -0.5f, 0)).Curl(1, 84, 84, 30)
            .Lean(chest: D(0, -12)).Sink(0.030f), Ease.Land).To(0.10f, rest.Eager(0.02f).Sink(0.030f))
            .To(0.09f, rest.Eager().Hand(-1, new(-0.060f, 1.080f, 0.300f), new(0.05f, 0, 1), new(0.5f, 1, 0), new(-0.9f, -0.5f, 0)).Curl(-1, 84, 84, 30)
                .Lean(chest: D(0, 12)).Sink(0.030f), Ease.Land).To(0.16f, rest.Eager(0.03f)).Stay(0.30f).Back(0.40f),
        // Strokes a cat that isn't there.
        _ => From().To(0.50f, rest.Cuddling().Lean(neck: D(5), head: D(13, 8, -5)))
            .Sway(3, 0.34f, rest.Cuddling().Offering(1, -0.08f).Lean(neck: D(5), head: D(14, 10, -7)), rest.Cuddling().Lean(neck: D(5), head: D(13, 6, -4))).Back(0.60f),
    };

    /// <summary>The back of her left wrist before the chest.</summary>
    Pose WithWatch() => rest.Hand(1, new(0.075f, 0.985f, 0.185f), new(-0.95f, 0.20f, 0.15f), new(0, 0.35f, -1), new(0.9f, -0.7f, 0)).Curl(1, 40, 36, 16);

    /// <summary>A finger at the rim, beside the face.</summary>
    Pose AtGlasses(float up = 0) =>
        rest.Hand(1, new(0.098f, 1.183f + up, 0.098f), new(-0.25f, 1, -0.15f), new(-0.2f, 0.1f, -1), new(0.8f, -1, 0.1f)).Curl(1, 74, 8, 26).OnHead(1);
}
