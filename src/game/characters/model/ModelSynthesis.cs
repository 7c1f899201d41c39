using Engine;

namespace Tessin;

/// <summary>
/// Makes one model of a head and a body. The head's skeleton gets the bones that only the body has, and on them the body's
/// colliders, touch parts, soft chains and meshes. Bones with the same name are the same joint.
/// </summary>
public sealed class ModelSynthesis
{
    public const string RootBonePath = "JOINT", RootMeshPath = "GEO";

    /// <summary>Gives back the head; the body stays for the caller to destroy.</summary>
    public SceneObject Mixed(SceneObject baseAvatar, SceneObject cloth)
    {
        var baseRoot = Root(baseAvatar, RootBonePath);
        var sources = Root(cloth, RootBonePath).GetComponentsInChildren<Transform>();
        var bones = Catalog(baseRoot);
        var shared = bones.Keys.ToHashSet();
        foreach (var source in sources)
        {
            var name = source.SceneObject.Name;
            if (shared.Contains(name)) continue;
            if (bones.ContainsKey(name)) throw Twice(source);
            bones[name] = AddChild(source, bones);
        }
        CopyComponents(sources, bones);
        MergePhysicalBoneManager(baseAvatar, cloth, bones);
        var meshRoot = Root(baseAvatar, RootMeshPath);
        foreach (var renderer in cloth.GetComponentsInChildren<SkinnedMeshRenderer>()) AddSkinnedMeshRenderer(renderer, meshRoot, bones);
        return baseAvatar;
    }

    static Transform Root(SceneObject avatar, string path) =>
        avatar.Transform.Find(path) ?? throw new InvalidOperationException($"The model '{avatar.Name}' has no '{path}'.");

    /// <summary>By name; two bones of one name can't be told apart and are an error.</summary>
    static Dictionary<string, Transform> Catalog(Transform root)
    {
        var bones = new Dictionary<string, Transform>();
        foreach (var bone in root.Subtree())
            if (!bones.TryAdd(bone.SceneObject.Name, bone)) throw Twice(bone);
        return bones;
    }

    static InvalidOperationException Twice(Transform bone) => new($"The bone '{bone.SceneObject.Name}' is there twice.");

    /// <summary>Parents come first, so that a bone's parent is always there.</summary>
    static Transform AddChild(Transform source, Dictionary<string, Transform> bones)
    {
        Log.Info("[ModelSynthesis] diffBone.name:" + source.SceneObject.Name);
        var bone = new SceneObject(source.SceneObject.Name, bones[source.Parent!.SceneObject.Name]).Transform;
        bone.CopyOfInspectorProperties(source);
        return bone;
    }

    /// <summary>Soft chains refer to colliders, and scene attributes to soft chains: each kind is complete before the next one.</summary>
    static void CopyComponents(List<Transform> sources, Dictionary<string, Transform> bones)
    {
        foreach (var source in sources) CopyColliders(source, bones[source.SceneObject.Name].SceneObject);
        foreach (var source in sources)
            if (source.GetComponent<PhysicalBone>() is { } chain) AddPhysicalBone(chain, bones[source.SceneObject.Name].SceneObject, bones);
        foreach (var source in sources)
            if (source.GetComponent<PhysicalBoneSceneAttribute>() is { } attribute)
                bones[source.SceneObject.Name].SceneObject.AddComponent<PhysicalBoneSceneAttribute>().CopyOfInspectorProperties(attribute);
    }

    static void CopyColliders(Transform source, SceneObject bone)
    {
        if (source.GetComponent<BoxCollider>() is { } box) bone.AddComponent<BoxCollider>().CopyOfInspectorProperties(box);
        if (source.GetComponent<SphereCollider>() is { } sphere) bone.AddComponent<SphereCollider>().CopyOfInspectorProperties(sphere);
        if (source.GetComponent<CapsuleCollider>() is { } capsule) bone.AddComponent<CapsuleCollider>().CopyOfInspectorProperties(capsule);
        if (source.GetComponent<CharacterTouchParts>() is { } parts) bone.AddComponent<CharacterTouchParts>().CopyOfInspectorProperties(parts);
        if (source.GetComponent<PhysicalBoneCollider>() != null) bone.AddComponent<PhysicalBoneCollider>().SetUp();
    }

    static void AddPhysicalBone(PhysicalBone source, SceneObject bone, Dictionary<string, Transform> bones) =>
        source.CopyTo(bone)!.localColliders = [.. source.localColliders.Select(c => bones[c.SceneObject.Name].GetComponent<PhysicalBoneCollider>()!)];

    static void MergePhysicalBoneManager(SceneObject baseAvatar, SceneObject cloth, Dictionary<string, Transform> bones)
    {
        if (baseAvatar.GetComponent<PhysicalBoneManager>() is not { } manager || cloth.GetComponent<PhysicalBoneManager>() is not { } other) return;
        foreach (var chain in other.boneRoots)
            if (bones.GetValueOrDefault(chain.SceneObject.Name) is { } bone) manager.addBoneRoot(bone.GetComponent<PhysicalBone>()!);
    }

    static void AddSkinnedMeshRenderer(SkinnedMeshRenderer source, Transform meshRoot, Dictionary<string, Transform> bones)
    {
        var renderer = new SceneObject(source.SceneObject.Name, meshRoot).AddComponent<SkinnedMeshRenderer>();
        (renderer.Mesh, renderer.Materials) = (source.Mesh, source.Materials);
        renderer.Bones = [.. source.Bones.Select(b => b is null ? null : bones.GetValueOrDefault(b.SceneObject.Name))];
        renderer.RootBone = source.RootBone is null ? null : bones.GetValueOrDefault(source.RootBone.SceneObject.Name);
    }
}
