/*
 * Moves the clock past the end of a day or season while a page is open, and checks that the page
 * counts down, says that its time is up and then leads on to what is new. Tests start at the item
 * list, so that Go enters the page in question only after SetClock has run. The clock goes on from
 * each set time, which is why ten minutes ahead reads as nine.
 */
using Engine;

namespace Tessin.PlayTests;

/// <summary>Whoever stays on a page while the day ends.</summary>
public class NightTests : PlayTest
{
    /// <summary>The night to the next Monday, in which the league's season ends too.</summary>
    static DateTime Monday => Enumerable.Range(1, 7).Select(days => Clock.Now.Date.AddDays(days)).First(day => day.DayOfWeek == DayOfWeek.Monday);

    static void Go(Player player, Screens screen)
    {
        SceneTransitionManager.Instance.LoadAsync(screen);
        player.Enter($"{screen}");
    }

    static void IsTold(Player player)
    {
        player.Read("日付が変わりました。");
        player.Tap("はい");
    }

    [DrawnFact]
    public void Missions_and_draws_begin_anew_before_the_players_eyes() => PlayAt("ItemList", player =>
    {
        var morning = Monday.AddHours(4);
        SetClock(morning.AddMinutes(-10));
        Go(player, Screens.Mission);
        player.Tap("デイリー");
        player.Read("残り9分");
        SetClock(morning.AddMinutes(-5));
        player.Read("残り4分");
        SetClock(morning);
        IsTold(player);
        player.Read("残り23時間");

        morning = morning.AddDays(1);
        SetClock(morning.AddMinutes(-10));
        Go(player, Screens.Gacha);
        player.Tap("1日1回");
        player.Tap("はい");
        player.Enter("GachaDirection");
        Go(player, Screens.Gacha);
        Assert.False(player.CanTap("1日1回"));
        // An answer that comes too late.
        player.Tap("1枚撮る");
        player.Read("使って");
        // The question was asked before four o'clock and is answered after it, so the draw must
        // give way to the message, and the daily one is free again.
        SetClock(morning.AddMinutes(1));
        player.Tap("はい");
        IsTold(player);
        player.Tap("1日1回");
        player.Tap("はい");
        player.Enter("GachaDirection");
    });

    [DrawnFact]
    public void The_league_counts_down_and_the_town_opens_what_follows() => PlayAt("ItemList", player =>
    {
        var end = Monday.AddHours(4);
        SetClock(end.AddMinutes(-10));
        Go(player, Screens.PVP);
        player.Read("あと 0時間9分");
        SetClock(end.AddMinutes(-5));
        player.Read("あと 0時間4分");
        SetClock(end.AddHours(2));
        player.Read("開催期間が終了しました。");
        Assert.True(Player.Sees("あと 0時間0分"));
        player.Tap("はい");
        player.Enter("QuestTop");

        // The weekend's quest follows that of the week.
        SetClock(Monday.AddDays(4).AddHours(23.9));
        Go(player, Screens.QuestTop);
        SetClock(Monday.AddDays(5));
        IsTold(player);
        player.Tap("ClockButton");
        player.Enter("QuestSelect");
        player.Read("週末のごちそう");
    });
}
