/*
 * Checks how the server credits payments from a phone store: which receipts it takes, how often,
 * and what outlives lost records. The start request gives a payload, the store turns product and
 * payload into signed purchase data, and the finish request trades data and signature for coins.
 * Buy covers the first two steps, Refusal sends a finish that must fail, and StoreKey signs data
 * that the tests have made up. Wallet and records carry over between the requests of a test, so
 * their order matters.
 */
using System.Text.Json;

namespace Tessin.Server.Tests;

public class PurchaseTests : ServerTest
{
    const string notVerified = "receipt_verify_failed", already = "already_purchased";

    PaymentSaleItem Product => Master.All<PaymentSaleItem>().MaxBy(item => item.Coin)!;

    /// <summary>
    /// The result comes by event, so the handler is attached before the purchase starts and Until
    /// waits for it.
    /// </summary>
    StorePurchase Buy(PhoneStore store)
    {
        StorePurchase? bought = null;
        store.PurchaseSucceeded += purchase => bought = purchase;
        store.Purchase(Product.ProductId, Device.Ask(new GooglePlayPurchaseStartAPIRequest(Product.ProductId)).payload);
        Until(() => bought != null);
        return bought!;
    }

    string? Refusal(string data, string signature) => Device.Refused(new GooglePlayPurchaseFinishAPIRequest(signature, data));

    [Fact]
    public void Only_what_the_store_has_signed_is_credited_and_only_once()
    {
        var account = Device.SignUp("みお");
        var bought = Buy(Store());
        var (data, signature) = (bought.PurchaseData, bought.Signature);

        Assert.Equal(notVerified, Refusal(data, ""));
        Assert.Equal(notVerified, Refusal(data, signature[4..] + signature[..4]));
        Assert.Equal(notVerified, Refusal(data.Replace(Product.ProductId, "other"), signature));
        Assert.Equal(notVerified, Refusal(data, new StoreKey(DataDirectory.Path).Sign(data)));
        // Signed, but for another product.
        var wrong = JsonSerializer.Serialize(JsonSerializer.Deserialize<PurchaseData>(data)! with { productId = Master.All<PaymentSaleItem>().MinBy(item => item.Coin)!.ProductId });
        // The key is the server's own here, but the payload was issued for the product with the
        // most coins, so a valid signature alone is not enough.
        Assert.Equal(notVerified, Refusal(wrong, new StoreKey(Path.GetDirectoryName(DatabasePath)!).Sign(wrong)));

        // Another player with this receipt gets nothing by it, not even when the records of the purchase are lost.
        Alter("DELETE FROM Purchase");
        Device.SignUp("はる");
        // The sender stays at 0, yet this request is what credits the buyer: until now the buyer's
        // own receipts were all refused, and below they count as already purchased.
        Assert.Equal(0, Device.Ask(new GooglePlayPurchaseFinishAPIRequest(signature, data)).wallet.Coin);
        Device.LogIn(account);
        Assert.Equal(already, Refusal(data, signature));
        Restart();
        Assert.Equal(already, Refusal(data, signature));
        Device.Download();
        Assert.Equal(Product.Coin, Device.User.Wallet.Coin);

        // Begun on another device before the first was credited, and paid there too.
        var second = JsonSerializer.Serialize(JsonSerializer.Deserialize<PurchaseData>(data)! with { orderId = "second" });
        // A new orderId under the same payload is another payment, so the wallet goes from one to
        // two times the coins.
        Assert.Equal(2 * Product.Coin, Device.Ask(new GooglePlayPurchaseFinishAPIRequest(new StoreKey(Path.GetDirectoryName(DatabasePath)!).Sign(second), second)).wallet.Coin);
    }

    [Fact]
    public void A_limited_item_is_begun_once_and_given_for_every_payment()
    {
        Device.SignUp("みお");
        // Picks a product that an offer with a limit of one refers to by its ExchangeMethodId.
        var limited = Master.All<ExchangeOffer>().Find(offer => offer.Item.ExchangeLimitCount == 1
            && Master.All<PaymentSaleItem>().Exists(product => product.ProductId == offer.Item.ExchangeMethodId))!.Item.ExchangeMethodId!;
        var payload = Assert.Single(Enumerable.Range(0, 3).Select(_ => Device.Ask(new GooglePlayPurchaseStartAPIRequest(limited)).payload).Distinct());

        // The stores of two devices were asked before either had heard of the other's payment.
        var coins = Master.All<PaymentSaleItem>().Find(product => product.ProductId == limited)!.Coin;
        // The limit holds back a new start, not money already paid: order 1 brings the wallet to 1
        // × coins, order 2 to 2 × coins.
        foreach (var paid in new[] { 1, 2 })
        {
            var data = JsonSerializer.Serialize(new PurchaseData($"order {paid}", limited, payload));
            Assert.Equal(paid * coins, Device.Ask(new GooglePlayPurchaseFinishAPIRequest(new StoreKey(Path.GetDirectoryName(DatabasePath)!).Sign(data), data)).wallet.Coin);
        }
        Assert.Equal(already, Device.Refused(new GooglePlayPurchaseStartAPIRequest(limited)));
    }

    [Fact]
    public void An_interrupted_purchase_waits_in_the_store()
    {
        Device.SignUp("みお");
        var bought = Buy(Store());

        // The game starts anew and finds it, even when the store has lost its key and the server's records are an older copy.
        Alter("DELETE FROM Purchase");
        File.WriteAllText(Path.Combine(Path.GetDirectoryName(DatabasePath)!, "store.pem"), "");
        Restart();
        var store = Store();
        List<StorePurchase>? open = null;
        var code = 0;
        store.QueryInventorySucceeded += (purchases, _) => open = purchases;
        store.PurchaseFailed += (_, error) => code = error;
        // The product is not consumed yet, so this must fail. The failure has to arrive before the
        // inventory, because code is read as soon as open is set.
        store.Purchase(Product.ProductId, "");
        store.QueryInventory([Product.ProductId]);
        Until(() => open != null);
        Assert.Equal(7, code);
        Assert.Equal(bought.PurchaseData, open!.Single().PurchaseData);

        Assert.Equal(Product.Coin, Device.Ask(new GooglePlayPurchaseFinishAPIRequest(open![0].Signature, open[0].PurchaseData)).wallet.Coin);
        Assert.Equal(already, Refusal(open[0].PurchaseData, open[0].Signature));
        store.Consume(Product.ProductId);
        store.QueryInventory([Product.ProductId]);
        // The old list of one stays in open until the handler replaces it, so the wait is for an
        // empty list.
        Until(() => open!.Count == 0);
    }
}
