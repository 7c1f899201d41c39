/*
 * Leads the profile page: it holds the heroine shown and passes events between the buttons, the
 * figures and the contact planner. LoadRoutine finds her, sets up the buttons, loads the figures
 * and her contact plan, writes her texts and then lets the tutorial begin. Later changes come in
 * two steps: OnCharacterTurned makes another heroine current and renews what is written, and
 * OnCharacterChanged loads her plan.
 */
using System.Collections;

namespace Tessin;

/// <summary>The page of one heroine, from which everything that concerns her is reached.</summary>
public sealed class ProfileStateController : SceneStateController
{
    internal HomePhysicalContactPlanner physicalContactPlanner = null!;
    internal ProfileCharacterListController characterListController = null!;
    internal ProfileUIController profileUIController = null!;
    internal TutorialProfileStateController tutorialProfileStateController = null!;

    UserCharacters userCharacters = null!;
    UserCharacter currentCharacter = null!;

    protected override IEnumerator LoadRoutine()
    {
        userCharacters = ApplicationComponentManager.Get<UserCharacters>();
        // The id is taken from Memory, where the scene before may have left it, and falls back to
        // 1. If the user has no heroine with that id, loading ends in an exception.
        currentCharacter = userCharacters.FindByCharacterId(Memory.PopLoad<long>(Keys.Profile.CHARACTER_ID).GetOrElse(1L)).GetOrException();
        InitializeUIController();
        yield return InitializeCharacters();
        // Follows the loading of the figures, because SetFavoriteAction turns to the character
        // list.
        SettingCharacter(currentCharacter);
        FinishLoading = true;
        tutorialProfileStateController.Initialize();
    }

    protected override void OnReady() { }

    void InitializeUIController()
    {
        var ui = profileUIController;
        ui.Initialize(currentCharacter);
        // These handlers read the field when clicked, not when assigned, so the next scene gets
        // the heroine shown at that moment, even after several changes.
        ui.OnClickCommunicationButtonHandler = () => Memory.Save(Keys.Communication.CHARACTER_ID, currentCharacter.CharacterId);
        ui.OnClickChangeClothButtonHandler = () => Memory.Save(Keys.ChangeCloth.CHARACTER_ID, currentCharacter.CharacterId);
        ui.OnClickGrowthButtonHandler = () => Memory.Save(Keys.Growth.CHARACTER_ID, currentCharacter.CharacterId);
        ui.OnClickLoveStoryButtonHandler = () => Memory.Save(Keys.StorySelect.CHARACTER_ID, currentCharacter.CharacterId);
        (ui.OnChangeCharacterNextHandler, ui.OnChangeCharacterPrevHandler) = (characterListController.ChangeCharacterNext, characterListController.ChangeCharacterPrev);
        ui.OnSettingFavoriteHandler = () =>
        {
            characterListController.ExecuteFavoriteReaction();
            AudioManager.Instance.PlaySE(SEKey.SE_common001);
        };
        ui.OnCancelingFavoriteHandler = () => AudioManager.Instance.PlaySE(SEKey.SE_common002);
    }

    IEnumerator InitializeCharacters()
    {
        characterListController.Initialize(userCharacters.FindAllOrderbyCharacterIdAsc(), currentCharacter);
        yield return characterListController.LoadAllCharacters();
        LoadPhysicalContact(currentCharacter);
    }

    /// <summary>
    /// Works in a chain: the planner loads the plan, the list takes it for this heroine and loads,
    /// and then the planner plays. Playing sooner would send actions to a list that hasn't finished
    /// loading.
    /// </summary>
    void LoadPhysicalContact(UserCharacter userCharacter)
    {
        physicalContactPlanner.Initialize(userCharacter);
        physicalContactPlanner.Load(plan =>
        {
            characterListController.InitializePlan(userCharacter, plan);
            characterListController.Load(physicalContactPlanner.Play);
        });
    }

    void SettingCharacter(UserCharacter userCharacter)
    {
        profileUIController.SetProfile(userCharacter);
        characterListController.SetFavoriteAction(userCharacter);
    }

    public void OnCharacterTurned(UserCharacter userCharacter)
    {
        currentCharacter = userCharacter;
        SettingCharacter(userCharacter);
        // Not part of SettingCharacter, since on first loading ProfileUIController.Initialize has
        // already set the icons.
        profileUIController.SetUpdateIcon(userCharacter);
    }

    public void OnCharacterChanged(UserCharacter userCharacter) => LoadPhysicalContact(userCharacter);

    public void OnPhysicalContactCharacterActionEvent(CharacterAction action) => characterListController.Execute(action);
}
