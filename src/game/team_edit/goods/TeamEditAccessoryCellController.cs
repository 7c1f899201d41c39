/*
 * Shows one heroine's row: picture, name, the sum of what her goods add, and her slots. Initialize
 * sets the heroine and mode, and UpdateDisplay redraws the numbers and slots from her current
 * equipment, so it has to follow any change to her goods, SelectSlot or OnlyType. Taps on a slot
 * are passed to the owner through a handler. The automatic choice equips her here first, redraws,
 * and then tells the owner.
 */
using Engine;
using Mode = Tessin.TeamEditAccessoryController.Mode;
using Slot = Tessin.UserCharacters.AccessorySlot;

namespace Tessin;

/// <summary>A heroine with what she wears. Changes are made in her own row; nothing is sent from here.</summary>
public sealed class TeamEditAccessoryCellController : VeskaBehaviour
{
    const int slots = (int)Slot.Max;

    static readonly Color shadowColor = Color.Hex(0x4A3A50);
    static readonly Template iconTemplate = UserAccessoryCellController.Sized(100);

    internal GoodsRowParts row = null!;
    internal AccessorySlotSet[] accessorySlotSets = [];

    /// <summary>
    /// One icon for each slot, null until something is first worn there, then kept and reused.
    /// </summary>
    readonly UserAccessoryCellController?[] accessoryCellControllers = new UserAccessoryCellController?[slots];
    readonly LastAsked standing;

    Mode mode;

    public TeamEditAccessoryCellController() => standing = new(this);

    /// <summary>What a tap on a slot means is for the owner of this row to say.</summary>
    public Action<TeamEditAccessoryCellController, Slot>? OnSelectedAccessorySlotHandler { get; set; }
    /// <summary>She has put on the best there is.</summary>
    public Action<TeamEditAccessoryCellController>? OnClickAutoHandler { get; set; }
    /// <summary>Null while the player hasn't won her.</summary>
    public UserCharacter? CurrentUserCharacter { get; private set; }
    /// <summary>
    /// Takes effect on the ring at the next UpdateDisplay, as does OnlyType on the buttons.
    /// </summary>
    public Slot SelectSlot { get; set; }
    /// <summary>While something is to be put on, only the slots for its kind can be chosen.</summary>
    public Parameters.Type? OnlyType { get; set; }

    /// <summary>Two slots each for HP, attack and defence.</summary>
    public static Parameters.Type TypeOf(Slot slot) => (Parameters.Type)((int)slot / 2);

    public void Initialize(Character character, UserCharacter? userCharacter, Slot slot, Mode mode)
    {
        CurrentUserCharacter = userCharacter;
        SelectSlot = slot;
        // A row can be initialized again for another heroine, so an earlier restriction is
        // dropped. An owner that wants one sets it after this call and then calls UpdateDisplay.
        OnlyType = null;
        this.mode = mode;
        row.AutoButton.SceneObject.Active = userCharacter != null && mode == Mode.Edit;
        row.Window.Wear(Characters.GetCharacterImageColor(character.Id));
        row.NameText.Text = userCharacter == null ? "????" : character.DisplayName;
        (row.CharacterImage.Color, row.CharacterImage.Enabled) = (userCharacter == null ? shadowColor : Color.White, false);
        // The picture may arrive after the row has been given to another character. The check lets
        // through the answer to the latest request, so a late one can't put the wrong heroine
        // here.
        var isWanted = standing.Ask();
        CharacterResourcesManager.Instance.LoadStandingImage(character.Id, picture =>
        {
            if (isWanted()) row.Show(picture);
        });
        UpdateDisplay();
    }

    public void UpdateDisplay()
    {
        // Comes first because the sum and the slots below are both read from her, and would
        // otherwise show what she wore before the change.
        CurrentUserCharacter?.ClearCacheAccessories();
        ParameterSetting();
        for (var i = 0; i < slots; i++) SlotSetting((Slot)i);
    }

    void ParameterSetting()
    {
        var performance = CurrentUserCharacter?.AccessoriesPerformance ?? Performance.Zero;
        // The order has to match the labels in row.Stats. A heroine not yet won shows ＋0
        // throughout.
        var values = (int[])[performance.Hp, performance.Atk, performance.Def, performance.Spd, performance.Luk];
        for (var i = 0; i < values.Length; i++) row.Stats[i].Text = $"＋{values[i]}";
    }

