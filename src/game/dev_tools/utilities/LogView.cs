using Engine;

namespace Tessin;

/// <summary>Shows the last lines of the log, which is where most testers answer.</summary>
sealed class LogView : VeskaBehaviour
{
    const int lineCount = 9, lineLength = 84;

    internal Label text = null!;

    readonly Queue<string> lines = [];

    protected override void OnEnable() => Log.Written += Add;
    protected override void OnDisable() => Log.Written -= Add;

    void Add(LogEntry entry)
    {
        var line = entry.Text.Split('\n')[0];
        lines.Enqueue(line.Length > lineLength ? line[..lineLength] + "…" : line);
        if (lines.Count > lineCount) lines.Dequeue();
        text.Text = string.Join('\n', lines);
    }
}
