using System.Collections;

namespace Engine;

/// <summary>A running routine. It belongs to a component and ends for good when that one's object is deactivated or destroyed.</summary>
public sealed class FrameTask
{
    readonly Stack<IEnumerator> routines = new();
    readonly Component owner;
    List<FrameTask>? waiting;
    object? wait;
    int waitingSince;
    bool running;

    internal FrameTask(Component owner, IEnumerator routine)
    {
        this.owner = owner;
        routines.Push(routine);
    }

    /// <summary>Ended by itself or stopped.</summary>
    public bool Done { get; private set; }

    internal bool WaitsForEndOfFrame => wait == Wait.EndOfFrame;

    /// <summary>Nothing of the task runs any more; what it waits in ends too. Harmless when it has ended.</summary>
    public void Stop()
    {
        if (Done) return;
        End();
        // A routine that stops itself runs on to its next wait and is put away there.
        if (!running) Discard();
    }

    void End()
    {
        Done = true;
        owner.tasks?.Remove(this);
    }

    void Discard()
    {
        while (routines.TryPop(out var routine)) Guard.Run(() => (routine as IDisposable)?.Dispose());
    }

    internal void Poll()
    {
        if (Done || running || waitingSince == Time.Frame && !WaitsForEndOfFrame) return;
        if (owner.destroyed)
        {
            Stop();
            return;
        }
        var over = wait switch
        {
            null => true,
            FrameTask other => other.Done,
            Wait w => Test(w),
            _ => true,
        };
        if (over) Run();
    }

    bool Test(Wait w)
    {
        try { return w.IsOver; }
        catch (Exception error)
        {
            Fail(error);
            return false;
        }
    }

    void Fail(Exception error)
    {
        Log.Exception(error);
        End();
        Discard();
    }

    internal void Run()
    {
        running = true;
        try
        {
            while (!Done)
            {
                if (!routines.Peek().MoveNext())
                {
                    (routines.Pop() as IDisposable)?.Dispose();
                    if (routines.Count > 0) continue;
                    End();
                    break;
                }
                if (Done) break;
                wait = routines.Peek().Current;
                if (wait is IEnumerator inner)
                {
                    routines.Push(inner);
                    continue;
                }
                if (wait is FrameTask { Done: true }) continue;
                if (wait is FrameTask other) (other.waiting ??= []).Add(this);
                if (wait is Wait.ConditionWait condition && condition.IsOver) continue;
                waitingSince = Time.Frame;
                break;
            }
        }
        catch (Exception error)
        {
            Fail(error);
        }
        finally
        {
            running = false;
        }
        if (!Done) return;
        Discard();
        if (waiting == null) return;
        // Whoever waited for this one goes on in the same frame.
        foreach (var task in waiting.ToArray())
            if (!task.Done && !task.running && ReferenceEquals(task.wait, this)) task.Run();
        waiting = null;
    }
}

/// <summary>All running tasks, in the order of their start.</summary>
static class FrameTasks
{
    static readonly List<FrameTask> all = [];

    public static FrameTask Start(Component owner, IEnumerator routine)
    {
        var task = new FrameTask(owner, routine);
        if (owner.destroyed || !owner.SceneObject.ActiveInHierarchy)
        {
            Log.Warning($"A task was not started: {owner} is {(owner.destroyed ? "destroyed" : "inactive")}.");
            task.Stop();
            return task;
        }
        (owner.tasks ??= []).Add(task);
        task.Run();
        if (!task.Done) all.Add(task);
        return task;
    }

    public static void Step(bool endOfFrame)
    {
        var count = all.Count;
        for (var i = 0; i < count; i++)
            if (all[i].WaitsForEndOfFrame == endOfFrame) all[i].Poll();
        if (endOfFrame) all.RemoveAll(t => t.Done);
    }

    public static void Clear() => all.Clear();
}
