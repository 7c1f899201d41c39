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
}
