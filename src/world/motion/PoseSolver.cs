/*
 * Walks the skeleton's joints once, from the root outwards, and gives each a position, rotation
 * and size on which its children build. Trunk and fingers turn by angles within their parent,
 * while arms and legs are worked back by Reach from where wrist or ankle must end, in the root's
 * space. Solve therefore needs parents listed before their children, the root first, and the three
 * joints of a limb in a row. Skinning takes the finished array, in the same joint order, and makes
 * the vertex matrices from it.
 */
using System.Numerics;

namespace Tessin.World;

/// <summary>Where a joint is in a pose, in the figure's space.</summary>
readonly record struct Bone(Vector3 Position, Quaternion Rotation, float Size)
{
    /// <summary>Along the joint's own axes; ones leave it as it was made.</summary>
    public Vector3 Stretch { get; init; } = Vector3.One;
}

/// <summary>Turns a pose into the places of all joints.</summary>
static class PoseSolver
{
    /// <summary>Size of the head against the body: nearly six heads tall.</summary>
    public const float HeadSize = 0.81f;

    /// <param name="hang">lets hair, skirts and wide sleeves hang and give way to the legs, as the soft bones do in the game</param>
    public static Bone[] Solve(this Pose pose, Skeleton skeleton, bool hang = false)
    {
        var joints = skeleton.Joints;
        var bones = new Bone[joints.Count];
        // Rotations settled ahead of their turn: an upper limb joint fills in its own and those of
        // the next two, which the loop then finds instead of asking Turn.
        var ends = new Quaternion?[joints.Count];
        for (var i = 0; i < bones.Length; i++)
        {
            var joint = joints[i];
            if (joint.Parent < 0)
            {
                // Facing turns the figure about its own root, so Place itself is not turned by it.
                bones[i] = new(pose.Place, Quaternion.CreateFromAxisAngle(Vector3.UnitY, Curve.Degrees(pose.Facing)), 1);
                continue;
            }
            var parent = bones[joint.Parent];
            var at = parent.Position + Vector3.Transform((joint.Rest - joints[joint.Parent].Rest) * parent.Size, parent.Rotation);
            var root = bones[0];
            // Limb targets are measured from the root, not from the hips, so this moves the hip
            // joints while the ankles keep their goals.
            if (joint.Name == "hips") at += Vector3.Transform(pose.Shift, root.Rotation);
            if (LimbOf(pose, joint.Name) is { } limb)
            {
                if (limb.OnHead > 0)
                {
                    // The head must already be solved here, so it has to come before the arms in
                    // the joint list.
                    var (head, rest) = (bones[skeleton["head"]], joints[skeleton["head"]].Rest);
                    limb = limb.With(Local(root, head.Position), Quaternion.Conjugate(root.Rotation) * head.Rotation, rest);
                }
                // Character 6 tells "upper_arm" from "upper_leg". Reach answers in the root's
                // space, hence the root's rotation in front of all three.
                var (upper, lower) = Reach(joints[i + 1].Rest - joint.Rest, joints[i + 2].Rest - joints[i + 1].Rest, Local(root, at), limb, joint.Name[6] == 'a');
                (ends[i], ends[i + 1], ends[i + 2]) = (root.Rotation * upper, root.Rotation * lower, root.Rotation * limb.Tip);
            }
            var rotation = ends[i] ?? parent.Rotation * Turn(pose, joint.Name);
            if (hang && joint.Name.StartsWith("hair_", StringComparison.Ordinal)) rotation = Hanging(pose.Wind, parent.Rotation,
                !joints[joint.Parent].Name.StartsWith("hair_", StringComparison.Ordinal));
            if (hang && joint.Name.StartsWith("sleeve1", StringComparison.Ordinal)) rotation = Drape.Sleeve(parent.Rotation, joints[i + 1].Rest - joint.Rest, pose.Wind);
            // The head is placed with its parent's size and shrinks from there on: whatever hangs
            // from it inherits 0.81, in its offsets too.
            bones[i] = new(at, rotation, joint.Name == "head" ? HeadSize : parent.Size);
        }
        if (hang && skeleton.Has("skirt0_1")) Drape.Hang(skeleton, bones, pose.Wind);
        return bones;
    }

    static Vector3 Local(Bone root, Vector3 at) => Vector3.Transform(at - root.Position, Quaternion.Conjugate(root.Rotation));

    static Limb? LimbOf(Pose pose, string joint) => joint switch
    {
        "upper_arm_L" => pose.ArmL,
        "upper_arm_R" => pose.ArmR,
        "upper_leg_L" => pose.LegL,
        "upper_leg_R" => pose.LegR,
        _ => null,
    };

    /// <summary>
    /// Names that match nothing end in Finger, which returns no turn, so such joints simply go
    /// along with their parent.
    /// </summary>
    static Quaternion Turn(Pose pose, string joint) => joint switch
    {
        "hips" => Pose.Turned(pose.Hips),
        "spine" => Pose.Turned(pose.Spine),
        "chest" => Pose.Turned(pose.Chest),
        "neck" => Pose.Turned(pose.Neck),
        "head" => Pose.Turned(pose.Head),
        "shoulder_L" => Pose.Turned(pose.ShoulderL),
        "shoulder_R" => Pose.Turned(pose.ShoulderR),
        _ when joint.EndsWith("_L", StringComparison.Ordinal) => Finger(joint[..^2], 1, pose.FingersL),
        _ => Finger(joint[..^2], -1, pose.FingersR),
    };

