/*
 * Draws the shop league: the class overview, the choice of a rival and a team, the ranking, and
 * the popups for rewards and results. Top, Rivals and Ranking are full screens; Start,
 * RankingRewards, ClassRewards and Received call one of them first and then open their window over
 * it. Team builds one team line and serves the rivals and the player's own shop alike, and Value
 * does the same for the two figures on Top. The figures are written out by hand and have to agree
 * between methods, such as class 13 and rank 1284.
 */
using Engine;

namespace Tessin.Tests;

/// The league of the shops.
static class LeagueScreens
{
    public static void Top(Canvas ui)
    {
        ui.Picture(Art.Get("backgrounds/street")).Cover();
        ui.Picture(Art.Get("league/flags")).At(Anchor.Top, 0, 230);
        var plate = ui.ClassPlate(13);
        plate.Root.Box(190, 262, 700, 583);
        // The leader and the second of the team stand by.
        Samples.Little(ui.Transform, 10, -396, 106, "Joy", 1.35f);
        Samples.Little(ui.Transform, 4, 396, 106, "Joy", 1.35f);

        var panel = ui.Panel().Box(28, 876, 1024, 448).Named("Standing");
        panel.Glass(Icon.Clock, "あと 5日", 380, 58).At(Anchor.Top, 0, -28).Named("CloseRestTime").Words().Style = Look.Name.Sized(34).In(Color.White);
        var well = panel.Well(24).Box(24, 50, 976, 192);
        // The two values start at 0 and 488 and are 488 wide, which fills the well's 976. The line
        // below, 4 wide from 486, sits right on the border between them.
        Value(well, 0, "累計ポイント", "6540", "Pt");
        Value(well, 488, "いまの順位", "1284位", "");
        well.Surface(Palette.Line, 2).Box(486, 28, 4, 136).TakesTouches = false;
        var next = panel.Area(976, 72).At(24, 262);
        next.Icon(Icon.Crown, 66).At(Anchor.Left, 18);
        next.Text(Look.Heading.Sized(34), "つぎのクラスまで", Anchor.Left).Box(104, 0, 360, 72).Named("Gain");
        next.Text(Look.BigNumber.Sized(48).In(Palette.Coral), "1060Pt", Anchor.Right).Box(440, 0, 510, 72).Named("NextClassPoint");
        panel.Gauge(GaugeLook.Progress, 928, 34).At(48, 354).Value = 0.24f;
        panel.Text(Look.Note, "クラス13", Anchor.Left).Box(52, 394, 300, 40);
        panel.Text(Look.Note, "クラス14", Anchor.Right).Box(672, 394, 300, 40);

        ui.Button<SingleIntervalButton>(Look.Primary.Tall(132) with { FontSize = 48 }, "対戦相手をえらぶ").Box(28, 1344, 1024, 132).Named("RivalSelectButton");
        ui.Button(Look.Secondary, Icon.Crown, "ランキング").Box(28, 1492, 504, 112).Named("RankingButton");
        ui.Button(Look.Secondary, Icon.Present, "クラス報酬").Box(548, 1492, 504, 112).Named("ClassRewardButton");
        ui.BackButton().At(32, 1622);
        ui.State("店舗対抗戦");
        ui.Places(Icon.Map, menu: true);
    }

    static void Value(Widget on, float x, string label, string value, string unit)
    {
        on.Text(Look.Label.Sized(30), label).Box(x, 20, 488, 48);
        var row = on.Row(8, Anchor.Center).Box(x, 76, 488, 92);
        row.Text(Look.BigNumber.Sized(68), value);
        // An empty unit adds no text, so the row centres the value alone; "1284位" already carries
        // its own.
        if (unit != "") row.Text(Look.Heading, unit);
    }

    static readonly int[] own = [1003, 102, 403, 903];

