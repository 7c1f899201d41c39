namespace Engine;

/// Something that a worker thread gets ready. Look at `Done` once a frame.
public sealed class Loading<T> where T : class
{
    readonly Task<T?> work;

    internal Loading(Func<T?> load) => work = Loadings.Run(load);

    public bool Done => work.IsCompleted;

    /// Waits for the end where it isn't there yet. An error in loading is raised here.
    public T? Result => work.GetAwaiter().GetResult();
}

static class Loadings
{
    static int underWay;

    /// For whoever wants to see a finished picture.
    public static bool AreUnderWay => underWay > 0;

    public static Task<T> Run<T>(Func<T> load)
    {
        Interlocked.Increment(ref underWay);
        return Task.Run(() =>
        {
            try { return load(); }
            finally { Interlocked.Decrement(ref underWay); }
        });
    }
}
