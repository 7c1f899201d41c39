using System.Text.Json;

namespace Tessin;

/// The built world as it lies on disk: what the local server deals out and the asset host serves.
public sealed class WorldFolder(string root)
{
    static readonly JsonSerializerOptions json = new(JsonSerializerDefaults.Web);

    public string Root => root;

    /// The files that the asset host serves, by the names of the manifest.
    public string Assets => Path.Combine(root, "assets");

    /// Reads a table. It is named after its class, unless several tables share one.
    public List<T> Rows<T>(string? table = null) => Packer.Unpack<List<T>>(File.ReadAllBytes(Path.Combine(root, TablePath(table ?? typeof(T).Name))))!;

    /// The one row of a table that holds settings.
    public T Single<T>() => Rows<T>()[0];

    /// A story script as the text that the answers carry.
    public string Story(StoryKind kind, long id) => File.ReadAllText(Path.Combine(root, StoryPath(kind, id)));

    public WorldManifest Manifest => JsonSerializer.Deserialize<WorldManifest>(File.ReadAllText(Path.Combine(root, "manifest.json")), json)!;

    public byte[] Banner(string alias) => File.ReadAllBytes(Path.Combine(root, BannerPath(alias)));

    /// The page behind an address of the game server, such as "/web/helps/12010/simple"; null when there is none.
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
    /// By quest stage.
    Quest,
    /// By `CharacterCardStory`.
    Card,
    /// By `CharacterLoveStory`.
    Love,
    /// By `CharacterBirthdayStory`.
    Birthday,
}

/// The downloadable files. The version grows whenever one of them changes.
public sealed record WorldManifest(int Version, IReadOnlyList<WorldFile> Files);

/// Version: the world's version in which the file last changed. Required: it must be on the device before the home screen;
/// others are fetched when first used.
public sealed record WorldFile(string File, long Size, string Hash, int Version, bool Required);
