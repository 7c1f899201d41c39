/*
 * Lays out a farm on the given Site: coloured ground, a distant barn with houses and hills, then
 * crops, props and drifting leaves nearer the middle. Rise is the one source of ground height;
 * Earth shapes the land with it, and Build, Pumpkin, Sheaf and Scarecrow ask it again to set
 * things down, so a change there moves land and props together. One Walls object is made before
 * the buildings and lends its surfaces to barn, houses and sheaves.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Plants;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>Ripe fields in the late afternoon: pumpkins, sheaves, a red barn, and a scarecrow that means well.</summary>
sealed class Harvest() : Place(5)
{
    static readonly SKColor wheat = Hex(0xF4CE6C), soil = Hex(0xEDBE88), grass = Hex(0xCCD478), straw = Hex(0xF8D880);

    protected override Daylight Light => new(new(-0.75f, 0.6f, -0.5f), Hex(0xFFF4D8), Hex(0xD4B4A4))
    {
        Haze = Hex(0xFFE4B4), HazeFrom = 15, HazeHalf = 75, HazeMost = 0.58f, FigureShade = Hex(0xE0CCD0), FigureRim = Hex(0x8C7448),
    };

    public override float Wind => 0.09f;

    /// <summary>
    /// The ground is level at height 0 within 7 of the origin, so the middle stays flat. Waves of
    /// at most 0.55 grow in up to a distance of 20, and beyond z = 18 the land sinks, by 0.8 in the
    /// end at z = 60.
    /// </summary>
    static float Rise(float x, float z)
    {
        var far = MathF.Sqrt(x * x + z * z);
        return Curve.Smooth(7, 20, far) * (0.3f * MathF.Sin(x * 0.2f + 1) + 0.25f * MathF.Cos(z * 0.17f)) - Curve.Smooth(18, 60, z) * 0.8f;
    }

    protected override void Build(Site s)
    {
        s.Earth(110, p =>
        {
            // side is the distance from a gently winding centre line, and rows swings between 0
            // and 1 about every 1.85 units of x, which gives furrows running along z.
            float side = MathF.Abs(p.X + 0.4f * MathF.Sin(p.Z * 0.3f)), rows = 0.5f + 0.5f * MathF.Sin(p.X * 3.4f);
            var ground = grass.Mix(soil, 0.75f * Curve.Smooth(3.2f, 1.5f, side));
            // Later mixes cover earlier ones: wheat comes in from z = 13 to 19, then dark furrows
            // go on top. The furrows begin 2 away from the centre line and end where z reaches 12
            // either way.
            return ground.Mix(wheat, Curve.Smooth(13, 19, p.Z) * 0.9f).Mix(soil.Shade(0.9f), 0.3f * rows * Curve.Smooth(2, 4, side) * Curve.Smooth(12, 8,
                MathF.Abs(p.Z)));
        }, Rise);

        var walls = new Walls(s, Hex(0xFFF4E0), Hex(0x9CC4D0));
        // The barn, the silo and a farm beyond the corn.
        Barn(s, walls, new(7.4f, Rise(7.4f, 46), 46));
        s.Land.Tube([new(12.4f, -0.5f, 47), new(12.4f, 7, 47)], 1.5f, 1.5f, Hex(0xF6E8D8), 12);
        s.Land.Lump(new(12.4f, 7, 47), new(1.6f, 1.2f, 1.6f), _ => Hex(0xB4C8D4), 1, 0, 12, 4, 0.5f);
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(-7, 52, 16), (-13, 56, 30), (16, 58, -30)]) s.House(walls, x, z, new(5, 2.6f, 4),
            Hex(0xFFF0D8), Hex(0xD88C5C), turn, Rise(x, z));
        s.Hills(80, 5, Hex(0xE4CC74), Hex(0xF0D47C), 0.35f, 8).Hills(98, 9, Hex(0xB8B868), Hex(0xD8C878), 0.4f, 11).Hills(122, 13, Hex(0xA094B4), Hex(0xD0B0A4),
            0.35f, 9);
        s.Clouds(8, 13, 24, 46, Hex(0xFFFBEE), Hex(0xF0C8A8), Hex(0xFFE4BC), 112);

        // Walls of corn on both sides of the field.
        s.Grass(680, t => t.Some(0, 1) is var u && t.Random.Next(2) * 2 - 1 is var side ? new Vector3(side * t.Some(1.6f, 11), Rise(0, 18), 14 + u * 8) : null,
            wheat.Shade(0.9f), Hex(0xFFE898), 0.75f, 3);
        // Around(...) builds a placing function that is called at once with the site. A spot
        // within 1.7 of the centre line turns into null, and a kept one takes its height from
        // Rise.
        s.Grass(330, t => Around(2.1f, 11, -6)(t) is { } at && MathF.Abs(at.X) > 1.7f ? at with { Y = Rise(at.X, at.Z) } : null, Hex(0xCCC868), Hex(0xF0E488), 0.2f);
        // The pumpkins stand at least 2.3 from x = 0 and the sheaves below at least 2.5, which
        // leaves the lane in the middle open.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-2.7f, 5.6f, 0.55f), (-3.4f, 6.6f, 0.85f), (-2.35f, 7.1f, 0.42f), (2.6f, 6.9f, 0.60f),
            (3.4f, 8.2f, 0.95f), (2.4f, 2.2f, 0.34f), (-2.3f, 2.6f, 0.36f), (3.1f, 5.2f, 0.4f),
            (-4.4f, -1, 0.7f), (4.6f, -2, 0.8f), (-5, -7, 0.9f), (5.4f, -8, 0.7f), (2.8f, 9.8f, 0.5f)])
            Pumpkin(s, x, z, size);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-2.9f, 9.6f), (-4.2f, 11), (3.7f, 11.4f), (2.5f, 12.4f), (-7, 4), (7.4f, 1), (-6, -11), (6.6f,
            -13)]) Sheaf(s, walls, x, z, s.Some(1, 1.3f));
        Scarecrow(s, new(-1.9f, 0, 11.2f));
        s.Tree(-6.2f, 15, 5.2f, Hex(0xFFC478), dabs: 100, ground: Rise(-6.2f, 15)).Tree(7.4f, 17, 5.4f, Hex(0xFCA878), dabs: 90, ground: Rise(7.4f, 17));
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-10, -12), (10, -13), (-14, 2), (14, 4), (0, -21)]) s.Tree(x, z, 5.6f, s.Pick(Hex(0xFFC478),
            Hex(0xF4D078), Hex(0xFCA070)), dabs: 40);
        s.Fence(new(-5.4f, 0, 8.4f), new(-3.9f, 0, 12.6f), 0.7f, Hex(0xD0A07C), 4).Fence(new(4.4f, 0, 12.8f), new(5.6f, 0, 7.6f), 0.7f, Hex(0xD0A07C), 4);

        s.Fly(new("leaf", new(0, 2.6f, 4), new(10, 4, 10), 30, 7, new(0.06f, 0.12f), Hex(0xF0A050), Hex(0xE87850), Hex(0xF8CC60))
        {
            Way = new(0.7f, -0.3f, -0.1f),
            Spin = 160
        });
        s.Fly(new("mote", new(0, 1.4f, 4), new(9, 2.6f, 10), 26, 6, new(0.03f, 0.07f), Hex(0xFFE8A0)) { Way = new(0.1f, 0.08f, 0), Glows = true });
        s.Beams(3, new(-7, 11, 12), new(0, 0, 10), 2.6f, Hex(0xFFE4A0), 0.20f);
    }

    /// <summary>
    /// Everything in the callback is in the barn's own coordinates, with the front at -deep; At
    /// supplies the place and the turn of -12.
    /// </summary>
    static void Barn(Site s, Walls walls, Vector3 foot) => s.At(foot, -12, () =>
    {
        var (red, white) = (Hex(0xF0907C), Hex(0xFFF4E8));
        const float wide = 3.2f, high = 3.2f, knee = 4.9f, peak = 6, deep = 4;
        // The box starts 0.5 below the foot so that no gap shows on uneven ground, and still ends
        // at high. It has no lid because the roof covers it.
        s.Land.Box(new(0, -0.5f, 0), new(wide * 2, high + 0.5f, deep * 2), red, front: walls.Planks, lid: false);
        // The gable bends in the middle of the roof.
        Vector3[] edge = [new(-wide, high, -deep), new(-wide * 0.62f, knee, -deep), new(0, peak, -deep), new(wide * 0.62f, knee, -deep), new(wide, high, -deep)];
        // A fan of three triangles from the first corner fills the five-cornered gable. That works
        // only while the outline stays convex, so knee must lie above the straight line from high
        // to peak.
        for (var i = 1; i < 4; i++) s.Land.Face(s.Land.Add(edge[0], -Vector3.UnitZ, red), s.Land.Add(edge[i], -Vector3.UnitZ, red), s.Land.Add(edge[i + 1],
            -Vector3.UnitZ, red));
        for (var i = 0; i < 4; i++)
        {
            Vector3 back = new(0, 0, deep * 2 + 0.4f), eaves = new(0, 0.08f, -0.3f), a = edge[i] + eaves, b = edge[i + 1] + eaves;
            // The normal is the edge from a to b turned by a right angle. It points upwards
            // because the points in edge run from left to right; reversing them would turn it
            // downwards.
            s.Land.Quad(a, b, b + back, a + back, Hex(0xB89090), walls.Roof, Vector3.Normalize(new(a.Y - b.Y, b.X - a.X, 0)));
            s.Land.Quad(a - new Vector3(0, 0.2f, 0), b - new Vector3(0, 0.2f, 0), b, a, white, normal: -Vector3.UnitZ);
        }
        Frame(0, 0, 2.2f, 2.5f); Frame(0, 3.3f, 1.1f, 1.1f);

        // Layers a white board, a darker panel and two crossed bars, each a little further out
        // than the last so that none is hidden. The panel is 0.24 smaller both ways, which leaves
        // a white rim of 0.12 all round.
        void Frame(float x, float y, float w, float h)
        {
            s.Land.Box(new(x, y, -deep - 0.06f), new(w, h, 0.1f), white);
            s.Land.Box(new(x, y + 0.12f, -deep - 0.1f), new(w - 0.24f, h - 0.24f, 0.1f), red.Shade(0.84f), front: walls.Planks);
            foreach (var side in Sides.Both) s.Land.Tube([new(x - side * w * 0.44f, y + 0.1f, -deep - 0.18f), new(x + side * w * 0.44f, y + h - 0.1f, -deep - 0.18f)],
                0.07f, 0.07f, white, 4);
        }
    });

    static void Pumpkin(Site s, float x, float z, float size)
    {
        var (skin, at) = (s.Pick(Hex(0xF89848), Hex(0xF0803C), Hex(0xFCB458)), new Vector3(x, Rise(x, z), z));
        const int ribs = 8;
        // Two columns for each rib put one on the crest and the next in the groove, where rib is 1
        // and 0.84. With only one column per rib the grooves would vanish.
        s.Land.Grid(ribs * 2, 6, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            var (ring, up) = MathF.SinCos(v * MathF.PI);
            var rib = 0.92f + 0.08f * MathF.Cos(u * ribs * MathF.Tau);
            // The power of 6 hardly matters except near the poles, where it flattens the body. Its
            // height runs from about 0.02 to 0.6 of size above the ground.
            return at + new Vector3(sin * ring * rib, up * 0.72f * (1 - 0.2f * MathF.Pow(MathF.Abs(up), 6)) + 0.62f, cos * ring * rib) * size * 0.5f;
        }, (u, v, _, _) => skin.Shade(0.90f + 0.12f * MathF.Cos(u * ribs * MathF.Tau)), at + new Vector3(0, size * 0.3f, 0));
        s.Land.Tube([at + new Vector3(0, size * 0.62f, 0), at + new Vector3(size * 0.05f, size * 0.82f, 0)], size * 0.07f, size * 0.05f, Hex(0x8C9C54), 5);
        for (var i = 0; i < 2; i++) s.Bush(x + size * (i == 0 ? 0.5f : -0.55f), z - size * 0.1f, size * 0.34f, Hex(0x9CB45C), dabs: 14);
    }

    /// <summary>Corn bound in the middle.</summary>
    static void Sheaf(Site s, Walls walls, float x, float z, float high)
    {
        var foot = new Vector3(x, Rise(x, z), z);
        s.Land.Tube([foot, foot + new Vector3(0, high * 0.5f, 0)], high * 0.36f, high * 0.15f, straw.Shade(0.94f), 9, straw, walls.Planks);
        // The band spans 0.47 to 0.55 of the height and hides the gap between the lower straw,
        // which ends at 0.5, and the upper straw, which starts at 0.54.
        s.Land.Tube([foot + new Vector3(0, high * 0.47f, 0), foot + new Vector3(0, high * 0.55f, 0)], high * 0.16f, high * 0.16f, Hex(0xD87860), 9);
        s.Land.Tube([foot + new Vector3(0, high * 0.54f, 0), foot + new Vector3(0, high * 0.86f, 0)], high * 0.14f, high * 0.27f, straw, 9, Hex(0xFFEAA4), walls.Planks);
        s.Grass(44, t => foot + new Vector3(t.Some(-0.24f, 0.24f), 0.70f, t.Some(-0.24f, 0.24f)) * high, straw, Hex(0xFFF4C8), 0.40f * high, 2);
    }

    static void Scarecrow(Site s, Vector3 foot)
    {
        // The height passed in is overwritten, so callers need only give x and z. Vector3 is a
        // value, so the caller's copy stays as it was.
        foot.Y = Rise(foot.X, foot.Z);
        var pole = Hex(0xB48464);
        s.Land.Tube([foot, foot + new Vector3(0, 1.9f, 0)], 0.045f, 0.04f, pole, 5);
        s.Land.Tube([foot + new Vector3(-0.72f, 1.36f, 0), foot + new Vector3(0.72f, 1.44f, 0)], 0.035f, 0.035f, pole, 5);
        s.Land.Tube([foot + new Vector3(0, 0.72f, 0), foot + new Vector3(0, 1.5f, 0)], 0.30f, 0.17f, Hex(0x6CA8B8), 8);
        // The sleeves slope with the crossbar, whose ends differ by 0.08 in height; tilt one and
        // the other has to follow.
        foreach (var side in Sides.Both) s.Land.Tube([foot + new Vector3(side * 0.1f, 1.44f, 0), foot + new Vector3(side * 0.6f, 1.38f + side * 0.04f, 0)], 0.10f,
            0.13f, Hex(0x6CA8B8), 7);
        s.Land.Lump(foot + new Vector3(0, 1.76f, 0), new(0.17f, 0.18f, 0.17f), _ => Hex(0xFFE8C4), 2, 0, 9, 6);
        s.Land.Disc(foot + new Vector3(0, 1.88f, 0), 0.36f, Hex(0xE8B060), 12, 0.03f);
        s.Land.Tube([foot + new Vector3(0, 1.88f, 0), foot + new Vector3(0.04f, 2.18f, 0)], 0.17f, 0.05f, Hex(0xE8B060), 8);
        foreach (var side in Sides.Both) s.Land.Lump(foot + new Vector3(side * 0.06f, 1.78f, -0.15f), new(0.022f, 0.03f, 0.02f), _ => Hex(0x5A3A40), 2, 0, 5, 4);
    }
}
