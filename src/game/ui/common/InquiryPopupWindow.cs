/*
 * Offers two ways to help: the OK button starts a mail to the support, the cancel button opens the
 * help pages. Template wires both, and adds a separate button for closing. OpenMailer takes its
 * text from CreateMailBody, which collects account, user and device details, and falls back to the
 * clipboard and a notice when no mail can be opened.
 */
using Engine;

namespace Tessin;

/// <summary>Leads to the help pages, or begins a letter to the support with what it needs to know.</summary>
public sealed class InquiryPopupWindow : OkCancelPopupWindow
{
    const string market = "Google Play";

    HelpService helpService = null!;

    public override void Initialize()
    {
        helpService = ApplicationComponentManager.Get<HelpService>();
        base.Initialize();
        SetCancelButtonText("ヘルプを見る");
        SetOkButtonText("メールを送る");
    }

    public void OpenHelp() => helpService.OpenHelpTop();

    public void OpenMailer()
    {
        var body = CreateMailBody();
        if (Device.OpenMail(GlobalSettings.SupportMailAdress, body)) return;
        // A computer without a mail program still has other ways to send a letter.
        ClipboardManager.Instance.SetClipBoard(body);
        // The clipboard holds only the body, so the notice has to name the address itself.
        Overlay.Popup.OpenSimple("確認", $"メールソフトを開けませんでした。\nお問い合わせの文をコピーしましたので、\n<size=32>{GlobalSettings.SupportMailAdress}</size>\nへ送ってください。");
    }

    public string CreateMailBody()
    {
        var account = ApplicationComponentManager.Get<ApiAccounts>().Load();
        // Nobody need be logged in to write: without a current user the name stays empty.
        var nickname = UserDataManager.Instance.ExistsCurrentUser ? UserDataManager.Instance.CurrentUser.GetNickname() : "";
        // Without a stored account the id is empty and the version 0, and the resource version
        // isn't asked for at all.
        var (id, version) = (account.Map(a => a.username ?? "").GetOrElse(""), account.IsDefined ? Clients.GetResourceVersion() : 0);
        // Read once, so that all parts of the date and time belong to the same moment, even around
        // midnight.
        var now = Clock.Now;
        // D2 pads to two digits, so March is written 03. The line endings are made the same at the
        // end, whichever ones the source text has.
        return $"""
            お問い合わせ内容：


            ----------------------------
            以下の情報はお問い合わせに必要な情報です。
            書き換えたり削除しないでください。
            ----------------------------
            お問い合わせ日時: {now.Year}-{now.Month:D2}-{now.Day:D2} {now.Hour:D2}:{now.Minute:D2}:{now.Second:D2}
            引き継ぎID: {id}
            ユーザー名: {nickname}
            OS: {Device.OperatingSystemName}
            デバイスタイプ: {Device.Model}
            システムメモリ: {Device.SystemMemory}
            ビデオメモリ: {Device.GraphicsMemory}
            CPU: {Device.Processor}
            アプリバージョン: {Clients.ApplicationVersion}({version})
            言語: {Device.Language}
            マーケット: {market}

            """.ReplaceLineEndings("\n");
    }

    public static readonly Template Template = PopupFrames.Template<InquiryPopupWindow>("InquiryPopup", (popup, page) =>
    {
        page.PopupPage("お問い合わせ");
        page.PopupMessage("こまったことがあれば、\nまずはヘルプをごらんください。");
        page.OkCancelButtons(popup);
        popup.OnOkEvent.Wire(popup.OpenMailer);
        popup.OnCancelEvent.Wire(popup.OpenHelp);
        // Cancel leads to the help here, so closing without a choice needs a button of its own.
        page.RoundButton<SingleIntervalButton>(Look.Cancel, Glyph.Close, 76).Loose().At(Anchor.TopRight, 18, -20).Named("CloseButton").Clicked.Wire(popup.Close);
    });
}
