/*
 * Loads the stages of the quest that the previous screen left in memory and has the UI controller
 * show them. LoadRoutine fills the lists over several frames through Show, and only then reports
 * that loading is finished. Anything to announce, such as a newly opened quest or an event that
 * has ended, is worked out during loading but kept in news, which OnEndLoading runs.
 */
using System.Collections;
using Engine;
using Category = Tessin.Quests.Category.Type;
using Level = Tessin.Quests.Level.Type;

namespace Tessin;

/// <summary>The stages of a quest, and what the last victory there has opened.</summary>
public sealed class QuestStageSelectStateController : SceneStateController
{
    internal QuestStageSelectUIController questStageSelectUIController = null!;
    internal QuestSelectBackgroundController questSelectBackgroundController = null!;
    internal TutorialQuestStageSelectController tutorialQuestStageSelectController = null!;
    internal Template openLevelPopup = null!;

    QuestStages questStages = null!;
    /// <summary>What there is to tell once the player sees the screen.</summary>
    Action news = () => { };

    protected override IEnumerator LoadRoutine()
    {
        questStages = ApplicationComponentManager.Get<QuestStages>();
        var (quest, level) = (Memory.PopLoad<Quest>(Keys.Quest.QUEST), Memory.PopLoad<Level>(Keys.Quest.QUEST_LEVEL));
        // Without a stored quest nothing is filled and news stays the empty action, yet loading
        // still finishes. A missing level counts as Elementary.
        if (quest.IsDefined) yield return Show(quest.Get(), level.GetOrElse(Level.Elementary));
        FinishLoading = true;
    }

    IEnumerator Show(Quest quest, Level level)
    {
        // There are two backgrounds to choose from here: labyrinths and quests by day of the week
        // share the one of events.
        yield return questSelectBackgroundController.SetBackground(quest.CategoryType == Category.Normal ? Category.Normal : Category.Event);
        // Stops before any list is filled or SetUI is called. LoadRoutine still completes, and
        // OnEndLoading then leads the player away.
        if (QuestPeriod.IsOver(quest))
        {
            news = () => QuestPeriod.LeadAway(this);
            yield break;
        }
        var (ui, elementary) = (questStageSelectUIController, FindStages(quest, Level.Elementary));
        if (quest.CategoryType is Category.Event or Category.Labyrinth) yield return ui.SetEventQuestStageList(elementary);
        else
        {
            yield return ui.SetElementaryLevelQuestStageList(elementary);
            yield return ui.SetAdvancedLevelQuestStageList(FindStages(quest, Level.Advanced));
        }
        // Comes after the filling, since it activates one list and starts the motion of its cells.
        ui.SetUI(quest, level);
        news = CheckOpenLevelPopup(Memory.PopLoad<QuestStage>(Keys.Quest.NOW_CLEARED_QUEST_STAGE));
        tutorialQuestStageSelectController.Initialize(quest, ApplicationComponentManager.Get<UserQuestStageProgresses>(),
            ApplicationComponentManager.Get<SystemConfigurations>().LoadOrException(), ui.ElementaryLevelStageCellList.QuestStageCellControllers);
    }

    /// <summary>The last one first.</summary>
    List<QuestStage> FindStages(Quest quest, Level level)
    {
        var stages = questStages.FindByQuestIdAndLevel(quest.Id, (int)level);
        // Reverses the list itself, not a copy, and the lists are filled in this order from the
        // top.
        stages.Reverse();
        return stages;
    }

    protected override void OnReady() { }
    protected override void OnEndLoading() => news();

    /// <summary>The first time that a quest's last stage is won, the next quest opens, and its own second level.</summary>
    Action CheckOpenLevelPopup(Option<QuestStage> nowClearedQuestStage)
    {
        var progresses = ApplicationComponentManager.Get<UserQuestStageProgresses>();
        // All three must hold: the stage isn't an advanced one, this was its first clear, and the
        // quest's elementary level is now complete. Winning the last stage a second time therefore
        // announces nothing.
        var isCompletion = nowClearedQuestStage.Exists(stage => stage.LevelType != Level.Advanced
            && progresses.IsFirstCleared(stage.Id) && progresses.isLevelCompleted(stage.QuestId, (int)Level.Elementary));
        if (!isCompletion) return () => { };
        var cleared = nowClearedQuestStage.Get().Quest;
        var next = ApplicationComponentManager.Get<Quests>().FindByPreConditionQuestId(cleared.Id);
        // With no quest to follow, only the advanced level of the cleared one can be announced. If
        // there is a next quest that isn't newly released, neither popup appears.
        if (!next.IsDefined) return () => SetOpenAdvancedLevelPopup(cleared);
        if (!ApplicationComponentManager.Get<QuestPermissionService>().hasNewRelease(next.Get())) return () => { };
        return () =>
        {
            var popup = Overlay.Popup.Open<QuestOpenLevelPopupController>(openLevelPopup);
            popup.SetQuestNewQuest(next.Get());
            // The popups come one after the other: first the next quest, then, once that is
            // closed, the advanced level of the cleared one. The screen may be gone by then, hence
            // the check.
            popup.OnCloseEvent.Add(() =>
            {
                if (!IsDestroyed) SetOpenAdvancedLevelPopup(cleared);
            });
        };
    }

    public void SetOpenAdvancedLevelPopup(Quest nowClearedQuest)
    {
        Log.Info("=====================");
        // Having permission isn't enough: a quest without advanced stages must not announce that
        // level.
        var isOpen = questStages.HasQuestStageByQuestIdAndLevel(nowClearedQuest.Id, (int)Level.Advanced)
            && ApplicationComponentManager.Get<QuestPermissionService>().hasPermission(nowClearedQuest, (int)Level.Advanced);
        if (isOpen) Overlay.Popup.Open<QuestOpenLevelPopupController>(openLevelPopup).SetQuestOpenAdvancedLevel(nowClearedQuest);
    }
}
