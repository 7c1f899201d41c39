using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Tessin.Server;

/// <summary>The answer in JSON, where the client expects that instead of MessagePack.</summary>
sealed record Json(object Record);

/// <summary>
/// Leads requests to the functions that answer them. It finds out who asks, gives each request a transaction of its own
/// and puts refusals into words. An answer is a record, a text, bytes or `Json`; null for none.
/// </summary>
sealed class Routes(IEndpointRouteBuilder app, Database db, Master master, Versions versions, Func<DateTime> clock)
{
    /// <summary>Transactions come one after the other anyway. Here they wait without keeping a thread.</summary>
    readonly SemaphoreSlim turn = new(1);

    public void Get(string path, Func<PlayerCall, object?> answer, bool anyVersion = false) => Player("GET", path, answer, anyVersion);
    public void Post(string path, Func<PlayerCall, object?> answer) => Player("POST", path, answer, false);
    /// <summary>For requests that a device sends again when it was cut off: the work is done once.</summary>
    public void PostOnce<R>(string path, Func<PlayerCall, R> answer, Action<PlayerCall, R>? renew = null) where R : class =>
        Post(path, call => KeptAnswer.Answer(call, answer, renew));

    /// <summary>For everybody, and without a transaction.</summary>
    public void Open(string method, string path, Func<Call, object?> answer) =>
        Map(method, path, (http, form) => Task.FromResult(answer(new Call(http, form, db, master, Now))));

    // Rows know whole seconds only.
    DateTime Now => clock() is var now ? now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond)) : default;

    void Player(string method, string path, Func<PlayerCall, object?> answer, bool anyVersion) => Map(method, path, async (http, form) =>
    {
        if (!anyVersion) versions.Check(http.Request.Headers.UserAgent.ToString());
        await turn.WaitAsync();
        try { return db.Transact(() => AnswerPlayer(method, answer, http, form)); }
        finally { turn.Release(); }
    });

    object? AnswerPlayer(string method, Func<PlayerCall, object?> answer, HttpContext http, IFormCollection? form)
    {
        var now = Now;
        var player = Accounts.Recognise(db, http.Request.Headers.Authorization.ToString(), now);
        var call = new PlayerCall(http, form, db, master, now, player);
        var isSetBack = player.LastAccess > now;
        if (isSetBack) Jobs.SetBack(call);
        player.Rest(master, now);
        var result = answer(call);
        // Looking changes nothing, but a clock that was set back must be remembered: what comes back with time counts from here.
        if (method == "GET" && !isSetBack) return result;
        player.LastAccess = now;
        db.Update(player);
        return result;
    }

    void Map(string method, string path, Func<HttpContext, IFormCollection?, Task<object?>> answer) => app.MapMethods(path, [method], async http =>
    {
        var (status, body, type) = await Answer(http, answer);
        http.Response.StatusCode = status;
        http.Response.ContentType = type;
        http.Response.ContentLength = body.Length;
        http.Response.Headers.CacheControl = "no-store";
        // The clients' clocks follow this one.
        http.Response.Headers.Date = Now.AddHours(-9).ToString("r");
        await http.Response.Body.WriteAsync(body);
    });

    static async Task<(int Status, byte[] Body, string Type)> Answer(HttpContext http, Func<HttpContext, IFormCollection?, Task<object?>> answer)
    {
        try
        {
            return Packed(200, await answer(http, http.Request.HasFormContentType ? await ReadForm(http.Request) : null));
        }
        catch (Refusal refusal)
        {
            Log.Info($"[Server] {http.Request.Method} {http.Request.Path}: {refusal.Code}, {refusal.Message}");
            if (refusal.Status == 401) http.Response.Headers.WWWAuthenticate = $"Bearer error=\"{refusal.Code}\"";
            return Packed(refusal.Status, new Json(refusal.Body));
        }
        catch (Exception error) when (error is BadHttpRequestException or InvalidDataException || http.RequestAborted.IsCancellationRequested)
        {
            return Packed(400, new Json(new Refusal(Refusal.Invalid).Body));
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return Packed(500, null);
        }
    }

    static async Task<IFormCollection> ReadForm(HttpRequest request)
    {
        try { return await request.ReadFormAsync(); }
        catch (IOException error) { throw new InvalidDataException("The form ends too early.", error); }
    }

    static (int Status, byte[] Body, string Type) Packed(int status, object? answer) => answer switch
    {
        null => (status, [], "text/plain"),
        byte[] bytes => (status, bytes, "application/octet-stream"),
        string text => (status, text.ToBytes(), "text/html; charset=utf-8"),
        Json json => (status, JsonRecords.Write(json.Record).ToBytes(), "application/json"),
        _ => (status, Packer.Pack(answer, plainLists: true), "application/x-msgpack"),
    };
}
