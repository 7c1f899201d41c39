/*
 * Defines the consumable items and finds them by kind, which the table stores as the text of an
 * enum member's name.
 */
namespace Tessin;

/// <summary>A consumable item.</summary>
public sealed class Item : KeyedEntity
{
    /// <summary>
    /// Parsed from Kind at the first read; setting Kind later doesn't change it.
    /// </summary>
    [NonSerialized] Items.Kind.Type? kindEnum;

    public string Kind { get; set; } = "";
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int Rarity { get; set; }
    public long Value { get; set; }
    /// <summary>Smaller ones come first in lists.</summary>
    public int DisplayPriority { get; set; }

    public Items.Kind.Type KindEnum => kindEnum ??= Items.Kind.GetType(Kind);
}

public sealed class Items : DBDaoBase<Item>
{
    /// <summary>The largest count that an item cell shows.</summary>
    public const int DisplayableItemMax = 999;

    public List<Item> FindByKindType(Kind.Type kind) => FindBy("Kind = ?", kind.ToString());

    public static class Kind
    {
        /// <summary>
        /// Member names are compared with the Kind column, so renaming one requires changing the
        /// data as well.
        /// </summary>
        public enum Type { Enhancement, Evolution, Awakening, SkillLevelUp, StaminaRecovery, ArenaTicket, Ticket }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }
}
