/*
 * Shows one costume part as a cell and holds the reaction that belongs to it. Initialize stores
 * the part, then asks for its picture and reaction, which arrive by callback. A click is handed to
 * OnClickHandler, and the owning list answers by calling SetSelected on its cells. The selection
 * has no field of its own: it is the button's Interactable, turned round.
 */
using Engine;

namespace Tessin;

/// <summary>One half of a costume on its rail, and what the heroine says to it.</summary>
public sealed class ChangeClothItemController : VeskaBehaviour
{
    const int defaultClothNo = 1;

    internal Button button = null!;
    internal Image clothImage = null!;
    internal SceneObject selectedImage = null!, newIconObject = null!;

    CharacterPart characterPart = null!;
    string part = "";
    ActionCommand? reactionCommand;
    NewCharacterParts newCharacterParts = null!;

    [Unsaved] public Action<ChangeClothItemController>? OnClickHandler { get; set; }

    public void Initialize(long characterId, CharacterPart characterPart, string part)
    {
        // This and the two fields below must be set before the loads, because the fallback for
        // reactions reads characterPart and the icon asks newCharacterParts.
        newCharacterParts = ApplicationComponentManager.Get<NewCharacterParts>();
        (this.characterPart, this.part) = (characterPart, part);
        SetClothImage(characterId, characterPart.ClothNo, part);
        SetClothReaction(characterId, characterPart.ClothNo, part);
        SetClothNewIcon(characterPart.Id, part);
    }

    void SetClothImage(long characterId, int clothNo, string part) => CharacterPartIconResourcesManager.Instance.LoadIcon(characterId, clothNo, part, sprite =>
    {
        // The cell may be gone by the time its picture arrives, and then there is no image left to
        // set.
        if (!IsDestroyed) clothImage.Sprite = sprite;
    });

    /// <summary>Only to what she wears on her body.</summary>
    void SetClothReaction(long characterId, int clothNo, string part)
    {
        // For a head part reactionCommand stays null, and so does GetReaction's answer.
        if (part != NewCharacterParts.Head) LoadChangeClothReaction(characterId, clothNo, part);
    }

    /// <summary>A costume without a reaction of its own meets the one for its mood.</summary>
    void LoadChangeClothReaction(long characterId, int clothNo, string part)
    {
        // Asks for the costume's own reaction first. The second callback asks for the one filed
        // under the part's ImpressionType, and both answers end in Use.
        CharacterPartsResourcesManager.Instance.LoadChangeClothReactionJson(characterId, clothNo, part, Use,
            () => CharacterResourcesManager.Instance.LoadChangeClothReactionJson(characterId, (int)characterPart.ImpressionType, Use));

        void Use(string text) => reactionCommand = JsonRecords.Read<ActionCommand>(text);
    }

    void SetClothNewIcon(long characterPartId, string part) => newIconObject.Active = newCharacterParts.isNewPart(characterPartId, part);

    public void OnClickButton()
    {
        // Cloth number 1 on the head gets the sound that also goes with cancelling a favourite.
        // Number 1 on the body, or number 5 on the head, gets the other one.
        AudioManager.Instance.PlaySE(GetClothNo() == defaultClothNo && part == NewCharacterParts.Head ? SEKey.SE_common002 : SEKey.SE_common001);
        OnClickHandler?.Invoke(this);
    }

    /// <summary>The chosen one can't be chosen again. Whoever has worn a costume knows it.</summary>
    public void SetSelected(bool selected)
    {
        // Also what isSelected reads, so switching the button off for another reason would make
        // this cell count as chosen.
        button.Interactable = !selected;
        selectedImage.Active = selected;
        // A cell that loses the selection keeps its "new" icon as it is. Only being chosen strikes
        // the part from the new ones and hides the icon, also when the choice comes from code and
        // not from a click.
        if (!selected) return;
        if (newCharacterParts.isNew(characterPart.Id)) newCharacterParts.DeleteByCharacterPartId(characterPart.Id, part);
        newIconObject.Active = false;
    }

    public bool isSelected => !button.Interactable;

    public string GetClothName() => characterPart.Name;
    public string GetHeadClothName() => characterPart.HeadName;
    public int GetClothNo() => characterPart.ClothNo;
    /// <summary>
    /// Null until the reaction has loaded, so callers must be ready for a choice made before that.
    /// </summary>
    public ActionCommand? GetReaction() => reactionCommand;

    public static readonly Template Template = Ui.Template<ChangeClothItemController>("Costume", 208, 208, (item, ui) =>
    {
        var cell = ui.CostumeCell(208);
        item.button = cell.Button;
        item.clothImage = cell.Cloth;
        item.selectedImage = cell.Selected.SceneObject;
        item.newIconObject = cell.New.SceneObject;
        // It sounds by its own operation.
        cell.Button.GetComponent<ButtonSE>()!.Destroy();
        cell.Button.Clicked.Wire(item.OnClickButton);
    });
}
