using Engine;

namespace Tessin.Tests;

/// What comes every day: the login bonus, missions, and the exchange of an event's points.
static class DailyScreens
{
    public static void Login(Canvas ui)
    {
        ui.Picture(Art.Get("backgrounds/shop")).Cover();
        // In the game the heroine's model stands here and slides in from the left.
        ui.Picture(Samples.Standing(10)).Sized(960, 1984).At(Anchor.TopLeft, -170, 600).Named("Heroine");
        Board(ui, 7, 2, "毎日4:00にリセットされます。").At(28, 40);

        var today = ui.Panel(36).Box(600, 730, 452, 470).Named("TodayReward");
        today.Tape(180, 54).At(Anchor.Top, 0, -24).Turned(-3);
        today.Text(Look.Heading.Sized(36), "きょうのごほうび").At(Anchor.Top, 0, 44);
        today.Picture(Skins.Rays).Tinted(Color.Hex(0xFFE07A)).Sized(360, 360).At(Anchor.Top, 0, 72);
        today.Reward(190).Set(Samples.Item(10001)).Root.At(Anchor.Top, 0, 134);
        today.NameBar("ちいさなフィルム×3", 76).Box(26, 366, 400, 76).Words().Style = Look.Heading.Sized(34);
        var points = ui.Panel(34).Box(640, 1224, 412, 96).Named("FriendPoint");
        points.Icon(Icon.Clover, 76).At(Anchor.Left, 20);
        points.Text(Look.Label.Sized(28), "フレンドポイント", Anchor.Left).Box(106, 8, 290, 40);
        points.Text(Look.Number.Sized(40), "50", Anchor.Left).Box(106, 42, 200, 50);

        var talk = ui.TalkWindow();
        talk.Text(Look.Talk, "焼きたてのパンと、フィルムをどうぞ。\nきょうも一日、がんばりましょうね。", Anchor.TopLeft).At(66, 70);
        ui.Button<SingleIntervalButton>(Look.Primary, "つぎへ").Sized(360, 112).At(Anchor.Bottom, 0, 76).Named("NextButton");
    }

    public static void Special(Canvas ui)
    {
        ui.Wall();
        ui.Awning();
        ui.Banner(1024, 310, Samples.Banner("login_special")).Root.At(28, 92);
        ui.Text(Look.Body.Sized(34), "はじめての7日間、みんなからの贈りものがとどきます。").Box(40, 414, 1000, 56);
        ui.Text(Look.Note.Sized(28), "開催期間 2024年04月01日 00:00 ～ 2024年04月30日 23:59").Box(40, 470, 1000, 44);
        Board(ui, 7, 2, "毎日4:00にリセットされます。").At(28, 540);
        ui.Picture(Skins.Rays).Tinted(Color.Hex(0xFFE07A)).Sized(820, 820).At(Anchor.Top, 0, 1056);
        ui.Text(Look.Title.OnDark(Palette.CoralDark, 11), "きょうのごほうび").At(Anchor.Top, 0, 1176);
        ui.Reward(230).Set(Samples.Item(10002)).Root.At(Anchor.Top, 0, 1270);
        ui.NameBar("いつものフィルム×5", 84).Sized(560, 84).At(Anchor.Top, 0, 1530);
        ui.ActionFooter().Back.SceneObject.Active = false;
        Samples.Little(ui.Transform, 2, -330, -508, "TableRight", 1.5f);
        Samples.Little(ui.Transform, 6, 330, -508, "Joy", 1.5f);
        ui.Button<SingleIntervalButton>(Look.Primary, "つぎへ").Sized(400, 112).At(Anchor.Bottom, 0, 34).Named("NextButton");
    }

    static Image Board(Widget ui, int days, int today, string reset)
    {
        var board = ui.StampCard("ログインボーナス");
        board.Reset.Text = reset;
        (int, string)[] gifts = [(0, "×3"), (10001, "×3"), (-1, "×500"), (50001, "×1"), (-2, "×50"), (10002, "×2"), (0, "×15")];
        for (var day = 1; day <= days; day++)
        {
            var cell = board.Rows[day <= (days + 1) / 2 ? 0 : 1].StampDay();
            cell.Day.Text = $"{day}日目";
            if (day == today) cell.Day.Color = Color.Hex(0xFFF07A);
            var (item, count) = gifts[day - 1];
            var reward = cell.Icon.Reward().Set(Samples.Item(item), count);
            if (day < today) reward.Root.Cover("", 24);
            cell.Stamp.SceneObject.Active = day <= today;
        }
        return board.Root;
    }

    static readonly string[] categories = ["はじめて", "メイン", "デイリー", "イベント"];

