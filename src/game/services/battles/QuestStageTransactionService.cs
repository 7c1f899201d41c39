using Engine;

namespace Tessin;

/// A stage's battle as the server knows it. It lies on the device until it is committed, so that it can be taken up again.
public sealed partial class QuestStageTransactionService
{
    public sealed record TransactionContinueRequest(PublishedQuestStageTransaction Transaction, BattleSituation Situation);

    readonly BattleSituations situations = SceneComponentManager.Get<BattleSituations>();
    readonly PublishedQuestStageTransactions transactions = SceneComponentManager.Get<PublishedQuestStageTransactions>();

    public bool ExistsTransaction() => situations.Load().IsDefined && transactions.Load().Exists(transaction => !transaction.IsExpired(Clock.Now));

    /// The game ended while the server was asked for a continue.
    public bool ExistsContinueProcessingTransaction() => transactions.Load().IsDefined && situations.Load().Exists(situation => situation.ContinueProcessing);

    /// Buys the team's return. The wish is saved before it is sent: an answer that never comes is asked for again later.
    public void Continue(TransactionContinueRequest request, Action onSuccess)
    {
        var (transaction, situation) = request;
        var configuration = SceneComponentManager.Get<SystemConfigurations>().LoadOrException();
        var user = UserDataManager.Instance.CurrentUser;
        situation.MarkContinueProcessing();
        situations.Save(situation);
        new QuestStageTransactionContinueAPIRequest(transaction.Id, configuration.ContinueCoin, user.Wallet.AnyCoin, situation.ContinueCount)
        {
            OnSuccess = (_, answer) =>
            {
                UserDataManager.Instance.Renew(answer.user);
                situation.AddContinueCount();
                situation.RevivePlayers();
                situations.Save(situation);
                KPIManager.Instance.SendEvent(KPITrackTarget.Target.Quest.Continue.WithValue1($"{transaction.QuestStageId}").WithValue2($"{situation.CurrentWaveNo}"));
                onSuccess();
            },
        }.Send(true);
    }

    public void RedumeContinue(Action onSuccess)
    {
        var (situation, transaction) = (situations.Load().GetOrException(), transactions.Load().GetOrException());
        // The loaded queue still names members by their numbers.
        situation.CTBQueue!.ReConnectMembers([.. situation.PlayerTeam.Members, .. situation.CurrentWave.EnemyTeam.Members]);
        Continue(new(transaction, situation), onSuccess);
    }

    public void DeleteLocalTransaction()
    {
        transactions.Delete();
        situations.Delete();
    }
}
