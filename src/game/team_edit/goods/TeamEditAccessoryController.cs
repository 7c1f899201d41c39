/*
 * Moves between the list of heroines, the view for choosing goods and the view for selling them,
 * with one of these children active at a time. Each view is made when first needed, then kept and
 * initialized again on later visits. Leaving the top goes through Cover, which tells the screen
 * first; coming back goes through OnReturnFromSelectHandler, and the screen is expected to answer
 * with Initialize. Changes to equipment are sent from here.
 */
using Engine;
using Slot = Tessin.UserCharacters.AccessorySlot;

namespace Tessin;

/// <summary>What the heroines wear, on any screen that edits or shows it.</summary>
public sealed class TeamEditAccessoryController : VeskaBehaviour
{
    public enum Mode { Edit, Confirm }

    TeamEditAccessoryTopController? topController;
    TeamEditAccessorySelectController? accessorySelectController;
    TeamEditAccessorySellController? accessorySellController;

    /// <summary>A view of its own is about to cover the screen.</summary>
    public Action? OnGoToSelectHandler { get; set; }
    /// <summary>The one for selling them has a title of its own.</summary>
    public Action? OnGoToSellHandler { get; set; }
    /// <summary>Back from there. The screen answers by showing the top again.</summary>
    public Action? OnReturnFromSelectHandler { get; set; }

    public void Initialize(Mode mode)
    {
        if (topController == null)
        {
            topController = Make<TeamEditAccessoryTopController>(TeamEditAccessoryTopController.Template);
            (topController.OnSelectedCellHandler, topController.OnClickAutoHandler, topController.OnClickSellHandler) = (SelectedCellHandler, ClickAutoHandler, ClickSellHandler);
        }
        topController.Initialize(mode);
        ShowTop();
        Motion.Rise(topController);
    }

    T Make<T>(Template template) where T : Component => template.Instantiate(Transform).GetComponent<T>()!;

    /// <summary>
    /// Needs an earlier Initialize, which makes the top. SetDisplay has to follow Hide, since Hide
    /// switches off the top along with the rest.
    /// </summary>
    public void ShowTop()
    {
        Hide();
        topController!.SetDisplay();
    }

    public void Hide()
    {
        // What comes next takes no second tap of two.
        Taps.Change(Taps.Glance);
        // Views are switched off, not destroyed. With none made yet the loop does nothing, so a
        // screen may call Hide before the first Initialize.
        foreach (var view in Transform.Children) view.SceneObject.Active = false;
    }

    void Cover(Component view)
    {
        Overlay.Layout.SetOff();
        OnGoToSelectHandler?.Invoke();
        Hide();
        // Must come after Hide, because the view is itself one of the children that Hide switches
        // off.
        view.SceneObject.Active = true;
    }

    public void SelectedCellHandler(UserCharacter heroine, Slot slot)
    {
        if (accessorySelectController == null)
        {
            accessorySelectController = Make<TeamEditAccessorySelectController>(TeamEditAccessorySelectController.Template);
            (accessorySelectController.OnClickBackHandler, accessorySelectController.OnClickDecisionHandler) = (ClickBackFromSelect, ClickDecisionFromSelect);
        }
        Cover(accessorySelectController);
        // Runs on each visit, as the one view serves whichever heroine and slot were tapped.
        accessorySelectController.Initialize(heroine, slot);
    }

    public void ClickSellHandler()
    {
        if (accessorySellController == null)
        {
            accessorySellController = Make<TeamEditAccessorySellController>(TeamEditAccessorySellController.Template);
            accessorySellController.OnClickBackHandler = ClickBackFromSelect;
        }
        Cover(accessorySellController);
        // Raised after Cover has already raised OnGoToSelectHandler, so a screen that listens to
        // both gets this one last and its title stands.
        OnGoToSellHandler?.Invoke();
        accessorySellController.Initialize();
    }

    void ClickBackFromSelect() => OnReturnFromSelectHandler?.Invoke();
    void ClickDecisionFromSelect(UserCharacter heroine) => ExecEquipmentAPI(heroine, true);
    void ClickAutoHandler(UserCharacter heroine) => ExecEquipmentAPI(heroine, false);

    /// <summary>
    /// Sends what the heroine's row already holds. After a decision the screen returns to the top
    /// once the service calls back; the automatic choice is made on the top itself, so there is
    /// nowhere to return to.
    /// </summary>
    void ExecEquipmentAPI(UserCharacter heroine, bool isShowTop) => SceneComponentManager.Get<AccessoryEquipmentService>().Equipment(heroine, () =>
    {
        if (isShowTop) OnReturnFromSelectHandler?.Invoke();
    });
}
