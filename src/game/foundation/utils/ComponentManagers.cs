using Engine;

namespace Tessin;

/// <summary>Builds services and table access objects on first request and hands out the same ones afterwards.</summary>
public sealed class ComponentManager
{
    Dictionary<Type, object> map = [];

    public void Initialize()
    {
        Log.Info("[ComponentManager] Initialize.");
        map = [];
    }

    /// <summary>
    /// May be called from any thread. The lock is never held while something is built, since builders ask for others;
    /// of two built at once the first one stored stays.
    /// </summary>
    public T Get<T>() where T : class, new()
    {
        lock (map)
            if (map.TryGetValue(typeof(T), out var known)) return (T)known;
        Log.Info("[ComponentManager] Create new component: " + typeof(T).FullName);
        var made = new T();
        lock (map) return map.TryAdd(typeof(T), made) ? made : (T)map[typeof(T)];
    }

    public void Add<T>(T value) where T : class
    {
        lock (map) map[typeof(T)] = value;
    }
}

/// <summary>What it builds lives for the whole run.</summary>
public sealed class ApplicationComponentManager : ApplicationVeskaBehaviour<ApplicationComponentManager>
{
    readonly ComponentManager componentManager = new();

    protected override void Awake() => componentManager.Initialize();

    public static T Get<T>() where T : class, new() => Instance.componentManager.Get<T>();
}

/// <summary>What it builds goes with the scene.</summary>
public sealed class SceneComponentManager : SceneVeskaBehaviour<SceneComponentManager>
{
    readonly ComponentManager componentManager = new();

    protected override void Awake() => componentManager.Initialize();

    public static T Get<T>() where T : class, new() => Instance.componentManager.Get<T>();
}
