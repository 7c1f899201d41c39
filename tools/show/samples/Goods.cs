/*
 * Fills the accessory parts of the team editor with the player's first accessories and characters.
 * The part filler calls one overload for each component it finds, and none depends on another
 * having run.
 */
using Slot = Tessin.UserCharacters.AccessorySlot;

namespace Tessin.Show;

static partial class Samples
{
    static void Fill(TeamEditAccessoryCellController row) => row.Initialize(Row<Character>(), Row<UserCharacter>(), Slot.HP1, TeamEditAccessoryController.Mode.Edit);

    static void Fill(TeamEditAccessoryTopController top)
    {
        top.Initialize(TeamEditAccessoryController.Mode.Edit);
        top.SetDisplay();
    }

    static void Fill(TeamEditAccessorySelectController picker) => picker.Initialize(Row<UserCharacter>(), Slot.Atk1);

    static void Fill(TeamEditAccessorySellController sale) => sale.Initialize();

    /// <summary>
    /// The 350 is a fixed sum, not worked out from the seven rows.
    /// </summary>
    static void Fill(TeamEditAccessorySellConfirmPopupWindow popup) => popup.SetList(Rows<UserAccessory>(7), 350);

    /// <summary>
    /// Takes the second sort option, so the list of options must hold at least two.
    /// </summary>
    static void Fill(TeamEditAccessorySortPopupWindow popup) => popup.Initialize(UserAccessoryListSortOptionController.All[1], UserAccessoryListFilterOptionController.All);

    static void Fill(TeamEditAccessoryEnhancemoentPopupWindow popup) => popup.SetData(Row<UserAccessory>());
}
