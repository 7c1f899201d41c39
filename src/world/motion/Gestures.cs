using System.Numerics;

namespace Tessin.World;

/// <summary>What hands do. All places are given for her left hand and mirrored for the right one.</summary>
static class Gestures
{
    static Vector3 On(int side, float x, float y, float z) => new(x * side, y, z);

    extension(Pose p)
    {
        Pose Put(int side, (float X, float Y, float Z) wrist, (float X, float Y, float Z) along, (float X, float Y, float Z) thumb, (float X, float Y, float Z) elbow,
            float curl, float? index = null, float grip = 0) =>
            p.Hand(side, On(side, wrist.X, wrist.Y, wrist.Z), On(side, along.X, along.Y, along.Z), On(side, thumb.X, thumb.Y, thumb.Z),
                On(side, elbow.X, elbow.Y, elbow.Z)).Curl(side, curl, index, grip);

        /// <summary>Adds to the turns of trunk and head.</summary>
        public Pose Lean(Vector3 hips = default, Vector3 spine = default, Vector3 chest = default, Vector3 neck = default, Vector3 head = default) =>
            p with { Hips = p.Hips + hips, Spine = p.Spine + spine, Chest = p.Chest + chest, Neck = p.Neck + neck, Head = p.Head + head };

        public Pose Sink(float down, float ahead = 0, float aside = 0) => p with { Shift = p.Shift + new Vector3(aside, -down, ahead) };

        public Pose Hanging(int side, float out0 = 0) => p.Put(side, (0.162f + out0, 0.788f, 0.022f), (0.06f, -1, 0.14f), (-0.35f, 0.1f, 1), (0.30f, 0, -1), 20, 12, 4);

        /// <summary>Where her hip is now, whichever leg she stands on.</summary>
        public Pose OnHip(int side, bool fist = false) => p.Put(side, (0.122f + p.Shift.X * side, 0.881f + p.Shift.Y, 0.006f + p.Shift.Z), (-0.42f, -0.62f, 0.66f),
            (-0.1f, 0.75f, 0.65f), (1, 0, -0.55f), fist ? 60 : 34, fist ? 60 : 26, fist ? 20 : 12);

        /// <summary>Both hands laid together before the skirt.</summary>
        public Pose Clasped(float up = 0) => p
            .Put(1, (0.062f, 0.862f + up, 0.140f), (-0.85f, -0.42f, 0.10f), (0, 1, 0.4f), (1, -0.25f, -0.35f), 30, 26, 10)
            .Put(-1, (0.052f, 0.850f + up, 0.150f), (-0.85f, -0.42f, 0.10f), (0, 1, 0.4f), (1, -0.25f, -0.35f), 34, 30, 10);

        /// <summary>An open hand beside the face; `swing` from -1 to 1 waves it.</summary>
        public Pose Waving(int side, float swing = 0) =>
            p.Put(side, (0.235f + 0.012f * swing, 1.180f, 0.085f), (0.22f + 0.34f * swing, 1, 0.10f), (-0.95f, 0.15f + 0.3f * swing, 0.15f), (0.7f, -1, -0.1f), 6, 2, -6);

        public Pose FistUp(int side) => p.Put(side, (0.155f, 1.110f, 0.150f), (0.05f, 1, 0.15f), (-0.5f, 0.1f, -0.8f), (0.8f, -0.9f, -0.1f), 80, 80, 30);

        /// <summary>A finger at the chin, the other arm carries the elbow.</summary>
        public Pose OnChin(int side) => p
            .Put(side, (0.045f, 1.112f, 0.112f), (-0.30f, 0.85f, -0.05f), (0.1f, 0, -1), (0.7f, -1, -0.1f), 70, 12, 25).OnHead(side)
            .Put(-side, (-0.030f, 0.925f, 0.122f), (-0.95f, 0.10f, -0.15f), (0, 1, 0.2f), (1, -0.6f, -0.1f), 30, 26, 10);

        /// <summary>A flat hand on the chest.</summary>
        public Pose OnHeart(int side) => p.Put(side, (0.080f, 1.010f, 0.140f), (-0.90f, 0.38f, -0.10f), (0, 0.9f, 0.3f), (0.9f, -0.7f, 0), 14, 10, 6);

        /// <summary>A palm turned up, as if showing something.</summary>
        public Pose Offering(int side, float out0 = 0) => p.Put(side, (0.185f + out0, 0.945f, 0.185f), (0.35f, 0.10f, 0.95f), (1, 0.15f, -0.35f), (0.7f, -0.9f, -0.3f),
            18, 8, -8);