    void SlotSetting(Slot slot)
    {
        var index = (int)slot;
        // Needs a heroine the player has, edit mode and a fitting kind. With OnlyType at type 1,
        // slots 2 and 3 can be tapped and the others can't.
        var canTap = CurrentUserCharacter != null && mode == Mode.Edit && (OnlyType == null || OnlyType == TypeOf(slot));
        var place = accessorySlotSets[index];
        (place.BlankButton.Interactable, place.SelectObject.Active) = (canTap, slot == SelectSlot);

        var worn = CurrentUserCharacter?.AllUserAccessories[index];
        // Taken by reference so that an icon made below is stored in the array and found again at
        // the next redraw.
        ref var icon = ref accessoryCellControllers[index];
        if (icon == null)
        {
            if (worn == null) return;
            icon = iconTemplate.Instantiate(place.AccessoryIconParent.Transform).GetComponent<UserAccessoryCellController>()!;
            // An icon stays with the slot it was made for, so the captured slot remains right when
            // the goods in it change.
            icon.OnClickHandler = _ => OnClickSlot(slot);
        }
        // Clears what the icon showed before. If the slot is now empty, the method stops after
        // this and nothing is filled in.
        icon.Initialize();
        if (worn == null) return;
        icon.SetUserAccesory(worn, slot);
        icon.SetActiveRevision(worn.Accessory.LikerCharacterId == CurrentUserCharacter!.CharacterId, worn.Accessory.LikingAdditionalRate);
        // Dims goods that can't be chosen while editing. In Confirm nothing can be tapped either,
        // but there the goods keep their full look.
        icon.SetActiveFilter(!canTap && mode == Mode.Edit);
        icon.SetButtonInteractable(canTap);
        icon.SetActiveAll(true);
    }

    public void OnClickSlot(Slot slot) => OnSelectedAccessorySlotHandler?.Invoke(this, slot);

    /// <summary>
    /// Needs a heroine, which holds because Initialize shows the button just for one the player
    /// has, in edit mode. The owner is told last, when her row already holds the new goods.
    /// </summary>
    public void OnClickAuto()
    {
        AutoSetting();
        UpdateDisplay();
        OnClickAutoHandler?.Invoke(this);
    }

    /// <summary>The best of each kind that no other heroine wears.</summary>
    void AutoSetting()
    {
        var mine = CurrentUserCharacter!;
        // Her own goods are left out of this set, so what she wears now can be chosen again.
        var taken = ApplicationComponentManager.Get<UserCharacters>().FindAll().Where(heroine => heroine.Id != mine.Id).SelectMany(heroine => heroine.UserAccessoryIds).ToHashSet();
        // Sorted once by what each is worth to this heroine. The lookup keeps that order within
        // each kind and gives an empty sequence for a kind the player lacks.
        var best = ApplicationComponentManager.Get<UserAccessories>().FindAllSharing().Where(goods => !taken.Contains(goods.Id))
            .OrderByDescending(goods => goods.GetMainParameterValue(mine.CharacterId)).ToLookup(goods => goods.Accessory.MainParameterType);
        // The remainder picks the best or second best: slot 2 takes the first of type 1, slot 3
        // the second. Where the goods run out, 0 is equipped, which empties the slot.
        for (var slot = Slot.HP1; slot < Slot.Max; slot++) mine.EquipUserAccessory(slot, best[TypeOf(slot)].ElementAtOrDefault((int)slot % 2)?.Id ?? 0);
    }

    public static readonly Template Template = Ui.Template<TeamEditAccessoryCellController>("TeamEditAccessoryCell", 1024, 276, (cell, ui) =>
    {
        cell.row = ui.GoodsRow();
        cell.row.AutoButton.Clicked.Wire(cell.OnClickAuto);
        // The position of each parent becomes its Slot, and SlotSetting reads a set for each slot,
        // so the row must supply them all in that order.
        cell.accessorySlotSets = [.. cell.row.AccessoryIconParents.Select((parent, i) =>
        {
            var (ring, button) = (parent.Ring(16).Hidden(), parent.Tappable<SingleIntervalButton>().Cover().Named("Slot"));
            // An empty slot is tapped through this button and a filled one through its icon; both
            // end in OnClickSlot.
            button.Clicked.Wire(() => cell.OnClickSlot((Slot)i));
            return new AccessorySlotSet(parent, button, ring.SceneObject);
        })];
    });

    /// <summary>A place for one thing.</summary>
    internal sealed record AccessorySlotSet(Area AccessoryIconParent, Button BlankButton, SceneObject SelectObject);
}
