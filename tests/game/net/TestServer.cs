/*
 * Speaks just enough HTTP over raw sockets to let tests send broken, late or odd answers. Accept
 * takes connections until Dispose, and hands each to a Serve of its own, so one that waits holds
 * up no other. Serve reads a single request, records it, asks the test's function for the answer,
 * waits for its Gate and writes it. That function may run for several connections at once, so
 * state it shares needs care.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tessin.Tests;

/// <summary>A server on loopback that answers as a test says, down to the byte.</summary>
sealed class TestServer : IDisposable
{
    public sealed record Request(string Method, string Target, Dictionary<string, string> Headers, string Body)
    {
        /// <summary>Method, target and form as one line, with nothing escaped.</summary>
        public string Line => $"{Method} {Uri.UnescapeDataString(Target)} {Uri.UnescapeDataString(Body.Replace('+', ' '))}".TrimEnd();
    }

    public sealed class Answer(int status, byte[] body)
    {
        public int Status => status;
        public byte[] Body => body;
        public Dictionary<string, string> Headers { get; init; } = [];
        /// <summary>The connection breaks after so many bytes of the body.</summary>
        public int Until { get; init; } = int.MaxValue;
        /// <summary>The answer waits for this.</summary>
        public Task Gate { get; init; } = Task.CompletedTask;

        /// <summary>
        /// A status alone, as in new(304), ends up here and gets an empty body.
        /// </summary>
        public Answer(int status, string body = "") : this(status, Encoding.UTF8.GetBytes(body)) { }
    }

    /// <summary>
    /// Port 0 lets the system pick a free one, which Address reads back after Start.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Func<Request, Answer> answer;
    readonly List<Request> requests = [];
    /// <summary>
    /// Kept so that Dispose can break connections whose Serve still waits at a Gate that may never
    /// open.
    /// </summary>
    readonly ConcurrentBag<TcpClient> clients = [];

    public string Address { get; }

    /// <summary>
    /// A copy made under the lock, since connections may add to the list while a test looks through
    /// it.
    /// </summary>
    public List<Request> Requests { get { lock (requests) return [.. requests]; } }

    public TestServer(Func<Request, Answer> answer)
    {
        this.answer = answer;
        listener.Start();
        Address = $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}";
        _ = Accept();
    }

    /// <summary>Whoever still waits for an answer learns at once that none will come.</summary>
    public void Dispose()
    {
        listener.Dispose();
        foreach (var client in clients) client.Dispose();
    }

    async Task Accept()
    {
        while (true)
        {
            // Disposing the listener makes the pending accept throw, which is the regular way out
            // of the loop.
            try { _ = Serve(await listener.AcceptTcpClientAsync()); }
            catch (Exception error) when (error is SocketException or ObjectDisposedException) { return; }
        }
    }

    async Task Serve(TcpClient client)
    {
        using var _ = client;
        clients.Add(client);
        try
        {
            var stream = client.GetStream();
            var request = await Read(stream);
            // Recorded before the answer is worked out, so a request counts even if its answer
            // never leaves.
            lock (requests) requests.Add(request);
            var reply = answer(request);
            await reply.Gate;
            // Content-Length tells the full length even when Until cuts the body. With 2 of 4
            // bytes sent, the client can tell that the answer broke off.
            var head = $"HTTP/1.1 {reply.Status} x\r\nContent-Length: {reply.Body.Length}\r\nConnection: close\r\n"
                + string.Concat(reply.Headers.Select(h => $"{h.Key}: {h.Value}\r\n")) + "\r\n";
            await stream.WriteAsync(Encoding.UTF8.GetBytes(head));
            await stream.WriteAsync(reply.Body.AsMemory(0, Math.Min(reply.Until, reply.Body.Length)));
        }
        catch (IOException) { /* the client has gone */ }
    }

    static async Task<Request> Read(NetworkStream stream)
    {
        var bytes = new List<byte>();
        var buffer = new byte[1 << 16];
        // Latin-1 turns each byte into one character, so the index found in the text is also the
        // index in bytes. More is read until the blank line after the head has come.
        int end;
        while ((end = Encoding.Latin1.GetString([.. bytes]).IndexOf("\r\n\r\n")) < 0) bytes.AddRange(buffer[..await stream.ReadAsync(buffer)]);
        var lines = Encoding.UTF8.GetString([.. bytes[..end]]).Split("\r\n");
        // Split stops after two pieces, so a value may contain ": " itself. A header sent twice
        // would throw here.
        var headers = lines[1..].Select(line => line.Split(": ", 2)).ToDictionary(h => h[0], h => h[1], StringComparer.OrdinalIgnoreCase);
        // Where the request ends, counted from its first byte: a head of 100 bytes, 4 for the
        // blank line and a body of 20 make 124. Without the header the body is empty.
        var length = end + 4 + int.Parse(headers.GetValueOrDefault("Content-Length", "0"));
        while (bytes.Count < length) bytes.AddRange(buffer[..await stream.ReadAsync(buffer)]);
        var first = lines[0].Split(' ');
        return new Request(first[0], first[1], headers, Encoding.UTF8.GetString([.. bytes[(end + 4)..length]]));
    }
}
