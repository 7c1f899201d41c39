using System.Text.Json;
using Engine;

namespace Tessin.World;

/// <summary>Keeps the list of downloadable files, with a version that grows whenever one of them changes.</summary>
static class Manifest
{
    static readonly JsonSerializerOptions form = new(JsonSerializerDefaults.Web) { WriteIndented = true };

    // The game opens some of these without waiting for a download, and everybody meets the faces within minutes.
    static readonly string[] required =
    [
        "common/", "personal/character_voices/", "personal/monster_voices/", "personal/loading_images/",
        "personal/characters/", "personal/character_card_icons/", "personal/quest_button_images/",
    ];

    static readonly DateTime opening = new(2024, 4, 1);

    static bool IsRequired(string file) => required.Any(start => file.StartsWith(start, StringComparison.Ordinal));

    static string PathIn(string root) => Path.Combine(root, "manifest.json");

    /// <summary>An empty one where there is none that can be read.</summary>
    public static WorldManifest Read(string root)
    {
        try { return File.Exists(PathIn(root)) ? JsonSerializer.Deserialize<WorldManifest>(File.ReadAllText(PathIn(root)), form)! : new(0, []); }
        catch (JsonException) { return new(0, []); }
    }

    public static void Write(string root, Dictionary<string, string> digests)
    {
        var old = Read(root);
        var known = old.Files.ToDictionary(f => f.File);
        // Devices ask for what is newer than theirs, also when a world is made anew that had been changed often.
        var version = Math.Max(old.Version + 1, (long)(Clock.Now - opening).TotalSeconds);
        List<WorldFile> files = [.. digests.OrderBy(d => d.Key, StringComparer.Ordinal)
            .Select(d => new WorldFile(d.Key, new FileInfo(Path.Combine(root, BundlePacker.Assets, d.Key)).Length, d.Value,
                known.TryGetValue(d.Key, out var before) && before.Hash == d.Value ? before.Version : version, IsRequired(d.Key)))];
        if (files.SequenceEqual(old.Files) && File.Exists(PathIn(root))) return;
        SafeFile.Write(PathIn(root), file => JsonSerializer.Serialize(file, new WorldManifest(version, files), form));
    }
}
