/*
 * Lets the player fill one frame: a touch on the frame picks the place, a touch on a card of the
 * list puts it there. Initialize finds the member's row and gives it to detailFrameController,
 * whose row and selected place are then shared by this picker and its list. Changes go into the
 * row at once and end in UpdateDisplay, so that figures, locks and marks agree. OnClickBack hands
 * over to the formation controller, which saves if IsChanged is true and otherwise drops its
 * table.
 */
using Engine;
using static Tessin.TeamEditFormationAutoPopupWindow;
using Frame = Tessin.TeamEditConst.FrameType;
using Slot = Tessin.TeamEditConst.SnapFrameType;

namespace Tessin;

/// <summary>
/// One frame of a team, and the cards that may stand in it. All changes are made in the team's own row; nothing is sent before the
/// player goes back.
/// </summary>
public sealed class TeamEditFormationSnapSelectController : TeamEditCommonSnapSelectController
{
    internal TeamEditFormationDetailFrameController detailFrameController = null!;

    TeamEditFormationController formationController = null!;
    /// <summary>
    /// The ids as they were on entry. It has to be a copy, because the row is edited in place and
    /// IsChanged would otherwise compare it with itself.
    /// </summary>
    List<long> userCharacterCardIds = [];

    public UserTeamMember CurrentTeamMember => detailFrameController.CurrentUserTeamMember;
    public List<UserTeamMember> CurrentTeamMemberList => formationController.TopController.CurrentTeamMemberList;
    public Slot selectSnapFrameType => detailFrameController.SelectSnapFrameType;

    bool IsTeam1Leader => CurrentTeamMember is { TeamNo: 1, MemberNo: 1 };

    public void Initialize(TeamEditFormationController formationController, Frame selectFrameType, Slot selectSnapFrameType)
    {
        this.formationController = formationController;
        // Frames count from 0 and MemberNo from 1, so frame 3 is the row with MemberNo 4. That row
        // must be in the team's list, as its ids are read without a check, while the leader's may
        // be missing.
        var (member, leader) = (CurrentTeamMemberList.Find(row => row.MemberNo == (int)selectFrameType + 1)!, CurrentTeamMemberList.Find(row => row.MemberNo == 1));
        userCharacterCardIds = [.. member.UserCharacterCardIds];
        detailFrameController.frame.Play(TeamRole.All[(int)selectFrameType]);
        detailFrameController.OnSelectedSnapFrameHandler = _ => UpdateUseObject();
        detailFrameController.Initialize(member, leader, selectFrameType, selectSnapFrameType);
        detailFrameController.SetDisplay();
        // Comes last, because the list's marks read the row and the place from
        // detailFrameController.
        Initialize(TeamEditConst.Category.TeamEditFormation);
    }

    void UpdateUseObject() => snapListController.Refresh();

    void UpdateDisplay()
    {
        detailFrameController.UpdateDisplay();
        UpdateUseObject();
    }

    public override void SelectedSnapHandler(SnapIconController icon)
    {
        // Frees the card in whichever row of the team holds it before it is written here.
        // Otherwise one card would stand in two members' rows.
        formationController.TopController.StealCheck(icon.UserCharacterCard!);
        // Helpers belong to their main card.
        if (selectSnapFrameType == Slot.Main) detailFrameController.Remove(true, true);
        detailFrameController.SetSnapData(icon.UserCharacterCard!);
        UpdateDisplay();
    }

    public void OnClickRemoveButton()
    {
        var isMain = selectSnapFrameType == Slot.Main;
        if (isMain && IsTeam1Leader)
        {
            Overlay.Popup.OpenSimpleError(TeamEditConst.TITLE_ERROR_CONFIRM, TeamEditConst.ERROR_REMOVE_TEAM1_LEADER);
            return;
        }
        // With the main card the whole frame is emptied, while a helper goes alone.
        detailFrameController.Remove(isMain, false);
        UpdateDisplay();
    }

