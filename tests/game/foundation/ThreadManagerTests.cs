/*
 * Checks how worker threads run requested jobs and hand the answers back to the main thread. The
 * tests queue work, then step the game loop, since answers come in while it runs. A pool made by
 * hand must be initialized before it takes a request and is finalized at the end.
 */
using Engine;

namespace Tessin.Tests;

public class ThreadManagerTests : GameTest
{
    [Fact]
    public void Jobs_of_one_worker_keep_their_order_and_answer_on_the_main_thread()
    {
        var ran = new List<int>();
        var answers = new List<object?>();
        foreach (var i in Enumerable.Range(0, 3))
            ApplicationSimpleThreadManager.Instance.Request(() =>
            {
                ran.Add(i);
                // The exception for 1 must not stop job 2: the answers become 0, null, 2, and the
                // exception goes to the log.
                return i == 1 ? throw new FormatException() : i;
            }, answer =>
            {
                Assert.True(MainThread.IsCurrent);
                answers.Add(answer);
            });

        StepUntil(() => answers.Count == 3);

        Assert.Equal([0, 1, 2], ran);
        Assert.Equal([0, null, 2], answers);
        Assert.Single(Logged, l => l.Text.StartsWith("ex type: System.FormatException trace: "));
    }

    [Fact]
    public void An_answer_is_dropped_when_its_screen_has_gone_but_the_work_is_done()
    {
        var pool = new ThreadManager(1, 1);
        pool.Initialize();
        var worked = false;
        var screen = ApplicationComponentManager.Instance;
        pool.Request(screen, () => worked = true, _ => Assert.Fail("The screen has gone."));
        screen.SceneObject.Destroy();
        // A worker thread writes the flag, hence the volatile read. The three steps that follow
        // give a wrongly kept answer time to arrive and fail the test.
        StepUntil(() => Volatile.Read(ref worked));
        for (var i = 0; i < 3; i++) Loop.Step(0);
        pool.Finalize();
        pool.Join();

        pool.Request(new ThreadJob(() => throw new InvalidOperationException("Nobody works here any more."), null));
        Assert.DoesNotContain(Logged, l => l.Kind != LogKind.Info);
    }

    [Fact]
    public void A_pool_must_be_started_and_can_be_emptied()
    {
        var pool = new ThreadManager(1, 1000);
        var told = new List<ThreadJob>();
        var job = new ThreadJob(() => 1, told.Add);
        Assert.Equal("can not request. initialized false.", Assert.Throws<InvalidOperationException>(() => pool.Request(job)).Message);
        pool.Initialize();
        pool.Request(job);
        pool.Request(new ThreadJob(() => 1, null));

        // Reset answers a waiting job by handing it to its own callback with Result still null.
        // The second job has no callback and must be passed over.
        pool.Reset();
        pool.Finalize();

        Assert.Equal([job], told);
        Assert.Null(job.Result);
    }
}
