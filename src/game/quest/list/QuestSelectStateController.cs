/*
 * Loads the list of open quests for the category another screen left in Memory. LoadRoutine reads
 * category and level and passes them to Show, which collects the quests, has the UI controller
 * build the cells, sets the background and starts the tutorial part.
 */
using System.Collections;
using Category = Tessin.Quests.Category.Type;
using Level = Tessin.Quests.Level.Type;

namespace Tessin;

/// <summary>The open quests of one kind.</summary>
public sealed class QuestSelectStateController : SceneStateController
{
    internal QuestSelectUIController questSelectUIController = null!;
    internal QuestSelectBackgroundController questSelectBackgroundController = null!;
    internal TutorialQuestSelectController tutorialQuestSelectController = null!;

    Quests quests = null!;
    ExchangeShops exchangeShops = null!;

    protected override IEnumerator LoadRoutine()
    {
        (quests, exchangeShops) = (ApplicationComponentManager.Get<Quests>(), ApplicationComponentManager.Get<ExchangeShops>());
        // The category is saved by the hub, the level by a tap on a quest cell.
        var (category, level) = (Memory.PopLoad<Category>(Keys.Quest.QUEST_CATEGORY_TYPE), Memory.PopLoad<Level>(Keys.Quest.QUEST_LEVEL));
        // A missing level falls back to elementary. A missing category leaves the lists unfilled,
        // but loading still finishes.
        if (category.IsDefined) yield return Show(category.Get(), level.GetOrElse(Level.Elementary));
        FinishLoading = true;
    }

    IEnumerator Show(Category category, Level level)
    {
        var list = GetQuestByCategory(category, GameManager.Now);
        // Turns the order round, so that events with display orders 1, 2 and 3 appear as 3, 2, 1
        // from the top.
        list.Reverse();
        yield return questSelectUIController.SetQuestList(list, category);
        // Waits for the cells, because it chooses the visible list and sets that list in motion.
        questSelectUIController.SetUI(category, level);
        yield return questSelectBackgroundController.SetBackground(category);
        // Comes after SetQuestList too, since it is given the finished cells.
        tutorialQuestSelectController.Initialize(category, ApplicationComponentManager.Get<SystemConfigurations>().LoadOrException(),
            questSelectUIController.ElementaryLevelCellList.QuestCellControllers);
    }

    protected override void OnReady() { }

    /// <summary>Events that are over stay as long as their shop is open.</summary>
    public List<Quest> GetQuestByCategory(Category category, DateTime now)
    {
        // Being open says nothing about the weekday, so day-of-week quests are filtered once more.
        // Events are sorted after joining, which puts ended ones among the open ones by display
        // order. Other categories throw.
        var open = quests.FindByCategory(category.ToString(), now);
        return category switch
        {
            Category.Normal => open,
            Category.Event => [.. open.Concat(exchangeShops.FindOpendExcludeOpenedQuest(now).Select(shop => shop.Quest!)).OrderBy(quest => quest.DisplayOrder)],
            Category.DayOfWeek => open.FindAll(quest => quest.IsInDaysOfWeek(now)),
            _ => throw new InvalidOperationException("Unsupported categoryTye:" + category),
        };
    }
}
