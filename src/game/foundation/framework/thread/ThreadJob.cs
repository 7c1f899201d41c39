namespace Tessin;

/// <summary>A piece of work and what to do when it is over, on the worker.</summary>
public sealed class ThreadJob(Func<object?> process, Action<ThreadJob>? callback)
{
    /// <summary>Null until the work is done, and for good when it fails.</summary>
    public object? Result { get; set; }
    public Func<object?> Process { get; set; } = process;
    public Action<ThreadJob>? Callback { get; set; } = callback;
    public bool IsFinished { get; set; }

    public void Execute()
    {
        Result = Process();
        IsFinished = true;
    }
}
