namespace Tessin.Server;

/// <summary>An account with its purse. Level, stamina and tickets follow from experience and time.</summary>
sealed class Player : KeyedEntity
{
    public const int StaminaSeconds = 180, TicketSeconds = 7200;

    public string Nickname { get; set; } = "";
    public string GreetingMessage { get; set; } = "";
    /// <summary>What others type to find the player.</summary>
    public string AliasId { get; set; } = "";
    public string Username { get; set; } = "";
    public string PasswordHash { get; set; } = "";
    public long Exp { get; set; }
    public int Stamina { get; set; }
    public DateTime StaminaSince { get; set; }
    public int ArenaTicket { get; set; }
    public DateTime ArenaTicketSince { get; set; }
    public long Gold { get; set; }
    public long FriendPoint { get; set; }
    /// <summary>Bought with real money.</summary>
    public long Coin { get; set; }
    public long FreeCoin { get; set; }
    /// <summary>Yen in the month of the last purchase, which is written as 202404.</summary>
    public long SpentMoney { get; set; }
    public int SpentMonth { get; set; }
    /// <summary>None before the first deed.</summary>
    public DateTime LastAccess { get; set; }
    /// <summary>The card of the last tutorial draw, until the player is content with one.</summary>
    public long TutorialCardId { get; set; }
    /// <summary>Somebody of the neighbourhood rather than a person with a password.</summary>
    public bool IsMadeUp { get; set; }
    public bool IsNPC { get; set; }

    public PlayerRank RankIn(Master master) => master.All<PlayerRank>().Last(rank => rank.Exp <= Exp);

    Recovery StaminaIn(Master master) => new(Stamina, StaminaSince, RankIn(master).MaxStamina, StaminaSeconds);
    Recovery Tickets => new(ArenaTicket, ArenaTicketSince, User.MaxArenaTicket, TicketSeconds);

    /// <summary>Brings back what time has restored.</summary>
    public void Rest(Master master, DateTime now)
    {
        (Stamina, StaminaSince) = StaminaIn(master).At(now);
        (ArenaTicket, ArenaTicketSince) = Tickets.At(now);
    }

    /// <summary>Experience, and a full stomach for every new rank.</summary>
    public void Learn(long exp, Master master)
    {
        var before = RankIn(master);
        Exp += exp;
        var after = RankIn(master);
        if (after.Rank > before.Rank) Stamina = Math.Max(Stamina, after.MaxStamina);
    }

    public UserWallet Wallet(DateTime now) => new() { Coin = Coin, FreeCoin = FreeCoin, UsedMoneyInThisMonth = SpentMonth == Month(now) ? SpentMoney : 0 };

    public void Spend(long yen, DateTime now) => (SpentMoney, SpentMonth) = (Wallet(now).UsedMoneyInThisMonth + yen, Month(now));

    static int Month(DateTime now) => now.Year * 100 + now.Month;

    public long AnyCoin => Coin + FreeCoin;

    /// <summary>Free coins go first, where both kinds count.</summary>
    public void PayCoins(long price, bool withFree = true, bool withPaid = true)
    {
        var free = withFree ? Math.Min(price, FreeCoin) : 0;
        Demands.Demand(price >= 0 && price - free <= (withPaid ? Coin : 0));
        FreeCoin -= free;
        Coin -= price - free;
    }

    public void PayGold(long price)
    {
        Demands.Demand(price >= 0 && Gold >= price);
        Gold -= price;
    }

    public User Show(Master master, DateTime now)
    {
        var rank = RankIn(master);
        return new()
        {
            Id = Id,
            Nickname = Nickname,
            GreetingMessage = GreetingMessage,
            AliasId = AliasId,
            Rank = rank.Rank,
            Exp = Exp,
            Stamina = Stamina,
            ArenaTicket = ArenaTicket,
            Gold = Gold,
            FriendPoint = FriendPoint,
            StaminaRecoverySeconds = StaminaIn(master).SecondsUntilFull(now),
            ArenaTicketRecoverySeconds = Tickets.SecondsUntilFull(now),
            OneStaminaRecoverySeconds = StaminaSeconds,
            OneArenaTicketRecoverySeconds = TicketSeconds,
            Wallet = Wallet(now),
        };
    }
}

/// <summary>A resource that comes back one point after the other until there is enough of it.</summary>
readonly record struct Recovery(int Value, DateTime Since, int Enough, int SecondsEach)
{
    long Elapsed(DateTime now) => Math.Max(0, (long)(now - Since).TotalSeconds);

    /// <summary>What is there by now. A point half recovered goes on from where it is, but after the clock was set back it begins anew.</summary>
    public (int Value, DateTime Since) At(DateTime now)
    {
        var missing = Enough - Value;
        var points = Elapsed(now) / SecondsEach;
        return missing <= 0 || Since > now ? (Value, now) : points >= missing ? (Enough, now) : (Value + (int)points, Since.AddSeconds(points * SecondsEach));
    }

    public long SecondsUntilFull(DateTime now) => Math.Max(0, (Enough - Value) * (long)SecondsEach - Elapsed(now));
}
