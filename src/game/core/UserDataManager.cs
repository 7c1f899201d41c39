using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Holds the logged-in player. Between the server's answers stamina and tickets come back by its recovery times.</summary>
public sealed class UserDataManager : ApplicationVeskaBehaviour<UserDataManager>
{
    const float tick = 0.5f;

    Users users = null!;
    Option<User> tempUser = new None<User>();
    DateTime lastStaminaRecoveredTime, lastArenaTicketRecoveredTime;
    FrameTask? recovery;

    public User CurrentUser => tempUser.GetOrException();
    public bool ExistsCurrentUser => tempUser.IsDefined;

    /// <summary>After each answer that changed the player.</summary>
    public GameEvent Renewed { get; } = new();

    protected override void Awake()
    {
        users = ApplicationComponentManager.Get<Users>();
        tempUser = users.Load();
        lastStaminaRecoveredTime = lastArenaTicketRecoveredTime = Clock.Now;
    }

    /// <summary>The player as a server's answer has it.</summary>
    public void Renew(User user)
    {
        lastStaminaRecoveredTime = lastArenaTicketRecoveredTime = Clock.Now;
        Take(user);
    }

    /// <summary>The coins as the server has just counted them. Nothing else is new, so stamina and tickets go on coming back from where they are.</summary>
    public void RenewCoins(long paid, long free)
    {
        (CurrentUser.Wallet.Coin, CurrentUser.Wallet.FreeCoin) = (paid, free);
        Take(CurrentUser);
    }

    /// <summary>The same with what was spent this month.</summary>
    public void RenewWallet(UserWallet wallet)
    {
        CurrentUser.Wallet = wallet;
        Take(CurrentUser);
    }

    void Take(User user)
    {
        users.Save(user);
        // Read anew: whoever holds the answer must not see it recover, and the other way round.
        users.DeleteFromCache();
        tempUser = users.Load();
        if (Memory.PopLoad<bool>(Keys.KPI.TAKE_OVER).IsDefined) KPIManager.Instance.SendUser(CurrentUser.Id, CurrentUser.Rank);
        else KPIManager.Instance.SendUserRank(CurrentUser.Rank, false);
        Renewed.Invoke();
    }

    /// <summary>Called at each login; one timer is enough.</summary>
    public void StartTimerRecovery()
    {
        recovery?.Stop();
        recovery = StartTask(Tick());

        IEnumerator Tick()
        {
            while (true)
            {
                tempUser.Each(user =>
                {
                    RecoverStamina(user);
                    RecoverArenaTicket(user);
                });
                yield return Wait.Seconds(tick);
            }
        }
    }

    void RecoverStamina(User user)
    {
        if (user.Stamina >= user.CurrentRank.MaxStamina) return;
        var elapsed = SecondsSince(lastStaminaRecoveredTime);
        var gained = Gained(user.NextStaminaRecoverySeconds, user.OneStaminaRecoverySeconds, elapsed);
        if (gained == 0) return;
        user.Stamina = (int)Math.Min(user.Stamina + gained, user.CurrentRank.MaxStamina);
        user.StaminaRecoverySeconds = Math.Max(user.StaminaRecoverySeconds - elapsed, 0);
        lastStaminaRecoveredTime = Clock.Now;
        users.Save(user);
    }

    void RecoverArenaTicket(User user)
    {
        if (user.ArenaTicket >= User.MaxArenaTicket) return;
        var elapsed = SecondsSince(lastArenaTicketRecoveredTime);
        var gained = Gained(user.NextArenaTicketRecoverySeconds, user.OneArenaTicketRecoverySeconds, elapsed);
        if (gained == 0) return;
        user.ArenaTicket = (int)Math.Min(user.ArenaTicket + gained, User.MaxArenaTicket);
        user.ArenaTicketRecoverySeconds = Math.Max(user.ArenaTicketRecoverySeconds - elapsed, 0);
        lastArenaTicketRecoveredTime = Clock.Now;
        users.Save(user);
    }

    static long SecondsSince(DateTime time) => (long)(Clock.Now - time).TotalSeconds;

    static long Gained(long next, long onePoint, long elapsed) => onePoint <= 0 || elapsed <= next ? 0 : (elapsed - next) / onePoint + 1;

    /// <summary>Seconds until everything is back, from now; none when it is or should be.</summary>
    public Option<long> AllStaminaRecoverySeconds => tempUser
        .Filter(user => user.Stamina < user.CurrentRank.MaxStamina)
        .Map<long>(user => user.StaminaRecoverySeconds - SecondsSince(lastStaminaRecoveredTime))
        .Filter(seconds => seconds > 0);

    public Option<long> AllArenaTicketRecoverySeconds => tempUser
        .Filter(user => user.ArenaTicket != User.MaxArenaTicket)
        .Map<long>(user => user.ArenaTicketRecoverySeconds - SecondsSince(lastArenaTicketRecoveredTime))
        .Filter(seconds => seconds > 0);

    /// <summary>The same as of the last answer or recovered point.</summary>
    public Option<long> MaxStaminaRecoverySeconds => tempUser
        .Filter(user => user.Stamina < user.CurrentRank.MaxStamina)
        .Map<long>(user => user.StaminaRecoverySeconds)
        .Filter(seconds => seconds > 0);

    public Option<long> MaxArenaTicketRecoverySeconds => tempUser
        .Filter(user => user.ArenaTicket < User.MaxArenaTicket)
        .Map<long>(user => user.ArenaTicketRecoverySeconds)
        .Filter(seconds => seconds > 0);
}
