/*
 * Joins the widgets of the profile page and turns its buttons into callbacks and scene changes.
 * Initialize fetches the services and connects flicks and the favourite toggle, and must come
 * before SetProfile and SetUpdateIcon. SetProfile spreads one heroine over the name, love meter,
 * card, toggle and colours, while SetUpdateIcon marks the tabs. The way out goes through Leave,
 * which runs the owner's handler before it changes the scene.
 */
using Engine;

namespace Tessin;

/// <summary>What is written about the heroine shown, and the ways to all that can be done with her.</summary>
public sealed class ProfileUIController : VeskaBehaviour
{
    internal CharacterImageFlickController characterImageFlickController = null!;
    internal ProfileCharacterProfileController profileCharacterProfileController = null!;
    internal ProfileFavoriteController profileFavoriteController = null!;
    internal CharacterNameUIController characterNameUIController = null!;
    internal UserCharacterLoveUIController userCharacterLoveUIController = null!;
    internal Animator profileAnimator = null!;
    internal Image changeClothUpdateIcon = null!, growthUpdateIcon = null!, storyUpdateIcon = null!;
    /// <summary>Both wear her colour.</summary>
    internal AlbumPage page = null!;
    internal Image nameTape = null!;

    NewCharacterParts newCharacterParts = null!;
    GrowthService growthService = null!;
    UserCharacterStoryService userCharacterStoryService = null!;

    /// <summary>
    /// The owner sets these handlers, and a missing one is skipped. The first four run just before
    /// leaving, so that the id which the next scene needs can be stored.
    /// </summary>
    [Unsaved] public Action? OnClickCommunicationButtonHandler { get; set; }
    [Unsaved] public Action? OnClickChangeClothButtonHandler { get; set; }
    [Unsaved] public Action? OnClickGrowthButtonHandler { get; set; }
    [Unsaved] public Action? OnClickLoveStoryButtonHandler { get; set; }
    [Unsaved] public Action? OnChangeCharacterNextHandler { get; set; }
    [Unsaved] public Action? OnChangeCharacterPrevHandler { get; set; }
    [Unsaved] public Action? OnSettingFavoriteHandler { get; set; }
    [Unsaved] public Action? OnCancelingFavoriteHandler { get; set; }

    public void Initialize(UserCharacter userCharacter)
    {
        (newCharacterParts, growthService, userCharacterStoryService) = (ApplicationComponentManager.Get<NewCharacterParts>(), ApplicationComponentManager.Get<GrowthService>(), new());
        // Needs the services assigned just above, and would meet null if moved before them.
        SetUpdateIcon(userCharacter);
        (characterImageFlickController.OnLeftFlickHandler, characterImageFlickController.OnRightFlickHandler) = (OnChangeCharacterNext, OnChangeCharacterPrev);
        // Wrapped so that the property is read when the toggle fires. ProfileStateController
        // assigns its handlers after calling Initialize, so handing over the property's value here
        // would pass on null for good.
        profileFavoriteController.OnSettingFavoriteHandler = () => OnSettingFavoriteHandler?.Invoke();
        profileFavoriteController.OnCancelingFavoriteHandler = () => OnCancelingFavoriteHandler?.Invoke();
        // Fetches the options that SetFavorite compares with, so it must be done before the first
        // SetProfile.
        profileFavoriteController.Initialize();
    }

    /// <summary>
    /// Serves both the arrow button and a flick to the left. The previous heroine comes by the
    /// other arrow or a flick to the right.
    /// </summary>
    public void OnChangeCharacterNext() => OnChangeCharacterNextHandler?.Invoke();
    public void OnChangeCharacterPrev() => OnChangeCharacterPrevHandler?.Invoke();

    public void SetProfile(UserCharacter userCharacter)
    {
        characterNameUIController.SetCharacterName(userCharacter.Character, true);
        userCharacterLoveUIController.SetCharacterLove(userCharacter);
        profileCharacterProfileController.SetCharacterProfile(userCharacter);
        profileFavoriteController.SetFavorite(userCharacter);
        var color = Characters.GetCharacterImageColor(userCharacter.CharacterId);
        page.Wear(color);
        // The tape takes a paler shade of the colour that the page wears, so both change together
        // with the heroine.
        nameTape.Color = Palette.Pale(color, 0.2f);
    }

    /// <summary>Tells what waits behind the tabs.</summary>
    public void SetUpdateIcon(UserCharacter userCharacter)
    {
        changeClothUpdateIcon.SceneObject.Active = newCharacterParts.isNewByCharacterId(userCharacter.CharacterId);
        growthUpdateIcon.SceneObject.Active = growthService.HasUnlockableCount(userCharacter);
        storyUpdateIcon.SceneObject.Active = userCharacterStoryService.HasUnreadStory(userCharacter);
    }

    /// <summary>
    /// Just sets the animator's state, so a second tap on the card's edge changes nothing.
    /// </summary>
    public void OnClickProfileOpen() => profileAnimator.SetBool("running", true);
    public void OnClickProfileClose() => profileAnimator.SetBool("running", false);

    public void GoToCommunication() => Leave(OnClickCommunicationButtonHandler, Screens.Communication);
    public void GoToChangeCloth() => Leave(OnClickChangeClothButtonHandler, Screens.ChangeCloth);
    public void GoToGrowth() => Leave(OnClickGrowthButtonHandler, Screens.Growth);
    public void GoToCharacterStory() => Leave(OnClickLoveStoryButtonHandler, Screens.StorySelect);
    /// <summary>
    /// Has nothing to store, so no handler runs and the scene changes at once.
    /// </summary>
    public void GoToBack() => Leave(null, Screens.Contact);

    void Leave(Action? before, Screens screen)
    {
        // Must come before GoTo, since the handlers put the heroine's id into Memory for the scene
        // that is entered.
        before?.Invoke();
        GoTo(screen, LoadType.Simple);
    }
}
