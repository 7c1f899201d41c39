/*
 * Sends the game's API requests to a loopback server and checks what reaches the caller, the
 * player and the server. Serve comes before Send, since it points all endpoints at the test's
 * server; requests made for a logged-in player need LogIn as well. Until then steps frames until a
 * callback has run or a popup was written down. Popups and Loading hold what the player would have
 * seen, and server.Requests what was really sent. A few tests only build an address or a signature
 * and send nothing.
 */
using Engine;
using static Tessin.Tests.TestServer;

namespace Tessin.Tests;

public class RequestTests : NetTest
{
    static UsersCreateAPIRequest SignUp(Action<APIResponse, UsersCreateAPIFormat>? onSuccess = null) => new("みお") { OnSuccess = onSuccess };

    static Answer Welcome => Record(new UsersCreateAPIFormat { account = new() { username = "u" }, user = new() { Nickname = "みお" } });

    [Fact]
    public void Hands_the_decoded_record_to_its_caller_with_the_indicator_down()
    {
        var server = Serve(_ => Welcome);
        List<string>? shown = null;
        UsersCreateAPIFormat? answer = null;
        // Loading is copied inside the callback, so the last "stop" in the copy proves that the
        // indicator was down before the caller heard of its answer.
        SignUp((_, record) => (shown, answer) = ([.. Loading], record)).Send(true);
        Until(() => answer != null);

        Assert.Equal("みお", answer!.user.Nickname);
        Assert.Equal(["play", "stop", "play", "stop"], shown!);
        Assert.Equal("Tessin/1.0.0 (Android; GooglePlay; Resource 0; Master 0)", server.Requests[0].Headers["User-Agent"]);

        // The entries of the first request have to go, or the check that Send(false) shows no
        // indicator would fail on them.
        Loading.Clear();
        answer = null;
        SignUp((_, record) => answer = record).Send(false);
        Until(() => answer != null);
        Assert.Empty(Loading);
    }

    /// <summary>
    /// Each row gives a status, a body and the one popup expected. For 400 and 503 the text depends
    /// on the JSON in the body, with a general message when it can't be read. A maintenance notice
    /// gets its button for an https link, but not for a file link. A 200 with an undecodable body
    /// is an error too.
    /// </summary>
    [Theory]
    [InlineData(400, """{"error":"invalid_request"}""", "エラー: エラーが発生しました。\nerror[invalid_request]")]
    [InlineData(400, """{"error":"unsupported_app_version"}""", "アップデートのお知らせ: アプリが更新されています。\nバージョンアップをしてください。 [ストア https://store.example/]")]
    [InlineData(400, """{"error":"unsupported_master_version"}""", "更新: データが更新されています。\n更新を行うため、タイトルに戻ります。")]
    [InlineData(400, """{"error":"other"}""", "エラー: 不明のエラーが発生しました。\nerror[other]")]
    [InlineData(400, "rubbish", "エラー: 不明のエラーが発生しました。\nerror[]")]
    [InlineData(401, "", "エラー: 不明の通信エラーが発生しました。code[401]")]
    [InlineData(302, "", "エラー: 不明の通信エラーが発生しました。code[302]")]
    [InlineData(500, "", "エラー: 通信エラーが発生しました。code: 500")]
    [InlineData(502, "", "エラー: 不明の通信エラーが発生しました。code[502]")]
    [InlineData(503, """{"error":"x","message":"お休み中","url":"https://site.example/"}""", "メンテナンスのお知らせ: お休み中 [公式サイト https://site.example/]")]
    [InlineData(503, """{"message":"お休み中","url":"file:///bin/sh"}""", "メンテナンスのお知らせ: お休み中")]
    [InlineData(503, "<html>", "通信エラー: サーバー接続に失敗しました。\nしばらく時間をおいてから\nお試しください。")]
    [InlineData(200, "rubbish", "エラー: 通信エラーが発生しました。")]
    public void Shows_what_went_wrong(int status, string body, string popup)
    {
        GlobalSettings.StoreURL = "https://store.example/";
        // Every row sends Location, but it matters to 302 alone: the popup with code[302] shows
        // that the redirect is reported and not followed.
        Serve(_ => new(status, body) { Headers = { ["Location"] = "http://127.0.0.1/" } });
        SignUp((_, _) => Popups.Add("success")).Send(true);
        Until(() => Popups.Count > 0);
        // The success callback writes to the same list, so a call to it before the popup would
        // fail this comparison.
        Assert.Equal([popup], Popups);
        Assert.Equal("stop", Loading[^1]);
    }

