using Engine;

namespace Tessin;

/// <summary>A drawer that comes up over the shop, by so many pixels, to choose something from.</summary>
public abstract class ArbeitDrawerController(float way) : VeskaBehaviour
{
    [Unsaved] public Action OnClickCloseButtonHandler { get; set; } = () => { };
    [Unsaved] public bool IsOpen { get; private set; }

    public virtual void SlideIn()
    {
        if (IsOpen) return;
        IsOpen = true;
        Motion.SlideIn(this, way);
    }

    public void SlideOut()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Motion.SlideOut(this, way);
    }

    public void OnClickClose()
    {
        SlideOut();
        OnClickCloseButtonHandler();
    }
}