        /// <summary>Pointing at something ahead or up.</summary>
        public Pose Pointing(int side, float up = 0) => p.Put(side, (0.150f, 1.060f + up * 0.10f, 0.225f), (0.08f, 0.10f + up, 1), (-0.4f, 1, 0), (0.9f, -0.8f, 0),
            82, 0, 40);

        /// <summary>Something light held up beside the face.</summary>
        public Pose Showing(int side, float up = 0) => p.Hold(side, On(side, 0.150f, 1.085f + up, 0.150f), On(side, 0.10f, 0.30f, 0.90f), On(side, 0.12f, 1, 0.05f),
            On(side, 0.9f, -0.9f, 0));

        public Pose ArmUp(int side) => p.Put(side, (0.215f, 1.330f, 0.040f), (0.25f, 1, 0.05f), (-0.8f, 0.1f, 0.5f), (1, -0.2f, -0.2f), 10, 4, -6);

        /// <summary>A telescope in both hands, pointing up to her left.</summary>
        public Pose Telescope()
        {
            Vector3 way = Vector3.Normalize(new(0.80f, 0.46f, 0.36f)), grip = new(-0.050f, 0.945f, 0.190f);
            return p.Hold(-1, grip, new(0.75f, -0.2f, 0.3f), way, new(-0.9f, -0.8f, 0)).Hold(1, grip + way * 0.13f, new(-0.65f, 0.1f, 0.6f), way, new(0.9f, -0.9f, 0));
        }

        /// <summary>Both arms around something before the chest.</summary>
        public Pose Cuddling() => p
            .Put(1, (0.062f, 0.930f, 0.195f), (-0.90f, 0.10f, 0.05f), (0, 0.8f, 0.5f), (1, -0.7f, -0.1f), 26, 22, 10)
            .Put(-1, (0.085f, 0.985f, 0.190f), (-0.75f, 0.20f, 0.10f), (0, 0.8f, 0.5f), (1, -0.7f, -0.1f), 22, 18, 8);

        /// <summary>Both hands under something that they carry.</summary>
        public Pose Carrying(float up = 0) => p.Both((0.100f, 0.925f + up, 0.165f), (-0.45f, 0.05f, 0.85f), (0.8f, 0.3f, 0.4f), (1, -0.8f, -0.2f), 22, 18, 6);

        /// <summary>Both hands at the cheeks.</summary>
        public Pose OnCheeks() => p.Both((0.098f, 1.156f, 0.084f), (-0.10f, 1, -0.12f), (-0.5f, 0.1f, -0.8f), (0.8f, -1, 0.1f), 12, 8, 4).OnHead(1).OnHead(-1);

        /// <summary>Both fists before the chest.</summary>
        public Pose Eager(float up = 0) => p.Both((0.088f, 1.020f + up, 0.150f), (-0.20f, 0.95f, 0.20f), (-0.5f, 0.1f, -0.8f), (0.8f, -1, 0), 84, 84, 34);

        /// <summary>Both arms thrown up.</summary>
        public Pose ArmsUp() => p.Both((0.215f, 1.330f, 0.040f), (0.25f, 1, 0.05f), (-0.8f, 0.1f, 0.5f), (1, -0.2f, -0.2f), 10, 4, -6);

        public Pose ArmsCrossed() => p
            .Put(1, (-0.026f, 0.992f, 0.156f), (-0.93f, 0.30f, -0.14f), (0, 0.9f, 0.3f), (1, -0.6f, 0.1f), 26, 22, 10)
            .Put(-1, (-0.044f, 0.955f, 0.166f), (-0.90f, 0.26f, -0.34f), (0, 0.9f, 0.3f), (1, -0.6f, 0.1f), 26, 22, 10);

        /// <summary>Palms towards the other: no, thank you.</summary>
        public Pose WardingOff() => p.HandAhead(1).HandAhead(-1);

        /// <summary>An open hand before the shoulder. Arms that come down from above pass there: stretched aside they would reach into a neighbour.</summary>
        public Pose HandAhead(int side) => p.Put(side, (0.120f, 1.030f, 0.205f), (0.05f, 1, 0.15f), (-1, 0.1f, 0.1f), (0.8f, -1, 0), 8, 4, -4);

        /// <summary>Both palms together before the chest; apart = metres between them.</summary>
        public Pose Palms(float apart = 0) => p.Both((0.020f + apart, 1.000f, 0.165f), (-0.05f, 0.95f, 0.30f), (0, 0.3f, -1), (1, -0.7f, 0), 6, 4, 2);

        Pose Both((float, float, float) wrist, (float, float, float) along, (float, float, float) thumb, (float, float, float) elbow, float curl, float index,
            float grip) =>
            p.Put(1, wrist, along, thumb, elbow, curl, index, grip).Put(-1, wrist, along, thumb, elbow, curl, index, grip);
    }
}
