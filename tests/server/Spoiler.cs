using System.Net;
using System.Text.RegularExpressions;

namespace Tessin.Server.Tests;

/// <summary>
/// Sends bad versions of a request before the good one: fields that are missing, malformed, negative, huge or somebody
/// else's. None may pass, and none may leave a trace.
/// </summary>
sealed partial class Spoiler(string address, string database) : IDisposable
{
    static readonly string[] values = ["", "abc", "-1", "99999999", "9223372036854775807", "-9223372036854775808", "9223372036854775808"];
    /// <summary>A row that exists, but belongs to somebody else.</summary>
    const string foreign = "1";
    // Any text will do for these; a token only matters the second time; players who never asked are passed over.
    static readonly string[] free = ["nickname", "greetingMessage", "token", "userIds[0]"];

    readonly HttpClient http = new() { BaseAddress = new(address) };
    readonly Database watch = new(database, plain: true);
    readonly HashSet<string> seen = [];

    public int Count { get; private set; }

    public void Dispose()
    {
        http.Dispose();
        watch.Dispose();
    }

    // Moves on whenever somebody else has written.
    long Changes => (long)watch.QueryGeneric("PRAGMA data_version")[0][0]!;

    public void Try(APIRequest request)
    {
        var path = request.BuildUri().PathAndQuery;
        // Giving up always succeeds.
        if (path.EndsWith("/abandon") || !seen.Add(Numbers().Replace(path, "#"))) return;
        if (request.Method == APIRequest.APIRequestMethods.GET)
        {
            Ask(request, path);
            return;
        }
        var fields = request.Parameters.Texts.ToList();

        foreach (Match number in Numbers().Matches(path))
            foreach (var value in path.Contains("/jobs/") ? values[1..] : [.. values[1..], foreign])
                Try(request, path[..number.Index] + value + path[(number.Index + number.Length)..], fields);
        foreach (var (i, (name, _)) in fields.Index().Where(field => !free.Contains(field.Item.Name)))
        {
            // The first cheer costs nothing.
            if (path.EndsWith("/support") && name == "friendPointStock") continue;
            foreach (var value in name.Contains("Id") && name != "shopJobShiftId" ? [.. values, foreign] : values) Try(request, path, [.. fields[..i], (name, value), .. fields[(i + 1)..]]);
            // A list may be shorter.
            if (!name.EndsWith(']')) Try(request, path, [.. fields[..i], .. fields[(i + 1)..]]);
        }
    }

    void Try(APIRequest request, string path, List<(string Name, string Text)> fields)
    {
        if (path == request.BuildUri().PathAndQuery && fields.SequenceEqual(request.Parameters.Texts)) return;
        using var message = new HttpRequestMessage(HttpMethod.Post, path) { Content = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, field.Text))) };
        foreach (var (name, value) in request.Headers) message.Headers.Add(name, value);
        var before = Changes;
        using var answer = http.Send(message);
        Count++;
        Assert.True(answer.StatusCode == HttpStatusCode.BadRequest && Changes == before,
            $"{(int)answer.StatusCode} for {path} {string.Join('&', fields.Select(field => $"{field.Name}={field.Text}"))}");
    }

    /// <summary>Many questions have an answer whatever the number. None may upset the server.</summary>
    void Ask(APIRequest request, string path)
    {
        foreach (Match number in Values().Matches(path))
            foreach (var value in values)
            {
                var spoilt = path[..number.Index] + value + path[(number.Index + number.Length)..];
                using var message = new HttpRequestMessage(HttpMethod.Get, spoilt);
                foreach (var (name, text) in request.Headers) message.Headers.Add(name, text);
                using var answer = http.Send(message);
                Count++;
                Assert.True((int)answer.StatusCode < 500, spoilt);
            }
    }

    [GeneratedRegex(@"(?<=/)\d+(?=[/?]|$)")]
    private static partial Regex Numbers();

    /// <summary>Numbers in the path, and everything that is asked for behind it.</summary>
    [GeneratedRegex(@"(?<=/)\d+(?=[/?]|$)|(?<==)[^&]*")]
    private static partial Regex Values();
}
