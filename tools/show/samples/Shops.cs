/*
 * Fills the shop cells and payment popups with goods made up in memory, and offers the event shop
 * its quest key. No payment service is called; the sale objects are only handed to the parts.
 */
namespace Tessin.Show;

static partial class Samples
{
    static readonly PaymentSaleItem pack = new() { ProductId = "pack", Name = "想聖石 300個", Price = 2900, Coin = 300, Valuable = true, IsInList = true };
    /// <summary>
    /// Must stay below `pack` in the same file: static fields are set in the order they are
    /// written, and a null would go in otherwise.
    /// </summary>
    static readonly VerifiedPaymentSaleItem onSale = new(new("pack", "￥2,900", 2900, "JPY"), pack);

    /// <summary>
    /// Not the Offer that saves keys: a text as first argument leads here, a key to the other.
    /// </summary>
    static ExchangeShopItem Offer(string method, string description = "") => new()
    {
        ExchangeMethod = method, Price = 600, RewardKind = nameof(Rewards.Kind.Type.Item), RewardId = Row<Item>().Id, RewardCount = 1,
        DailyExchangeLimitCount = 10, ItemName = "あかね色のインク", ItemDescription = description,
    };

    static void Fill(ShopItemCellController cell)
    {
        cell.Initialize(Offer("Gold"));
        cell.SetDisplay();
    }

    static void Fill(EventShopItemCellController cell)
    {
        cell.Initialize(Offer("QuestPoint"));
        cell.SetDisplay(2000);
    }

    static void Fill(ItemDescriptionPopupWindow popup) => popup.SetItem(Offer("InAppPurchase", "金の撮影券1枚と想聖石20個のセットです。おひとりさま1回かぎり。"));
    static void Fill(PaymentCellController cell) => cell.Initialize(onSale, true);
    static void Fill(PaymentFinishPopupWindow popup) => popup.SetCoin(300);

    static void Fill(PaymentPopupWindow popup)
    {
        popup.SetCoin(300, 980);
        // The same sale three times is enough to fill a list.
        popup.SetPaymentSaleItemList([onSale, onSale, onSale], new None<long>());
    }

    static void EventShop() => Offer(Keys.Quest.QUEST, Of(Quests.Category.Type.Event));
}
