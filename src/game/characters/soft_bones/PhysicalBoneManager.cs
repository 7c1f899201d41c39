using System.Numerics;
using Engine;

namespace Tessin;

/// Moves the soft chains of a model, in even steps of time whatever the frames do.
[Late(LateStage.SoftBones)]
public sealed class PhysicalBoneManager : Behaviour
{
    /// Steps a second.
    public static int solveRate = 60;

    public List<PhysicalBone> boneRoots = [];
    public List<PhysicalBoneCollider> globalColliders = [];

    /// Accelerations on all chains; the second one comes and goes.
    public Vector3 force, randomForce;
    public bool receiveWind = true;
    public float windZoneScale = 1;

    /// Degrees a frame. What a model turns beyond them its chains are carried along: nobody turns so fast, and skirts would fly up.
    const float fastestTurn = 12;

    float time;
    Quaternion facing;

    protected override void Start()
    {
        (time, facing) = (0, Transform.WorldRotation);
        SetUp();
    }

    /// Notes how the chains hang now. To be called while the model still stands at rest.
    internal void SetUp()
    {
        foreach (var chain in boneRoots) chain.Initialize(Transform.Position);
    }

    protected override void LateUpdate()
    {
        var dt = 1f / solveRate;
        var place = Transform.Position;
        foreach (var collider in globalColliders)
            if (collider != null && collider.IsActiveAndEnabled) collider.DoUpdate();
        CarryAlong();
        time += Time.Delta;
        if (time < dt)
        {
            foreach (var chain in boneRoots)
                if (IsAtWork(chain)) chain.DoSimpleUpdate(place, time / dt);
            return;
        }
        var steps = 0;
        do
        {
            time -= dt;
            steps++;
        }
        while (time >= dt);
        var pull = force + randomForce * RandomUtils.Range(0f, 1f);
        if (receiveWind) pull += windZoneScale * Wind();
        foreach (var chain in boneRoots)
            if (IsAtWork(chain)) chain.DoUpdate(pull, globalColliders, steps, place, dt);
    }

    void CarryAlong()
    {
        var turn = Transform.WorldRotation * Quaternion.Conjugate(facing);
        facing = Transform.WorldRotation;
        var angle = Rotation.Angle(Quaternion.Identity, turn);
        if (angle <= fastestTurn) return;
        var surplus = Quaternion.Slerp(Quaternion.Identity, turn, 1 - fastestTurn / angle);
        foreach (var chain in boneRoots)
            foreach (var bone in chain.Bones) bone.Turn(surplus);
    }

    static bool IsAtWork(PhysicalBone chain) => chain != null && chain.IsActiveAndEnabled;

    Vector3 Wind()
    {
        var sum = Vector3.Zero;
        foreach (var zone in SceneObject.FindAll<PhysicalBoneWindZone>())
            if (zone.Enabled) sum += zone.getWindForce(Transform);
        return sum;
    }

    /// For a model that has jumped to another place: everything hangs still again.
    public void ResetForceBones()
    {
        facing = Transform.WorldRotation;
        foreach (var chain in boneRoots)
            if (IsAtWork(chain)) chain.ResetForce(Transform.Position);
    }

    public void addBoneRoot(PhysicalBone chain) => boneRoots.Add(chain);
    public void removeBoneRoot(PhysicalBone chain) => boneRoots.Remove(chain);
    public void addGlobalCollider(PhysicalBoneCollider collider) => globalColliders.Add(collider);
    public void removeGlobalCollider(PhysicalBoneCollider collider) => globalColliders.Remove(collider);
}
