using Engine;

namespace Tessin;

/// The same for a match against another player's shop.
public sealed class PvpTransactionService
{
    readonly BattleSituations situations = SceneComponentManager.Get<BattleSituations>();
    readonly PublishedPvpTransactions transactions = SceneComponentManager.Get<PublishedPvpTransactions>();

    public bool ExistsTransaction() => situations.Load().IsDefined && transactions.Load().Exists(transaction => !transaction.IsExpired(Clock.Now));

    public void DeleteLocalTransaction()
    {
        transactions.Delete();
        situations.Delete();
    }
}
