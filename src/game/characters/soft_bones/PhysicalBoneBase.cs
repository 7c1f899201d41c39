using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>
/// One bone of a chain at work. The physics moves its tip, and the bone turns to point there. Between frames all places hang
/// on the manager's, so that a walking heroine carries her hair along, while a turning one makes it swing.
/// </summary>
sealed partial class PhysicalBoneBase
{
    public readonly Transform transform;
    public readonly int id;
    readonly BoneAttribute attribute;
    readonly int deep;
    readonly float bLength;

    /// <summary>The tip and the turn of the bone when the chain was set up.</summary>
    readonly Vector3 oriPos;
    readonly Quaternion oriRotation;

    /// <summary>The tip now, before the last step, and at the start of the last frame that had one.</summary>
    Vector3 bonePos, tmpBPos, prevBPos;
    Vector3 prevPosition;
    Quaternion posed;

    public PhysicalBoneBase(Transform transform, BoneAttribute attribute, int boneDeep, int boneID, Vector3 rootPos)
    {
        this.transform = transform;
        this.attribute = attribute;
        deep = boneDeep;
        id = boneID;
        (oriPos, oriRotation) = (Tail(), transform.LocalRotation);
        bLength = Vector3.Distance(transform.Position, oriPos);
        ResetForce(rootPos);
    }

    Vector3 Tail()
    {
        var sum = Vector3.Zero;
        foreach (var child in transform.Children) sum += child.Position;
        return sum / transform.ChildCount;
    }

    /// <summary>Lets the bone hang still where its animation has put it.</summary>
    public void ResetForce(Vector3 rootPos)
    {
        bonePos = tmpBPos = prevBPos = Tail() - rootPos;
        prevPosition = transform.Position - rootPos;
        posed = transform.LocalRotation;
    }

    /// <summary>Takes the bone's movement elsewhere, and turns it about a point there.</summary>
    public void Carry(Vector3 way, Quaternion turn, Vector3 about)
    {
        bonePos = Carried(bonePos);
        tmpBPos = Carried(tmpBPos);
        prevBPos = Carried(prevBPos);
        prevPosition = Carried(prevPosition);

        Vector3 Carried(Vector3 point) => about + Vector3.Transform(point + way - about, turn);
    }

    public void DoUpdate(PhysicalBone chain, Vector3 rotAxis, float maxAngle, Vector3 force, List<PhysicalBoneCollider>? globalColliders, int loop, Vector3 globalPosition, float dt)
    {
        var (head, formerHead) = (transform.Position, prevPosition + globalPosition);
        var parent = transform.Parent!.WorldRotation;
        var rest = parent * oriRotation;
        var reference = Reference(chain, rest);
        var (gravity, mass, stiffness, airFriction) = attribute.useIndividualAttribute
            ? (attribute.gravity, attribute.mass, attribute.stiffness, attribute.airFriction)
            : (chain.gravity, chain.mass, chain.stiffness, chain.airFriction);
        var radius = RadiusOf(this, chain) * chain.radiusScale;
        var energy = MathF.Pow(chain.energyDecay, deep);
        var pull = Vector3.Transform(chain.BoneAxisValue * stiffness, rest) + new Vector3(0, -gravity, 0) + force;

        prevBPos = bonePos;
        var (now, before) = (bonePos + globalPosition, tmpBPos + globalPosition);
        for (var step = 1; step <= loop; step++)
        {
            var joint = Vector3.Lerp(formerHead, head, (float)step / loop);
            var carried = now - before;
            var accel = pull - carried / dt * airFriction;
            var next = AtLength(now + carried * energy + accel * dt * dt, joint);
            if (chain.colliderFriction && contactCollider != null) next = AtLength(Rub(now, next, mass, accel, carried.Length() * energy), joint);
            if (globalColliders != null)
                foreach (var collider in globalColliders) next = DoCollision(next, joint, radius, collider);
            foreach (var collider in chain.localColliders) next = DoCollision(next, joint, radius, collider);
            if (chain.selfCollision) next = KeepApart(chain, next, joint, radius, globalPosition);
            // The contact ends when the tip has left a ring a tenth wider.
            if (chain.colliderFriction && contactCollider != null && DoCollision(next, joint, radius * 1.1f, contactCollider).IsAt(next)) contactCollider = null;
            // Last, since nothing may push a bone out of its limits.
            if (maxAngle < 180) next = Limit(next, joint, reference, maxAngle);
            (before, now) = (now, next);
        }
        if (rotAxis != default) now = Level(now, head, rotAxis);
        (bonePos, tmpBPos, prevPosition) = (now - globalPosition, before - globalPosition, head - globalPosition);
        PointAt(chain, parent, rest, now - head);
    }

    /// <summary>Poses the bone in a frame without a step: so far on the way from where the last step began to where it ended.</summary>
    public void Pose(PhysicalBone chain, Vector3 rotAxis, float maxAngle, Vector3 globalPosition, float fraction)
    {
        var head = transform.Position;
        var parent = transform.Parent!.WorldRotation;
        var rest = parent * oriRotation;
        var tail = AtLength(Vector3.Lerp(prevBPos, bonePos, fraction) + globalPosition, head);
        if (rotAxis != default) tail = Level(tail, head, rotAxis);
        if (maxAngle < 180) tail = Limit(tail, head, Reference(chain, rest), maxAngle);
        PointAt(chain, parent, rest, tail - head);
    }

    /// <summary>The direction from which limits count: the animated pose, or the rest where no animation has moved the bone.</summary>
    Vector3 Reference(PhysicalBone chain, Quaternion rest) => Vector3.Transform(chain.BoneAxisValue, transform.LocalRotation == posed ? rest : transform.WorldRotation);

    void PointAt(PhysicalBone chain, Quaternion parent, Quaternion rest, Vector3 way) =>
        transform.LocalRotation = posed = Quaternion.Normalize(Quaternion.Conjugate(parent) * Rotation.Between(Vector3.Transform(chain.BoneAxisValue, rest), way) * rest);

    Vector3 AtLength(Vector3 tail, Vector3 joint) => joint + (tail - joint).Unit() * bLength;

    static Vector3 Level(Vector3 point, Vector3 joint, Vector3 normal)
    {
        var n = normal.Unit();
        return point - n * Vector3.Dot(point - joint, n);
    }

    /// <summary>Brings a tip that has turned too far back to the cone about the reference, on its own side.</summary>
    Vector3 Limit(Vector3 tail, Vector3 joint, Vector3 reference, float maxAngle)
    {
        var (sine, cosine) = MathF.SinCos(maxAngle * (MathF.PI / 180));
        var way = tail - joint;
        var along = Vector3.Dot(way, reference);
        if (along >= cosine * bLength) return tail;
        var side = (way - reference * along).Unit();
        return AtLength(joint + reference * cosine + side * sine, joint);
    }

    /// <summary>Tips that were apart at first stay apart; each gives way to those before it.</summary>
    Vector3 KeepApart(PhysicalBone chain, Vector3 tail, Vector3 joint, float radius, Vector3 globalPosition)
    {
        for (var i = 0; i < id; i++)
        {
            var other = chain.Bones[i];
            var distance = radius + RadiusOf(other, chain);
            if (Vector3.Distance(oriPos, other.oriPos) >= distance) tail = PushOut(tail, joint, other.bonePos + globalPosition, distance) ?? tail;
        }
        return tail;
    }

    static float RadiusOf(PhysicalBoneBase bone, PhysicalBone chain) => bone.attribute.useIndividualRadius ? bone.attribute.radius : chain.radius;
}
