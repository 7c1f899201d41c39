using System.Numerics;

namespace Tessin.World;

/// <summary>Where a limb ends: wrist or ankle, how hand or foot are turned, and where elbow or knee point.</summary>
readonly record struct Limb(Vector3 End, Quaternion Tip, Vector3 Bend)
{
    /// <summary>How far a hand goes with the head on which it lies, from 0 to 1. Its place is that by a head held straight.</summary>
    public float OnHead { get; init; }

    public static Limb Lerp(Limb a, Limb b, float t) =>
        new(Vector3.Lerp(a.End, b.End, t), Quaternion.Slerp(a.Tip, b.Tip, t), Vector3.Lerp(a.Bend, b.Bend, t)) { OnHead = Curve.Lerp(a.OnHead, b.OnHead, t) };

    /// <summary>Where it is when the head has moved.</summary>
    public Limb With(Vector3 head, Quaternion turn, Vector3 rest) => this with
    {
        End = Vector3.Lerp(End, head + Vector3.Transform(End - rest, turn), OnHead),
        Tip = Quaternion.Slerp(Tip, turn * Tip, OnHead),
    };

    /// <summary>Swings round a joint, as arms do, instead of going the straight way past it.</summary>
    public static Limb Swing(Limb a, Limb b, float t, Vector3 joint)
    {
        Vector3 from = a.End - joint, to = b.End - joint, axis = Vector3.Cross(from, to);
        float angle = MathF.Atan2(axis.Length(), Vector3.Dot(from, to)), far = Curve.Lerp(from.Length(), to.Length(), t);
        var way = angle < 0.01f ? Vector3.Lerp(from, to, t) : Vector3.Transform(from, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * t));
        return Lerp(a, b, t) with { End = joint + Vector3.Normalize(way) * far };
    }
}

/// <summary>How far fingers are closed, in degrees: 0 = straight, 90 = fist.</summary>
readonly record struct Fingers(float Curl, float Index, float Thumb)
{
    public static Fingers Lerp(Fingers a, Fingers b, float t) => new(Curve.Lerp(a.Curl, b.Curl, t), Curve.Lerp(a.Index, b.Index, t), Curve.Lerp(a.Thumb, b.Thumb, t));
}

/// <summary>
/// What a human figure does at one moment. The trunk turns by angles in its parent (degrees about x: nod, y: turn to her
/// left, z: lean to her right); hands and feet are told where to be, and the limbs follow. Lengths are those of the
/// skeleton at rest, axes those of the model: facing +z, her left is +x.
/// </summary>
sealed record Pose : IPose<Pose>
{
    public Vector3 Hips { get; init; }
    public Vector3 Spine { get; init; }
    public Vector3 Chest { get; init; }
    public Vector3 Neck { get; init; }
    public Vector3 Head { get; init; }
    public Vector3 ShoulderL { get; init; }
    public Vector3 ShoulderR { get; init; }
    /// <summary>Moves the hips; planted feet stay.</summary>
    public Vector3 Shift { get; init; }
    public Limb ArmL { get; init; }
    public Limb ArmR { get; init; }
    public Limb LegL { get; init; }
    public Limb LegR { get; init; }
    public Fingers FingersL { get; init; }
    public Fingers FingersR { get; init; }
    /// <summary>Moves the whole figure, then turns it about the upright axis (degrees).</summary>
    public Vector3 Place { get; init; }
    public float Facing { get; init; }
    /// <summary>Where the air moves to; lifts coats and long hair in still pictures.</summary>
    public Vector3 Wind { get; init; }

