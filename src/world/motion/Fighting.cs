/*
 * Composes the battle motions of a heroine from a few poses per weapon: guard, drawn, landed and
 * carried. Idle makes loops around the guard, while All chains poses into blows, hits and
 * gestures, with small helpers that move or turn a pose as a whole. Shielded and Kneeling serve
 * several motions each, which keeps their joins smooth. Most motions return to the guard; those
 * that end a fight hold their last pose instead.
 */
using System.Numerics;

namespace Tessin.World;

/// <summary>What heroines do in battle, with each kind of weapon. Everything begins and ends in the weapon's guard.</summary>
static class Fighting
{
    /// <summary>
    /// Angles in degrees; axes left out are 0.
    /// </summary>
    static Vector3 D(float x, float y = 0, float z = 0) => new(x, y, z);

    /// <summary>
    /// Starts a new motion with the Drag that all entries of the dictionary below share.
    /// </summary>
    static Motion<Pose> Quick(Pose start) => new(start) { Drag = 0.55f };

    /// <summary>
    /// Four different loops for five kinds, since 0 and 1 look the same: calm, restless, exhausted
    /// and, for everything else, behind the weapon.
    /// </summary>
    public static Motion<Pose> Idle(WeaponKind weapon, int kind)
    {
        var guard = Stances.Guard(weapon);
        // t runs from 0 to 1 over a loop. Each sine and the two breaths of Live fit into it a
        // whole number of times, so the end meets the beginning. Kind 3 breathes with strength
        // 2.8: the chest, at 1.1 degrees for strength 1, then heaves by about 3 degrees either
        // way.
        return kind switch
        {
            0 or 1 => Motion<Pose>.Loop(2.4f, t => guard.Sink(0.006f * MathF.Sin(t * 2 * MathF.Tau)).Live(t, 2, 1.3f)),
            2 => Motion<Pose>.Loop(1.6f, t => guard.Sink(0.014f * MathF.Sin(t * 2 * MathF.Tau), 0, 0.010f * MathF.Sin(t * MathF.Tau)).Live(t, 2, 1.8f)),
            3 => Motion<Pose>.Loop(2.4f, t => guard.Lean(spine: D(12), chest: D(12), neck: D(-2), head: D(8, 0, -4)).Sink(0.045f).Live(t, 2, 2.8f)),
            _ => Motion<Pose>.Loop(2.4f, t => Shielded(weapon).Live(t)),
        };
    }

    /// <summary>Behind the weapon, low.</summary>
    static Pose Shielded(WeaponKind weapon)
    {
        // Starts from Ready, not from the weapon's guard, because both arms are placed anew below.
        // The head leans back by 4 as does the neck, against the 12 that spine and chest lean
        // together, so she keeps looking ahead.
        var p = Stances.Ready(0.115f).Lean(spine: D(6), chest: D(6), neck: D(-4), head: D(-4));
        // A sword is held on one side with the other hand brought up to it, axe and sickle take
        // both hands, and any other weapon gets two closed hands in front of the chest.
        return weapon switch
        {
            WeaponKind.Sword => p.Hold(-1, new(-0.030f, 0.985f, 0.250f), new(0.95f, 0.05f, 0.3f), new(0.55f, 0.80f, 0.10f), new(-0.9f, -0.6f, 0))
                .Hand(1, new(0.120f, 1.090f, 0.215f), new(-0.1f, 0.95f, 0.2f), new(-0.5f, 0, -0.9f), new(0.9f, -0.7f, 0)).Curl(1, 14, 8),
            WeaponKind.Axe or WeaponKind.Sickle => p.TwoHands(new(-0.120f, 0.960f, 0.240f), new(0.96f, 0.26f, 0.05f), 0.25f),
            _ => p.Hand(-1, new(-0.045f, 1.060f, 0.215f), new(0.45f, 0.85f, 0.15f), new(0.2f, 0.2f, -0.95f), new(-0.9f, -0.6f, 0.1f)).Curl(-1, 74, 74, 26)
                .Hand(1, new(0.045f, 1.020f, 0.235f), new(-0.45f, 0.85f, 0.15f), new(-0.2f, 0.2f, -0.95f), new(0.9f, -0.6f, 0.1f)).Curl(1, 74, 74, 26),
        };
    }

