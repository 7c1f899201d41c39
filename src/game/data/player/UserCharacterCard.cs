/*
 * Holds one owned card as stored ids and enciphered numbers, and derives from them the skills,
 * levels and strength that are read elsewhere. The setters of the Enc properties fill the plain
 * numbers; the derived properties then reach master data by way of CharacterCard. Fixed skills,
 * level rows and Performance are worked out at first read and kept, so the plain numbers must be
 * set before. UserCharacterCards reads the rows, and its FindAllSharing spares lookups by handing
 * rows their master cards in advance.
 */
namespace Tessin;

/// <summary>A card the player owns.</summary>
public sealed class UserCharacterCard : KeyedEntity
{
    // Travels inside the cards of other players, whose heroines lie in no table here.
    internal UserCharacter? userCharacter;

    string gotTime = "";

    public long UserId { get; set; }
    public long CharacterCardId { get; set; }
    public long CharacterId { get; set; }
    public DateTime GotTime { get => Parse(gotTime); set => gotTime = Parse(value); }

    [Ignore] public int Level { get; set; }
    [Ignore] public long Exp { get; set; }
    /// <summary>Sets the level cap.</summary>
    [Ignore] public int EvolutionStep { get; set; }
    /// <summary>How many of the card's passive skills are released.</summary>
    [Ignore] public int AwakeningStep { get; set; }
    [Ignore] public int SkillLevel1 { get; set; }
    [Ignore] public int SkillLevel2 { get; set; }
    [Ignore] public int SkillLevel3 { get; set; }

    /// <summary>
    /// The plain numbers are ignored by the table, so these enciphered twins carry them. The second
    /// argument is the property's own number, 0 to 6, the same in getter and setter.
    /// </summary>
    public byte[] EncLevel { get => Encipher(Level, 0); set => Level = DecipherInt(value, 0); }
    public byte[] EncExp { get => Encipher(Exp, 1); set => Exp = DecipherLong(value, 1); }
    public byte[] EncEvolutionStep { get => Encipher(EvolutionStep, 2); set => EvolutionStep = DecipherInt(value, 2); }
    public byte[] EncAwakeningStep { get => Encipher(AwakeningStep, 3); set => AwakeningStep = DecipherInt(value, 3); }
    public byte[] EncSkillLevel1 { get => Encipher(SkillLevel1, 4); set => SkillLevel1 = DecipherInt(value, 4); }
    public byte[] EncSkillLevel2 { get => Encipher(SkillLevel2, 5); set => SkillLevel2 = DecipherInt(value, 5); }
    public byte[] EncSkillLevel3 { get => Encipher(SkillLevel3, 6); set => SkillLevel3 = DecipherInt(value, 6); }

    public UserCharacter UserCharacter => userCharacter ??=
        ApplicationComponentManager.Get<UserCharacters>().FindByCharacterId(CharacterId).GetOrException();
    [field: NonSerialized]
    [Ignore] public CharacterCard CharacterCard { get => field ??= ApplicationComponentManager.Get<CharacterCards>().FindById(CharacterCardId).GetOrException(); internal set; }

    public Skill Skill1 => CharacterCard.SKill1;
    public Skill Skill2 => CharacterCard.SKill2;
    public Option<Skill> Skill3 => CharacterCard.SKill3;
    public FixedSkill FixedSkill1 => field ??= new(Skill1, SkillLevel1);
    public FixedSkill FixedSkill2 => field ??= new(Skill2, SkillLevel2);
    public Option<FixedSkill> FixedSkill3 => field ??= Skill3.Map(skill => new FixedSkill(skill, SkillLevel3));
    public List<FixedSkill> FixedSkills => field ??=
        FixedSkill3.IsDefined ? [FixedSkill1, FixedSkill2, FixedSkill3.Get()] : [FixedSkill1, FixedSkill2];

    public Option<PassiveSkill> LeaderPassiveSkill => CharacterCard.LeaderPassiveSkill;
    public List<PassiveSkill> PassiveSkills => CharacterCard.PassiveSkills;
    /// <summary>
    /// Skills are released from the front of the list: at step 2 the first two count, at 0 none,
    /// and a step beyond the list's end gives them all.
    /// </summary>
    public List<PassiveSkill> ReleasedPassiveSkills => [.. PassiveSkills.Take(AwakeningStep)];

    public CharacterCardLevel CurrentLevel => field ??=
        ApplicationComponentManager.Get<CharacterCardLevels>().FindByUserCharacterCard(this, 0);
    public CharacterCardLevel CurrentMaxLevel => field ??= CharacterCard.GetMaxLevel(EvolutionStep);
    public bool IsMaxLevel => CurrentLevel.Level == CurrentMaxLevel.Level;
    /// <summary>
    /// At the cap this is the cap's own row, so no level beyond it is looked up.
    /// </summary>
    public CharacterCardLevel GetNextCurrentLevel => IsMaxLevel
        ? CurrentMaxLevel
        : ApplicationComponentManager.Get<CharacterCardLevels>().FindByNextLevelUserCharacterCard(this);
    /// <summary>
    /// Exp is a running total on both sides, not the amount within a level: with 420 held and the
    /// next level at 500, 80 remain.
    /// </summary>
    public long GetCurrentRemainExpToNextCurrentLevel => IsMaxLevel ? 0 : GetNextCurrentLevel.Exp - Exp;

    public Performance Performance => field ??= CharacterCard.GetPerformance(Level);
}

public sealed class UserCharacterCards : DBDaoBase<UserCharacterCard>
{
    /// <summary>For long lists: rows of the same card share its master row, and all that is looked up by way of it.</summary>
    public List<UserCharacterCard> FindAllSharing()
    {
        // Two FindAll calls replace a lookup for each row. ToDictionary throws on a repeated key,
        // so card ids must be unique.
        var (rows, cards) = (FindAll(), ApplicationComponentManager.Get<CharacterCards>().FindAll().ToDictionary(card => card.Id));
        // A row whose card is not found keeps its own lookup, which runs when CharacterCard is
        // first read.
        foreach (var row in rows)
            if (cards.TryGetValue(row.CharacterCardId, out var card)) row.CharacterCard = card;
        return rows;
    }

    /// <summary>The card obtained last.</summary>
    public UserCharacterCard FindLast() => SelectFirst("ORDER BY GotTime DESC LIMIT 1")
        .GetOrException(new InvalidOperationException("UserCharacterCard not found. "));
}
