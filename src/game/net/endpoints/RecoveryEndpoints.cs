/*
 * Spends items or coins to refill stamina or arena tickets. The abstract base builds all the
 * fields and fixes the answer type, so the two sealed requests differ only in their path.
 */
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

/// <summary>Refills a resource of the player, by items or by coins.</summary>
public abstract class RecoveryAPIRequest(string path, List<UserItem> useUserItemList, List<long> useItemAmountList, long anyCoin, long anyCoinStock)
    : AuthorizedGameAPIRequest<UserStaminaRecoveryAPIFormat>(POST, path)
{
    /// <summary>
    /// The two lists run in parallel: amount i belongs to item i. Items 7 and 9 with amounts 2 and
    /// 1 send two triples of id, amount and stock. A shorter amount list fails with an index out of
    /// range; surplus amounts are ignored.
    /// </summary>
    internal override FormFields Parameters =>
    [
        .. base.Parameters,
        .. FormFields.Each(useUserItemList, (item, i) =>
        [
            ($"userItemIds[{i}]", item.Id),
            ($"userItemAmounts[{i}]", useItemAmountList[i]),
            ($"userItemStocks[{i}]", item.ItemCount),
        ]),
        ("anyCoin", anyCoin),
        ("anyCoinStock", anyCoinStock),
    ];
}

public sealed class UserStaminaRecoveryAPIRequest(List<UserItem> useUserItemList, List<long> useItemAmountList, long anyCoin, long anyCoinStock)
    : RecoveryAPIRequest("/users/@me/stamina/recover", useUserItemList, useItemAmountList, anyCoin, anyCoinStock);

public sealed class UserArenaTicketRecoveryAPIRequest(List<UserItem> useUserItemList, List<long> useItemAmountList, long anyCoin, long anyCoinStock)
    : RecoveryAPIRequest("/users/@me/arena_ticket/recover", useUserItemList, useItemAmountList, anyCoin, anyCoinStock);

/// <summary>
/// Also holds the answer for arena tickets, because the base class names it for both paths.
/// </summary>
public sealed class UserStaminaRecoveryAPIFormat
{
    public User user = null!;
    public List<UserItem> userItems = [];
}
