/*
 * Lays out sample pictures of the battle, its result and their popups on a canvas, with fixed
 * texts and numbers instead of a running game. Skills and Burst build the same layers in the same
 * order: the field with everybody's state, the head, the turns, the targets and the panel. Result
 * puts a dimmed layer and its page over the field. The popups first call the screen they stand on,
 * Skills or Result, and then add their own page, so a change to either shows in them too. Places
 * are counted on a canvas 1080 wide.
 */
using Engine;
using Relative = Tessin.Elements.Relative;

namespace Tessin.Tests;

/// The battle, its result, and the popups over both.
static class BattleScreens
{
    /// <summary>
    /// Life is a share of the whole, from 0 to 1. Field reads the party for the figures and their
    /// states, Result for the photos, so the order here decides both.
    /// </summary>
    static readonly (int Card, int Level, float Life)[] party = [(1202, 46, 0.92f), (102, 52, 1), (703, 48, 0.6f), (302, 50, 0.84f)];

    public static void Skills(Canvas ui)
    {
        Field(ui, 2);
        BattleHead(ui, "BATTLE 2/3", auto: false, speed: 2);
        ui.Turns();
        TargetsOfBattle(ui, [Relative.Disadvantage, Relative.Advantage, Relative.Even]);
        var panel = ui.BattlePanel().Box(0, 1396, 1080, 540);
        SkillText(panel, "さくら一文字", "敵単体に攻撃力の160%のダメージを与え、\n80%の確率で2ターンの間、敵単体の攻撃力を15%下げる。");
        (string, string, bool, int)[] skills = [("weapon_001_weapon01", "", false, 0), ("weapon_001_weapon02", "DebuffAtkDown", true, 0), ("common_Buff_all", "BuffAtkUp", false, 2)];
        for (var i = 0; i < 3; i++) Skill(panel, i, skills[i].Item1, Elements.Type.Light, skills[i].Item2, skills[i].Item3, skills[i].Item4);
        panel.Guard().At(748, 214).Gauge.FillAmount = 0.62f;
    }

    /// Everybody can be struck at once, and the common attack is ready.
    public static void Burst(Canvas ui)
    {
        Field(ui, 9);
        BattleHead(ui, "BATTLE 3/3", auto: true, speed: 3);
        ui.Turns();
        TargetsOfBattle(ui, [Relative.Disadvantage, Relative.Advantage, Relative.Even], all: true);
        var panel = ui.BattlePanel().Box(0, 1396, 1080, 540);
        SkillText(panel, "花ふぶき", "敵全体に攻撃力の90%のダメージを与え、\n70%の確率で2ターンの間、敵全体の防御力を15%下げる。");
        Skill(panel, 0, "weapon_005_weapon01", Elements.Type.Dark, "", false);
        Skill(panel, 1, "weapon_005_weapon01_all", Elements.Type.Dark, "DebuffDefDown", true);
        // The third place in the row, 34 + 2 × 234 = 502, because this heroine has only two
        // skills.
        panel.NoSkill().At(502, 252);
        var burst = panel.Burst().At(748, 214);
        burst.Turning = 40;
    }

    /// <summary>
    /// Places run from 0 to 2 and stand at x = 34, 268 and 502. A rest above 0 brings up the recast
    /// display, always out of 4; the level of the icon is switched off.
    /// </summary>
    static void Skill(Widget panel, int place, string picture, Elements.Type element, string sub, bool isChosen, int rest = 0)
    {
        var skill = panel.BattleSkill();
        skill.Icon.Root.At(34 + place * 234, 252);
        skill.Icon.Show(picture, element, 1, sub);
        (skill.Icon.Level.Enabled, skill.Icon.Selected.Enabled, skill.Recast.SceneObject.Active, skill.Now.Text, skill.Whole.Text) = (false, isChosen, rest > 0, $"{rest}", "/4");
    }

