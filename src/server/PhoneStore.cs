using System.Text.Json;
using Engine;

namespace Tessin.Server;

/// <summary>
/// Stands in for the phone's store. It takes no money, but keeps the store's rules: it signs what it sells, and a purchase
/// stays open until it is consumed.
/// </summary>
public sealed class PhoneStore(string folder, IReadOnlyList<PaymentSaleItem> products) : IStoreBilling
{
    const int userCanceled = 1, itemUnavailable = 4, itemAlreadyOwned = 7;

    readonly StoreKey key = new(folder);
    readonly TwinFile file = new(Path.Combine(folder, "store.json"));

    public event Action? BillingSupported;
    public event Action<string>? BillingNotSupported;
    public event Action<List<StorePurchase>, List<StoreProductDetails>>? QueryInventorySucceeded;
    public event Action<string>? QueryInventoryFailed;
    public event Action<string, string>? PurchaseCompleteAwaitingVerification;
    public event Action<StorePurchase>? PurchaseSucceeded;
    public event Action<string, int>? PurchaseFailed;
    public event Action<StorePurchase>? ConsumePurchaseSucceeded;
    public event Action<string>? ConsumePurchaseFailed;

    /// <summary>Asks the player, who may still say no.</summary>
    public Action<PaymentSaleItem, Action<bool>> Confirm { get; set; } = (_, answer) => answer(true);

    // To see how the game takes it. A text is the error.
    public string? Unsupported { get; set; }
    public string? InventoryFailure { get; set; }
    public string? ConsumeFailure { get; set; }

    /// <summary>The build setting by which the game checks the store's signatures.</summary>
    public string PublicKey => key.PublicHalf;

    /// <summary>Paid and not yet consumed. Signed whenever they are handed out, since the key may have been lost meanwhile.</summary>
    List<StorePurchase> Open
    {
        get => [.. (file.Read(bytes => JsonSerializer.Deserialize<List<StorePurchase>>(bytes)) ?? [])
            .Select(purchase => purchase with { Signature = key.Sign(purchase.PurchaseData) })];
        set => file.Write(JsonSerializer.SerializeToUtf8Bytes(value));
    }

    public void Initialize(string publicKey) => MainThread.Post(() =>
    {
        if (Unsupported is { } error) BillingNotSupported?.Invoke(error);
        else BillingSupported?.Invoke();
    });

    /// <summary>The signatures are right.</summary>
    public void SetAutoVerifySignatures(bool on) { }

    public void Unbind() { }

    public void QueryInventory(IReadOnlyList<string> productIds) => MainThread.Post(() =>
    {
        if (InventoryFailure is { } error) QueryInventoryFailed?.Invoke(error);
        else QueryInventorySucceeded?.Invoke(Open, [.. products.Where(product => productIds.Contains(product.ProductId)).Select(Describe)]);
    });

    static StoreProductDetails Describe(PaymentSaleItem product) => new(product.ProductId, $"￥{product.Price:#,0}", product.Price * 1_000_000L, "JPY");

    public void Purchase(string productId, string developerPayload) => MainThread.Post(() =>
    {
        if (products.FirstOrDefault(product => product.ProductId == productId) is not { } product) PurchaseFailed?.Invoke("Item unavailable", itemUnavailable);
        else if (Open.Exists(purchase => purchase.ProductId == productId)) PurchaseFailed?.Invoke("Item already owned", itemAlreadyOwned);
        else Confirm(product, agreed =>
        {
            if (agreed) Sell(productId, developerPayload);
            else PurchaseFailed?.Invoke("User canceled", userCanceled);
        });
    });

    void Sell(string productId, string developerPayload)
    {
        var orderId = $"GPA.{Guid.NewGuid():N}";
        var data = JsonSerializer.Serialize(new PurchaseData(orderId, productId, developerPayload));
        var purchase = new StorePurchase(productId, orderId, data, key.Sign(data));
        Open = [.. Open, purchase];
        PurchaseCompleteAwaitingVerification?.Invoke(purchase.PurchaseData, purchase.Signature);
        PurchaseSucceeded?.Invoke(purchase);
    }

    public void Consume(string productId) => MainThread.Post(() =>
    {
        var open = Open;
        if (ConsumeFailure is { } error) ConsumePurchaseFailed?.Invoke(error);
        else if (open.Find(purchase => purchase.ProductId == productId) is not { } purchase) ConsumePurchaseFailed?.Invoke("Item not owned");
        else
        {
            Open = [.. open.Where(other => other != purchase)];
            ConsumePurchaseSucceeded?.Invoke(purchase);
        }
    });
}

/// <summary>What the signed text of a purchase says.</summary>
sealed record PurchaseData(string orderId, string productId, string developerPayload);
