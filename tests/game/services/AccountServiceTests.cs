/*
 * Checks nicknames, sign-up, login and take-over against a local test server whose answers each
 * test writes itself. Calls return before their answer is there, so a callback raises a counter or
 * fills a list and `Until` runs until that is seen. Only then are the stored account, the tokens,
 * the error windows and the requests compared.
 */
using static Tessin.AccountService.AccountError;

namespace Tessin.Tests;

public class AccountServiceTests : CoreTest
{
    static AccountService Service => ApplicationComponentManager.Get<AccountService>();

    static TestServer.Answer Tokens(string access) => new(200, $$"""{"access_token":"{{access}}","refresh_token":"r"}""");

    /// <summary>
    /// Both ends of the range are tried: 0 letters has an error of its own, 1 is too short, 2 and 8
    /// pass, and 9 is too long.
    /// </summary>
    [Theory]
    [InlineData("", EmptyNickname)]
    [InlineData("あ", LengthShortage)]
    [InlineData("あい", None)]
    [InlineData("😀😀", None)]
    [InlineData("あいうえおかきく", None)]
    [InlineData("あいうえおかきくけ", LengthOver)]
    public void Nicknames_have_two_to_eight_letters(string nickname, AccountService.AccountError error) => Assert.Equal(error, Service.ValidateNickname(nickname));

    [Fact]
    public void Signs_up_and_logs_in_with_the_account_that_the_server_gave()
    {
        // Only `/users/` gives out an account; any other request is answered with tokens. The
        // login can therefore succeed only by way of the second answer.
        var server = Serve(request => request.Target == "/users/"
            ? Record(new UsersCreateAPIFormat { account = new() { username = "me", password = "word" }, user = new() { Id = 5, Rank = 1 } })
            : Tokens("first"));
        Assert.False(Service.Exists());
        // With no account stored the callback must not run; if it did, it would fail the test.
        Service.Login(() => Assert.Fail("There is nobody."));
        var done = 0;
        Service.SignUp("みお", () => done++, error => Assert.Fail(error.ToString()));
        Until(() => done == 1);
        Service.Login(() => done++);
        Until(() => done == 2);

        Assert.Equal((true, "first"), (Service.Exists(), ApplicationComponentManager.Get<ApiTokens>().LoadOrException().access_token));
        // Index 1 is the request that follows the sign-up. It must carry the name and password
        // from the server's answer, not the nickname.
        Assert.Contains("username=me password=word".Replace(' ', '&'), server.Requests[1].Line);
        Assert.True(ApplicationMemoryStorageManager.Instance.Load<bool>(Keys.SignUp.CREATE_NEW_ACCOUNT).IsDefined);
        // The password is `word`, so a logged text that merely contains `password` fails here too.
        Assert.DoesNotContain(Logged, e => e.Text.Contains("word"));
    }

    /// <summary>
    /// A code that is not known becomes the general `Error`. In all three cases the caller gets the
    /// error, no error window opens and no account is left behind.
    /// </summary>
    [Theory]
    [InlineData("ng_word_included", NGWord)]
    [InlineData("nickname_length_not_allowed", NicknameLengthNotAllowd)]
    [InlineData("who_knows", Error)]
    public void A_refused_nickname_is_told_to_the_screen_alone(string code, AccountService.AccountError expected)
    {
        Serve(_ => new(400, $$"""{"error":"{{code}}"}"""));
        var errors = new List<AccountService.AccountError>();
        Service.SignUp("みお", () => Assert.Fail("It was refused."), errors.Add);
        Until(() => errors.Count > 0);
        Assert.Equal((expected, 0, false), (errors.Single(), Overlay.Popup.CountErrorWindows(), Service.Exists()));
    }

    [Fact]
    public void A_take_over_replaces_the_account_only_when_the_server_accepts_it()
    {
        Service.SaveAccount("old", "secret");
        var right = false;
        // The lambda reads `right` anew at each request, so setting it later changes the answers
        // of the same server.
        Serve(_ => right ? Tokens("new") : new(400, """{"error":"invalid_grant"}"""));
        var (done, errors) = (0, new List<AccountService.AccountError>());
        Service.TakeOver("other", "wrong", () => done++, errors.Add);
        Until(() => errors.Count > 0);
        // Unlike a refused nickname, a refused take-over also opens one error window. The old
        // account must still be stored.
        Assert.Equal((InvalidGrant, 1, "old"), (errors.Single(), Overlay.Popup.CountErrorWindows(), ApplicationComponentManager.Get<ApiAccounts>().LoadOrException().username));

        right = true;
        Service.TakeOver("other", "right", () => done++, errors.Add);
        Until(() => done > 0);
        Assert.Equal("other", ApplicationComponentManager.Get<ApiAccounts>().LoadOrException().username);
        // The next player that comes is reported anew.
        UserDataManager.Instance.Renew(new User { Id = 9, Rank = 1 });
        Assert.Contains("\"user\",\"values\":[\"9\"]", File.ReadAllText(KPIRecorder.FilePath));
    }
}