    /// <summary>
    /// Extends Widget, so that the turns can be called on the canvas like its own parts.
    /// </summary>
    extension(Widget on)
    {
        void Turns()
        {
            (Sprite, Color)[] turns = [(Samples.Face(1), Palette.Heroine(1)), (Samples.Monster(3, 1), Palette.Enemy), (Samples.Face(7), Palette.Heroine(7)), (Samples.Face(12), Palette.Heroine(12)),
                (Samples.Monster(5, 1), Palette.Enemy), (Samples.Monster(7, 2), Palette.Enemy), (Samples.Face(3), Palette.Heroine(3))];
            // Each of the four heroines and three enemies stands here once. The list is written by
            // hand and doesn't follow the party or the enemies.
            for (var i = 0; i < turns.Length; i++)
            {
                // The one whose turn it is stands at 50, the others from 210 on in steps of 140,
                // which leaves a wider gap after the first.
                var x = i == 0 ? 50 : 70 + i * 140;
                var ground = on.TurnGround(turns[i].Item2).At(x, 120);
                var face = on.Picture(turns[i].Item1).Box(x + 6, 126, 108, 108);
                face.Radius = 10;
                // The first gets a ring and keeps its colours; those who wait are dulled.
                if (i == 0) ground.Ring(24);
                else (ground.Color, face.Color) = (new(0.84f, 0.8f, 0.88f), new(0.74f, 0.7f, 0.8f));
            }
            on.FutureTurn(Samples.Face(1)).At(304, 274);
        }
    }

    /// <summary>
    /// Turns, TargetsOfBattle and the states in Field repeat these three by hand, so a change here
    /// has to be made there as well.
    /// </summary>
    static readonly (int Id, int Coat)[] enemies = [(3, 1), (5, 1), (7, 2)];

    /// What the cameras of the battle see, with everybody's state.
    static void Field(Widget ui, int field)
    {
        // One head for each figure, the party first and then the enemies. The states below must
        // keep that order and number, since both are read with the same index.
        var heads = Studio.Battle(field, [.. party.Select(member => Samples.Find(member.Card).Heroine)], enemies);
        (Elements.Type, int, float)[] states = [.. party.Select(member => (Samples.Find(member.Card).Element, member.Level, member.Life)), (Elements.Type.Water, 24, 0.8f), (Elements.Type.Air, 24, 0.8f), (Elements.Type.Dark, 25, 0.18f)];
        for (var i = 0; i < states.Length; i++)
        {
            // With a party of four the index gives -3 to 0 for the heroines and 1 to 3 for the
            // enemies. Below, Math.Max turns the heroines' numbers into 0, and the enemies' match
            // the numbers on the targets.
            var ((element, level, life), number) = (states[i], i - party.Length + 1);
            var status = ui.Status(element, Math.Max(0, number));
            // The state hangs above the head but is kept between 20 and 864, so it isn't cut off
            // for a figure near the edge: a head at 50 would put it at -48, and it moves to 20.
            status.Root.At(Math.Clamp(heads[i].X - 98, 20, 864), heads[i].Y - 48);
            (status.Level.Text, status.Life.Value) = ($"LV{level}", life);
            // One heroine and two enemies carry changes; the flag is true for the heroine only.
            if (i is 1 or 4 or 6) status.Changes.Change(i == 1, 2);
        }
    }

    static void BattleHead(Widget ui, string wave, bool auto, int speed)
    {
        var head = ui.Area().Cover().Named("Head");
        head.Picture(Skins.Shade).Tinted(Palette.Plum.WithAlpha(0.8f)).Box(0, 0, 1080, 290).Turned(180);
        head.RoundButton(Look.Cancel, Glyph.Menu, 80).At(22, 18).Named("MenuButton");
        head.Text(Look.Number.Sized(48).OnDark(Palette.Plum, 12), wave).At(Anchor.Top, 0, 28).Named("Wave");
        // Lit when on. The speed button follows the same rule and is lit above ×1.
        head.Button(auto ? Look.Special.Small : Look.Cancel.Small, "AUTO").Box(776, 22, 148, 72).Named("AutoButton");
        head.Button(speed > 1 ? Look.Special.Small : Look.Cancel.Small, $"×{speed}").Box(942, 22, 112, 72).Named("SpeedButton");
    }

