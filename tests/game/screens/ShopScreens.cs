/*
 * Lays out sample pictures of the shop with fixed texts, prices and counts; no purchase is made
 * and no server is asked. Each public method takes a canvas and fills it from back to front: first
 * the screen behind, then a popup over it. The coin popups stand on `DrawScreens.StepUpDeals`,
 * while the item description stands on `Shelves`, the full shop page. `Laws` adds the same pair of
 * legal buttons to the coin store and to the age question.
 */
using Engine;

namespace Tessin.Tests;

/// Where coins are bought, and what they buy.
static class ShopScreens
{
    static void Laws(Area page)
    {
        var row = page.Row(20).Named("Laws");
        row.Button(Look.Cancel.Small, "資金決済法に基づく表示").Sized(410, 68).Words().Style = Look.Name.Sized(25);
        row.Button(Look.Cancel.Small, "特定商取引法に基づく表示").Sized(410, 68).Words().Style = Look.Name.Sized(25);
    }

    public static void CoinStore(Canvas ui)
    {
        DrawScreens.StepUpDeals(ui);
        var page = ui.Popup("想聖石の購入", 14, list: true);
        page.Row(20).With(row =>
        {
            row.Gain(Icon.Gem, "有償", 410).Words().Text = "300";
            row.Gain(Icon.Gem, "無償", 410).Words().Text = "980";
        });
        (int, string, bool)[] offers = [(10, "¥120", false), (42, "¥480", false), (90, "¥980", false), (300, "¥2,900", true), (650, "¥5,800", true)];
        foreach (var (amount, price, valuable) in offers)
        {
            // The tuple's last value only switches the `Valuable` mark, so 300 and 650 carry it
            // and the three smaller offers do not.
            var offer = page.CoinOffer();
            (offer.Amount.Text, offer.Valuable.SceneObject.Active, offer.Buy.Words().Text) = ($"{amount}個", valuable, price);
            // One offer is left disabled so that the picture also shows a button that can't be
            // pressed.
            if (amount == 650) offer.Buy.Interactable = false;
        }
        Laws(page);
        page.CloseButton();
    }

    /// How much may be spent depends on the player's age.
    public static void AgeQuestion(Canvas ui)
    {
        DrawScreens.StepUpDeals(ui);
        var page = ui.Popup("年齢の確認", 24, list: true);
        page.PopupMessage("あなたの年齢を教えてください。").Style = Look.Message;
        (string, string)[] ages = [("15歳以下", "(1か月 5000円まで)"), ("16〜19歳", "(1か月 20000円まで)"), ("20歳以上", "(制限なし)")];
        foreach (var (age, limit) in ages)
        {
            var button = page.Button<SingleIntervalButton>(Look.Secondary.Tall(140), age).Sized(720, 140);
            // The age's words give up 52 at the edge and the limit, anchored to the bottom at 26,
            // stands in the middle of that strip. Change the two numbers together.
            button.Words().Cover(0, 0, 0, 52);
            button.Text(Look.Note.Sized(27).In(Color.White), limit).At(Anchor.Bottom, 0, 26);
        }
        page.PopupMessage("未成年の方は、保護者の方の同意を得てから\n購入してください。").Style = Look.Note.Sized(27);
        Laws(page);
        page.CloseButton();
    }

    public static void Purchased(Canvas ui)
    {
        DrawScreens.StepUpDeals(ui);
        var page = ui.Popup("購入完了", 28);
        page.PopupMessage("ありがとうございます！\n想聖石を購入しました。");
        // Agrees with `CoinStore`: 300 paid stones there and the offer of 300 make 600.
        page.Gain(Icon.Gem, "有償の想聖石", 700).Words().Text = "300 → 600";
        page.Close();
    }

    public static void Shelves(Canvas ui)
    {
        ui.Ground(Samples.Background(2), 0.4f);
        var list = ui.List(14).Cover(0, 256, 0, 324);
        (string, string, string, int, Icon, int, bool)[] items =
        [
            ("あかね色のインク", "1日10個限定", "600", 20001, Icon.Coin, 3, false), ("とっておきフィルム", "10個限定", "3,200", 10003, Icon.Coin, 1, false), ("銀の撮影券", "3個限定", "30", 70003, Icon.Gem, 0, true),
            ("日がわり弁当", "", "8", 50002, Icon.Gem, 1, false), ("店長スターターセット", "1回限定", "¥480", 70004, Icon.Present, -1, false), ("思い出の結晶", "3個限定", "60", 30002, Icon.Gem, 1, false),
        ];
        // Each row sets one offer. The count picks what stands beside the price: above zero shows
        // the stepper, below zero the info button, and zero neither. So 3 gives a stepper, -1 an
        // info button, and the sold ticket with 0 has none of them. An empty limit hides its
        // label.
        foreach (var (name, limit, price, item, coin, count, sold) in items)
        {
            var offer = list.Offer("購入");
            offer.Icon.Reward().Set(Samples.Item(item));
            (offer.Name.Text, offer.Limit.Words().Text, offer.Limit.SceneObject.Active, offer.Price.Text, offer.Coin.Sprite) = (name, limit, limit != "", price, Art.Get(coin, 52));
            // The count of -1 is only a sign for the info button, so it is raised to 0 before the
            // stepper gets it.
            offer.Stepper.Show(Math.Max(0, count), false);
            (offer.Stepper.Root.SceneObject.Active, offer.Info.SceneObject.Active) = (count > 0, count < 0);
            // Has to come after `Offer("購入")`, whose words it replaces.
            if (sold) (offer.Buy.Interactable, offer.Buy.Words().Text) = (false, "購入済");
        }
        ui.Bar(list).Box(1062, 270, 10, 1300);
        ui.Title("ショップ");
        ui.Stock(Icon.Gem, 270, "1,280").At(46, 176);
        ui.Stock(Icon.Coin, 290, "48,200").At(350, 176);
        ui.Button(Look.Primary.Small, Icon.Gem, "想聖石の購入").Box(696, 168, 356, 76);
        ui.ButtonShelf();
        ui.BackButton();
        ui.Button(Look.Cancel.Small, "資金決済法").Box(304, 1628, 224, 68);
        ui.Button(Look.Cancel.Small, "特定商取引法").Box(544, 1628, 240, 68);
        ui.Button(Look.Cancel.Medium, "リセット").Box(808, 1616, 240, 92);
        ui.Places(null, menu: true);
    }

    public static void ItemDescription(Canvas ui)
    {
        Shelves(ui);
        var page = ui.Popup("アイテム説明", 24);
        // The same item 70004 that has the info button on the shelves behind.
        page.Reward(170).Set(Samples.Item(70004));
        page.Text(Look.Heading, "店長スターターセット");
        page.PopupMessage("金の撮影券1枚と想聖石20個のセットです。\nおひとりさま1回かぎり。").Style = Look.Body.Sized(34);
        page.Close();
    }
}
