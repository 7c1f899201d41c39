/*
 * Refills stamina or arena tickets through one shared path. The base class gathers what is paid,
 * sends the request and stores the answer, while each subclass supplies only its price and its
 * kind of request. Both ways of paying meet in Recovery: items go with a coin price of 0, coins go
 * with empty item lists.
 */
namespace Tessin;

/// <summary>Refills something of the player at once, for items or for coins. What that brings and takes is the server's to say.</summary>
public abstract class RecoveryService
{
    readonly UserItems userItems = ApplicationComponentManager.Get<UserItems>();

    private protected abstract int PriceOf(SystemConfiguration configuration);
    private protected abstract RecoveryAPIRequest Request(List<UserItem> items, List<long> amounts, long coin, long coinStock);

    public void RecoveryUseItem(List<UserItem> items, List<long> amounts, Action<User> onSuccess) => Recovery(items, amounts, 0, Stock, onSuccess);

    /// <summary>
    /// The price is read from the stored configuration at each call, and with none stored this
    /// throws before anything is sent.
    /// </summary>
    public void RecoveryUseCoin(Action<User> onSuccess) => Recovery([], [], PriceOf(SceneComponentManager.Get<SystemConfigurations>().LoadOrException()), Stock, onSuccess);

    /// <summary>
    /// Read anew for each request, so that it goes out with the coins the device knows of at that
    /// moment.
    /// </summary>
    static long Stock => UserDataManager.Instance.CurrentUser.Wallet.AnyCoin;

    public void Recovery(List<UserItem> items, List<long> amounts, long coin, long coinStock, Action<User> onSuccess)
    {
        var request = Request(items, amounts, coin, coinStock);
        request.OnSuccess = (_, answer) =>
        {
            // User and items are stored before the callback, which can therefore read the new
            // amounts.
            UserDataManager.Instance.Renew(answer.user);
            foreach (var item in answer.userItems) userItems.Update(item);
            onSuccess(answer.user);
        };
        request.Send(true);
    }
}

public sealed class UserStaminaRecoveryService : RecoveryService
{
    private protected override int PriceOf(SystemConfiguration configuration) => configuration.RecoverStaminaCoin;
    private protected override RecoveryAPIRequest Request(List<UserItem> items, List<long> amounts, long coin, long coinStock) =>
        new UserStaminaRecoveryAPIRequest(items, amounts, coin, coinStock);
}

public sealed class UserArenaTicketRecoveryService : RecoveryService
{
    private protected override int PriceOf(SystemConfiguration configuration) => configuration.RecoverArenaTicketCoin;
    private protected override RecoveryAPIRequest Request(List<UserItem> items, List<long> amounts, long coin, long coinStock) =>
        new UserArenaTicketRecoveryAPIRequest(items, amounts, coin, coinStock);
}
