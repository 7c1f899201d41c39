/*
 * Switches between the three views of the league and sends the player away when no season is
 * running. Initialize connects the views' handlers to ChangeState, opens the first view and starts
 * ClosePopupRoutine, which runs beside them. ChangeState activates one view and then has it
 * filled. The chosen team number is the state they share: the team view changes it, the rival view
 * shows it, and it is saved for the next visit.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Three views that take turns: the standing, the rivals, the player's teams. It also watches the season's end.</summary>
public sealed class PVPUIController : VeskaBehaviour
{
    public enum State { Top, RivalSelect, TeamSelect }

    internal PVPTopController pvpTopController = null!;
    internal PVPRivalSelectController pvpRivalSelectController = null!;
    internal PVPTeamSelectController pvpTeamSelectController = null!;
    internal Template rewardPopup = null!;

    /// <summary>
    /// Held here and in Memory under one key; both are written together when a team is chosen.
    /// </summary>
    int selectTeamNo;

    public State CurrentState { get; private set; }

    public void Initialize()
    {
        // Team 1 is taken if none has been chosen yet.
        selectTeamNo = Memory.Load<int>(Keys.PVP.SELECTED_TEAM_NO).GetOrElse(1);
        pvpTopController.Initialize();
        pvpTopController.OnTapRivalSelectHandler = () => ChangeState(State.RivalSelect);
        pvpRivalSelectController.Initialize();
        pvpRivalSelectController.OnTapGoToBackHandler = () => ChangeState(State.Top);
        pvpRivalSelectController.OnTapTeamEditHandler = () => ChangeState(State.TeamSelect);
        // Coming back counts as a return, so the rivals are kept. From the first view the step is
        // taken without this flag and asks for new ones.
        pvpTeamSelectController.OnTapGoToBackHandler = () => ChangeState(State.RivalSelect, isBack: true);
        pvpTeamSelectController.OnTapDecisionHandler = teamNo =>
        {
            Memory.Save(Keys.PVP.SELECTED_TEAM_NO, selectTeamNo = teamNo);
            ChangeState(State.RivalSelect, isBack: true);
        };
        // Comes after the handlers are set and the views initialized, because it fills the first
        // view at once.
        ChangeState(State.Top);
        StartTask(ClosePopupRoutine());
    }

    void ChangeState(State state, bool isBack = false)
    {
        CurrentState = state;
        // The three comparisons leave exactly one view active. This happens before the view is
        // filled below.
        pvpTopController.SceneObject.Active = state == State.Top;
        pvpRivalSelectController.SceneObject.Active = state == State.RivalSelect;
        pvpTeamSelectController.SceneObject.Active = state == State.TeamSelect;
        // Only the first view leaves room for header and footer.
        if (state == State.Top) Overlay.Layout.SetByScene(Screens.PVP);
        else Overlay.Layout.SetOff();
        switch (state)
        {
            case State.Top: pvpTopController.SetDisplay(); break;
            case State.RivalSelect: ShowRivalSelect(isBack); break;
            // The teams are loaded first, and the view is displayed only from the callback.
            case State.TeamSelect: pvpTeamSelectController.SetSelectTeamNo(selectTeamNo, () => pvpTeamSelectController.SetDisplay(false)); break;
        }
    }

    /// <summary>Whoever comes back from the teams finds the same rivals.</summary>
    void ShowRivalSelect(bool isBack)
    {
        // The own team comes first, since both calls below compare the rivals with its fight
        // power.
        pvpRivalSelectController.SetUserTeamMember(selectTeamNo);
        if (isBack) pvpRivalSelectController.UpdateRivalList();
        else pvpRivalSelectController.SetRivalList();
    }

    /// <summary>A promotion first; then it waits for the season's end.</summary>
    IEnumerator ClosePopupRoutine()
    {
        var result = Memory.PopLoad<PvpTransactionService.TransactionCommitResult>(Keys.PVP.LAST_COMMIT_RESULT);
        // Only a rise opens the popup: from class 5 to 6 it does, while an equal or lower class,
        // or no stored result, goes straight on.
        if (result.Exists(r => r.AfterUserPvpStatus.PvpClassRank > r.BeforeUserPvpStatus.PvpClassRank))
        {
            var isClosed = false;
            SceneComponentManager.Get<PVPService>().OpenRewardPopup(result.Get(), rewardPopup, () => isClosed = true);
            while (!isClosed) yield return Wait.EndOfFrame;
        }
        // Looked up only after the promotion has been closed, so the notice of a missing season
        // does not cover it.
        var season = SceneComponentManager.Get<PvpEvents>().Load();
        if (!season.IsDefined)
        {
            Leave(Overlay.Popup.OpenSimple("未開催", "開催していません。\nクエストトップに戻ります。"));
            yield break;
        }
        // Waits in whichever view is open; the season's end is noticed there too.
        yield return Wait.Until(() => GameManager.Now >= season.Get().CloseTime);
        Leave(Overlay.Popup.OpenSimpleError("開催期間終了", "開催期間が終了しました。\nクエストトップに戻ります。"));
    }

    /// <summary>
    /// The scene changes when the popup is closed, not when it opens, so the player can read the
    /// reason first.
    /// </summary>
    void Leave(OverlayPopupWindow popup) => popup.OnCloseEvent.Add(() => GoTo(Screens.QuestTop, LoadType.Simple));
}
