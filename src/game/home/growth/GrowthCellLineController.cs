using Engine;

namespace Tessin;

/// A ribbon between two prints.
public sealed class GrowthCellLineController : VeskaBehaviour
{
    internal Image lineImage = null!;
    /// Unavailable and available.
    internal Sprite[] lineImageList = [];

    bool isAvailable, isActive;

    public bool IsAvailable
    {
        get => isAvailable;
        set => (isAvailable, lineImage.Sprite) = (value, lineImageList[value ? 1 : 0]);
    }

    public bool IsActive
    {
        get => isActive;
        set => isActive = lineImage.Enabled = value;
    }
}
