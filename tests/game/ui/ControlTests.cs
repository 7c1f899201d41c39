/*
 * Tests how buttons, steppers, long presses and flicks take touches, and how buttons change their
 * look. Controls are built directly on the canvas, and handlers count or write letters into a
 * string, so that order and number of events are checked together. Touches go through Input or the
 * Tap and Drag helpers, with frames in between because input is handled frame by frame. The tests
 * of looks set a state and compare sprites, colours and transitions.
 */
using System.Numerics;
using Engine;
using SDL;

namespace Tessin.Tests;

public class ControlTests : ScreenTest
{
    /// <summary>
    /// What counts is time, not frames: 11 frames are 0.37 s at 30 a second and let the second tap
    /// through, but 0.18 s at 60 and do not. After 15 frames at 60, which is 0.25 s, another button
    /// reacts again but the same one doesn't yet. Buttons marked as one of many don't hold each
    /// other up.
    /// </summary>
    [Theory]
    [InlineData(30, 5, 1)]
    [InlineData(30, 11, 2)]
    [InlineData(60, 11, 1)]
    [InlineData(60, 15, 2)]
    [InlineData(60, 15, 1, false, true)]
    [InlineData(30, 5, 2, true)]
    public void A_double_tap_starts_one_thing_only(int framesASecond, int framesBetween, int taps, bool areMany = false, bool inOnePlace = false)
    {
        Time.TargetFrameRate = framesASecond;
        var count = 0;
        var (first, second) = (Canvas.Button<SingleIntervalButton>(Look.Primary, "1").At(Anchor.Top), Canvas.Button<SingleIntervalButton>(Look.Primary, "2").At(Anchor.Bottom));
        first.Clicked.Add(() => count++);
        second.Clicked.Add(() => count++);
        first.IsOneOfMany = second.IsOneOfMany = areMany;
        Frames(1);
        Tap(first);
        // Two frames are taken off for those the tap itself uses.
        Frames(framesBetween - 2);
        Tap(inOnePlace ? first : second);
        Assert.Equal(taps, count);
    }

    [Fact]
    public void A_double_tap_on_the_most_takes_nothing_back()
    {
        var stepper = Canvas.Stepper().Show(0, false);
        stepper.Root.At(Anchor.Center);
        stepper.Most!.Clicked.Add(() => stepper.Show(9, true));
        stepper.None!.Clicked.Add(() => stepper.Show(0, false));
        // The place is fixed before the first tap, because that tap changes the stepper and
        // another button may then lie under the finger.
        var place = MiddleOf(stepper.Most);
        for (var taps = 0; taps < 2; taps++)
        {
            Input.Press(place);
            Frames(1);
            Input.Release();
            Frames(24);
        }
        Assert.Equal("9", stepper.Count.Text);
        // Tapped on its own the button does lead back to 0, so it was not simply dead before.
        Tap(stepper.None);
        Assert.Equal("0", stepper.Count.Text);
    }

    [Fact]
    public void A_click_counts_as_soon_as_the_wheel_has_moved_the_list()
    {
        var count = 0;
        var row = Canvas.List().Cover().Button<SingleButton>(Look.Primary, "1");
        row.Clicked.Add(() => count++);
        Frames(1);
        // Hands over a wheel event directly. One frame later the list may still be moving, and the
        // tap must reach the row rather than be used up by stopping the list.
        Pointer.Take(new() { wheel = new() { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, y = -1 } });
        Frames(1);
        Tap(row);
        Assert.Equal(1, count);
    }

    [Fact]
    public void A_second_finger_on_the_screen_spoils_the_tap()
    {
        var count = 0;
        var button = Canvas.Button<SingleButton>(Look.Primary, "1").At(Anchor.Center);
        button.Clicked.Add(() => count++);
        Frames(1);
        // Finger 1 rests in a corner, away from the button, and still spoils the tap of the other
        // finger.
        Input.Press(new(20, 20), 1);
        Frames(1);
        Tap(button);
        Assert.Equal(0, count);
        Input.Release(1);
        // Once the extra finger is gone taps count again, so the state must not outlast the touch.
        Frames(2);
        Tap(button);
        Assert.Equal(1, count);
    }

    [Fact]
    public void A_long_press_is_told_once_and_its_end_twice_when_the_finger_left_before()
    {
        var heard = "";
        var area = Canvas.Surface(Color.White).Sized(200, 200).At(Anchor.Center);
        var press = area.SceneObject.AddComponent<LongPressEventTrigger>();
        press.onLongPress.Add(() => heard += "L");
        press.onPressExit.Add(() => heard += "x");
        Frames(1);
        Input.Press(MiddleOf(area));
        // After 18 frames it is too early; some time in the next 30 the press is told.
        Frames(18);
        Assert.Equal("", heard);
        Frames(30);
        // Leaving the area gives one exit and letting go another, so a handler of onPressExit has
        // to bear being called twice for one press.
        Input.Move(new(5, 5));
        Frames(1);
        Input.Release();
        Frames(1);
        Assert.Equal("Lxx", heard);
    }

    [Fact]
    public void A_press_ends_with_what_it_lies_on()
    {
        var heard = "";
        var area = Canvas.Surface(Color.White).Sized(200, 200).At(Anchor.Center);
        var press = area.SceneObject.AddComponent<LongPressEventTrigger>();
        press.onLongPress.Add(() => heard += "L");
        press.onPressExit.Add(() => heard += "x");
        Frames(1);
        Input.Press(MiddleOf(area));
        Frames(2);
        // Hiding the area and letting go give one exit between them. The 40 frames after it is
        // shown again would be enough for a long press, so an old press that went on counting
        // would add an "L".
        area.SceneObject.Active = false;
        Input.Release();
        Frames(1);
        area.SceneObject.Active = true;
        Frames(40);
        Assert.Equal("x", heard);
    }

