/*
 * Keeps the player's league class, points and ranking place in a file of their own, reached
 * through UserPvpStatuses rather than a database table.
 */
namespace Tessin;

/// <summary>The player's standing in the PvP league.</summary>
[CamelCaseKeys]
public sealed class UserPvpStatus
{
    public int PvpBestClassRank { get; set; }
    public int PvpClassRank { get; set; }
    public long PvpPoint { get; set; }
    public long PvpRankingOrder { get; set; }
}

public sealed class UserPvpStatuses : FileDaoBase<UserPvpStatus>
{
    public override string FileName => "UserPvpStatuses.dat";
}
