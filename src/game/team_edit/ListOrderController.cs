using Engine;

namespace Tessin;

/// <summary>How the player wants a list to stand: in what order, and narrowed to what. Drives the two buttons over the list.</summary>
public sealed class ListOrderController<TRow> : VeskaBehaviour where TRow : KeyedEntity
{
    internal Label sortButtonText = null!, priorityOrderButtonText = null!;
    /// <summary>Of a `SortPopupWindow` for these rows.</summary>
    internal Template sortPopupTemplate = null!;
    internal IReadOnlyList<FilterOptionController<TRow>> initFilterOptionControllers = [];

    /// <summary>The list is to be shown anew.</summary>
    public Action? OnChangedHandler { get; set; }
    public SortOptionController<TRow>? CurrentSortOptionController { get; private set; }
    public SortOrder CurrentSortOrder { get; private set; }
    public IReadOnlyList<FilterOptionController<TRow>> CurrentFilterOptionControllers { get; private set; } = [];

    public void Set(SortOptionController<TRow> sort, SortOrder order)
    {
        (CurrentSortOptionController, sortButtonText.Text) = (sort, sort.GetName());
        SetPriorityInfo(order);
    }

    void SetPriorityInfo(SortOrder order) => (CurrentSortOrder, priorityOrderButtonText.Text) = (order, order == SortOrder.Asc ? "昇順" : "降順");

    /// <summary>A new list. "昇順" turns the option's own order round, whatever that is.</summary>
    public List<TRow> Apply(List<TRow> rows)
    {
        List<TRow> shown = [.. CurrentFilterOptionControllers.Count == initFilterOptionControllers.Count ? rows : CurrentFilterOptionControllers.Filter(rows)];
        CurrentSortOptionController!.Sort(shown);
        if (CurrentSortOrder == SortOrder.Asc) shown.Reverse();
        return shown;
    }

    public void OnClickPriorityOrder()
    {
        SetPriorityInfo(CurrentSortOrder == SortOrder.Asc ? SortOrder.Desc : SortOrder.Asc);
        OnChangedHandler?.Invoke();
    }

    public void OnClickSort()
    {
        var popup = Overlay.Popup.Open<SortPopupWindow<TRow>>(sortPopupTemplate);
        popup.Initialize(CurrentSortOptionController!, CurrentFilterOptionControllers);
        popup.OnDecisionEvent.Add(() =>
        {
            SortSetting(popup);
            popup.Close();
        });
    }

    void SortSetting(SortPopupWindow<TRow> popup)
    {
        CurrentFilterOptionControllers = popup.GetSelectedFilterController();
        Set(popup.GetSelectedSortController(), CurrentSortOrder);
        OnChangedHandler?.Invoke();
    }

    /// <summary>A long list of five a line under its head. It ends `foot` above the screen's end.</summary>
    internal static (ListOrderController<TRow> Order, Label Count, TList List) Place<TList, TCell>(Area ui, float top, float foot, Template cellTemplate,
        Template sortPopupTemplate, IReadOnlyList<FilterOptionController<TRow>> filters)
        where TList : LongList<TRow, TCell>, new() where TCell : Component
    {
        var head = ui.ListHead("所持");
        head.Root.At(28, top);
        var order = head.Root.SceneObject.AddComponent<ListOrderController<TRow>>();
        (order.sortButtonText, order.priorityOrderButtonText, order.sortPopupTemplate) = (head.Sort.Words(), head.Order.Words(), sortPopupTemplate);
        order.CurrentFilterOptionControllers = order.initFilterOptionControllers = filters;
        head.Sort.Clicked.Wire(order.OnClickSort);
        head.Order.Clicked.Wire(order.OnClickPriorityOrder);

        var grid = ui.GridList(188, 200, 18, 5).Cover(20, top + 86, 20, foot);
        // Also a few cells begin at the left, with room for the ring round a chosen one.
        var cells = grid.Content.GetComponent<GridLayout>()!;
        (cells.Align, cells.Padding) = (Anchor.TopLeft, cells.Padding with { Left = 14 });
        ui.Bar(grid).Box(1060, top + 100, 10, 1920 - top - 116 - foot);
        var list = grid.SceneObject.AddComponent<TList>();
        (list.scrollView, list.cellTemplate) = (grid, cellTemplate);
        list.nothingObject = ui.Nothing("あてはまるものがありません").At(Anchor.Center, 0, (top - foot) / 2).Hidden().SceneObject;
        grid.Scrolled.Wire(list.OnScroll);
        return (order, head.Count, list);
    }
}
