/*
 * Holds the costs of evolving and awakening cards and finds the recipe that fits a player's card.
 * Some recipes are written for one card and matched on its id and present step; the common ones
 * are matched on rarity and the step to be reached, for evolution on the element as well. All four
 * kinds share the item and gold columns of the base class, which turns the item columns into a
 * list. A missing recipe gives an empty Option, except for common evolution, where it throws.
 */
namespace Tessin;

/// <summary>What it costs to evolve or awaken a card: one to five materials, and gold.</summary>
public abstract class RecipeEntity : KeyedEntity
{
    public readonly record struct Material(Item Item, int Count);

    public long ItemId1 { get; set; }
    public int ItemCount1 { get; set; }
    public long ItemId2 { get; set; }
    public int ItemCount2 { get; set; }
    public long ItemId3 { get; set; }
    public int ItemCount3 { get; set; }
    public long ItemId4 { get; set; }
    public int ItemCount4 { get; set; }
    public long ItemId5 { get; set; }
    public int ItemCount5 { get; set; }
    public long Gold { get; set; }

    /// <summary>
    /// The first slot is looked up whatever its id, the later four only with an id above 0, so gaps
    /// close up: ids 7, 0, 9, 0, 0 give two materials, 7 and 9. An unknown id throws. The list is
    /// built once, so columns changed afterwards don't show in it.
    /// </summary>
    public List<Material> Materials => field ??=
        new[] { (ItemId1, ItemCount1), (ItemId2, ItemCount2), (ItemId3, ItemCount3), (ItemId4, ItemCount4), (ItemId5, ItemCount5) }
            .Where(((long Id, int Count) material, int index) => index == 0 || material.Id > 0)
            .Select(((long Id, int Count) material) =>
                new Material(ApplicationComponentManager.Get<Items>().FindById(material.Id).GetOrException(), material.Count))
            .ToList();
}

/// <summary>Evolves one certain card that stands at the given step.</summary>
public sealed class CharacterCardEvolutionRecipe : RecipeEntity
{
    public long CharacterCardId { get; set; }
    public int EvolutionStep { get; set; }
}

public sealed class CharacterCardEvolutionRecipes : DBDaoBase<CharacterCardEvolutionRecipe>
{
    /// <summary>
    /// Matches the step as it stands, without the + 1 of the common tables.
    /// </summary>
    public Option<CharacterCardEvolutionRecipe> FindByUserCharacterCard(UserCharacterCard userCharacterCard) =>
        SelectFirst("WHERE CharacterCardId = ? AND EvolutionStep = ?",
            userCharacterCard.CharacterCardId, userCharacterCard.EvolutionStep);
}

/// <summary>Awakens one certain card that stands at the given step.</summary>
public sealed class CharacterCardAwakeningRecipe : RecipeEntity
{
    public long CharacterCardId { get; set; }
    public int AwakeningStep { get; set; }
}

public sealed class CharacterCardAwakeningRecipes : DBDaoBase<CharacterCardAwakeningRecipe>
{
    public Option<CharacterCardAwakeningRecipe> FindByUserCharacterCard(UserCharacterCard userCharacterCard) =>
        SelectFirst("WHERE CharacterCardId = ? AND AwakeningStep = ?",
            userCharacterCard.CharacterCardId, userCharacterCard.AwakeningStep);
}

/// <summary>Evolves any card of a rarity and element TO the given step.</summary>
public sealed class CommonEvolutionRecipe : RecipeEntity
{
    public int Rarity { get; set; }
    public string Element { get; set; } = "";
    public int EvolutionStep { get; set; }

    public Elements.Type ElementType => Elements.GetType(Element);
}

public sealed class CommonEvolutionRecipes : DBDaoBase<CommonEvolutionRecipe>
{
    public CommonEvolutionRecipe FindByUserCharacterCard(UserCharacterCard userCharacterCard)
    {
        var (rarity, element) = (userCharacterCard.CharacterCard.Rarity, userCharacterCard.CharacterCard.Element);
        var step = userCharacterCard.EvolutionStep;
        // The rows name the step reached, so a card at step 2 takes the row with 3.
        return SelectFirst("WHERE Rarity = ? AND Element = ? AND EvolutionStep = ?", rarity, element, step + 1)
            .GetOrException(new InvalidOperationException(
                $"CommonEvolutionRecipe master not found. Rarity={rarity}, Element={element}, EvolutionStep={step}"));
    }
}

/// <summary>Awakens any card of a rarity TO the given step.</summary>
public sealed class CommonAwakeningRecipe : RecipeEntity
{
    public int Rarity { get; set; }
    public int AwakeningStep { get; set; }
}

public sealed class CommonAwakeningRecipes : DBDaoBase<CommonAwakeningRecipe>
{
    /// <summary>
    /// A card at step 0 takes the row with 1. The element plays no part here.
    /// </summary>
    public Option<CommonAwakeningRecipe> FindByUserCharacterCard(UserCharacterCard userCharacterCard) =>
        SelectFirst("WHERE Rarity = ? AND AwakeningStep = ?",
            userCharacterCard.CharacterCard.Rarity, userCharacterCard.AwakeningStep + 1);
}
