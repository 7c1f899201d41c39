/*
 * Draws the shop where heroines work part-time, and the drawers, popups and celebration that open
 * over it. Map lays the floor with its little figures and the title, while Frame and Free fill the
 * three places below it, whose position comes from Place. Methods for later steps build on earlier
 * ones: Shift calls Choose, and Result calls Shop, before opening a popup. Frame returns its image
 * so that callers can go on adding to it, as Cheer does with a ring and Finish with Rejoice.
 * Everyone stands apart and only lines up figures.
 */
using System.Numerics;
using Engine;

namespace Tessin.Tests;

/// The shop in which heroines work, and what opens over it.
static class JobScreens
{
    /// <summary>
    /// Top edge of the three places. Finish measures its dimming from it too, so moving it moves
    /// both.
    /// </summary>
    const float framesTop = 1116;

    public static void Shop(Canvas ui)
    {
        Map(ui, (10, "TableLeft", null), (4, "Cooking", null), (9, "FrontRight", "WalkLeft"));
        Frame(ui, 0, 10, 7, 0.62f, "01:24:36", "+700");
        Frame(ui, 1, 4, 3, 0.3f, "00:07:12", "+200");
        Frame(ui, 2, 9, 12, 1, "07:41:05", "+1300");
        ui.Places(Icon.Apron);
    }

    /// The twelve as they walk and work.
    public static void Everyone(Canvas ui)
    {
        ui.Surface(Color.Hex(0xEDBE8C)).Cover();
        string[][] moves = [["WalkDown", "WalkLeft", "WalkUp", "Cooking"], ["WalkDown", "WalkRight", "Joy", "TableRight"], ["Idle", "WalkLeft", "GamePlay", "GoodsDown"]];
        for (var i = 0; i < 48; i++)
        {
            // Integer division makes 8 columns and 6 rows: the left four columns show heroines 1
            // to 6, the right four 7 to 12, with four moves for each. For i = 13, 13 / 4 % 2 * 6 +
            // 13 / 8 + 1 gives heroine 8, and place is 1, so she plays WalkRight from the second
            // set.
            var (heroine, place) = (i / 4 % 2 * 6 + i / 8 + 1, i % 4);
            Samples.Little(ui.Transform, heroine, -468 + i % 8 * 134, 680 - i / 8 * 312, moves[i / 8 % 3][place], 1.3f);
        }
    }

    /// Everybody's place at once.
    public static void FullHouse(Canvas ui)
    {
        // Heroine 12 at GamePlay is what makes Map switch the game on; the other screens here
        // leave it off.
        Map(ui, (1, "Cooking", null), (4, "CookingDown", null), (8, "TableRight", null), (12, "GamePlay", null), (11, "Register", null), (9, "GoodsUp", null), (7, "GoodsDown", null), (10, "TableLeft", null));
        Frame(ui, 0, 1, 7, 0.62f, "01:24:36", "+700");
        Free(ui, 1);
        Free(ui, 2);
        ui.Places(Icon.Apron);
    }

    /// Somebody is chosen for the second place.
    public static void Choose(Canvas ui)
    {
        Map(ui);
        Frame(ui, 0, 10, 7, 0.62f, "01:24:36", "+700");
        Free(ui, 1).Ring(30);
        Frame(ui, 2, 9, 12, 1, "07:41:05", "+1300");
        ui.Places(Icon.Apron);
        var drawer = ui.Drawer("だれにおねがいする？");
        drawer.Root.Box(20, 168, 1040, 936);
        var list = drawer.Root.Well().Cover(24, 108, 24, 24).GridList(232, 244, 12, 4);
        // 9 and 10 are the heroines in the two taken frames above, so their cells are covered as
        // working. Change them together.
        foreach (var heroine in Enumerable.Range(1, 12)) Heroine(list, heroine, heroine is 9 or 10);
    }

    /// <summary>
    /// Level and gauge are worked out from the number: the level runs from 2 to 6, and the gauge
    /// stays between 0.1 and 6 / 7 + 0.1, about 0.96, so it does not overflow.
    /// </summary>
    static void Heroine(Widget list, int heroine, bool works)
    {
        var cell = list.Panel(22).Named("Cell");
        cell.Portrait(Samples.Bust(heroine), Palette.Heroine(heroine), 212, 170, 1.4f).At(10, 10);
        var love = cell.LoveGauge(200);
        love.Root.At(16, 176);
        (love.Level.Text, love.Gauge.Value) = ($"{heroine % 5 + 2}", heroine % 7 / 7f + 0.1f);
        if (works) cell.Cover("おてつだい中", 22).Words().Style = Look.Name.Sized(30).OnDark(Palette.Plum, 6);
    }

