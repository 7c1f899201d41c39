using Engine;

namespace Tessin;

/// <summary>Switches the mode in which talk goes on by itself.</summary>
public sealed class StoryAutoButtonController : VeskaBehaviour
{
    internal Label autoText = null!;

    public GameEvent<bool> OnChanged { get; } = new();

    public bool IsAuto { get; private set; }

    /// <summary>Tells nobody.</summary>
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
