/*
 * Opens the friend request popup and passes the answer on as one of two events, but only once the
 * window has closed. A button just notes the answer and closes the window; the close event then
 * leads to OnClosedWindow, which sends the result out.
 */
using Engine;
using StartRequest = Tessin.QuestStageTransactionService.TransactionStartRequest;

namespace Tessin;

/// <summary>Offers friendship to the player who lent a member.</summary>
public sealed class FriendRequestUIController : VeskaBehaviour
{
    internal Template friendRequestPopupWindowTemplate = null!;

    public readonly GameEvent OnFriendRequestSendOkEvent = new(), OnFriendRequestSendCancelEvent = new();

    FriendRequestPopupWindow? friendRequestPopupWindow;
    bool friendRequestSendOk;

    public void OpenPopup(StartRequest startRequest, FriendRequestCondition condition)
    {
        // Starts as a refusal, so a window closed without either button counts as cancelled and an
        // earlier yes isn't repeated.
        friendRequestSendOk = false;
        friendRequestPopupWindow = Overlay.Popup.Open<FriendRequestPopupWindow>(friendRequestPopupWindowTemplate);
        friendRequestPopupWindow.Initialize(startRequest, condition);
        friendRequestPopupWindow.SetDisplay();
        friendRequestPopupWindow.OnOkEvent.Add(OnFriendRequestSendOk);
        friendRequestPopupWindow.OnCancelEvent.Add(OnFriendRequestSendCancel);
        friendRequestPopupWindow.OnCloseEvent.Add(OnClosedWindow);
    }

    public void OnFriendRequestSendOk() => Answer(true);
    public void OnFriendRequestSendCancel() => Answer(false);

    void Answer(bool ok)
    {
        friendRequestSendOk = ok;
        friendRequestPopupWindow!.Close();
    }

    public void OnClosedWindow()
    {
        // The field is emptied before the event goes out, so a second close notice ends here and a
        // listener may open a new popup.
        if (friendRequestPopupWindow is null) return;
        friendRequestPopupWindow = null;
        (friendRequestSendOk ? OnFriendRequestSendOkEvent : OnFriendRequestSendCancelEvent).Invoke();
    }
}
