/*
 * Draws a card from its master data, together with a level and an awakening step that come from
 * outside. These two are only stored by SetCharacterCardInfo and reach the screen in
 * SetCharcterCard, hence the order of the calls. The picture is loaded apart from both, by id.
 */
using Engine;

namespace Tessin;

/// <summary>A card that nobody owns yet, or somebody else.</summary>
public sealed class CharacterCardCellController : ItemCellBaseController
{
    internal RarityInfoController rarityInfoController = null!;
    internal ElementInfoController elementInfoController = null!;
    internal WeaponInfoController weaponInfoController = null!;
    internal AwakeningStepInfoController awakeningStepInfoController = null!;
    internal Label levelText = null!;

    /// <summary>
    /// A card shown without further word is at level 1, with no awakening step.
    /// </summary>
    int level = 1, awakeningStep;

    public override void LoadIconImage(long id) => CharacterCardIconResourcesManager.Instance.LoadIconSprite(id, Await());

    /// <summary>To be told before the card.</summary>
    public void SetCharacterCardInfo(int level, int awakeingStep) => (this.level, awakeningStep) = (level, awakeingStep);

    /// <summary>
    /// Level and step stay stored, so the next card in this cell shows them too unless it is told
    /// others. The steps are visible only for cards with passive skills.
    /// </summary>
    public void SetCharcterCard(CharacterCard characterCard)
    {
        (rarityInfoController.Rarity, elementInfoController.ElementType, weaponInfoController.Weapon) = (characterCard.Rarity, characterCard.ElementType, characterCard.Character.Weapon);
        (awakeningStepInfoController.AwakeningStep, awakeningStepInfoController.Visibility) = (awakeningStep, characterCard.PassiveSkills.Count > 0);
        levelText.Text = $"LV{level}";
    }

    public static readonly Template Template = Sized(120);

    /// <summary>
    /// The cover's corners grow with the card: at 120 their radius is 15.6.
    /// </summary>
    public static Template Sized(float size) => Ui.Template<CharacterCardCellController>("CharacterCardCell", size, size, (cell, ui) =>
    {
        var card = new CardPieces(ui, size);
        cell.iconImage = card.Face().Picture;
        (cell.rarityInfoController, cell.elementInfoController, cell.weaponInfoController) = (card.Rarity(), card.Element(), card.Weapon());
        (cell.levelText, cell.awakeningStepInfoController) = (card.Level().levelText, card.Steps());
        cell.AddCover(ui, size * 0.13f);
    });
}
