using Engine;

namespace Tessin;

/// <summary>
/// A manager that lives for the whole run. `Instance` makes it at first use, on the main thread; a living one can be
/// reached from any thread. `T` is the manager itself.
/// </summary>
public abstract class ApplicationVeskaBehaviour<T> : VeskaBehaviour where T : ApplicationVeskaBehaviour<T>, new()
{
    static readonly Singleton<T> single = new("application");

    public static T Instance => single.Get();

    /// <summary>Makes nothing: for teardown, where a manager must not come back to life. A destroyed one equals null.</summary>
    public static T? LastInstance => single.Last;

    public static void CreateInstance() => single.Get();
}

/// <summary>The same for a manager that comes and goes with a scene.</summary>
public abstract class SceneVeskaBehaviour<T> : VeskaBehaviour where T : SceneVeskaBehaviour<T>, new()
{
    static readonly Singleton<T> single = new("scene");

    public static T Instance => single.Get();
    public static T? LastInstance => single.Last;
    public static void CreateInstance() => single.Get();
}

sealed class Singleton<T>(string lifetime) where T : Component, new()
{
    readonly Lock making = new();
    volatile T? instance;

    public T? Last => instance;

    public T Get()
    {
        if (instance is { IsDestroyed: false } living) return living;
        if (!MainThread.IsCurrent) throw new InvalidOperationException($"{typeof(T).Name} must be made on the main thread before others use it.");
        lock (making)
        {
            if (instance is { IsDestroyed: false } other) return other;
            instance = SceneObject.FindFirst<T>();
            if (instance != null) return instance;
            instance = SceneObject.Create<T>("");
            var home = instance.SceneObject;
            home.Name = $"(singleton/{lifetime}) {typeof(T).FullName}";
            if (lifetime == "application") home.KeepAlive();
            Log.Info($"[Singleton/{char.ToUpper(lifetime[0])}{lifetime[1..]}] An instance of {typeof(T).FullName} is needed in the scene, so '{home}");
            return instance;
        }
    }
}
