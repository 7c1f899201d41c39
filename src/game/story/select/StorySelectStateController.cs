/*
 * Holds the heroine whose stories are shown and gathers the data for StorySelectUIController.
 * LoadRoutine takes the heroine and the tab from Memory, sets up the UI and the row of heroines,
 * and fills both lists before it reports the loading as finished. Later changes arrive through
 * OnCharacterChanged, which replaces a filling that is still under way with a new one.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The screen on which the player chooses one of a heroine's stories.</summary>
public sealed class StorySelectStateController : SceneStateController
{
    internal GrowthCharacterListController characterListController = null!;
    internal StorySelectUIController storySelectUIController = null!;
    internal GrowthCharacterChangeController characterChangeController = null!;

    UserCharacters userCharacters = null!;
    UserCharacter currentCharacter = null!;
    FrameTask? building;

    protected override IEnumerator LoadRoutine()
    {
        // Off until OnReady, so that no flick changes the heroine while her lists are being
        // loaded.
        characterChangeController.Enabled = false;
        userCharacters = ApplicationComponentManager.Get<UserCharacters>();
        // Falls back to the character with the id 1 when none was saved, and throws if the player
        // does not own the one asked for.
        currentCharacter = userCharacters.FindByCharacterId(Memory.PopLoad<long>(Keys.StorySelect.CHARACTER_ID).GetOrElse(1L)).GetOrException();
        var ui = storySelectUIController;
        ui.Initialize(currentCharacter, Memory.PopLoad<StorySelectUIController.Tab>(Keys.StorySelect.TAB).GetOrElse(StorySelectUIController.Tab.Love));
        // Reads the field when the player goes back, so the profile opens for the heroine shown
        // last and not for the one the screen began with.
        ui.OnClickBackTransitionButtonHandler = () => Memory.Save(Keys.Profile.CHARACTER_ID, currentCharacter.CharacterId);
        (ui.OnChangeCharacterNextHandler, ui.OnChangeCharacterPrevHandler) = (characterListController.ChangeCharacterNext, characterListController.ChangeCharacterPrev);
        characterListController.Initialize(userCharacters.FindAllOrderbyCharacterIdAsc(), currentCharacter);
        yield return characterListController.LoadCharacters();
        yield return BuildStoryList();
        FinishLoading = true;
    }

    protected override void OnReady() => characterChangeController.Enabled = true;

    /// <summary>Both lists, whichever is shown.</summary>
    IEnumerator BuildStoryList()
    {
        var loveStories = ApplicationComponentManager.Get<CharacterLoveStories>().FindByCharacterId(currentCharacter.CharacterId);
        loveStories.Reverse();
        yield return storySelectUIController.SetLoveStoryList(loveStories);
        // This heroine's cards only, the rarest first. Among cards of equal rarity the highest
        // story Id comes first.
        yield return storySelectUIController.SetUserCardStoryList([.. ApplicationComponentManager.Get<UserCharacterCardStories>().FindAll()
            .Where(story => story.CharacterCardStory.CharacterCard.CharacterId == currentCharacter.CharacterId)
            .OrderByDescending(story => story.CharacterCardStory.CharacterCard.Rarity).ThenByDescending(story => story.Id)]);
    }

    public void OnCharacterChanged(UserCharacter currentCharacter)
    {
        this.currentCharacter = currentCharacter;
        // Another flick may come before the lists are done.
        building?.Stop();
        // Empties both lists at once, before the new ones are gathered, so the old stories do not
        // stay under the new name.
        storySelectUIController.CharacterChange(currentCharacter);
        building = StartTask(Building());

        IEnumerator Building()
        {
            var loading = Overlay.Loading;
            loading.Play();
            // Lets a frame pass so that the loading sign can appear before the work begins.
            yield return Wait.EndOfFrame;
            yield return BuildStoryList();
            loading.Stop();
        }
    }

    /// <summary>Opens the screen for a heroine, on one of its tabs, from a covered picture.</summary>
    internal static void Open(long characterId, StorySelectUIController.Tab tab)
    {
        // LoadRoutine takes both values from Memory, so they are saved before the screen is
        // loaded.
        Memory.Save(Keys.StorySelect.CHARACTER_ID, characterId);
        Memory.Save(Keys.StorySelect.TAB, tab);
        SceneTransitionManager.Instance.LoadAsync(Screens.StorySelect, LoadType.Normal, 0, 0.3f);
    }
}
