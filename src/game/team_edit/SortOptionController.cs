namespace Tessin;

public enum SortOrder { Desc, Asc }

/// <summary>One value by which rows are compared.</summary>
public sealed record ListComparator<TRow>(Func<TRow, long> Value)
{
    public SortOrder Order { get; init; }

    /// <summary>The largest first, or the smallest.</summary>
    public ListComparator<TRow> Desc => this with { Order = SortOrder.Desc };
    public ListComparator<TRow> Asc => this with { Order = SortOrder.Asc };

    public int Compare(TRow a, TRow b) => Order == SortOrder.Asc ? Value(a).CompareTo(Value(b)) : Value(b).CompareTo(Value(a));
}

/// <summary>
/// One way to sort a list, which the player can choose. The first value that differs decides; what is equal in all of them
/// stands in the order of the rows' ids.
/// </summary>
public abstract class SortOptionController<TRow>(string name, ListComparator<TRow>[] chain) where TRow : KeyedEntity
{
    public string GetName() => name;

    public void Sort(List<TRow> list) => list.Sort((a, b) =>
    {
        foreach (var comparator in chain)
            if (comparator.Compare(a, b) is not 0 and var result) return result;
        return a.Id.CompareTo(b.Id);
    });
}
