/*
 * Runs the visible part of the stage selection: it fills the lists, adapts the header and buttons
 * to the quest's category, and sends taps on to battles, stories and other screens. The state
 * controller first runs the Set…QuestStageList coroutines and then calls SetUI, which stores the
 * quest, category and level that nearly all later handlers read. Of the three lists one is active
 * at a time: elementary or advanced by the chosen level, or the shared one for events and
 * labyrinths. What the next screen needs goes into Memory before GoTo is called.
 */
using System.Collections;
using Engine;
using Category = Tessin.Quests.Category.Type;
using Level = Tessin.Quests.Level.Type;
using UrlKey = Tessin.HelpService.Scenes.UrlKey;

namespace Tessin;

/// <summary>The lists of stages, what is told about the quest above them, and where taps lead.</summary>
public sealed class QuestStageSelectUIController : VeskaBehaviour
{
    /// <summary>So many cells are seen at once.</summary>
    const float NumberOfDisplayOnOneScreen = 3.7f, NumberOfDisplayOnOneScreenForEvent = 2.8f;

    /// <summary>
    /// Spreads the creation of cells over frames so that a long list doesn't stall one of them.
    /// With 23 stages Fill pauses after the 10th and 20th cell and once more at the end.
    /// </summary>
    const int cellsEachFrame = 10;

    internal Label title = null!, eventTitle = null!, changeDifficultyButtonText = null!, periodText = null!, totalPointText = null!, totalPointButtonText = null!;
    internal Button changeDifficultyButton = null!, totalPointButton = null!;
    internal SceneObject elementaryLevelStageCellListObject = null!, advancedLevelStageCellListObject = null!, eventQuestStageCellListObject = null!;
    internal QuestStageCellListController elementaryLevelStageCellList = null!, advancedLevelStageCellList = null!, eventQuestStageCellList = null!;
    internal SceneObject titleNameAreaObject = null!, titleImageAreaObject = null!, totalPointAreaObject = null!, eventDescriptionObject = null!,
        labyrinthDescriptionObject = null!, exchangeShopButtonAreaObject = null!;
    internal Image titleImage = null!;
    internal SceneInfoController sceneInfoController = null!;
    internal Template pointRewardsPopup = null!;

    /// <summary>
    /// Set by SetUI from what was loaded, then changed by the difficulty button. Battles and the
    /// screens opened from here receive this value.
    /// </summary>
    Level selectedQuestLevel;
    Quest quest = null!;
    Category categoryType;

    public QuestStageCellListController ElementaryLevelStageCellList => elementaryLevelStageCellList;

    // Parts of the screen's loading.
    public IEnumerator SetEventQuestStageList(List<QuestStage> stages) => Fill(eventQuestStageCellList, stages, Level.Elementary, NumberOfDisplayOnOneScreenForEvent);
    public IEnumerator SetElementaryLevelQuestStageList(List<QuestStage> stages) => Fill(elementaryLevelStageCellList, stages, Level.Elementary, NumberOfDisplayOnOneScreen);
    public IEnumerator SetAdvancedLevelQuestStageList(List<QuestStage> stages) => Fill(advancedLevelStageCellList, stages, Level.Advanced, NumberOfDisplayOnOneScreen);

    IEnumerator Fill(QuestStageCellListController list, List<QuestStage> stages, Level level, float onScreen)
    {
        for (var i = 0; i < stages.Count; i++)
        {
            list.SetQuestStageCellList(stages[i], level, OnQuestCellTap);
            if ((i + 1) % cellsEachFrame == 0) yield return Wait.EndOfFrame;
        }
        // Waits once more even if the list is empty or has just paused. The position is relative
        // to the full scroll height, so it is set only when all cells exist.
        yield return Wait.EndOfFrame;
        list.SetVerticalNormalizedPosition(GetVerticalNormalizedPosition(stages, onScreen));
    }

    /// <summary>So that the furthest stage that is open to the player is seen.</summary>
    public float GetVerticalNormalizedPosition(List<QuestStage> stages, float onOneScreen)
    {
        var permissions = ApplicationComponentManager.Get<QuestPermissionService>();
        // Only the priorities of stages the player may enter are passed on, but the count covers
        // all of them, because locked stages take up room in the list too.
        return ScrollPosition.Of(stages.FindAll(permissions.hasPermission).Select(stage => stage.Priority), stages.Count, onOneScreen);
    }

