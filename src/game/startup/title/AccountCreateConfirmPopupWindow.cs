/*
 * Asks a new player for a nickname and for consent to the terms, and leaves the creating of the
 * account to its opener. The OK button follows the consent toggle, while a counter shows how many
 * letters are left. The opener reads the entries through GetNickName and IsToggleOn and reports
 * what it finds wrong through AddError, calling ResetError before a new attempt.
 */
using Engine;

namespace Tessin;

/// <summary>Where a new player gives a name and accepts the terms.</summary>
public sealed class AccountCreateConfirmPopupWindow : ConfirmPopupWindow
{
    internal Action onAgreementButton = () => { }, onPrivacyPolicyButton = () => { };
    /// <summary>Hidden while an error has the word.</summary>
    internal SceneObject contents = null!;
    internal InputField nickname = null!;
    internal Toggle agreementToggle = null!;
    internal Button yesButton = null!;
    internal Label textCountText = null!;
    internal Color textCountTextDefaultColor = Palette.Note, textCountTextErrorColor = Palette.Warning;

    readonly List<AccountService.AccountError> errors = [];
    AccountService accountService = null!;

    public override void Initialize()
    {
        base.Initialize();
        accountService = ApplicationComponentManager.Get<AccountService>();
        SetText("ユーザー登録", "※プロフィールでいつでも変更できます", null, Palette.Note);
        yesButton.Interactable = false;
        var sound = agreementToggle.GetComponent<ToggleSE>()!;
        // Held on only around the change made by code, so that the toggle's sound is left for the
        // player's own taps.
        sound.IsSkip = true;
        agreementToggle.IsOn = false;
        sound.IsSkip = false;
        // Added after the toggle was set to off. The OK button was switched off by hand above, so
        // the two agree from the start.
        agreementToggle.Changed.Add(on => yesButton.Interactable = on);
        nickname.Changed.Add(ShowCount);
        // Called once by hand, because Changed tells only of later edits.
        ShowCount(nickname.Text);
    }

    void ShowCount(string text)
    {
        // Goes below zero instead of stopping the input: with a maximum of 8, ten letters show -2
        // in the warning colour. Length counts UTF-16 units, so many emoji take two.
        var left = ApiAccounts.NickNameMaxLength - text.Length;
        (textCountText.Text, textCountText.Color) = ($"{left}", left < 0 ? textCountTextErrorColor : textCountTextDefaultColor);
    }

    public void OnClickNicknameChangeButton() => nickname.Focus();

    public string GetNickName() => nickname.Text;
    public bool IsToggleOn() => agreementToggle.IsOn;

    /// <summary>
    /// Empties only the list; an error popup that is already open stays.
    /// </summary>
    public void ResetError() => errors.Clear();

    public void AddError(AccountService.AccountError error)
    {
        // Errors gather until ResetError, and each new popup shows all of them joined together.
        errors.Add(error);
        contents.Active = false;
        Overlay.Popup.OpenSimpleError("エラー", string.Concat(errors.Select(accountService.GetErrorString))).OnCloseEvent.Add(() =>
        {
            // This window may have been destroyed while the error was open.
            if (!IsDestroyed) contents.Active = true;
        });
    }

    /// <summary>
    /// The button is wired to this method and not to the delegate, so the action an opener assigns
    /// after the template was built is still the one that runs.
    /// </summary>
    public void OnAgreementButton() => onAgreementButton();
    public void OnPrivacyPolicyButton() => onPrivacyPolicyButton();

    public static new readonly Template Template = PopupFrames.Template<AccountCreateConfirmPopupWindow>("AccountCreatePopup", (popup, ui) =>
    {
        var page = ui.PopupContents();
        popup.contents = page.SceneObject;
        // The title and the note below are left without text, which Initialize supplies through
        // SetText.
        popup.title = page.PopupPage(gap: 22);

        var label = page.Tappable().Sized(760, 44).Named("NicknameChangeButton");
        label.Clicked.Wire(popup.OnClickNicknameChangeButton);
        label.Text(Look.Label, "ニックネーム（2〜8文字）", Anchor.Left).Cover();
        popup.nickname = page.Field("お店の名札に書く名前").Sized(760, 84).Named("Nickname");
        popup.textCountText = popup.nickname.Text(Look.SmallNumber).At(Anchor.Right, 24).Named("Count");
        popup.description = page.Text(Look.Note).Named("Note");

        var pages = page.Row(20, Anchor.Center);
        pages.Button<SingleIntervalButton>(Look.Cancel.Small, "利用規約").Sized(300, 76).Named("AgreementButton").Clicked.Wire(popup.OnAgreementButton);
        pages.Button<SingleIntervalButton>(Look.Cancel.Small, "プライバシーポリシー").Sized(400, 76).Named("PrivacyPolicyButton").Clicked.Wire(popup.OnPrivacyPolicyButton);
        var consent = page.Row(28, Anchor.Center);
        consent.Text(Look.Name, "利用規約に同意します");
        popup.agreementToggle = consent.Switch().Named("AgreementToggle");
        popup.yesButton = page.OkCancelButtons(popup);
    });
}
