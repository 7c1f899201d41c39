using ItemKind = Tessin.Items.Kind.Type;

namespace Tessin;

// The popups that refill something of the player: by items when she has any, else for coins.
public sealed partial class OverlayPopupContainer
{
    UserStaminaRecoveryService StaminaRecovery => field ??= new();
    UserArenaTicketRecoveryService ArenaTicketRecovery => field ??= new();

    public OkCancelPopupWindow OpenStaminaRecover()
    {
        if (FindItems(ItemKind.StaminaRecovery) is var (items, userItems)) return OpenStaminaRecoverItem(items, userItems);
        var popup = Open<StaminaRecoveryCoinPopupWindow>(StaminaRecoveryCoinPopupWindow.Template);
        popup.SetDisplay();
        WireStamina(popup, () => StaminaRecovery.RecoveryUseCoin(user => popup.RecoveryStaminaDirection(user.Stamina, popup.SetDisplay)));
        return popup;
    }

    public StaminaRecoveryItemPopupWindow OpenStaminaRecoverItem(List<Item> itemList, List<UserItem> userItemList)
    {
        var popup = Open<StaminaRecoveryItemPopupWindow>(StaminaRecoveryItemPopupWindow.Template);
        popup.SetStaminaRecoveryItems(itemList, userItemList);
        popup.SetDisplay();
        WireStamina(popup, () =>
        {
            var used = popup.GetUseUserItems(out var amounts);
            StaminaRecovery.RecoveryUseItem(used, amounts, user => popup.RecoveryStaminaDirection(user.Stamina, () => popup.SetStaminaRecoveryItems(itemList, Held(itemList))));
        });
        return popup;
    }

    public OkCancelPopupWindow OpenArenaTicketRecover()
    {
        if (FindItems(ItemKind.ArenaTicket) is var (items, userItems)) return OpenArenaTicketRecoverItem(items, userItems);
        var popup = Open<ArenaTicketRecoveryCoinPopupWindow>(ArenaTicketRecoveryCoinPopupWindow.Template);
        popup.SetDisplay();
        WireTickets(popup, () => ArenaTicketRecovery.RecoveryUseCoin(user => popup.RecoveryTicketDirection(user.ArenaTicket, popup.SetDisplay)));
        return popup;
    }

    public ArenaTicketRecoveryItemPopupWindow OpenArenaTicketRecoverItem(List<Item> itemList, List<UserItem> userItemList)
    {
        var popup = Open<ArenaTicketRecoveryItemPopupWindow>(ArenaTicketRecoveryItemPopupWindow.Template);
        popup.SetArenaTicketRecoveryItems(itemList, userItemList);
        popup.SetDisplay();
        WireTickets(popup, () =>
        {
            var used = popup.GetUseUserItems(out var amounts);
            ArenaTicketRecovery.RecoveryUseItem(used, amounts, user => popup.RecoveryTicketDirection(user.ArenaTicket, () =>
            {
                popup.SetArenaTicketRecoveryItems(itemList, Held(itemList));
                popup.SetDisplay();
            }));
        });
        return popup;
    }

    static List<UserItem> Held(List<Item> items) => ApplicationComponentManager.Get<UserItems>().FindByItems(items);

    /// Null when the player has none of that kind.
    static (List<Item>, List<UserItem>)? FindItems(ItemKind kind)
    {
        var items = ApplicationComponentManager.Get<Items>().FindByKindType(kind);
        var userItems = Held(items);
        return userItems.Sum(item => item.ItemCount) > 0 ? (items, userItems) : null;
    }

    void WireStamina(OkCancelPopupWindow popup, Action recover) => Wire(popup, () => UserDataManager.Instance.AllStaminaRecoverySeconds, recover);
    void WireTickets(OkCancelPopupWindow popup, Action recover) => Wire(popup, () => UserDataManager.Instance.AllArenaTicketRecoverySeconds, recover);

    /// Time may have filled it up while the popup was open.
    void Wire(OkCancelPopupWindow popup, Func<Option<long>> secondsLeft, Action recover)
    {
        popup.OnCancelEvent.Add(popup.Close);
        popup.OnOkEvent.Add(() =>
        {
            if (secondsLeft().IsDefined)
            {
                recover();
                return;
            }
            popup.Close();
            OpenSimple("確認", "既に全快です。");
        });
    }
}
