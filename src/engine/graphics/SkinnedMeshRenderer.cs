using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh that is moved by bones.</summary>
public sealed class SkinnedMeshRenderer : MeshRenderer
{
    /// <summary>As many as the shaders have room for.</summary>
    public const int MostBones = 128;

    float[] morphs = [];
    Transform?[] bones = [];
    Transform? leftEye, rightEye;
    GpuMesh? bent;
    bool morphed;

    /// <summary>In the order of the mesh's bind poses. Where one is missing, the vertices stay in the place of the object.</summary>
    public Transform?[] Bones
    {
        get => bones;
        set
        {
            bones = value;
            leftEye = Array.Find(value, b => b?.SceneObject.Name == "eye_L");
            rightEye = Array.Find(value, b => b?.SceneObject.Name == "eye_R");
        }
    }

    /// <summary>What moves the figure as a whole. Renderers with the same one fade as one.</summary>
    public Transform? RootBone { get; set; }

    public float GetMorph(string name) => Morph(name) is >= 0 and var i && i < morphs.Length ? morphs[i] : 0;

    public void SetMorph(string name, float weight)
    {
        if (Morph(name) is not (>= 0 and var i) || GetMorph(name) == weight) return;
        if (morphs.Length <= i) Array.Resize(ref morphs, Mesh!.Morphs.Length);
        morphs[i] = weight;
        morphed = true;
    }

    int Morph(string name)
    {
        for (var i = 0; i < Mesh?.Morphs.Length; i++)
            if (Mesh.Morphs[i].Name == name) return i;
        return -1;
    }

    public override void GetValue(string property, Span<float> value)
    {
        if (Morph(property) >= 0) value[0] = GetMorph(property);
        else base.GetValue(property, value);
    }

    public override void SetValue(string property, ReadOnlySpan<float> value)
    {
        if (Morph(property) >= 0) SetMorph(property, value[0]);
        else base.SetValue(property, value);
    }

    internal override (Vector3 Center, float Radius) Reach()
    {
        if (Mesh is not { BoneWeights.Length: > 0 }) return base.Reach();
        var (center, radius) = Mesh.Bounds;
        var place = Place(MainBone);
        // Limbs may reach farther than at rest.
        return (Vector3.Transform(center, place), radius * 1.5f * new Vector3(place.M11, place.M12, place.M13).Length());
    }

    int MainBone => Mesh!.BoneWeights[0].Bone0;

    private protected override float Floor => Transform.Position.Y;

    private protected override Vector4 Gaze
    {
        get
        {
            const float face = 0.24f;
            var (left, right) = (leftEye?.LocalPosition ?? default, rightEye?.LocalPosition ?? default);
            return new Vector4(-left.Z, -left.Y, -right.Z, -right.Y) / face;
        }
    }

    private protected override Vector3 AtRest(Vector3 point) => Matrix4x4.Invert(Place(MainBone), out var back) ? Vector3.Transform(point, back) : point;

    Matrix4x4 Place(int bone) => bone < bones.Length && bones[bone] is { destroyed: false } b ? Mesh!.BindPoses[bone] * b.Matrix : Transform.Matrix;

    /// <summary>The ways from the mesh's space at rest to another one, for each bone.</summary>
    internal Matrix4x4[] Places(Matrix4x4 space) => [.. Enumerable.Range(0, Math.Max(Mesh!.BindPoses.Length, 1)).Select(i => Place(i) * space)];

    private protected override void FindPlaces()
    {
        var count = Math.Max(Mesh!.BindPoses.Length, 1);
        if (places.Length != count * 3) places = new Vector4[count * 3];
        for (var i = 0; i < count; i++) Store(Place(i), i);
    }

    internal override GpuMesh Upload()
    {
        if (bent == null && !morphed) return base.Upload();
        if (bent?.Version != Mesh!.Version) bent = new(Mesh);
        if (morphed) bent.Bend(Mesh, morphs);
        morphed = false;
        return bent;
    }
}
