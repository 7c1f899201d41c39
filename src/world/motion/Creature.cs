/*
 * Describes a monster's pose by a handful of numbers that fit any build, and composes its motions
 * from them. Beasts makes idles as loops computed from sine and cosine, and everything else as
 * chains of key poses between which Lerp blends. Follow lets head, arms and tail trail behind the
 * body. Turns finally spreads the few values over the named joints, mirroring the right side and
 * deriving crest and legs.
 */
using System.Numerics;

namespace Tessin.World;

/// <summary>What a monster does at one moment, whatever its build: angles in degrees, places in shares of its height.</summary>
sealed record Creature : IPose<Creature>
{
    /// <summary>Moves the whole of it.</summary>
    public Vector3 Shift { get; init; }
    /// <summary>Squash and stretch; the volume stays when one rises and the others fall.</summary>
    public float Tall { get; init; } = 1;
    /// <summary>
    /// Scales all three axes evenly, on top of what Tall does; 1 changes nothing.
    /// </summary>
    public float Size { get; init; } = 1;
    public Vector3 Body { get; init; }
    public Vector3 Head { get; init; }
    /// <summary>The left arm or wing; the right one mirrors it.</summary>
    public Vector3 Arms { get; init; }
    /// <summary>How far the legs swing, front left and back right against the others.</summary>
    public float Step { get; init; }
    /// <summary>
    /// The crest is driven by this, too, at 0.6 of it and with X reversed: a tail at 15 about X
    /// puts the crest at -9.
    /// </summary>
    public Vector3 Tail { get; init; }

    /// <summary>
    /// Blends the angles as plain numbers, axis by axis, not as rotations. A new property has to be
    /// added here, or it falls back to its default in every blended pose.
    /// </summary>
    public static Creature Lerp(Creature a, Creature b, float t)
    {
        Vector3 Mid(Func<Creature, Vector3> part) => Vector3.Lerp(part(a), part(b), t);
        return new()
        {
            Shift = Mid(c => c.Shift), Tall = Curve.Lerp(a.Tall, b.Tall, t), Size = Curve.Lerp(a.Size, b.Size, t), Body = Mid(c => c.Body), Head = Mid(c => c.Head),
            Arms = Mid(c => c.Arms), Step = Curve.Lerp(a.Step, b.Step, t), Tail = Mid(c => c.Tail),
        };
    }

    /// <summary>
    /// Takes head and arms from a delay of 0.05 and the tail from 0.10, so a move runs through the
    /// body like a whip. Body, legs, shift and size stay on time; the crest is late with the tail,
    /// from which it is derived.
    /// </summary>
    public static Creature Follow(Func<float, Creature> before)
    {
        Creature late = before(0.05f), last = before(0.10f);
        return before(0) with { Head = late.Head, Arms = late.Arms, Tail = last.Tail };
    }

    /// <summary>How each joint stands in its parent, in degrees.</summary>
    public IEnumerable<(string Joint, Vector3 Turn)> Turns =>
    [
        ("body", Body), ("head", Head), ("arm_L", Arms), ("arm_R", new(Arms.X, -Arms.Y, -Arms.Z)), ("tail", Tail), ("crest", new Vector3(-Tail.X, Tail.Y, Tail.Z) * 0.6f),
        ("leg_L", new(Step, 0, 0)), ("leg_R", new(-Step, 0, 0)), ("hind_L", new(-Step, 0, 0)), ("hind_R", new(Step, 0, 0)),
    ];
}

/// <summary>What all monsters can do.</summary>
static class Beasts
{
    /// <summary>
    /// All defaults: no turns, no shift, Tall and Size 1. It can be shared because a Creature does
    /// not change once made.
    /// </summary>
    static readonly Creature rest = new();

    /// <summary>
    /// A new motion for each call, starting at rest. Revive and Appear start from other poses and
    /// so do without this and its Drag.
    /// </summary>
    static Motion<Creature> From() => new(rest) { Drag = 0.8f };

