/*
 * Moves a server through several years and checks that events, shops, missions, notices and past
 * stories follow the calendar. MoveTo sets the clock and builds the world's texts into one folder
 * that is used again for each date; Visit also restarts the server on that folder and logs the
 * player in. The first test reads the built world directly, the others ask the server through
 * Device. What a player did in the past is written straight into the database with Alter and
 * Clear.
 */
using Tessin.World;

namespace Tessin.Server.Tests;

/// <summary>The same shop through the years. Its world is made again in each season.</summary>
public class SeasonTests : ServerTest
{
    readonly string folder = Directory.CreateTempSubdirectory("seasons").FullName;

    /// <summary>
    /// The base goes first, as its server may have been started on this folder; the folder is
    /// deleted last.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// A day without a time means midnight, so "2027-03-01" is the first moment of a season and
    /// "2027-02-28 23:59" the last minute of the one before.
    /// </summary>
    WorldFolder MoveTo(string day)
    {
        Now = DateTime.Parse(day);
        WorldBuilder.BuildTexts(folder);
        return new(folder);
    }

    /// <summary>
    /// The server is restarted after the build so that it runs on the new texts, and the login
    /// comes last because it needs the running server.
    /// </summary>
    void Visit(ApiAccount account, string day)
    {
        MoveTo(day);
        Restart(folder);
        Device.LogIn(account);
    }

    [Fact]
    public void Events_come_round_each_year()
    {
        // Each row gives the day, the open event, the quests whose shops are open, and the date of
        // the first notice. A shop outlasts its event: on 2027-06-01 event 202 has begun while the
        // shop of 204 is still open, and by 2027-07-01 that is closed.
        foreach (var (day, open, shops, notice) in new[]
        {
            ("2026-12-24", "203", "201 203", "2026.12.01"), ("2027-02-28 23:59", "203", "203", "2026.12.01"), ("2027-03-01", "204", "203 204", "2027.03.01"),
            ("2027-06-01", "202", "202 204", "2027.06.01"), ("2027-07-01", "202", "202", "2027.06.01"), ("2027-09-01", "201", "201 202", "2027.09.01"),
            ("2027-12-01", "203", "201 203", "2027.12.01"), ("2028-01-01", "203", "203", "2027.12.01"), ("2028-02-29", "203", "203", "2027.12.01"),
        })
        {
            var world = MoveTo(day);
            var events = world.Rows<Quest>().Where(quest => quest.CategoryType == Quests.Category.Type.Event).ToLookup(quest => quest.IsOpen(Now));
            // The day stands on both sides only so that a failure names its row. OfType drops
            // shops that have no quest.
            Assert.Equal((day, open, shops), (day, Ids(events[true]), Ids(world.Rows<ExchangeShop>().Where(shop => shop.IsOpen(Now)).Select(shop => shop.Quest).OfType<Quest>())));
            Assert.All(events[false], quest => Assert.True(Stories.IsPast(quest, Now) && quest.DisplayOrder < events[true].Single().DisplayOrder));
            // Nobody is asked for what is out of reach.
            var missions = world.Rows<MissionSetInfo>().Where(info => info.MissionSet.MissionCategoryType == MissionSet.Category.Event
                && info.MissionSet.StartDateTime <= Now && Now < info.MissionSet.EndDateTime);
            // The first three characters of the condition name the quest, as in 201003 for 201.
            // Missions of a second event would add another id and fail the comparison.
            Assert.Equal(open, string.Join(' ', missions.Select(info => info.Mission.ConditionalValue1![..3]).Distinct()));
            Assert.Equal(notice, world.Page("/web/notices")!.Split("<small>")[1][..10]);
            Assert.Single(world.Rows<HomeBanner>(), banner => banner.ActionValue2 == nameof(Quests.Category.Type.Event) && banner.OpenTime <= Now && Now < banner.CloseTime);
        }
    }

