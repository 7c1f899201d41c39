/*
 * Gives engine tests a common start and end: the constructor claims the main thread and collects
 * log entries, and Dispose ends the loop and puts the old sink back. Tests build components with
 * Make, advance time with Steps and read from Witness which hooks ran. The sink, the loop and the
 * list of hooks are static, so tests running in parallel would disturb each other.
 */
using System.Collections.Concurrent;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Engine.Tests;

/// <summary>Steps the engine without a window; every test leaves nothing behind.</summary>
public abstract class EngineTest : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so this still catches the former sink.
    /// </summary>
    readonly Action<LogEntry> sink = Log.Sink;
    /// <summary>Workers may write while a test reads.</summary>
    protected readonly ConcurrentQueue<LogEntry> Logged = [];

    protected EngineTest()
    {
        MainThread.Claim();
        Log.Sink = Logged.Enqueue;
    }

    public virtual void Dispose()
    {
        Loop.End();
        Log.Sink = sink;
        GC.SuppressFinalize(this);
    }

    protected static void Steps(int count, float seconds = 0.1f)
    {
        for (var i = 0; i < count; i++) Loop.Step(seconds);
    }

    protected static T Make<T>(string name = "Thing", Transform? parent = null) where T : Component, new() => new SceneObject(name, parent).AddComponent<T>();
}

/// <summary>Writes down which hooks ran.</summary>
public class Witness : Behaviour
{
    /// <summary>
    /// Outlives each test and isn't emptied here, so a test has to clear it before relying on its
    /// content. Entries look like "Thing.Awake".
    /// </summary>
    public static readonly List<string> Seen = [];

    void Note(string hook) => Seen.Add($"{SceneObject.Name}.{hook}");

    protected override void Awake() => Note("Awake");
    protected override void OnEnable() => Note("OnEnable");
    protected override void Start() => Note("Start");
    protected override void Update() => Note("Update");
    protected override void LateUpdate() => Note("LateUpdate");
    protected override void OnDisable() => Note("OnDisable");
    protected override void OnDestroy() => Note("OnDestroy");
}
