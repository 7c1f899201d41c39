using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Moves the soft chains of a model, in even steps of time whatever the frames do.</summary>
[Late(LateStage.SoftBones)]
public sealed class PhysicalBoneManager : Behaviour
{
    /// <summary>Steps a second.</summary>
    public static int solveRate = 60;

    public List<PhysicalBone> boneRoots = [];
    public List<PhysicalBoneCollider> globalColliders = [];

    /// <summary>Accelerations on all chains; the second one comes and goes.</summary>
    public Vector3 force, randomForce;
    public bool receiveWind = true;
    public float windZoneScale = 1;

    /// <summary>Metres and radians a second. When hips or head move faster, their chains are carried along, or skirts would fly up.</summary>
    const float fastestMove = 1, fastestTurn = 4;

    /// <summary>Seconds in which skirts have sunk from the way they were drawn.</summary>
    const float sinking = 1;

    float time;

    protected override void Start() => Note();

    /// <summary>Notes how the chains hang now, to be called while the model still stands at rest. When it's first seen, all has sunk already.</summary>
    internal void SetUp()
    {
        Note();
        time = sinking;
    }

    void Note()
    {
        foreach (var chain in boneRoots) chain.Initialize(Transform.Position);
    }

    protected override void LateUpdate()
    {
        var dt = 1f / solveRate;
        var place = Transform.Position;
        foreach (var collider in globalColliders)
            if (collider != null && collider.IsActiveAndEnabled) collider.DoUpdate();
        foreach (var chain in boneRoots)
            if (IsAtWork(chain)) chain.CarryAlong(place, fastestMove * Time.Delta, fastestTurn * Time.Delta);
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

    static bool IsAtWork(PhysicalBone chain) => chain != null && chain.IsActiveAndEnabled;

    Vector3 Wind()
    {
        var sum = Vector3.Zero;
        foreach (var zone in SceneObject.FindAll<PhysicalBoneWindZone>())
            if (zone.Enabled) sum += zone.getWindForce(Transform);
        return sum;
    }

    /// <summary>For a model that has jumped to another place: everything hangs still again.</summary>
    public void ResetForceBones()
    {
        foreach (var chain in boneRoots)
            if (IsAtWork(chain)) chain.ResetForce(Transform.Position);
    }

    public void addBoneRoot(PhysicalBone chain) => boneRoots.Add(chain);
    public void removeBoneRoot(PhysicalBone chain) => boneRoots.Remove(chain);
    public void addGlobalCollider(PhysicalBoneCollider collider) => globalColliders.Add(collider);
    public void removeGlobalCollider(PhysicalBoneCollider collider) => globalColliders.Remove(collider);
}
