/*
 * Builds the lasting marks of four ailments, looked up by name through EffectBook.Battle. Each
 * entry gets an Effect, adds its layers and turns them into loops, mostly by passing a one-time
 * Throw through Endless. None calls Ends, so whoever hangs the effect on a figure must also take
 * it away.
 */
using Engine;
using static Tessin.World.Effect;

namespace Tessin.World;

/// <summary>What hangs on a figure as long as something ails it. Each is quiet enough to be looked at for minutes.</summary>
static class BadStatuses
{
    static readonly Color yellow = Color.Hex(0xFFD23B), violet = Color.Hex(0xA05AD8), grey = Color.Hex(0x8E86B8);

    public static readonly Dictionary<string, Action<Effect>> All = new()
    {
        // Around the body's middle.
        ["BadStatusParalysis"] = e =>
        {
            // Endless works out the limit of pictures from the life given to Throw, here (int)(3.2
            // * 0.42) + 2 = 3, so a longer life has to be set before it. Throw leaves the speed at
            // zero: bolts stay where they appear.
            var bolts = Endless(e.Throw(Marks.Spark, 1, 0.42f, 0.50f, yellow, new(0, -0.10f, 0)), 3.2f);
            bolts.Shape = EmitterShape.Ball;
            bolts.Extent = new(0.26f, 0.20f, 0.2f);
            bolts.Turn = new(0, 360);
            bolts.Size = new(0.36f, 0.52f);
        },
        ["BadStatusSealed"] = e =>
        {
            var strip = e.Band(Marks.FilmStrip, grey, 4, 0.31f, 0.16f, 360, at: new(0, 0.04f, 0));
            strip.Loops = true;
            strip.Repeats = 11;
            strip.Spin = 90;
            strip.Tail = Keys((0, 0));
            strip.Head = Keys((0, 1));
            strip.Transform.LocalEuler = new(0, 0, 11);
            var locked = e.Throw(Stickers.Lock, 1, 1.6f, 0.34f, Color.White, new(0, 0.02f, 0));
            (locked.Nearer, locked.SortingOrder) = (0.7f, 1);
            // Taken only for its looping; the lines below must follow it, as it clears the bursts
            // and sets its own rate, duration and limit. One lock per round of 1.6 seconds, equal
            // to its life, replaces the last, and a limit of 2 leaves room where they meet.
            Endless(locked, 0.625f);
            locked.Bursts = [new(0, 1)];
            locked.PerSecond = 0;
            locked.Duration = 1.6f;
            locked.Growth = Keys((0, 1), (0.06f, 1.14f), (0.14f, 1), (1, 1));
            locked.Most = 2;
        },
        // Above the head.
        ["BadStatusSleep"] = e =>
        {
            var letters = Endless(e.Throw(Stickers.Zed, 1, 1.7f, 0.25f, Color.White, new(0.10f, -0.06f, 0)), 1.5f);
            letters.Shape = EmitterShape.Cone;
            letters.Angle = 4;
            letters.Speed = new(0.26f, 0.30f);
            letters.Growth = Keys((0, 0.25f), (0.6f, 1), (0.85f, 1.05f), (1, 0));
            letters.Turn = new(-10, 10);
            letters.Transform.LocalEuler = new(0, 0, -28);
        },
        ["BadStatusPoison"] = e =>
        {
            // Unlike the bolts these need a speed to drift. Their limit is (int)(4.5 * 1.15) + 2 =
            // 7.
            var bubbles = Endless(e.Throw(Marks.Bubble, 1, 1.15f, 0.17f, violet, new(0, -0.10f, 0)), 4.5f);
            bubbles.Shape = EmitterShape.Box;
            bubbles.Extent = new(0.42f, 0.04f, 0.2f);
            bubbles.Speed = new(0.18f, 0.36f);
            bubbles.Size = new(0.09f, 0.20f);
            (bubbles.Growth, bubbles.Tints) = (Keys((0, 0.2f), (0.4f, 1), (1, 1.1f)), [violet, violet, Color.Hex(0x6CC06A)]);
        },
    };
}
