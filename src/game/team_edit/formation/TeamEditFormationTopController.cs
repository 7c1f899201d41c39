/*
 * Shows the frames of one team and slides to its neighbours. After Initialize, and SetOtherUser if
 * wanted, SetDisplay fetches the rows of currentTeamNo and gives the frames theirs. These are the
 * very objects of the formation controller's table, so a change made here or in a frame is seen
 * there. Arrows and flicks run Switch, which changes currentTeamNo while the frames are out of
 * sight and calls SetDisplay again. AllRemove and StealCheck work on the rows alone and draw
 * nothing.
 */
using System.Collections;
using Engine;
using Frame = Tessin.TeamEditConst.FrameType;
using FrameMode = Tessin.TeamEditFormationDetailFrameController.Mode;
using Show = Tessin.TeamEditFormationDetailFrameController.ShowType;
using Slot = Tessin.TeamEditConst.SnapFrameType;

namespace Tessin;

/// <summary>One of the player's nine teams, with the way to the others.</summary>
public sealed partial class TeamEditFormationTopController : VeskaBehaviour
{
    static readonly TweenStyle leaving = EasingKind.InCubic, coming = EasingKind.OutCubic;

    internal TeamEditFormationDetailFrameController[] detailFrameControllers = [];
    internal Label teamNumText = null!;
    internal ImageFlickController imageFlickController = null!;
    internal SceneObject[] editModeShowObjects = [];
    internal Button? autoButton;
    /// <summary>Holds the frames and slides with them.</summary>
    internal CanvasGroup slide = null!;

    TeamEditFormationController formationController = null!;
    FrameMode mode;
    Show showType;
    OtherUser? otherUser;
    /// <summary>
    /// Set while a slide runs. Switch refuses another one for that time.
    /// </summary>
    FrameTask? teamSwitch;

    /// <summary>A place for a card has been chosen.</summary>
    public Action<Frame, Slot>? OnSelectedSnapFrameHandler { get; set; }
    public ImageFlickController ImageFlickController => imageFlickController;
    public Button? AutoButton => autoButton;
    public int currentTeamNo { get; set; }
    /// <summary>The shown team's rows; they are edited in place.</summary>
    public List<UserTeamMember> CurrentTeamMemberList { get; set; } = [];

    /// <summary>
    /// Draws nothing. It forgets the other user, so SetOtherUser has to come afterwards.
    /// </summary>
    public void Initialize(TeamEditFormationController formationController, int firstTeamNo, FrameMode mode)
    {
        this.formationController = formationController;
        currentTeamNo = firstTeamNo;
        this.mode = mode;
        otherUser = null;
        (imageFlickController.OnLeftFlickHandler, imageFlickController.OnRightFlickHandler) = (OnClickRight, OnClickLeft);
        foreach (var tool in editModeShowObjects) tool.Active = mode == FrameMode.Edit;
    }

    /// <summary>Another player's member takes the supporter's place.</summary>
    public void SetOtherUser(OtherUser? otherUser) => this.otherUser = otherUser;

    public void SetDisplay(bool isFadeIn)
    {
        if (isFadeIn) Motion.Rise(this);
        teamNumText.Text = $"チーム{currentTeamNo}";
        CurrentTeamMemberList = formationController.GetUserTeamMemberList(currentTeamNo);
        var leader = CurrentTeamMemberList.Find(member => member.MemberNo == 1);
        for (var i = 0; i < detailFrameControllers.Length; i++)
        {
            var frame = detailFrameControllers[i];
            // Frame i shows the row with MemberNo i + 1. A member without a row gets a fresh one,
            // which isn't added to CurrentTeamMemberList.
            var member = otherUser != null && i == (int)Frame.Supporter ? otherUser.UserTeamMember : CurrentTeamMemberList.Find(member => member.MemberNo == i + 1);
            frame.OnSelectedSnapFrameHandler = SelectedSnapFrameHandler;
            // Initialize sets the frame back to helpers and Edit, so view and mode follow it.
            // SetDisplay draws with both and comes last.
            frame.Initialize(member ?? new() { TeamNo = currentTeamNo, MemberNo = i + 1 }, leader, (Frame)i, Slot.NonSelected);
            frame.ChangeShowType(showType);
            frame.SetMode(mode);
            frame.SetDisplay();
        }
    }

    public void SelectedSnapFrameHandler(TeamEditFormationDetailFrameController selected) => OnSelectedSnapFrameHandler?.Invoke(selected.FrameType, selected.SelectSnapFrameType);

    /// <summary>
    /// Remembered here as well, because SetDisplay gives it to the frames again after a switch.
    /// OnClickChangeShowType adds 1 and starts over after Accessory, which therefore has to stay
    /// the last value.
    /// </summary>
    public void ChangeShowType(Show showType)
    {
        this.showType = showType;
        foreach (var frame in detailFrameControllers) frame.ChangeShowType(showType);
    }

    /// <summary>Helpers, skills and goods in turn.</summary>
    public void OnClickChangeShowType() => ChangeShowType(showType == Show.Accessory ? Show.SubMember : showType + 1);

    public SceneObject GetSupporterFrameObject() => detailFrameControllers[(int)Frame.Supporter].SceneObject;

    // From team to team

    public void OnClickLeft() => Switch(-1);
    /// <summary>
    /// Also answers a flick to the left, as the next team comes in from the right.
    /// </summary>
    public void OnClickRight() => Switch(1);

