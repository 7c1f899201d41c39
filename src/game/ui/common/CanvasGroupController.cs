using Engine;

namespace Tessin;

/// <summary>Switches a group of widgets between seen and touchable, and neither.</summary>
public sealed class CanvasGroupController : VeskaBehaviour
{
    internal CanvasGroup canvasGroup = null!;

    public void Show() => Set(true);
    public void Hide() => Set(false);
    public bool isDisplay() => canvasGroup.Alpha == 1;
    public void SwitchDisplay() => Set(!isDisplay());

    void Set(bool display) => (canvasGroup.BlocksTouches, canvasGroup.Alpha) = (display, display ? 1 : 0);
}
