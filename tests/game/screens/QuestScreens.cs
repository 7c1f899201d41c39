using Engine;

namespace Tessin.Tests;

/// Quests: the town's map, lists, and the way to a battle.
static class QuestScreens
{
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
        ui.ActionFooter("出撃！").Main!.Words().Style = Look.Heading.Sized(54).OnDark(Palette.CoralDark, 12);
    }

    static void Party(Canvas ui, string title, int kind)
    {
        PartyGround(ui, title, kind, "編成", "スキル", "グッズ");
        ui.NameBar("チーム1", 78).Box(140, 292, 800, 78);
        ui.RoundButton(Look.Secondary, Glyph.Left, 84).At(28, 290);
        ui.RoundButton(Look.Secondary, Glyph.Right, 84).At(968, 290);
        for (var i = 0; i < 4; i++) TeamScreens.Frame(ui, i, kind).Root.At(28, 404 + i * 316);
    }

    public static void SupporterChoice(Canvas ui)
    {
        PartyGround(ui, "サポーター選択", 0);
        ui.Text(Look.Label, "自分のサポーター", Anchor.Left).At(40, 184);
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
            TeamScreens.Fill(helper.Frame, index, 0);
            (helper.Name.Text, helper.Greeting.Text, helper.Rank.Text, helper.LastSeen.Text) = (name, words, rank, seen);
            helper.Band.Flag(relation).At(Anchor.TopRight, 20, 12);
            helper.Band.Text(Look.Number.Sized(28).In(Palette.MintDark), points).At(Anchor.TopRight, 24, 64);
        }
        ui.Bar(list).Box(1062, 610, 10, 1100);
        ui.ActionFooter();
    }
}
