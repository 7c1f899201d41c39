/*
 * Shows sort options and filter options as toggles and turns the toggles back into options once
 * the player has decided. A subclass's template calls Build, which pairs the options with their
 * toggles by index. ListOrderController then opens the popup, calls Initialize with the present
 * choice, and reads the two getters when OnDecisionEvent fires.
 */
using Engine;

namespace Tessin;

/// <summary>Asks how a list is to be sorted and what it is narrowed to.</summary>
public abstract class SortPopupWindow<TRow> : DecisionPopupWindow where TRow : KeyedEntity
{
    /// <summary>
    /// Toggle i stands for option i of the list beside it, so both must have the same length and
    /// order.
    /// </summary>
    internal Toggle[] sortToggles = [], filterToggles = [];

    IReadOnlyList<SortOptionController<TRow>> sortOptionController = [];
    IReadOnlyList<FilterOptionController<TRow>> filterOptionControllers = [];

    /// <summary>Lights what holds now, without a sound.</summary>
    public void Initialize(SortOptionController<TRow> sort, IEnumerable<FilterOptionController<TRow>> filters)
    {
        // Options are compared by reference, which works because the same shared instances in All
        // are handed to Build and come back from the getters.
        for (var i = 0; i < sortToggles.Length; i++)
            if (sortOptionController[i] == sort) sortToggles[i].SetWithoutNotice(true);
        for (var i = 0; i < filterToggles.Length; i++) filterToggles[i].SetWithoutNotice(filters.Contains(filterOptionControllers[i]));
    }

    /// <summary>
    /// FindIndex gives -1 when no toggle is on; Max turns that into 0, the first option.
    /// </summary>
    public SortOptionController<TRow> GetSelectedSortController() => sortOptionController[Math.Max(0, Array.FindIndex(sortToggles, toggle => toggle.IsOn))];
    public List<FilterOptionController<TRow>> GetSelectedFilterController() => [.. filterOptionControllers.Where((_, i) => filterToggles[i].IsOn)];

    /// <summary>
    /// The filter toggles come as a function so that they are made only after the heading and the
    /// sort choices.
    /// </summary>
    private protected void Build(Area page, IReadOnlyList<SortOptionController<TRow>> sorts, IReadOnlyList<FilterOptionController<TRow>> filters, Func<Toggle[]> filterToggles)
    {
        page.PopupPage("並び替え・しぼりこみ", 20, list: true);
        (sortOptionController, sortToggles) = (sorts, page.Choices("並び替え", 4, [.. sorts.Select(sort => sort.GetName())]));
        (filterOptionControllers, this.filterToggles) = (filters, filterToggles());
        AddButtons(page, "やめる", "決定");
    }
}

/// <summary>For cards.</summary>
public sealed class TeamEditSnapSortPopupWindow : SortPopupWindow<UserCharacterCard>
{
    /// <summary>
    /// Elements before rarities, as in SnapListFilterOptionController.All; otherwise a toggle would
    /// stand for another option.
    /// </summary>
    public static readonly Template Template = PopupFrames.Template<TeamEditSnapSortPopupWindow>("TeamEditSnapSortPopup", (popup, page) =>
        popup.Build(page, SnapListSortOptionController.All, SnapListFilterOptionController.All, () => [.. page.ElementChoices(), .. page.RarityChoices()]));
}
