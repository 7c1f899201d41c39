/*
 * Leads through the popups after a battle. For a quest these are the result page, the rewards for
 * the stage and the reward for the quest level; each opens from an event of the one before it, and
 * one without content is passed over. The chain ends in OnFinishQuestRewardPopupEvent, after which
 * ShowQuestNextButtons can bring up the buttons for playing again or choosing a stage. A PvP
 * battle has just one message and an event of its own.
 */
using Engine;
using CommitResult = Tessin.QuestStageTransactionService.TransactionCommitResult;

namespace Tessin;

/// <summary>Opens what follows a won battle, one after the other.</summary>
public sealed class ResultUIController : VeskaBehaviour
{
    internal Template resultPopupWindowTemplate = null!, questClearRewardWindowTemplate = null!, questStageClearRewardWindowTemplate = null!;

    public readonly GameEvent OnTransitionOneMorePlayEvent = new(), OnTransitionStageSelectEvent = new(), OnFinishQuestRewardPopupEvent = new(), OnFinishPvpResultPopupEvent = new();

    BattleResultPopupWindow? questResultWindow;
    QuestClearRewardPopupController? questClearRewardWindow;
    QuestStageClearRewardPopupController? questStageClearRewardWindow;

    public void OpenQuestResultPopup(CommitResult commitResult)
    {
        // Kept in the field for ShowQuestNextButtons, and in a local for the callbacks, so the
        // delayed start uses this very window.
        var window = questResultWindow = Overlay.Popup.Open<BattleResultPopupWindow>(resultPopupWindowTemplate);
        window.Initialize(commitResult);
        window.OnResultFinishedEvent.Add(() => OpenQuestStageCompleteRewardPopup(commitResult));
        window.OnClickOneMorePlayButtonEvent.Add(OnClickOneMorePlayButton);
        window.OnClickStageSelectButtonEvent.Add(OnClickStageSelectButton);
        // The show starts half a second after the page is filled. A tap in between already skips
        // it, and Reflection then runs straight through to the final values.
        WaitAction(0.5f, () => StartTask(window.Reflection()));
    }

    /// <summary>
    /// Only valid after OpenQuestResultPopup, which sets the window.
    /// </summary>
    public void ShowQuestNextButtons() => questResultWindow!.SetActiveButtons();

    public void OpenQuestStageCompleteRewardPopup(CommitResult commitResult)
    {
        var rewards = commitResult.CommitResponse.QuestStageCompleteRewards;
        // Without stage rewards no window opens, so no close event would come to continue the
        // chain. It goes on directly instead.
        if (rewards.Count == 0)
        {
            OpenQuestLevelCompleteRewardPopup(commitResult);
            return;
        }
        questStageClearRewardWindow = Overlay.Popup.Open<QuestStageClearRewardPopupController>(questStageClearRewardWindowTemplate);
        questStageClearRewardWindow.SetReward(rewards);
        questStageClearRewardWindow.OnCloseEvent.Add(() => OpenQuestLevelCompleteRewardPopup(commitResult));
    }

    public void OpenQuestLevelCompleteRewardPopup(CommitResult commitResult)
    {
        if (commitResult.CommitResponse.QuestLevelCompleteReward is not { IsDefined: true } reward)
        {
            // Ends the chain just as closing the reward window would, so listeners get the same
            // event with or without a reward.
            OnCloseQuestRewardPopup();
            return;
        }
        questClearRewardWindow = Overlay.Popup.Open<QuestClearRewardPopupController>(questClearRewardWindowTemplate);
        questClearRewardWindow.SetReward(reward.Get());
        questClearRewardWindow.OnCloseEvent.Add(OnCloseQuestRewardPopup);
    }

    public void OpenPvpResultPopup(PvpTransactionService.TransactionCommitResult result)
    {
        // Shows the gain, not the total: 120 points before and 150 after give 30.
        var message = Overlay.Popup.OpenSimple("Pt獲得", $"{result.AfterUserPvpStatus.PvpPoint - result.BeforeUserPvpStatus.PvpPoint} 店舗Ptを\n獲得しました。");
        message.SetOkButtonText("閉じる");
        message.OnCloseEvent.Add(OnClosePvpResultPopup);
    }

    public void OnClickOneMorePlayButton() => OnTransitionOneMorePlayEvent.Invoke();
    public void OnClickStageSelectButton() => OnTransitionStageSelectEvent.Invoke();
    public void OnCloseQuestRewardPopup() => OnFinishQuestRewardPopupEvent.Invoke();
    public void OnClosePvpResultPopup() => OnFinishPvpResultPopupEvent.Invoke();
}
