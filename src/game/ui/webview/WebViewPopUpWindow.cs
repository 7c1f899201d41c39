/*
 * Shows a web page between a header and a footer and carries out what the page asks for. Load
 * sends addresses of the game's own hosts through LoadFromApi, which fetches the HTML and gives it
 * to the controller; others go straight to the web view. Links and forms of a fetched page come
 * back as events wired in Awake, and may lead to LoadFromApi again. Close removes the web view at
 * once and finishes the window a moment later.
 */
using System.Collections;
using System.Text.RegularExpressions;
using Engine;
using Other = Tessin.KPITrackTarget.Target.Other;

namespace Tessin;

/// <summary>A page of the shop's album that shows web pages: notices, help, terms.</summary>
public sealed partial class WebViewPopUpWindow : OverlayPopupWindow
{
    internal WebViewController webViewController = null!;
    internal RectTransform bodyRect = null!, headerRect = null!, footerRect = null!;
    internal Label titleText = null!;

    bool useAuthorization, isClosing;

    public override bool OnlyTells => true;

    /// <summary>Raised once, as soon as the page has gone, unless it has led to a screen.</summary>
    public event Action onClose = () => { };

    protected override void Awake()
    {
        webViewController.onReceiveLoadingScene += (_, action) =>
        {
            // Whoever waits for the end would lead the player somewhere else.
            onClose = () => { };
            // Close only starts the wait in Leave, so GoTo is called before the window is
            // finished. By the time Leave raises onClose, it is the empty handler.
            Close();
            GoTo(action.SceneTransitionType);
        };
        webViewController.onReceiveOpeningUri += (view, action) => view.OpenUri(action.Uri!.AbsoluteUri);
        webViewController.onReceiveRequestingApi += (_, action) => LoadFromApi(action.Uri!, action.HttpMethod, action.Args);
        webViewController.onReceiveClosingWebView += (_, _) => Close();
        webViewController.onReceiveAndroidBackKey += _ => Close();
        webViewController.onHtmlLoaded += html =>
        {
            // A page without a title leaves the former one standing.
            if (Title().Match(html) is { Success: true } match) titleText.Text = match.Groups["text"].Value;
        };
    }

    public void Load(string address, bool useAuthorization)
    {
        // Kept for the whole stay: requests from later links and forms choose their kind by it
        // too.
        this.useAuthorization = useAuthorization;
        Place();
        var uri = new Uri(address);
        if (GlobalSettings.IsInAppHost(uri)) LoadFromApi(uri, "Get", []);
        else webViewController.LoadFromUri(address);
    }

    /// <summary>The web view counts in the screen's own pixels.</summary>
    void Place()
    {
        var game = GameManager.Instance;
        // Turns canvas units into the web view's pixels, shrunk when the screen is wider than the
        // target resolution and never enlarged by that ratio. With a target of 1500, a screen and
        // native width of 2000 and a canvas of 1000, it is 0.75 * 2 = 1.5, so a header 190 high
        // gives a top margin of 285.
        var scale = Math.Min((float)game.DefaultTargetResolution / Screen.Width, 1) * (game.NativeScreenWidth / Canvas.Width);
        // Half of the width that the header leaves free: at a scale of 1.5, a window 1100 wide and
        // a header of 1000 give 75 on each side.
        var side = (int)((RectTransform!.Size.X - headerRect.Size.X) * scale * 0.5f);
        webViewController.SetWindowMargin((int)(headerRect.Size.Y * scale), side, (int)(footerRect.Size.Y * scale), side);
    }

    public void LoadFromApi(Uri uri, string method, Dictionary<string, string> args)
    {
        // Counted before the request is sent, so a page that fails to load counts as well.
        Track(uri.AbsolutePath);
        APIRequest<string> request = useAuthorization ? new WebViewAPIRequest(uri, method, args) : new UnAuthorizedWebViewAPIRequest(uri, method, args);
        request.OnSuccess = (_, html) =>
        {
            // The answer may come after Close has destroyed the web view, and is then dropped.
            if (!isClosing) webViewController.SetHtml(html, uri.AbsoluteUri);
        };
        request.Send(true);
    }

    static void Track(string path)
    {
        if (path.EndsWith("/web/notices/")) KPIManager.Instance.SendEvent(Other.OpenNotice);
        if (path.EndsWith("/web/helps")) KPIManager.Instance.SendEvent(Other.OpenHelp);
        if (NoticeDetail().Match(path) is { Success: true } notice) KPIManager.Instance.SendEvent(Other.OpenNoticeDetail.WithValue1(notice.Groups["id"].Value));
        if (HelpDetail().Match(path) is { Success: true } help) KPIManager.Instance.SendEvent(Other.OpenHelpDetail.WithValue1(help.Groups["id"].Value));
    }

    /// <summary>
    /// The dot stops at a line break, so a title is found only when it stands on one line.
    /// </summary>
    [GeneratedRegex("<title>(?<text>.*?)<\\/title>")]
    private static partial Regex Title();

    /// <summary>
    /// The id has to begin with a digit and runs to the end of the path: /web/notices/12 gives 12,
    /// and /web/notices/12/a gives 12/a.
    /// </summary>
    [GeneratedRegex("^.*/web/notices/(?<id>[0-9].*$?)")]
    private static partial Regex NoticeDetail();

    [GeneratedRegex("^.*/web/helps/(?<id>[0-9].*$?)")]
    private static partial Regex HelpDetail();

    public override void Close()
    {
        // The close button, the back key and the page can all ask for this; only the first call
        // counts, which keeps onClose from being raised twice.
        if (isClosing) return;
        isClosing = true;
        webViewController.SceneObject.Destroy();
        StartTask(Leave());

        IEnumerator Leave()
        {
            yield return Wait.RealSeconds(0.1);
            onClose();
            base.Close();
        }
    }

    public static readonly Template Template = Ui.Template<WebViewPopUpWindow>("WebViewPopup", Canvas.Width, 0, (popup, ui) =>
    {
        ui.Cover();
        popup.bodyRect = ui.Area().Cover().Rect;
        ui.Wall();
        var header = ui.Area(1000, 190).At(Anchor.Top);
        // Place measures this rect for the top and side margins, so resizing the header moves the
        // web page too.
        popup.headerRect = header.Rect;
        ui.Awning();
        popup.titleText = ui.Sign("", belowHeader: false).Words();
        ui.Picture(Skins.Counter).At(Anchor.Bottom);
        // The page lies on the wall like a sheet of the album.
        ui.Panel().Cover(28, 178, 28, 196);
        var view = ui.PageView();
        popup.webViewController = view.SceneObject.AddComponent<WebViewController>();
        popup.webViewController.webView = view;
        var footer = ui.Area(1000, 208).At(Anchor.Bottom);
        popup.footerRect = footer.Rect;
        footer.Button<SingleIntervalButton>(Look.Cancel, "閉じる").Sized(400, 112).At(Anchor.Center, 0, 6).Named("CloseButton").Clicked.Wire(popup.Close);
    });
}
