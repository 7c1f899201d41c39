/*
 * Maps names to recipes for cards being drawn: a waiting lens, its burst, the glow that tells the
 * rank, and the entrance of the card. RevealBurst and RevealCard end by themselves; the sphere and
 * the glows set no end, so their owner has to remove or stop them. Turning and Sparkle build the
 * lasting parts and serve Growth as well, as does Rainbow.
 */
using Engine;
using static Tessin.World.Effect;

namespace Tessin.World;

/// <summary>What is seen when drawn cards show themselves: lenses that float in, open, and tell how rare they are.</summary>
static class Reveal
{
    static readonly Color violet = Color.Hex(0x8D6BFF), silver = Color.Hex(0xB4C8E0), honey = Color.Hex(0xFFC23B);
    public static readonly Color[] Rainbow = [Color.Hex(0xFF8FB8), Color.Hex(0xFFD86A), Color.Hex(0x7FE0A8), Color.Hex(0x7CC4FF), Color.Hex(0xC58CFF)];

    public static readonly Dictionary<string, Action<Effect>> All = new()
    {
        // A lens that nobody has looked through yet. It vanishes soon after it is stopped.
        ["RevealSphere"] = e =>
        {
            // The root gets a looping system with a rate of 0, so it gives out no stream of its
            // own while it runs.
            var whole = e.Root.AddComponent<ParticleSystem>();
            (whole.Loops, whole.PerSecond) = (true, 0);
            // The rate is 0 because the burst below brings the lenses, one at the start of each
            // round.
            var lens = Endless(e.Throw(Marks.Lens, 1, 0.5f, 0.62f, violet), 0);
            lens.Bursts = [new(0, 1)];
            // A round is 0.48 s and a lens lives 0.5 s, so the next is there 0.02 s before the
            // last goes. With a round longer than the life the lens would blink.
            lens.Duration = 0.48f;
            lens.Most = 3;
            lens.Life = new(0.5f);
            var gleam = Endless(e.Throw(Marks.Glint, 1, 0.55f, 0.16f, Color.Hex(0xEDE6FF)), 3.5f);
            gleam.Shape = EmitterShape.Ball;
            gleam.Extent = new(0.40f);
            gleam.Growth = Breathe;
            gleam.Size = new(0.08f, 0.17f);
        },
        ["RevealBurst"] = e =>
        {
            e.Pop(Marks.Wave, 0.42f, 1.7f, silver);
            e.Scatter(Marks.Shard, 9, 0.34f, 0.09f, silver, 5.5f, 0.25f);
            e.Pop(Marks.Burst, 0.40f, 1.25f, violet);
            e.Ends(0.6f);
        },
        ["RevealGlow2"] = e =>
        {
            Turning(e, Marks.Rays, 1.75f, honey, 24);
            Sparkle(e, 5, 0.62f, honey, Color.Hex(0xFFF0B8));
        },
        ["RevealGlow3"] = e =>
        {
            // The three layers differ in size and turn with unequal spins, the middle one
            // backwards, so the rays keep crossing and don't repeat soon.
            Turning(e, Marks.Rays, 2.35f, Rainbow[0], 26);
            Turning(e, Marks.Rays, 2.05f, Rainbow[3], -34);
            Turning(e, Marks.Rays, 1.65f, Rainbow[1], 46);
            Sparkle(e, 8, 0.62f, Rainbow);
            var petals = Endless(e.Throw(Marks.Petal, 1, 1.1f, 0.12f, Color.White), 5);
            petals.Shape = EmitterShape.Ball;
            petals.Extent = new(0.2f);
            petals.Speed = new(0.45f, 0.9f);
            petals.Growth = Breathe;
            petals.Tints = Rainbow;
            (petals.Turn, petals.Spin) = (new(0, 360), new(-200, 200));
        },
        // Behind the card that has just come in.
        ["RevealCard"] = e =>
        {
            e.Pop(Marks.Wave, 0.5f, 3.4f, honey);
            var photos = e.Scatter(Stickers.Snap, 10, 0.9f, 0.34f, Color.White, 7, 0.7f, 0.03f);
            photos.Facing = ParticleFacing.Viewer;
            photos.Turn = new(-40, 40);
            photos.Spin = new(-240, 240);
            // A weaker pull than in a hit, as these pictures live longer and should not drop out
            // of view.
            photos.Pull = new(0, -3, 0);
            photos.Drag = 2.6f;
            var petals = e.Scatter(Marks.Petal, 16, 1.0f, 0.20f, Color.White, 6, 0.6f);
            petals.Facing = ParticleFacing.Viewer;
            petals.Turn = new(0, 360);
            petals.Spin = new(-300, 300);
            petals.Tints = Rainbow;
            e.Pop(Marks.Burst, 0.45f, 3.0f, honey);
            e.Ends(1.2f);
        },
    };

    /// <summary>Stays until its object goes.</summary>
    public static ParticleSystem Turning(Effect e, EffectShape shape, float size, Color tint, float spin)
    {
        // Ten minutes stand for no end; a particle this old does vanish.
        const float forever = 600;
        // The growth keys are fractions of the life, so seconds are divided by 600: the shape
        // overshoots to 1.2 at 0.18 s (key 0.0003) and settles at 0.3 s. Without the division the
        // opening would take minutes.
        var p = e.Throw(shape, 1, forever, size, tint);
        (p.Spin, p.Nearer, p.Growth) = (new(spin), -0.3f, Keys((0, 0), (0.18f / forever, 1.2f), (0.3f / forever, 1), (1, 1)));
        return p;
    }

    /// <summary>
    /// Glints appear anywhere in a flat ball, as wide as the radius but 0.1 deep, which keeps them
    /// near the card's plane. About 0.6 times perSecond are alive at once: 5 a second give 3.
    /// </summary>
    public static void Sparkle(Effect e, float perSecond, float radius, params Color[] tints)
    {
        var p = Endless(e.Throw(Marks.Glint, 1, 0.6f, 0.2f, Color.White), perSecond);
        p.Shape = EmitterShape.Ball;
        p.Extent = new(radius, radius, 0.1f);
        p.Growth = Breathe;
        p.Size = new(0.10f, 0.22f);
        p.Tints = tints;
    }
}
