/*
 * Builds standing poses in layers: Relaxed or Ready sets trunk and feet, then Idle, Carry or Guard
 * adds what the arms do for a manner or a weapon. Each call in a chain returns a changed copy, so
 * a later one wins where two set the same part. Side 1 is her left and -1 her right; points are in
 * metres in the figure's own space. TwoHands and Aim are the shared ways of gripping, and Strikes
 * builds its blows from Ready and TwoHands as well.
 */
using System.Numerics;

namespace Tessin.World;

/// <summary>How heroines stand: about, with a weapon, and in the fight.</summary>
static class Stances
{
    /// <summary>All weight on one leg: its hip comes out, the other knee is loose, the shoulders lean the other way. `side` mirrors it.</summary>
    public static Pose Relaxed(int side = 1) => new Pose
    {
        Shift = new(0.024f * side, -0.009f, 0.004f), Wind = new(-0.05f * side, 0, -0.03f),
        Hips = new(2, 5 * side, -5 * side), Spine = new(-4, -2 * side, 5 * side), Chest = new(-3, -3 * side, 4 * side), Neck = new(5, 0, -2 * side),
        Head = new(2, -3 * side, 3 * side),
    }
        .Foot(side, new(0.034f * side, 0.078f, -0.012f), 12 * side).Foot(-side, new(-0.062f * side, 0.078f, 0.052f), -26 * side, 0, new(-0.35f * side, 0, 1))
        // Beside the hip that comes out, not in it.
        .Hanging(side, 0.034f).Hanging(-side);

    /// <summary>Standing about in a manner of her own.</summary>
    public static Pose Idle(Manner manner = Manner.AtEase, int side = 1)
    {
        // `side` is the leg that bears the weight, and the gestures take their side from it. In
        // the angles given to Lean it multiplies turn and lean but not the nod, which looks the
        // same in a mirror: for side -1 the chest of Waving goes from (1, 6, -6) to (1, -6, 6). A
        // manner without a case of its own keeps the plain relaxed pose.
        var p = Relaxed(side);
        return manner switch
        {
            Manner.HandOnHip => p.OnHip(side),
            Manner.Clasped => p.Clasped().Lean(head: new(2, 3 * side, 2 * side)),
            Manner.Waving => p.Waving(side).Lean(chest: new(1, 6 * side, -6 * side), head: new(-2, 5 * side, 4 * side)),
            Manner.Cheering => p.FistUp(side).OnHip(-side),
            Manner.Thinking => p.OnChin(side).Lean(head: new(1, -1 * side, 4 * side)),
            Manner.Proud => p.OnHip(1, true).OnHip(-1, true).Lean(head: new(-5, 3 * side, -1 * side)),
            _ => p,
        };
    }

    /// <summary>Standing at ease with a weapon: long ones lie on the shoulder.</summary>
    public static Pose Carry(WeaponKind kind)
    {
        // The weapon is in her right hand, while the weight rests on the left leg. Hold takes a
        // point on the weapon's pole and works out the wrist from it; Hand, in the last case,
        // takes the wrist itself. Hold also closes the fingers to 78 degrees, so a Curl for the
        // same side has to come after it: the pistols need the index finger at 20.
        var p = Relaxed();
        return kind switch
        {
            WeaponKind.Sword => p.Hold(-1, new(-0.140f, 0.985f, 0.150f), new(0.35f, 0.45f, 0.80f), new(-0.16f, 0.80f, -0.56f), new(-0.9f, -0.7f, -0.2f)).OnHip(1),
            WeaponKind.Axe => p.Hold(-1, new(-0.140f, 0.985f, 0.150f), new(-0.70f, 0.30f, 0.65f), new(-0.16f, 0.80f, -0.56f), new(-0.9f, -0.7f, -0.2f)).OnHip(1),
            WeaponKind.Sickle => p.Hold(-1, new(-0.140f, 0.930f, 0.150f), new(0.35f, 0.45f, 0.80f), new(-0.10f, 0.82f, -0.55f), new(-0.9f, -0.7f, -0.2f)).OnHip(1),
            WeaponKind.Gun => p.Hold(-1, new(-0.165f, 1.075f, 0.130f), new(0.05f, 1, 0.10f), new(0.1f, 0.1f, -1), new(-0.9f, -0.8f, 0)).Curl(-1, 72, 20, 20)
                .Hold(1, new(0.178f, 0.770f, 0.050f), new(0.10f, -1, 0.10f), new(-0.1f, 0.1f, 1), new(0.45f, 0, -1)).Curl(1, 72, 20, 20),
            WeaponKind.Dagger => p.Hold(-1, new(-0.110f, 1.010f, 0.190f), new(0.75f, 0.35f, 0.45f), new(-0.25f, 0.95f, 0.05f), new(-0.9f, -0.7f, 0))
                .Hold(1, new(0.178f, 0.780f, 0.050f), new(0.05f, -1, 0.12f), new(0.10f, 0.1f, 0.95f), new(0.45f, 0, -1)),
            _ => p.Hand(-1, new(-0.165f, 0.945f, 0.170f), new(-0.30f, 0.90f, 0.30f), new(0.5f, 0.2f, -0.7f), new(-0.8f, -0.9f, 0)).Curl(-1, 55, 55, 20)
                .Hand(1, new(0.180f, 0.790f, 0.040f), new(0.10f, -1, 0.15f), new(-0.35f, 0.1f, 1), new(0.45f, 0, -1)).Curl(1, 55, 55, 20),
        };
    }

