/*
 * Builds one mesh from the skeleton's own renderers and those of the worn parts, and gives it to
 * the first renderer below the skeleton. Combine numbers the bones by name, and Add appends each
 * source while translating its bone and vertex numbers. Bones, bind poses and weights all rely on
 * that one numbering, and surfaces and materials on the one order of sources.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Merges the meshes of a skeleton and of up to three parts worn on it into one mesh, and destroys the parts.</summary>
public sealed class SkinnedMeshCombiner : Behaviour
{
    public enum MAIN_PARTS { HEAD, BODY, LEG, MAX }

    public Transform rootBoneObject = null!;

    /// <summary>By `MAIN_PARTS`; places may be empty.</summary>
    public SceneObject?[] equipPartsObjectList = new SceneObject?[(int)MAIN_PARTS.MAX];

    public void Combine()
    {
        var bones = rootBoneObject.GetComponentsInChildren<Transform>();
        var places = new Dictionary<string, byte>();
        // A bone's place is its index in bones. Two bones of one name throw, and so does a 257th
        // bone, as a byte ends at 255.
        foreach (var bone in bones) places.Add(bone.SceneObject.Name, checked((byte)places.Count));
        var target = rootBoneObject.GetComponentInChildren<SkinnedMeshRenderer>()!;
        var parts = equipPartsObjectList.Where(p => p != null).ToList();
        var sources = new[] { rootBoneObject.SceneObject }.Concat(parts).SelectMany(p => p!.GetComponentsInChildren<SkinnedMeshRenderer>()).ToList();

        // Bind poses come from the pose the bones have now, the same moment at which Add applies
        // the renderers' matrices to the vertices.
        var mesh = new Mesh { Name = rootBoneObject.SceneObject.Name, BindPoses = [.. bones.Select(b => b.InverseMatrix)] };
        foreach (var source in sources) Add(mesh, source, places);
        mesh.Changed();
        (target.SharedMaterials, target.Bones, target.Mesh) = ([.. sources.SelectMany(s => s.SharedMaterials)], [.. bones], mesh);
        // Comes last, because the meshes, bones and materials of the parts are read up to here.
        foreach (var part in parts) part!.Destroy();
    }

    /// <summary>Each of its surfaces stays one of its own.</summary>
    static void Add(Mesh mesh, SkinnedMeshRenderer source, Dictionary<string, byte> places)
    {
        var (part, matrix, first) = (source.Mesh!, source.Transform.Matrix, mesh.Positions.Length);
        // Indices are ushort, so 65536 vertices are the limit: 60000 and another 6000 throw.
        if (first + part.Positions.Length > ushort.MaxValue + 1) throw new InvalidOperationException($"'{mesh.Name}' has too many vertices for one mesh.");
        mesh.Positions = [.. mesh.Positions, .. part.Positions.Select(p => Vector3.Transform(p, matrix))];
        mesh.Normals = [.. mesh.Normals, .. part.Normals.Select(n => Vector3.Normalize(Vector3.TransformNormal(n, matrix)))];
        mesh.Tangents = [.. mesh.Tangents, .. part.Tangents.Select(t => new Vector4(Vector3.TransformNormal(new(t.X, t.Y, t.Z), matrix), t.W))];
        mesh.Uvs = [.. mesh.Uvs, .. part.Uvs];
        mesh.Colors = [.. mesh.Colors, .. part.Colors];
        mesh.BoneWeights = [.. mesh.BoneWeights, .. part.BoneWeights.Select(w => new BoneWeight(Place(w.Bone0), Place(w.Bone1), Place(w.Bone2), Place(w.Bone3), w.Weights))];
        // The part's indices count from its own first vertex: with 1000 vertices already there,
        // index 5 becomes 1005.
        mesh.SubMeshes = [.. mesh.SubMeshes, .. part.SubMeshes.Select(s => s.Select(i => (ushort)(i + first)).ToArray())];

        // From the part's bone number over the name to the skeleton's place. A bone whose name the
        // skeleton lacks throws, even if its weight is zero.
        byte Place(byte bone) => places[source.Bones[bone]!.SceneObject.Name];
    }
}
