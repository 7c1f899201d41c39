/*
 * Each test takes one way of growing, does it through its service and compares device and server
 * with AgreesWithServer, after refusals as well as after successes. Alter writes to the server
 * alone, so Download has to come before the device can use or be compared with the new values.
 * Objects found earlier may be out of date once a service has answered, and are therefore looked
 * up again through Item, Card and Heroine. Those three go by the master data's id, while the
 * services are mostly given the Id of the player's own copy.
 */
namespace Tessin.Server.Tests;

/// <summary>Teams, cards and accessories.</summary>
public class GrowthServicesTests : ServiceTest
{
    /// <summary>
    /// This is a CharacterCardId for Card(), not the Id of the player's own copy that the services
    /// expect.
    /// </summary>
    const long leader = 101;

    /// <summary>
    /// Null when the player has no such item, in spite of the exclamation mark. The awakening test
    /// relies on that to find a material she holds.
    /// </summary>
    static UserItem Item(long id) => Get<UserItems>().FindAll().Find(item => item.ItemId == id)!;
    static UserCharacterCard Card(long id) => Get<UserCharacterCards>().FindAll().Find(card => card.CharacterCardId == id)!;
    static UserCharacter Heroine(long id) => Get<UserCharacters>().FindAll().Find(heroine => heroine.CharacterId == id)!;

    [Fact]
    public void Teams_change_as_a_whole_or_not_at_all()
    {
        var team = Get<UserTeamMembers>().FindByTeamNo(1);
        (team[0].MainUserCharacterCardId, team[1].MainUserCharacterCardId) = (team[1].MainUserCharacterCardId, team[0].MainUserCharacterCardId);
        // The whole team goes in one request. Sent one by one, the swapped members would for a
        // moment both have the same leader, which is refused further down.
        Do(done => Get<TeamEditService>().Edit(team, done));
        AgreesWithServer();

        // Nobody may lead two members, and the first team needs a leader.
        team[1].MainUserCharacterCardId = team[0].MainUserCharacterCardId;
        Assert.Contains("invalid_request", Refused(done => Get<TeamEditService>().Edit(team, done)));
        team[0].MainUserCharacterCardId = 0;
        Assert.Contains("invalid_request", Refused(done => Get<TeamEditService>().Edit(team, done)));
        // Nor can a card stand in two places.
        team = Get<UserTeamMembers>().FindByTeamNo(1);
        team[0].SubUserCharacterCardId1 = team[1].MainUserCharacterCardId;
        // Changes the server alone. The Download below is needed before the comparison, or SubSlot
        // would differ on the two sides.
        Alter("UPDATE UserCharacter SET SubSlot = 3");
        Assert.Contains("invalid_request", Refused(done => Get<TeamEditService>().Edit(team, done)));
        Download();
        AgreesWithServer();
    }

    [Fact]
    public void Cards_grow()
    {
        var (growing, evolving) = (Get<EnhancementService>(), Get<EvolutionService>());
        var card = Do<UserCharacterCard>(done => growing.Enhancement(Card(leader).Id, [Item(10001)], [3], done));
        // Three pieces bring 300, so each is worth 100 Exp. The returned card and the stored one
        // must both show it.
        Assert.Equal((300, 300), (card.Exp, Card(leader).Exp));
        Do<UserCharacterCard>(done => growing.SkillLevelUp(card.Id, Item(40001), 1, done));

        // Gold is noted before the evolution, because the price can be checked only against what
        // she had then.
        var (recipe, gold) = (Get<CommonEvolutionRecipes>().FindByUserCharacterCard(card), Player.Gold);
        // One held item for each material, in the recipe's order.
        List<UserItem> items = [.. recipe.Materials.Select(material => Item(material.Item.Id))];
        Do<UserCharacterCard>(done => evolving.Evolution(card.Id, EvolutionAPIRequest.RecipeKind.Common, recipe, items, done));
        Assert.Equal((1, gold - recipe.Gold), (Card(leader).EvolutionStep, Player.Gold));
        AgreesWithServer();

        // The step is done: its recipe is no longer the card's. Without gold the next one brings nothing, either.
        Assert.Contains("invalid_request", Refused(done => evolving.Evolution(card.Id, EvolutionAPIRequest.RecipeKind.Common, recipe, items, _ => done())));
        Alter("UPDATE Player SET Gold = 0");
        // With 99 of each item the materials cannot be what is missing, so the lack of gold is the
        // reason left for a refusal.
        Alter("UPDATE UserItem SET ItemCount = 99");
        Download();
        card = Card(leader);
        // The recipe depends on the card's step, so the card has to be read again first. With the
        // old card this would be the recipe that is already used up.
        recipe = Get<CommonEvolutionRecipes>().FindByUserCharacterCard(card);
        items = [.. recipe.Materials.Select(material => Item(material.Item.Id))];
        // The words do not matter here, just that it is refused. The comparison afterwards shows
        // that no material was taken.
        Refused(done => evolving.Evolution(card.Id, EvolutionAPIRequest.RecipeKind.Common, recipe, items, _ => done()));
        AgreesWithServer();
    }

