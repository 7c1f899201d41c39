using System.Collections;
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>
/// A scrolled grid with a cell for each of many rows. Cells are light until they come into view, and stay for the rows that
/// come next: another order shows at once.
/// </summary>
public abstract class LongList<TRow, TCell> : VeskaBehaviour where TCell : Component
{
    /// <summary>Made in one frame; all that is seen at first comes with the first ones.</summary>
    const int loadPerFrame = 30;
    /// <summary>So many before and after the middle of the view have their contents.</summary>
    const int showCellCount = 36;

    internal ScrollView scrollView = null!;
    internal Template cellTemplate = null!;
    /// <summary>Stands there without rows.</summary>
    internal SceneObject? nothingObject;

    readonly List<TCell> cells = [];
    IReadOnlyList<TRow> rows = [];
    FrameTask? filling;
    Range window = ..0;

    public bool AllCellsLoaded { get; private set; }

    /// <summary>In the order of the rows.</summary>
    public IReadOnlyList<TCell> Cells => cells.GetRange(0, Math.Min(rows.Count, cells.Count));

    /// <summary>Those in view and next to it.</summary>
    public IReadOnlyList<TCell> Seen => cells[window.Start.Value..Math.Min(window.End.Value, cells.Count)];

    /// <summary>From the top, whatever was shown before.</summary>
    private protected void Fill(IReadOnlyList<TRow> rows)
    {
        filling?.Stop();
        (this.rows, AllCellsLoaded, window) = (rows, false, ..Math.Min(showCellCount, rows.Count));
        if (nothingObject != null) nothingObject.Active = rows.Count == 0;
        scrollView.Content.AnchoredPosition = Vector2.Zero;
        scrollView.StopMovement();
        for (var i = 0; i < cells.Count; i++)
        {
            cells[i].SceneObject.Active = i < rows.Count;
            if (i < rows.Count) Set(i);
        }
        filling = StartTask(CreateCellsTask());
    }

    IEnumerator CreateCellsTask()
    {
        while (cells.Count < rows.Count)
        {
            cells.Add(cellTemplate.Instantiate(scrollView.Content).GetComponent<TCell>()!);
            Set(cells.Count - 1);
            if (cells.Count % loadPerFrame == 0) yield return Wait.NextFrame;
        }
        AllCellsLoaded = true;
        OnAllCellsLoaded();
    }

    void Set(int index)
    {
        SetRow(cells[index], rows[index]);
        Show(cells[index], IsIn(window, index));
    }

    /// <summary>Hears the scroll view.</summary>
    public void OnScroll(Vector2 position)
    {
        var count = Math.Min(rows.Count, cells.Count);
        var middle = Math.Clamp((int)((1 - position.Y) * count), 0, count);
        var (old, now) = (window, Math.Max(0, middle - showCellCount)..Math.Min(count, middle + showCellCount));
        if (now.Equals(old)) return;
        window = now;
        for (var i = old.Start.Value; i < Math.Min(old.End.Value, count); i++)
            if (!IsIn(now, i)) Show(cells[i], false);
        for (var i = now.Start.Value; i < now.End.Value; i++)
            if (!IsIn(old, i)) Show(cells[i], true);
    }

    /// <summary>Shows anew what is in view.</summary>
    public void Refresh()
    {
        foreach (var cell in Seen) Show(cell, true);
    }

    static bool IsIn(Range range, int index) => index >= range.Start.Value && index < range.End.Value;

    private protected abstract void SetRow(TCell cell, TRow row);

    /// <summary>Its contents come into view, or leave it.</summary>
    private protected abstract void Show(TCell cell, bool isSeen);

    private protected virtual void OnAllCellsLoaded() { }
}
