/*
 * Checks the help that beginners get in battles and shop jobs, where it ends, and what happens to
 * shifts in odd states. The constructor signs up a player and fills the device's tables before
 * each test, as xUnit makes a new object for each. Battle and Victory build the requests that open
 * and win the same stage. The shop tests start, cheer and finish jobs on space 1, and judge by the
 * friend points and the spaces that come back.
 */
namespace Tessin.Server.Tests;

/// <summary>What the guides give for nothing, and no longer than they last.</summary>
public class GuideTests : ServerTest
{
    const long story = 1001, stage = 1002;

    public GuideTests()
    {
        Device.SignUp("みお");
        Device.Download();
    }

    /// <summary>With the team's empty frames.</summary>
    QuestStageTransactionStartAPIRequest Battle() =>
        new(Master.Get<QuestStage>(stage).Stamina, stage, Device.All<UserTeamMember>().FindAll(member => member.TeamNo == 1), false, new None<Users.Relationship.Type>());

    /// <summary>
    /// Reports a win without a helper's signed data, with a damage of 1000 and 10 turns.
    /// </summary>
    static QuestStageTransactionCommitAPIRequest Victory(QuestStageTransactionStartAPIFormat battle) => new(battle.transaction.Id, new None<string>(), 1000, 10);

    [Fact]
    public void A_tired_player_is_led_to_her_first_victory()
    {
        Device.Ask(new QuestStageStoryReadAPIRequest(story));
        // Without stamina the battle can start only because the guide allows it.
        Alter("UPDATE Player SET Stamina = 0");
        var lost = Device.Ask(Battle());
        Device.Ask(new QuestStageTransactionAbandonAPIRequest(lost.transaction.Id));
        // Giving up does not end the guide: the second start is free of stamina too.
        var won = Device.Ask(Battle());
        // Perhaps another device still fights the first one.
        Assert.Equal(Refusal.NotFound, Device.Refused(Victory(lost)));
        Device.Ask(Victory(won));
        // Empties the stamina once more, so that the refusal below can only come from the victory.
        Alter("UPDATE Player SET Stamina = 0");
        Assert.Equal(Refusal.Invalid, Device.Refused(Battle()));
    }

    [Fact]
    public void The_first_job_is_cheered_on()
    {
        var shop = Device.Ask(new ShopDownloadAPIRequest());
        var (heroine, cheer, points) = (Device.All<UserCharacter>()[0], shop.shopJobSupportItems[0], Device.User.FriendPoint);
        // The first job's cheer costs 0 and the second job's its full price. The balance from
        // before both jobs therefore serves in both rounds.
        foreach (var paid in new[] { 0, cheer.FriendPoint })
        {
            Device.Ask(new ShopJobStartAPIRequest(1, heroine, shop.shopJobShifts[0]));
            Device.Ask(new ShopJobSupportAPIRequest(1, cheer, points));
            Assert.Equal(points - paid, Device.User.FriendPoint);
            // The clock has not moved, so the cheer alone must have ended the shift.
            Assert.Single(Device.Ask(new ShopJobFinishAPIRequest()).userShopJobSpaces);
        }
    }

    [Fact]
    public void A_cheer_that_comes_after_the_shift_costs_nothing()
    {
        var shop = Device.Ask(new ShopDownloadAPIRequest());
        var (heroine, shift, cheer, points) = (Device.All<UserCharacter>()[0], shop.shopJobShifts[0], shop.shopJobSupportItems[0], Device.User.FriendPoint);
        // The first job's cheers are a present anyway.
        for (var job = 0; job < 2; job++)
        {
            Device.Ask(new ShopJobStartAPIRequest(1, heroine, shift));
            // Stops exactly at the shift's end, which already counts as over.
            Now = Now.AddMinutes(shift.RequiredMinutes);
            Device.Ask(new ShopJobSupportAPIRequest(1, cheer, points));
            Assert.Single(Device.Ask(new ShopJobFinishAPIRequest()).userShopJobSpaces);
        }
        Assert.Equal(points, Device.User.FriendPoint);
    }

    [Fact]
    public void A_shift_that_the_world_no_longer_knows_is_over()
    {
        // The same request is used again at the end, to show that the space can be taken anew.
        var start = new ShopJobStartAPIRequest(1, Device.All<UserCharacter>()[0], Device.Ask(new ShopDownloadAPIRequest()).shopJobShifts[0]);
        Device.Ask(start);
        // Shift 99 is not among the world's shifts, so no end can be reckoned for the job.
        Alter("UPDATE UserShopJobSpace SET ShopJobShiftId = 99 WHERE SpaceNo = 1");
        // The clock was set back besides.
        Now = Now.AddDays(-1);
        // A UserCharacterId of 0 marks a free space.
        Assert.All(Device.Ask(new ShopDownloadAPIRequest()).userShopJobSpaces, space => Assert.Equal(0, space.UserCharacterId));
        Device.Ask(start);
    }
}
