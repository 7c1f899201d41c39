using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Shows something to the cameras that look at its object's layer.</summary>
public abstract class Renderer : Behaviour, IAnimatable
{
    internal static readonly List<Renderer> All = [];

    Material[] materials = [];
    bool own;

    /// <summary>The materials as they are, possibly shared with others.</summary>
    public Material[] SharedMaterials
    {
        get => materials;
        set => (materials, own) = (value, false);
    }

    /// <summary>This renderer's own copies, made at the first call.</summary>
    [Unsaved]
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

    [Unsaved]
    public Material? Material
    {
        get => materials.Length > 0 ? Materials[0] : null;
        set => Materials = value == null ? [] : [value, .. materials.Skip(1)];
    }

    /// <summary>Among see-through things the higher number lies on top.</summary>
    public int SortingOrder { get; set; }

    /// <summary>A ball in the world that holds all it shows.</summary>
    internal abstract (Vector3 Center, float Radius) Reach();

    private protected override void Enlist(bool on) => Enlist(All, this, on);

    /// <summary>Reads a number of the first material that has it.</summary>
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

    /// <summary>Sets a number in all materials; a single one for the colour is its alpha.</summary>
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
