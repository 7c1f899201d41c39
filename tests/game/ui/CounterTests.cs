/*
 * Tests the counter with a button on either side of its number: its limits, its text and its speed
 * under a long press. The constructor builds one on a stepper without end buttons and notes each
 * value it reports. xUnit makes a new object for every case, so the notes begin empty.
 */
using Engine;

namespace Tessin.Tests;

public class CounterTests : ScreenTest
{
    readonly CounterController counter;
    readonly List<long> told = [];

    public CounterTests()
    {
        counter = CounterController.Build(Canvas.Stepper(ends: false));
        counter.OnValueChangedHandler = told.Add;
    }

    /// <summary>
    /// A count below the least is raised to it, so 0 with a least of 1 shows 1. A greatest of -1
    /// means no limit, and 99 can still go up.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10, "0", false, true)]
    [InlineData(10, 0, 10, "10", true, false)]
    [InlineData(0, 1, 1, "1", false, false)]
    [InlineData(99, 0, -1, "99", true, true)]
    public void Its_buttons_stop_at_the_limits(long count, long min, long max, string text, bool less, bool more)
    {
        counter.Initialize(count, min, max);
        Assert.Equal((text, less, more), (counter.selectCountText.Text, counter.leftButton.Interactable, counter.rightButton.Interactable));
    }

    [Fact]
    public void A_choice_of_all_that_is_left_is_red()
    {
        counter.Initialize(0, 0, 3, 3, true);
        Assert.Equal("0/3", counter.selectCountText.Text);
        // Five clicks meet a limit of 3. The last two change nothing and report nothing, and
        // neither does Initialize.
        for (var i = 0; i < 5; i++) counter.OnClickRight();
        Assert.Equal("<color=red>3</color>/3", counter.selectCountText.Text);
        Assert.Equal([1, 2, 3], told);
    }

    /// <summary>
    /// The first 1.25 s bring 10 and the next 1.6 s another 40, so the steps get faster. A limit of
    /// 33 stops the run on exactly 33.
    /// </summary>
    [Theory]
    [InlineData(0.1f, -1, 1)]
    [InlineData(1.25f, -1, 10)]
    [InlineData(2.85f, -1, 50)]
    [InlineData(2.85f, 33, 33)]
    public void A_long_press_runs_faster_and_faster(float seconds, long max, long expected)
    {
        // If the second call hooked up the buttons again, each step would count double.
        counter.Initialize();
        // A cell that is filled anew initialises its counter again.
        counter.Initialize(maxCount: max);
        Input.Press(MiddleOf(counter.rightButton));
        Run(seconds);
        Input.Release();
        // Nothing may be added after the release, and the last value reported must be the one that
        // stands.
        Run(0.5f);
        Assert.Equal((expected, expected), (counter.SelectCount, told[^1]));
    }
}
