using Engine;

namespace Tessin;

/// Base of every popup. It closes once, and is gone when it has faded away.
public abstract class OverlayPopupWindow : VeskaBehaviour
{
    bool closed;

    public GameEvent OnCloseEvent { get; } = new();

    protected bool IsClosed => closed;

    public virtual void Initialize() => Motion.Show(this);

    public virtual void Close()
    {
        if (closed || IsDestroyed) return;
        closed = true;
        Motion.Hide(this, Finish);
    }

    protected virtual void Finish()
    {
        OnCloseEvent.Invoke();
        SceneObject.Destroy();
    }
}

public class OkPopupWindow : OverlayPopupWindow
{
    internal Label okButtonText = null!;

    public GameEvent OnOkEvent { get; } = new();

    public override void Initialize()
    {
        SetOkButtonText("はい");
        base.Initialize();
    }

    public void SetOkButtonText(string title) => okButtonText.Text = title;

    /// Doesn't close the window by itself.
    public virtual void OnOk()
    {
        if (!IsClosed) OnOkEvent.Invoke();
    }
}

/// A message.
public sealed class SimplePopupWindow : OkPopupWindow
{
    internal Label title = null!, description = null!;

    public override void Initialize()
    {
        (title.Text, description.Text) = ("", "");
        base.Initialize();
    }

    public void SetText(string title, string description) => (this.title.Text, this.description.Text) = (title, description);

    public static readonly Template Template = Ui.Template<SimplePopupWindow>("SimplePopup", 900, 620, (popup, ui) =>
    {
        ui.Panel().Cover();
        popup.title = ui.Text(Look.Title).At(Anchor.Top, 0, 40);
        popup.description = ui.Text(Look.Message).Wide(780).At(Anchor.Center, 0, -30);
        var ok = ui.Button(Look.Primary, "").Sized(360, 120).At(Anchor.Bottom, 0, 40).Named("OkButton");
        popup.okButtonText = ok.Words();
        ok.Clicked.Wire(popup.OnOk);
    });
}
