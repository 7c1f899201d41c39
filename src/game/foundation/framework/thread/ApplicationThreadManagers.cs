namespace Tessin;

/// <summary>Workers shared by the whole program, for what must not hold up the frame.</summary>
public abstract class SharedThreads<T>(int threadSize) : ApplicationVeskaBehaviour<T> where T : SharedThreads<T>, new()
{
    readonly ThreadManager manager = new(threadSize, 10);

    protected override void Awake() => manager.Initialize();

    protected override void OnDestroy()
    {
        manager.Finalize();
        manager.Join();
    }

    /// <summary>The answer always comes, on the main thread, since this manager outlives every screen.</summary>
    public void Request(Func<object?> process, Action<object?> onFinish) => manager.Request(this, process, onFinish);
}

public sealed class ApplicationThreadManager() : SharedThreads<ApplicationThreadManager>(ThreadSize)
{
    public const int ThreadSize = 3;
}

/// <summary>One worker: its jobs run and answer in their order.</summary>
public sealed class ApplicationSimpleThreadManager() : SharedThreads<ApplicationSimpleThreadManager>(ThreadSize)
{
    public const int ThreadSize = 1;
}
