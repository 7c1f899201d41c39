/*
 * Checks when frame tasks start, wait, go on and end. The tests start enumerators on a Host
 * behaviour, step frames and compare the seen list. Most use Note, which writes its name before
 * each wait and its name with end after the last one. An entry thus marks how far a task got, and
 * Done tells whether it is over.
 */
using System.Collections;

namespace Engine.Tests;

public class FrameTaskTests : EngineTest
{
    /// <summary>
    /// Field initializers run before a base class constructor, so Make is called here ahead of any
    /// constructor body in EngineTest.
    /// </summary>
    readonly Host host = Make<Host>();
    readonly List<string> seen = [];

    class Host : Behaviour;

    IEnumerator Note(string name, params object?[] waits)
    {
        foreach (var wait in waits)
        {
            seen.Add(name);
            yield return wait;
        }
        seen.Add(name + " end");
    }

    [Fact]
    public void Runs_at_once_to_its_first_wait_and_then_once_a_frame()
    {
        var task = host.StartTask(Note("a", null, null));
        Assert.Equal(["a"], seen);
        Steps(1);
        Assert.Equal(["a", "a"], seen);
        // Two waits take two frames: the second step gets past the last null and ends the task.
        Steps(1);
        Assert.True(task.Done);
        // A condition that already holds costs no frame, so the task is done when StartTask
        // returns.
        Assert.True(host.StartTask(Note("b", Wait.Until(() => true))).Done);
    }

    [Fact]
    public void Goes_on_in_the_frame_in_which_the_awaited_ends()
    {
        IEnumerator Outer(FrameTask inner)
        {
            yield return inner;
            seen.Add("outer");
            yield return Note("nested");
            seen.Add("outer end");
        }
        host.StartTask(Outer(host.StartTask(Note("inner", Wait.NextFrame))));
        Steps(1);
        // One step carries the whole chain: inner ends, outer goes on, and the nested enumerator,
        // which has no waits, runs through without costing a frame.
        Assert.Equal(["inner", "inner end", "outer", "nested end", "outer end"], seen);
    }

    [Fact]
    public void Seconds_follow_the_time_scale_and_frames_do_not()
    {
        Time.Scale = 0;
        var frames = host.StartTask(Note("frames", null, null));
        var game = host.StartTask(Note("game", Wait.Seconds(0.2)));
        var real = host.StartTask(Note("real", Wait.RealSeconds(0.2)));
        Steps(5);
        Assert.True(frames.Done);
        Assert.True(real.Done);
        Assert.False(game.Done);
        Time.Scale = 2;
        // Game time stood still so far. At double scale one step of 0.11 gives 0.22, enough for
        // the wait of 0.2.
        Steps(1, 0.11f);
        Assert.True(game.Done);
    }

    [Fact]
    public void What_is_due_in_the_frame_that_stops_the_time_waits_too()
    {
        var game = host.StartTask(Note("game", Wait.Seconds(0.1)));
        // The first step of 0.2 would cover the wait of 0.1, but the posted action stops time
        // within that same frame, and the wait must then hold until time runs again.
        MainThread.Post(() => Time.Scale = 0);
        Steps(3, 0.2f);
        Assert.False(game.Done);
        Time.Scale = 1;
        Steps(1);
        Assert.True(game.Done);
    }

    [Theory]
    [InlineData("stopped"), InlineData("deactivated"), InlineData("destroyed")]
    public void Never_runs_again_once_it_is(string how)
    {
        var task = host.StartTask(Note("a", null, null));
        if (how == "stopped") task.Stop();
        if (how == "deactivated") host.SceneObject.Active = false;
        if (how == "destroyed") host.SceneObject.Destroy();
        Steps(1);
        // Reactivating the host doesn't revive the task: deactivation ended it for good rather
        // than pausing it.
        if (how == "deactivated") host.SceneObject.Active = true;
        Steps(3);
        Assert.Equal(["a"], seen);
        Assert.True(task.Done);
    }

    [Fact]
    public void A_waiter_goes_on_when_the_awaited_is_stopped()
    {
        IEnumerator Outer(FrameTask inner)
        {
            yield return inner;
            seen.Add("outer");
        }
        var inner = host.StartTask(Note("inner", null, null, null));
        host.StartTask(Outer(inner));
        inner.Stop();
        Steps(1);
        // A stopped task counts as over for its waiter, though its own end entry is never written.
        Assert.Equal(["inner", "outer"], seen);
    }

    [Fact]
    public void An_error_ends_only_its_task()
    {
        IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("no");
        }
        var faulty = host.StartTask(Fail());
        var sound = host.StartTask(Note("a", Wait.NextFrame));
        Steps(1);
        Assert.True(faulty.Done && sound.Done);
        Assert.Single(Logged, e => e.Kind == LogKind.Exception);
    }

    [Fact]
    public void Starts_nothing_on_what_is_inactive()
    {
        host.SceneObject.Active = false;
        // The caller still gets a task, already done, so waiting on it can't hang. The body isn't
        // entered at all, not even up to its first wait.
        Assert.True(host.StartTask(Note("a", Wait.NextFrame)).Done);
        Assert.Empty(seen);
        Assert.Single(Logged, e => e.Kind == LogKind.Warning);
    }
}
