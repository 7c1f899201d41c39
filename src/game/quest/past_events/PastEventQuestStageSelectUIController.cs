/*
 * Shows the head and the stages of one finished event, and leads from a tapped story stage to the
 * story screen. SetUI runs as a coroutine: it stores the quest, writes the head, adds the stage
 * cells in batches under the loading overlay and only then makes the view visible. A tap leaves
 * the quest, the stage and a return mark in Memory, from which PastEventQuestStateController
 * reopens this view later.
 */
using System.Collections;
using Engine;
using Category = Tessin.Quests.Category.Type;

namespace Tessin;

/// <summary>The stages of such an event. Only its stories lead anywhere.</summary>
public sealed class PastEventQuestStageSelectUIController : VeskaBehaviour
{
    const int cellsEachFrame = 10;

    internal QuestStageCellListController eventQuestStageCellList = null!;
    internal Image titleImage = null!;
    internal Label title = null!, periodText = null!;

    Quest quest = null!;

    public void Show() => SceneObject.Active = true;
    public void Hide() => SceneObject.Active = false;

    /// <summary>To be run by somebody who isn't hidden meanwhile.</summary>
    public IEnumerator SetUI(Quest quest, List<QuestStage> questStageList)
    {
        // Must be stored first, since the cells and the later tap both take the quest from this
        // field.
        this.quest = quest;
        SetTitle(quest);
        yield return SetEventQuestStageList(questStageList);
        Show();
    }

    public void SetTitle(Quest quest)
    {
        // For a quest of another category the head keeps whatever it showed before.
        if (quest.CategoryType != Category.Event) return;
        (title.Text, periodText.Text) = (quest.Title, QuestPeriod.Of(quest));
        QuestButtonImageResourcesManager.Instance.LoadQuestButtonSprite(quest.ButtonImageId, picture =>
        {
            // The picture may come after the view is gone.
            if (!IsDestroyed) titleImage.Sprite = picture;
        });
    }

    public IEnumerator SetEventQuestStageList(List<QuestStage> questStageList)
    {
        eventQuestStageCellList.Reset();
        Overlay.Loading.Play();
        yield return Wait.EndOfFrame;
        for (var i = 0; i < questStageList.Count; i++)
        {
            eventQuestStageCellList.SetQuestStageCellList(quest, questStageList[i], Quests.Level.Type.Elementary, OnQuestCellTap);
            // With 25 stages this pauses after the 10th and the 20th, so that a long list is
            // spread over several frames.
            if ((i + 1) % cellsEachFrame == 0) yield return Wait.EndOfFrame;
        }
        yield return Wait.EndOfFrame;
        eventQuestStageCellList.SetVerticalNormalizedPosition(0);
        Overlay.Loading.Stop();
    }

    public void OnQuestCellTap(QuestStageCellBaseController cellController) => GoToNextScene(cellController);

    public void GoToNextScene(QuestStageCellBaseController cellController)
    {
        if (cellController.questStage.KindType != QuestStages.Kind.Type.Story) return;
        // Everything is saved before GoTo; QUEST and the return mark are what OnReady of the list
        // scene looks for.
        Memory.Save(Keys.Quest.QUEST, quest);
        Memory.Save(Keys.Story.CONTENTS_TYPE, StoryStateController.ContentsType.QuestStage);
        Memory.Save(Keys.Story.QUEST_STAGE, cellController.questStage);
        Memory.Save(Keys.Quest.FROM_PAST_EVENT_QUEST_STAGE_SELECT, true);
        GoTo(Screens.Story);
    }

    public static readonly Template Template = Ui.Template<PastEventQuestStageSelectUIController>("PastEventStages", 1080, 1920, (view, ui) =>
    {
        ui.Cover();
        (view.titleImage, view.title, view.periodText) = ui.QuestHead();
        view.eventQuestStageCellList = QuestStageCellListController.Build(ui, "Event", 588, 0, QuestStageCellController.Template, QuestStagePastEventCellController.Template);
    });
}
