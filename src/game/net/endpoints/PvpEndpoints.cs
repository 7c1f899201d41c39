/*
 * Serves the league mode: status, rivals, ranking pages, rewards and the fight itself. A fight is
 * a transaction: the start answers with a transactionId, which then goes into either a commit,
 * with damage and turns, or an abandon. Start and commit each hand an AesIV of their own to
 * Signature, and both turn UseRetry on. Rewards are collected by a separate request.
 */
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

public sealed class UserPvpAPIRequest() : AuthorizedGameAPIRequest<UserPvpAPIFormat>(GET, "/users/@me/pvp/");

public sealed class UserPvpAPIFormat
{
    public UserPvpStatus userPvpStatus = null!;
    /// <summary>Absent while no league is running.</summary>
    public PvpEvent? pvpEvent;
    public List<PvpClass> pvpClasses = [];
    public List<PvpFirstRankUpReward> pvpFirstRankUpRewards = [];
    /// <summary>
    /// Starts as an empty list yet is nullable, so a reader has to allow for both.
    /// </summary>
    public List<PvpFirstRankUpReward>? pvpRankRewards = [];
    public List<PvpRankingReward>? pvpRankingRewards = [];
    public bool canReceiveRewards;
}

public sealed class UserPvpRivalsAPIRequest() : AuthorizedGameAPIRequest<UserPvpRivalsAPIFormat>(GET, "/users/@me/pvp/rivals/");

public sealed class UserPvpRivalsAPIFormat
{
    public List<RivalUser> rivals = [];
}

/// <summary>One page of the ranking: what follows the last entry of the page before.</summary>
public sealed class PvpRankingsAPIRequest(long beginRankingId, int startRankingOrder, int maxRankingOrder)
    : AuthorizedGameAPIRequest<PvpRankingsAPIFormat>(GET,
        $"/users/@me/pvp/rankings/?beginRankingId={beginRankingId}&startRankingOrder={startRankingOrder}&maxRankingOrder={maxRankingOrder}");

public sealed class PvpRankingsAPIFormat
{
    public int maxRankingOrder;
    public List<PvpRankingUser> rankingUsers = [];
}

public sealed class PvpRewardReceiveAPIRequest()
    : AuthorizedGameAPIRequest<PvpRewardReceivedAPIFormat>(POST, "/users/@me/pvp/rewards/receive");

public sealed class PvpRewardReceivedAPIFormat
{
    public int rankingOrder;
    public int pvpClassRank;
    public List<PvpFirstRankUpReward> pvpRankRewards = [];
    public List<PvpRankingReward> pvpRankingRewards = [];
}

/// <summary>A rival who is no real player has no id to send.</summary>
public sealed class PvpTransactionStartAPIRequest(long myPvpPoint, RivalUser rivalUser)
    : AuthorizedGameAPIRequest<PvpTransactionStartAPIFormat>(POST, "/users/@me/pvp/transaction/start")
{
    internal static string AesIV => Secrets.Current.PvpStartIV;

    public static class ErrorCods
    {
        public const string NotFound = "not_found";
    }

    public override bool UseRetry => true;

    internal override FormFields Parameters
    {
        get
        {
            // The signature is made from the same points that follow as plain fields, so both must
            // come from the same values. Points 1200 against 1350 are signed as 1200, 1200, 1350,
            // in that order.
            FormFields fields =
            [
                .. base.Parameters,
                ("signature", Signature.Of(AesIV, myPvpPoint, myPvpPoint, rivalUser.PvpPoint)),
                ("myPvpPoint", myPvpPoint),
                ("targetPvpPoint", rivalUser.PvpPoint),
            ];
            // The field is left out altogether for such a rival, not sent as 0, which is why the
            // list is built first and extended here.
            if (!rivalUser.IsNPS) fields.Add(("targetUserId", rivalUser.Id));
            return fields;
        }
    }
}

public sealed class PvpTransactionStartAPIFormat
{
    public User user = null!;
    public long transactionId;
    public string expiryTime = "";

    /// <summary>
    /// Keeps no value of its own: reading parses expiryTime and writing formats back into it, so
    /// the two can't drift apart.
    /// </summary>
    public DateTime ExpiryTime
    {
        get => KeyedEntity.ParseDate(expiryTime);
        set => expiryTime = KeyedEntity.ParseDate(value);
    }
}

public sealed class PvpTransactionCommitAPIRequest(long transactionId, long totalDamage, long totalTurns)
    : AuthorizedGameAPIRequest<PvpTransactionCommitAPIFormat>(POST, "/users/@me/pvp/transaction/commit")
{
    internal static string AesIV => Secrets.Current.PvpCommitIV;

    public static class ErrorCods
    {
        public const string NotFound = "not_found";
    }

    public override bool UseRetry => true;

    /// <summary>
    /// Report supplies all the fields this request adds, from the transaction's id and the fight's
    /// totals.
    /// </summary>
    internal override FormFields Parameters => [.. base.Parameters, .. Signature.Report(AesIV, transactionId, totalDamage, totalTurns)];
}

public sealed class PvpTransactionCommitAPIFormat
{
    public User user = null!;
    public List<Reward> firstRankUpRewards = [];
    /// <summary>
    /// Comes together with the status after the fight, so the change can be shown without keeping
    /// an old copy.
    /// </summary>
    public UserPvpStatus beforeUserPvpStatus = null!;
    public UserPvpStatus afterUserPvpStatus = null!;
}

/// <summary>
/// Ends a fight without a result: only the id is sent, unsigned, and the answer brings no user or
/// status to apply.
/// </summary>
public sealed class PvpTransactionAbandonAPIRequest(long transactionId)
    : AuthorizedGameAPIRequest<Nothing>(POST, "/users/@me/pvp/transaction/abandon")
{
    internal override FormFields Parameters => [.. base.Parameters, ("transactionId", transactionId)];
}
