namespace Tessin;

/// <summary>The levels that a card can reach as it is now.</summary>
sealed class CardLevels
{
    readonly List<CharacterCardLevel> levels;

    public CardLevels(UserCharacterCard card)
    {
        var rarity = card.CharacterCard.Rarity;
        levels = ApplicationComponentManager.Get<CharacterCardLevels>().FindBy("Rarity = ? AND Level <= ? ORDER BY Level", rarity, card.CurrentMaxLevel.Level);
    }

    public CharacterCardLevel MaxLevel => levels[^1];

    /// <summary>What so much experience in all reaches, and what comes next; the highest level has none after it.</summary>
    public (CharacterCardLevel Reached, CharacterCardLevel Next) At(long exp)
    {
        var next = levels.FindIndex(level => level.Exp > exp);
        return next < 0 ? (MaxLevel, MaxLevel) : (levels[Math.Max(0, next - 1)], levels[next]);
    }
}
