using Engine;

namespace Tessin;

/// <summary>The content of an endless row of pages: a few views that follow each other round and round.</summary>
public sealed class InfiniteScroll : VeskaBehaviour
{
    public enum Direction { Vertical, Horizontal }

    const float snapSeconds = 0.3f;

    internal Template baseItem = null!;
    internal int instantateBaseItemCount = 4;
    internal Direction direction;

    /// <summary>In the order in which they stand, the leftmost or topmost first.</summary>
    readonly LinkedList<RectTransform> itemList = new();
    float diffPreFramePosition;
    int currentItemNo;
    bool isSnapping, isInitialized;

    public int CurrentPageIndex { get; private set; }
    /// <summary>An item's length along the way.</summary>
    public float ItemScale { get; private set; }
    public IEnumerable<SceneObject> Items => itemList.Select(item => item.SceneObject);

    /// <summary>With the page's index, in every frame.</summary>
    public GameEvent<int> OnChangePageIndex { get; } = new();
    /// <summary>With its new number, whenever a view has been moved to the other end.</summary>
    public GameEvent<int, SceneObject> OnItemPositionChange { get; } = new();

    RectTransform Rect => (RectTransform)Transform;
    bool IsHorizontal => direction == Direction.Horizontal;

    [Unsaved]
    public float AnchoredPosition
    {
        get => IsHorizontal ? Rect.AnchoredPosition.X : -Rect.AnchoredPosition.Y;
        set => Rect.AnchoredPosition = IsHorizontal ? Rect.AnchoredPosition with { X = value } : Rect.AnchoredPosition with { Y = -value };
    }

    public void Initialize()
    {
        var view = GetComponentInParent<ScrollView>()!;
        (view.Horizontal, view.Vertical, view.Content) = (IsHorizontal, !IsHorizontal, Rect);
        for (var i = 0; i < instantateBaseItemCount; i++)
        {
            var item = baseItem.Instantiate(Transform);
            var place = (RectTransform)item.Transform;
            item.Name = $"{i}";
            (place.AnchorMin, place.AnchorMax, place.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
            ItemScale = IsHorizontal ? place.Size.X : place.Size.Y;
            Place(place, i);
            itemList.AddLast(place);
        }
        isInitialized = true;
    }

    void Place(RectTransform item, int number) => item.AnchoredPosition = IsHorizontal ? new(ItemScale * number, 0) : new(0, -ItemScale * number);

    protected override void Update()
    {
        if (!isInitialized) return;
        CurrentPageIndex = PageAt(AnchoredPosition, ItemScale, instantateBaseItemCount);
        OnChangePageIndex.Invoke(CurrentPageIndex);
        // One view always waits before the one that is seen.
        while (AnchoredPosition - diffPreFramePosition < -2 * ItemScale)
        {
            diffPreFramePosition -= ItemScale;
            var item = itemList.First!.Value;
            itemList.RemoveFirst();
            itemList.AddLast(item);
            Move(item, currentItemNo + instantateBaseItemCount);
            currentItemNo++;
        }
        while (AnchoredPosition - diffPreFramePosition > -ItemScale)
        {
            diffPreFramePosition += ItemScale;
            var item = itemList.Last!.Value;
            itemList.RemoveLast();
            itemList.AddFirst(item);
            Move(item, --currentItemNo);
        }

        void Move(RectTransform item, int number)
        {
            Place(item, number);
            OnItemPositionChange.Invoke(number, item.SceneObject);
        }
    }

    /// <summary>The page that is nearest when pages of a length have been moved by a way.</summary>
    internal static int PageAt(float position, float length, int count)
    {
        var (way, half) = (MathF.Round(position), MathF.Round(length * 0.5f));
        if (way <= half) return Math.Abs((int)((way - half) / length % count));
        var page = (int)((way + half) / length % count);
        return page == 0 ? 0 : Math.Abs(count - page);
    }

    public void OnClickRightButton() => Turn(-1);
    public void OnClickLeftButton() => Turn(1);

    void Turn(int way)
    {
        if (isSnapping) return;
        isSnapping = true;
        Tween.Value(SceneObject, AnchoredPosition, AnchoredPosition + way * ItemScale, snapSeconds, position => AnchoredPosition = position, () => isSnapping = false, EasingKind.InOutSine);
    }
}

/// <summary>The window on an endless row. It comes to rest at a whole page; a fifth of one is enough to go on to the next.</summary>
public sealed class InfiniteSnapScrollRect : ScrollView
{
    const float POWER = 10, snapSeconds = 0.3f, restSpeed = 200;

    float beginDragPosition, endDragPosition, initAnchoredPosition;
    bool isSnapping;

    InfiniteScroll InfinityScroll => field ??= GetComponentInChildren<InfiniteScroll>()!;
    public bool IsDrag { get; private set; }

    /// <summary>Without inertia: it would carry the row past the page that the swipe turns to.</summary>
    protected override void Awake() => (Limit, Inertia) = (ScrollLimit.None, false);

    public override void OnBeginDrag(PointerEvent e)
    {
        // The finger takes a page that is still on its way.
        Tween.Stop(SceneObject, TweenKind.Value);
        isSnapping = false;
        base.OnBeginDrag(e);
        IsDrag = true;
        initAnchoredPosition = beginDragPosition = InfinityScroll.AnchoredPosition;
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        IsDrag = false;
        endDragPosition = InfinityScroll.AnchoredPosition;
    }

    protected override void Update()
    {
        var length = InfinityScroll.ItemScale;
        if (length <= 0 || IsDrag || MathF.Abs(InfinityScroll.direction == InfiniteScroll.Direction.Horizontal ? Velocity.X : Velocity.Y) > restSpeed) return;
        var way = beginDragPosition - endDragPosition;
        if (MathF.Abs(way) > length / 5) Swipe(-MathF.Sign(way) * length);
        var position = InfinityScroll.AnchoredPosition;
        var rest = position % length;
        if (MathF.Abs(rest) > length / 2) rest -= length * (position >= 0 ? 1 : -1);
        if (rest != 0) InfinityScroll.AnchoredPosition = position - rest * MathF.Min(1, Time.Delta * POWER);
    }

    void Swipe(float way)
    {
        if (isSnapping) return;
        isSnapping = true;
        Tween.Value(SceneObject, endDragPosition, initAnchoredPosition + way, snapSeconds, position => InfinityScroll.AnchoredPosition = position, () =>
        {
            isSnapping = false;
            // The same drag must not turn another page.
            beginDragPosition = endDragPosition;
        }, EasingKind.OutQuart);
    }
}

/// <summary>The dots that tell the page.</summary>
public sealed class InfiniteScrollIndex : VeskaBehaviour
{
    internal Image[] images = [];
    internal Sprite activeSprite = null!, nonAtiveSprite = null!;

    protected override void Start() => OnChangePageIndex(0);

    public void OnChangePageIndex(int index)
    {
        for (var i = 0; i < images.Length; i++)
        {
            var sprite = i == index ? activeSprite : nonAtiveSprite;
            if (images[i].Sprite == sprite) continue;
            // The lit one is longer and pushes the others aside.
            images[i].Sprite = sprite;
            images[i].SetNativeSize();
        }
    }
}
