/*
 * Drives the payment screens against a PhoneStore set as CoinStore.Billing and checks what the
 * wallet holds afterwards. A test opens a visit, answers its windows in order with Agree and
 * Choose, and ends it with Finish, which reads the manager's one answer from closed. PayOnly pays
 * without the screens, so that the next visit finds a purchase to restore.
 */
using Engine;

namespace Tessin.Server.Tests;

/// <summary>A purchase, and all that may come between paying and having.</summary>
public class CoinStoreTests : ServiceTest
{
    /// <summary>
    /// Told when a restored purchase adds nothing to the current player: another account bought it,
    /// or it had been credited before.
    /// </summary>
    const string elsewhere = "復元が完了しました。\n想聖石は、購入したアカウントに\n入っています。";

    readonly PhoneStore store;
    readonly List<bool> closed = [];

    static string Product => "tessin_coin_300";

    public CoinStoreTests() => CoinStore.Billing = store = Store();

    public override void Dispose()
    {
        base.Dispose();
        CoinStore.Billing = null;
    }

    void Open() => PaymentManager.Instance.Open(closed.Add);

    T Wait<T>() where T : OverlayPopupWindow
    {
        // A window that is closed but not yet destroyed can still be found, so it does not count.
        Until(() => SceneObject.FindFirst<T>() is { IsClosed: false });
        return SceneObject.FindFirst<T>()!;
    }

    void Agree(string words)
    {
        var popup = Wait<SimplePopupWindow>();
        Assert.Equal(words, popup.description.Text);
        popup.OnOk();
        // Two messages in a row have the same window type, so the first must be gone before the
        // next Agree looks.
        Until(() => popup.IsDestroyed);
    }

    void Choose()
    {
        var popup = Wait<PaymentPopupWindow>();
        SceneObject.FindAll<PaymentCellController>().First(cell => cell.amountText.Text == "想聖石 300個").OnTap();
        Until(() => popup.IsDestroyed);
    }

    void Finish(bool bought)
    {
        if (bought) Wait<PaymentFinishPopupWindow>().OnOk();
        Until(() => closed.Count > 0);
        // Comparing the whole list also catches a second answer; clearing it lets one test hold
        // several visits.
        Assert.Equal([bought], closed);
        closed.Clear();
    }

    /// <summary>Paid, and then the game was gone.</summary>
    void PayOnly(string? product = null)
    {
        product ??= Product;
        var payload = Device.Ask(new GooglePlayPurchaseStartAPIRequest(product)).payload;
        var isPaid = false;
        store.PurchaseSucceeded += _ => isPaid = true;
        store.Purchase(product, payload);
        Until(() => isPaid);
    }

    [Fact]
    public void A_purchase_is_credited_once_whatever_comes_between()
    {
        PayOnly();
        Open();
        // One visit at a time.
        var second = new List<bool>();
        PaymentManager.Instance.Open(second.Add);
        Assert.Equal([false], second);
        Agree("購入途中のデータが存在します。\n復元を開始します。");
        Agree("復元が完了しました。");
        Wait<PaymentAgeConfirmPopupWindow>().OnTap20toXX();
        Wait<PaymentPopupWindow>().Close();
        Finish(false);
        Assert.Equal(300, Player.Wallet.Coin);

        // Her age was given in the first visit, so the list comes at once. The second 300 coins
        // make 600, and 2 × 2900 is 5800.
        Open();
        Choose();
        Finish(true);
        Assert.Equal((600, 5800), (Player.Wallet.Coin, Player.Wallet.UsedMoneyInThisMonth));

        store.Confirm = (_, answer) => answer(false);
        Open();
        Choose();
        Finish(false);
        AgreesWithServer();
    }

    [Fact]
    public void Whoever_takes_over_the_device_finds_the_coin_store_open_and_the_buyer_has_the_coins()
    {
        PayOnly();
        SignUp("はる");
        Open();
        Agree("購入途中のデータが存在します。\n復元を開始します。");
        Agree(elsewhere);
        Wait<PaymentAgeConfirmPopupWindow>().OnTap20toXX();
        Choose();
        Finish(true);
        // Her own purchase only. The buyer's identical sums, after taking the account back, come
        // from the restored one.
        Assert.Equal((300, 2900), (Player.Wallet.Coin, Player.Wallet.UsedMoneyInThisMonth));
        TakeOver(Account);
        Assert.Equal((300, 2900), (Player.Wallet.Coin, Player.Wallet.UsedMoneyInThisMonth));
    }

    [Fact]
    public void A_set_that_was_paid_before_is_credited_and_not_sold_again()
    {
        const string set = "tessin_starter";
        PayOnly(set);
        PaymentManager.Instance.PurchaseByProductId(set, closed.Add);
        Agree("購入途中のデータが存在します。\n復元を開始します。");
        Agree("復元が完了しました。");
        Finish(false);
        Assert.Equal((20, 480), (Player.Wallet.Coin, Player.Wallet.UsedMoneyInThisMonth));
    }

    [Fact]
    public void What_the_store_calls_owned_is_credited()
    {
        Open();
        Wait<PaymentAgeConfirmPopupWindow>().OnTap20toXX();
        // The list has to be open before the payment, or the visit would begin with a restore.
        // Choose then meets a product already owned, and 300 instead of 600 shows that it was
        // credited once.
        Wait<PaymentPopupWindow>();
        // Another device pays meanwhile, without the game hearing of it.
        PaymentManager.Instance.Payments.Disable();
        PayOnly();
        PaymentManager.Instance.Payments.Enable();
        Choose();
        Finish(true);
        Assert.Equal(300, Player.Wallet.Coin);
        AgreesWithServer();
    }

    [Fact]
    public void Failures_are_told_and_leave_the_store_open_for_the_next_visit()
    {
        store.InventoryFailure = "gone";
        Open();
        Agree("リストの読み込み時にエラーが発生しました。\ncode[gone]");
        Finish(false);
        store.InventoryFailure = null;

        // Fails after the server has credited the coins, so the visit answers false although they
        // are there.
        store.ConsumeFailure = "busy";
        Open();
        Wait<PaymentAgeConfirmPopupWindow>().OnTap20toXX();
        Choose();
        Agree("アイテム消費処理に失敗しました。\ncode[busy]");
        Finish(false);
        store.ConsumeFailure = null;

        // It was credited already, and is only put away now.
        Open();
        Agree("購入途中のデータが存在します。\n復元を開始します。");
        Agree(elsewhere);
        Wait<PaymentPopupWindow>().Close();
        Finish(false);
        Assert.Equal(300, Player.Wallet.Coin);
        AgreesWithServer();
    }

    [Fact]
    public void A_visit_that_ended_at_the_title_is_forgotten()
    {
        Open();
        Wait<PaymentAgeConfirmPopupWindow>();
        // Without this the abandoned visit would still count as open and the next be turned away.
        // Finish expects a single true, so the dropped visit must not answer.
        PaymentManager.Instance.Drop();
        Popup.CloseAll();
        Until(() => Popup.CountWindows() == 0);
        Open();
        Wait<PaymentAgeConfirmPopupWindow>().OnTap00to15();
        Choose();
        Finish(true);
    }
}
