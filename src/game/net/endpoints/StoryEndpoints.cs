/*
 * Fetches story scripts and reports them as read. Birthday, card and love stories go in two steps:
 * start returns the script, and finish returns the player's updated row. Stage stories take a
 * single request, which for a current event also brings progress and rewards. Every script arrives
 * as a StoryReadAPIFormat, whatever the kind of story.
 */
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

/// <summary>A story script, which the story player reads as JSON.</summary>
public sealed class StoryReadAPIFormat
{
    public string? dataType;
    public string dataBody = "";
}

/// <summary>The heroine's latest birthday story.</summary>
public sealed class CharacterBirthdayStoryReadStartAPIRequest(long userCharacterId)
    : AuthorizedGameAPIRequest<CharacterBirthdayStoryStartAPIFormat>(POST, $"/users/@me/characters/{userCharacterId}/birthday_stories/latest/start");

/// <summary>
/// The start request asks for the latest story without knowing its id. The player's row comes back
/// with the script because finish needs that row's id in its path.
/// </summary>
public sealed class CharacterBirthdayStoryStartAPIFormat
{
    public CharacterBirthdayStory characterBirthdayStory = null!;
    public UserCharacterBirthdayStory userCharacterBirthdayStory = null!;
    public StoryReadAPIFormat characterBirthdayStoryScript = null!;
}

public sealed class CharacterBirthdayStoryReadFinishAPIRequest(long userCharacterId, long userCharacterBirthdayStoryId)
    : AuthorizedGameAPIRequest<CharacterBirthdayStoryFinishAPIFormat>(POST,
        $"/users/@me/characters/{userCharacterId}/birthday_stories/{userCharacterBirthdayStoryId}/finish");

public sealed class CharacterBirthdayStoryFinishAPIFormat
{
    public UserCharacterBirthdayStory userCharacterBirthdayStory = null!;
}

/// <summary>
/// The id of the player's row must be known beforehand, so the start answer holds nothing but the
/// script.
/// </summary>
public sealed class CharacterCardStoryReadStartAPIRequest(long userCharacterId, long userCharacterCardStoryId)
    : AuthorizedGameAPIRequest<CharacterCardStoryStartAPIFormat>(POST,
        $"/users/@me/characters/{userCharacterId}/card_stories/{userCharacterCardStoryId}/start");

public sealed class CharacterCardStoryStartAPIFormat
{
    public StoryReadAPIFormat characterCardStoryScript = null!;
}

public sealed class CharacterCardStoryReadFinshAPIRequest(long userCharacterId, long userCharacterCardStoryId)
    : AuthorizedGameAPIRequest<CharacterCardStoryFinishAPIFormat>(POST,
        $"/users/@me/characters/{userCharacterId}/card_stories/{userCharacterCardStoryId}/finish");

public sealed class CharacterCardStoryFinishAPIFormat
{
    public UserCharacterCardStory userCharacterCardStory = null!;
}

/// <summary>The player's row of a love story that can be read without having been unlocked.</summary>
public sealed class CharacterLoveStoryInfoAPIRequest(long userCharacterId, long characterLoveStoryId)
    : AuthorizedGameAPIRequest<CharacterLoveStoryInfoAPIFormat>(GET,
        $"/users/@me/characters/{userCharacterId}/love_stories?characterLoveStoryId={characterLoveStoryId}");

/// <summary>
/// This request goes by the story's own id, while start and finish go by the id of the player's
/// row. It has to come first when that row isn't known yet.
/// </summary>
public sealed class CharacterLoveStoryInfoAPIFormat
{
    public UserCharacterLoveStory userCharacterLoveStory = null!;
}

public sealed class CharacterLoveStoryReadStartAPIRequest(long userCharacterId, long userCharacterLoveStoryId)
    : AuthorizedGameAPIRequest<CharacterLoveStoryStartAPIFormat>(POST,
        $"/users/@me/characters/{userCharacterId}/love_stories/{userCharacterLoveStoryId}/start");

public sealed class CharacterLoveStoryStartAPIFormat
{
    public StoryReadAPIFormat characterLoveStoryScript = null!;
}

/// <summary>Reports the story's end and how its touch scene went.</summary>
public sealed class CharacterLoveStoryReadFinshAPIRequest(long userCharacterId, long userCharacterLoveStoryId, bool isSuccess)
    : AuthorizedGameAPIRequest<CharacterLoveStoryFinishAPIFormat>(POST,
        $"/users/@me/characters/{userCharacterId}/love_stories/{userCharacterLoveStoryId}/finish")
{
    /// <summary>
    /// The result travels as one of two fixed words, and a failed touch scene is reported too, not
    /// left out.
    /// </summary>
    internal override FormFields Parameters => [.. base.Parameters, ("touchedStatus", isSuccess ? "Succeeded" : "Failed")];
}

public sealed class CharacterLoveStoryFinishAPIFormat
{
    public UserCharacterLoveStory userCharacterLoveStory = null!;
    /// <summary>Absent when she is no closer than before.</summary>
    public UserCharacter? userCharacter;
    public UserPresent? userPresent;
    /// <summary>0 for none.</summary>
    public long characterLoveStoryCompleteRewardId;

    /// <summary>
    /// An id of 0 yields an empty option without a lookup. Any other id is looked up on each read
    /// and needs the master rows in the scene component.
    /// </summary>
    public Option<CharacterLoveStoryCompleteReward> CharacterLoveStoryCompleteReward => characterLoveStoryCompleteRewardId == 0
        ? new None<CharacterLoveStoryCompleteReward>()
        : Option.Some(SceneComponentManager.Get<CharacterLoveStoryCompleteRewards>().FindById(characterLoveStoryCompleteRewardId).Get());
}

/// <summary>
/// A POST, since reading the story changes the player's progress. The request for past events is a
/// GET and shares the answer format, but gets no result.
/// </summary>
public sealed class QuestStageStoryReadAPIRequest(long questStageId)
    : AuthorizedGameAPIRequest<QuestStageStoryReadAPIFormat>(POST, $"/users/@me/quest_stages/{questStageId}/stories/read")
{
    /// <summary>
    /// Compared with the error text that OnBadRequest receives. The default handler has no case for
    /// it and shows the unknown error dialog.
    /// </summary>
    public static class ErrorCods
    {
        public const string NotFound = "not_found";
    }
}

/// <summary>The story of a stage whose event is over.</summary>
public sealed class PastQuestStageStoryReadAPIRequest(long questStageId)
    : AuthorizedGameAPIRequest<QuestStageStoryReadAPIFormat>(GET, $"/users/@me/past_event_quest_stages/{questStageId}/stories/read")
{
    public static class ErrorCods
    {
        public const string NotFound = "not_found";
    }
}

/// <summary>
/// Callers must test questStageResult before using it, because the same class answers both stage
/// story requests.
/// </summary>
public sealed class QuestStageStoryReadAPIFormat
{
    public StoryReadAPIFormat questStageStoryScript = null!;
    /// <summary>Absent for a stage whose event is over.</summary>
    public QuestStageStoryReadResultAPIFormat? questStageResult;
}

/// <summary>Reading a story stage clears it.</summary>
public sealed class QuestStageStoryReadResultAPIFormat : QuestClearRewards
{
    public User user = null!;
    public UserQuestStageProgress progress = null!;

    /// <summary>
    /// Looks at the ids alone and so needs no master rows. A level reward id of 0 with one stage
    /// reward id gives true; 0 with an empty list gives false.
    /// </summary>
    public bool ContainsRewards => questLevelCompleteRewardId != 0 || questStageCompleteRewardIds.Count > 0;
}
