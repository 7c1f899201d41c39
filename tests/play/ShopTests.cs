/*
 * Buys with gold, coins and event points, and compares what the screen shows with what the server
 * has stored. OnServer reads the server's database, while Wallet and the tables hold the game's
 * own copy; both must agree after a purchase. Amounts are noted before buying, so the tests do not
 * depend on what the player starts with.
 */
using Engine;
using Tessin.Server;

namespace Tessin.PlayTests;

/// <summary>Where things are exchanged and coins are bought, on the real server.</summary>
public class ShopTests : PlayTest
{
    static UserWallet Wallet => UserDataManager.Instance.CurrentUser.Wallet;

    [DrawnFact]
    public void Goods_are_exchanged_for_gold() => PlayAt("Shop", player =>
    {
        var item = SceneObject.FindFirst<ShopItemCellController>()!.ShopItem;
        // Asks the server anew at each call, so it gives the count before and after the exchange.
        // The player must already have a row for this item.
        long Owned() => OnServer(db => db.First<UserItem>("ItemId = ?", item.RewardId)!.ItemCount);
        var (gold, owned) = (UserDataManager.Instance.CurrentUser.Gold, Owned());
        player.Tap("MoreButton");
        player.Tap("MoreButton");
        // The amount begins at none, so two taps make two: at a price of 100 the sum is 200. With
        // a daily limit of 5, the list must afterwards show 0/3, none chosen and three still to be
        // had.
        player.Read($"{item.Price * 2}");
        player.Tap("購入");
        player.Read("アイテムを購入しました。");
        player.Shoot("shop-exchanged");
        player.Tap("閉じる");
        player.Read($"{gold - item.Price * 2}");
        player.Read($"0/{item.DailyExchangeLimitCount - 2}");
        Assert.Equal((owned + 2, gold - item.Price * 2), (Owned(), OnServer(db => db.First<Server.Player>("NOT IsMadeUp")!.Gold)));
        Assert.Equal(owned + 2, ApplicationComponentManager.Get<UserItems>().FindByItemId(item.RewardId).Get().ItemCount);
    });

    [DrawnFact]
    public void Coins_and_a_set_are_bought() => PlayAt("Shop", player =>
    {
        var coins = Wallet.Coin;
        player.Tap("想聖石の購入");
        player.Read("あなたの年齢を教えてください。");
        player.Tap("15歳以下");
        player.Read("想聖石 650個");
        player.Shoot("shop-coins");
        // Too dear for a child.
        Assert.False(player.CanTap("￥5,800"));
        player.Tap("￥2,900");
        player.Read("お金はかかりません。");
        player.Tap("はい");
        player.Read("想聖石を購入しました。");
        player.Shoot("shop-coins-bought");
        player.Tap("閉じる");
        // The screen shows bought and free coins as one sum. With 0 bought and 50 free coins
        // before, 350 is read here; the server's Coin below is compared without the free ones.
        player.Read($"{coins + 300 + Wallet.FreeCoin}");
        Assert.Equal(coins + 300, OnServer(db => db.First<Server.Player>("NOT IsMadeUp")!.Coin));

        // The list is loaded again after the purchase. Scrolling earlier would move a list that is
        // about to be replaced.
        player.Until(() => !OverlayUIManager.Instance.F.Loading.loading.Active, "The list with what can be afforded now");
        SceneObject.FindAll<ScrollView>().First().VerticalNormalizedPosition = 0;
        player.Shoot("shop-set");
        player.Tap("InfoButton");
        player.Read("おひとりさま1回かぎり。");
        player.Tap("閉じる");
        player.Tap("購入");
        player.Read("お金はかかりません。");
        player.Tap("はい");
        player.Read("アイテムを購入しました。");
        player.Tap("閉じる");
        // 320 is the 300 from before and another 20 that the set brings.
        player.Read($"{coins + 320 + Wallet.FreeCoin}");
        // The list is still at its end.
        player.Until(() => player.CanTap("InfoButton"), "The set that was bought");
        player.Read("購入済");
    });

    [DrawnFact]
    public void Points_of_an_event_are_exchanged() => PlayAt("EventShop", player =>
    {
        player.Read("1240");
        // One tap chooses one piece, which costs 20 points: 1240 becomes 1220, and 49 are left.
        player.Tap("MoreButton");
        player.Tap("交換");
        player.Read("Ptとアイテムを交換しました。");
        player.Tap("閉じる");
        player.Read("1220");
        player.Read("0/49");
        player.Shoot("shop-event");
        player.Tap("もどる");
        player.Enter("QuestSelect");
    }, call =>
    {
        // Takes an event that is open now, as its points can be spent only there, and begins one
        // of its stages to get a progress row that can carry the 1240 points.
        var quest = call.Master.All<Quest>().Find(quest => quest.CategoryType == Quests.Category.Type.Event && quest.IsOpen(call.Now))!;
        var progress = Stages.Begin(call, call.Master.All<QuestStage>().Find(stage => stage.QuestId == quest.Id)!);
        progress.TotalQuestPoint = 1240;
        call.Db.Update(progress);
    });
}