    public void OnClickAllRemove() => Overlay.Popup.OpenConfirm(TeamEditConst.TITLE_ALL_REMOVE, TeamEditConst.MESSAGE_ALL_REMOVE).OnOkEvent.Add(() =>
    {
        // The first team's leader keeps her main card and loses just the helpers.
        detailFrameController.Remove(true, IsTeam1Leader);
        UpdateDisplay();
    });

    public void OnClickAuto()
    {
        var popup = Overlay.Popup.Open<TeamEditFormationAutoPopupWindow>(TeamEditFormationAutoPopupWindow.Template);
        popup.OnDecisionEvent.Add(() =>
        {
            AutoSetting(popup);
            popup.Close();
        });
    }

    /// <summary>The best cards that no other frame of the team has.</summary>
    void AutoSetting(TeamEditFormationAutoPopupWindow autoController)
    {
        var others = CurrentTeamMemberList.FindAll(member => member.MemberNo != CurrentTeamMember.MemberNo);
        // This frame's own cards stay among the candidates. Only those of the other members are
        // out.
        var candidates = ApplicationComponentManager.Get<UserCharacterCards>().FindAll().FindAll(card => !others.Exists(member => member.UserCharacterCardIds.Contains(card.Id)));
        if (autoController.IsOnContentToggle(ContentType.All))
        {
            var heroines = others.Select(member => member.MainUserCharacterCard).Where(main => main.IsDefined).Select(main => main.Get().CharacterId).ToHashSet();
            var best = TeamEditFormationTopController.AutoSort(autoController, candidates, new None<UserCharacterCard>()).Find(card => !heroines.Contains(card.CharacterId));
            // With no heroine left who isn't already another member's main, the frame stays as it
            // was, helpers included.
            if (best == null) return;
            detailFrameController.Remove(true, false);
            detailFrameController.SetSnapData(best, Slot.Main, true);
        }
        CurrentTeamMember.MainUserCharacterCard.Each(main =>
        {
            // Sorted anew, now with the main card's weapon in the score. The main card is itself a
            // candidate and has to be left out. If A and B help and B now ranks first, B moves to
            // Sub1 and clears Sub2, then A fills Sub2.
            var subs = TeamEditFormationTopController.AutoSort(autoController, candidates, CurrentTeamMember.MainUserCharacterCard).Where(card => card.Id != main.Id);
            foreach (var (i, card) in subs.Take(main.UserCharacter.SubSlot).Index()) detailFrameController.SetSnapData(card, Slot.Sub1 + i, false);
        });
        UpdateDisplay();
    }

    /// <summary>Changes of other frames count only together with one of this frame.</summary>
    public bool IsChanged() => !userCharacterCardIds.SequenceEqual(CurrentTeamMember.UserCharacterCardIds);

    public void OnClickBack() => formationController.SnapSelectToTop();

    public new static readonly Template Template = Ui.Template<TeamEditFormationSnapSelectController>("TeamEditFormationSnapSelect", Canvas.Width, 1920, (picker, ui) =>
    {
        ui.Cover();
        // Built in the leader's role. Initialize plays the role of the frame that is really
        // edited.
        picker.detailFrameController = TeamEditFormationDetailFrameController.For(TeamRole.Leader).Instantiate(ui.Transform).GetComponent<TeamEditFormationDetailFrameController>()!.At(28, 182);
        var list = picker.AddList<TeamEditFormationSnapListController>(ui, 478, 196, SnapIconController.Sized(188, coverTakesTouches: true));
        list.snapSelectController = picker;
        list.scrollView.RemoveCell().Clicked.Wire(picker.OnClickRemoveButton);
        ui.ActionFooter().Back.Clicked.Wire(picker.OnClickBack);
        ui.Button(Look.Cancel.Medium, TeamEditConst.TITLE_ALL_REMOVE).Box(330, 1792, 330, 92).Named("RemoveAllButton").Clicked.Wire(picker.OnClickAllRemove);
        ui.Button(Look.Primary.Medium, Icon.Star, "おまかせ").Box(688, 1792, 360, 92).Named("AutoButton").Clicked.Wire(picker.OnClickAuto);
    });
}
