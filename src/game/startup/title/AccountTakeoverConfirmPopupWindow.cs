/*
 * Takes in the ID and the code of an account from another device and collects the errors found in
 * them. It checks nothing itself: ConfigurationPopupWindow fills the fields, reads them on OK,
 * adds the errors and hides the contents while the message is shown.
 */
using Engine;

namespace Tessin;

/// <summary>Asks for the ID and the code of an account on another device.</summary>
public sealed class AccountTakeoverConfirmPopupWindow : OkCancelPopupWindow
{
    public enum ErrorType { EmptyId, EmptyPassword, GrantError }

    /// <summary>Hidden while another popup has the word.</summary>
    internal SceneObject contents = null!;
    internal InputField id = null!, password = null!;

    readonly List<ErrorType> errors = [];

    public void SetId(string text) => id.Text = text;
    public void SetPassword(string text) => password.Text = text;
    public string GetId() => id.Text;
    public string GetPassword() => password.Text;

    internal bool HasError => errors.Count > 0;
    public void AddError(ErrorType type) => errors.Add(type);
    public void ResetError() => errors.Clear();
    /// <summary>
    /// All gathered errors share one red tag, one below the other: EmptyId and EmptyPassword give
    /// two sentences with a line break between.
    /// </summary>
    public string GetError() => $"<color=red>{string.Join('\n', errors.Select(MessageOf))}</color>";

    /// <summary>
    /// GrantError falls to the last case, and so would any value added to the enum without a line
    /// here.
    /// </summary>
    static string MessageOf(ErrorType error) => error switch
    {
        ErrorType.EmptyId => "引き継ぎIDが入力されていません。",
        ErrorType.EmptyPassword => "引き継ぎコードが入力されていません。",
        _ => "入力された内容で引き継ぎを\n行うことが出来ませんでした。\n入力された内容をご確認ください。",
    };

    public void HideContents() => contents.Active = false;

    public void ShowContents()
    {
        // Called when another popup closes, by which time this one may be gone.
        if (!IsDestroyed) contents.Active = true;
    }

    public static readonly Template Template = PopupFrames.Template<AccountTakeoverConfirmPopupWindow>("AccountTakeoverPopup", (popup, ui) =>
    {
        var page = ui.PopupContents();
        popup.contents = page.SceneObject;
        page.PopupPage("データ引き継ぎ", gap: 12);
        popup.id = Field("引き継ぎID", "Id");
        popup.password = Field("引き継ぎコード", "Password");
        page.Text(Look.Note, "この端末にあるデータでは、遊べなくなります。\nのこしたいときは、先に「アカウント確認」で\nIDとコードを書きとめてください。").Wide(760);
        page.OkCancelButtons(popup);

        InputField Field(string label, string name)
        {
            page.Text(Look.Label, label, Anchor.Left).Sized(760, 44);
            return page.Field("半角英数字").Sized(760, 84).Named(name);
        }
    });
}
