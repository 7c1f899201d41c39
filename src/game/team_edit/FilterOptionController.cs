namespace Tessin;

/// <summary>Something that a list can be narrowed to, such as fire or four stars.</summary>
public abstract class FilterOptionController<TRow>(Enum group, Func<TRow, bool> isPassed)
{
    public Enum GetGroup() => group;
    public bool IsPassed(TRow row) => isPassed(row);
}

public static class ListFilter
{
    /// <summary>The rows that suit at least one of the chosen options in each group. Where none is chosen, all suit.</summary>
    public static List<TRow> Filter<TRow>(this IEnumerable<FilterOptionController<TRow>> chosen, List<TRow> rows)
    {
        var groups = chosen.GroupBy(option => option.GetGroup()).Select(group => group.ToArray()).ToArray();
        return groups.Length == 0 ? rows : rows.FindAll(row => Array.TrueForAll(groups, group => Array.Exists(group, option => option.IsPassed(row))));
    }
}

/// <summary>By element and rarity.</summary>
public sealed class SnapListFilterOptionController(SnapListFilterOptionController.Group group, Func<UserCharacterCard, bool> isPassed)
    : FilterOptionController<UserCharacterCard>(group, isPassed)
{
    public enum Group { Element, Rarity }

    /// <summary>Fire, water, air, light, dark; one to four stars.</summary>
    public static readonly IReadOnlyList<SnapListFilterOptionController> All =
    [
        .. Elements.All.Select(element => new SnapListFilterOptionController(Group.Element, card => card.CharacterCard.ElementType == element)),
        .. Enumerable.Range(1, 4).Select(stars => new SnapListFilterOptionController(Group.Rarity, card => card.CharacterCard.Rarity == stars)),
    ];
}

/// <summary>By rarity.</summary>
public sealed class UserAccessoryListFilterOptionController(Func<UserAccessory, bool> isPassed) : FilterOptionController<UserAccessory>(Group.Rarity, isPassed)
{
    public enum Group { Rarity }

    /// <summary>One to four stars.</summary>
    public static readonly IReadOnlyList<UserAccessoryListFilterOptionController> All =
        [.. Enumerable.Range(1, 4).Select(stars => new UserAccessoryListFilterOptionController(goods => goods.Accessory.Rarity == stars))];
}
