/*
 * Shows a recipe as one row for each material, with the gold the player has and the gold it costs,
 * and rules the decision button. Build runs while the page is made; then SetSnapData has to come
 * before SetDisplay, because FindRecipe may need the card. A subclass supplies the recipe, the row
 * and IsComplete, and calls ShowButton again whenever IsComplete may have changed.
 */
using Engine;

namespace Tessin;

/// <summary>Asks whether a card is to be raised by a recipe, and shows what of it the player has.</summary>
public abstract class RecipePopupWindow<TRow> : CardPopupWindow where TRow : TeamEditEvolveItemController
{
    internal Widget cellParent = null!;
    internal Label carryCoinCountText = null!, useCoinCountText = null!;

    /// <summary>
    /// Kept because ShowButton may put the words for missing gold on the button and must be able to
    /// bring these back.
    /// </summary>
    string words = "";

    public RecipeEntity RecipeEntity { get; private set; } = null!;
    /// <summary>In the order of the materials.</summary>
    public List<TRow> itemControllers { get; } = [];

    private protected bool HasGold => UserDataManager.Instance.CurrentUser.Gold >= RecipeEntity.Gold;

    /// <summary>
    /// Rows are only added, so this is to be called once for each popup.
    /// </summary>
    public void SetDisplay()
    {
        RecipeEntity = FindRecipe();
        foreach (var material in SortMaterials(RecipeEntity.Materials))
        {
            var row = RowTemplate.Instantiate(cellParent.Transform).GetComponent<TRow>()!;
            row.Initialize(material, ApplicationComponentManager.Get<UserItems>().FindByItemId(material.Item.Id));
            itemControllers.Add(row);
            // Comes after Initialize, so a subclass can go by what the row has worked out, such as
            // its shortage.
            SetUp(row);
        }
        // Only the number shown is capped; HasGold compares the whole sum.
        carryCoinCountText.Text = $"{Math.Min(UserDataManager.Instance.CurrentUser.Gold, SystemConfigurations.DisplayableGoldMax)}";
        useCoinCountText.Text = $"消費：{RecipeEntity.Gold}";
        ShowButton();
    }

    private protected void ShowButton()
    {
        // Missing gold comes first: its words show and the button is off, whatever IsComplete
        // says. With enough gold the usual words stay, and IsComplete alone decides.
        decideButton.texts[0].Text = HasGold ? words : TeamEditConst.SHORTAGE_COIN_BUTTON;
        if (HasGold) decideButton.SetInteractableWithText(IsComplete);
        else decideButton.SetInteractableWithText(false, Palette.Shortage);
    }

    /// <summary>The card's own, or else the one for all cards like it.</summary>
    private protected abstract RecipeEntity FindRecipe();
    private protected abstract Template RowTemplate { get; }
    /// <summary>Nothing but gold may still be missing.</summary>
    private protected abstract bool IsComplete { get; }
    private protected virtual IEnumerable<RecipeEntity.Material> SortMaterials(List<RecipeEntity.Material> materials) => materials;
    private protected virtual void SetUp(TRow row) { }

    private protected void Build(Area page, string title, string hint, string words)
    {
        this.words = words;
        page.PopupPage(title, 18, list: true);
        AddCard(page);
        page.Text(Look.Label, hint).Named("Label");
        cellParent = page.Column(18).Named("Items");
        (carryCoinCountText, useCoinCountText) = page.Cost();
        AddDecideButton(page, words);
    }
}
