/*
 * Draws the screens on which a card is strengthened, evolved or awakened, with fixed texts and
 * numbers. Growing lays out the album that the three choosing screens share, and the popup methods
 * call one of those screens first, then open their window over it. In the growth popups CardHead
 * sets the card on the left and hands the space beside it to a callback. Grown, Evolved and
 * Awakened go another way: Result fills the card detail screen, adds the celebration and returns
 * the card's parts, on which they mark what has changed.
 */
using Engine;

namespace Tessin.Tests;

/// Letting cards grow: which one, with what, and how she did.
static class GrowthScreens
{
    public static void Strengthen(Canvas ui) => Growing(ui, 1, "強化するカードをえらんでください");
    public static void Evolve(Canvas ui) => Growing(ui, 2, "進化するカードをえらんでください");
    public static void Awaken(Canvas ui) => Growing(ui, 3, "覚醒するカードをえらんでください");

    /// <summary>
    /// The tab number goes to Ground and also decides on covers: only tab 1, strengthening, marks
    /// cards as MAX. A renumbering has to be carried through both.
    /// </summary>
    static void Growing(Widget ui, int tab, string hint)
    {
        TeamScreens.Ground(ui, tab);
        ui.NameBar(hint, 70).Box(28, 290, 1024, 70).Words().Style = Look.Name;
        var head = ui.ListHead("所持");
        head.Root.At(28, 376);
        head.Count.Text = "128/200";
        var cards = TeamScreens.Album(ui, 462, 184);
        if (tab == 1) foreach (var i in (int[])[0, 3]) cards[i].Covered("<color=#FF8A9A>MAX</color>");
        ui.Places(Icon.Photos);
    }

    public static void StrengthenPopup(Canvas ui)
    {
        Strengthen(ui);
        var page = ui.Popup("カード強化", 18, list: true);
        GrowthTabs(page, 0);
        CardHead(page, 602, 38, head =>
        {
            var (before, after) = head.Growth("LV", 4, 590);
            (before.Text, after.Text) = ("38", "46");
            head.Text(Look.Label, "最大LV", Anchor.Left).Box(4, 74, 200, 44);
            head.Text(Look.Number, "50", Anchor.Right).Box(420, 74, 164, 44);
            head.Gauge(GaugeLook.Of(Elements.Type.Fire), 590, 32).At(0, 132).Value = 0.62f;
            head.Text(Look.Label, "あと320", Anchor.Right).Box(300, 170, 284, 40);
        });
        page.Chosen("えらんだ種類", "2/5");
        (int, string, string, int, bool)[] films = [(10003, "とっておきフィルム", "4", 2, false), (10002, "いつものフィルム", "36", 12, true), (10001, "ちいさなフィルム", "120", 0, false)];
        // Two of the three rows have a count above zero, 2 and 12, which is the 2 in "2/5" above.
        // UseItems asks about the same two films and counts.
        foreach (var (id, name, owned, count, full) in films)
        {
            var row = page.Material(needed: false);
            (row.Name.Text, row.Owned.Text) = (name, owned);
            row.Icon.Reward(104).Set(Samples.Item(id));
            row.Root.Stepper().Show(count, full).Root.At(Anchor.Right, 18, 6);
        }
        page.YesNo("閉じる", "強化する");
    }

    public static void SkillPopup(Canvas ui)
    {
        Strengthen(ui);
        var page = ui.Popup("カード強化", 18, list: true);
        GrowthTabs(page, 1);
        CardHead(page, 103, 60, head =>
        {
            // The first two skills get 3 - i, so 3 and 2; the last gets 5 and alone carries a buff
            // name. They stand at 20, 216 and 412.
            for (var i = 0; i < 3; i++) head.Skill($"weapon_001_weapon0{i + 1}", Elements.Type.Fire, 160, i == 2 ? 5 : 3 - i, i == 2 ? "BuffAtkUp" : "").Root.At(20 + i * 196, 24);
        });
        page.Chosen("上げられるレベル", "あと 7");
        var row = page.Material(needed: false);
        (row.Name.Text, row.Owned.Text) = ("一流モデルのおてほん", "3");
        row.Icon.Reward(104).Set(Samples.Item(40002));
        row.Root.Stepper().Show(1, false).Root.At(Anchor.Right, 18, 6);
        page.YesNo("閉じる", "強化する");
    }

