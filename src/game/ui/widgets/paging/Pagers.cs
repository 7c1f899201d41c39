/*
 * Assembles the objects that PageScrollRect and PageScrollRectIndex need. Both sides share one
 * PageScrollHandler: Pages puts it on the view, and the caller hands it to PageDots. The row of
 * dots stays empty until its Rebuild is called, which reads the page count from that handler.
 */
using Engine;

namespace Tessin;

/// <summary>Builds rows of pages and their dots.</summary>
public static class Pagers
{
    const int mostPages = 1000;

    extension(Widget on)
    {
        /// <summary>Pages of one size; what is put into it is a page each.</summary>
        public PageScrollRect Pages(float width, float height, float gap = 0)
        {
            var view = on.Put<PageScrollRect>("Pages").Sized(width, height);
            view.TouchArea();
            view.SceneObject.AddComponent<Mask>();
            view.SceneObject.AddComponent<PageScrollHandler>();
            var content = view.Grid(width, height, gap, mostPages).Named("Content").Rect;
            // Anchored and pivoted at the top left, the content shows its first page at X 0, and
            // PageScrollRect reaches later ones by negative X.
            content.AnchorMin = new(0, 1);
            content.AnchorMax = new(0, 1);
            content.Pivot = new(0, 1);
            content.AnchoredPosition = default;
            view.Content = content;
            return view;
        }

        public PageScrollRectIndex PageDots(PageScrollHandler pages)
        {
            var row = on.Row(12, Anchor.Center).Named("PageDots");
            var dots = row.SceneObject.AddComponent<PageScrollRectIndex>();
            (dots.pageScrollHandler, dots.indexCellTemplate) = (pages, dot);
            return dots;
        }
    }

    /// <summary>
    /// Rebuild makes one copy for each page; a copy starts unlit, and Light then sets its sprite
    /// and size.
    /// </summary>
    static readonly Template dot = Ui.Template<IndexCellController>("PageDot", 24, 24, (cell, ui) =>
    {
        (cell.activeSprite, cell.inactiveSprite) = (Skins.PageDot(true), Skins.PageDot(false));
        cell.image = ui.Picture(cell.inactiveSprite).At(Anchor.Center);
    });
}
