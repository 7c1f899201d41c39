/*
 * Builds the popup that orders and filters goods, from their sort and filter options and the
 * page's rarity choices; SortPopupWindow does the rest.
 */
using Engine;

namespace Tessin;

/// <summary>For goods.</summary>
public sealed class TeamEditAccessorySortPopupWindow : SortPopupWindow<UserAccessory>
{
    public static readonly Template Template = PopupFrames.Template<TeamEditAccessorySortPopupWindow>("TeamEditAccessorySortPopup", (popup, page) =>
        popup.Build(page, UserAccessoryListSortOptionController.All, UserAccessoryListFilterOptionController.All, page.RarityChoices));
}
