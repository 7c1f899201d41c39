using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Tessin;

/// <summary>
/// One of the player's cards as a small picture, for lists and places in teams. A tap tells the screen, a long press shows all
/// about the card. Badges, marks and covers are made when they are first needed: lists hold hundreds of cards.
/// </summary>
public sealed class SnapIconController : VeskaBehaviour
{
    /// <summary>Which badges are shown.</summary>
    public enum Info { All, Level, Rarity, LevelOrRarity, CountAndRarity, None }

    /// <summary>What a card is in another frame of the team.</summary>
    public enum OtherMember { Main, Sub }

    /// <summary>One at a time, whichever icon was pressed.</summary>
    static CharacterCardDetailsController? detail;

    internal SceneObject allObject = null!;
    internal CardPieces pieces = null!;
    /// <summary>Whether cards that are covered are safe from taps.</summary>
    internal bool coverTakesTouches;

    internal Button? button;
    internal Image? iconImage, teamMemberImage;
    internal SceneObject? selectedFrameObject, filterObject;
    [AllowNull] internal Label filterText = null;
    internal RarityInfoController? rarityInfoController;
    internal LevelInfoController? levelInfoController;
    internal AwakeningStepInfoController? awakeningStepInfoController;
    internal ElementInfoController? elementInfoController;
    internal WeaponInfoController? weaponInfoController;
    internal RevisionBlowInfoController? revisionBlowInfoController;

    readonly LastAsked picture;
    SEKey buttonSEKey = SEKey.SE_common003;
    Sprite? iconSprite;
    bool imageActive;

    public SnapIconController() => picture = new(this);

    public Action<SnapIconController>? OnClickHandler { get; set; }
    public Info InfoType { get; set; }
    /// <summary>Loads the picture as soon as a card is set.</summary>
    public bool AutoImageLoad { get; set; }
    public bool DetailEnable { get; set; }
    public UserCharacterCard? UserCharacterCard { get; private set; }
    /// <summary>The screen's own number, such as the place in a team.</summary>
    public int GeneralIndex { get; private set; }
    public bool IsSetIconImage { get; private set; }

    public bool Selected
    {
        get;
        set
        {
            field = value;
            if (value && selectedFrameObject == null) (selectedFrameObject = pieces.Ring().SceneObject).Transform.SetAsFirstSibling();
            selectedFrameObject?.Active = value;
        }
    }

    public bool IsSet() => UserCharacterCard != null;

    public void SetActiveAllObject(bool active) => allObject.Active = active;

    public void SetSnapData(UserCharacterCard snapData, int generalIndex)
    {
        // The former card's picture may still be on its way.
        picture.Ask();
        (IsSetIconImage, UserCharacterCard, GeneralIndex) = (false, snapData, generalIndex);
        if (AutoImageLoad) LoadImage();
    }

    // The picture

    public void LoadImage()
    {
        if (!IsSetIconImage) LoadImage(UserCharacterCard!.CharacterCardId);
    }

    /// <summary>Until the picture comes, the card is a blank print.</summary>
    public void LoadImage(long imageId)
    {
        IconImage.SceneObject.Active = false;
        var isWanted = picture.Ask();
        CharacterCardIconResourcesManager.Instance.LoadIconSprite(imageId, sprite =>
        {
            if (isWanted()) SetIconImage(sprite);
        });
    }

    public void SetIconImage(Sprite? sprite)
    {
        (iconSprite, IsSetIconImage, IconImage.SceneObject.Active) = (sprite, sprite != null, sprite != null);
        SetImageActive(imageActive);
    }

    public void SetImageActive(bool active)
    {
        imageActive = active;
        if (iconImage != null) iconImage.OverridingSprite = active ? iconSprite : null;
    }

    public Sprite? GetSprite() => iconImage?.OverridingSprite;

    Image IconImage
    {
        get
        {
            if (iconImage != null) return iconImage;
            (var paper, iconImage) = pieces.Face();
            paper.Transform.SetAsFirstSibling();
            selectedFrameObject?.Transform.SetAsFirstSibling();
            // Only the paper would give way, not the badges on it.
            button = paper.Pressable<SingleIntervalButton>(buttonSEKey, givesWay: false);
            button.Clicked.Add(OnClick);
            paper.SceneObject.AddComponent<LongPressEventTrigger>().onLongPress.Add(OnPress);
            return iconImage;
        }
    }

    public void SetButtonSEKey(SEKey key)
    {
        buttonSEKey = key;
        if (button != null) button.Sound(key);
    }

