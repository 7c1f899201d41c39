using System.Collections;
using Engine;

namespace Tessin;

/// <summary>
/// Workers that take jobs from one queue, first come, first served. Each sleeps for the interval (in milliseconds) before
/// every job, so that a pool never starves the frame.
/// </summary>
public sealed class ThreadManager(int threadSize, int interval)
{
    /// <summary>How long the program's end waits for jobs in progress: one may be writing the battle.</summary>
    const int lastWait = 1000;

    readonly List<ThreadJob> jobs = [];
    readonly Lock turn = new();
    Thread[] threads = [];
    volatile bool threadRunning, initialized;

    public void Initialize()
    {
        if (initialized) return;
        threadRunning = true;
        // Background threads, so that none keeps the program alive after its window.
        threads = [.. Enumerable.Range(0, threadSize).Select(_ => new Thread(Work) { IsBackground = true })];
        initialized = true;
        foreach (var thread in threads) thread.Start();
    }

    public void Request(ThreadJob job)
    {
        if (!initialized) throw new InvalidOperationException("can not request. initialized false.");
        lock (turn) jobs.Add(job);
    }

    /// <summary>
    /// Does the work on a worker and hands its result to the callback on the main thread, null when the work failed.
    /// The callback is dropped when the component's object goes before.
    /// </summary>
    public void Request(VeskaBehaviour owner, Func<object?> process, Action<object?> callback) => owner.StartTask(Answer(process, callback));

    IEnumerator Answer(Func<object?> process, Action<object?> callback)
    {
        object? result = null;
        var waiting = true;
        using var work = Loadings.Begin();
        Request(new ThreadJob(process, job =>
        {
            result = job.Result;
            Volatile.Write(ref waiting, false);
            work.Dispose();
        }));
        while (Volatile.Read(ref waiting)) yield return Wait.NextFrame;
        callback(result);
    }

    /// <summary>Workers end after the job they are at. What is still queued never runs.</summary>
#pragma warning disable CS0465 // It only shares its name with the runtime's finaliser, which never calls it.
    public void Finalize() => threadRunning = false;
#pragma warning restore CS0465

    /// <summary>Waits a little for jobs in progress.</summary>
    public void Join()
    {
        var until = Environment.TickCount64 + lastWait;
        foreach (var thread in threads) thread.Join((int)Math.Max(0, until - Environment.TickCount64));
    }

    /// <summary>Empties the queue; whoever waits is told, without a result.</summary>
    public void Reset()
    {
        lock (turn)
        {
            foreach (var job in jobs)
                if (!job.IsFinished) job.Callback?.Invoke(job);
            jobs.Clear();
        }
    }

    void Work()
    {
        while (threadRunning)
        {
            try
            {
                Thread.Sleep(interval);
                if (Next() is not { } job) continue;
                try { job.Execute(); }
                catch (Exception error) { Log.Error($"ex type: {error.GetType().FullName} trace: {error}"); }
                job.Callback?.Invoke(job);
            }
            catch (Exception error)
            {
                Log.Error($" error: {error}");
            }
        }
    }

    ThreadJob? Next()
    {
        lock (turn)
        {
            if (jobs.Count == 0) return null;
            var job = jobs[0];
            jobs.RemoveAt(0);
            return job.IsFinished ? null : job;
        }
    }
}