    static void SkillText(Widget panel, string name, string text)
    {
        var page = panel.Panel(26).Box(28, 24, 1024, 184).Named("Description");
        page.Text(Look.Heading.Sized(38), name, Anchor.Left).Box(34, 14, 950, 52);
        // The text isn't measured here; the samples bring their own line breaks and keep to two
        // lines.
        page.Text(Look.Body.Sized(28), text, Anchor.TopLeft).Box(34, 70, 956, 100);
    }

    static void TargetsOfBattle(Widget ui, Relative[] relations, bool all = false)
    {
        // 190 for each target, as much again for the button that strikes all, and 30 for the
        // edges: 600 for three, 790 with the button. Half of it is taken from 540 to centre the
        // tray.
        var width = relations.Length * 190 + (all ? 190 : 0) + 30;
        var tray = ui.Picture(Skins.Tray).Box(540 - width / 2, 1202, width, 198).Named("Targets");
        int[] kinds = [3, 5, 7];
        // There are three kinds, so more than three relations would run past the end of the array.
        for (var i = 0; i < relations.Length; i++) tray.Target(i + 1, relations[i], Samples.Monster(kinds[i], kinds[i] == 7 ? 2 : 1)).At(40 + i * 190, 22);
        // Ends 40 before the right edge of the tray, as the first target starts 40 after the left
        // one.
        if (all) tray.Button(Look.Primary.Small.Tall(138), "全体").Box(width - 194, 22, 154, 138).Named("AllButton");
    }

    public static void Result(Canvas ui)
    {
        Field(ui, 2);
        // Covers the field, so it has to come after it and before the rays and the page.
        ui.Surface(Palette.Dimming).Cover();
        ui.Picture(Skins.Rays).Tinted(Color.Hex(0xFFD98A, 0.6f)).Box(-210, -560, 1500, 1500);
        var page = ui.PopupWindow("見張り台の夕暮れ", 1640, 1016).At(Anchor.Top, 0, 170);
        ui.Ribbon(Tone.Coral, "クエストクリア！", 740, 96, 50).At(170, 76);

        var rank = page.ClearRank(252);
        rank.Root.At(44, 134);
        rank.Show("SS");
        // 336 + 636 = 972 leaves 44 to the right edge of the page, the same margin as the wider
        // parts have with 928 from 44.
        page.Gain(Icon.Coin, "獲得ゴールド", 636).At(336, 154).Words().Text = "1,840";
        page.Gain(Icon.Star, "獲得Pt", 636).At(336, 264).Words().Text = "320";

        var player = PlayerRankInfoController.Build(page, 928).At(44, 398);
        (player.beforeRankText.Text, player.afterRankText.Text, player.expNumText.Text, player.nextExpNumText.Text, player.expSlider.Value) = ("23", "24", "210", "486", 0.34f);

        page.Picture(Skins.Cord(1008, 22)).At(4, 670);
        for (var i = 0; i < 4; i++)
        {
            // Starts with the second of the party and ends with the first.
            var heroine = Samples.Find(party[(i + 1) % 4].Card).Heroine;
            var photo = page.LovePhoto(Palette.Heroine(heroine));
            // The two in the middle hang 10 lower, and the tilt changes sides from one photo to
            // the next.
            photo.Root.At(46 + i * 236, 700 + (i is 1 or 2 ? 10 : 0)).Turned(i % 2 == 0 ? 1.5f : -1.5f);
            photo.Show(Samples.Bust(heroine));
            (photo.Love.Level.Text, photo.Love.Gauge.Value) = ($"{12 - i * 3}", 0.8f - i * 0.2f);
            // Shows the variants side by side: the first has just gained a level, and the last has
            // no love badge, so its level 3 and gauge of 0.2 stay unseen.
            photo.LevelUp.SceneObject.Active = i == 0;
            photo.Love.Root.SceneObject.Active = i < 3;
        }

        page.Text(Look.Label, "獲得アイテム", Anchor.Left).At(52, 1062);
        // Six to a row take 6 × 132 + 5 × 18 = 882 of the 928. The eight rewards make two rows,
        // 282 high, which still fit in the well below the 20 at the top.
        var drops = page.Well().Box(44, 1106, 928, 320).Grid(132, 132, 18, 6).At(Anchor.Top, 0, 20);
        (Sprite, string)[] rewards =
        [
            (Samples.Item(10002), "×3"), (Samples.Item(20003), "×2"), (Samples.Item(30001), "×1"), (Samples.Item(50001), "×1"), (Samples.Goods(6), ""), (Art.Get(Icon.Gem, 84), "×5"), (Samples.Item(10001), "×8"), (Samples.Item(20001), "×1"),
        ];
        // An empty count stands for a reward without a number.
        foreach (var (picture, count) in rewards) drops.Reward(132).Set(picture, count);

        // Each is 400 wide and 222 from the middle, which leaves 44 between the two.
        page.Button(Look.Cancel, "ステージ選択").Sized(400, 112).At(Anchor.Bottom, -222, 60);
        page.Button(Look.Primary, "もう一度出撃").Sized(400, 112).At(Anchor.Bottom, 222, 60);
    }

