/*
 * Checks how a web page inside the game talks back to it. Links and forms in a page's HTML are
 * rewritten to message addresses, OnReceivedMessage takes the path and arguments of such an
 * address, and WebViewAction turns them into an action. The tests call these steps directly and
 * read the result from the local server's requests, the current scene and the list of opened
 * addresses.
 */
using Engine;
using static Tessin.WebViewActionType;

namespace Tessin.Tests;

public class WebViewTests : CoreTest
{
    readonly List<string> opened = [];

    /// <summary>
    /// xUnit makes a new instance for each test, so the static opener is pointed at a fresh list
    /// every time.
    /// </summary>
    public WebViewTests() => Device.Opener = page => opened.Add(page.AbsoluteUri);

    static WebViewPopUpWindow Open(string url, bool authorized = false)
    {
        Overlay.Popup.OpenWebView(url, authorized);
        return SceneObject.FindFirst<WebViewPopUpWindow>()!;
    }

    [Theory]
    [InlineData("close", "", ClosingWebView, null, "get")]
    [InlineData("scene", "name=home", LoadingScene, null, "get")]
    [InlineData("link", "url=http%3A%2F%2F127.0.0.1%3A8000%2Fweb%2Fhelps%3Fa%3D%25E3%2581%2582&_method=post&field=1", RequestingApi, "http://127.0.0.1:8000/web/helps?a=%E3%81%82", "post")]
    [InlineData("link", "url=https%3A%2F%2Fother.example%2Fx", OpeningUri, "https://other.example/x", "get")]
    public void Messages_of_pages_say_what_to_do(string path, string arguments, WebViewActionType type, string? uri, string method)
    {
        // A link to this address is a request to the game's API, while one to another host goes to
        // the opener. Decoding happens once: %25E3 becomes %E3, and the address stays escaped.
        GlobalSettings.GameAPIEndpoint.Address = "http://127.0.0.1:8000";
        var action = new WebViewAction(path, arguments.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]));
        Assert.Equal((type, uri, method), (action.Type, action.Uri?.AbsoluteUri, action.HttpMethod));
        // The action uses up url, _method and name, so only the page's own fields remain in Args.
        Assert.All(action.Args.Keys, key => Assert.Equal("field", key));
    }

    [Fact]
    public void Links_and_forms_of_the_games_pages_come_back_to_the_game()
    {
        var view = SceneObject.Create<PageView>("");
        var controller = new SceneObject("", view.Transform, rect: true);
        controller.Active = false;
        var web = controller.AddComponent<WebViewController>();
        // The ampersand's entity is decoded before the address is escaped, so it ends as %26. A
        // relative link is left as it is.
        Assert.Equal("<a href=\"message://link?url=http%3A%2F%2Fa.b%2F%3Fc%3D1%26d%3D2\">x</a><a href=\"/relative\">y</a>",
            web.ReplaceHtmlATagUri("<a href=\"http://a.b/?c=1&amp;d=2\">x</a><a href=\"/relative\">y</a>"));
        // The form is sent with GET so that its fields arrive as arguments of the message; its
        // real method and address travel in two hidden inputs.
        Assert.Equal("<form action=\"message://link\" method=\"get\" class=\"f\"><input type=\"hidden\" name=\"_method\" value=\"post\"><input type=\"hidden\" name=\"url\" value=\"http://a.b/c\">",
            web.ReplaceHtmlFormTagUri("<form action=\"http://a.b/c\" method=\"post\" class=\"f\">"));
    }

    [Fact]
    public void The_players_login_goes_only_where_the_games_own_pages_lead()
    {
        LogIn();
        // Each answer has its own path as title, so the popup's title tells which page has
        // arrived.
        var server = Serve(request => new(200, $"<title>{request.Target}</title>"));
        var page = Open(server.Address + "/web/notices/", authorized: true);
        Until(() => page.titleText.Text == "/web/notices/");
        Dictionary<string, string> Link() => new() { ["url"] = Uri.EscapeDataString(server.Address + "/web/notices/3"), ["_method"] = "delete" };
        page.webViewController.OnReceivedMessage("link", Link());
        Until(() => page.titleText.Text == "/web/notices/3");
        Assert.Equal(["GET /web/notices/", "DELETE /web/notices/3"], server.Requests.Select(request => request.Line));
        Assert.All(server.Requests, request => Assert.Equal("Bearer access", request.Headers["Authorization"]));
        Assert.Equal((1, 1), (CountLogged("お知らせを開いた"), CountLogged("お知らせの記事を開いた value1: 3")));

        // A page that the view has loaded by itself may lead elsewhere and close, no more.
        page.webViewController.LoadFromUri(server.Address + "/foreign");
        Until(() => server.Requests.Count == 3);
        // A request can reach the server before the view has moved on, and the messages below must
        // come while the view's address is the foreign one.
        Until(() => page.webViewController.webView.Address!.AbsolutePath == "/foreign");
        page.webViewController.OnReceivedMessage("link", Link());
        page.webViewController.OnReceivedMessage("scene", new() { ["name"] = "Home" });
        page.webViewController.OnReceivedMessage("nonsense", []);
        page.webViewController.OnReceivedMessage("link", new() { ["url"] = "file%3A%2F%2F%2Fetc%2Fpasswd" });
        page.webViewController.OnReceivedMessage("link", new() { ["url"] = "https%3A%2F%2Fother.example%2Fx" });
        Run(1);
        // Still three requests, so the link was not followed with the player's login. The scene
        // did not change either, and Single would throw if the file address had been opened too.
        Assert.Equal((3, "Boot", "https://other.example/x"), (server.Requests.Count, CurrentScene, opened.Single()));
        Assert.DoesNotContain(Logged, entry => entry.Kind == LogKind.Exception);
    }

    [Fact]
    public void A_page_that_leads_to_a_screen_has_the_last_word()
    {
        var server = Serve(_ => new(200, "<p>Hello</p>"));
        Overlay.Popup.OpenWebView(server.Address + "/web/notices/", onClose: () => SceneTransitionManager.Instance.LoadAsync(Screens.Home));
        var page = SceneObject.FindFirst<WebViewPopUpWindow>()!;
        Until(() => page.webViewController.webView.IsShown);
        // onClose asks for Home as the page closes, so the scene that the page names must win over
        // that load.
        page.webViewController.OnReceivedMessage("scene", new() { ["name"] = "Gacha" });
        Run(2);
        Assert.Equal(("Gacha", 0), (CurrentScene, Overlay.Popup.CountWindows()));
    }

    [Fact]
    public void The_back_key_closes_the_page_once_also_over_a_frozen_game()
    {
        var server = Serve(_ => new(200, "<p>Hello</p>"));
        var closed = 0;
        Overlay.Popup.OpenWebView(server.Address + "/web/helps", onClose: () => closed++);
        var page = SceneObject.FindFirst<WebViewPopUpWindow>()!;
        Until(() => page.webViewController.webView.IsShown);
        // Game time stands still from here, so the popup can close only if its closing doesn't
        // depend on scaled time.
        Time.Scale = 0;
        Input.GoBack();
        Run(0.05f);
        // A second close shortly after the back key must not run onClose again.
        page.Close();
        Run(1);
        Assert.Equal((1, 0), (closed, Overlay.Popup.CountWindows()));
    }
}
