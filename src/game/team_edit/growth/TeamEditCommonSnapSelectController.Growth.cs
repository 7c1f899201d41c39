/*
 * Takes a picked card through its growth and back to the list. Select remembers the card and opens
 * the popup of the current category; its decision leads to one of the Exec methods, for
 * strengthening and awakening by way of a question about the items. All three services report to
 * ResultDirection, which starts the celebration with the remembered card and the new one. Closing
 * that sets IsExecAfter and reads the list again, and once its cells are loaded SelectAgain may
 * open the popup for the same card.
 */
using Engine;
using Category = Tessin.TeamEditConst.Category;
using StrengthenType = Tessin.TeamEditConst.StrengthenType;

namespace Tessin;

// What a picked card goes through: the popup of its tab, the question about the items, the request, and the feast.
public partial class TeamEditCommonSnapSelectController
{
    /// <summary>
    /// Outlives the popup, so the next one opens on the page last decided on. ExecStrengthen and
    /// ResultDirection read it too.
    /// </summary>
    StrengthenType selectStrengthenType;
    UserCharacterCard? selected;

    /// <summary>A card has just grown, and nothing has been picked since.</summary>
    public bool IsExecAfter { get; private set; }
    /// <summary>These are for the guide; gone when they have been closed.</summary>
    public TeamEditStrengthenPopupWindow? TeamEditStrengthenPopupWindow { get; private set; }
    public TeamEditUseItemConfirmPopupWindow? TeamEditUseItemConfirmPopupWindow { get; private set; }
    public TeamEditCommonDirectionController? TeamEditCommonDirectionController { get; private set; }

    public virtual void SelectedSnapHandler(SnapIconController icon) => Select(icon.UserCharacterCard!);

    /// <summary>
    /// Clearing IsExecAfter here lets one growth reopen the popup only once; later sorting of the
    /// list doesn't bring it back. A category without a popup of its own just remembers the card.
    /// </summary>
    void Select(UserCharacterCard card)
    {
        (selected, IsExecAfter) = (card, false);
        // To be there when she is celebrated.
        CharacterCardResourcesManager.Instance.LoadCardImageSprite(card.CharacterCardId, _ => { });
        if (category == Category.Strengthen) OpenItemSelectPopup(card);
        if (category == Category.Evolve) OpenEvolvePopup(card);
        if (category == Category.Awake) OpenAwakePopup(card);
    }

    /// <summary>Who likes to go on needn't look for the card.</summary>
    void SelectAgain()
    {
        // The search goes by Id, since selected is the card from before the growth and the popup
        // needs the one just read. A card that has left the list or can't grow any further ends
        // the round.
        if (IsExecAfter && loadUserCharacterCardList.Find(card => card.Id == selected!.Id) is { } card && card.CanGrow(category)) Select(card);
    }

    void OpenItemSelectPopup(UserCharacterCard card)
    {
        var popup = TeamEditStrengthenPopupWindow = Overlay.Popup.Open<TeamEditStrengthenPopupWindow>(Tessin.TeamEditStrengthenPopupWindow.Template);
        popup.SetSnapData(card);
        popup.SetDisplay(selectStrengthenType);
        popup.OnDecisionEvent.Add(() =>
        {
            // The player may have changed the page since the popup was opened, so the type is
            // taken from the popup before the message and the request are chosen by it.
            selectStrengthenType = popup.currentStrengthenType;
            var items = popup.itemControllers.FindAll(row => row.SelectCount > 0);
            var message = selectStrengthenType == StrengthenType.SkillLevel ? TeamEditConst.MESSAGE_STRENGTHEN_SKILL : TeamEditConst.MESSAGE_STRENGTHEN_SNAP;
            OpenUseItemConfirmPopup(message, [.. items.Select(row => (row.userItem.Item.Name, row.SelectCount))], () => ExecStrengthen(card, items));
            popup.Close();
        });
    }

