/*
 * Shows a stage in a quest's list, with its picture, title, lock, reward, stamina, elements and
 * info button. SetQuestStage stores the stage, fetches the services and calls Renewal, which runs
 * the single steps; they read only these fields, so Renewal can be repeated when progress changes.
 * Permission decides lock and cover, progress decides the new and clear marks, and story stages go
 * without the parts for battle. Subclasses get their template from Make and may override some of
 * the steps.
 */
using Engine;
using Category = Tessin.Quests.Category.Type;
using Kind = Tessin.QuestStages.Kind.Type;
using Level = Tessin.Quests.Level.Type;

namespace Tessin;

/// <summary>A stage in its quest's list.</summary>
public abstract class QuestStageCellBaseController : VeskaBehaviour
{
    internal Button cellButton = null!;
    internal Image cellImage = null!, coverImage = null!, lockIcon = null!, clearText = null!;
    /// <summary>By level, from the first.</summary>
    internal IReadOnlyList<Sprite> coverImageList = [];
    internal Label battleTitle = null!, staminaValue = null!;
    internal QuestStageElementController questStageElementController = null!;
    internal SceneObject staminaObject = null!, newIconObject = null!, clearRewardObject = null!;
    internal RewardIconController rewardIconController = null!;
    internal QuestStageCellStageInfoController questStageCellStageInfoController = null!;

    /// <summary>
    /// Guards against late pictures: a cell given another quest while a sprite is loading must not
    /// show the former one.
    /// </summary>
    readonly LastAsked picture;

    QuestStageBosses questStageBosses = null!;
    QuestStageCompleteRewards questStageCompleteRewards = null!;
    QuestPermissionService questPermissionService = null!;
    Quest quest = null!;
    Level selectedQuestLevel;

    private protected UserQuestStageProgresses userQuestStageProgresses = null!;

    protected QuestStageCellBaseController() => picture = new(this);

    /// <summary>A guide may put its own in its place.</summary>
    [Unsaved] public Action<QuestStageCellBaseController>? onTap { get; set; }

    public QuestStage questStage { get; private set; } = null!;

    /// <summary>
    /// Stamina, elements and stage info all depend on this, so a story stage shows none of them.
    /// </summary>
    private protected bool IsStory => questStage.KindType == Kind.Story;

    public void SetQuestStage(Quest quest, QuestStage questStage, Level selectedQuestLevel)
    {
        (this.quest, this.questStage, this.selectedQuestLevel) = (quest, questStage, selectedQuestLevel);
        questStageBosses = ApplicationComponentManager.Get<QuestStageBosses>();
        questStageCompleteRewards = ApplicationComponentManager.Get<QuestStageCompleteRewards>();
        userQuestStageProgresses = ApplicationComponentManager.Get<UserQuestStageProgresses>();
        questPermissionService = ApplicationComponentManager.Get<QuestPermissionService>();
        Renewal();
    }

    public void OnTap() => onTap?.Invoke(this);

    /// <summary>
    /// Requires SetQuestStage to have run, since every step reads the stage or a service stored
    /// there.
    /// </summary>
    public virtual void Renewal()
    {
        SetCellImage();
        SetTitle();
        SetNewIcon();
        SetClearReward();
        SetLockIcon();
        SetStamina();
        SetElements();
        SetStageInfo();
    }

    /// <summary>All stages of a quest share a picture.</summary>
    public virtual void SetCellImage()
    {
        var isWanted = picture.Ask();
        QuestButtonImageResourcesManager.Instance.LoadQuestStageButtonSprite(quest.ButtonImageId, sprite =>
        {
            if (isWanted()) cellImage.Sprite = sprite;
        });
    }

    public virtual void SetTitle() => battleTitle.Text = questStage.Title;

    /// <summary>
    /// A stage is new if it is open and was never started. One that was started and lost has a
    /// StartedCount of 1 and is no longer new, while a progress entry with 0 still counts as new.
    /// </summary>
    public virtual void SetNewIcon() =>
        newIconObject.Active = questPermissionService.hasPermission(questStage)
            && !userQuestStageProgresses.FindByQuestStageId(questStage.Id).Exists(progress => progress.StartedCount > 0);