    public static void Rivals(Canvas ui)
    {
        ui.Wall();
        (string, string, string, string, int[], bool)[] rivals =
        [
            ("みつばち堂", "1250位", "34", "18240", [1203, 801, 302, 701], true), ("喫茶ひだまり", "1311位", "28", "15096", [103, 602, 901, 402], false),
            ("丘の上の本屋", "1402位", "21", "12880", [903, 202, 501, 1101], false), ("星屑マーケット", "圏外", "15", "9120", [303, 401, 1001], false),
        ];
        var list = ui.List(18).Cover(0, 526, 0, 196);
        // Only the first rival gets true for stronger: 18240 is above the player's 16412, while
        // 15096, 12880 and 9120 are below. Keep the flag in step with the powers.
        foreach (var (name, place, points, power, cards, stronger) in rivals)
        {
            var cell = Team(list, name, place, "勝利獲得Pt：", points, power, cards, "チーム\n確認", Palette.Coral);
            cell.Power.Show(stronger);
        }
        ui.Title("対戦相手選択");
        var tickets = ui.Panel(40).Box(650, 72, 290, 82);
        // Switches off the third ticket picture. Start does the same in its popup, so both show
        // the same stock.
        tickets.Row().At(Anchor.Center).With(row => row.Tickets(70)[2].Enabled = false);
        Team(ui, "スナップ日和", "1284位", "現在の累計Pt：", "6540", "16412", own, "チーム\n編成", Palette.Mint).Root.At(28, 176);
        ui.NameBar("対戦相手をタップ！", 60).Box(28, 462, 1024, 60).Words().Style = Look.Name;
        ui.ActionFooter();
    }

    static TeamLineParts Team(Widget on, string name, string place, string pointWords, string points, string power, int[] cards, string button, Color color)
    {
        var team = on.TeamLine(color);
        (team.Name.Text, team.Place.Text, team.PointWords.Text, team.Points.Text, team.Power.Text, team.TeamButton.Words().Text) = (name, place, pointWords, points, power, button);
        // The loop follows the ids given, so a team of three, like the last rival's, leaves the
        // fourth slot as TeamLine made it. The levels come out as 60, 51, 44 and 37, and the last
        // argument as 4, 3, 2 and 1. There must not be more ids than slots.
        for (var i = 0; i < cards.Length; i++) team.Cards[i].Card(cards[i], 148, i == 0 ? 60 : 58 - i * 7, 4 - i);
        return team;
    }

    public static void Start(Canvas ui)
    {
        Rivals(ui);
        var page = ui.Popup("対戦確認");
        page.PopupMessage("挑戦券を1枚つかって\n対戦をはじめますか？");
        page.Well(34).Sized(360, 100).With(well => well.Row().At(Anchor.Center).With(row => row.Tickets(74)[2].Enabled = false));
        page.YesNo();
    }

    public static void TeamChoice(Canvas ui)
    {
        ui.Wall();
        ui.Title("チーム選択");
        string[] words = ["編成", "スキル", "グッズ"];
        for (var i = 0; i < 3; i++) ui.TabButton(words[i], 338).At(28 + i * 343, 182).SetHighlight(i == 0);
        ui.RoundButton(Look.Secondary, Glyph.Left, 84).At(28, 290);
        ui.NameBar("チーム2", 78).Box(140, 292, 800, 78);
        ui.RoundButton(Look.Secondary, Glyph.Right, 84).At(968, 290);
        for (var i = 0; i < 4; i++) TeamScreens.Frame(ui, i).Root.At(28, 400 + i * 290);
        // Dots stand 32 apart, but those after the second are pushed on by 24 to leave room for
        // the highlighted one: 474, 506, 562, 594, 626. The highlighted index 1 is team 2, as
        // named above, so the test i > 1 has to move along with it.
        for (var i = 0; i < 5; i++) ui.Picture(Skins.PageDot(i == 1)).At(474 + i * 32 + (i > 1 ? 24 : 0), 1580);
        ui.ActionFooter("このチームで挑戦");
    }

