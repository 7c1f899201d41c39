using System.Collections;
using Engine;

namespace Tessin;

/// <summary>A manager of one kind of downloaded assets that keeps its bundles from screen to screen.</summary>
public abstract class ApplicationScopeResourcesManager<T> : ApplicationVeskaBehaviour<T> where T : ApplicationScopeResourcesManager<T>, new()
{
    private protected ApplicationScopeResourcesManager() => Bundles = new(this, () => MaxCache);

    private protected ControlledBundles Bundles { get; }

    /// <summary>How many bundles stay open.</summary>
    public virtual int MaxCache => int.MaxValue;

    public virtual void Unload() => Bundles.Unload();

    protected override void OnDestroy() => Unload();
}

/// <summary>One whose bundles are closed with the scene.</summary>
public abstract class SceneScopeResourcesManager<T> : SceneVeskaBehaviour<T> where T : SceneScopeResourcesManager<T>, new()
{
    private protected SceneScopeResourcesManager() => Bundles = new(this, () => MaxCache);

    private protected ControlledBundles Bundles { get; }

    /// <summary>How many bundles stay open.</summary>
    public virtual int MaxCache => int.MaxValue;

    public virtual void Unload() => Bundles.Unload();

    protected override void OnDestroy() => Unload();
}

/// <summary>Loads what the application itself brings.</summary>
public sealed class ResourcesManager : ApplicationVeskaBehaviour<ResourcesManager>
{
    /// <summary>Null when there is nothing of that path and type.</summary>
    public T? Load<T>(string path) where T : class => Resources.Load<T>(path);

    public void LoadAsync<T>(string path, Action<T> callback) where T : class
    {
        var loading = Resources.LoadAsync<T>(path);
        StartTask(Wait());

        IEnumerator Wait()
        {
            while (!loading.Done) yield return Engine.Wait.NextFrame;
            callback(loading.Result ?? throw new InvalidOperationException("not found resource: " + path));
        }
    }
}
