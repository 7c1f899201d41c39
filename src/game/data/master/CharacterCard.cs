/*
 * Describes a card and works out its stats at any level. The database carries the stats and skill
 * ids as enciphered bytes: the Enc properties translate between those columns and the plain
 * properties, which everything else here reads. Skills, heroine, level caps and the three stat
 * points are looked up or built at first use and then kept in the object, so a row has to be
 * filled completely before they are read. GetPerformance joins the parts: it takes the caps from
 * the level table by rarity and interpolates between the stat points.
 */
namespace Tessin;

/// <summary>
/// A card that shows a heroine. Its stats follow from three points: level 1, the default level
/// cap and the cap after the last evolution.
/// </summary>
public sealed class CharacterCard : KeyedEntity
{
    /// <summary>
    /// GetMaxLevel is asked for this step to find the final cap, so the level table needs rows for
    /// it in each rarity whose cards are read that far.
    /// </summary>
    public const int MaxEvolutionStep = 4;

    public long CharacterId { get; set; }
    public string Name { get; set; } = "";
    /// <summary>
    /// Selects the level curve, and with it both level caps.
    /// </summary>
    public int Rarity { get; set; }
    public string Element { get; set; } = "";
    /// <summary>The outfit the card shows; with the heroine it names a costume part.</summary>
    public int ClothNo { get; set; }

    /// <summary>
    /// The plain stats are marked [Ignore] because the Enc properties below stand for them in the
    /// table; a new stat needs both.
    /// </summary>
    [Ignore] public int MinHp { get; set; }
    [Ignore] public int MinAtk { get; set; }
    [Ignore] public int MinDef { get; set; }
    [Ignore] public int MinSpd { get; set; }
    [Ignore] public int MinLuk { get; set; }
    [Ignore] public int MaxHp1 { get; set; }
    [Ignore] public int MaxAtk1 { get; set; }
    [Ignore] public int MaxDef1 { get; set; }
    [Ignore] public int MaxSpd1 { get; set; }
    [Ignore] public int MaxLuk1 { get; set; }
    [Ignore] public int MaxHp2 { get; set; }
    [Ignore] public int MaxAtk2 { get; set; }
    [Ignore] public int MaxDef2 { get; set; }
    [Ignore] public int MaxSpd2 { get; set; }
    [Ignore] public int MaxLuk2 { get; set; }
    /// <summary>
    /// Ids 1 and 2 are required, whereas 0 in the third means that the card has no such skill.
    /// </summary>
    [Ignore] public long SkillId1 { get; set; }
    [Ignore] public long SkillId2 { get; set; }
    [Ignore] public long SkillId3 { get; set; }
    [Ignore] public long LeaderPassiveSkillId { get; set; }
    [Ignore] public long PassiveSkillId1 { get; set; }
    [Ignore] public long PassiveSkillId2 { get; set; }
    [Ignore] public long PassiveSkillId3 { get; set; }
    [Ignore] public long PassiveSkillId4 { get; set; }

    /// <summary>
    /// Getter and setter pass the same number, so a value is deciphered with the one it was
    /// enciphered with. The stats use 0 to 14, one each; changing a number on one side only, or on
    /// both with data already stored, breaks the reading of that column.
    /// </summary>
    public byte[] EncMinHp { get => Encipher(MinHp, 0); set => MinHp = DecipherInt(value, 0); }
    public byte[] EncMinAtk { get => Encipher(MinAtk, 1); set => MinAtk = DecipherInt(value, 1); }
    public byte[] EncMinDef { get => Encipher(MinDef, 2); set => MinDef = DecipherInt(value, 2); }
    public byte[] EncMinSpd { get => Encipher(MinSpd, 3); set => MinSpd = DecipherInt(value, 3); }
    public byte[] EncMinLuk { get => Encipher(MinLuk, 4); set => MinLuk = DecipherInt(value, 4); }
    public byte[] EncMaxHp1 { get => Encipher(MaxHp1, 5); set => MaxHp1 = DecipherInt(value, 5); }
    public byte[] EncMaxAtk1 { get => Encipher(MaxAtk1, 6); set => MaxAtk1 = DecipherInt(value, 6); }
    public byte[] EncMaxDef1 { get => Encipher(MaxDef1, 7); set => MaxDef1 = DecipherInt(value, 7); }
    public byte[] EncMaxSpd1 { get => Encipher(MaxSpd1, 8); set => MaxSpd1 = DecipherInt(value, 8); }
    public byte[] EncMaxLuk1 { get => Encipher(MaxLuk1, 9); set => MaxLuk1 = DecipherInt(value, 9); }
    public byte[] EncMaxHp2 { get => Encipher(MaxHp2, 10); set => MaxHp2 = DecipherInt(value, 10); }
    public byte[] EncMaxAtk2 { get => Encipher(MaxAtk2, 11); set => MaxAtk2 = DecipherInt(value, 11); }
    public byte[] EncMaxDef2 { get => Encipher(MaxDef2, 12); set => MaxDef2 = DecipherInt(value, 12); }
    public byte[] EncMaxSpd2 { get => Encipher(MaxSpd2, 13); set => MaxSpd2 = DecipherInt(value, 13); }
    public byte[] EncMaxLuk2 { get => Encipher(MaxLuk2, 14); set => MaxLuk2 = DecipherInt(value, 14); }
    /// <summary>
    /// The skill ids are longs and share the number 15, unlike the stats above.
    /// </summary>
    public byte[] EncSkillId1 { get => Encipher(SkillId1, 15); set => SkillId1 = DecipherLong(value, 15); }
    public byte[] EncSkillId2 { get => Encipher(SkillId2, 15); set => SkillId2 = DecipherLong(value, 15); }
    public byte[] EncSkillId3 { get => Encipher(SkillId3, 15); set => SkillId3 = DecipherLong(value, 15); }
    public byte[] EncLeaderPassiveSkillId { get => Encipher(LeaderPassiveSkillId, 15); set => LeaderPassiveSkillId = DecipherLong(value, 15); }
    public byte[] EncPassiveSkillId1 { get => Encipher(PassiveSkillId1, 15); set => PassiveSkillId1 = DecipherLong(value, 15); }
    public byte[] EncPassiveSkillId2 { get => Encipher(PassiveSkillId2, 15); set => PassiveSkillId2 = DecipherLong(value, 15); }
    public byte[] EncPassiveSkillId3 { get => Encipher(PassiveSkillId3, 15); set => PassiveSkillId3 = DecipherLong(value, 15); }
    public byte[] EncPassiveSkillId4 { get => Encipher(PassiveSkillId4, 15); set => PassiveSkillId4 = DecipherLong(value, 15); }

