namespace Engine;

/// Raises an event when it is tapped.
public class Button : Selectable, IPointerClick
{
    public GameEvent Clicked { get; } = new();

    public virtual void OnPointerClick(PointerEvent e) => Click();

    /// As if tapped; nothing happens while the button doesn't react.
    public void Click()
    {
        if (IsActiveAndEnabled && IsUsable) Clicked.Invoke();
    }
}
