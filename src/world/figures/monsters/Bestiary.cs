/*
 * Builds nine creatures out of code. An entry in All ties an id and measures to a builder method
 * and its coats, and Get finds it by id. A builder reads the coat from its MonsterMaker, makes
 * named joints, then adds painted and plain shapes, passing the joint that carries each. Joints
 * name their parent, so a parent is made before its children. Joints and shapes are placed in one
 * common space: +y is up, +z is the front, and +x is the side of the _L joints. In the painting
 * callbacks later strokes cover earlier ones, so their order matters.
 */
using System.Numerics;
using SkiaSharp;
using static Tessin.World.Tones;

namespace Tessin.World;

/// <summary>The eight kinds of monsters, and the shop's mascot.</summary>
static class Bestiary
{
    /// <summary>
    /// Serves as the id of the last entry in All; because Get subtracts 1, id 9 has to stay in
    /// ninth place.
    /// </summary>
    public const int Mascot = 9;

    static Coat Coat(uint main, uint light, uint accent, uint glow) => new(Hex(main), Hex(light), Hex(accent), Hex(glow));

    /// <summary>
    /// The order is a rule, not a matter of taste: the entry with id n stands at index n - 1, where
    /// Get looks for it. Kinds 1 to 8 bring three coats each, the mascot only one. Builders are
    /// passed as methods; the table itself calls none.
    /// </summary>
    public static readonly Monster[] All =
    [
        new(1, 0.52f, 0.52f, Sprout, Coat(0x70BAEC, 0xF4FAFC, 0xFFA842, 0xFFCC5C), Coat(0xF08068, 0xFFF0DC, 0x78BE5A, 0x78DCE6),
            Coat(0x8470BA, 0xECE4FA, 0xF06E96, 0xFAD66E)),
        new(2, 1.32f, 1.15f, Keeper, Coat(0x9898AE, 0xE2E4CA, 0x70AA54, 0x54E6DC), Coat(0xC4A078, 0xF6E6C4, 0xCE6E4A, 0xFFC446),
            Coat(0x6A7890, 0xD0DCF0, 0xA8D8F0, 0xFF8AB4)),
        new(3, 0.62f, 0.52f, Mushroom, Coat(0xE85A50, 0xFFF4E4, 0xFFD468, 0x6AC8E0), Coat(0x5AA8D8, 0xF2FAFF, 0xB0F0E0, 0xFFB85A),
            Coat(0x8A62B4, 0xF8ECFF, 0xF0A0D0, 0xA8E870)),
        new(4, 1.05f, 0.95f, Pumpkin, Coat(0xF2913A, 0xFFE7A8, 0x5E9A4A, 0xFFE25A), Coat(0x86A83E, 0xF4F6B8, 0xC2783A, 0xFFB43A),
            Coat(0xD8553A, 0xFFDCA0, 0xFFD24A, 0xFFF08A)),
        new(5, 0.62f, 0.50f, Fox, Coat(0xE59A4A, 0xFFF3DE, 0xC8502E, 0x5AAE7A), Coat(0x8C8AA6, 0xF4F2FA, 0x5A6AB0, 0xFFD05A),
            Coat(0xE8B8C8, 0xFFF6F8, 0xD8607E, 0x7A8AE0)),
        new(6, 1.10f, 1.10f, Beetle, Coat(0x3F8A78, 0xD8F0E0, 0xE8B84A, 0xFF8A5A), Coat(0x9A5A3C, 0xF6E0C0, 0xD8D4CC, 0x6AD8E8),
            Coat(0x4A5474, 0xD8DEF0, 0xB8C4D8, 0xFF6A7A)),
        new(7, 0.72f, 0.62f, Jelly, Coat(0xB8DCF4, 0xFFFFFF, 0x8AB0F0, 0x6A7AD8), Coat(0xF4C8DC, 0xFFFAFC, 0xE890B8, 0xB85A9A),
            Coat(0x8A90C4, 0xE4E6FA, 0xFFE07A, 0xFFE88A)),
        new(8, 1.30f, 1.35f, Dragon, Coat(0x7A6AB8, 0xF2E6C8, 0xF0A8C8, 0xFFD05A), Coat(0xD8503E, 0xFFE6B4, 0xFFB84A, 0x8AF0D0),
            Coat(0x3E6A9A, 0xDCEAF6, 0x9AD8E8, 0xFFF0A0)),
        new(Mascot, 0.52f, 0.52f, Pom, Coat(0xB2F2E2, 0xFFFFFF, 0xFFA45C, 0xFF9AB0)) { Scale = 0.37f, Forward = 0.42f },
    ];

    /// <summary>
    /// Id 1 reads index 0. There is no fallback: 0 or anything above 9 throws an
    /// IndexOutOfRangeException.
    /// </summary>
    public static Monster Get(int id) => All[id - 1];

    /// <summary>
    /// The eyes go in as a callback because Bird has to paint them in the middle of its own work,
    /// after the plumage and before the cheeks.
    /// </summary>
    static void Sprout(MonsterMaker m) => Bird(m, b => m.Eyes(b, 0.165f, 0.435f, 31, 38));

    /// <summary>The same round bird, with larger eyes and no brows.</summary>
    static void Pom(MonsterMaker m) => Bird(m, b => m.Eyes(b, 0.150f, 0.445f, 36, 45, angry: 0));