    public static void Shift(Canvas ui)
    {
        Choose(ui);
        var page = ui.Popup("シフトをえらぶ", 18);
        (string, string, string)[] shifts = [("店先のおそうじ", "+5", "+30"), ("レジ番", "+20", "+200"), ("たなおろし", "+65", "+700"), ("店番まるごと", "+120", "+1300")];
        foreach (var (name, love, coins) in shifts)
        {
            // The button starts with no text, because its own words are then moved to the left and
            // given the name, which leaves room for the love and coins.
            var cell = page.Button<SingleIntervalButton>(Look.Cancel.Tall(132), "").Sized(792, 132).Named("ShiftCell");
            cell.Words().Style = Look.Heading.Sized(36);
            cell.Words().Box(36, 28, 380, 66).Aligned(Anchor.Left).Text = name;
            cell.Icon(Icon.Heart, 54).At(428, 34);
            cell.Text(Look.Number.Sized(34), love, Anchor.Left).Box(490, 30, 110, 62);
            cell.Icon(Icon.Coin, 54).At(594, 34);
            cell.Text(Look.Number.Sized(34), coins, Anchor.Left).Box(656, 30, 124, 62);
        }
        page.CloseButton("やめる");
    }

    public static void Cheer(Canvas ui)
    {
        Map(ui, (10, "TableLeft", null), (4, "Cooking", null), (9, "GoodsUp", null));
        Frame(ui, 0, 10, 7, 0.62f, "01:24:36", "+700").Ring(30);
        Frame(ui, 1, 4, 3, 0.3f, "00:07:12", "+200");
        Frame(ui, 2, 9, 12, 1, "07:41:05", "+1300");
        ui.Places(Icon.Apron);
        var drawer = ui.Drawer("応援する");
        drawer.Root.Box(20, 610, 1040, 486);
        var points = drawer.Root.Stock(Icon.Clover, 300, "154 pt").At(Anchor.TopRight, 124, 24);
        (string, string, string, bool)[] items = [("お茶をどうぞ", "20pt", "tea", false), ("おやつの\n差し入れ", "50pt", "snack", false), ("店長の\nおてつだい", "200pt", "help", true)];
        for (var i = 0; i < 3; i++)
        {
            var (name, price, picture, tooDear) = items[i];
            var cell = drawer.Root.Button<SingleIntervalButton>(Look.Cancel.Tall(346), "").Box(28 + i * 332, 112, 320, 346).Named("CheerCell");
            cell.Picture(Art.Get($"jobs/{picture}")).At(Anchor.Top, 0, 16);
            cell.Words().Style = Look.Name.Sized(32);
            cell.Words().Box(10, 172, 300, 88).Text = name;
            var pill = cell.Surface(Color.Hex(0xFFE7C4), 26).Sized(200, 52).At(Anchor.Bottom, 0, 24);
            // The price pill lies on the button and lets touches pass, so that a tap on the price
            // still counts for the cell.
            pill.TakesTouches = false;
            pill.Icon(Icon.Clover, 44).At(Anchor.Left, 12);
            pill.Text(Look.Number.Sized(32), price).Cover(48, 0, 8, 2);
            // Only the third cell goes on from here: it costs 200pt and the stock above shows 154,
            // while 20 and 50 can be paid.
            if (!tooDear) continue;
            cell.Interactable = false;
            cell.Stamp("ポイント不足", 30).At(Anchor.Top, 0, 86).Named("PointShort");
        }
    }

    /// Two have finished: their hearts fill, coins jump out.
    public static void Finish(Canvas ui)
    {
        Map(ui, (10, "FrontLeft", "Joy"), (4, "FrontRight", "Joy"), (9, "GoodsUp", null));
        // Made after the map and before the frames, so the map goes dark and the frames stay
        // bright. It ends at 1108, 8 above them.
        ui.Surface(Palette.Plum.WithAlpha(0.36f)).Box(0, 0, 1080, framesTop - 8).TakesTouches = false;
        // Compared with Shop, heroine 10 goes from love 7 to 8 and so gets LEVEL UP, while heroine
        // 4 stays at 3 and only her gauge rises, from 0.3 to 0.86. The third is still at work and
        // gets no joy.
        Rejoice(Frame(ui, 0, 10, 8, 0.24f, "00:00:00", "+700"), "+700", true);
        Rejoice(Frame(ui, 1, 4, 3, 0.86f, "00:00:00", "+200"), "+200", false);
        Frame(ui, 2, 9, 12, 1, "07:41:05", "+1300");
        ui.Places(Icon.Apron);
        // In the game each letter jumps by itself.
        ui.Ribbon(Tone.Coral, "おつかれさま！", 1000, 150, 82).At(Anchor.Top, 0, 490).Named("FinishDirection");
        ui.Text(Look.Heading.Sized(40).OnDark(Palette.Plum, 9), "タップしてつぎへ").At(Anchor.Top, 0, 700);
        ui.Tappable().Cover().Named("FinishButton");
    }

