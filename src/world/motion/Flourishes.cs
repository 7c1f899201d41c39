using System.Numerics;

namespace Tessin.World;

/// <summary>How each heroine ends her great skill: a pose that nobody else would strike. She holds it until something else begins.</summary>
static class Flourishes
{
    static Vector3 D(float x, float y = 0, float z = 0) => new(x, y, z);

    public static Motion<Pose> Of(Heroine heroine)
    {
        var rest = Stances.Carry(heroine.Weapon);
        Pose pose = heroine.Id switch
        {
            // Hiyori waves to whoever watches the fireworks.
            1 => rest.Waving(1, 0.4f).Lean(chest: D(-4, 8, -5), head: D(-4, 6, 7)),
            // Minori holds out her hand for the last drops.
            2 => rest.Offering(1, 0.04f).Lean(chest: D(-5, 6), neck: D(-4), head: D(-12, 6, 5)),
            // Sumi lays the barrel to her lips.
            3 => rest.Hold(-1, new(-0.050f, 1.020f, 0.150f), new(0.25f, 0.95f, 0.05f), new(0.1f, 0.1f, -1), new(-0.9f, -0.9f, 0)).Curl(-1, 72, 20, 20).Lean(chest: D(-3, -14), head: D(8, -10, -5)),
            // Hayate salutes: delivered. Her blade stands beside her face, not before it.
            4 => rest.Hold(1, new(0.165f, 1.165f, 0.070f), new(-0.72f, 0.62f, 0.10f), new(0.50f, 0.80f, 0.05f), new(1, -0.2f, 0)).Lean(chest: D(-5, 6), head: D(-4, 4, -6)),
            // Mashiro, one arm to the moon.
            5 => rest.ArmUp(1).Lean(hips: D(0, 0, -4), spine: D(-4, 0, 6), chest: D(-6, -8, 8), head: D(3, -6, 8)),
            // Tomoe gives the last note away.
            6 => rest.Offering(1, 0.10f).Lean(spine: D(-5), chest: D(-9, 10), head: D(-10, 6, -4)).Sink(-0.01f),
            // Nazuna can't stand still for joy.
            7 => rest.FistUp(1).Lean(chest: D(-6, 4, -4), head: D(-6, 0, 9)) with { Place = new(0, 0.05f, 0) },
            // Ran measures her work with one eye.
            8 => rest.Hold(1, new(0.130f, 0.980f, 0.300f), new(0, 0.25f, 1), Vector3.UnitY, new(0.9f, -0.6f, 0)).Curl(1, 72, 30, 20).Lean(chest: D(-4, 16), head: D(2, 8, 8)),
            // Fumi bows: so the chapter ends.
            9 => rest.Hand(1, new(0.290f, 0.930f, 0.120f), new(0.85f, -0.25f, 0.40f), new(-0.4f, 0.1f, 0.9f), new(0.5f, -0.6f, -0.6f)).Curl(1, 74, 74, 26)
                .Lean(spine: D(5), chest: D(7, -8), head: D(6, -6, 4)),
            // Komugi is as proud as of the first loaf.
            10 => rest.OnHip(1, true).Lean(spine: D(-5), chest: D(-9), head: D(-10, 0, 4)),
            // Ritsu, first as always.
            11 => rest.ArmUp(1).Curl(1, 80, 0, 30).Lean(chest: D(-8, 6), head: D(-8, 4, 4)).Sink(-0.015f),
            // Sae thinks that nobody sees her do the cat.
            _ => rest.FistUp(1).Lean(chest: D(2, 8, -4), head: D(5, 6, 12)),
        };
        return new Motion<Pose>(Stances.Guard(heroine.Weapon)) { Drag = 0.55f }.To(0.26f, pose, Ease.Snap).To(0.60f, pose.Lean(chest: D(-2), head: D(-2, 0, 2))).Stay(1.4f);
    }
}