    public void SetUI(Quest quest, Level selectedQuestLevel)
    {
        (this.quest, categoryType, this.selectedQuestLevel) = (quest, quest.CategoryType, selectedQuestLevel);
        SetTitle(quest);
        SetChangeDifficultySetByCategory(categoryType);
        SetHelp(categoryType);
    }

    void SetTitle(Quest quest)
    {
        // Reads the field and not the parameter's category, so SetUI must have stored categoryType
        // before this runs.
        var hasPoints = categoryType is Category.Event or Category.Labyrinth;
        (titleNameAreaObject.Active, titleImageAreaObject.Active, totalPointAreaObject.Active) = (!hasPoints, hasPoints, hasPoints);
        title.Text = $"{quest.Title}  {quest.SubTitle}";
        // Normal quests and those by day of the week end here. Their picture, period and points
        // lie in areas that were just switched off.
        if (!hasPoints) return;
        (eventTitle.Text, periodText.Text) = (quest.Title, QuestPeriod.Of(quest));
        (eventDescriptionObject.Active, labyrinthDescriptionObject.Active) = (categoryType == Category.Event, categoryType == Category.Labyrinth);
        totalPointText.Text = $"累計Pt：{GetTotalPoint()}";
        totalPointButtonText.Text = categoryType == Category.Event ? "Pt達成報酬" : "ランキング";
        // Labyrinths have no ranking yet.
        totalPointButton.Interactable = categoryType == Category.Event;
        // The picture arrives through a callback, perhaps after the player has left, so the image
        // is touched only while this object still exists.
        QuestButtonImageResourcesManager.Instance.LoadQuestButtonSprite(quest.ButtonImageId, picture =>
        {
            if (!IsDestroyed) titleImage.Sprite = picture;
        });
    }

    /// <summary>
    /// Adds up the points of all the player's stages in this quest, and gives 0 if there is no
    /// progress yet. It is computed anew on each call.
    /// </summary>
    public long GetTotalPoint() => ApplicationComponentManager.Get<UserQuestStageProgresses>().FindByQuestId(quest.Id).Sum(progress => progress.TotalQuestPoint);

    void SetChangeDifficultySetByCategory(Category categoryType)
    {
        switch (categoryType)
        {
            case Category.Normal:
                SetSelectQuestLevel(selectedQuestLevel);
                changeDifficultyButton.Interactable = true;
                // Registers the handler on every run for a normal quest; Show calls SetUI once,
                // after the lists are filled.
                changeDifficultyButton.Clicked.Add(OnChangeDifficultyButton);
                break;
            case Category.DayOfWeek:
                // Overrides the level that was handed in, because this category has just the
                // elementary list to show here.
                SetSelectQuestLevel(Level.Elementary);
                break;
            case Category.Event or Category.Labyrinth:
                // Leaves selectedQuestLevel as it was handed in, since the one shared list doesn't
                // depend on it.
                SetStageCellListObject(false, false, true);
                // The button appears only if some shop belongs to this quest. Shops without a
                // quest give null in the comparison and never match.
                exchangeShopButtonAreaObject.Active = ApplicationComponentManager.Get<ExchangeShops>().FindBy(shop => shop.Quest?.Id == quest.Id).IsDefined;
                break;
            default: throw new InvalidOperationException("Unsupported categoryType:" + categoryType);
        }
        changeDifficultyButton.SceneObject.Active = categoryType == Category.Normal;
    }

    void SetHelp(Category categoryType) => sceneInfoController.UrlKey = categoryType switch
    {
        Category.Normal => UrlKey.NormalQuestStageSelect,
        Category.Event => UrlKey.EventQuestStageSelect,
        Category.DayOfWeek => UrlKey.DayOfWeekQuestStageSelect,
        Category.Labyrinth => UrlKey.LabyrinthStageSelect,
        _ => throw new InvalidOperationException("Unsupported categoryType:" + categoryType),
    };

