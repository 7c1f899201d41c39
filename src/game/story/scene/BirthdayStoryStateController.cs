/*
 * Loads and closes the birthday story for the state machine that drives the scene.
 * InitializeComponents comes first, then LoadScenarioData, whose event tells that script and voice
 * file can be read, and at the end Commit, which reports the reading with the ids kept from
 * loading. Both requests send their event only on success.
 */
using Engine;

namespace Tessin;

/// <summary>The story of the heroine who has her birthday.</summary>
public sealed class BirthdayStoryStateController : VeskaBehaviour
{
    internal StateMachine fsm = null!;

    Characters characters = null!;
    UserCharacters userCharacters = null!;
    UserCharacter userCharacter = null!;
    UserCharacterBirthdayStory userCharacterBirthdayStory = null!;
    CharacterBirthdayStory characterBirthdayStory = null!;
    string loadedJson = "";

    public void InitializeComponents() => (characters, userCharacters) = (ApplicationComponentManager.Get<Characters>(), ApplicationComponentManager.Get<UserCharacters>());

    /// <summary>None for one whom the player doesn't have.</summary>
    public Option<UserCharacter> FindBirthdayUserCharacter() => characters.FindInBirthday(GameManager.Now).FlatMap(heroine => userCharacters.FindByCharacterId(heroine.Id));

    /// <summary>
    /// If nobody is found, the event is never sent: closing the popup leads home instead, and
    /// userCharacter stays unset.
    /// </summary>
    public void LoadScenarioData(string eventMessage)
    {
        var heroine = FindBirthdayUserCharacter();
        if (!heroine.IsDefined)
        {
            // Midnight may have passed on the way here.
            Overlay.Popup.OpenSimpleError("確認", "期間が終了しました。").OnCloseEvent.Add(() => GoTo(Screens.Home));
            return;
        }
        userCharacter = heroine.Get();
        new CharacterBirthdayStoryReadStartAPIRequest(userCharacter.Id)
        {
            OnSuccess = (_, answer) =>
            {
                loadedJson = answer.characterBirthdayStoryScript.dataBody;
                (userCharacterBirthdayStory, characterBirthdayStory) = (answer.userCharacterBirthdayStory, answer.characterBirthdayStory);
                // Sent last, since the state it leads to may read the script and the voice file at
                // once.
                fsm.Send(eventMessage);
            },
        }.Send(true);
    }

    public string GetLoadedJson() => loadedJson;
    /// <summary>
    /// Needs the server's answer; before that the story is null.
    /// </summary>
    public string GetVoiceAssetFile() => characterBirthdayStory.VoiceAssetFile;

    public void Commit(string eventMessage) =>
        new CharacterBirthdayStoryReadFinishAPIRequest(userCharacter.Id, userCharacterBirthdayStory.Id) { OnSuccess = (_, _) => fsm.Send(eventMessage) }.Send(true);
}
