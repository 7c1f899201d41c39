/*
 * Shows the stored account's ID and code with a copy button for each, or a message saying why
 * there is no account to show. The template builds both views and hands its labels and buttons to
 * the popup; Initialize then reads the account and leaves just one view active.
 */
using Engine;

namespace Tessin;

/// <summary>Shows what the player has to write down to move the account to another device.</summary>
public sealed class AccountConfirmPopupWindow : OverlayPopupWindow
{
    internal const string ClosedText = "アカウントの記録を、\nいまは開けませんでした。\n\nすこし待ってから、\nもう一度お試しください。";

    internal Label idText = null!, passwordText = null!;
    internal Button copyIdButton = null!, copyPasswordButton = null!;
    /// <summary>What is there only with an account.</summary>
    internal SceneObject account = null!;
    /// <summary>Why there is none to see.</summary>
    internal Label noAccount = null!;

    /// <summary>
    /// Both stay null when no account could be loaded, and that decides which view is shown and
    /// which buttons work.
    /// </summary>
    string? username, password;

    public override void Initialize()
    {
        base.Initialize();
        // The assignment runs only if Load yields an account; otherwise the lines below see null,
        // show empty texts and switch the copy buttons off.
        ApplicationComponentManager.Get<ApiAccounts>().Load().Each(account => (username, password) = (account.username, account.password));
        (copyIdButton.Interactable, copyPasswordButton.Interactable) = (username != null, password != null);
        (idText.Text, passwordText.Text) = (username ?? "", password ?? "");
        (account.Active, noAccount.SceneObject.Active) = (username != null, username == null);
        var service = ApplicationComponentManager.Get<AccountService>();
        // The order matters: a closed record is reported first, then a damaged one, and only when
        // neither holds is the player told that there is no account yet. The text is set in every
        // case, but seen only while username is null.
        noAccount.Text = service.IsClosed() ? ClosedText
            : service.IsDamaged() ? "アカウントの記録がこわれていて、\n読めませんでした。\n「閉じる」のあと、\n「データ引き継ぎ」をお試しください。"
            : "まだ、この端末にアカウントはありません。\n「タップしてスタート」から、\nお店をひらいてくださいね。";
    }

    public void CopyIdToClipBoard() => Copy(username);
    public void CopyPasswordToClipBoard() => Copy(password);

    static void Copy(string? text)
    {
        if (text != null) ClipboardManager.Instance.SetClipBoard(text);
    }

    public static readonly Template Template = PopupFrames.Template<AccountConfirmPopupWindow>("AccountConfirmPopup", (popup, page) =>
    {
        page.PopupPage("アカウント確認");
        var account = page.Column(24);
        (popup.account, popup.noAccount) = (account.SceneObject, page.PopupMessage());
        (popup.idText, popup.copyIdButton) = Row("引き継ぎID", popup.CopyIdToClipBoard, "CopyIdButton");
        (popup.passwordText, popup.copyPasswordButton) = Row("引き継ぎコード", popup.CopyPasswordToClipBoard, "CopyPasswordButton");
        account.Text(Look.Note, "ほかの端末の「データ引き継ぎ」で入力してください。\nほかの人には、ぜったいに教えないでくださいね。").Wide(760).Aligned(Anchor.Center);
        page.PopupButton("閉じる").Loose().Named("CloseButton").Clicked.Wire(popup.Close);

        (Label, Button) Row(string label, Action copy, string name)
        {
            // Rows are added to the account column, so hiding that column hides them all together.
            var row = account.Well().Sized(792, 132);
            row.Text(Look.Label, label, Anchor.Left).Box(28, 16, 460, 40);
            var button = row.Button(Look.Secondary.Small, "コピー").Sized(190, 80).At(Anchor.Right, 20).Named(name);
            button.Clicked.Wire(copy);
            // The player sees that it worked.
            var words = button.Words();
            // A second handler beside the copying one; the changed word stays, as nothing here
            // sets it back.
            button.Clicked.Wire(() => words.Text = "コピー済");
            // Left empty here, since the template knows no account; Initialize fills it in.
            return (row.Text(Look.Number.Sized(40), "", Anchor.Left).Box(28, 58, 530, 60).Plain(), button);
        }
    });
}
