/*
 * Lets the player pick an opponent and leads from the tap to the battle. Initialize must come
 * first, as it fetches the service and creates the filler for the list; then SetUserTeamMember
 * builds the player's own cell, and only after it may SetRivalList or UpdateRivalList run, because
 * both compare the rivals with that cell's fight power. A tap on a rival passes the checks for
 * leader and ticket, then a confirmation, and ends in StartPvp. The way back and the team edit are
 * left to handlers set from outside.
 */
using System.Collections;
using Engine;
using Target = Tessin.KPITrackTarget.Target.PVP;

namespace Tessin;

/// <summary>The rivals whom the server has found, below the player's own team. A tap on one of them is a challenge.</summary>
public sealed class PVPRivalSelectController : VeskaBehaviour
{
    internal Transform userTeamParent = null!, rivalListParent = null!;
    internal ArenaTicketController arenaTicketController = null!;
    internal SceneInfoController sceneInfo = null!;

    /// <summary>
    /// The cells of the current list, kept so that another team of the player's can be compared
    /// with them without a new request.
    /// </summary>
    readonly List<PVPTeamMemberCellController> rivalTeamMemberCellControllers = [];
    PVPService pvpService = null!;
    UserPvpStatus userPvpStatus = null!;
    PVPTeamMemberCellController userTeamMenberCellController = null!;
    CellFiller rivals = null!;
    /// <summary>
    /// The latest run that builds the list, kept so that a newer one can stop it.
    /// </summary>
    FrameTask? building;

    [Unsaved] public Action OnTapGoToBackHandler { get; set; } = () => { };
    [Unsaved] public Action OnTapTeamEditHandler { get; set; } = () => { };

    public void Initialize()
    {
        sceneInfo.UrlKey = HelpService.Scenes.UrlKey.PvPTargetSelect;
        (pvpService, rivals) = (SceneComponentManager.Get<PVPService>(), new(this, rivalListParent));
        arenaTicketController.Initialize();
    }

    /// <summary>
    /// Looks the handler up at the moment of the tap, so the button can be wired while the scene is
    /// built, before the handler has been set.
    /// </summary>
    public void GoToBack() => OnTapGoToBackHandler();

    /// <summary>
    /// Rebuilds the player's cell from the stored standing and team. It throws if no standing is
    /// stored, so that must have been loaded before this view is shown.
    /// </summary>
    public void SetUserTeamMember(int teamNo)
    {
        DestroyChilds(userTeamParent);
        userPvpStatus = ApplicationComponentManager.Get<UserPvpStatuses>().Load().GetOrException();
        var members = ApplicationComponentManager.Get<UserTeamMembers>().FindByTeamNo(teamNo);
        userTeamMenberCellController = Make(PVPTeamMemberCellController.User, userTeamParent, PVPTeamMemberCellController.Type.User);
        userTeamMenberCellController.OnTapTeamButtonHandler = _ => OnTapTeamEditHandler();
        userTeamMenberCellController.SetDisplay(members);
        userTeamMenberCellController.SetFightPower(members);
        Tell(userTeamMenberCellController, UserDataManager.Instance.CurrentUser.GetNickname(), userPvpStatus.PvpRankingOrder, userPvpStatus.PvpPoint);
        arenaTicketController.UpdateDisplay();
    }

    /// <summary>
    /// The type is set before any team is displayed, because the cell consults it when it decides
    /// how its card icons react to a tap.
    /// </summary>
    static PVPTeamMemberCellController Make(Template template, Transform parent, PVPTeamMemberCellController.Type type)
    {
        var cell = template.Instantiate(parent).GetComponent<PVPTeamMemberCellController>()!;
        cell.Initialize(type);
        return cell;
    }

    static void Tell(PVPTeamMemberCellController cell, string name, long order, long point)
    {
        cell.SetUserName(name);
        cell.SetRanking(order);
        cell.SetPoint(point);
    }

    public void SetRivalList()
    {
        // Two runs at once would both add cells to the same parent. The answer of a stopped run
        // goes into that run's own variable and so does not reach the new list.
        building?.Stop();
        building = StartTask(CreateRivalListRoutine());
    }

    IEnumerator CreateRivalListRoutine()
    {
        rivals.Clear();
        rivalTeamMemberCellControllers.Clear();
        List<RivalUser>? found = null;
        pvpService.GetRivals(answer => found = answer);
        while (found == null) yield return Wait.EndOfFrame;
        yield return rivals.Fill(found, 1, rival =>
        {
            var cell = Make(PVPTeamMemberCellController.Rival, rivalListParent, PVPTeamMemberCellController.Type.Rival);
            (cell.OnTapCellButtonHandler, cell.OnTapTeamButtonHandler) = (OnTapRivalCellButtonHandler, ShowTeamView);
            cell.SetDisplay(rival);
            // The player's power is read as the cell is made, not when the rivals were requested,
            // so cells made after a change of team already compare with the new one.
            cell.SetFightPower(rival.UserTeamMembers, userTeamMenberCellController.FightPower);
            // For a rival the points are what a victory brings; the player's own cell shows the
            // total collected so far.
            Tell(cell, rival.Nickname, rival.PvpRankingOrder, rival.WinningPvpPoint);
            rivalTeamMemberCellControllers.Add(cell);
        });
    }

