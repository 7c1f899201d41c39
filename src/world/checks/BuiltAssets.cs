/*
 * Tells which assets a built bundle holds by opening it as a zip archive and reading the JSON
 * inside. Has and Names share a cache filled from each bundle's manifest.json, while Parameters
 * opens the archive anew on each call. An absent bundle is an answer and not an error. Use an
 * instance for a finished build, since a bundle written after it was first asked for is not seen.
 */
using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Tessin.World;

/// <summary>What the built bundles hold, by their manifests.</summary>
sealed class BuiltAssets(string folder)
{
    /// <summary>
    /// Null marks a bundle that was looked for and not found, so that the disk is not asked for it
    /// again.
    /// </summary>
    readonly Dictionary<string, HashSet<string>?> bundles = [];

    public bool Has(string bundle) => Names(bundle) != null;
    public bool Has(string bundle, string asset) => Names(bundle)?.Contains(asset) == true;

    /// <summary>Null when there is no such bundle.</summary>
    public IReadOnlySet<string>? Names(string bundle)
    {
        if (!bundles.TryGetValue(bundle, out var names))
        {
            using var archive = Open(bundle);
            bundles[bundle] = names = archive == null ? null : [.. Read(archive, "manifest.json")["Assets"]!.AsArray().Select(a => (string)a!["Name"]!)];
        }
        return names;
    }

    /// <summary>The triggers and numbers that a controller knows.</summary>
    public IReadOnlySet<string> Parameters(string bundle, string controller)
    {
        using var archive = Open(bundle);
        if (archive?.GetEntry(controller + ".json") == null) return new HashSet<string>();
        return Read(archive, controller + ".json")["Controller"]!["Parameters"]!.AsArray().Select(p => (string)p!["Name"]!).ToHashSet();
    }

    ZipArchive? Open(string bundle)
    {
        var path = Path.Combine(folder, bundle == BundlePacker.BuiltIn ? "" : BundlePacker.Assets, bundle);
        return File.Exists(path) ? ZipFile.OpenRead(path) : null;
    }

    static JsonNode Read(ZipArchive archive, string file)
    {
        // The entry must exist. Property names match in any case.
        using var stream = archive.GetEntry(file)!.Open();
        return JsonNode.Parse(stream, new() { PropertyNameCaseInsensitive = true })!;
    }
}