    public static void EvolvePopup(Canvas ui)
    {
        Evolve(ui);
        var page = ui.Popup("進化", 18, list: true);
        CardHead(page, 203, 60, head =>
        {
            var (before, after) = head.Growth("最大LV", 22, 590);
            (before.Text, after.Text) = ("60", "70");
            head.Text(Look.Label, "進化", Anchor.Left).Box(4, 116, 120, 64);
            head.Surface(Palette.Plum, 36).Box(286, 112, 304, 76);
            // The arrows at 306 to 516 lie on the plum strip, which spans 286 to 590. The lambda
            // reads the loop's one shared i, so With has to call it within the same turn: called
            // after the loop, it would see 4 and ring nothing.
            for (var i = 0; i < 4; i++) head.Picture(Skins.Arrow(i < 2, 52)).At(306 + i * 70, 122).With(step => { if (i == 1) step.Ring(12); });
        });
        page.Text(Look.Label, "必要なアイテム").Named("Label");
        (int, string, string, string)[] inks = [(20002, "みずうみ色のインク", "12", "18"), (30002, "思い出の結晶", "1", "<color=#D3304C>0</color>")];
        foreach (var (id, name, need, count) in inks)
        {
            // Material keeps its default here because the next line writes to row.Need. The ! only
            // quiets the compiler; a null Need would still throw.
            var row = page.Material();
            (row.Name.Text, row.Need!.Text, row.Owned.Text) = (name, need, count);
            row.Icon.Reward(104).Set(Samples.Item(id));
        }
        var (owned, needed) = page.Cost();
        (owned.Text, needed.Text) = ("48,200", "12,000");
        // The button is dead because the crystal row shows 0 owned against 1 needed; the ink, 18
        // against 12, would be enough.
        page.YesNo("閉じる", "進化する").Interactable = false;
    }

    public static void AwakenPopup(Canvas ui)
    {
        Awaken(ui);
        var page = ui.Popup("覚醒", 16, list: true);
        CardHead(page, 303, 60, head =>
        {
            head.Text(Look.Label, "覚醒", Anchor.Left).Box(4, 0, 120, 56);
            head.Surface(Palette.Plum, 28).Box(326, 0, 264, 58);
            for (var i = 0; i < 4; i++) head.Picture(Skins.Diamond(i < 2, 42)).At(346 + i * 60, 8).With(step => { if (i == 1) step.Ring(10); });
            string[] traits = ["HPが10%アップ", "闇属性の攻撃力が12%アップ", "毒耐性が30%アップ", "獲得ゴールドが5%アップ"];
            // Rows step by 40 from 62, so the fourth ends at 62 + 120 + 38 = 220, just within the
            // head's 224. The NEW flag goes to the second trait, to match the ringed diamond.
            for (var i = 0; i < 4; i++)
            {
                head.Text(Look.Label.Sized(24), $"特性{i + 1}", Anchor.Left).Box(4, 62 + i * 40, 80, 38);
                head.Text(Look.Note.Sized(25).In(i < 2 ? Palette.Ink : Palette.Note), traits[i], Anchor.Left).Box(90, 62 + i * 40, 440, 38);
                if (i > 1) head.Surface(Palette.Plum, 18).Box(552, 62 + i * 40, 36, 36).Icon(Icon.Lock, 28).At(Anchor.Center);
                else if (i == 1) head.Flag("NEW").At(500, 98).Transform.LocalScale = new(0.8f);
            }
        });
        page.Text(Look.Label, "使うアイテムをえらんでください").Named("Label");
        (int, string, string, string, bool)[] things = [(30002, "思い出の結晶", "2", "3", true), (303, "［星ふる夜会］すみ", "1", "<color=#D3304C>0</color>", false)];
        foreach (var (id, name, need, count, open) in things)
        {
            var row = page.Material();
            (row.Name.Text, row.Need!.Text, row.Owned.Text) = (name, need, count);
            // Numbers above 9999 are looked up as items, the others as cards: 30002 is an item,
            // 303 a card.
            row.Icon.Reward(104).Set(id > 9999 ? Samples.Item(id) : Samples.CardIcon(Samples.Find(id)));
            if (open) row.Root.Ring(20);
            row.Root.Button(Look.Secondary.Small, open ? "えらび中" : "使う").Sized(186, 72).At(Anchor.Right, 20).Interactable = open;
        }
        var (owned, needed) = page.Cost();
        (owned.Text, needed.Text) = ("48,200", "20,000");
        page.YesNo("閉じる", "覚醒する");
    }

    static void GrowthTabs(Widget page, int current)
    {
        var tabs = page.Row(8).Named("Tabs");
        string[] words = ["レベル", "スキル"];
        for (var i = 0; i < 2; i++) tabs.TabButton(words[i], 416).SetHighlight(i == current);
    }

