/*
 * Exercises toggles, sliders, input fields, animated values and button colours with the finger
 * helpers of UiTest. Each test puts its widgets near the middle of the canvas, acts by property or
 * by touch, and compares what listeners heard or what the widget holds. Touches and typed text
 * take effect when a frame runs, so Steps separates inputs whose order matters.
 */
namespace Engine.Tests;

public class ControlTests : UiTest
{
    [Fact]
    public void Of_a_group_of_toggles_one_stays_on()
    {
        var group = Put<ToggleGroup>(0, 0, 100, 100);
        var heard = new List<string>();
        var toggles = Enumerable.Range(0, 3).Select(i =>
        {
            var toggle = Put<Image>(i * 100 - 100, 0, 90, 90).SceneObject.AddComponent<Toggle>();
            toggle.Group = group;
            toggle.Changed.Add(on => heard.Add($"{i}{(on ? '+' : '-')}"));
            return toggle;
        }).ToArray();
        toggles[0].IsOn = true;
        toggles[0].IsOn = true;
        Tap(0, 0);
        // Toggle 1 is already on. In a group a tap can't switch off the one that is on, so nothing
        // more is heard.
        Tap(0, 0);
        Assert.Equal(["0+", "0-", "1+"], heard);
        toggles[2].SetWithoutNotice(true);
        Assert.Equal(toggles[2], group.On);
    }

    /// <summary>
    /// The share is (value - minimum) / (maximum - minimum), here 150 / 200 = 0.75. An empty range
    /// gives 0, and 50 is raised to the minimum of 100.
    /// </summary>
    [Theory]
    [InlineData(100, 300, 250, 250, 0.75f)]
    [InlineData(0, 0, 5, 0, 0)]
    [InlineData(100, 300, 50, 100, 0)]
    public void A_gauge_shows_its_value_within_its_range(float minimum, float maximum, float value, float shown, float share)
    {
        var slider = Put<Slider>(0, 0, 200, 20);
        slider.Fill = Put<Image>(0, 0, 0, 0, slider).Rect;
        (slider.Minimum, slider.Maximum, slider.Value) = (minimum, maximum, value);
        Assert.Equal(shown, slider.Value);
        Assert.Equal(share, slider.Fill.AnchorMax.X);
    }

    [Fact]
    public void A_knob_follows_the_finger()
    {
        var slider = Put<Image>(0, 0, 200, 50).SceneObject.AddComponent<Slider>();
        slider.Knob = Put<Image>(0, 0, 50, 50, slider).Rect;
        (slider.Maximum, slider.WholeNumbers) = (10, true);
        var heard = new List<float>();
        slider.Changed.Add(heard.Add);
        // The full width of 200 stands for 0 to 10: -40 is 60 from the left end, so 3; 42 gives
        // 7.1, rounded to 7; 500 is held at 10.
        Press(-40, 0);
        Move(42, 0);
        Move(500, 0);
        Assert.Equal([3, 7, 10], heard);
    }

    [Fact]
    public void A_field_takes_what_is_typed_up_to_its_limit()
    {
        var field = Put<Image>(0, 0, 400, 70).SceneObject.AddComponent<InputField>();
        field.Limit = 8;
        var ended = new List<string>();
        field.Ended.Add(ended.Add);
        Input.Type("lost");
        Steps(1);
        Tap(0, 0);
        Assert.True(field.IsFocused);
        // The cat is a surrogate pair, so the length is 4, yet one Backspace removes both halves.
        Input.Type("みけ😺");
        Steps(1);
        Assert.Equal(4, field.Text.Length);
        Input.Strike(Key.Backspace);
        Input.Strike(Key.Home);
        Steps(1);
        // Two letters are left, so six of the ten digits fit, and they go in at the start, where
        // Home has put the cursor.
        Input.Type("0123456789");
        Steps(1);
        Assert.Equal("012345みけ", field.Text);
        field.Text = "ab";
        Device.Clipboard = "1\r\n2";
        Input.Strike(Key.Home);
        Input.Strike(Key.Paste);
        Steps(1);
        Input.Type("3");
        Steps(1);
        Assert.Equal("1 23ab", field.Text);
        Tap(0, 500);
        Assert.False(field.IsFocused);
        field.Focus();
        Input.Strike(Key.Enter);
        Steps(1);
        Assert.Equal(["1 23ab", "1 23ab"], ended);
    }

    [Fact]
    public void Clips_fade_and_colour_what_stands_on_an_object()
    {
        var image = Put<Image>(0, 0, 200, 100);
        IAnimatable thing = image.SceneObject.GetComponent<IAnimatable>()!;
        // A single number for a colour sets its opacity and leaves the other three parts at 1.
        thing.SetValue("_Color", [0.5f]);
        thing.SetValue("Alpha", [0.25f]);
        Span<float> color = stackalloc float[4], alpha = stackalloc float[1];
        thing.GetValue("_Color", color);
        thing.GetValue("Alpha", alpha);
        Assert.Equal([1, 1, 1, 0.5f], color);
        Assert.Equal(0.25f, alpha[0]);
        Assert.Equal(0.25f, image.GetComponent<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Pressed_and_disabled_buttons_show_it()
    {
        var image = Put<Image>(0, 0, 200, 100);
        var button = image.SceneObject.AddComponent<Button>();
        Press(0, 0);
        Steps(2);
        Assert.Equal(button.Colors.Pressed, image.Tint);
        Release();
        button.Interactable = false;
        Steps(2);
        Assert.Equal(button.Colors.Disabled, image.Tint);
        button.Transition = SelectTransition.SpriteSwap;
        // No frame runs in between: the tint has to be white as soon as the transition changes.
        Assert.Equal(Color.White, image.Tint);
    }
}
