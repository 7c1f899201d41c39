/*
 * Connects the store's events with two handlers, one for the sale list and one for purchases.
 * Enable subscribes them and starts the store once; its answer about billing then releases Load
 * and Restore, which wait for it. An inventory answer is offered to the purchase handler first and
 * reaches the sale list only if no purchase had asked. Load and Restore both go through the sale
 * list's loading, but Load merely reports a pending purchase, while Restore hands out an action
 * that credits it.
 */
using Engine;

namespace Tessin;

/// <summary>A store where coins are sold.</summary>
public interface PaymentController
{
    void Enable();
    void Disable();
    void Quit();
    void Load(Action<List<VerifiedPaymentSaleItem>> onSuccess, Action<PaymentFailedReason> onFailure, Action onNeedRestore);
    void Purchase(string productId, Action<VerifiedPaymentSaleItem?> onSuccess, Action<PaymentFailedReason> onFailure);
    /// <summary>Success tells whether there was anything to restore. What is found waits until the action is run.</summary>
    void Restore(Action<bool> onSuccess, Action<PaymentFailedReason> onFailure, Action<Action> onRestoreConfirm);
}

/// <summary>The phone's store. Its answers come as events.</summary>
public sealed class GooglePlayPaymentController : PaymentController
{
    readonly PaymentManager paymentManager;
    readonly IStoreBilling? store = CoinStore.Billing;
    readonly GooglePlayPaymentSaleItemsHandler paymentSaleItemsHandler;
    readonly GooglePlayPurchaseHandler purchaseHandler;
    /// <summary>
    /// The second flag means that the store has answered about billing, not that the answer was
    /// yes. Whether it is supported is kept in the sale items handler.
    /// </summary>
    bool initialized, isInitializedBillingSupported;

    public GooglePlayPaymentController(PaymentManager manager)
    {
        paymentManager = manager;
        paymentSaleItemsHandler = new(store);
        purchaseHandler = new(store, paymentSaleItemsHandler);
    }

    public void Enable()
    {
        if (store == null)
        {
            // Counts as the store's answer, so that Load and Restore go on to the sale items
            // handler instead of waiting for an event that can't come.
            BillingNotSupportedEvent("no_store");
            return;
        }
        // All handlers are added before the store is initialized, so that its first answer isn't
        // missed.
        store.BillingSupported += BillingSupportedEvent;
        store.BillingNotSupported += BillingNotSupportedEvent;
        store.QueryInventorySucceeded += QueryInventorySucceededEvent;
        store.QueryInventoryFailed += QueryInventoryFailedEvent;
        store.PurchaseCompleteAwaitingVerification += PurchaseCompleteAwaitingVerificationEvent;
        store.PurchaseSucceeded += purchaseHandler.SendSuccessRequest;
        store.PurchaseFailed += purchaseHandler.PurchaseFailedEvent;
        store.ConsumePurchaseSucceeded += purchaseHandler.ConsumePurchaseSucceededEvent;
        store.ConsumePurchaseFailed += purchaseHandler.ConsumePurchaseFailedEvent;
        // Handlers are added again after each Disable, but the store is initialized only once for
        // this controller.
        if (initialized) return;
        store.Initialize(GlobalSettings.GooglePlayLicenseKey);
        store.SetAutoVerifySignatures(true);
        initialized = true;
    }

    /// <summary>
    /// Has to mirror Enable. A handler left out here would be added a second time by the next
    /// Enable and then run twice for one event, for example sending the same purchase to the server
    /// twice.
    /// </summary>
    public void Disable()
    {
        if (store == null) return;
        store.BillingSupported -= BillingSupportedEvent;
        store.BillingNotSupported -= BillingNotSupportedEvent;
        store.QueryInventorySucceeded -= QueryInventorySucceededEvent;
        store.QueryInventoryFailed -= QueryInventoryFailedEvent;
        store.PurchaseCompleteAwaitingVerification -= PurchaseCompleteAwaitingVerificationEvent;
        store.PurchaseSucceeded -= purchaseHandler.SendSuccessRequest;
        store.PurchaseFailed -= purchaseHandler.PurchaseFailedEvent;
        store.ConsumePurchaseSucceeded -= purchaseHandler.ConsumePurchaseSucceededEvent;
        store.ConsumePurchaseFailed -= purchaseHandler.ConsumePurchaseFailedEvent;
    }

    public void Quit() => store?.Unbind();

    void BillingSupportedEvent() => (isInitializedBillingSupported, paymentSaleItemsHandler.IsBillingSupported) = (true, true);

    /// <summary>
    /// Sets the first flag to true as well, since a refusal also ends the waiting. The error is
    /// kept for the sale items handler.
    /// </summary>
    void BillingNotSupportedEvent(string error) =>
        (isInitializedBillingSupported, paymentSaleItemsHandler.IsBillingSupported, paymentSaleItemsHandler.BilingNotSupportError) = (true, false, error);

    void QueryInventorySucceededEvent(List<StorePurchase> purchases, List<StoreProductDetails> details)
    {
        if (!purchaseHandler.TakeInventory(purchases)) paymentSaleItemsHandler.QueryInventorySucceededEvent(purchases, details);
    }

    void QueryInventoryFailedEvent(string error)
    {
        // The null tells a waiting purchase that the store couldn't answer, which makes that
        // purchase fail; the sale list then hears nothing of it.
        if (!purchaseHandler.TakeInventory(null)) paymentSaleItemsHandler.QueryInventoryFailedEvent(error);
    }

    /// <summary>The signed data are nobody's business but the server's.</summary>
    static void PurchaseCompleteAwaitingVerificationEvent(string purchaseData, string signature) => Log.Info("Call PurchaseCompleteAwaitingVerificationEvent");

    /// <summary>
    /// The pending purchase is dropped here. To have it credited, the caller must follow with
    /// Restore, which looks it up again.
    /// </summary>
    public void Load(Action<List<VerifiedPaymentSaleItem>> onSuccess, Action<PaymentFailedReason> onFailure, Action onNeedRestore) =>
        paymentManager.Wait(() => isInitializedBillingSupported, () => paymentSaleItemsHandler.Load(onSuccess, onFailure, _ => onNeedRestore()));

    public void Purchase(string productId, Action<VerifiedPaymentSaleItem?> onSuccess, Action<PaymentFailedReason> onFailure) =>
        purchaseHandler.Purchase(productId, onSuccess, onFailure);

    /// <summary>
    /// Handles one pending purchase for each call. With one held, the first call gives the confirm
    /// action, which reports true once the purchase is credited and consumed; a second call then
    /// finds only the list and reports false.
    /// </summary>
    public void Restore(Action<bool> onSuccess, Action<PaymentFailedReason> onFailure, Action<Action> onRestoreConfirm) =>
        paymentManager.Wait(() => isInitializedBillingSupported, () => paymentSaleItemsHandler.Load(
            _ => onSuccess(false), onFailure, pending => onRestoreConfirm(() => purchaseHandler.Restore(pending, _ => onSuccess(true), onFailure))));
}
