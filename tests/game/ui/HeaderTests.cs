/*
 * Checks that the header shows stamina, arena tickets, coins and rank progress as soon as a
 * renewed user arrives. The constructor sets up three ranks, whose experience limits and stamina
 * maximums the expected texts rest on. Player builds a user with defaults, and each test changes
 * only the values it is about.
 */
namespace Tessin.Tests;

public class HeaderTests : ScreenTest
{
    static OverlayHeaderUIController Header => Overlay.HeaderUI;

    public HeaderTests()
    {
        ApplicationComponentManager.Get<PlayerRanks>()
            .Replace([new() { Id = 1, Rank = 1, Exp = 0, MaxStamina = 120 }, new() { Id = 2, Rank = 2, Exp = 100, MaxStamina = 130 }, new() { Id = 3, Rank = 3, Exp = 300, MaxStamina = 140 }]);
        Overlay.Layout.SetByScene(Screens.Home);
    }

    /// <summary>
    /// Three tickets are the full number, and each missing one adds 3600 s: two tickets give
    /// 01:00:00, three give no wait. The 3725 s for stamina read 01:02:05, and the coins add up to
    /// 30 + 1250 = 1280.
    /// </summary>
    static User Player(int rank = 1, long exp = 0, int stamina = 45, int tickets = 2, long untilFull = 3725) => new()
    {
        Id = 1, Rank = rank, Exp = exp, Stamina = stamina, StaminaRecoverySeconds = untilFull, OneStaminaRecoverySeconds = 300,
        ArenaTicket = tickets, ArenaTicketRecoverySeconds = (3 - tickets) * 3600, OneArenaTicketRecoverySeconds = 3600, Wallet = new() { Coin = 30, FreeCoin = 1250 },
    };

    [Fact]
    public void What_an_answer_brings_shows_at_once()
    {
        UserDataManager.Instance.Renew(Player());
        Assert.Equal((" 45/120", "01:02:05", true), (Header.staminaText.Text, Header.staminaCountDownText.Text, Header.staminaCountDown.Active));
        Assert.Equal((2, "01:00:00", "1280"), (Header.ticketImages.Count(i => i.Enabled), Header.ticketCountDownText.Text, Header.coinCountText.Text));

        // The maximum alone changes, too, and time goes on.
        UserDataManager.Instance.Renew(Player(rank: 2, exp: 150, untilFull: 90000));
        // 90000 s are 25 hours; the text leaves out the whole day and shows one hour.
        Assert.Equal((" 45/130", "01:00:00"), (Header.staminaText.Text, Header.staminaCountDownText.Text));
        // Stamina 120 of 120 and three tickets are both full, so both countdowns go.
        UserDataManager.Instance.Renew(Player(stamina: 120, tickets: 3));
        Assert.Equal((false, false, 3), (Header.staminaCountDown.Active, Header.ticketCountDown.Active, Header.ticketImages.Count(i => i.Enabled)));
    }

    [Theory]
    [InlineData(1, 50, 0.25f, 0, "あと50")]
    [InlineData(2, 100, 0, 281, "あと200")]
    [InlineData(3, 300, 0.5f, 79, "あと0")]
    [InlineData(3, 420, 0.5f, 79, "あと0")]
    public void The_dial_points_to_the_way_gone_to_the_next_rank(int rank, long exp, float fill, float angle, string rest)
    {
        // The full dial is a fill of 0.5, and its hand goes from 281 through 0 to 79 degrees. Rank
        // 1 with 50 of 100 is half way: fill 0.25, angle 0. Rank 3 is the last, so it stays full
        // with 0 to go, however much experience there is.
        UserDataManager.Instance.Renew(Player(rank, exp));
        Assert.Equal(($"{rank}", fill, rest), (Header.rankText.Text, Header.rankGaugeImage.FillAmount, Header.nextExpText.Text));
        Assert.Equal(angle, Header.rankGaugePonter.LocalEuler.Z, 0.1f);
    }

    [Fact]
    public void The_store_opens_once_and_shows_what_it_brought()
    {
        UserDataManager.Instance.Renew(Player());
        // Stands in for the store and keeps each callback; Single below fails if the second tap
        // opened it again.
        List<Action<bool>> opened = [];
        CoinStore.Open = opened.Add;
        Header.OnTapPurchaseButton();
        Header.OnTapPurchaseButton();
        // The wallet has to change before the callback, since that is when the header reads it:
        // 130 + 1250 = 1380.
        UserDataManager.Instance.CurrentUser.Wallet.Coin += 100;
        opened.Single()(true);
        Assert.Equal(("1380", false), (Header.coinCountText.Text, Header.IsOpenedPaymentWindow));
    }
}
