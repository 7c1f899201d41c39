using Engine;

namespace Tessin;

/// <summary>A product as the store describes it.</summary>
public sealed record MarketPaymentSaleItem(string ProductId, string FormattedPrice, double PriceAmount, string PriceCurrencyCode);

/// <summary>A coin pack that both the server and the store know.</summary>
public sealed record VerifiedPaymentSaleItem(MarketPaymentSaleItem MarketPaymentSaleItem, PaymentSaleItem PaymentSaleItem);

/// <summary>Finds out what is on sale, and whether the store still holds something that was paid and never credited.</summary>
public sealed class GooglePlayPaymentSaleItemsHandler(IStoreBilling? store)
{
    /// <summary>What one loading ends in: exactly one of these.</summary>
    sealed record LoadGooglePlayPaymentSaleItemsProcess(Action<List<VerifiedPaymentSaleItem>> OnSuccess, Action<PaymentFailedReason> OnFailure, Action<StorePurchase> OnNeedResotre);

    LoadGooglePlayPaymentSaleItemsProcess? loadProcess;
    List<PaymentSaleItem> tempItems = [];

    public bool IsBillingSupported { get; set; }
    public string? BilingNotSupportError { get; set; }

    /// <summary>Those of the latest loading, in the server's order.</summary>
    public List<VerifiedPaymentSaleItem> VerifiedPaymentSaleItems { get; private set; } = [];

    public VerifiedPaymentSaleItem? Find(string? productId) => VerifiedPaymentSaleItems.Find(item => item.MarketPaymentSaleItem.ProductId == productId);

    public void Load(Action<List<VerifiedPaymentSaleItem>> onSuccess, Action<PaymentFailedReason> onFailure, Action<StorePurchase> onNeedResotre)
    {
        if (!IsBillingSupported)
        {
            onFailure(PaymentFailedReason.Get(PaymentFailedReasonType.BilingNotSupport, BilingNotSupportError));
            return;
        }
        loadProcess = new(onSuccess, onFailure, onNeedResotre);
        new GooglePlayPaymentSaleItemsAPIRequest
        {
            OnSuccess = (_, answer) =>
            {
                tempItems = answer.items;
                store!.QueryInventory([.. tempItems.Select(item => item.ProductId)]);
            },
            OnBadRequest = (_, error) => Take()?.OnFailure(PaymentFailedReason.Get(PaymentFailedReasonType.CanNotReadList, error)),
        }.Send(true);
    }

    /// <summary>The store may answer twice, or when nobody asked.</summary>
    LoadGooglePlayPaymentSaleItemsProcess? Take()
    {
        var taken = loadProcess;
        loadProcess = null;
        return taken;
    }

    public void QueryInventorySucceededEvent(List<StorePurchase>? purchases, List<StoreProductDetails>? details)
    {
        Log.Info($"Call QueryInventorySucceededEvent purchases: {purchases?.Count} items: {details?.Count}");
        if (Take() is not { } load) return;
        var market = (details ?? []).ConvertAll(product => new MarketPaymentSaleItem(product.ProductId, product.FormattedPrice, product.PriceInMicros / 1_000_000d, product.PriceCurrencyCode));
        VerifiedPaymentSaleItems = VerifyPaymentSaleItems(market);
        // The others are found by later loadings.
        if (purchases is [var pending, ..]) load.OnNeedResotre(pending);
        else load.OnSuccess(VerifiedPaymentSaleItems);
    }

    /// <summary>What the store knows too.</summary>
    List<VerifiedPaymentSaleItem> VerifyPaymentSaleItems(List<MarketPaymentSaleItem> market) =>
    [
        .. from item in tempItems
           let known = market.Find(product => product.ProductId == item.ProductId)
           where known != null
           select new VerifiedPaymentSaleItem(known, item),
    ];

    public void QueryInventoryFailedEvent(string error) => Take()?.OnFailure(PaymentFailedReason.Get(PaymentFailedReasonType.CanNotReadList, error));
}
