/*
 * Turns relative paths into absolute ones below the data or the temporary root and does the file
 * work there. Awake sets both roots and creates them, and has to run before any call that takes a
 * path. Saves in both trees and reads of data go through SafeFile, while reads of temporary files
 * and appends open the file directly. Deleting a single file moves it into the temporary tree
 * first, so that tree must exist even for work on data alone.
 */
using Engine;

namespace Tessin;

/// <summary>
/// The game's two directory trees: data, and temporary files that are emptied at the program's end. Paths are relative to
/// the data tree, for names with Temp to the temporary one, and never lead out of it.
/// </summary>
public sealed class FileStorageManager : ApplicationVeskaBehaviour<FileStorageManager>
{
    public const string DataDirectory = "DAT", TempDirectory = "TEMP";

    /// <summary>
    /// Both roots are empty until Awake has run.
    /// </summary>
    public string AbsoluteDataPath { get; private set; } = "";
    public string AbsoluteTempPath { get; private set; } = "";

    protected override void Awake()
    {
        // The prefix Tessin is needed because the constant DataDirectory hides the class of that
        // name. The full path keeps the roots in place if the current directory changes later.
        AbsoluteDataPath = Path.GetFullPath(Path.Combine(Tessin.DataDirectory.Path, DataDirectory));
        AbsoluteTempPath = Path.GetFullPath(Path.Combine(Tessin.DataDirectory.Path, TempDirectory));
        InitializeDirectory();
    }

    protected override void OnDestroy()
    {
        // DeleteTemp stops at the first entry it can't remove, so others may remain with it. Awake
        // doesn't empty the directory, and they lie there until the next DeleteTemp.
        try { DeleteTemp(); }
        // A download that the end cuts short may still write there.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning("[FileStorageManager] Temporary files remain: " + error.Message); }
    }

    public void InitializeDirectory()
    {
        Directory.CreateDirectory(AbsoluteDataPath);
        Directory.CreateDirectory(AbsoluteTempPath);
    }

    public string MakeAbsolutePath(string path) => Below(AbsoluteDataPath, path);
    public string MakeAbsoluteTempPath(string path) => Below(AbsoluteTempPath, path);

    /// <summary>
    /// On Windows a path such as "\x" or "C:x" counts as rooted too and is refused.
    /// </summary>
    static string Below(string root, string path) =>
        Path.IsPathRooted(path) ? throw new ArgumentException($"The path '{path}' isn't relative.") : SafePath.Below(root, path);

    public string Save(string path, byte[] bytes) => Write(MakeAbsolutePath(path), bytes);
    public string Save(string path, string text) => Save(path, text.ToBytes());
    /// <summary>
    /// The transform gets the packed bytes, so the one given to LoadInObject must undo it before
    /// unpacking. The answer is the absolute path.
    /// </summary>
    public string Save<T>(string path, T record, Func<byte[], byte[]>? transform) where T : class
    {
        var bytes = Packer.Pack(record);
        return Save(path, transform is null ? bytes : transform(bytes));
    }
    public string SaveTemp(string path, byte[] bytes) => Write(MakeAbsoluteTempPath(path), bytes);

    static string Write(string path, byte[] bytes)
    {
        SafeFile.Write(path, file => file.Write(bytes));
        return path;
    }

    public byte[] LoadInBytes(string path) => SafeFile.Read(MakeAbsolutePath(path));
    public byte[] LoadTempInBytes(string path) => File.ReadAllBytes(MakeAbsoluteTempPath(path));

    /// <summary>
    /// Only a missing file gives none. Errors in reading, transforming or unpacking go to the
    /// caller, as FileDaoBase.Load expects.
    /// </summary>
    public Option<T> LoadInObject<T>(string path, Func<byte[], byte[]>? transform = null) where T : class
    {
        if (!Exists(path)) return new None<T>();
        var bytes = LoadInBytes(path);
        return Option.Of(Packer.Unpack<T>(transform is null ? bytes : transform(bytes)));
    }

