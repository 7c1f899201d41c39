using System.Collections;
using Engine;

namespace Tessin;

/// Gives back the tickets for battles against other players. Those won light up one by one; meanwhile OK waits.
public abstract class ArenaTicketRecoveryPopupWindowBase : OkCancelPopupWindow
{
    internal List<Image> ticketImages = [];
    internal Button recoveryButton = null!;

    protected bool isDirectionRunning;
    int currentArenaTicket;

    protected static User CurrentUser => UserDataManager.Instance.CurrentUser;

    public override void Initialize()
    {
        base.Initialize();
        SetCancelButtonText("やめる");
        SetOkButtonText("回復");
        recoveryButton.Interactable = false;
    }

    public virtual void SetDisplay() => ApplyArenaTicket(currentArenaTicket = CurrentUser.ArenaTicket);

    void ApplyArenaTicket(int ticket)
    {
        for (var i = 0; i < ticketImages.Count; i++) ticketImages[i].Enabled = i < ticket;
    }

    public void RecoveryTicketDirection(int afterArenaTicket, Action callback)
    {
        StartTask(Lighting());

        IEnumerator Lighting()
        {
            isDirectionRunning = true;
            while (currentArenaTicket < afterArenaTicket)
            {
                ApplyRecoveryArenaTicket(++currentArenaTicket);
                yield return Wait.Seconds(0.1f);
            }
            isDirectionRunning = false;
            callback();
        }
    }

    void ApplyRecoveryArenaTicket(int ticket)
    {
        var image = ticketImages[ticket - 1];
        image.Enabled = true;
        Motion.Pop(image);
    }

    public override void OnOk()
    {
        if (!isDirectionRunning) base.OnOk();
    }

    /// Title and tickets, above what each of the popups adds.
    private protected void BuildHead(Area page)
    {
        page.PopupPage("バトルチケット回復");
        var row = page.Row(16, Anchor.Center);
        for (var i = 0; i < User.MaxArenaTicket; i++)
        {
            var place = row.Area(110, 110);
            place.Icon(Icon.Ticket, 110).Tinted(Palette.WoodDark.WithAlpha(0.16f));
            ticketImages.Add(place.Icon(Icon.Ticket, 110));
        }
    }
}

/// For coins, when the player has no item for it.
public sealed class ArenaTicketRecoveryCoinPopupWindow : ArenaTicketRecoveryPopupWindowBase
{
    internal Label carryCoinText = null!, messageText = null!;

    long carryCoin;

    public long NeedCoin { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        NeedCoin = ApplicationComponentManager.Get<SystemConfigurations>().LoadOrException().RecoverArenaTicketCoin;
    }

    public override void SetDisplay()
    {
        base.SetDisplay();
        SetCarryCoin(CurrentUser.Wallet.AnyCoin);
        recoveryButton.Interactable = CurrentUser.ArenaTicket < User.MaxArenaTicket;
        messageText.Text = $"想聖石を {NeedCoin} 使用して\nバトルチケットを全回復しますか？";
    }

    void SetCarryCoin(long carryCoin)
    {
        this.carryCoin = carryCoin;
        carryCoinText.Text = $"{carryCoin}";
        carryCoinText.Color = carryCoin < NeedCoin ? Palette.Warning : carryCoinText.Style.Color;
        if (carryCoin < NeedCoin) SetOkButtonText("購入");
    }

    public override void OnOk()
    {
        if (IsClosed || isDirectionRunning) return;
        if (carryCoin < NeedCoin) CoinStore.Open(_ => { });
        else base.OnOk();
    }

    public static readonly Template Template = PopupFrames.Template<ArenaTicketRecoveryCoinPopupWindow>("ArenaTicketRecoveryCoinPopup", (popup, page) =>
    {
        popup.BuildHead(page);
        popup.messageText = page.PopupMessage();
        popup.carryCoinText = page.Stock(Icon.Gem, 280).Words();
        popup.recoveryButton = page.OkCancelButtons(popup);
    });
}

/// By items.
public sealed class ArenaTicketRecoveryItemPopupWindow : ArenaTicketRecoveryPopupWindowBase
{
    const int rows = 3;

    /// Each after the first stands in an object of its own.
    internal List<ItemCounterCellController> itemCounterCells = [];

    int currentRecoveryTicket;

    IEnumerable<ItemCounterCellController> Chosen => itemCounterCells.Where(cell => cell.SelectCount > 0);

    public override void Initialize()
    {
        base.Initialize();
        for (var i = 0; i < itemCounterCells.Count; i++) ShowCell(i, false);
    }

    void ShowCell(int index, bool show) => (index == 0 ? itemCounterCells[0].SceneObject : itemCounterCells[index].Transform.Parent!.SceneObject).Active = show;

    public void SetArenaTicketRecoveryItems(List<Item> items, List<UserItem> userItems)
    {
        currentRecoveryTicket = User.MaxArenaTicket - CurrentUser.ArenaTicket;
        for (var i = 0; i < itemCounterCells.Count && i < items.Count; i++)
        {
            var (cell, item) = (itemCounterCells[i], items[i]);
            ShowCell(i, true);
            cell.Initialize(item, userItems.Find(u => u.ItemId == item.Id));
            cell.SetUseMaxCount(currentRecoveryTicket >= 1 ? currentRecoveryTicket / item.Value : 0);
            cell.OnValueChangedHandler = OnValueChangedHandler;
        }
        SetRecoveryButtonPossible();
    }

    void OnValueChangedHandler()
    {
        SetRecoveryButtonPossible();
        CheckFullRecovery();
    }

    void SetRecoveryButtonPossible() => recoveryButton.Interactable = Chosen.Any();

    /// Nothing more can be added that would go to waste.
    void CheckFullRecovery()
    {
        var cells = itemCounterCells.FindAll(cell => cell.item != null);
        var left = currentRecoveryTicket - cells.Sum(cell => cell.SelectCount * cell.item!.Value);
        foreach (var cell in cells)
            if (left >= cell.item!.Value) cell.SetInteractableButtons(true);
            else cell.SetInteractableAdditionButtons(false);
    }

    public List<UserItem> GetUseUserItems(out List<long> useItemAmountList)
    {
        useItemAmountList = [.. Chosen.Select(cell => cell.SelectCount)];
        return [.. Chosen.Select(cell => cell.userItem!)];
    }

    public static readonly Template Template = PopupFrames.Template<ArenaTicketRecoveryItemPopupWindow>("ArenaTicketRecoveryItemPopup", (popup, page) =>
    {
        popup.BuildHead(page);
        var list = page.PopupRows();
        for (var i = 0; i < rows; i++) popup.itemCounterCells.Add(ItemCounterCellController.Build(i == 0 ? list : list.Row(0)));
        popup.recoveryButton = page.OkCancelButtons(popup);
    });
}
