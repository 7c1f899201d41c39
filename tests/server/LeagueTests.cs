namespace Tessin.Server.Tests;

public class LeagueTests : ServerTest
{
    [Fact]
    public void Rivals_win_battles_of_their_own_meanwhile()
    {
        Device.SignUp("みお");
        var rival = Device.Ask(new UserPvpRivalsAPIRequest()).rivals.Find(rival => !rival.IsNPS)!;
        Alter($"UPDATE Standing SET Point = Point + 400 WHERE UserId = {rival.Id}");
        var battle = Device.Ask(new PvpTransactionStartAPIRequest(0, rival));
        // More for a stronger one.
        Assert.True(Device.Ask(new PvpTransactionCommitAPIRequest(battle.transactionId, 5000, 30)).afterUserPvpStatus.PvpPoint > rival.WinningPvpPoint);
    }

    [Fact]
    public void A_victory_that_comes_days_later_counts_no_more()
    {
        var account = Device.SignUp("みお");
        var battle = Device.Ask(new PvpTransactionStartAPIRequest(0, Device.Ask(new UserPvpRivalsAPIRequest()).rivals[0]));
        Now = Now.AddDays(2);
        Device.LogIn(account);
        Assert.Equal(Refusal.NotFound, Device.Refused(new PvpTransactionCommitAPIRequest(battle.transactionId, 5000, 30)));
    }
}