    static Quaternion Finger(string joint, int side, Fingers fingers)
    {
        return joint switch
        {
            "fingers1" => Curl(fingers.Curl),
            "fingers2" => Curl(fingers.Curl * 1.1f),
            "index1" => Curl(fingers.Index),
            "index2" => Curl(fingers.Index * 1.1f),
            "thumb1" => Quaternion.CreateFromAxisAngle(Skeleton.Arm(side), -side * Curve.Degrees(fingers.Thumb)),
            "thumb2" => Curl(fingers.Thumb * 0.6f),
            _ => Quaternion.Identity,
        };
        // The axis changes sign with the side, so the same positive angle closes both hands
        // downwards from arms held out sideways.
        Quaternion Curl(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ * -side, Curve.Degrees(degrees));
    }

    /// <summary>Two bones to a point: the middle joint bends towards the hint.</summary>
    static (Quaternion Upper, Quaternion Lower) Reach(Vector3 rest1, Vector3 rest2, Vector3 from, Limb limb, bool arm)
    {
        float a = rest1.Length(), b = rest2.Length();
        var to = limb.End - from;
        // The distance is kept within what the two bones can span, so a goal out of reach is
        // pointed at but not touched. `along` is how far the middle joint lies down that line, by
        // the law of cosines: bones of 0.25 each and a distance of 0.4 give 0.2, and the next
        // steps put the joint 0.15 off the line.
        float far = Math.Clamp(to.Length(), MathF.Abs(a - b) + 0.01f, (a + b) * 0.999f), along = (a * a - b * b + far * far) / (2 * far);
        to = Vector3.Normalize(to);
        // Leaves the part of the hint square to the line; a hint lying along the line would leave
        // no direction to bend in.
        var bend = Vector3.Normalize(limb.Bend - to * Vector3.Dot(limb.Bend, to));
        var knee = to * along + bend * MathF.Sqrt(MathF.Max(0, a * a - along * along));
        Vector3 upper = Vector3.Normalize(knee), lower = Vector3.Normalize(to * far - knee);
        // For a leg straight down with the knee ahead this is +x, the same axis the resting leg is
        // matched with, so no twist comes in.
        var hinge = Vector3.Cross(bend, to);
        if (!arm) return (Pose.Frame(rest1, Vector3.UnitX, upper, hinge), Pose.Frame(rest2, Vector3.UnitX, lower, hinge));
        // The elbow's hinge tells how the forearm lies; it takes half of the hand's roll.
        var thumb = Vector3.Transform(Vector3.UnitZ, limb.Tip);
        var plain = Pose.Frame(rest2, Vector3.Cross(rest2, Vector3.UnitZ), lower, hinge);
        var level = Vector3.Transform(Vector3.UnitZ, plain);
        // Signed angle about the forearm from its untwisted +z to the thumb. The subtracted
        // product drops what lies along the forearm, so bending the wrist does not count as roll.
        // A roll of 90 degrees turns the forearm by 45.
        var roll = MathF.Atan2(Vector3.Dot(Vector3.Cross(level, thumb), lower), Vector3.Dot(level, thumb) - Vector3.Dot(level, lower) * Vector3.Dot(thumb, lower));
        return (Pose.Frame(rest1, Vector3.Cross(rest1, Vector3.UnitZ), upper, hinge), Quaternion.CreateFromAxisAngle(lower, roll / 2) * plain);
    }

    /// <summary>Long hair hangs by its weight, whatever the head does, and gives way to the wind.</summary>
    static Quaternion Hanging(Vector3 wind, Quaternion parent, bool first)
    {
        var hanging = Quaternion.Slerp(parent, Drape.Upright(parent), first ? 0.6f : 0.2f);
        // This axis tips "down" towards the wind, and its length ignores wind that blows straight
        // up or down. A level wind of 1 swings by 0.30 radians, about 17 degrees; with hardly any
        // wind there is no axis to normalize.
        var push = Vector3.Cross(-Vector3.UnitY, wind);
        return push.LengthSquared() > 1e-6f ? Quaternion.CreateFromAxisAngle(Vector3.Normalize(push), push.Length() * 0.30f) * hanging : hanging;
    }

    /// <summary>Matrices that carry resting vertices to the pose.</summary>
    public static Matrix4x4[] Skinning(this Bone[] bones, Skeleton skeleton)
    {
        var result = new Matrix4x4[bones.Length];
        // Read from left to right: the joint's resting place goes to the origin, is scaled and
        // turned there, then carried to its new place. Another order would turn vertices about the
        // wrong point.
        for (var i = 0; i < result.Length; i++)
            result[i] = Matrix4x4.CreateTranslation(-skeleton.Joints[i].Rest) * Matrix4x4.CreateScale(bones[i].Size) * Matrix4x4.CreateFromQuaternion(bones[i]
                .Rotation) * Matrix4x4.CreateTranslation(bones[i].Position);
        return result;
    }
}