    /// <summary>
    /// Throws if the heroine has no row; a card can't exist without one.
    /// </summary>
    public Character Character => field ??= ApplicationComponentManager.Get<Characters>().FindById(CharacterId).GetOrException();
    public Elements.Type ElementType => Elements.GetType(Element);

    /// <summary>
    /// Id 0 gets no special treatment here, so a card without a first or second skill throws on
    /// reading it.
    /// </summary>
    public Skill SKill1 => field ??= ApplicationComponentManager.Get<Skills>().FindById(SkillId1).GetOrException();
    public Skill SKill2 => field ??= ApplicationComponentManager.Get<Skills>().FindById(SkillId2).GetOrException();
    /// <summary>
    /// The empty option is cached too, so a card without a third skill never queries for it.
    /// </summary>
    public Option<Skill> SKill3 => field ??= SkillId3 == 0
        ? new None<Skill>()
        : ApplicationComponentManager.Get<Skills>().FindById(SkillId3);

    /// <summary>
    /// Answers from the id alone, without a lookup.
    /// </summary>
    public bool HasLeaderSkill => LeaderPassiveSkillId > 0;
    public Option<PassiveSkill> LeaderPassiveSkill => field ??= LeaderPassiveSkillId == 0
        ? new None<PassiveSkill>()
        : ApplicationComponentManager.Get<PassiveSkills>().FindById(LeaderPassiveSkillId);
    /// <summary>
    /// Empty slots are dropped and the order is kept, so a position in the list is not a slot
    /// number: ids 5, 0, 7, 0 give two skills, with 7 at index 1. An id without a row throws.
    /// Callers share the one cached list and must not change it.
    /// </summary>
    public List<PassiveSkill> PassiveSkills => field ??=
        new[] { PassiveSkillId1, PassiveSkillId2, PassiveSkillId3, PassiveSkillId4 }
            .Where(id => id != 0)
            .Select(id => ApplicationComponentManager.Get<PassiveSkills>().FindById(id).GetOrException())
            .ToList();

    public Performance MinPerformance => field ??= new(MinHp, MinAtk, MinDef, MinSpd, MinLuk);
    public Performance MaxPerformance1 => field ??= new(MaxHp1, MaxAtk1, MaxDef1, MaxSpd1, MaxLuk1);
    public Performance MaxPerformance2 => field ??= new(MaxHp2, MaxAtk2, MaxDef2, MaxSpd2, MaxLuk2);

    public CharacterCardLevel DefaultMaxLevel => field ??= GetMaxLevel(0);
    public CharacterCardLevel EvolutedMaxLevel => field ??= GetMaxLevel(MaxEvolutionStep);

    /// <summary>
    /// Queries at each call, unlike the two cached caps above, and throws if the level table has no
    /// row for the rarity and step.
    /// </summary>
    public CharacterCardLevel GetMaxLevel(int evolutionStep) =>
        ApplicationComponentManager.Get<CharacterCardLevels>().FindMaxByRarityAndEvolutionStep(Rarity, evolutionStep);

    /// <summary>
    /// With caps 50 and 90, level 30 lies 29 steps of 49 from MinPerformance to MaxPerformance1,
    /// and level 60 lies 10 steps of 40 from there to MaxPerformance2. The three known points are
    /// returned as they are, which spares them the rounding of the interpolation. The level isn't
    /// checked against the caps: one above the last continues the second line past MaxPerformance2.
    /// </summary>
    public Performance GetPerformance(int level)
    {
        // Tested first, so level 1 needs no level table.
        if (level == 1) return MinPerformance;
        var defaultCap = DefaultMaxLevel.Level;
        if (level == defaultCap) return MaxPerformance1;
        var evolvedCap = EvolutedMaxLevel.Level;
        if (level == evolvedCap) return MaxPerformance2;
        return level < defaultCap
            ? Performance.GetLevelPerformance(MinPerformance, MaxPerformance1, defaultCap - 1, level - 1)
            : Performance.GetLevelPerformance(MaxPerformance1, MaxPerformance2, evolvedCap - defaultCap, level - defaultCap);
    }
}

public sealed class CharacterCards : DBDaoBase<CharacterCard>
{
    public List<CharacterCard> FindByCharacterId(long characterId) => FindBy("CharacterId = ?", characterId);
}
