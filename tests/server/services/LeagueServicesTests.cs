/*
 * Follows a league season with PVPService, from the first request through a match and the closing
 * time to the rewards, and reads the ranking with PvpRankingService. The season has to be fetched
 * with GetUserPVP before anything is known about it, and again after it has closed or Begin has
 * run. The popup test hands OpenRewardPopup a made-up result and looks at the windows it opens.
 */
using Engine;

namespace Tessin.Server.Tests;

public class LeagueServicesTests : ServiceTest
{
    [Fact]
    public void A_season_is_known_for_the_hour_and_rewarded_when_it_is_over()
    {
        var service = new PVPService();
        // Before the first request there is no season at all, and the closing time is
        // DateTime.MinValue instead of an error.
        Assert.Equal((false, false, false, DateTime.MinValue), (service.IsReceived(), service.IsDefined(), service.IsClosed(), service.GetCloseTime()));
        Do(service.GetUserPVP);
        Assert.Equal((true, true, false, false), (service.IsReceived(), service.IsDefined(), service.IsClosed(), service.CanReceiveRewards()));
        Assert.Contains("invalid_request", Refused(done => service.ReceiveRewards(_ => done())));

        var rival = Do<List<RivalUser>>(service.GetRivals)[0];
        Do(done => Get<PvpTransactionService>().Start(new(Get<UserTeamMembers>().FindByTeamNo(1), 0, rival), done, () => { }));
        // Reports the result straight to the server, without the service's own commit. The match
        // must have been started first, since its Id comes from the published transaction.
        Device.Ask(new PvpTransactionCommitAPIRequest(Get<PublishedPvpTransactions>().LoadOrException().Id, 5000, 30));
        // One second past the end is enough to close the season, and what was fetched before no
        // longer counts as received.
        Now = service.GetCloseTime().AddSeconds(1);
        Assert.Equal((true, false), (service.IsClosed(), service.IsReceived()));

        Begin();
        Do(service.GetUserPVP);
        Assert.True(service.CanReceiveRewards());
        Assert.NotEqual(0, Do<PvpRewardReceivedAPIFormat>(service.ReceiveRewards).rankingOrder);
        Assert.Equal((false, true), (service.CanReceiveRewards(), Get<PresentReceiveService>().IsReserved()));
    }

    [Fact]
    public void Rewards_that_another_device_has_received_wait_no_longer()
    {
        var service = new PVPService();
        // The device believes that a reward is waiting, but the server knows of none. Its answer
        // has to win, or the player would be led to ask for something that is refused.
        ApplicationMemoryStorageManager.Instance.Save(Keys.PVP.CAN_RECEIVE_REWARD, true);
        Do(service.GetUserPVP);
        Assert.False(service.CanReceiveRewards());
        Begin();
        Assert.False(service.IsReceived());
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void Promotions_are_told_and_the_first_ones_rewarded_where_the_player_still_is(bool isLedAway, bool isFirst)
    {
        var told = false;
        var result = new PvpTransactionService.TransactionCommitResult(isFirst ? [new() { RewardKind = "FreeCoin", RewardCount = 5 }] : [], new() { PvpClassRank = 2 }, new() { PvpClassRank = 3 });
        new PVPService().OpenRewardPopup(result, RewardPopupWindow.Template, () => told = true);
        var news = SceneObject.FindFirst<SimplePopupWindow>()!;
        Assert.Contains("クラス2　→　<color=#FF0000FF>クラス3</color>", news.description.Text);
        // Loading another scene destroys the window without anybody pressing OK. Then neither the
        // rewards may follow nor the callback run.
        if (isLedAway) Scenes.Load("Title");
        else news.OnOk();
        Until(() => news.IsDestroyed);
        // The rewards window opens only for a first promotion and only after OK. The list is empty
        // when the class was reached before.
        Assert.Equal(isFirst && !isLedAway, SceneObject.FindFirst<RewardPopupWindow>() is { } rewards && rewards.title.Text == "初昇格報酬");
        SceneObject.FindFirst<RewardPopupWindow>()?.OnOk();
        Until(() => Popup.CountWindows() == 0);
        Assert.Equal(!isLedAway, told);
    }

    [Fact]
    public void The_ranking_is_read_page_by_page_and_once()
    {
        Do(new PVPService().GetUserPVP);
        var service = new PvpRankingService();
        service.SetUp(1, 1000);
        var places = new List<int>();
        while (Do<List<PvpRankingUser>?>(service.Next) is { } page) places.AddRange(page.Select(user => user.PvpRankingOrder));
        // Comparing with 1, 2, 3 and so on up to MaxRankingOrder finds gaps, repeated places and
        // pages in the wrong order alike.
        Assert.Equal(Enumerable.Range(1, service.MaxRankingOrder), places);
        Assert.True(service.NextNotFound);

        service.SetUp(1, 1000);
        // With the server gone, a first page for the same range can come only from what was kept.
        Server.Dispose();
        Assert.NotEmpty(Do<List<PvpRankingUser>?>(service.Next)!);
    }
}
