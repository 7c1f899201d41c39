using System.Collections;
using Engine;

namespace Tessin;

/// <summary>
/// The bundles in one resource manager's hands, and the ways to get something out of them. Beyond the bound the one that
/// came first is closed.
/// </summary>
sealed class ControlledBundles(Component owner, Func<int> bound)
{
    readonly MemoryStorage assetCache = MemoryStorage.Unbounded();
    readonly List<MemoryStorage> caches = [];

    static AssetBundleResourceManager Manager => AssetBundleResourceManager.Instance;

    public void MarkControl(Bundle bundle)
    {
        assetCache.Save(bundle.Name, bundle);
        if (assetCache.Count > bound()) Manager.Unload(assetCache.PopLoad<Bundle>(assetCache.KeysAt(0)).Get());
    }

    /// <summary>Makes nothing: at the program's end the bundles are closed already.</summary>
    public void Unload()
    {
        foreach (var cache in caches) cache.Clear();
        var manager = AssetBundleResourceManager.LastInstance;
        if (manager != null)
            foreach (var bundle in assetCache.Values) manager.Unload((Bundle)bundle!);
        assetCache.Clear();
    }

    /// <summary>Room for so many loaded things of one kind; emptied with the bundles.</summary>
    public AssetCache<T> Cache<T>(int size) where T : class?
    {
        var storage = new MemoryStorage();
        storage.Initialize(size);
        caches.Add(storage);
        return new(storage);
    }

    /// <summary>
    /// Calls back with the bundle, within the call when it is open already. When it can't be had, the player has been told,
    /// and the way leads to the title.
    /// </summary>
    public void Open(string name, Action<Bundle> opened, string? asset = null) => Manager.AsyncLoad(name, bundle =>
    {
        if (owner.IsDestroyed) return;
        if (bundle == null)
        {
            Log.Info($"There is no bundle '{name}' for '{asset ?? owner.GetType().Name}'.");
            return;
        }
        MarkControl(bundle);
        opened(bundle);
    });

    /// <summary>Opens it and waits until it is open. To be run by the caller.</summary>
    public IEnumerator OpenAndWait(string name)
    {
        var isOpen = false;
        Open(name, _ => isOpen = true);
        while (!isOpen) yield return Wait.NextFrame;
    }

    /// <summary>Sees that the bundle's file is there.</summary>
    public void Fetch(string name, Action done)
    {
        if (Manager.Exists(name)) done();
        else Open(name, _ => done());
    }

    /// <summary>A missing asset is an error that names it, since whoever waits for it would wait for ever.</summary>
    public void Load<T>(string name, string asset, Action<T> callback) where T : class =>
        TryLoad<T>(name, asset, found => callback(found ?? throw new InvalidOperationException($"The bundle '{name}' has no {typeof(T).Name} '{asset}'.")));

    /// <summary>A picture that is stored without borders.</summary>
    public void LoadPicture(string name, string asset, Action<Sprite> callback) => Load<Texture>(name, asset, texture => callback(new(texture)));

    /// <summary>Something that shows the common effects, whose bundle has to be open first. Null like below.</summary>
    public void TryLoadWithEffects(string name, string asset, Action<Template?> callback)
    {
        owner.StartTask(Load());

        IEnumerator Load()
        {
            yield return CommonEffectResourcesManager.Instance.PreLoad();
            TryLoad(name, asset, callback);
        }
    }

    /// <summary>Null for an asset that is missing or of another type.</summary>
    public void TryLoad<T>(string name, string asset, Action<T?> callback) where T : class => Open(name, bundle => Load(bundle, asset, callback), asset);

    public void Load<T>(Bundle bundle, string asset, Action<T?> callback) where T : class
    {
        owner.StartTask(Wait());

        IEnumerator Wait()
        {
            var loading = bundle.LoadAsync<T>(asset);
            while (!loading.Done) yield return Engine.Wait.NextFrame;
            callback(Read(() => loading.Result));
        }
    }

    /// <summary>A damaged asset counts as a missing one.</summary>
    static T? Read<T>(Func<T?> read) where T : class
    {
        try { return read(); }
        catch (InvalidDataException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    /// <summary>At once, without a download. Null when the bundle isn't there or lacks the asset.</summary>
    public T? LoadNow<T>(string name, string asset) where T : class
    {
        if (Manager.Load(name) is not { } bundle) return null;
        MarkControl(bundle);
        return Read(() => bundle.Load<T>(asset));
    }
}

/// <summary>The latest loaded things of one kind. What is asked for again comes within the call.</summary>
sealed class AssetCache<T>(MemoryStorage storage) where T : class?
{
    public void Get(string key, Action<T> callback, Action<Action<T>> load)
    {
        var known = storage.Load<T>(key);
        if (known.IsDefined) callback(known.Get());
        else load(loaded =>
        {
            storage.Save(key, loaded);
            callback(loaded);
        });
    }

    /// <summary>What isn't found is asked for anew each time.</summary>
    public T? Get(string key, Func<T?> load)
    {
        var known = storage.Load<T>(key);
        if (known.IsDefined) return known.Get();
        var loaded = load();
        if (loaded != null) storage.Save(key, loaded);
        return loaded;
    }
}
