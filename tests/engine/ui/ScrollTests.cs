/*
 * Checks a ScrollView 600 high over a column of rows, each 100 high. The content hangs from its
 * top edge, so its AnchoredPosition.Y is how far the list has been scrolled: 0 at the top and
 * content height minus 600 at the end. The normalized position runs the other way, from 1 at the
 * top to 0 at the end. Fill adds rows, and the tests then drag, turn the wheel or set the
 * position.
 */
using System.Numerics;

namespace Engine.Tests;

public class ScrollTests : UiTest
{
    readonly ScrollView view;
    readonly ColumnLayout column;
    readonly List<Vector2> reports = [];

    public ScrollTests()
    {
        var back = Put<Image>(0, 0, 400, 600);
        view = back.SceneObject.AddComponent<ScrollView>();
        column = Put<ColumnLayout>(0, 0, 400, 0, back);
        (column.Rect.AnchorMin, column.Rect.AnchorMax, column.Rect.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        (column.Rect.AnchoredPosition, column.Rect.SizeDelta, column.Rect.Fit) = (default, default, FitTo.Height);
        view.Content = column.Rect;
        view.Scrolled.Add(reports.Add);
    }

    void Fill(int cells)
    {
        // Rows let touches through to the view behind them; tests that need a row as a button turn
        // this on again.
        for (var i = 0; i < cells; i++) Put<Image>(0, 0, 400, 100, column).TakesTouches = false;
    }

    [Fact]
    public void Reports_its_position_one_layout_after_the_content_has_grown()
    {
        Steps(2);
        reports.Clear();
        Fill(12);
        Steps(1);
        Assert.Empty(reports);
        Steps(1);
        // The first layout after growing is silent, the second reports once, and a list at rest
        // stays quiet.
        Assert.Equal([new Vector2(0, 1)], reports);
        Steps(3);
        Assert.Single(reports);
    }

    [Fact]
    public void The_end_can_be_shown_right_after_an_entry_was_added()
    {
        Fill(12);
        view.VerticalNormalizedPosition = 0;
        // No frame has run: setting the position has to arrange the new rows first. Twelve rows
        // give 1200 - 600 = 600.
        Assert.Equal(600, column.Rect.AnchoredPosition.Y);
        Fill(3);
        // Three more rows make the way 900 long while the list stays at 600, so 300 of 900 remain.
        Assert.Equal(300f / 900, view.VerticalNormalizedPosition, 4);
        view.NormalizedPosition = Vector2.Zero;
        Assert.Equal(900, column.Rect.AnchoredPosition.Y);
    }

    [Fact]
    public void A_drag_moves_the_content_glides_on_and_takes_the_press_from_a_button()
    {
        Fill(30);
        var clicks = 0;
        var button = column.Rect.GetChild(2).SceneObject.AddComponent<Button>();
        button.GetComponent<Image>()!.TakesTouches = true;
        button.Clicked.Add(() => clicks++);
        Steps(1, 0.02f);
        Input.Press(Pixel(0, 50));
        // The first round stays in place, the other eight move 25 each, 200 in all. The button
        // travels along under the finger, so only the drag can keep it from being clicked.
        for (var y = 50; y <= 250; y += 25)
        {
            Input.Move(Pixel(0, y));
            Steps(1, 0.02f);
        }
        var dragged = column.Rect.AnchoredPosition.Y;
        Assert.Equal(200, dragged, 2);
        Input.Release();
        Steps(20, 0.02f);
        Assert.True(column.Rect.AnchoredPosition.Y > dragged + 50);
        Assert.Equal(0, clicks);
        // A view that is switched off ignores the same drag.
        view.Enabled = false;
        Steps(1);
        var still = column.Rect.AnchoredPosition.Y;
        Press(0, 0);
        Move(0, 200);
        Assert.Equal(still, column.Rect.AnchoredPosition.Y);
    }

    /// <summary>
    /// A press on a list gliding at 1000 only stops it; at 100 it counts as a tap on the row.
    /// </summary>
    [Theory]
    [InlineData(1000, 0)]
    [InlineData(100, 1)]
    public void A_finger_that_stops_it_presses_nothing_on_it(float speed, int expected)
    {
        Fill(30);
        var clicks = 0;
        foreach (var row in column.Rect.Children)
        {
            row.GetComponent<Image>()!.TakesTouches = true;
            row.SceneObject.AddComponent<Button>().Clicked.Add(() => clicks++);
        }
        Steps(1, 0.02f);
        view.Velocity = new(0, speed);
        Steps(1, 0.02f);
        Press(0, 0);
        Release();
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void The_wheel_moves_the_list_under_the_mouse_within_its_ends()
    {
        Fill(12);
        Steps(1);
        Input.Move(Pixel(0, 0));
        Input.Turn(-1);
        Steps(1);
        // One notch moves the list by 120. Three notches back would pass the top, so it ends at 0.
        Assert.Equal(120, column.Rect.AnchoredPosition.Y, 2);
        Input.Turn(3);
        Steps(1);
        Assert.Equal(0, column.Rect.AnchoredPosition.Y, 2);
    }

    [Fact]
    public void Pulled_over_the_end_it_springs_back()
    {
        Fill(12);
        Steps(1);
        Press(0, 0);
        Move(0, -300);
        // The finger pulls 300, but the content gives way only in part beyond its end.
        Assert.InRange(column.Rect.AnchoredPosition.Y, -200, -50);
        Assert.True(view.VerticalNormalizedPosition > 1);
        Release();
        Steps(20);
        Assert.Equal(0, column.Rect.AnchoredPosition.Y, 2);
    }
}