    public static void Menu(Canvas ui)
    {
        Skills(ui);
        var page = ui.Popup("見張り台の夕暮れ / BATTLE 2", 24, list: true);
        page.Gain(Icon.Coin, "獲得ゴールド", 792).Words().Text = "640";
        page.Well().Sized(792, 292).Named("Drops").With(well =>
        {
            var icons = well.Grid(108, 108, 20, 6).At(Anchor.Center);
            int[] grades = [1, 1, 2, 1, 3];
            // Twelve places, of which only the first five hold a chest; the check keeps the others
            // from reading past the grades.
            for (var i = 0; i < 12; i++) icons.Surface(Color.White.WithAlpha(0.55f), 22).With(place => { if (i < grades.Length) place.Picture(Skins.Chest(grades[i], 88)).At(Anchor.Center); });
        });
        // 380 + 32 + 380 = 792, as wide as the well above.
        var row = page.Row(32);
        row.Button(Look.Cancel.Medium, Glyph.Help, "ヘルプ").Sized(380, 92);
        row.Button(Look.Cancel.Medium, Glyph.Back, "戦闘離脱").Sized(380, 92);
        page.Close("バトルにもどる");
    }

    public static void Continue(Canvas ui)
    {
        Skills(ui);
        var page = ui.Popup("コンティニュー", 30);
        page.PopupMessage("想聖石を5消費して\nコンティニューしますか？");
        // Fewer than the 5 that are asked for, so the number is written in red by a colour tag.
        page.Gain(Icon.Gem, "所持している想聖石", 700).Words().Text = "<color=#D3304C>2</color>";
        page.YesNo();
    }

    public static void FriendRequest(Canvas ui)
    {
        Result(ui);
        var page = ui.Popup("フレンド申請", 26, list: true);
        page.Well().Sized(792, 330).With(well =>
        {
            int[] cards = [303, 1202, 902, 101];
            // The first card is larger and stands apart; the three behind it have levels 44, 38
            // and 32 and start at x = 256, 418 and 580.
            well.Card(cards[0], 188, 60, 3).Root.At(28, 24);
            for (var i = 1; i < 4; i++) well.Card(cards[i], 140, 50 - i * 6).Root.At(94 + i * 162, 72);
            well.Text(Look.Heading.Sized(40), "すずらん", Anchor.Left).Box(256, 14, 400, 56).Plain().Named("PlayerName");
            well.Text(Look.Label, "ランク", Anchor.Left).Box(36, 240, 90, 60);
            well.Text(Look.Number, "48", Anchor.Left).Box(132, 240, 90, 60).Named("PlayerRank");
            well.Text(Look.Label, "最終ログイン", Anchor.Right).Box(360, 240, 220, 60);
            well.Text(Look.Number.Sized(32), "5時間前", Anchor.Right).Box(590, 240, 170, 60).Named("LastLogin");
        });
        page.PopupMessage("この店長さんに\nフレンド申請を送りますか？");
        page.YesNo("やめる", "申請する");
    }
}