    public static void Ranking(Canvas ui)
    {
        ui.Wall();
        var mine = ui.Panel().Box(28, 262, 1024, 132).Named("Own");
        mine.Icon(Icon.Shop, 92).At(Anchor.Left, 24);
        mine.Text(Look.Heading.Sized(38), "スナップ日和", Anchor.Left).Box(140, 14, 460, 58);
        mine.Text(Look.Note.Sized(28), "累計Pt：6540", Anchor.Left).Box(140, 70, 460, 44);
        mine.Text(Look.BigNumber.Sized(58).In(Palette.Coral), "1284位", Anchor.Right).Box(600, 0, 396, 128);
        // Turned off because the page starts at rank 1 and there is nothing before it.
        ui.RoundButton(Look.Secondary, Glyph.Left, 84).At(28, 410).Interactable = false;
        ui.NameBar("1位〜100位", 84).Box(128, 410, 824, 84);
        ui.RoundButton(Look.Secondary, Glyph.Right, 84).At(968, 410);
        var list = ui.List(14).Cover(0, 504, 0, 196);
        (string, string, int)[] shops = [("銀の匙キッチン", "28450", 1203), ("ねこのしっぽ書店", "27905", 903), ("月夜の仕立屋", "26110", 803), ("すみれ時計店", "24870", 303), ("はちみつベーカリー", "24102", 1003), ("風まかせ配送所", "23655", 403), ("花かんむり園芸", "22980", 703), ("港のレコード屋", "22014", 603)];
        for (var i = 0; i < shops.Length; i++)
        {
            var (name, points, card) = shops[i];
            // The rank is the position in the array plus one, so shops must be listed from the
            // highest points down.
            var line = list.RankingLine(i + 1);
            line.Cards[0].Card(card, 128, 60, 4);
            (line.Name.Text, line.Points.Text) = (name, $"累計Pt：{points}");
        }
        ui.Bar(list).At(Anchor.TopRight, 8, 524).Sized(10, 1180);
        ui.ActionFooter("ランキング報酬", Icon.Present);
        ui.State("ランキング");
    }

    public static void RankingRewards(Canvas ui)
    {
        Ranking(ui);
        ui.ListPopup("ランキング報酬", 1288, list =>
        {
            (string, int, string, string)[] rewards = [("1位報酬", 70004, "金の撮影券", "×1"), ("1位報酬", 0, "想聖石", "×50"), ("2位〜3位報酬", 70003, "銀の撮影券", "×1"), ("2位〜3位報酬", 0, "想聖石", "×30"), ("4位〜10位報酬", 0, "想聖石", "×20"), ("11位〜50位報酬", 0, "想聖石", "×10")];
            // The number picks the picture and the name is written separately, so the two must
            // agree: here 0 goes with the stones and 70003 and 70004 with tickets, while Received
            // passes -1 for gold.
            foreach (var (label, item, name, count) in rewards) list.Gift(item, label, name, count);
        });
    }

    public static void ClassRewards(Canvas ui)
    {
        Top(ui);
        var window = ui.ListPopup("クラス報酬", 1560, list =>
        {
            // Rank 15 gives the golden ticket, once. The others give (i + 1) / 2 - 1 stones in
            // whole numbers: 5, 5, 6, 6 for 11 to 14, then 7 and 8 for 16 and 17. Ranks up to 13
            // are cleared, which matches the class plate on Top.
            for (var i = 11; i <= 17; i++) list.Gift(i == 15 ? 70004 : 0, $"ランク{i}", i == 15 ? "金の撮影券" : "想聖石", i == 15 ? "×1" : $"×{(i + 1) / 2 - 1}", isCleared: i <= 13);
        }, 196);
        window.TabButton("初昇格報酬", 404).At(50, 132).SetHighlight(true);
        window.TabButton("クラス報酬", 404).At(466, 132);
        window.Text(Look.Note.Sized(27), "初めて各クラスに到達した際に獲得できます。").Box(40, 232, 840, 48);
    }

    public static void Received(Canvas ui)
    {
        Top(ui);
        // The gifts follow from the result shown above them: rank 2 falls under the reward for
        // ranks 2 to 3, and the gold is for class 13.
        var window = ui.ListPopup("対抗戦の結果", 1290, list =>
        {
            list.Gift(70003, "2位〜3位報酬", "銀の撮影券", "×1");
            list.Gift(0, "2位〜3位報酬", "想聖石", "×30");
            list.Gift(-1, "クラス13", "ゴールド", "×3900");
        }, 470);
        var plate = window.ClassPlate(13);
        plate.Root.Box(36, 128, 420, 350);
        plate.Words.Text = "クラス";
        // Medals count from zero, so [1] belongs to the rank 2 written below; change both
        // together.
        window.Picture(LeagueParts.Medals[1]).Box(592, 136, 150, 170);
        window.Text(Look.Label.Sized(32), "ランキング").Box(476, 312, 382, 48);
        var row = window.Row(8, Anchor.Center).Box(476, 360, 382, 100);
        row.Text(Look.BigNumber.Sized(84).In(Palette.Coral), "2");
        row.Text(Look.Heading, "位");
        window.Text(Look.Heading.Sized(36), "おめでとうございます！").Box(40, 486, 840, 60);
    }
}
