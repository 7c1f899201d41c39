using Engine;

namespace Tessin;

/// <summary>Tells when a press has lasted long, and when it ends. A finger that leaves the object and is lifted then ends it twice.</summary>
public sealed class LongPressEventTrigger : Behaviour, IPointerDown, IPointerUp, IPointerExit
{
    /// <summary>Seconds.</summary>
    public float durationThreshold = 0.3f;

    public readonly GameEvent onLongPress = new(), onPressExit = new();

    bool isPointerDown, longPressTriggered;
    double timePressStarted;
    LongPressScrollRect? longPressScrollRect;

    /// <summary>The present press, or the last one.</summary>
    public bool WasLong => longPressTriggered;

    bool InDrag => longPressScrollRect != null && longPressScrollRect.IsDragging;

    /// <summary>While this list is dragged, the press goes on.</summary>
    public void SetLongPressScrollRect(LongPressScrollRect? scrollRect) => longPressScrollRect = scrollRect;

    public void OnPointerDown(PointerEvent e) => (timePressStarted, isPointerDown, longPressTriggered) = (Time.Now, true, false);

    public void OnPointerUp(PointerEvent e)
    {
        if (InDrag) longPressScrollRect!.SetOnFinishEndDragOnce(OnPointerUp);
        else OnPointerUp();
    }

    public void OnPointerUp()
    {
        isPointerDown = false;
        onPressExit.Invoke();
    }

    public void OnPointerExit(PointerEvent e)
    {
        if (!InDrag) OnPointerUp();
    }

    // The finger's end isn't heard any more.
    protected override void OnDisable()
    {
        if (isPointerDown) OnPointerUp();
    }

    protected override void Update()
    {
        if (!isPointerDown || longPressTriggered || (float)(Time.Now - timePressStarted) <= durationThreshold) return;
        longPressTriggered = true;
        onLongPress.Invoke();
    }
}

/// <summary>A list whose cells can be pressed long.</summary>
public sealed class LongPressScrollRect : ScrollView
{
    Action? onFinishEndDragOnce;

    public bool IsDragging { get; private set; }

    public void Initialize() => (IsDragging, onFinishEndDragOnce) = (false, null);

    /// <summary>Called once, at the end of the present drag.</summary>
    public void SetOnFinishEndDragOnce(Action action) => onFinishEndDragOnce = action;

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        IsDragging = true;
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        IsDragging = false;
        var action = onFinishEndDragOnce;
        onFinishEndDragOnce = null;
        action?.Invoke();
    }
}
