using System.Numerics;

namespace Engine;

/// <summary>
/// A shader with its settings. Whoever changes one for himself alone takes a copy first. Properties that the shader
/// doesn't have are left alone and read as nothing.
/// </summary>
public sealed class Material
{
    public const string ColorName = "_Color", MainTextureName = "_MainTex";

    Shader shader;
    internal Vector4[] numbers = [];
    internal Texture?[] textures = [];
    /// <summary>Scale and offset of each texture, counted from the lower left corner.</summary>
    internal Vector4[] places = [];

    public Material(Shader shader)
    {
        this.shader = shader;
        Arrange(null);
    }

    public Material(string shader) : this(Engine.Shader.Get(shader)) { }

    Material(Material other)
    {
        (shader, Name, TwoSided) = (other.shader, other.Name, other.TwoSided);
        (numbers, textures, places) = ([.. other.numbers], [.. other.textures], [.. other.places]);
    }

    public string Name { get; set; } = "";

    /// <summary>Shows the backs of its triangles too.</summary>
    public bool TwoSided { get; set; }

    /// <summary>Settings that the new shader knows too are kept.</summary>
    public Shader Shader
    {
        get => shader;
        set
        {
            if (shader == value) return;
            var former = new Material(this);
            shader = value;
            Arrange(former);
        }
    }

    public Color Color { get => GetColor(ColorName); set => SetColor(ColorName, value); }

    public Texture? MainTexture { get => GetTexture(MainTextureName); set => SetTexture(MainTextureName, value); }

    public Material Copy() => new(this);

    public bool Has(string property) => Number(property) >= 0 || Index(property) >= 0;

    public float GetFloat(string property) => GetVector(property).X;
    public void SetFloat(string property, float value) => SetVector(property, new(value));

    public Vector4 GetVector(string property) => Number(property) is >= 0 and var i ? numbers[i] : default;

    public void SetVector(string property, Vector4 value)
    {
        if (Number(property) is >= 0 and var i) numbers[i] = value;
    }

    public Color GetColor(string property) => GetVector(property) is var v ? new(v.X, v.Y, v.Z, v.W) : default;
    public void SetColor(string property, Color value) => SetVector(property, new(value.R, value.G, value.B, value.A));

    public Texture? GetTexture(string property) => Index(property) is >= 0 and var i ? textures[i] : null;

    public void SetTexture(string property, Texture? value)
    {
        if (Index(property) is >= 0 and var i) textures[i] = value;
    }

    public Vector2 GetTextureOffset(string property) => Index(property) is >= 0 and var i ? new(places[i].Z, places[i].W) : default;

    /// <summary>In widths and heights of the texture, to the right and up.</summary>
    public void SetTextureOffset(string property, Vector2 offset)
    {
        if (Index(property) is >= 0 and var i) places[i] = places[i] with { Z = offset.X, W = offset.Y };
    }

    int Number(string property)
    {
        for (var i = 0; i < numbers.Length; i++)
            if (shader.Numbers[i].Name == property) return i;
        return -1;
    }

    int Index(string property) => Array.IndexOf(shader.Textures, property);

    void Arrange(Material? former)
    {
        numbers = [.. shader.Numbers.Select(n => former?.Number(n.Name) is >= 0 and var i ? former.numbers[i] : n.Default)];
        textures = [.. shader.Textures.Select(t => former?.GetTexture(t))];
        places = [.. shader.Textures.Select(t => former?.Index(t) is >= 0 and var i ? former.places[i] : new Vector4(1, 1, 0, 0))];
    }

    public override string ToString() => Name == "" ? shader.Name : Name;
}
