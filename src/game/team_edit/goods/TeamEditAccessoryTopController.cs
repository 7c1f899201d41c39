/*
 * Lists every character with a cell for her goods, joined by CharacterId with the player's own
 * heroines, and passes taps on to the handlers set from outside. Initialize has to come before
 * SetDisplay, since it sets the mode that Filling gives to each cell. SetDisplay starts Filling as
 * a task over several frames; the cells stay in cellControllerList and are filled again on the
 * next run. Removing all goods ends in SetDisplay too, so that the cells show what is stored then.
 */
using System.Collections;
using Engine;
using Mode = Tessin.TeamEditAccessoryController.Mode;
using Slot = Tessin.UserCharacters.AccessorySlot;

namespace Tessin;

/// <summary>All heroines with what they wear; also those whom the player hasn't won yet.</summary>
public sealed class TeamEditAccessoryTopController : VeskaBehaviour
{
    /// <summary>Made in one frame.</summary>
    const int loadPerFrame = 2;

    internal Area listArea = null!;
    internal ScrollView scrollView = null!;
    internal SceneObject[] editModeShowObjects = [];

    readonly List<TeamEditAccessoryCellController> cellControllerList = [];
    Mode mode;
    FrameTask? filling;

    public Action<UserCharacter, Slot>? OnSelectedCellHandler { get; set; }
    public Action<UserCharacter>? OnClickAutoHandler { get; set; }
    public Action? OnClickSellHandler { get; set; }

    public void Initialize(Mode mode)
    {
        this.mode = mode;
        foreach (var tool in editModeShowObjects) tool.Active = mode == Mode.Edit;
        // The tools end at 288 + 84 = 372, so the list begins at 384 while they are shown and
        // moves up to 284 when they are hidden.
        listArea.Cover(0, mode == Mode.Edit ? 384 : 284, 0, 184);
        // Only here does the list go back to its top; SetDisplay alone, as after removing all
        // goods, leaves it where it was.
        scrollView.Content.AnchoredPosition = default;
    }

    /// <summary>As it is stored: what was tried on and not kept is gone.</summary>
    public void SetDisplay()
    {
        SceneObject.Active = true;
        // Two runs at once would both add to cellControllerList. Cells that the stopped run has
        // made are kept and filled again by the new one.
        filling?.Stop();
        filling = StartTask(Filling());
    }

    IEnumerator Filling()
    {
        // Each CharacterId may occur only once, or ToDictionary throws. A character that isn't in
        // it gives null below, which stands for one not won yet.
        var owned = ApplicationComponentManager.Get<UserCharacters>().FindAll().ToDictionary(heroine => heroine.CharacterId);
        foreach (var (i, character) in ApplicationComponentManager.Get<Characters>().FindAll().Index())
        {
            // Cells are made strictly in order, so a missing one is always the next: with 6 cells
            // there, i = 6 makes the seventh.
            var isNew = i == cellControllerList.Count;
            if (isNew) cellControllerList.Add(TeamEditAccessoryCellController.Template.Instantiate(scrollView.Content).GetComponent<TeamEditAccessoryCellController>()!);
            var cell = cellControllerList[i];
            (cell.OnSelectedAccessorySlotHandler, cell.OnClickAutoHandler) = (SelectedAccessorySlotHandler, CkickAutoHandler);
            cell.Initialize(character, owned.GetValueOrDefault(character.Id), Slot.None, mode);
            // Waits after i = 1, 3, 5 and so on, but only where a cell was made; a run over cells
            // that are all there ends without a pause.
            if (isNew && i % loadPerFrame == loadPerFrame - 1) yield return Wait.NextFrame;
        }
    }

    /// <summary>
    /// Counts on the cell to report a slot only for a heroine whom the player has.
    /// </summary>
    void SelectedAccessorySlotHandler(TeamEditAccessoryCellController cell, Slot slot) => OnSelectedCellHandler?.Invoke(cell.CurrentUserCharacter!, slot);
    void CkickAutoHandler(TeamEditAccessoryCellController cell) => OnClickAutoHandler?.Invoke(cell.CurrentUserCharacter!);

    public void OnClickAllRemove()
    {
        var popup = Overlay.Popup.OpenConfirm(TeamEditConst.TITLE_ALL_REMOVE, TeamEditConst.MESSAGE_ACCESSORY_ALL_REMOVE);
        popup.OnOkEvent.Add(() => SceneComponentManager.Get<AccessoryResetService>().Reset(SetDisplay));
    }

    public void OnClickSell() => OnClickSellHandler?.Invoke();

    /// <summary>Between the tabs and the footer.</summary>
    public static readonly Template Template = Ui.Template<TeamEditAccessoryTopController>("TeamEditAccessoryTop", Canvas.Width, 1920, (top, ui) =>
    {
        ui.Cover();
        // Both buttons lie in one area, so Initialize can show or hide them by a single object.
        var tools = ui.Area().Cover().Named("Tools");
        top.editModeShowObjects = [tools.SceneObject];
        tools.Button(Look.Cancel.Medium, TeamEditConst.TITLE_ALL_REMOVE).Box(28, 288, 330, 84).Named("RemoveButton").Clicked.Wire(top.OnClickAllRemove);
        tools.Button(Look.Secondary.Medium, Icon.Coin, "グッズ売却").Box(700, 288, 352, 84).Named("SellButton").Clicked.Wire(top.OnClickSell);
        top.listArea = ui.Area().Cover(0, 384, 0, 184).Named("Heroines");
        top.scrollView = top.listArea.List(14);
        top.listArea.Bar(top.scrollView).Cover(1062, 16, 8, 12);
    });
}
