using Engine;

namespace Tessin;

// The popups that refill something of the player. They stay open afterwards, with the new state.
public sealed partial class OverlayPopupContainer
{
    UserArenaTicketRecoveryService ArenaTicketRecovery => field ??= new();
    static Items Items => ApplicationComponentManager.Get<Items>();
    static UserItems UserItems => ApplicationComponentManager.Get<UserItems>();

    /// By items when the player has any, else for coins.
    public OkCancelPopupWindow OpenArenaTicketRecover()
    {
        var items = Items.FindByKindType(Tessin.Items.Kind.Type.ArenaTicket);
        var userItems = UserItems.FindByItems(items);
        if (userItems.Sum(item => item.ItemCount) > 0) return OpenArenaTicketRecoverItem(items, userItems);

        var popup = Open<ArenaTicketRecoveryCoinPopupWindow>(ArenaTicketRecoveryCoinPopupWindow.Template);
        popup.SetDisplay();
        Wire(popup, () => ArenaTicketRecovery.RecoveryUseCoin(user => popup.RecoveryTicketDirection(user.ArenaTicket, popup.SetDisplay)));
        return popup;
    }

    public ArenaTicketRecoveryItemPopupWindow OpenArenaTicketRecoverItem(List<Item> itemList, List<UserItem> userItemList)
    {
        var popup = Open<ArenaTicketRecoveryItemPopupWindow>(ArenaTicketRecoveryItemPopupWindow.Template);
        popup.SetArenaTicketRecoveryItems(itemList, userItemList);
        popup.SetDisplay();
        Wire(popup, () =>
        {
            var used = popup.GetUseUserItems(out var amounts);
            ArenaTicketRecovery.RecoveryUseItem(used, amounts, user => popup.RecoveryTicketDirection(user.ArenaTicket, () =>
            {
                popup.SetArenaTicketRecoveryItems(itemList, UserItems.FindByItems(itemList));
                popup.SetDisplay();
            }));
        });
        return popup;
    }

    /// Time may have filled it up while the popup was open.
    void Wire(ArenaTicketRecoveryPopupWindowBase popup, Action recover)
    {
        popup.OnCancelEvent.Add(popup.Close);
        popup.OnOkEvent.Add(() =>
        {
            if (UserDataManager.Instance.AllArenaTicketRecoverySeconds.IsDefined)
            {
                recover();
                return;
            }
            popup.Close();
            OpenSimple("確認", "既に全快です。");
        });
    }
}
