/*
 * Fills the list with the player's items and decides what using each kind does. Some kinds ask
 * first and then lead to another screen, while the recovery kinds open a popup in place and
 * refresh the cell when it closes. Initialize has to run before ListCreate, since it fetches the
 * item store and makes the filler.
 */
using Engine;
using Kind = Tessin.Items.Kind.Type;

namespace Tessin;

/// <summary>All that the player owns. What is used elsewhere leads there.</summary>
public sealed class ItemListUIController : VeskaBehaviour
{
    internal Transform cellParent = null!;
    internal Template itemListCell = null!;
    internal SceneObject nothingObject = null!;
    internal SceneInfoController sceneInfo = null!;

    UserItems userItemDao = null!;
    CellFiller filler = null!;

    public void Initialize()
    {
        sceneInfo.UrlKey = HelpService.Scenes.UrlKey.ItemList;
        userItemDao = ApplicationComponentManager.Get<UserItems>();
        filler = new(this, cellParent, nothingObject);
    }

    /// <summary>
    /// Items go in ascending DisplayPriority, 20 cells being the filler's share for each frame.
    /// </summary>
    public FrameTask ListCreate() => filler.Fill([.. userItemDao.FindAll().OrderBy(userItem => userItem.Item.DisplayPriority)], 20, userItem =>
    {
        var cell = itemListCell.Instantiate(cellParent).GetComponent<ItemListCellController>()!;
        cell.Initialize(userItem);
        cell.OnTapUseHandler = OnTapUseHandler;
    });

    /// <summary>
    /// A kind that is not named here does nothing when tapped.
    /// </summary>
    void OnTapUseHandler(ItemListCellController cell)
    {
        switch (cell.UserItem.Item.KindEnum)
        {
            case Kind.Enhancement or Kind.SkillLevelUp: AskForTeamEdit("強化", TeamEditConst.Category.Strengthen); break;
            case Kind.Evolution: AskForTeamEdit("進化", TeamEditConst.Category.Evolve); break;
            case Kind.Awakening: AskForTeamEdit("覚醒", TeamEditConst.Category.Awake); break;
            case Kind.Ticket: Ask("ガチャ", () => GoTo(Screens.Gacha, LoadType.Simple)); break;
            case Kind.StaminaRecovery: RefreshAfter(cell, Overlay.Popup.OpenStaminaRecoverItem([cell.UserItem.Item], [cell.UserItem])); break;
            case Kind.ArenaTicket: RefreshAfter(cell, Overlay.Popup.OpenArenaTicketRecoverItem([cell.UserItem.Item], [cell.UserItem])); break;
        }
    }

    void AskForTeamEdit(string where, TeamEditConst.Category category) => Ask(where, () =>
    {
        // The category is stored before the move so that it is there when the team screen loads.
        Memory.Save(Keys.TeamEdit.INIT_CATEGORY, category);
        GoTo(Screens.TeamEdit, LoadType.Simple);
    });

    static void Ask(string where, Action go) => Overlay.Popup.OpenConfirm("アイテム使用", $"{where}へ移動しますか？").OnOkEvent.Add(go);

    /// <summary>The popup may have used up some of it, or all.</summary>
    void RefreshAfter(ItemListCellController cell, OverlayPopupWindow popup) => popup.OnCloseEvent.Add(() =>
    {
        // The list may be gone by the time the popup closes.
        if (cell.IsDestroyed) return;
        // The item is looked up again because the cell still holds the record from before the
        // popup. If 2 of 3 were used, the cell takes the new record and shows 1. If no record is
        // left, it keeps the old one but shows 0, which disables the button.
        var now = userItemDao.FindById(cell.UserItem.Id);
        now.Each(userItem => cell.UserItem = userItem);
        cell.SetItemCount(now.Map(userItem => userItem.ItemCount).GetOrElse(0L));
    });

    public void GoToBack() => SceneTransitionManager.Instance.LoadAsyncReturnScene();
}