    /// <summary>One of them stands for all: what any clear brings, else what is easiest to get.</summary>
    void SetClearReward()
    {
        var rewards = questStageCompleteRewards.FindByQuestStageId(questStage.Id);
        clearRewardObject.Active = rewards.Count > 0;
        // Nothing below can do without a reward: both rewards[0] and MaxBy need at least one.
        if (rewards.Count == 0) return;
        var hasRanks = quest.CategoryType is not (Category.Normal or Category.DayOfWeek);
        // Without ranks the first reward stands. With ranks, one that asks for no rank wins;
        // otherwise the one with the largest CompleteRankType, so of types 1, 2 and 3 it is 3.
        var reward = !hasRanks ? rewards[0] : rewards.Find(reward => reward.CompleteRank.IsNullOrEmpty()) ?? rewards.MaxBy(reward => reward.CompleteRankType)!;
        // The mark follows the reward shown, not the stage: if that reward asks for a rank, a
        // clear below the rank does not count. In other cases any clear is enough.
        var isCleared = hasRanks && !reward.CompleteRank.IsNullOrEmpty()
            ? userQuestStageProgresses.IsClearCompleteRank(questStage.Id, reward.CompleteRankType)
            : userQuestStageProgresses.IsCleared(questStage.Id);
        clearText.SceneObject.Active = isCleared;
        rewardIconController.RebuildIcon(reward.RewardKindType, reward.RewardId, reward.RewardCount, isCleared);
    }

    void SetLockIcon()
    {
        // Lock, button and cover all follow this one answer, so a locked stage can never be tapped
        // while it looks open.
        var isOpen = questPermissionService.hasPermission(questStage);
        (lockIcon.Enabled, cellButton.Interactable) = (!isOpen, isOpen);
        SetCover(!isOpen);
    }

    /// <summary>
    /// Stage levels count from 1: level 1 takes the first veil and level 2 the second. Make
    /// supplies two, so any other level would throw, even with the cover off, because the sprite is
    /// set either way.
    /// </summary>
    public void SetCover(bool enabled) => (coverImage.Enabled, coverImage.Sprite) = (enabled, coverImageList[questStage.Level - 1]);

    void SetStamina()
    {
        // For a story the old number may stay in the label, as its whole object is inactive.
        staminaObject.Active = !IsStory;
        if (!IsStory) staminaValue.Text = $"x {questStage.Stamina}";
    }

    void SetElements()
    {
        // A story has its icons switched off explicitly, so that none remain from a stage the cell
        // showed before.
        if (IsStory) questStageElementController.AllIconImageDisable();
        else questStageElementController.SetElementIcon(questStage.EnemyElementTypes);
    }

    void SetStageInfo()
    {
        questStageCellStageInfoController.SceneObject.Active = !IsStory;
        if (!IsStory)
            questStageCellStageInfoController.SetInfo(questStage, selectedQuestLevel,
                questStageBosses.FindByQuestStageId(questStage.Id), questStageCompleteRewards.FindByQuestStageId(questStage.Id));
    }

    /// <summary>
    /// Builds the template for a concrete cell, named after its type. The level chooses the look of
    /// the parts, and more lets a subclass change them.
    /// </summary>
    private protected static Template Make<T>(StageKind level = StageKind.Elementary, Action<T, StageParts>? more = null)
        where T : QuestStageCellBaseController, new() => Ui.Template<T>(typeof(T).Name, 1016, 312, (cell, ui) =>
    {
        var parts = ui.Stage(level);
        cell.cellButton = parts.Button;
        cell.cellImage = parts.Picture;
        cell.coverImage = parts.Cover;
        cell.lockIcon = parts.Lock;
        // Hidden until SetClearReward finds that the shown reward has been earned.
        cell.clearText = parts.Clear.Hidden();
        // Both veils are given whatever the template's level, because SetCover chooses by the
        // level of the stage.
        cell.coverImageList = [Skins.Veil(StageKind.Elementary), Skins.Veil(StageKind.Advanced)];
        cell.battleTitle = parts.Title;
        cell.staminaObject = parts.Battle.SceneObject;
        cell.staminaValue = parts.Stamina;
        cell.newIconObject = parts.New.SceneObject;
        // Sits on the same object as the stamina, so hiding staminaObject takes the element icons
        // away too.
        cell.questStageElementController = parts.Battle.SceneObject.AddComponent<QuestStageElementController>().Wire(parts.Elements);
        (cell.clearRewardObject, cell.rewardIconController) = (parts.Reward.SceneObject, parts.Reward.SceneObject.AddComponent<RewardIconController>());
        cell.questStageCellStageInfoController = parts.Info.SceneObject.AddComponent<QuestStageCellStageInfoController>();
        cell.questStageCellStageInfoController.infoPopup = QuestStageInfoPopupController.Template;
        parts.Info.Clicked.Wire(cell.questStageCellStageInfoController.OnButtonClick);
        cell.cellButton.Clicked.Wire(cell.OnTap);
        // These parts are off by default. As more runs after this, a subclass can bring them back
        // or rewire anything set above.
        foreach (var part in (Component[])[parts.Film, parts.StoryTitle, parts.Story]) part.Hidden();
        more?.Invoke(cell, parts);
    });
}
