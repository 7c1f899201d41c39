/*
 * Shows a fixed title and one message; the opener supplies the text through SetMessage after the
 * template has built the label, and the page's button runs OnClose, which closes the popup.
 */
using Engine;

namespace Tessin;

/// <summary>Tells that something has come.</summary>
public sealed class ItemReceivedPopupWindow : OverlayPopupWindow
{
    internal Label message = null!;

    public override bool OnlyTells => true;

    public void SetMessage(string message) => this.message.Text = message;

    public void OnClose() => Close();

    public static readonly Template Template = PopupFrames.Template<ItemReceivedPopupWindow>("ItemReceivedPopup", (popup, page) =>
    {
        page.PopupPage("受取完了");
        popup.message = page.PopupMessage();
        page.PopupButton("閉じる").Loose().Clicked.Wire(popup.OnClose);
    });
}
