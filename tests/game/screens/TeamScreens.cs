/*
 * Fills team screens with four fixed sample teams. `Ground` draws the wall, sign and tabs; `Frame`
 * makes a frame for a team's role and hands it to `Fill`, which can also be given a frame made
 * elsewhere. `Fill` reads the `team` row and looks cards up in `Samples`, so the first card of
 * each row must be a real one: weapon and element of the whole frame come from it.
 */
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

    /// <summary>
    /// `Open` is the index of the last slot that is not locked: 3 locks none, 2 locks the fourth. A
    /// card of 0 is an open slot with nobody in it. `Values` needs five texts, one for each stat.
    /// </summary>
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
            // The length is tested before the card is read, since a row may have only three. In
            // the second team slot 3 is both locked and empty; in the third, slot 2 is empty but
            // open.
            var slot = frame.Slots[i];
            (slot.Locked.SceneObject.Active, slot.Empty.SceneObject.Active) = (i > open, i >= cards.Length || cards[i] == 0);
            // Card 0 and a missing card must not reach `Card` or `Samples.Find`.
            if (slot.Empty.SceneObject.Active) continue;
            slot.Place.Card(cards[i], i == 0 ? 216 : 138, i == 0 && index == 0 ? 60 : 58 - index * 4 - i * 7, i == 0 ? 4 - index : null);
            (slot.Bonus.SceneObject.Active, slot.Bonus.Sprite) = (i > 0 && Samples.Find(cards[i]).Weapon == Samples.Find(cards[0]).Weapon, Skins.WeaponMark(Samples.Find(cards[0]).Weapon, 50));
        }
        for (var i = 0; i < 5; i++) frame.Stats[i].Text = values[i];
        frame.LeaderSkillPlace.Leader(Elements.Type.Fire, 76);
        (frame.SkillName.Text, frame.SkillText.Text) = ("看板娘のきらめき", "火属性のカードの攻撃力が\n15%アップ");
        (frame.Members.SceneObject.Active, frame.Skills.SceneObject.Active, frame.Goods.SceneObject.Active) = (kind == 0, kind == 1, kind == 2);
        // The number is padded to three digits, so a weapon of value 3 gives `weapon_003_weapon`,
        // and each skill adds its own ending.
        var (element, weapon) = (Samples.Find(cards[0]).Element, $"weapon_{(int)Samples.Find(cards[0]).Weapon:D3}_weapon");
        frame.SkillPlaces[0].Skill(weapon + "01", element, 138, 4);
        frame.SkillPlaces[1].Skill(weapon + "02", element, 138, 3, "DebuffAtkDown");
        frame.SkillPlaces[2].Skill(weapon + "04_all", element, 138, 5, "BuffAtkUp");
        // Later teams have fewer goods: six for index 0, three for index 3. The last value falls
        // by 4 each time, from 30 down to 10.
        for (var i = 0; i < 6 - index; i++) frame.GoodsPlaces[i].Goods(((int[])[1, 11, 10, 5, 8, 12])[i], 100, 30 - i * 4);
        return frame;
    }
}
