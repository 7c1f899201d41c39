using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text.Json;

namespace Engine;

/// <summary>What a bundle holds, as its manifest lists it.</summary>
public sealed record AssetEntry(string Name, string Type, string File);

public sealed record BundleManifest(string Name, List<AssetEntry> Assets);

/// <summary>
/// A zip archive of ordinary files with a manifest. Data only: templates and scenes in it may name just the program's own
/// component classes. What was loaded from a bundle lives on when it is closed.
/// </summary>
public sealed class Bundle : IAssets
{
    static readonly ConcurrentDictionary<string, Bundle> open = new();

    readonly ZipArchive archive;
    readonly Dictionary<string, AssetEntry> entries = [];
    /// <summary>Pictures and figures are large, so only those who show them keep them.</summary>
    readonly Dictionary<string, object> loaded = [];
    readonly HashSet<string> underWay = [];
    readonly Lock reading = new();
    /// <summary>Loads that were asked for before the closing and need the archive still.</summary>
    int waiting;

    Bundle(ZipArchive archive)
    {
        this.archive = archive;
        using var stream = archive.GetEntry("manifest.json")?.Open() ?? throw new InvalidDataException("It has no manifest.");
        var manifest = JsonSerializer.Deserialize<BundleManifest>(stream, TemplateJson.Plain) ?? throw new InvalidDataException("Its manifest is empty.");
        Name = manifest.Name;
        foreach (var entry in manifest.Assets) entries[entry.Name] = entry;
        AssetNames = [.. manifest.Assets.Select(a => a.Name)];
    }

    /// <summary>The name it was built under, which callers use as a key.</summary>
    public string Name { get; }
    public IReadOnlyList<string> AssetNames { get; }
    public bool IsClosed { get; private set; }

    /// <summary>Opens a bundle file; one that is missing or damaged is an error that names it.</summary>
    public static Bundle Open(string path)
    {
        try
        {
            // On Windows, nobody could delete or replace it otherwise until it is closed.
            var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
            try
            {
                var bundle = new Bundle(new ZipArchive(file));
                open[bundle.Name] = bundle;
                bundle.RegisterScenes();
                return bundle;
            }
            catch
            {
                file.Dispose();
                throw;
            }
        }
        catch (Exception error) when (error is JsonException or IOException or InvalidDataException)
        {
            throw new InvalidDataException($"'{path}' can't be read as a bundle: {error.Message}", error);
        }
    }

    /// <summary>Whether the file can be opened as a bundle.</summary>
    public static bool IsWhole(string path)
    {
        try
        {
            using var archive = ZipFile.OpenRead(path);
            return new Bundle(archive).Name != "";
        }
        catch (Exception error) when (error is JsonException or IOException or InvalidDataException) { return false; }
    }

    /// <summary>Opens a bundle on a worker thread; a missing or damaged one gives null.</summary>
    public static Loading<Bundle> OpenAsync(string path) => new(() =>
    {
        try { return File.Exists(path) ? Open(path) : null; }
        catch (InvalidDataException error)
        {
            Log.Error(error.Message);
            return null;
        }
    });

    /// <summary>An open bundle by its name.</summary>
    internal static Bundle Find(string name) => open.GetValueOrDefault(name) ?? throw new InvalidDataException($"The bundle '{name}' isn't open.");

    public bool Contains(string name) => entries.ContainsKey(name);

    internal bool Has(string file)
    {
        lock (reading) return archive.GetEntry(file) != null;
    }

    /// <summary>The asset of that name and type, the same one each time; null when there is none.</summary>
    public T? Load<T>(string name) where T : class
    {
        lock (reading)
        {
            var asset = loaded.GetValueOrDefault(name);
            if (asset is WeakReference large) asset = large.Target;
            if (asset == null)
            {
                if (IsClosed && waiting == 0 || !entries.TryGetValue(name, out var entry)) return null;
                if (!underWay.Add(name)) throw new InvalidDataException($"'{name}' in the bundle '{Name}' needs itself.");
                try { asset = AssetFiles.Read(entry, Read(entry.File), this); }
                finally { underWay.Remove(name); }
                loaded[name] = asset is Texture or Sprite or Template ? new WeakReference(asset) : asset;
            }
            // A stored picture serves as a texture or, where it was made as one, as a sprite.
            return asset is Sprite sprite && typeof(T) == typeof(Texture) ? sprite.Texture as T : asset as T;
        }
    }

    public Loading<T> LoadAsync<T>(string name) where T : class
    {
        var open = !IsClosed;
        if (open) Interlocked.Increment(ref waiting);
        return new(() =>
        {
            try
            {
                var asset = Load<T>(name);
                if ((asset as Texture ?? (asset as Sprite)?.Texture) is { } texture) texture.Prepare();
                return asset;
            }
            finally
            {
                if (open && Interlocked.Decrement(ref waiting) == 0 && IsClosed) Release();
            }
        });
    }

    /// <summary>Loads under way still end; what is loaded stays.</summary>
    public void Close()
    {
        IsClosed = true;
        open.TryRemove(new(Name, this));
        Task.Run(Release);
    }

    void Release()
    {
        lock (reading)
            if (waiting == 0) archive.Dispose();
    }

    internal byte[] Read(string file)
    {
        lock (reading)
        {
            var entry = archive.GetEntry(file) ?? throw new InvalidDataException($"The bundle '{Name}' lacks '{file}'.");
            try
            {
                // One wrong bit can make it longer than anything.
                if (entry.Length > Array.MaxLength) throw new InvalidDataException("Its length is wrong.");
                var bytes = new byte[entry.Length];
                using var stream = entry.Open();
                stream.ReadExactly(bytes);
                return bytes;
            }
            catch (Exception error) when (error is IOException or InvalidDataException)
            {
                throw new InvalidDataException($"'{file}' in the bundle '{Name}' is damaged: {error.Message}", error);
            }
        }
    }

    void RegisterScenes()
    {
        foreach (var entry in entries.Values.Where(e => e.Type == "Scene"))
            Scenes.Register(entry.Name, () => new BundleScene(Load<Template>(entry.Name)!));
    }

    sealed class BundleScene(Template content) : SceneBuilder
    {
        public override void Build() => content.Instantiate();
    }
}
