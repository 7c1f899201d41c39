namespace Engine;

public enum LogKind { Info, Warning, Error, Exception }

public readonly record struct LogEntry(LogKind Kind, string Text, string StackTrace);

/// <summary>The one diagnostic log. Entries from worker threads are written, but only those of the main thread are announced.</summary>
public static class Log
{
    static readonly Lock writing = new();
    static Action<LogEntry> sink = Print;

    /// <summary>Where lines go; the program points it to a file, tests to a list. Once another one is set, nobody writes to the former.</summary>
    public static Action<LogEntry> Sink
    {
        get => sink;
        set
        {
            lock (writing) sink = value;
        }
    }

    public static event Action<LogEntry>? Written;

    public static void Info(object? message) => Write(LogKind.Info, message?.ToString() ?? "", "");
    public static void Warning(object? message) => Write(LogKind.Warning, message?.ToString() ?? "", "");
    public static void Error(object? message) => Write(LogKind.Error, message?.ToString() ?? "", "");
    public static void Exception(Exception error) => Write(LogKind.Exception, $"{error.GetType().Name}: {error.Message}", error.ToString());

    static void Write(LogKind kind, string text, string stackTrace)
    {
        var entry = new LogEntry(kind, text, stackTrace);
        lock (writing) sink(entry);
        if (MainThread.IsCurrent) Written?.Invoke(entry);
    }

    static void Print(LogEntry entry)
    {
        var line = entry.StackTrace == "" ? entry.Text : entry.StackTrace;
        if (entry.Kind == LogKind.Info) Console.WriteLine(line);
        else Console.Error.WriteLine($"{entry.Kind}: {line}");
    }
}
