namespace Tessin;

/// The phone's store as the game reaches it. Every operation is answered by an event, on the main thread.
public interface IStoreBilling
{
    event Action? BillingSupported;
    event Action<string>? BillingNotSupported;
    event Action<List<StorePurchase>, List<StoreProductDetails>>? QueryInventorySucceeded;
    event Action<string>? QueryInventoryFailed;
    /// Purchase data and signature.
    event Action<string, string>? PurchaseCompleteAwaitingVerification;
    event Action<StorePurchase>? PurchaseSucceeded;
    /// Error text and response code.
    event Action<string, int>? PurchaseFailed;
    event Action<StorePurchase>? ConsumePurchaseSucceeded;
    event Action<string>? ConsumePurchaseFailed;

    /// The key is the public half of the one that the store signs with.
    void Initialize(string publicKey);
    void SetAutoVerifySignatures(bool on);
    /// What the store knows of these products, and the purchases that wait to be consumed.
    void QueryInventory(IReadOnlyList<string> productIds);
    void Purchase(string productId, string developerPayload);
    /// Until then the product can't be bought again.
    void Consume(string productId);
    void Unbind();
}

/// PurchaseData: the text that the signature covers, byte for byte.
public sealed record StorePurchase(string ProductId, string OrderId, string PurchaseData, string Signature);

public sealed record StoreProductDetails(string ProductId, string FormattedPrice, long PriceInMicros, string PriceCurrencyCode);
