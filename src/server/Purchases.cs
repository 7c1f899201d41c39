using System.Security.Cryptography;
using System.Text.Json;
using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Coins for real money. The store takes the money; here its receipts are checked and credited once.</summary>
static class Purchases
{
    const string productNotFound = "product_not_found", notVerified = "receipt_verify_failed", already = "already_purchased";

    public static void Map(Routes routes, StoreKey store)
    {
        routes.Get("/google_play/items", List);
        routes.Post("/google_play/start_purchase", Start);
        routes.Post("/google_play/finish_purchase", call => Finish(call, store));
        // The other store sells the same, but nobody here can vouch for its receipts.
        routes.Get("/app_store/items", List);
        routes.Post("/app_store/purchase", _ => throw new Refusal(notVerified));
    }

    static PaymentSaleItemsAPIFormat List(PlayerCall call) => new() { items = call.Master.All<PaymentSaleItem>() };

    static PaymentSaleItem Product(PlayerCall call, string productId) => call.Master.All<PaymentSaleItem>().Find(item => item.ProductId == productId).OrRefuse(productNotFound);

    static GooglePlayPreparePurchaseAPIFormat Start(PlayerCall call)
    {
        var product = Product(call, call.Text("productId"));
        Demand(Shops.CanBuy(call, product.ProductId), already);
        // Whoever begins again goes on with the same purchase, else a limited item could be paid several times.
        var purchase = call.Db.First<Purchase>("UserId = ? AND ProductId = ? AND OrderId IS NULL", call.Player.Id, product.ProductId)
            ?? Begin(call, product.ProductId, $"{call.Player.AliasId}-{Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16))}");
        return new() { payload = purchase.Payload };
    }

    static Purchase Begin(PlayerCall call, string productId, string payload) =>
        call.Db.Add(new Purchase { UserId = call.Player.Id, ProductId = productId, Payload = payload });

    /// <summary>
    /// Credits the buyer, whoever plays on the device by now: the store would sell nothing else before. Every order counts, since it is
    /// paid: also one with an unknown payload, as in older records, or with one that has served on another device, and also one that
    /// is too many of a limited item.
    /// </summary>
    static PaymentPurchaseAPIFormat Finish(PlayerCall call, StoreKey store)
    {
        var (data, signature) = (call.Text("purchaseData"), call.Text("dataSignature"));
        Demand(store.HasSigned(data, signature), notVerified);
        var receipt = JsonSerializer.Deserialize<PurchaseData>(data)!;
        Demand(call.Db.First<Purchase>("OrderId = ?", receipt.orderId) is null, already);
        var product = Product(call, receipt.productId);
        var purchase = call.Db.First<Purchase>("Payload = ?", receipt.developerPayload);
        Demand(purchase is null || purchase.ProductId == product.ProductId, notVerified);
        var buyer = Buyer(call, purchase, receipt.developerPayload);
        if (purchase is not { OrderId: null }) purchase = Begin(buyer, product.ProductId, receipt.developerPayload);

        purchase.OrderId = receipt.orderId;
        call.Db.Update(purchase);
        buyer.Player.Coin += product.Coin;
        buyer.Player.Spend(product.Price, call.Now);
        Shops.Deliver(buyer, product.ProductId);
        call.Db.Update(buyer.Player);
        return new() { wallet = call.Player.Wallet(call.Now) };
    }

    /// <summary>Who began it, or whom the payload names. When the records are older than that account, whoever has the receipt.</summary>
    static PlayerCall Buyer(PlayerCall call, Purchase? purchase, string payload)
    {
        var buyer = purchase is null ? call.Db.First<Player>("AliasId = ?", payload.Split('-')[0]) : call.Db.Find<Player>(purchase.UserId);
        return buyer is null || buyer.Id == call.Player.Id ? call : call.For(buyer);
    }
}

sealed class Purchase : KeyedEntity
{
    public long UserId { get; set; }
    public string ProductId { get; set; } = "";
    public string Payload { get; set; } = "";
    /// <summary>The store's number, once it is paid and credited.</summary>
    public string? OrderId { get; set; }
}
