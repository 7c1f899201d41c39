using System.Text.Encodings.Web;
using System.Text.Json;
using Engine;

namespace Tessin;

/// <summary>Stands where analytics services would: everything stays on this machine, one line of JSON for each entry.</summary>
sealed class KPIRecorder
{
    const long fullSize = 1 << 20;

    static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string FilePath => Path.Combine(DataDirectory.Path, "analytics.jsonl");

    public void Write(string kind, object?[] values)
    {
        try
        {
            if (new FileInfo(FilePath) is { Exists: true, Length: > fullSize }) File.Move(FilePath, FilePath + ".old", overwrite: true);
            File.AppendAllText(FilePath, JsonSerializer.Serialize(new { time = GameManager.Now, kind, values }, options) + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Counting must never get in the player's way.
            Log.Warning("[KPIRecorder] " + error.Message);
        }
    }
}
