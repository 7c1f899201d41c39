/*
 * Covers accessories, stock, recipes and new-costume marks. The tests fill master tables with
 * small rows and then ask a user-owned row or a table object, which joins the master rows by id,
 * rarity, element or step. Several expectations pin down details that callers rely on, such as the
 * sorting of a list passed in, the step a recipe is matched by and the layout of the mark ids.
 */
namespace Tessin.Tests;

public class GoodsTests : RowTest
{
    /// <summary>
    /// Exp is the total needed to reach a level, and EnhancementGold is the price of one point on
    /// the way to that level, not from it.
    /// </summary>
    static readonly AccessoryLevel[] curve =
    [
        new() { Id = 1, Rarity = 1, Level = 1 },
        new() { Id = 2, Rarity = 1, Level = 2, Exp = 100, EnhancementGold = 2 },
        new() { Id = 3, Rarity = 1, Level = 3, Exp = 250, EnhancementGold = 3 },
    ];

    /// <summary>
    /// Ten steps lead from level 1 to 11, so level 6 is halfway: 100 + 50 and 0 + 5. MinSub is left
    /// out and counts as 0.
    /// </summary>
    [Theory]
    [InlineData(1, 100, 0)]
    [InlineData(2, 110, 1)]
    [InlineData(6, 150, 5)]
    [InlineData(11, 200, 10)]
    public void An_accessorys_bonus_grows_to_its_top_level(int level, int main, int sub)
    {
        Fill(new AccessoryLevels(), new AccessoryLevel { Id = 1, Rarity = 1, Level = 11 });
        // The lower-case "luk" still has to land in Luk, so parameter names are matched without
        // regard to case.
        var accessory = new Accessory { Rarity = 1, MainParameter = "Atk", MinMain = 100, MaxMain = 200, SubParameter = "luk", MaxSub = 10 };

        Assert.Equal((main, sub), (accessory.GetMainParameterValue(level), accessory.GetSubParameterValue(level)));
        var stats = accessory.GetPerformance(level);
        Assert.Equal((0, main, 0, 0, sub), (stats.Hp, stats.Atk, stats.Def, stats.Spd, stats.Luk));
    }

    /// <summary>
    /// From level 1 with 40 points, 60 points at 2 gold and 150 points at 3 gold make 120 + 450 =
    /// 570. At the top level nothing is left to pay.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 650)]
    [InlineData(1, 40, 570)]
    [InlineData(2, 100, 450)]
    [InlineData(3, 250, 0)]
    public void The_way_to_the_top_level_costs_gold_for_each_missing_point(int level, long exp, long gold)
    {
        Fill(new AccessoryLevels(), curve);
        Fill(new Accessories(), new Accessory { Id = 5, Rarity = 1, MainParameter = "Hp" });
        var owned = new UserAccessory { AccessoryId = 5, Level = level, Exp = exp };

        Assert.Equal(gold, owned.EnhancementGoldToMaxLevel);
        // At the top level the next level is the top level itself, so callers get a row there too.
        Assert.Equal(Math.Min(level + 1, 3), owned.NextLevel.Level);
        Assert.Equal(level == 3, owned.IsMaxLevel);
    }

    [Fact]
    public void Gold_beyond_32_bits_stays_a_price()
    {
        // 3,000,000 points at 1000 gold are 3,000,000,000, above the int maximum of 2,147,483,647,
        // so the product must be computed as a long.
        Fill(new AccessoryLevels(), curve[0], new AccessoryLevel { Id = 2, Rarity = 1, Level = 2, Exp = 3_000_000, EnhancementGold = 1000 });
        Fill(new Accessories(), new Accessory { Id = 5, Rarity = 1 });
        Assert.Equal(3_000_000_000, new UserAccessory { AccessoryId = 5, Level = 1 }.EnhancementGoldToMaxLevel);
    }

    [Fact]
    public void The_heroine_who_likes_an_accessory_gains_more_by_it()
    {
        Fill(new Accessories(), new Accessory { Id = 5, MinMain = 30, LikingAdditionalRate = 15, LikerCharacterId = 4 });
        var owned = new UserAccessory { AccessoryId = 5, Level = 1 };
        // The argument is the heroine's id. Heroine 4 likes the accessory and gets 30 × 1.15 =
        // 34.5, cut to 34; heroine 3 gets the plain 30.
        Assert.Equal((34, 30), (owned.GetMainParameterValue(4), owned.GetMainParameterValue(3)));
    }

    [Fact]
    public void Looking_up_stock_sorts_the_callers_items()
    {
        var stock = new UserItems();
        Fill(stock, [.. new[] { 11, 12, 13 }.Select(id => new UserItem { Id = id, ItemId = id, FirstGotTime = Day, LastGotTime = Day, LastConsumedTime = Day })]);
        List<Item> items = [new() { Id = 13, DisplayPriority = 5 }, new() { Id = 12, DisplayPriority = 1 }, new() { Id = 99, DisplayPriority = 3 }];

        Assert.Equal([12, 13], stock.FindByItems(items).Map(row => row.ItemId));
        // The caller's own list is reordered by DisplayPriority. Item 99 stays in it although no
        // stock row exists, so the list can be longer than the result and the two must not be
        // paired by index.
        Assert.Equal([12, 99, 13], items.Map(item => item.Id));
        Assert.Empty(stock.FindByItems([]));
    }

