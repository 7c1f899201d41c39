/*
 * Answers the requests that make a card stronger. Each handler finds the card among the player's
 * own, takes the price through Belongings and stores the changed card row. Enhance and RaiseSkills
 * share one address and are told apart by a field. Evolve and Awaken both look up a recipe, let
 * Pay check it and take the gold, and let Use take the materials. The step rises only afterwards,
 * because the recipe is sought by the old one.
 */
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Growing cards: experience, skills, evolution, awakening.</summary>
static class Cards
{
    const int bestCommonRarity = 3;
    /// <summary>The items that raise skills: of common cards, and of rarer ones.</summary>
    const long smallSkillItem = 40001, greatSkillItem = 40002;

    public static void Map(Routes routes)
    {
        routes.Post("/users/@me/cards/{card}/enhancement", call => call.Has("skillLevelUpItemId") ? RaiseSkills(call) : Enhance(call));
        routes.Post("/users/@me/cards/{card}/evolution", Evolve);
        routes.Post("/users/@me/cards/{card}/awakening", Awaken);
    }

    static EnhancementAPIFormat Enhance(PlayerCall call)
    {
        var card = call.Mine<UserCharacterCard>("card");
        var rarity = call.Master.Get<CharacterCard>(card.CharacterCardId).Rarity;
        // The levels open to the card; evolving opens more. The code below takes the last entry as
        // the highest, so the master must list levels in rising order.
        var levels = call.Master.All<CharacterCardLevel>().Where(level => level.Rarity == rarity && level.EvolutionStep <= card.EvolutionStep).ToList();
        Demand(card.Level < levels[^1].Level);

        var belongings = new Belongings(call);
        // Experience beyond the last open level is lost: 900 plus items worth 300 against a limit
        // of 1000 gives 1000.
        card.Exp = Math.Min(card.Exp + belongings.Use(Items.Kind.Type.Enhancement, "enhancementItem"), levels[^1].Exp);
        // Several levels can be gained at once. If levels 1, 2 and 3 begin at 0, 100 and 250, then
        // 260 experience makes level 3.
        card.Level = levels.Last(level => level.Exp <= card.Exp).Level;
        call.Db.Update(card);
        Tallies.Note(call, Mission.Kind.CharacterCardEnhancedCount);
        return new()
        {
            userCharacterCard = card,
            userItems = belongings.Items,
            userTutorialStatus = Tutorials.Advance(call, UserTutorialStatuses.Kind.Type.Starter,
                UserTutorialStatuses.CheckPoint.Type.EnhancementSelected, UserTutorialStatuses.CheckPoint.Type.EnhancementFinished),
        };
    }

    /// <summary>Each item raises one of the skills that have room, whichever it is.</summary>
    static EnhancementAPIFormat RaiseSkills(PlayerCall call)
    {
        var card = call.Mine<UserCharacterCard>("card");
        var master = call.Master.Get<CharacterCard>(card.CharacterCardId);
        var belongings = new Belongings(call);
        var item = call.Mine<UserItem>("skillLevelUpItemId");
        Demand(item.ItemId == (master.Rarity > bestCommonRarity ? greatSkillItem : smallSkillItem));
        var amount = call.Amount("skillLevelUpItemAmount");
        call.Believes("skillLevelUpItemStock", item.ItemCount);
        belongings.Use(item.ItemId, amount);

        var levels = new[] { card.SkillLevel1, card.SkillLevel2, card.SkillLevel3 };
        // The highest level that the master knows for each skill. A skill without levels gets 0
        // and so never has room, as cards start with 1.
        var most = new[] { master.SkillId1, master.SkillId2, master.SkillId3 }
            .Select(skill => call.Master.All<SkillLevel>().Where(level => level.SkillId == skill).Select(level => level.Level).DefaultIfEmpty(0).Max()).ToArray();
        for (; amount > 0; amount--)
        {
            // Asked anew for each item, since a skill may fill up on the way. At 9, 10 and 10 of
            // 10, the first item raises the first skill, and a second item gets the request
            // refused.
            var open = Enumerable.Range(0, levels.Length).Where(skill => levels[skill] < most[skill]).ToList();
            Demand(open.Count > 0);
            levels[open[RandomUtils.Range(open.Count - 1)]]++;
        }
        (card.SkillLevel1, card.SkillLevel2, card.SkillLevel3) = (levels[0], levels[1], levels[2]);
        call.Db.Update(card);
        return new() { userCharacterCard = card, userItems = belongings.Items };
    }

