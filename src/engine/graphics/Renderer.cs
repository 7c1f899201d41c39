using System.Runtime.InteropServices;

namespace Engine;

/// Shows something to the cameras that look at its object's layer.
public abstract class Renderer : Behaviour, IAnimatable
{
    internal static readonly List<Renderer> All = [];

    Material[] materials = [];
    bool own;

    /// The materials as they are, possibly shared with others.
    public Material[] SharedMaterials
    {
        get => materials;
        set => (materials, own) = (value, false);
    }

    /// This renderer's own copies, made at the first call.
    public Material[] Materials
    {
        get
        {
            if (!own) materials = [.. materials.Select(m => m.Copy())];
            own = true;
            return materials;
        }
        set => (materials, own) = ([.. value], true);
    }

    public Material? Material
    {
        get => materials.Length > 0 ? Materials[0] : null;
        set => Materials = value == null ? [] : [value, .. materials.Skip(1)];
    }

    /// Among see-through things the higher number lies on top.
    public int SortingOrder { get; set; }

    internal override void SetEnabledNow(bool on)
    {
        var before = enabledNow;
        base.SetEnabledNow(on);
        if (enabledNow == before) return;
        if (enabledNow) All.Add(this);
        else All.Remove(this);
    }

    /// Reads a number of the first material that has it.
    public virtual void GetValue(string property, Span<float> value)
    {
        foreach (var material in materials)
        {
            if (!material.Has(property)) continue;
            var number = material.GetVector(property);
            MemoryMarshal.CreateReadOnlySpan(ref number.X, 4)[(value.Length == 1 && property == Material.ColorName ? 3 : 0)..][..value.Length].CopyTo(value);
            return;
        }
        value.Clear();
    }

    /// Sets a number in all materials; a single one for the colour is its alpha.
    public virtual void SetValue(string property, ReadOnlySpan<float> value)
    {
        foreach (var material in Materials)
        {
            var number = material.GetVector(property);
            value.CopyTo(MemoryMarshal.CreateSpan(ref number.X, 4)[(value.Length == 1 && property == Material.ColorName ? 3 : 0)..]);
            material.SetVector(property, number);
        }
    }

    public Texture? GetTexture(string property) => materials.FirstOrDefault(m => m.Has(property))?.GetTexture(property);

    public void SetTexture(string property, Texture? texture)
    {
        foreach (var material in Materials) material.SetTexture(property, texture);
    }
}

/// Shows a mesh in the place of its object.
public class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }
}

/// Shows a mesh that is moved by bones.
public sealed class SkinnedMeshRenderer : MeshRenderer
{
    float[] weights = [];

    /// In the order of the mesh's bind poses. Where one is missing, the vertices follow the root bone.
    public Transform?[] Bones { get; set; } = [];
    public Transform? RootBone { get; set; }

    /// How many bones a vertex may follow.
    public int Quality { get; set; } = 4;

    public float GetMorph(string name) => Morph(name) is >= 0 and var i && i < weights.Length ? weights[i] : 0;

    public void SetMorph(string name, float weight)
    {
        if (Morph(name) is not (>= 0 and var i)) return;
        if (weights.Length <= i) Array.Resize(ref weights, Mesh!.Morphs.Length);
        weights[i] = weight;
    }

    int Morph(string name) => Mesh == null ? -1 : Array.FindIndex(Mesh.Morphs, m => m.Name == name);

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
}
