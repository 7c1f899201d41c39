using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;
using Tessin.Server;

namespace Tessin.PlayTests;

enum Fault { None, Stopped, Slow, Error, Maintenance, Rubbish, OldVersion, Unheard }

/// <summary>Stands between the game and its server, and does to the answers what networks and servers do on bad days.</summary>
sealed class Relay : IDisposable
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
        server = GameServer.Start(new(world, data) { Address = Address });
    }

    async Task Answer(HttpContext http)
    {
        switch (http.Request.Path.StartsWithSegments(Step) ? Fault : Fault.None)
        {
            case Fault.Stopped: http.Abort(); return;
            case Fault.Error: http.Response.StatusCode = 500; return;
            case Fault.Maintenance: await Write(503, """{"error":"maintenance","message":"お店の模様がえをしています。","url":"https://example.com/news"}"""); return;
            case Fault.Rubbish: await Write(200, "<html>Hello from the hotel's network!</html>"); return;
            case Fault.OldVersion: await Write(400, """{"error":"unsupported_app_version"}"""); return;
            case Fault.Slow: await Slowness(); break;
        }
        await Passing(http.Request, false);
        using var request = new HttpRequestMessage(new HttpMethod(http.Request.Method), server.Address + http.Request.Path + http.Request.QueryString);
        if (http.Request.ContentLength > 0) request.Content = new StreamContent(http.Request.Body);
        foreach (var (name, value) in http.Request.Headers)
            if (!request.Headers.TryAddWithoutValidation(name, (IEnumerable<string?>)value)) request.Content?.Headers.TryAddWithoutValidation(name, (IEnumerable<string?>)value);
        using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead);
        await Passing(http.Request, true);
        // The server has done what it was asked for, and the game never hears of it.
        if (Fault == Fault.Unheard && http.Request.Path.StartsWithSegments(Step))
        {
            http.Abort();
            return;
        }
        http.Response.StatusCode = (int)answer.StatusCode;
        foreach (var (name, value) in answer.Headers.Concat(answer.Content.Headers))
            if (name != "Transfer-Encoding") http.Response.Headers[name] = value.ToArray();
        await answer.Content.CopyToAsync(http.Response.Body);

        Task Write(int status, string text)
        {
            (http.Response.StatusCode, http.Response.ContentType) = (status, text[0] == '<' ? "text/html" : "application/json");
            return http.Response.WriteAsync(text);
        }
    }

    public void Dispose()
    {
        app.DisposeAsync().AsTask().Wait();
        server.Dispose();
    }
}
