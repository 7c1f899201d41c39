/*
 * Sends account requests to the server without a screen and checks what it accepts, refuses and
 * keeps. Time is the test's own Now, so hours and seasons pass by adding to it. Alter changes the
 * database directly, to make up a state that would take long to reach through requests.
 */
using Codes = Tessin.UserProfileAPIRequest;

namespace Tessin.Server.Tests;

public class AccountTests : ServerTest
{
    /// <summary>
    /// A null refusal means that the text is accepted, with outer blanks cut off: " みお " is kept as
    /// みお. The emoji is refused in a name, while 𠮷, also a surrogate pair, is fine in a greeting.
    /// U+3164 looks blank but is a letter to Unicode, so trimming doesn't remove it.
    /// </summary>
    [Theory]
    [InlineData(" みお ", "よろしく！", null)]
    [InlineData("", "よろしく！", Codes.ErrorCodeNicknameLengthNotAllowd)]
    [InlineData("みおみおみおみおみおみおみお", "よろしく！", Codes.ErrorCodeNicknameLengthNotAllowd)]
    [InlineData("運営です", "よろしく！", Codes.ErrorCodeNGWord)]
    [InlineData("み\nお", "よろしく！", Codes.ErrorCodeNGWord)]
    [InlineData("みお😊", "よろしく！", Codes.ErrorCodeNGWord)]
    [InlineData("\u3164\u3164", "よろしく！", Codes.ErrorCodeNGWord)]
    [InlineData("みお", "𠮷野です。", null)]
    [InlineData("みお", "や", Codes.ErrorCodeGreetingMessageLengthNotAllowd)]
    [InlineData("みお", "毎日遊んでいます。フレンドになってください。", Codes.ErrorCodeGreetingMessageLengthNotAllowd)]
    [InlineData("みお", "<b>よろしく</b>", Codes.ErrorCodeInvalidText)]
    public void Names_and_greetings_are_looked_over(string nickname, string greeting, string? refusal)
    {
        Device.SignUp("はる");
        var request = new UserProfileAPIRequest(nickname, greeting);
        if (refusal == null) Device.Ask(request);
        else Assert.Equal(refusal, Device.Refused(request));
        Device.Download();
        // A refusal must leave both fields alone, even if only one of them was wrong.
        Assert.Equal(refusal == null ? ("みお", greeting) : ("はる", "よろしくお願いします。"), (Device.User.Nickname, Device.User.GreetingMessage));
    }

    [Fact]
    public void Logins_run_out_and_are_renewed_for_a_season()
    {
        Device.SignUp("みお");
        Restart();
        Now = Now.AddHours(2);
        var answers = 0;
        // Ten requests leave together after the login has run out, so they all need its renewal at
        // the same moment.
        for (var i = 0; i < 10; i++) new MissionSetInfosAPIRequest { OnSuccess = (_, _) => answers++ }.Send(false);
        // A popup ends the wait as well, so a failure shows in the next line and not as a
        // time-out.
        Until(() => answers == 10 || Popups.Count > 0);
        Assert.Empty(Popups);

        Now = Now.AddDays(91);
        Assert.Equal("invalid_grant", Device.Refused(new RefreshAPIRequest()));
    }

    [Fact]
    public void Strangers_cannot_fill_the_disk_with_accounts()
    {
        // The query counts from 1000001 to 1000100, which makes a hundred accounts dated now.
        Alter($"""
            WITH RECURSIVE Stranger(Id) AS (SELECT 1000001 UNION ALL SELECT Id + 1 FROM Stranger WHERE Id < 1000100)
            INSERT INTO Player (Id, StaminaSince, LastAccess, IsMadeUp) SELECT Id, '{Now:yyyy-MM-dd HH:mm:ss}', '0001-01-01 00:00:00', 0 FROM Stranger
            """);
        Assert.Equal("too_many_accounts", Device.Refused(new UsersCreateAPIRequest("みお")));
        // Two hours later they no longer stand in the way, although their rows are still there.
        Now = Now.AddHours(2);
        Device.SignUp("みお");
    }

    [Fact]
    public void Accounts_outlive_new_versions_of_the_server()
    {
        Device.SignUp("みお");
        Server.Dispose();
        // The server is stopped first, then loses columns as if its file came from before they
        // existed. The restart must add them again, with an empty greeting, no points and full
        // tickets.
        foreach (var column in new[] { "GreetingMessage", "FriendPoint", "ArenaTicketSince", "IsNPC" }) Alter($"ALTER TABLE Player DROP COLUMN {column}");
        Restart();
        Device.Download();
        Assert.Equal(("みお", "", 0, User.MaxArenaTicket), (Device.User.Nickname, Device.User.GreetingMessage, Device.User.FriendPoint, Device.User.ArenaTicket));
    }
}
