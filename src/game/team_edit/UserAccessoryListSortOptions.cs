/*
 * Defines the ways in which a player's goods can be sorted, as chains of the comparators in
 * UserAccessoryListComparator. The base class's Sort takes the first comparator that tells two
 * goods apart. The chains end with the id, the same value Sort itself falls back on.
 */
using static Tessin.UserAccessoryListComparator;

namespace Tessin;

/// <summary>A way to sort the player's goods.</summary>
public abstract class UserAccessoryListSortOptionController(string name, params ListComparator<UserAccessory>[] chain) : SortOptionController<UserAccessory>(name, chain)
{
    /// <summary>
    /// The numbers match the places in All, so Parameter, 3, is All[3]; keep both in the same
    /// order.
    /// </summary>
    public enum Kind { GotTime, Rarity, Level, Parameter }

    /// <summary>By their kind.</summary>
    public static readonly IReadOnlyList<UserAccessoryListSortOptionController> All =
        [new UserAccessoryListGotTimeSortController(), new UserAccessoryListRaritySortController(), new UserAccessoryListLevelSortController(), new UserAccessoryListParameterSortController()];
}

static class UserAccessoryListComparator
{
    public static readonly ListComparator<UserAccessory>
        // Later ones have higher ids.
        GotTimeComparator = new(goods => goods.Id),
        RarityComparator = new(goods => goods.Accessory.Rarity),
        LevelComparator = new(goods => goods.Level),
        ParameterComparator = new(goods => goods.MainParameterValue);
}

/// <summary>
/// The lowest id leads, so the oldest goods come first unless the list is reversed.
/// </summary>
public sealed class UserAccessoryListGotTimeSortController() : UserAccessoryListSortOptionController("入手順", GotTimeComparator.Asc);
/// <summary>
/// Four stars at level 1 stand before three stars at level 10; level counts only among equal
/// rarities.
/// </summary>
public sealed class UserAccessoryListRaritySortController() : UserAccessoryListSortOptionController("レアリティ", RarityComparator.Desc, LevelComparator.Desc, GotTimeComparator.Asc);
public sealed class UserAccessoryListLevelSortController() : UserAccessoryListSortOptionController("LV順", LevelComparator.Desc, RarityComparator.Desc, GotTimeComparator.Asc);
/// <summary>
/// Equal main values go by rarity, then level, then age.
/// </summary>
public sealed class UserAccessoryListParameterSortController() : UserAccessoryListSortOptionController("パラメータ", ParameterComparator.Desc, RarityComparator.Desc,
    LevelComparator.Desc, GotTimeComparator.Asc);
