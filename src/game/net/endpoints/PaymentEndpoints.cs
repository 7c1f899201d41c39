using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

public sealed class GooglePlayPaymentSaleItemsAPIRequest() : PaymentAPIRequest<PaymentSaleItemsAPIFormat>(GET, "/google_play/items");

public sealed class AppStorePaymentSaleItemsAPIRequest() : PaymentAPIRequest<PaymentSaleItemsAPIFormat>(GET, "/app_store/items");

public sealed class PaymentSaleItemsAPIFormat
{
    public List<PaymentSaleItem> items = [];
}

public sealed class GooglePlayPurchaseStartAPIRequest(string productId)
    : PaymentAPIRequest<GooglePlayPreparePurchaseAPIFormat>(POST, "/google_play/start_purchase")
{
    internal override FormFields Parameters => [.. base.Parameters, ("productId", productId)];
}

public sealed class GooglePlayPreparePurchaseAPIFormat
{
    /// <summary>The store hands it back in the purchase data, which ties the purchase to this player.</summary>
    public string payload = "";
}

/// <summary>The purchase data go on exactly as the store gave them: its signature covers every byte.</summary>
public sealed class GooglePlayPurchaseFinishAPIRequest(string signature, string originalJson)
    : PaymentAPIRequest<PaymentPurchaseAPIFormat>(POST, "/google_play/finish_purchase")
{
    internal override FormFields Parameters => [.. base.Parameters, ("dataSignature", signature), ("purchaseData", originalJson)];
}

public sealed class AppStorePurchaseFinishAPIRequest(string receipt)
    : PaymentAPIRequest<PaymentPurchaseAPIFormat>(POST, "/app_store/purchase")
{
    internal override FormFields Parameters => [.. base.Parameters, ("receipt", receipt)];
}

public sealed class PaymentPurchaseAPIFormat
{
    public UserWallet wallet = null!;
}
