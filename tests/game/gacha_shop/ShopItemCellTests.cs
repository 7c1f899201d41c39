namespace Tessin.Tests;

public class ShopItemCellTests : ScreenTest
{
    /// How many can be had, by what the player owns and what the limits leave: in all, for the day.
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
        UserDataManager.Instance.Renew(new() { Id = 1, Gold = 5000, Wallet = new() { Coin = 400, FreeCoin = 600 } });
        var item = new ExchangeShopItem
        {
            ExchangeMethod = method, Price = price, RewardKind = "Gold", RewardCount = 1, ExchangeLimitCount = limit, ExchangedCount = had, DailyExchangeLimitCount = dailyLimit, DailyExchangedCount = hadToday,
        };
        var cell = ShopItemCellController.Template.Instantiate(null).GetComponent<ShopItemCellController>()!;
        cell.Initialize(item);
        cell.SetDisplay(350);
        Assert.Equal((most, count, button, false), (cell.counterController.MaxCount, cell.counterController.selectCountText.Text, cell.buyButtonText.Text, cell.buyButton.Interactable));

        cell.counterController.OnClickRight();
        Assert.Equal(most > 0, cell.buyButton.Interactable);
        cell.ResetSelectCount();
        Assert.Equal((0L, false), (cell.SelectCount, cell.buyButton.Interactable));
    }
}
