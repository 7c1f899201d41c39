/*
 * Builds a meadow on the given Site, with a winding path, a far village and mill, trees, fences
 * and flowers. Path gives the path's x for a z and Rise the height of the ground; the colouring,
 * the planting and the placing of houses all ask these two, so they agree without sharing state.
 * Shadow darkens the ground through Earth's open argument, from spots written down by hand.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Plants;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>A meadow in the morning: the path runs down to the village, whose mill looks over the trees.</summary>
sealed class Meadow() : Place(2)
{
    static readonly SKColor grass = Hex(0xA9D86E), deep = Hex(0x6DB65A), path = Hex(0xF0DCA8);

    protected override Daylight Light => new(new(-0.65f, 0.8f, -0.55f), Hex(0xFFFDF0), Hex(0x9FBFC4))
    {
        Haze = Hex(0xCFE9F2), HazeFrom = 15, HazeHalf = 70, HazeMost = 0.62f,
    };

    /// <summary>Where the path runs at a distance.</summary>
    static float Path(float z) => 0.9f * MathF.Sin(z * 0.16f + 0.4f) - 0.4f + MathF.Max(0, z - 12) * 0.03f;

    /// <summary>
    /// Ground within 7 of the origin is level at 0. Further out come waves and a slight climb with
    /// distance, and from z = 16 the land sinks towards the village, by 1.2 at z = 70.
    /// </summary>
    static float Rise(float x, float z)
    {
        float far = MathF.Sqrt(x * x + z * z), edge = Curve.Smooth(7, 20, far);
        return edge * (0.35f * MathF.Sin(x * 0.23f) + 0.3f * MathF.Cos(z * 0.2f + 1) + 0.015f * far) - Curve.Smooth(16, 70, z) * 1.2f;
    }

    protected override void Build(Site s)
    {
        s.Earth(110, p =>
        {
            // way is the strength of the path: full near its centre line and gone about 1.25 to
            // the side, with a sine to make the edge ragged. It also fades out behind the middle,
            // between z = -3 and -14.
            float side = MathF.Abs(p.X - Path(p.Z)), way = Curve.Smooth(1.25f, 0.65f, side + 0.18f * MathF.Sin(p.Z * 2.3f)) * Curve.Smooth(-14, -3, p.Z);
            var patch = 0.5f + 0.5f * MathF.Sin(p.X * 0.55f + 2 * MathF.Sin(p.Z * 0.31f));
            return grass.Mix(deep, 0.16f + 0.40f * patch * Curve.Smooth(3, 9, p.Length())).Mix(path, way * 0.8f);
        }, Rise, open: p => 1 - 0.6f * Shadow(p));

        // The mill and the village beyond the trees.
        var walls = new Walls(s, Hex(0xC89A7C), Hex(0xA4D4E4));
        s.Windmill(walls, 7.0f, 82, 10, Hex(0xFFF4E0), Hex(0xE88A70), ground: 0.4f);
        foreach (var (x, z, w, h, turn, wall, roof) in (ReadOnlySpan<(float, float, float, float, float, uint, uint)>)
            [(-3.2f, 54, 4.6f, 2.4f, 12, 0xFFF4E0, 0xF09A80), (2.2f, 57, 4.8f, 2.8f, -10, 0xFDEAD4, 0x7CBCB8), (-9.0f, 56, 4.6f, 2.6f, 24, 0xF8ECE4, 0xF0AE70),
                (-14.5f, 58, 4.8f, 2.6f, 36, 0xFFF4E0, 0x90B6D0),
             (13.6f, 60, 5, 2.8f, -30, 0xFFEEDA, 0xF09A80), (-0.6f, 66, 5, 3.6f, 0, 0xFFF6E8, 0xE88A80), (-6.2f, 68, 4.6f, 3.8f, 8, 0xFDEAD4, 0xF0AE70)])
            s.House(walls, x, z, new(w, h, 3.8f), Hex(wall), Hex(roof), turn, Rise(x, z));

        s.Hills(84, 5, Hex(0x9CD088), Hex(0x8CC882), 0.3f, 9).Hills(100, 9, Hex(0x84BEB0), Hex(0x9CD0B4), 0.4f, 11).Hills(122, 17, Hex(0x84A8DC), Hex(0xA8CCE4),
            0.45f, 13, peak: Hex(0xF4F8FF), jagged: 0.07f);
        s.Clouds(9, 15, 25, 44, Hex(0xFFFFFF), Hex(0xC4DDF2), Hex(0xEAF2EC), 112);

        // Trees frame the view and lead down to the houses.
        foreach (var (x, z, high, dabs) in (ReadOnlySpan<(float, float, float, int)>)[(-3.9f, 9, 4.6f, 130), (5.1f, 11.5f, 5.0f, 120), (-5.6f, 17, 5.0f, 70), (6.6f,
            21, 5.2f, 60), (-8.6f, 30, 5, 40), (10, 36, 5.2f, 40),
            (-6.5f, -14, 5.6f, 44), (7, -15, 5.6f, 44), (-12, -5, 5.6f, 44), (12, -3, 5.6f, 44), (1, -20, 5, 44)])
            s.Tree(x, z, high, s.Vary(Hex(0x8ACB62), 0.05f), ground: Rise(x, z), dabs: dabs);
        // The two fences leave a gap from x = -1.6 to 1.9 at z = 15, where Path(15) is about
        // -0.01, so the path runs through it. Changing Path means moving the gap.
        s.Fence(new(-4.4f, Rise(-4.4f, 13.5f), 13.5f), new(-1.6f, Rise(-1.6f, 15), 15), 0.75f, Hex(0xD4A884), 5).Fence(new(1.9f, Rise(1.9f, 15), 15), new(4.8f,
            Rise(4.8f, 13.5f), 13.5f), 0.75f, Hex(0xD4A884), 5);
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-2.75f, 7.0f, 0.95f), (2.9f, 7.4f, 1.05f), (-2.55f, 2.2f, 0.55f), (2.6f, 1.4f, 0.6f),
            (-2.0f, -3.1f, 0.42f), (3.6f, 9.2f, 1.2f)])
            s.Bush(x, z, size, Hex(0x8ACB6A), s.Pick(Hex(0xFFB8CC), Hex(0xFFF0A8), Hex(0xFFFFFF)));
        s.Land.Rock(new(2.35f, 0.05f, 3.6f), new(0.30f, 0.22f, 0.26f), _ => Hex(0xE0DAE4), 3);

        // Wraps a placing function: null stays null, spots within 1 of the path's centre become
        // null, and the rest get their height from Rise. Path colour fades until about 1.25, so
        // blades overlap its edge.
        Vector3? Beside(Site site, Func<Site, Vector3?> place) => place(site) is { } at && MathF.Abs(at.X - Path(at.Z)) > 1 ? at with { Y = Rise(at.X, at.Z) } : null;
        s.Grass(620, t => Beside(t, Around(1.9f, 11, -5)), Hex(0x9CCE68), Hex(0xD2F08C), 0.20f);
        s.Flowers(150, t => Beside(t, Around(2.0f, 8, -4)), 0.042f, Hex(0xFFD860), Hex(0xFFFFFF), Hex(0xFFC0D4), Hex(0xFFF0A0), Hex(0xC8C4FF));

        s.Fly(new("petal", new(0, 2.4f, 3), new(10, 4, 9), 26, 7, new(0.05f, 0.09f), Hex(0xFFFFFF), Hex(0xFFD8E4)) { Way = new(0.5f, -0.22f, -0.1f) });
        s.Fly(new("mote", new(0, 1.4f, 3), new(8, 2.4f, 8), 22, 6, new(0.03f, 0.07f), Hex(0xFFF8D0)) { Way = new(0.08f, 0.1f, 0), Glows = true });
        s.Beams(3, new(-7.5f, 11, 9), new(-1, 0, 7), 2.4f, Hex(0xFFF6C8), 0.22f);
    }

    /// <summary>
    /// Taking the largest spot instead of the sum keeps overlapping shadows from going darker than
    /// one. The centres lie close to the first three trees in Build and have to be moved along with
    /// them.
    /// </summary>
    static float Shadow(Vector3 p) => MathF.Max(Spot(p, -2.9f, 8.6f, 2.4f), MathF.Max(Spot(p, 5.6f, 11.2f, 2.6f), Spot(p, -4.4f, 16.6f, 3)));

    /// <summary>
    /// An ellipse, full up to 0.7 of its radius and gone at 1, with a wavy edge. Because z counts
    /// 1.5 times, a size of 2.4 reaches 2.4 along x but only 1.6 along z.
    /// </summary>
    static float Spot(Vector3 p, float x, float z, float size) => Curve.Smooth(1, 0.7f, new Vector2((p.X - x) / size,
        (p.Z - z) / size * 1.5f).Length() + 0.08f * MathF.Sin(p.X * 5 + p.Z * 4));
}
