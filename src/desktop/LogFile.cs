using Engine;

namespace Tessin.Desktop;

/// <summary>
/// Writes the game's log into the data directory, each run a new one; the last run's is kept beside it. Trouble is also
/// told where the game was started from.
/// </summary>
sealed class LogFile : IDisposable
{
    readonly StreamWriter file;
    readonly Action<LogEntry> before = Log.Sink;

    public LogFile()
    {
        var path = Path.Combine(DataDirectory.Path, "game.log");
        try { File.Move(path, path + ".old", overwrite: true); }
        catch (IOException) { /* There is none, or on Windows somebody reads it: the new run follows below. */ }
        file = new(path, append: true) { AutoFlush = true };
        Log.Sink = Write;
    }

    void Write(LogEntry entry)
    {
        var text = entry.StackTrace == "" ? entry.Text : entry.StackTrace;
        try { file.WriteLine($"{Clock.Local:HH:mm:ss.fff} {entry.Kind}: {text}"); }
        catch (IOException) { /* A full disk doesn't end the game. */ }
        if (entry.Kind >= LogKind.Error) Console.Error.WriteLine($"{entry.Kind}: {text}");
    }

    public void Dispose()
    {
        Log.Sink = before;
        try { file.Dispose(); }
        catch (IOException) { /* The same. */ }
    }
}
