/*
 * Defines the ways in which a player's cards can be sorted, each as a chain of comparators handed
 * to the base class. SnapListComparator says which number is read from a card; a chain says in
 * what order those numbers are compared and whether small or large comes first. Sort walks the
 * chain until two cards differ. TeamEditSnapSortPopupWindow offers the entries of All by their
 * index, and ListOrderController reverses the sorted list for SortOrder.Asc.
 */
using static Tessin.SnapListComparator;

namespace Tessin;

/// <summary>A way to sort the player's cards.</summary>
public abstract class SnapListSortOptionController(string name, params ListComparator<UserCharacterCard>[] chain) : SortOptionController<UserCharacterCard>(name, chain)
{
    /// <summary>
    /// All holds the controllers in the order of these values, so Hp, which is 5, stands at All[5].
    /// A new kind needs its place in both.
    /// </summary>
    public enum Kind { GotTime, Rarity, Level, CharacterCardId, Element, Hp, Atk, Def }

    /// <summary>By their kind.</summary>
    public static readonly IReadOnlyList<SnapListSortOptionController> All =
    [
        new SnapListGotTimeSortController(), new SnapListRaritySortController(), new SnapListLevelSortController(), new SnapListCharacterIdSortController(),
        new SnapListElementSortController(), new SnapListHpSortController(), new SnapListAtkSortController(), new SnapListDefSortController(),
    ];
}

static class SnapListComparator
{
    /// <summary>
    /// Time counts in whole seconds: cards gained 0.2 and 0.9 seconds into the same second are
    /// equal here, and the next comparator of the chain decides.
    /// </summary>
    public static readonly ListComparator<UserCharacterCard>
        GotTimeComparator = new(card => card.GotTime.Ticks / TimeSpan.TicksPerSecond),
        RarityComparator = new(card => card.CharacterCard.Rarity),
        LevelComparator = new(card => card.Level),
        CharacterCardIdComparator = new(card => card.CharacterCardId),
        ElementComparator = new(card => (long)card.CharacterCard.ElementType),
        HpComparator = new(card => card.Performance.Hp),
        AtkComparator = new(card => card.Performance.Atk),
        DefComparator = new(card => card.Performance.Def);
}

/// <summary>
/// Oldest first; with SortOrder.Asc the whole result is turned round, tie-breaks included, so the
/// newest leads.
/// </summary>
public sealed class SnapListGotTimeSortController() : SnapListSortOptionController("入手順", GotTimeComparator.Asc, CharacterCardIdComparator.Asc,
    RarityComparator.Desc, ElementComparator.Asc, LevelComparator.Desc);
public sealed class SnapListRaritySortController() : SnapListSortOptionController("レアリティ", RarityComparator.Desc, LevelComparator.Desc, ElementComparator.Asc,
    CharacterCardIdComparator.Asc, GotTimeComparator.Asc);
public sealed class SnapListLevelSortController() : SnapListSortOptionController("LV順", LevelComparator.Desc, RarityComparator.Desc, ElementComparator.Asc,
    CharacterCardIdComparator.Asc, GotTimeComparator.Asc);
public sealed class SnapListCharacterIdSortController() : SnapListSortOptionController("キャラ順", CharacterCardIdComparator.Asc, RarityComparator.Desc,
    ElementComparator.Asc, LevelComparator.Desc, GotTimeComparator.Asc);
public sealed class SnapListElementSortController() : SnapListSortOptionController("属性順", ElementComparator.Asc, RarityComparator.Desc,
    CharacterCardIdComparator.Asc, LevelComparator.Desc, GotTimeComparator.Asc);
/// <summary>
/// Two cards with 500 HP go by rarity, so four stars stand before three.
/// </summary>
public sealed class SnapListHpSortController() : SnapListSortOptionController("HP順", HpComparator.Desc, RarityComparator.Desc, ElementComparator.Asc,
    CharacterCardIdComparator.Asc, LevelComparator.Desc, GotTimeComparator.Asc);
public sealed class SnapListAtkSortController() : SnapListSortOptionController("攻撃順", AtkComparator.Desc, RarityComparator.Desc, ElementComparator.Asc,
    CharacterCardIdComparator.Asc, LevelComparator.Desc, GotTimeComparator.Asc);
public sealed class SnapListDefSortController() : SnapListSortOptionController("防御順", DefComparator.Desc, RarityComparator.Desc, ElementComparator.Asc,
    CharacterCardIdComparator.Asc, LevelComparator.Desc, GotTimeComparator.Asc);
