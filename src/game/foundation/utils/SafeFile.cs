namespace Tessin;

public static class SafeFile
{
    /// <summary>Writes beside the file and then changes places, so that a stopped program leaves the old file or the whole new one.</summary>
    public static void Write(string path, Action<Stream> write, bool ownerOnly = false)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var beside = path + ".new";
        using (var file = new FileStream(beside, options))
        {
            write(file);
            file.Flush(flushToDisk: true);
        }
        Insist(() => File.Move(beside, path, overwrite: true));
    }

    /// <summary>Only a missing file counts as missing: what seems to be gone is written anew with its defaults.</summary>
    public static byte[] Read(string path)
    {
        byte[] bytes = [];
        Insist(() => bytes = File.ReadAllBytes(path));
        return bytes;
    }

    /// <summary>A virus scanner or a backup may have the file open for a moment.</summary>
    static void Insist(Action act)
    {
        for (var tries = 1; ; tries++)
            try
            {
                act();
                return;
            }
            catch (Exception error) when (tries < 20 && error is (IOException or UnauthorizedAccessException) and not (FileNotFoundException or DirectoryNotFoundException))
            {
                Thread.Sleep(20);
            }
    }
}