    /// <summary>The same rivals beside another team of the player's.</summary>
    public void UpdateRivalList()
    {
        // Only the marking of the power is renewed. The rivals, their order and their numbers stay
        // as they are.
        foreach (var cell in rivalTeamMemberCellControllers) cell.SetFightPowerColor(userTeamMenberCellController.FightPower);
    }

    static void ShowTeamView(PVPTeamMemberCellController cell)
    {
        var popup = Overlay.Popup.Open<UserTeamMemberViewWindow>(UserTeamMemberViewWindow.Template);
        popup.SetUserTeamMembers(cell.UserTeamMembers);
        popup.SetUserName(cell.GetUserName());
        popup.SetRankingText(cell.GetRankingText());
        popup.SetDisplay();
    }

    void OnTapRivalCellButtonHandler(PVPTeamMemberCellController cell)
    {
        // A team can fight only if its member number 1 has a card; other filled places do not make
        // up for it.
        if (!userTeamMenberCellController.UserTeamMembers.Exists(member => member.MemberNo == 1 && member.MainUserCharacterCard.IsDefined))
        {
            TeamViewController.RefuseWithoutLeader();
            return;
        }
        if (UserDataManager.Instance.CurrentUser.ArenaTicket != 0)
        {
            var popup = Overlay.Popup.Open<PVPStartConfirmPopupWindow>(PVPStartConfirmPopupWindow.Template);
            popup.OnCancelEvent.Add(popup.Close);
            // The popup is closed before the battle is requested, so it does not lie over the
            // notice that a refusal opens.
            popup.OnOkEvent.Add(() =>
            {
                popup.Close();
                StartPvp(cell.RivalUser!);
            });
            return;
        }
        // When this popup is cancelled, the ticket count is shown anew, and if there is a ticket
        // by then the tap is repeated from the start, confirmation included. The view or the cell
        // may be gone by that time, hence both checks.
        Overlay.Popup.OpenArenaTicketRecover().OnCancelEvent.Add(() =>
        {
            if (IsDestroyed) return;
            arenaTicketController.UpdateDisplay();
            if (UserDataManager.Instance.CurrentUser.ArenaTicket > 0 && !cell.IsDestroyed) OnTapRivalCellButtonHandler(cell);
        });
    }

    /// <summary>
    /// Sends the team now on display, the points from the standing read with it, and the rival. The
    /// first callback leads into the battle; the second tells that the league match is over and
    /// leaves for the quests once OK is tapped.
    /// </summary>
    void StartPvp(RivalUser rival) => ApplicationComponentManager.Get<PvpTransactionService>().Start(new(userTeamMenberCellController.UserTeamMembers, userPvpStatus.PvpPoint, rival), () =>
    {
        KPIManager.Instance.SendEvent(Target.StartPVP);
        // Lets the opening of this view be reported again after the battle. Until then OnEnable
        // finds the key and stays silent, however often the views are switched.
        Memory.Delete(Keys.KPI.SHOW_PVP_RIVAL_TEAM);
        GoTo(Screens.Battle);
    }, () => Overlay.Popup.OpenSimple("確認", "この店舗対抗戦は終了しています。").OnOkEvent.Add(() =>
    {
        pvpService.DeleteGetUserPVP();
        GoTo(Screens.QuestTop);
    }));

    /// <summary>Told once for each visit.</summary>
    protected override void OnEnable()
    {
        if (Memory.Exists(Keys.KPI.SHOW_PVP_RIVAL_TEAM)) return;
        KPIManager.Instance.SendEvent(Target.OpenPVPRivalSelect);
        Memory.Save(Keys.KPI.SHOW_PVP_RIVAL_TEAM, true);
    }
}

/// <summary>Asks once more before a ticket is used.</summary>
public sealed class PVPStartConfirmPopupWindow : OkCancelPopupWindow
{
    internal ArenaTicketController arenaTicketController = null!;

    public override void Initialize()
    {
        base.Initialize();
        // The ticket display was put into its field by the template below, so it is there before
        // the popup is initialized.
        arenaTicketController.Initialize();
    }

    public static readonly Template Template = PopupFrames.Template<PVPStartConfirmPopupWindow>("PvpStartConfirmPopup", (popup, page) =>
    {
        page.PopupPage("対戦確認");
        page.PopupMessage("バトルチケットを1枚使って\n対戦をはじめますか？");
        popup.arenaTicketController = ArenaTicketController.Build(page.Well(34).Sized(360, 100).Row().At(Anchor.Center), 74);
        page.OkCancelButtons(popup);
    });
}
