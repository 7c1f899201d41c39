using static Tessin.Server.Demands;

namespace Tessin.Server;

/// <summary>Shops that trade gold, coins or the points of an event for goods.</summary>
static class Shops
{
    const string itemKind = "Exchange", pointKind = "PointsSpent";

    public static void Map(Routes routes)
    {
        routes.Get("/users/@me/exchange_shops/default/", call => Show(call, Find(call, shop => shop.Quest is null)));
        routes.Get("/users/@me/exchange_shops/quests/{quest}/", call =>
        {
            var quest = call.Number("quest");
            return Show(call, Find(call, shop => shop.Quest?.Id == quest));
        });
        routes.Post("/users/@me/exchange_shops/{shop}/{item}/exchange", Exchange);
    }

    static ExchangeShop Find(PlayerCall call, Predicate<ExchangeShop> wanted) => call.Master.All<ExchangeShop>().Find(shop => wanted(shop) && shop.IsOpen(call.Now)).OrRefuse();

    static ExchangeShopsDefaultAPIFormat Show(PlayerCall call, ExchangeShop shop) => new()
    {
        user = call.User,
        ownedPoint = Points(call, shop),
        exchangeShop = shop,
        exchangeShopItems = [.. call.Master.All<ExchangeOffer>().Where(offer => offer.ExchangeShopId == shop.Id && IsOnSale(offer.Item, call.Now))
            .Select(offer => Count(call, offer)).OrderBy(item => item.DisplayOrder)],
    };

    static bool IsOnSale(ExchangeShopItem item, DateTime now) => item.OpenTime <= now && now < item.CloseTime;

    static long Points(PlayerCall call, ExchangeShop shop) => shop.Quest is null ? 0 : Stages.QuestPoints(call, shop.Quest.Id) - Tallies.Total(call, pointKind, shop.Id);

    /// <summary>With what the player has already had of it since the shop opened: an event's is full again each year.</summary>
    static ExchangeShopItem Count(PlayerCall call, ExchangeOffer offer)
    {
        var item = Master.Copy(offer.Item);
        item.ExchangedCount = (int)Tallies.Total(call, itemKind, item.Id, DateUtils.DayOf(call.Master.Get<ExchangeShop>(offer.ExchangeShopId).OpenTime));
        item.DailyExchangedCount = (int)Tallies.Today(call, itemKind, item.Id).Count;
        return item;
    }

    static bool IsLeft(ExchangeShopItem item, int count) =>
        (item.ExchangeLimitCount <= 0 || item.ExchangedCount + count <= item.ExchangeLimitCount)
        && (item.DailyExchangeLimitCount <= 0 || item.DailyExchangedCount + count <= item.DailyExchangeLimitCount);

    static ExchangeShopsExchangeAPIFormat Exchange(PlayerCall call)
    {
        var (shopId, itemId, count) = (call.Number("shop"), call.Number("item"), call.Amount("exchangeCount"));
        var shop = call.Master.Get<ExchangeShop>(shopId);
        var item = Count(call, call.Master.All<ExchangeOffer>().Find(offer => offer.ExchangeShopId == shopId && offer.Item.Id == itemId).OrRefuse());
        Demand(shop.IsOpen(call.Now) && IsOnSale(item, call.Now), ExchangeShopsExchangeAPIRequest.ErrorCods.ExpiredItem);
        Demand(IsLeft(item, count));
        Pay(call, shop, item.ExchangeMethodType, (long)item.Price * count);

        Tallies.Today(call, itemKind, item.Id).Add(call, count);
        var belongings = new Belongings(call);
        belongings.Give(item.RewardKind, item.RewardId, (long)item.RewardCount * count);
        return new()
        {
            exchangedRewards = belongings.Delivered,
            gotUserCharacters = belongings.Characters,
            gotUserCharacterParts = belongings.Parts,
            gotUserCharacterCards = belongings.Cards,
            gotUserCharacterCardStories = belongings.CardStories,
            gotUserAccessories = belongings.Accessories,
            gotUserItems = belongings.Items,
            exchangeShopInfo = Show(call, shop),
        };
    }

    static void Pay(PlayerCall call, ExchangeShop shop, ExchangeShopItems.ExchangeMethod.Type method, long price)
    {
        switch (method)
        {
            case ExchangeShopItems.ExchangeMethod.Type.Gold:
                call.Believes("gold", call.Player.Gold);
                call.Player.PayGold(price);
                break;
            case ExchangeShopItems.ExchangeMethod.Type.AnyCoin:
                call.Believes("anyCoin", call.Player.AnyCoin);
                call.Player.PayCoins(price);
                break;
            case ExchangeShopItems.ExchangeMethod.Type.QuestPoint:
                var points = Points(call, shop);
                call.Believes("questPoint", points);
                Demand(points >= price);
                Tallies.Today(call, pointKind, shop.Id).Add(call, price);
                break;
            // Real money goes through the store.
            default: throw new Refusal(Refusal.Invalid);
        }
    }

    static ExchangeShopItem? SoldFor(PlayerCall call, string productId) =>
        call.Master.All<ExchangeOffer>().Find(offer => offer.Item.ExchangeMethodId == productId) is { } offer ? Count(call, offer) : null;

    public static bool CanBuy(PlayerCall call, string productId) => SoldFor(call, productId) is not { } item || IsOnSale(item, call.Now) && IsLeft(item, 1);

    /// <summary>Whatever belongs to a product besides its coins.</summary>
    public static void Deliver(PlayerCall call, string productId)
    {
        if (SoldFor(call, productId) is not { } item) return;
        Tallies.Today(call, itemKind, item.Id).Add(call);
        Presents.Put(call, call.Player, new() { RewardKind = item.RewardKind, RewardId = item.RewardId, RewardCount = item.RewardCount }, $"「{item.ItemName}」の品物です。");
    }
}
