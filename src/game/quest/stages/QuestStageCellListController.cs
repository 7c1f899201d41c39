/*
 * Fills one scrolled column with stage cells and remembers their controllers, so that other code
 * can walk them in the order in which they were added. Build makes the scroll view, puts this
 * component on its content object and hands over the templates, which must happen before the first
 * cell is added. Each call of SetQuestStageCellList then appends a single cell, and Reset empties
 * the column again.
 */
using Engine;
using Category = Tessin.Quests.Category.Type;

namespace Tessin;

/// <summary>The stages of a quest's level. Its cells are the children of this object.</summary>
public sealed class QuestStageCellListController : VeskaBehaviour
{
    internal Template questStageCellTemplate = null!, questStageDayOfWeekCellTemplate = null!, questStageEventCellTemplate = null!;
    internal ScrollView scrollRect = null!;

    readonly List<QuestStageCellBaseController> questStageCellControllers = [];

    public IReadOnlyList<QuestStageCellBaseController> QuestStageCellControllers => questStageCellControllers;

    public void SetQuestStageCellList(QuestStage questStage, Quests.Level.Type selectedQuestLevel, Action<QuestStageCellBaseController> onTap) =>
        SetQuestStageCellList(questStage.Quest, questStage, selectedQuestLevel, onTap);

    public void SetQuestStageCellList(Quest quest, QuestStage questStage, Quests.Level.Type selectedQuestLevel, Action<QuestStageCellBaseController> onTap)
    {
        // The quest's category picks the template, so a labyrinth gets the same cell as a normal
        // quest. An unknown category throws before anything is instantiated, and the column stays
        // as it was.
        var template = quest.CategoryType switch
        {
            Category.Normal or Category.Labyrinth => questStageCellTemplate,
            Category.Event => questStageEventCellTemplate,
            Category.DayOfWeek => questStageDayOfWeekCellTemplate,
            var category => throw new InvalidOperationException("Unsupported categoryType:" + category),
        };
        var cell = template.Instantiate(Transform).GetComponent<QuestStageCellBaseController>()!;
        cell.SetQuestStage(quest, questStage, selectedQuestLevel);
        cell.onTap = onTap;
        questStageCellControllers.Add(cell);
    }

    public void Reset()
    {
        // List and children go together; otherwise QuestStageCellControllers would still hand out
        // cells that are being destroyed.
        questStageCellControllers.Clear();
        DestroyChilds();
    }

    public void SetVerticalNormalizedPosition(float position) => scrollRect.VerticalNormalizedPosition = position;

    /// <summary>A scrolled list that begins so far below the top, with its cells' templates. The first cells may lie behind a title.</summary>
    internal static QuestStageCellListController Build(Widget ui, string name, float top, float title, Template stages, Template events)
    {
        var view = ui.List().Cover(0, top, 0, 324).Named(name);
        var column = view.Content.GetComponent<ColumnLayout>()!;
        // Adds to the column's own top padding, so 0 leaves it unchanged and 44 moves the first
        // cell 44 further down.
        column.Padding = column.Padding with { Top = column.Padding.Top + title };
        var list = view.Content.SceneObject.AddComponent<QuestStageCellListController>();
        list.scrollRect = view;
        list.questStageCellTemplate = stages;
        list.questStageEventCellTemplate = events;
        list.questStageDayOfWeekCellTemplate = QuestStageDayOfWeekCellController.Template;
        return list;
    }
}
