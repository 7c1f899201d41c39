namespace Tessin;

/// <summary>The way to where coins are bought, for screens that find the player short of them.</summary>
public static class CoinStore
{
    /// <summary>The store that takes the money. The program sets it.</summary>
    public static IStoreBilling? Billing { get; set; }

    /// <summary>The callback comes when the store has closed, and is told whether anything was bought.</summary>
    public static Action<Action<bool>> Open { get; set; } = onClose => PaymentManager.Instance.Open(onClose);
}
