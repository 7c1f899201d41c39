/*
 * Draws the quest screens from the event page to the confirmation before a battle, with fixed
 * sample data. Stages is both a screen of its own and the background of StageInfo, Ranking,
 * LevelOpened and PointRewards, which call it first and then lay a popup over it. QuestFrame adds
 * the header, shelf and counter and is called after the list, so that these lie over it. The team
 * and supporter screens start from PartyGround instead, and take their member frames from
 * TeamScreens.
 */
using Engine;

namespace Tessin.Tests;

/// Quests: the town's map, lists, and the way to a battle.
static class QuestScreens
{
    /// <summary>
    /// A null level leaves out the difficulty button. With menu set, no place is highlighted and
    /// the menu button appears; otherwise the map is the current place.
    /// </summary>
    static void QuestFrame(Widget ui, string title, string? level = "難易度：初級", bool menu = false)
    {
        ui.State(title);
        ui.ButtonShelf();
        ui.BackButton();
        if (level != null) ui.Button(Look.Secondary.Medium, Glyph.Swap, level).Sized(380, 92).At(Anchor.BottomRight, 32, 212);
        ui.Places(menu ? null : Icon.Map, menu);
    }

    public static void EventAbout(Canvas ui)
    {
        ui.Ground(Samples.Background(10), 0.35f);
        ui.Title("イベント");
        ui.Banner(1000, 562, Samples.Banner("harvest_story")).Root.At(40, 220);
        // Laid after the banner and 28 above its top edge at 220, so the tape seems to hold it.
        ui.Tape().At(440, 192);
        ui.Glass("開催期間 10/01 12:00 〜 10/31 11:59", 1016).At(32, 806);
        ui.Panel().Box(32, 884, 1016, 660).With(page =>
        {
            page.Text(Look.Heading, "花かんむりと大きなカボチャ", Anchor.Left).Box(44, 30, 930, 66);
            page.DottedLine(928).At(44, 104);
            // The raw string drops the indentation of its closing quotes, so the lines start at
            // the left edge; the blank lines remain as gaps between paragraphs.
            var text = page.Text(Look.Body.Sized(34), """
                収穫祭の朝、なずなの畑に大きなカボチャがあらわれた！

                ステージをクリアするとPtがもらえます。集めたPtは、交換所でカードやグッズと交換できます。

                高いランクでクリアするほど、もらえるPtもふえます。めざせ、SSSランク！
                """, Anchor.TopLeft).Box(44, 132, 930, 500);
            // Lets sentences wider than the box of 930 go on in a new line.
            text.Overflow = Overflow.Wrap;
        });
        ui.ActionFooter("イベントへ");
    }

    public static void Stages(Canvas ui)
    {
        ui.Ground(Samples.Background(10), 0.35f);
        // The list begins at 674 because the row of buttons ends at 586 + 76 = 662. The 324 below
        // are left for the shelf and counter that QuestFrame adds.
        var list = ui.List().Cover(0, 674, 0, 324);
        (string, StageKind, string, bool, bool, bool)[] stages =
        [
            ("きのこ広場の番人", StageKind.Elementary, "", true, false, false), ("カボチャ畑の大さわぎ", StageKind.Elementary, "SS", false, false, true), ("収穫祭のひみつ", StageKind.Story, "", false, false, true),
        ];
        foreach (var (title, kind, rank, isNew, isLocked, isCleared) in stages)
        {
            var stage = list.Stage(kind, title).Set(isNew, isLocked, isCleared);
            (stage.Picture.Sprite, stage.Info.SceneObject.Active) = (Samples.Stage(kind == StageKind.Story ? 202 : 201), kind != StageKind.Story);
            // Story stages have no battle: their info part is hidden above, so stamina and
            // elements are filled in for the others alone.
            if (kind != StageKind.Story)
            {
                stage.Stamina.Text = "x 12";
                foreach (var element in (Elements.Type[])[Elements.Type.Fire, Elements.Type.Air]) stage.Row.Icon(element, 60);
            }
            stage.Reward.Set(Samples.Item(0), "×5");
            // An empty rank stands for a stage without a result and gets no badge; here that is
            // the new stage and the story.
            if (rank != "") stage.Root.Rank(rank, 84).At(Anchor.TopRight, 30, 14);
        }
        ui.Banner(1016, 250, Samples.Banner("harvest")).Root.At(32, 262);
        ui.Glass("開催期間 10/01 12:00 〜 10/31 11:59", 1016).At(32, 518);
        var row = ui.Row(16).At(32, 586).Named("Buttons");
        // The total is repeated as text in PointRewards and as the number 2480 in its comparison;
        // all three must change together.
        row.Picture(Skins.Pill(76)).Sized(324, 76).With(pill => pill.Text(Look.Number.Sized(32), "累計Pt：2,480").At(Anchor.Center));
        row.Button(Look.Special.Small, Icon.Present, "Pt達成報酬").Sized(286, 76);
        row.Button(Look.Secondary.Small, Icon.Shop, "交換所").Sized(214, 76);
        row.Button(Look.Cancel.Small, Glyph.Info, "説明").Sized(144, 76);
        QuestFrame(ui, "イベント");
    }

