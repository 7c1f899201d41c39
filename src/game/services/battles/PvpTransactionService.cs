/*
 * Leads a match from its start to its commit or cancellation and keeps each stage on the device.
 * Start first saves the request with its token as unheard; the server's answer replaces it with a
 * transaction and a battle situation, and a bad request removes it. If neither comes, it stays,
 * and ResumeUnheard sends it again with the same token. Commit and Cancel then clear what is
 * stored.
 */
using Engine;
using static Tessin.UserTutorialStatuses;

namespace Tessin;

/// <summary>
/// A match against another player's shop as the server knows it. It lies on the device until it is committed, so that it can be taken up again.
/// </summary>
public sealed class PvpTransactionService
{
    public const long FieldId = 7;
    public const int FieldSceneNum = 1;
    public const string BgmKey = "TESSIN_BGM03", StageTitle = "店舗対抗戦";

    /// <summary>
    /// The start request doesn't send TeamMembers. They are kept here so that a resumed start sets
    /// up the battle with the team chosen at first.
    /// </summary>
    public sealed record TransactionStartRequest(List<UserTeamMember> TeamMembers, long MyPvpPoint, RivalUser RivalUser);
    public sealed record TransactionCommitResult(List<Reward> FirstRankUpRewards, UserPvpStatus BeforeUserPvpStatus, UserPvpStatus AfterUserPvpStatus);

    readonly BattleSituations situations = SceneComponentManager.Get<BattleSituations>();
    readonly PublishedPvpTransactions transactions = SceneComponentManager.Get<PublishedPvpTransactions>();
    readonly UnheardMatches unheardMatches = SceneComponentManager.Get<UnheardMatches>();
    readonly UserPvpStatuses userPvpStatuses = SceneComponentManager.Get<UserPvpStatuses>();

    /// <summary>
    /// Both halves are needed: all kinds of battle share the situation, so only the transaction
    /// shows that it is a match. An expired one counts as none.
    /// </summary>
    public bool ExistsTransaction() => situations.Load().IsDefined && transactions.Load().Exists(transaction => !transaction.IsExpired(Clock.Now));

    public bool ExistsUnheard() => unheardMatches.IsWaiting;
    public void ResumeUnheard(Action onSuccess, Action onClose) => Start(unheardMatches.LoadOrException(), onSuccess, onClose);

    /// <summary>The second callback tells that the rival or the season is gone.</summary>
    public void Start(TransactionStartRequest request, Action onSuccess, Action onClose) =>
        Start(new Unheard<TransactionStartRequest> { Request = request }, onSuccess, onClose);

    void Start(Unheard<TransactionStartRequest> match, Action onSuccess, Action onClose)
    {
        // Has to come before sending, or a lost answer would leave nothing to resume.
        unheardMatches.Save(match);
        var request = match.Request;
        var start = new PvpTransactionStartAPIRequest(request.MyPvpPoint, request.RivalUser)
        {
            RetryToken = match.Token,
            OnSuccess = (_, answer) =>
            {
                UserDataManager.Instance.Renew(answer.user);
                var situation = new BattleSituation(FieldId, FieldSceneNum, BgmKey, StageTitle, Fighting(request.TeamMembers), Fighting(request.RivalUser.UserTeamMembers));
                // Has to come before the two saves below, since it deletes those very stores, and
                // the unheard match with them.
                HeldBattle.Clear();
                transactions.Save(new(answer.transactionId, answer.ExpiryTime));
                situations.Save(situation);
                if (KPIManager.IsInPVPTutorial()) FinishTutorial(answer.user.Id);
                onSuccess();
            },
        };
        // Set after the object is made because the handler itself uses start.
        start.OnBadRequest = (response, error) =>
        {
            // The server has heard this request and refused it, so there is nothing left to
            // resume.
            unheardMatches.Delete();
            if (error == PvpTransactionStartAPIRequest.ErrorCods.NotFound) onClose();
            else start.DefaultOnBadRequest(response, error);
        };
        start.Send(true);

        // Places with card id 0 are left out, on both sides: a team of five with two such places
        // fights with three.
        static List<UserTeamMember> Fighting(List<UserTeamMember> team) => team.Filter(member => member.MainUserCharacterCardId != 0);
    }

    /// <summary>The first match ends the guide. The server knows that without being told.</summary>
    static void FinishTutorial(long userId)
    {
        ApplicationComponentManager.Get<UserTutorialStatuses>().UpdateCheckPoint(userId, Kind.Type.PVP, CheckPoint.Type.End, GameManager.Now);
        KPIManager.Instance.SendEvent(KPITrackTarget.Target.SubTutorial.PVPFinish);
    }

    /// <summary>Reports a victory. The result is null when the server no longer knows the match, which then stays on the device.</summary>
    public void Commit(PublishedPvpTransaction transaction, BattleSituation situation, Action<TransactionCommitResult?> onSuccess)
    {
        // The situation must have its CTBQueue, for the turn count is read from it unchecked.
        var commit = new PvpTransactionCommitAPIRequest(transaction.Id, situation.TotalDamage, situation.CTBQueue!.ForwardCount)
        {
            OnSuccess = (_, answer) =>
            {
                // Only a successful answer clears the match, so after a failed report it can be
                // committed again.
                DeleteLocalTransaction();
                UserDataManager.Instance.Renew(answer.user);
                userPvpStatuses.Save(answer.afterUserPvpStatus);
                if (ContainsDeliverToPresentBox(answer)) PresentReceiveService.ReserveUpdate();
                MissionService.ReserveUpdate();
                KPIManager.Instance.SendEvent(KPITrackTarget.Target.PVP.WonPVP);
                onSuccess(new(answer.firstRankUpRewards, answer.beforeUserPvpStatus, answer.afterUserPvpStatus));
            },
        };
        commit.OnBadRequest = (response, error) =>
        {
            if (error == PvpTransactionCommitAPIRequest.ErrorCods.NotFound) onSuccess(null);
            else commit.DefaultOnBadRequest(response, error);
        };
        commit.Send(true);
    }

    /// <summary>
    /// First promotion rewards are what counts here; with any of them, Commit reserves a look at
    /// the present box.
    /// </summary>
    public bool ContainsDeliverToPresentBox(PvpTransactionCommitAPIFormat answer) => answer.firstRankUpRewards.Count > 0;

    public void Cancel(PublishedPvpTransaction transaction, Action onSuccess)
    {
        // Deleted before the server answers, so the match can't be taken up again even if the
        // request fails. The callback still waits for success.
        DeleteLocalTransaction();
        new PvpTransactionAbandonAPIRequest(transaction.Id)
        {
            OnSuccess = (_, _) =>
            {
                DeleteLocalTransaction();
                onSuccess();
            },
        }.Send(true);
    }

    public void DeleteLocalTransaction()
    {
        // The unheard request goes too, or ExistsUnheard could offer a match that has been given
        // up.
        unheardMatches.Delete();
        transactions.Delete();
        situations.Delete();
    }
}
