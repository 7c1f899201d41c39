/*
 * Draws one ribbon and keeps two independent switches for it: IsActive decides whether it is seen
 * at all, IsAvailable which of its two sprites it wears.
 */
using Engine;

namespace Tessin;

/// <summary>A ribbon between two prints.</summary>
public sealed class GrowthCellLineController : VeskaBehaviour
{
    internal Image lineImage = null!;
    /// <summary>Unavailable and available.</summary>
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
