using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Tessin;

/// <summary>Answers that a server allows to keep, one file each: a line of JSON about the answer, then its body.</summary>
sealed class HttpCache
{
    sealed record Note(DateTimeOffset FreshUntil, string? ETag, DateTimeOffset? LastModified, Dictionary<string, string> Headers);

    static string Root => Path.Combine(DataDirectory.Path, "HTTPCache");

    readonly string path;
    Note? note;

    HttpCache(string path) => this.path = path;

    public byte[] Body { get; private set; } = [];
    public IEnumerable<(string Name, string Value)> Headers => note!.Headers.Select(h => (h.Key, h.Value));
    public bool IsFresh => note != null && note.FreshUntil > DateTimeOffset.UtcNow;

    /// <summary>
    /// Finds what is kept for a request, and has the server say whether it still holds when it is no longer fresh.
    /// What was answered to one player is never given to another.
    /// </summary>
    public static HttpCache Open(HttpRequestMessage request)
    {
        var name = $"{request.RequestUri} {request.Headers.Authorization}";
        var cache = new HttpCache(Path.Combine(Root, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(name)))));
        cache.Load();
        if (cache.note is not { } note || cache.IsFresh) return cache;
        if (note.ETag != null) request.Headers.TryAddWithoutValidation("If-None-Match", note.ETag);
        request.Headers.IfModifiedSince = note.LastModified;
        return cache;
    }

    void Load()
    {
        try
        {
            if (!File.Exists(path)) return;
            var bytes = File.ReadAllBytes(path);
            var end = Array.IndexOf(bytes, (byte)'\n');
            note = JsonSerializer.Deserialize<Note>(bytes.AsSpan(0, end));
            Body = bytes[(end + 1)..];
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException or ArgumentException)
        {
            // A damaged or vanished file is an answer that was never kept.
            note = null;
        }
    }

    public void Store(HttpResponseMessage response, IEnumerable<(string Name, string Value)> headers, byte[] body)
    {
        var control = response.Headers.CacheControl;
        if (response.StatusCode != System.Net.HttpStatusCode.OK || control is { NoStore: true } || response.Headers.Vary.Count > 0) return;
        var etag = response.Headers.ETag?.ToString();
        var modified = response.Content.Headers.LastModified;
        var until = FreshUntil(response);
        if (etag == null && modified == null && until <= DateTimeOffset.UtcNow) return;
        // The date would set the game's clock back.
        note = new Note(until, etag, modified, headers.Where(h => h.Name != "Date").DistinctBy(h => h.Name).ToDictionary(h => h.Name, h => h.Value));
        Body = body;
        Save();
    }

    /// <summary>The server has confirmed what is kept.</summary>
    public void Renew(HttpResponseMessage response)
    {
        note = note! with { FreshUntil = FreshUntil(response) };
        Save();
    }

    static DateTimeOffset FreshUntil(HttpResponseMessage response)
    {
        var control = response.Headers.CacheControl;
        if (control is { NoCache: true }) return default;
        return control?.MaxAge is { } age ? DateTimeOffset.UtcNow + age : response.Content.Headers.Expires ?? default;
    }

    void Save()
    {
        try
        {
            Directory.CreateDirectory(Root);
            var writing = $"{path}.{Guid.NewGuid():N}";
            File.WriteAllBytes(writing, [.. JsonSerializer.SerializeToUtf8Bytes(note), (byte)'\n', .. Body]);
            File.Move(writing, path, true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Not keeping an answer costs a download.
        }
    }

    /// <summary>On another thread: nobody has to wait for it.</summary>
    public static void BeginMaintenance() => _ = Task.Run(() => Maintain(TimeSpan.FromDays(7), 50 * 1024 * 1024));

    /// <summary>Drops what has not been used for so long, then the least recently used until the rest fits.</summary>
    public static void Maintain(TimeSpan longest, long mostBytes)
    {
        if (!Directory.Exists(Root)) return;
        long total = 0;
        foreach (var file in new DirectoryInfo(Root).GetFiles().OrderByDescending(file => file.LastWriteTimeUtc))
        {
            total += file.Length;
            if (total > mostBytes || DateTime.UtcNow - file.LastWriteTimeUtc > longest) file.Delete();
        }
    }
}
