namespace Engine;

/// <summary>Raises an event when it is tapped.</summary>
public class Button : Selectable, IPointerClick
{
    public GameEvent Clicked { get; } = new();

    public virtual void OnPointerClick(PointerEvent e) => Click();

    /// <summary>As if tapped; nothing happens while the button doesn't react.</summary>
    public void Click()
    {
        if (IsActiveAndEnabled && IsUsable) Clicked.Invoke();
    }
}
