using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Tessin.World;

/// <summary>Joins what the steps gave to each bundle into the one file that the game opens.</summary>
static class BundlePacker
{
    /// <summary>The steps' parts of bundles, by bundle and step.</summary>
    public const string Parts = "parts";

    /// <summary>The folder of files that the asset host serves.</summary>
    public const string Assets = "assets";

    /// <summary>The one bundle that belongs to the program and is not downloaded.</summary>
    public const string BuiltIn = "builtin";

    /// <returns>names and digests of all downloadable bundles</returns>
    public static Dictionary<string, string> Pack(string root, IEnumerable<KeyValuePair<string, string>> files)
    {
        var bundles = files.Where(f => f.Key.StartsWith(Parts + "/", StringComparison.Ordinal))
            .GroupBy(f => f.Key[(Parts.Length + 1)..f.Key.LastIndexOf('/')])
            .ToDictionary(g => g.Key, g => g.OrderBy(f => f.Key, StringComparer.Ordinal).ToList());
        var digests = bundles.ToDictionary(b => b.Key, b => Digest(b.Value));
        var known = Manifest.Read(root).Files.ToDictionary(f => f.File);

        Parallel.ForEach(bundles, bundle =>
        {
            var path = Path.Combine(root, bundle.Key == BuiltIn ? "" : Assets, bundle.Key);
            string mark = digests[bundle.Key], note = Path.Combine(root, BuiltIn + ".md5");
            var size = File.Exists(path) ? new FileInfo(path).Length : 0;
            if (bundle.Key == BuiltIn ? File.Exists(note) && File.ReadAllText(note) == $"{mark} {size}"
                : known.TryGetValue(bundle.Key, out var file) && (file.Hash, file.Size) == (mark, size)) return;
            var writer = new BundleWriter(bundle.Key);
            foreach (var (part, _) in bundle.Value) writer.AddAll(Path.Combine(root, part));
            writer.Write(path);
            if (bundle.Key == BuiltIn) File.WriteAllText(note, $"{mark} {new FileInfo(path).Length}");
        });
        foreach (var gone in known.Keys.Where(k => !bundles.ContainsKey(k))) File.Delete(Path.Combine(root, Assets, gone));
        digests.Remove(BuiltIn);
        return digests;
    }

    static string Digest(IEnumerable<KeyValuePair<string, string>> files) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(string.Concat(files.Select(f => f.Key + f.Value)))));
}
