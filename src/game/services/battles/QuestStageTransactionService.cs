/*
 * Carries a quest stage's battle from its start, through paid continues, to a commit or a
 * surrender, and keeps the device's copy in step with the server's answers. Start stores the
 * server's transaction beside a new BattleSituation, and Continue, Commit and Cancel then work on
 * that pair. The Exists methods tell what is still lying on the device, and ResumeUnheard and
 * RedumeContinue send the waiting request again. Answers arrive in callbacks, so what has to
 * outlast a lost answer is saved before sending.
 */
using Engine;

namespace Tessin;

/// <summary>A stage's battle as the server knows it. It lies on the device until it is committed, so that it can be taken up again.</summary>
public sealed partial class QuestStageTransactionService
{
    /// <summary>
    /// Continue alters and saves the very Situation handed in here, so the caller's battle changes
    /// along with the stored one.
    /// </summary>
    public sealed record TransactionContinueRequest(PublishedQuestStageTransaction Transaction, BattleSituation Situation);
    public sealed record TransactionCommitRequest(PublishedQuestStageTransaction Transaction, BattleSituation Situation);

    /// <summary>The player and the heroines of the team as they were before, in the answer's order.</summary>
    public sealed record TransactionCommitResult(
        User BeforeUser, List<UserCharacter> BeforeUserCharacters, TransactionStartRequest StartRequest, QuestStageTransactionCommitAPIFormat CommitResponse);

    readonly BattleSituations situations = SceneComponentManager.Get<BattleSituations>();
    readonly PublishedQuestStageTransactions transactions = SceneComponentManager.Get<PublishedQuestStageTransactions>();
    readonly UnheardSorties unheardSorties = SceneComponentManager.Get<UnheardSorties>();
    readonly UserQuestStageProgresses userQuestStageProgresses = SceneComponentManager.Get<UserQuestStageProgresses>();
    readonly UserCharacters userCharacters = ApplicationComponentManager.Get<UserCharacters>();

    /// <summary>
    /// Both halves must be there: a situation without an unexpired transaction, or the reverse, is
    /// no battle to take up. Expiry is judged at each call, so the answer can turn false without
    /// anything being deleted.
    /// </summary>
    public bool ExistsTransaction() => situations.Load().IsDefined && transactions.Load().Exists(transaction => !transaction.IsExpired(Clock.Now));

    /// <summary>The game ended while the server was asked for a continue.</summary>
    public bool ExistsContinueProcessingTransaction() => transactions.Load().IsDefined && situations.Load().Exists(situation => situation.ContinueProcessing);

    public bool ExistsUnheard() => unheardSorties.IsWaiting;
    /// <summary>
    /// Goes the same way as a first start, but with the loaded sortie's token as RetryToken instead
    /// of a new sortie's. It needs a stored sortie, so ask ExistsUnheard first.
    /// </summary>
    public void ResumeUnheard(Action onSuccess) => Start(unheardSorties.LoadOrException(), onSuccess);

    public void Start(TransactionStartRequest request, Action onSuccess) => Start(new Unheard<TransactionStartRequest> { Request = request }, onSuccess);

    void Start(Unheard<TransactionStartRequest> sortie, Action onSuccess)
    {
        // Saved before sending, so that a run which ends before the answer leaves something for
        // ResumeUnheard.
        unheardSorties.Save(sortie);
        var (request, stage) = (sortie.Request, sortie.Request.QuestStage);
        var start = new QuestStageTransactionStartAPIRequest(stage.Stamina, stage.Id, request.TeamMembers, request.OtherUser.IsDefined, request.Relationship)
        {
            RetryToken = sortie.Token,
            OnSuccess = (_, answer) =>
            {
                UserDataManager.Instance.Renew(answer.user);
                // Members whose main card id is 0 stay out of the battle, though the request names
                // the whole team: with ids 12, 0 and 7, three are sent and two fight.
                var members = request.TeamMembers.Filter(member => member.MainUserCharacterCardId != 0);
                var situation = new BattleSituation(stage.FieldId, stage.BgmKey!, stage.Title, members, answer.transaction.Waves);
                // Attached before the save, because Commit takes the helper's signed data from
                // StartRequest and returns the request in its result.
                answer.transaction.StartRequest = request;
                HeldBattle.Clear();
                transactions.Save(answer.transaction);
                situations.Save(situation);
                userQuestStageProgresses.InsertOrUpdate(answer.progress);
                Track(KPITrackTarget.Target.Quest.StartQuest, stage.Id);
                onSuccess();
            },
        };
        // Set after construction, because the handler uses start, which can't be named in its own
        // initializer.
        start.OnBadRequest = (response, error) =>
        {
            // Dropped so that ResumeUnheard doesn't send a refused sortie once more.
            unheardSorties.Delete();
            if (error == QuestStageTransactionStartAPIRequest.ErrorCods.NotFound) GlobalErrorHandleManager.Instance.HandleErrorMessage("エラー", "ステージが見つかりませんでした。");
            else start.DefaultOnBadRequest(response, error);
        };
        start.Send(true);
    }

    static void Track(KPITrackTarget.TrackValue value, long stageId) =>
        KPIManager.Instance.SendEvent(value.WithValue1($"{stageId}").WithValue2($"{KPITrackTarget.Target.Quest.Type.Battle}"));

