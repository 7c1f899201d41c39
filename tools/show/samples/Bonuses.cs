/*
 * Builds the login bonus list as a server would answer it, from the sample world's files instead
 * of the player's database. Statuses are set on the loaded rows in memory, then each bonus is
 * joined with its rewards.
 */
namespace Tessin.Show;

static partial class Samples
{
    /// <summary>The third day of each campaign. A heroine brings the first; 「つぎへ」 leads to the others.</summary>
    static void LoginBonus()
    {
        var world = new WorldFolder(KeptPlayer.World);
        var (bonuses, rewards) = (world.Rows<LoginBonus>(), world.Rows<LoginBonusReward>());
        foreach (var bonus in bonuses) bonus.DisplayOrder = bonus.KindType == LoginBonuses.Kind.Type.Daily ? 1 : 0;
        // Days 1 and 2 count as received, 3 is today's, and 4 onwards are still to come.
        foreach (var reward in rewards) reward.ReceivedStatus = reward.ProgressNo switch { < 3 => "Received", 3 => "Receiving", _ => "NotReceived" };
        Offer(Keys.LoginBonus.INFOS, bonuses.Select(bonus =>
        {
            var days = rewards.FindAll(reward => reward.LoginBonusId == bonus.Id);
            // Each bonus needs a reward for day 3, since today's present is read from it below.
            var today = days.Find(reward => reward.IsReceiving)!;
            return new LoginBonusReceiveAPIFormat.LoginBonusInfo
            {
                loginBonus = bonus,
                loginBonusRewards = days,
                userPresent = new() { Name = ApplicationComponentManager.Get<RewardService>().GetRewardText(today.RewardKindType, today.RewardId), RewardCount = today.RewardCount },
                friendPoint = 10,
            };
        }).ToList());
    }
}
