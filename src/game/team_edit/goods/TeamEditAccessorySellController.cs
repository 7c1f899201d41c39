/*
 * Lets the player tick goods, shows their number and the gold they bring, and sells them after a
 * confirmation. The ticks live in sellTargetUserAccessoryList and not in the cells, so they
 * outlast a new order or filter; the list asks for them through IsChecked. SetDisplay reads the
 * goods and fills the list anew, while UpdateDisplay only redraws the totals and the button.
 * OnClickSell opens the popup, its yes runs Sell, and the callback of the sale clears the ticks
 * and calls SetDisplay.
 */
using Engine;
using Kind = Tessin.UserAccessoryListSortOptionController.Kind;

namespace Tessin;

/// <summary>Where the player ticks what is to be sold.</summary>
public sealed class TeamEditAccessorySellController : VeskaBehaviour
{
    /// <summary>Also of those that a filter hides now.</summary>
    readonly List<UserAccessory> sellTargetUserAccessoryList = [];

    internal TeamEditAccessoryListController accessoryListController = null!;
    internal ListOrderController<UserAccessory> listOrderController = null!;
    internal Label carryNumText = null!, sellNumText = null!, sellGoldText = null!;
    internal Button sellButton = null!;

    public Action? OnClickBackHandler { get; set; }

    /// <summary>
    /// Added up at each reading, so it follows every tick; without ticks it is 0. The cast makes
    /// Sum add in long, where a sum in int throws once it grows too large.
    /// </summary>
    long currentSellGold => sellTargetUserAccessoryList.Sum(goods => (long)goods.CurrentLevel.SellGold);

    public void Initialize()
    {
        sellTargetUserAccessoryList.Clear();
        accessoryListController.OnSelectedAccessoryHandler = SelectedListAccessoryHandler;
        accessoryListController.IsChecked = IsChecked;
        listOrderController.OnChangedHandler = SetDisplay;
        // Keeps the kind of order that was used last and falls back on rarity the first time; the
        // direction goes back to ascending either way.
        listOrderController.Set(listOrderController.CurrentSortOptionController ?? UserAccessoryListSortOptionController.All[(int)Kind.Rarity], SortOrder.Asc);
        SetDisplay();
        Motion.RiseAll(accessoryListController.Seen, 0.012f);
    }

    /// <summary>
    /// Compared by id, so a tick still holds when the list is filled with other objects for the
    /// same goods.
    /// </summary>
    bool IsChecked(UserAccessory goods) => sellTargetUserAccessoryList.Exists(ticked => ticked.Id == goods.Id);

    public void SetDisplay()
    {
        var userAccessoryList = ApplicationComponentManager.Get<UserAccessories>().FindAllSharing();
        carryNumText.Text = $"{userAccessoryList.Count}/{ApplicationComponentManager.Get<SystemConfigurations>().LoadOrException().MaxNumOfUserAccessories}";
        accessoryListController.Initialize(TeamEditConst.AccessoryListType.Sell, listOrderController.Apply(userAccessoryList), null);
        UpdateDisplay();
    }

    void UpdateDisplay()
    {
        var count = sellTargetUserAccessoryList.Count;
        (sellNumText.Text, sellGoldText.Text) = ($"{count}/{TeamEditConst.AccessorySellMax}", $"{currentSellGold}");
        sellNumText.Color = count == TeamEditConst.AccessorySellMax ? Palette.Coral : Palette.Note;
        sellButton.Interactable = count > 0;
    }

    void SelectedListAccessoryHandler(UserAccessoryCellController cell)
    {
        var goods = cell.UserAccessory!;
        // A full list refuses only new ticks: a ticked cell can still be tapped to free a place. A
        // cell with IsFilter set is refused either way.
        if (cell.IsFilter || !cell.Checked && sellTargetUserAccessoryList.Count == TeamEditConst.AccessorySellMax) return;
        if (cell.Checked) sellTargetUserAccessoryList.RemoveAll(ticked => ticked.Id == goods.Id);
        else sellTargetUserAccessoryList.Add(goods);
        // Both flags take the same new value. This comes after the list was changed, because the
        // branch above still needs the old one.
        cell.Selected = cell.Checked = !cell.Checked;
        UpdateDisplay();
    }

    public void OnClickBack() => OnClickBackHandler?.Invoke();

    public void OnClickSell()
    {
        var popup = Overlay.Popup.Open<TeamEditAccessorySellConfirmPopupWindow>(TeamEditAccessorySellConfirmPopupWindow.Template);
        popup.SetList(sellTargetUserAccessoryList, currentSellGold);
        popup.OnDecisionEvent.Add(() =>
        {
            // The popup closes right after the sale is started and doesn't wait for its callback.
            Sell();
            popup.Close();
        });
    }

    /// <summary>
    /// The service gets a copy of the ticks, so clearing the list in the callback doesn't empty
    /// what was handed over. Until the callback comes, the ticks stay.
    /// </summary>
    void Sell() => SceneComponentManager.Get<AccessorySellService>().Sell([.. sellTargetUserAccessoryList], currentSellGold, UserDataManager.Instance.CurrentUser.Gold, () =>
    {
        AudioManager.Instance.PlaySE(SEKey.SE_common007);
        // Has to come before SetDisplay, or the totals would still count what has been sold.
        sellTargetUserAccessoryList.Clear();
        SetDisplay();
        Overlay.Popup.OpenSimple("グッズ売却", "選択されたグッズを売却しました。");
    });

    public static readonly Template Template = Ui.Template<TeamEditAccessorySellController>("TeamEditAccessorySell", Canvas.Width, 1920, (sale, ui) =>
    {
        ui.Cover();
        ui.Panel().Box(28, 182, 1024, 128).With(panel =>
        {
            sale.sellNumText = panel.Gain(Icon.Present, "えらんだ数", 480).At(20, 18).Words();
            sale.sellGoldText = panel.Gain(Icon.Coin, "売却額", 480).At(524, 18).Words();
        });
        (sale.listOrderController, sale.carryNumText, sale.accessoryListController) = ListOrderController<UserAccessory>.Place<TeamEditAccessoryListController, UserAccessoryCellController>(
            ui, 326, 196, UserAccessoryCellController.Template, TeamEditAccessorySortPopupWindow.Template, UserAccessoryListFilterOptionController.All);
        var footer = ui.ActionFooter("売却する", Icon.Coin);
        footer.Back.Clicked.Wire(sale.OnClickBack);
        sale.sellButton = footer.Main!.Named("SellButton");
        sale.sellButton.Clicked.Wire(sale.OnClickSell);
    });
}
