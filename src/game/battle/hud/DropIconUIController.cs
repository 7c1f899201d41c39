/*
 * Shows a drop as a bronze, silver or gold chest; the picture stays off from `Awake` until
 * `SetIcon` has chosen the metal by the item's rarity.
 */
using Engine;

namespace Tessin;

/// <summary>A chest whose metal tells how rare the find in it is.</summary>
public sealed class DropIconUIController : VeskaBehaviour
{
    internal Image iconImage = null!;
    internal Sprite bronzeTreasureSprite = null!, silverTreasureSprite = null!, goldTreasureSprite = null!;

    BattleCommonService battleCommonService = null!;

    protected override void Awake()
    {
        battleCommonService = SceneComponentManager.Get<BattleCommonService>();
        iconImage.Enabled = false;
    }

    public void SetIcon(DropItem drop)
    {
        // Rarity 4 and above gives gold, exactly 3 silver, and all below 3 bronze, so no value is
        // refused.
        iconImage.Sprite = battleCommonService.GetDropItemRarity(drop) switch
        {
            > 3 => goldTreasureSprite,
            3 => silverTreasureSprite,
            _ => bronzeTreasureSprite,
        };
        // Switched on only after the sprite is set, so the bronze chest that the template starts
        // with never shows for a better find.
        iconImage.Enabled = true;
    }

    /// <summary>An empty place until a chest is put there.</summary>
    public static readonly Template Template = Ui.Template<DropIconUIController>("DropIcon", 108, 108, (icon, ui) =>
    {
        ui.Surface(Color.White.WithAlpha(0.55f), 22).Cover().TakesTouches = false;
        icon.iconImage = ui.Picture(Skins.Chest(1, 88)).At(Anchor.Center);
        (icon.bronzeTreasureSprite, icon.silverTreasureSprite, icon.goldTreasureSprite) = (Skins.Chest(1, 88), Skins.Chest(2, 88), Skins.Chest(3, 88));
    });
}
