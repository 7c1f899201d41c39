/*
 * Fetches a stage's story, takes over the progress and rewards that come with it, and leads back
 * to the right list. Unlike stories with a separate finishing request, this one has the single
 * request in LoadScenarioDataForQuestStage. The rewards wait in fields until the state machine
 * asks for them and opens the popups. Whether the player came from a past event is read from a key
 * in Memory, and it decides the request, the tracking and the way back.
 */
using Engine;
using Quest_ = Tessin.KPITrackTarget.Target.Quest;

namespace Tessin;

/// <summary>The story of a quest's stage. Fetching it already counts as reading it; its rewards are shown afterwards.</summary>
public sealed class QuestStageStoryStateController : VeskaBehaviour
{
    const int rewardLayer = 1;

    internal StateMachine fsm = null!;
    internal Template questStageCompleteRewardPopup = null!, questLevelCompleteRewardPopup = null!;

    UserQuestStageProgresses stageProgresses = null!;
    QuestStage questStage = null!;
    string loadedJson = "";
    /// <summary>
    /// Empty, like the None below, until an answer brings a result, so both questions about rewards
    /// are then answered with no.
    /// </summary>
    List<QuestStageCompleteReward> questStageCompleteRewards = [];
    Option<QuestCompleteReward> questLevelCompleteReward = new None<QuestCompleteReward>();

    static bool IsFromPastEvent => Memory.Exists(Keys.Quest.FROM_PAST_EVENT_QUEST_STAGE_SELECT);

    public void InitializeComponents() => stageProgresses = ApplicationComponentManager.Get<UserQuestStageProgresses>();

    public void LoadScenarioDataForQuestStage(string eventMessage)
    {
        questStage = Memory.PopLoad<QuestStage>(Keys.Story.QUEST_STAGE).GetOrException();
        // The two requests share one answer format, so a single handler serves both.
        AuthorizedGameAPIRequest<QuestStageStoryReadAPIFormat> request =
            IsFromPastEvent ? new PastQuestStageStoryReadAPIRequest(questStage.Id) : new QuestStageStoryReadAPIRequest(questStage.Id);
        request.OnSuccess = (_, answer) =>
        {
            // Without a result, user data, progress and rewards stay untouched, and the story
            // plays all the same.
            if (answer.questStageResult is { } result) Take(result);
            if (!IsFromPastEvent && !KPIManager.IsInStarterTutorial()) Track(Quest_.StartQuest);
            loadedJson = answer.questStageStoryScript.dataBody;
            fsm.Send(eventMessage);
        };
        request.Send(true);
    }

    /// <summary>
    /// Runs before the event is sent, so later states already see the new progress and can ask for
    /// rewards.
    /// </summary>
    void Take(QuestStageStoryReadResultAPIFormat result)
    {
        UserDataManager.Instance.Renew(result.user);
        stageProgresses.InsertOrUpdate(result.progress);
        if (result.ContainsRewards) PresentReceiveService.ReserveUpdate();
        MissionService.ReserveUpdate();
        (questStageCompleteRewards, questLevelCompleteReward) = (result.QuestStageCompleteRewards, result.QuestLevelCompleteReward);
    }

    /// <summary>
    /// Needs questStage, whose id goes along as text: stage 12 is sent as "12".
    /// </summary>
    void Track(KPITrackTarget.TrackValue value) => KPIManager.Instance.SendEvent(value.WithValue1($"{questStage.Id}").WithValue2($"{Quest_.Type.Stroy}"));

    public string GetLoadedJson() => loadedJson;
    public string? GetVoiceAssetFile() => questStage.VoiceAssetFile;

    public bool ExsistsQuestStageCompleteReward() => questStageCompleteRewards.Count > 0;
    public bool ExistsQuestLevelCompleteReward() => questLevelCompleteReward.IsDefined;

    public void OpenQuestStageCompleteRewardPopup(string eventMessage) =>
        Open<QuestStageClearRewardPopupController>(questStageCompleteRewardPopup, eventMessage).SetReward(questStageCompleteRewards);

    /// <summary>
    /// Only for when ExistsQuestLevelCompleteReward is true, because Get is called without a test.
    /// </summary>
    public void OpenQuestLevelCompleteRewardPopup(string eventMessage) =>
        Open<QuestClearRewardPopupController>(questLevelCompleteRewardPopup, eventMessage).SetReward(questLevelCompleteReward.Get());

    /// <summary>
    /// Returns the opened popup so that the caller can fill in its kind of reward. Closing it sends
    /// the event and lets the state machine go on.
    /// </summary>
    T Open<T>(Template template, string eventMessage) where T : OverlayPopupWindow
    {
        var popup = Overlay.Popup.Open<T>(template, rewardLayer);
        popup.OnCloseEvent.Add(() => fsm.Send(eventMessage));
        return popup;
    }

    /// <summary>Back to the list that the story was chosen from.</summary>
    public void ReturnToQuestTop()
    {
        var isFromPastEvent = IsFromPastEvent;
        if (!isFromPastEvent)
        {
            Track(Quest_.WonQuest);
            // Saved before the scene is loaded, for the stage list to find. A return to the past
            // events' list saves none of this.
            Memory.Save(Keys.Quest.QUEST, questStage.Quest);
            Memory.Save(Keys.Quest.QUEST_LEVEL, questStage.LevelType);
            // A chapter's closing scene opens the next one, and the list tells so.
            Memory.Save(Keys.Quest.NOW_CLEARED_QUEST_STAGE, questStage);
        }
        SceneTransitionManager.Instance.LoadAsync(isFromPastEvent ? Screens.PastEventQuest : Screens.QuestStageSelect, LoadType.Normal, 0, 0.3f);
    }
}
