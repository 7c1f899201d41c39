/*
 * Accessories are levelled up with gold, sold, and put on heroines. What a heroine wears is stored
 * as six accessory ids on her own row, with 0 for an empty slot, and Wear writes all six for both
 * Equip and Reset. Sell reads the same slots to refuse accessories in use. Enhance and Sell take
 * their prices from Levels, the level table for the accessory's rarity.
 */
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>The accessories that heroines wear.</summary>
static class Goods
{
    const int mostSold = 10;

    public static void Map(Routes routes)
    {
        routes.Post("/users/@me/accessories/{accessory}/enhancement", Enhance);
        routes.Post("/users/@me/accessories/sell", Sell);
        routes.Post("/users/@me/characters/{heroine}/accessories/equipment", Equip);
        routes.Post("/users/@me/characters/accessories/reset", Reset);
    }

    /// <summary>
    /// Keeps the order of the master table. Enhance relies on that order rising by level and
    /// experience, as it takes the first row ahead and the last row reached.
    /// </summary>
    static List<AccessoryLevel> Levels(PlayerCall call, UserAccessory accessory)
    {
        var rarity = call.Master.Get<Accessory>(accessory.AccessoryId).Rarity;
        return [.. call.Master.All<AccessoryLevel>().Where(level => level.Rarity == rarity)];
    }

    /// <summary>Either one point of experience or all that are missing, at each level's price.</summary>
    static AccessoryEnhancementAPIFormat Enhance(PlayerCall call)
    {
        var accessory = call.Mine<UserAccessory>("accessory");
        var levels = Levels(call, accessory);
        var ahead = levels.Where(level => level.Level > accessory.Level).ToList();
        // Nothing is ahead at the highest level, so the request is refused.
        Demand(ahead.Count > 0);

        // A single step costs the next level's price for one point. It need not bring a level,
        // which is looked up afterwards as the last row whose Exp is reached.
        var (price, exp) = ((long)ahead[0].EnhancementGold, accessory.Exp + 1);
        if (call.Flag("isBulkEnhancement"))
        {
            (price, exp) = (0, accessory.Exp);
            // Exp in the table is a running total, so each level charges for the points between it
            // and the one before. From 3 points, with levels at 5 (100 gold) and 9 (200 gold),
            // that is 2 * 100 + 4 * 200 = 1000.
            foreach (var level in ahead)
            {
                price += level.EnhancementGold * (level.Exp - exp);
                exp = level.Exp;
            }
        }
        call.Believes("gold", price);
        // Uses the gold from before the payment, so it has to stay above PayGold.
        call.Believes("goldStock", call.Player.Gold);
        call.Player.PayGold(price);
        (accessory.Exp, accessory.Level) = (exp, levels.Last(level => level.Exp <= exp).Level);
        call.Db.Update(accessory);
        return new() { user = call.User, userAccessory = accessory };
    }

    static AccessorySellAPIFormat Sell(PlayerCall call)
    {
        var sold = call.MineAll<UserAccessory>("userAccessoryIds");
        Demand(sold.Count <= mostSold);
        // Selling a worn accessory would leave its id in a heroine's slot.
        var worn = call.Mine<UserCharacter>().SelectMany(heroine => heroine.UserAccessoryIds).ToHashSet();
        Demand(!sold.Exists(accessory => worn.Contains(accessory.Id)));
        var price = sold.Sum(accessory => (long)Levels(call, accessory).Find(level => level.Level == accessory.Level)!.SellGold);
        call.Believes("gold", price);
        call.Believes("goldStock", call.Player.Gold);
        sold.ForEach(accessory => call.Db.Delete(accessory));
        call.Player.Gold += price;
        return new() { user = call.User };
    }

    /// <summary>What another heroine wore she hands over.</summary>
    static AccessoryEquipmentFormat Equip(PlayerCall call)
    {
        var heroine = call.Mine<UserCharacter>("heroine");
        var worn = call.Numbers("userAccessoryIds");
        // One entry is needed for every slot, empty ones included, as Wear reads them by position.
        Demand(worn.Count == (int)UserCharacters.AccessorySlot.Max);
        var used = worn.Where(id => id != 0).ToList();
        // The same accessory cannot fill two slots; zeros may repeat.
        Demand(used.Distinct().Count() == used.Count);
        for (var slot = 0; slot < worn.Count; slot++)
        {
            if (worn[slot] == 0) continue;
            var accessory = call.Master.Get<Accessory>(call.Mine<UserAccessory>(worn[slot]).AccessoryId);
            // Two slots each for health, attack and defence.
            Demand(accessory.MainParameterType == (Parameters.Type)(slot / 2));
        }

        // The heroine herself is left out because her six slots are replaced as a whole below.
        // Others lose just the ids that move: 7 taken from 5, 7, 0 leaves 5, 0, 0.
        var changed = call.Mine<UserCharacter>().Where(other => other.Id != heroine.Id && other.UserAccessoryIds.Exists(used.Contains)).ToList();
        foreach (var other in changed) Wear(call, other, [.. other.UserAccessoryIds.Select(id => used.Contains(id) ? 0 : id)]);
        Wear(call, heroine, worn);
        return new() { userCharacters = [heroine, .. changed] };
    }

    static AccessoryEquipmentFormat Reset(PlayerCall call)
    {
        // Heroines who wear nothing are neither written nor returned.
        var changed = call.Mine<UserCharacter>().Where(heroine => heroine.UserAccessoryIds.Exists(id => id != 0)).ToList();
        foreach (var heroine in changed) Wear(call, heroine, new long[(int)UserCharacters.AccessorySlot.Max]);
        return new() { userCharacters = changed };
    }

    static void Wear(PlayerCall call, UserCharacter heroine, IReadOnlyList<long> ids)
    {
        (heroine.UserAccessoryId1, heroine.UserAccessoryId2, heroine.UserAccessoryId3) = (ids[0], ids[1], ids[2]);
        (heroine.UserAccessoryId4, heroine.UserAccessoryId5, heroine.UserAccessoryId6) = (ids[3], ids[4], ids[5]);
        call.Db.Update(heroine);
    }
}
