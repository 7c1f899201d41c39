/*
 * Maps names to recipes for the moment before a skill takes hold. The recipes for recovery and
 * buffs lay a Circle on the ground, let ribbons Climb from it and add their own rising signs. The
 * debuff recipes use neither; they show a dark shape that closes, followed by a wave. Each one
 * names a sound and sets its end, 1.35 s for those on the ground and 1.0 s for the others.
 */
using Engine;
using static Tessin.World.Effect;

namespace Tessin.World;

/// <summary>What gathers around somebody who calls up help or trouble: for help on the ground under her, for trouble before her hand.</summary>
static class Ignitions
{
    static readonly Color mint = Color.Hex(0x35C98C), coral = Color.Hex(0xF4506E), honey = Color.Hex(0xFFBE3B), blue = Color.Hex(0x4D7FD0), violet = Color.Hex(0x8A4AD0);

    public static readonly Dictionary<string, Action<Effect>> All = new()
    {
        ["IgnitionRecoveryA"] = e =>
        {
            e.Sounds("SE_battle034");
            Circle(e, mint);
            Climb(e, mint, 1);
            e.Rise(Stickers.Clover, 5, 0.85f, 0.24f, Color.White, 1.6f, 0.55f, 0.1f, 0.22f);
            e.Rise(Marks.Glint, 6, 0.6f, 0.17f, mint, 2.4f, 0.6f, 0.1f, 0.3f);
            e.Ends(1.35f);
        },
        ["IgnitionRecoveryB"] = e =>
        {
            e.Sounds("SE_battle034");
            Circle(e, mint);
            Climb(e, mint, 2);
            var leaves = e.Rise(Marks.Leaf, 9, 0.95f, 0.20f, Color.Hex(0x7FDD8A), 1.9f, 0.6f, 0.1f, 0.2f);
            (leaves.Turn, leaves.Spin) = (new(0, 360), new(-220, 220));
            e.Rise(Stickers.Plus, 3, 0.7f, 0.26f, Color.White, 1.5f, 0.42f, 0.3f, 0.35f);
            e.Ends(1.35f);
        },
        ["IgnitionBuffA"] = e =>
        {
            e.Sounds("SE_battle034");
            Circle(e, coral);
            Climb(e, coral, 1);
            // The frames of the flame already show it rising and tearing apart, so the growth
            // curve is dropped.
            e.Rise(Marks.Flame, 6, 0.50f, 0.50f, honey, 1.1f, 0.58f, 0.12f, 0.22f).Growth = null;
            e.Rise(Stickers.Up, 3, 0.75f, 0.30f, Color.White, 1.8f, 0.42f, 0.2f, 0.34f);
            e.Ends(1.35f);
        },
        ["IgnitionBuffB"] = e =>
        {
            e.Sounds("SE_battle034");
            Circle(e, honey);
            Climb(e, coral, 2);
            e.Rise(Stickers.Star, 6, 0.85f, 0.22f, Color.White, 2.0f, 0.55f, 0.1f, 0.2f).Spin = new(-160, 160);
            e.Rise(Marks.Glint, 7, 0.55f, 0.18f, honey, 2.8f, 0.6f, 0.1f, 0.3f);
            e.Ends(1.35f);
        },
        // A lens that closes, and the shot.
        ["IgnitionDebuffA"] = e =>
        {
            e.Sounds("SE_battle035");
            e.Pop(Marks.Iris, 0.70f, 0.56f, blue).Spin = new(90);
            // Marks.Iris is narrowest between 0.56 and 0.65 of its life, here 0.39 s to 0.455 s.
            // The wave at 0.46 s therefore starts as the lens opens again; change both times
            // together.
            e.Pop(Marks.Wave, 0.40f, 1.3f, blue, after: 0.46f);
            e.Scatter(Marks.Shard, 8, 0.34f, 0.09f, blue, 5.5f, 0.30f, 0.48f);
            e.Ends(1.0f);
        },
        ["IgnitionDebuffB"] = e =>
        {
            e.Sounds("SE_battle035");
            e.Pop(Marks.Umbra, 0.75f, 0.72f, violet);
            // Both ends of the spin range are positive, so the moons all turn the same way.
            var moons = e.Scatter(Marks.Moon, 5, 0.60f, 0.17f, violet, 1.9f, 0.30f, 0.12f);
            (moons.Facing, moons.Spin) = (ParticleFacing.Viewer, new(200, 300));
            e.Pop(Marks.Wave, 0.38f, 1.4f, violet, after: 0.44f);
            e.Ends(1.0f);
        },
    };

    static void Circle(Effect e, Color color)
    {
        var ground = e.Ground(Marks.Reel, 1.10f, 1.75f, color, 75);
        // The reel springs to 1.10 of its size after about 0.18 s, is settled after 0.29 s, and
        // then holds. The wave below starts at 0.14 s, during that spring.
        ground.Growth = Keys((0, 0.2f), (0.16f, 1.10f), (0.26f, 1), (1, 1));
        e.Ground(Marks.Wave, 0.5f, 2.2f, color, after: 0.14f);
        e.Crown(color, 0.80f, 0.80f, 0.62f, 0.16f);
    }

    /// <summary>
    /// With one band it starts at 0 degrees; a second starts opposite, at 180. They begin 0.16 s
    /// late, when the reel has opened, and are over at 0.91 s.
    /// </summary>
    static void Climb(Effect e, Color color, int bands)
    {
        for (var i = 0; i < bands; i++)
        {
            var band = e.Band(Marks.Stroke, color, 0.75f, 0.6f, 0.20f, 480, i * 180, after: 0.16f);
            // The ribbon narrows while it climbs, so it winds towards the body.
            band.Radius = new(0.72f, 0.42f);
            // Low enough to leave the face free.
            band.Height = new(0.05f, 1);
            band.Tail = Keys((0, 0), (0.3f, 0), (1, 1));
            band.Head = Keys((0, 0), (0.72f, 1));
        }
    }
}
