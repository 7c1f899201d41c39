using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Tessin;

/// <summary>Gives back at once what else comes back with time. It stays open afterwards, with the new state; while that counts up, OK waits.</summary>
public abstract class RecoveryPopupWindow : OkCancelPopupWindow
{
    internal const string OkText = "回復";

    internal Button recoveryButton = null!;
    /// <summary>Only where items are taken.</summary>
    [AllowNull] internal RecoveryItems items = null;

    protected static User CurrentUser => UserDataManager.Instance.CurrentUser;

    private protected abstract bool IsCounting { get; }

    /// <summary>None when time has brought everything back.</summary>
    internal abstract Option<long> SecondsLeft { get; }

    /// <summary>From what is shown to what the player has now.</summary>
    internal abstract void CountUp(User user, Action callback);

    public override void Initialize()
    {
        base.Initialize();
        SetCancelButtonText("やめる");
        SetOkButtonText(OkText);
        recoveryButton.Interactable = false;
    }

    public abstract void SetDisplay();

    public List<UserItem> GetUseUserItems(out List<long> useItemAmountList) => items.GetUseUserItems(out useItemAmountList);

    public override void OnOk()
    {
        if (!IsCounting) base.OnOk();
    }
}

/// <summary>What a recovery costs beside what the player has.</summary>
sealed class RecoveryPrice(Area page)
{
    internal readonly Label messageText = page.PopupMessage(), carryCoinText = page.Stock(Icon.Gem, 280).Words();

    long carryCoin;

    public long NeedCoin { get; set; }

    public void Show(OkCancelPopupWindow popup, string resource)
    {
        messageText.Text = $"想聖石を {NeedCoin} 使用して\n{resource}を全回復しますか？";
        carryCoin = UserDataManager.Instance.CurrentUser.Wallet.AnyCoin;
        carryCoinText.Text = $"{carryCoin}";
        carryCoinText.Color = carryCoin < NeedCoin ? Palette.Warning : carryCoinText.Style.Color;
        popup.SetOkButtonText(carryCoin < NeedCoin ? "購入" : RecoveryPopupWindow.OkText);
    }

    /// <summary>Leads a player who is short of coins to where they are sold. What she buys there counts at once.</summary>
    public bool IsCovered(RecoveryPopupWindow popup)
    {
        if (carryCoin >= NeedCoin) return true;
        CoinStore.Open(_ =>
        {
            if (!popup.IsClosed) popup.SetDisplay();
        });
        return false;
    }
}

/// <summary>The items for a recovery, and how many of each the player chooses.</summary>
sealed class RecoveryItems
{
    const int rows = 3;

    internal readonly List<ItemCounterCellController> itemCounterCells = [];
    readonly RecoveryPopupWindow popup;
    readonly Func<Item, bool> helps;

    /// <summary>Nothing can be added that doesn't help beside what is chosen already.</summary>
    public RecoveryItems(Area page, RecoveryPopupWindow popup, Func<Item, bool> helps)
    {
        (this.popup, this.helps) = (popup, helps);
        var list = page.PopupRows();
        for (var i = 0; i < rows; i++) itemCounterCells.Add(ItemCounterCellController.Build(list).Hidden());
    }

    IEnumerable<ItemCounterCellController> Chosen => itemCounterCells.Where(cell => cell.SelectCount > 0);

    public void Set(List<Item> items, List<UserItem> userItems, Func<Item, long> useMaxCount)
    {
        foreach (var (cell, item) in itemCounterCells.Zip(items))
        {
            cell.SceneObject.Active = true;
            cell.Initialize(item, userItems.Find(u => u.ItemId == item.Id));
            cell.SetUseMaxCount(useMaxCount(item));
            cell.OnValueChangedHandler = OnValueChanged;
        }
        SetRecoveryButtonPossible();
    }

    void OnValueChanged()
    {
        SetRecoveryButtonPossible();
        foreach (var cell in itemCounterCells.Where(cell => cell.item != null))
            if (helps(cell.item!)) cell.SetInteractableButtons(true);
            else cell.SetInteractableAdditionButtons(false);
    }

    void SetRecoveryButtonPossible() => popup.recoveryButton.Interactable = Chosen.Any();

    /// <summary>What all that is chosen is worth together.</summary>
    public long Sum(Func<Item, long, long> worth) => Chosen.Sum(cell => worth(cell.item!, cell.SelectCount));

    public List<UserItem> GetUseUserItems(out List<long> useItemAmountList)
    {
        useItemAmountList = [.. Chosen.Select(cell => cell.SelectCount)];
        return [.. Chosen.Select(cell => cell.userItem!)];
    }
}
