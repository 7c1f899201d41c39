/*
 * Creates quest cells under its own object and keeps them in the order they were added.
 * SetQuestCellList picks a template by the quest's category, fills the new cell and connects the
 * tap; Build makes the scroll view and hands over the templates that this choice relies on.
 */
using Engine;
using Category = Tessin.Quests.Category.Type;

namespace Tessin;

/// <summary>A list of quests. Its cells are the children of this object.</summary>
public sealed class QuestCellListController : VeskaBehaviour
{
    internal Template questCellTemplate = null!, questDayOfWeekCellTemplate = null!, questEventCellTemplate = null!;
    internal ScrollView scrollRect = null!;

    /// <summary>
    /// Only grows: nothing here removes a cell or clears the list.
    /// </summary>
    readonly List<QuestCellBaseController> questCellControllers = [];

    public IReadOnlyList<QuestCellBaseController> QuestCellControllers => questCellControllers;

    public QuestCellBaseController SetQuestCellList(Quest quest, Quests.Level.Type questLevel, Action<QuestCellBaseController> onTap)
    {
        // The quest's own category decides the kind of cell, not the screen it is shown on, so one
        // list can hold several kinds.
        var cell = GetCellTemplate(quest.CategoryType).Instantiate(Transform).GetComponent<QuestCellBaseController>()!;
        cell.SetQuest(quest, questLevel);
        cell.onTap.Add(onTap);
        questCellControllers.Add(cell);
        return cell;
    }

    /// <summary>
    /// Only these three categories have cells. Any other, such as Labyrinth, throws before a cell
    /// is made.
    /// </summary>
    public Template GetCellTemplate(Category categoryType) => categoryType switch
    {
        Category.Normal => questCellTemplate,
        Category.Event => questEventCellTemplate,
        Category.DayOfWeek => questDayOfWeekCellTemplate,
        _ => throw new InvalidOperationException("Unsupported categoryType:" + categoryType),
    };

    public void SetVerticalNormalizedPosition(float position) => scrollRect.VerticalNormalizedPosition = position;

    /// <summary>A scrolled list below the screen's title, with its cells' templates.</summary>
    internal static QuestCellListController Build(Widget ui, string name, Template normal, Template events)
    {
        var view = ui.List().Cover(0, 262, 0, 324).Named(name);
        // The component sits on the scrolled content, not on the view, so that cells created under
        // its Transform scroll along.
        var list = view.Content.SceneObject.AddComponent<QuestCellListController>();
        list.scrollRect = view;
        list.questCellTemplate = normal;
        list.questEventCellTemplate = events;
        // The same for all lists, while normal and event cells are the caller's choice.
        list.questDayOfWeekCellTemplate = QuestDayOfWeekCellController.Template;
        return list;
    }
}
