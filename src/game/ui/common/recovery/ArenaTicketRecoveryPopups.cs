/*
 * Restores battle tickets either for coins or by items, with a shared base that draws the tickets
 * and plays their count. SetDisplay refreshes the picture from the player's present state, and
 * IsCounting blocks OK while tickets are still lighting up. The coin popup checks the price before
 * it lets OK through. The item popup limits the choice to the missing tickets and starts the
 * choice anew when that number changes.
 */
using Engine;

namespace Tessin;

/// <summary>Gives back the tickets for battles against other players. Those won light up one by one.</summary>
public abstract class ArenaTicketRecoveryPopupWindowBase : RecoveryPopupWindow
{
    internal ArenaTicketController tickets = null!;

    private protected override bool IsCounting => tickets.IsDirectionRunning;

    internal override Option<long> SecondsLeft => UserDataManager.Instance.AllArenaTicketRecoverySeconds;
    internal override void CountUp(User user, Action callback) => RecoveryTicketDirection(user.ArenaTicket, callback);

    public override void SetDisplay() => tickets.UpdateDisplay();

    public void RecoveryTicketDirection(int afterArenaTicket, Action callback) => tickets.RecoveryTicketDirection(afterArenaTicket, callback);

    /// <summary>Title and tickets, above what each of the popups adds.</summary>
    private protected void BuildHead(Area page)
    {
        page.PopupPage("バトルチケット回復");
        tickets = ArenaTicketController.Build(page, 110);
    }
}

/// <summary>For coins, when the player has no item for it.</summary>
public sealed class ArenaTicketRecoveryCoinPopupWindow : ArenaTicketRecoveryPopupWindowBase
{
    internal RecoveryPrice price = null!;

    public override void Initialize()
    {
        base.Initialize();
        // The price has to be known before SetDisplay, which shows it and compares it with the
        // player's coins.
        price.NeedCoin = ApplicationComponentManager.Get<SystemConfigurations>().LoadOrException().RecoverArenaTicketCoin;
    }

    public override void SetDisplay()
    {
        base.SetDisplay();
        price.Show(this, "バトルチケット");
        // Depends on the tickets alone. A player short of coins can still press, since OnOk then
        // leads to the store.
        recoveryButton.Interactable = CurrentUser.ArenaTicket < User.MaxArenaTicket;
    }

    public override void OnOk()
    {
        // IsCovered stands last because it opens the store when coins are short, which must not
        // happen for a closed or counting popup.
        if (!IsClosed && !IsCounting && price.IsCovered(this)) base.OnOk();
    }

    public static readonly Template Template = PopupFrames.Template<ArenaTicketRecoveryCoinPopupWindow>("ArenaTicketRecoveryCoinPopup", (popup, page) =>
    {
        popup.BuildHead(page);
        popup.price = new(page);
        popup.recoveryButton = page.OkCancelButtons(popup);
    });
}

/// <summary>By items.</summary>
public sealed class ArenaTicketRecoveryItemPopupWindow : ArenaTicketRecoveryPopupWindowBase
{
    int currentRecoveryTicket;

    public void SetArenaTicketRecoveryItems(List<Item> items, List<UserItem> userItems)
    {
        currentRecoveryTicket = User.MaxArenaTicket - CurrentUser.ArenaTicket;
        // The division rounds down, so items can't bring back more than is missing: with 5 tickets
        // missing and an item worth 2, at most 2 are allowed. Math.Max covers a player above the
        // maximum. Value must not be 0.
        this.items.Set(items, userItems, item => Math.Max(0, currentRecoveryTicket / item.Value));
    }

    /// <summary>A ticket that time brings back meanwhile needs no item any more.</summary>
    protected override void Update()
    {
        // Compares the shortage the cells were set for with the present one, so the work below
        // runs only on a change. A running count is waited out first.
        if (IsClosed || IsCounting || currentRecoveryTicket == User.MaxArenaTicket - CurrentUser.ArenaTicket) return;
        var cells = items.itemCounterCells.FindAll(cell => cell.item != null);
        // Sets the cells up again from their own contents, which puts each chosen count back to 0.
        // Items the player has never had drop out of the second list and are found as null again.
        SetArenaTicketRecoveryItems(cells.ConvertAll(cell => cell.item!), [.. cells.Select(cell => cell.userItem).OfType<UserItem>()]);
        SetDisplay();
    }

    public static readonly Template Template = PopupFrames.Template<ArenaTicketRecoveryItemPopupWindow>("ArenaTicketRecoveryItemPopup", (popup, page) =>
    {
        popup.BuildHead(page);
        // True while the item fits whole into what the choice leaves open. With 5 missing and two
        // items worth 2 chosen, 1 is left: an item worth 1 can be added, one worth 2 can't.
        // popup.items is read only when this is called, after the assignment.
        popup.items = new(page, popup, item => popup.currentRecoveryTicket - popup.items.Sum((chosen, count) => chosen.Value * count) >= item.Value);
        popup.recoveryButton = page.OkCancelButtons(popup);
    });
}
