namespace Tessin;

/// <summary>On a full disk many things fail, each in its own way. Whoever tells the player of an error asks here for the real reason.</summary>
public static class DiskRoom
{
    /// <summary>The largest files of the game no longer fit into less.</summary>
    const long least = 32 << 20;

    /// <summary>What was to be said, unless there is no room left where the game keeps its files.</summary>
    public static string Explain(string message, string? place = null) => IsShort(place ?? DataDirectory.Path)
        ? "この端末の空き容量が足りません。\nいらないファイルを消してから、\nもう一度お試しください。"
        : message;

    public static bool IsShort(string place, long least = least)
    {
        try { return new DriveInfo(place).AvailableFreeSpace < least; }
        // A place in a network has no drive.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException) { return false; }
    }
}