    /// <summary>
    /// The file keeps its relative path: "a/b" in TEMP becomes "a/b" in DAT and replaces a file
    /// already there. The target's directory must exist, for the move doesn't create it.
    /// </summary>
    public void MoveTempToDefault(string path) => File.Move(MakeAbsoluteTempPath(path), MakeAbsolutePath(path), overwrite: true);

    public bool Exists(string path) => File.Exists(MakeAbsolutePath(path));
    public bool ExistsTemp(string path) => File.Exists(MakeAbsoluteTempPath(path));
    public void Delete(string path) => DeleteFile(MakeAbsolutePath(path));
    public void DeleteTemp(string path) => DeleteFile(MakeAbsoluteTempPath(path));

    /// <summary>On Windows a file that is still open may keep its name after its end, so it gives that up first.</summary>
    void DeleteFile(string path)
    {
        // A missing file counts as deleted already.
        if (!File.Exists(path)) return;
        // The random name can't clash with another file moved aside. If the deletion then fails,
        // the old name is free all the same and DeleteTemp can clear the rest.
        var aside = Path.Combine(AbsoluteTempPath, $"{Guid.NewGuid():N}");
        File.Move(path, aside);
        File.Delete(aside);
    }

    /// <summary>Empties the temporary directory.</summary>
    public void DeleteTemp()
    {
        // The directory itself stays, since later saves and DeleteFile need it.
        foreach (var file in Directory.GetFiles(AbsoluteTempPath)) File.Delete(file);
        foreach (var directory in Directory.GetDirectories(AbsoluteTempPath)) Directory.Delete(directory, true);
    }

    /// <summary>Nothing is backed up to a cloud from here, so the flag changes nothing.</summary>
    public void CreateDirectory(string path, bool ignoreCloudBackup) => Directory.CreateDirectory(MakeAbsolutePath(path));
    public void CreateTempDirectory(string path) => Directory.CreateDirectory(MakeAbsoluteTempPath(path));

    public void DeleteDirectory(string path, bool recursive)
    {
        // A recursive call first sends the files through DeleteFile one by one, to free their
        // names at once. Naming only ReparsePoint to skip replaces the default, which would pass
        // over hidden and system files.
        var folder = new DirectoryInfo(MakeAbsolutePath(path));
        if (!folder.Exists) return;
        // Links lead elsewhere.
        if (recursive && folder.LinkTarget == null)
            foreach (var file in folder.GetFiles("*", new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint }))
                DeleteFile(file.FullName);
        // Removes the folders left over and any links in them. Without recursive, a folder that
        // still holds something throws an IOException.
        folder.Delete(recursive);
    }

    public bool ExistsDirectory(string path) => Directory.Exists(MakeAbsolutePath(path));
    public bool ExistsTempDirectory(string path) => Directory.Exists(MakeAbsoluteTempPath(path));

    /// <summary>
    /// Taken over the bytes as they lie in the file, after any transform given to Save, and with
    /// the whole file in memory.
    /// </summary>
    public string GetDigest(string path) => MD5Utils.digest(LoadInBytes(path));

    public void Append(string path, Action<Stream> write) => AppendTo(MakeAbsolutePath(path), write);
    public void AppendTemp(string path, Action<Stream> write) => AppendTo(MakeAbsoluteTempPath(path), write);

    static void AppendTo(string path, Action<Stream> write)
    {
        // Creates a missing file but not a missing directory. What was written before an error in
        // the callback may stay in the file.
        using var file = new FileStream(path, FileMode.Append, FileAccess.Write);
        write(file);
    }

    /// <summary>Reads a temporary file, in spite of the name.</summary>
    public T Open<T>(string path, Func<Stream, T> read)
    {
        // The stream closes on return, so the callback must read all it needs and not hand back a
        // lazy sequence over it.
        using var file = File.OpenRead(MakeAbsoluteTempPath(path));
        return read(file);
    }
}