    // Badges

    public void UpdateInfo()
    {
        if (UserCharacterCard is not { } card) return;
        switch (InfoType)
        {
            case Info.All:
                ShowRarity(card);
                ShowLevel(card);
                ShowAwakeningStep(card);
                (elementInfoController ??= pieces.Element()).ElementType = card.CharacterCard.ElementType;
                elementInfoController.Visibility = true;
                (weaponInfoController ??= pieces.Weapon()).Weapon = card.CharacterCard.Character.Weapon;
                weaponInfoController.Visibility = true;
                break;
            case Info.Level:
                ShowLevel(card);
                break;
            case Info.Rarity:
                ShowRarity(card);
                Hide(levelInfoController);
                break;
            case Info.None:
                Hide(levelInfoController);
                break;
        }
        foreach (var overlay in (SceneObject?[])[filterObject, teamMemberImage?.SceneObject, revisionBlowInfoController?.SceneObject]) overlay?.Transform.SetAsLastSibling();
    }

    public void ResetInfo()
    {
        Hide(rarityInfoController);
        Hide(levelInfoController);
    }

    static void Hide(InfoController? badge)
    {
        if (badge != null) badge.Visibility = false;
    }

    void ShowRarity(UserCharacterCard card)
    {
        (rarityInfoController ??= pieces.Rarity()).Rarity = card.CharacterCard.Rarity;
        rarityInfoController.Visibility = true;
    }

    void ShowLevel(UserCharacterCard card)
    {
        levelInfoController ??= pieces.Level();
        (levelInfoController.Level, levelInfoController.IsMax, levelInfoController.Visibility) = (card.Level, card.IsMaxLevel, true);
    }

    void ShowAwakeningStep(UserCharacterCard card)
    {
        if (card.CharacterCard.PassiveSkills.Count < 1)
        {
            Hide(awakeningStepInfoController);
            return;
        }
        (awakeningStepInfoController ??= pieces.Steps()).AwakeningStep = card.AwakeningStep;
        awakeningStepInfoController.Visibility = true;
    }

    // What screens lay over the card

    /// <summary>A cover that says why the card is out of the question.</summary>
    public void SetActiveFilter(bool value, string? text, Color textColor)
    {
        SetActiveFilter(value, text);
        if (filterObject != null) filterText.Color = textColor;
    }

    /// <summary>The words keep their colour, and stay what they were when there are no new ones.</summary>
    public void SetActiveFilter(bool value, string? filterString)
    {
        if (filterObject == null && !value) return;
        if (filterObject == null)
        {
            var cover = pieces.Cover();
            (cover.TakesTouches, filterObject, filterText) = (coverTakesTouches, cover.SceneObject, cover.Words());
        }
        filterObject.Active = value;
        if (!string.IsNullOrEmpty(filterString)) filterText.Text = filterString;
    }

    public void SetActiveTeamMember(bool value, OtherMember otherMember)
    {
        if (teamMemberImage == null && !value) return;
        (teamMemberImage ??= pieces.Member()).Sprite = Skins.MemberMark(otherMember == OtherMember.Main);
        teamMemberImage.SceneObject.Active = value;
    }

    public void SetActiveRevision(bool value, Weapons.Category weaponCategory)
    {
        if (revisionBlowInfoController == null && !value) return;
        (revisionBlowInfoController ??= pieces.Bonus()).WeaponCategory = weaponCategory;
        revisionBlowInfoController.Visibility = value;
    }

    // Touches

    public void OnClick() => OnClickHandler?.Invoke(this);

    public void OnPress()
    {
        if (IsSet()) ShowDetail();
    }

    public void ShowDetail()
    {
        if (detail != null) return;
        detail = Overlay.Popup.Open<CharacterCardDetailsController>(CharacterCardDetailsController.Template);
        Overlay.Navigator.HideArrows();
        detail.OnCloseEvent.Add(Overlay.Navigator.ShowArrows);
        detail.SetCharacterCard(UserCharacterCard!);
    }

    public static readonly Template Template = Sized(188);

    /// <summary>In the size of its place. Where a covered card must not be taken, its cover keeps the taps.</summary>
    public static Template Sized(float size, bool coverTakesTouches = false) => Ui.Template<SnapIconController>("SnapIcon", size, size, (icon, ui) =>
    {
        var all = ui.Area().Cover().Named("All").Hidden();
        (icon.allObject, icon.pieces, icon.coverTakesTouches) = (all.SceneObject, new(all, size), coverTakesTouches);
    });
}
