/*
 * Spreads the rows of a server answer over the player's tables. GachaService and
 * ExchangeShopService call Store with six lists, and the overload for ReceivedRows only unpacks
 * its rows into the same call. A kind that an answer doesn't bring is passed as an empty list.
 * Store also calls Mark for the characters and parts, and reserves an update of the missions at
 * the end.
 */
namespace Tessin;

/// <summary>Enters what an answer brings the player into her tables. New heroines and costumes are marked until she has seen them.</summary>
public static class Gains
{
    static T Table<T>() where T : class, new() => ApplicationComponentManager.Get<T>();

    public static void Store(ReceivedRows rows) =>
        Store(rows.userCharacters, rows.userCharacterParts, rows.userCharacterCards, rows.userCharacterCardStories, rows.userAccessories, rows.userItems);

    public static void Store(
        List<UserCharacter> characters, List<UserCharacterPart> parts, List<UserCharacterCard> cards, List<UserCharacterCardStory> stories,
        List<UserAccessory> accessories, List<UserItem> items)
    {
        Table<UserCharacters>().InsertOrUpdateAll(characters);
        Table<UserCharacterParts>().InsertOrUpdateAll(parts);
        Mark(characters, parts);
        Table<UserCharacterCards>().InsertOrUpdateAll(cards);
        Table<UserCharacterCardStories>().InsertOrUpdateAll(stories);
        Table<UserAccessories>().InsertOrUpdateAll(accessories);
        Table<UserItems>().InsertOrUpdateAll(items);
        // Some missions count what the player owns.
        MissionService.ReserveUpdate();
    }

    /// <summary>
    /// The marks are kept by CharacterId and CharacterPartId, not by the ids of the player's own
    /// rows. Each row passed in is marked, without a check whether the player had it before.
    /// </summary>
    public static void Mark(List<UserCharacter> characters, List<UserCharacterPart> parts)
    {
        foreach (var character in characters) Table<NewCharacters>().InsertByCharacterId(character.CharacterId);
        foreach (var part in parts) Table<NewCharacterParts>().InsertByCharacterPartId(part.CharacterPartId);
    }
}
