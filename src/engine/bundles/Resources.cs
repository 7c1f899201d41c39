namespace Engine;

/// <summary>What the application itself brings, by path without extension: things made by code, and files in its own bundles.</summary>
public static class Resources
{
    static readonly Dictionary<string, Func<object>> made = [];
    static readonly List<Bundle> bundles = [];

    public static void Register(string path, Func<object> make) => made[path] = make;

    /// <summary>Its assets carry the paths as names.</summary>
    public static void Mount(Bundle bundle) => bundles.Add(bundle);

    internal static void Clear()
    {
        made.Clear();
        bundles.Clear();
    }

    /// <summary>Null when there is nothing of that path and type.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (made.TryGetValue(path, out var make)) return make() as T;
        foreach (var bundle in bundles)
            if (bundle.Load<T>(path) is { } found) return found;
        return null;
    }

    public static Loading<T> LoadAsync<T>(string path) where T : class
    {
        if (!made.TryGetValue(path, out var make)) return bundles.Find(bundle => bundle.Contains(path))?.LoadAsync<T>(path) ?? new(() => null);
        var result = make() as T;
        return new(() => result);
    }
}