    /// The card on the left and what is to become of her beside it.
    static void CardHead(Widget page, int card, int level, Action<Area> fill)
    {
        // The fill area starts at 240 and is 600 wide, which uses up the head's 840. Callbacks
        // therefore place things from that inner corner. fill has run before the caller adds its
        // rows to the page.
        var head = page.Area(840, 224).Named("Card");
        head.Card(card, 210, level, 2).Root.At(4, 2);
        fill(head.Area(600, 224).At(240, 0));
    }

    /// <summary>
    /// Chosen has no access modifier and so is private: page.Chosen(...) works on a Widget, but
    /// only inside this class.
    /// </summary>
    extension(Widget on)
    {
        void Chosen(string label, string number)
        {
            var line = on.Area(840, 50).Named("Chosen");
            line.Text(Look.Label, label, Anchor.Left).Cover(8, 0, 0, 0);
            line.Text(Look.Number.Sized(34).In(Palette.Note), number, Anchor.Right).Cover(0, 0, 10, 0);
        }
    }

    public static void UseItems(Canvas ui)
    {
        Strengthen(ui);
        var page = ui.Popup("確認", 26);
        page.PopupMessage("下記のアイテムを使用して\nカードを強化します。");
        page.PopupRows().With(rows =>
        {
            (string, string)[] items = [("とっておきフィルム", "×2"), ("いつものフィルム", "×12")];
            foreach (var (name, count) in items)
            {
                var line = rows.Area(680, 64).Named("ItemInfo");
                line.Text(Look.Name, name, Anchor.Left).Cover(20, 0, 0, 0);
                line.Text(Look.Number, count, Anchor.Right).Cover(0, 0, 24, 0);
            }
        });
        page.YesNo();
    }

    /// She has grown: what she was, what she is, and a word to be proud of.
    public static void Grown(Canvas ui)
    {
        var card = Result(ui, 602, 46, 50, "強化大成功！", "LEVEL UP!");
        (string, string)[] growth = [("2480", "2960"), ("864", "1012"), ("702", "815"), ("109", "111"), ("66", "68")];
        // The bound is a written 5, so growth needs five pairs; with fewer the index would throw.
        for (var i = 0; i < 5; i++) card.ShowGrowth(i, growth[i].Item1, growth[i].Item2);
    }

    public static void Evolved(Canvas ui)
    {
        // Card 203, level 60 and the limit 70 continue EvolvePopup, which offers 60 to 70 for the
        // same card.
        var card = Result(ui, 203, 60, 70, "進化！", "最大LV UP!");
        card.MaxLevel.Color = Palette.Chosen;
        card.Evolution[1].Ring(10);
    }

    public static void Awakened(Canvas ui)
    {
        var card = Result(ui, 303, 50, 50, "覚醒！", "特性 NEW!");
        card.Awakening[0].Ring(10);
        card.Traits[0].Description.Color = Palette.Chosen;
    }

    static CardDetailParts Result(Canvas ui, int id, int level, int highest, string word, string flag)
    {
        var card = CardScreens.Fill(ui, Samples.Find(id), level, highest);
        (card.AboutSkill.SceneObject.Active, card.Photo.Zoom.SceneObject.Active) = (false, false);
        card.State.Flag(flag).At(Anchor.TopRight, 12, -34);
        // The dot is centred at (540, 1650), and the ribbon made after it shares that centre: 110
        // + 860 / 2 and 1594 + 112 / 2.
        ui.Picture(Shapes.Dot).Tinted(Color.Hex(0xFFE48A, 0.8f)).Box(60, 1440, 960, 420);
        ui.Ribbon(Tone.Honey, word, 860, 112, 70).At(110, 1594);
        ui.Text(Look.Name.OnDark(Palette.Plum, 8), "タップしてつづける").At(Anchor.Bottom, 0, 84);
        return card;
    }

    public static void Sort(Canvas ui)
    {
        Strengthen(ui);
        var page = ui.Popup("並び替え・しぼりこみ", 20, list: true);
        // Toggles are picked by position: [1] is the second word, order by rarity. Below, the
        // slices take the first three elements and leave out the first rarity.
        page.Choices("並び替え", 4, "入手順", "レアリティ", "LV順", "キャラ順", "属性順", "HP順", "攻撃順", "防御順")[1].IsOn = true;
        foreach (var toggle in page.ElementChoices()[..3]) toggle.IsOn = true;
        foreach (var toggle in page.RarityChoices()[1..]) toggle.IsOn = true;
        page.YesNo("やめる", "決定");
    }
}
