/*
 * Fills the elementary and advanced lists, switches between them and sends the player on after a
 * tap. SetQuestList must run first, spread over several frames, and SetUI then chooses the visible
 * list. selectedQuestLevel is the shared state: the difficulty button flips it, and a tap on a
 * cell saves it for the next screen.
 */
using System.Collections;
using Engine;
using Category = Tessin.Quests.Category.Type;
using Level = Tessin.Quests.Level.Type;
using UrlKey = Tessin.HelpService.Scenes.UrlKey;

namespace Tessin;

/// <summary>The lists of both levels, of which one is seen, and where a tap leads.</summary>
public sealed class QuestSelectUIController : VeskaBehaviour
{
    /// <summary>So many cells are seen at once.</summary>
    const float cellsOnScreen = 4.05f;

    internal Button changeDifficultyButton = null!;
    internal Label changeDifficultyButtonText = null!;
    internal SceneObject elementaryLevelCellListObject = null!, advancedLevelCellListObject = null!, nothingObject = null!;
    internal QuestCellListController elementaryLevelCellList = null!, advancedLevelCellList = null!;
    internal SceneInfoController sceneInfoController = null!;

    /// <summary>
    /// Changed along with the visible list in SetSelectQuestLevel, so outside of SetUI it names the
    /// list that is seen.
    /// </summary>
    Level selectedQuestLevel = Level.Elementary;

    public QuestCellListController ElementaryLevelCellList => elementaryLevelCellList;

    /// <summary>A part of the screen's loading.</summary>
    public IEnumerator SetQuestList(List<Quest> quests, Category categoryType)
    {
        // Settled before any cell is made, so an unsupported category throws with the lists still
        // untouched.
        var (title, help) = categoryType switch
        {
            Category.Normal => ("メインクエスト", UrlKey.NormalQuestSelect),
            Category.DayOfWeek => ("曜日クエスト", UrlKey.DayOfWeekQuestSelect),
            Category.Event => ("イベント", UrlKey.EventQuestSelect),
            _ => throw new InvalidOperationException("Unsupported categoryType:" + categoryType),
        };
        var questStages = ApplicationComponentManager.Get<QuestStages>();
        foreach (var quest in quests)
        {
            // Each quest gets an elementary cell; a second, advanced one only if it is a main
            // quest with stages at that level.
            elementaryLevelCellList.SetQuestCellList(quest, Level.Elementary, OnQuestCellTap);
            if (categoryType == Category.Normal && questStages.HasQuestStageByQuestIdAndLevel(quest.Id, (int)Level.Advanced))
                advancedLevelCellList.SetQuestCellList(quest, Level.Advanced, OnQuestCellTap);
            // One quest per frame, so that a long list doesn't hold up a single frame.
            yield return Wait.EndOfFrame;
        }
        // Only after the loop, when all the cells that make up the scrolled length exist.
        elementaryLevelCellList.SetVerticalNormalizedPosition(GetVerticalNormalizedPosition(quests, Level.Elementary));
        if (categoryType == Category.Normal) advancedLevelCellList.SetVerticalNormalizedPosition(GetVerticalNormalizedPosition(quests, Level.Advanced));
        nothingObject.Active = quests.Count == 0;
        sceneInfoController.SetTitleText(title);
        sceneInfoController.UrlKey = help;
    }

    /// <summary>
    /// The level is stored first because the next call reads it for main quests. Other categories
    /// replace it with elementary.
    /// </summary>
    public void SetUI(Category categoryType, Level questLevel)
    {
        selectedQuestLevel = questLevel;
        SetChangeDifficultySetByCategory(categoryType);
    }

