using Engine;

namespace Tessin;

/// <summary>Something to be paid for that the server was asked to do. It is kept until the answer comes, so that it can be asked for again and be paid once.</summary>
public sealed class Unheard<T> where T : class
{
    public T Request { get; set; } = null!;
    public string Token { get; set; } = APIRequest.NewToken();
    public DateTime Time { get; set; } = Clock.Now;
}

public abstract class UnheardRequests<T> : FileDaoBase<Unheard<T>> where T : class
{
    public override bool Crypt => true;

    /// <summary>The game ended before the answer came. The server knows it for a day.</summary>
    public bool IsWaiting => Load().Exists(asked => Clock.Now < asked.Time.AddDays(1));
}

public sealed class UnheardSorties : UnheardRequests<QuestStageTransactionService.TransactionStartRequest>
{
    public override string FileName => "UnheardSortie";
}

public sealed class UnheardMatches : UnheardRequests<PvpTransactionService.TransactionStartRequest>
{
    public override string FileName => "UnheardMatch";
}

public sealed class UnheardDraws : UnheardRequests<UnheardDraws.Draw>
{
    public sealed class Draw
    {
        public long GachaId { get; set; }
        public long GachaDealId { get; set; }
        public string DisplayTime { get; set; } = "";
    }

    public override string FileName => "UnheardDraw";
}
