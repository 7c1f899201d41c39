/*
 * Remembers which heroines and costume halves are new to the player. A row's presence is the mark:
 * inserting sets it, deleting clears it, and the isNew methods look for it. Costumes have one row
 * per existing half, so each half can be cleared by itself.
 */
namespace Tessin;

/// <summary>Marks a heroine the player has newly obtained and not yet looked at. Never leaves the device.</summary>
public sealed class NewCharacter : KeyedEntity
{
    public long CharacterId { get; set; }
}

public sealed class NewCharacters : DBDaoBase<NewCharacter>
{
    public bool isNew(long characterId) => ExistsBy("CharacterId = ?", characterId);

    /// <summary>
    /// The heroine's id serves as the row id, so marking her twice leaves one row.
    /// </summary>
    public int InsertByCharacterId(long characterId) =>
        InsertOrUpdate(new NewCharacter { Id = characterId, CharacterId = characterId });

    public int DeleteByCharacterId(long characterId) => DeleteBy("CharacterId = ?", characterId);
}

/// <summary>Marks one half of a newly obtained costume.</summary>
public sealed class NewCharacterPart : KeyedEntity
{
    public long CharacterPartId { get; set; }
    public string CharacterPartType { get; set; } = "";
}

public sealed class NewCharacterParts : DBDaoBase<NewCharacterPart>
{
    public const string Head = "head";
    public const string Body = "body";

    /// <summary>
    /// True while either half is still marked.
    /// </summary>
    public bool isNew(long characterPartId) => ExistsBy("CharacterPartId = ?", characterPartId);

    public bool isNewPart(long characterPartId, string characterPartType) =>
        ExistsBy("CharacterPartId = ? AND CharacterPartType = ?", characterPartId, characterPartType);

    public bool isNewByCharacterId(long characterId)
    {
        var parts = ApplicationComponentManager.Get<CharacterParts>().FindByCharacterId(characterId);
        // Collected into a set once, so that the costumes can be tested without a query for each.
        var marked = FindAll().Select(mark => mark.CharacterPartId).ToHashSet();
        return parts.Exists(part => marked.Contains(part.Id));
    }

    /// <summary>
    /// Marks only the halves that the costume has, and returns the sum of both results; with
    /// neither half it is 0. An unknown id throws.
    /// </summary>
    public int InsertByCharacterPartId(long characterPartId)
    {
        var part = ApplicationComponentManager.Get<CharacterParts>().FindById(characterPartId).GetOrException();
        return (part.ExistsHead ? Mark(part, Head) : 0) + (part.ExistsBody ? Mark(part, Body) : 0);
    }

    public int DeleteByCharacterPartId(long characterPartId, string characterPartType) =>
        DeleteBy("CharacterPartId = ? AND CharacterPartType = ?", characterPartId, characterPartType);

    /// <summary>
    /// For costume 12 the head row gets id 100000000000121 and the body row 200000000000122, so the
    /// halves never replace each other.
    /// </summary>
    int Mark(CharacterPart part, string half) => InsertOrUpdate(new NewCharacterPart
    {
        Id = MarkId(part.Id, half),
        CharacterPartId = part.Id,
        CharacterPartType = half,
    });

    /// <summary>One id for each half of a costume, so that marking it again replaces its row.</summary>
    static long MarkId(long partId, string half) => half == Head
        ? long.Parse($"1{10 * partId + 1:D14}")
        : long.Parse($"2{10 * partId + 2:D14}");
}
