/*
 * Changes the goods of the heroine given to Initialize on the object itself, and hands her on when
 * the decision button is tapped. Taps come from her slots in editCellController and from the list;
 * each either picks, equips or empties, and then UpdateDisplay redraws both sides and weighs the
 * two buttons again. SetDisplay does more: it drops the picked cell and fills the list anew for
 * selectParameterType, so it runs at the start, on a new order or filter, and when a slot of
 * another type is tapped.
 */
using Engine;
using Kind = Tessin.UserAccessoryListSortOptionController.Kind;
using Slot = Tessin.UserCharacters.AccessorySlot;

namespace Tessin;

/// <summary>
/// Changes what one heroine wears. Either a slot is chosen first, and takes all that is tapped in the list; or a thing, and goes
/// where the player taps next. Nothing is sent from here.
/// </summary>
public sealed class TeamEditAccessorySelectController : VeskaBehaviour
{
    internal TeamEditAccessoryCellController editCellController = null!;
    internal TeamEditAccessoryListController accessoryListController = null!;
    internal ListOrderController<UserAccessory> listOrderController = null!;
    internal Label carryNumText = null!;
    internal Button enhancementButton = null!, decisionButton = null!;

    UserCharacter currentUserCharacter = null!;
    /// <summary>
    /// Set once in Initialize and compared with her present ids, to tell whether anything has
    /// changed.
    /// </summary>
    List<long> beforeUserAccessoryIds = [];
    Parameters.Type selectParameterType;

    public Action? OnClickBackHandler { get; set; }
    public Action<UserCharacter>? OnClickDecisionHandler { get; set; }
    /// <summary>What was tapped while no slot was chosen.</summary>
    public UserAccessoryCellController? SelectAccessoryCellController { get; private set; }

    Slot SelectSlot => editCellController.SelectSlot;

    public void Initialize(UserCharacter heroine, Slot slot)
    {
        (currentUserCharacter, beforeUserAccessoryIds, selectParameterType) = (heroine, heroine.UserAccessoryIds, TeamEditAccessoryCellController.TypeOf(slot));
        (editCellController.OnSelectedAccessorySlotHandler, editCellController.OnClickAutoHandler) = ((_, tapped) => SelectedAccessorySlotHandler(tapped), _ => UpdateDisplay());
        // Must come before SetDisplay, which through UpdateDisplay asks this cell for SelectSlot
        // and redraws it.
        editCellController.Initialize(heroine.Character, heroine, slot, TeamEditAccessoryController.Mode.Edit);
        // The handlers are assigned, not added, so a second Initialize replaces them and a tap is
        // still answered once.
        accessoryListController.OnSelectedAccessoryHandler = SelectedListAccessoryHandler;
        listOrderController.OnChangedHandler = SetDisplay;
        // The number of the Kind serves as the index, so All must stand in the order of Kind.
        listOrderController.Set(UserAccessoryListSortOptionController.All[(int)Kind.Rarity], SortOrder.Asc);
        SetDisplay();
        Motion.RiseAll(accessoryListController.Seen, 0.012f);
    }

    /// <summary>The goods for slots like the chosen one.</summary>
    public void SetDisplay()
    {
        // The list is about to be filled anew, so the cell picked before need not stand for the
        // same thing afterwards.
        SelectAccessoryCellController = null;
        var userAccessoryList = ApplicationComponentManager.Get<UserAccessories>().FindAllSharing().FindAll(goods => goods.Accessory.MainParameterType == selectParameterType);
        carryNumText.Text = $"{userAccessoryList.Count}/{ApplicationComponentManager.Get<SystemConfigurations>().LoadOrException().MaxNumOfUserAccessories}";
        accessoryListController.Initialize(TeamEditConst.AccessoryListType.Select, listOrderController.Apply(userAccessoryList), currentUserCharacter);
        UpdateDisplay();
    }

    void UpdateDisplay()
    {
        // While a thing is picked, only slots of its type may take it. That type is
        // selectParameterType, because SetDisplay lets no other goods into the list.
        editCellController.OnlyType = SelectAccessoryCellController == null ? null : selectParameterType;
        editCellController.UpdateDisplay();
        accessoryListController.UpdateEquip();
        // The pattern also fails on null, so an empty slot, or no slot and no pick, switches the
        // button off just as the highest level does.
        enhancementButton.Interactable = Chosen is { IsMaxLevel: false };
        // Compared place by place, so the same ids in another order count as a change, and putting
        // everything back as it was switches the button off again.
        decisionButton.Interactable = !beforeUserAccessoryIds.SequenceEqual(currentUserCharacter.UserAccessoryIds);
    }

    /// <summary>What the chosen slot holds, or what was tapped in the list.</summary>
    UserAccessory? Chosen => SelectSlot == Slot.None ? SelectAccessoryCellController?.UserAccessory : currentUserCharacter.AllUserAccessories[(int)SelectSlot];