    public void SetChangeDifficultySetByCategory(Category categoryType)
    {
        if (categoryType is not (Category.Normal or Category.Event or Category.DayOfWeek)) throw new InvalidOperationException("Unsupported categoryType:" + categoryType);
        // Only main quests have two levels. For the others the elementary list is forced, whatever
        // level was asked for, and the button is hidden.
        var hasLevels = categoryType == Category.Normal;
        SetSelectQuestLevel(hasLevels ? selectedQuestLevel : Level.Elementary);
        changeDifficultyButton.SceneObject.Active = hasLevels;
        if (!hasLevels) return;
        changeDifficultyButton.Interactable = true;
        // Each call for main quests adds the handler, and two handlers would flip the level twice
        // on one tap. Call this once per screen.
        changeDifficultyButton.Clicked.Add(OnChangeDifficultyButton);
    }

    /// <summary>
    /// Anything but advanced leads to advanced, so two taps come back to the start.
    /// </summary>
    public void OnChangeDifficultyButton() => SetSelectQuestLevel(selectedQuestLevel == Level.Advanced ? Level.Elementary : Level.Advanced);

    /// <summary>
    /// The one place where level, button text and visible list change, which keeps them in step.
    /// The button names the level being shown, not the one a tap would lead to.
    /// </summary>
    public void SetSelectQuestLevel(Level questLevel)
    {
        selectedQuestLevel = questLevel;
        changeDifficultyButtonText.Text = questLevel switch
        {
            Level.Elementary => "難易度：初級",
            Level.Advanced => "難易度：上級",
            _ => throw new InvalidOperationException("Unsupported questLevel:" + questLevel),
        };
        (elementaryLevelCellListObject.Active, advancedLevelCellListObject.Active) = (questLevel == Level.Elementary, questLevel == Level.Advanced);
        // Moves only the list that has just become visible.
        Motion.RiseAll(questLevel == Level.Elementary ? elementaryLevelCellList : advancedLevelCellList);
    }

    public void OnReturnButton() => GoTo(Screens.QuestTop, LoadType.Simple);

    public void OnQuestCellTap(QuestCellBaseController cell)
    {
        Log.Info("OnQuestCellTap:" + cell);
        var (now, quest) = (GameManager.Now, cell.quest);
        // The time is checked again at the tap, as an event may have ended while the list was
        // open. Main quests skip this check. An ended quest leads to its shop if that is open, or
        // else to a notice and back to the hub.
        if (quest.CategoryType == Category.Normal || quest.IsOpen(now))
        {
            Memory.Save(Keys.Quest.QUEST, quest);
            // The selected level equals the cell's own, because only the list of that level can be
            // seen and tapped.
            Memory.Save(Keys.Quest.QUEST_LEVEL, selectedQuestLevel);
            // Who has never been there reads about it first, once.
            var isUnknown = quest.CategoryType == Category.Event && !Memory.Exists(Keys.Quest.SHOW_QUEST_DESCRIPTION)
                && ApplicationComponentManager.Get<UserQuestStageProgresses>().IsNotProgressByQuestId(quest.Id);
            GoTo(isUnknown ? Screens.QuestEventDescription : Screens.QuestStageSelect, LoadType.Simple);
        }
        else if (ApplicationComponentManager.Get<ExchangeShops>().FindOpendByQuestId(quest.Id, now).IsDefined)
        {
            // No level is saved here, unlike above: this way leads to the shop and not to stages.
            Memory.Save(Keys.Quest.QUEST, quest);
            GoTo(Screens.EventShop);
        }
        else Overlay.Popup.OpenSimple("期間終了", "開催期間が終了しました。\nクエストトップに戻ります。").OnCloseEvent.Add(() => GoTo(Screens.QuestTop));
    }

    /// <summary>So that the furthest quest that is open to the player is seen.</summary>
    public float GetVerticalNormalizedPosition(List<Quest> quests, Level questLevel)
    {
        var permissions = ApplicationComponentManager.Get<QuestPermissionService>();
        // Only quests the player may enter at this level pass on their display order, while the
        // count covers all quests given.
        return ScrollPosition.Of(quests.FindAll(quest => permissions.hasPermission(quest, (int)questLevel)).Select(quest => quest.DisplayOrder), quests.Count, cellsOnScreen);
    }
}
