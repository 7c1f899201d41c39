using System.Numerics;

namespace Tessin.World;

/// <summary>Gives a figure the shape of a little doll: a large head over a short, sturdy body. How she moves stays her own.</summary>
static class Miniature
{
    static readonly Vector3 head = new(2.10f, 1.84f, 2.00f), hair = new(2.10f, 1.30f, 2.00f), trunk = new(1.10f, 0.66f, 1.10f), leg = new(1.24f, 0.54f, 1.24f),
        foot = new(1.25f), arm = new(0.95f), cloth = new(1.06f, 0.54f, 1.06f);

    public static Bone[] Shrink(Skeleton skeleton, Bone[] bones)
    {
        var joints = skeleton.Joints;
        var small = new Bone[bones.Length];
        for (var i = 0; i < bones.Length; i++)
        {
            var above = joints[i].Parent;
            var name = joints[i].Name;
            var stretch = StretchOf(name, above < 0 ? trunk : small[above].Stretch);
            if (above < 0)
            {
                small[i] = bones[i] with { Stretch = stretch };
                continue;
            }
            // Where the joint stands in its parent's own axes, and there in the parent's new measure.
            var at = Vector3.Transform(bones[i].Position - bones[above].Position, Quaternion.Conjugate(bones[above].Rotation)) * small[above].Stretch;
            if (name == "head") at *= 0.4f;
            small[i] = bones[i] with { Position = small[above].Position + Vector3.Transform(at, bones[above].Rotation), Stretch = stretch };
        }
        return small;
    }

    static Vector3 StretchOf(string joint, Vector3 parent) => joint switch
    {
        "head" => head,
        _ when joint.StartsWith("hair_", StringComparison.Ordinal) => hair,
        _ when joint.StartsWith("upper_leg", StringComparison.Ordinal) => leg,
        _ when joint.StartsWith("foot", StringComparison.Ordinal) => foot,
        _ when joint.StartsWith("upper_arm", StringComparison.Ordinal) => arm,
        _ when joint.StartsWith("skirt", StringComparison.Ordinal) => cloth,
        _ => parent,
    };
}
