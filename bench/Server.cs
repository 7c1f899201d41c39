/*
 * Starts the game's server on this machine, makes an account, and measures the start, the first
 * download and the rate of requests. Run goes through these in order, since the download and the
 * requests need the tokens from the login. Ask and Download use the game's own client, whose
 * callbacks are awaited by stepping the engine in Until. Flooding goes round the client and sends
 * plain HTTP requests from eight loops at once.
 */
using System.Diagnostics;
using System.Net.Http.Headers;
using Engine;
using Tessin.Server;
using Tessin.World;

namespace Tessin.Bench;

/// <summary>The game's server on this machine, asked by eight devices at a time, and the game's first download from it.</summary>
static class Server
{
    /// <summary>
    /// An empty component, there only because the download asks for one.
    /// </summary>
    sealed class Title : Behaviour;

    const int connections = 8;
    /// <summary>Long enough for the compiler to be done with what is used most.</summary>
    static readonly TimeSpan warmUp = TimeSpan.FromSeconds(4), span = TimeSpan.FromSeconds(3);

    public static void Run()
    {
        DataDirectory.Path = Directory.CreateTempSubdirectory("tessin").FullName;
        Secrets.Current = new Secrets();
        Log.Sink = _ => { };
        MainThread.Claim();
        var world = Path.Combine(DataDirectory.Path, "world");
        WorldBuilder.BuildTexts(world);
        // The texts are built before the clock starts, so the figure is for the server's start
        // alone.
        var start = Stopwatch.GetTimestamp();
        using (var server = GameServer.Start(new(world, DataDirectory.Path)))
        {
            Program.Print("server.first_start", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms");
            GlobalSettings.GameAPIEndpoint.Address = GlobalSettings.AuthAPIEndpoint.Address = server.Address;
            var account = Ask(new UsersCreateAPIRequest("みお")).account;
            var tokens = Ask(new LoginAPIRequest(account.username!, account.password!));
            ApplicationComponentManager.Get<ApiTokens>().Save(new() { access_token = tokens.access_token, refresh_token = tokens.refresh_token });

            Program.Print("server.packs_stored", Program.Median(Download), "ms");
            Program.Print("server.requests_per_second", Flood(() => new(HttpMethod.Get, "/users/@me/pack")), "");
            Program.Print("server.changes_per_second", Flood(() => new(HttpMethod.Post, "/users/@me/profile/edit")
            {
                Content = new FormUrlEncodedContent([new("nickname", "みお"), new("greetingMessage", "よろしく！")]),
            }), "");

            // Takes a function, not a request, because an HttpRequestMessage can be sent only
            // once. Waiting for the result blocks this thread, so the engine stands still
            // meanwhile.
            double Flood(Func<HttpRequestMessage> request) => Flooding(server.Address, tokens.access_token!, request).Result;
        }
        Loop.End();
        Directory.Delete(DataDirectory.Path, true);
    }

    static void Until(Func<bool> done)
    {
        // Stepping the loop is what lets the awaited callbacks run. Yielding leaves the processor
        // to other threads between steps.
        for (; !done(); Thread.Yield()) Loop.Step(1 / 60f);
    }

    static R Ask<R>(APIRequest<R> request) where R : class
    {
        R? answer = null;
        // Set before sending, so that the answer finds its handler.
        request.OnSuccess = (_, record) => answer = record;
        request.Send(false);
        Until(() => answer != null);
        return answer!;
    }

    static void Download()
    {
        var done = false;
        ApplicationComponentManager.Get<DataDownloadService>().ProcessDownload(SceneObject.Create<Title>(""), () => done = true);
        Until(() => done);
    }

    static async Task<double> Flooding(string address, string token, Func<HttpRequestMessage> request)
    {
        using var http = new HttpClient(new SocketsHttpHandler { MaxConnectionsPerServer = connections }) { BaseAddress = new(address) };
        http.DefaultRequestHeaders.Authorization = new AuthenticationHeaderValue("Bearer", token);
        // The same load as below, with its count thrown away.
        await Ask(warmUp);
        var start = Stopwatch.GetTimestamp();
        var count = await Ask(span);
        // Requests under way when the span ends are still finished and counted, so the count is
        // divided by the time really taken: 6000 in 3.2 s make 1875 a second.
        return count / Stopwatch.GetElapsedTime(start).TotalSeconds;

        async Task<int> Ask(TimeSpan span)
        {
            var end = Stopwatch.GetTimestamp() + (long)(span.TotalSeconds * Stopwatch.Frequency);
            // Each of the eight loops sends its next request once the last is answered, so no more
            // than eight are ever under way.
            var counts = await Task.WhenAll(Enumerable.Range(0, connections).Select(async _ =>
            {
                var count = 0;
                for (; Stopwatch.GetTimestamp() < end; count++)
                {
                    using var answer = await http.SendAsync(request());
                    // A refused request ends the measurement with an exception, so errors can't
                    // pass for quick answers.
                    answer.EnsureSuccessStatusCode();
                }
                return count;
            }));
            return counts.Sum();
        }
    }
}
