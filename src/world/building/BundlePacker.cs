using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Tessin.World;

/// <summary>Packs the loose parts of each bundle into the one file that the game downloads.</summary>
static class BundlePacker
{
    /// <summary>The folder of files that the asset host serves.</summary>
    public const string Assets = "assets";

    // These are small already.
    static readonly string[] packed = [".png", ".wav", ".ogg"];

    /// <returns>names and digests of all bundles</returns>
    public static Dictionary<string, string> Pack(string root, IEnumerable<KeyValuePair<string, string>> files)
    {
        var bundles = files.Where(f => f.Key.StartsWith(Builder.Parts + "/", StringComparison.Ordinal))
            .GroupBy(f => Path.GetDirectoryName(f.Key)!.Replace('\\', '/')[(Builder.Parts.Length + 1)..])
            .ToDictionary(g => g.Key, g => g.OrderBy(f => f.Key, StringComparer.Ordinal).ToList());
        var digests = bundles.ToDictionary(b => b.Key, b => Digest(b.Value));
        var known = Manifest.Read(root).Files.ToDictionary(f => f.File, f => f.Hash);

        Parallel.ForEach(bundles, bundle =>
        {
            string path = Path.Combine(root, Assets, bundle.Key);
            if (File.Exists(path) && known.GetValueOrDefault(bundle.Key) == digests[bundle.Key]) return;
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Delete(path);
            using var zip = ZipFile.Open(path, ZipArchiveMode.Create);
            foreach (var (file, _) in bundle.Value)
            {
                var entry = zip.CreateEntry(Path.GetFileName(file), packed.Contains(Path.GetExtension(file)) ? CompressionLevel.NoCompression : CompressionLevel.Fastest);
                entry.LastWriteTime = DateTimeOffset.UnixEpoch.AddYears(30);
                using var content = entry.Open();
                content.Write(File.ReadAllBytes(Path.Combine(root, file)));
            }
        });
        foreach (string gone in known.Keys.Where(k => !bundles.ContainsKey(k))) File.Delete(Path.Combine(root, Assets, gone));
        return digests;
    }

    static string Digest(IEnumerable<KeyValuePair<string, string>> files) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(string.Concat(files.Select(f => f.Key + f.Value)))));
}
