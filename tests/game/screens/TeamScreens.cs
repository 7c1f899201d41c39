using Engine;

namespace Tessin.Tests;

/// Teams: the player's own, the cards that may join, and another player's.
static class TeamScreens
{
    static readonly string[] teamTabs = ["編成", "強化", "進化", "覚醒", "グッズ"];

    /// Wall, title and tabs, the same on all five.
    public static void Ground(Widget ui, int tab)
    {
        ui.Wall();
        ui.Awning();
        ui.Sign(teamTabs[tab], belowHeader: false);
        ui.HelpButton(belowHeader: false);
        for (var i = 0; i < 5; i++) ui.TabButton(teamTabs[i]).At(30 + i * 205, 182).SetHighlight(i == tab);
    }

    static readonly (TeamRole Role, int[] Cards, int Open, string[] Values)[] team =
    [
        (TeamRole.Leader, [103, 602, 801, 1102], 3, ["4820", "1396", "1042", "118", "64"]), (TeamRole.Member, [403, 203, 402], 2, ["4310", "1184", "1120", "126", "58"]),
        (TeamRole.Member, [703, 1002, 0], 2, ["3964", "1228", "896", "134", "71"]), (TeamRole.Supporter, [303, 502, 902, 202], 3, ["5102", "1460", "1010", "122", "80"]),
    ];

    /// A frame filled with one of the sample's teams. Shows those who help, the skills (1) or the goods (2).
    public static TeamFrameParts Frame(Widget on, int index, int kind = 0) => Fill(on.TeamFrame(team[index].Role), index, kind);

    public static TeamFrameParts Fill(TeamFrameParts frame, int index, int kind)
    {
        var (_, cards, open, values) = team[index];
        for (var i = 0; i < 4; i++)
        {
            var slot = frame.Slots[i];
            (slot.Locked.SceneObject.Active, slot.Empty.SceneObject.Active) = (i > open, i >= cards.Length || cards[i] == 0);
            if (slot.Empty.SceneObject.Active) continue;
            slot.Place.Card(cards[i], i == 0 ? 216 : 138, i == 0 && index == 0 ? 60 : 58 - index * 4 - i * 7, i == 0 ? 4 - index : null);
            (slot.Bonus.SceneObject.Active, slot.Bonus.Sprite) = (i > 0 && Samples.Find(cards[i]).Weapon == Samples.Find(cards[0]).Weapon, Skins.WeaponMark(Samples.Find(cards[0]).Weapon, 50));
        }
        for (var i = 0; i < 5; i++) frame.Stats[i].Text = values[i];
        frame.LeaderSkillPlace.Leader(Elements.Type.Fire, 76);
        (frame.SkillName.Text, frame.SkillText.Text) = ("看板娘のきらめき", "火属性のカードの攻撃力が\n15%アップ");
        (frame.Members.SceneObject.Active, frame.Skills.SceneObject.Active, frame.Goods.SceneObject.Active) = (kind == 0, kind == 1, kind == 2);
        var (element, weapon) = (Samples.Find(cards[0]).Element, $"weapon_{(int)Samples.Find(cards[0]).Weapon:D3}_weapon");
        frame.SkillPlaces[0].Skill(weapon + "01", element, 138, 4);
        frame.SkillPlaces[1].Skill(weapon + "02", element, 138, 3, "DebuffAtkDown");
        frame.SkillPlaces[2].Skill(weapon + "04_all", element, 138, 5, "BuffAtkUp");
        for (var i = 0; i < 6 - index; i++) frame.GoodsPlaces[i].Goods(((int[])[1, 11, 10, 5, 8, 12])[i], 100, 30 - i * 4);
        return frame;
    }

    public static void Members(Canvas ui) => Team(ui, 0);
    public static void Skills(Canvas ui) => Team(ui, 1);
    public static void Goods(Canvas ui) => Team(ui, 2);

    static void Team(Widget ui, int kind)
    {
        Ground(ui, 0);
        ui.NameBar("チーム1", 78).Box(140, 284, 800, 78);
        ui.RoundButton(Look.Secondary, Glyph.Left, 84).At(28, 282);
        ui.RoundButton(Look.Secondary, Glyph.Right, 84).At(968, 282);
        for (var i = 0; i < 4; i++) Frame(ui, i, kind).Root.At(28, 384 + i * 286);
        ui.ButtonShelf();
        ui.Button(Look.Cancel.Medium, "すべてはずす").Box(32, 1616, 320, 92);
        ui.Button(Look.Secondary.Medium, Glyph.Swap, "表示切替").Box(368, 1616, 270, 92);
        ui.Button(Look.Primary.Medium, Icon.Star, "おまかせ").Box(654, 1616, 394, 92);
        ui.Places(Icon.Photos);
    }

    /// One frame of the team with its chosen place, and the cards that may go there.
    public static void Picker(Canvas ui)
    {
        ui.Wall();
        ui.Title("編成");
        var frame = Frame(ui, 0);
        frame.Root.At(28, 182);
        frame.Slots[2].Selected.SceneObject.Active = true;
        var head = ui.ListHead("所持");
        head.Root.At(28, 478);
        (head.Count.Text, head.Sort.Words().Text) = ("128/200", "レアリティ");
        var cards = Album(ui, 566, 324, remove: true);
        foreach (var i in (int[])[0, 5, 11, 13]) cards[i].Covered("使用中");
        for (var i = 1; i < 5; i++) (cards[i].Member.SceneObject.Active, cards[i].Member.Sprite) = (true, Skins.MemberMark(i < 4));
        ui.ButtonShelf();
        ui.BackButton();
        ui.Button(Look.Cancel.Medium, "すべてはずす").Box(330, 1616, 330, 92);
        ui.Button(Look.Primary.Medium, Icon.Star, "おまかせ").Box(688, 1616, 360, 92);
        ui.Places(Icon.Photos);
    }

    static readonly int[] album = [103, 403, 703, 303, 203, 602, 102, 1003, 902, 1202, 503, 801, 1103, 1102, 502, 803, 402, 202, 1002, 903, 302, 603, 702, 1203, 101, 201, 301, 501, 601, 901, 1201, 701];

    /// A grid of cards, five in a row.
    public static CardIconParts[] Album(Widget ui, float top, float foot, bool remove = false)
    {
        var list = ui.GridList(188, 200, 18, 5).Cover(28, top, 28, foot);
        if (remove) RemoveCell(list);
        ui.Bar(list).Box(1060, top + 14, 10, 1890 - top - foot);
        return [.. album.Select((id, i) => list.Card(id, 188, i is 0 or 3 ? 60 : Math.Max(1, 58 - i * 2), Math.Max(0, 4 - i / 5)))];
    }

    /// The first place of a list, which empties the chosen slot.
    public static void RemoveCell(Widget list)
    {
        var cell = list.Button(Look.Cancel.Tall(188), "").Sized(188, 188).Named("RemoveButton");
        cell.Icon(Glyph.Close, 76, Palette.Coral).At(Anchor.Center, 0, -28);
        cell.Text(Look.Name.Sized(30), "はずす").At(Anchor.Bottom, 0, 30);
    }
}
