/*
 * Plays the daily features through the game's own services against a test server, and compares
 * both sides with AgreesWithServer. Do runs a request and hands back what its callback received,
 * while Refused hands back the error text. Alter changes the server's rows directly, so a Download
 * follows where the device has to see them. Where a test moves Now, it calls Begin before the next
 * request.
 */
namespace Tessin.Server.Tests;

/// <summary>What brings the player back every day: bonuses, notices, missions, presents, jobs and shops.</summary>
public class DailyServicesTests : ServiceTest
{
    [Fact]
    public void Presents_and_mission_rewards_arrive()
    {
        var (box, missions) = (Get<PresentReceiveService>(), new MissionService());
        var presents = Do<List<UserPresent>>(done => box.Update(done));
        var taken = Do<UserPresentReceiveAPIFormat>(done => box.Receive([.. presents.Select(present => present.Id)], done, _ => { }));
        Assert.Equal(presents.Count, taken.results.Count);
        Assert.Equal(0, Get<UserPresents>().Count());
        AgreesWithServer();

        // Enhancing a card with one item is what clears a mission here, so that there is a reward
        // to receive.
        Do<UserCharacterCard>(done => Get<EnhancementService>().Enhancement(Get<UserCharacterCards>().FindAll()[0].Id, [Get<UserItems>().FindByItemId(10001).Get()], [1], done));
        var cleared = Do<MissionSetInfosAPIFormat>(missions.Update).missionSetInfos.ConvertAll(info => info.UserMissionResult).FindAll(result => result.IsMissionClearAndNotReceived);
        Assert.NotEmpty(cleared);
        Do(done => missions.ReceiveAll(cleared, (_, held) =>
        {
            Assert.DoesNotContain(held.missionSetInfos, info => info.UserMissionResult.IsMissionClearAndNotReceived);
            done();
        }));
        AgreesWithServer();
        // The same rewards asked for again are refused, and the refusal must leave device and
        // server alike.
        Assert.Contains("invalid_request", Refused(done => missions.ReceiveAll(cleared, (_, _) => done())));
        AgreesWithServer();
        Begin();
        Assert.True(missions.NeedUpdated());
    }

    [Fact]
    public void The_login_bonus_is_asked_for_once_an_hour_and_given_once_a_day()
    {
        var service = Get<LoginBonusReceiveService>();
        Assert.False(service.IsReceived());
        Assert.NotEmpty(Do<LoginBonusReceiveAPIFormat>(service.Receive).loginBonusInfos);
        Assert.True(service.IsReceived());
        // An hour later the device would ask again, but the day is the same, so the server answers
        // with an empty list.
        Now = Now.AddHours(1);
        Assert.False(service.IsReceived());
        Begin();
        Assert.Empty(Do<LoginBonusReceiveAPIFormat>(service.Receive).loginBonusInfos);
        AgreesWithServer();
    }

    [Fact]
    public void Notices_are_new_until_they_are_read()
    {
        var service = Get<NoticeService>();
        Assert.False(service.IsRead());
        Assert.True(Do<bool>(service.CheckNewNotices));
        service.MarkRead();
        Assert.Equal((true, false), (service.IsRead(), Do<bool>(service.CheckNewNotices)));
    }

    /// <summary>
    /// Half hours are those of the clock, not thirty minutes since the last question: 10:05 to
    /// 10:30 asks after twenty-five minutes, and 10:05 to 10:29 does not.
    /// </summary>
    [Theory]
    [InlineData("2026-03-05 10:05", "2026-03-05 10:29", false)]
    [InlineData("2026-03-05 10:05", "2026-03-05 10:30", true)]
    [InlineData("2026-03-05 10:35", "2026-03-05 10:59", false)]
    [InlineData("2026-03-05 10:35", "2026-03-05 11:00", true)]
    [InlineData("2026-03-31 23:40", "2026-04-15 10:10", true)]
    // The clock was set back.
    [InlineData("2026-04-05 10:05", "2026-03-05 10:05", true)]
    public void The_server_is_asked_for_notices_once_in_half_an_hour(string last, string now, bool asks)
    {
        ServerClock.Update(DateTime.Parse(now));
        Get<NoticesReadStatuses>().Save(new() { Status = "Read", LastInquiredTime = last + ":00" });
        var answered = false;
        Get<NoticeService>().CheckNewNotices(_ => answered = true);
        // An answer from the device arrives within the call itself; one from the server only comes
        // while Until waits.
        Assert.Equal(asks, !answered);
        Until(() => answered);
    }

