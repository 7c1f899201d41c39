using System.Text;
using System.Text.Json;

namespace Tessin;

/// <summary>A finished answer of a server, whatever its status.</summary>
public sealed class APIResponse(HttpCall call)
{
    static readonly JsonSerializerOptions json = new() { IncludeFields = true, PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    public int StatusCode => call.StatusCode;
    public byte[] ContentAsBinary => call.Body;
    public string ContentAsText => Encoding.UTF8.GetString(call.Body);

    public Option<string> GetHeader(string name) => Option.Of(call.GetHeader(name));

    /// <summary>Null when the text is no such record.</summary>
    public T? ContentAsJson<T>() where T : class => ReadJson<T>(call.Body);

    public T? ContentAsMessagePack<T>() where T : class => Packer.Unpack<T>(call.Body);

    internal static T? ReadJson<T>(ReadOnlySpan<byte> text) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(text, json); }
        catch (JsonException) { return null; }
    }
}

/// <summary>The body of a refused request.</summary>
public sealed class BadRequestFormat
{
    public string? error;
}

/// <summary>What the server says while it is closed.</summary>
public sealed class MaintenanceFormat
{
    public string? error;
    public string message = "";
    public string? url;
}

/// <summary>Comes with the refusal of a request whose assets are out of date.</summary>
public sealed class UnsupportedResourceVersionFormat
{
    public string? error;
    public DownloadResourceVersion? resourceVersion;
}
