/*
 * Lists who may come along: the team's own supporter above, other players' members below. The
 * owner calls Initialize, then SetUserSupporterFrame, sets the click handlers and calls Show,
 * which plays two movements and then asks the server for helpers. The answer arrives through the
 * helpers field, which the listing coroutine waits on before it makes one cell for each helper.
 * Refreshing goes the same way without the movements. A chosen cell is only reported through the
 * handlers; changing the view is left to the owner.
 */
using System.Collections;
using Engine;
using Mode = Tessin.TeamEditFormationDetailFrameController.Mode;
using ShowType = Tessin.TeamEditFormationDetailFrameController.ShowType;

namespace Tessin;

/// <summary>Who comes along: the team's own supporter, or a member of another player's team.</summary>
public sealed class QuestSupporterSelectController : VeskaBehaviour
{
    internal Transform supportFrameCellParent = null!, otherUserCellParent = null!;
    internal Template supportFrameCell = null!, otherUserCell = null!;
    internal Animator supportFrameAnimator = null!, fadeInAnimator = null!;
    internal Button returnButton = null!;
    internal SceneObject nothingObject = null!;

    /// <summary>
    /// The cells of the present list, kept so that OnClickChangeType can reach those already made.
    /// Emptied whenever a new list begins.
    /// </summary>
    readonly List<QuestOtherUserCellController> helperControllers = [];
    /// <summary>
    /// Tells the newest helper request from older ones, so that a late answer cannot overwrite a
    /// newer one.
    /// </summary>
    readonly LastAsked question;

    CellFiller filler = null!;
    /// <summary>
    /// The running list coroutine, kept so that a refresh can stop it.
    /// </summary>
    FrameTask? listing;
    int selectTeamNo;
    /// <summary>Null until the server has answered.</summary>
    List<OtherUser>? helpers;
    /// <summary>
    /// Remembered here because cells made after a switch must start with the same view as the
    /// others.
    /// </summary>
    ShowType currentShowType;

    public QuestSupporterSelectController() => question = new(this);

    [Unsaved] public Action? OnClickReturnHandler { get; set; }
    [Unsaved] public Action? OnClickUserHandler { get; set; }
    [Unsaved] public Action<QuestOtherUserCellController>? OnClickOtherUserHandler { get; set; }
    /// <summary>For guides: every cell stands.</summary>
    [Unsaved] public Action? OnHelperLoadedHandler { get; set; }

    public Button ReturnButton => returnButton;
    public TeamEditFormationDetailFrameController SupporterFrameController { get; private set; } = null!;
    public IReadOnlyList<QuestOtherUserCellController> HelperControllers => helperControllers;

    public void Initialize()
    {
        // Made on the first call and kept, since Initialize runs each time this view is entered.
        // The old supporter frame has to go, as SetUserSupporterFrame instantiates another one
        // each time.
        filler ??= new(this, otherUserCellParent);
        DestroyChilds(supportFrameCellParent);
        helperControllers.Clear();
    }

    public void SetUserSupporterFrame(int selectTeamNo, UserTeamMember? userSupporter, UserTeamMember? leaderMember, ShowType showType)
    {
        (this.selectTeamNo, currentShowType) = (selectTeamNo, showType);
        var frame = SupporterFrameController = supportFrameCell.Instantiate(supportFrameCellParent).GetComponent<TeamEditFormationDetailFrameController>()!;
        // A team without a supporter still gets a frame, with a blank member in place 4, the one
        // GoToBattle fills at index 3 when a helper comes along.
        frame.Initialize(userSupporter ?? new() { TeamNo = selectTeamNo, MemberNo = 4 }, leaderMember, TeamEditConst.FrameType.Supporter, TeamEditConst.SnapFrameType.NonSelected);
        frame.SetMode(Mode.Select);
        frame.SetDisplay();
        frame.ChangeShowType(showType);
        frame.OnClickPlateHandler = frame.OnSelectedSnapFrameHandler = OnClickUserSupporterPlateHandler;
    }

    public void Show()
    {
        SceneObject.Active = true;
        SetDisplay();
    }

    public void Hide() => SceneObject.Active = false;

    public void SetDisplay() => StartTask(DisplayCoroutine());

