using System.Net;
using AngleSharp.Html.Dom;
using AngleSharp.Html.Parser;

namespace Engine;

/// <summary>
/// A window on simple web pages: headings, texts, pictures, links and forms, drawn by the toolkit itself. Pages run no code.
/// Ways to addresses of one scheme are not followed but announced as messages.
/// </summary>
public sealed class PageView : Widget
{
    public const string MessageScheme = "message";

    /// <summary>What the back key is called in `KeyPressed`.</summary>
    public const int BackKey = 4;

    const int largest = 8 * 1024 * 1024;

    static readonly SocketsHttpHandler connections = new() { AutomaticDecompression = DecompressionMethods.All, ConnectTimeout = TimeSpan.FromSeconds(20) };
    static readonly HttpClient client = new(connections) { Timeout = TimeSpan.FromSeconds(60) };

    ScrollView? view;
    (int Left, int Top, int Right, int Bottom)? margins;
    int loading;

    /// <summary>Has to be set before a page is shown.</summary>
    public PageLook Look { get; set; } = null!;

    /// <summary>Raised with the path and the arguments. The argument "url" is still escaped, as it came.</summary>
    public GameEvent<string, Dictionary<string, string>> Message { get; } = new();

    /// <summary>Raised when a page is complete; false when it couldn't be loaded.</summary>
    public GameEvent<bool> Loaded { get; } = new();

    public GameEvent<int> KeyPressed { get; } = new();

    /// <summary>Appears by itself when a page is complete.</summary>
    public bool ShowsWhenLoaded { get; set; } = true;

    /// <summary>Seen while a page is on its way.</summary>
    public SceneObject? Spinner { get; set; }

    /// <summary>The view goes back itself when the key is pressed.</summary>
    public bool HandlesBackKey { get; set; }

    public Uri? Address { get; private set; }

    public bool IsShown => view != null && view.SceneObject.Active;

    public void Show()
    {
        if (view != null) view.SceneObject.Active = true;
    }

    public void Hide()
    {
        if (view != null) view.SceneObject.Active = false;
    }

    /// <summary>The distances from the screen's edges, in its pixels.</summary>
    public void SetMargins(int left, int top, int right, int bottom)
    {
        margins = (left, top, right, bottom);
        Place();
    }

    protected override void LateUpdate() => Place();

    void Place()
    {
        if (margins is not var (left, top, right, bottom) || Rect.Parent is not RectTransform outer) return;
        if (outer.FromScreen(new(left, bottom)) is not { } low || outer.FromScreen(new(Screen.Width - right, Screen.Height - top)) is not { } high || high.X <= low.X || high.Y <= low.Y) return;
        (Rect.AnchorMin, Rect.AnchorMax) = (new(0.5f), new(0.5f));
        if (Rect.SizeDelta != high - low) Rect.SizeDelta = high - low;
        Rect.LocalPosition = new(low + (high - low) * Rect.Pivot, 0);
    }

    protected override void Update()
    {
        if (!Input.Back || !IsShown) return;
        if (HandlesBackKey) Hide();
        KeyPressed.Invoke(BackKey);
    }

    public void Load(string address) => Go(new Uri(address), HttpMethod.Get, null);

    /// <summary>Shows a page that has been fetched elsewhere; its relative addresses start from the given one.</summary>
    public void LoadHtml(string html, string address)
    {
        loading++;
        Address = Uri.TryCreate(address, UriKind.Absolute, out var uri) ? uri : null;
        Fill(new HtmlParser().ParseDocument(html));
    }

    void Go(Uri address, HttpMethod method, Dictionary<string, string>? fields)
    {
        var number = ++loading;
        if (Spinner is { } spinner) spinner.Active = true;
        Fetch(address, method, fields, body =>
        {
            // A newer page has overtaken this one, or the view is gone.
            if (number != loading || destroyed) return;
            if (body == null)
            {
                if (Spinner is { } waiting) waiting.Active = false;
                Loaded.Invoke(false);
                return;
            }
            Address = address;
            using var stream = new MemoryStream(body);
            Fill(new HtmlParser().ParseDocument(stream));
        });
    }

    void Fill(IHtmlDocument page)
    {
        view?.SceneObject.Destroy();
        view = new PageBuilder(this, page).Build();
        view.SceneObject.Active = ShowsWhenLoaded;
        if (Spinner is { } spinner) spinner.Active = false;
        Loaded.Invoke(true);
    }

    /// <summary>Follows a link or sends a form.</summary>
    internal void Follow(string target, bool post = false, Dictionary<string, string>? fields = null)
    {
        if (!Uri.TryCreate(Address, target, out var uri) && !Uri.TryCreate(target, UriKind.Absolute, out uri)) return;
        if (fields != null && !post)
        {
            var query = string.Join('&', fields.Select(f => $"{Uri.EscapeDataString(f.Key)}={Uri.EscapeDataString(f.Value)}"));
            var path = target.Split('?')[0];
            // A whole address stays as it is written: the address class would change escapes.
            if (!path.Contains("://")) path = uri.GetLeftPart(UriPartial.Path);
            uri = new Uri($"{path}?{query}");
        }
        if (uri.Scheme == MessageScheme) Announce(uri.OriginalString);
        else if (uri.Scheme is "http" or "https") Go(uri, post ? HttpMethod.Post : HttpMethod.Get, post ? fields : null);
        else Log.Warning("[PageView] A link to something that is no page was not followed.");
    }

    void Announce(string address)
    {
        var rest = address[(address.IndexOf("://", StringComparison.Ordinal) + 3)..];
        var (path, query) = rest.IndexOf('?') is >= 0 and var mark ? (rest[..mark], rest[(mark + 1)..]) : (rest, "");
        var arguments = new Dictionary<string, string>();
        foreach (var pair in query.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var (name, value) = pair.IndexOf('=') is >= 0 and var equals ? (pair[..equals], pair[(equals + 1)..]) : (pair, "");
            arguments[Uri.UnescapeDataString(name)] = name == "url" ? value : Uri.UnescapeDataString(value.Replace('+', ' '));
        }
        Message.Invoke(path.TrimEnd('/'), arguments);
    }

    /// <summary>Brings a page or picture; the answer comes on the main thread, none when it failed.</summary>
    internal static void Fetch(Uri address, HttpMethod method, Dictionary<string, string>? fields, Action<byte[]?> answer) => Loadings.Run(async () =>
    {
        try
        {
            if (address.Scheme == "data")
            {
                var text = address.OriginalString;
                var body = Convert.FromBase64String(text[(text.IndexOf("base64,", StringComparison.Ordinal) + 7)..]);
                MainThread.Post(() => answer(body));
                return;
            }
            using var request = new HttpRequestMessage(method, address) { Content = fields == null ? null : new FormUrlEncodedContent(fields) };
            using var response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead);
            response.EnsureSuccessStatusCode();
            await response.Content.LoadIntoBufferAsync(largest);
            var bytes = await response.Content.ReadAsByteArrayAsync();
            MainThread.Post(() => answer(bytes));
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException or FormatException or NotSupportedException or IOException)
        {
            Log.Warning($"[PageView] A page or picture didn't come: {error.Message}");
            MainThread.Post(() => answer(null));
        }
    });
}
