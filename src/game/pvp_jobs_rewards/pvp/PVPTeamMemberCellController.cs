/*
 * One line for a team, used for the player and for rivals alike, in two templates that differ in
 * colour. Initialize must be called first, because the type decides the captions and how the cards
 * react; then SetDisplay fills the cards and SetFightPower works out the strength. Taps are passed
 * on with the cell itself as argument, so a handler can read the rival, the members and the
 * written texts from it.
 */
using Engine;

namespace Tessin;

/// <summary>A shop's team: who, where in the ranking, with whom and how strong.</summary>
public sealed class PVPTeamMemberCellController : VeskaBehaviour
{
    public enum Type { User, Rival }

    static readonly Template snapIcon = SnapIconController.Sized(148);

    internal TeamLineParts line = null!;
    internal Button panelButton = null!;

    Type type;

    [Unsaved] public Action<PVPTeamMemberCellController>? OnTapCellButtonHandler { get; set; }
    [Unsaved] public Action<PVPTeamMemberCellController>? OnTapTeamButtonHandler { get; set; }
    /// <summary>
    /// Set only when a rival is displayed; on the player's own cell it stays null.
    /// </summary>
    [Unsaved] public RivalUser? RivalUser { get; private set; }
    [Unsaved] public List<UserTeamMember> UserTeamMembers { get; set; } = [];
    [Unsaved] public long FightPower { get; set; }

    public void Initialize(Type type)
    {
        this.type = type;
        (line.TeamButton.Words().Text, line.PointWords.Text) = type == Type.User ? ("チーム\n編成", "現在の累計Pt：") : ("チーム\n確認", "勝利獲得Pt：");
        // A tap on the player's own line challenges nobody; its team button still works.
        if (type == Type.User) panelButton.Interactable = false;
    }

    public void SetDisplay(RivalUser rival)
    {
        RivalUser = rival;
        SetDisplay(rival.UserTeamMembers);
    }

    public void SetDisplay(List<UserTeamMember> members)
    {
        UserTeamMembers = members;
        // Sorts the list that was handed in, so the caller sees the new order as well. Cards are
        // then filled by position and not by number: members 1 and 3 take the first two places.
        members.Sort((a, b) => a.MemberNo.CompareTo(b.MemberNo));
        for (var i = 0; i < line.Cards.Length; i++)
        {
            // Old icons are removed first, or a second display would pile new ones on them. Places
            // beyond the team's size, and members without a card, are left empty.
            DestroyChilds(line.Cards[i].Transform);
            if (i < members.Count) members[i].MainUserCharacterCard.Each(card => SetSnapIcon(card, line.Cards[i].Transform));
        }
    }

    void SetSnapIcon(UserCharacterCard card, Transform place)
    {
        var icon = snapIcon.Instantiate(place).GetComponent<SnapIconController>()!;
        (icon.AutoImageLoad, icon.DetailEnable) = (true, true);
        icon.SetSnapData(card, 0);
        icon.UpdateInfo();
        icon.SetImageActive(true);
        icon.SetActiveAllObject(true);
        // On the player's own team the icons keep their usual reaction to a tap.
        if (type == Type.User) return;
        // A rival's card stands for the rival.
        icon.SetButtonSEKey(SEKey.SE_common001);
        icon.OnClickHandler = _ => OnTapCell();
    }

    public void SetUserName(string name) => line.Name.Text = name;
    public string GetUserName() => line.Name.Text;
    public void SetRanking(long order) => line.Place.Text = PVPTopController.RankingText(order);
    public string GetRankingText() => line.Place.Text;
    public void SetPoint(long point) => line.Points.Text = $"{point}";

    /// <summary>All that its members are worth; beside another team's power it also tells which one is stronger.</summary>
    public void SetFightPower(List<UserTeamMember> members, long? compared = null)
    {
        // The leader is member number 1. Without such a member, or if it has no card, this is
        // empty and the members are valued without a leader below.
        var leader = members.Find(member => member.MemberNo == 1)?.MainUserCharacterCard ?? new None<UserCharacterCard>();
        FightPower = members.Sum(member =>
        {
            var worth = leader.IsDefined ? member.GetPerformance(leader) : member.GetPerformance();
            // The five values are added up for each member and then over the team: members worth
            // 1200 and 800 give a power of 2000.
            return (long)(worth.Hp + worth.Atk + worth.Def + worth.Spd + worth.Luk);
        });
        line.Power.Text = $"{FightPower}";
        if (compared is { } other) SetFightPowerColor(other);
    }

    /// <summary>
    /// Only a greater power counts as stronger. Against 2000, a cell with 2001 is marked and one
    /// with 2000 is not.
    /// </summary>
    public void SetFightPowerColor(long compared) => line.Power.Show(FightPower > compared);

    public void OnTapTeamButton() => OnTapTeamButtonHandler?.Invoke(this);
    public void OnTapCell() => OnTapCellButtonHandler?.Invoke(this);

    public static readonly Template User = For(Palette.Mint), Rival = For(Palette.Coral);

    static Template For(Color color) => Ui.Template<PVPTeamMemberCellController>("PvpTeamMemberCell", 1024, 276, (cell, ui) =>
    {
        var line = cell.line = ui.TeamLine(color);
        cell.panelButton = line.Root.SceneObject.AddComponent<Button>();
        (cell.panelButton.Transition, line.Root.TakesTouches) = (SelectTransition.None, true);
        cell.panelButton.Sound(SEKey.SE_common001).Clicked.Wire(cell.OnTapCell);
        line.TeamButton.Clicked.Wire(cell.OnTapTeamButton);
    });
}
