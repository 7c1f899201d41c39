namespace Tessin;

/// <summary>Where everything lives that the game keeps between runs. The program sets it before anything else; tests take their own.</summary>
public static class DataDirectory
{
    public static string Path { get; set; } =
        // Somebody new to the machine may not have that folder yet.
        System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Tessin");

    /// <summary>
    /// Keeps the directory for this program until it ends. Null when another copy of it runs there; one that can't be
    /// written is an error.
    /// </summary>
    public static IDisposable? Claim()
    {
        Directory.CreateDirectory(Path);
        Unlock();
        try { return new FileStream(System.IO.Path.Combine(Path, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException error) when (IsInUse(error)) { return null; }
    }

    /// <summary>What has come back from a backup can often only be read. Links lead elsewhere.</summary>
    static void Unlock()
    {
        var folder = new DirectoryInfo(Path);
        foreach (var entry in folder.EnumerateFileSystemInfos("*", new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint }).Prepend(folder))
            try
            {
                if (entry.Attributes.HasFlag(FileAttributes.ReadOnly)) entry.Attributes &= ~FileAttributes.ReadOnly;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { /* It may not be needed. Whoever needs it tells. */ }
    }

    /// <summary>Windows, Linux and macOS each have a number of their own for it.</summary>
    static bool IsInUse(IOException error) => error.HResult is unchecked((int)0x80070020) or 11 or 35;
}
