/*
 * Shows one other player in a list, with buttons that depend on the tab the list belongs to.
 * Initialize must come before SetDisplay, which reads the player and the tab to fill the labels
 * and pick the buttons. The cell sends no request itself: a press goes to the handler its owner
 * has set, with the cell as argument, so that the owner can read the player, friendship or request
 * from it. Template lays out the widgets and wires their clicks to these methods.
 */
using Engine;
using Frame = Tessin.TeamEditConst.FrameType;
using Slot = Tessin.TeamEditConst.SnapFrameType;
using Tab = Tessin.FriendUIController.Tab;

namespace Tessin;

/// <summary>Another player with her strongest member, and what can be done about them.</summary>
public sealed class FriendOtherUserCellController : TeamEditFormationDetailFrameController
{
    internal Label nickNameText = null!, rankText = null!, loginTimeText = null!, greetText = null!, actionButtonText = null!;
    internal SceneObject actionButtonObject = null!, receivePetitionButtonObject = null!;

    Tab tab;

    [Unsaved] public Action<FriendOtherUserCellController>? OnClickActionHandler { get; set; }
    [Unsaved] public Action<FriendOtherUserCellController>? OnClickFriendApproveHandler { get; set; }
    [Unsaved] public Action<FriendOtherUserCellController>? OnClickFriendRefuseHandler { get; set; }

    [Unsaved] public OtherUser OtherUser { get; private set; } = null!;
    /// <summary>What the cell stands for on the tab of friends, and on the two of requests.</summary>
    [Unsaved] public UserFriend? UserFriend { get; set; }
    /// <summary>
    /// Filled in by FriendUIController once the cell is made, on the tabs of sent and received
    /// requests, and left null on the others. Cancelling, approving and refusing need it.
    /// </summary>
    [Unsaved] public UserFriendPetition? UserFriendPetition { get; set; }

    public void Initialize(OtherUser otherUser, Tab tab)
    {
        // Four arguments pick the overload of the base class, not this method again.
        Initialize(otherUser.UserTeamMember, null, Frame.Member1, Slot.NonSelected);
        (OtherUser, this.tab) = (otherUser, tab);
    }

    public override void SetDisplay()
    {
        base.SetDisplay();
        nickNameText.Text = OtherUser.Nickname;
        rankText.Text = $"{OtherUser.Rank}";
        loginTimeText.Text = OtherUser.GetLastAccessedTime();
        greetText.Text = OtherUser.GreetingMessage;
        (actionButtonObject.Active, receivePetitionButtonObject.Active) = (tab != Tab.ReceivedPetition, tab == Tab.ReceivedPetition);
        // Received requests keep the words they had, since the action button is hidden there and
        // the two answer buttons stand in its place.
        actionButtonText.Text = tab switch { Tab.Friend => "解除", Tab.SentPetition => "取消", Tab.NewPetition => "申請", _ => actionButtonText.Text };
    }

    public void OnClickActionButton()
    {
        // Without a handler the press is silent as well as idle.
        if (OnClickActionHandler == null) return;
        // Withdrawing a sent request has its own sound; ending a friendship and asking for one
        // share the other.
        if (tab != Tab.ReceivedPetition) AudioManager.Instance.PlaySE(tab == Tab.SentPetition ? SEKey.SE_common002 : SEKey.SE_common001);
        OnClickActionHandler(this);
    }

    public void OnClickFriendApprove() => OnClickFriendApproveHandler?.Invoke(this);
    public void OnClickFriendRefuse() => OnClickFriendRefuseHandler?.Invoke(this);

    public static readonly Template Template = Ui.Template<FriendOtherUserCellController>("FriendOtherUserCell", 1024, 388, (cell, ui) =>
    {
        var line = ui.Neighbour();
        cell.Drive(line.Frame);
        cell.nickNameText = line.Name;
        cell.rankText = line.Rank;
        cell.loginTimeText = line.LastSeen;
        cell.greetText = line.Greeting;
        var action = Button(line.Band, Look.Secondary, "申請", 24, 200, cell.OnClickActionButton);
        // Its handler knows which sound fits.
        action.GetComponent<ButtonSE>()!.Destroy();
        (cell.actionButtonObject, cell.actionButtonText) = (action.SceneObject, action.Words());
        var answers = line.Band.Area().Cover().Named("Answers");
        cell.receivePetitionButtonObject = answers.SceneObject;
        // Measured from the right edge, approve takes 24 to 174 and refuse starts at 186, which
        // leaves 12 between them. They lie over the place of the action button, so SetDisplay must
        // show one or the other.
        Button(answers, Look.Primary, "承認", 24, 150, cell.OnClickFriendApprove);
        Button(answers, Look.Cancel, "拒否", 186, 150, cell.OnClickFriendRefuse);
    });

    static Button Button(Widget band, ButtonLook look, string words, float x, float width, Action act)
    {
        var button = band.Button<SingleIntervalButton>(look.Small, words).Sized(width, 72).At(Anchor.TopRight, x, 18).Named(words);
        button.Clicked.Wire(act);
        return button;
    }
}
