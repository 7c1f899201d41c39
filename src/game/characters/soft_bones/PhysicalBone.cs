using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>
/// Hair, ribbons and cloth that swing: a chain of bones, from this one down. Every transform with children is a bone that
/// points at the middle of them. A manager drives the chain.
/// </summary>
public sealed class PhysicalBone : Behaviour
{
    public const int MAX_BONE_COUNT = 500;

    public AxisEnum boneAxis = AxisEnum.y;

    /// <summary>Downward acceleration, and what pulls a bone back to its rest.</summary>
    public float gravity = 9.8f, stiffness = 10;

    /// <summary>Counts for the friction on colliders only.</summary>
    public float mass = 1;

    /// <summary>Frames between two steps of the physics show the way from one to the next.</summary>
    public bool smoothTweening = true;
    public bool highStiffnessTweenFix;

    /// <summary>The share of its movement that a bone keeps from step to step; the deeper it hangs, the less.</summary>
    public float energyDecay = 0.99f;
    public float airFriction = 5;

    /// <summary>How far a bone's tip keeps away from colliders.</summary>
    public float radius = 0.1f, radiusScale = 1;

    /// <summary>How far bones may turn from their animated pose, in degrees, and the only axis about which they may.</summary>
    public bool rotationLimit;
    public float maxRotationAngle = 180;
    public Vector3 rotationAxis;

    public bool selfCollision;
    public bool useGlobalColliders = true, colliderFriction = true;
    public List<PhysicalBoneCollider> localColliders = [];

    /// <summary>By the order of the bones, parents first; may be shorter than the chain and have gaps.</summary>
    public BoneAttribute?[] boneAttribute = [];

    readonly List<PhysicalBoneBase> softBones = [];

    /// <summary>Where its holder was, from the manager, and how it stood.</summary>
    Vector3 held;
    Quaternion facing;

    internal IReadOnlyList<PhysicalBoneBase> Bones => softBones;

    internal Vector3 BoneAxisValue { get; private set; } = Vector3.UnitY;

    /// <summary>Notes how the chain hangs; only the first call counts.</summary>
    public void Initialize(Vector3 rootPos)
    {
        if (softBones.Count > 0) return;
        SetUpBone(Transform, 1, rootPos);
        Hold(rootPos);
    }

    void SetUpBone(Transform bone, int deep, Vector3 rootPos)
    {
        if (bone.ChildCount == 0) return;
        var index = softBones.Count;
        if (index >= MAX_BONE_COUNT) throw new InvalidOperationException($"Warning: The bone count can't greater than {MAX_BONE_COUNT} :{SceneObject.Name}");
        if (boneAttribute.Length <= index) Array.Resize(ref boneAttribute, index + 1);
        softBones.Add(new(bone, boneAttribute[index] ??= new(), deep, index, rootPos));
        foreach (var child in bone.Children) SetUpBone(child, deep + 1, rootPos);
    }

    /// <summary>Lets everything hang still in its present pose.</summary>
    public void ResetForce(Vector3 rootPos)
    {
        Hold(rootPos);
        foreach (var bone in softBones) bone.ResetForce(rootPos);
    }

    void Hold(Vector3 rootPos) => (held, facing) = (Transform.Parent!.Position - rootPos, Transform.Parent.WorldRotation);

    /// <summary>Takes the chain along where its holder has moved more than so many metres, or turned about the upright by more than so many radians.</summary>
    internal void CarryAlong(Vector3 rootPos, float farthest, float widest)
    {
        var (place, direction) = (held, facing);
        Hold(rootPos);
        var way = held - place;
        way -= way.Unit() * MathF.Min(way.Length(), farthest);
        var turn = facing * Quaternion.Conjugate(direction);
        var angle = MathF.IEEERemainder(2 * MathF.Atan2(turn.Y, turn.W), MathF.Tau);
        angle -= Math.Clamp(angle, -widest, widest);
        if (way == default && angle == 0) return;
        foreach (var bone in softBones) bone.Carry(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle), held);
    }

    /// <summary>Moves the chain on by `loop` steps of the physics.</summary>
    public void DoUpdate(Vector3 force, List<PhysicalBoneCollider> globalColliders, int loop, Vector3 globalPos, float dt)
    {
        foreach (var collider in localColliders)
            if (collider != null && collider.IsActiveAndEnabled) collider.DoUpdate();
        BoneAxisValue = boneAxis switch
        {
            AxisEnum.x => Vector3.UnitX,
            AxisEnum.xReverse => -Vector3.UnitX,
            AxisEnum.y => Vector3.UnitY,
            AxisEnum.yReverse => -Vector3.UnitY,
            AxisEnum.z => Vector3.UnitZ,
            AxisEnum.zReverse => -Vector3.UnitZ,
            _ => BoneAxisValue,
        };
        foreach (var bone in softBones)
        {
            if (IsFreezed(bone)) continue;
            var (axis, maxAngle) = LimitOf(bone);
            bone.DoUpdate(this, axis, maxAngle, force, useGlobalColliders ? globalColliders : null, loop, globalPos, dt);
        }
    }

    /// <summary>Poses the chain in a frame without a step; the fraction tells how far it is to the next one.</summary>
    public void DoSimpleUpdate(Vector3 globalPos, float fraction)
    {
        foreach (var bone in softBones)
        {
            if (IsFreezed(bone)) continue;
            var (axis, maxAngle) = LimitOf(bone);
            bone.Pose(this, axis, maxAngle, globalPos, smoothTweening ? fraction : 1);
        }
    }

    bool IsFreezed(PhysicalBoneBase bone) => boneAttribute[bone.id] is { freezed: true };

    (Vector3 Axis, float MaxAngle) LimitOf(PhysicalBoneBase bone)
    {
        var (axis, maxAngle) = boneAttribute[bone.id] is { rotationLimit: true } own ? (own.rotationAxis, own.maxRotationAngle)
            : rotationLimit ? (rotationAxis, maxRotationAngle)
            : (default, 360);
        return (axis == default ? axis : Transform.DirectionToWorld(axis.Unit()), maxAngle);
    }

    /// <summary>False when no bone has that name. For a chain at work, only `freezed` and the limits of a new attribute count.</summary>
    public bool setBoneAttribute(string boneName, BoneAttribute? attr)
    {
        var index = softBones.FindIndex(b => b.transform.SceneObject.Name == boneName);
        if (attr == null || index < 0) return false;
        boneAttribute[index] = attr;
        return true;
    }

    public BoneAttribute? getBoneAttribute(string boneName) =>
        softBones.Find(b => b.transform.SceneObject.Name == boneName) is { } bone ? boneAttribute[bone.id] : null;

    public void addLocalCollider(PhysicalBoneCollider collider) => localColliders.Add(collider);
    public void removeLocalCollider(PhysicalBoneCollider collider) => localColliders.Remove(collider);
}
