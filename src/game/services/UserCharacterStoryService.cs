/*
 * Tells from the stored tables alone whether a heroine has an unread story. Love stories are found
 * by her character id, card stories by way of her cards, and these are searched only if no love
 * story is unread.
 */
namespace Tessin;

/// <summary>Whether heroines have something new to tell.</summary>
public sealed class UserCharacterStoryService
{
    readonly CharacterCards characterCards = ApplicationComponentManager.Get<CharacterCards>();
    readonly CharacterCardStories characterCardStories = ApplicationComponentManager.Get<CharacterCardStories>();
    readonly CharacterLoveStories characterLoveStories = ApplicationComponentManager.Get<CharacterLoveStories>();
    /// <summary>
    /// A card story without a row here doesn't count as unread, unlike a free love story without
    /// one.
    /// </summary>
    readonly UserCharacterCardStories userCharacterCardStories = ApplicationComponentManager.Get<UserCharacterCardStories>();
    readonly UserCharacterLoveStories userCharacterLoveStories = ApplicationComponentManager.Get<UserCharacterLoveStories>();

    /// <summary>A free love story has no row before it is first opened.</summary>
    public bool HasUnreadStory(UserCharacter heroine) =>
        characterLoveStories.FindByCharacterId(heroine.CharacterId).Exists(story =>
            userCharacterLoveStories.FindByCharacterLoveStoryId(story.Id).Map(mine => mine.ReadCount == 0).GetOrElse(story.IsFree))
        || characterCardStories.FindByCharacterCards(characterCards.FindByCharacterId(heroine.CharacterId)).Exists(story =>
            userCharacterCardStories.FindByCharacterCardStoryId(story.Id).Exists(mine => mine.ReadCount == 0));
}
