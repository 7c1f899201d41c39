/*
 * Loads a card's story, gives out its script and voice file, and reports the end of reading. The
 * scene before it leaves the heroine and the card story in Memory, and both stay in fields for the
 * later calls. Each request answers the state machine with the event name it was given.
 */
using Engine;

namespace Tessin;

/// <summary>The story of a card.</summary>
public sealed class CharacterCardStoryStateController : VeskaBehaviour
{
    internal StateMachine fsm = null!;

    UserCharacterCardStories userCharacterCardStories = null!;
    CharacterCardStories characterCardStories = null!;
    UserCharacter userCharacter = null!;
    UserCharacterCardStory userCharacterCardStory = null!;
    string loadedJson = "";

    public void InitializeComponents() =>
        (userCharacterCardStories, characterCardStories) = (ApplicationComponentManager.Get<UserCharacterCardStories>(), ApplicationComponentManager.Get<CharacterCardStories>());

    public void LoadScenarioDataForCharacterCard(string eventMessage)
    {
        // Both entries must be in Memory before this is called; there is no fallback for a missing
        // one.
        userCharacter = Memory.PopLoad<UserCharacter>(Keys.Story.USER_CHARACTER).GetOrException();
        userCharacterCardStory = Memory.PopLoad<UserCharacterCardStory>(Keys.Story.USER_CHARACTER_CARD_STORY).GetOrException();
        new CharacterCardStoryReadStartAPIRequest(userCharacter.Id, userCharacterCardStory.Id)
        {
            OnSuccess = (_, answer) =>
            {
                loadedJson = answer.characterCardStoryScript.dataBody;
                fsm.Send(eventMessage);
            },
        }.Send(true);
    }

    public string GetLoadedJson() => loadedJson;
    /// <summary>
    /// Looks up the story's general data by CharacterCardStoryId. The row's own Id is a different
    /// number, meant for the requests.
    /// </summary>
    public string GetVoiceAssetFile() => characterCardStories.FindById(userCharacterCardStory.CharacterCardStoryId).GetOrException().VoiceAssetFile;

    public void CommitForCharacterCard(string eventMessage) => new CharacterCardStoryReadFinshAPIRequest(userCharacter.Id, userCharacterCardStory.Id)
    {
        OnSuccess = (_, answer) =>
        {
            // The stored row is renewed before the event, so the states that follow find the new
            // one.
            userCharacterCardStories.Update(answer.userCharacterCardStory);
            fsm.Send(eventMessage);
        },
    }.Send(true);

    public void ReturnToCardStorySelect() => StorySelectStateController.Open(userCharacter.CharacterId, StorySelectUIController.Tab.Snap);
}
