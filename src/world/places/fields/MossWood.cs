/*
 * Builds a forest clearing on the given Site: mossy ground, huge trunks, a broken roof of leaves,
 * and small growth below. Rise shapes the land and also sets the height of trunks, mushrooms,
 * rocks and plants, so they stay on the ground when it changes. Giant and Fern build their shapes
 * from a foot point, while Build decides where these go. Angles count from +z, and the rings of
 * background trees leave that side open for the view.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Plants;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Deep in the old wood: trunks like towers, moss, mushrooms, and light that falls in broad beams.</summary>
sealed class MossWood() : Place(8)
{
    static readonly SKColor moss = Hex(0xA8CC68), shade = Hex(0x6CA870), bark = Hex(0xA88C74), fern = Hex(0x84C070);

    protected override Daylight Light => new(new(0.5f, 0.85f, -0.35f), Hex(0xFBFFE0), Hex(0x84A8A0))
    {
        Haze = Hex(0xC4E8A8), HazeFrom = 12, HazeHalf = 22, HazeMost = 0.86f, FigureShade = Hex(0xC4D4D0), FigureRim = Hex(0x7C8450),
    };

    protected override SKBitmap Floor => Floors.Strokes(2200, 11, 3, 0.24f, 21);
    public override float Wind => 0.04f;

    /// <summary>
    /// Unlike a round hollow, this is a lane along z: level for the first 3.6 on either side, with
    /// banks of 0.2 to 0.8 at 9. Behind z = -9 each step back counts as half a step sideways, so
    /// the bank closes the lane there.
    /// </summary>
    static float Rise(float x, float z)
    {
        float far = MathF.Sqrt(x * x + z * z), edge = Curve.Smooth(3.6f, 9, MathF.Abs(x) + MathF.Max(0, -z - 9) * 0.5f);
        return edge * (0.5f + 0.3f * MathF.Sin(z * 0.7f + x)) + 0.12f * Curve.Smooth(8, 14, far) * MathF.Sin(z * 0.5f);
    }

    protected override void Build(Site s)
    {
        s.Earth(46, p =>
        {
            // Pools of sun on the moss.
            var sun = MathF.Max(0, MathF.Sin(p.X * 0.9f + 1.2f * MathF.Sin(p.Z * 0.5f)) * MathF.Cos(p.Z * 0.62f + 0.6f));
            var trail = Curve.Smooth(1.6f, 0.6f, MathF.Abs(p.X - 0.5f * MathF.Sin(p.Z * 0.28f)));
            // Sun comes after moss and the trail last, so the trail tints the pools of light too.
            // The steep step from 0.30 to 0.75 turns the soft product of waves into patches with
            // clear edges.
            return shade.Mix(moss, 0.45f + 0.3f * Curve.Smooth(5, 1, p.Length())).Mix(Hex(0xF4F4A8), 0.62f * Curve.Smooth(0.30f, 0.75f, sun)).Mix(Hex(0xE4D8A0),
                0.26f * trail);
        }, Rise, tile: 2.4f);

        // The nearest of these trunks stands about 8.4 from the origin, which keeps the clearing
        // free.
        foreach (var (x, z, thick) in (ReadOnlySpan<(float, float, float)>)[(-3.7f, 7.6f, 0.75f), (3.9f, 10, 0.85f), (-4.6f, 14, 0.8f), (5.4f, 16, 0.7f), (-1.9f, 21,
            0.62f), (2.6f, 24, 0.7f), (-6.2f, 24, 0.9f), (6.8f, 27, 0.8f), (0.4f, 32, 0.8f),
            (-3.6f, 33, 0.8f), (4.2f, 36, 0.9f), (-8, 4, 1), (8.4f, 3, 0.9f), (-7.4f, -5, 0.9f), (7.8f, -6, 1), (-5.6f, -14, 0.9f), (5, -15, 0.9f), (0.5f, -18, 1),
                (-12, -1, 1), (12, 9, 1), (-11, 11, 0.9f), (11, -12, 0.9f)])
            Giant(s, x, z, thick);
        // The angles run from 0.5 to 5.75, leaving about one radian open around +z. The remainder
        // by 9 scatters the distances over 15 to 23 without a visible order.
        for (var i = 0; i < 22; i++)
        {
            // The wood goes on beside and behind the clearing.
            float angle = 0.5f + i * 0.25f, far = 15 + i * 5 % 9;
            var foot = new Vector3(MathF.Sin(angle) * far, -0.2f, MathF.Cos(angle) * far);
            s.Land.Tube([foot, foot + new Vector3(s.Some(-0.6f, 0.6f), 11, 0)], s.Some(0.6f, 1.1f), 0.6f, bark.Mix(moss, 0.3f), 7, bark, s.Bark);
            s.Bush(foot.X * 0.85f, foot.Z * 0.85f, s.Some(1.6f, 2.6f), s.Vary(Hex(0x84BC6C), 0.08f), ground: 0.2f, dabs: 24);
        }
        // A roof of leaves, open where the beams come in.
        for (var i = 0; i < 26; i++)
        {
            // The lowest height climbs with distance, from about 4.3 at z = 9 to 6.5 at z = 38,
            // and the spread in x widens too, so far leaves do not hang across the view.
            float z = s.Some(9, 38), x = s.Some(-0.26f, 0.26f) * (z + 10), low = 3.0f + (z + 8.7f) * 0.075f;
            s.Crown(new(x, low + s.Some(0.6f, 2.6f), z), new Vector3(1.7f, 0.9f, 1.5f) * (0.7f + z * 0.03f), s.Vary(Hex(0x94CC64), 0.08f), 30, 0.34f);
        }
        for (var i = 0; i < 14; i++)
        {
            float angle = 0.9f + i * 0.33f, far = s.Some(8, 13);
            s.Crown(new(MathF.Sin(angle) * far, s.Some(5.4f, 7), MathF.Cos(angle) * far), new(2.8f, 1.2f, 2.6f), s.Vary(Hex(0x8CC464), 0.08f), 20, 0.4f);
        }

        foreach (var (x, z, size, cap) in (ReadOnlySpan<(float, float, float, uint)>)[(-2.55f, 6.1f, 1.15f, 0xF08C7C), (-3.1f, 5.1f, 0.62f, 0xF4A88C), (-2.1f, 6.8f,
            0.5f, 0xF08C7C), (2.7f, 7.3f, 0.95f, 0xF4B86C), (3.2f, 6.3f, 0.55f, 0xF4B86C),
            (2.35f, 2.3f, 0.36f, 0xF08C7C), (-2.5f, 1.5f, 0.32f, 0xC8A8E8), (-1.6f, 11.5f, 0.7f, 0xC8A8E8), (-4.8f, -3, 0.8f, 0xF08C7C), (4.4f, -2.4f, 0.6f, 0xF4B86C)])
            s.Mushroom(x, z, size, Hex(cap), Rise(x, z) - 0.03f);
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(3.1f, 4.5f, 0.62f), (-3.3f, 3.4f, 0.52f), (2.5f, 9.4f, 0.5f), (-2.6f, 9.6f, 0.66f), (-5,
            -6, 0.8f), (5.4f, -8, 0.9f)])
        {
            // Moss follows n.Y: none below 0.35 and full at 0.8, so it gathers on top and leaves
            // the sides bare.
            s.Land.Rock(new(x, Rise(x, z), z), new Vector3(1, 0.7f, 0.8f) * size, n => Hex(0xC4CCC4).Mix(moss, Curve.Smooth(0.35f, 0.8f, n.Y)), s.Random.Next());
        }
        // These are 30 tries, not 30 ferns: a null spot or one within 1.9 of the centre line is
        // passed over.
        for (var i = 0; i < 30; i++)
            if (Around(2.5f, 12, -6)(s) is { } at && MathF.Abs(at.X) > 1.9f) Fern(s, at with { Y = Rise(at.X, at.Z) }, s.Some(0.35f, 0.62f));
        s.Grass(330, t => Around(2, 11, -6)(t) is { } at && MathF.Abs(at.X) > 1.5f ? at with { Y = Rise(at.X, at.Z) } : null, Hex(0x8CBC60), Hex(0xD0EC88), 0.17f, 3);
        s.Flowers(70, t => Around(2, 9, -5)(t) is { } at && MathF.Abs(at.X) > 1.6f ? at with { Y = Rise(at.X, at.Z) } : null, 0.04f, Hex(0xFFE88C), Hex(0xFFFFFF),
            Hex(0xC4D4FF));

        s.Beams(4, new(5.5f, 11, 15), new(-1.2f, 0.2f, 10), 1.7f, Hex(0xFFF8B8), 0.85f, 3.4f).Beams(2, new(4.6f, 9, 6), new(1.6f, 0.1f, 4.5f), 0.9f, Hex(0xFFF8B8),
            0.42f, 3);
        s.Fly(new("mote", new(0, 1.7f, 5), new(8, 3.6f, 11), 60, 7, new(0.03f, 0.09f), Hex(0xF8FFB8), Hex(0xC8F8A0)) { Way = new(0.06f, 0.09f, 0), Glows = true });
        s.Fly(new("leaf", new(0, 3, 5), new(8, 4, 9), 14, 8, new(0.05f, 0.10f), Hex(0xB4DC78), Hex(0xDCE888)) { Way = new(0.16f, -0.32f, 0) });
    }

    /// <summary>
    /// The foot is sunk by 0.15 so the base does not float on a slope. The trunk goes straight up
    /// for 0.5, has 0.3 of its lean at height 3 and all of it at 10, which gives a soft bend.
    /// </summary>
    static void Giant(Site s, float x, float z, float thick)
    {
        var foot = new Vector3(x, Rise(x, z) - 0.15f, z);
        var lean = s.Some(-0.5f, 0.5f);
        s.Land.Tube([foot, foot + new Vector3(0, 0.5f, 0), foot + new Vector3(lean * 0.3f, 3, 0), foot + new Vector3(lean, 10, 0)], thick * 1.25f, thick * 0.72f,
            s.Vary(bark, 0.05f).Mix(moss, 0.35f), 9, bark, s.Bark);
        for (var i = 0; i < 5; i++)
        {
            // Roots run out into the moss.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 + thick * 9);
            var way = new Vector3(cos, 0, sin);
            // A root starts inside the trunk and runs down to the sunken foot level. For thick =
            // 0.8 it begins 0.56 out and 0.96 up and ends 2 out. The offset of thick * 9 above
            // turns the roots differently for trunks of different thickness.
            s.Land.Tube([foot + way * thick * 0.7f + new Vector3(0, 0.95f * thick + 0.2f, 0), foot + way * thick * 1.5f + new Vector3(0, 0.36f * thick + 0.12f, 0),
                foot + way * thick * 2.5f], thick * 0.42f, 0.04f, bark.Mix(moss, 0.55f), 5, bark.Mix(moss, 0.8f));
        }
    }

    /// <summary>
    /// Seven fronds stand evenly around the foot, turned by size so that ferns of different sizes
    /// do not look alike. Each one rises to a bend and droops to its tip: for size 0.5 the bend is
    /// 0.31 up and the tip only 0.17.
    /// </summary>
    static void Fern(Site s, Vector3 foot, float size)
    {
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7 + size * 20);
            Vector3 way = new(cos, 0, sin), side = new Vector3(-sin, 0, cos) * size * 0.16f;
            Vector3 bend = foot + way * size * 0.55f + new Vector3(0, size * 0.62f, 0), tip = foot + way * size * 1.15f + new Vector3(0, size * 0.34f, 0);
            var sway = s.Sway(foot, 0.6f);
            var color = s.Vary(fern, 0.08f);
            // The foot corner gets no sway, so the fern stays rooted, while bend and tip share one
            // value and move together.
            int a = s.Leaves.Add(foot, Vector3.UnitY, color.Shade(0.8f)), b = s.Leaves.Add(bend - side, Vector3.UnitY, color, sway: sway),
                c = s.Leaves.Add(bend + side, Vector3.UnitY, color.Shade(1.08f), sway: sway),
                d = s.Leaves.Add(tip, Vector3.UnitY, color.Mix(Hex(0xE8F8A0), 0.35f), sway: sway);
            s.Leaves.Face(a, b, c);
            s.Leaves.Face(b, d, c);
        }
    }
}
