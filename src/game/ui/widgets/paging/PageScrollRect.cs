using System.Collections;
using Engine;

namespace Tessin;

/// <summary>A row of pages that stops at whole ones. Its content is a grid of them.</summary>
public sealed class PageScrollRect : ScrollView
{
    const float snapSeconds = 0.3f;
    /// <summary>So many pixels in the last frame turn the page, however short the way was.</summary>
    const float flick = 5;

    PageScrollHandler pageScrollHandler = null!;
    int prevPageIndex, maxContentSize;
    float dragStart;
    (float Way, int Frame) lastMove;

    public bool Dragging { get; private set; }
    public bool Snapping { get; private set; }
    public int CurrentPageIndex => prevPageIndex;
    public GameEvent OnEndDraggHandler { get; } = new();

    float PageWidth => Content.GetComponent<GridLayout>() is { } grid ? grid.CellSize.X + grid.Spacing.X : Viewport.Size.X;

    protected override void Awake()
    {
        (Horizontal, Vertical) = (true, false);
        pageScrollHandler = GetComponent<PageScrollHandler>() ?? SceneObject.AddComponent<PageScrollHandler>();
        SetMaxContentSize(Content.ChildCount);
    }

    public void SetMaxContentSize(int size) => pageScrollHandler.MaxContentSize = maxContentSize = size;

    /// <summary>To the first page at once, for other pages than before.</summary>
    public void Rewind()
    {
        Tween.Stop(SceneObject, TweenKind.Value);
        Content.AnchoredPosition = Content.AnchoredPosition with { X = 0 };
        (Snapping, prevPageIndex, pageScrollHandler.CurrentPageIndex) = (false, 0, 0);
    }

    public void SnapToNextPage() => SnapTo(prevPageIndex + 1 < maxContentSize ? prevPageIndex + 1 : 0);

    public override void OnBeginDrag(PointerEvent e)
    {
        // The finger takes over a page that is still on its way.
        Tween.Stop(SceneObject, TweenKind.Value);
        (Dragging, Snapping, dragStart) = (true, false, Content.AnchoredPosition.X);
        base.OnBeginDrag(e);
    }

    /// <summary>A finger that is lifted while the pages are hidden isn't heard.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        Dragging = false;
    }

    public override void OnDrag(PointerEvent e)
    {
        base.OnDrag(e);
        lastMove = (e.Moved.X, Time.Frame);
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        Dragging = false;
        StopMovement();
        var page = prevPageIndex + (int)MathF.Round((dragStart - Content.AnchoredPosition.X) / PageWidth);
        // The frame in which the finger leaves brings no way of its own.
        var way = lastMove.Frame >= Time.Frame - 1 ? lastMove.Way : 0;
        if (page == prevPageIndex && Math.Abs(way) >= flick) page -= Math.Sign(way);
        SnapTo(page);
        OnEndDraggHandler.Invoke();
    }

    void SnapTo(int page)
    {
        if (Dragging || Snapping || maxContentSize == 0) return;
        Snapping = true;
        page = Math.Clamp(page, 0, maxContentSize - 1);
        Tween.Value(SceneObject, Content.AnchoredPosition.X, -page * PageWidth, snapSeconds,
            x => Content.AnchoredPosition = Content.AnchoredPosition with { X = x }, () => Snapping = false, EasingKind.InOutSine);
        prevPageIndex = page;
        (pageScrollHandler.MaxContentSize, pageScrollHandler.CurrentPageIndex) = (maxContentSize, page);
        pageScrollHandler.OnChangePageIndexHandler.Invoke();
    }
}

/// <summary>Turns to the next page by itself.</summary>
public sealed class AutoPageScroll : VeskaBehaviour
{
    const float loopInterval = 0.1f;

    internal PageScrollRect scrollRect = null!;
    /// <summary>Game seconds.</summary>
    internal float interval = 1;

    float remainingInterval;
    FrameTask? scrolling;

    public bool Pause { get; set; }

    protected override void Start()
    {
        scrollRect.OnEndDraggHandler.Add(() => remainingInterval = interval);
        scrolling = StartTask(Scrolling());
    }

    /// <summary>Whenever it shows again.</summary>
    protected override void OnEnable()
    {
        if (scrolling != null) scrolling = StartTask(Scrolling());
    }

    IEnumerator Scrolling()
    {
        remainingInterval = interval;
        while (true)
        {
            remainingInterval -= loopInterval;
            if (remainingInterval < 0)
            {
                if (!Pause) scrollRect.SnapToNextPage();
                remainingInterval = interval;
            }
            yield return Wait.Seconds(loopInterval);
        }
    }
}
