/*
 * Represents an accessory the player owns and works out from its level and experience what it
 * gives and what raising it costs. Master rows and derived values are fetched on first reading and
 * then kept, so they don't follow a later change of Level or Exp on the same object. The table
 * class can put in the master rows beforehand for a whole list.
 */
namespace Tessin;

/// <summary>An accessory the player owns.</summary>
public sealed class UserAccessory : KeyedEntity
{
    [NonSerialized] int? mainParameterValue;
    [NonSerialized] int? subParameterValue;
    [NonSerialized] long? enhancementGoldToMaxLevel;

    public long UserId { get; set; }
    public long AccessoryId { get; set; }
    public int Level { get; set; }
    public long Exp { get; set; }

    [field: NonSerialized]
    [Ignore] public Accessory Accessory { get => field ??= ApplicationComponentManager.Get<Accessories>().FindById(AccessoryId).GetOrException(); internal set; }

    public AccessoryLevel CurrentLevel => field ??= ApplicationComponentManager.Get<AccessoryLevels>().FindByUserAccessory(this, 0);
    public bool IsMaxLevel => CurrentLevel.Level == Accessory.MaxLevel.Level;
    /// <summary>
    /// At the highest level there is no next one, so the top level itself is returned.
    /// </summary>
    public AccessoryLevel NextLevel => field ??= IsMaxLevel
        ? Accessory.MaxLevel
        : ApplicationComponentManager.Get<AccessoryLevels>().FindByUserAccessory(this, 1);

    public int MainParameterValue => mainParameterValue ??= Accessory.GetMainParameterValue(Level);
    public int SubParameterValue => subParameterValue ??= Accessory.GetSubParameterValue(Level);
    public Performance Performance => field ??= Accessory.GetPerformance(Level);

    public long EnhancementGoldToMaxLevel => enhancementGoldToMaxLevel ??= SumGold();

    /// <summary>The main bonus as lists show it for a heroine; more for the one who likes the accessory.</summary>
    public int GetMainParameterValue(long characterId) => Accessory.LikerCharacterId == characterId
        ? MainParameterValue + MainParameterValue * Accessory.LikingAdditionalRate / 100
        : MainParameterValue;

    long SumGold()
    {
        // Starts from the present Exp, so points already gained aren't charged again.
        var (sum, previous) = (0L, Exp);
        // EnhancementGold is the price of one point of Exp. With 50 Exp and levels at 100 and 250
        // costing 2 and 3, the sum is 2 * 50 + 3 * 150 = 550. The rows must come in rising order,
        // as each is charged from the one before.
        foreach (var level in ApplicationComponentManager.Get<AccessoryLevels>().FindNextToMaxByUserAccessory(this))
        {
            sum += level.EnhancementGold * (level.Exp - previous);
            previous = level.Exp;
        }
        return sum;
    }
}

public sealed class UserAccessories : DBDaoBase<UserAccessory>
{
    /// <summary>For long lists: rows of the same accessory share its master row.</summary>
    public List<UserAccessory> FindAllSharing()
    {
        // Loads both tables once and joins them by id, instead of a lookup per row. A row without
        // a match is left alone, and Accessory does its own lookup when first read.
        var (rows, accessories) = (FindAll(), ApplicationComponentManager.Get<Accessories>().FindAll().ToDictionary(accessory => accessory.Id));
        foreach (var row in rows)
            if (accessories.TryGetValue(row.AccessoryId, out var accessory)) row.Accessory = accessory;
        return rows;
    }
}