    public static void StageInfo(Canvas ui)
    {
        Stages(ui);
        var page = ui.Popup("カボチャ畑の大さわぎ", 18, list: true);
        var boss = page.Boss();
        (boss.Name.Text, boss.Level.Text, boss.Element.Sprite) = ("おばけカボチャ大王", "LV 28", Art.Get(Elements.Type.Fire, 88));
        // Of all the images in the boss's picture, hidden ones included, the last takes the icon.
        // Last throws when there is none, and another image added at the end would receive the
        // icon instead.
        boss.Picture.GetComponentsInChildren<Image>(true).Last().Sprite = Samples.BossIcon(4, 1);
        (boss.Resistances[0].Sprite, boss.Resistances[1].Sprite) = (Samples.Skill("sub_DebuffSleep"), Samples.Skill("sub_DebuffPoison"));
        // The first two places have just been given their icons; the rest are hidden so that no
        // empty frames show.
        foreach (var place in boss.Resistances[2..]) place.SceneObject.Active = false;
        page.Gift(0, "クエストクリア報酬", "想聖石", "×5", 840, true);
        page.Gift(20003, "Aランク報酬", "わかば色のインク", "×2", 840, true);
        page.Gift(30001, "Sランク報酬", "思い出のかけら", "×1", 840, true);
        // Without the last argument the reward is not marked as cleared, so this is the one rank
        // still open.
        page.Gift(30002, "SSSランク報酬", "思い出の結晶", "×1", 840);
        page.Button(Look.Secondary.Medium, Icon.Crown, "クリアランキング").Sized(440, 92);
        page.YesNo("閉じる", "出撃準備へ");
    }

    public static void Ranking(Canvas ui)
    {
        Stages(ui);
        var page = ui.Popup("クリアランキング", 16, list: true);
        page.Gain(Icon.Star, "あなたのクリアPt", 840).Words().Text = "320";
        (string, string, string, int[])[] rankers =
        [
            ("もちづき堂", "SSS", "486", [103, 602, 801, 1102]), ("すずらん", "SSS", "471", [303, 902, 502, 202]), ("そらまめ商店", "SS", "455", [703, 1002, 402, 102]), ("カフェ三毛", "SS", "448", [403, 203, 1202, 1003]),
        ];
        for (var i = 0; i < rankers.Length; i++)
        {
            // Places count from 1, the array from 0.
            var line = page.ClearRankingLine(i + 1);
            (line.Name.Text, line.Points.Text) = (rankers[i].Item1, $"クリアPt：{rankers[i].Item3}");
            // The rank part can be null by its type; the code relies on these lines having one.
            line.Rank!.Rank(rankers[i].Item2, 52).At(Anchor.Center);
            // Levels fall by 3 for each player and by 8 for each card: from 60 for the very first
            // down to 60 - 9 - 24 = 27. Only the first reaches 60, which Card shows as the highest
            // level. Each player needs four ids from the card table, since an unknown one makes
            // Samples.Find throw.
            for (var k = 0; k < 4; k++) line.Cards[k].Card(rankers[i].Item4[k], 104, 60 - i * 3 - k * 8);
        }
        page.Close();
    }

    public static void LevelOpened(Canvas ui)
    {
        Stages(ui);
        var page = ui.Popup("難易度解放", 30);
        page.Picture(Skins.Disc(Tone.Mint, 210)).Icon(Icon.Lock, 130).Turned(-12).At(Anchor.Center, 0, -4);
        page.PopupMessage("第一章　森の小道と迷子の配達人\n難易度「上級」が解放されました！").Style = Look.Message.Sized(34);
        page.Close();
    }

    public static void PointRewards(Canvas ui)
    {
        Stages(ui);
        var page = ui.Popup("Pt達成報酬", 16, list: true);
        page.Gain(Icon.Star, "累計Pt", 840).Words().Text = "2,480";
        (int, string, int, string)[] steps = [(500, "いつものフィルム", 10002, "×5"), (1000, "わかば色のインク", 20003, "×3"), (2000, "想聖石", 0, "×10"), (4000, "思い出のかけら", 30001, "×2"), (8000, "金の撮影券", 70004, "×1")];
        // Steps up to the total count as reached: 500, 1000 and 2000 are marked, 4000 and 8000 are
        // not. N0 groups the digits by the current culture, as in "1,000".
        foreach (var (points, name, item, count) in steps) page.Gift(item, $"{points:N0} Pt", name, count, 840, points <= 2480);
        page.Close();
    }

