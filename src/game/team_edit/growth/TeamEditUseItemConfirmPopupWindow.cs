/*
 * Lists items with their counts under a message and asks for OK or cancel; the opener sets the
 * message, adds the lines and hooks its own action to OK.
 */
using Engine;

namespace Tessin;

/// <summary>Asks before items are used up.</summary>
public sealed class TeamEditUseItemConfirmPopupWindow : OkCancelPopupWindow
{
    internal Label messageText = null!;
    internal Widget itemInfos = null!;
    internal Button okButton = null!;

    public Button OkButton => okButton;

    public void SetMessage(string message) => messageText.Text = message;

    /// <summary>
    /// Each call adds a line below the earlier ones and none is ever removed, so a popup serves one
    /// question.
    /// </summary>
    public void AddItemText(string itemName, int useNum)
    {
        var line = itemInfos.Area(680, 64).Named("ItemInfo");
        line.Text(Look.Name, itemName, Anchor.Left).Cover(20, 0, 140, 0);
        line.Text(Look.Number, $"×{useNum}", Anchor.Right).Cover(0, 0, 24, 0);
    }

    public static readonly Template Template = PopupFrames.Template<TeamEditUseItemConfirmPopupWindow>("TeamEditUseItemConfirmPopup", (popup, page) =>
    {
        page.PopupPage("確認", 26);
        (popup.messageText, popup.itemInfos) = (page.PopupMessage(), page.PopupRows());
        popup.okButton = page.OkCancelButtons(popup);
    });
}
