/*
 * Adds a cancel button to the OK popup, and on top of that a question with title and description.
 * Pressing cancel raises OnCancelEvent and leaves the popup open until a listener closes it.
 */
using Engine;

namespace Tessin;

/// <summary>A popup with a choice. Both buttons only tell the listeners; closing is theirs.</summary>
public class OkCancelPopupWindow : OkPopupWindow
{
    internal Label cancelButtonText = null!;

    public override bool OnlyTells => false;

    public GameEvent OnCancelEvent { get; } = new();

    public override void Initialize()
    {
        // Only a default: a derived class or the opener can replace it once this Initialize has
        // run, as RecoveryPopupWindow does.
        SetCancelButtonText("いいえ");
        base.Initialize();
    }

    public void SetCancelButtonText(string title) => cancelButtonText.Text = title;

    public virtual void OnCancel()
    {
        // A press that arrives after closing is dropped, so listeners don't act on a finished
        // popup.
        if (!IsClosed) OnCancelEvent.Invoke();
    }
}

/// <summary>A question.</summary>
public class ConfirmPopupWindow : OkCancelPopupWindow
{
    internal Label title = null!, description = null!;

    public override void Initialize()
    {
        (title.Text, description.Text) = ("", "");
        base.Initialize();
    }

    public void SetText(string title, string description, Color? titleColor = null, Color? descriptionColor = null)
    {
        this.title.Show(title, titleColor);
        this.description.Show(description, descriptionColor);
    }

    public static readonly Template Template = PopupFrames.Template<ConfirmPopupWindow>("ConfirmPopup", (popup, page) =>
    {
        (popup.title, popup.description) = (page.PopupPage(), page.PopupMessage());
        page.OkCancelButtons(popup);
    });
}
