using System.Security.Cryptography;
using System.Text;

namespace Tessin.World;

/// <summary>What the world is made from: the designers' files under <c>data/</c>, and the code itself.</summary>
static class Sources
{
    static readonly string root = Path.Combine(AppContext.BaseDirectory, "world");
    static readonly Lazy<string[]> code = new(() =>
    {
        using var text = new StreamReader(typeof(Sources).Assembly.GetManifestResourceStream("sources")!);
        return [.. text.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(l => l.Trim().Replace('\\', '/')).Order()];
    });

    public static string Read(string file) => File.ReadAllText(Path.Combine(root, file));

    /// <summary>The files of a folder and below it, by their names under <c>data/</c>, in order.</summary>
    public static string[] List(string folder, string pattern = "*") => Directory.Exists(Path.Combine(root, folder))
        ? [.. Directory.GetFiles(Path.Combine(root, folder), pattern, SearchOption.AllDirectories).Select(f => Path.GetRelativePath(root, f).Replace('\\', '/')).Order(StringComparer.Ordinal)]
        : [];

    /// <summary>One digest of some data files or folders and some folders of code.</summary>
    public static string Digest(IEnumerable<string> data, IEnumerable<string> folders)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        foreach (var file in data.SelectMany(Files))
        {
            sum.AppendData(Encoding.UTF8.GetBytes(file));
            sum.AppendData(File.ReadAllBytes(Path.Combine(root, file)));
        }
        foreach (var folder in folders)
            foreach (var line in code.Value.Where(l => l[(l.IndexOf(' ') + 1)..].StartsWith(folder, StringComparison.Ordinal)))
                sum.AppendData(Encoding.UTF8.GetBytes(line));
        return Convert.ToHexStringLower(sum.GetHashAndReset());

        static string[] Files(string name) => File.Exists(Path.Combine(root, name)) ? [name]
            : List(name) is { Length: > 0 } files ? files : throw new FileNotFoundException($"There is no data '{name}'.");
    }
}
