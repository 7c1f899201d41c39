using System.Collections.Concurrent;

namespace Engine;

/// <summary>The thread that runs the frames. Others hand it work, which it takes up between frames.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> posted = new();
    static int id = Environment.CurrentManagedThreadId;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == id;

    public static void Post(Action action) => posted.Enqueue(action);

    internal static void Claim() => id = Environment.CurrentManagedThreadId;

    internal static void Run()
    {
        // Work handed in meanwhile waits for the next frame.
        for (var count = posted.Count; count > 0 && posted.TryDequeue(out var action); count--) Guard.Run(action);
    }

    internal static void Clear() => posted.Clear();
}
