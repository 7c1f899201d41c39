/*
 * Popups that show a message and an agreeing button, whose press is passed on through OnOkEvent.
 * The label fields must be filled before Initialize runs, because it writes to them. SetText and
 * SetOkButtonText belong after Initialize, which would otherwise overwrite their words.
 */
using Engine;

namespace Tessin;

/// <summary>A popup with a button that agrees. Pressing it only tells the listeners; closing is theirs.</summary>
public class OkPopupWindow : OverlayPopupWindow
{
    internal Label okButtonText = null!;

    public override bool OnlyTells => true;

    public GameEvent OnOkEvent { get; } = new();

    public override void Initialize()
    {
        SetOkButtonText("はい");
        base.Initialize();
    }

    public void SetOkButtonText(string title) => okButtonText.Text = title;

    public virtual void OnOk()
    {
        // Once IsClosed is true a press reaches no listener; until then each call invokes the
        // event again.
        if (!IsClosed) OnOkEvent.Invoke();
    }
}

/// <summary>A message.</summary>
public sealed class SimplePopupWindow : OkPopupWindow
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

    public static readonly Template Template = PopupFrames.Template<SimplePopupWindow>("SimplePopup", (popup, page) =>
    {
        (popup.title, popup.description) = (page.PopupPage(), page.PopupMessage());
        page.OkButton(popup);
    });
}
