namespace Engine;

/// Something that a worker thread gets ready. Look at `Done` once a frame.
public sealed class Loading<T> where T : class
{
    readonly Task<T?> work;

    internal Loading(Func<T?> load) => work = Task.Run(load);

    public bool Done => work.IsCompleted;

    /// Waits for the end where it isn't there yet. An error in loading is raised here.
    public T? Result => work.GetAwaiter().GetResult();
}