    [Fact]
    public void Heroines_work_in_the_shop()
    {
        var service = new ShopService();
        var (heroine, shift) = (Get<UserCharacters>().FindAll()[0], Get<ShopJobShifts>().FindAll()[0]);
        Do(done => service.JobStart(1, heroine, shift, done));
        // She already works in space 1, so space 2 cannot have her until that job is stopped.
        Assert.Contains("invalid_request", Refused(done => service.JobStart(2, heroine, shift, done)));
        // The guide has moved on with the first start, on both sides.
        AgreesWithServer();
        Do(done => service.JobStop(1, done));
        Do(done => service.JobStart(1, heroine, shift, done));
        AgreesWithServer();
        for (var job = 0; job < 2; job++)
        {
            // Read anew each round. With job 0 nothing is taken off it below; with job 1 the price
            // is taken off once.
            var points = Player.FriendPoint;
            var cheer = Get<ShopJobSupportItems>().FindAll()[0];
            Do(done => service.JobSupport(1, cheer, done));
            // The first job's is a present.
            Assert.Equal(points - job * cheer.FriendPoint, Player.FriendPoint);
            // The job is over as soon as exactly its minutes have passed.
            Now = Now.AddMinutes(shift.RequiredMinutes);
            Begin();
            Assert.Single(Do<ShopJobFinishAPIFormat>(service.JobFinish).userCharacters);
            AgreesWithServer();
            if (job == 0) Do(done => service.JobStart(1, heroine, shift, done));
        }
    }

    [Fact]
    public void Another_players_jobs_marks_and_draws_go_with_her()
    {
        SignUp("べつ");
        Do(done => new ShopService().JobStart(1, Get<UserCharacters>().FindAll()[0], Get<ShopJobShifts>().FindAll()[0], done));
        // There must be marks, a job and an unheard draw to lose, or the zeros at the end would
        // prove nothing.
        Assert.NotEqual(0, Get<NewCharacters>().Count());
        Get<UnheardDraws>().Save(new());
        Do(done => Get<AccountService>().TakeOver(Account.username!, Account.password!, done, error => Assert.Fail($"{error}")));
        Do(done => Get<DataDownloadService>().ProcessDownload(GameManager.Instance, done));
        Assert.Equal((0, 0, false), (Get<UserShopJobSpaces>().Count(), Get<NewCharacters>().Count(), Get<GachaService>().ExistsUnheard()));
    }

    [Fact]
    public void A_first_download_that_was_cut_off_is_made_up_for()
    {
        Alter($"INSERT INTO UserCharacterPart (Id, UserId, CharacterPartId, GotTime) VALUES (90001, {Player.Id}, {Get<CharacterParts>().FindAll()[0].Id}, '2026-04-07 10:00:00')");
        // Without the local table the device is where a broken-off first download leaves it, while
        // the server holds one row.
        Get<UserCharacterParts>().DropTable();
        Download();
        Assert.Equal(1, Get<UserCharacterParts>().Count());
    }

