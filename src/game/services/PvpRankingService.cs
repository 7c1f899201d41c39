namespace Tessin;

/// <summary>Turns the pages of the league's ranking, and keeps those that it has seen.</summary>
public sealed class PvpRankingService
{
    readonly Dictionary<string, List<PvpRankingUser>> cacheMap = [];
    long beginRankingId;
    int startRankingOrder, targetMaxRankingOrder;

    /// <summary>The last page was empty.</summary>
    public bool NextNotFound { get; private set; }
    /// <summary>The last place that the server has told.</summary>
    public int MaxRankingOrder { get; private set; }

    public void SetUp(int startRankingOrder, int maxRankingOrder)
    {
        (beginRankingId, NextNotFound) = (0, false);
        (this.startRankingOrder, targetMaxRankingOrder) = (startRankingOrder, maxRankingOrder);
    }

    /// <summary>Null when there is nothing further.</summary>
    public void Next(Action<List<PvpRankingUser>?> callback)
    {
        if (NextNotFound)
        {
            callback(null);
            return;
        }
        var key = $"{beginRankingId}_{startRankingOrder}_{targetMaxRankingOrder}";
        if (cacheMap.TryGetValue(key, out var known)) Turn(known);
        else new PvpRankingsAPIRequest(beginRankingId, startRankingOrder, targetMaxRankingOrder)
        {
            OnSuccess = (_, answer) =>
            {
                MaxRankingOrder = answer.maxRankingOrder;
                Turn(answer.rankingUsers);
            },
        }.Send(true);

        void Turn(List<PvpRankingUser> page)
        {
            if (page.Count == 0) NextNotFound = true;
            else (beginRankingId, startRankingOrder) = (page[^1].Id, page[^1].PvpRankingOrder);
            cacheMap[key] = page;
            callback(page);
        }
    }
}
