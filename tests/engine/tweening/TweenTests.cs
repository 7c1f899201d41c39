/*
 * Checks tweens on values and transforms, and the easings and curves that shape them. The tests
 * start a tween on a scene object, step frames and look at what the callbacks received or where
 * the object is. A default step lasts 0.1 seconds, so step counts translate directly into
 * progress.
 */
using System.Numerics;

namespace Engine.Tests;

public class TweenTests : EngineTest
{
    readonly SceneObject thing = new("thing");

    [Fact]
    public void Steps_the_last_value_before_it_reports_the_end()
    {
        var seen = new List<string>();
        Tween.Value(thing, 10, 20, 0.2f, v => seen.Add($"{v}"), () => seen.Add("end"), EasingKind.Linear);
        Steps(3);
        // 0.1 of 0.2 seconds is half the way, hence 15. The third step adds nothing, as the tween
        // is over.
        Assert.Equal(["15", "20", "end"], seen);
        // Exactly the last value, also where the way to it isn't.
        var last = 0f;
        // In floats, 80 + (0.2 - 80) comes to about 0.199997, so the exact comparison holds only
        // if the end value itself is handed over.
        Tween.Value(thing, 80, 0.2f, 0.1f, v => last = v);
        Steps(2);
        Assert.Equal(0.2f, last);
    }

    [Fact]
    public void No_time_ends_at_the_next_step_and_a_stopped_or_orphaned_one_never()
    {
        var ends = 0;
        // The three ends add 1, 10 and 100, so the sum tells which were called. Stopping only the
        // Move kind leaves this tween running on the same object.
        Tween.Value(thing, 0, 1, 0, _ => { }, () => ends++);
        Tween.Move(thing, Vector3.One, 0.5f, end: () => ends += 10);
        Tween.Stop(thing, TweenKind.Move);
        var other = new SceneObject("other");
        Tween.Value(other, 0, 1, 0.5f, _ => { }, () => ends += 100);
        Steps(1);
        other.Destroy();
        Steps(9);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Game_time_holds_what_does_not_run_on_real_time()
    {
        Time.Scale = 0;
        float game = -1, real = -1;
        Tween.Value(thing, 0, 1, 1, v => game = v, style: new(EasingKind.Linear));
        Tween.Value(thing, 0, 1, 1, v => real = v, style: new(EasingKind.Linear, RealTime: true));
        Steps(5);
        // Held game time still reports the start value: -1 would mean that the callback never ran.
        Assert.Equal(0, game);
        Assert.Equal(0.5f, real, 3);
    }

    [Fact]
    public void Follows_a_line_at_even_speed()
    {
        Tween.MoveAlong(thing, [Vector3.Zero, new(1, 0, 0), new(4, 0, 0)], 1, style: EasingKind.Linear);
        Steps(5);
        // Half the time covers half the full length of 4, though the middle point lies at 1. Equal
        // time per segment would give 1 here.
        Assert.Equal(2, thing.Transform.Position.X, 1);
        Steps(5);
        Assert.Equal(4, thing.Transform.Position.X, 3);
    }

    [Fact]
    public void Every_easing_begins_at_0_and_ends_at_1()
    {
        // Going through the enum means that a newly added kind is checked too.
        foreach (var kind in Enum.GetValues<EasingKind>())
        {
            Assert.Equal(0, kind.Apply(0), 2);
            Assert.Equal(1, kind.Apply(1), 2);
        }
    }

    [Fact]
    public void A_curve_keeps_its_ends_and_passes_its_keys()
    {
        var curve = new Curve(new(0.2f, 1), new(0.6f, 3), new Curve.Key(1, 0));
        // Times before the first key and after the last take that key's value, so 0 gives 1 and 2
        // gives 0.
        Assert.Equal([1, 1, 3, 0, 0], new[] { 0, 0.2f, 0.6f, 1, 2 }.Select(curve.Evaluate));
    }
}
