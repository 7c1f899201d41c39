using System.Buffers;
using System.Collections.Concurrent;
using System.Net.NetworkInformation;
using System.Threading.Channels;
using Engine;

namespace Tessin;

public enum HttpCallStates { Processing, Finished, Error, Aborted, ConnectionTimedOut, TimedOut }

/// <summary>
/// One exchange with a server. Its callback comes on the main thread: once at the end and, for a streamed answer, also
/// whenever fragments have arrived.
/// </summary>
public sealed class HttpCall(HttpMethod method, Uri address, Action<HttpCall> callback)
{
    /// <summary>Longer values don't fit well into a URL-encoded form.</summary>
    const int longestEncodedValue = 256;
    /// <summary>A reader faster than the game waits, so that a big file never lies in memory whole.</summary>
    const int fragmentsAhead = 4;
    /// <summary>No answer that is kept whole comes near it, but a faulty server may never end.</summary>
    const int largestBody = 64 * 1024 * 1024;

    // The time-out for connecting belongs to a set of connections, so each value has its own.
    static readonly ConcurrentDictionary<TimeSpan, HttpMessageInvoker> clients = new();

    readonly CancellationTokenSource aborted = new(), silence = new();
    readonly Channel<byte[]> fragments = Channel.CreateBounded<byte[]>(fragmentsAhead);
    IDisposable work = null!;
    ILookup<string, string> headers = Enumerable.Empty<string>().ToLookup(name => name);

    /// <summary>Tests take the network away.</summary>
    public static Func<bool> NetworkAvailable { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    /// <summary>A server on this machine needs no network.</summary>
    public static bool CanReach(Uri address) => address.IsLoopback || NetworkAvailable();

    public List<(string Name, string Value)> Headers { get; } = [];
    public FormFields Fields { get; init; } = [];
    public TimeSpan ConnectTimeout { get; init; } = TimeSpan.FromSeconds(20);
    /// <summary>The longest silence of the server. There is no limit to the whole, since a big file may take its time.</summary>
    public TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(60);
    /// <summary>Above 0 the answer is not kept but handed over in pieces of this size.</summary>
    public int FragmentSize { get; init; }
    public bool UseCache { get; init; } = true;

    public HttpCallStates State { get; private set; }
    public int StatusCode { get; private set; }
    public byte[] Body { get; private set; } = [];

    public string? GetHeader(string name) => headers[name.ToLowerInvariant()].FirstOrDefault();

    /// <summary>The fragments that have arrived since the last call.</summary>
    public List<byte[]> TakeFragments()
    {
        var taken = new List<byte[]>();
        while (fragments.Reader.TryRead(out var fragment)) taken.Add(fragment);
        return taken;
    }

    public void Send()
    {
        work = Loadings.Begin();
        Task.Run(async () =>
        {
            try { await Run(); }
            finally { work.Dispose(); }
        });
    }

    public void Abort() => aborted.Cancel();

    async Task Run()
    {
        var end = HttpCallStates.Finished;
        try
        {
            await Exchange();
        }
        catch (Exception error)
        {
            end = aborted.IsCancellationRequested ? HttpCallStates.Aborted
                : silence.IsCancellationRequested ? HttpCallStates.TimedOut
                : error is OperationCanceledException ? HttpCallStates.ConnectionTimedOut
                : HttpCallStates.Error;
            // What is wrong with a certificate stands only in the inner one.
            Log.Info($"[HttpCall] {end}: {(error.InnerException ?? error).Message}");
        }
        MainThread.Post(() =>
        {
            State = end;
            callback(this);
        });
    }

    async Task Exchange()
    {
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(aborted.Token, silence.Token);
        using var request = new HttpRequestMessage(method, address) { Content = Form() };
        foreach (var (name, value) in Headers) request.Headers.TryAddWithoutValidation(name, value);

        var cache = UseCache && FragmentSize == 0 && method == HttpMethod.Get && Fields.Count == 0 ? HttpCache.Open(request) : null;
        if (cache is { IsFresh: true })
        {
            Answer(200, cache.Headers, cache.Body);
            return;
        }
        silence.CancelAfter(Timeout);
        using var response = await Client().SendAsync(request, stop.Token);
        var received = response.Headers.Concat(response.Content.Headers).SelectMany(h => h.Value, (h, value) => (h.Key, value)).ToList();
        if (cache != null && response.StatusCode == System.Net.HttpStatusCode.NotModified)
        {
            cache.Renew(response);
            Answer(200, [.. received, .. cache.Headers], cache.Body);
            return;
        }
        Answer((int)response.StatusCode, received, []);
        await using var body = await response.Content.ReadAsStreamAsync(stop.Token);
        if (FragmentSize > 0)
        {
            await Stream(body, stop.Token);
            return;
        }
        var whole = new MemoryStream();
        var buffer = new byte[1 << 16];
        while (await Read(body, buffer, stop.Token) is > 0 and var count)
        {
            if (whole.Length > largestBody) throw new InvalidDataException("The answer is too long.");
            whole.Write(buffer, 0, count);
        }
        Body = whole.ToArray();
        cache?.Store(response, received, Body);
    }

    void Answer(int status, IEnumerable<(string Name, string Value)> received, byte[] body)
    {
        StatusCode = status;
        headers = received.ToLookup(h => h.Name.ToLowerInvariant(), h => h.Value);
        Body = body;
    }

    async Task Stream(Stream body, CancellationToken stop)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(FragmentSize);
        try
        {
            while (true)
            {
                var filled = 0;
                while (filled < FragmentSize && await Read(body, buffer.AsMemory(filled, FragmentSize - filled), stop) is > 0 and var count) filled += count;
                if (filled > 0) await HandOver(buffer[..filled]);
                // The last one comes with the end.
                if (filled < FragmentSize) return;
                MainThread.Post(() => callback(this));
            }
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }

    async Task HandOver(byte[] fragment)
    {
        if (fragments.Writer.TryWrite(fragment)) return;
        // Only a frame can make room, so this doesn't count as work meanwhile.
        work.Dispose();
        await fragments.Writer.WriteAsync(fragment, aborted.Token);
        work = Loadings.Begin();
    }

    async Task<int> Read(Stream body, Memory<byte> buffer, CancellationToken stop)
    {
        silence.CancelAfter(Timeout);
        var count = await body.ReadAsync(buffer, stop);
        silence.CancelAfter(System.Threading.Timeout.InfiniteTimeSpan);
        return count;
    }

    HttpContent? Form()
    {
        // Without a body the client would send a POST again by itself when the connection breaks.
        if (Fields.Count == 0) return method == HttpMethod.Get ? null : new ByteArrayContent([]);
        var texts = Fields.Texts.ToList();
        if (texts.All(field => field.Text.Length <= longestEncodedValue))
            return new FormUrlEncodedContent(texts.Select(field => KeyValuePair.Create(field.Name, field.Text)));
        var form = new MultipartFormDataContent();
        foreach (var (name, text) in texts) form.Add(new StringContent(text), $"\"{name}\"");
        return form;
    }

    // Redirects stay with the caller: the bearer token must not travel to another host.
    HttpMessageInvoker Client() => clients.GetOrAdd(ConnectTimeout, timeout => new HttpMessageInvoker(new SocketsHttpHandler
    {
        ConnectTimeout = timeout,
        AllowAutoRedirect = false,
        UseProxy = false,
        UseCookies = false,
        PooledConnectionLifetime = TimeSpan.FromMinutes(10),
    }));
}
