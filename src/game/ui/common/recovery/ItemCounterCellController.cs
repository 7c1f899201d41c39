/*
 * Lets the player choose a number of one item, bounded by what is held and by a limit from the
 * popup. Initialize clears the choice and the limit, so SetUseMaxCount has to follow before
 * anything can be added. A button press goes through Choose, which stores the count, lets
 * CountSetting redraw the cell, and then calls OnValueChangedHandler. The popup uses that call to
 * switch buttons by what the other cells have chosen.
 */
using Engine;

namespace Tessin;

/// <summary>One kind of item, and how many of them the player wants to use.</summary>
public sealed class ItemCounterCellController : VeskaBehaviour
{
    internal Label itemNameText = null!, carryCountText = null!, selectCountText = null!;
    internal Button maxButton = null!, resetButton = null!, leftButton = null!, rightButton = null!;
    internal Transform itemIconParent = null!;
    internal Template itemIconCell = null!;

    /// <summary>Called after every press of a button.</summary>
    public Action? OnValueChangedHandler { get; set; }

    public Item? item { get; set; }
    /// <summary>None when the player has never had one.</summary>
    public UserItem? userItem { get; set; }
    public long SelectCount { get; set; }
    public long UseMaxCount { get; set; }

    long Held => userItem?.ItemCount ?? 0;

    public void Initialize(Item item, UserItem? userItem)
    {
        this.item = item;
        this.userItem = userItem;
        SelectCount = 0;
        UseMaxCount = 0;
        SetDisplay();
        // A cell can be initialized again, and without this the icons would pile up.
        DestroyChilds(itemIconParent);
        var icon = itemIconCell.Instantiate(itemIconParent).GetComponent<ItemCellController>()!;
        icon.LoadIconImage(item.Id);
        icon.SetActiveItemCount(false);
    }

    public void SetDisplay()
    {
        // Needs an item, so Initialize has to come before SetDisplay.
        itemNameText.Text = item!.Name;
        carryCountText.Text = $"{Held}";
        carryCountText.Color = Held != 0 ? carryCountText.Style.Color : Palette.Warning;
        CountSetting();
    }

    public void SetUseMaxCount(long useMaxCount)
    {
        UseMaxCount = useMaxCount;
        CountSetting();
    }

    public void SetInteractableButtons(bool value)
    {
        leftButton.Interactable = value;
        SetInteractableAdditionButtons(value);
    }

    /// <summary>
    /// With false, only adding is blocked, and the player can still take items back. With true,
    /// CountSetting decides anew, so a cell that is full or has no items stays blocked.
    /// </summary>
    public void SetInteractableAdditionButtons(bool value)
    {
        rightButton.Interactable = maxButton.Interactable = value;
        if (value) CountSetting();
    }

    void CountSetting()
    {
        SelectCount = Math.Max(0, SelectCount);
        selectCountText.Text = $"{SelectCount}";
        leftButton.Interactable = SelectCount > 0;
        // Full means that the limit or the whole stock is chosen: 4 of 10 held with a limit of 4,
        // or 3 of 3 held with a limit of 5. The reset button then takes the place of the max
        // button. Nothing chosen at a limit of 0 doesn't count as full.
        var full = Held > 0 && (SelectCount > 0 && SelectCount == UseMaxCount || SelectCount == Held);
        (maxButton.SceneObject.Active, resetButton.SceneObject.Active) = (!full, full);
        // With none held, no button may work, whatever the limit is.
        if (Held == 0)
        {
            leftButton.Interactable = rightButton.Interactable = maxButton.Interactable = false;
            return;
        }
        (rightButton.Interactable, maxButton.Interactable) = (!full && UseMaxCount > 0, UseMaxCount > 0);
    }

    public void OnClickLeft() => Choose(Math.Max(0, SelectCount - 1));
    /// <summary>
    /// Checks just the limit; the stock is kept by CountSetting, which turns this button off once
    /// all held items are chosen.
    /// </summary>
    public void OnClickRight() => Choose(SelectCount < UseMaxCount ? SelectCount + 1 : SelectCount);
    /// <summary>Whatever the other cells have chosen.</summary>
    public void OnClickMax() => Choose(Math.Min(UseMaxCount, Held));
    public void OnClickReset() => Choose(0);

    void Choose(long count)
    {
        SelectCount = count;
        CountSetting();
        // Must come after CountSetting, which looks at this cell alone and would turn on again
        // what the handler has switched off.
        OnValueChangedHandler?.Invoke();
    }

    /// <summary>A line of a popup's well.</summary>
    internal static ItemCounterCellController Build(Widget on)
    {
        var row = on.Area(808, 132).Named("ItemCounterCell");
        var cell = row.SceneObject.AddComponent<ItemCounterCellController>();
        cell.itemIconCell = ItemCellController.Template;
        cell.itemIconParent = row.Area(120, 120).At(Anchor.Left, 6).Transform;
        cell.itemNameText = row.Text(Look.Name.Sized(30), "", Anchor.Left).Box(142, 14, 300, 48);
        row.Text(Look.Label, "所持", Anchor.Left).Box(142, 70, 70, 44);
        cell.carryCountText = row.Text(Look.SmallNumber, "0", Anchor.Left).Box(208, 70, 150, 44);
        var stepper = row.Stepper().Show(0, false);
        stepper.Root.At(Anchor.Right, 4);
        cell.leftButton = stepper.Less;
        cell.selectCountText = stepper.Count;
        cell.rightButton = stepper.More;
        cell.maxButton = stepper.Most!;
        cell.resetButton = stepper.None!;
        cell.leftButton.Clicked.Wire(cell.OnClickLeft);
        cell.rightButton.Clicked.Wire(cell.OnClickRight);
        cell.maxButton.Clicked.Wire(cell.OnClickMax);
        cell.resetButton.Clicked.Wire(cell.OnClickReset);
        return cell;
    }
}
