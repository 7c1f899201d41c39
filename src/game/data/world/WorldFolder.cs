using System.Text.Json;

namespace Tessin;

/// <summary>The built world as it lies on disk: what the local server deals out and the asset host serves.</summary>
public sealed class WorldFolder(string root)
{
    static readonly JsonSerializerOptions json = new(JsonSerializerDefaults.Web);

    public string Root => root;

    /// <summary>The files that the asset host serves, by the names of the manifest.</summary>
    public string Assets => Path.Combine(root, "assets");

    /// <summary>Reads a table. It is named after its class, unless several tables share one.</summary>
    public List<T> Rows<T>(string? table = null) => Packer.Unpack<List<T>>(File.ReadAllBytes(Path.Combine(root, TablePath(table ?? typeof(T).Name))))!;

    /// <summary>The one row of a table that holds settings.</summary>
    public T Single<T>() => Rows<T>()[0];

    /// <summary>A story script as the text that the answers carry.</summary>
    public string Story(StoryKind kind, long id) => File.ReadAllText(Path.Combine(root, StoryPath(kind, id)));

    public WorldManifest Manifest => JsonSerializer.Deserialize<WorldManifest>(File.ReadAllText(Path.Combine(root, "manifest.json")), json)!;

    public byte[] Banner(string alias) => File.ReadAllBytes(Path.Combine(root, BannerPath(alias)));

    /// <summary>The page behind an address of the game server, such as "/web/helps/12010/simple"; null when there is none.</summary>
    public string? Page(string path)
    {
        var file = Path.GetFullPath(Path.Combine(root, PagePath(path)));
        return file.StartsWith(Path.GetFullPath(Path.Combine(root, "pages/"))) && File.Exists(file) ? File.ReadAllText(file) : null;
    }

    public static string TablePath(string table) => $"master/{table}.dat";
    public static string StoryPath(StoryKind kind, long id) => $"stories/{kind.ToString().ToLowerInvariant()}/{id}.json";
    public static string BannerPath(string alias) => $"banners/{alias}.png";
    public static string PagePath(string path) => $"pages/{path.Trim('/')}.html";
}

public enum StoryKind
{
    /// <summary>By quest stage.</summary>
    Quest,
    /// <summary>By `CharacterCardStory`.</summary>
    Card,
    /// <summary>By `CharacterLoveStory`.</summary>
    Love,
    /// <summary>By `CharacterBirthdayStory`.</summary>
    Birthday,
}

/// <summary>The downloadable files. The version grows whenever one of them changes.</summary>
public sealed record WorldManifest(long Version, IReadOnlyList<WorldFile> Files);

/// <summary>
/// Version: the world's version in which the file last changed. Required: it must be on the device before the home screen;
/// others are fetched when first used.
/// </summary>
public sealed record WorldFile(string File, long Size, string Hash, long Version, bool Required);
