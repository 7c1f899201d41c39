using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Opens every downloaded bundle, each at most once at a time, and fetches those that are missing.</summary>
public sealed class AssetBundleResourceManager : ApplicationVeskaBehaviour<AssetBundleResourceManager>
{
    sealed class Request
    {
        public readonly List<Action<Bundle?>> Callbacks = [];
        public Loading<Bundle>? Opening;
    }

    readonly Dictionary<string, Request> requestStack = [];
    readonly Dictionary<string, Bundle> loadedAssetBundleStack = [];
    AssetBundleResources assetBundleResources = null!;
    ResourceDownloadService resourceDownloadService = null!;

    protected override void Awake()
    {
        // Templates in bundles may name the game's components.
        ComponentTypes.Register(typeof(GameManager).Assembly);
        assetBundleResources = ApplicationComponentManager.Get<AssetBundleResources>();
        resourceDownloadService = ApplicationComponentManager.Get<ResourceDownloadService>();
    }

    protected override void OnDestroy()
    {
        foreach (var bundle in loadedAssetBundleStack.Values) bundle.Close();
    }

    /// <summary>Bundles are being opened or fetched.</summary>
    public bool IsBusy => requestStack.Count > 0;

    public bool Exists(string name) => assetBundleResources.Exists(name);

    /// <summary>Opens a bundle at once. Null when its file is missing or damaged: this way never downloads.</summary>
    public Bundle? Load(string name)
    {
        if (FindOpen(name) is { } open) return open;
        // Two openings of one file would give two bundles.
        if (requestStack.GetValueOrDefault(name)?.Opening is { } opening) return Keep(name, opening.Result);
        if (!Exists(name))
        {
            Log.Info("asset bundle file not found: " + name);
            return null;
        }
        Log.Info("asset bundle file found.");
        Bundle bundle;
        try { bundle = Bundle.Open(assetBundleResources.GetAbsolutePath(name)); }
        catch (InvalidDataException error)
        {
            Log.Error(error.Message);
            resourceDownloadService.Renew(name);
            return null;
        }
        Log.Info("asset bundle loaded: " + bundle.Name);
        Log.Info("add stack : " + name);
        return Keep(name, bundle);
    }

    /// <summary>
    /// Calls back at once with an open bundle, else when it has been opened, and downloaded where necessary. Null when it
    /// can't be had; the player knows by then.
    /// </summary>
    public void AsyncLoad(string name, Action<Bundle?> callback)
    {
        if (requestStack.TryGetValue(name, out var running))
        {
            running.Callbacks.Add(callback);
            return;
        }
        if (FindOpen(name) is { } open)
        {
            Guard.Run(() => callback(open));
            return;
        }
        // Names come from scripts and tables too; a bad one is refused here, before anything is asked of a server.
        var path = assetBundleResources.GetAbsolutePath(name);
        var request = requestStack[name] = new();
        request.Callbacks.Add(callback);
        StartTask(Answer(name, path, request));
    }

    IEnumerator Answer(string name, string path, Request request)
    {
        if (Exists(name)) yield return Open(path, request);
        // A damaged file is fetched anew like a missing one.
        if (request.Opening?.Result == null) yield return Download(name, path, request);
        requestStack.Remove(name);
        var bundle = Keep(name, request.Opening!.Result);
        foreach (var callback in request.Callbacks) Guard.Run(() => callback(bundle));
    }

    static IEnumerator Open(string path, Request request)
    {
        request.Opening = Bundle.OpenAsync(path);
        while (!request.Opening.Done) yield return Wait.NextFrame;
    }

    IEnumerator Download(string name, string path, Request request)
    {
        var loading = Overlay.Loading;
        loading.ShowDownloadGauge(0, 1, 0, true);
        yield return resourceDownloadService.LoadByName(name, (_, _) => loading.UpdateCurrentDownloadGauge(1), this);
        yield return Open(path, request);
        loading.HideDownloadGauge();
    }

    Bundle? FindOpen(string name)
    {
        if (!loadedAssetBundleStack.TryGetValue(name, out var bundle)) return null;
        if (!bundle.IsClosed) return bundle;
        Log.Info("asset bundle is null. so open to stack. name: " + name);
        CleanStack();
        return null;
    }

    Bundle? Keep(string name, Bundle? bundle)
    {
        if (bundle != null) loadedAssetBundleStack[name] = bundle;
        return bundle;
    }

    /// <summary>What has been loaded from the bundle lives on.</summary>
    public void Unload(Bundle bundle)
    {
        if (loadedAssetBundleStack.Remove(bundle.Name)) Log.Info("[AssetBundleResourceManager] unload asset bundle. and remove from stack: " + bundle.Name);
        else Log.Info($"[AssetBundleResourceManager] unload asset bundle: {bundle.Name} but not cound in stack.");
        bundle.Close();
    }

    /// <summary>Forgets bundles that somebody closed under another name.</summary>
    public void CleanStack()
    {
        foreach (var (name, bundle) in loadedAssetBundleStack.ToArray())
            if (bundle.IsClosed) loadedAssetBundleStack.Remove(name);
    }
}