    [Fact]
    public void One_material_awakens_a_card()
    {
        Alter("UPDATE UserCharacterCard SET CharacterCardId = 103 WHERE CharacterCardId = 101");
        Alter("UPDATE UserItem SET ItemCount = 9");
        Download();
        var recipe = Get<CharacterCardAwakeningRecipes>().FindByUserCharacterCard(Card(103)).Get();
        // The materials of an awakening are alternatives, and one of them is enough. Item is null
        // for those she does not hold, so the first one she has is taken.
        var material = recipe.Materials.First(material => Item(material.Item.Id) != null);
        var held = Item(material.Item.Id);
        Do<UserCharacterCard>(done => Get<AwakeningService>().Awakening(Card(103).Id, AwakeningAPIRequest.RecipeKind.Card, recipe, material, held, done));
        // From 9 held pieces, a material that costs 2 would leave 7.
        Assert.Equal((1, held.ItemCount - material.Count), (Card(103).AwakeningStep, Item(held.ItemId).ItemCount));
        AgreesWithServer();
    }

    [Fact]
    public void Accessories_are_worn_raised_and_sold()
    {
        var goods = Get<UserAccessories>().FindAll();
        var health = goods.Find(one => one.AccessoryId == 1)!;
        // Both heroines put on the same accessory, one after the other. It exists once, so it
        // moves to the second and leaves 0 in the first one's slot, on the device too.
        foreach (var id in (long[])[1, 4])
        {
            var heroine = Heroine(id);
            heroine.UserAccessoryId2 = health.Id;
            Do(done => new AccessoryEquipmentService().Equipment(heroine, done));
        }
        Assert.Equal((0, health.Id), (Heroine(1).UserAccessoryId2, Heroine(4).UserAccessoryId2));
        Do(done => new AccessoryEnhancementService().Enhancement(health.Id, true, health.EnhancementGoldToMaxLevel, Player.Gold, done));
        // Enhancement's result is not handed to the caller, so the accessory is read again. Sell
        // below uses this newer one, whose level decides the price.
        health = Get<UserAccessories>().FindById(health.Id).Get();
        Assert.True(health.IsMaxLevel);

        void Sell(Action done) => new AccessorySellService().Sell([health], health.CurrentLevel.SellGold, Player.Gold, done);
        // Heroine 4 still wears it, and what is worn cannot be sold. After the reset the very same
        // call succeeds.
        Assert.Contains("invalid_request", Refused(Sell));
        AgreesWithServer();
        Do(Get<AccessoryResetService>().Reset);
        Do(Sell);
        Assert.Equal(goods.Count - 1, Get<UserAccessories>().Count());
        AgreesWithServer();
    }

    [Fact]
    public void Love_opens_one_cell_after_the_other()
    {
        Alter("UPDATE UserCharacter SET LoveLevel = 3, LoveExp = 1000 WHERE CharacterId = 1");
        Download();
        var tree = Get<GrowthService>();
        // Love level 3 leaves two cells to open. The count must read 2, then 1, and nothing may be
        // left after the loop.
        for (var left = 2; left > 0; left--)
        {
            Assert.Equal(left, tree.GetUnlockableCount(Heroine(1)));
            var infos = tree.CreateUserGrowthTreeCellStatusInfoList(Heroine(1));
            // Takes a cell that is still locked and whose own id is among the next ones for its
            // path depth and kind. A cell further along would be out of turn.
            var next = infos.Find(info => !info.isUnlocked
                && GrowthService.GetNextUnlockableCellId(infos, info.growthTreePath.PathDepth, info.growthTreeCell.GrowthKindValue).Exists(id => id == info.growthTreeCell.Id))!;
            Do(done => tree.Unlock(Heroine(1), next.growthTreeCell.Id, done));
            AgreesWithServer();
        }
        Assert.False(tree.HasUnlockableCount(Heroine(1)));
        // With nothing left to unlock, even a cell that exists is refused, and the tree stays as
        // it was on both sides.
        Assert.Contains("invalid_request", Refused(done => tree.Unlock(Heroine(1), Get<GrowthTreeCells>().FindAll()[^1].Id, done)));
        AgreesWithServer();
    }
}
