/*
 * Keeps the stories of cards and heroines and the reward for completing a love story, with lookups
 * by the card, heroine or story they belong to. Birthday stories are only a record here, without a
 * table class.
 */
namespace Tessin;

/// <summary>The story that belongs to a card.</summary>
public sealed class CharacterCardStory : KeyedEntity
{
    public long CharacterCardId { get; set; }
    public string Title { get; set; } = "";
    public string VoiceAssetFile { get; set; } = "";

    public CharacterCard CharacterCard => field ??=
        ApplicationComponentManager.Get<CharacterCards>().FindById(CharacterCardId).GetOrException();
}

public sealed class CharacterCardStories : DBDaoBase<CharacterCardStory>
{
    public List<CharacterCardStory> FindByCharacterCardId(long characterCardId) =>
        FindBy("CharacterCardId = ?", characterCardId);

    /// <summary>
    /// The ids go into the condition as text because their count varies: cards 3 and 8 give
    /// "CharacterCardId in (3,8)". No order is asked for, so the caller has to match the rows to
    /// the cards by CharacterCardId.
    /// </summary>
    public List<CharacterCardStory> FindByCharacterCards(List<CharacterCard> characterCards) =>
        FindBy($"CharacterCardId in ({string.Join(",", characterCards.Select(card => card.Id))})");
}

/// <summary>One of a heroine's love stories.</summary>
public sealed class CharacterLoveStory : KeyedEntity
{
    public long CharacterId { get; set; }
    public string Title { get; set; } = "";
    public string SubTitle { get; set; } = "";
    public long LoveExp { get; set; }
    /// <summary>Position in the heroine's list.</summary>
    public int Priority { get; set; }
    /// <summary>Open without unlocking.</summary>
    public bool IsFree { get; set; }
    public string VoiceAssetFile { get; set; } = "";
}

public sealed class CharacterLoveStories : DBDaoBase<CharacterLoveStory>
{
    /// <summary>
    /// The sorting rides along in the condition text, which FindBy takes without the word WHERE.
    /// </summary>
    public List<CharacterLoveStory> FindByCharacterId(long characterId) =>
        FindBy("CharacterId = ? ORDER BY Priority", characterId);
}

public sealed class CharacterLoveStoryCompleteReward : RewardEntity
{
    public long CharacterLoveStoryId { get; set; }
}

public sealed class CharacterLoveStoryCompleteRewards : DBDaoBase<CharacterLoveStoryCompleteReward>
{
    /// <summary>
    /// Expects the story to have a reward and throws with its id if there is none. Of several rows
    /// it takes whichever comes first, as no order is given.
    /// </summary>
    public CharacterLoveStoryCompleteReward FindByCharacterLoveStoryId(long characterLoveStoryId) =>
        SelectFirst("WHERE CharacterLoveStoryId = ? LIMIT 1", characterLoveStoryId)
            .GetOrException(new InvalidOperationException(
                "CharacterLoveStoryCompleteReward master not found. characterLoveStoryId:" + characterLoveStoryId));
}

/// <summary>A heroine's birthday story. It comes with the answer that starts it and lies in no table.</summary>
public sealed class CharacterBirthdayStory : KeyedEntity
{
    /// <summary>
    /// The time is held as text, and OpenTime converts it on each reading and writing.
    /// </summary>
    string openTime = "";

    public long CharacterId { get; set; }
    public string Title { get; set; } = "";
    public string VoiceAssetFile { get; set; } = "";
    public DateTime OpenTime { get => Parse(openTime); set => openTime = Parse(value); }
}
