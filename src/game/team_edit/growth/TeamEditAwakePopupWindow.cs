/*
 * Lets the player choose which one of a recipe's materials is used to awaken a card. A row's
 * button leads through OnSelectedHandler to SelectedHandler, which keeps the row in
 * selectedItemController, lights it alone and has ShowButton weigh the decision button again.
 * RecipeKind and selectedItemController together tell what was chosen. The head shows the
 * awakening steps and the traits, open or locked.
 */
using Engine;

namespace Tessin;

/// <summary>Awakens a card, with one of the recipe's materials: that releases its next trait.</summary>
public sealed class TeamEditAwakePopupWindow : RecipePopupWindow<TeamEditAwakeItemController>
{
    public TeamEditAwakeItemController? selectedItemController { get; private set; }

    /// <summary>
    /// Goes by the type of the recipe that SetDisplay found, so it means something only after that
    /// call.
    /// </summary>
    public AwakeningAPIRequest.RecipeKind RecipeKind => RecipeEntity is CharacterCardAwakeningRecipe ? AwakeningAPIRequest.RecipeKind.Card : AwakeningAPIRequest.RecipeKind.Common;

    private protected override Template RowTemplate => TeamEditAwakeItemController.Template;
    /// <summary>
    /// One chosen material is enough, even if the others are short.
    /// </summary>
    private protected override bool IsComplete => selectedItemController != null;

    private protected override RecipeEntity FindRecipe()
    {
        // A recipe made for this card wins; the common one is looked for only when there is none.
        if (ApplicationComponentManager.Get<CharacterCardAwakeningRecipes>().FindByUserCharacterCard(snapData).OrNull() is { } own) return own;
        var card = snapData.CharacterCard;
        // With neither recipe there is nothing to show, so this throws and names the values needed
        // to find the gap in the master data.
        return ApplicationComponentManager.Get<CommonAwakeningRecipes>().FindByUserCharacterCard(snapData)
            .GetOrException(new InvalidOperationException($"CommonAwakeningRecipes master not found. Rarity={card.Rarity}, Element={card.Element}, EvolutionStep={snapData.EvolutionStep}"));
    }

    /// <summary>
    /// The smallest amount comes first; materials with equal amounts keep the recipe's order, since
    /// OrderBy is stable.
    /// </summary>
    private protected override IEnumerable<RecipeEntity.Material> SortMaterials(List<RecipeEntity.Material> materials) => materials.OrderBy(material => material.Count);

    /// <summary>
    /// A row that is short can't be tapped, so whatever gets chosen is there in the needed amount.
    /// </summary>
    private protected override void SetUp(TeamEditAwakeItemController row) => (row.OnSelectedHandler, row.useButton.Interactable) = (SelectedHandler, !row.isShortage);

    public void SelectedHandler(TeamEditAwakeItemController selected)
    {
        selectedItemController = selected;
        // Goes through all rows, so the one lit before goes out. A second tap on the same row
        // leaves it chosen.
        foreach (var row in itemControllers) row.SetHighLightUseButton(row == selected);
        ShowButton();
    }

    private protected override void Describe(Area head, Elements.Type element)
    {
        var steps = head.SceneObject.AddComponent<AwakeningStepInfoController>();
        (steps.onSprite, steps.offSprite) = (Skins.Diamond(true, 42), Skins.Diamond(false, 42));
        steps.awakeningImage = AddSteps(head, "覚醒", 0, 58, steps.offSprite);
        steps.AwakeningStep = snapData.AwakeningStep;
        steps.NextBlinking();
        for (var i = 0; i < snapData.PassiveSkills.Count; i++)
        {
            // The lines begin at 62, 102, 142 and 182; the fourth ends at 220, just inside the
            // head's height of 224.
            var line = head.Area(590, 38).At(4, 62 + i * 40).Named("Trait");
            var trait = line.SceneObject.AddComponent<PassiveSkillInfoController>();
            line.Text(Look.Label.Sized(24), $"特性{i + 1}", Anchor.Left).Cover();
            trait.description = line.Text(Look.Note.Sized(23), "", Anchor.Left).Cover(76, 0, 42, 0);
            trait.lockObject = line.Surface(Palette.Plum, 18).Sized(36, 36).At(Anchor.Right).With(ground => ground.Icon(Icon.Lock, 28).At(Anchor.Center)).SceneObject;
            // With AwakeningStep 2, traits 0 and 1 are open and 2 is the first locked one, which
            // this awakening would release.
            trait.SetPassiveSkill(snapData.PassiveSkills[i], i < snapData.AwakeningStep, Palette.Ink);
        }
    }

    public static readonly Template Template = PopupFrames.Template<TeamEditAwakePopupWindow>("TeamEditAwakePopup",
        (popup, page) => popup.Build(page, "覚醒", "使うアイテムをえらんでください", TeamEditConst.AWAKE_BUTTON));
}

/// <summary>A material with which a card can be awakened.</summary>
public sealed class TeamEditAwakeItemController : TeamEditEvolveItemController
{
    internal Button useButton = null!;
    internal Image ring = null!;

    public Action<TeamEditAwakeItemController>? OnSelectedHandler { get; set; }

    public void OnClickUse() => OnSelectedHandler?.Invoke(this);

    public void SetHighLightUseButton(bool isOn) => (ring.SceneObject.Active, useButton.Words().Text) = (isOn, isOn ? "選択中" : "使う");

    /// <summary>
    /// Hides the template of the base class, so RowTemplate has to name this type to get rows with
    /// a button and a ring.
    /// </summary>
    public new static readonly Template Template = Ui.Template<TeamEditAwakeItemController>("TeamEditAwakeItem", 840, 124, (row, ui) =>
    {
        row.parts = ui.Material();
        row.ring = row.parts.Root.Ring(20).Hidden();
        row.useButton = row.parts.Root.Button(Look.Secondary.Small, "使う").Sized(186, 72).At(Anchor.Right, 20).Named("UseButton");
        row.useButton.Clicked.Wire(row.OnClickUse);
    });
}
