namespace Tessin.Server;

/// <summary>What a player gets for coming back every day.</summary>
static class Stamps
{
    const string kind = "LoginBonus";
    const int dailyFriendPoint = 10, campaignDays = 30;

    public static void Map(Routes routes) => routes.Post("/users/@me/login_bonuses/receive", call =>
    {
        var infos = call.Master.All<LoginBonus>().Where(bonus => bonus.OpenTime <= call.Now && call.Now < bonus.CloseTime)
            .Select(bonus => Stamp(call, bonus)).OfType<LoginBonusReceiveAPIFormat.LoginBonusInfo>().ToList();
        if (infos.Count > 0) Tallies.Note(call, Mission.Kind.LifetimeLoggedInCount);
        return new LoginBonusReceiveAPIFormat { user = call.User, loginBonusInfos = infos };
    });

    /// <summary>Null when the day's stamp is there already, or the card is full or out of date for good.</summary>
    static LoginBonusReceiveAPIFormat.LoginBonusInfo? Stamp(PlayerCall call, LoginBonus bonus)
    {
        var days = call.Master.All<LoginBonusReward>().Where(reward => reward.LoginBonusId == bonus.Id).OrderBy(reward => reward.ProgressNo).ToList();
        var (today, stamped) = (Tallies.Today(call, kind, bonus.Id), (int)Tallies.Total(call, kind, bonus.Id));
        var isDaily = bonus.KindType == LoginBonuses.Kind.Type.Daily;
        if (!isDaily)
        {
            // Each player has a month from the first stamp, whenever that is.
            bonus = Master.Copy(bonus);
            bonus.OpenTime = Tallies.Begin(call, kind, bonus.Id);
            if (bonus.OpenTime.AddDays(campaignDays) is var end && end < bonus.CloseTime) bonus.CloseTime = end;
        }
        if (today.Count > 0 || !isDaily && (stamped >= days.Count || call.Now >= bonus.CloseTime)) return null;
        today.Add(call);

        var (now, friendPoint) = (stamped % days.Count, isDaily ? dailyFriendPoint : 0);
        call.Player.FriendPoint += friendPoint;
        return new()
        {
            loginBonus = bonus,
            userLoginBonusProgress = new() { Id = bonus.Id, UnlockStartTime = bonus.OpenTime, UnlockEndTime = bonus.CloseTime },
            loginBonusRewards = [.. days.Select((master, day) =>
            {
                var reward = Master.Copy(master);
                reward.ReceivedStatus = (day < now ? LoginBonusRewords.ReceivedStatus.Type.Received
                    : day == now ? LoginBonusRewords.ReceivedStatus.Type.Receiving : LoginBonusRewords.ReceivedStatus.Type.NotReceived).ToString();
                return reward;
            })],
            userPresent = Presents.Put(call, call.Player, days[now].Content, $"「{bonus.Name}」{now + 1}日目の贈りものです。"),
            friendPoint = friendPoint,
        };
    }
}
