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
            ?? Begin(call, product.ProductId, Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16)));
        return new() { payload = purchase.Payload };
    }

    static Purchase Begin(PlayerCall call, string productId, string payload) =>
        call.Db.Add(new Purchase { UserId = call.Player.Id, ProductId = productId, Payload = payload });

    /// <summary>
    /// The payload ties the receipt to the player who began the purchase. When nobody knows it, the records have gone back to an
    /// older copy meanwhile; it is paid all the same, and the store would sell nothing else before it is credited.
    /// </summary>
    static PaymentPurchaseAPIFormat Finish(PlayerCall call, StoreKey store)
    {
        var (data, signature) = (call.Text("purchaseData"), call.Text("dataSignature"));
        Demand(store.HasSigned(data, signature), notVerified);
        var receipt = JsonSerializer.Deserialize<PurchaseData>(data)!;
        Demand(call.Db.First<Purchase>("OrderId = ?", receipt.orderId) is null, already);
        var product = Product(call, receipt.productId);
        if (call.Db.First<Purchase>("Payload = ?", receipt.developerPayload) is not { } purchase)
        {
            Demand(Shops.CanBuy(call, product.ProductId), already);
            purchase = Begin(call, product.ProductId, receipt.developerPayload);
        }
        Demand(purchase.UserId == call.Player.Id && purchase.OrderId is null && purchase.ProductId == product.ProductId, notVerified);

        purchase.OrderId = receipt.orderId;
        call.Db.Update(purchase);
        call.Player.Coin += product.Coin;
        call.Player.Spend(product.Price, call.Now);
        Shops.Deliver(call, product.ProductId);
        return new() { wallet = call.Player.Wallet(call.Now) };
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
