/*
 * Checks that stamina and arena tickets recover by the clock between two answers of the server.
 * The tests replace the clock with a field they move themselves, hand a user to Renew, start the
 * timer and then let time pass. Dispose puts the real clock back, as it is shared by all tests.
 */
using Engine;

namespace Tessin.Tests;

public class UserDataManagerTests : CoreTest
{
    DateTime now = new(2017, 5, 1, 3, 0, 0);

    static UserDataManager Player => UserDataManager.Instance;

    public UserDataManagerTests()
    {
        Clock.Utc = () => now;
        ApplicationComponentManager.Get<PlayerRanks>().Replace([new PlayerRank { Id = 1, Rank = 1, MaxStamina = 50 }]);
    }

    public override void Dispose()
    {
        Clock.Utc = () => DateTime.UtcNow;
        base.Dispose();
    }

    static User User(int stamina = 47) => new()
    {
        Id = 8, Rank = 1, Stamina = stamina, StaminaRecoverySeconds = 700, OneStaminaRecoverySeconds = 300,
        ArenaTicket = 1, ArenaTicketRecoverySeconds = 5000, OneArenaTicketRecoverySeconds = 3600,
    };

    /// <summary>
    /// Moves the clock in one jump; the 0.6 seconds of loop only give the timer frames in which to
    /// notice it.
    /// </summary>
    void Pass(int seconds)
    {
        now += TimeSpan.FromSeconds(seconds);
        Run(0.6f);
    }

    [Fact]
    public void Stamina_and_tickets_come_back_by_the_servers_times()
    {
        var answer = User();
        Player.Renew(answer);
        Player.StartTimerRecovery();
        // 700 seconds for 3 points of 300 means the first is due after 100. At exactly 100 nothing
        // has changed yet; at 101 there are 48 points and 700 - 101 = 599 seconds left. The rest
        // is renewed only when a point comes.
        foreach (var (seconds, stamina, rest) in ((int, int, long)[])[(100, 47, 700), (1, 48, 599), (299, 48, 599), (1, 49, 299), (300, 50, 0)])
        {
            Pass(seconds);
            Assert.Equal((stamina, rest), (Player.CurrentUser.Stamina, Player.CurrentUser.StaminaRecoverySeconds));
        }
        Assert.Equal((47, 1), (answer.Stamina, Player.CurrentUser.ArenaTicket));
        Assert.False(Player.AllStaminaRecoverySeconds.IsDefined);
        Pass(1000);
        // 1701 seconds have passed in all: 5000 - 1701 = 3299, which is less than one ticket's
        // 3600, so the second ticket is there.
        Assert.Equal((2, 3299), (Player.CurrentUser.ArenaTicket, Player.AllArenaTicketRecoverySeconds.Get()));
    }

    [Theory]
    [InlineData(47, 2000, 50, 0)]
    [InlineData(60, 2000, 60, 700)]
    public void A_long_absence_fills_up_and_what_is_above_the_maximum_stays(int before, int seconds, int after, long rest)
    {
        Player.Renew(User(before));
        Player.StartTimerRecovery();
        Pass(seconds);
        Assert.Equal((after, rest), (Player.CurrentUser.Stamina, Player.CurrentUser.StaminaRecoverySeconds));
    }
}