    [Fact]
    public void In_a_list_the_press_ends_with_the_drag()
    {
        var exits = 0;
        var list = Canvas.List<LongPressScrollRect, ColumnLayout>(_ => { });
        var cells = Enumerable.Range(0, 30).Select(_ => list.Surface(Color.White).Sized(1000, 200)).ToArray();
        var press = cells[3].SceneObject.AddComponent<LongPressEventTrigger>();
        // Tied to the list, the press no longer ends by itself when the finger moves: the exit
        // waits until the drag is over and then comes once.
        press.SetLongPressScrollRect(list);
        press.onPressExit.Add(() => exits++);
        Frames(2);
        Input.Press(MiddleOf(cells[3]));
        Frames(1);
        // 60 is enough to start a drag but stays within the cell, which reaches 100 from its
        // middle.
        Input.Move(MiddleOf(cells[3]) + new Vector2(0, 60));
        Frames(3);
        Assert.Equal((true, 0), (list.IsDragging, exits));
        Input.Release();
        Frames(1);
        Assert.Equal((false, 1), (list.IsDragging, exits));
    }

    [Fact]
    public void A_filtered_button_lets_touches_through_where_its_picture_is_clear()
    {
        var heard = "";
        var below = Canvas.Tappable().Cover();
        below.Clicked.Add(() => heard += "b");
        // Only the upper left quarter is painted.
        var pixels = new byte[4 * 4 * 4];
        // Each pixel has four bytes, the last being alpha. Pixels 0, 1, 4 and 5 are the first two
        // of the two upper rows.
        foreach (var i in (int[])[0, 1, 4, 5]) pixels[i * 4 + 3] = 255;
        var image = Canvas.Picture(new(new Texture(4, 4, pixels))).Sized(400, 400).At(Anchor.Center);
        image.TakesTouches = true;
        image.SceneObject.AddComponent<AlphaFilteredButton>().Clicked.Add(() => heard += "a");
        Frames(1);
        // At 400 wide a pixel covers 100, so 60 from the middle is well inside a quarter. The
        // first press hits paint and is heard by the picture; the other two fall through to the
        // button below.
        foreach (var way in (Vector2[])[new(-60, 60), new(60, 60), new(-60, -60)])
        {
            Input.Press(MiddleOf(image) + way);
            Frames(1);
            Input.Release();
            Frames(1);
        }
        Assert.Equal("abb", heard);
    }

    [Fact]
    public void All_pictures_of_a_button_are_tinted_together()
    {
        var image = Canvas.Surface(Color.White);
        var button = image.SceneObject.AddComponent<MultiImageButton>();
        // This picture is added after the button component, so the button can't work from a list
        // made when it was added.
        var inner = image.Surface(Color.White);
        button.Colors = new() { Disabled = new(0.5f, 0.5f, 0.5f, 0.5f) };
        button.Interactable = false;
        // The tint fades in, so it is compared after 0.3 s and not at once.
        Run(0.3f);
        Assert.Equal((0.5f, 0.5f), (image.Tint.A, inner.Tint.R));
    }

    [Fact]
    public void A_locked_button_finds_its_own_look_again()
    {
        var button = Canvas.Button(Look.Primary, "出発");
        var padlock = button.Icon(Icon.Lock, 60);
        var locks = button.SceneObject.AddComponent<ButtonLockController>();
        locks.lockObject = padlock.SceneObject;
        locks.Lock(true);
        Assert.Equal((SelectTransition.ColorTint, false, true), (button.Transition, button.Interactable, padlock.SceneObject.Active));
        // The button used SpriteSwap before it was locked, and that has to be remembered for the
        // way back.
        locks.Lock(false);
        Assert.Equal((SelectTransition.SpriteSwap, true, false), (button.Transition, button.Interactable, padlock.SceneObject.Active));
    }

    [Fact]
    public void Words_tell_whether_a_button_reacts()
    {
        var button = Canvas.Button(Look.Cancel, "強化");
        // The colour is read before the controller is added, so that it is the button's own.
        var (words, normal) = (button.Words(), button.Words().Color);
        var text = button.SceneObject.AddComponent<ButtonTextController>();
        text.highlightedSprite = Skins.Tab(true);
        text.SetInteractableWithText(false, Color.Hex(0x123456));
        Assert.Equal((false, Color.Hex(0x123456)), (button.Interactable, words.Color));
        // Without a colour the words return to the one they had at first.
        text.SetInteractableWithText(true);
        text.SetHighlight(true);
        Assert.Equal((true, normal, Skins.Tab(true)), (button.Interactable, words.Color, button.TargetImage!.Sprite));
        text.SetHighlight(false);
        Assert.Equal(Look.Cancel.Face, button.TargetImage!.Sprite);
    }

    /// <summary>
    /// A flick must be longer than 50 sideways, and 100 is enough; (-100, -120) goes further down
    /// than across and is no flick.
    /// </summary>
    [Theory]
    [InlineData(-100, -20, "left")]
    [InlineData(100, 20, "right")]
    [InlineData(-100, -120, "")]
    [InlineData(-50, 0, "")]
    public void Flicks_are_long_and_level(int x, int y, string expected)
    {
        var heard = "";
        var area = Canvas.Surface(Color.White).Cover();
        var flick = area.SceneObject.AddComponent<ImageFlickController>();
        (flick.OnLeftFlickHandler, flick.OnRightFlickHandler) = (() => heard += "left", () => heard += "right");
        // The way is split into five equal steps; the numbers above all divide by 5, so the whole
        // division loses nothing.
        Drag(area, new(x / 5, y / 5), 5);
        Assert.Equal(expected, heard);
    }
}
