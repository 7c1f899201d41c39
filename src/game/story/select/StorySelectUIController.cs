/*
 * Shows the heroine given by StorySelectStateController and fills the two lists, of which the tabs
 * show one at a time. The lists are filled by coroutines that add a cell each frame; a counter for
 * each list tells an older filling that a newer one has begun. Tapping a story saves its records
 * in Memory and opens the story screen, which reads them there. Unlocking a love story stays on
 * this screen and fills its list again.
 */
using System.Collections;
using Engine;
using static Tessin.StoryStateController;

namespace Tessin;

/// <summary>Shows a heroine and her stories on two tabs, and opens the one that is tapped.</summary>
public sealed class StorySelectUIController : VeskaBehaviour
{
    public enum Tab { Love, Snap }

    internal Template sceneInfo = null!;
    internal Transform sceneInfoParent = null!;
    internal GrowthCharacterChangeController growthCharacterChangeController = null!;
    internal UserCharacterLoveUIController userCharacterLoveUIController = null!;
    internal CharacterNameUIController characterNameUIController = null!;
    internal Label infoText = null!;
    internal LoveStoryCellListController loveStoryCellListController = null!;
    internal SnapStoryCellListController snapStoryCellListController = null!;
    internal SceneObject loveStoryObject = null!, snapStoryObject = null!;
    internal Button loveStoryButton = null!, snapStoryButton = null!;

    UserCharacter userCharacter = null!;
    List<CharacterLoveStory> characterLoveStoryList = [];
    GrowthService growthService = null!;
    /// <summary>The latest fillings; older ones end.</summary>
    int loveFilling, snapFilling;

    /// <summary>
    /// These three are set from outside and may be null; the calls then do nothing.
    /// </summary>
    [Unsaved] public Action? OnClickBackTransitionButtonHandler { get; set; }
    [Unsaved] public Action? OnChangeCharacterNextHandler { get; set; }
    [Unsaved] public Action? OnChangeCharacterPrevHandler { get; set; }

    /// <summary>
    /// The heroine is set first, since the name and the love meter are drawn from the field. The
    /// lists stay empty until the caller runs the two filling routines.
    /// </summary>
    public void Initialize(UserCharacter userCharacter, Tab tab)
    {
        (this.userCharacter, growthService) = (userCharacter, ApplicationComponentManager.Get<GrowthService>());
        var info = sceneInfo.Instantiate(sceneInfoParent).GetComponent<SceneInfoController>()!;
        info.SetTitleText("ストーリー");
        info.UrlKey = HelpService.Scenes.UrlKey.StorySelect;
        SetCharacterName();
        SetUserCharacterLove();
        // A flick to the left brings the next heroine. The methods look up their handlers only
        // when called, so the handlers may be set after Initialize.
        growthCharacterChangeController.OnLeftFlickHandler = OnChangeCharacterNext;
        growthCharacterChangeController.OnRightFlickHandler = OnChangeCharacterPrev;
        ChangeShowStoryList(tab);
    }

    public void OnChangeCharacterNext() => OnChangeCharacterNextHandler?.Invoke();
    public void OnChangeCharacterPrev() => OnChangeCharacterPrevHandler?.Invoke();

    public void CharacterChange(UserCharacter userCharacter)
    {
        this.userCharacter = userCharacter;
        SetCharacterName();
        SetUserCharacterLove();
        ClearStoryList();
    }

    public void SetCharacterName() => characterNameUIController.SetCharacterName(userCharacter.Character);
    public void SetUserCharacterLove() => userCharacterLoveUIController.SetCharacterLove(userCharacter);

    /// <summary>
    /// Raising the counters matters as much as clearing: a filling still running would otherwise
    /// add the former heroine's cells to the empty lists.
    /// </summary>
    public void ClearStoryList()
    {
        ResetLoveStoryList();
        snapFilling++;
        snapStoryCellListController.Clear();
    }

    public void ResetLoveStoryList()
    {
        loveFilling++;
        loveStoryCellListController.Clear();
    }

    // To be run by the caller; a cell a frame.

    public IEnumerator SetLoveStoryList(List<CharacterLoveStory> stories)
    {
        ResetLoveStoryList();
        // Kept so that the list can be filled again after an unlock.
        characterLoveStoryList = stories;
        // Takes the number that ResetLoveStoryList has just raised. If it is 4 and another filling
        // raises it to 5, this loop finds 4 unequal to 5 after its frame and adds no more. An
        // empty list ends at once.
        for (var (i, filling) = (0, loveFilling); i < stories.Count && filling == loveFilling; i++)
        {
            loveStoryCellListController.SetCellList(stories[i], OnLoveStoryCellTap, OnTapLoveStoryUnlock);
            yield return Wait.EndOfFrame;
        }
    }

