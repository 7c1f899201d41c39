/*
 * Runs a visit as nested coroutines, each waiting in turn for a popup to close or for the store to
 * answer. Run loads the sale list, crediting held purchases on the way, makes sure that a monthly
 * limit is stored, lets the player choose unless a product was given, and buys it. The steps pass
 * their results on through fields: no items means that loading failed or was refused, and no
 * product means that nothing was chosen. PaymentManager reads IsBought when Run has ended, however
 * early that was.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>One visit to the coin store: what was paid before is credited, then the player's age is asked, something chosen and bought.</summary>
sealed class PaymentFlow(PaymentManager manager, string? productId)
{
    static OverlayUIManagerFunctions Overlay => OverlayUIManager.Instance.F;
    static ApplicationMemoryStorageManager Memory => ApplicationMemoryStorageManager.Instance;
    /// <summary>
    /// Read from the current wallet each time, so that a value taken before crediting can be
    /// compared with one taken after.
    /// </summary>
    static long Coins => UserDataManager.Instance.CurrentUser.Wallet.Coin;

    List<VerifiedPaymentSaleItem>? items;
    string? productId = productId;
    bool hasRestored;

    /// <summary>Paid and credited.</summary>
    public bool IsBought { get; private set; }

    public IEnumerator Run()
    {
        yield return LoadPaymentWindow();
        // Who came for one product may have paid for it before, and has it now.
        if (items == null || hasRestored && productId != null) yield break;
        // Asked once in each run of the game.
        if (!Memory.Exists(Keys.Payment.PURCHASE_LIMIT_MONEY)) yield return OpenAgeConfirmWindow();
        // Loaded after the age window, which saves nothing if it is closed without an answer; the
        // visit then ends. A saved "no limit" still counts as defined.
        var limit = Memory.Load<Option<long>>(Keys.Payment.PURCHASE_LIMIT_MONEY);
        if (!limit.IsDefined) yield break;
        // Must be noted before the payment window opens, since that window sets the product too.
        // It later decides whether the thank-you window is shown.
        var isPreselected = productId != null;
        if (!isPreselected) yield return OpenPaymentWindow(limit.Get());
        // The product is still null if the player closed the window without choosing.
        if (productId != null) yield return Purchase(productId, isPreselected);
    }

    IEnumerator LoadPaymentWindow()
    {
        // A pass ends with the list, with an error, or with a restore, after which the list is
        // loaded once more. Leaving early keeps the items null, which is how Run knows to stop.
        while (items == null)
        {
            var needsRestore = false;
            PaymentFailedReason? failure = null;
            manager.Payments.Load(loaded => items = loaded, reason => failure = reason, () => needsRestore = true);
            yield return Loading(() => items != null || needsRestore || failure != null);
            if (failure != null)
            {
                yield return Closing(Overlay.Popup.OpenSimple("エラー", $"{failure}"));
                yield break;
            }
            if (!needsRestore) continue;
            var isRestored = false;
            yield return Restore(() => isRestored = true);
            Log.Info($"Call NeedRestore {(isRestored ? "Success" : "Failed")} ....");
            if (!isRestored) yield break;
        }
    }

    /// <summary>Credits all that the store still holds, one after the other.</summary>
    IEnumerator Restore(Action onFinish)
    {
        // Each round deals with one purchase. With two held, two rounds report true and the third
        // reports false, which leads to onFinish. A refusal or an error leaves without calling it,
        // so the caller counts the restore as failed.
        while (true)
        {
            bool? restored = null;
            PaymentFailedReason? failure = null;
            Action? credit = null;
            var coins = Coins;
            bool HasEnded() => restored != null || failure != null;
            manager.Payments.Restore(any => restored = any, reason => failure = reason, found => credit = found);
            // Waits for a found purchase as well, so that the loading overlay is gone while the
            // player is asked. The wait after crediting looks only for an end, because the action
            // stays set.
            yield return Loading(() => HasEnded() || credit != null);
            if (credit != null)
            {
                var accepted = false;
                yield return OpenConfirmRestorePopUp(() => accepted = true);
                if (!accepted)
                {
                    yield return Closing(Overlay.Popup.OpenSimple("エラー", "復元がキャンセルされました。"));
                    yield break;
                }
                credit();
                yield return Loading(HasEnded);
            }
            if (failure != null)
            {
                yield return Closing(Overlay.Popup.OpenSimple("エラー", $"{failure}"));
                yield break;
            }
            if (restored == false) break;
            hasRestored = true;
            // Somebody else's on this device, or credited before.
            var whereabouts = Coins == coins ? "\n想聖石は、購入したアカウントに\n入っています。" : "";
            yield return Closing(Overlay.Popup.OpenSimple("確認", "復元が完了しました。" + whereabouts));
        }
        onFinish();
    }

    /// <summary>
    /// Has no yield of its own, so the popup opens as soon as this is called, and the returned
    /// coroutine only waits for its closing. Closing without OK leaves the caller's flag false.
    /// </summary>
    static IEnumerator OpenConfirmRestorePopUp(Action ok)
    {
        var popup = Overlay.Popup.OpenSimple("確認", "購入途中のデータが存在します。\n復元を開始します。");
        popup.OnOkEvent.Add(ok);
        return Closing(popup);
    }

    static IEnumerator OpenAgeConfirmWindow()
    {
        var popup = Overlay.Popup.Open<PaymentAgeConfirmPopupWindow>(PaymentAgeConfirmPopupWindow.Template);
        popup.onTap += limit =>
        {
            Memory.Save(Keys.Payment.PURCHASE_LIMIT_MONEY, limit);
            popup.Close();
        };
        yield return Closing(popup);
    }

    IEnumerator OpenPaymentWindow(Option<long> limit)
    {
        var popup = Overlay.Popup.Open<PaymentPopupWindow>(PaymentPopupWindow.Template);
        var wallet = UserDataManager.Instance.CurrentUser.Wallet;
        popup.SetCoin(wallet.Coin, wallet.FreeCoin);
        popup.SetPaymentSaleItemList(items!, limit);
        // The choice is stored before closing, because the closing lets Run continue and read it.
        popup.onPurchaseStart += chosen =>
        {
            productId = chosen;
            popup.Close();
        };
        yield return Closing(popup);
    }

    IEnumerator Purchase(string productId, bool isPreselected)
    {
        VerifiedPaymentSaleItem? bought = null;
        PaymentFailedReason? failure = null;
        // IsBought marks the end, not the item: a success may come with a null item, and waiting
        // for the item would then never finish.
        manager.Payments.Purchase(productId, item => (bought, IsBought) = (item, true), reason => failure = reason);
        yield return Loading(() => IsBought || failure != null);
        if (failure != null)
        {
            // Who has just said no need not be told.
            if (!failure.IsSameReason(PaymentFailedReasonType.Cancel)) yield return Closing(Overlay.Popup.OpenSimpleError("エラー", $"{failure}"));
        }
        else if (!isPreselected && bought != null) yield return OpenPaymentFinishPopupWindow(bought);
    }

    static IEnumerator OpenPaymentFinishPopupWindow(VerifiedPaymentSaleItem item)
    {
        var popup = Overlay.Popup.Open<PaymentFinishPopupWindow>(PaymentFinishPopupWindow.Template);
        popup.SetCoin(item.PaymentSaleItem.Coin);
        popup.OnOkEvent.Add(popup.Close);
        return Closing(popup);
    }

    static IEnumerator Closing(OverlayPopupWindow popup)
    {
        var isClosed = false;
        popup.OnCloseEvent.Add(() => isClosed = true);
        while (!isClosed) yield return Wait.NextFrame;
    }

    /// <summary>
    /// Tests before the first frame is waited for, so an answer that is already there costs no
    /// frame. The finally block stops the overlay even if the condition throws.
    /// </summary>
    static IEnumerator Loading(Func<bool> hasEnded)
    {
        Overlay.Loading.Play();
        try
        {
            while (!hasEnded()) yield return Wait.NextFrame;
        }
        finally { Overlay.Loading.Stop(); }
    }
}
