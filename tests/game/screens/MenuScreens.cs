/*
 * Draws the presents, friends, items, options, profile and notices screens on a Canvas, with fixed
 * texts in place of a player's data. Each public method builds one whole screen in a single call
 * and keeps nothing afterwards. The three present screens share Box, which takes a callback that
 * fills the list; the three friend screens share Neighbours, which takes a callback that puts the
 * buttons on each row. What is added later lies over what is there, so backgrounds come first.
 * Pictures come from Samples and Art, and the header, title and counter from the extensions in
 * SampleFrames.
 */
using Engine;

namespace Tessin.Tests;

/// The player's own screens.
static class MenuScreens
{
    /// <summary>
    /// Each tuple holds the item id, name, count, reason and time limit, in the order Fill takes
    /// them. Ids of 0 and below are money, as Samples.Item reads them: 0 gives the gem and -1 the
    /// coin. An empty count, as for the ticket 70004, leaves that text blank.
    /// </summary>
    public static void Presents(Canvas ui) => Box(ui, "プレゼント", "表示される件数は100件までです。\n受取期限を過ぎたプレゼントは削除されます。", list =>
    {
        (int, string, string, string, string)[] presents =
        [
            (70004, "金の撮影券", "", "事前登録のお礼です。ありがとうございます！", "受取期限　残り3日"), (0, "想聖石", "x30", "店舗対抗戦　2位〜3位報酬", "受取期限　残り12日"), (50002, "日がわり弁当", "x2", "ログインボーナス「歓迎フェア」5日目", "受取期限　残り8時間"),
            (-1, "ゴールド", "x3900", "店舗対抗戦　クラス13報酬", "受取期限　残り12日"), (10002, "いつものフィルム", "x5", "クエスト「森の小道」コンプリート報酬", "受取期限　無期限"),
            (20004, "ひだまり色のインク", "x6", "バイトのおみやげ", "受取期限　残り27日"), (50001, "塩むすび", "x3", "店長ランク24のお祝い", "受取期限　無期限"),
        ];
        foreach (var (item, name, count, what, until) in presents) Fill(list.PresentLine(), item, name, count, what, until);
    }, false);

    /// <summary>
    /// Differs from Presents in the last argument of Box: true swaps the three buttons below for
    /// the way back and a close button. The last text of a row is the time of receipt here, not a
    /// time limit.
    /// </summary>
    public static void History(Canvas ui) => Box(ui, "受け取り履歴", "受け取り履歴には100件まで表示されます。", list =>
    {
        (int, string, string, string, string)[] presents =
        [
            (10001, "ちいさなフィルム", "x3", "デイリーミッション「クエストを3回クリア」", "2026/12/22 18:24 受取済み"), (-2, "フレンドポイント", "x50", "ログインボーナス「開店スタンプ」5日目", "2026/12/22 08:02 受取済み"),
            (60001, "対抗戦のはちまき", "", "デイリーミッション「店舗対抗戦で1回勝とう」", "2026/12/21 21:47 受取済み"), (30001, "思い出のかけら", "", "バイトのおみやげ", "2026/12/21 12:10 受取済み"), (50001, "塩むすび", "x2", "バイトのおみやげ", "2026/12/20 19:33 受取済み"),
            (0, "想聖石", "x5", "ミッション「親愛ボードを1マスひらこう」", "2026/12/20 19:30 受取済み"), (10002, "いつものフィルム", "x2", "ログインボーナス「開店スタンプ」6日目", "2026/12/20 07:55 受取済み"),
        ];
        foreach (var (item, name, count, what, until) in presents) Fill(list.PresentLine(false), item, name, count, what, until);
    }, true);

    /// <summary>
    /// The null callback tells Box that there is nothing to list, so it draws the empty box and its
    /// message and turns off the button that receives everything.
    /// </summary>
    public static void NoPresents(Canvas ui) => Box(ui, "プレゼント", "表示される件数は100件までです。\n受取期限を過ぎたプレゼントは削除されます。", null, false);

    static void Fill(PresentLineParts line, int item, string name, string count, string what, string when)
    {
        // Only the picture is given to the icon; the count goes to the line's own text. Items does
        // it the other way and passes the count to the icon.
        line.Icon.Reward().Set(Samples.Item(item));
        (line.Name.Text, line.Count.Text, line.Description.Text, line.When.Words().Text) = (name, count, what, when);
    }

