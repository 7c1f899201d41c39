/*
 * Builds skin as closed tubes and balls placed on the resting figure and weighted to its joints.
 * The neck is a stretch of the trunk surface, and a hand is a palm with four fingers and a thumb
 * pushed into it as separate grids. Neck and hands are drawn with a cell from the caller, while
 * the ears paint their own into the atlas. The joints named here must already be in the skeleton.
 */
using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// <summary>The visible skin beside the face: neck, hands and ears.</summary>
sealed partial class Tailor
{
    /// <summary>
    /// The open value rises from 0.25 under the chin to 1; as u = 0 is the back, it is full there
    /// at v = 0.75, in front only at 0.95.
    /// </summary>
    public void Neck(Cell skin) => mesh.Grid(12, 6, (u, v) => Body.Trunk(Curve.Lerp(1.224f, 1.085f, v)).At(u), skin, (_, _, p) => body.TrunkWeights(p), Surface.Skin,
        open: (u, v) => Curve.Lerp(0.25f, 1, Curve.Smooth(0.45f, 0.85f, v + 0.1f * MathF.Cos(u * MathF.Tau))));

    // Place across the hand, length, radius, how far it bends by itself, joint.
    static readonly (float Across, float Length, float Radius, float Bend, string Joint)[] fingers =
        [(.0132f, .0450f, .0050f, .0030f, "index"), (.0044f, .0490f, .0051f, .0050f, "fingers"), (-.0043f, .0460f, .0049f, .0070f, "fingers"),
            (-.0122f, .0370f, .0043f, .0080f, "fingers")];

    public void Hand(int side, Cell skin, Surface surface)
    {
        Vector3 wrist = body.Rest("hand", side), along = Skeleton.Arm(side), back = Body.Back(side);
        int hand = body.Joint("hand", side), lower = body.Joint("lower_arm", side);
        Vector3 At(float far, float across, float off) => wrist + along * far + Vector3.UnitZ * across + back * off;
        var thin = surface with { Line = surface.Line * 0.55f };

        mesh.Grid(9, 6, (u, v) =>
        {
            var (s, c) = MathF.SinCos(u * MathF.Tau);
            // Stays near 1 for most of the palm (0.85 at v = 0.9) and drops to 0 at v = 1, which
            // closes the end.
            var close = MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(v, 12)));
            return At(-0.012f + 0.058f * v, s * close * Curve.At([.0128f, .0130f, .0155f, .0176f, .0180f, .0158f], v),
                c * close * Curve.At([.0118f, .0106f, .0104f, .0098f, .0084f, .0060f], v) - 0.001f);
        }, skin, (_, v, _) => Weights.Mix(lower, hand, Curve.Smooth(0, 0.3f, v)), surface);

        // Fingers start at 0.036 and the palm ends at 0.046, so their open roots stay hidden
        // inside it.
        foreach (var (across, length, radius, bend, joint) in fingers)
        {
            int first = body.Joint(joint + "1", side), second = body.Joint(joint + "2", side);
            mesh.Grid(6, 5, (u, v) =>
            {
                var (s, c) = MathF.SinCos(u * MathF.Tau);
                var r = radius * (1 - 0.24f * v) * Tip(v);
                // A mix takes two joints, so the weights change pairs at v = 0.3, where both sides
                // give the first joint alone and nothing jumps.
                return At(0.036f + length * v, across * (1 + 0.16f * v) + s * r, c * r - bend * v * v);
            }, skin, (_, v, _) => v < 0.3f ? Weights.Mix(hand, first, Curve.Smooth(0.02f, 0.2f, v)) : Weights.Mix(first, second, Curve.Smooth(0.42f, 0.62f, v)), thin,
                vs: ToTip);
        }

        int thumb1 = body.Joint("thumb1", side), thumb2 = body.Joint("thumb2", side);
        mesh.Grid(6, 5, (u, v) =>
        {
            var (s, c) = MathF.SinCos(u * MathF.Tau);
            var r = Curve.Lerp(.0076f, .0046f, v) * Tip(v);
            return At(0.004f + 0.044f * v - s * r * 0.5f, 0.0075f + 0.021f * MathF.Pow(v, 0.8f) + s * r * 0.85f, c * r - 0.004f - 0.003f * v);
        }, skin, (_, v, _) => v < 0.4f ? Weights.Mix(hand, thumb1, Curve.Smooth(0.05f, 0.3f, v)) : Weights.Mix(thumb1, thumb2, Curve.Smooth(0.48f, 0.66f, v)), thin,
            vs: ToTip);

        static float Tip(float v) => MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(MathF.Max(0, (v - 0.76f) / 0.24f), 2)));
        // Crowds rows where the tip rounds off; both branches meet at 0.66 for t = 0.55.
        static float ToTip(float t) => t < 0.55f ? t * 1.2f : 1 - (1 - t) * (1 - t) * 1.68f;
    }

    public void Ears(Vector3 origin, SKColor skin)
    {
        // Seen from the side: the middle of the cell is the hollow.
        var cell = atlas.Add(64, 64, b => { b.Fill(skin); b.Head(b.H * 0.24f, skin.Mix(new(226, 120, 100), 0.42f)); });
        // Both ears share one cell; side mirrors the place, the turn about Y and the axis, not the
        // tilt about X.
        foreach (var side in Sides.Both)
            Ball(origin + new Vector3(side * 0.1130f, -0.010f, -0.014f), new(0.0075f, 0.0265f, 0.0175f), cell, Surface.Skin with { Line = 0.8f },
                On(Bones["head"]), 14, 7,
                Matrix4x4.CreateRotationY(side * 0.50f) * Matrix4x4.CreateRotationX(-0.12f), Vector3.UnitX * side);
    }
}
