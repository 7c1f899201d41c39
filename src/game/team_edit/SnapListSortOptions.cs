using static Tessin.SnapSortKeys;

namespace Tessin;

/// A way to sort the player's cards.
public abstract class SnapListSortOptionController(string name, params SortKey<UserCharacterCard>[] chain) : SortOptionController<UserCharacterCard>(name, chain)
{
    public enum Kind { GotTime, Rarity, Level, CharacterCardId, Element, Hp, Atk, Def }

    /// By their kind.
    public static readonly IReadOnlyList<SnapListSortOptionController> All =
    [
        new SnapListGotTimeSortController(), new SnapListRaritySortController(), new SnapListLevelSortController(), new SnapListCharacterIdSortController(),
        new SnapListElementSortController(), new SnapListHpSortController(), new SnapListAtkSortController(), new SnapListDefSortController(),
    ];
}

static class SnapSortKeys
{
    public static readonly SortKey<UserCharacterCard> GotTime = new(card => card.GotTime.Ticks / TimeSpan.TicksPerSecond), Rarity = new(card => card.CharacterCard.Rarity), Level = new(card => card.Level),
        CardId = new(card => card.CharacterCardId), Element = new(card => (long)card.CharacterCard.ElementType), Hp = new(card => card.Performance.Hp), Atk = new(card => card.Performance.Atk), Def = new(card => card.Performance.Def);
}

public sealed class SnapListGotTimeSortController() : SnapListSortOptionController("入手順", GotTime.Asc, CardId.Asc, Rarity.Desc, Element.Asc, Level.Desc);
public sealed class SnapListRaritySortController() : SnapListSortOptionController("レアリティ", Rarity.Desc, Level.Desc, Element.Asc, CardId.Asc, GotTime.Asc);
public sealed class SnapListLevelSortController() : SnapListSortOptionController("LV順", Level.Desc, Rarity.Desc, Element.Asc, CardId.Asc, GotTime.Asc);
public sealed class SnapListCharacterIdSortController() : SnapListSortOptionController("キャラ順", CardId.Asc, Rarity.Desc, Element.Asc, Level.Desc, GotTime.Asc);
public sealed class SnapListElementSortController() : SnapListSortOptionController("属性順", Element.Asc, Rarity.Desc, CardId.Asc, Level.Desc, GotTime.Asc);
public sealed class SnapListHpSortController() : SnapListSortOptionController("HP順", Hp.Desc, Rarity.Desc, Element.Asc, CardId.Asc, Level.Desc, GotTime.Asc);
public sealed class SnapListAtkSortController() : SnapListSortOptionController("攻撃順", Atk.Desc, Rarity.Desc, Element.Asc, CardId.Asc, Level.Desc, GotTime.Asc);
public sealed class SnapListDefSortController() : SnapListSortOptionController("防御順", Def.Desc, Rarity.Desc, Element.Asc, CardId.Asc, Level.Desc, GotTime.Asc);
