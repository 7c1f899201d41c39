/*
 * Builds three sample screens from the game's widgets: a quest list, a card page and a popup over
 * the quest list. Each method fills the widget it is given and returns nothing, so the caller
 * provides the canvas and removes it. All texts and numbers are fixed samples, and no game state
 * is read. Widgets added later lie over earlier ones, so the order of the calls is part of the
 * picture.
 */
using Engine;

namespace Tessin.Tests;

/// Screens in miniature: the larger pieces at work.
static class Mockups
{
    /// <summary>
    /// Made on first use and then kept. The size in the SVG text is changed from 1080 by 1920 to
    /// 1010 by 1796, nearly the same proportions; Replace needs exactly this wording and otherwise
    /// leaves the size as it was.
    /// </summary>
    static Sprite Landscape => field ??= SvgArt.Sprite(Art.Read("backgrounds/field").Replace("width=\"1080\" height=\"1920\"", "width=\"1010\" height=\"1796\""));

    public static void Quest(Widget ui)
    {
        ui.Wall();
        ui.NameBar("第一章 森の小道と迷子の配達人").At(32, 268);
        var list = ui.List().Cover(0, 360, 0, 316);
        (string, StageKind, bool, bool, bool)[] stages =
            [("見張り台の夕暮れ", StageKind.Elementary, false, true, false), ("霧の中の足あと", StageKind.Elementary, true, false, false), ("こなぎの道しるべ", StageKind.Story, false, false, true), ("きのこ広場の番人", StageKind.Advanced, false, false, true)];
        // The three flags are new, locked and cleared. Each sample sets just one, so every mark is
        // seen by itself.
        foreach (var (title, kind, isNew, isLocked, isCleared) in stages)
        {
            var stage = list.Stage(kind, title).Set(isNew, isLocked, isCleared);
            (stage.Stamina.Text, stage.Picture.Sprite) = ("x 12", Landscape);
            stage.Row.Icon(Elements.Type.Water, 60);
            stage.Row.Icon(Elements.Type.Light, 60);
            stage.Reward.Set(Art.Get(Icon.Gem, 92), "×5");
        }
        // The bar is given the list it belongs to, so the list has to be made first.
        ui.Bar(list).At(Anchor.TopRight, 8, 380).Sized(12, 1200);
        var header = ui.Header();
        (header.Rank.Text, header.Stamina.Text, header.Coins.Text) = ("24", " 96/120", "1280");
        ui.Sign("クエスト");
        ui.HelpButton();
        ui.BackButton();
        ui.Button(Look.Secondary.Medium, Glyph.Swap, "難易度：初級").Sized(380, 92).At(Anchor.BottomRight, 32, 212);
        var footer = ui.Footer();
        footer.FooterButton(Icon.Map, "クエスト", 1).SetCurrent(true);
        footer.FooterButton(Icon.Photos, "編成", 2);
        ui.MenuButton();
    }

    public static void Card(Widget ui)
    {
        // One element sets the tone of the wall, the title, the icon, the panel, its gauge and the
        // second status, so changing it here recolours them together.
        var fire = Elements.Type.Fire;
        ui.ElementWall(fire);
        ui.Text(Look.Heading.Sized(44).OnDark(Pieces.Hex(ElementTone.Of(fire).PlateFoot)), "［夕映えの配達人］灯野ゆずは").At(44, 24);
        ui.Stars(4, size: 44).At(32, 78);
        ui.Photo(Art.Get(Icon.Girl, 500)).Box(32, 172, 544, 770);
        ui.Icon(fire, 96).At(22, 160);
        // Everything added inside With is placed relative to this panel, not to the screen.
        ui.ElementPanel(fire).Box(590, 166, 472, 782).With(panel =>
        {
            panel.ElementRow(fire, "LV", 12).Text = "62 / 70";
            // The share is set by hand and isn't worked out from the 62 / 70 above.
            panel.Gauge(GaugeLook.Of(fire), 430, 32).At(20, 104).Value = 0.74f;
            (string, string)[] rows = [("HP", "4820"), ("攻撃", "1396"), ("防御", "1042"), ("速度", "118"), ("幸運", "64")];
            // Five rows 80 apart start at 360, so the last one is at 680 in a panel 782 high.
            // Another row would start at 760 and leave it only 22.
            for (var i = 0; i < rows.Length; i++) panel.ElementRow(fire, rows[i].Item1, 360 + i * 80).Text = rows[i].Item2;
            // Three of four arrows are on, and below them two of four diamonds, so both states
            // show side by side. The last one starts at 236 + 3 * 54 = 398 and ends at 440, inside
            // the 472 of the panel.
            for (var i = 0; i < 4; i++) panel.Picture(Skins.Arrow(i < 3, 42)).At(236 + i * 54, 170);
            for (var i = 0; i < 4; i++) panel.Picture(Skins.Diamond(i < 2, 42)).At(236 + i * 54, 230);
        });
        ui.BattlePanel().Box(0, 1240, 1080, 320);
        ui.Guard().At(748, 1250);
        ui.Status(Elements.Type.Water, 1).Root.At(80, 1290);
        var status = ui.Status(fire);
        status.Root.At(380, 1290);
        status.Life.Value = 0.7f;
        status.Changes.Change(true, 3);
        status.Changes.Change(false, 1);
        // The two offers share one line and differ in look, so both can be compared.
        ui.Deal(Look.Primary, "1回引く", Icon.Gem, "50").At(32, 1600);
        ui.Deal(Look.Special, "10回引く", Icon.Gem, "500").At(552, 1600);
        ui.HomeButton(Icon.Present, "プレゼント").At(923, 1010).Badge("12");
        ui.Spinner().At(60, 1000);
        ui.Strip("リーダー（仮）", Color.Hex(0xDC4460)).Box(0, 960, 50, 280);
        ui.Bubble("店長、おかえりなさい！\n棚の整理、終わってますよ。").At(300, 1010);
        ui.Panel().Box(28, 1790, 1024, 120).With(panel =>
        {
            panel.Strip("役", Color.Hex(0xDC4460)).Box(3, 3, 50, 114);
            panel.Well().Box(700, 10, 300, 100).With(well => well.WellRow("HP", 20).Text = "4820");
        });
    }

    public static void Popup(Widget ui)
    {
        // The quest screen comes first, so that the dimming covers all of it and the windows then
        // lie on top.
        Quest(ui);
        ui.Surface(Palette.Dimming).Cover();
        var window = ui.PopupWindow("すべてはずす", Popups.Height(2)).At(Anchor.Center);
        window.PopupText("編成スナップをすべてはずします。\nよろしいですか？");
        window.PopupButtons();
        var talk = ui.TalkWindow();
        // The colour tag covers one phrase only, which shows whether the talk text understands
        // tags and line breaks together.
        talk.Text(Look.Talk, "店長、この写真……覚えていますか？\n<color=#D3304C>最初の一枚</color>なんですよ。", Anchor.TopLeft).At(66, 92);
        // Added to the screen and not to the talk window, so its place doesn't follow that window
        // when it is moved.
        ui.NamePlate("灯野 ゆずは").At(60, 1398);
    }
}