    /// <summary>A round sprout bird that hops.</summary>
    static void Bird(MonsterMaker m, Action<Brush> eyes)
    {
        var k = m.Coat;
        // Wings, crest and tail hang from the body and follow it. Positions are not offsets from
        // the parent: the wing joint's 0.235 is a height in the model, close to its first feather
        // at 0.262.
        Rig body = m.Joint("body", "root", new(0, 0.10f, 0)), left = m.Joint("arm_L", "body", new(0.155f, 0.235f, -0.01f)),
        right = m.Joint("arm_R", "body", new(-0.155f, 0.235f, -0.01f));
        Rig crest = m.Joint("crest", "body", new(0, 0.385f, -0.01f)), tail = m.Joint("tail", "body", new(0, 0.16f, -0.165f));
        m.Face(new(0, 0.222f, 0), new(0.189f), body, b =>
        {
            b.Fill(k.Main, k.Main.Shade(0.97f));
            // Belly and cheeks are lighter; small feathers along the border.
            b.Dot(b.Mid, b.H * 0.73f, b.W * 0.30f, b.H * 0.30f, k.Light);
            // Nine dots form an arch over the belly patch: the ends (i = 0 and 8) lie at 0.555 of
            // the height, the middle one (i = 4) at 0.45, where the sine reaches 1.
            for (var i = 0; i < 9; i++) b.Dot(b.W * (0.235f + i * 0.066f), b.H * (0.555f - 0.105f * MathF.Sin(i * MathF.PI / 8)), 15, 17, k.Light);
            eyes(b);
            m.Cheeks(b, 0.255f, 0.575f);
        }, shape: (u, v) =>
        {
            // The half turn brings u = 0.5 to +z, so the middle of the painted tile looks forward
            // and the seam, u = 0 and 1, closes at the back.
            var (s, c) = MathF.SinCos(u * MathF.Tau + MathF.PI);
            var (sv, cv) = MathF.SinCos(v * MathF.PI);
            // Makes a pear of the ball: the half width grows from 0.150 near the crown to 0.192
            // further down. The height runs from 0.407 at v = 0 to 0.052 at v = 1.
            var wide = Curve.Lerp(0.150f, 0.192f, Curve.Smooth(0.1f, 0.65f, v));
            return new(s * sv * wide, 0.222f + cv * (v < 0.5f ? 0.185f : 0.170f), c * sv * wide * 0.94f);
        });
        m.Ball(new(0, 0.222f, 0.180f), new(0.036f, 0.024f, 0.036f), k.Accent, body);
        m.Leaf(new(0.006f, 0.388f, -0.01f), new(0.075f, 0.115f, 0.01f), new(0.035f, -0.055f, 0), new(-0.5f, 0.5f, 0.9f), 0.036f, crest);
        m.Leaf(new(-0.006f, 0.388f, -0.01f), new(-0.060f, 0.088f, 0.01f), new(-0.040f, -0.050f, 0), new(0.5f, 0.5f, 0.9f), 0.030f, crest);
        foreach (var d in Sides.Both)
        {
            // Three feathers make a wing. Each starts lower and further back than the one before
            // and reaches less far out: 0.105, 0.087, 0.069.
            for (var i = 0; i < 3; i++)
                m.Leaf(new(d * (0.158f - i * 0.004f), 0.262f - i * 0.030f, 0.010f - i * 0.012f), new(d * (0.105f - i * 0.018f), -0.030f - i * 0.030f, -0.040f),
                    new(d * -0.02f, -0.045f, 0), new(d * 0.6f, 0.8f, 0.2f), 0.032f, d > 0 ? left : right);
            // Feet hang from the root, not the body, so the body can bob or tilt without dragging
            // them along.
            var foot = m.Joint("leg" + Sides.Suffix(d), "root", new(d * 0.065f, 0.075f, 0));
            m.Ball(new(d * 0.066f, 0.045f, 0.006f), new(0.012f, 0.040f, 0.012f), k.Accent.Shade(0.9f), foot, columns: 8, rows: 5);
            // The outer toes start 0.007 further back and turn about 26 degrees away from the
            // middle one, which stays straight because i is 0.
            for (var i = -1; i <= 1; i++) m.Ball(new(d * 0.067f + i * 0.020f, 0.012f, 0.034f - MathF.Abs(i) * 0.007f), new(0.0115f, 0.012f, 0.027f), k.Accent.Shade(0.9f),
                foot, columns: 7, rows: 5, turn: Matrix4x4.CreateRotationY(i * 0.45f));
        }
        for (var i = -1; i <= 1; i++) m.Leaf(new(i * 0.020f, 0.165f, -0.160f), new(i * 0.050f, 0.045f, -0.105f), new(0, 0.040f, 0), new(0, 1, 0.4f), 0.026f, tail);
    }

