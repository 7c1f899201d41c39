/*
 * Serves two kinds of shop: exchange shops, where the player trades gold, coins or points for
 * items, and the player's own shop, where characters work jobs in numbered spaces. Both exchange
 * listings share one answer format, and an exchange returns that format again inside its own
 * answer. A job goes through start, then optionally support or reset, and finish collects without
 * naming a space.
 */
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

public sealed class ExchangeShopsDefaultAPIRequest()
    : AuthorizedGameAPIRequest<ExchangeShopsDefaultAPIFormat>(GET, "/users/@me/exchange_shops/default/");

public sealed class ExchangeShopsQuestsAPIRequest(long questId)
    : AuthorizedGameAPIRequest<ExchangeShopsDefaultAPIFormat>(GET, $"/users/@me/exchange_shops/quests/{questId}/");

public sealed class ExchangeShopsDefaultAPIFormat
{
    public User user = null!;
    /// <summary>Of the points that this shop accepts.</summary>
    public long ownedPoint;
    public ExchangeShop exchangeShop = null!;
    public List<ExchangeShopItem> exchangeShopItems = [];
}

/// <summary>Tells what the player holds of the one currency the item is paid with; the other two are -1.</summary>
public sealed class ExchangeShopsExchangeAPIRequest(
    long exchangeShopId, long exchangeShopItemId, long exchangeCount, ExchangeShopItems.ExchangeMethod.Type exchangeMethodType,
    long gold, long anyCoin, long questPoint)
    : AuthorizedGameAPIRequest<ExchangeShopsExchangeAPIFormat>(POST, $"/users/@me/exchange_shops/{exchangeShopId}/{exchangeShopItemId}/exchange")
{
    /// <summary>
    /// Marks a currency that isn't used. 0 can't serve, because a player may really hold 0. It must
    /// stay a long like the three amounts, since the pattern below compares the type along with the
    /// value.
    /// </summary>
    const long unused = -1;

    public static class ErrorCods
    {
        public const string ExpiredItem = "expired_item";
    }

    /// <summary>
    /// The words for the player sit under the same member name as the code, but nothing here links
    /// the two. A new code needs its text added by hand.
    /// </summary>
    public static class ErrorWords
    {
        public const string ExpiredItem = "購入期限が過ぎています。";
    }

    /// <summary>
    /// Not sent as a field. The server sees the currency only from which holding is present.
    /// </summary>
    public ExchangeShopItems.ExchangeMethod.Type ExchangeMethodType { get; } = exchangeMethodType;

    internal override FormFields Parameters
    {
        get
        {
            // Gold 500 with -1 for the others sends exchangeCount and gold=500 only. A holding of
            // 0 passes the filter and is sent.
            FormFields holdings = [("gold", gold), ("anyCoin", anyCoin), ("questPoint", questPoint)];
            return [.. base.Parameters, ("exchangeCount", exchangeCount), .. holdings.Where(holding => holding.Value is not unused)];
        }
    }
}

public sealed class ExchangeShopsExchangeAPIFormat
{
    /// <summary>
    /// The shop as it stands after the exchange, in the same shape as a listing, so a screen can
    /// refresh without asking again.
    /// </summary>
    public ExchangeShopsDefaultAPIFormat exchangeShopInfo = null!;
    public List<RewardDeliverResult> exchangedRewards = [];
    public List<UserCharacter> gotUserCharacters = [];
    public List<UserCharacterPart> gotUserCharacterParts = [];
    public List<UserCharacterCard> gotUserCharacterCards = [];
    public List<UserCharacterCardStory> gotUserCharacterCardStories = [];
    public List<UserAccessory> gotUserAccessories = [];
    public List<UserItem> gotUserItems = [];
    public long goid;
}

public sealed class ShopDownloadAPIRequest() : AuthorizedGameAPIRequest<ShopDownloadAPIFormat>(GET, "/users/@me/shop");

public sealed class ShopDownloadAPIFormat
{
    public List<UserShopJobSpace> userShopJobSpaces = [];
    public List<ShopJobShift> shopJobShifts = [];
    public List<ShopJobSupportItem> shopJobSupportItems = [];
    public List<ShopLevel> shopLevels = [];
}

public sealed class ShopJobStartAPIRequest(int spaceNo, UserCharacter userCharacter, ShopJobShift shopJobShift)
    : AuthorizedGameAPIRequest<ShopJobStartAPIFormat>(POST, $"/users/@me/shop/jobs/{spaceNo}/start")
{
    /// <summary>
    /// Takes whole rows from the caller but sends only their ids. The space is named in the path.
    /// </summary>
    internal override FormFields Parameters =>
        [.. base.Parameters, ("userCharacterId", userCharacter.Id), ("shopJobShiftId", shopJobShift.Id)];
}

/// <summary>
/// Also the answer to calling a job off, as that changes the same single row.
/// </summary>
public sealed class ShopJobStartAPIFormat
{
    public UserShopJobSpace userShopJobSpace = null!;
}

/// <summary>Shortens a running job for friend points.</summary>
public sealed class ShopJobSupportAPIRequest(int spaceNo, ShopJobSupportItem shopJobSupportItem, long userFriendPoint)
    : AuthorizedGameAPIRequest<ShopJobSupportAPIFormat>(POST, $"/users/@me/shop/jobs/{spaceNo}/support")
{
    /// <summary>
    /// Price and shortening both come from the one support item, so they always fit its id.
    /// friendPointStock is the holding that the caller passes in.
    /// </summary>
    internal override FormFields Parameters =>
    [
        .. base.Parameters,
        ("shopJobSupportItemId", shopJobSupportItem.Id),
        ("reducedMinutes", shopJobSupportItem.ReducedMinutes),
        ("friendPoint", shopJobSupportItem.FriendPoint),
        ("friendPointStock", userFriendPoint),
    ];
}

public sealed class ShopJobSupportAPIFormat
{
    public User user = null!;
    public UserShopJobSpace userShopJobSpace = null!;
}

/// <summary>Calls a job off.</summary>
public sealed class ShopJobResetAPIRequest(int spaceNo)
    : AuthorizedGameAPIRequest<ShopJobStartAPIFormat>(POST, $"/users/@me/shop/jobs/{spaceNo}/reset");

/// <summary>Collects all finished jobs.</summary>
public sealed class ShopJobFinishAPIRequest() : AuthorizedGameAPIRequest<ShopJobFinishAPIFormat>(POST, "/users/@me/shop/jobs/finish");

/// <summary>
/// The request names no space, so the answer brings lists: several jobs may have finished together.
/// </summary>
public sealed class ShopJobFinishAPIFormat
{
    public User user = null!;
    public List<UserCharacter> userCharacters = [];
    public List<UserShopJobSpace> userShopJobSpaces = [];
    public List<UserPresent> userPresents = [];
}