    public static Quaternion Turned(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(Curve.Degrees(degrees.Y), Curve.Degrees(degrees.X), Curve.Degrees(degrees.Z));

    /// <summary>Puts a wrist somewhere; the hand points along a direction with the thumb towards another.</summary>
    public Pose Hand(int side, Vector3 wrist, Vector3 along, Vector3 thumb, Vector3 elbow)
    {
        var limb = new Limb(wrist, Frame(Skeleton.Arm(side), Vector3.UnitZ, along, thumb), Vector3.Normalize(elbow));
        return side > 0 ? this with { ArmL = limb } : this with { ArmR = limb };
    }

    /// <summary>A hand that touches her face stays there when she nods.</summary>
    public Pose OnHead(int side) => side > 0 ? this with { ArmL = ArmL with { OnHead = 1 } } : this with { ArmR = ArmR with { OnHead = 1 } };

    /// <summary>Where a closed fist holds: along the hand from the wrist, and off its back.</summary>
    public const float GripAlong = 0.034f, GripPalm = 0.0165f;

    /// <summary>Closes a fist around a point of a pole; the pole leaves it on the thumb's side.</summary>
    public Pose Hold(int side, Vector3 grip, Vector3 along, Vector3 pole, Vector3 elbow, float curl = 78)
    {
        pole = Vector3.Normalize(pole);
        along = Vector3.Normalize(along - pole * Vector3.Dot(along, pole));
        var back = Vector3.Cross(pole, along) * side;
        return Hand(side, grip - along * GripAlong + back * GripPalm, along, pole, elbow).Curl(side, curl, curl, 30);
    }

    /// <summary>Puts an ankle somewhere; the toes point to her left by an angle.</summary>
    public Pose Foot(int side, Vector3 ankle, float yaw, float pitch = 0, Vector3? knee = null)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Curve.Degrees(yaw));
        var limb = new Limb(ankle, turn * Turned(new(pitch, 0, 0)), knee ?? Vector3.Transform(Vector3.UnitZ, turn));
        return side > 0 ? this with { LegL = limb } : this with { LegR = limb };
    }

    public Pose Curl(int side, float curl, float? index = null, float thumb = 0)
    {
        var fingers = new Fingers(curl, index ?? curl, thumb);
        return side > 0 ? this with { FingersL = fingers } : this with { FingersR = fingers };
    }

    /// <summary>The same pose with left and right exchanged.</summary>
    public Pose Mirrored()
    {
        static Vector3 V(Vector3 v) => v with { X = -v.X };
        static Vector3 A(Vector3 degrees) => new(degrees.X, -degrees.Y, -degrees.Z);
        static Limb L(Limb l) => l with { End = V(l.End), Tip = new(l.Tip.X, -l.Tip.Y, -l.Tip.Z, l.Tip.W), Bend = V(l.Bend) };
        return this with
        {
            Hips = A(Hips),
            Spine = A(Spine),
            Chest = A(Chest),
            Neck = A(Neck),
            Head = A(Head),
            ShoulderL = A(ShoulderR),
            ShoulderR = A(ShoulderL),
            Shift = V(Shift),
            ArmL = L(ArmR),
            ArmR = L(ArmL),
            LegL = L(LegR),
            LegR = L(LegL),
            FingersL = FingersR,
            FingersR = FingersL,
            Place = V(Place),
            Facing = -Facing,
            Wind = V(Wind),
        };
    }

    static readonly Vector3 shoulder = new(0.10f, 1.08f, 0);

    public static Pose Lerp(Pose a, Pose b, float t)
    {
        Vector3 Mid(Func<Pose, Vector3> part) => Vector3.Lerp(part(a), part(b), t);
        return new()
        {
            Hips = Mid(p => p.Hips), Spine = Mid(p => p.Spine), Chest = Mid(p => p.Chest), Neck = Mid(p => p.Neck), Head = Mid(p => p.Head),
            ShoulderL = Mid(p => p.ShoulderL), ShoulderR = Mid(p => p.ShoulderR),
            Shift = Mid(p => p.Shift), Place = Mid(p => p.Place), Facing = Curve.Lerp(a.Facing, b.Facing, t), Wind = Mid(p => p.Wind),
            ArmL = Limb.Swing(a.ArmL, b.ArmL, t, shoulder), ArmR = Limb.Swing(a.ArmR, b.ArmR, t, shoulder with { X = -shoulder.X }), LegL = Limb.Lerp(a.LegL, b.LegL, t),
            LegR = Limb.Lerp(a.LegR, b.LegR, t),
            FingersL = Fingers.Lerp(a.FingersL, b.FingersL, t), FingersR = Fingers.Lerp(a.FingersR, b.FingersR, t),
        };
    }

    /// <summary>The hips lead; chest, arms and head come after them.</summary>
    public static Pose Follow(Func<float, Pose> before)
    {
        Pose hips = before(0), chest = before(0.035f), hands = before(0.060f), head = before(0.090f);
        return hips with
        {
            Chest = chest.Chest,
            Spine = Vector3.Lerp(hips.Spine, chest.Spine, 0.5f),
            ShoulderL = chest.ShoulderL,
            ShoulderR = chest.ShoulderR,
            ArmL = hands.ArmL,
            ArmR = hands.ArmR,
            FingersL = head.FingersL,
            FingersR = head.FingersR,
            Neck = Vector3.Lerp(chest.Neck, head.Neck, 0.5f),
            Head = head.Head,
        };
    }

    /// <summary>Rotation that carries one pair of directions to another.</summary>
    public static Quaternion Frame(Vector3 a, Vector3 b, Vector3 toA, Vector3 toB) =>
        Quaternion.CreateFromRotationMatrix(Matrix4x4.Transpose(Basis(a, b)) * Basis(toA, toB));

    static Matrix4x4 Basis(Vector3 x, Vector3 y)
    {
        x = Vector3.Normalize(x);
        y = Vector3.Normalize(y - x * Vector3.Dot(x, y));
        return Axes(x, y, Vector3.Cross(x, y));
    }

    public static Matrix4x4 Axes(Vector3 x, Vector3 y, Vector3 z, Vector3 at = default) => new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, at.X, at.Y, at.Z, 1);
}
