/*
 * Shows what an evolution asks for and what it brings. FindRecipe picks the recipe, each material
 * gets a row that compares the need with what the player has, and IsComplete holds when no row is
 * short. On a decision the select screen reads the recipe, its kind and the rows from here for the
 * request.
 */
using Engine;

namespace Tessin;

/// <summary>Lets a card evolve, with all that the recipe asks for: afterwards it can reach higher levels.</summary>
public sealed class TeamEditEvolvePopupWindow : RecipePopupWindow<TeamEditEvolveItemController>
{
    /// <summary>
    /// Told from the type of the recipe found, so it can't disagree with RecipeEntity.
    /// </summary>
    public EvolutionAPIRequest.RecipeKind RecipeKind => RecipeEntity is CharacterCardEvolutionRecipe ? EvolutionAPIRequest.RecipeKind.Card : EvolutionAPIRequest.RecipeKind.Common;

    private protected override Template RowTemplate => TeamEditEvolveItemController.Template;
    /// <summary>
    /// A recipe without materials counts as complete, since TrueForAll holds for an empty list.
    /// </summary>
    private protected override bool IsComplete => itemControllers.TrueForAll(row => !row.isShortage);

    /// <summary>
    /// The card's own recipe goes first; the common one is only looked up where none is defined.
    /// </summary>
    private protected override RecipeEntity FindRecipe() =>
        ApplicationComponentManager.Get<CharacterCardEvolutionRecipes>().FindByUserCharacterCard(snapData) is { IsDefined: true } own
            ? own.Get()
            : ApplicationComponentManager.Get<CommonEvolutionRecipes>().FindByUserCharacterCard(snapData);

    private protected override void Describe(Area head, Elements.Type element)
    {
        var (before, after) = head.Growth("最大LV", 22, 590);
        (before.Text, after.Text) = ($"{snapData.CurrentMaxLevel.Level}", $"{snapData.CharacterCard.GetMaxLevel(snapData.EvolutionStep + 1).Level}");
        var steps = head.SceneObject.AddComponent<EvolutionStepInfoController>();
        (steps.onSprite, steps.offSprite) = (Skins.Arrow(true, 52), Skins.Arrow(false, 52));
        steps.evolutionImage = AddSteps(head, "進化", 112, 76, steps.offSprite);
        steps.EvolutionStep = snapData.EvolutionStep;
        steps.NextBlinking();
    }

    public static readonly Template Template = PopupFrames.Template<TeamEditEvolvePopupWindow>("TeamEditEvolvePopup", (popup, page) => popup.Build(page, "進化", "必要なアイテム", TeamEditConst.EVOLVE_BUTTON));
}

/// <summary>A material of a recipe, and how much of it the player has.</summary>
public class TeamEditEvolveItemController : VeskaBehaviour
{
    internal MaterialParts parts = null!;

    public RecipeEntity.Material Material { get; private set; }
    public UserItem? UserItem { get; private set; }
    /// <summary>
    /// No item at all counts as 0. With 3 needed, 2 are short and 3 are enough.
    /// </summary>
    public bool isShortage => (UserItem?.ItemCount ?? 0) < Material.Count;

    public void Initialize(RecipeEntity.Material material, Option<UserItem> userItem)
    {
        (Material, UserItem) = (material, userItem.OrNull());
        parts.Show(material.Item, UserItem?.ItemCount ?? 0);
        parts.NeedCountText!.Text = $"{material.Count}";
        if (isShortage) parts.CarryCountText.Color = Palette.Warning;
    }

    public static readonly Template Template = Ui.Template<TeamEditEvolveItemController>("TeamEditEvolveItem", 840, 124, (row, ui) => row.parts = ui.Material());
}