    void ExecStrengthen(UserCharacterCard card, List<TeamEditStrengthenItemController> items)
    {
        var service = SceneComponentManager.Get<EnhancementService>();
        // The skill page offers a single kind of item, so the first row is the whole choice. It
        // exists because the decide button stays locked until something is chosen.
        if (selectStrengthenType == StrengthenType.SkillLevel) service.SkillLevelUp(card.Id, items[0].userItem, items[0].SelectCount, ResultDirection);
        else service.Enhancement(card.Id, [.. items.Select(row => row.userItem)], [.. items.Select(row => row.SelectCount)], ResultDirection);
    }

    void OpenEvolvePopup(UserCharacterCard card)
    {
        var popup = Overlay.Popup.Open<TeamEditEvolvePopupWindow>(TeamEditEvolvePopupWindow.Template);
        popup.SetSnapData(card);
        popup.SetDisplay();
        popup.OnDecisionEvent.Add(() =>
        {
            ExecEvolution(card, popup);
            popup.Close();
        });
    }

    /// <summary>
    /// UserItem is null for a material the player has none of, so this counts on the decision
    /// coming only with a complete recipe.
    /// </summary>
    void ExecEvolution(UserCharacterCard card, TeamEditEvolvePopupWindow popup) => SceneComponentManager.Get<EvolutionService>().Evolution(
        card.Id, popup.RecipeKind, popup.RecipeEntity, [.. popup.itemControllers.Select(row => row.UserItem!)], ResultDirection);

    void OpenAwakePopup(UserCharacterCard card)
    {
        var popup = Overlay.Popup.Open<TeamEditAwakePopupWindow>(TeamEditAwakePopupWindow.Template);
        popup.SetSnapData(card);
        popup.SetDisplay();
        popup.OnDecisionEvent.Add(() =>
        {
            var material = popup.selectedItemController!.Material;
            OpenUseItemConfirmPopup(TeamEditConst.MESSAGE_AWAKE_SNAP, [(material.Item.Name, material.Count)], () => ExecAwakening(card, popup));
            popup.Close();
        });
    }

    void ExecAwakening(UserCharacterCard card, TeamEditAwakePopupWindow popup)
    {
        var row = popup.selectedItemController!;
        SceneComponentManager.Get<AwakeningService>().Awakening(card.Id, popup.RecipeKind, popup.RecipeEntity, row.Material, row.UserItem!, ResultDirection);
    }

    void OpenUseItemConfirmPopup(string message, List<(string Name, int Count)> items, Action use)
    {
        var popup = TeamEditUseItemConfirmPopupWindow = Overlay.Popup.Open<TeamEditUseItemConfirmPopupWindow>(Tessin.TeamEditUseItemConfirmPopupWindow.Template);
        popup.SetMessage(message);
        foreach (var (name, count) in items) popup.AddItemText(name, count);
        popup.OnOkEvent.Add(use);
        popup.OnOkEvent.Add(popup.Close);
        popup.OnCancelEvent.Add(popup.Close);
        // Runs on OK and on cancel alike, since both close the popup, so the guide doesn't keep
        // hold of a closed one.
        popup.OnCloseEvent.Add(() => TeamEditUseItemConfirmPopupWindow = null);
    }

    /// <summary>The list still holds the card as it was before.</summary>
    void ResultDirection(UserCharacterCard result)
    {
        Overlay.Layout.SetOff();
        var direction = TeamEditCommonDirectionController = Tessin.TeamEditCommonDirectionController.Template.Instantiate(Transform.Parent).GetComponent<TeamEditCommonDirectionController>()!;
        // The type only matters for strengthening; the celebration looks at the category first.
        direction.Initialize(category, selectStrengthenType, selected!, result);
        direction.OnCloseHandler = () =>
        {
            Overlay.Layout.SetByScene(Screens.TeamEdit);
            (TeamEditCommonDirectionController, IsExecAfter) = (null, true);
            // Comes after IsExecAfter is set, because loading the list ends in SelectAgain, which
            // does nothing without it.
            SetDisplay(true);
        };
    }
}
