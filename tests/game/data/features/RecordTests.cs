/*
 * Tests records that arrive packed or are kept as a file: draws and their deals, missions,
 * supporters, a battle in progress and the teams of ranked players. Received sends an object
 * through Packer and back, so that the computed properties are tried on a record that was read and
 * not on one a constructor prepared. Answer turns a load with a callback into a plain result by
 * stepping the loop until the callback has come.
 */
namespace Tessin.Tests;

/// <summary>Records that come with the server's answers and lie in no table.</summary>
public class RecordTests : RowTest
{
    static T Received<T>(object sent) => Packer.Unpack<T>(Packer.Pack(sent, plainLists: true))!;

    /// <summary>
    /// With step 2 completed a step-up draw is at step 3, which has the deals 3 and 4. A draw of
    /// another kind offers deal 1, whatever step is recorded.
    /// </summary>
    [Theory]
    [InlineData("StepUp", 2, new long[] { 3, 4 })]
    [InlineData("normal", 2, new long[] { 1 })]
    public void A_step_up_draw_offers_the_deals_of_its_next_step(string kind, int completed, long[] deals)
    {
        var draw = new GachaRelatedInfo
        {
            gachaInfo = new() { gachaKind = kind },
            currentUserInfo = new() { gachaStep = completed },
            gachaDealInfos = [new() { id = 1, gachaStep = 1 }, new() { id = 2, gachaStep = 2 }, new() { id = 3, gachaStep = 3 }, new() { id = 4, gachaStep = 3 }],
        };
        Assert.Equal(deals, Received<GachaRelatedInfo>(draw).CurrentGachaDealInfos.Map(deal => deal.id));
    }

    [Fact]
    public void A_deal_names_its_payment()
    {
        Assert.Equal("有償想聖石", new GachaDealInfo { paymentKind = "paidcoin" }.PaymentKindName);
        // The unknown kind is reported only when it is read, not when the record is made.
        Assert.Equal("unknown payment kind. Shells", Assert.Throws<InvalidOperationException>(() => new GachaDealInfo { paymentKind = "Shells" }.PaymentKind).Message);
    }

    [Fact]
    public void A_mission_not_begun_is_not_cleared()
    {
        var info = Received<MissionSetInfo>(new MissionSetInfo { Mission = new() { Id = 4, MissionKind = "gachadrawncount" } });
        Assert.Equal((4, Mission.Kind.GachaDrawnCount), (info.Mission.Id, info.Mission.MissionKindType));
        // The server sent no result for this mission. The property supplies one that is not
        // cleared and keeps it, so asking twice gives the same object.
        Assert.Equal(UserMissionResult.ResultStatus.NotCleared, info.UserMissionResult.MissitionResultStatus);
        Assert.Same(info.UserMissionResult, info.UserMissionResult);
    }

    [Theory]
    [InlineData("Friend", 4)]
    [InlineData("follower", 2)]
    public void A_supporter_earns_points_by_relationship(string relationship, int points)
    {
        // The four amounts differ, so a mixed-up relationship would show in the points. Upper and
        // lower case in the name make no difference.
        new SystemConfigurations().Save(new() { FriendPointCaseFriend = 4, FriendPointCaseFollow = 3, FriendPointCaseFollower = 2, FriendPointCaseOther = 1 });
        Assert.Equal(points, new OtherUser { Relationship = relationship }.RelationshipPoint);
    }

    [Fact]
    public void A_battle_in_progress_comes_back_with_its_start()
    {
        var transactions = new PublishedQuestStageTransactions();
        var stage = new QuestStage { Id = 3, Title = "海辺" };
        List<UserTeamMember> team = [new() { Id = 1 }, new() { Id = 2 }];
        transactions.Save(new()
        {
            Id = 8, ExpiryTime = Day, Waves = [new() { WaveNo = 1 }],
            StartRequest = new(stage, team, Option.Some(new OtherUser { Id = 5, SignedData = "proof" }), Option.Some(Users.Relationship.Type.Follow)),
        });
        Engine.Loop.End();

        var saved = transactions.Load().Get();
        // The battle is expired from the expiry moment itself, not only after it.
        Assert.Equal((true, false), (saved.IsExpired(Day), saved.IsExpired(Day.AddSeconds(-1))));
        var start = saved.StartRequest!;
        // The helper is the last member of the team, here number 2.
        Assert.Equal(("海辺", "proof", Users.Relationship.Type.Follow, 2), (start.QuestStage.Title, start.OtherUser.Get().SignedData, start.Relationship.Get(), start.HelperMember.Get().Id));

        // The team is the same as before, but without another player its last member is no helper.
        start = new(stage, team, new None<OtherUser>(), new None<Users.Relationship.Type>());
        Assert.False(start.OtherUser.IsDefined || start.Relationship.IsDefined || start.HelperMember.IsDefined);
    }

    /// <summary>Other players' teams arrive packed; a worker opens them when a screen asks.</summary>
    [Fact]
    public void A_ranked_players_team_is_opened_once()
    {
        var helper = new UserTeamMember { Id = 9 };
        // The teams are packed in layers: the helper as bytes in the player, and the player as
        // bytes in the entry. Opening the entry leaves the helper packed until it is asked for.
        var player = new OtherRankingUser { Nickname = "花", HelperTeamMember = Packer.Pack(helper, plainLists: true) };
        var entry = Received<UserQuestStageCompleteRanking>(new UserQuestStageCompleteRanking { OtherUserTeam = Packer.Pack(player, plainLists: true) });

        var opened = Answer<OtherRankingUser>(entry.LoadOtherRankingUser)!;
        Assert.Equal("花", opened.Nickname);
        Assert.Equal(9, Answer<UserTeamMember>(opened.LoadHelperUserTeamMember)!.Id);
        entry.LoadOtherRankingUser(again => opened = again);
        // Later requests must hand out the object opened first, so the bytes aren't unpacked again
        // for each screen.
        Assert.Same(opened, Answer<OtherRankingUser>(entry.LoadOtherRankingUser));

        Assert.Null(Answer<UserTeamMember>(new OtherRankingUser { HelperTeamMember = [] }.LoadHelperUserTeamMember));
        // Bytes that can't be read must still lead to a call with null; a screen that waits for
        // the callback would otherwise wait for ever.
        Assert.Null(Answer<OtherRankingUser>(new UserQuestStageCompleteRanking { OtherUserTeam = [0xC1] }.LoadOtherRankingUser));
    }

    static T? Answer<T>(Action<Action<T?>> load) where T : class
    {
        // The flag is needed beside the answer because null is a valid answer and couldn't be told
        // from none yet.
        var (answered, answer) = (false, default(T));
        load(given => (answered, answer) = (true, given));
        StepUntil(() => answered);
        return answer;
    }
}
