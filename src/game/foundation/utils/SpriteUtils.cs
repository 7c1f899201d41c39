/*
 * Makes sprites from PNG bytes: the header gives the size, `Decode` the texture. Where that is
 * null, a blank texture of the header's size takes its place, so the sprite's rectangle fits
 * either way.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Sprites from downloaded pictures.</summary>
public static class SpriteUtils
{
    public const float DefaultPixcelPerUnit = 108;
    public static readonly Vector2 DefaultPivot = new(0.5f);

    public static Sprite CreateSpriteFromPngBytes(byte[] bytes) => CreateSpriteFromPngBytes(bytes, DefaultPivot, DefaultPixcelPerUnit);

    /// <summary>A size that no picture has is refused; a damaged picture becomes a clear one of its size.</summary>
    public static Sprite CreateSpriteFromPngBytes(byte[] bytes, Vector2 pivot, float pixelsPerUnit, TextureFilter? filter = null)
    {
        var header = PngUtils.parse(bytes).Header;
        if (header.Width is < 1 or > Texture.LargestSize || header.Height is < 1 or > Texture.LargestSize)
            throw new InvalidDataException($"A picture can't be {header.Width} x {header.Height} pixels large.");
        // Four bytes a pixel, all zero. The size check has to come first, since a negative size
        // would fail here.
        var texture = Decode(bytes) ?? new Texture(header.Width, header.Height, new byte[header.Width * header.Height * 4]);
        // Without a filter the texture keeps the one it has.
        if (filter is { } mode) texture.Filter = mode;
        return new Sprite(texture, new(0, 0, header.Width, header.Height), pivot, pixelsPerUnit: pixelsPerUnit);
    }

    /// <summary>
    /// Null stands for a damaged picture, whether the engine throws `InvalidDataException` or only
    /// marks the texture. Other exceptions reach the caller.
    /// </summary>
    static Texture? Decode(byte[] bytes)
    {
        try
        {
            var texture = new Texture(bytes);
            texture.Prepare();
            return texture.IsDamaged ? null : texture;
        }
        catch (InvalidDataException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }
}
