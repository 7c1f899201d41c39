/*
 * Shows love stories as cells in a list. Set derives a cell's look from the story and the player's
 * record of it, and keeps both for whoever handles the tap. Taps go out through the two callbacks
 * given to Set, with the cell itself as the argument. The list controller makes one cell per call
 * and destroys them together in Clear.
 */
using Engine;

namespace Tessin;

/// <summary>One of a heroine's love stories: new, read or still locked.</summary>
public sealed class LoveStoryCellController : VeskaBehaviour
{
    internal Label storyTitle = null!, storySubTitle = null!;
    internal SceneObject newObject = null!, lockObject = null!, clearObject = null!;
    internal Button button = null!, unlockButton = null!;
    internal RewardIconController rewardIconController = null!;

    /// <summary>
    /// Empty until Set, so a tap on an unfilled cell does nothing.
    /// </summary>
    Action<LoveStoryCellController> onTap = _ => { }, onTapUnlock = _ => { };

    [Unsaved] public CharacterLoveStory CharacterLoveStory { get; private set; } = null!;
    [Unsaved] public Option<UserCharacterLoveStory> UserCharacterLoveStoryOption { get; private set; } = new None<UserCharacterLoveStory>();

    /// <summary>The cell of the growth tree that would open the story now.</summary>
    [Unsaved] public long UnlockableGrowthTreeCellId { get; private set; }

    public void Set(CharacterLoveStory story, Action<LoveStoryCellController> onTap, Action<LoveStoryCellController> onTapUnlock)
    {
        (CharacterLoveStory, this.onTap, this.onTapUnlock) = (story, onTap, onTapUnlock);
        (storyTitle.Text, storySubTitle.Text) = (story.Title, story.SubTitle);
        UserCharacterLoveStoryOption = ApplicationComponentManager.Get<UserCharacterLoveStories>().FindByCharacterLoveStoryId(story.Id);
        // A record may exist before the story is read. Record with ReadCount 0: NEW. Record with
        // ReadCount 1: cleared. No record but a free story: NEW and open. No record and not free:
        // locked.
        var (isRead, isLocked) = (UserCharacterLoveStoryOption.Exists(mine => mine.ReadCount > 0), !story.IsFree && !UserCharacterLoveStoryOption.IsDefined);
        (newObject.Active, clearObject.Active, lockObject.Active) = (!isRead && !isLocked, isRead, isLocked);
        var reward = ApplicationComponentManager.Get<CharacterLoveStoryCompleteRewards>().FindByCharacterLoveStoryId(story.Id);
        rewardIconController.InitializeIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, isRead);
        button.Interactable = !isLocked;
        // IsUnlockable also writes UnlockableGrowthTreeCellId, and runs only for locked stories
        // because of the order of the two conditions.
        unlockButton.SceneObject.Active = isLocked && IsUnlockable(story);
    }

    /// <summary>
    /// Asks the growth service for the tree's cell that matches the story's Priority. The player
    /// must own the heroine, or this throws.
    /// </summary>
    bool IsUnlockable(CharacterLoveStory story)
    {
        var heroine = ApplicationComponentManager.Get<UserCharacters>().FindByCharacterId(story.CharacterId).GetOrException();
        var cell = ApplicationComponentManager.Get<GrowthService>().GetUnlockableLoveLevelStoryCellId(heroine, story.Priority);
        // 0 stands for no cell. The unlock button is hidden then, so the 0 is not handed on by a
        // tap.
        UnlockableGrowthTreeCellId = cell.GetOrElse(0L);
        return cell.IsDefined;
    }

    public void OnTap() => onTap(this);
    public void OnTapUnlock() => onTapUnlock(this);

    public static readonly Template Template = Ui.Template<LoveStoryCellController>("LoveStoryCell", 1016, 176, (cell, ui) =>
    {
        var paper = cell.button = ui.StoryCell();
        cell.button.Clicked.Wire(cell.OnTap);
        cell.storyTitle = paper.Text(Look.Name.Sized(36), "", Anchor.Left).Box(44, 34, 640, 58);
        cell.storySubTitle = paper.Text(Look.Note, "", Anchor.Left).Box(44, 96, 640, 44);
        cell.rewardIconController = paper.Area(120, 120).At(Anchor.Right, 30).SceneObject.AddComponent<RewardIconController>();
        cell.clearObject = paper.Stamp().At(Anchor.Right, 170).Hidden().SceneObject;
        cell.newObject = paper.Flag("NEW").At(16, -10).Hidden().SceneObject;
        cell.lockObject = paper.Cover("", 30).With(cover => cover.Icon(Icon.Lock, 100).At(Anchor.Center)).Hidden().SceneObject;
        // Hangs on the cell and not on the paper, whose button Set turns off for a locked story.
        cell.unlockButton = ui.Button<SingleIntervalButton>(Look.Special.Small, "解放する").At(Anchor.Right, 34).Hidden();
        cell.unlockButton.Clicked.Wire(cell.OnTapUnlock);
    });
}

/// <summary>The list of them.</summary>
public sealed class LoveStoryCellListController : VeskaBehaviour
{
    internal Template cellTemplate = null!;

    readonly List<LoveStoryCellController> cells = [];

    /// <summary>
    /// Adds to what is there already; call Clear before filling the list anew.
    /// </summary>
    public void SetCellList(CharacterLoveStory story, Action<LoveStoryCellController> onTap, Action<LoveStoryCellController> onTapUnlock)
    {
        var cell = cellTemplate.Instantiate(Transform).GetComponent<LoveStoryCellController>()!;
        cell.Set(story, onTap, onTapUnlock);
        cells.Add(cell);
    }

    /// <summary>
    /// Forgets the cells and destroys their objects together, so that no reference to a destroyed
    /// cell stays behind.
    /// </summary>
    public void Clear()
    {
        cells.Clear();
        DestroyChilds();
    }
}
