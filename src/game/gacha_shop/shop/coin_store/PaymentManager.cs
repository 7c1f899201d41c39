using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The way into the coin store. One visit at a time.</summary>
public sealed class PaymentManager : ApplicationVeskaBehaviour<PaymentManager>
{
    PaymentController? paymentController;
    FrameTask? visit;

    public PaymentController Payments => paymentController ??= new GooglePlayPaymentController(this);

    protected override void OnEnable() => Payments.Enable();
    protected override void OnDisable() => Payments.Disable();
    protected override void OnDestroy() => Payments.Quit();

    /// <summary>The callback is told whether anything was bought. Who comes while another visit lasts is told no at once.</summary>
    public void Open(Action<bool> onClose) => Begin(null, onClose);

    /// <summary>Buys one product, without the window to choose it in.</summary>
    public void PurchaseByProductId(string productId, Action<bool> onClose) => Begin(productId, onClose);

    void Begin(string? productId, Action<bool> onClose)
    {
        if (visit is { Done: false }) onClose(false);
        else visit = StartTask(Visiting());

        IEnumerator Visiting()
        {
            var flow = new PaymentFlow(this, productId);
            yield return flow.Run();
            visit = null;
            onClose(flow.IsBought);
        }
    }

    /// <summary>An error has led the player back to the title. Nobody waits for the store any more.</summary>
    public void Drop()
    {
        visit?.Stop();
        visit = null;
    }

    /// <summary>Tests at once, then in each frame.</summary>
    public void Wait(Func<bool> condition, Action callback)
    {
        StartTask(WaitForCallback());

        IEnumerator WaitForCallback()
        {
            while (!condition()) yield return Engine.Wait.NextFrame;
            callback();
        }
    }

    /// <summary>Whether the month's limit still allows it; without a limit all is allowed.</summary>
    public static bool IsWithin(Option<long> limit, PaymentSaleItem item) =>
        !limit.Exists(most => UserDataManager.Instance.CurrentUser.Wallet.UsedMoneyInThisMonth + item.Price > most);
}
