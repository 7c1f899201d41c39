/*
 * Lays out the shared look's buttons, choices, gauges, cards, texts, popup, battle parts, footer
 * and header on one sheet. The static Build makes the sheet, scales it to the screen's width and
 * hands it to an instance, whose own Build calls one method per group. The groups place their
 * parts at fixed coordinates in the sheet's 1358 by 2415 space, so a part that grows or moves can
 * run into another group. CardIconSamples fills card icons from plain values, with no card record
 * needed.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>Every part of the house's look in every state, on one sheet.</summary>
sealed class Gallery(Area ui)
{
    public static Area Build(Canvas canvas)
    {
        var sheet = canvas.Area(1358, 2415);
        // Scales 1358 units to 1080, a factor of about 0.795, which brings the height of 2415 to
        // about 1920. Everything below can therefore use the sheet's own units.
        sheet.Transform.LocalScale = new(1080 / 1358f);
        new Gallery(sheet).Build();
        return sheet;
    }

    void Build()
    {
        // The background covers the whole sheet, so it has to be added before the groups or it
        // would hide them.
        ui.Surface(Color.Hex(0xFFF1DC)).Cover();
        Buttons();
        Choices();
        Values();
        Cards();
        Texts();
        Popup();
        Battle();
        Counter();
        Header();
    }

    void Header()
    {
        // The header is built in an area of 1080 by 1920, so it takes the width of a screen and
        // not that of the wider sheet.
        var header = ui.Area().Sized(1080, 1920).At(0, 0).Header();
        header.Rank.Text = "24";
        header.Stamina.Text = " 96/120";
        header.Coins.Text = "1280";
        header.Clock.Text = "18:24";
        (header.StaminaTime.Text, header.TicketTime.Text) = ("00:48:20", "00:41:10");
        header.RankGauge.FillAmount = 0.3f;
        header.RankPointer.LocalEuler = new(0, 0, 20);
        // One ticket is switched off, so that both states of a ticket can be seen.
        header.Tickets[2].Enabled = false;
    }

    /// <summary>A heroine stands in for all.</summary>
    static readonly Sprite face = Art.Get(Icon.Girl, 174);

    /// <summary>
    /// Shows seven card icons, five for the rarities, one covered and one selected, and then three
    /// skill icons.
    /// </summary>
    void Cards()
    {
        string[] below = ["★1", "★2", "★3", "★4", "★5", "カバー", "選択中"];
        for (var i = 0; i < 7; i++)
        {
            var card = ui.CardIcon(170);
            card.Root.At(26 + i * 191, 912);
            (card.Picture.Sprite, card.Picture.Color, card.Selected.SceneObject.Active) = (face, Characters.GetCharacterImageColor(i + 1), i == 6);
            // Cards 0 to 4 get rarities 1 to 5; the covered one gets 4 and the selected one 3.
            // Elements repeat after five cards and weapons after six, where the 1 is added to skip
            // weapon value 0. Levels go from 16 to 82 in steps of 11, and card 4 is marked as
            // being at its maximum.
            card.Show(i switch { 5 => 4, 6 => 3, _ => i + 1 }, (Elements.Type)(i % 5), (Weapons.Category)(i % 6 + 1), 16 + i * 11, i == 4, i % 5);
            if (i == 5) card.Covered("使用中");
            ui.Text(Look.Tiny, below[i]).At(80 + i * 191, 1098);
        }
        // The three skills are selected with a level, at maximum level, and locked without a
        // picture. Each part is switched explicitly, so no icon relies on how it was built.
        for (var i = 0; i < 3; i++)
        {
            var skill = ui.SkillIcon(88);
            skill.Root.At(1062 + i * 100, 1134);
            skill.SubPicture.Enabled = false;
            skill.Selected.Enabled = i == 0;
            skill.Lock.Enabled = i == 2;
            skill.Level.Enabled = i == 0;
            skill.LevelMax.Enabled = i == 1;
            skill.Picture.Sprite = i < 2 ? Art.Get(Icon.Heart, 62) : null;
        }
    }

    /// <summary>
    /// Shows the button looks in three sizes, then the states that need extra steps, then the round
    /// buttons.
    /// </summary>
    void Buttons()
    {
        ui.Text(Look.Tiny, "primary / secondary / special / cancel / disabled / pressed").At(20, 175);
        ButtonLook[] looks = [Look.Primary, Look.Secondary, Look.Special, Look.Cancel];
        string[] large = ["はい", "強化", "10回引く", "いいえ"], medium = ["回復", "表示切替", "購入", "やめる"], small = ["購入", "詳細", "閉じる"];
        for (var i = 0; i < 4; i++)
        {
            ui.Button(looks[i], large[i]).Box(20 + i * 223, 206, 209, 112);
            ui.Button(looks[i].Medium, medium[i]).Box(20 + i * 187, 335, 174, 92);
            // There are three small buttons, not four: the third takes the cancel look in place of
            // the special one, and the limit also keeps the index inside the three small words.
            if (i < 3) ui.Button((i == 2 ? Look.Cancel : looks[i]).Small, small[i]).Box(1018 + i * 112, 348, 104, 68);
        }
        ui.Button(Look.Secondary, "強化").Box(912, 206, 209, 112).Interactable = false;
        // A pointer press is sent without a release, which leaves the button in its pressed state
        // for the picture.
        ui.Button(Look.Primary, "はい").Box(1140, 206, 205, 112).OnPointerDown(new());
        // The button is disabled first and its words are coloured after that, so that the shortage
        // colour is the last one set.
        ui.Button(Look.Special.Medium, "コイン不足").Box(768, 335, 230, 92).With(b => b.Interactable = false).Words().Color = Palette.Shortage;

        (ButtonLook, Glyph)[] round = [(Look.Secondary, Glyph.Left), (Look.Secondary, Glyph.Right), (Look.Cancel, Glyph.Back), (Look.Cancel, Glyph.Close), (Look.Cancel, Glyph.Help),
            (Look.Primary, Glyph.Plus), (Look.Cancel, Glyph.Minus), (Look.Secondary, Glyph.Info), (Look.Secondary, Glyph.Zoom), (Look.Cancel, Glyph.Menu)];
        // Button 6, the minus, is the disabled example among the ten. They stand 92.5 apart, so
        // the last one starts at 852.5 and leaves room for the stepper at 955.
        for (var i = 0; i < round.Length; i++) ui.RoundButton(round[i].Item1, round[i].Item2, 82).At(20 + i * 92.5f, 448).Interactable = i != 6;
        ui.RoundButton(Look.Cancel, Glyph.Minus, 72).At(955, 450);
        // The colour tag reddens the first 3 alone, so the number style has to accept rich text.
        ui.Well().Box(1040, 457, 144, 64).Text(Look.Number, "<color=#D3304C>3</color>/3").At(Anchor.Center);
        ui.RoundButton(Look.Secondary, Glyph.Plus, 72).At(1200, 450);
    }

    void Choices()
    {
        string[] words = ["編成", "強化", "進化", "覚醒", "グッズ"];
        // The first tab is highlighted, and the others show the plain state.
        for (var i = 0; i < 5; i++) ui.TabButton(words[i]).At(20 + i * 206, 560).SetHighlight(i == 0);
        // The switch and the chips appear both turned on and left as they are built, to compare
        // the two.
        ui.Switch().At(1056, 562).IsOn = true;
        ui.Switch().At(1208, 562);
        ui.Chip("レアリティ").At(20, 665).IsOn = true;
        ui.Chip("LV順").At(254, 665);
        ui.Chip("属性順").At(412, 665);
        ui.Slider().At(583, 686).Value = 0.63f;
        ui.Field("ニックネーム", 8).Box(938, 664, 400, 70);
    }

    void Values()
    {
        (string, GaugeLook, float)[] gauges = [("HP", GaugeLook.Life, 0.78f), ("HP < 20", GaugeLook.Life, 0.16f), ("EXP", GaugeLook.Experience, 0.55f), ("ダウンロード", GaugeLook.Progress, 0.4f)];
        // Life is shown twice, at 0.78 and at 0.16, because its look below a fifth is worth seeing
        // apart.
        for (var i = 0; i < 4; i++)
        {
            ui.Text(Look.Tiny, gauges[i].Item1).At(25 + i * 277, 747);
            ui.Gauge(gauges[i].Item2, 250).At(24 + i * 277, 774).Value = gauges[i].Item3;
        }
        ui.Stars(3, 44).At(1130, 752);
        ui.Area().Box(20, 828, 62, 46).Badge("12");
        ui.Area().Box(100, 828, 46, 46).Badge();
        ui.Flag("NEW").At(162, 826);
        ui.Stamp().At(280, 822);
        ui.Text(Look.Number.Sized(50) with { Color = Color.Hex(0xFFE07A), Outline = 5, OutlineColor = Palette.Plum }, "MAX").At(444, 820);
        string[] ranks = ["SSS", "SS", "S", "A", "B", "C", "D", "E", "F"];
        // The ranks differ in width, so their positions are set by hand: SSS has 128 units before
        // the next one, A has 68. A new rank needs an entry here too.
        float[] at = [578, 706, 812, 882, 950, 1020, 1090, 1156, 1220];
        for (var i = 0; i < ranks.Length; i++) ui.Rank(ranks[i]).At(at[i], 815);
        for (var i = 0; i < 5; i++) ui.Icon((Elements.Type)i, 76).At(26 + i * 92, 1140);
        // Weapon values start at 1, so the first icon is at 410 + 92 = 502, to the right of the
        // last element at 394.
        for (var i = 1; i <= 6; i++) ui.Icon((Weapons.Category)i, 74).At(410 + i * 92, 1140);
        var icons = Enum.GetValues<Icon>();
        // Takes its icons from the enum, so a new value makes the row 42 units longer.
        for (var i = 0; i < icons.Length; i++) ui.Icon(icons[i], 42).At(16 + i * 42, 1252);
    }

    void Texts()
    {
        var panel = ui.Panel().Box(20, 1323, 565, 400);
        (string, TextStyle, string)[] rows = [("見出し 50", Look.Title, "スナップ編成"), ("タイトル 42", Look.Heading, "見張り台の夕暮れ"), ("ボタン 40", Look.Primary.Words, "出撃確認"),
            ("本文 32", Look.Body, "よろしいですか？"), ("注記 25", Look.Note.In(Palette.Ink), "受取期限　残り3日"), ("数字 38", Look.Number, "0123456789")];
        // Each row pairs a small caption with a sample in the style it names, 62 units below the
        // row before.
        for (var i = 0; i < rows.Length; i++)
        {
            panel.Text(Look.Tiny.In(Palette.Label), rows[i].Item1, Anchor.Left).Box(20, 16 + i * 62, 150, 54);
            panel.Text(rows[i].Item2, rows[i].Item3, Anchor.Left).Box(168, 16 + i * 62, 390, 54);
        }
    }

    void Popup()
    {
        // The popup is built inside an area of its own size, so it stays in its corner of the
        // sheet.
        var window = ui.Area().Box(601, 1323, 735, 400).PopupWindow("確認", 400, 735).At(0, 0);
        window.Text(Look.Message.Sized(30), "想聖石を 50 使用して\nスタミナを全回復しますか？").At(Anchor.Top, 0, 138);
        // The two buttons are 275 wide and shifted by 155 to either side of the middle, which
        // leaves a gap of 35 between them.
        window.Button(Look.Cancel.Medium, "やめる").Sized(275, 92).At(Anchor.Bottom, -155, 32);
        window.Button(Look.Primary.Medium, "回復").Sized(275, 92).At(Anchor.Bottom, 155, 32);

        (string, Icon, string, bool)[] missions = [("ガチャを1回引く", Icon.Gem, "×10", true), ("強化を1回実行", Icon.Coin, "×500", false)];
        // The first mission can still be received. The second is already received, so its reward
        // is covered and its button is disabled with other words.
        for (var i = 0; i < 2; i++)
        {
            var (name, icon, count, open) = missions[i];
            var cell = ui.Panel().Box(20 + i * 668, 1744, 652, 152);
            var reward = cell.Reward(116).Set(Art.Get(icon, 78), count);
            reward.Root.At(16, 16);
            if (!open) reward.Root.Cover("", 22);
            cell.Text(Look.Name, name).At(148, 26);
            cell.Text(Look.Note, "残り23時間").At(148, 78);
            cell.Button(Look.Primary.Small, open ? "受取" : "受取済").Sized(168, 74).At(Anchor.Right, 16).Interactable = open;
        }
        ui.Sign("店舗対抗戦").At(24, 1918);
        (Icon, string)[] rewards = [(Icon.Bolt, "×3"), (Icon.Ticket, "×1"), (Icon.Clover, "×200"), (Icon.Present, "×1")];
        for (var i = 0; i < 4; i++) ui.Reward(94).Set(Art.Get(rewards[i].Item1, 62), rewards[i].Item2).Root.At(494 + i * 109, 1920);
        ui.Panel(40).Box(940, 1918, 400, 96).Text(Look.Body.Sized(28), "新しい雑貨、\n入荷しました！", Anchor.Left).At(Anchor.Left, 30);
    }

    void Battle()
    {
        ui.Surface(Color.Hex(0x4A3560)).Box(0, 2028, 1358, 180);
        // The index is cast to the relative element, so the three targets follow the order of that
        // enum's values 0 to 2.
        for (var i = 0; i < 3; i++) ui.Picture(Skins.Target((Elements.Relative)i, 160)).At(322 + i * 168, 2036);
        // The coloured surface is inset by 6 on every side, so that the edge of the card back
        // stays visible around it.
        for (var i = 0; i < 2; i++) ui.Picture(Skins.CardBack(122)).At(18 + i * 154, 2050).With(ground => ground.Surface(i == 0 ? Characters.GetCharacterImageColor(1) : Palette.Enemy, 12).Cover(6, 6, 6, 6));
        BurstUIController.Build(ui, 160).At(848, 2038);
    }

    void Counter()
    {
        // An area of screen height placed at 495 ends at 495 + 1920 = 2415, the bottom of the
        // sheet, which is where the footer belongs.
        var footer = ui.Area().Sized(1080, 1920).At(0, 495).Footer();
        (Icon, string)[] places = [(Icon.Shop, "ホーム"), (Icon.Map, "クエスト"), (Icon.Photos, "編成"), (Icon.Girl, "ヒロイン"), (Icon.Apron, "バイト"), (Icon.Camera, "ガチャ")];
        for (var i = 0; i < places.Length; i++)
        {
            var button = footer.FooterButton(places[i].Item1, places[i].Item2, i);
            // The first place is shown as the current one, and the second carries the notice mark.
            button.SetSprite(i == 0);
            button.SetNoticeIconActive(i == 1);
        }
        ui.MenuButton().At(1100, 2249);
    }
}

/// <summary>Cards that nobody owns.</summary>
static class CardIconSamples
{
    /// <summary>Cards that can't be awakened have no steps.</summary>
    public static CardIconParts Show(this CardIconParts icon, int rarity, Elements.Type element, Weapons.Category weapon, int level, bool isMax = false, int? steps = null)
    {
        (icon.Rarity.Rarity, icon.Element.ElementType, icon.Weapon.Weapon) = (rarity, element, new() { Category = $"{weapon}" });
        icon.Level.Level = level;
        icon.Level.IsMax = isMax;
        // Null hides the steps, while 0 shows them with none taken; the 0 written for null is not
        // seen.
        icon.Steps.AwakeningStep = steps ?? 0;
        icon.Steps.Visibility = steps != null;
        return icon;
    }

    /// <summary>
    /// Turns the cover on and sets its words, then returns the same icon so that calls can be
    /// chained.
    /// </summary>
    public static CardIconParts Covered(this CardIconParts icon, string words)
    {
        (icon.Cover.SceneObject.Active, icon.Cover.Words().Text) = (true, words);
        return icon;
    }
}