    /// <summary>
    /// Two arguments choose the form: a null fill means an empty window, and history picks the set
    /// of buttons. They are independent of each other.
    /// </summary>
    static void Box(Canvas ui, string title, string about, Action<Widget>? fill, bool history)
    {
        ui.Picture(Art.Get("backgrounds/shop")).Cover();
        // Called without a title, State stops after the header and adds neither sign nor help
        // button, since the window carries its own title.
        ui.State();
        ui.Places(Icon.Shop, menu: true);
        // Must come after the header and counter and before the window, so that it darkens the
        // first two and leaves the window bright.
        ui.Surface(Palette.Dimming).Cover();
        var window = ui.PopupWindow(title, 1720, 1020).At(Anchor.Center);
        window.Text(Look.Note.Sized(26), about).Box(40, 128, 940, 84);
        // The insets keep room for what stands around the well. The text above ends at 128 + 84 =
        // 212, before the well's top at 220; the buttons reach 62 + 112 = 174 from the bottom,
        // below the 204 left free.
        var well = window.Well().Cover(28, 220, 28, 204);
        if (fill != null)
        {
            var list = well.List(12).Cover(10, 0, 10, 0);
            fill(list);
            // The bar belongs to the window, not the well, so its place counts from the window's
            // top: 240 is 20 below the well's upper edge.
            window.Bar(list).At(Anchor.TopRight, 10, 240).Sized(10, 1250);
        }
        else
        {
            well.Picture(Art.Get("daily/emptybox")).At(Anchor.Center, 0, -60);
            well.Text(Look.Heading.Sized(38).In(Palette.Label), "プレゼントはありません").At(Anchor.Center, 0, 110);
        }
        if (history)
        {
            window.Button(Look.Secondary, Glyph.Back, "プレゼントへ").Sized(430, 112).At(Anchor.Bottom, -190, 62);
            window.Button(Look.Cancel, "閉じる").Sized(300, 112).At(Anchor.Bottom, 200, 62);
            // Leaves before the presents' own buttons are added, which would lie on the same
            // strip.
            return;
        }
        // Offsets count from the middle of the window to the middle of a button. The three span
        // -443 to -213, -198 to 22 and 37 to 427, which leaves 15 between neighbours; a change of
        // one width has to move the others.
        window.Button(Look.Cancel, "閉じる").Sized(230, 112).At(Anchor.Bottom, -328, 62);
        window.Button(Look.Secondary, "履歴").Sized(220, 112).At(Anchor.Bottom, -88, 62);
        window.Button<SingleIntervalButton>(Look.Primary, "すべて受取").Sized(390, 112).At(Anchor.Bottom, 232, 62).Interactable = fill != null;
    }

    public static void Friends(Canvas ui) => Neighbours(ui, 0, "フレンド数　12/30", band => Act(band, Look.Secondary, "解除", 24, 200));

    public static void Requests(Canvas ui)
    {
        Neighbours(ui, 2, "承認待ち　3/20", band =>
        {
            // Places count from the right edge of the band: this button takes 24 to 174, and the
            // next starts at 186, 12 further left.
            Act(band, Look.Primary, "承認", 24, 150);
            Act(band, Look.Cancel, "拒否", 186, 150);
        });
        // Added after Neighbours has laid its footer, so the button lies on top of it. Its upper
        // edge at 36 + 92 = 128 stays within the 196 that the list leaves free below.
        ui.Button<SingleIntervalButton>(Look.Cancel.Medium, "すべて拒否").Sized(300, 92).At(Anchor.BottomRight, 32, 36).Named("AllRefuseButton");
    }

    /// <summary>
    /// The count is empty because tab 3 shows the search field where the other tabs show their
    /// number.
    /// </summary>
    public static void FindFriends(Canvas ui) => Neighbours(ui, 3, "", band => Act(band, Look.Secondary, "申請", 24, 200));

    /// <summary>
    /// The button's label is also its object name, so a change of the words changes the name by
    /// which it can be found.
    /// </summary>
    static void Act(Widget band, ButtonLook look, string words, float x, float width) => band.Button<SingleIntervalButton>(look.Small, words).Sized(width, 72).At(Anchor.TopRight, x, 18).Named(words);

