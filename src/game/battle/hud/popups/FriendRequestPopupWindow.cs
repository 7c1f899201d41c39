/*
 * Asks the player whether to send a friend request to the one who lent a member, or tells why none
 * can be sent. Initialize has to run before SetDisplay, which reads the three values it stores and
 * fills the page that Template has built. From there canFriendRequest decides: either the question
 * with both buttons, or an error text with only the way to close it.
 */
using Engine;

namespace Tessin;

public sealed class FriendRequestPopupWindow : OkCancelPopupWindow
{
    /// <summary>For the lent member's main card, and smaller ones for the cards that strengthen it.</summary>
    internal List<Transform> snapIconParentList = [];
    internal Template snapIconTemplate = null!;
    internal Label playerName = null!, playerRank = null!, lastLoginTime = null!, defaultText = null!, errorText = null!;
    internal Button okButton = null!;

    OtherUser otherUser = null!;
    UserTeamMember helperTeamMember = null!;
    FriendRequestCondition friendRequestCondition = null!;

    public OtherUser OtherUser => otherUser;

    /// <summary>
    /// Neither value is optional here: a start request without another user or a helper ends in an
    /// exception, before SetDisplay could show a half-filled page.
    /// </summary>
    public void Initialize(QuestStageTransactionService.TransactionStartRequest startRequest, FriendRequestCondition condition) =>
        (otherUser, helperTeamMember, friendRequestCondition) = (startRequest.OtherUser.GetOrException(), startRequest.HelperMember.GetOrException(), condition);

    public void SetDisplay()
    {
        // Card index and place index are the same, so an index without a card leaves its own place
        // empty and the others don't move up.
        for (var i = 0; i < snapIconParentList.Count; i++)
            if (helperTeamMember.GetUserCharacterCard(i).OrNull() is { } card) ShowCard(card, i);
        (playerName.Text, playerRank.Text, lastLoginTime.Text) = (otherUser.Nickname, $"{otherUser.Rank}", otherUser.GetLastAccessedTime());
        var canRequest = friendRequestCondition.canFriendRequest;
        (defaultText.SceneObject.Active, errorText.SceneObject.Active) = (canRequest, !canRequest);
        if (canRequest)
        {
            SetOkButtonText("申請する");
            SetCancelButtonText("やめる");
            return;
        }
        // Reached only when no request can be made. If neither friend list is full, the general
        // text stands; otherwise a sentence is added for each full side, the helper's first, so
        // both may show together.
        errorText.Text = (friendRequestCondition.isOverFriendCountOfHelper, friendRequestCondition.isOverFriendCountOfSelf) switch
        {
            (false, false) => "現在この相手には申請することが出来ません。",
            var (helper, self) => (helper ? "※相手のフレンドがいっぱいです。" : "") + (self ? "※自分のフレンドや申請数がいっぱいです。\n整理してください。" : ""),
        };
        // All that is left is to close it.
        okButton.SceneObject.Active = false;
        SetCancelButtonText("閉じる");
        // With the OK button gone, the remaining one moves to the middle of the bottom edge. It is
        // found through its label.
        cancelButtonText.GetComponentInParent<Button>()!.At(Anchor.Bottom, 0, 68);
    }

    void ShowCard(UserCharacterCard card, int index)
    {
        var icon = snapIconTemplate.Instantiate(snapIconParentList[index]).GetComponent<SnapIconController>()!;
        (icon.AutoImageLoad, icon.DetailEnable) = (true, true);
        icon.SetSnapData(card, index);
        icon.UpdateInfo();
        icon.SetImageActive(true);
        icon.SetActiveAllObject(true);
    }

    public static readonly Template Template = PopupFrames.Template<FriendRequestPopupWindow>("FriendRequestPopup", (popup, page) =>
    {
        page.PopupPage("フレンド申請", 26, list: true);
        page.Well().Sized(792, 330).With(well =>
        {
            popup.snapIconTemplate = SnapIconController.Sized(148);
            // Four places of 148, 192 apart: they start at 34, 226, 418 and 610, and the last ends
            // at 758, which leaves 34 of the well's 792 on the right as on the left.
            popup.snapIconParentList = [.. Enumerable.Range(0, 4).Select(i => well.Area(148, 148).At(34 + i * 192, 84).Transform)];
            popup.playerName = well.Text(Look.Heading.Sized(40), "", Anchor.Left).Box(36, 14, 720, 60).Plain().Named("PlayerName");
            well.Text(Look.Label, "ランク", Anchor.Left).Box(36, 250, 90, 60);
            popup.playerRank = well.Text(Look.Number, "", Anchor.Left).Box(132, 250, 90, 60).Named("PlayerRank");
            well.Text(Look.Label, "最終ログイン", Anchor.Right).Box(360, 250, 220, 60);
            popup.lastLoginTime = well.Text(Look.Number.Sized(32), "", Anchor.Right).Box(590, 250, 170, 60).Named("LastLogin");
        });
        popup.defaultText = page.PopupMessage("この店長さんに\nフレンド申請を送りますか？");
        popup.errorText = page.PopupMessage().Hidden();
        popup.okButton = page.OkCancelButtons(popup);
    });
}
