/*
 * Draws the screens for goods: the heroines' rows, the picker, the sale and the popups over them.
 * GoodsRow and Grid build the parts that the screens share, from fixed values and sample pictures.
 * The popup screens first draw the page they belong to, Sale for SaleConfirm and Picker for Growth
 * and Sort, and then open the popup over it. A change to Picker or Sale therefore shows in their
 * popups' pictures as well.
 */
using Engine;

namespace Tessin.Tests;

/// The things that heroines wear.
static class GoodsScreens
{
    /// <summary>
    /// The goods numbers for a row's places, in order. A row can fill at most six places, the
    /// length of this array.
    /// </summary>
    static readonly int[] worn = [9, 11, 10, 7, 8, 12];

    /// <summary>
    /// Builds one heroine's row with five stats and the given count of goods. The goods' levels
    /// fall from 30 in steps of 4, so six goods end at 10. The liking mark sits on the fourth, so a
    /// row with three goods or fewer has none.
    /// </summary>
    static GoodsRowParts GoodsRow(Widget on, int heroine, int count)
    {
        var row = on.GoodsRow(Palette.Heroine(heroine));
        row.Show(Samples.Standing(heroine), Samples.Names[heroine]);
        string[] values = ["4820", "1396", "1042", "118", "64"];
        for (var i = 0; i < 5; i++) row.Stats[i].Text = values[i];
        for (var i = 0; i < count; i++)
        {
            var goods = row.Places[i].Goods(worn[i], 100, 30 - i * 4);
            (goods.Liking.SceneObject.Active, goods.LikingText.Text) = (i == 3, "+20%");
        }
        return row;
    }

    public static void Heroines(Canvas ui)
    {
        TeamScreens.Ground(ui, 4);
        ui.Button(Look.Cancel.Medium, "すべてはずす").Box(28, 288, 330, 84);
        ui.Button(Look.Secondary.Medium, Icon.Coin, "グッズ売却").Box(700, 288, 352, 84);
        var list = ui.List(14).Cover(0, 384, 0, 184);
        // Heroine 1 has six goods and heroine 6 has one, so the list shows every filling of a row
        // except an empty one.
        for (var i = 1; i < 7; i++) GoodsRow(list.Content.GetComponent<ColumnLayout>()!, i, 7 - i);
        ui.Bar(list).Box(1062, 400, 10, 1260);
        ui.Places(Icon.Photos);
    }

    public static void Picker(Canvas ui)
    {
        ui.Wall();
        ui.Title("グッズ");
        // Five of the six places are filled, so the row shows an empty place too, and the ring
        // below marks the third.
        var row = GoodsRow(ui, 1, 5);
        row.Root.At(28, 182);
        row.Places[2].Ring(16);
        var head = ui.ListHead("所持");
        head.Root.At(28, 478);
        head.Count.Text = "42/300";
        Grid(ui, 566, true);
        ui.ButtonShelf();
        ui.BackButton();
        ui.Button(Look.Secondary.Medium, Glyph.Up, "強化").Box(420, 1616, 290, 92);
        ui.Button(Look.Primary.Medium, "決定").Box(740, 1616, 308, 92);
        ui.Places(Icon.Photos);
    }

    public static void Sale(Canvas ui)
    {
        ui.Wall();
        ui.Title("グッズ売却");
        ui.Panel().Box(28, 182, 1024, 128).With(panel =>
        {
            panel.Gain(Icon.Present, "えらんだ数", 480).At(20, 18).Words().Text = "3/10";
            panel.Gain(Icon.Coin, "売却額", 480).At(524, 18).Words().Text = "1,450";
        });
        var head = ui.ListHead("所持");
        head.Root.At(28, 326);
        head.Count.Text = "42/300";
        var cells = Grid(ui, 412, false);
        // Three cells are marked, to agree with the 3/10 written in the panel above; change both
        // together.
        foreach (var i in (int[])[6, 9, 10]) cells[i].Selected.SceneObject.Active = cells[i].Tick.SceneObject.Active = true;
        ui.ButtonShelf();
        ui.BackButton();
        ui.Button(Look.Primary.Medium, Icon.Coin, "売却する").Box(668, 1616, 380, 92);
        ui.Places(Icon.Photos);
    }