    [Fact]
    public void A_recipe_lists_the_materials_it_names()
    {
        Fill(new Items(), new Item { Id = 1 }, new Item { Id = 7 }, new Item { Id = 9 });
        // Slots with id 0 or -1 are skipped, and each count stays with its own slot: item 7 keeps
        // the 3 from slot 3 although it comes second in the result.
        var recipe = new CommonAwakeningRecipe { ItemId1 = 1, ItemCount1 = 2, ItemId3 = 7, ItemCount3 = 3, ItemId4 = -1, ItemId5 = 9, ItemCount5 = 4 };
        Assert.Equal([(1, 2), (7, 3), (9, 4)], recipe.Materials.Map(material => (material.Item.Id, material.Count)));
    }

    /// <summary>
    /// The card stands at evolution step 0 and awakening step 1. Its own recipes match those
    /// numbers directly, while the common ones are looked up one step higher, at 1 and 2.
    /// </summary>
    [Fact]
    public void A_cards_own_recipes_name_its_step_and_common_ones_the_next()
    {
        Fill(new CharacterCards(), new CharacterCard { Id = 10, Rarity = 3, Element = "Fire" });
        Fill(new CharacterCardEvolutionRecipes(), [.. Steps(step => new CharacterCardEvolutionRecipe { CharacterCardId = 10, EvolutionStep = step })]);
        Fill(new CharacterCardAwakeningRecipes(), [.. Steps(step => new CharacterCardAwakeningRecipe { CharacterCardId = 10, AwakeningStep = step })]);
        Fill(new CommonEvolutionRecipes(), [.. Steps(step => new CommonEvolutionRecipe { Rarity = 3, Element = "Fire", EvolutionStep = step })]);
        Fill(new CommonAwakeningRecipes(), [.. Steps(step => new CommonAwakeningRecipe { Rarity = 3, AwakeningStep = step })]);
        var card = new UserCharacterCard { CharacterCardId = 10, EvolutionStep = 0, AwakeningStep = 1 };

        Assert.Equal(0, new CharacterCardEvolutionRecipes().FindByUserCharacterCard(card).Get().EvolutionStep);
        Assert.Equal(1, new CharacterCardAwakeningRecipes().FindByUserCharacterCard(card).Get().AwakeningStep);
        Assert.Equal(1, new CommonEvolutionRecipes().FindByUserCharacterCard(card).EvolutionStep);
        Assert.Equal(2, new CommonAwakeningRecipes().FindByUserCharacterCard(card).Get().AwakeningStep);

        // Step 2 needs a common recipe for step 3, but the rows end at 2. The message reports the
        // card's own step, not the one that was searched for.
        card.EvolutionStep = 2;
        Assert.Equal("CommonEvolutionRecipe master not found. Rarity=3, Element=Fire, EvolutionStep=2",
            Assert.Throws<InvalidOperationException>(() => new CommonEvolutionRecipes().FindByUserCharacterCard(card)).Message);
    }

    /// <summary>Recipes for the steps 0 to 2.</summary>
    static IEnumerable<T> Steps<T>(Func<int, T> recipe) where T : RecipeEntity => Enumerable.Range(0, 3).Select(step =>
    {
        // Ids start at 1 and differ from row to row, while the steps themselves start at 0.
        var made = recipe(step);
        made.Id = step + 1;
        return made;
    });

    [Fact]
    public void New_costumes_are_marked_half_by_half()
    {
        var marks = new NewCharacterParts();
        // This table has to be created before the first mark is inserted.
        marks.CreateTable();
        Fill(new CharacterParts(),
            new CharacterPart { Id = 21, CharacterId = 4, ExistsHead = true, ExistsBody = true },
            new CharacterPart { Id = 22, CharacterId = 5, ExistsBody = true });

        // The result is the number of halves the costume has, not of rows added: the second call
        // for 21 returns 2 again but leaves no duplicates.
        Assert.Equal((2, 2, 1), (marks.InsertByCharacterPartId(21), marks.InsertByCharacterPartId(21), marks.InsertByCharacterPartId(22)));
        // A mark's id is the half (1 head, 2 body) times 10^14, plus the part id times 10, plus
        // the half again: the body of 22 gives 200000000000222.
        Assert.Equal([100000000000211, 200000000000212, 200000000000222], marks.FindAll().Map(mark => mark.Id));
        Assert.Equal((false, true), (marks.isNewPart(22, "head"), marks.isNewPart(22, "body")));

        marks.DeleteByCharacterPartId(21, "head");
        // One remaining half keeps both the costume and its heroine marked as new.
        Assert.True(marks.isNew(21) && marks.isNewByCharacterId(4));
        marks.DeleteByCharacterPartId(21, "body");
        Assert.False(marks.isNew(21) || marks.isNewByCharacterId(4));
        Assert.Throws<InvalidOperationException>(() => marks.InsertByCharacterPartId(23));
    }
}
