/*
 * Checks how HttpCall ends an exchange, when it reuses connections and what it keeps in its cache.
 * Get starts a call with both time limits set, and Ended steps the game loop through Until, for up
 * to 20 seconds, until the call has left Processing. Most cases talk to the TestServer behind
 * Serve. Two need raw sockets, because they depend on how connections are queued and broken.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tessin.Tests;

public class HttpCallTests : NetTest
{
    static HttpCall Get(string address, double silence = 10, double connecting = 10)
    {
        var call = new HttpCall(HttpMethod.Get, new Uri(address), _ => { })
        {
            Timeout = TimeSpan.FromSeconds(silence),
            ConnectTimeout = TimeSpan.FromSeconds(connecting),
        };
        call.Send();
        return call;
    }

    static HttpCall Ended(HttpCall call)
    {
        Until(() => call.State != HttpCallStates.Processing);
        return call;
    }

    [Fact]
    public void Tells_how_an_exchange_has_ended()
    {
        // This task never completes, so "/silent" gets not even a status line, while "/cut" is
        // promised four bytes and gets two.
        var never = new TaskCompletionSource().Task;
        var server = Serve(request => new(200, "half") { Until = request.Target == "/cut" ? 2 : 4, Gate = request.Target == "/silent" ? never : Task.CompletedTask });
        Assert.Equal(HttpCallStates.Finished, Ended(Get(server.Address)).State);
        Assert.Equal(HttpCallStates.Error, Ended(Get(server.Address + "/cut")).State);
        Assert.Equal(HttpCallStates.TimedOut, Ended(Get(server.Address + "/silent", silence: 0.3)).State);
        // The ten seconds of silence allowed by default leave Abort as the only thing that can end
        // this call so soon.
        var call = Get(server.Address + "/silent");
        call.Abort();
        Assert.Equal(HttpCallStates.Aborted, Ended(call).State);

        // A full queue leaves further connections unanswered.
        using var full = new Socket(SocketType.Stream, ProtocolType.Tcp);
        full.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        full.Listen(0);
        // Nobody accepts this connection, so it keeps its place in the queue while the next one
        // tries. The silence limit stays at ten seconds, so the 0.3 for connecting has to run out
        // first.
        using var first = new TcpClient();
        first.Connect((IPEndPoint)full.LocalEndPoint!);
        Assert.Equal(HttpCallStates.ConnectionTimedOut, Ended(Get($"http://{full.LocalEndPoint}", connecting: 0.3)).State);
    }

    [Fact]
    public void Asks_for_nothing_twice_when_an_answer_gets_lost()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var asked = 0;
        _ = Task.Run(async () =>
        {
            while (true)
            {
                using var client = await listener.AcceptTcpClientAsync();
                var reader = new StreamReader(client.GetStream());
                // The second request of each connection is heard, and the connection breaks.
                for (var i = 0; i < 2; i++)
                {
                    while (await reader.ReadLineAsync() is { Length: > 0 }) { }
                    asked++;
                    if (i == 0) await client.GetStream().WriteAsync("HTTP/1.1 200 x\r\nContent-Length: 0\r\n\r\n"u8.ToArray());
                }
            }
        });
        HttpCallStates Post()
        {
            var call = new HttpCall(HttpMethod.Post, new Uri($"http://{listener.LocalEndpoint}"), _ => { });
            call.Send();
            return Ended(call).State;
        }

        // The first post is answered and its connection stays open; the second goes out on it and
        // gets nothing back. Sending it again over a new connection would raise the count to three
        // and turn Error into Finished.
        Assert.Equal([HttpCallStates.Finished, HttpCallStates.Error], new[] { Post(), Post() });
        Assert.Equal(2, asked);
    }

    [Fact]
    public void Keeps_answers_as_long_as_the_server_allows()
    {
        var version = 0;
        var server = Serve(request =>
        {
            // A confirmed tag leaves the version as it is, so the second "/tagged" still reads "1"
            // from the kept body.
            if (request.Headers.ContainsKey("If-None-Match") && request.Target == "/tagged") return new(304);
            var (name, value) = request.Target switch { "/tagged" => ("ETag", "\"a\""), "/fresh" => ("Cache-Control", "max-age=60"), _ => ("Cache-Control", "no-store") };
            return new(200, $"{++version}") { Headers = { ["Date"] = "Sun, 05 Mar 2017 20:08:09 GMT", [name] = value } };
        });
        string Text(string target) => Encoding.UTF8.GetString(Ended(Get(server.Address + target)).Body);

        Assert.Equal(["1", "1", "2", "2", "3", "4"], new[] { "/tagged", "/tagged", "/fresh", "/fresh", "/never", "/never" }.Select(Text));
        // Two requests for "/tagged", one for "/fresh" and two for "/never".
        Assert.Equal(5, server.Requests.Count);
        // An old date would set the game's clock back.
        Assert.Null(Ended(Get(server.Address + "/fresh")).GetHeader("Date"));

        HttpCache.Maintain(TimeSpan.FromDays(7), 0);
        // The 60 seconds aren't over, but Maintain has dropped the answer, so the server is asked
        // again and counts from 4 to 5.
        Assert.Equal("5", Text("/fresh"));
    }
}
