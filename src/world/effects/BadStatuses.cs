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
            var bolts = Endless(e.Throw(Marks.Spark, 1, 0.42f, 0.50f, yellow, new(0, -0.10f, 0)), 3.2f);
            (bolts.Shape, bolts.Extent, bolts.Turn, bolts.Size) = (EmitterShape.Ball, new(0.26f, 0.20f, 0.2f), new(0, 360), new(0.36f, 0.52f));
        },
        ["BadStatusSealed"] = e =>
        {
            var strip = e.Band(Marks.FilmStrip, grey, 4, 0.31f, 0.16f, 360, at: new(0, 0.04f, 0));
            (strip.Loops, strip.Repeats, strip.Spin, strip.Tail, strip.Head) = (true, 11, 90, Keys((0, 0)), Keys((0, 1)));
            strip.Transform.LocalEuler = new(0, 0, 11);
            var locked = e.Throw(Stickers.Lock, 1, 1.6f, 0.34f, Color.White, new(0, 0.02f, 0));
            (locked.Nearer, locked.SortingOrder) = (0.7f, 1);
            Endless(locked, 0.625f);
            (locked.Bursts, locked.PerSecond, locked.Duration, locked.Growth, locked.Most) = ([new(0, 1)], 0, 1.6f, Keys((0, 1), (0.06f, 1.14f), (0.14f, 1), (1, 1)), 2);
        },
        // Above the head.
        ["BadStatusSleep"] = e =>
        {
            var letters = Endless(e.Throw(Stickers.Zed, 1, 1.7f, 0.25f, Color.White, new(0.10f, -0.06f, 0)), 1.5f);
            (letters.Shape, letters.Angle, letters.Speed, letters.Growth, letters.Turn) = (EmitterShape.Cone, 4, new(0.26f, 0.30f), Keys((0, 0.25f), (0.6f, 1), (0.85f, 1.05f), (1, 0)), new(-10, 10));
            letters.Transform.LocalEuler = new(0, 0, -28);
        },
        ["BadStatusPoison"] = e =>
        {
            var bubbles = Endless(e.Throw(Marks.Bubble, 1, 1.15f, 0.17f, violet, new(0, -0.10f, 0)), 4.5f);
            (bubbles.Shape, bubbles.Extent, bubbles.Speed, bubbles.Size) = (EmitterShape.Box, new(0.42f, 0.04f, 0.2f), new(0.18f, 0.36f), new(0.09f, 0.20f));
            (bubbles.Growth, bubbles.Tints) = (Keys((0, 0.2f), (0.4f, 1), (1, 1.1f)), [violet, violet, Color.Hex(0x6CC06A)]);
        },
    };
}
