/*
 * Checks how battles end when answers are lost or two devices play at once. Battles are started
 * and committed by plain requests, each commit naming the transaction that its start has returned,
 * and Now is moved by hand in between.
 */
namespace Tessin.Server.Tests;

public class BattleTests : ServerTest
{
    [Fact]
    public void Whoever_hears_late_of_a_victory_has_rested_since()
    {
        Device.SignUp("みお");
        Device.Download();
        var match = Device.Ask(new PvpTransactionStartAPIRequest(0, Device.Ask(new UserPvpRivalsAPIRequest()).rivals[0])).transactionId;
        var commit = new PvpTransactionCommitAPIRequest(match, 1000, 10);
        var spent = Device.Ask(commit).user.ArenaTicket;
        // Enough time for one ticket to come back. The repeated commit must show it and not spend
        // another.
        Now += TimeSpan.FromHours(12);
        // The same request once more, as after an answer that got lost.
        Assert.Equal(spent + 1, Device.Ask(commit).user.ArenaTicket);
    }

    [Fact]
    public void A_victory_counts_although_another_device_has_begun_a_battle_since()
    {
        Device.SignUp("みお");
        Device.Download();
        // The story of 1001 is read first, so that stage 1002 can be begun.
        Device.Ask(new QuestStageStoryReadAPIRequest(1001));
        var stage = Master.Get<QuestStage>(1002);
        var team = Device.All<UserTeamMember>().FindAll(member => member.TeamNo == 1);
        var (battles, matches) = (new List<long>(), new List<long>());
        for (var device = 1; device <= 2; device++)
        {
            battles.Add(Device.Ask(new QuestStageTransactionStartAPIRequest(stage.Stamina, stage.Id, team, false, new None<Users.Relationship.Type>())).transaction.Id);
            matches.Add(Device.Ask(new PvpTransactionStartAPIRequest(0, Device.Ask(new UserPvpRivalsAPIRequest()).rivals[0])).transactionId);
            // The clock moves on after each start, so even the younger battle has waited this long
            // when it is committed.
            Now += Battles.Patience;
        }
        // The older battle is committed first and counts as 1, the younger as 2, so neither start
        // has cancelled the other.
        Assert.Equal([1, 2], battles.Select(battle => Device.Ask(new QuestStageTransactionCommitAPIRequest(battle, new None<string>(), 1000, 10)).progress.CompletedCount));
        var points = matches.Select(match => Device.Ask(new PvpTransactionCommitAPIRequest(match, 1000, 10)).afterUserPvpStatus.PvpPoint).ToList();
        // Points must rise with each victory, so the second match adds to the first.
        Assert.True(0 < points[0] && points[0] < points[1]);
    }
}
