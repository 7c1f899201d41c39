/*
 * Checks what happens when the server refuses an access token: one refresh at "/token/", then the
 * waiting requests go out again. LogIn stores the token to start from, and each server tells
 * refreshes from other requests by IsRefresh. Most tests go through whole API requests; one drives
 * a TokenRefreshPool directly to see when its callbacks run.
 */
using static Tessin.Tests.TestServer;

namespace Tessin.Tests;

public class TokenTests : NetTest
{
    /// <summary>
    /// Brings another refresh token as well, which makes visible that the stored one is kept.
    /// </summary>
    const string refreshed = """{"token_type":"Bearer","refresh_token":"other","expires_in":60,"access_token":"new"}""";

    static Answer Expired(string error = "Bearer error=\"expired_token\"") => new(401) { Headers = { ["WWW-Authenticate"] = error } };

    static bool IsRefresh(Request request) => request.Target == "/token/";

    [Fact]
    public void Renews_the_token_once_for_all_who_wait()
    {
        LogIn("old");
        // Holds the refresh back until all ten requests have been refused. Otherwise some might
        // start with the new token and prove nothing about waiting.
        var all = new TaskCompletionSource();
        var early = 0;
        var server = Serve(request =>
        {
            if (IsRefresh(request)) return new(200, refreshed) { Gate = all.Task };
            if (request.Headers["Authorization"] == "Bearer new") return Record(new GachaListAPIFormat());
            // Answers may be worked out at the same time, hence Interlocked. The 200 ms give the
            // tenth refusal time to arrive before the refresh is answered.
            if (Interlocked.Increment(ref early) == 10) Task.Delay(200).ContinueWith(_ => all.SetResult());
            return Expired();
        });
        var successes = 0;
        // The third success throws after it was counted; the other callbacks have to run all the
        // same.
        for (var i = 0; i < 10; i++)
            new GachaAppearanceAPIRequest(i, "1") { OnSuccess = (_, _) => { successes++; if (successes == 3) throw new Exception("one of ten"); } }.Send(false);
        Until(() => successes == 10);

        Assert.Equal("POST /token/ grant_type=refresh_token&refresh_token=refresh&client_id=veska_a&client_secret=" + Clients.ClientSecret,
            server.Requests.Single(IsRefresh).Line);
        var again = server.Requests.Where(r => r.Headers.GetValueOrDefault("Authorization") == "Bearer new").Select(r => r.Target).ToList();
        Assert.Equal(10, again.Count);
        // Each request has its own target, so ten different ones mean that each was repeated
        // exactly once.
        Assert.Equal(10, again.Distinct().Count());
        Assert.Empty(Popups);
        var stored = ApplicationComponentManager.Get<ApiTokens>().LoadOrException();
        Assert.Equal(("new", "refresh"), (stored.access_token, stored.refresh_token));
        // Neither the client secret nor the new token may turn up in the log.
        Assert.DoesNotContain(Logged, entry => entry.Text.Contains(Clients.ClientSecret) || entry.Text.Contains("Bearer new"));
    }

    [Fact]
    public void An_error_of_one_keeps_nobody_from_going_on()
    {
        LogIn();
        Serve(_ => new(200, refreshed));
        var pool = new TokenRefreshPool();
        var called = new List<int>();
        // "access" is the token LogIn stored, so both callbacks wait for one refresh, and the
        // first one's exception mustn't stop the second.
        pool.Request("access", () => { called.Add(1); throw new Exception("first"); });
        pool.Request("access", () => called.Add(2));
        Until(() => called.Count == 2);
        // There is another token now, so nobody waits, and the first two are not called again.
        pool.Request("access", () => called.Add(3));
        // Checked without running a frame: asking with an outdated token calls back at once.
        Assert.Equal([1, 2, 3], called);
        // The server's hour is over first, whatever the clock here says.
        pool.Request("new", () => called.Add(4));
        // "new" is the stored token itself, so this callback has to wait for another refresh.
        Assert.Equal(3, called.Count);
        Until(() => called.Count == 4);
    }

    /// <summary>
    /// Only the first header leads to a refresh and a second attempt, and the refusal of that one
    /// is final. With a description added, or another error, the first refusal already ends it.
    /// </summary>
    [Theory]
    [InlineData("Bearer error=\"expired_token\"", 2)]
    [InlineData("Bearer error=\"expired_token\", error_description=\"x\"", 1)]
    [InlineData("Bearer error=\"invalid_token\"", 1)]
    public void Gives_up_when_a_new_token_does_not_help(string error, int sent)
    {
        LogIn();
        var server = Serve(request => IsRefresh(request) ? new(200, refreshed) : Expired(error));
        new GachaListAPIRequest().Send(false);
        Until(() => Popups.Count > 0);
        Assert.Equal(["エラー: 不明の通信エラーが発生しました。code[401]"], Popups);
        Assert.Equal(sent, server.Requests.Count(r => !IsRefresh(r)));
    }

    [Fact]
    public void Refreshes_again_after_a_refused_refresh()
    {
        LogIn("old");
        var refreshes = 0;
        // The first refresh is refused and every later one succeeds; other requests are judged by
        // their token.
        Serve(request => !IsRefresh(request)
            ? request.Headers["Authorization"] == "Bearer new" ? Record(new GachaListAPIFormat()) : Expired()
            : ++refreshes == 1 ? new(400, """{"error":"invalid_grant"}""") : new(200, refreshed));
        var successes = new List<int>();
        new GachaListAPIRequest { OnSuccess = (_, _) => successes.Add(1) }.Send(false);
        Until(() => Popups.Count > 0);
        Assert.Equal(["エラー: 不明のエラーが発生しました。\nerror[invalid_grant]"], Popups);

        new GachaListAPIRequest { OnSuccess = (_, _) => successes.Add(2) }.Send(false);
        Until(() => successes.Count > 0);
        // The first request ended with the failed refresh, so the later one doesn't bring it back
        // to life.
        Assert.Equal([2], successes);
    }

    [Fact]
    public void Callers_can_have_refused_logins_explained()
    {
        Serve(_ => new(400, """{"error":"invalid_grant"}"""));
        var login = new LoginAPIRequest("u", "p");
        // Without a handler, invalid_grant would be shown as an unknown error with its code; this
        // one has a text of its own for it.
        login.OnBadRequest = login.DefaultOnBadRequest;
        login.Send(false);
        Until(() => Popups.Count > 0);
        Assert.Equal(["エラー: 認証に失敗しました。\nサポートまでお問い合わせください。"], Popups);
    }
}