    /// <summary>
    /// Clears the old cells and the empty notice, then plays the two movements one after the other.
    /// The helpers are asked for only when both have ended, so no cells are added while things
    /// still move.
    /// </summary>
    IEnumerator DisplayCoroutine()
    {
        DestroyChilds(otherUserCellParent);
        nothingObject.Active = false;
        yield return Run(supportFrameAnimator, "Run");
        Log.Info("移動完了");
        yield return Run(fadeInAnimator, "FadeIn");
        Log.Info("演出終了");
        OnClickRefresh();
    }

    static IEnumerator Run(Animator animator, string trigger)
    {
        animator.SetTrigger(trigger);
        while (animator.NormalizedTime() < 1) yield return Wait.EndOfFrame;
    }

    /// <summary>Ends the list that is still being made.</summary>
    public void OnClickRefresh()
    {
        // Two of these coroutines at once would both add to helperControllers and to the same
        // parent.
        listing?.Stop();
        listing = StartTask(OtherUserListCreateCoroutine());
    }

    IEnumerator OtherUserListCreateCoroutine()
    {
        helperControllers.Clear();
        nothingObject.Active = false;
        yield return filler.Fill<OtherUser>([], 1, _ => { });
        // Sets helpers to null before it sends, so the loop below waits for the new answer and
        // does not take the former list.
        ExecHelpers();
        while (helpers == null) yield return Wait.EndOfFrame;
        Log.Info("リスト生成");
        yield return filler.Fill(helpers, 1, AddHelper);
        // Decided only after the filling, so the notice does not show while the list is still
        // being asked for or built.
        nothingObject.Active = helpers.Count == 0;
        OnHelperLoadedHandler?.Invoke();
    }

    void AddHelper(OtherUser helper)
    {
        var cell = otherUserCell.Instantiate(otherUserCellParent).GetComponent<QuestOtherUserCellController>()!;
        cell.Initialize(helper);
        cell.SetMode(Mode.Select);
        cell.SetDisplay();
        // The user may have switched the view while the list was being made, so each cell takes
        // the type that holds now.
        cell.ChangeShowType(currentShowType);
        cell.OnClickPlateHandler = OnClickOtherUserSupporterPlateHandler;
        helperControllers.Add(cell);
    }

    /// <summary>Who helps depends on the team.</summary>
    public void ExecHelpers()
    {
        Log.Info("ExecHelpers");
        helpers = null;
        // If two refreshes follow each other quickly and the first answer comes last, its isWanted
        // is false and helpers keeps the second answer.
        var isWanted = question.Ask();
        new QuestStageHelpersAPIRequest(ApplicationComponentManager.Get<UserTeamMembers>().FindByTeamNo(selectTeamNo))
        {
            OnSuccess = (_, answer) =>
            {
                if (!isWanted()) return;
                Log.Info("success");
                Log.Info(answer.helpers is { } list ? $"helpers.Count={list.Count}" : "(helpers == null)");
                // An answer without a list becomes an empty one. Null would keep the coroutine
                // waiting, while an empty list ends the wait and brings up the notice.
                helpers = answer.helpers ?? [];
            },
        }.Send(true);
    }

    public void OnReturnButton() => OnClickReturnHandler?.Invoke();

    public void OnClickChangeType()
    {
        // Switches between two types: SubMember turns into MainSkill, and anything else turns into
        // SubMember. The own frame and the cells made so far follow at once.
        currentShowType = currentShowType == ShowType.SubMember ? ShowType.MainSkill : ShowType.SubMember;
        SupporterFrameController.ChangeShowType(currentShowType);
        foreach (var cell in helperControllers) cell.ChangeShowType(currentShowType);
    }

    public void OnClickUserSupporterPlateHandler(TeamEditFormationDetailFrameController selected)
    {
        Log.Info("OnClickUserSupporterPlateHandler");
        OnClickUserHandler?.Invoke();
    }

    public void OnClickOtherUserSupporterPlateHandler(QuestOtherUserCellController selected)
    {
        Log.Info($"OnClickOtherUserSupporterPlateHandler:{selected.OtherUser.Id}:{selected.OtherUser.Nickname}");
        OnClickOtherUserHandler?.Invoke(selected);
    }
}
