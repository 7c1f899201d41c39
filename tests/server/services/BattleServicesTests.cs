/*
 * Fights stage and league battles through the device's transaction services and breaks the
 * connection at the start, the continue, the commit and the cancel. CutOff lets the server do its
 * work while the device misses the answer; the same step is then repeated or resumed, and must be
 * paid for and counted once. Fight plays a few turns in between on the saved situation.
 * AgreesWithServer then compares the device with the server, so a step that only one of them noted
 * is found.
 */
using Tessin.Tests;

namespace Tessin.Server.Tests;

/// <summary>Battles that are cut off at every request and taken up again.</summary>
public class BattleServicesTests : ServiceTest
{
    const long story = 1001, stage = 1002;

    /// <summary>
    /// These properties load from the device's store at each use, so a change to a situation is
    /// lost unless it is saved, as Fight does. The last three throw when no battle is stored.
    /// </summary>
    static QuestStageTransactionService Stages => Get<QuestStageTransactionService>();
    static PvpTransactionService League => Get<PvpTransactionService>();
    static BattleSituation Situation => Get<BattleSituations>().LoadOrException();
    static PublishedQuestStageTransaction Transaction => Get<PublishedQuestStageTransactions>().LoadOrException();
    static PublishedPvpTransaction Match => Get<PublishedPvpTransactions>().LoadOrException();

    /// <summary>Nobody cares here who wins.</summary>
    static BattleSituation Fight()
    {
        var situation = Situation;
        var flow = new BattleFlow(situation);
        // The first call has no queue yet and sets one up. Later the queue comes out of the store,
        // and its members must be tied to those of the loaded teams again, or turns would not act
        // on the fighters that are saved.
        if (situation.CTBQueue is null) flow.SetUp();
        else situation.CTBQueue.ReConnectMembers([.. situation.PlayerTeam.Members, .. situation.CurrentWave.EnemyTeam.Members]);
        for (var turn = 0; turn < 3 && flow.Judge() == BattleFlow.Outcome.GoesOn; turn++) SampleBattles.PlayTurn(flow);
        Get<BattleSituations>().Save(situation);
        return situation;
    }

    /// <summary>
    /// Three members of the player's first team and one helper make the four that the tests count.
    /// The helper is asked for anew at each call, as the server's offer may have changed.
    /// </summary>
    QuestStageTransactionService.TransactionStartRequest WithSupporter()
    {
        var team = Get<UserTeamMembers>().FindByTeamNo(1);
        var helper = Device.Ask(new QuestStageHelpersAPIRequest(team)).helpers[0];
        return new(Get<QuestStages>().FindById(stage).Get(), [.. team, helper.UserTeamMember], Option.Some(helper), Option.Some(helper.RelationshipType));
    }