    static void Rejoice(Image frame, string coins, bool levelUp)
    {
        frame.Ring(30).Named("Glow");
        // It takes the place of the buttons, which do nothing now.
        var sum = frame.Surface(Color.Hex(0xFFF9EC), 24).Box(8, 404, 318, 172).Named("GetCoin");
        sum.Picture(Art.Get("jobs/coins")).Sized(252, 194).At(Anchor.Center, 0, -2);
        sum.Text(Look.BigNumber.Sized(64).OnDark(Palette.HoneyDark, 13), coins).At(Anchor.Center, 0, 46);
        if (levelUp) frame.Sticker("LEVEL UP!", 46, Color.Hex(0xFFF07A), Palette.CoralDark).At(Anchor.Top, 0, -34);
    }

    public static void Result(Canvas ui)
    {
        Shop(ui);
        var page = ui.Popup("おつかれさま！", 18);
        var coins = page.Area(792, 92);
        coins.Text(Look.Heading.Sized(36), "もらったお給料", Anchor.Left).Cover(12, 0, 0, 0);
        var sum = coins.Row(14, Anchor.Right).At(Anchor.Right, 12);
        sum.Icon(Icon.Coin, 76);
        // 900 is the pay of the two who are done in Finish, 700 + 200.
        sum.Text(Look.BigNumber, "900").Named("CoinNum");
        var rank = page.Well().Sized(792, 170).Named("RankInfo");
        rank.Text(Look.Label, "店長ランク", Anchor.Left).Box(32, 20, 300, 44);
        rank.Text(Look.BigNumber, "24", Anchor.Left).Box(32, 70, 120, 70);
        rank.Gauge(GaugeLook.Experience, 560, 36).At(180, 62).Value = 0.72f;
        rank.Text(Look.Note, "つぎのランクまで 128", Anchor.Right).Box(180, 108, 560, 40);
        page.Text(Look.Label.Sized(30), "みんなからのおみやげ");
        page.Gift(50001, "バイトのおみやげ", "塩むすび", "×2", 792);
        page.Gift(10002, "バイトのおみやげ", "いつものフィルム", "×1", 792);
        page.Close();
    }

    static void Map(Widget ui, params (int Heroine, string Place, string? Move)[] workers)
    {
        ui.Wall();
        var map = ui.ShopMap();
        map.At(0, 170);
        // A place's name doubles as the name of the move, so null means "do what is done there".
        // CookingDown is the exception and plays Cooking. The Front places are passed with a move
        // of their own. With no workers, as in Choose, the floor stays empty and Any gives false.
        foreach (var (heroine, place, move) in workers) Samples.Little(map.Floor, heroine, ShopMap.Places[place].X, ShopMap.Places[place].Y, move ?? place.Replace("CookingDown", "Cooking"));
        map.PlayGame(workers.Any(w => w.Place == "GamePlay"));
        ui.Title("アルバイト");
        var level = ui.Panel(26).Box(474, 70, 470, 88).Named("ShopLevel");
        level.Icon(Icon.Shop, 76).At(Anchor.Left, 10);
        level.Text(Look.Name, "ショップLv 2", Anchor.Left).Box(98, 6, 360, 44);
        level.Text(Look.Note.Sized(24), "プレイヤーLv20でレベルアップ", Anchor.Left).Box(98, 46, 362, 34);
    }

    static Image Frame(Widget ui, int place, int heroine, int love, float exp, string time, string coins)
    {
        var frame = Place(ui, place).Panel().Cover().Named("Frame");
        frame.Portrait(Samples.Bust(heroine), Palette.Heroine(heroine), 310, 322).At(12, 12);
        frame.Glass(Icon.Clock, time, 230, 50).At(Anchor.Top, 0, 272).Named("RemainTime");
        var info = frame.LoveGauge(296);
        info.Root.At(18, 340);
        (info.Level.Text, info.Gauge.Value) = ($"{love}", exp);
        frame.Icon(Icon.Coin, 52).At(84, 416);
        frame.Text(Look.Number.Sized(36), coins, Anchor.Left).Box(146, 416, 170, 52);
        frame.Button(Look.Cancel.Small, "中断").Box(16, 488, 128, 76).Named("StopButton");
        frame.Button(Look.Primary.Small, "応援").Box(152, 488, 166, 76).Named("CheerButton");
        return frame;
    }

    static Image Free(Widget ui, int place) => Place(ui, place).FreePlace("おねがいする", 334, 584).At(0, 0);

    /// <summary>
    /// Places start at 24, 373 and 722, with a gap of 15 between them. The last ends at 1056, so on
    /// a canvas 1080 wide only 0, 1 and 2 fit.
    /// </summary>
    static Area Place(Widget ui, int place) => ui.Area().Box(24 + place * 349, framesTop, 334, 584).Named("Place");
}
