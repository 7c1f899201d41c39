namespace Engine;

/// <summary>What clips can change on a renderer or widget: numbers and pictures by name. Unknown names are no error.</summary>
public interface IAnimatable
{
    /// <summary>Reads the present numbers of a property (one for an alpha, four for a colour).</summary>
    void GetValue(string property, Span<float> value);
    void SetValue(string property, ReadOnlySpan<float> value);

    Texture? GetTexture(string property);
    void SetTexture(string property, Texture? texture);
}
