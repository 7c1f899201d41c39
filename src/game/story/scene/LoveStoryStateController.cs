/*
 * Runs a love story from loading to its reward. Loading makes sure that the player has a row for
 * the story and then fetches the script. During play OnFinishRequestTalk notes how the touch went,
 * and CommitForLoveStory sends that result, stores the renewed rows and keeps a possible reward.
 * Only after that can the state machine ask for the reward and open its popup.
 */
using Engine;

namespace Tessin;

/// <summary>A heroine's love story. The first time that the player finds the right touch, her love is seen to grow.</summary>
public sealed class LoveStoryStateController : VeskaBehaviour
{
    const int rewardLayer = 1;

    internal StateMachine fsm = null!;
    internal StoryPlayerController player = null!;
    internal Template loveStoryCompleteRewardPopup = null!;

    UserCharacters userCharacters = null!;
    UserCharacterLoveStories userCharacterLoveStories = null!;
    UserCharacter userCharacter = null!;
    CharacterLoveStory characterLoveStory = null!;
    Option<UserCharacterLoveStory> userCharacterLoveStory = new None<UserCharacterLoveStory>();
    string loadedJson = "";
    /// <summary>
    /// Stays false if the story never asks for a touch, and is then sent as false. With several
    /// touches the last result counts.
    /// </summary>
    bool requestTalkResult;
    Option<CharacterLoveStoryCompleteReward> characterLoveStoryCompleteReward = new None<CharacterLoveStoryCompleteReward>();

    public void InitializeComponents() =>
        (userCharacters, userCharacterLoveStories) = (ApplicationComponentManager.Get<UserCharacters>(), ApplicationComponentManager.Get<UserCharacterLoveStories>());

    public void LoadScenarioDataForLoveStory(string eventMessage)
    {
        userCharacter = Memory.PopLoad<UserCharacter>(Keys.Story.USER_CHARACTER).GetOrException();
        characterLoveStory = Memory.PopLoad<CharacterLoveStory>(Keys.Story.CHARACTER_LOVE_STORY).GetOrException();
        // Two layers: the entry itself must be in Memory, but the option inside it may be None,
        // which is the case handled further down.
        userCharacterLoveStory = Memory.PopLoad<Option<UserCharacterLoveStory>>(Keys.Story.UESR_CHARACTER_LOVE_STORY_OPTION).GetOrException();
        if (userCharacterLoveStory.IsDefined)
        {
            Start(eventMessage);
            return;
        }
        // A free story has no row of the player's yet.
        new CharacterLoveStoryInfoAPIRequest(userCharacter.Id, characterLoveStory.Id)
        {
            OnSuccess = (_, answer) =>
            {
                // The row may be new to the collection, so a plain Update isn't used here, unlike
                // at the end.
                userCharacterLoveStories.InsertOrUpdate(answer.userCharacterLoveStory);
                // Must be set before Start, which takes the row's id from it without a test.
                userCharacterLoveStory = Option.Some(answer.userCharacterLoveStory);
                Start(eventMessage);
            },
        }.Send(true);
    }

    void Start(string eventMessage) => new CharacterLoveStoryReadStartAPIRequest(userCharacter.Id, userCharacterLoveStory.Get().Id)
    {
        OnSuccess = (_, answer) =>
        {
            loadedJson = answer.characterLoveStoryScript.dataBody;
            fsm.Send(eventMessage);
        },
    }.Send(true);

    public string GetLoadedJson() => loadedJson;
    public string GetVoiceAssetFile() => characterLoveStory.VoiceAssetFile;

    /// <summary>What the player's touch has led to. The rows wait for the server's answer at the end.</summary>
    public void OnFinishRequestTalk(bool isSuccess)
    {
        // Kept whatever the outcome, for the commit. With 120 LoveExp, a story worth 30 and a
        // SuccessCount of 0, a success shows growth from 120 to 150; with a SuccessCount of 1 it
        // shows nothing. The heroine's own LoveExp isn't changed here.
        requestTalkResult = isSuccess;
        // Other kinds of stories ask for touches too.
        if (isSuccess && userCharacterLoveStory.Exists(mine => mine.SuccessCount == 0))
            player.ShowLoveLevelUP(userCharacter.LoveExp, userCharacter.LoveExp + characterLoveStory.LoveExp);
    }

    public void CommitForLoveStory(string eventMessage) => new CharacterLoveStoryReadFinshAPIRequest(userCharacter.Id, userCharacterLoveStory.Get().Id, requestTalkResult)
    {
        OnSuccess = (_, answer) =>
        {
            // The answer may come without the heroine, and her stored row then stays as it is.
            if (answer.userCharacter != null) userCharacters.Update(answer.userCharacter);
            userCharacterLoveStories.Update(answer.userCharacterLoveStory);
            characterLoveStoryCompleteReward = answer.CharacterLoveStoryCompleteReward;
            // Presents are marked for renewal only if there is a reward, missions after each
            // successful commit.
            if (characterLoveStoryCompleteReward.IsDefined) PresentReceiveService.ReserveUpdate();
            MissionService.ReserveUpdate();
            fsm.Send(eventMessage);
        },
    }.Send(true);

    /// <summary>
    /// Tells something only after the commit has succeeded; until then it is false.
    /// </summary>
    public bool ExistsLoveStoryCompleteReward() => characterLoveStoryCompleteReward.IsDefined;

    /// <summary>
    /// Call it only if ExistsLoveStoryCompleteReward is true, since the reward is taken without a
    /// test. The event goes out when the popup closes, so the state machine waits for the player.
    /// </summary>
    public void OpenLoveStoryCompleteRewardPopup(string eventMessage)
    {
        var popup = Overlay.Popup.Open<LoveStoryClearRewardPopupController>(loveStoryCompleteRewardPopup, rewardLayer);
        popup.OnCloseEvent.Add(() => fsm.Send(eventMessage));
        popup.SetReward(characterLoveStoryCompleteReward.Get());
    }

    public void ReturnToLoveStorySelect() => StorySelectStateController.Open(userCharacter.CharacterId, StorySelectUIController.Tab.Love);
}