    /// <summary>
    /// Builds every motion for the weapon at each call, so take the dictionary once. The keys
    /// become the names of clips, states and triggers.
    /// </summary>
    public static Dictionary<string, Motion<Pose>> All(WeaponKind weapon)
    {
        // Poses are not changed by the calls on them, so these four can be used in many motions.
        // `low` is the crouch before leaps and great blows, and the first step up in Revive.
        Pose guard = Stances.Guard(weapon), drawn = Strikes.Drawn(weapon), landed = Strikes.Landed(weapon), low = guard.Sink(0.05f).Lean(spine: D(6), chest: D(6));
        // Sets the place, does not add to it: every step names its whole distance from the start.
        // In AttackB she stands at 0.10 through the first blow and the second windup, then lands
        // at 0.24; the plain guard at the end takes her back to 0. Mind the order, z before y.
        Pose Ahead(Pose p, float z, float y = 0) => p with { Place = new(0, y, z) };
        // Degrees count on past a half turn. AttackAll goes over 180 to 360 and ends in the guard
        // at 360, which faces the same way as 0; a plain guard there would spin her all the way
        // back.
        Pose Turned(Pose p, float degrees) => p with { Facing = degrees };
        // How she carries the weapon outside the fight: BattleStart begins with it, and Win passes
        // through it.
        var rest = Stances.Carry(weapon);
        // Two blades point up and away from her face.
        var glad = weapon != WeaponKind.Dagger ? rest.FistUp(1)
            : rest.Hold(-1, new(-0.185f, 1.040f, 0.170f), new(0.55f, 0.35f, 0.60f), new(-0.48f, 0.87f, 0.10f), new(-0.9f, -0.7f, 0))
                .Hold(1, new(0.215f, 1.130f, 0.150f), new(-0.45f, 0.35f, 0.70f), new(0.45f, 0.88f, 0.10f), new(0.9f, -0.8f, 0));
        // Not every motion starts or ends in the guard. Die ends in Kneeling at 1, where Revive
        // and Lose begin, so these join without a jump; Win ends in `glad`. Die, Win and Lose are
        // lasting for the controllers and need a last pose that can be held. The depth of Kneeling
        // scales how far she sinks: at 1 the body is down by 0.40 and the weapon hand at 0.52, at
        // the 0.85 of Lose by 0.34 and at 0.592, so she rises a little as she looks up.
        return new()
        {
            // A plain blow.
            ["AttackA"] = Quick(guard).To(0.26f, drawn, Ease.Land).Stay(0.07f).To(0.14f, Ahead(landed, 0.12f), Ease.Into)
                .To(0.16f, Ahead(landed.Lean(spine: D(4), chest: D(3)).Sink(0.015f), 0.13f), Ease.Land).Stay(0.20f).To(0.40f, guard),
            // Two blows.
            ["AttackB"] = Quick(guard).To(0.22f, drawn, Ease.Land).To(0.14f, Ahead(landed, 0.10f), Ease.Into).Stay(0.10f)
                .To(0.18f, Ahead(drawn.Lean(chest: D(0, 8)), 0.10f), Ease.Land).To(0.14f, Ahead(landed, 0.24f), Ease.Into).Stay(0.28f).To(0.45f, guard),
            // From above, after a leap.
            ["AttackC"] = Quick(guard).To(0.22f, low, Ease.Land).To(0.24f, Ahead(Strikes.Airborne(drawn, 0), 0.12f, 0.34f), Ease.Land).Stay(0.06f)
                .To(0.13f, Ahead(landed.Sink(0.03f), 0.26f), Ease.Into).Stay(0.34f).To(0.45f, guard),
            // A whole turn that leaves nobody out.
            ["AttackAll"] = Quick(guard).To(0.28f, drawn.Lean(hips: D(0, -16)), Ease.Land).To(0.24f, Turned(landed, 180))
                .To(0.20f, Turned(landed.Sink(-0.02f), 360), Ease.Land).Stay(0.25f).To(0.40f, Turned(guard, 360)),
            ["Special"] = Quick(guard).To(0.30f, low, Ease.Land).Stay(0.30f).To(0.22f, Ahead(Strikes.Airborne(drawn, 0), 0.10f, 0.55f), Ease.Land).Stay(0.16f)
                .To(0.18f, Ahead(landed.Sink(0.04f), 0.34f), Ease.Into).Stay(0.60f).To(0.50f, guard),
            // Calls up strength for the team, or trouble for the others.
            ["Support"] = Quick(guard).To(0.30f, guard.OnHeart(1).Lean(neck: D(4), head: D(10)).Sink(-0.02f)).Stay(0.25f)
                .To(0.28f, guard.ArmUp(1).Lean(spine: D(-8), chest: D(-12), head: D(-10)).Sink(-0.05f), Ease.Snap).Stay(0.55f).To(0.40f, guard),
            ["Disturb"] = Quick(guard).To(0.30f, guard.FistUp(1).Lean(chest: D(0, -12), head: D(2, 8)), Ease.Land).Stay(0.18f)
                .To(0.16f, guard.Pointing(1).Lean(chest: D(4, 14)).Sink(0.02f, 0.03f), Ease.Snap).Stay(0.55f).To(0.40f, guard),
            ["Guard"] = Quick(guard).To(0.20f, Shielded(weapon), Ease.Snap).Stay(0.70f).To(0.35f, guard),
            ["Burst"] = Quick(guard).To(0.30f, low, Ease.Land).Stay(0.20f).To(0.26f, drawn.Sink(-0.03f).Lean(head: D(-6)), Ease.Snap).Stay(0.50f)
                .To(0.14f, Ahead(landed, 0.20f), Ease.Into).Stay(0.45f).To(0.45f, guard),
            ["Damage"] = Quick(guard).To(0.07f, Ahead(guard.Lean(spine: D(-9), chest: D(-14), neck: D(6), head: D(12, 8)).Sink(0.02f, -0.04f), -0.05f), Ease.Land)
                .To(0.20f, Ahead(guard.Lean(spine: D(8), chest: D(8), head: D(8)).Sink(0.04f), -0.04f)).To(0.35f, guard),
            ["CriticalDamage"] = Quick(guard).To(0.08f, Ahead(guard.Lean(spine: D(-16), chest: D(-20), neck: D(8), head: D(16, 12)).Sink(0.01f, -0.06f), -0.14f, 0.03f),
                Ease.Land).To(0.22f, Ahead(guard.Lean(spine: D(20), chest: D(16), head: D(12)).Sink(0.15f), -0.22f), Ease.Land).Stay(0.30f).To(0.55f, guard),
            ["Die"] = Quick(guard).To(0.16f, guard.Lean(spine: D(-10), chest: D(-14), head: D(-8)).Sink(0.01f), Ease.Land).To(0.40f, Kneeling(weapon, 0.8f), Ease.Into)
                .To(0.35f, Kneeling(weapon, 1), Ease.Land).Stay(0.40f),
            ["Revive"] = Quick(Kneeling(weapon, 1)).To(0.50f, low).To(0.40f, guard, Ease.Snap),
            ["BattleStart"] = Quick(rest).Stay(0.35f).To(0.24f, drawn.Sink(-0.02f), Ease.Land).To(0.20f, guard.Sink(0.03f), Ease.Into).To(0.22f, guard, Ease.Snap)
                .Stay(0.50f),
            ["Win"] = Quick(guard).To(0.35f, rest).To(0.20f, rest.Sink(0.04f).Lean(chest: D(6)), Ease.Into)
                .To(0.24f, glad.Lean(chest: D(-7), head: D(-8, 0, 5)) with { Place = new(0, 0.06f, 0) }, Ease.Land)
                .To(0.16f, glad.Sink(0.025f), Ease.Into).To(0.25f, glad.Lean(chest: D(-5), head: D(-5, 0, 5))).Stay(0.9f),
            // Still on her knees, she raises her head.
            ["Lose"] = Quick(Kneeling(weapon, 1)).Stay(0.15f).To(0.55f, Kneeling(weapon, 0.85f).Lean(spine: D(-9), chest: D(-12), neck: D(-12), head: D(-20, 0, -8))).Stay(1.2f),
        };
    }

