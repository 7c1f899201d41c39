using System.Text.Json;

namespace Tessin.World;

/// <summary>Keeps the list of downloadable files, with a version that grows whenever one of them changes.</summary>
static class Manifest
{
    static readonly JsonSerializerOptions form = new(JsonSerializerDefaults.Web) { WriteIndented = true };

    // The game opens these without waiting for a download, so they have to be there.
    static readonly string[] required = ["common/", "personal/character_voices/", "personal/monster_voices/", "personal/loading_images/"];

    static string PathIn(string root) => Path.Combine(root, "manifest.json");

    public static WorldManifest Read(string root) => File.Exists(PathIn(root)) ? JsonSerializer.Deserialize<WorldManifest>(File.ReadAllText(PathIn(root)), form)! : new(0, []);

    public static void Write(string root, Dictionary<string, string> digests)
    {
        var old = Read(root);
        var known = old.Files.ToDictionary(f => f.File);
        var same = digests.Count == known.Count && digests.All(d => known.GetValueOrDefault(d.Key)?.Hash == d.Value);
        if (same && File.Exists(PathIn(root))) return;
        var version = old.Version + 1;
        var files = digests.OrderBy(d => d.Key, StringComparer.Ordinal).Select(d => new WorldFile(d.Key, new FileInfo(Path.Combine(root, BundlePacker.Assets, d.Key)).Length, d.Value,
            known.TryGetValue(d.Key, out var before) && before.Hash == d.Value ? before.Version : version, required.Any(r => d.Key.StartsWith(r, StringComparison.Ordinal))));
        File.WriteAllText(PathIn(root), JsonSerializer.Serialize(new WorldManifest(version, [.. files]), form));
    }
}
