/*
 * Checks where rows, columns and grids put their children and how containers fitted to their
 * content grow. A test builds a small tree with Put, lets the layout run through a frame or at
 * once through Layout.Settle, and compares positions and sizes. Positions count from the middle of
 * the parent, so the top edge of a column 1000 high lies at 500.
 */
namespace Engine.Tests;

public class LayoutTests : UiTest
{
    /// <summary>
    /// The upper edge in the parent's coordinates, which holds for a pivot in the middle.
    /// </summary>
    static float Top(Component c) => c.SceneObject.RectTransform!.LocalPosition.Y + c.SceneObject.RectTransform!.Size.Y / 2;

    [Fact]
    public void A_list_cleared_and_refilled_in_one_frame_places_only_the_new_cells()
    {
        var column = Put<ColumnLayout>(0, 0, 400, 1000);
        column.Spacing = 10;
        for (var i = 0; i < 3; i++) Put<Image>(0, 0, 100, 50, column);
        Steps(1);
        foreach (var child in column.Rect.Children) child.SceneObject.Destroy();
        var (a, hidden, b) = (Put<Image>(0, 0, 100, 80, column), Put<Image>(0, 0, 100, 80, column), Put<Image>(0, 0, 100, 50, column));
        hidden.SceneObject.Active = false;
        Layout.Settle();
        // Had the three old cells kept their places of 50 + 10 each, this one would start at 320.
        Assert.Equal(500, Top(a));
        Assert.Equal(500 - 80 - 10, Top(b));
        Assert.Equal(-150, a.Rect.LocalPosition.X);
    }

    [Fact]
    public void A_canvas_that_was_off_is_arranged_when_it_comes_back()
    {
        var column = Put<ColumnLayout>(0, 0, 400, 1000);
        Canvas.Enabled = false;
        var cell = Put<Image>(0, 0, 100, 80, column);
        Steps(1);
        Canvas.Enabled = true;
        Steps(1);
        // Left where Put placed it, the cell would have its top at 40.
        Assert.Equal(500, Top(cell));
    }

    [Fact]
    public void A_section_that_grows_pushes_the_ones_below_and_lengthens_the_content()
    {
        var outer = Put<ColumnLayout>(0, 0, 400, 0);
        (outer.Rect.Fit, outer.Stretch) = (FitTo.Height, true);
        var section = Put<ColumnLayout>(0, 0, 400, 0, outer);
        section.Rect.Fit = FitTo.Height;
        var text = Put<Label>(0, 0, 400, 0, section);
        (text.Rect.Fit, text.Overflow, text.Text) = (FitTo.Height, Overflow.Wrap, "一行");
        var below = Put<Image>(0, 0, 400, 60, outer);
        Steps(1);
        // Measured, not written down, so that the test doesn't depend on the line height of the
        // font.
        var line = text.Rect.Size.Y;
        Assert.Equal(line + 60, outer.Rect.Size.Y, 2);
        // Twenty letters need two lines at this width. The growth has to pass from the label
        // through the section to the outer column within one step.
        text.Text = new string('あ', 20);
        Steps(1);
        Assert.Equal(line * 2, text.Rect.Size.Y, 2);
        Assert.Equal(outer.Rect.Size.Y / 2 - line * 2, Top(below), 2);
    }

    [Fact]
    public void Spare_room_goes_to_those_with_weight_or_around_all()
    {
        var row = Put<RowLayout>(0, 0, 1000, 100);
        row.Padding = new(20, 0, 20, 0);
        var (a, b) = (Put<Image>(0, 0, 100, 50, row), Put<Image>(0, 0, 100, 50, row));
        row.Align = Anchor.Right;
        Layout.Settle();
        Assert.Equal(1000 / 2 - 20 - 50, b.Rect.LocalPosition.X);
        Assert.Equal(0, b.Rect.LocalPosition.Y);
        a.Rect.Weight = 1;
        Layout.Settle();
        // The row keeps 1000 - 2 * 20 = 960 inside its padding; b takes its 100 and a gets all the
        // rest.
        Assert.Equal(860, a.Rect.Size.X);
    }

    /// <summary>
    /// With 0 columns the width decides: 3 * 100 + 2 * 20 fills the 340 exactly. A fixed count of 5
    /// holds even though it needs 580.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 2)]
    [InlineData(5, 5, 1)]
    public void A_grid_goes_on_in_the_next_line(int columns, int across, int lines)
    {
        var grid = Put<GridLayout>(0, 0, 340, 0);
        grid.CellSize = new(100, 50);
        grid.Spacing = new(20, 10);
        grid.Columns = columns;
        grid.Rect.Fit = FitTo.Height;
        var cells = Enumerable.Range(0, 5).Select(_ => Put<Image>(0, 0, 1, 1, grid)).ToArray();
        Layout.Settle();
        Assert.Equal(lines * 60 - 10, grid.Rect.Size.Y);
        Assert.Equal(across, cells.Count(c => Top(c) == Top(cells[0])));
        Assert.Equal(cells[0].Rect.LocalPosition.X + 120, cells[1].Rect.LocalPosition.X);
    }
}