    public static void Missions(Canvas ui)
    {
        Tabs(ui, 1);
        var list = ui.List(14).Cover(0, 366, 0, 196);
        (int, string, string, int, int, int)[] missions =
        [
            (0, "×10", "店長ランク10になろう", 10, 10, 1), (70003, "×1", "第一章をクリアしよう", 1, 1, 1), (20001, "×10", "火のチームで10回勝とう", 7, 10, 0), (0, "×10", "ヒロインと親愛レベル5になろう", 0, 1, 0),
            (30002, "×1", "カードを20枚あつめよう", 14, 20, 0), (40002, "×1", "スキルをレベル5にしよう", 0, 1, 0), (-2, "×300", "ご近所の3人をフレンドにさそおう", 1, 3, 0), (0, "×5", "店長ランク5になろう", 5, 5, 2),
        ];
        foreach (var (item, count, name, now, needed, status) in missions) Mission(list.MissionLine(), item, count, name, now, needed, status);
        ui.Bar(list).At(Anchor.TopRight, 8, 386).Sized(10, 1320);
    }

    public static void DailyMissions(Canvas ui)
    {
        Tabs(ui, 2);
        var all = ui.Panel(34).Box(28, 366, 1024, 224).Named("DailyCompleted");
        all.Tape(170, 50).At(Anchor.Top, 0, -22).Turned(2);
        var whole = all.MissionLine(false);
        whole.Root.At(0, 44);
        Mission(whole, 0, "×3", "きょうのミッションを4つ達成しよう", 2, 4, 0);
        whole.Rest.Words().Text = "残り5時間";
        whole.Rest.SceneObject.Active = true;
        var list = ui.List(14).Cover(0, 596, 0, 196);
        (int, string, string, int, int, int)[] missions = [(10001, "×3", "クエストを3回クリアしよう", 3, 3, 1), (60001, "×1", "店舗対抗戦で1回勝とう", 0, 1, 0), (-1, "×200", "ストーリーを1つ読もう", 0, 1, 0), (-2, "×30", "アルバイトを1回終えよう", 1, 1, 2)];
        foreach (var (item, count, name, now, needed, status) in missions) Mission(list.MissionLine(), item, count, name, now, needed, status);
    }

    static void Tabs(Widget ui, int current)
    {
        ui.Wall();
        for (var i = 0; i < 4; i++)
        {
            var tab = ui.TabButton(categories[i], 253).At(28 + i * 257, 262);
            tab.SetHighlight(i == current);
            if (i == 2 && current != 2) tab.GetComponent<Image>()!.Badge("1");
        }
        ui.ActionFooter("まとめて受取", Icon.Present);
        ui.State("ミッション");
    }

    static void Mission(MissionLineParts line, int item, string count, string name, int now, int needed, int status)
    {
        var reward = line.Icon.Reward().Set(Samples.Item(item), count);
        line.Rest.SceneObject.Active = false;
        (line.Name.Text, line.Progress.Text, line.Gauge.Maximum, line.Gauge.Value) = (name, $"{now}/{needed}", needed, now);
        line.Show(status == 1 ? "受取" : status == 2 ? "受取済" : "", status == 1);
        if (status == 2) reward.Root.Cover("", 24);
    }

    public static void MissionDetail(Canvas ui)
    {
        Missions(ui);
        var page = ui.Popup("ミッション");
        page.PopupMessage("火属性だけのチームでバトルを\n10回クリアしましょう。");
        page.YesNo("閉じる", "クエストへ");
    }

    public static void MissionRewards(Canvas ui)
    {
        Missions(ui);
        ui.ListPopup("報酬を受け取りました", 920, list =>
        {
            list.Gift(0, "店長ランク10になろう", "想聖石", "×10");
            list.Gift(70003, "第一章をクリアしよう", "銀の撮影券", "×1");
            list.Gift(10001, "クエストを3回クリアしよう", "ちいさなフィルム", "×3");
        });
    }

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
        foreach (var (item, name, price, count, rest, limit) in offers)
        {
            var offer = list.Offer("交換");
            offer.Icon.Reward().Set(Samples.Item(item));
            (offer.Name.Text, offer.Price.Text, offer.Limit.Words().Text, offer.Limit.SceneObject.Active, offer.Coin.SceneObject.Active, offer.Buy.Interactable) = (name, price, limit, limit != "", false, count > 0);
            offer.Stepper.Show(count, count == rest).Count.Text = $"{count}/{rest}";
        }
        ui.Bar(list).At(Anchor.TopRight, 8, 460).Sized(10, 1240);
        ui.ActionFooter();
        ui.State("Pt交換所");
    }
}
