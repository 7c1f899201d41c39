/*
 * Offers a refill of stamina or of arena tickets through one of two popups: one that spends held
 * items, or one that spends coins when nothing is held. The four public openers only choose the
 * popup type, the template and the service; two generic helpers open the popup, fill it and give
 * Wire the request to run on OK. The answer of a request goes to the popup's CountUp, together
 * with a callback that redraws the popup.
 */
using Engine;
using ItemKind = Tessin.Items.Kind.Type;

namespace Tessin;

// The popups that refill something of the player: by items when she has any, else for coins.
public sealed partial class OverlayPopupContainer
{
    /// <summary>
    /// Made at first use and then kept, so the item popup and the coin popup work with the same
    /// service.
    /// </summary>
    UserStaminaRecoveryService StaminaRecovery => field ??= new();
    UserArenaTicketRecoveryService ArenaTicketRecovery => field ??= new();

    /// <summary>
    /// The var pattern with parentheses doesn't match null, as a plain var would, so a null from
    /// FindItems leads to the coin popup.
    /// </summary>
    public OkCancelPopupWindow OpenStaminaRecover() => FindItems(ItemKind.StaminaRecovery) is var (items, held)
        ? OpenStaminaRecoverItem(items, held) : OpenForCoins<StaminaRecoveryCoinPopupWindow>(StaminaRecoveryCoinPopupWindow.Template, StaminaRecovery);

    public OkCancelPopupWindow OpenArenaTicketRecover() => FindItems(ItemKind.ArenaTicket) is var (items, held)
        ? OpenArenaTicketRecoverItem(items, held) : OpenForCoins<ArenaTicketRecoveryCoinPopupWindow>(ArenaTicketRecoveryCoinPopupWindow.Template, ArenaTicketRecovery);

    public StaminaRecoveryItemPopupWindow OpenStaminaRecoverItem(List<Item> itemList, List<UserItem> userItemList) => OpenForItems<StaminaRecoveryItemPopupWindow>(
        StaminaRecoveryItemPopupWindow.Template, StaminaRecovery, itemList, userItemList, (popup, held) => popup.SetStaminaRecoveryItems(itemList, held));

    public ArenaTicketRecoveryItemPopupWindow OpenArenaTicketRecoverItem(List<Item> itemList, List<UserItem> userItemList) => OpenForItems<ArenaTicketRecoveryItemPopupWindow>(
        ArenaTicketRecoveryItemPopupWindow.Template, ArenaTicketRecovery, itemList, userItemList, (popup, held) => popup.SetArenaTicketRecoveryItems(itemList, held));

    /// <summary>Null when the player has none of that kind.</summary>
    static (List<Item>, List<UserItem>)? FindItems(ItemKind kind)
    {
        var items = ApplicationComponentManager.Get<Items>().FindByKindType(kind);
        var held = Held(items);
        // The counts decide, not the length of the list: entries of 0 and 0 give null, 0 and 3
        // give the tuple.
        return held.Sum(item => item.ItemCount) > 0 ? (items, held) : null;
    }

    static List<UserItem> Held(List<Item> items) => ApplicationComponentManager.Get<UserItems>().FindByItems(items);

    T OpenForCoins<T>(Template template, RecoveryService service) where T : RecoveryPopupWindow
    {
        var popup = Open<T>(template);
        popup.SetDisplay();
        Wire(popup, () => service.RecoveryUseCoin(user => popup.CountUp(user, popup.SetDisplay)));
        return popup;
    }

    T OpenForItems<T>(Template template, RecoveryService service, List<Item> itemList, List<UserItem> userItemList, Action<T, List<UserItem>> setItems) where T : RecoveryPopupWindow
    {
        var popup = Open<T>(template);
        Show(userItemList);
        Wire(popup, () =>
        {
            var used = popup.GetUseUserItems(out var amounts);
            // Held is asked again after the answer, so that the popup shows the counts left after
            // the use and not those it was opened with.
            service.RecoveryUseItem(used, amounts, user => popup.CountUp(user, () => Show(Held(itemList))));
        });
        return popup;

        void Show(List<UserItem> held)
        {
            setItems(popup, held);
            popup.SetDisplay();
        }
    }

    /// <summary>
    /// Closes the popup only on cancel or when no time is left to wait; after a recovery it doesn't
    /// close it, so OK may be tapped again.
    /// </summary>
    void Wire(RecoveryPopupWindow popup, Action recover)
    {
        popup.OnCancelEvent.Add(popup.Close);
        popup.OnOkEvent.Add(() =>
        {
            // Time may have filled it up while the popup was open.
            if (popup.SecondsLeft.IsDefined)
            {
                recover();
                return;
            }
            popup.Close();
            OpenSimple("確認", "既に全快です。");
        });
    }
}
