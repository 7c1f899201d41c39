/*
 * Sends changes to the player's accessories to the server and, once it has answered, brings the
 * local data into line. Each service follows the same path: build the request, update the local
 * tables in OnSuccess, and call the caller's onSuccess last. Nothing local changes before the
 * answer arrives, and onSuccess is the only result that a caller gets from here.
 */
namespace Tessin;

/// <summary>Raises accessories for gold.</summary>
public sealed class AccessoryEnhancementService
{
    readonly UserAccessories userAccessories = ApplicationComponentManager.Get<UserAccessories>();

    public void Enhancement(long userAccessoryId, bool isBulkEnhancement, long gold, long goldStock, Action onSuccess) =>
        new AccessoryEnhancementAPIRequest(userAccessoryId, isBulkEnhancement, gold, goldStock)
        {
            OnSuccess = (_, answer) =>
            {
                UserDataManager.Instance.Renew(answer.user);
                userAccessories.Update(answer.userAccessory);
                MissionService.ReserveUpdate();
                // Called last, so that the caller's screen already finds the new gold and the
                // raised accessory when it redraws.
                onSuccess();
            },
        }.Send(true);
}

/// <summary>Tells the server what a heroine wears now.</summary>
public sealed class AccessoryEquipmentService
{
    readonly UserCharacters userCharacters = ApplicationComponentManager.Get<UserCharacters>();

    public void Equipment(UserCharacter heroine, Action onSuccess) => new AccessoryEquipAPIRequest(heroine)
    {
        OnSuccess = (_, answer) =>
        {
            // Takes the characters as the server returned them and not the heroine that was sent,
            // so changes to others in the answer are stored, too.
            userCharacters.UpdateAll(answer.userCharacters);
            MissionService.ReserveUpdate();
            onSuccess();
        },
    }.Send(true);
}

/// <summary>Takes all accessories off all heroines.</summary>
public sealed class AccessoryResetService
{
    readonly UserCharacters userCharacters = ApplicationComponentManager.Get<UserCharacters>();

    public void Reset(Action onSuccess) => new AccessoryResetAPIRequest
    {
        OnSuccess = (_, answer) =>
        {
            // The server's answer carries the heroines without their accessories; the accessories
            // themselves aren't touched here.
            userCharacters.UpdateAll(answer.userCharacters);
            onSuccess();
        },
    }.Send(true);
}

/// <summary>Sells accessories for gold.</summary>
public sealed class AccessorySellService
{
    readonly UserAccessories userAccessories = ApplicationComponentManager.Get<UserAccessories>();

    public void Sell(List<UserAccessory> accessories, long gold, long goldStock, Action onSuccess) => new AccessorySellAPIRequest(accessories, gold, goldStock)
    {
        OnSuccess = (_, answer) =>
        {
            UserDataManager.Instance.Renew(answer.user);
            // The sold accessories are taken from the caller's list, as only the user is read from
            // the answer. The list is held until then, so it must stay unchanged while the request
            // is under way.
            foreach (var accessory in accessories) userAccessories.Delete(accessory);
            onSuccess();
        },
    }.Send(true);
}
