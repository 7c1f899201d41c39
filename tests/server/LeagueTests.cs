/*
 * Checks the league where time, restarts or changed rows come between two visits. Some tests
 * change a rival or the clock between the start of a battle and its end; others restart the
 * server, which brings made-up players in line with the world's Neighbour rows but must spare real
 * ones. The last one walks through seasons by moving Now. What counts is the server's next answer,
 * never the rows that were written.
 */
namespace Tessin.Server.Tests;

public class LeagueTests : ServerTest
{
    [Fact]
    public void Rivals_win_battles_of_their_own_meanwhile()
    {
        Device.SignUp("みお");
        var rival = Device.Ask(new UserPvpRivalsAPIRequest()).rivals.Find(rival => !rival.IsNPS)!;
        // The device's rival still has the old points, so the win must be reckoned from the
        // present ones to exceed what was announced.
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
        // Two days are too long for a battle, and its transaction is no longer found.
        Now = Now.AddDays(2);
        Device.LogIn(account);
        Assert.Equal(Refusal.NotFound, Device.Refused(new PvpTransactionCommitAPIRequest(battle.transactionId, 5000, 30)));
    }

    [Fact]
    public void Rivals_come_with_the_cards_that_the_world_gives_them_now()
    {
        var account = Device.SignUp("みお");
        var friends = Device.Ask(new UserFriendsAPIRequest()).userFriends.Count;
        // Gives made-up players the wrong cards, which the restart has to replace.
        Alter("UPDATE UserCharacterCard SET CharacterCardId = 101 WHERE UserId IN (SELECT Id FROM Player WHERE IsMadeUp)");
        Restart();
        Device.LogIn(account);
        // Cards are compared in order, so they must also sit in the right places of the team.
        Assert.All(Device.Ask(new UserPvpRivalsAPIRequest()).rivals, rival => Assert.Equal(
            Master.All<Neighbour>().Find(neighbour => neighbour.Id == rival.Id)!.CardIds,
            rival.UserTeamMembers.Select(member => member.mainUserCharacterCard!.CharacterCardId)));
        // Renewing the cards must not cost the player her friends.
        Assert.Equal(friends, Device.Ask(new UserFriendsAPIRequest()).userFriends.Count);
    }

    [Fact]
    public void A_new_neighbour_drives_no_player_out_of_her_home()
    {
        var number = Master.All<Neighbour>()[0].Id;
        Device.SignUp("みお");
        // Turns a made-up player into a real one whose id is also a neighbour's number.
        Alter($"UPDATE Player SET IsMadeUp = 0, Nickname = 'はる' WHERE Id = {number}");
        Alter($"UPDATE UserCharacterCard SET CharacterCardId = 101 WHERE UserId = {number}");
        Restart();
        Assert.Contains("はる", Device.Ask(new UserFriendsAPIRequest()).userFriends.Select(friend => friend.OtherUser.Nickname));
        // Nor does she befriend newcomers, or win in the league, in that one's place.
        Device.SignUp("そら");
        Assert.DoesNotContain("はる", Device.Ask(new UserFriendsAPIRequest()).userFriends.Select(friend => friend.OtherUser.Nickname));
        Assert.DoesNotContain(number, Device.Ask(new PvpRankingsAPIRequest(0, 1, 100)).rankingUsers.Select(user => user.UserId));
    }

    [Fact]
    public void A_season_that_a_wrong_clock_has_opened_holds_nobody_back()
    {
        var account = Device.SignUp("みお");
        // Moves the clock, logs in and asks for the standing, so that each visit meets the season
        // of its day.
        int Visit(int days)
        {
            Now = Now.AddDays(days);
            Device.LogIn(account);
            return Device.Ask(new UserPvpAPIRequest()).userPvpStatus.PvpClassRank;
        }
        Visit(0);
        // 350 days are 50 whole weeks, so the weekday stays the same.
        Visit(350);
        Visit(-350);
        // The date keeps the points out of the season that was opened far ahead.
        Alter($"UPDATE Standing SET Point = 1000 WHERE UserId = {Device.User.Id} AND Season < '{Now.AddDays(7):yyyy-MM-dd}'");
        Assert.Equal(8, Visit(0));
        // The 1000 points lift the player from class 8 to 7 a week later, although a later season
        // exists already.
        Assert.Equal(7, Visit(7));
    }
}
