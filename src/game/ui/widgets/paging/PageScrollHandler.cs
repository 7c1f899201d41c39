using Engine;

namespace Tessin;

/// <summary>What a pager and its dots know of each other. Whoever turns the page raises the event.</summary>
public sealed class PageScrollHandler : VeskaBehaviour
{
    public int MaxContentSize { get; set; }
    public int CurrentPageIndex { get; set; }
    public GameEvent OnChangePageIndexHandler { get; } = new();
}

/// <summary>One dot for each page; the present one is lit.</summary>
public sealed class PageScrollRectIndex : VeskaBehaviour
{
    internal PageScrollHandler pageScrollHandler = null!;
    internal Template indexCellTemplate = null!;

    readonly List<IndexCellController> indexCells = [];

    protected override void Start() => pageScrollHandler.OnChangePageIndexHandler.Add(() => Light(pageScrollHandler.CurrentPageIndex));

    public void Rebuild()
    {
        foreach (var cell in indexCells) cell.SceneObject.Destroy();
        indexCells.Clear();
        for (var i = 0; i < pageScrollHandler.MaxContentSize; i++) indexCells.Add(indexCellTemplate.Instantiate(Transform).GetComponent<IndexCellController>()!);
        Light(0);
    }

    void Light(int index)
    {
        if (index >= indexCells.Count) return;
        for (var i = 0; i < indexCells.Count; i++)
            if (i == index) indexCells[i].SetActive();
            else indexCells[i].SetInactive();
    }
}

public sealed class IndexCellController : VeskaBehaviour
{
    internal Image image = null!;
    internal Sprite activeSprite = null!, inactiveSprite = null!;

    public void SetActive() => Show(activeSprite);
    public void SetInactive() => Show(inactiveSprite);

    void Show(Sprite sprite)
    {
        image.Sprite = sprite;
        image.SetNativeSize();
        // The lit one is longer and pushes the others aside.
        this.Sized(image.Rect.Size.X, image.Rect.Size.Y);
    }
}
