using System.Collections;
using Engine;
using Show = Tessin.TeamEditFormationDetailFrameController.ShowType;

namespace Tessin;

/// <summary>The player's teams on any screen that edits, chooses or shows them. Holds their rows while they are on view.</summary>
public sealed class TeamEditFormationController : VeskaBehaviour
{
    internal Template topTemplate = TeamEditFormationTopController.EditTemplate;

    readonly UserOptions userOptions = ApplicationComponentManager.Get<UserOptions>();
    TeamEditFormationTopController? topController;
    TeamEditFormationSnapSelectController? snapSelectController;
    List<UserTeamMember>? userTeamMemberList;
    TeamEditService teamEditService = null!;

    /// <summary>The cards of a frame are about to be chosen on a view of their own.</summary>
    public Action? OnGoToSnapSelectHandler { get; set; }
    /// <summary>The cards of the shown team have been saved.</summary>
    public Action? OnReturnFromSnapSelectHandler { get; set; }
    public TeamEditFormationTopController TopController => topController!;

    /// <summary>Of all teams.</summary>
    public List<UserTeamMember> UserTeamMemberList
    {
        get => userTeamMemberList ??= ApplicationComponentManager.Get<UserTeamMembers>().FindAll();
        set => userTeamMemberList = value;
    }

    /// <summary>To be run before anything else.</summary>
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

    /// <summary>-1: the team that was chosen last.</summary>
    public void Initialize(int selectTeamNo, TeamEditFormationDetailFrameController.Mode mode)
    {
        TopController.Initialize(this, selectTeamNo == -1 ? LoadSelectTeamNo() : selectTeamNo, mode);
        if (mode == TeamEditFormationDetailFrameController.Mode.Edit) TopController.OnSelectedSnapFrameHandler = SelectedSnapFrameHandler;
    }

    /// <summary>Another player's member stands in for the supporter.</summary>
    public void SetOtherUser(OtherUser? otherUser) => TopController.SetOtherUser(otherUser);

    public void ShowTop(bool isFadeIn)
    {
        ShowSnapSelect(false);
        TopController.SetDisplay(isFadeIn);
    }

    public void Hide()
    {
        ShowSnapSelect(false);
        TopController.SceneObject.Active = false;
        userTeamMemberList = null;
    }

    void ShowSnapSelect(bool isShown)
    {
        // The second of two taps would put a card into the team, or send it out.
        Taps.Change(Taps.Glance);
        TopController.SceneObject.Active = !isShown;
        if (snapSelectController != null) snapSelectController.SceneObject.Active = isShown;
    }

    // The cards of one frame

    public void SelectedSnapFrameHandler(TeamEditConst.FrameType frameType, TeamEditConst.SnapFrameType snapFrameType)
    {
        Overlay.Layout.SetOff();
        OnGoToSnapSelectHandler?.Invoke();
        snapSelectController ??= TeamEditFormationSnapSelectController.Template.Instantiate(Transform).GetComponent<TeamEditFormationSnapSelectController>()!;
        ShowSnapSelect(true);
        snapSelectController.Initialize(this, frameType, snapFrameType);
    }

    /// <summary>The way back. A changed team is saved first.</summary>
    public void SnapSelectToTop()
    {
        if (snapSelectController!.IsChanged())
        {
            ExecEditAPI();
            return;
        }
        // A card that was only tried is still where it was before, with those that helped it.
        userTeamMemberList = null;
        OnReturnFromSnapSelectHandler?.Invoke();
    }

    public void ChangeShowType(Show showType) => TopController.ChangeShowType(showType);

    /// <summary>Sends the shown team, and remembers it as the chosen one.</summary>
    public void ExecEditAPI() => teamEditService.Edit(TopController.CurrentTeamMemberList, () =>
    {
        // An error has led to the title meanwhile.
        if (IsDestroyed) return;
        SaveSelectTeamNo(TopController.currentTeamNo);
        OnReturnFromSnapSelectHandler?.Invoke();
    });

    // The shown team

    public int GetSelectedTeamNo() => TopController.currentTeamNo;
    public UserTeamMember? GetSelectTeamLeader() => Find(1);
    public UserTeamMember? GetSelectTeamSupporter() => Find(4);
    UserTeamMember? Find(int memberNo) => GetUserTeamMemberList(GetSelectedTeamNo()).Find(member => member.MemberNo == memberNo);

    /// <summary>Without a leader a team can't go anywhere.</summary>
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