    public IEnumerator SetUserCardStoryList(List<UserCharacterCardStory> stories)
    {
        snapStoryCellListController.Clear();
        // The same rule as for the love stories, but the counter is raised here, as Clear on the
        // list does not touch it.
        for (var (i, filling) = (0, ++snapFilling); i < stories.Count && filling == snapFilling; i++)
        {
            snapStoryCellListController.SetCellList(stories[i], OnSnapStoryCellTap);
            yield return Wait.EndOfFrame;
        }
    }

    // Tabs

    public void OnClickLoveStory() => ChangeShowStoryList(Tab.Love);
    public void OnClickSnapStory() => ChangeShowStoryList(Tab.Snap);

    /// <summary>
    /// The button of the open tab is turned off, so only the other one can be tapped. Both lists
    /// keep their cells while hidden, and switching loads nothing.
    /// </summary>
    public void ChangeShowStoryList(Tab tab)
    {
        if (tab is not (Tab.Love or Tab.Snap)) return;
        var isLove = tab == Tab.Love;
        infoText.Text = isLove ? "親愛ボードで、新たなストーリーを解放できます。" : "特定スナップ獲得で解放できます。";
        (loveStoryObject.Active, snapStoryObject.Active) = (isLove, !isLove);
        (loveStoryButton.Interactable, snapStoryButton.Interactable) = (!isLove, isLove);
    }

    // Ways out

    public void OnLoveStoryCellTap(LoveStoryCellController cell)
    {
        var story = cell.CharacterLoveStory;
        Log.Info("OnLoveStoryCellTap:Id=" + story.Id);
        Track(KPITrackTarget.Target.Character.ReadLoveLevelStory, story.CharacterId, story.Id);
        Memory.Save(Keys.Story.CHARACTER_LOVE_STORY, story);
        // Saved as an option, because a free story can be opened before the player has a record of
        // it.
        Memory.Save(Keys.Story.UESR_CHARACTER_LOVE_STORY_OPTION, cell.UserCharacterLoveStoryOption);
        OpenStory(ContentsType.LoveStory);
    }

    public void OnSnapStoryCellTap(SnapStoryCellController cell)
    {
        var story = cell.CharacterCardStory;
        Log.Info("OnSnapStoryCellTap:Id=" + story.Id);
        Track(KPITrackTarget.Target.Character.ReadCharacterCardStory, story.CharacterCard.CharacterId, story.Id);
        // Get is enough here, as the cell's Set has wrapped a record.
        Memory.Save(Keys.Story.USER_CHARACTER_CARD_STORY, cell.UserCharacterCardStoryOption.Get());
        OpenStory(ContentsType.CharacterCard);
    }

    static void Track(KPITrackTarget.TrackValue value, long characterId, long storyId) =>
        KPIManager.Instance.SendEvent(value.WithValue1($"{characterId}").WithValue2($"{storyId}"));

    /// <summary>
    /// Comes last on the way to a story: the record for its kind must be in Memory before GoTo. The
    /// type saved here is the one by which StoryScene chooses its path.
    /// </summary>
    void OpenStory(ContentsType type)
    {
        Memory.Save(Keys.Story.CONTENTS_TYPE, type);
        Memory.Save(Keys.Story.USER_CHARACTER, userCharacter);
        GoTo(Screens.Story);
    }

    public void GoToBack()
    {
        // Runs before the screen changes, since it saves the heroine for the profile.
        OnClickBackTransitionButtonHandler?.Invoke();
        GoTo(Screens.Profile, LoadType.Simple);
    }

    /// <summary>Opens a story on the heroine's growth tree, without the way there.</summary>
    public void OnTapLoveStoryUnlock(LoveStoryCellController cell)
    {
        // The cell's id was found when the cell was filled, and the unlock button shows only if
        // there was one. An unknown id throws.
        var treeCell = ApplicationComponentManager.Get<GrowthTreeCells>().FindById(cell.UnlockableGrowthTreeCellId).GetOrException();
        var question = Overlay.Popup.OpenConfirm("解放確認", $"{treeCell.Name}\nを解放しますか？");
        // Nothing is unlocked until the player agrees, and the list is filled again only from the
        // callback of Unlock.
        question.OnOkEvent.Add(() => growthService.Unlock(userCharacter, treeCell.Id, () => StartTask(Refresh())));

        IEnumerator Refresh()
        {
            var loading = Overlay.Loading;
            loading.Play();
            yield return Wait.EndOfFrame;
            // The same stories again, but each new cell looks up the player's record afresh, which
            // is how an opened story loses its lock.
            yield return SetLoveStoryList(characterLoveStoryList);
            loading.Stop();
        }
    }
}