    /// <summary>
    /// Serves both the first display and the difficulty button, so that the stored level, the
    /// button's text and the visible list change together.
    /// </summary>
    public void SetSelectQuestLevel(Level questLevel)
    {
        selectedQuestLevel = questLevel;
        changeDifficultyButtonText.Text = questLevel switch
        {
            Level.Elementary => "難易度：初級",
            Level.Advanced => "難易度：上級",
            _ => throw new InvalidOperationException("This questLevel is not found. questLevel:" + questLevel),
        };
        SetStageCellListObject(questLevel == Level.Elementary, questLevel == Level.Advanced, false);
    }

    /// <summary>
    /// Expects exactly one true flag. The motion is chosen by falling through, so the event list is
    /// the one that rises whenever the first two are false.
    /// </summary>
    public void SetStageCellListObject(bool elementary, bool advanced, bool eventQuest)
    {
        (elementaryLevelStageCellListObject.Active, advancedLevelStageCellListObject.Active, eventQuestStageCellListObject.Active) = (elementary, advanced, eventQuest);
        if (elementary) Motion.RiseAll(elementaryLevelStageCellList);
        else if (advanced) Motion.RiseAll(advancedLevelStageCellList);
        else Motion.RiseAll(eventQuestStageCellList);
    }

    public void OnChangeDifficultyButton() => SetSelectQuestLevel(selectedQuestLevel == Level.Advanced ? Level.Elementary : Level.Advanced);

    public void OnQuestCellTap(QuestStageCellBaseController cell)
    {
        Log.Info("OnQuestCellTap:" + cell);
        // The period is checked again at the tap, as an event can end while the screen is open. It
        // comes before stamina, so nobody is asked to recover stamina for an event that is over.
        if (QuestPeriod.IsOver(quest)) QuestPeriod.LeadAway(this);
        else if (UserDataManager.Instance.CurrentUser.Stamina < cell.questStage.Stamina) Overlay.Popup.OpenStaminaRecover();
        else GoToNextScene(cell);
    }

    public void GoToNextScene(QuestStageCellBaseController cell)
    {
        var stage = cell.questStage;
        // Every kind other than Battle is treated as a story.
        if (stage.KindType == QuestStages.Kind.Type.Battle)
        {
            StageTransition.Go(quest, stage, selectedQuestLevel);
            return;
        }
        // Left behind by a past event, it would make one of this story.
        Memory.Delete(Keys.Quest.FROM_PAST_EVENT_QUEST_STAGE_SELECT);
        Memory.Save(Keys.Story.CONTENTS_TYPE, StoryStateController.ContentsType.QuestStage);
        Memory.Save(Keys.Story.QUEST_STAGE, stage);
        GoTo(Screens.Story);
    }

    public void OnReturnButton()
    {
        // Labyrinths go back to the top screen and leave nothing in Memory. The other categories
        // store category and level for the selection screen.
        if (categoryType == Category.Labyrinth)
        {
            GoTo(Screens.QuestTop, LoadType.Simple);
            return;
        }
        Memory.Save(Keys.Quest.QUEST_CATEGORY_TYPE, categoryType);
        Memory.Save(Keys.Quest.QUEST_LEVEL, selectedQuestLevel);
        GoTo(Screens.QuestSelect, LoadType.Simple);
    }

    public void OnTapShowEventDescription()
    {
        // Tells the description screen where the player came from; the shop gets only the quest
        // and level.
        Memory.Save(Keys.Quest.FROM_QUEST_STAGE_SELECT, true);
        GoWithQuest(Screens.QuestEventDescription);
    }

    public void OnTapExchangeShop() => GoWithQuest(Screens.EventShop);

    void GoWithQuest(Screens screen)
    {
        // These are the keys that LoadRoutine of the state controller reads, too.
        Memory.Save(Keys.Quest.QUEST, quest);
        Memory.Save(Keys.Quest.QUEST_LEVEL, selectedQuestLevel);
        GoTo(screen, LoadType.Simple);
    }

    public void OnTapShowTotalPointRewards()
    {
        // Labyrinths have their button disabled already; this keeps the popup from opening by any
        // other call.
        if (categoryType != Category.Event) return;
        var popup = Overlay.Popup.Open<QuestPointRewardsPopupController>(pointRewardsPopup);
        popup.SetTotalPoint(GetTotalPoint());
        foreach (var reward in ApplicationComponentManager.Get<QuestPointRewards>().FindByQuestId(quest.Id)) popup.AddReward(reward);
    }
}
