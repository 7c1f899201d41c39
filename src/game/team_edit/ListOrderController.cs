using Engine;

namespace Tessin;

/// How the player wants a list to stand: in what order, and narrowed to what. Drives the two buttons over the list.
public sealed class ListOrderController<TRow> : VeskaBehaviour where TRow : KeyedEntity
{
    internal Label sortButtonText = null!, priorityOrderButtonText = null!;
    /// Of a `SortPopupWindow` for these rows.
    internal Template sortPopupTemplate = null!;
    internal IReadOnlyList<FilterOptionController<TRow>> allFilters = [];

    /// The list is to be shown anew.
    public Action? OnChangedHandler { get; set; }
    public SortOptionController<TRow>? Sort { get; private set; }
    public SortOrder Order { get; private set; }
    public IReadOnlyList<FilterOptionController<TRow>> Filters { get; private set; } = [];

    public void Set(SortOptionController<TRow> sort, SortOrder order)
    {
        (Sort, Order) = (sort, order);
        (sortButtonText.Text, priorityOrderButtonText.Text) = (sort.GetName(), order == SortOrder.Asc ? "昇順" : "降順");
    }

    /// A new list. "昇順" turns the option's own order round, whatever that is.
    public List<TRow> Apply(List<TRow> rows)
    {
        List<TRow> shown = [.. Filters.Count == allFilters.Count ? rows : Filters.Filter(rows)];
        Sort!.Sort(shown);
        if (Order == SortOrder.Asc) shown.Reverse();
        return shown;
    }

    public void OnClickPriorityOrder()
    {
        Set(Sort!, Order == SortOrder.Asc ? SortOrder.Desc : SortOrder.Asc);
        OnChangedHandler?.Invoke();
    }

    public void OnClickSort()
    {
        var popup = Overlay.Popup.Open<SortPopupWindow<TRow>>(sortPopupTemplate);
        popup.Initialize(Sort!, Filters);
        popup.OnDecisionEvent.Add(() =>
        {
            Filters = popup.GetSelectedFilterController();
            Set(popup.GetSelectedSortController(), Order);
            OnChangedHandler?.Invoke();
            popup.Close();
        });
    }

    public static ListOrderController<TRow> Drive(ListHeadParts head, Template sortPopupTemplate, IReadOnlyList<FilterOptionController<TRow>> filters)
    {
        var order = head.Root.SceneObject.AddComponent<ListOrderController<TRow>>();
        (order.sortButtonText, order.priorityOrderButtonText, order.sortPopupTemplate) = (head.Sort.Words(), head.Order.Words(), sortPopupTemplate);
        order.Filters = order.allFilters = filters;
        head.Sort.Clicked.Wire(order.OnClickSort);
        head.Order.Clicked.Wire(order.OnClickPriorityOrder);
        return order;
    }
}
