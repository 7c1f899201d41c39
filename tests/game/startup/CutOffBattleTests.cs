/*
 * Checks how a battle left on the device is found, dropped and continued. `Store` writes its two
 * halves, the situation and the published transaction with its expiry time, and the tests then ask
 * the transaction service about them. The continue test goes through the same call twice, first
 * with a failing server and then with a working one.
 */
using Engine;

namespace Tessin.Tests;

/// <summary>Battles that lie on the device until the title asks about them.</summary>
public class CutOffBattleTests : CoreTest
{
    static QuestStageTransactionService Service => ApplicationComponentManager.Get<QuestStageTransactionService>();

    static void Store(DateTime expiry)
    {
        var situation = SampleBattles.Draw(new(3));
        // The battle is set up before it is saved, so that what is loaded later is one that has
        // begun.
        new BattleFlow(situation).SetUp();
        ApplicationComponentManager.Get<BattleSituations>().Save(situation);
        ApplicationComponentManager.Get<PublishedQuestStageTransactions>().Save(new() { Id = 7, QuestStageId = 1011, ExpiryTime = expiry });
    }

    [Fact]
    public void A_battle_can_be_taken_up_until_it_runs_out()
    {
        Assert.False(Service.ExistsTransaction());
        Store(Clock.Now.AddMinutes(1));
        Assert.True(Service.ExistsTransaction());
        // A stored quest battle must not be taken for one against another player.
        Assert.False(ApplicationComponentManager.Get<PvpTransactionService>().ExistsTransaction());
        // Saves the same battle again with an expiry one second ago; only the time makes it count
        // as gone.
        Store(Clock.Now.AddSeconds(-1));
        Assert.False(Service.ExistsTransaction());
        Service.DeleteLocalTransaction();
        // Deleting the transaction must take the saved situation with it.
        Assert.False(ApplicationComponentManager.Get<BattleSituations>().Exists());
    }

    [Fact]
    public void A_continue_whose_answer_never_came_is_asked_for_again_and_revives_the_team()
    {
        LogIn();
        Store(Clock.Now.AddMinutes(1));
        ApplicationComponentManager.Get<SystemConfigurations>().Save(new() { ContinueCoin = 5 });
        ApplicationComponentManager.Get<PlayerRanks>().Replace([new PlayerRank { Id = 1, Rank = 1 }]);
        UserDataManager.Instance.Renew(new() { Id = 8, Rank = 1 });
        var answers = false;
        // `answers` is read at each request, so the first gets a 500 and the later one a proper
        // answer.
        var server = Serve(_ => answers ? Record(new QuestStageTransactionContinueAPIFormat { user = new() { Id = 8, Rank = 1 } }) : new(500));
        // Sends the error's message to `Popups`, which the wait below watches.
        NetHooks.HandleErrorMessage = (_, message, _) => Popups.Add(message);
        var done = false;

        Service.RedumeContinue(() => done = true);
        Until(() => Popups.Count > 0);
        // After the failure the continue is still marked as under way, which is what lets it be
        // asked for again.
        Assert.Equal((false, true), (done, Service.ExistsContinueProcessingTransaction()));

        answers = true;
        Service.RedumeContinue(() => done = true);
        Until(() => done);
        Assert.False(Service.ExistsContinueProcessingTransaction());
        var situation = ApplicationComponentManager.Get<BattleSituations>().Load().Get();
        // Two requests went out, but only the answered one counts as a continue.
        Assert.Equal(1, situation.ContinueCount);
        Assert.All(situation.PlayerTeam.Members, member => Assert.Equal(member.Performance.Hp, member.CurrentHp));
        Assert.Equal(2, server.Requests.Count(request => request.Target == "/users/@me/quest_stages/transaction/continue"));
    }
}