    [Fact]
    public void A_stage_battle_pays_once_and_loses_nothing()
    {
        // The stage comes after this story, so the story is read on the server first and the
        // download brings the result to the device.
        Device.Ask(new QuestStageStoryReadAPIRequest(story));
        Download();
        var (stamina, coins) = (Player.Stamina, Player.Wallet.AnyCoin);
        var (price, fee) = (Get<QuestStages>().FindById(stage).Get().Stamina, Get<SystemConfigurations>().LoadOrException().ContinueCoin);

        var start = WithSupporter();
        // The server has started the battle and taken the stamina, but the device knows of no
        // transaction.
        CutOff(() => Stages.Start(start, () => { }));
        Assert.False(Stages.ExistsTransaction());
        Do(done => Stages.Start(WithSupporter(), done));
        // The price is missing once, not twice, although the server was asked to start two times.
        Assert.Equal((stamina - price, 4), (Player.Stamina, Situation.PlayerTeam.Members.Count));
        AgreesWithServer();

        Fight();
        // Without coins the server refuses to continue. The device must then drop its note of the
        // unfinished continue.
        Alter("UPDATE Player SET FreeCoin = 0");
        Assert.Contains("invalid_request", Refused(done => Stages.Continue(new(Transaction, Situation), done)));
        // The title would not let the player pass.
        Assert.False(Stages.ExistsContinueProcessingTransaction());
        Alter($"UPDATE Player SET FreeCoin = {coins}");

        Fight();
        CutOff(() => Stages.Continue(new(Transaction, Situation), () => { }));
        Assert.True(Stages.ExistsContinueProcessingTransaction());
        // Finishes the continue that was cut off. The fee is gone once and ContinueCount is 1, so
        // the server has recognised the repeated request.
        Do(Stages.RedumeContinue);
        Assert.Equal((coins - fee, 1, false), (Player.Wallet.AnyCoin, Situation.ContinueCount, Stages.ExistsContinueProcessingTransaction()));

        Fight();
        CutOff(() => Stages.Commit(new(Transaction, Situation), _ => { }));
        Assert.True(Stages.ExistsTransaction());
        // He rests before he comes back.
        Now = Now.AddHours(1);
        // The transaction has outlived the lost commit, so the fight goes on from the saved
        // situation and is committed again. A CompletedCount of 2 would mean that the win was
        // counted twice.
        Fight();
        var won = Do<QuestStageTransactionService.TransactionCommitResult>(done => Stages.Commit(new(Transaction, Situation), done));
        Assert.Equal((1, 3, stage), (won.CommitResponse.progress.CompletedCount, won.BeforeUserCharacters.Count, won.StartRequest.QuestStage.Id));
        Assert.False(Stages.ExistsTransaction());
        Assert.True(Get<PresentReceiveService>().IsReserved());
        AgreesWithServer();

        // What a repeated answer brings has come with the player's data before.
        won.CommitResponse.gotUserCharacterCards = Get<UserCharacterCards>().FindAll();
        won.CommitResponse.gotUserAccessories = Get<UserAccessories>().FindAll();
        // Saves the result a second time, now with cards and accessories that the device already
        // has; none may be doubled.
        Stages.SaveCommitResults(won.CommitResponse);
        AgreesWithServer();
    }

    [Fact]
    public void A_battle_that_the_device_never_heard_of_can_be_fought_for_a_day()
    {
        Device.Ask(new QuestStageStoryReadAPIRequest(story));
        Download();
        var start = WithSupporter();
        CutOff(() => Stages.Start(start, () => { }));
        // Long after the same stage would be paid for anew.
        Now = Now.AddHours(2);
        Begin();
        Assert.True(Stages.ExistsUnheard());
        Do(Stages.ResumeUnheard);
        Assert.Equal((false, true, 4), (Stages.ExistsUnheard(), Stages.ExistsTransaction(), Situation.PlayerTeam.Members.Count));
        // Resuming must not start the stage anew, which would make this 2.
        Assert.Equal(1, Get<UserQuestStageProgresses>().FindBy("QuestStageId = ?", stage).Single().StartedCount);
        AgreesWithServer();

        // Clears the stage battle from the device, so that what follows is about the league alone.
        Stages.DeleteLocalTransaction();
        var rival = Rival();
        CutOff(() => League.Start(rival, () => { }, () => { }));
        Now = Now.AddHours(2);
        Begin();
        Assert.Equal((true, false), (League.ExistsUnheard(), Stages.ExistsUnheard()));
        Do(done => League.ResumeUnheard(done, () => { }));
        Assert.Equal((false, true), (League.ExistsUnheard(), League.ExistsTransaction()));
        // The ticket has come back meanwhile.
        Assert.Equal(User.MaxArenaTicket, Player.ArenaTicket);
        AgreesWithServer();

        League.DeleteLocalTransaction();
        rival = Rival();
        CutOff(() => League.Start(rival, () => { }, () => { }));
        // Two hours after the start a match could be resumed; after a full day there is nothing
        // left to take up.
        Now = Now.AddDays(1);
        Assert.False(League.ExistsUnheard());
    }

    [Fact]
    public void A_supporter_may_have_changed_since_the_offer()
    {
        Device.Ask(new QuestStageStoryReadAPIRequest(story));
        Download();
        var start = WithSupporter();
        var helper = start.OtherUser.Get();
        // The request still holds the helper as offered, as a friend with the old card. On the
        // server the friendship goes and the main card becomes the helper's newest one, and the
        // start must be accepted all the same.
        Alter($"DELETE FROM Friendship WHERE UserId = {Player.Id}");
        Alter($"UPDATE UserTeamMember SET MainUserCharacterCardId = (SELECT MAX(Id) FROM UserCharacterCard WHERE UserId = {helper.Id}) WHERE Id = {helper.UserTeamMember.Id}");
        Do(done => Stages.Start(start, done));
        Assert.Equal(4, Situation.PlayerTeam.Members.Count);
    }

