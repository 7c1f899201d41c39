namespace Tessin;

/// <summary>One step of the level curve that all cards of a rarity share.</summary>
public sealed class CharacterCardLevel : KeyedEntity
{
    public int Rarity { get; set; }
    public int Level { get; set; }
    /// <summary>Total experience at which a card reaches the level.</summary>
    public long Exp { get; set; }
    /// <summary>The highest level among the rows of a step is the cap of cards at that step.</summary>
    public int EvolutionStep { get; set; }
}

public sealed class CharacterCardLevels : DBDaoBase<CharacterCardLevel>
{
    public CharacterCardLevel FindMaxByRarityAndEvolutionStep(int rarity, int evolutionStep) =>
        SelectFirst("WHERE Rarity = ? AND EvolutionStep = ? ORDER BY Level DESC LIMIT 1", rarity, evolutionStep)
            .GetOrException(new InvalidOperationException("level master not found. "));

    public CharacterCardLevel FindByUserCharacterCard(UserCharacterCard userCharacterCard, int addLevel) =>
        SelectFirst("WHERE Rarity = ? AND Level = ?", userCharacterCard.CharacterCard.Rarity, userCharacterCard.Level + addLevel)
            .GetOrException(new InvalidOperationException("level master not found. " + userCharacterCard.Level));

    public CharacterCardLevel FindByNextLevelUserCharacterCard(UserCharacterCard userCharacterCard) =>
        FindByUserCharacterCard(userCharacterCard, 1);
}
