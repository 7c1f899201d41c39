using static Tessin.UserAccessorySortKeys;

namespace Tessin;

/// A way to sort the player's goods.
public abstract class UserAccessoryListSortOptionController(string name, params SortKey<UserAccessory>[] chain) : SortOptionController<UserAccessory>(name, chain)
{
    public enum Kind { GotTime, Rarity, Level, Parameter }

    /// By their kind.
    public static readonly IReadOnlyList<UserAccessoryListSortOptionController> All =
        [new UserAccessoryListGotTimeSortController(), new UserAccessoryListRaritySortController(), new UserAccessoryListLevelSortController(), new UserAccessoryListParameterSortController()];
}

static class UserAccessorySortKeys
{
    // Later ones have higher ids.
    public static readonly SortKey<UserAccessory> Acquired = new(goods => goods.Id), Rarity = new(goods => goods.Accessory.Rarity), Level = new(goods => goods.Level), Parameter = new(goods => goods.MainParameterValue);
}

public sealed class UserAccessoryListGotTimeSortController() : UserAccessoryListSortOptionController("入手順", Acquired.Asc);
public sealed class UserAccessoryListRaritySortController() : UserAccessoryListSortOptionController("レアリティ", Rarity.Desc, Level.Desc, Acquired.Asc);
public sealed class UserAccessoryListLevelSortController() : UserAccessoryListSortOptionController("LV順", Level.Desc, Rarity.Desc, Acquired.Asc);
public sealed class UserAccessoryListParameterSortController() : UserAccessoryListSortOptionController("パラメータ", Parameter.Desc, Rarity.Desc, Level.Desc, Acquired.Asc);
