namespace Tessin;

/// The way to where coins are bought, for screens that find the player short of them.
public static class CoinStore
{
    /// The store that takes the money. The program sets it.
    public static IStoreBilling? Billing { get; set; }

    /// The callback comes when the store has closed, and is told whether anything was bought.
    public static Action<Action<bool>> Open { get; set; } = onClose => PaymentManager.Instance.Open(onClose);
}
