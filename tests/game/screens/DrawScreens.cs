/*
 * Draws a page for drawing cards, using fixed sample values. StepUpDeals first calls DrawPage for
 * the parts that don't depend on the deals, from the wall and the featured figure to the banner
 * and the footer, and then puts its three deals on top. The featured card's number decides the
 * figure, name, element, weapon and stars, so these agree with each other.
 */
using Engine;

namespace Tessin.Tests;

/// Draws and what they bring.
static class DrawScreens
{
    /// Steps to climb, with three deals.
    public static void StepUpDeals(Canvas ui)
    {
        // The page comes first because the deals are laid over its lower surface.
        DrawPage(ui, "gacha_stepup", 503, "終了まで あと12日", "ステップ5は星4のカードが1枚かならず！");
        ui.Deal(Look.Primary, "10枚撮る", Icon.Gem, "30").At(32, 1482).With(deal => deal.StepLabel(3).At(-14, -18));
        ui.Deal(Look.Special, "まとめて撮る", Icon.Gem, "120").At(552, 1482);
        ui.Deal(Look.Secondary.Small, "1日1回", Icon.Gem, "有償 1").With(deal =>
        {
            // The small deal is narrower than the others, so its words and price are placed again
            // by hand to fit into 372 by 92.
            deal.Sized(372, 92).At(354, 1374);
            deal.Words().Cover(14, 0, 202, 6);
            // The price is found by its object's name, and First throws if no image is called
            // Price, so renaming that part breaks this page.
            deal.GetComponentsInChildren<Image>(true).First(i => i.SceneObject.Name == "Price").Sized(186, 54).At(Anchor.Right, 16, -3);
        });
    }

    static void DrawPage(Widget ui, string banner, int featured, string left, string line, bool tickets = false)
    {
        ui.StudioWall();
        var card = Samples.Find(featured);
        // Her model stands here, on the studio's floor.
        ui.Picture(Shapes.Dot).Tinted(Color.Hex(0xFFFFFF, 0.9f)).Box(140, 560, 800, 860);
        var figure = ui.Picture(Samples.Figure(featured)).Box(200, 566, 680, 963);
        figure.KeepsAspect = true;
        ui.Picture(Skins.Shade).Tinted(Color.Hex(0xFFDDBF)).Box(0, 1170, 1080, 260);
        ui.Surface(Color.Hex(0xFFDDBF)).Box(0, 1430, 1080, 490);

        ui.Title("ガチャ");
        // Tickets and gems share the same place at the top left, so the page shows one or the
        // other.
        if (tickets) ui.Stock(Icon.Ticket, 240, "3").At(40, 172);
        else
        {
            (string, string, Color)[] coins = [("有償", "300", Palette.CoralDark), ("無償", "980", Palette.Label)];
            for (var i = 0; i < 2; i++)
            {
                var stock = ui.Stock(Icon.Gem, 240, coins[i].Item2).At(40 + i * 264, 172);
                // The amount is set to the right so that the label added next, paid or free, has
                // room on the left of the same box.
                stock.Words().Cover(60, 0, 24, 0).Aligned(Anchor.Right);
                stock.Text(Look.Label.Sized(25).In(coins[i].Item3), coins[i].Item1, Anchor.Left).Cover(66, 0, 0, 0);
            }
        }
        ui.Button(Look.Primary.Small, Icon.Gem, "購入").Sized(256, 76).At(Anchor.TopRight, 40, 164).Named("PurchaseButton");

        ui.Banner(1000, 300, Samples.Banner(banner)).Root.At(40, 252);
        var dots = ui.Row(12).At(Anchor.Top, 0, 564);
        // Four dots with the second one lit, as if the banner were the second of four.
        for (var i = 0; i < 4; i++) dots.Picture(Skins.PageDot(i == 1));
        ui.Picture(Skins.Pill(66)).Box(40, 606, 330, 66).Named("RemainingTime").Text(Look.Name.Sized(30).In(Palette.CoralDark), left).At(Anchor.Center, 0, -2);
        ui.RoundButton(Look.Secondary, Glyph.Left, 104).At(22, 898);
        ui.RoundButton(Look.Secondary, Glyph.Right, 104).At(954, 898);

        // The card's name and signs are added after the figure and the shade, so that they stay
        // readable in front of them.
        var info = ui.Featured();
        info.Root.At(190, 1154);
        (info.Element.Sprite, info.Weapon.Sprite, info.Name.Text) = (Art.Get(card.Element, 84), Art.Get(card.Weapon, 54), card.FullName);
        info.Stars.Set(card.Rarity);
        ui.Glass(line, 996, 66).At(42, 1296).Words().Style = Look.Name.Sized(30).In(Color.White);
        ui.Button(Look.Cancel.Small, Glyph.Sort, "提供割合").Box(40, 1382, 300, 76);
        ui.Button(Look.Cancel.Small, Glyph.Info, "ガチャ詳細").Box(740, 1382, 300, 76);
        ui.Places(Icon.Camera);
    }
}