    /// <summary>A stone keeper grown over with moss.</summary>
    static void Keeper(MonsterMaker m)
    {
        var k = m.Coat;
        // A chain from hips to body to head: turning the hips carries everything above, turning
        // the body leaves the hips where they are.
        Rig hips = m.Joint("hips", "root", new(0, 0.42f, 0)), body = m.Joint("body", "hips", new(0, 0.62f, 0)), head = m.Joint("head", "body", new(0, 0.98f, 0.13f));
        var dark = k.Main.Mix(new(36, 34, 56), 0.6f);
        // One cracked tile serves all the unshaded rocks, so a change here shows on the trunk,
        // shoulders, fists and feet together.
        var stone = m.T.Atlas.Add(200, 200, b =>
        {
            b.Fill(k.Main.Mix(SKColors.White, 0.10f), k.Main.Shade(0.92f));
            b.Scatter(9, 5, (x, y, r) => b.Line(x, y, x + 8 + r.Next(14), y + r.Next(-14, 14), dark.Fade(0.5f), 4));
        });
        // Shaded rocks take a flat dark colour in place of the cracked tile; they are the ring,
        // the upper arms and the thighs.
        void Rock(Vector3 at, Vector3 radius, int seed, Rig rig, bool shaded = false, int columns = 8, int rows = 6) =>
            m.Mesh.Rock(at, radius, seed, shaded ? m.Plain(dark) : stone, rig, Surface.Cloth, columns, rows);
        void Moss(Vector3 at, Vector3 radius, Rig rig, float lean = 0) => m.Ball(at, radius, k.Accent, rig, turn: Matrix4x4.CreateRotationZ(lean));
        // The vector gives direction and length at once. The tube starts a quarter of that length
        // behind the given point, so its foot is sunk in the stone, and it closes to almost
        // nothing at the tip.
        void Crystal(Vector3 from, Vector3 way, float thick, Rig rig) =>
            m.T.Tube([from - way * 0.25f, from + way * 0.55f, from + way], [thick, thick * 0.85f, 0.001f], m.Plain(k.Glow), Surface.Metal with { Open = 2 }, rig, 6, 4);

        // The two trunk rocks overlap on purpose: this one reaches down to about 0.43 and the one
        // at the hips up to about 0.61, so no gap opens when the body bends.
        Rock(new(0, 0.72f, 0), new(0.34f, 0.29f, 0.25f), 3, body, columns: 10, rows: 7);
        Rock(new(0, 0.44f, 0.01f), new(0.22f, 0.17f, 0.18f), 7, hips, columns: 9);
        // Five dark stones frame the glowing core. Their circle of 0.085 is just wider than core
        // and stone radius together (0.048 + 0.034), so they surround the light without covering
        // it.
        for (var i = 0; i < 5; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 5);
            Rock(new(s * 0.085f, 0.70f + c * 0.085f, 0.235f), new(0.034f, 0.036f, 0.030f), 11 + i, body, true, 6, 4);
        }
        m.Ball(new(0, 0.70f, 0.235f), new(0.048f, 0.050f, 0.040f), k.Glow, body, surface: Surface.Metal with { Open = 2 });
        m.Face(new(0, 1.00f, 0.165f), new(0.170f, 0.130f, 0.125f), head, b =>
        {
            b.Fill(k.Main.Mix(SKColors.White, 0.16f), k.Main);
            // A single dark hollow for both eyes. The points run along the upper edge from left to
            // right and back along the lower one; the glowing dots come after it, or it would hide
            // them.
            b.Shape(dark, new(b.W * 0.14f, b.H * 0.34f), new(b.W * 0.46f, b.H * 0.45f), new(b.W * 0.54f, b.H * 0.45f), new(b.W * 0.86f, b.H * 0.34f),
                new(b.W * 0.84f, b.H * 0.62f), new(b.W * 0.56f, b.H * 0.66f), new(b.W * 0.44f, b.H * 0.66f), new(b.W * 0.16f, b.H * 0.62f));
            foreach (var s in Sides.Both)
            {
                b.Dot(b.W * (0.5f + s * 0.19f), b.H * 0.53f, 24, 21, k.Glow);
                b.Dot(b.W * (0.5f + s * 0.19f), b.H * 0.53f, 14, 12, k.Glow.Mix(SKColors.White, 0.75f));
            }
            b.Line(b.W * 0.36f, b.H * 0.82f, b.W * 0.64f, b.H * 0.82f, dark, 6);
            foreach (var x in (ReadOnlySpan<float>)[0.40f, 0.5f, 0.60f]) b.Line(b.W * x, b.H * 0.78f, b.W * x, b.H * 0.86f, dark, 4);
        }, 2.7f);
        // Rises to 1.16 while the head ends at 1.13, so the moss stands out of the stone as a
        // cushion.
        Moss(new(0, 1.108f, 0.145f), new(0.158f, 0.052f, 0.118f), head);
        Vector3[] spikes = [new(0.02f, 0.97f, -0.19f), new(0.15f, 0.92f, -0.18f), new(-0.14f, 0.94f, -0.18f), new(-0.03f, 0.82f, -0.25f)];
        // Each crystal points away from a spot inside the trunk, so the four fan out whatever
        // their place. Lengths fall from 0.19 by 0.02 each, down to 0.13.
        foreach (var (i, at) in spikes.Index()) Crystal(at, Vector3.Normalize(at - new Vector3(0, 0.70f, 0.06f)) * (0.19f - i * 0.02f), 0.040f, body);
        foreach (var d in Sides.Both)
        {
            for (var i = 0; i < 3; i++) Moss(new(d * (0.06f + i * 0.045f), 1.075f - i * 0.020f, 0.245f - i * 0.020f), new(0.024f, 0.040f, 0.020f), head);
            // The tip ends at 1.30, inside the tuft of moss that follows at 1.305.
            m.Horn(k.Light.Mix(dark, 0.35f), head, 0.016f, new(d * 0.10f, 1.13f, 0.13f), new(d * 0.145f, 1.22f, 0.12f), new(d * 0.125f, 1.30f, 0.13f));
            Moss(new(d * 0.125f, 1.305f, 0.13f), new(0.024f, 0.022f, 0.022f), head);
            var end = Sides.Suffix(d);
            // The fist hangs from the arm, so a swing of the arm takes it along, while it can
            // still turn by itself. That is why the arm joint has to be made first.
            Rig arm = m.Joint("arm" + end, "body", new(d * 0.34f, 0.86f, 0)), fist = m.Joint("fist" + end, "arm" + end, new(d * 0.44f, 0.60f, 0.03f)),
            leg = m.Joint("leg" + end, "hips", new(d * 0.12f, 0.36f, 0));
            // Adding d to the seed gives the sides different stones: 31 + d is 32 on one and 30 on
            // the other. The base seeds lie far enough apart that no two rocks of the keeper share
            // one.
            Rock(new(d * 0.355f, 0.865f, 0), new(0.135f, 0.130f, 0.135f), 31 + d, arm);
            // The lean changes sign with the side, so the moss slopes down and outwards on both
            // shoulders.
            Moss(new(d * 0.362f, 0.945f, -0.005f), new(0.120f, 0.052f, 0.115f), arm, d * -0.35f);
            Rock(new(d * 0.425f, 0.695f, 0.015f), new(0.078f, 0.092f, 0.080f), 37 + d, arm, true, 7, 5);
            Rock(new(d * 0.465f, 0.520f, 0.050f), new(0.112f, 0.122f, 0.112f), 43 + d, fist);
            Rock(new(d * 0.470f, 0.360f, 0.080f), new(0.132f, 0.108f, 0.130f), 49 + d, fist, columns: 9);
            Rock(new(d * 0.135f, 0.270f, 0.005f), new(0.098f, 0.120f, 0.100f), 61 + d, leg, true, 7, 5);
            Rock(new(d * 0.145f, 0.095f, 0.030f), new(0.125f, 0.100f, 0.148f), 67 + d, leg, columns: 9);
        }
    }

    /// <summary>A sentry mushroom in its cap, with a twig for a spear.</summary>
    static void Mushroom(MonsterMaker m)
    {
        var k = m.Coat;
        Rig body = m.Joint("body", "root", new(0, 0.08f, 0)), head = m.Joint("head", "body", new(0, 0.32f, 0));
        // The face is painted straight on the stalk and belongs to the body; the cap has the head
        // joint and can tip over it.
        m.Face(new(0, 0.200f, 0), new(0.128f, 0.150f, 0.120f), body, b =>
        {
            b.Fill(k.Light, k.Light.Shade(0.93f));
            m.Eyes(b, 0.19f, 0.50f, 36, 44);
            m.Cheeks(b, 0.31f, 0.66f);
            m.Mouth(b, 0.70f, 15);
        }, 2.3f);
        var cap = m.T.Atlas.Add(400, 120, b =>
        {
            b.Fill(k.Main, k.Main.Shade(0.9f));
            // The seam lies in front: dots go on behind it.
            for (var i = 0; i < 13; i++)
                for (var turn = -1; turn <= 1; turn++)
                    b.Dot(b.W * ((i * 0.618f + 0.1f) % 1 + turn), b.H * (0.30f + 0.5f * ((i * 0.37f) % 1)), 17 + i % 3 * 5, 12 + i % 3 * 4, k.Light);
            b.Hem(8, k.Light);
        });
        m.T.Shell(26, 8, (u, v) =>
        {
            // No half turn here, unlike the faces, so u = 0 looks along +z.
            var (s, c) = MathF.SinCos(u * MathF.Tau);
            // A dome from its top at 0.59 down to a rim at about 0.326, where the radius is close
            // to the full 0.245. Powers below 1 keep the crown round and full; Max guards them,
            // since a negative base would give NaN.
            var r = 0.245f * MathF.Pow(MathF.Max(0, MathF.Sin(v * 1.62f)), 0.8f);
            return new(s * r, 0.325f + 0.265f * MathF.Pow(MathF.Max(0, MathF.Cos(v * 1.5f)), 0.75f) - 0.035f * v * v, c * r);
        }, cap, m.Plain(k.Light.Shade(0.82f)), head, Surface.Cloth, 0.012f, closed: true);
        foreach (var d in Sides.Both)
        {
            var arm = m.Joint("arm" + Sides.Suffix(d), "body", new(d * 0.125f, 0.205f, 0.01f));
            m.Ball(new(d * 0.155f, 0.180f, 0.030f), new(0.030f, 0.046f, 0.030f), k.Light.Shade(0.97f), arm, turn: Matrix4x4.CreateRotationZ(d * 0.5f));
            // Only the arm at -x holds the twig. Tube and leaf both take the arm's joint, so the
            // spear moves with the arm, and the leaf starts 0.02 below the tip to hide its end.
            if (d < 0)
            {
                m.T.Tube([new(-0.165f, 0.02f, 0.055f), new(-0.172f, 0.30f, 0.055f), new(-0.166f, 0.52f, 0.055f)], [0.009f, 0.008f, 0.006f], m.Plain(Hex(0x8A6040)),
                    Surface.Cloth, arm, 7, 4);
                m.Leaf(new(-0.166f, 0.50f, 0.055f), new(0, 0.095f, 0.01f), default, new(0, 0, 1), 0.028f, arm);
            }
            var leg = m.Joint("leg" + Sides.Suffix(d), "root", new(d * 0.055f, 0.07f, 0));
            m.Ball(new(d * 0.058f, 0.030f, 0.018f), new(0.042f, 0.030f, 0.054f), k.Accent, leg);
        }
    }

    /// <summary>A lantern pumpkin with a light inside.</summary>
    static void Pumpkin(MonsterMaker m)
    {
        var k = m.Coat;
        Rig body = m.Joint("body", "root", new(0, 0.20f, 0)), crest = m.Joint("crest", "body", new(0, 0.86f, 0));
        // The carved face is part of the rind's tile. Eyes and mouth are each laid down dark first
        // and then again smaller in the glow colour, which leaves a dark rim like the thickness of
        // the rind.
        var rind = m.T.Atlas.Add(400, 400, b =>
        {
            b.Fill(k.Main, k.Main.Shade(0.88f));
            for (var i = 0; i < 9; i++) b.Line(b.W * (0.06f + i * 0.11f), 0, b.W * (0.06f + i * 0.11f), b.H, k.Main.Shade(0.80f), 5);
            foreach (var s in Sides.Both)
            {
                // Multiplying each offset by s mirrors the eye: the low corner always points to
                // the nose and the high one outwards.
                var x = b.Mid + s * b.W * 0.17f;
                b.Shape(k.Dark, new(x - s * 46, b.H * 0.50f), new(x + s * 46, b.H * 0.38f), new(x + s * 34, b.H * 0.56f), new(x - s * 30, b.H * 0.57f));
                b.Shape(k.Glow, new(x - s * 36, b.H * 0.505f), new(x + s * 38, b.H * 0.41f), new(x + s * 28, b.H * 0.545f), new(x - s * 24, b.H * 0.555f));
            }
            b.Shape(k.Dark, new(b.W * 0.25f, b.H * 0.64f), new(b.W * 0.40f, b.H * 0.69f), new(b.W * 0.46f, b.H * 0.65f), new(b.W * 0.54f, b.H * 0.65f),
                new(b.W * 0.60f, b.H * 0.69f), new(b.W * 0.75f, b.H * 0.64f), new(b.W * 0.62f, b.H * 0.80f), new(b.W * 0.38f, b.H * 0.80f));
            b.Shape(k.Glow, new(b.W * 0.30f, b.H * 0.675f), new(b.W * 0.41f, b.H * 0.71f), new(b.W * 0.47f, b.H * 0.675f), new(b.W * 0.53f, b.H * 0.675f),
                new(b.W * 0.59f, b.H * 0.71f), new(b.W * 0.70f, b.H * 0.675f), new(b.W * 0.60f, b.H * 0.775f), new(b.W * 0.40f, b.H * 0.775f));
        });
        // Has to be read before Grid adds its vertices. Project gets this start but no end, so do
        // its work before any other shape is added.
        var first = m.Mesh.Count;
        m.Mesh.Grid(40, 14, (u, v) =>
        {
            var (s, c) = MathF.SinCos(u * MathF.Tau + MathF.PI);
            var (sv, cv) = MathF.SinCos(v * MathF.PI);
            // Ten grooves run round the pumpkin, because the absolute cosine peaks at u = 0, 0.1,
            // 0.2 and so on; there the radius shrinks to 0.945. The fifth power keeps them narrow,
            // and 40 columns give four to a rib. Max is needed: in floats the sine at v = 1 comes
            // out just below 0, and its fractional power would be NaN.
            float rib = 1 - 0.055f * MathF.Pow(MathF.Abs(MathF.Cos(u * MathF.PI * 10)), 5), r = MathF.Pow(MathF.Max(0, sv), 0.72f) * 0.44f * rib;
            // The exponential term dents both poles and fades out quickly away from them: the top
            // sinks from 0.875 to 0.825, the bottom rises from 0.205 to 0.255, and at the equator
            // nothing is left of it.
            return new(s * r, 0.54f + cv * 0.335f - 0.05f * MathF.Exp(-MathF.Pow(sv * 4, 2)) * MathF.Sign(cv), c * r * 0.95f);
        }, rind, body, Surface.Cloth);
        m.Mesh.Project(first, rind, new(0, 0.54f, 0), 0.93f, 0.72f);
        // Starts at 0.80, below the dented top at 0.825, so the stem grows out of the hollow with
        // no gap.
        m.T.Tube([new(0, 0.80f, 0), new(0.02f, 0.90f, 0), new(0.10f, 0.985f, 0.01f)], [0.060f, 0.040f, 0.030f], m.Plain(k.Accent), Surface.Cloth, crest, 8, 6);
        m.Leaf(new(0, 0.86f, 0.02f), new(-0.26f, 0.05f, 0.10f), new(-0.02f, -0.09f, 0), new(0, 1, 0.2f), 0.085f, crest);
        m.Leaf(new(0, 0.86f, -0.02f), new(0.20f, 0.02f, -0.16f), new(0, -0.08f, 0), new(0, 1, 0), 0.070f, crest);
        foreach (var d in Sides.Both)
        {
            var arm = m.Joint("arm" + Sides.Suffix(d), "body", new(d * 0.41f, 0.52f, 0));
            m.T.Tube([new(d * 0.40f, 0.54f, 0), new(d * 0.53f, 0.50f, 0.05f), new(d * 0.56f, 0.36f, 0.10f)], [0.030f, 0.027f, 0.024f], m.Plain(k.Accent), Surface.Cloth,
                arm, 8, 7);
            // Three leaves make a hand; the middle one reaches down 0.125, the outer two 0.095.
            for (var i = -1; i <= 1; i++) m.Leaf(new(d * 0.56f, 0.37f, 0.10f), new(i * 0.055f, -0.125f + MathF.Abs(i) * 0.03f, 0.03f), default, new(0, 0.2f, 1),
                0.036f, arm);
            var leg = m.Joint("leg" + Sides.Suffix(d), "root", new(d * 0.17f, 0.20f, 0));
            m.Ball(new(d * 0.17f, 0.110f, 0.03f), new(0.110f, 0.110f, 0.140f), k.Accent.Shade(0.85f), leg);
        }
    }

    /// <summary>A fox with a coat of autumn leaves.</summary>
    static void Fox(MonsterMaker m)
    {
        var k = m.Coat;
        Rig body = m.Joint("body", "root", new(0, 0.17f, 0)), head = m.Joint("head", "body", new(0, 0.30f, 0.09f)), tail = m.Joint("tail", "body", new(0, 0.20f, -0.13f));
        m.Ball(new(0, 0.180f, -0.01f), new(0.105f, 0.100f, 0.150f), k.Main, body);
        m.Ball(new(0, 0.195f, 0.085f), new(0.080f, 0.085f, 0.062f), k.Light, body);
        m.Face(new(0, 0.360f, 0.120f), new(0.142f, 0.118f, 0.112f), head, b =>
        {
            b.Fill(k.Main);
            // The two light patches and the one below them merge into a mask. They come before the
            // eyes and cheeks, which must lie on top.
            foreach (var s in Sides.Both) b.Dot(b.Mid + s * b.W * 0.27f, b.H * 0.74f, b.W * 0.27f, b.H * 0.22f, k.Light);
            b.Dot(b.Mid, b.H * 0.84f, b.W * 0.18f, b.H * 0.20f, k.Light);
            m.Eyes(b, 0.185f, 0.50f, 33, 40, 0.02f);
            m.Cheeks(b, 0.32f, 0.68f);
        }, 2.1f);
        m.Ball(new(0, 0.333f, 0.226f), new(0.034f, 0.028f, 0.036f), k.Light, head);
        // The nose's front lies at 0.269 and the snout's at 0.262, so it shows by a mere 0.007;
        // move both together.
        m.Ball(new(0, 0.343f, 0.260f), new(0.013f, 0.010f, 0.009f), k.Dark, head, columns: 8, rows: 5);
        foreach (var d in Sides.Both)
        {
            var ear = m.Joint("ear" + Sides.Suffix(d), "head", new(d * 0.085f, 0.445f, 0.10f));
            m.T.Tube([new(d * 0.078f, 0.430f, 0.105f), new(d * 0.098f, 0.500f, 0.095f), new(d * 0.112f, 0.570f, 0.085f)], [0.048f, 0.034f, 0.002f], m.Plain(k.Main),
                Surface.Cloth, ear, 9, 6, 0.5f, Vector3.UnitZ);
            // The inner ear is a narrower copy set 0.013 further forward, so that it shows in
            // front of the outer one. With Line at 0 it gets no outline of its own.
            m.T.Tube([new(d * 0.080f, 0.445f, 0.118f), new(d * 0.098f, 0.500f, 0.108f), new(d * 0.109f, 0.545f, 0.098f)], [0.028f, 0.020f, 0.001f], m.Plain(k.Accent),
                Surface.Cloth with { Line = 0 }, ear, 8, 5, 0.4f, Vector3.UnitZ);
            // Here the pair of signs stands for front and rear: f = 1 gives a foreleg named "leg",
            // f = -1 a "hind" leg.
            foreach (var f in Sides.Both)
            {
                var leg = m.Joint((f > 0 ? "leg" : "hind") + Sides.Suffix(d), "root", new(d * 0.055f, 0.14f, f * 0.085f));
                m.T.Tube([new(d * 0.058f, 0.150f, f * 0.080f), new(d * 0.060f, 0.070f, f * 0.085f), new(d * 0.060f, 0.010f, f * 0.090f + 0.01f)],
                    [0.036f, 0.024f, 0.026f], m.Plain(k.Main.Shade(0.7f)), Surface.Cloth, leg, 8, 5);
            }
            for (var i = 0; i < 4; i++) m.Leaf(new(d * 0.045f, 0.275f - i * 0.006f, 0.045f - i * 0.052f), new(d * 0.085f, -0.055f, -0.045f), new(d * 0.01f, -0.035f, 0),
                new(d * 0.8f, 0.7f, 0), 0.040f, body);
        }
        // A tail like a heap of leaves.
        m.T.Tube([new(0, 0.20f, -0.13f), new(0, 0.27f, -0.24f), new(0.01f, 0.42f, -0.29f), new(0.02f, 0.53f, -0.22f)], [0.026f, 0.078f, 0.082f, 0.004f], m.Plain(k.Main),
            Surface.Cloth, tail, 10, 10);
        // The light tip begins inside the thick part of the tail and ends at 0.55, past the main
        // tube's end at 0.53. It comes through where that tube tapers to a point.
        m.T.Tube([new(0.012f, 0.445f, -0.285f), new(0.018f, 0.50f, -0.255f), new(0.024f, 0.55f, -0.205f)], [0.062f, 0.046f, 0.002f], m.Plain(k.Light), Surface.Cloth,
            tail, 10, 6);
        for (var i = 0; i < 7; i++)
        {
            // A turn of 2.2 radians, about 126 degrees, from leaf to leaf keeps them from lining
            // up while they climb from 0.28 to 0.436.
            var (s, c) = MathF.SinCos(i * 2.2f);
            m.Leaf(new(s * 0.055f, 0.28f + i * 0.026f, -0.25f + c * 0.03f), new(s * 0.07f, 0.055f, -0.04f + c * 0.03f), default, new(s, 0.2f, c - 0.5f), 0.030f, tail);
        }
    }

    /// <summary>A clockwork beetle in armour.</summary>
    static void Beetle(MonsterMaker m)
    {
        var k = m.Coat;
        Rig body = m.Joint("body", "root", new(0, 0.34f, 0)), head = m.Joint("head", "body", new(0, 0.52f, 0.26f));
        var shell = m.T.Atlas.Add(300, 200, b =>
        {
            b.Fill(k.Main.Mix(SKColors.White, 0.12f), k.Main.Shade(0.85f));
            foreach (var x in (ReadOnlySpan<float>)[0.25f, 0.5f, 0.75f]) b.Seam(b.W * x, k.Accent, 7);
            b.Hem(12, k.Accent);
            // The half step centres each rivet in its twelfth of the width, so the first and last
            // keep clear of the tile's edges and none is cut at the seam.
            for (var i = 0; i < 12; i++) b.Dot(b.W * (i + 0.5f) / 12, b.H - 24, 5, 5, k.Light);
        });
        m.T.Ball(new(0, 0.56f, -0.08f), new(0.40f, 0.36f, 0.42f), shell, Surface.Metal, body, 22, 12, square: 2.3f);
        // Reaches down to 0.18, a little below the shell's 0.20, so the dark underside shows
        // beneath the armour.
        m.Ball(new(0, 0.38f, 0.02f), new(0.32f, 0.20f, 0.34f), k.Dark.Mix(k.Main, 0.3f), body);
        m.Face(new(0, 0.48f, 0.34f), new(0.215f, 0.180f, 0.165f), head, b =>
        {
            b.Fill(k.Main.Shade(0.82f));
            b.Band(-0.1f, 0.34f, k.Main); b.Band(0.34f, 0.38f, k.Accent);
            m.Eyes(b, 0.20f, 0.60f, 40, 40, 0);
        }, 2.4f);
        // The horn: it forks at its end.
        m.T.Tube([new(0, 0.60f, 0.42f), new(0, 0.78f, 0.56f), new(0, 1.00f, 0.55f)], [0.060f, 0.042f, 0.030f], m.Plain(k.Accent), Surface.Metal, head, 9, 8);
        foreach (var d in Sides.Both)
        {
            // Both prongs start at 0.985, just inside the end of the stem at 1.00, so the fork
            // looks grown together.
            m.Horn(k.Accent, head, 0.032f, new(0, 0.985f, 0.55f), new(d * 0.09f, 1.06f, 0.53f), new(d * 0.15f, 1.10f, 0.46f));
            for (var i = 0; i < 3; i++)
            {
                // Six legs from front to back: i = 0, 1 and 2 become "arm", "leg" and "hind",
                // names that other monsters use too. Unlike the legs of the fox they hang from the
                // body and move with it.
                var leg = m.Joint((i == 0 ? "arm" : i == 1 ? "leg" : "hind") + Sides.Suffix(d), "body", new(d * 0.28f, 0.34f, 0.20f - i * 0.22f));
                var z = 0.24f - i * 0.25f;
                // The factors on z spread the legs: the front foot ends at 0.288 from a hip at
                // 0.192, the rear one at -0.312 from -0.208.
                m.T.Tube([new(d * 0.24f, 0.34f, z * 0.8f), new(d * 0.38f, 0.30f, z), new(d * 0.43f, 0.14f, z * 1.1f), new(d * 0.42f, 0.02f, z * 1.2f)],
                    [0.052f, 0.046f, 0.038f, 0.046f], m.Plain(k.Dark.Mix(k.Main, 0.45f)), Surface.Metal, leg, 8, 9);
            }
        }
        // A key in its back winds it up.
        var key = m.Joint("tail", "body", new(0, 0.80f, -0.38f));
        m.T.Tube([new(0, 0.74f, -0.36f), new(0, 0.86f, -0.46f)], [0.022f, 0.022f], m.Plain(k.Light), Surface.Metal, key, 8, 2);
        foreach (var d in Sides.Both) m.T.Hoop(new(d * 0.080f, 0.90f, -0.49f), new(0, 0.64f, -0.77f), 0.062f, 0.020f, m.Plain(k.Light), Surface.Metal, key, 14, 6);
    }

    /// <summary>A jellyfish of cloud that drifts over the ground.</summary>
    static void Jelly(MonsterMaker m)
    {
        var k = m.Coat;
        var body = m.Joint("body", "root", new(0, 0.44f, 0));
        m.Face(new(0, 0.500f, 0), new(0.225f, 0.180f, 0.215f), body, b =>
        {
            b.Fill(k.Light, k.Main);
            m.Eyes(b, 0.15f, 0.42f, 27, 36, 0);
            m.Cheeks(b, 0.25f, 0.54f);
            m.Mouth(b, 0.56f, 11);
        }, shape: (u, v) =>
        {
            var (s, c) = MathF.SinCos(u * MathF.Tau + MathF.PI);
            var (sv, cv) = MathF.SinCos(v * MathF.PI);
            // Seven soft lobes of 5 percent appear only towards the rim, as Smooth blends them in
            // from v = 0.5 to 0.8. The count must be whole, or the two ends of the seam would not
            // meet.
            var r = 0.225f * MathF.Pow(MathF.Max(0, sv), 0.8f) * (1 + 0.05f * MathF.Cos(u * MathF.Tau * 7) * Curve.Smooth(0.5f, 0.8f, v));
            // High above and flat below: the top lies at 0.69, the bottom at 0.395. Both halves
            // give 0.50 where cv is 0, so the change of scale leaves no step.
            return new(s * r, 0.50f + (cv > 0 ? 0.190f : 0.105f) * cv, c * r * 0.95f);
        });
        // Puffs of cloud around its rim.
        for (var i = 0; i < 11; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 11);
            m.Ball(new(s * 0.195f, 0.425f + 0.012f * (i % 2), c * 0.185f), new(0.062f, 0.050f, 0.062f), k.Light, body, columns: 9, rows: 6);
        }
        for (var i = 0; i < 6; i++)
        {
            // The half step puts the tentacles at 30, 90, 150, 210, 270 and 330 degrees, so they
            // form mirrored pairs and none hangs right in front of the middle.
            var (s, c) = MathF.SinCos((i + 0.5f) * MathF.Tau / 6);
            // Pairs the angles by side: 0 with 5 in front, 1 with 4 at the sides, 2 with 3 behind.
            // The last case is reached by i = 3 alone.
            var arm = m.Joint(i switch { 0 => "arm_L", 5 => "arm_R", 1 => "leg_L", 4 => "leg_R", 2 => "hind_L", _ => "hind_R" }, "body",
                new(s * 0.10f, 0.40f, c * 0.10f));
            // Neighbours sway in opposite directions.
            var way = i % 2 == 0 ? 0.03f : -0.03f;
            m.T.Tube([new(s * 0.10f, 0.42f, c * 0.10f), new(s * 0.12f + way, 0.30f, c * 0.12f), new(s * 0.11f - way, 0.18f, c * 0.11f),
                new(s * 0.13f + way, 0.06f, c * 0.13f)], [0.028f, 0.022f, 0.018f, 0.006f], m.Plain(k.Accent), Surface.Cloth, arm, 8, 10);
        }
        // The ring floats at 0.735, clear of the cloud's top at 0.69, and has its own joint, so it
        // can move apart from the body.
        m.T.Hoop(new(0, 0.735f, 0), new(0.15f, 1, 0.1f), 0.075f, 0.012f, m.Plain(k.Glow), Surface.Metal with { Open = 2 },
            m.Joint("crest", "body", new(0, 0.70f, 0)), 18, 6);
    }

    /// <summary>A dragon that would rather sleep.</summary>
    static void Dragon(MonsterMaker m)
    {
        var k = m.Coat;
        Rig hips = m.Joint("hips", "root", new(0, 0.34f, -0.05f)), body = m.Joint("body", "hips", new(0, 0.52f, 0)), head = m.Joint("head", "body", new(0, 0.86f, 0.16f)),
        tail = m.Joint("tail", "hips", new(0, 0.30f, -0.30f));
        m.Ball(new(0, 0.42f, -0.02f), new(0.34f, 0.34f, 0.33f), k.Main, hips, columns: 18, rows: 11);
        // Lines at sevenths of the height, from 1 to 6, split the belly into seven plates and
        // leave the tile's edges free.
        var belly = m.T.Atlas.Add(160, 200, b => { b.Fill(k.Light); for (var i = 1; i < 7; i++) b.Line(0, b.H * i / 7, b.W, b.H * i / 7, k.Light.Shade(0.84f), 6); });
        // Narrower than the trunk but set forward: its front lies at 0.355 against 0.31, so only
        // the belly shows and the rest stays inside.
        m.T.Ball(new(0, 0.43f, 0.10f), new(0.255f, 0.290f, 0.255f), belly, Surface.Cloth, hips, 16, 10);
        // The neck starts within the trunk, which reaches up to 0.76, and ends within the head,
        // which begins at 0.81; both joints can bend without showing a gap.
        m.T.Tube([new(0, 0.62f, 0.02f), new(0, 0.78f, 0.07f), new(0, 0.92f, 0.13f)], [0.20f, 0.155f, 0.13f], m.Plain(k.Main), Surface.Cloth, body, 14, 7);
        m.Face(new(0, 1.00f, 0.20f), new(0.235f, 0.190f, 0.205f), head, b =>
        {
            b.Fill(k.Main);
            b.Dot(b.Mid, b.H * 0.86f, b.W * 0.34f, b.H * 0.20f, k.Light);
            m.Eyes(b, 0.23f, 0.46f, 32, 36, 0);
            // Heavy lids.
            foreach (var s in Sides.Both)
            {
                // The lids repeat the 0.23 and 0.46 given to Eyes, so change them together. Each
                // covers the eye from 44 above its centre to 6 above it, and the dark line hides
                // that edge. They must be painted after the eyes.
                b.Rect(b.Mid + s * b.W * 0.23f - 38, b.H * 0.46f - 44, 76, 38, k.Main.Shade(0.9f));
                b.Line(b.Mid + s * b.W * 0.23f - 36, b.H * 0.46f - 5, b.Mid + s * b.W * 0.23f + 36, b.H * 0.46f - 5, k.Dark, 7);
            }
            m.Cheeks(b, 0.34f, 0.66f);
        }, 2.2f);
        m.Ball(new(0, 0.935f, 0.375f), new(0.135f, 0.088f, 0.105f), k.Light, head);
        foreach (var d in Sides.Both)
        {
            var end = Sides.Suffix(d);
            m.Ball(new(d * 0.045f, 0.985f, 0.455f), new(0.016f, 0.012f, 0.012f), k.Dark, head, columns: 7, rows: 5);
            m.Horn(k.Light, head, 0.040f, new(d * 0.105f, 1.15f, 0.15f), new(d * 0.155f, 1.25f, 0.08f), new(d * 0.150f, 1.34f, 0.00f));
            m.T.Tube([new(d * 0.20f, 1.06f, 0.14f), new(d * 0.29f, 1.10f, 0.07f), new(d * 0.33f, 1.06f, 0.01f)], [0.040f, 0.042f, 0.002f], m.Plain(k.Accent),
                Surface.Cloth, head, 8, 6, 0.45f, Vector3.UnitZ);
            // The wing takes the name "arm", so the forelegs need another, "paw". The hind legs
            // hang from the root and stay planted while hips and body move.
            Rig wing = m.Joint("arm" + end, "body", new(d * 0.16f, 0.74f, -0.10f)), paw = m.Joint("paw" + end, "body", new(d * 0.22f, 0.62f, 0.14f)),
            leg = m.Joint("leg" + end, "root", new(d * 0.22f, 0.24f, 0.06f));
            // A wing: skin between three fingers.
            m.T.Shell(9, 6, (u, v) =>
            {
                // From u = 0 to 1 the angle sweeps from 1.25 to -0.35 radians, and v runs
                // outwards. The sine cuts three bays into the outer edge: full reach, 0.62, at u =
                // 0, 1/3, 2/3 and 1, but 22 percent less, about 0.48, halfway between.
                float far = 0.62f * v * (1 - 0.22f * MathF.Abs(MathF.Sin(u * MathF.PI * 3)) * v), a = Curve.Lerp(1.25f, -0.35f, u);
                return new(d * (0.14f + far * MathF.Cos(a) * 0.95f), 0.74f + far * MathF.Sin(a) * 0.85f, -0.14f - 0.16f * v - 0.05f * MathF.Sin(u * MathF.PI));
            }, m.Plain(k.Accent), m.Plain(k.Accent.Shade(0.9f)), wing, Surface.Cloth with { Open = 2.6f }, 0.010f);
            // These angles are those of u = 0, 1/3 and 2/3 in the skin, where it reaches furthest:
            // 1.25 - 1.6 / 3 is about 0.72. Change the sweep or the number of bays and the fingers
            // no longer lie on the points.
            foreach (var a in (ReadOnlySpan<float>)[1.25f, 0.72f, 0.18f]) m.Horn(k.Main, wing, 0.026f, new(d * 0.14f, 0.74f, -0.14f),
                new(d * (0.14f + 0.31f * MathF.Cos(a)), 0.74f + 0.28f * MathF.Sin(a), -0.21f),
                new(d * (0.14f + 0.60f * MathF.Cos(a)), 0.74f + 0.54f * MathF.Sin(a), -0.29f));
            m.T.Tube([new(d * 0.22f, 0.63f, 0.12f), new(d * 0.27f, 0.52f, 0.24f), new(d * 0.20f, 0.48f, 0.33f)], [0.070f, 0.058f, 0.052f], m.Plain(k.Main), Surface.Cloth,
                paw, 9, 6);
            m.Ball(new(d * 0.24f, 0.20f, 0.06f), new(0.15f, 0.18f, 0.18f), k.Main, leg);
            m.Ball(new(d * 0.25f, 0.060f, 0.18f), new(0.105f, 0.060f, 0.165f), k.Main.Shade(0.94f), leg);
            for (var i = -1; i <= 1; i++) m.Ball(new(d * 0.25f + i * 0.058f, 0.040f, 0.325f), new(0.024f, 0.022f, 0.032f), k.Light, leg, columns: 7, rows: 5);
        }
        // Starts inside the trunk and curls round to +x, so the tail lies beside the dragon
        // instead of straight behind.
        m.T.Tube([new(0, 0.32f, -0.22f), new(0.06f, 0.20f, -0.52f), new(0.26f, 0.12f, -0.66f), new(0.46f, 0.16f, -0.56f)], [0.20f, 0.125f, 0.070f, 0.020f],
            m.Plain(k.Main), Surface.Cloth, tail, 12, 12);
        for (var i = 0; i < 7; i++)
        {
            var v = i / 6f;
            // The first four spikes follow the back downwards; the last three start again on the
            // tail's own line and drift to +x with its curl.
            Vector3 at = i < 4 ? new(0, 0.92f - i * 0.115f, -0.085f - i * 0.095f) : new(0.02f + (i - 4) * 0.07f, 0.46f - (i - 4) * 0.09f, -0.36f - (i - 4) * 0.10f);
            // Spikes shrink along the row from 0.050 to 0.032. The joint is chosen apart from the
            // line: 0 to 2 follow the body, 3 and 4 the hips, 5 and 6 the tail, so each moves with
            // the skin beneath it.
            m.T.Tube([at, at + new Vector3(0, 0.07f, -0.05f)], [0.050f - v * 0.018f, 0.001f], m.Plain(k.Accent), Surface.Cloth, i < 3 ? body : i < 5 ? hips : tail, 6, 3);
        }
    }
}
