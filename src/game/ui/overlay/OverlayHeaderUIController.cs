/*
 * Copies the current user's figures into the header's labels, gauge and ticket images, both at a
 * fixed interval and whenever the player data is renewed. OnEnable starts the repeating refresh
 * and listens to Renewed, and OnDisable stops listening. Both ways end in UpdateDisplay, which
 * hands the values to the Apply methods. Stamina, tickets, rank and experience are remembered in
 * the lastUpdate fields, so a refresh writes them only after a change. Build has to fill the
 * fields before any of this runs.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The player's state over most screens: rank, stamina, battle tickets and stones, and the device's clock and battery.</summary>
public sealed class OverlayHeaderUIController : VeskaBehaviour
{
    internal Label staminaText = null!, staminaCountDownText = null!, ticketCountDownText = null!, rankText = null!, nextExpText = null!, coinCountText = null!;
    internal SceneObject staminaCountDown = null!, ticketCountDown = null!, nextExpFloatObject = null!;
    internal Image[] ticketImages = [];
    internal Image rankGaugeImage = null!;
    internal Transform rankGaugePonter = null!;
    internal float updateDisplayInterval = 1;
    internal ClockView clock = null!;
    internal Battery battery = null!;

    // What stands there already isn't written again.
    (int, int) lastUpdateStamina = (-1, -1);
    /// <summary>
    /// Starting at -1 makes a first value of 0 count as changed, so a new header writes it too.
    /// </summary>
    int lastUpdateTicket = -1, lastUpdateRank = -1;
    long lastUpdateCurrentExp = -1;

    /// <summary>The store was opened from here and is still open.</summary>
    public bool IsOpenedPaymentWindow { get; set; }

    protected override void OnEnable()
    {
        // Recovery times run down without any answer from the server, so the display needs this
        // loop besides the Renewed event.
        StartTask(Refresh());
        StartTask(clock.StartUpdateDisplay());
        StartTask(battery.StartUpdateDisplay());
        nextExpFloatObject.Active = false;
        // What an answer brings shows at once.
        UserDataManager.Instance.Renewed.Add(UpdateDisplay);

        IEnumerator Refresh()
        {
            while (true)
            {
                UpdateDisplay();
                yield return Wait.Seconds(updateDisplayInterval);
            }
        }
    }

    protected override void OnDisable()
    {
        var player = UserDataManager.LastInstance;
        // Removes the handler added in OnEnable. Left in place, it would be added a second time
        // when the header is next enabled.
        if (player != null) player.Renewed.Remove(UpdateDisplay);
    }

    public void UpdateDisplay()
    {
        var player = UserDataManager.Instance;
        // Without a user the header keeps what it last showed, and the loop tries again after the
        // next interval.
        if (!player.ExistsCurrentUser) return;
        var user = player.CurrentUser;
        // A missing recovery time counts as 0, which hides the countdown.
        ApplyStamina(user.Stamina, user.CurrentRank.MaxStamina, player.AllStaminaRecoverySeconds.GetOrElse(0));
        ApplyArenaTicket(user.ArenaTicket, player.AllArenaTicketRecoverySeconds.GetOrElse(0));
        ApplyCoin(user.Wallet.AnyCoin);
        ApplyRank(user);
    }

    void ApplyStamina(int stamina, int maxStamina, long allRecoverySeconds)
    {
        // Comes before the early return because the seconds change while the stamina stays the
        // same.
        CountDown(staminaCountDown, staminaCountDownText, allRecoverySeconds);
        if (lastUpdateStamina == (stamina, maxStamina)) return;
        // Both numbers are padded to three places so that the slash keeps its position: 7 of 120
        // has two spaces before the 7.
        staminaText.Text = $"{stamina,3}/{maxStamina,3}";
        lastUpdateStamina = (stamina, maxStamina);
    }

    void ApplyArenaTicket(int ticket, long allRecoverySeconds)
    {
        CountDown(ticketCountDown, ticketCountDownText, allRecoverySeconds);
        if (lastUpdateTicket == ticket) return;
        // With 3 tickets, images 0 to 2 are enabled and the rest disabled. More tickets than
        // images simply enables them all.
        for (var i = 0; i < ticketImages.Length; i++) ticketImages[i].Enabled = i < ticket;
        lastUpdateTicket = ticket;
    }

    /// <summary>Of a day and more only the hours beyond it are told.</summary>
    static void CountDown(SceneObject place, Label text, long seconds)
    {
        // 3725 seconds read 01:02:05, and 90000 seconds, a day and an hour, read 01:00:00. At zero
        // or below the place is hidden and its old text stays.
        place.Active = seconds > 0;
        if (seconds > 0) text.Text = $"{TimeSpan.FromSeconds(seconds):hh\\:mm\\:ss}";
    }

    void ApplyCoin(long coin) => coinCountText.Text = $"{coin}";

    void ApplyRank(User user)
    {
        // The assignment inside the text remembers the rank in the same step that writes it.
        if (lastUpdateRank != user.Rank) rankText.Text = $"{lastUpdateRank = user.Rank}";
        if (lastUpdateCurrentExp == user.Exp) return;
        // Without a next rank the user's own experience stands in for the goal, so the remainder
        // is 0 and the ratio 1. Otherwise, with 1000 for this rank, 1500 for the next and 1200
        // reached, the ratio is 200 / 500 = 0.4 and 300 remain.
        var (current, next) = (user.CurrentRank.Exp, user.NextRank.Map(rank => rank.Exp).GetOrElse(user.Exp));
        // There is nothing left to reach at the highest rank.
        var ratio = next > current ? (float)(user.Exp - current) / (next - current) : 1;
        // A full ratio fills half of the image; 0.4 gives a fill of 0.2.
        rankGaugeImage.FillAmount = ratio * 0.5f;
        // The pointer turns from -79 degrees at ratio 0 through 0 at one half to 79 at ratio 1;
        // 0.4 gives -15.8.
        rankGaugePonter.LocalEuler = new(0, 0, ratio * 158 - 79);
        nextExpText.Text = $"あと{next - user.Exp}";
        lastUpdateCurrentExp = user.Exp;
    }

    public void OnTapStaminaButton() => Overlay.Popup.OpenStaminaRecover();

    public void OnTapPurchaseButton()
    {
        // The flag keeps a second tap from opening the store again. It is cleared in the callback,
        // so the button stays without effect until that has run.
        if (IsOpenedPaymentWindow) return;
        IsOpenedPaymentWindow = true;
        CoinStore.Open(_ =>
        {
            IsOpenedPaymentWindow = false;
            // Writes the coins at once instead of waiting for the next refresh.
            ApplyCoin(UserDataManager.Instance.CurrentUser.Wallet.AnyCoin);
        });
    }

    public void OnLongPressRank() => nextExpFloatObject.Active = true;
    public void OnPressExitRank() => nextExpFloatObject.Active = false;

    internal static OverlayHeaderUIController Build(Widget on)
    {
        var parts = on.Header();
        var header = parts.Root.SceneObject.AddComponent<OverlayHeaderUIController>();
        (header.staminaText, header.staminaCountDownText, header.staminaCountDown) = (parts.Stamina, parts.StaminaTime, parts.StaminaTime.SceneObject);
        (header.ticketImages, header.ticketCountDownText, header.ticketCountDown) = (parts.Tickets, parts.TicketTime, parts.TicketTime.SceneObject);
        (header.rankText, header.rankGaugeImage, header.rankGaugePonter) = (parts.Rank, parts.RankGauge, parts.RankPointer);
        (header.nextExpText, header.nextExpFloatObject, header.coinCountText) = (parts.NextExp, parts.NextExpPanel.SceneObject, parts.Coins);
        header.clock = parts.Clock.SceneObject.AddComponent<ClockView>();
        header.clock.text = parts.Clock;
        header.battery = parts.Battery.SceneObject.AddComponent<Battery>();
        (header.battery.image, header.battery.sprites) = (parts.Battery, [.. Enumerable.Range(1, Skins.BatterySteps).Select(Skins.Battery)]);
        parts.StaminaButton.Clicked.Wire(header.OnTapStaminaButton);
        parts.PurchaseButton.Clicked.Wire(header.OnTapPurchaseButton);
        // The panel with the missing experience opens on a long press and closes when the press
        // ends, so both events must stay wired.
        var press = parts.RankButton.SceneObject.AddComponent<LongPressEventTrigger>();
        press.onLongPress.Wire(header.OnLongPressRank);
        press.onPressExit.Wire(header.OnPressExitRank);
        return header;
    }
}
