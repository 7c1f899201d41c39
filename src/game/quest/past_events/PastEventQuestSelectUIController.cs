/*
 * Fills the list of finished events one cell per frame and passes a tapped cell on to whoever has
 * set OnTapQuestCellHandler; until then a tap does nothing. SetQuestList locks the cells whose
 * event has no story read, shows the notice for an empty list and scrolls last, once the cells are
 * in. The scroll position comes from the quests the player has permission for.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The events that are over. Whoever has read none of an event's stories while it ran can't make up for it.</summary>
public sealed class PastEventQuestSelectUIController : VeskaBehaviour
{
    /// <summary>So many cells are seen at once.</summary>
    const float cellsOnScreen = 4.05f;

    internal QuestCellListController cellList = null!;
    internal SceneObject nothingObject = null!;

    [Unsaved] public Action<QuestCellBaseController> OnTapQuestCellHandler { get; set; } = _ => { };

    public QuestCellListController CellList => cellList;

    public void Show() => SceneObject.Active = true;
    public void Hide() => SceneObject.Active = false;

    /// <summary>A part of the screen's loading.</summary>
    public IEnumerator SetQuestList(List<PastEventQuest> pastEventQuestList)
    {
        foreach (var past in pastEventQuestList)
        {
            // A cell that isn't a QuestPastEventCellController fails the cast below and simply
            // gets no lock.
            var cell = cellList.SetQuestCellList(past.Quest, Quests.Level.Type.Elementary, OnTapQuestCell);
            (cell as QuestPastEventCellController)?.SetLock(!past.IsReadAtLeastOneStory);
            yield return Wait.EndOfFrame;
        }
        nothingObject.Active = pastEventQuestList.Count == 0;
        cellList.SetVerticalNormalizedPosition(GetVerticalNormalizedPosition(pastEventQuestList, Quests.Level.Type.Elementary));
    }

    public void OnTapQuestCell(QuestCellBaseController cellController) => OnTapQuestCellHandler(cellController);

    public float GetVerticalNormalizedPosition(List<PastEventQuest> pastEventQuestList, Quests.Level.Type questLevel)
    {
        var permissions = ApplicationComponentManager.Get<QuestPermissionService>();
        // Locked quests give no DisplayOrder here, yet the count passed on below is that of the
        // whole list.
        var open = pastEventQuestList.Select(past => past.Quest).Where(quest => permissions.hasPermission(quest, (int)questLevel));
        return ScrollPosition.Of(open.Select(quest => quest.DisplayOrder), pastEventQuestList.Count, cellsOnScreen);
    }
}
