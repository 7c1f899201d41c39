/*
 * Shows four members of another player's team in fixed frames, with the player's name and, if
 * given, a ranking or a quest result. The opener hands over the members with SetUserTeamMembers
 * and then calls SetDisplay, which fills the frames; setting the list alone draws nothing. The
 * ranking and the points stay hidden until their setter is called. The view button cycles
 * showType, which is kept here and passed to all frames alike.
 */
using Engine;
using static Tessin.TeamEditFormationDetailFrameController;

namespace Tessin;

/// <summary>Another player's team, only to look at. It covers the whole screen, and comes and goes at once.</summary>
public sealed class UserTeamMemberViewWindow : OverlayPopupWindow
{
    internal Template sceneInfo = null!;
    internal Transform sceneInfoParent = null!;
    internal Label userNameText = null!, rankingNumText = null!, completePointNumText = null!;
    internal SceneObject rankingAreaObject = null!, completePointAreaObject = null!;
    internal QuestStageCompleteRankIconController questStageCompleteRankIconController = null!;
    internal TeamEditFormationDetailFrameController[] detailFrameControllers = [];

    List<UserTeamMember> userTeamMemberList = [];
    /// <summary>
    /// Kept beside the frames so that SetDisplay can give them the view that was chosen before it
    /// ran.
    /// </summary>
    ShowType showType;

    public override void Initialize()
    {
        var info = sceneInfo.Instantiate(sceneInfoParent).GetComponent<SceneInfoController>()!;
        info.SetTitleText("チーム確認");
        // Decides which page the help button of the title opens.
        info.UrlKey = HelpService.Scenes.UrlKey.SupportSelect;
        rankingAreaObject.Active = completePointAreaObject.Active = false;
    }

    public override void Close()
    {
        // Finish follows directly, and only if MarkClosed returns true.
        if (MarkClosed()) Finish();
    }

    public void SetUserName(string userName) => userNameText.Text = userName;

    public void SetRankingText(string rankingText)
    {
        rankingAreaObject.Active = true;
        rankingNumText.Text = rankingText;
    }

    public void SetCompletedPointText(QuestStages.CompleteRank.Type completeRankType, long questPoint)
    {
        completePointAreaObject.Active = true;
        completePointNumText.Text = $"{questPoint}";
        questStageCompleteRankIconController.SetIcon(completeRankType);
    }

    public void SetUserTeamMembers(List<UserTeamMember> userTeamMemberList) => this.userTeamMemberList = userTeamMemberList;

    public void SetDisplay()
    {
        // Null when the list has no member with number 1; the frames are then given no leader.
        var leader = userTeamMemberList.Find(member => member.MemberNo == 1);
        for (var i = 0; i < detailFrameControllers.Length; i++)
        {
            var (frame, no) = (detailFrameControllers[i], i + 1);
            // Members are found by MemberNo, not by their place in the list: frame index 2 shows
            // member 3. A number that is missing gets an empty member carrying just that number,
            // so its frame is still set up. If a number occurs twice, the first one found is
            // shown.
            frame.Initialize(userTeamMemberList.Find(member => member.MemberNo == no) ?? new() { MemberNo = no }, leader, (TeamEditConst.FrameType)i, TeamEditConst.SnapFrameType.NonSelected);
            frame.ChangeShowType(showType);
            frame.SetMode(Mode.Confirm);
            frame.SetDisplay();
        }
    }

    public void ChangeShowType(ShowType showType)
    {
        this.showType = showType;
        foreach (var frame in detailFrameControllers) frame.ChangeShowType(showType);
    }

    /// <summary>
    /// Steps to the next view and returns from Accessory to SubMember. This needs the values from
    /// SubMember to Accessory to follow each other without gaps; a view added after Accessory would
    /// not be reached.
    /// </summary>
    public void OnTapChangeView() => ChangeShowType(showType == ShowType.Accessory ? ShowType.SubMember : showType + 1);
    public void OnTapBack() => Close();

    public static readonly Template Template = Ui.Template<UserTeamMemberViewWindow>("UserTeamMemberView", 1080, 1920, (window, page) =>
    {
        page.Cover();
        page.Wall();
        page.Awning();
        (window.sceneInfo, window.sceneInfoParent) = (SceneInfoController.HighTemplate, page.Area().Cover().Transform);
        var player = page.Panel().Box(28, 184, 1024, 150).Named("Player");
        player.Icon(Icon.Girl, 104).At(Anchor.Left, 26);
        window.userNameText = player.Text(Look.Heading).Plain().Aligned(Anchor.Left).Box(150, 18, 420, 60);
        player.Text(Look.Note, "店長さんのチーム").Aligned(Anchor.Left).Box(152, 84, 420, 40);
        var ranking = player.Row(8, Anchor.Right).At(Anchor.Right, 34).Named("Ranking");
        ranking.Icon(Icon.Crown, 84);
        (window.rankingNumText, window.rankingAreaObject) = (ranking.Text(Look.BigNumber), ranking.SceneObject);
        // Takes the same place as the ranking row, so the two would overlap if an opener filled
        // both.
        var points = player.Row(16, Anchor.Right).At(Anchor.Right, 34).Named("CompletePoint");
        (window.completePointNumText, window.completePointAreaObject) = (points.Text(Look.BigNumber, "0"), points.SceneObject);
        window.questStageCompleteRankIconController = QuestStageCompleteRankIconController.Build(points, 84);
        // The order here fixes who stands where: SetDisplay turns the index into MemberNo and
        // frame type, so the leader's frame has to be first.
        window.detailFrameControllers = [.. ((TeamRole[])[TeamRole.Leader, TeamRole.Member, TeamRole.Member, TeamRole.Supporter]).Select((role, i) =>
        {
            var frame = page.TeamFrame(role);
            // Each frame lies 316 below the one before, at 372, 688, 1004 and 1320.
            frame.Root.At(28, 372 + i * 316);
            var controller = frame.Root.SceneObject.AddComponent<TeamEditFormationDetailFrameController>();
            controller.Drive(frame);
            return controller;
        })];
        page.ActionFooter().Back.Clicked.Wire(window.OnTapBack);
        page.Button(Look.Secondary.Medium, Glyph.Swap, "表示切替").Sized(360, 92).At(Anchor.BottomRight, 32, 36).Named("ChangeViewButton").Clicked.Wire(window.OnTapChangeView);
    });
}