    static void Neighbours(Canvas ui, int tab, string count, Action<Widget> act)
    {
        ui.Wall();
        ui.Title("フレンド");
        string[] words = ["フレンド", "申請中", "承認待ち", "さがす"];
        // A step of 257 is the width of 253 and a gap of 4. The fourth tab ends at 28 + 771 + 253
        // = 1052, level with the right edge of the search panel.
        for (var i = 0; i < 4; i++) ui.TabButton(words[i], 253).At(28 + i * 257, 182).SetHighlight(i == tab);
        if (tab == 3)
        {
            var search = ui.Panel().Box(28, 286, 1024, 118);
            search.Field("ユーザーIDでさがす").Box(24, 22, 730, 74);
            search.Button(Look.Secondary.Medium, Glyph.Zoom, "検索").Sized(220, 88).At(Anchor.Right, 22).Named("FindButton");
        }
        else
        {
            var number = ui.Tag(count).At(Anchor.TopRight, 28, 286);
            number.Words().Style = Look.Name.Sized(30).In(Palette.Label);
        }
        // The search panel ends at 286 + 118 = 404, so on its tab the list starts at 408; the
        // others need room only for the small count tag.
        var list = ui.List(18).Cover(0, tab == 3 ? 408 : 336, 0, 196);
        (string, string, string, string)[] neighbours = [("みつばち堂", "31", "2時間前", "はちみつトースト、はじめました！"), ("こなぎ", "18", "1日前", "いつもありがとう！"), ("丘の上の本屋", "27", "12分前", "雨の日は本を読みましょう。"), ("星屑マーケット", "12", "99日前", "よろしくおねがいします")];
        for (var i = 0; i < neighbours.Length; i++)
        {
            var line = list.Neighbour();
            (line.Name.Text, line.Rank.Text, line.LastSeen.Text, line.Greeting.Text) = neighbours[i];
            // The index runs down from 3 to 0 for the four neighbours. A fifth row would ask for
            // -1, so the list can't grow without changing this.
            TeamScreens.Fill(line.Frame, 3 - i, 0);
            act(line.Band);
        }
        ui.ActionFooter();
    }

    public static void Items(Canvas ui)
    {
        ui.Wall();
        var list = ui.List(14).Cover(0, 172, 0, 324);
        (int, string, string, int)[] items =
        [
            (10002, "いつものフィルム", "カードの経験値が500増える。二十四枚撮り。", 24), (20001, "あかね色のインク", "火属性のカードの進化に使う。夕焼けをひとびん。", 12), (30002, "思い出の結晶", "星3からのカードの覚醒に使う。だれかの笑い声が聞こえる。", 2),
            (40001, "ポーズのおてほん", "星3までのカードのスキルレベルを上げる。まずは形から。", 5), (50001, "塩むすび", "スタミナを半分回復する。具はその日のお楽しみ。", 8), (60001, "対抗戦のはちまき", "店舗対抗戦の挑戦券が1枚回復する。しめると背すじがのびる。", 0),
            (70003, "銀の撮影券", "星3以上のカードが1枚写る撮影券。きらりと光る。", 1), (70004, "金の撮影券", "星4のカードがかならず1枚写る撮影券。手がふるえる。", 1),
        ];
        foreach (var (item, name, what, count) in items)
        {
            var line = list.ItemLine();
            // The count stands on the icon, and the same number decides whether the item can be
            // used: the headband with 0 shows "×0" and a button that is turned off.
            line.Icon.Reward().Set(Samples.Item(item), $"×{count}");
            (line.Name.Text, line.Description.Text, line.Use.Interactable) = (name, what, count > 0);
        }
        ui.Bar(list).At(Anchor.TopRight, 8, 190).Sized(10, 1390);
        ui.Title("アイテム一覧");
        ui.ButtonShelf();
        ui.BackButton();
        // With null no place is highlighted, and the menu button takes the place of the plant.
        ui.Places(null, menu: true);
    }

