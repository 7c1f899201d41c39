/*
 * Defines accessories and the level curve shared by those of one rarity, and works out the stats
 * an accessory gives at a level. The stat limits are stored enciphered and deciphered into plain
 * properties as a row is filled. From these, level 1 gives the minimum, the rarity's highest level
 * the maximum, and levels between go through Performance.GetLevelPerformance. The highest level
 * comes from AccessoryLevels, so stat calculations above level 1 need that table to have rows for
 * the rarity.
 */
namespace Tessin;

/// <summary>A thing a heroine wears to raise one or two of her stats.</summary>
public sealed class Accessory : KeyedEntity
{
    public string Name { get; set; } = "";
    public int Rarity { get; set; }
    public string MainParameter { get; set; } = "";
    public string? SubParameter { get; set; }
    /// <summary>The heroine who likes it; 0 = nobody.</summary>
    public long LikerCharacterId { get; set; }
    public int IconId { get; set; }

    /// <summary>
    /// The plain numbers are kept out of the table; each is stored through its Enc property below,
    /// so a new limit needs both.
    /// </summary>
    [Ignore] public int MinMain { get; set; }
    [Ignore] public int MaxMain { get; set; }
    [Ignore] public int MinSub { get; set; }
    [Ignore] public int MaxSub { get; set; }
    /// <summary>Per cent of the main bonus that the heroine who likes it gains on top.</summary>
    [Ignore] public int LikingAdditionalRate { get; set; }

    /// <summary>
    /// Reading enciphers the current plain value and assigning deciphers into it. Both directions
    /// must pass the same second argument.
    /// </summary>
    public byte[] EncMinMain { get => Encipher(MinMain, 0); set => MinMain = DecipherInt(value, 0); }
    public byte[] EncMaxMain { get => Encipher(MaxMain, 0); set => MaxMain = DecipherInt(value, 0); }
    public byte[] EncMinSub { get => Encipher(MinSub, 0); set => MinSub = DecipherInt(value, 0); }
    public byte[] EncMaxSub { get => Encipher(MaxSub, 0); set => MaxSub = DecipherInt(value, 0); }
    public byte[] EncLikingAdditionalRate { get => Encipher(LikingAdditionalRate, 0); set => LikingAdditionalRate = DecipherInt(value, 0); }

    public Parameters.Type MainParameterType => Parameters.GetType(MainParameter);
    /// <summary>
    /// Null means there is no second stat, and CreatePerformance then adds nothing for it.
    /// </summary>
    public Option<Parameters.Type> SubParameterType => SubParameter is null
        ? new None<Parameters.Type>()
        : new Some<Parameters.Type>(Parameters.GetType(SubParameter));

    public Option<Character> LikerCharacter => LikerCharacterId == 0
        ? new None<Character>()
        : ApplicationComponentManager.Get<Characters>().FindById(LikerCharacterId);

    /// <summary>
    /// Queried on the first read and then kept by this instance, so Rarity must be set before and
    /// not changed after.
    /// </summary>
    public AccessoryLevel MaxLevel => field ??= ApplicationComponentManager.Get<AccessoryLevels>().FindMaxByRarity(Rarity);
    /// <summary>
    /// Built once from the plain limits; reading it before the row is filled would keep the wrong
    /// values for good.
    /// </summary>
    public Performance MinPerformance => field ??= CreatePerformance(MinMain, MinSub);
    public Performance MaxPerformance => field ??= CreatePerformance(MaxMain, MaxSub);

    public int GetMainParameterValue(int level) => GetValue(MinMain, MaxMain, level);

    /// <summary>
    /// Two zero limits mean no second stat, which is answered without looking up the highest level.
    /// </summary>
    public int GetSubParameterValue(int level) => MinSub == 0 && MaxSub == 0 ? 0 : GetValue(MinSub, MaxSub, level);

    public Performance GetPerformance(int level)
    {
        if (level == 1) return MinPerformance;
        var maxLevel = MaxLevel.Level;
        // Passes steps, not levels: with a highest level of 50, level 10 is 9 steps out of 49.
        // Level 1 has already returned, so a rarity with a single level never gets here with its
        // valid level.
        return level == maxLevel
            ? MaxPerformance
            : Performance.GetLevelPerformance(MinPerformance, MaxPerformance, maxLevel - 1, level - 1);
    }

    /// <summary>
    /// Follows the same rule as GetPerformance for a single number; change both together, or the
    /// single values and the whole performance will disagree.
    /// </summary>
    int GetValue(int min, int max, int level)
    {
        if (level == 1) return min;
        var maxLevel = MaxLevel.Level;
        return level == maxLevel ? max : Performance.GetLevelPerformance(min, max, maxLevel - 1, level - 1);
    }

    Performance CreatePerformance(int main, int sub)
    {
        var performance = new Performance(MainParameterType, main);
        // Plus returns the sum, so the result must be assigned back.
        SubParameterType.ForEach(type => performance = performance.Plus(new Performance(type, sub)));
        return performance;
    }
}

public sealed class Accessories : DBDaoBase<Accessory>;

/// <summary>One step of the level curve that all accessories of a rarity share.</summary>
public sealed class AccessoryLevel : KeyedEntity
{
    public int Rarity { get; set; }
    public int Level { get; set; }
    /// <summary>Total experience at which an accessory reaches the level.</summary>
    public long Exp { get; set; }
    /// <summary>Price of each point of experience on the way up to this level.</summary>
    public int EnhancementGold { get; set; }
    public int SellGold { get; set; }
}

public sealed class AccessoryLevels : DBDaoBase<AccessoryLevel>
{
    /// <summary>
    /// An addLevel of 0 finds the row of the current level, 1 that of the next. It throws when
    /// there is no such row, as when going past the highest level.
    /// </summary>
    public AccessoryLevel FindByUserAccessory(UserAccessory userAccessory, int addLevel) =>
        SelectFirst("WHERE Rarity = ? AND Level = ?", userAccessory.Accessory.Rarity, userAccessory.Level + addLevel)
            .GetOrException(new InvalidOperationException($"level master not found. {userAccessory.Level}{addLevel}"));

    /// <summary>
    /// Sorting downwards puts the highest level first, so one row is enough; a rarity without rows
    /// throws.
    /// </summary>
    public AccessoryLevel FindMaxByRarity(int rarity) =>
        SelectFirst("WHERE Rarity = ? ORDER BY Level DESC LIMIT 1", rarity).GetOrException();

    /// <summary>The levels still ahead, nearest first.</summary>
    public List<AccessoryLevel> FindNextToMaxByUserAccessory(UserAccessory userAccessory) =>
        Select("WHERE Rarity = ? AND Level > ? ORDER BY Level", userAccessory.Accessory.Rarity, userAccessory.Level);
}
