/*
 * Writes the service's count of openable cells into a label and answers whether there are any;
 * Initialize must run first, since both go through the service it fetches.
 */
using Engine;

namespace Tessin;

/// <summary>Tells how many cells can still be opened.</summary>
public sealed class UserCharacterUnlockableCountController : VeskaBehaviour
{
    internal Label unlockableCount = null!;

    GrowthService growthService = null!;

    public void Initialize() => growthService = ApplicationComponentManager.Get<GrowthService>();
    public void SetUnlockableCount(UserCharacter heroine) => unlockableCount.Text = $"あと {growthService.GetUnlockableCount(heroine)} 解放可能";
    public bool HasUnlockableCount(UserCharacter heroine) => growthService.HasUnlockableCount(heroine);
}