    public static void Options(Canvas ui)
    {
        ui.Wall();
        Title(ui, "音量", 274);
        var sounds = ui.Panel().Box(28, 366, 1024, 400);
        (string, string, float)[] volumes = [("music", "音楽", 0.7f), ("sound", "効果音", 1), ("voice", "ボイス", 0.8f)];
        for (var i = 0; i < 3; i++)
        {
            var (icon, words, value) = volumes[i];
            sounds.Picture(Art.Get($"menus/{icon}")).At(30, 32 + i * 120);
            sounds.Text(Look.Heading.Sized(36), words, Anchor.Left).Box(124, 34 + i * 120, 190, 72);
            sounds.Slider(530).At(330, 58 + i * 120).Value = value;
            // The slider runs on a fraction while the text shows tenths: 0.7 is written as 7 and 1
            // as 10.
            sounds.Text(Look.Number, $"{value * 10}", Anchor.Right).Box(890, 34 + i * 120, 90, 72);
            // Lines stand only between rows, so the first has none above it. They let touches
            // through to what lies below.
            if (i > 0) sounds.Surface(Palette.Line, 2).Box(32, 10 + i * 120, 960, 3).TakesTouches = false;
        }
        Title(ui, "ゲーム設定", 786);
        var choices = ui.Panel().Box(28, 878, 1024, 400);
        (string, string, bool)[] settings = [("オートを次のバトルへ", "オートバトルをつづけます", false), ("バトルの速さを次のバトルへ", "えらんだ速さをつづけます", true), ("なめらか表示（60fps）", "電池のへりが早くなります", false)];
        for (var i = 0; i < 3; i++)
        {
            choices.Text(Look.Name.Sized(34), settings[i].Item1, Anchor.Left).Box(36, 20 + i * 124, 620, 54);
            choices.Text(Look.Note, settings[i].Item2, Anchor.Left).Box(36, 72 + i * 124, 620, 40);
            // OnOff gives a pair of switches, and only the chosen one is set; the second setting
            // starts on, the other two off.
            var (on, off) = choices.Area(314, 72).At(674, 32 + i * 124).OnOff();
            (settings[i].Item3 ? on : off).IsOn = true;
            if (i > 0) choices.Surface(Palette.Line, 2).Box(32, 14 + i * 124, 960, 3).TakesTouches = false;
        }
        ui.Button(Look.Cancel, Icon.Gear, "初期設定にもどす").Box(28, 1310, 504, 112).Named("InitialSettingButton");
        ui.Button(Look.Cancel, Icon.Shield, "データ修復").Box(548, 1310, 504, 112).Named("DataRepairButton");
        ui.BackButton();
        ui.State("オプション");
        ui.Places(null, menu: true);
        // She whose voice is heard when its volume changes.
        Samples.Little(ui.Transform, 1, 330, -782, "Idle", 1.5f);
    }

    /// <summary>
    /// A band over a group of settings. It is not the Title extension called as ui.Title, which
    /// lays the awning and sign of a whole screen.
    /// </summary>
    static void Title(Widget ui, string words, float y) => ui.NameBar(words, 76).Box(28, y, 1024, 76);

    public static void Profile(Canvas ui)
    {
        ui.Wall();
        var card = ui.Panel(40).Box(28, 292, 1024, 500).Named("Card");
        card.Tape().At(Anchor.Top, 0, -28).Turned(-2);
        card.Text(Look.Title.Sized(46), "店長カード").At(Anchor.Top, 0, 40);
        Line(card, "ニックネーム", "スナップ日和", 116);
        Line(card, "あいさつ", "いつでも、いらっしゃいませ！", 296);
        ui.Text(Look.Label.Sized(30), "チーム1のリーダー", Anchor.Left).Box(44, 816, 500, 48);
        TeamScreens.Frame(ui, 0).Root.At(28, 872);
        // Made with an empty label, which is then styled and filled through Words.
        var id = ui.Button(Look.Cancel.Tall(128), "").Box(28, 1184, 1024, 128).Named("AliasIdButton");
        id.Words().Style = Look.Heading.Sized(40);
        id.Words().Text = "ユーザーID：tess1n7q";
        id.Icon(Icon.Card, 76).At(Anchor.Left, 28);
        ui.Text(Look.Note.Sized(27), "タップするとコピーされます。フレンドにおしえてあげましょう。").Box(40, 1326, 1000, 48);
        ui.BackButton();
        ui.State("プロフィール");
        ui.Places(null, menu: true);
        Samples.Little(ui.Transform, 10, 330, -782, "Idle", 1.4f);
    }

    static void Line(Widget card, string label, string text, float y)
    {
        card.Text(Look.Label.Sized(30), label, Anchor.Left).Box(44, y, 500, 48);
        var field = card.Field("").Box(40, y + 56, 720, 88);
        field.Text = text;
        // The field only shows the text; the button beside it stands for the way to change it.
        field.Interactable = false;
        card.Button(Look.Secondary.Medium, "かえる").Box(784, y + 54, 200, 92).Named("ChangeButton");
    }

    /// The pages of the game's server in the frame for web pages.
    public static void Notices(Canvas ui)
    {
        ui.Wall();
        ui.Awning();
        ui.Sign("お知らせ", false);
        ui.Panel().Cover(28, 178, 28, 216);
        var pages = ui.PageView().Cover(60, 210, 60, 240);
        // Samples.Page gives an empty string where the world has not been built, so the view then
        // loads an empty page.
        pages.LoadHtml(Samples.Page("/web/notices"), "http://localhost/web/notices");
        // The footer comes with a back button; it is hidden because the close button below takes
        // its part.
        ui.ActionFooter().Back.SceneObject.Active = false;
        ui.Button<SingleIntervalButton>(Look.Cancel, "閉じる").Sized(400, 112).At(Anchor.Bottom, 0, 30);
        Samples.Little(ui.Transform, 9, 400, -784, "GoodsDown", 1.5f);
    }
}