    /// <summary>Only who was there and read nothing has to wait for the next time.</summary>
    [Fact]
    public void Past_stories_stay_open_when_their_event_has_come_round()
    {
        var account = Device.SignUp("みお");
        foreach (var day in new[] { "2027-04-01", "2029-04-01" })
        {
            Visit(account, day);
            // The date joined decides which stories are open. Who joined on 2026-07-15, during
            // event 202, finds 201 and 203 open but not 202. Event 204 is running on both visits
            // and so is not among the past ones.
            foreach (var (joined, open) in new[] { ("2026-04-07", "201 202 203"), ("2026-07-15", "201 203"), ("2026-10-15", "202 203"),
                ("2026-12-24", "201 202"), ("2027-01-15", "201 202"), ("2027-03-05", "201 202 203") })
            {
                Alter($"UPDATE UserCharacter SET GotTime = '{joined} 10:00:00'");
                Assert.Equal((day, joined, open), (day, joined, Ids(Past().Where(past => past.IsReadAtLeastOneStory).Select(past => past.Quest))));
            }
        }
        // Without its battery a clock begins anew.
        Visit(account, "2020-01-01");
        Assert.NotEmpty(Past());

        Visit(account, "2029-04-01");
        // One finished stage of 203 is enough to open it, even for the joining date that kept it
        // closed above.
        Clear(203001, 0);
        Alter("UPDATE UserCharacter SET GotTime = '2026-12-24 10:00:00'");
        Assert.All(Past(), past => Assert.True(past.IsReadAtLeastOneStory));
    }

    [Fact]
    public void A_year_later_the_shop_is_full_the_missions_are_new_and_points_are_left()
    {
        var account = Device.SignUp("みお");
        Device.Download();
        Visit(account, "2027-11-30 22:00");
        // The player has 2000 points; the exchange below leaves 500, so the card costs 1500.
        Clear(201003, 2000);
        Alter("INSERT INTO Tally (Id, UserId, Kind, Detail, Since, Count) "
            + $"VALUES (90001, {Device.User.Id}, '{Mission.Kind.QuestStageClearedCount}', 201003, '2027-11-30 04:00:00', 5)");
        var (shop, card) = Shop();
        Device.Ask(new ExchangeShopsExchangeAPIRequest(shop.exchangeShop.Id, card.Id, 1, card.ExchangeMethodType, -1, -1, 2000));
        Assert.Equal((500, 1), (Shop().Answer.ownedPoint, Shop().Card.ExchangedCount));

        // What was earned on the last evening can still be fetched.
        Visit(account, "2027-12-01 09:00");
        Device.Ask(new MissionRewardReceivedAPIRequest([Harvest().Single().UserMissionResult]));
        Assert.Empty(Harvest());

        // When event 201 returns, the 500 points are still there, but the exchange count and the
        // mission progress start from 0.
        Visit(account, "2028-09-01");
        Assert.Equal((500, 0), (Shop().Answer.ownedPoint, Shop().Card.ExchangedCount));
        Assert.All(Harvest(), info =>
            Assert.Equal(("0", UserMissionResult.ResultStatus.NotCleared), (info.UserMissionProgress.CurrentValue, info.UserMissionResult.MissitionResultStatus)));
        // Assert.All passes on an empty list, so this proves that there were missions to check.
        Assert.NotEmpty(Harvest());

        (ExchangeShopsDefaultAPIFormat Answer, ExchangeShopItem Card) Shop()
        {
            var answer = Device.Ask(new ExchangeShopsQuestsAPIRequest(201));
            return (answer, answer.exchangeShopItems.Find(item => item.RewardKind == nameof(Rewards.Kind.Type.CharacterCard))!);
        }

        List<MissionSetInfo> Harvest() => Device.Ask(new MissionSetInfosAPIRequest()).missionSetInfos.FindAll(info => info.Mission.ConditionalValue1?.StartsWith("201") == true);
    }

    List<PastEventQuest> Past() => Device.Ask(new PastEventQuestsPackAPIRequest()).pastEventQuests;

    /// <summary>
    /// Quest and priority come from the stage number: 201003 gives quest 201 and priority 3.
    /// Device.User must already be the player meant.
    /// </summary>
    void Clear(long stage, long points) => Alter(
        $"INSERT INTO UserQuestStageProgress (Id, UserId, QuestId, Level, Priority, QuestStageId, StartedCount, CompletedCount, HighestQuestPoint, TotalQuestPoint)"
        + $" VALUES ({stage}, {Device.User.Id}, {stage / 1000}, 1, {stage % 1000}, {stage}, 1, 1, {points}, {points})");

    /// <summary>
    /// Sorted, so the expected strings list ids in ascending order; a repeated quest would show up
    /// twice.
    /// </summary>
    static string Ids(IEnumerable<Quest> quests) => string.Join(' ', quests.Select(quest => quest.Id).Order());
}