    [Fact]
    public void A_battle_that_was_slept_over_can_still_be_won()
    {
        Device.Ask(new QuestStageStoryReadAPIRequest(story));
        Download();
        Do(done => Stages.Start(WithSupporter(), done));
        // Five days are far beyond the day within which an unheard battle can be resumed, but this
        // one is known to the device and its commit still counts.
        Now = Now.AddDays(5);
        Fight();
        Assert.Equal(1, Do<QuestStageTransactionService.TransactionCommitResult>(done => Stages.Commit(new(Transaction, Situation), done)).CommitResponse.progress.CompletedCount);
    }

    [Fact]
    public void A_match_of_the_league_costs_one_ticket_and_counts_once()
    {
        Assert.True(KPIManager.IsInPVPTutorial());
        // Asked for first: the cut waits for the first thing that the server writes.
        var rival = Rival();
        CutOff(() => League.Start(rival, () => { }, () => { }));
        Do(done => League.Start(Rival(), done, () => { }));
        // One ticket for two starts, the first of which was cut off; the match also ends the
        // league's tutorial.
        Assert.Equal((User.MaxArenaTicket - 1, false), (Player.ArenaTicket, KPIManager.IsInPVPTutorial()));
        AgreesWithServer();

        Fight();
        CutOff(() => League.Commit(Match, Situation, _ => { }));
        Assert.Equal((true, false), (League.ExistsTransaction(), Stages.ExistsTransaction()));
        Fight();
        var won = Do<PvpTransactionService.TransactionCommitResult?>(done => League.Commit(Match, Situation, done))!;
        Assert.True(won.AfterUserPvpStatus.PvpPoint > won.BeforeUserPvpStatus.PvpPoint);
        // Asks the server itself, so the points are not just what the device worked out.
        Assert.Equal(won.AfterUserPvpStatus.PvpPoint, Device.Ask(new UserPvpAPIRequest()).userPvpStatus.PvpPoint);
        Assert.False(League.ExistsTransaction());
        AgreesWithServer();
    }

    /// <summary>
    /// Asks for the points and the rivals at each call, since both can change with a match.
    /// </summary>
    PvpTransactionService.TransactionStartRequest Rival() =>
        new(Get<UserTeamMembers>().FindByTeamNo(1), Device.Ask(new UserPvpAPIRequest()).userPvpStatus.PvpPoint, Device.Ask(new UserPvpRivalsAPIRequest()).rivals[0]);

    [Fact]
    public void What_was_given_up_never_comes_back()
    {
        Do(done => League.Start(Rival(), done, () => { }));
        // The device forgets the match even though the answer to the cancel is lost. The next
        // start is a new match and costs a second ticket, hence the two missing below.
        CutOff(() => League.Cancel(Match, () => { }));
        Assert.False(League.ExistsTransaction());
        Do(done => League.Start(Rival(), done, () => { }));
        Assert.Equal(User.MaxArenaTicket - 2, Player.ArenaTicket);

        // A match that the server has forgotten stays, but must not pass for the battle that comes after it.
        Fight();
        Alter("DELETE FROM LeagueMatch");
        // Null is the answer for a match that the server does not know. It is no error, and the
        // transaction stays on the device.
        Assert.Null(Do<PvpTransactionService.TransactionCommitResult?>(done => League.Commit(Match, Situation, done)));
        Assert.True(League.ExistsTransaction());
        // The tutorial battle puts its own situation in the place of the match's. A situation
        // exists afterwards, but the league must not take it for its own.
        Get<TutorialBattleTransactionService>().Start(UserTutorialStatuses.BattleStage.Type.Stage1);
        Assert.Equal((true, false), (Get<BattleSituations>().Exists(), League.ExistsTransaction()));
    }
}