    static Vector3 D(float x, float y = 0, float z = 0) => new(x, y, z);

    public static Motion<Creature> Idle(int kind)
    {
        // Kinds 0 and 1 share the last case. A stoop also lowers the body: for kind 3 the middle
        // height is 1 - 9 * 0.006 = 0.946, and breathing moves it by 0.028 * 1.3, or about 0.036,
        // either way.
        var (seconds, strength, stoop) = kind switch { 2 => (1.1f, 1.8f, 0), 3 => (2.6f, 1.3f, 9), 4 => (2.0f, 0.6f, 5), _ => (2.2f, 1f, 0f) };
        return Motion<Creature>.Loop(seconds, t =>
        {
            // t runs from 0 to 1 and makes one full circle, so the last pose meets the first.
            // Body, head and tail swing with the cosine, a quarter of the loop apart from the
            // breath in Tall.
            var (s, c) = MathF.SinCos(t * MathF.Tau);
            return new()
            {
                Tall = 1 + 0.028f * strength * s - stoop * 0.006f, Body = D(stoop, 0, 1.6f * c * strength), Head = D(stoop - 2.5f * c * strength, 0, -1.5f * c),
                Arms = D(4 * s * strength, 0, (6 * c - stoop) * strength), Tail = D(0, 14 * c * strength, 5 * s),
            };
        }, 10);
    }

    /// <summary>
    /// The key poses that the motions share. Each use builds a fresh one, and `with` replaces
    /// single values: Coiled with Tall 0.72 keeps its angles and its shift back.
    /// </summary>
    static Creature Coiled => new() { Tall = 0.82f, Body = D(-10), Head = D(-6), Arms = D(-25, 0, 20), Tail = D(15), Shift = D(0, 0, -0.06f) };
    static Creature Sprung => new() { Tall = 1.10f, Body = D(24), Head = D(-12), Arms = D(45, 0, -5), Tail = D(-25), Shift = D(0, 0.04f, 0.34f) };
    static Creature Reared => new() { Tall = 1.14f, Body = D(-14), Head = D(-18), Arms = D(-20, 0, 65), Tail = D(20) };
    /// <summary>
    /// Die ends in this pose and Revive starts from it, so the two join without a jump; a change
    /// here moves both.
    /// </summary>
    static Creature Flat => new() { Tall = 0.55f, Body = D(12), Head = D(22), Arms = D(10, 0, -30), Tail = D(-15) };

