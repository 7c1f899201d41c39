/*
 * Shows one owned item with its icon, count and texts, and passes a tap on its button to the
 * handler that the list has set. Initialize must run before SetItemCount, because it creates the
 * icon cell that shows the count. The button can be pressed only while the count is above zero.
 */
using Engine;

namespace Tessin;

/// <summary>Something the player owns, what it is good for, and the way to use it.</summary>
public sealed class ItemListCellController : VeskaBehaviour
{
    internal Label itemNameText = null!, descriptionText = null!;
    internal Button useButton = null!;
    internal Transform itemIconParent = null!;
    internal Template itemCell = null!;

    UserItem userItem = null!;
    ItemCellController itemCellController = null!;

    [Unsaved] public Action<ItemListCellController> OnTapUseHandler { get; set; } = _ => { };
    /// <summary>
    /// Setting this swaps the data only. The count on screen stays until SetItemCount is called.
    /// </summary>
    [Unsaved] public UserItem UserItem { get => userItem; set => userItem = value; }

    public void Initialize(UserItem userItem)
    {
        this.userItem = userItem;
        SetDisplay();
        SetIconImage(userItem.Item.Id);
    }

    public void SetDisplay()
    {
        (itemNameText.Text, descriptionText.Text) = (userItem.Item.Name, userItem.Item.Description);
        useButton.Interactable = userItem.ItemCount > 0;
    }

    void SetIconImage(long itemId)
    {
        // Each call puts another icon under the parent, so a cell is meant to be initialized once.
        itemCellController = itemCell.Instantiate(itemIconParent).GetComponent<ItemCellController>()!;
        itemCellController.LoadIconImage(itemId);
        SetItemCount(userItem.ItemCount);
    }

    /// <summary>
    /// Takes the count from the caller and not from userItem, so a cell can show 0 for an item
    /// whose record is gone.
    /// </summary>
    public void SetItemCount(long count)
    {
        itemCellController.SetItemCount(count);
        useButton.Interactable = count > 0;
    }

    public void OnTapUse() => OnTapUseHandler(this);

    public static readonly Template Template = Ui.Template<ItemListCellController>("ItemListCell", 1024, 172, (cell, ui) =>
    {
        var line = ui.ItemLine();
        (cell.itemNameText, cell.descriptionText, cell.useButton) = (line.Name, line.Description, line.Use);
        (cell.itemIconParent, cell.itemCell) = (line.Icon.Transform, ItemCellController.Template);
        line.Use.Clicked.Wire(cell.OnTapUse);
    });
}
