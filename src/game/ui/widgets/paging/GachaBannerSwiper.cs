/*
 * Places and scales a row of banners by hand, moving the items while their parent stays put. Items
 * join through AddItem but are laid out only by Reset, which collects the parent's children.
 * Drags, index changes and Reset all end in Select, which moves the index, places each banner and
 * tells the page handler.
 */
using System.Numerics;
using Engine;

namespace Tessin;

/// <summary>Banners in a row that follow the finger; the present one is larger.</summary>
public sealed class GachaBannerSwiper : VeskaBehaviour, IDrag
{
    const float defaultPivotX = 0.5f, defaultPivotY = 0.5f;

    internal RectTransform content = null!;
    internal float cellWidth;
    internal Vector3 selectedScale = Vector3.One, unSelectedScale = new(0.8f, 0.8f, 1);
    internal PageScrollHandler pageScrollHandler = null!;

    readonly List<RectTransform> allItems = [];
    Vector2 dragBeginPosition;
    int currentIndex;

    /// <summary>A longer way changes the page.</summary>
    float Threshold => content.Size.X / 5;

    public void AddItem(SceneObject item) => item.Transform.SetParent(content, false);

    /// <summary>Lays the banners out anew.</summary>
    public void Reset()
    {
        allItems.Clear();
        foreach (var child in content.Children)
        {
            var item = (RectTransform)child;
            (item.AnchorMin, item.AnchorMax, item.Pivot) = (new(0, 1), new(0, 1), new(defaultPivotX, defaultPivotY));
            item.Size = item.Size with { X = cellWidth };
            // The pivot is in the middle, so half the height down puts the top edge at the
            // parent's origin.
            item.LocalPosition = item.LocalPosition with { Y = -defaultPivotY * item.Size.Y };
            allItems.Add(item);
        }
        pageScrollHandler.MaxContentSize = allItems.Count;
        Select(0, 0);
    }

    public void ChangeIndex(int index) => Select(index - currentIndex, 0);

    public void OnBeginDrag(PointerEvent e)
    {
        if (e.Finger == 0) dragBeginPosition = e.PressPosition;
    }

    public void OnDrag(PointerEvent e)
    {
        if (e.Finger == 0) Select(0, WayOf(e));
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (e.Finger != 0) return;
        var way = WayOf(e);
        // However long the swipe, it turns one page at most. With a content width of 500, a way of
        // 120 gives step 1 and a way of 80 gives 0, which puts the row back.
        Select(Math.Abs(way) >= Threshold ? Math.Sign(way) : 0, 0);
    }

    /// <summary>To the left is forward.</summary>
    float WayOf(PointerEvent e) => content.FromScreen(dragBeginPosition) is { } from && content.FromScreen(e.Position) is { } to ? from.X - to.X : 0;

    void Select(int step, float offset)
    {
        var before = currentIndex;
        // The outer Max keeps the index at 0 when there are no banners and the upper bound is -1.
        currentIndex = Math.Max(0, Math.Min(currentIndex + step, allItems.Count - 1));
        // At a leftward way of one Threshold this is the whole gap between the scales, 0.2 by
        // default.
        var change = (1 - unSelectedScale.X) * (offset / Threshold);
        // Starting this far left brings the selected banner to exactly -offset. With cellWidth
        // 100, scale 0.8, index 1 and no offset, x runs -80, 0, 90.
        var x = -(cellWidth * unSelectedScale.X * currentIndex + offset);
        for (var i = 0; i < allItems.Count; i++)
        {
            var selected = i == currentIndex;
            allItems[i].LocalScale = selected ? Scale(selectedScale, -change) : Scale(unSelectedScale, change);
            allItems[i].LocalPosition = new(x, allItems[i].LocalPosition.Y, 0);
            // Past the selected banner the step is half its width plus half a small one: 50 + 40 =
            // 90.
            x += selected ? cellWidth - defaultPivotX * (cellWidth - cellWidth * unSelectedScale.X) : cellWidth * unSelectedScale.X;
        }
        if (currentIndex == before) return;
        // Set before the event, because the dots read the index from the handler when they hear
        // it.
        pageScrollHandler.CurrentPageIndex = currentIndex;
        pageScrollHandler.OnChangePageIndexHandler.Invoke();

        Vector3 Scale(Vector3 own, float change) =>
            new(Math.Clamp(own.X + change, unSelectedScale.X, selectedScale.X), Math.Clamp(own.Y + change, unSelectedScale.Y, selectedScale.Y), own.Z);
    }
}
