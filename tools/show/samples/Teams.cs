/*
 * Fills the team editor's card pickers, popups and the strengthening scene from the player's first
 * rows. Most take their data and then display it; the formation picker first needs a whole team
 * controller, which is made beside it and loaded.
 */
using Engine;
using Category = Tessin.TeamEditConst.Category;
using StrengthenType = Tessin.TeamEditConst.StrengthenType;

namespace Tessin.Show;

static partial class Samples
{
    static void Fill(TeamEditCommonSnapSelectController picker) => picker.Initialize(Category.Strengthen);

    static void Fill(TeamEditFormationSnapSelectController picker)
    {
        var teams = new SceneObject("Teams", picker.Transform.Parent, rect: true).AddComponent<TeamEditFormationController>();
        // The picker is set up inside the callback, since it is handed a controller that must have
        // loaded and been initialized. It may therefore still be empty when Fill returns.
        teams.StartTask(teams.InitializeLoad(() =>
        {
            teams.Initialize(1, TeamEditFormationDetailFrameController.Mode.Edit);
            teams.ShowTop(false);
            // Hides the helper's top view, so that only the picker is seen.
            teams.TopController.SceneObject.Active = false;
            picker.Initialize(teams, TeamEditConst.FrameType.Leader, TeamEditConst.SnapFrameType.Main);
        }));
    }

    /// <summary>
    /// As with accessories, index 1 needs at least two sort options.
    /// </summary>
    static void Fill(TeamEditSnapSortPopupWindow popup) => popup.Initialize(SnapListSortOptionController.All[1], SnapListFilterOptionController.All);

    static void Fill(TeamEditStrengthenPopupWindow popup)
    {
        popup.SetSnapData(Row<UserCharacterCard>());
        popup.SetDisplay(StrengthenType.SnapExp);
    }

    static void Fill(TeamEditEvolvePopupWindow popup)
    {
        popup.SetSnapData(Row<UserCharacterCard>());
        popup.SetDisplay();
    }

    static void Fill(TeamEditAwakePopupWindow popup)
    {
        popup.SetSnapData(Row<UserCharacterCard>());
        popup.SetDisplay();
    }

    static void Fill(TeamEditUseItemConfirmPopupWindow popup)
    {
        popup.SetMessage(TeamEditConst.MESSAGE_STRENGTHEN_SNAP);
        popup.AddItemText(Row<Item>().Name, 3);
    }

    static void Fill(TeamEditEvolveItemController row) => row.Initialize(new(Row<Item>(), 3), Option.Some(Row<UserItem>()));

    static void Fill(TeamEditCommonDirectionController direction)
    {
        // Queried twice so that `grown` can be changed while `before` keeps its numbers: level 10
        // becomes 13, with 500 Exp more. Neither is saved.
        var (before, grown) = (Row<UserCharacterCard>(), Row<UserCharacterCard>());
        (grown.Exp, grown.Level) = (before.Exp + 500, before.Level + 3);
        direction.Initialize(Category.Strengthen, StrengthenType.SnapExp, before, grown);
    }
}
