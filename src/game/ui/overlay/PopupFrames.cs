using Engine;

namespace Tessin;

/// <summary>
/// How popups are put together. Their page is as high as its content: what is put into it stands one below the other,
/// between the title and the buttons.
/// </summary>
public static class PopupFrames
{
    public static Template Template<T>(string name, Action<T, Area> build, float width = 920) where T : OverlayPopupWindow, new() => Ui.Template<T>(name, width, Popups.Height(2), (popup, page) =>
    {
        popup.SceneObject.AddComponent<AutoSEPlayer>().key = SEKey.SE_common005;
        build(popup, page);
    });

    extension(Area popup)
    {
        /// <summary>For popups that step aside while another one has the word: holds their whole page.</summary>
        public Area PopupContents() => popup.Area(popup.Rect.Size.X, popup.Rect.Size.Y).At(Anchor.Center).Named("Contents");

        /// <summary>The paper itself; gives back the title. To be made before all else. Lists lie closer to the band and the buttons than texts.</summary>
        public Label PopupPage(string title = "", float gap = 24, bool list = false)
        {
            var column = popup.SceneObject.AddComponent<ColumnLayout>();
            (column.Padding, column.Align, column.Spacing) = (list ? new(40, 136, 40, 212) : new(64, 200, 64, 274), Anchor.Top, gap);
            popup.Rect.Fit = FitTo.Height;
            return popup.PopupWindow(title, popup.Rect.Size.Y, popup.Rect.Size.X).Cover().Loose().Words();
        }

        /// <summary>What the popup tells; breaks its lines at the paper's margins.</summary>
        public Label PopupMessage(string text = "") => popup.Text(Look.Message.In(Color.Black), text).Wide(popup.Rect.Size.X - 128).Named("Text");

        /// <summary>A hollow that grows with the rows that are put into it.</summary>
        public Image PopupRows(float gap = 0)
        {
            var well = popup.Well();
            var column = well.SceneObject.AddComponent<ColumnLayout>();
            column.Padding = new(12, 12, 12, 12);
            column.Spacing = gap;
            column.Align = Anchor.Top;
            well.Rect.Fit = FitTo.Both;
            return well;
        }

        /// <summary>Rows of one size; when there are more than fit, they are scrolled.</summary>
        public PopupList PopupList(float rowWidth, float rowHeight, float seenRows, float gap = 14)
        {
            var area = popup.Area(rowWidth + 8, rowHeight).Named("List");
            var list = area.SceneObject.AddComponent<PopupList>();
            list.rows = area.List(gap).Content;
            list.rowHeight = rowHeight;
            list.seenRows = seenRows;
            list.gap = gap;
            list.rows.GetComponent<ColumnLayout>()!.Padding = new(4, gap, 4, gap);
            return list;
        }

        /// <summary>The way out of a popup that has other things to do.</summary>
        public Button CloseButton(string words = "閉じる") =>
            popup.Button<SingleIntervalButton>(Look.Cancel, words).Sized(400, 112).At(Anchor.Bottom, 0, 68).Loose().Named("CloseButton");

        public Button OkButton(OkPopupWindow window)
        {
            var ok = popup.PopupButton("はい").Loose();
            window.okButtonText = ok.Words();
            ok.Clicked.Wire(window.OnOk);
            return ok;
        }

        public Button OkCancelButtons(OkCancelPopupWindow window)
        {
            var (cancel, ok) = popup.PopupButtons();
            (window.okButtonText, window.cancelButtonText) = (ok.Loose().Words(), cancel.Loose().Words());
            ok.Clicked.Wire(window.OnOk);
            cancel.Clicked.Wire(window.OnCancel);
            return ok;
        }
    }

    internal static void Show(this Label label, string text, Color? color) => (label.Text, label.Color) = (text, color ?? Color.Black);
}

/// <summary>As high as its rows ask for, up to a limit.</summary>
public sealed class PopupList : VeskaBehaviour
{
    internal RectTransform rows = null!;
    internal float rowHeight, seenRows, gap;

    public T Add<T>(Template row) where T : Component
    {
        var added = row.Instantiate(rows).GetComponent<T>()!;
        var area = GetComponent<Area>()!;
        area.Sized(area.Rect.Size.X, Math.Min(rows.ChildCount, seenRows) * (rowHeight + gap) + gap);
        return added;
    }
}