    /// <summary>Feet apart, one leg forward, knees soft.</summary>
    public static Pose Ready(float deep = 0.075f) => new Pose
    {
        Shift = new(0.010f, -deep, 0.015f),
        Hips = new(4, -24, 0), Spine = new(8, 4, -2), Chest = new(6, 6, -3), Neck = new(-8, 6, 2), Head = new(-6, 8, 3),
    }
        .Foot(1, new(0.130f, 0.078f, 0.140f), 14).Foot(-1, new(-0.165f, 0.078f, -0.130f), -52, 0, new(-0.6f, 0, 0.8f));

    /// <summary>The stance of a weapon between two attacks.</summary>
    public static Pose Guard(WeaponKind kind)
    {
        // Claws crouch a centimetre deeper. The ankles stay where Ready puts them, so lower hips
        // mean more bent knees. Ready leaves the fingers straight and Hand does not touch them, so
        // a hand placed without Hold needs its own Curl.
        var p = Ready(kind == WeaponKind.Claw ? 0.085f : 0.075f);
        return kind switch
        {
            WeaponKind.Sword => p.Hold(-1, new(-0.225f, 0.960f, 0.165f), new(0.90f, 0.15f, 0.40f), new(-0.28f, 1, 0.30f), new(-0.9f, -0.7f, -0.1f))
                .Hand(1, new(0.235f, 0.900f, 0.120f), new(0.55f, -0.25f, 0.8f), new(-0.2f, 0.9f, 0.3f), new(0.7f, -0.3f, -0.8f)).Curl(1, 20, 6),
            WeaponKind.Axe => p.TwoHands(new(-0.080f, 0.850f, 0.190f), new(0.80f, 0.52f, 0.30f), 0.25f),
            WeaponKind.Sickle => p.TwoHands(new(-0.150f, 0.950f, 0.160f), new(-0.50f, 0.85f, 0.10f), -0.24f),
            WeaponKind.Gun => p.Aim(new(-0.080f, 1.060f, 0.290f)).Hold(1, new(0.200f, 1.200f, 0.090f), new(-0.1f, 0.85f, 0.45f), new(0, 0.4f, -1), new(0.9f, -0.5f, 0))
                .Curl(1, 72, 30, 20),
            WeaponKind.Dagger => p.Hold(-1, new(-0.110f, 1.010f, 0.235f), new(0.8f, 0.1f, 0.6f), new(-0.3f, 0.65f, 0.7f), new(-0.4f, -1, 0))
                .Hold(1, new(0.230f, 0.870f, 0.130f), new(-0.35f, -0.1f, 0.9f), new(0.15f, 0.75f, 0.65f), new(0.7f, -0.6f, -0.5f)),
            _ => p.Hand(-1, new(-0.200f, 0.975f, 0.185f), new(0.20f, 0.40f, 0.90f), new(0.6f, 0.5f, -0.5f), new(-0.9f, -0.5f, 0)).Curl(-1, 60, 60, 20)
                .Hand(1, new(0.225f, 0.880f, 0.130f), new(0, 0.15f, 1), new(-1, 0.1f, 0), new(0.9f, -0.1f, -0.5f)).Curl(1, 60, 60, 20),
        };
    }

    /// <summary>
    /// These change arms and fingers but leave trunk and feet alone, so they can follow any base
    /// pose.
    /// </summary>
    extension(Pose p)
    {
        /// <summary>Both fists on one pole, the left one `apart` metres further along it.</summary>
        public Pose TwoHands(Vector3 grip, Vector3 pole, float apart)
        {
            // `apart` counts in metres only along a pole of length 1; Hold normalizes too, but too
            // late for the left grip. A negative value puts the left fist on the other side of the
            // right one: the sickle in Guard, with -0.24 along a rising pole, has its left fist at
            // a height of about 0.74, below the right one at 0.95.
            pole = Vector3.Normalize(pole);
            return p.Hold(-1, grip, new(0.45f, -0.05f, 0.9f), pole, new(-0.9f, -0.5f, -0.2f))
                .Hold(1, grip + pole * apart, new(-0.50f, 0.10f, 0.85f), pole, new(0.9f, -0.4f, 0));
        }

        /// <summary>Her right pistol levelled ahead.</summary>
        public Pose Aim(Vector3 grip) => p.Hold(-1, grip, new(0.20f, 0, 1), Vector3.UnitY, new(-0.8f, -0.7f, 0)).Curl(-1, 72, 30, 20);
    }
}