    static EvolutionAPIFormat Evolve(PlayerCall call)
    {
        var card = call.Mine<UserCharacterCard>("card");
        var master = call.Master.Get<CharacterCard>(card.CharacterCardId);
        Demand(card.EvolutionStep < CharacterCard.MaxEvolutionStep);
        // A card's own recipes are kept by the step it leaves, the common ones by the step it
        // reaches. For a card at step 0 this seeks 0 here and 1 below.
        var own = call.Master.All<CharacterCardEvolutionRecipe>().Find(recipe => recipe.CharacterCardId == master.Id && recipe.EvolutionStep == card.EvolutionStep);
        var common = call.Master.All<CommonEvolutionRecipe>()
            .Find(recipe => recipe.Rarity == master.Rarity && recipe.Element == master.Element && recipe.EvolutionStep == card.EvolutionStep + 1);
        var belongings = new Belongings(call);
        // Pay runs once, before the first material is taken. That one is read from itemIds[0],
        // itemAmounts[0] and itemStocks[0], so the client must follow the order of the recipe,
        // without its empty places.
        foreach (var (i, material) in Pay(call, own, common).Index()) Use(call, belongings, material, $"s[{i}]");

        card.EvolutionStep++;
        call.Db.Update(card);
        Tallies.Note(call, Mission.Kind.CharacterCardEvolvedCount);
        return new() { user = call.User, userCharacterCard = card, userItems = belongings.Items };
    }

    static AwakeningAPIFormat Awaken(PlayerCall call)
    {
        var card = call.Mine<UserCharacterCard>("card");
        var master = call.Master.Get<CharacterCard>(card.CharacterCardId);
        // Each awakening stands for one passive skill, so a card with two of them can awaken
        // twice. Rarity 1 never awakens.
        Demand(master.Rarity > 1 && card.AwakeningStep < PassiveSkills(master).Count);
        var own = call.Master.All<CharacterCardAwakeningRecipe>().Find(recipe => recipe.CharacterCardId == master.Id && recipe.AwakeningStep == card.AwakeningStep);
        var common = call.Master.All<CommonAwakeningRecipe>().Find(recipe => recipe.Rarity == master.Rarity && recipe.AwakeningStep == card.AwakeningStep + 1);
        var belongings = new Belongings(call);
        // One of the materials is enough; the player chooses.
        var chosen = call.Mine<UserItem>("itemId").ItemId;
        // Find gives a material with id 0 when the chosen item isn't in the recipe, and Use then
        // refuses because the ids differ.
        Use(call, belongings, Pay(call, own, common).Find(material => material.Id == chosen), "");

        card.AwakeningStep++;
        call.Db.Update(card);
        Tallies.Note(call, Mission.Kind.CharacterCardAwakenedCount);
        // The list can't be empty, as Use has just changed one item.
        return new() { user = call.User, userCharacterCard = card, userItem = belongings.Items[0] };
    }

    /// <summary>In the order in which they awaken.</summary>
    public static List<long> PassiveSkills(CharacterCard card) =>
        [.. new[] { card.PassiveSkillId1, card.PassiveSkillId2, card.PassiveSkillId3, card.PassiveSkillId4 }.Where(id => id != 0)];

    /// <summary>A card's own recipe wins over the common one. Takes its gold and answers its materials.</summary>
    static List<(long Id, int Count)> Pay(PlayerCall call, RecipeEntity? own, RecipeEntity? common)
    {
        var recipe = (own ?? common).OrRefuse();
        Demand(call.Text("recipeKind") == (own is null ? "common" : "card") && call.Number("recipeId") == recipe.Id);
        // Price and stock must both be compared before the payment, which changes the player's
        // gold.
        call.Believes("gold", recipe.Gold);
        call.Believes("goldStock", call.Player.Gold);
        call.Player.PayGold(recipe.Gold);
        return
        [
            .. new[] { (recipe.ItemId1, recipe.ItemCount1), (recipe.ItemId2, recipe.ItemCount2), (recipe.ItemId3, recipe.ItemCount3),
                (recipe.ItemId4, recipe.ItemCount4), (recipe.ItemId5, recipe.ItemCount5) }
                .Where(((long Id, int) material) => material.Id != 0),
        ];
    }

    /// <summary>The fields that name the material's row, amount and stock end with `number`.</summary>
    static void Use(PlayerCall call, Belongings belongings, (long Id, int Count) material, string number)
    {
        var item = call.Mine<UserItem>("itemId" + number);
        Demand(item.ItemId == material.Id);
        call.Believes("itemAmount" + number, material.Count);
        call.Believes("itemStock" + number, item.ItemCount);
        belongings.Use(item.ItemId, material.Count);
    }
}
