namespace Engine;

/// <summary>Something that a worker thread gets ready. Look at `Done` once a frame.</summary>
public sealed class Loading<T> where T : class
{
    readonly Task<T?> work;

    internal Loading(Func<T?> load) => work = Loadings.Run(load);

    public bool Done => work.IsCompleted;

    /// <summary>Waits for the end where it isn't there yet. An error in loading is raised here.</summary>
    public T? Result => work.GetAwaiter().GetResult();
}

/// <summary>Counts what workers have in hand for the game.</summary>
public static class Loadings
{
    static int underWay;

    /// <summary>For whoever wants to see a finished picture, or a game that doesn't outrun its answers.</summary>
    public static int UnderWay => Volatile.Read(ref underWay);
    public static bool AreUnderWay => UnderWay > 0;

    /// <summary>Counts until it is disposed of, by whoever comes first.</summary>
    public static IDisposable Begin() => new Work();

    public static Task<T> Run<T>(Func<T> load)
    {
        var work = Begin();
        return Task.Run(() =>
        {
            using (work) return load();
        });
    }

    public static void Run(Func<Task> load)
    {
        var work = Begin();
        Task.Run(async () =>
        {
            using (work) await load();
        });
    }

    sealed class Work : IDisposable
    {
        int ended;

        public Work() => Interlocked.Increment(ref underWay);

        public void Dispose()
        {
            if (Interlocked.Exchange(ref ended, 1) == 0) Interlocked.Decrement(ref underWay);
        }
    }
}
