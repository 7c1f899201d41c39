using System.Text.RegularExpressions;
using Engine;

namespace Tessin.Monkey;

/// <summary>What must never happen while somebody plays. Each fault is told once, however often it comes.</summary>
sealed partial class Watch : IDisposable
{
    /// <summary>As often as this a line may stand in the log between two taps, and a warning in the whole run.</summary>
    const int mostLines = 1000;

    readonly Action<LogEntry> before = Log.Sink;
    readonly Action<string> tell;
    readonly Queue<string> coming = new();
    readonly Dictionary<string, int> recent = [], warnings = [], findings = [];

    public IReadOnlyDictionary<string, int> Findings => findings;

    /// <summary>Then errors are to be expected, told to the player or only to the log, but still no exceptions.</summary>
    public bool IsBadDay { get; set; }

    /// <summary>The player does what may have been done already: the game should know, and not ask the server for it.</summary>
    public bool IsSecondTime { get; set; }

    public Watch(Action<string> tell)
    {
        this.tell = tell;
        Log.Sink = Hear;
    }

    /// <summary>What a good day never brings. Whoever types a wrong password is told so, though.</summary>
    static bool IsFault(LogEntry entry) =>
        entry.Kind == LogKind.Error || entry.Text.StartsWith($"[{nameof(GlobalErrorHandleManager)}]") && !entry.Text.Contains("認証に失敗しました");

    /// <summary>Other threads write too.</summary>
    void Hear(LogEntry entry)
    {
        before(entry);
        lock (coming)
        {
            if (entry.Kind == LogKind.Exception) coming.Enqueue(entry.StackTrace);
            if (!IsBadDay && IsFault(entry)) coming.Enqueue(entry.Text);
            if (IsSecondTime && entry.Text == "[ApiRequest] HandleOnFinish. code: 400") coming.Enqueue("The server refuses what is done a second time.");
            var line = $"{entry.Kind}: {Number().Replace(entry.Text, "#")}";
            if (Count(recent, line) == mostLines) coming.Enqueue($"Without end the log says '{line}'");
            if (entry.Kind != LogKind.Info && Count(warnings, line) == mostLines) coming.Enqueue($"Again and again the log says '{line}'");
        }
    }

    public void Step(bool acted)
    {
        while (Next() is { } fault) Find(fault);
        if (!acted) return;
        lock (coming) recent.Clear();
    }

    string? Next()
    {
        lock (coming) return coming.TryDequeue(out var fault) ? fault : null;
    }

    public void Find(string fault)
    {
        if (Count(findings, Place(fault)) == 1) tell(fault);
    }

    /// <summary>The same fault in the same lines, whatever its numbers are.</summary>
    static string Place(string fault) => string.Join('\n', Number().Replace(fault, "#").Split('\n').Take(4));

    public IEnumerable<string> MostRepeated(int count)
    {
        lock (coming) return [.. warnings.OrderByDescending(line => line.Value).Take(count).Select(line => $"{line.Value} x {line.Key}")];
    }

    static int Count(Dictionary<string, int> counts, string line) => counts[line] = counts.GetValueOrDefault(line) + 1;

    public void Dispose() => Log.Sink = before;

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
