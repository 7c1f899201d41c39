using Engine;

namespace Tessin;

/// Switches the mode in which talk goes on by itself.
public sealed class StoryAutoButtonController : VeskaBehaviour
{
    internal Label autoText = null!;

    public GameEvent<bool> OnChanged { get; } = new();

    public bool IsAuto { get; private set; }

    /// Tells nobody.
    public void Set(bool isAuto)
    {
        IsAuto = isAuto;
        autoText.Text = isAuto ? "オートON" : "オートOFF";
    }

    public void Change()
    {
        Set(!IsAuto);
        OnChanged.Invoke(IsAuto);
    }

    public void OnClick() => Change();
}