    /// <summary>
    /// Without tabs the loop adds nothing, as in SupporterChoice, where the tab number then has no
    /// effect.
    /// </summary>
    static void PartyGround(Canvas ui, string title, int tab, params string[] tabs)
    {
        ui.Wall();
        ui.Title(title);
        ui.Picture(Skins.Pill(72)).Box(664, 78, 310, 72).Named("Recommended").With(pill =>
        {
            pill.Text(Look.Label, "おすすめ属性", Anchor.Left).Cover(30, 0, 0, 4);
            pill.Icon(Elements.Type.Water, 62).At(Anchor.Right, 12);
        });
        for (var i = 0; i < tabs.Length; i++) ui.TabButton(tabs[i], 338).At(28 + i * 342, 182).SetHighlight(i == tab);
    }

    public static void TeamChoice(Canvas ui)
    {
        Party(ui, "チーム選択", 0);
        ui.ActionFooter("サポーター選択");
    }

    public static void SortieConfirm(Canvas ui)
    {
        Party(ui, "出撃確認", 1);
        // The words passed to the footer are those of its main button, which is restyled here; the
        // code relies on Main not being null.
        ui.ActionFooter("出撃！").Main!.Words().Style = Look.Heading.Sized(54).OnDark(Palette.CoralDark, 12);
    }

    /// <summary>
    /// The kind does two things: it highlights the tab and tells each frame what to show.
    /// TeamChoice uses 0, the first tab, and SortieConfirm 1, the second.
    /// </summary>
    static void Party(Canvas ui, string title, int kind)
    {
        PartyGround(ui, title, kind, "編成", "スキル", "グッズ");
        ui.NameBar("チーム1", 78).Box(140, 292, 800, 78);
        ui.RoundButton(Look.Secondary, Glyph.Left, 84).At(28, 290);
        ui.RoundButton(Look.Secondary, Glyph.Right, 84).At(968, 290);
        // Four members stand 316 apart, at 404, 720, 1036 and 1352.
        for (var i = 0; i < 4; i++) TeamScreens.Frame(ui, i, kind).Root.At(28, 404 + i * 316);
    }

    public static void SupporterChoice(Canvas ui)
    {
        PartyGround(ui, "サポーター選択", 0);
        ui.Text(Look.Label, "自分のサポーター", Anchor.Left).At(40, 184);
        // The player's own supporter is member 3, fixed above the list and not scrolled with it.
        TeamScreens.Frame(ui, 3).Root.At(28, 228);
        ui.Text(Look.Label, "みんなのサポーター", Anchor.Left).At(40, 536);
        ui.Button(Look.Secondary.Small, Glyph.Swap, "表示切替").Sized(230, 68).At(538, 520);
        ui.Button(Look.Secondary.Small, "さがしなおす").Sized(268, 68).At(784, 520);
        var list = ui.List(22).Cover(0, 596, 0, 196);
        (string, string, string, string, string, string, int)[] helpers =
        [
            ("すずらん", "いっしょに収穫祭、がんばりましょう！", "フレンド", "48", "5時間前", "+10 フレンドPt", 3), ("もちづき堂", "氷のカードをそろえています", "フォロー中", "62", "20分前", "+5 フレンドPt", 1),
            ("カフェ三毛", "猫がいます", "ゲスト", "35", "3日前", "+2 フレンドPt", 2),
        ];
        foreach (var (name, words, relation, rank, seen, points, index) in helpers)
        {
            var helper = list.Neighbour();
            // The index picks the sample member shown in the frame; it has nothing to do with the
            // helper's rank, which is plain text.
            TeamScreens.Fill(helper.Frame, index, 0);
            (helper.Name.Text, helper.Greeting.Text, helper.Rank.Text, helper.LastSeen.Text) = (name, words, rank, seen);
            helper.Band.Flag(relation).At(Anchor.TopRight, 20, 12);
            helper.Band.Text(Look.Number.Sized(28).In(Palette.MintDark), points).At(Anchor.TopRight, 24, 64);
        }
        ui.Bar(list).Box(1062, 610, 10, 1100);
        ui.ActionFooter();
    }

    public static void PastStages(Canvas ui)
    {
        ui.Ground(Samples.Background(1), 0.35f);
        ui.Banner(1016, 250, Samples.Banner("festival")).Root.At(32, 262);
        ui.Glass("開催期間 08/01 12:00 〜 08/31 11:59", 1016).At(32, 522);
        // Starts at 588, higher than in Stages, because this screen has no row of buttons.
        var list = ui.List().Cover(0, 588, 0, 324);
        foreach (var title in (string[])["線香花火はどこへ？", "金魚すくいの約束", "最後の一本"])
        {
            var stage = list.Stage(StageKind.Story, title).Set(false, false, false);
            (stage.Picture.Sprite, stage.Info.SceneObject.Active, stage.Reward.Root.SceneObject.Active) = (Samples.Stage(202), false, false);
        }
        // Past stories have no difficulty to choose, so the level is null and its button is left
        // out.
        QuestFrame(ui, "イベントストーリー", null, menu: true);
    }
}
