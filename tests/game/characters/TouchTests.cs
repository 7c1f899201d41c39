/*
 * Plays a finger through Input against a collider on the heroine and collects in felt what
 * CharacterTouch reports. The constructor puts camera, collider and touch in place; a test then
 * changes Input and steps the loop, because a press or release is noticed in the following frame.
 * Steps last 0.1 seconds, so their counts are times. The last test asks the tap counter alone.
 */
using System.Numerics;
using Engine;
using Actions = Tessin.CharacterTouch.Actions.Type;
using Parts = Tessin.CharacterTouch.Parts.Type;

namespace Tessin.Tests;

/// <summary>A finger in the middle of the screen, with a heroine's shoulder behind it.</summary>
public class TouchTests : CoreTest
{
    static readonly Vector2 middle = new(360, 640);

    readonly CharacterTouch touch;
    readonly BasicCharacterController she = new SceneObject("Heroine").AddComponent<BasicCharacterController>();
    readonly CharacterTouchParts part;
    readonly List<(Parts, Actions)> felt = [];

    public TouchTests()
    {
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new() { ApplicationVersionReleased = true });
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new(0, 0, -3);
        var shoulder = new SceneObject("shoulder", she.Transform);
        shoulder.AddComponent<SphereCollider>();
        part = shoulder.AddComponent<CharacterTouchParts>();
        (part.parts, part.CharacterController) = (Parts.Shoulder, she);
        // Towards the camera.
        she.Transform.LocalEuler = new(0, 180, 0);
        touch = new SceneObject("Touch").AddComponent<CharacterTouch>();
        (touch.TargetCamera, touch.tapInterval) = (camera, 0.5f);
        touch.OnEventHandler.Add((_, where, how) => felt.Add((where, how)));
        Loop.Step(0.1f);
    }

    static void Steps(int count)
    {
        for (var i = 0; i < count; i++) Loop.Step(0.1f);
    }

    void Tap()
    {
        Input.Press(middle);
        Steps(1);
        Input.Release();
        Steps(1);
    }

    [Fact]
    public void Taps_count_when_they_are_not_too_quick()
    {
        Steps(10);
        // One tap takes two steps, so the releases are 0.2 seconds apart. After the first, the
        // ones at 0.2 and 0.4 fall within the interval of 0.5 and the one at 0.6 counts. Refused
        // taps therefore don't start the interval anew.
        for (var i = 0; i < 4; i++) Tap();
        Assert.Equal([(Parts.Shoulder, Actions.Tap), (Parts.Shoulder, Actions.Tap)], felt);
    }

    [Fact]
    public void A_resting_finger_taps_long_and_a_moving_one_swipes()
    {
        Steps(10);
        Input.Press(middle);
        Steps(54);
        // Four pixels are still a resting finger; the jump of eight that follows is a swipe. The
        // release is told as a tap even after long taps and a swipe.
        Input.Move(middle + new Vector2(4, 0));
        Steps(1);
        Input.Move(middle + new Vector2(12, 0));
        Steps(1);
        Input.Release();
        Steps(1);
        Assert.Equal([Actions.LongTap, Actions.LongTap, Actions.Swipe, Actions.Tap], felt.Select(f => f.Item2));
    }

    [Fact]
    public void Buttons_cover_her_and_a_press_from_before_does_not_count()
    {
        Steps(10);
        Input.Press(middle);
        Steps(2);
        touch.Enable = false;
        // The finger is lifted while touch is off, so switching it on again must not turn the old
        // press into a tap.
        Input.Release();
        Steps(2);
        touch.Enable = true;
        Steps(2);
        var ui = Ui.Screen("Canvas");
        ui.Button(Look.Primary, "OK").Cover();
        Steps(1);
        Tap();
        Assert.Empty(felt);
    }

    [Theory]
    [InlineData(Parts.Head, true, true, Parts.Head)]
    [InlineData(Parts.Hip, true, false, Parts.Other)]
    [InlineData(Parts.Hip, true, true, Parts.Hip)]
    [InlineData(Parts.BodyBack, true, false, Parts.Other)]
    [InlineData(Parts.Hip, false, false, Parts.BodyBack)]
    [InlineData(Parts.Breast, false, false, Parts.Face)]
    [InlineData(Parts.BodyBack, false, false, Parts.BodyBack)]
    public void What_is_told_depends_on_her_side_and_on_the_release(Parts touched, bool released, bool fromBehind, Parts told)
    {
        SceneComponentManager.Get<SystemConfigurations>().Save(new() { ApplicationVersionReleased = released });
        // Made after the setting has changed, since the first one has already run a frame under
        // the released setting.
        var other = new SceneObject("Touch").AddComponent<CharacterTouch>();
        other.TargetCamera = touch.TargetCamera;
        other.OnEventHandler.Add((_, where, how) => felt.Add((where, how)));
        // Both write to felt, so the old one would add a second entry.
        touch.SceneObject.Destroy();
        part.parts = touched;
        // Without the half turn she shows the camera her back.
        if (fromBehind) she.Transform.LocalEuler = default;
        Steps(10);
        Tap();
        Assert.Equal([(told, Actions.Tap)], felt);
    }

    [Fact]
    public void Quick_taps_are_counted_for_each_character()
    {
        var (counter, other) = (touch.SceneObject.AddComponent<CharacterTapCounter>(), new SceneObject("Other").AddComponent<BasicCharacterController>());
        var counts = new List<int>();
        foreach (var (who, pause) in ((BasicCharacterController, int)[])[(she, 30), (she, 10), (she, 10), (other, 10), (she, 15), (she, 25), (other, 0)])
        {
            Steps(pause);
            counts.Add(counter.CountUp(who));
        }
        // The pause is measured from the last tap on anyone, while the counts are kept for each
        // character: her fourth comes 2.5 seconds after her third but 1.5 after the other's tap,
        // and goes on. The next pause of 2.5 seconds resets her to 1 and leaves the other's count,
        // which goes on to 2.
        Assert.Equal([1, 2, 3, 1, 4, 1, 2], counts);
    }
}
