/*
 * Fills the profile screen from the current user and sends changed texts to the server. A change
 * button unlocks a field, and the end of editing locks it and starts a request if either text
 * differs. On success the answer's user replaces the old one; on a known error a popup opens and
 * the old texts return after OK. The user field thus holds the last accepted state, which both the
 * comparison and the restoring rely on.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>What other players see of this one. The server alone judges the texts.</summary>
public sealed class UserProfileStateController : SceneStateController
{
    internal InputField nickname = null!, greetingMessage = null!;
    internal Template memberFrame = null!;
    internal Transform memberParent = null!;
    internal Label aliasIdText = null!;
    internal Button aliasIdButton = null!;
    internal SceneInfoController sceneInfoController = null!;

    User user = null!;

    protected override IEnumerator LoadRoutine()
    {
        Initialize();
        FinishLoading = true;
        yield return Wait.NextFrame;
    }

    protected override void OnReady() { }

    void Initialize()
    {
        user = UserDataManager.Instance.CurrentUser;
        sceneInfoController.UrlKey = HelpService.Scenes.UrlKey.UserProfile;
        InitializeTexts();
        InitializeLeaderMember();
        aliasIdText.Text = $"ユーザーID：{user.AliasId}";
        aliasIdButton.Clicked.Add(CopyAliasIdToClipBoard);
    }

    void InitializeLeaderMember()
    {
        // Team 1 is fixed here and has to agree with the heading that the scene puts above the
        // frame.
        var leader = ApplicationComponentManager.Get<UserTeamMembers>().GetLeaderByTeamNo(1);
        var frame = memberFrame.Instantiate(memberParent).GetComponent<TeamEditFormationDetailFrameController>()!;
        frame.Initialize(leader, leader, TeamEditConst.FrameType.Member1, TeamEditConst.SnapFrameType.NonSelected);
        frame.SetMode(TeamEditFormationDetailFrameController.Mode.Confirm);
        frame.SetDisplay();
    }

    void InitializeTexts() => (nickname.Text, greetingMessage.Text) = (user.GetNickname(), user.GetGreetingMessage());

    public void OnClickChangeButton(InputField field)
    {
        // Unlocked first, so that the field can take the focus.
        field.Interactable = true;
        field.Focus();
    }

    public void OnEditEnd(InputField field)
    {
        field.Interactable = false;
        // The two texts are compared as a pair and sent together, so changing one sends the other
        // along. Leaving a field without a change sends nothing.
        if ((nickname.Text, greetingMessage.Text) != (user.GetNickname(), user.GetGreetingMessage())) ApiRequest();
    }

    void ApiRequest()
    {
        var request = new UserProfileAPIRequest(nickname.Text, greetingMessage.Text)
        {
            OnSuccess = (_, answer) =>
            {
                // The shared user is renewed even if the screen has been left; only the fields
                // need the screen to exist.
                UserDataManager.Instance.Renew(answer.user);
                user = answer.user;
                // As the server keeps them: without blanks around.
                if (!IsDestroyed) InitializeTexts();
            },
        };
        // Set after construction because the handler uses the request variable itself, which its
        // own initializer could not do.
        request.OnBadRequest = (response, error) =>
        {
            var words = error switch
            {
                UserProfileAPIRequest.ErrorCodeNGWord => "ニックネームに使用できない\n文字が含まれております。\n入力された内容をご確認ください。",
                UserProfileAPIRequest.ErrorCodeNicknameLengthNotAllowd => "ニックネームは\n２文字から８文字までです。",
                UserProfileAPIRequest.ErrorCodeGreetingMessageLengthNotAllowd => "あいさつ文は\n２文字から２０文字までです。",
                UserProfileAPIRequest.ErrorCodeInvalidText => "エラーが発生しました。\nあいさつ文に使用できない\n文字が含まれております。",
                _ => null,
            };
            // An error code without words of its own goes to the request's default handling. The
            // others get the popup that restores the texts.
            if (words == null) request.DefaultOnBadRequest(response, error);
            else ShowErrorPopup("エラー", words);
        };
        request.Send(true);
    }

    /// <summary>The texts that are still valid come back.</summary>
    void ShowErrorPopup(string title, string message) => Overlay.Popup.OpenSimpleError(title, message).OnOkEvent.Add(() =>
    {
        // The screen may be gone when OK is pressed.
        if (!IsDestroyed) InitializeTexts();
    });

    void CopyAliasIdToClipBoard()
    {
        if (user.AliasId != "") ClipboardManager.Instance.SetClipBoard(user.AliasId);
    }

    public void OnClickReturnButton() => SceneTransitionManager.Instance.LoadAsyncReturnScene();
}
