/*
 * Takes a purchase through three stages: the server supplies a payload, the store sells the
 * product with it, and the server credits the result before the store is told to consume it. Each
 * stage is started by the answer to the one before, so the path runs through request callbacks and
 * store events. They share the product and the two callbacks that Begin sets, and whichever stage
 * ends the purchase clears these before it tells the caller. Restore skips the first two stages,
 * because the store already holds the purchase.
 */
using static Tessin.PaymentFailedReasonType;

namespace Tessin;

/// <summary>Buys in the store and has the server credit it. Only then is the purchase consumed: until that, the store keeps it.</summary>
public sealed class GooglePlayPurchaseHandler(IStoreBilling? store, GooglePlayPaymentSaleItemsHandler saleItems)
{
    const int BILLING_RESPONSE_RESULT_USER_CANCELED = 1, BILLING_RESPONSE_RESULT_ITEM_ALREADY_OWNED = 7, IABHELPER_USER_CANCELLED = -1005;
    const string alreadyPurchased = "already_purchased";

    string? currentProductId;
    Action<VerifiedPaymentSaleItem?> onPurchaseSucceededEvent = _ => { };
    Action<PaymentFailedReason> onPurchaseFailedEvent = _ => { };
    /// <summary>Set while the store is asked again what it holds.</summary>
    Action<List<StorePurchase>>? onInventory;

    /// <summary>The item is missing when the product is no longer on sale.</summary>
    public void Purchase(string productId, Action<VerifiedPaymentSaleItem?> onSuccess, Action<PaymentFailedReason> onFailure)
    {
        if (saleItems.Find(productId) is not { } item)
        {
            onFailure(PaymentFailedReason.Get(MarketProductItemError, $"{productId} is not_found"));
            return;
        }
        // Two options are nested here. The outer one is empty when the age was never asked, which
        // is an error; an empty inner one means that the player has no limit.
        var limit = ApplicationMemoryStorageManager.Instance.Load<Option<long>>(Keys.Payment.PURCHASE_LIMIT_MONEY);
        if (!limit.IsDefined)
        {
            onFailure(PaymentFailedReason.Get(Error, "購入上限設定が見つかりませんでした。"));
            return;
        }
        if (!PaymentManager.IsWithin(limit.Get(), item.PaymentSaleItem))
        {
            onFailure(PaymentFailedReason.Get(OverLimit));
            return;
        }
        new GooglePlayPurchaseStartAPIRequest(productId)
        {
            OnSuccess = (_, answer) =>
            {
                // Must come before the store is called, so that its events find the new callbacks
                // and product.
                Begin(productId, onSuccess, onFailure);
                store!.Purchase(productId, answer.payload);
            },
            OnBadRequest = (_, error) =>
            {
                // A known code selects its own sentence and gets the product added as a detail,
                // such as "product,already_purchased". An unknown code is passed on alone.
                var type = TypeOf(error);
                onFailure(PaymentFailedReason.Get(type, type == Error ? error : $"{productId},{error}"));
            },
        }.Send(true);
    }

    /// <summary>Credits what was paid before.</summary>
    public void Restore(StorePurchase purchase, Action<VerifiedPaymentSaleItem?> onSuccess, Action<PaymentFailedReason> onFailure)
    {
        Begin(purchase.ProductId, onSuccess, onFailure);
        SendSuccessRequest(purchase);
    }

    /// <summary>
    /// Replaces whoever was waiting before. Dropping the inventory question as well means that a
    /// late answer to it goes to the sale list and not to the new purchase.
    /// </summary>
    void Begin(string? productId, Action<VerifiedPaymentSaleItem?> onSuccess, Action<PaymentFailedReason> onFailure)
    {
        currentProductId = productId;
        onPurchaseSucceededEvent = onSuccess;
        onPurchaseFailedEvent = onFailure;
        onInventory = null;
    }

    /// <summary>Nobody waits any more: later events of the store find nobody to tell.</summary>
    void End() => Begin(null, _ => { }, _ => { });

    void Fail(PaymentFailedReasonType type, string? error = null)
    {
        // The callback is kept aside because End replaces it. It runs last, so that it can start
        // another purchase without having that one cleared again.
        var tell = onPurchaseFailedEvent;
        End();
        tell(PaymentFailedReason.Get(type, error));
    }

    static PaymentFailedReasonType TypeOf(string? error) => error switch
    {
        "product_not_found" => ProductNotFound,
        "receipt_verify_failed" => ReceiptVerifyFailed,
        alreadyPurchased => AlreadyPurchased,
        _ => Error,
    };

    /// <summary>
    /// Success tells nobody yet: the callbacks stay in place until the store reports how the
    /// consuming went.
    /// </summary>
    public void SendSuccessRequest(StorePurchase purchase) => new GooglePlayPurchaseFinishAPIRequest(purchase.Signature, purchase.PurchaseData)
    {
        OnSuccess = (_, answer) =>
        {
            UserDataManager.Instance.RenewWallet(answer.wallet);
            store!.Consume(purchase.ProductId);
        },
        OnBadRequest = (_, error) =>
        {
            // The answer to an earlier try was lost.
            if (error == alreadyPurchased) store!.Consume(purchase.ProductId);
            else Fail(TypeOf(error), $"{error},{purchase.ProductId},{purchase.OrderId}");
        },
    }.Send(true);

    public void PurchaseFailedEvent(string error, int code)
    {
        // Codes -1005 and 1 end as Cancel. Code 7 asks the store for the purchase it still holds,
        // provided a product is current; any other code, say 6, fails with "unknown_...,6".
        if (code is IABHELPER_USER_CANCELLED or BILLING_RESPONSE_RESULT_USER_CANCELED) Fail(Cancel);
        else if (code != BILLING_RESPONSE_RESULT_ITEM_ALREADY_OWNED) Fail(PurchaseFailed, $"unknown_{error},{code}");
        else if (currentProductId is not { } productId) Fail(PurchaseFailed, $"current_product_not_found_{error},{code}");
        else
        {
            // It was paid once and is still to be credited.
            onInventory = purchases =>
            {
                if (purchases.Find(purchase => purchase.ProductId == productId) is { } owned) SendSuccessRequest(owned);
                else Fail(PurchaseFailed, $"unknown_{error},{code}");
            };
            store!.QueryInventory([productId]);
        }
    }

    /// <summary>True when the answer was meant for a purchase. Without a list the store couldn't tell.</summary>
    public bool TakeInventory(List<StorePurchase>? purchases)
    {
        if (onInventory is not { } take) return false;
        // Cleared before it is run, so one question takes only one answer. A missing list becomes
        // an empty one, in which the product isn't found, and the purchase fails instead of
        // waiting on.
        onInventory = null;
        take(purchases ?? []);
        return true;
    }

    public void ConsumePurchaseSucceededEvent(StorePurchase purchase)
    {
        // Both are read before End, which sets the product to null and the callback to an empty
        // one. An item that isn't found is still a success, only without a payment report.
        var (item, tell) = (saleItems.Find(currentProductId), onPurchaseSucceededEvent);
        End();
        if (item != null) KPIManager.Instance.SendPaymentAction(purchase.ProductId, item.MarketPaymentSaleItem.PriceCurrencyCode, item.MarketPaymentSaleItem.PriceAmount);
        tell(item);
    }

    public void ConsumePurchaseFailedEvent(string error) => Fail(ConsumeFailed, error);
}