    [Fact]
    public void Follows_the_servers_clock_on_every_answer()
    {
        Serve(_ => new(500) { Headers = { ["Date"] = "Sun, 05 Mar 2017 20:08:09 GMT" } });
        SignUp().Send(false);
        Until(() => Popups.Count > 0);
        // The clock runs nine hours ahead of GMT, so 20:08:09 on the 5th becomes 05:08:09 on the
        // 6th. The status is 500, so even a failed answer sets it. The second of tolerance covers
        // the time passing since.
        Assert.Equal(new DateTime(2017, 3, 6, 5, 8, 9), ServerClock.Now, TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void Leaves_refusals_to_a_caller_that_wants_them()
    {
        Serve(_ => new(400, """{"error":"ng_word_included"}"""));
        string? refused = null;
        // With OnBadRequest set, the error code goes to the caller and the usual popup stays away.
        new UsersCreateAPIRequest("x") { OnBadRequest = (_, error) => refused = error }.Send(false);
        Until(() => refused != null);
        Assert.Equal("ng_word_included", refused);
        Assert.Empty(Popups);
    }

    [Fact]
    public void Repeats_a_paid_request_with_the_same_token_after_a_broken_answer()
    {
        LogIn();
        // One answer can't be decoded, the next breaks off after three of its seven bytes, and the
        // last is good.
        var answers = new Queue<Answer>([new(200, "rubbish"), new(200, "cut off") { Until = 3 }, Record(new GachaExecuteAPIFormat())]);
        var server = Serve(_ => answers.Dequeue());
        var successes = 0;
        new GachaExecuteAPIRequest(1, 2, "3") { OnSuccess = (_, _) => successes++ }.Send(false);
        for (var again = 1; again <= 2; again++)
        {
            Until(() => Popups.Count == again);
            Assert.Equal("エラー: 通信エラーが発生しました\nリトライします。\n", Popups[^1]);
            // While the popup waits, the game's time stands still and no success has been told;
            // Retry sets time going and sends the request again.
            Assert.Equal((0, 0f), (successes, Time.Scale));
            Retry!();
            Assert.Equal(1, Time.Scale);
        }
        Until(() => successes > 0);
        Assert.Matches("^POST /gachas/1/draw token=[0-9a-f]{32}&gachaDealId=2&displayTime=3$", server.Requests[0].Line);
        // All three requests must be equal down to the token, by which a server can tell a repeat
        // from another draw.
        Assert.Single(server.Requests.Select(r => r.Line).Distinct());
    }

    [Fact]
    public void Expects_no_body_where_there_is_nothing_to_tell()
    {
        LogIn();
        Serve(_ => new(200, "rubbish"));
        var done = false;
        // A body that can't be decoded would be an error elsewhere; here it isn't looked at, and
        // the caller gets null for a record.
        new QuestStageTransactionAbandonAPIRequest(1) { OnSuccess = (_, nothing) => done = nothing == null }.Send(false);
        Until(() => done);
    }

    [Fact]
    public void Hears_no_answer_out_that_never_ends()
    {
        LogIn();
        // 80 << 20 is 83,886,080 bytes, more than the request is willing to read.
        Serve(_ => new(200, new byte[80 << 20]));
        new UsersMasterPackAPIRequest().Send(false);
        Until(() => Popups.Count > 0);
        Assert.Contains(Logged, entry => entry.Text.EndsWith("The answer is too long."));
    }

    [Fact]
    public void Asks_nobody_without_a_network()
    {
        Serve(_ => Welcome);
        // Replaces the loopback address Serve has just set, so that the request is bound for
        // another machine and needs a network.
        GlobalSettings.GameAPIEndpoint.Address = "https://game.example";
        var available = HttpCall.NetworkAvailable;
        HttpCall.NetworkAvailable = () => false;
        // The hook is static and would stay offline for later tests if Send threw, hence the
        // finally.
        try { SignUp().Send(true); }
        finally { HttpCall.NetworkAvailable = available; }
        // No frame has run since Send, so the popup comes at once, and the indicator never starts
        // despite Send(true).
        Assert.Equal(["エラー: 現在オフライン状態です。\n電波状況の良い場所で\nもう一度実行してください。"], Popups);
        Assert.Empty(Loading);
    }

    [Fact]
    public void Sends_passwords_in_the_clear_to_this_machine_only()
    {
        GlobalSettings.AuthAPIEndpoint.Address = "http://auth.example";
        // Send itself throws for plain http to another host, while the loopback address of the
        // other tests is http as well and passes.
        Assert.Throws<InvalidOperationException>(() => new LoginAPIRequest("u", "p").Send(false));
    }

    [Fact]
    public void Sends_long_values_in_parts()
    {
        LogIn();
        var server = Serve(_ => new(500));
        // 300 characters of three UTF-8 bytes each; escaped in a form, every one of them would
        // take nine.
        var purchase = $$"""{"name":"{{new string('あ', 300)}}"}""";
        new GooglePlayPurchaseFinishAPIRequest("s+/=", purchase).Send(false);
        Until(() => Popups.Count > 0);
        var request = server.Requests.Single();
        Assert.StartsWith("multipart/form-data", request.Headers["Content-Type"]);
        // The blank line before the value and the line break after it show that it travels whole
        // and unescaped as a part of its own.
        Assert.Contains($"\r\n\r\n{purchase}\r\n", request.Body);
        Assert.Contains("name=\"dataSignature\"", request.Body);
    }

    /// <summary>
    /// Slash, question mark and hash are escaped, so the text stays one segment. Uri treats %2E%2E
    /// like "..", and would drop the segment before it, so the percent signs of escaped dots are
    /// escaped once more, giving %252E%252E. Typed percent signs become %25 in the same way.
    /// </summary>
    [Theory]
    [InlineData("a/b?c=1#d", "/users/alias/a%2Fb%3Fc%3D1%23d")]
    [InlineData("..", "/users/alias/%252E%252E")]
    [InlineData("%2e%2e", "/users/alias/%252e%252e")]
    public void Keeps_typed_text_inside_its_place_in_a_path(string typed, string path)
    {
        Serve(_ => new(500));
        Assert.Equal(path, new UserSearchAPIRequest(typed).BuildUri().AbsolutePath);
    }

    /// <summary>
    /// The first address lies outside /web/. The others begin with it but climb out again: with
    /// plain dots, with encoded dots, and with the slash behind them encoded too.
    /// </summary>
    [Theory]
    [InlineData("https://evil.example/users/@me/accessories/sell")]
    [InlineData("https://evil.example/web/../users/@me/accessories/sell")]
    [InlineData("https://evil.example/web/%2e%2e/users/@me/accessories/sell")]
    [InlineData("https://evil.example/web/%2E%2e%2fusers/@me/accessories/sell")]
    public void Lets_pages_ask_for_pages_only(string address) =>
        Assert.Throws<InvalidOperationException>(() => new WebViewAPIRequest(new(address), "post", []).BuildUri());

    /// <summary>
    /// Without files to fetch, the new version is taken up at once and the request goes out a
    /// second time; the same refusal again then leads to the popup. With files, the version stays,
    /// a download plan is stored and nothing is sent again.
    /// </summary>
    [Theory]
    [InlineData(false, "更新: リソースが更新されています。\n更新を行うため、タイトルに戻ります。", 2)]
    [InlineData(true, "更新: リソースが更新されています。\n更新を行うため、タイトルに戻ります。", 1)]
    public void Takes_up_new_assets_and_tries_again_once(bool hasFiles, string popup, int sent)
    {
        // Starts from blank settings, so a version of 8 can only come from the answer.
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new());
        var files = hasFiles ? """{"file":"a/b","size":3}""" : "";
        var server = Serve(_ => new(400, """{"error":"unsupported_resource_version","resourceVersion":{"latestVersion":8,"resources":{"required":[""" + files + """],"optional":[]}}}"""));
        SignUp().Send(false);
        Until(() => Popups.Count > 0);
        Assert.Equal([popup], Popups);
        Assert.Equal(sent, server.Requests.Count);
        Assert.Equal(hasFiles ? 0 : 8, Clients.GetResourceVersion());
        Assert.Equal(hasFiles, ApplicationComponentManager.Get<ResourceDownloadPlans>().Exists());
    }

    /// <summary>
    /// Pins one known result, with a negative number among the three, so that a change in how they
    /// are put together shows up.
    /// </summary>
    [Fact]
    public void Signs_the_numbers_of_a_battle() =>
        Assert.Equal("9pq/YWxT0K2hQmGxk+Wcag==", Signature.Of("0123456789abcdef", 42, 1000, -7));
}