    /// <summary>Buys the team's return. The wish is saved before it is sent: an answer that never comes is asked for again later.</summary>
    public void Continue(TransactionContinueRequest request, Action onSuccess)
    {
        var (transaction, situation) = request;
        var configuration = SceneComponentManager.Get<SystemConfigurations>().LoadOrException();
        var user = UserDataManager.Instance.CurrentUser;
        situation.MarkContinueProcessing();
        situations.Save(situation);
        var purchase = new QuestStageTransactionContinueAPIRequest(transaction.Id, configuration.ContinueCoin, user.Wallet.AnyCoin, situation.ContinueCount)
        {
            OnSuccess = (_, answer) =>
            {
                UserDataManager.Instance.Renew(answer.user);
                // Raised only after the answer: the request carried the count from before this
                // purchase, and a repeat through RedumeContinue carries that same count.
                situation.AddContinueCount();
                situation.RevivePlayers();
                situations.Save(situation);
                // Not sent through Track, since the second value here is the wave and not the
                // battle type.
                KPIManager.Instance.SendEvent(KPITrackTarget.Target.Quest.Continue.WithValue1($"{transaction.QuestStageId}").WithValue2($"{situation.CurrentWaveNo}"));
                onSuccess();
            },
        };
        purchase.OnBadRequest = (response, error) =>
        {
            // Otherwise the title would ask for what was refused at every start, and let nobody pass.
            situation.CancelContinueProcessing();
            situations.Save(situation);
            purchase.DefaultOnBadRequest(response, error);
        };
        purchase.Send(true);
    }

    public void RedumeContinue(Action onSuccess)
    {
        // Throws unless both halves are stored, which ExistsContinueProcessingTransaction checks
        // beforehand.
        var (situation, transaction) = (situations.Load().GetOrException(), transactions.Load().GetOrException());
        // The loaded queue still names members by their numbers.
        situation.CTBQueue!.ReConnectMembers([.. situation.PlayerTeam.Members, .. situation.CurrentWave.EnemyTeam.Members]);
        Continue(new(transaction, situation), onSuccess);
    }

    /// <summary>Reports a victory and takes what it brings.</summary>
    public void Commit(TransactionCommitRequest request, Action<TransactionCommitResult> onSuccess)
    {
        var (transaction, situation) = request;
        // Stays empty when no helper came along. StartRequest must be set by now, and so must the
        // situation's CTBQueue, whose ForwardCount is sent too.
        var signedData = transaction.StartRequest!.OtherUser.FlatMap(helper => Option.Of(helper.SignedData));
        new QuestStageTransactionCommitAPIRequest(transaction.Id, signedData, situation.TotalDamage, situation.CTBQueue!.ForwardCount)
        {
            OnSuccess = (_, answer) =>
            {
                DeleteLocalTransaction();
                // Has to be read before SaveCommitResults, which renews the player and updates
                // these same heroines.
                var (user, heroines) = (UserDataManager.Instance.CurrentUser, FindBeforeUserCharacters(answer));
                SaveCommitResults(answer);
                if (ContainsDeliverToPresentBox(answer)) PresentReceiveService.ReserveUpdate();
                MissionService.ReserveUpdate();
                Track(KPITrackTarget.Target.Quest.WonQuest, transaction.QuestStageId);
                onSuccess(new(user, heroines, transaction.StartRequest, answer));
            },
        }.Send(true);
    }

    /// <summary>
    /// A level reward id of 0 counts as none: no stage rewards and id 0 give false, no stage
    /// rewards and id 7 give true.
    /// </summary>
    public bool ContainsDeliverToPresentBox(QuestStageTransactionCommitAPIFormat answer) => answer.questStageCompleteRewardIds.Count > 0 || answer.questLevelCompleteRewardId > 0;

    /// <summary>
    /// Looks up the stored row for each heroine in the answer and throws if one is missing. Called
    /// after SaveCommitResults, it would find the new rows instead.
    /// </summary>
    public List<UserCharacter> FindBeforeUserCharacters(QuestStageTransactionCommitAPIFormat answer) =>
        [.. answer.memberUserCharacters.Select(heroine => userCharacters.FindById(heroine.Id).GetOrException())];

    public void SaveCommitResults(QuestStageTransactionCommitAPIFormat answer)
    {
        UserDataManager.Instance.Renew(answer.user);
        userCharacters.UpdateAll(answer.memberUserCharacters);
        // A repeated commit names rows that have come with the player's data meanwhile.
        Gains.Store(answer.gotUserCharacters, answer.gotUserCharacterParts, answer.gotUserCharacterCards,
            answer.gotUserCharacterCardStories, answer.gotUserAccessories, answer.gotUserItems);
        userQuestStageProgresses.Update(answer.progress);
    }

    /// <summary>Gives the battle up. It goes at once: were the answer lost, the title would offer a battle that can't be won any more.</summary>
    public void Cancel(PublishedQuestStageTransaction transaction, Action onSuccess)
    {
        // The request below takes its id from the argument, so it can still be sent once the
        // stored transaction is gone.
        DeleteLocalTransaction();
        new QuestStageTransactionAbandonAPIRequest(transaction.Id)
        {
            OnSuccess = (_, _) =>
            {
                // The scene may have saved another turn meanwhile.
                DeleteLocalTransaction();
                onSuccess();
            },
        }.Send(true);
    }

    /// <summary>
    /// Clears the waiting sortie together with both halves of the battle, so that neither a start
    /// nor a battle is offered again. The server isn't told; that is left to Cancel.
    /// </summary>
    public void DeleteLocalTransaction()
    {
        unheardSorties.Delete();
        transactions.Delete();
        situations.Delete();
    }
}
