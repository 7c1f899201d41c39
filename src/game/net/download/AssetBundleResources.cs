using Engine;

namespace Tessin;

/// <summary>
/// The directory of downloaded assets and its twin for files on their way. Names come from a server: one that leads out
/// of the directory is never read, written or deleted.
/// </summary>
public sealed class AssetBundleResources
{
    const string directory = "Resources";

    /// <summary>Kept, since a worker may still be writing when the program ends.</summary>
    readonly FileStorageManager files = FileStorageManager.Instance;

    /// <summary>A made world's assets, for tools and tests that download nothing: they are read where they lie.</summary>
    internal string? Lent { get; set; }

    public string GetAbsolutePath(string file) => Lent == null ? files.MakeAbsolutePath(Resolve(file)) : SafePath.Below(Lent, Relative(file));

    public bool Exists(string file) => IsInside(file) && File.Exists(GetAbsolutePath(file));
    public bool ExistsTemp(string file) => IsInside(file) && files.ExistsTemp(Resolve(file));
    public void Delete(string file) => files.Delete(Resolve(file));
    public void DeleteTemp(string file) => files.DeleteTemp(Resolve(file));

    public void AppendTemp(string file, Action<Stream> write)
    {
        var path = Resolve(file);
        files.CreateTempDirectory(Parent(path));
        files.AppendTemp(path, write);
    }

    /// <summary>Some networks answer with something else. A file of another size than planned may be a newer one; then it is a whole bundle.</summary>
    public bool IsTempComplete(string file, long plannedSize)
    {
        var path = files.MakeAbsoluteTempPath(Resolve(file));
        return new FileInfo(path).Length == plannedSize || Bundle.IsWhole(path);
    }

    public void MoveTempToResources(string file)
    {
        var path = Resolve(file);
        files.CreateDirectory(Parent(path), true);
        files.MoveTempToDefault(path);
    }

    public void Save(string file, byte[] bytes)
    {
        var path = Resolve(file);
        files.CreateDirectory(Parent(path), true);
        files.Save(path, bytes);
    }

    public void DeleteAll() => files.DeleteDirectory(directory, true);

    /// <summary>The part of a file's name that counts: servers may put one "/" before it.</summary>
    internal static string Relative(string file) => file.StartsWith('/') ? file[1..] : file;

    string Resolve(string file) => IsInside(file) ? $"{directory}/{Relative(file)}" : throw new ArgumentException($"not an asset name: {file}");

    bool IsInside(string file)
    {
        var name = Relative(file);
        // A backslash or a drive is an ordinary letter on some systems only.
        if (name.IndexOfAny(['\\', ':', '\0']) >= 0 || name.Split('/').Any(part => part is "" or "." or "..")) return false;
        var root = files.MakeAbsolutePath(directory) + "/";
        return Path.GetFullPath(Path.Combine(root, name)).StartsWith(Path.GetFullPath(root));
    }

    static string Parent(string path) => path[..path.LastIndexOf('/')];
}
