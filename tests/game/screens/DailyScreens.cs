/*
 * Draws the page where an event's points are exchanged, from fixed values and without any game
 * data. A panel on top shows the points held and the term, and a scrolling list below has one row
 * per offer, filled from a tuple of item, name, price, chosen count, remaining count and limit
 * text.
 */
using Engine;

namespace Tessin.Tests;

/// The exchange of an event's points.
static class DailyScreens
{
    public static void Exchange(Canvas ui)
    {
        ui.Wall();
        var mine = ui.Panel().Box(28, 262, 1024, 170).Named("Carry");
        mine.Text(Look.Label.Sized(30), "もっているPt", Anchor.Left).Box(36, 16, 300, 48);
        mine.Icon(Icon.Star, 84).At(28, 66);
        mine.Text(Look.BigNumber.Sized(62), "1240", Anchor.Left).Box(124, 66, 330, 88).Named("CarryPoint");
        mine.Tag("交換期間　4/01 15:00 ～ 4/30 23:59").At(Anchor.TopRight, 24, 20).Named("Term");
        mine.Button(Look.Cancel.Small, "えらびなおす").Sized(230, 72).At(Anchor.BottomRight, 24, 20).Named("ResetButton");
        var list = ui.List(14).Cover(0, 440, 0, 196);
        (int, string, string, int, int, string)[] offers =
        [
            (10002, "いつものフィルム", "60Pt", 3, 47, "1日10個限定"), (20003, "わかば色のインク", "30Pt", 0, 28, ""), (70002, "ふつうの撮影券", "200Pt", 1, 4, ""), (30001, "思い出のかけら", "500Pt", 0, 2, ""),
            (-1, "ゴールド 200", "10Pt", 0, 124, ""), (70004, "金の撮影券", "1500Pt", 0, 0, ""),
        ];
        // The chosen count drives the row: the film with 3 of 47 can be bought, while the ink with
        // 0 of 28 has its button disabled. An empty limit text hides the limit label.
        foreach (var (item, name, price, count, rest, limit) in offers)
        {
            var offer = list.Offer("交換");
            offer.Icon.Reward().Set(Samples.Item(item));
            (offer.Name.Text, offer.Price.Text, offer.Limit.Words().Text, offer.Limit.SceneObject.Active, offer.Coin.SceneObject.Active, offer.Buy.Interactable) = (name, price, limit, limit != "", false, count > 0);
            // The flag is true when the count has reached what is left, as with the last offer at
            // 0/0.
            offer.Stepper.Show(count, count == rest).Count.Text = $"{count}/{rest}";
        }
        ui.Bar(list).At(Anchor.TopRight, 8, 460).Sized(10, 1240);
        ui.ActionFooter();
        ui.State("Pt交換所");
    }
}
