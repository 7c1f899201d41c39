/*
 * Keeps one web view, reports its keys and messages through events, and decides which pages may
 * ask for what. SetHtml rewrites absolute links and post forms into the game's message scheme and
 * loads the page. A tap on one comes back through OnReceivedMessage, which makes a WebViewAction
 * and raises the event for its type. Trust is settled when a load completes, by copying
 * isSettingHtml into isTrusted.
 */
using System.Net;
using System.Text.RegularExpressions;
using Engine;

namespace Tessin;

/// <summary>Drives one window on web pages, and tells what its pages ask for.</summary>
public sealed partial class WebViewController : VeskaBehaviour
{
    const string anchorStart = "<a href=\"", formStart = "<form action=\"";

    internal PageView webView = null!;
    internal bool SetShowSpinnerWhenLoading, AutoShowWhenLoadComplete = true, BackButtonEnable;
    internal SceneObject? spinner;
    internal int AndroidBackKeyCode = PageView.BackKey;
    internal int windowMarginTop, windowMarginLeft, windowMarginBottom, windowMarginRight;

    /// <summary>The page shown came from the game's server through the game's own requests. Others can't make the game do anything.</summary>
    bool isTrusted, isSettingHtml;

    public event Action<WebViewController, WebViewAction> onReceiveLoadingScene = (_, _) => { };
    public event Action<WebViewController, WebViewAction> onReceiveRequestingApi = (_, _) => { };
    public event Action<WebViewController, WebViewAction> onReceiveOpeningUri = (_, _) => { };
    public event Action<WebViewController, WebViewAction> onReceiveClosingWebView = (_, _) => { };
    public event Action<WebViewController> onReceiveAndroidBackKey = _ => { };
    public event Action<string> onHtmlLoaded = _ => { };

    /// <summary>
    /// The web view, margins and switches have to be set before this runs, since it hands them over
    /// here; AndroidBackKeyCode is read at each key press.
    /// </summary>
    protected override void Awake()
    {
        webView.KeyPressed.Add(key =>
        {
            if (key == AndroidBackKeyCode) onReceiveAndroidBackKey(this);
        });
        webView.Message.Add(OnReceivedMessage);
        webView.Loaded.Add(complete =>
        {
            if (complete) isTrusted = isSettingHtml;
        });
        (webView.ShowsWhenLoaded, webView.HandlesBackKey) = (AutoShowWhenLoadComplete, BackButtonEnable);
        if (SetShowSpinnerWhenLoading) webView.Spinner = spinner;
        SetWindowMargin(windowMarginTop, windowMarginLeft, windowMarginBottom, windowMarginRight);
    }

    public void SetWindowMargin(int top, int left, int bottom, int right)
    {
        windowMarginTop = top;
        windowMarginLeft = left;
        windowMarginBottom = bottom;
        windowMarginRight = right;
        webView.SetMargins(left, top, right, bottom);
    }

    public void LoadFromUri(string uri) => webView.Load(uri);

    /// <summary>Shows a page of the game's server. Its links and forms come back as messages instead of being followed.</summary>
    public void SetHtml(string html, string baseUri)
    {
        html = ReplaceHtmlFormTagUri(ReplaceHtmlATagUri(html));
        onHtmlLoaded(html);
        // A page counts as the game's own only if Loaded reports it complete while this is set. It
        // is cleared even when loading throws, so a later page can't inherit it.
        isSettingHtml = true;
        try { webView.LoadHtml(html, baseUri); }
        finally { isSettingHtml = false; }
    }

    /// <summary>
    /// Entities in the attribute are decoded first, then the address is escaped as one value:
    /// a=1&amp;b=2 becomes a%3D1%26b%3D2. Unescaped, b would look like an argument of its own.
    /// </summary>
    public string ReplaceHtmlATagUri(string html) =>
        Anchors().Replace(html, match => $"{anchorStart}{PageView.MessageScheme}://link?url={Uri.EscapeDataString(WebUtility.HtmlDecode(match.Groups["url"].Value))}\"");

    /// <summary>
    /// As a get form it sends its fields in the message's query, while hidden fields keep the
    /// method and address. The address stays HTML-encoded, as it only moves from one attribute to
    /// another.
    /// </summary>
    public string ReplaceHtmlFormTagUri(string html) => Forms().Replace(html, match =>
        $"{formStart}{PageView.MessageScheme}://link\" method=\"get\"{match.Groups["props"].Value}><input type=\"hidden\" name=\"_method\" value=\"post\"><input type=\"hidden\" name=\"url\" value=\"{match.Groups["url"].Value}\">");

    /// <summary>
    /// Matches only where href comes first, in double quotes, and begins with http; relative links
    /// stay as they are.
    /// </summary>
    [GeneratedRegex("<a href=\"(?<url>https?.+?)\"")]
    private static partial Regex Anchors();

    [GeneratedRegex("<form action=\"(?<url>https?.+?)\" method=\"post\"(?<props>.*?)>")]
    private static partial Regex Forms();

    /// <summary>In the browser; only web pages.</summary>
    public void OpenUri(string uri) => Device.OpenPage(uri);

    public void OnReceivedMessage(string path, Dictionary<string, string> arguments)
    {
        WebViewAction action;
        // From a trusted page the same error goes on to the caller.
        try { action = new(path, arguments); }
        catch (Exception error) when (!isTrusted)
        {
            Log.Warning($"[WebViewController] A foreign page's message was ignored: {error.Message}");
            return;
        }
        // The order matters: any page may close the view or open the browser, and the check of
        // isTrusted stands before the two cases that act within the game.
        switch (action.Type)
        {
            case WebViewActionType.ClosingWebView: onReceiveClosingWebView(this, action); break;
            case WebViewActionType.OpeningUri: onReceiveOpeningUri(this, action); break;
            case var type when !isTrusted: Log.Warning($"[WebViewController] A foreign page's wish was ignored: {type}"); break;
            case WebViewActionType.LoadingScene: onReceiveLoadingScene(this, action); break;
            case WebViewActionType.RequestingApi: onReceiveRequestingApi(this, action); break;
        }
    }
}
