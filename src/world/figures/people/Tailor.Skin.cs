using System.Numerics;
using SkiaSharp;

namespace Tessin.World;

/// The visible skin beside the face: neck, hands and ears.
sealed partial class Tailor
{
    public void Neck(Cell skin) => mesh.Grid(12, 6, (u, v) => Body.Trunk(Curve.Lerp(1.212f, 1.085f, v)).At(u), skin, (_, _, p) => body.TrunkWeights(p), Surface.Skin,
        open: (u, v) => Curve.Lerp(0.25f, 1, Curve.Smooth(0.45f, 0.85f, v + 0.1f * MathF.Cos(u * MathF.Tau))));

    // Place across the hand, length, radius, joint.
    static readonly (float Across, float Length, float Radius, string Joint)[] fingers =
        [(.0150f, .0375f, .0058f, "index"), (.0052f, .0415f, .0060f, "fingers"), (-.0046f, .0390f, .0058f, "fingers"), (-.0138f, .0315f, .0052f, "fingers")];

    public void Hand(int side, Cell skin, Surface surface)
    {
        Vector3 wrist = body.Rest("hand", side), along = Skeleton.Arm(side), back = Body.Back(side);
        int hand = body.Joint("hand", side), lower = body.Joint("lower_arm", side);
        Vector3 At(float far, float across, float off) => wrist + along * far + Vector3.UnitZ * across + back * off;
        var thin = surface with { Line = surface.Line * 0.7f };

        mesh.Grid(8, 6, (u, v) =>
        {
            var (s, c) = MathF.SinCos(u * MathF.Tau);
            float close = MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(v, 12)));
            return At(-0.010f + 0.060f * v, s * close * Curve.At([.0165f, .0172f, .0200f, .0215f, .0205f, .0165f], v),
                c * close * Curve.At([.0135f, .0128f, .0122f, .0115f, .0100f, .0070f], v) - 0.001f);
        }, skin, (_, v, _) => Weights.Mix(lower, hand, Curve.Smooth(0, 0.3f, v)), surface);

        foreach (var (across, length, radius, joint) in fingers)
        {
            int first = body.Joint(joint + "1", side), second = body.Joint(joint + "2", side);
            mesh.Grid(5, 4, (u, v) =>
            {
                var (s, c) = MathF.SinCos(u * MathF.Tau);
                float r = radius * Tip(v);
                return At(0.038f + length * v, across * (1 + 0.08f * v) + s * r, c * r - 0.0045f * v * v);
            }, skin, (_, v, _) => v < 0.3f ? Weights.Mix(hand, first, Curve.Smooth(0.02f, 0.2f, v)) : Weights.Mix(first, second, Curve.Smooth(0.42f, 0.62f, v)), thin,
                vs: ToTip);
        }

        int thumb1 = body.Joint("thumb1", side), thumb2 = body.Joint("thumb2", side);
        mesh.Grid(6, 5, (u, v) =>
        {
            var (s, c) = MathF.SinCos(u * MathF.Tau);
            float r = Curve.Lerp(.0085f, .0060f, v) * Tip(v);
            return At(0.006f + 0.040f * v - s * r * 0.5f, 0.009f + 0.022f * MathF.Pow(v, 0.8f) + s * r * 0.85f, c * r - 0.004f);
        }, skin, (_, v, _) => v < 0.4f ? Weights.Mix(hand, thumb1, Curve.Smooth(0.05f, 0.3f, v)) : Weights.Mix(thumb1, thumb2, Curve.Smooth(0.48f, 0.66f, v)), thin,
            vs: ToTip);

        static float Tip(float v) => MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(MathF.Max(0, (v - 0.72f) / 0.28f), 2)));
        static float ToTip(float t) => t < 0.55f ? t * 1.2f : 1 - (1 - t) * (1 - t) * 1.68f;
    }

    public void Ears(Vector3 origin, SKColor skin)
    {
        // Seen from the side: the middle of the cell is the hollow.
        var cell = atlas.Add(64, 64, b => { b.Fill(skin); b.Head(b.H * 0.24f, skin.Mix(new(226, 120, 100), 0.42f)); });
        foreach (int side in Sides.Both)
            Ball(origin + new Vector3(side * 0.1155f, -0.010f, -0.014f), new(0.0075f, 0.0265f, 0.0175f), cell, Surface.Skin with { Line = 0.8f },
                On(Bones["head"]), 14, 7,
                Matrix4x4.CreateRotationY(side * 0.50f) * Matrix4x4.CreateRotationX(-0.12f), Vector3.UnitX * side);
    }
}
