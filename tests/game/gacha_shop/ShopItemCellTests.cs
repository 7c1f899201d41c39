/*
 * Checks how many of a shop offer can be bought and what the cell's counter and buy button show
 * for it. Show fixes the player's purse, fills a cell made from the template and returns it for
 * the test to read.
 */
namespace Tessin.Tests;

public class ShopItemCellTests : ScreenTest
{
    /// <summary>How many can be had, by what the player owns and what the limits leave: in all, for the day.</summary>
    [Theory]
    [InlineData("AnyCoin", 300, 0, 0, 0, 0, 3, "0", "購入")]
    [InlineData("Gold", 1, 0, 0, 0, 0, 999, "0", "購入")]
    [InlineData("Gold", 0, 0, 0, 0, 0, 0, "0", "購入")]
    [InlineData("AnyCoin", 100, 5, 3, 0, 0, 2, "0/2", "購入")]
    [InlineData("AnyCoin", 100, 50, 0, 20, 5, 10, "0/15", "購入")]
    [InlineData("Gold", 100, 10, 9, 5, 0, 1, "0/1", "購入")]
    [InlineData("Gold", 100, 0, 0, 1, 1, 0, "0/0", "購入済")]
    // The limit was lowered afterwards.
    [InlineData("Gold", 100, 3, 5, 0, 0, 0, "0/0", "購入済")]
    [InlineData("InAppPurchase", 1200, 0, 0, 0, 0, 1, "0", "購入")]
    [InlineData("QuestPoint", 100, 5, 4, 0, 0, 1, "0/1", "購入")]
    public void An_offer_is_limited_by_purse_and_shop(string method, int price, int limit, int had, int dailyLimit, int hadToday, long most, string count, string button)
    {
        // For coins and Gold the most is the least of what the purse pays and what the limits
        // leave, a limit of 0 being none. At price 100 the 1000 coins pay for 10, the limits leave
        // 50 and 20 - 5 = 15, so 10 can be had while the text shows 15. Gold at price 1 stops at
        // 999, and price 0 gives 0.
        var cell = Show(new() { ExchangeMethod = method, Price = price, ExchangeLimitCount = limit, ExchangedCount = had, DailyExchangeLimitCount = dailyLimit, DailyExchangedCount = hadToday });
        Assert.Equal((most, count, button, false), (cell.counterController.MaxCount, cell.counterController.selectCountText.Text, cell.buyButtonText.Text, cell.buyButton.Interactable));

        cell.counterController.OnClickRight();
        // One step to the right selects one, so the button opens just when at least one can be
        // had.
        Assert.Equal(most > 0, cell.buyButton.Interactable);
        cell.ResetSelectCount();
        Assert.Equal((0L, false), (cell.SelectCount, cell.buyButton.Interactable));
    }

    /// <summary>It has no counter, yet it can't be had twice, nor by those who can't pay.</summary>
    [Theory]
    [InlineData("InAppPurchase", 480, 0, "購入", true)]
    [InlineData("InAppPurchase", 480, 1, "購入済", false)]
    [InlineData("Gold", 5000, 0, "購入", true)]
    [InlineData("Gold", 5001, 0, "購入", false)]
    public void What_is_explained_is_bought_one_at_a_time(string method, int price, int had, string button, bool canBuy)
    {
        // The description is what makes the cell start with one selected.
        var cell = Show(new() { ExchangeMethod = method, Price = price, ExchangeLimitCount = 1, ExchangedCount = had, ItemDescription = "おひとりさま1回かぎり。" });
        Assert.Equal((1L, button, canBuy), (cell.SelectCount, cell.buyButtonText.Text, cell.buyButton.Interactable));
    }

    static ShopItemCellController Show(ExchangeShopItem item)
    {
        // The purse must be set before the cell is filled from it. AnyCoin draws on both kinds of
        // coin, 400 + 600.
        UserDataManager.Instance.Renew(new() { Id = 1, Gold = 5000, Wallet = new() { Coin = 400, FreeCoin = 600 } });
        (item.RewardKind, item.RewardCount) = ("Gold", 1);
        var cell = ShopItemCellController.Template.Instantiate(null).GetComponent<ShopItemCellController>()!;
        cell.Initialize(item);
        cell.SetDisplay(350);
        return cell;
    }
}
