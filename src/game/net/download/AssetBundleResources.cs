namespace Tessin;

/// The directory of downloaded assets and its twin for files on their way. Names come from a server: one that leads out
/// of the directory is never read, written or deleted.
public sealed class AssetBundleResources
{
    const string Directory = "Resources";

    static FileStorageManager Files => FileStorageManager.Instance;

    public string GetAbsolutePath(string file) => Files.MakeAbsolutePath(Resolve(file));

    public bool Exists(string file) => IsInside(file) && Files.Exists(Resolve(file));
    public bool ExistsTemp(string file) => IsInside(file) && Files.ExistsTemp(Resolve(file));
    public void Delete(string file) => Files.Delete(Resolve(file));
    public void DeleteTemp(string file) => Files.DeleteTemp(Resolve(file));

    public void AppendTemp(string file, Action<Stream> write)
    {
        var path = Resolve(file);
        Files.CreateTempDirectory(Parent(path));
        Files.AppendTemp(path, write);
    }

    public void MoveTempToResources(string file)
    {
        var path = Resolve(file);
        Files.CreateDirectory(Parent(path), true);
        Files.MoveTempToDefault(path);
    }

    public void Save(string file, byte[] bytes)
    {
        var path = Resolve(file);
        Files.CreateDirectory(Parent(path), true);
        Files.Save(path, bytes);
    }

    public void DeleteAll() => Files.DeleteDirectory(Directory, true);

    /// The part of a file's name that counts: servers may put one "/" before it.
    internal static string Relative(string file) => file.StartsWith('/') ? file[1..] : file;

    static string Resolve(string file) => IsInside(file) ? $"{Directory}/{Relative(file)}" : throw new ArgumentException($"not an asset name: {file}");

    static bool IsInside(string file)
    {
        var name = Relative(file);
        // A backslash or a drive is an ordinary letter on some systems only.
        if (name.IndexOfAny(['\\', ':', '\0']) >= 0 || name.Split('/').Any(part => part is "" or "." or "..")) return false;
        var root = Files.MakeAbsolutePath(Directory) + "/";
        return Path.GetFullPath(Path.Combine(root, name)).StartsWith(Path.GetFullPath(root));
    }

    static string Parent(string path) => path[..path.LastIndexOf('/')];
}
