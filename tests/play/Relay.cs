using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;
using Tessin.Server;

namespace Tessin.PlayTests;

enum Fault { None, Stopped, Slow, Error, Maintenance, Rubbish, OldVersion, Unheard, Forestalled }

/// <summary>Stands between the game and its server, and does to the answers what networks and servers do on bad days.</summary>
sealed partial class Relay : IDisposable
{
    readonly GameServer server;
    readonly WebApplication app;
    readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false });

    public string Address { get; }

    /// <summary>Which requests go wrong, by the beginnings of their paths (all when it is empty), and how.</summary>
    public string Step { get; set; } = "";
    public Fault Fault { get; set; }

    /// <summary>How long a slow answer takes.</summary>
    public Func<Task> Slowness { get; set; } = () => Task.Delay(1500);

    /// <summary>Hears of each request before the server does, and again once it is answered.</summary>
    public Func<HttpRequest, bool, Task> Passing { get; set; } = (_, _) => Task.CompletedTask;

    public Relay(string world, string data)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        app = builder.Build();
        app.Run(Answer);
        app.StartAsync().Wait();
        Address = app.Urls.First();
        server = GameServer.Start(new(world, data) { Address = Address, IsAlone = true });
    }

    async Task Answer(HttpContext http)
    {
        await Passing(http.Request, false);
        switch (http.Request.Path.StartsWithSegments(Step) ? Fault : Fault.None)
        {
            case Fault.Stopped: http.Abort(); return;
            case Fault.Error: http.Response.StatusCode = 500; return;
            case Fault.Maintenance: await Write(503, """{"error":"maintenance","message":"お店の模様がえをしています。","url":"https://example.com/news"}"""); return;
            case Fault.Rubbish: await Write(200, "<html>Hello from the hotel's network!</html>"); return;
            case Fault.OldVersion: await Write(400, """{"error":"unsupported_app_version"}"""); return;
            case Fault.Slow: await Slowness(); break;
        }
        using var form = new MemoryStream();
        await http.Request.Body.CopyToAsync(form);
        var isDeed = http.Request.Method == "POST" && !http.Request.Path.StartsWithSegments("/token") && http.Request.Path.StartsWithSegments(Step);
        // Another device of this player does the very same a moment before.
        if (isDeed && Fault == Fault.Forestalled)
            (await Ask(Encoding.UTF8.GetBytes(Token().Replace(Encoding.UTF8.GetString(form.ToArray()), $"{Guid.NewGuid():N}")))).Dispose();
        using var answer = await Ask(form.ToArray());
        await Passing(http.Request, true);
        // The server has done what it was asked for, and the game never hears of it.
        if (isDeed && Fault == Fault.Unheard)
        {
            http.Abort();
            return;
        }
        http.Response.StatusCode = (int)answer.StatusCode;
        foreach (var (name, value) in answer.Headers.Concat(answer.Content.Headers))
            if (name != "Transfer-Encoding") http.Response.Headers[name] = value.ToArray();
        await answer.Content.CopyToAsync(http.Response.Body);

        async Task<HttpResponseMessage> Ask(byte[] body)
        {
            using var request = new HttpRequestMessage(new HttpMethod(http.Request.Method), server.Address + http.Request.Path + http.Request.QueryString);
            if (body.Length > 0) request.Content = new ByteArrayContent(body);
            foreach (var (name, value) in http.Request.Headers)
                if (name != "Content-Length" && !request.Headers.TryAddWithoutValidation(name, (IEnumerable<string?>)value))
                    request.Content?.Headers.TryAddWithoutValidation(name, (IEnumerable<string?>)value);
            return await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead);
        }

        Task Write(int status, string text)
        {
            (http.Response.StatusCode, http.Response.ContentType) = (status, text[0] == '<' ? "text/html" : "application/json");
            return http.Response.WriteAsync(text);
        }
    }

    /// <summary>By which the server knows a device that asks again.</summary>
    [GeneratedRegex("(?<=(^|&)token=)[^&]*")]
    private static partial Regex Token();

    public void Dispose()
    {
        app.DisposeAsync().AsTask().Wait();
        server.Dispose();
    }
}
