/*
 * Loads the growth screen for one heroine and keeps currentCharacter as the one on show.
 * LoadRoutine finds her, sets up the board, ties the change handlers to the character list and
 * waits until the list has loaded before it lets the player change. OnCharacterChanged takes in
 * the newly chosen heroine and hands her to the board.
 */
using System.Collections;

namespace Tessin;

/// <summary>The screen on which the player opens the cells of a heroine's growth tree.</summary>
public sealed class GrowthStateController : SceneStateController
{
    internal GrowthCharacterListController characterListController = null!;
    internal GrowthUIController growthUIController = null!;
    internal TutorialGrowthController tutorialGrowthController = null!;

    UserCharacters userCharacters = null!;
    UserCharacter currentCharacter = null!;

    protected override IEnumerator LoadRoutine()
    {
        var ui = growthUIController;
        // There is nobody to change to yet.
        ui.growthCharacterChangeController.Enabled = false;
        userCharacters = ApplicationComponentManager.Get<UserCharacters>();
        // Without a stored id, heroine 1 is shown; an id that the user's characters don't contain
        // ends the load with an exception.
        currentCharacter = userCharacters.FindByCharacterId(Memory.PopLoad<long>(Keys.Growth.CHARACTER_ID).GetOrElse(1L)).GetOrException();
        ui.Initialize(currentCharacter);
        // Reads the field at the time of leaving, so the profile gets the heroine last shown.
        ui.OnClickBackTransitionButtonHandler = () => Memory.Save(Keys.Profile.CHARACTER_ID, currentCharacter.CharacterId);
        (ui.OnChangeCharacterNextHandler, ui.OnChangeCharacterPrevHandler) = (characterListController.ChangeCharacterNext, characterListController.ChangeCharacterPrev);
        characterListController.Initialize(userCharacters.FindAllOrderbyCharacterIdAsc(), currentCharacter);
        yield return characterListController.LoadCharacters();
        ui.growthCharacterChangeController.Enabled = true;
        tutorialGrowthController.Initialize();
        FinishLoading = true;
        KPIManager.Instance.SendEvent(KPITrackTarget.Target.Character.OpenGrowth);
    }

    protected override void OnReady() { }

    public void OnCharacterChanged(UserCharacter heroine)
    {
        currentCharacter = heroine;
        growthUIController.CharacterChange(heroine);
    }
}
