using Engine;

namespace Tessin;

/// Base of every popup. It closes once, and is gone when it has faded away.
public abstract class OverlayPopupWindow : VeskaBehaviour
{
    public GameEvent OnCloseEvent { get; } = new();

    /// True from the first `Close` on: whoever taps later is too late.
    public bool IsClosed { get; private set; }

    /// Derived popups set their texts first.
    public virtual void Initialize() => Motion.Show(this);

    public virtual void Close()
    {
        if (MarkClosed()) Motion.Hide(this, Finish);
    }

    /// False when the popup was closed before.
    protected bool MarkClosed()
    {
        if (IsClosed || IsDestroyed) return false;
        return IsClosed = true;
    }

    /// The last step: tells the listeners and leaves.
    protected virtual void Finish()
    {
        OnCloseEvent.Invoke();
        SceneObject.Destroy();
    }
}
