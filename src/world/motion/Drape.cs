using System.Numerics;
using Engine;

namespace Tessin.World;

/// <summary>Hangs skirts and coats in still pictures; in the game soft bones do it.</summary>
static class Drape
{
    const int chains = Tailor.SkirtChains;

    /// <summary>The same heading without any lean.</summary>
    public static Quaternion Upright(Quaternion rotation)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, rotation);
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(ahead.X, ahead.Z), 0, 0);
    }

    /// <summary>A wide sleeve hangs from the forearm by its weight; `rest` is where it points while the arm is at rest.</summary>
    public static Quaternion Sleeve(Quaternion arm, Vector3 rest, Vector3 wind)
    {
        var way = Vector3.Normalize(Vector3.Transform(rest, arm));
        return Rotation.Between(way, 0.25f * way - Vector3.UnitY + 0.3f * wind) * arm;
    }

    /// <summary>Lifts the bones of a skirt or coat until the legs are under the cloth.</summary>
    public static void Hang(Skeleton skeleton, Bone[] bones, Vector3 wind)
    {
        var hips = bones[skeleton["hips"]];
        // Cloth hangs straight down, however the hips lean.
        var hanging = Quaternion.Slerp(hips.Rotation, Upright(hips.Rotation), 0.8f);
        var legs = Legs(skeleton, bones);
        Span<float> lifts = stackalloc float[chains];
        for (var level = 1; level <= 2; level++)
        {
            for (var i = 0; i < chains; i++)
            {
                var radial = Vector3.Transform(Radial(i), hanging);
                lifts[i] = MathF.Max(Clear(Start(i, level), radial, Vector3.Transform(-Vector3.UnitY, hanging), level, legs),
                    Vector3.Dot(radial, wind) * (level == 1 ? 0.45f : 0.75f));
            }
            for (var i = 0; i < chains; i++)
            {
                // Cloth pulls its neighbours along.
                var lift = MathF.Max(lifts[i], 0.55f * MathF.Max(lifts[(i + 1) % chains], lifts[(i + chains - 1) % chains]));
                bones[skeleton[$"skirt{i}_{level}"]] = new(Start(i, level), hanging * Quaternion.CreateFromAxisAngle(Vector3.Cross(-Vector3.UnitY, Radial(i)), lift), 1);
            }
        }

        Vector3 Start(int chain, int level)
        {
            var bone = skeleton[$"skirt{chain}_{level}"];
            return level == 1 ? bones[bone].Position
                : bones[bone - 1].Position + Vector3.Transform(skeleton.Joints[bone].Rest - skeleton.Joints[bone - 1].Rest, bones[bone - 1].Rotation);
        }
    }

    static Vector3 Radial(int chain)
    {
        var (s, c) = MathF.SinCos(MathF.Tau * chain / chains + MathF.PI);
        return new(s, 0, c);
    }

    readonly record struct Capsule(Vector3 A, Vector3 B, float RadiusA, float RadiusB);

    static Capsule[] Legs(Skeleton skeleton, Bone[] bones) =>
    [
        .. Sides.Both.SelectMany(side =>
        {
            Vector3 At(string joint) => bones[skeleton[joint + Sides.Suffix(side)]].Position;
            var knee = 0.055f + skeleton.LegRoom;
            return (Capsule[])[new(At("upper_leg"), At("lower_leg"), 0.066f, knee), new(At("lower_leg"), At("foot"), knee, 0.047f)];
        }),
    ];

    /// <summary>The angle in which a piece of cloth has to stand out to clear the legs.</summary>
    static float Clear(Vector3 start, Vector3 radial, Vector3 down, int level, Capsule[] legs)
    {
        var (length, slope) = level == 1 ? (0.155f, 0.18f) : (0.30f, 0.15f);
        float lift = 0;
        while (lift < 1.5f && Touches()) lift += 0.06f;
        return lift;

        bool Touches()
        {
            var (s, c) = MathF.SinCos(lift + slope);
            for (var step = 1; step <= 3; step++)
                foreach (var leg in legs)
                {
                    var p = start + (down * c + radial * s) * (length * step / 3);
                    var axis = leg.B - leg.A;
                    float t = Math.Clamp(Vector3.Dot(p - leg.A, axis) / axis.LengthSquared(), 0, 1), r = Curve.Lerp(leg.RadiusA, leg.RadiusB, t);
                    var off = p - (leg.A + axis * t);
                    float outward = Vector3.Dot(off, radial), aside = (off - radial * outward).LengthSquared();
                    if (aside < r * r && outward < MathF.Sqrt(r * r - aside)) return true;
                }
            return false;
        }
    }
}