    void Switch(int way)
    {
        if (teamSwitch != null) return;
        teamSwitch = StartTask(Switching());

        IEnumerator Switching()
        {
            // To the right, with way 1, the frames leave towards -1 and the next ones come in from
            // 1. The rows are exchanged between the two slides, when no frame is in view.
            yield return Slide(0, -way, 0.18f, leaving);
            // Runs round. With nine teams, 9 to the right gives (8 + 1 + 9) % 9 + 1 = 1, and 1 to
            // the left gives (0 - 1 + 9) % 9 + 1 = 9. Without TeamMax in the sum the latter would
            // be -1 % 9, which is negative in C#.
            currentTeamNo = (currentTeamNo - 1 + way + TeamEditConst.TeamMax) % TeamEditConst.TeamMax + 1;
            SetDisplay(false);
            yield return Slide(way, 0, 0.22f, coming);
            teamSwitch = null;
        }
    }

    /// <summary>In screens' widths.</summary>
    IEnumerator Slide(int from, int to, float seconds, TweenStyle style)
    {
        var tween = Tween.Value(slide.SceneObject, from, to, seconds, at => slide.Shift = new(at * Canvas.Width, 0), null, style);
        while (tween.IsRunning) yield return Wait.NextFrame;
    }

    /// <summary>Hidden in the middle of a switch it would never end it.</summary>
    protected override void OnDisable()
    {
        // A teamSwitch left behind would make Switch refuse from then on, and a leftover Shift
        // would show the frames off their place.
        Tween.Stop(slide.SceneObject);
        (teamSwitch, slide.Shift) = (null, default);
    }

    // Cards out of the team

    public void OnClickAllRemove()
    {
        Overlay.Popup.OpenConfirm(TeamEditConst.TITLE_ALL_REMOVE, TeamEditConst.MESSAGE_ALL_REMOVE).OnOkEvent.Add(() =>
        {
            AllRemove(false, false);
            formationController.ExecEditAPI();
        });
    }

    /// <summary>The first team keeps its leader.</summary>
    public void AllRemove(bool isAuto, bool isSubOnly)
    {
        foreach (var member in CurrentTeamMemberList)
        {
            // isSubOnly counts only together with isAuto. The loop starts at 1 to spare the main
            // card and at 0 to clear it.
            var keepsMain = isAuto && isSubOnly || member is { TeamNo: 1, MemberNo: 1 };
            for (var i = keepsMain ? 1 : 0; i < (int)Slot.Max; i++) member.SetUserCharacterCardId(i, 0);
        }
    }

    /// <summary>Frees a card for another place in this team. Who loses her main card loses those that helped it.</summary>
    public void StealCheck(UserCharacterCard card)
    {
        foreach (var member in CurrentTeamMemberList)
        {
            // A row without the card gives -1 and passes both branches untouched. At 0 the whole
            // row is emptied, at 2 just that helper goes.
            var index = member.UserCharacterCardIds.IndexOf(card.Id);
            if (index == 0)
                for (var i = 0; i < (int)Slot.Max; i++) member.SetUserCharacterCardId(i, 0);
            else if (index > 0) member.SetUserCharacterCardId(index, 0);
        }
    }

    /// <summary>For the screen where teams are edited, with tools at its foot, and for those where one is chosen.</summary>
    public static readonly Template EditTemplate = Build(284, 384, 286, hasTools: true), SelectTemplate = Build(292, 404, 316, hasTools: false);

    static Template Build(float head, float frames, float pitch, bool hasTools) => Ui.Template<TeamEditFormationTopController>("TeamEditFormationTop", Canvas.Width, 1920, (top, ui) =>
    {
        ui.Cover();
        var flick = ui.Area().Cover(0, 180, 0, 190).Named("Flick");
        flick.TouchArea();
        top.imageFlickController = flick.SceneObject.AddComponent<ImageFlickController>();
        top.teamNumText = ui.NameBar("", 78).Box(140, head, 800, 78).Words();
        var (left, right) = (ui.RoundButton(Look.Secondary, Glyph.Left, 84).At(28, head - 2).Named("LeftButton"),
            ui.RoundButton(Look.Secondary, Glyph.Right, 84).At(968, head - 2).Named("RightButton"));
        left.Clicked.Wire(top.OnClickLeft);
        right.Clicked.Wire(top.OnClickRight);
        // Only this area slides. Name bar, arrows and tools hang on the screen itself and stay
        // put.
        var team = flick.Area().Cover().Named("Team");
        top.slide = team.SceneObject.AddComponent<CanvasGroup>();
        // The frames' height counts from the top of the screen, but their parent begins at 180,
        // hence the subtraction: for editing, the first three stand at 204, 490 and 776.
        top.detailFrameControllers = [.. TeamRole.All.Select((role, i) => TeamEditFormationDetailFrameController.For(role).Instantiate(team.Transform)
            .GetComponent<TeamEditFormationDetailFrameController>()!.At(28, frames - 180 + i * pitch))];
        // Whoever only looks at the chosen team stays there.
        if (!hasTools) top.editModeShowObjects = [left.SceneObject, right.SceneObject];
        // Without tools autoButton stays null, and so does AutoButton for whoever asks.
        if (!hasTools) return;
        var tools = ui.Area().Cover().Named("Tools");
        // The arrows aren't among these here, so they stay in view in any mode.
        top.editModeShowObjects = [tools.SceneObject];
        tools.ButtonShelf();
        tools.Button(Look.Cancel.Medium, TeamEditConst.TITLE_ALL_REMOVE).Box(32, 1616, 320, 92).Named("RemoveButton").Clicked.Wire(top.OnClickAllRemove);
        tools.Button(Look.Secondary.Medium, Glyph.Swap, "表示切替").Box(368, 1616, 270, 92).Named("ShowTypeButton").Clicked.Wire(top.OnClickChangeShowType);
        top.autoButton = tools.Button(Look.Primary.Medium, Icon.Star, "おまかせ").Box(654, 1616, 394, 92).Named("AutoButton");
        top.autoButton.Clicked.Wire(top.OnClickAuto);
    });
}
