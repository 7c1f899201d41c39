/*
 * Maps names to recipes that fill a given Effect with particles for card growth and for a win. A
 * recipe first calls Begin, which enlarges the root so that the sizes after it can be written in
 * metres, then adds its shapes from Marks and Stickers. GrowthBack and Win borrow Turning, Sparkle
 * and the Rainbow tints from Reveal. Those two set no end; the others stop after a fixed time.
 */
using Engine;
using static Tessin.World.Effect;

namespace Tessin.World;

/// <summary>What lies behind and over a card that grows, and over a won battle. They stand on a canvas, around their middle.</summary>
static class Growth
{
    /// <summary>Canvas units for each metre.</summary>
    const float scale = 300;

    static readonly Color honey = Color.Hex(0xFFC23B), coral = Color.Hex(0xF4506E), mint = Color.Hex(0x35C9A0), violet = Color.Hex(0xA05AE8);

    public static readonly Dictionary<string, Action<Effect>> All = new()
    {
        ["GrowthBack"] = e =>
        {
            // With null no end is set, which suits what follows: Turning lives for 600 seconds and
            // Sparkle keeps giving out glints.
            Begin(e, null);
            Reveal.Turning(e, Marks.Rays, 4.6f, Color.Hex(0xFFE6A8), 14);
            Reveal.Turning(e, Marks.Rays, 3.8f, honey, -20);
            Reveal.Sparkle(e, 9, 1.5f, honey, Color.Hex(0xFFF0B8));
        },
        ["GrowthExp"] = e =>
        {
            Begin(e, 1.3f);
            e.Pop(Marks.Wave, 0.5f, 3.2f, honey);
            e.Rise(Stickers.Star, 9, 1.0f, 0.52f, Color.White, 2.8f, 1.5f, -1.4f).Spin = new(-140, 140);
            e.Rise(Marks.Glint, 14, 0.8f, 0.40f, honey, 3.2f, 1.5f, -1.4f, 0.06f);
        },
        ["GrowthSkill"] = e =>
        {
            Begin(e, 1.3f);
            e.Pop(Marks.Wave, 0.5f, 3.2f, coral);
            e.Pop(Marks.Flare, 0.5f, 3.0f, coral);
            e.Rise(Stickers.Up, 6, 0.9f, 0.62f, Color.White, 2.6f, 1.5f, -1.4f, 0.05f);
        },
        // The film runs through, and the picture is a finer one.
        ["GrowthEvolve"] = e =>
        {
            Begin(e, 1.5f);
            e.Pop(Marks.Iris, 0.7f, 3.6f, mint);
            // The burst waits 0.40 s, while the iris is still playing, and is over at 0.95 s, well
            // inside the 1.5 s of the whole.
            e.Pop(Marks.Burst, 0.55f, 4.0f, honey, after: 0.40f);
            var photos = e.Scatter(Stickers.Snap, 10, 0.9f, 0.42f, Color.White, 8, 0.8f, 0.44f);
            photos.Facing = ParticleFacing.Viewer;
            photos.Turn = new(-40, 40);
            photos.Spin = new(-240, 240);
            photos.Drag = 2.6f;
        },
        ["GrowthAwake"] = e =>
        {
            Begin(e, 1.6f);
            e.Pop(Marks.Umbra, 0.6f, 3.2f, violet);
            e.Pop(Marks.Flare, 0.75f, 4.8f, Color.Hex(0xFF8FD0), after: 0.34f);
            e.Pop(Marks.Wave, 0.5f, 4.2f, violet, after: 0.38f);
            var petals = e.Scatter(Marks.Petal, 18, 1.1f, 0.28f, Color.Hex(0xFF8FD0), 7, 0.7f, 0.40f);
            petals.Facing = ParticleFacing.Viewer;
            petals.Turn = new(0, 360);
            petals.Spin = new(-280, 280);
            petals.Tints = [Color.Hex(0xFF8FD0), Color.Hex(0xE0C0FF), Color.Hex(0xFFE0F0)];
        },
        ["Win"] = e =>
        {
            Begin(e, null);
            // Throw makes a single petal; Endless turns that into a steady 14 a second. The start
            // at 3.3 lies 990 canvas units above the middle.
            var petals = Endless(e.Throw(Marks.Petal, 1, 5, 0.2f, Color.White, new(0, 3.3f, 0)), 14);
            petals.Shape = EmitterShape.Box;
            petals.Extent = new(4, 0.2f, 0);
            petals.Speed = new(-1.6f, -0.9f);
            petals.Pull = new(0.05f, 0, 0);
            petals.Size = new(0.14f, 0.26f);
            petals.Turn = new(0, 360);
            petals.Spin = new(-160, 160);
            petals.Tints = Reveal.Rainbow;
            // Drops the growth curve, so a petal keeps the size drawn for it from the range above.
            petals.Growth = null;
        },
    };

    /// <summary>
    /// Scales the root by 300, so a size of 3.2 covers 960 canvas units. Null leaves the effect
    /// without an end of its own.
    /// </summary>
    static void Begin(Effect e, float? ends)
    {
        e.Root.Transform.LocalScale = new(scale);
        if (ends is { } seconds) e.Ends(seconds);
    }
}
