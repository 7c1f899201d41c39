/*
 * Adds accessories to a figure's mesh: bows, blossoms, a shoulder plate, headgear, glasses and
 * pouches. Each method describes surfaces as functions of u and v and hands them to Grid, Shell,
 * Strip, Ball or Tube, which append to the one shared mesh and tie the part to a joint. Bow and
 * Hat are built around zero and moved afterwards, so they note the mesh count first and transform
 * just what came after it; the others compute their points in place.
 */
using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>What is pinned on, tied on or put on the head.</summary>
sealed partial class Tailor
{
    /// <summary>A bow: two loops, a knot, two tails. It lies in the plane of x and y and looks along +z before it is placed.</summary>
    public void Bow(Vector3 centre, Matrix4x4 turn, float size, SKColor color, int joint, float tails = 1)
    {
        Cell cell = atlas.Plain(color), dark = atlas.Plain(color.Shade(0.82f));
        var first = mesh.Count;
        foreach (var s in Sides.Both)
        {
            mesh.Grid(12, 8, (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(u * MathF.Tau);
                // The cloth is gathered at the knot: two creases run out from there.
                float crease = 1 + 0.07f * MathF.Cos(4 * u * MathF.Tau) * (1 - v), high = crease * (0.13f + 0.42f * MathF.Pow(v, 0.8f) * (1 - 0.15f * v));
                // Falls to 0 at v = 1 and so shuts the loop: 0.98 at v = 0.5, 0.64 at v = 0.9. The
                // sine passed as `vs` crowds the rows towards that end, where the last of 8 spans
                // about 0.02 of v and the first 0.20.
                var close = MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(v, 5)));
                return new Vector3(s * (0.06f + v), sin * high * close + 0.10f * v, cos * 0.20f * close * (0.4f + 0.6f * v)) * size;
            }, cell, On(joint), Surface.Cloth, open: (_, v) => Curve.Smooth(-0.05f, 0.45f, v), vs: v => MathF.Sin(v * MathF.PI / 2));
            // `tails` stretches the length but not the width; at 0 there are none. The strip's
            // facing is given outright because Shell's own test measures from the middle of the
            // body, while the bow still lies around zero.
            if (tails > 0)
                Strip([default, new Vector3(s * 0.22f, -0.45f * tails, 0.03f) * size, new Vector3(s * 0.48f, -1.15f * tails, -0.02f) * size],
                    Vector3.Normalize(new(1, 0.35f * s, 0)), [0.09f * size, 0.17f * size, 0.24f * size], cell, dark, Surface.Cloth, On(joint), 1, 4, 0.0025f, true);
        }
        Ball(default, new Vector3(0.17f, 0.19f, 0.17f) * size, cell, Surface.Cloth, On(joint), 8, 4);
        // The turn comes before the move, so the bow turns about its knot.
        mesh.Transform(first, turn * Matrix4x4.CreateTranslation(centre));
    }

    /// <summary>A blossom of five petals that looks along a direction.</summary>
    public void Flower(Vector3 centre, Vector3 outward, float size, SKColor petal, SKColor heart, int joint)
    {
        outward = Vector3.Normalize(outward);
        // `outward` must be neither zero nor vertical: the cross product would vanish and have no
        // direction to normalize.
        var x = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, outward));
        var y = Vector3.Cross(outward, x);
        for (var i = 0; i < 5; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 5);
            // Petal 0 points along y, the others follow at 72 degrees. Each reaches from 0.55 -
            // 0.52 = 0.03 to 1.07 times `size`, so the petals meet in the middle and the heart
            // covers the joint.
            var along = x * s + y * c;
            Ball(centre + along * size * 0.55f, new Vector3(0.42f, 0.52f, 0.16f) * size, atlas.Plain(petal), Surface.Cloth, On(joint), 7, 4,
                Pose.Axes(Vector3.Cross(outward, along), along, outward));
        }
        Ball(centre + outward * size * 0.12f, new(size * 0.24f), atlas.Plain(heart), Surface.Cloth, On(joint), 7, 4);
    }

    /// <summary>A hairpin with hanging blossoms.</summary>
    public void Wisteria(Vector3 at, SKColor petal, SKColor light, int joint)
    {
        // Three strands side by side in z, the middle one with 4 blossoms and the outer ones with
        // 5. Radii shrink downwards from 0.0085 to 0.0041.
        for (var k = 0; k < 3; k++)
            for (var i = 0; i < 5 - k % 2; i++)
                Ball(at + new Vector3(0.0018f * i, -0.004f - i * 0.0135f, -0.012f + k * 0.012f), new(0.0085f - i * 0.0011f), atlas.Plain(i % 2 == 0 ? petal : light),
                    Surface.Cloth, On(joint), 6, 4);
        Flower(at + new Vector3(0.004f, 0.008f, 0), new(1, 0.3f, 0.4f), 0.021f, light, petal, joint);
    }

    /// <summary>A round plate over the shoulder, in two layers.</summary>
    public void Pauldron(int side, float size, Cell cell, Cell under)
    {
        var joint = body.Rest("upper_arm", side);
        // `across` leans to +x on either shoulder; times `side` it points outwards and down on
        // both, which keeps left and right mirrored.
        Vector3 up = Vector3.Normalize(new(side * 0.62f, 0.78f, 0)), across = Vector3.Cross(up, Vector3.UnitZ);
        for (var layer = 0; layer < 2; layer++)
        {
            float drop = layer * 0.020f, r = size * (1 - 0.08f * layer);
            Shell(11, 3, (u, v) =>
            {
                var (s, c) = MathF.SinCos(u * MathF.Tau);
                // The angle runs from 0.05 to 1.40, so the cap keeps a tiny ring at its top
                // instead of a point and ends short of a half sphere. The Max term below widens it
                // by up to 22% on the side of the neck.
                var (sb, cb) = MathF.SinCos(0.05f + v * 1.35f);
                return joint - new Vector3(side * 0.004f, 0, 0) - across * side * drop + up * (r * 0.86f * cb - drop * 0.4f)
                    + (across * -c * (1 + 0.22f * MathF.Max(0, c * side)) + Vector3.UnitZ * s * 0.95f) * (r * sb);
            }, layer == 0 ? cell : under, under, On(body.Joint("upper_arm", side)), Surface.Metal, closed: true);
        }
    }

    /// <summary>A hat: a round crown and a brim that dips at the sides. `origin` is the eye line.</summary>
    public void Hat(Vector3 origin, Cell crown, Cell brim, Cell under, float size = 0.150f, float wide = 0.100f, float height = 0.118f, float sit = 0.088f,
        float tilt = -0.16f)
    {
        var first = mesh.Count;
        var rig = On(Bones["head"]);
        mesh.Grid(18, 6, (u, v) =>
        {
            // The half turn puts the seam at u = 0 at the back of the head.
            var (s, c) = MathF.SinCos(u * MathF.Tau + MathF.PI);
            var (sv, cv) = MathF.SinCos(v * MathF.PI / 2);
            var r = MathF.Pow(sv, 0.62f) * size;
            // Powers below 1 make the dome boxier: at v = 0.5 radius and height are about 0.81 and
            // 0.83 of full instead of 0.71. Max is needed because the cosine at v = 1 can round to
            // just below zero, and its power would be NaN.
            return new(s * r, MathF.Pow(MathF.Max(0, cv), 0.55f) * height, c * r * 1.03f);
        }, crown, rig, Surface.Cloth);
        Shell(26, 4, (u, v) =>
        {
            // Starting at 0.99 of the crown's radius tucks the brim under the crown and leaves no
            // gap.
            float a = u * MathF.Tau + MathF.PI, r = size * 0.99f + wide * v;
            var (s, c) = MathF.SinCos(a);
            return new(s * r, -0.018f * v - 0.030f * v * v * s * s + 0.006f * v * MathF.Sin(3 * a + 1), c * r * 1.03f);
        }, brim, under, rig, Surface.Cloth, 0.005f, closed: true);
        // Tilts about the middle of the hat's base, then lifts it to the head. A negative tilt
        // raises the front of the brim and leans the crown back.
        mesh.Transform(first, Matrix4x4.CreateRotationX(tilt) * Matrix4x4.CreateTranslation(origin + new Vector3(0, sit, -0.012f)));
    }

    /// <summary>A band of cloth over the head from ear to ear; `tilt` moves its top forward.</summary>
    public void Hairband(Vector3 origin, Cell cell, float lift, float tilt, float width)
    {
        const float reach = 1.62f;
        // The facing is given because Shell's test ignores height, and the middle of this band
        // lies on top of the head.
        Shell(22, 3, (u, v) =>
        {
            float a = Curve.Lerp(-reach, reach, u), b = tilt + (v - 0.5f) * 2 * width * Curve.Lerp(0.55f, 1, MathF.Cos(a * 0.8f));
            var (s, c) = MathF.SinCos(a);
            // Towards the ears c nears 0 and c * sb vanishes; the extra sb * 0.3 keeps the band
            // from shrinking to a point there.
            var (sb, cb) = MathF.SinCos(b);
            // Close on the crown, outside the thicker hair at the sides.
            return origin + Scalp.Toward(new(s, c * cb, c * sb + sb * 0.3f),
                Curve.Lerp(11, lift, Curve.Smooth(0.25f, 1.1f, MathF.Abs(a))) + 2 * MathF.Sin(v * MathF.PI)) * 0.001f;
        }, cell, cell, On(Bones["head"]), Surface.Cloth, 0.002f, inverted: false);
    }

    public void Glasses(Vector3 origin, SKColor color)
    {
        const float x = 0.049f, y = -0.004f, radius = 0.034f, wire = 0.0021f;
        var rig = On(Bones["head"]);
        var cell = atlas.Plain(color);
        var surface = Surface.Metal with { Line = 0 };
        foreach (var s in Sides.Both)
        {
            var centre = origin + new Vector3(s * x, y, 0.1145f);
            // Turned by 0.28 so that the outer edge of each lens lies further back and the pair
            // follows the face.
            var side = new Vector3(MathF.Cos(0.28f), 0, -s * MathF.Sin(0.28f));
            mesh.Grid(5, 22, (u, v) =>
            {
                var (sa, ca) = MathF.SinCos(v * MathF.Tau);
                var (sb, cb) = MathF.SinCos(u * MathF.Tau);
                return centre + (side * (ca * 1.10f) + Vector3.UnitY * (sa * 0.92f)) * (radius + wire * cb) + Vector3.Cross(side, Vector3.UnitY) * (wire * sb);
            }, cell, rig, surface);
            Tube([centre + side * (s * radius * 1.12f), origin + new Vector3(s * 0.121f, y + 0.004f, 0.055f), origin + new Vector3(s * 0.123f, y + 0.004f, -0.01f)],
                [wire, wire], cell, surface, rig, 5, 4);
        }
        Tube([origin + new Vector3(radius - x, y + 0.006f, 0.121f), origin + new Vector3(0, y + 0.012f, 0.1245f), origin + new Vector3(x - radius, y + 0.006f, 0.121f)],
            [wire, wire], cell, surface, rig, 5, 4);
    }

    /// <summary>A pouch or box with round edges.</summary>
    public void Pouch(Vector3 centre, Vector3 half, Cell cell, int joint, Matrix4x4? turn = null) =>
        Ball(centre, half, cell, Surface.Cloth, On(joint), 12, 6, turn, square: 5);
}