    /// <summary>Down on her knees, then sunk together.</summary>
    static Pose Kneeling(WeaponKind weapon, float deep) =>
        (Stances.Guard(weapon) with
        {
            Shift = new(0, -0.40f * deep, -0.02f),
            Hips = new(10, -10, 0),
            Spine = new(18 * deep, 0, 0),
            Chest = new(18 * deep, 0, 0),
            Neck = new(10, 0, 0),
            Head = new(20 * deep, 0, 6)
        })
        .Foot(1, new(0.085f, 0.060f, -0.250f), 10, 70, new(0, -0.3f, 1)).Foot(-1, new(-0.090f, 0.060f, -0.260f), -10, 70, new(0, -0.3f, 1))
        .Hold(-1, new(-0.170f, 1.0f - 0.48f * deep, 0.230f), new(0.6f, -0.3f, 0.5f), new(0.15f, -0.40f, 0.9f), new(-0.9f, 0.1f, -0.4f))
            .Hand(1, new(0.120f, 0.560f, 0.180f), new(-0.2f, -0.9f, 0.3f), new(-0.6f, 0, 0.8f), new(0.8f, 0, -0.5f)).Curl(1, 26, 20);

    /// <summary>
    /// The same for all weapons, and not part of the dictionary: it is a loop that runs while a
    /// parameter holds, not a motion set off by a trigger.
    /// </summary>
    public static Motion<Pose> Run => Motion<Pose>.Loop(0.62f, Strikes.Run, 14);
}
