using System.Collections.Concurrent;
using Engine;

namespace Tessin.Tests;

/// <summary>
/// For tests that need managers, tables or record files: an empty data directory, this thread as the main thread,
/// and nothing left on the stage afterwards. Such tests run one after the other.
/// </summary>
[Collection("game")]
public abstract class GameTest : IDisposable
{
    /// <summary>Workers may write while a test reads.</summary>
    protected readonly ConcurrentQueue<LogEntry> Logged = [];

    protected GameTest()
    {
        MainThread.Claim();
        DataDirectory.Path = Directory.CreateTempSubdirectory("tessin").FullName;
        Secrets.Current = new Secrets();
        Log.Sink = Logged.Enqueue;
    }

    /// <summary>Lets workers get on with it.</summary>
    protected static void StepUntil(Func<bool> done)
    {
        for (var i = 0; i < 500 && !done(); i++)
        {
            Thread.Sleep(2);
            Loop.Step(0);
        }
        Assert.True(done());
    }

    protected static T OnWorker<T>(Func<T> work)
    {
        T? result = default;
        Exception? failure = null;
        var thread = new Thread(() =>
        {
            try { result = work(); }
            catch (Exception error) { failure = error; }
        });
        thread.Start();
        thread.Join();
        return failure == null ? result! : throw failure;
    }

    public virtual void Dispose()
    {
        // What a worker still has in hand would reach the next test.
        SpinWait.SpinUntil(() => !Loadings.AreUnderWay, TimeSpan.FromSeconds(10));
        Loop.End();
        ServerClock.Reset();
        Directory.Delete(DataDirectory.Path, true);
    }
}

[CollectionDefinition("game", DisableParallelization = true)]
public class GameCollection;