    /// <summary>
    /// With a slot chosen, a tap equips at once and the slot stays chosen, so the next tap replaces
    /// what was just put on. Without one, a tap only picks, and a second tap on the same cell lets
    /// it go.
    /// </summary>
    void SelectedListAccessoryHandler(UserAccessoryCellController cell)
    {
        if (SelectSlot == Slot.None) Select(cell == SelectAccessoryCellController ? null : cell);
        else ChangeSlotAccessory(cell.UserAccessory!, SelectSlot);
        UpdateDisplay();
    }

    /// <summary>
    /// Keeps one cell lit at the most: the old one is put out before the new one is lit, and null
    /// only puts out.
    /// </summary>
    void Select(UserAccessoryCellController? cell)
    {
        if (SelectAccessoryCellController != null) SelectAccessoryCellController.Selected = false;
        SelectAccessoryCellController = cell;
        if (cell != null) cell.Selected = true;
    }

    /// <summary>
    /// A picked thing goes into the tapped slot and stays picked, so tapping slot A and then slot B
    /// moves it on from A to B. With nothing picked, the tap chooses the slot, or lets it go if it
    /// was chosen already.
    /// </summary>
    void SelectedAccessorySlotHandler(Slot slot)
    {
        if (SelectAccessoryCellController is { } picked)
        {
            ChangeSlotAccessory(picked.UserAccessory!, slot);
            UpdateDisplay();
            return;
        }
        editCellController.SelectSlot = slot == SelectSlot ? Slot.None : slot;
        // Taken from the tapped slot, not from SelectSlot, which may just have become None;
        // letting a slot go thus leaves the list as it is.
        var type = TeamEditAccessoryCellController.TypeOf(slot);
        if (type == selectParameterType) UpdateDisplay();
        else
        {
            selectParameterType = type;
            SetDisplay();
        }
    }

    /// <summary>From whichever slot of hers it is in. Another heroine hands it over when the change is sent.</summary>
    void ChangeSlotAccessory(UserAccessory goods, Slot slot)
    {
        // The id 0 empties a slot. Emptying comes first so that one thing is never in two of her
        // slots; the other way round, a thing put where it already is would be taken off again.
        currentUserCharacter.EquipUserAccessory(currentUserCharacter.GetAccessorySlotFindByAccessoryId(goods.Id), 0);
        currentUserCharacter.EquipUserAccessory(slot, goods.Id);
    }

    public void OnClickRemoveButton()
    {
        // Without a chosen slot there is nothing to empty, and a thing picked in the list stays
        // picked.
        if (SelectSlot == Slot.None) return;
        currentUserCharacter.EquipUserAccessory(SelectSlot, 0);
        UpdateDisplay();
    }

    public void OnClickEnhancement()
    {
        var popup = Overlay.Popup.Open<TeamEditAccessoryEnhancemoentPopupWindow>(TeamEditAccessoryEnhancemoentPopupWindow.Template);
        // Chosen can't be null here as long as this is reached by the button, which UpdateDisplay
        // switches on only for a thing below its highest level.
        popup.SetData(Chosen!);
        popup.OnCloseButtonEvent.Add(() =>
        {
            // The screen may be gone before the popup closes, and a popup closed without a result
            // leaves nothing to show.
            if (IsDestroyed || popup.ResultUserAccessory is not { } result) return;
            accessoryListController.UpdateUserAccessory(result);
            UpdateDisplay();
        });
    }

    public void OnClickBack() => OnClickBackHandler?.Invoke();
    public void OnClickDecision() => OnClickDecisionHandler?.Invoke(currentUserCharacter);

    public static readonly Template Template = Ui.Template<TeamEditAccessorySelectController>("TeamEditAccessorySelect", Canvas.Width, 1920, (picker, ui) =>
    {
        ui.Cover();
        picker.editCellController = TeamEditAccessoryCellController.Template.Instantiate(ui.Transform).GetComponent<TeamEditAccessoryCellController>()!.At(28, 182);
        (picker.listOrderController, picker.carryNumText, picker.accessoryListController) = ListOrderController<UserAccessory>.Place<TeamEditAccessoryListController, UserAccessoryCellController>(
            ui, 478, 196, UserAccessoryCellController.Template, TeamEditAccessorySortPopupWindow.Template, UserAccessoryListFilterOptionController.All);
        picker.accessoryListController.scrollView.RemoveCell().Clicked.Wire(picker.OnClickRemoveButton);
        ui.ActionFooter().Back.Clicked.Wire(picker.OnClickBack);
        picker.enhancementButton = ui.Button(Look.Secondary.Medium, Glyph.Up, TeamEditConst.ENHANCEMENT_BUTTON).Box(330, 1792, 330, 92).Named("EnhancementButton");
        picker.enhancementButton.Clicked.Wire(picker.OnClickEnhancement);
        picker.decisionButton = ui.Button<SingleIntervalButton>(Look.Primary.Medium, "決定").Box(688, 1792, 360, 92).Named("DecisionButton");
        picker.decisionButton.Clicked.Wire(picker.OnClickDecision);
    });
}
