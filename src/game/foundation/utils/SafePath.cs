namespace Tessin;

/// <summary>Paths that are partly named by a server, an archive or a script.</summary>
public static class SafePath
{
    /// <summary>The full path of something below a directory. Whatever leads out of it, or names the directory itself, is refused.</summary>
    public static string Below(string directory, string path)
    {
        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(directory));
        // Joined as text, since a combined path would start anew at a leading separator.
        var full = Path.TrimEndingDirectorySeparator(Path.GetFullPath($"{root}/{path.Replace('\\', '/')}"));
        if (OperatingSystem.IsWindows() && path.Contains(':') || !full.StartsWith(root + Path.DirectorySeparatorChar))
            throw new ArgumentException($"The path '{path}' leads out of its directory.");
        return full;
    }
}