    /// <summary>
    /// The whole dictionary is built anew at each access, so take it once where several entries are
    /// needed. The keys become the names of clips, states and triggers. Times are lengths of steps,
    /// not moments: AttackA strikes after 0.34 + 0.06 + 0.12 = 0.52 s and lasts 1.18 s. Nearly all
    /// return to rest, as the idle follows; Die stays down, and its name is among the lasting ones
    /// of the controllers.
    /// </summary>
    public static Dictionary<string, Motion<Creature>> All => new()
    {
        ["AttackA"] = From().To(0.34f, Coiled, Ease.Land).Stay(0.06f).To(0.12f, Sprung, Ease.Into)
            .To(0.12f, Sprung with { Tall = 0.88f, Shift = D(0, 0, 0.36f) }, Ease.Land).Stay(0.12f).Back(0.42f),
        ["AttackB"] = From().To(0.24f, Coiled, Ease.Land).To(0.28f, Reared with { Shift = D(0, 0.65f, 0.16f), Step = 25 }, Ease.Land)
            .To(0.14f, Flat with { Tall = 0.68f, Shift = D(0, 0, 0.30f) }, Ease.Into).To(0.20f, new() { Tall = 1.06f, Shift = D(0, 0, 0.28f) }, Ease.Land).Back(0.42f),
        ["Special"] = From().To(0.40f, Coiled with { Tall = 0.72f }, Ease.Land)
            .Sway(4, 0.06f, Coiled with { Tall = 0.74f, Body = D(-8, 0, 5) }, Coiled with { Tall = 0.72f, Body = D(-8, 0, -5) })
            .To(0.22f, Reared with { Tall = 1.25f, Size = 1.08f }, Ease.Snap).Stay(0.25f).To(0.14f, Sprung, Ease.Into).Stay(0.35f).Back(0.45f),
        ["Support"] = From().To(0.20f, new() { Tall = 0.88f, Arms = D(0, 0, -10) })
            .Sway(2, 0.20f, Reared with { Shift = D(0, 0.10f) }, new() { Tall = 0.90f, Arms = D(0, 0, 30), Head = D(-5) }).Back(0.30f),
        ["Disturb"] = From().To(0.26f, Coiled).To(0.18f, new() { Tall = 1.05f, Body = D(14), Head = D(-20), Arms = D(60, 0, 15) }, Ease.Snap)
            .Sway(3, 0.08f, new() { Tall = 1.05f, Body = D(14, 4), Head = D(-20, 8), Arms = D(60, 0, 20) },
            new() { Tall = 1.05f, Body = D(14, -4), Head = D(-20, -8), Arms = D(60, 0, 10) }).Back(0.35f),
        ["Guard"] = From().To(0.18f, new() { Tall = 0.76f, Body = D(6), Head = D(14), Arms = D(60, 0, 10), Tail = D(20) }, Ease.Snap).Stay(0.60f).Back(0.32f),
        ["Damage"] = From().To(0.06f, new() { Tall = 0.90f, Body = D(-16, 0, 5), Head = D(-14), Arms = D(-20, 0, 25), Shift = D(0, 0, -0.08f) }, Ease.Land)
            .To(0.18f, new() { Tall = 1.05f, Body = D(6, 0, -3), Head = D(6) }).Back(0.22f),
        ["CriticalDamage"] = From().To(0.07f, new() { Tall = 0.78f, Body = D(-26, 0, 10), Head = D(-20), Arms = D(-30, 0, 50), Shift = D(0, 0.10f, -0.22f) }, Ease.Land)
            .To(0.18f, new() { Tall = 0.74f, Body = D(14, 0, -5), Head = D(16), Shift = D(0, 0, -0.24f) }, Ease.Into).Stay(0.16f).Back(0.40f),
        ["Die"] = From().To(0.10f, new() { Tall = 1.12f, Body = D(-18, 0, 6), Head = D(-20), Arms = D(-10, 0, 60) }, Ease.Land).Stay(0.10f).To(0.28f, Flat, Ease.Into)
            .To(0.16f, Flat with { Tall = 0.62f }, Ease.Land).To(0.20f, Flat),
        ["Revive"] = new Motion<Creature>(Flat).To(0.35f, new() { Tall = 1.15f, Arms = D(0, 0, 40) }, Ease.Snap).To(0.25f, rest),
        ["BattleStart"] = From().To(0.28f, Coiled, Ease.Land).To(0.22f, Reared, Ease.Snap)
            .Sway(4, 0.07f, Reared with { Head = D(-20, 5) }, Reared with { Head = D(-20, -5) }).Back(0.40f),
        ["Appear"] = new Motion<Creature>(new() { Size = 0.02f, Tall = 0.6f })
            .To(0.22f, new() { Size = 1.05f, Tall = 1.25f, Shift = D(0, 0.22f), Arms = D(0, 0, 60) }, Ease.Land).To(0.16f, new() { Tall = 0.78f }, Ease.Into)
            .To(0.24f, rest, Ease.Snap),
        ["Happy"] = From().Sway(3, 0.15f, new() { Tall = 1.10f, Shift = D(0, 0.16f), Arms = D(0, 0, 45), Head = D(-6) }, new() { Tall = 0.86f, Head = D(4) }).Back(0.20f),
    };
}
