/*
 * Checks how raw input is dealt out to frames. Events wait until a frame runs, and each finger
 * shows one phase per frame, so a quick press and release is spread over two. Text and keys last
 * for a single frame.
 */
using System.Numerics;

namespace Engine.Tests;

public class InputTests : EngineTest
{
    static (TouchPhase, Vector2)[] Next()
    {
        // Runs the frame first, then copies the touches it shows.
        Steps(1);
        return [.. Input.Touches.Select(t => (t.Phase, t.Position))];
    }

    [Fact]
    public void A_finger_goes_through_its_phases_one_a_frame()
    {
        Vector2 a = new(10, 20), b = new(30, 20), c = new(40, 20);
        Input.Press(a);
        Assert.Equal([(TouchPhase.Began, a)], Next());
        Assert.True(Input.PointerPressed && Input.PointerHeld);
        Assert.Equal([(TouchPhase.Stationary, a)], Next());
        // Movements of a frame count together; the lifting waits for the next one.
        Input.Move(b);
        Input.Move(c);
        Input.Release();
        Assert.Equal([(TouchPhase.Moved, c)], Next());
        // The way covers the whole frame, both movements together: 30 across.
        Assert.Equal(c - a, Input.Touches[0].Moved);
        Assert.Equal([(TouchPhase.Ended, c)], Next());
        Assert.True(Input.PointerReleased && !Input.PointerHeld);
        Assert.Empty(Next());
    }

    [Fact]
    public void A_tap_within_one_frame_is_not_lost()
    {
        // Moving without a press makes no touch.
        Input.Move(new(5, 5));
        Input.Press(new(10, 20));
        Input.Release();
        Assert.Equal([(TouchPhase.Began, new Vector2(10, 20))], Next());
        Assert.Equal([(TouchPhase.Ended, new Vector2(10, 20))], Next());
        Assert.Empty(Next());
    }

    [Fact]
    public void Text_keys_and_the_back_key_count_for_one_frame()
    {
        Input.Type("日本");
        Input.Type("語");
        Input.Strike(Key.Enter);
        Input.GoBack();
        Next();
        // Both pieces typed before the frame arrive as one text.
        Assert.Equal(("日本語", true, true), (Input.Text, Input.Back, Input.Pressed.Contains(Key.Enter)));
        Next();
        Assert.Equal(("", false, 0), (Input.Text, Input.Back, Input.Pressed.Count));
    }
}
