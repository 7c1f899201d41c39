namespace Tessin;

/// <summary>The logged-in player's profile and resources.</summary>
public sealed class User : KeyedEntity
{
    public const int MaxArenaTicket = 3;

    // Saved along with the record, so that a loaded one needs no look-up.
    PlayerRank? _rank;

    public string? Nickname { get; set; }
    public string? GreetingMessage { get; set; }
    /// <summary>What others type to find the player.</summary>
    public string AliasId { get; set; } = "";
    public int Rank { get; set; }
    public long Exp { get; set; }
    public int Stamina { get; set; }
    public int ArenaTicket { get; set; }
    public long Gold { get; set; }
    public long FriendPoint { get; set; }
    /// <summary>Seconds until all stamina is back, counted from when the value was set.</summary>
    public long StaminaRecoverySeconds { get; set; }
    public long ArenaTicketRecoverySeconds { get; set; }
    public long OneStaminaRecoverySeconds { get; set; }
    public long OneArenaTicketRecoverySeconds { get; set; }
    public UserWallet Wallet { get; set; } = new();

    public PlayerRank CurrentRank => _rank ??= ApplicationComponentManager.Get<PlayerRanks>().FindByRank(Rank).GetOrException();
    public Option<PlayerRank> NextRank => ApplicationComponentManager.Get<PlayerRanks>().FindByRank(Rank + 1);

    public long NextStaminaRecoverySeconds => NextPoint(StaminaRecoverySeconds, OneStaminaRecoverySeconds);
    public long NextArenaTicketRecoverySeconds => NextPoint(ArenaTicketRecoverySeconds, OneArenaTicketRecoverySeconds);

    public string GetNickname() => TrimForNickname(Nickname) ?? "";
    public string GetGreetingMessage() => TrimForNickname(GreetingMessage) ?? "";

    public static string? TrimForNickname(string? text) => text?.Replace("\r\n", "").Replace("\n", "");

    /// <summary>Seconds until one more point; 0 for a resource that doesn't recover.</summary>
    static long NextPoint(long untilFull, long onePoint)
    {
        if (onePoint <= 0) return 0;
        var rest = untilFull % onePoint;
        return rest == 0 ? onePoint : rest;
    }
}

[CamelCaseKeys]
public sealed class UserWallet
{
    /// <summary>Bought with real money.</summary>
    public long Coin { get; set; }
    public long FreeCoin { get; set; }
    public long UsedMoneyInThisMonth { get; set; }

    public long AnyCoin => Coin + FreeCoin;
}

public sealed class Users : FileDaoBase<User>
{
    public override string FileName => "Users.dat";

    /// <summary>How another player stands to this one.</summary>
    public static class Relationship
    {
        public enum Type { Friend = 1, Follow, Follower, Other }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);
        public static Type GetType(int number) => (Type)number;
    }
}
