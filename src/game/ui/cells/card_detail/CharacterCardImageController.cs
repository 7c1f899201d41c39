/*
 * Shows a card's illustration with its element, weapon and rarity marks, and opens an enlarged
 * copy on a tap. Drive attaches the controller to a photo's parts and has to run before SetImage.
 * SetImage requests the sprite, and Show puts it in place when the callback brings it, also into a
 * popup that was opened in the meantime. The loading label doubles as the state: while its object
 * is active, the picture counts as loading.
 */
using Engine;

namespace Tessin;

/// <summary>A card's illustration. Until it comes, its place wears the element's colour.</summary>
public sealed class CharacterCardImageController : VeskaBehaviour
{
    internal Image cardImage = null!;
    internal Image? elementImage, weaponImage;
    internal Label? loadingText;
    internal CharacterCardRarityController? characterCardRarityController;

    readonly LastAsked picture;
    OverlayCharacterCardImagePopupController? enlarged;

    public CharacterCardImageController() => picture = new(this);

    /// <summary>
    /// Without a label this is false, so such a picture never counts as loading.
    /// </summary>
    bool IsLoading => loadingText is { SceneObject.Active: true };

    public void SetImage(long characterCardId, Elements.Type elementType, Weapon weapon, int rarity)
    {
        // Only a picture with a label is cleared at once; without one the former sprite stays
        // until the new one comes. An element outside the five listed keeps the current colour.
        if (loadingText != null)
        {
            loadingText.SceneObject.Active = true;
            cardImage.Sprite = null;
            cardImage.Color = elementType switch
            {
                Elements.Type.Fire => ColorFromRGB(255, 84, 84),
                Elements.Type.Water => ColorFromRGB(66, 167, 252),
                Elements.Type.Air => ColorFromRGB(37, 174, 76),
                Elements.Type.Light => ColorFromRGB(220, 155, 28),
                Elements.Type.Dark => ColorFromRGB(198, 82, 241),
                _ => cardImage.Color,
            };
        }
        if (elementImage != null) elementImage.Sprite = Art.Get(elementType, elementImage.Rect.Size.X);
        if (weaponImage != null) weaponImage.Sprite = Art.Get(weapon.CategoryEnum, weaponImage.Rect.Size.X);
        characterCardRarityController?.SetRarityIcon(rarity);
        // Taken before the load starts, so that the callback can test it however soon it comes. A
        // sprite for which isWanted answers false is dropped, and nothing on the screen changes.
        var isWanted = picture.Ask();
        CharacterCardResourcesManager.Instance.LoadCardImageSprite(characterCardId, sprite =>
        {
            if (isWanted()) Show(sprite);
        });
    }

    void Show(Sprite sprite)
    {
        if (loadingText != null)
        {
            loadingText.SceneObject.Active = false;
            // White removes the element's colour, which would otherwise tint the illustration.
            cardImage.Color = Color.White;
        }
        cardImage.Sprite = sprite;
        if (enlarged == null) return;
        // This has to follow the changes above, because the popup copies sprite and colour from
        // cardImage, and IsLoading reads the label.
        enlarged.SetCardImage(cardImage);
        enlarged.SetActiveLoading(IsLoading);
    }

    public void OnImageTap()
    {
        enlarged = Overlay.Popup.Open<OverlayCharacterCardImagePopupController>(OverlayCharacterCardImagePopupController.Template);
        enlarged.SetCardImage(cardImage);
        enlarged.SetActiveLoading(IsLoading);
    }

    /// <summary>Lets it drive a part of a screen.</summary>
    public static CharacterCardImageController Drive(CardPhotoParts parts)
    {
        var photo = parts.Root.SceneObject.AddComponent<CharacterCardImageController>();
        photo.cardImage = parts.Picture;
        photo.elementImage = parts.Element;
        photo.weaponImage = parts.Weapon;
        photo.loadingText = parts.Loading;
        photo.characterCardRarityController = parts.Stars;
        parts.Button.Clicked.Wire(photo.OnImageTap);
        return photo;
    }
}

/// <summary>The illustration as large as the screen allows.</summary>
public sealed class OverlayCharacterCardImagePopupController : OverlayPopupWindow
{
    internal Image cardImage = null!;
    internal Label loadingText = null!;

    /// <summary>
    /// A copy of the moment: the popup doesn't follow the source image, so a later change needs
    /// another call.
    /// </summary>
    public void SetCardImage(Image cardImage) => (this.cardImage.Sprite, this.cardImage.Color) = (cardImage.Sprite, cardImage.Color);

    public void SetActiveLoading(bool value)
    {
        loadingText.SceneObject.Active = value;
        // Overwrites the colour that SetCardImage copied, which is why the callers call that one
        // first.
        if (!value) cardImage.Color = Color.White;
    }

    public static readonly Template Template = PopupFrames.Template<OverlayCharacterCardImagePopupController>("CardImagePopup", (popup, page) =>
    {
        (var button, popup.cardImage, popup.loadingText) = page.Cover().CardEnlarged();
        button.Clicked.Wire(popup.Close);
    });
}
