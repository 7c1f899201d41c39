/*
 * Builds the requests that enhance, equip, reset and sell accessories, each paired with the type
 * its answer is read into. A request fixes its method and path in the base constructor call and
 * puts its own form fields after base.Parameters. Enhancing and selling send the gold amount
 * together with a gold stock, both supplied by the caller.
 */
using static Tessin.APIRequest.APIRequestMethods;

namespace Tessin;

public sealed class AccessoryEnhancementAPIRequest(long userAccessoryId, bool isBulkEnhancement, long gold, long goldStock)
    : AuthorizedGameAPIRequest<AccessoryEnhancementAPIFormat>(POST, $"/users/@me/accessories/{userAccessoryId}/enhancement")
{
    internal override FormFields Parameters =>
        [.. base.Parameters, ("isBulkEnhancement", isBulkEnhancement), ("gold", gold), ("goldStock", goldStock)];
}

public sealed class AccessoryEnhancementAPIFormat
{
    public User user = null!;
    public UserAccessory userAccessory = null!;
}

/// <summary>Sends all six slots of the heroine; 0 is an empty one.</summary>
public sealed class AccessoryEquipAPIRequest(UserCharacter userCharacter)
    : AuthorizedGameAPIRequest<AccessoryEquipmentFormat>(POST, $"/users/@me/characters/{userCharacter.Id}/accessories/equipment")
{
    /// <summary>
    /// Slot i goes out as userAccessoryIds[i], so the position in the list names the slot and a 0
    /// has to stay in place rather than be filtered out.
    /// </summary>
    internal override FormFields Parameters =>
        [.. base.Parameters, .. FormFields.Each(userCharacter.UserAccessoryIds, (id, i) => [($"userAccessoryIds[{i}]", id)])];
}

public sealed class AccessoryResetAPIRequest()
    : AuthorizedGameAPIRequest<AccessoryEquipmentFormat>(POST, "/users/@me/characters/accessories/reset");

/// <summary>All heroines whose equipment has changed.</summary>
public sealed class AccessoryEquipmentFormat
{
    public List<UserCharacter> userCharacters = [];
}

public sealed class AccessorySellAPIRequest(List<UserAccessory> userAccessoryList, long gold, long goldStock)
    : AuthorizedGameAPIRequest<AccessorySellAPIFormat>(POST, "/users/@me/accessories/sell")
{
    /// <summary>
    /// The index follows list order: accessories 71 and 90 become userAccessoryIds[0]=71 and
    /// userAccessoryIds[1]=90.
    /// </summary>
    internal override FormFields Parameters =>
    [
        .. base.Parameters,
        .. FormFields.Each(userAccessoryList, (accessory, i) => [($"userAccessoryIds[{i}]", accessory.Id)]),
        ("gold", gold),
        ("goldStock", goldStock),
    ];
}

public sealed class AccessorySellAPIFormat
{
    public User user = null!;
}
