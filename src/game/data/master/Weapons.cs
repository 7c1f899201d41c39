/*
 * Builds weapons from a fixed list in code instead of a table: the id picks name and category, and
 * the category travels as text that Weapon turns back into the enum on first use.
 */
namespace Tessin;

/// <summary>What a heroine fights with.</summary>
public class Weapon
{
    public long Id { get; set; }
    public string Category { get; set; } = "";
    public string Name { get; set; } = "";

    Weapons.Category? category;

    public Weapons.Category CategoryEnum => category ??= Weapons.GetCategory(Category);
}

/// <summary>The twelve heroines' weapons, two of each category.</summary>
public class Weapons
{
    public enum Category { Sword = 1, Ax, Gun, Dagger, Craw, Sickle }

    public static Category GetCategory(string text) => Enum<Category>.Parse(text, true);

    /// <summary>
    /// Makes a new object on each call. Ids run from 1 to 12, and any other throws.
    /// </summary>
    public Weapon FindById(long id)
    {
        var (name, category) = id switch
        {
            1 or 10 => ("剣", Category.Sword),
            2 or 12 => ("斧", Category.Ax),
            3 or 8 => ("双銃", Category.Gun),
            4 or 11 => ("双剣", Category.Dagger),
            5 or 9 => ("爪", Category.Craw),
            6 or 7 => ("鎌", Category.Sickle),
            _ => throw new InvalidOperationException("this id is not found!"),
        };
        // ToString gives the member name, which GetCategory can read back.
        return new Weapon { Id = id, Name = name, Category = category.ToString() };
    }
}
