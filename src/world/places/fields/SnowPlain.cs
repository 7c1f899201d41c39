/*
 * Builds a snowfield with a faint winding trail, mountains, firs, rocks and lines of flags between
 * poles. Rise gives the height of the ground, and Build hands it to Earth and asks it again for
 * houses, trees, rocks, poles and grass, so that they stand on the same surface. Anything new on
 * the ground should take its height from there too. Flag hangs one cloth on a cord and lets its
 * lower edge move.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Plants;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>A high plain below snow mountains. Flags tell the way when the path can't be seen.</summary>
sealed class SnowPlain() : Place(10)
{
    static readonly SKColor snow = Hex(0xFCFEFF), blue = Hex(0xD4E4F8), rock = Hex(0xB4BCD0), fir = Hex(0x6CA49C);

    protected override Daylight Light => new(new(-0.7f, 0.62f, -0.35f), Hex(0xFFFDF6), Hex(0xB4C8EC))
    {
        Haze = Hex(0xD8ECFC), HazeFrom = 15, HazeHalf = 90, HazeMost = 0.46f, FigureShade = Hex(0xCCD0EC), FigureRim = Hex(0x70747C),
    };

    protected override SKBitmap Floor => Floors.Drifts();
    public override float Wind => 0.12f;

    static float Rise(float x, float z)
    {
        var far = MathF.Sqrt(x * x + z * z);
        // The ground is level within 5.5 of the origin, where the first factor is 0, and reaches
        // its full waves at 16. The last term lowers the land ahead by up to 1 between z 18 and
        // 60. At x 2.45, z 1.9 the distance is 3.1, so the height is 0.
        return Curve.Smooth(5.5f, 16, far) * (0.55f * MathF.Sin(x * 0.24f + 0.5f) + 0.4f * MathF.Cos(z * 0.21f + 2)) - Curve.Smooth(18, 60, z);
    }

    protected override void Build(Site s)
    {
        s.Earth(112, p =>
        {
            var drift = 0.5f + 0.5f * MathF.Sin(p.X * 0.8f + 2.2f * MathF.Sin(p.Z * 0.36f));
            // The trail is full within 0.45 of its winding middle and gone at 0.95.
            var trail = Curve.Smooth(0.95f, 0.45f, MathF.Abs(p.X - 0.7f * MathF.Sin(p.Z * 0.22f + 0.5f)));
            // Where the wind has swept, the grass of last year looks through.
            var bare = Curve.Smooth(0.62f, 0.9f, 0.5f + 0.5f * MathF.Sin(p.X * 0.5f + 4) * MathF.Cos(p.Z * 0.43f)) * Curve.Smooth(3, 6, MathF.Abs(p.X));
            // The order counts: the trail is mixed in last and so lies over drifts and bare
            // patches.
            return snow.Mix(blue, 0.25f + 0.45f * drift).Mix(Hex(0xE4DCB8), 0.55f * bare).Mix(Hex(0xC8D8F0), 0.5f * trail);
        }, Rise);

        s.Hills(80, 2.6f, Hex(0xC8DCF4), Hex(0xE0ECFA), 0.35f, 9).Hills(104, 8.5f, Hex(0x7C9CD0), Hex(0xA4C0E8), 0.42f, 17, peak: snow, jagged: 0.17f).Hills(126, 14,
            Hex(0x84A4DC), Hex(0xA0BEE8), 0.34f, 12, peak: snow, jagged: 0.2f);
        s.Clouds(7, 17, 24, 40, Hex(0xFFFFFF), Hex(0xCCE0F4), Hex(0xF0F6FC), 98);

        // A shelter at the edge of the firs.
        var walls = new Walls(s, Hex(0x9C7C74), Hex(0xFFD898), true);
        s.House(walls, -5.2f, 33, new(4, 2.2f, 3.6f), Hex(0xE0B898), snow, 18, Rise(-5.2f, 33)).House(walls, 8.4f, 42, new(4, 2.2f, 3.6f), Hex(0xD8B4A4), snow, -20,
            Rise(8.4f, 42));
        foreach (var (x, z, high) in (ReadOnlySpan<(float, float, float)>)[(-3.7f, 10.5f, 3.2f), (-4.8f, 12.5f, 4.2f), (4.3f, 13, 3.8f), (5.6f, 15.5f, 4.8f), (-6.6f,
            19, 4.6f), (7, 22, 4.4f), (-8, 27, 5), (9.4f, 30, 5), (-10.5f, 36, 5), (4.6f, 37, 4), (12, 38, 5),
            (-7, 3, 4), (8, 1, 4.4f), (-9, -4, 5), (9, -7, 4.6f), (-6, -13, 4.4f), (5, -15, 5), (0, -19, 4.6f), (-12, -10, 5), (13, -2, 5), (11, 9, 5), (-12, 8, 5)])
            s.Fir(x, z, high, s.Vary(fir, 0.05f), snow, Rise(x, z));
        // Faces that look upward turn to snow, while the sides stay rock.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-2.75f, 6.6f, 0.72f), (-3.3f, 5.4f, 0.42f), (2.9f, 7.6f, 0.82f), (2.5f, 6.5f, 0.36f),
            (2.45f, 1.9f, 0.34f), (-2.4f, 2.2f, 0.30f), (-5, -3, 0.9f), (5.6f, -3.6f, 0.8f), (-4, -9, 0.7f)])
            s.Land.Rock(new(x, Rise(x, z), z), new Vector3(1, 0.82f, 0.9f) * size, n => rock.Mix(snow, Curve.Smooth(0.30f, 0.62f, n.Y)), s.Random.Next());

        // Heaps of stones bear the poles for the flags.
        SKColor[] flags = [Hex(0x7CB0EC), Hex(0xFFFFFF), Hex(0xF48C84), Hex(0x90CC94), Hex(0xFCD478)];
        // The cords share their ends and make one line from x -5.4 over the far pole at z 13.5 to
        // x 6. The heights of 0 are replaced by Rise below.
        foreach (var (a, b) in (ReadOnlySpan<(Vector3, Vector3)>)[(new(-3.1f, 0, 8.6f), new(1.0f, 0, 13.5f)), (new(3.3f, 0, 9.6f), new(1.0f, 0, 13.5f)), (new(-5.4f,
            0, 0.5f), new(-3.1f, 0, 8.6f)), (new(3.3f, 0, 9.6f), new(6, 0, 0))])
        {
            Vector3 p = a with { Y = Rise(a.X, a.Z) }, q = b with { Y = Rise(b.X, b.Z) };
            foreach (var foot in (ReadOnlySpan<Vector3>)[p, q])
            {
                s.Land.Tube([foot, foot + new Vector3(0, 2.5f, 0)], 0.05f, 0.035f, Hex(0xB08878), 5);
                s.Land.Lump(foot, new(0.45f, 0.42f, 0.42f), n => rock.Mix(snow, Curve.Smooth(0.3f, 0.7f, n.Y)), 4, 0.2f, 7, 4, 0.6f);
            }
            // The cord is tied 0.05 below the top of the poles.
            s.Garland(p + new Vector3(0, 2.45f, 0), q + new Vector3(0, 2.45f, 0), 0.5f, 14, (at, i) => Flag(s, at, 0.27f, flags[i % 5], Vector3.Normalize(q - p)),
                Hex(0xC4A898));
        }
        // The same wave as in the bare patches above keeps the tufts on and around them; change
        // both together. Spots within 1.9 of the middle are turned down to leave the trail free.
        s.Grass(260, t => Around(2.2f, 12, -6)(t) is { } at && MathF.Abs(at.X) > 1.9f
            && MathF.Sin(at.X * 0.5f + 4) * MathF.Cos(at.Z * 0.43f) > 0 ? at with { Y = Rise(at.X, at.Z) } : null, Hex(0xDCD4B4), Hex(0xF4E8C0), 0.20f, 4);

        s.Fly(new("flake", new(0, 3, 4), new(12, 6, 12), 130, 8, new(0.03f, 0.08f), SKColors.White, Hex(0xE8F2FF)) { Way = new(0.55f, -0.6f, -0.1f), Spin = 30 });
        s.Fly(new("mote", new(0, 0.3f, 5), new(12, 0.5f, 10), 14, 5, new(0.9f, 2), Hex(0xFFFFFF).Fade(0.16f)) { Way = new(1, 0.05f, 0) });
    }

    static void Flag(Site s, Vector3 at, float size, SKColor color, Vector3 along)
    {
        Vector3 half = along * size / 2, low = new(0, -size * 1.05f, 0);
        var sway = s.Sway(at, 0.9f);
        s.Leaves.Quad(at - half + low, at + half + low, at + half, at - half, color, normal: new(0, 0.3f, -0.95f));
        // Quad has just added four corners, the lower two first, and this slice takes those two.
        // The upper edge stays on the cord. Nothing may be added to Leaves in between, and the ref
        // is needed to change the corners themselves.
        foreach (ref var c in s.Leaves.Corners[^4..^2]) c.Sway = sway;
    }
}