    [Fact]
    public void After_a_clock_that_stood_ahead_strength_returns_heroines_come_home_and_no_mission_is_done_before_its_day()
    {
        var service = new ShopService();
        var (heroine, shift) = (Get<UserCharacters>().FindAll()[0], Get<ShopJobShifts>().FindAll()[0]);
        // The job, the enhancement and the loss of strength all happen thirty days ahead, so their
        // times lie in the future once the clock goes back.
        Now = Now.AddDays(30);
        Begin();
        Do(done => service.JobStart(1, heroine, shift, done));
        Do<UserCharacterCard>(done => Get<EnhancementService>().Enhancement(Get<UserCharacterCards>().FindAll()[0].Id, [Get<UserItems>().FindByItemId(10001).Get()], [1], done));
        Alter("UPDATE Player SET Stamina = 3");
        Now = Now.AddDays(-30);
        // Begin runs at the earlier time before any minutes pass, because the strength expected
        // below is counted from this moment.
        Begin();
        Now = Now.AddMinutes(shift.RequiredMinutes);
        Begin();
        // Whole points only, up to the rank's limit. If a shift took 60 minutes and a point 300
        // seconds, 3 + 3600 / 300 would give 15.
        Assert.Equal(Math.Min(Player.CurrentRank.MaxStamina, 3 + shift.RequiredMinutes * 60 / Player.OneStaminaRecoverySeconds), Player.Stamina);
        Assert.DoesNotContain(Do<MissionSetInfosAPIFormat>(new MissionService().Update).missionSetInfos,
            info => info.MissionSet.MissionCategoryType == MissionSet.Category.Daily && info.UserMissionResult!.IsMissionClearAndNotReceived);
        Assert.Single(Do<ShopJobFinishAPIFormat>(service.JobFinish).userCharacters);
    }

    [Fact]
    public void Offers_end_and_run_out()
    {
        var service = Get<ExchangeShopService>();
        var shop = Do<ExchangeShopsDefaultAPIFormat>(service.GetDefault);
        var item = shop.exchangeShopItems.Find(item => item.ExchangeMethodType == ExchangeShopItems.ExchangeMethod.Type.Gold)!;
        var gold = Player.Gold;
        // Player.Gold is read at each call, so the request carries what the device shows then.
        // Success calls done, and an ended offer calls over.
        void Buy(long count, Action done, Action<bool> over) =>
            service.Exchange(_ => done(), over, shop.exchangeShop.Id, item.Id, count, item.ExchangeMethodType, Player.Gold, -1, -1);
        // Missions count as fresh from here, so that NeedUpdated below shows the effect of the
        // purchase.
        new MissionService().MarkUpdate();
        Do(done => Buy(1, done, _ => { }));
        Assert.Equal(gold - item.Price, Player.Gold);
        Assert.True(new MissionService().NeedUpdated());
        Assert.Contains("invalid_request", Refused(done => Buy(1_000_000, done, _ => { })));
        AgreesWithServer();

        // The closing time itself is already too late.
        Now = item.CloseTime;
        Begin();
        var told = false;
        Assert.Equal("エラー: 購入期限が過ぎています。", Refused(done => Buy(1, done, over => told = over)));
        Assert.True(told);
        AgreesWithServer();
    }

    [Fact]
    public void Strength_is_bought_back()
    {
        // All coins are free ones, so 1000 less both prices is exactly what AnyCoin must show.
        Alter("UPDATE Player SET Stamina = 0, ArenaTicket = 0, FreeCoin = 1000, Coin = 0");
        Download();
        var (price, tickets) = (Get<SystemConfigurations>().LoadOrException().RecoverStaminaCoin, Get<SystemConfigurations>().LoadOrException().RecoverArenaTicketCoin);
        Do<User>(new UserStaminaRecoveryService().RecoveryUseCoin);
        Do<User>(new UserArenaTicketRecoveryService().RecoveryUseCoin);
        Assert.Equal((Player.CurrentRank.MaxStamina, User.MaxArenaTicket, 1000 - price - tickets), (Player.Stamina, Player.ArenaTicket, Player.Wallet.AnyCoin));
        // Nothing is missing any more.
        Assert.Contains("invalid_request", Refused(done => new UserStaminaRecoveryService().RecoveryUseCoin(_ => done())));
        Alter("UPDATE Player SET Stamina = 0");
        Download();
        Do<User>(done => new UserStaminaRecoveryService().RecoveryUseItem([Get<UserItems>().FindByItemId(50001).Get()], [1], done));
        AgreesWithServer();
    }
}
