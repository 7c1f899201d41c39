using Engine;

namespace Tessin;

/// <summary>Base of every popup. It closes once, and is gone when it has faded away.</summary>
public abstract class OverlayPopupWindow : VeskaBehaviour
{
    public GameEvent OnCloseEvent { get; } = new();

    /// <summary>True from the first `Close` on: whoever taps later is too late.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>No tap on it decides anything, so that impatient ones get on.</summary>
    public virtual bool OnlyTells => false;

    /// <summary>It comes only where the player wants it, also after a film that she has tapped away.</summary>
    public virtual bool IsAwaited => false;

    /// <summary>Derived popups set their texts first.</summary>
    public virtual void Initialize() => Motion.Show(this);

    public virtual void Close()
    {
        if (MarkClosed()) Motion.Hide(this, Finish);
    }

    /// <summary>False when the popup was closed before.</summary>
    protected bool MarkClosed()
    {
        if (IsClosed || IsDestroyed) return false;
        // None of its buttons reacts any more while it fades.
        Motion.GroupOf(this).Interactable = false;
        return IsClosed = true;
    }

    /// <summary>The last step: tells the listeners and leaves.</summary>
    protected virtual void Finish()
    {
        OnCloseEvent.Invoke();
        SceneObject.Destroy();
    }
}