    /// <summary>
    /// Lists 34 goods and returns their cells, so that a caller can mark some by index. The remove
    /// cell is added to the list but is not in the returned array, so the indexes are the same with
    /// or without it.
    /// </summary>
    static GoodsIconParts[] Grid(Widget ui, float top, bool remove)
    {
        var list = ui.GridList(188, 200, 18, 5).Cover(28, top, 28, 324);
        if (remove) list.RemoveCell();
        // The height takes the top into account, so the bar ends at 1580 for any top: from 580
        // with a height of 1000 in the picker, and from 426 with 1154 in the sale.
        ui.Bar(list).Box(1060, top + 14, 10, 1566 - top);
        // The spread runs the Select at once, so the cells are made here and in order.
        return [.. Enumerable.Range(0, 34).Select(i =>
        {
            // As 5 and 12 share no factor, the numbers run 1, 6, 11, 4 and so on through all
            // twelve before one repeats. The level falls by one per cell and stays at 1 from cell
            // 29 on.
            var goods = list.Goods(i * 5 % 12 + 1, 188, Math.Max(1, 30 - i));
            (goods.Face.SceneObject.Active, goods.Wearer.Sprite) = (i % 4 == 1, Samples.Face(i % 12 + 1));
            return goods;
        })];
    }

    public static void SaleConfirm(Canvas ui)
    {
        Sale(ui);
        var page = ui.Popup("グッズ売却", 24, list: true);
        page.Well().Sized(840, 366).With(well =>
        {
            var grid = well.Grid(140, 140, 18, 5).At(34, 34);
            foreach (var id in (int[])[3, 2, 1]) grid.Goods(id, 140);
        });
        // The same amount as in the panel of the sale page behind the popup.
        page.Gain(Icon.Coin, "売却額", 840).Words().Text = "1,450";
        page.PopupMessage("売却してもよろしいですか？");
        page.YesNo();
    }

    public static void Growth(Canvas ui)
    {
        Picker(ui);
        var page = ui.Popup("グッズ強化", 22, list: true);
        page.Area(840, 250).With(head =>
        {
            head.Goods(10, 220, 14).Root.At(0, 14);
            var side = head.Area(590, 250).At(250, 0);
            side.Text(Look.Heading.Sized(40), "真紅のマイク", Anchor.Left).Box(4, 0, 580, 60);
            // Growth returns the texts for the value before and the value after, which are filled
            // in separately.
            var (level, next) = side.Growth("LV", 66, 590);
            (level.Text, next.Text) = ("14", "15");
            side.Gauge(GaugeLook.Experience, 590, 30).At(0, 142).Value = 0.4f;
            side.Text(Look.Label.Sized(26), "最大LV 30", Anchor.Right).Box(300, 178, 286, 40);
        });
        var (before, after) = page.Well().Sized(840, 96).Area(800, 90).At(20, 12).Growth("攻撃", 4, 796);
        (before.Text, after.Text) = ("256", "268");
        var pay = page.Area(840, 176);
        pay.Deal(Look.Secondary, "強化", Icon.Coin, "400").Box(0, 0, 410, 168);
        pay.Deal(Look.Special, "一括強化", Icon.Coin, "9,600").Box(430, 0, 410, 168);
        page.Gain(Icon.Coin, "所持ゴールド", 840).Words().Text = "48,200";
        page.CloseButton();
    }

    public static void Sort(Canvas ui)
    {
        Picker(ui);
        var page = ui.Popup("並び替え・しぼりこみ", 20, list: true);
        // Index 1 is the second choice, rarity, which is turned on here.
        page.Choices("並び替え", 4, "入手順", "レアリティ", "LV順", "パラメータ")[1].IsOn = true;
        // The range leaves out the first rarity, so the filter shows choices turned on next to one
        // that this code doesn't touch.
        foreach (var toggle in page.RarityChoices()[1..]) toggle.IsOn = true;
        page.YesNo("やめる", "決定");
    }
}
