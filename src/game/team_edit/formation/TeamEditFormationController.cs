using System.Collections;
using Engine;
using Show = Tessin.TeamEditFormationDetailFrameController.ShowType;

namespace Tessin;

/// The player's teams on any screen that edits, chooses or shows them. Holds their rows while they are on view.
public sealed class TeamEditFormationController : VeskaBehaviour
{
    internal Template topTemplate = TeamEditFormationTopController.EditTemplate;

    readonly UserOptions userOptions = ApplicationComponentManager.Get<UserOptions>();
    TeamEditFormationTopController? topController;
    List<UserTeamMember>? userTeamMemberList;
    TeamEditService teamEditService = null!;

    /// The cards of a frame are about to be chosen on a view of their own.
    public Action? OnGoToSnapSelectHandler { get; set; }
    /// The cards of the shown team have been saved.
    public Action? OnReturnFromSnapSelectHandler { get; set; }
    public TeamEditFormationTopController TopController => topController!;

    /// Of all teams.
    public List<UserTeamMember> UserTeamMemberList
    {
        get => userTeamMemberList ??= ApplicationComponentManager.Get<UserTeamMembers>().FindAll();
        set => userTeamMemberList = value;
    }

    /// To be run before anything else.
    public IEnumerator InitializeLoad(Action? callback = null)
    {
        teamEditService = SceneComponentManager.Get<TeamEditService>();
        userTeamMemberList = null;
        yield return Wait.EndOfFrame;
        if (topController == null)
        {
            var top = topTemplate.Instantiate(Transform);
            top.Active = false;
            topController = top.GetComponent<TeamEditFormationTopController>();
            yield return Wait.EndOfFrame;
        }
        callback?.Invoke();
    }

    /// -1: the team that was chosen last.
    public void Initialize(int selectTeamNo, TeamEditFormationDetailFrameController.Mode mode) => TopController.Initialize(this, selectTeamNo == -1 ? LoadSelectTeamNo() : selectTeamNo, mode);

    /// Another player's member stands in for the supporter.
    public void SetOtherUser(OtherUser? otherUser) => TopController.SetOtherUser(otherUser);

    public void ShowTop(bool isFadeIn)
    {
        TopController.SceneObject.Active = true;
        TopController.SetDisplay(isFadeIn);
    }

    public void Hide()
    {
        TopController.SceneObject.Active = false;
        userTeamMemberList = null;
    }

    public void ChangeShowType(Show showType) => TopController.ChangeShowType(showType);

    /// Sends the shown team, and remembers it as the chosen one.
    public void ExecEditAPI() => teamEditService.Edit(TopController.CurrentTeamMemberList, () =>
    {
        SaveSelectTeamNo(TopController.currentTeamNo);
        OnReturnFromSnapSelectHandler?.Invoke();
    });

    /// Copies the cards of an edited row.
    public void UpdateTeamMember(int targetTeamNo, UserTeamMember teamMember)
    {
        var held = UserTeamMemberList.Find(member => member.TeamNo == targetTeamNo && member.MemberNo == teamMember.MemberNo);
        if (held == null) UserTeamMemberList.Add(teamMember);
        else
            for (var i = 0; i < (int)TeamEditConst.SnapFrameType.Max; i++) held.SetUserCharacterCardId(i, teamMember.UserCharacterCardIds[i]);
    }

    // The shown team

    public int GetSelectedTeamNo() => TopController.currentTeamNo;
    public UserTeamMember? GetSelectTeamLeader() => Find(1);
    public UserTeamMember? GetSelectTeamSupporter() => Find(4);
    UserTeamMember? Find(int memberNo) => GetUserTeamMemberList(GetSelectedTeamNo()).Find(member => member.MemberNo == memberNo);

    /// Without a leader a team can't go anywhere.
    public bool IsSetTeamLeader()
    {
        var isSet = GetSelectTeamLeader() is { MainUserCharacterCard.IsDefined: true };
        // The screen that edits it may change the table meanwhile.
        if (!isSet && !TopController.SceneObject.Active) userTeamMemberList = null;
        return isSet;
    }

    public List<UserTeamMember> GetUserTeamMemberList(int teamNo) => UserTeamMemberList.FindAll(member => member.TeamNo == teamNo);

    public SceneObject GetSupporterFrameObject() => TopController.GetSupporterFrameObject();

    public int LoadSelectTeamNo() => Math.Max(1, userOptions.Get().selectTeamNo);
    public void SaveSelectTeamNo(int selectTeamNo) => userOptions.SaveSelectTeamNo(selectTeamNo);
}
