/*
 * Brings a finished battle to its result and the player to the next screen. The battle is a quest
 * or a PvP match, depending on which transaction is set, and the commit and abandon calls go to
 * the matching service. Answers of services and popups come back as events to the state machine,
 * which leads from step to step. The commit results are kept in fields because the result popups,
 * the friend request and the next screen read them later.
 */
namespace Tessin;

// What becomes of the battle, and where the player goes from there.
public sealed partial class BattleController
{
    QuestStageTransactionService.TransactionCommitResult? questCommitResult;
    PvpTransactionService.TransactionCommitResult? pvpCommitResult;
    /// <summary>
    /// Set by Leave and read in OnMenuClosed, which then leaves speed and sound alone.
    /// </summary>
    bool isLeaving;

    /// <summary>
    /// Throws in a PvP battle, and so does everything that goes through StartRequest. Those methods
    /// belong to quest battles.
    /// </summary>
    PublishedQuestStageTransaction QuestTransaction => questTransaction ?? throw new InvalidOperationException("not found transaction");
    QuestStageTransactionService.TransactionStartRequest StartRequest => QuestTransaction.StartRequest!;

    /// <summary>Reports the victory.</summary>
    public void ExecuteCommit()
    {
        if (questTransaction != null)
            questTransactionService.Commit(new(questTransaction, situation), result =>
            {
                // Sent from the callback, so it counts a finished stage only once the commit has
                // been answered.
                if (KPIManager.IsInMainQuestTutorial()) KPIManager.Instance.SendEvent(KPITrackTarget.Target.SubTutorial.QuestFinishStage1);
                // Stored before the event goes out, as the step that follows may open the result
                // popup at once.
                questCommitResult = result;
                fsm.Send("CALLBACK");
            });
        else if (pvpTransaction != null)
            pvpTransactionService.Commit(pvpTransaction, situation, result =>
            {
                pvpCommitResult = result;
                fsm.Send("CALLBACK");
            });
        else throw new InvalidOperationException("unsupported battle kind.");
    }

    public void ExecuteAbandon()
    {
        // Leaves the commit results untouched, so they stay null after an abandoned battle.
        if (questTransaction != null) questTransactionService.Cancel(questTransaction, () => fsm.Send("CALLBACK"));
        else if (pvpTransaction != null) pvpTransactionService.Cancel(pvpTransaction, () => fsm.Send("CALLBACK"));
        else throw new InvalidOperationException("unsupported battle kind.");
    }

    // Results

    public void ShowQuestResult() => userUIController.ResultUI.OpenQuestResultPopup(questCommitResult!);
    public void ShowQuestResultNextButtons() => userUIController.ResultUI.ShowQuestNextButtons();

    public void ShowPvpResult()
    {
        // Without a commit result the player only hears that the match is over. Its OK button
        // sends the same event as the usual end, so the flow goes on either way.
        if (pvpCommitResult != null) userUIController.ResultUI.OpenPvpResultPopup(pvpCommitResult);
        else Overlay.Popup.OpenSimple("確認", "この店舗対抗戦は終了しています。").OnOkEvent.Add(OnFinishPvpResultPopup);
    }

    public bool IsOpenQuest() => StartRequest.QuestStage.Quest.IsOpen(GameManager.Now);

    /// <summary>
    /// The caller names the event, so each step can choose where the closed popup leads.
    /// </summary>
    public void ShowQuestClosedPopup(string eventMessage) => QuestPeriod.TellEnd().OnCloseEvent.Add(() => fsm.Send(eventMessage));

    // A continue for coins

    public void ConfirmContinue() => userUIController.ContinueUI.OpenPopup();

    /// <summary>The battle goes on in a scene of its own.</summary>
    public void ExecuteContinue() => questTransactionService.Continue(new(QuestTransaction, situation), () => GoTo(Screens.Battle));

    // The stranger who has helped may become a friend

    public void ConfirmFriendRequest()
    {
        var start = StartRequest;
        // Asks only when a helper took part and is neither a friend nor otherwise related; a
        // missing relationship counts as Other. In all other cases the cancel event is sent at
        // once, because the state machine waits for an answer.
        if (start.Relationship.GetOrElse(Users.Relationship.Type.Other) != Users.Relationship.Type.Other || !start.HelperMember.IsDefined) OnFriendRequestSendCancel();
        else userUIController.FriendRequestUI.OpenPopup(start, questCommitResult?.CommitResponse.friendRequestCondition ?? new() { canFriendRequest = true });
    }

    public void ExecuteFriendRequest() =>
        SceneComponentManager.Get<FriendService>().SendPetition(StartRequest.OtherUser.GetOrException(), () => fsm.Send("CALLBACK"), () => fsm.Send("CALLBACK"));

    // Ways out

    public void TransitionOneMorePlay()
    {
        // The choice is put into Memory before leaving, since this scene's fields don't go along
        // to the next screen.
        var stage = StartRequest.QuestStage;
        Memory.Save(Keys.Quest.QUEST, stage.Quest);
        Memory.Save(Keys.Quest.QUEST_STAGE, stage);
        Memory.Save(Keys.Quest.QUEST_LEVEL, stage.LevelType);
        Leave(Screens.QuestTeamSupporterSelect);
    }

    public void TransitionStageSelect()
    {
        var stage = StartRequest.QuestStage;
        Memory.Save(Keys.Quest.QUEST, stage.Quest);
        Memory.Save(Keys.Quest.QUEST_LEVEL, stage.LevelType);
        // The stage goes under its own key here, as the one just cleared, while
        // TransitionOneMorePlay saves it as the one to play.
        Memory.Save(Keys.Quest.NOW_CLEARED_QUEST_STAGE, stage);
        Leave(Screens.QuestStageSelect);
    }

    public void TransitionQuestTop() => Leave(Screens.QuestTop, LoadType.Simple);

    public void TransitionPvpTop()
    {
        // After an abandoned match there is nothing to save, and an earlier entry isn't
        // overwritten with null.
        if (pvpCommitResult != null) Memory.Save(Keys.PVP.LAST_COMMIT_RESULT, pvpCommitResult);
        Leave(Screens.PVP, LoadType.Simple);
    }

    internal void Leave(Screens screen, LoadType sign = LoadType.Normal)
    {
        isLeaving = true;
        // The battle may run at double speed or stand still at 0 under the menu; the next screen
        // must not inherit that.
        GameManager.Instance.ChangeGameSpeed(1);
        GoTo(screen, sign);
    }

    // Answers of popups

    public void OnContinueOk() => fsm.Send("CONTINUE_OK");
    public void OnContinueCancel() => fsm.Send("CONTINUE_CANCEL");
    public void OnSelectedAbandon() => fsm.Send("ABANDON");
    public void OnFinishQuestRewardPopup() => fsm.Send("FINISH_QUEST_REWARD_POPUP");
    public void OnFinishPvpResultPopup() => fsm.Send("FINISH_PVP_RESULT_POPUP");
    public void OnFriendRequestSendOk() => fsm.Send("FRIEND_REQUEST_SEND_OK");
    public void OnFriendRequestSendCancel() => fsm.Send("FRIEND_REQUEST_SEND_CANCEL");
    public void OnTransitionOneMorePlay() => fsm.Send("TRANSITION_ONE_MORE_PLAY");
    public void OnTransitionStageSelect() => fsm.Send("TRANSITION_STAGE_SELECT");
}
