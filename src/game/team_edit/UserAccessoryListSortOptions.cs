using static Tessin.UserAccessorySortKeys;

namespace Tessin;

/// A way to sort the player's goods.
public abstract class UserAccessoryListSortOptionController(UserAccessoryListSortOptionController.Kind kind, string name, params SortKey<UserAccessory>[] chain) : SortOptionController<UserAccessory, UserAccessoryListSortOptionController>(name, chain)
{
    public enum Kind { GotTime, Rarity, Level, Parameter }

    public Kind GetKind() => kind;
}

static class UserAccessorySortKeys
{
    // Later ones have higher ids.
    public static readonly SortKey<UserAccessory> Acquired = new(goods => goods.Id), Rarity = new(goods => goods.Accessory.Rarity), Level = new(goods => goods.Level), Parameter = new(goods => goods.MainParameterValue);
}

public sealed class UserAccessoryListGotTimeSortController() : UserAccessoryListSortOptionController(Kind.GotTime, "入手順", Acquired.Asc);
public sealed class UserAccessoryListRaritySortController() : UserAccessoryListSortOptionController(Kind.Rarity, "レアリティ", Rarity.Desc, Level.Desc, Acquired.Asc);
public sealed class UserAccessoryListLevelSortController() : UserAccessoryListSortOptionController(Kind.Level, "LV順", Level.Desc, Rarity.Desc, Acquired.Asc);
public sealed class UserAccessoryListParameterSortController() : UserAccessoryListSortOptionController(Kind.Parameter, "パラメータ", Parameter.Desc, Rarity.Desc, Level.Desc, Acquired.Asc);
