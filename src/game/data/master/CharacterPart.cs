namespace Tessin;

/// <summary>A costume of a heroine, of which the head and the body half can be worn apart.</summary>
public sealed class CharacterPart : KeyedEntity
{
    public int ClothNo { get; set; }
    public long CharacterId { get; set; }
    public string Name { get; set; } = "";
    public string HeadName { get; set; } = "";
    public int Rarity { get; set; }
    public bool ExistsHead { get; set; }
    public bool ExistsBody { get; set; }
    /// <summary>How the heroine feels about wearing it.</summary>
    public string Impression { get; set; } = "";

    public CharacterParts.Impression.Type ImpressionType => CharacterParts.Impression.GetType(Impression);
}

public sealed class CharacterParts : DBDaoBase<CharacterPart>
{
    public List<CharacterPart> FindByCharacterId(long characterId) => FindBy("CharacterId = ?", characterId);

    public Option<CharacterPart> FindByCharacterIdAndClothNo(long characterId, int clothNo) =>
        SelectFirst("WHERE CharacterId = ? And ClothNo = ?", characterId, clothNo);

    /// <summary>What a heroine wears on a card. Cards without a costume, and halves that it lacks, show her everyday clothes.</summary>
    public (int HeadClothNo, int BodyClothNo) GetClothNumbers(CharacterCard card)
    {
        var costume = card.ClothNo > 0 ? FindByCharacterIdAndClothNo(card.CharacterId, card.ClothNo) : new None<CharacterPart>();
        return (costume.Exists(part => part.ExistsHead) ? card.ClothNo : 1, costume.Exists(part => part.ExistsBody) ? card.ClothNo : 1);
    }

    public static class Impression
    {
        public enum Type { Normal = 1, Good, Shame, Confuse }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
    }
}
