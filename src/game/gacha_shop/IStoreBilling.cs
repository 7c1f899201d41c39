namespace Tessin;

/// <summary>The phone's store as the game reaches it. Every operation is answered by an event, on the main thread.</summary>
public interface IStoreBilling
{
    event Action? BillingSupported;
    event Action<string>? BillingNotSupported;
    event Action<List<StorePurchase>, List<StoreProductDetails>>? QueryInventorySucceeded;
    event Action<string>? QueryInventoryFailed;
    /// <summary>Purchase data and signature.</summary>
    event Action<string, string>? PurchaseCompleteAwaitingVerification;
    event Action<StorePurchase>? PurchaseSucceeded;
    /// <summary>Error text and response code.</summary>
    event Action<string, int>? PurchaseFailed;
    event Action<StorePurchase>? ConsumePurchaseSucceeded;
    event Action<string>? ConsumePurchaseFailed;

    /// <summary>The key is the public half of the one that the store signs with.</summary>
    void Initialize(string publicKey);
    void SetAutoVerifySignatures(bool on);
    /// <summary>What the store knows of these products, and the purchases that wait to be consumed.</summary>
    void QueryInventory(IReadOnlyList<string> productIds);
    void Purchase(string productId, string developerPayload);
    /// <summary>Until then the product can't be bought again.</summary>
    void Consume(string productId);
    void Unbind();
}

/// <summary>PurchaseData: the text that the signature covers, byte for byte.</summary>
public sealed record StorePurchase(string ProductId, string OrderId, string PurchaseData, string Signature);

public sealed record StoreProductDetails(string ProductId, string FormattedPrice, long PriceInMicros, string PriceCurrencyCode);
