/*
 * Checks the list of quests: which ones stand there, in what order and state, and where a tap or
 * the return button leads. A test fills the tables, and OpenList saves the category and opens the
 * screen; the cells are then compared as tuples of what they show, from the last display order to
 * the first. Choices travel between scenes through Memory, so some tests save a key by hand to
 * play the screen before. Period texts and the scroll position are checked without a screen; the
 * latter is (reached - 1) / (count - onScreen), held between 0 and 1.
 */
using Engine;
using Category = Tessin.Quests.Category.Type;
using Level = Tessin.Quests.Level.Type;

namespace Tessin.Tests;

public class QuestSelectTests : QuestScreenTest
{
    QuestSelectUIController OpenList(Category category)
    {
        // Has to be saved before the screen opens, since Open takes no category of its own.
        Memory.Save(Keys.Quest.QUEST_CATEGORY_TYPE, category);
        return Open<QuestSelectUIController>(Screens.QuestSelect);
    }

    /// <summary>
    /// Events, too, are found in the elementary list, as cells of a derived type.
    /// </summary>
    static IReadOnlyList<QuestCellBaseController> Cells(QuestSelectUIController list) => list.ElementaryLevelCellList.QuestCellControllers;

    [Fact]
    public void Main_quests_open_one_after_another_and_so_do_their_levels()
    {
        Quests(Quest(1, "Normal"), Quest(2, "Normal", 2, quest => quest.PreConditionQuestId = 1), Quest(3, "Normal", 3, quest => quest.PreConditionQuestId = 2));
        var (first, last) = (Stage(11, 1), Stage(12, 2));
        Stages(first, last, Stage(13, 3), Stage(14, 1, level: 2), Stage(21, 1));
        // Two of the three stages of level 1 are cleared, which gives 66%. The second win over
        // stage 12 adds nothing, and stage 14 is left out because it has level 2.
        Cleared((first, 1), (last, 2));
        Assert.Equal([("3", "0%", false, false), ("2", "0%", false, false), ("1", "66%", true, false)], Cells(OpenList(Category.Normal)).Select(Show));

        // Cleared replaces the whole table, so the earlier stages are named again. With 13 the
        // level is full: quest 2 opens as new, and quest 1 appears in the advanced list, while
        // quest 3 still waits for quest 2.
        Cleared((first, 1), (last, 2), (Stage(13, 3), 1));
        var list = OpenList(Category.Normal);
        Assert.Equal([("3", "0%", false, false), ("2", "0%", true, true), ("1", "100%", true, false)], Cells(list).Select(Show));
        Assert.Equal([("1", "0%", true, false)], list.advancedLevelCellList.QuestCellControllers.Select(Show));

        // A cell counts as open only if button, lock and cover all agree, so a lock left over an
        // open quest fails the test.
        static (string, string, bool, bool) Show(QuestCellBaseController cell) =>
            (cell.title.Text, cell.clearRateValue.Text, cell.cellButton.Interactable && !cell.lockIcon.Enabled && !cell.coverImage.Enabled, cell.newIconObject.Active);
    }

    [Fact]
    public void The_level_goes_with_the_chosen_quest()
    {
        Quests(Quest(1, "Normal"));
        Stages(Stage(11, 1), Stage(14, 1, level: 2));
        var list = OpenList(Category.Normal);
        list.changeDifficultyButton.Clicked.Invoke();
        Assert.Equal(("難易度：上級", false, true), (list.changeDifficultyButtonText.Text, list.elementaryLevelCellListObject.Active, list.advancedLevelCellListObject.Active));
        // From here the level has to survive two scene changes, into the stages and back to the
        // list.
        list.advancedLevelCellList.QuestCellControllers[0].OnTap();
        Arrive(Screens.QuestStageSelect);
        Assert.Equal("難易度：上級", SceneObject.FindFirst<QuestStageSelectUIController>()!.changeDifficultyButtonText.Text);
        SceneObject.FindFirst<QuestStageSelectUIController>()!.OnReturnButton();
        Arrive(Screens.QuestSelect);
        Assert.Equal("難易度：上級", SceneObject.FindFirst<QuestSelectUIController>()!.changeDifficultyButtonText.Text);
    }

    [Fact]
    public void An_event_that_is_over_leads_to_its_shop_alone()
    {
        // Ended at 07:00 today, but its shop is still open. Quest 6 ended at the same time without
        // a shop and so is missing from the list.
        var over = Quest(4, "Event", 4, quest => quest.PlayableCloseTime = Tuesday.AddHours(-3));
        Quests(Quest(3, "Event", 3), over, Quest(5, "Event", 5, quest => quest.PlayableCloseTime = Tuesday.AddHours(9.5)),
            Quest(6, "Event", 6, quest => quest.PlayableCloseTime = Tuesday.AddHours(-3)));
        Shops(Shop(over));
        var cells = Cells(OpenList(Category.Event)).Cast<QuestEventCellController>().ToList();
        // An end is shown one minute early: 19:30 becomes 19:29. The event that is over shows the
        // period of its shop instead of its own, and no new icon.
        Assert.Equal([("5", "開催期間 04/06 10:00 〜 04/07 19:29", false, true), ("4", "交換可能期間 03/18 10:00 〜 04/09 09:59", true, false), ("3", "開催期間 04/06 10:00 〜 04/16 09:59", false, true)],
            cells.Select(cell => (cell.title.Text, cell.periodText.Text, cell.exchangeShopInfo!.Active, cell.newIconObject.Active)));
        cells[1].OnTap();
        Arrive(Screens.EventShop);
        Assert.Equal(4, Memory.Load<Quest>(Keys.Quest.QUEST).Get().Id);
    }

    [Fact]
    public void An_event_is_explained_to_who_has_never_been_there_once()
    {
        Quests(Quest(3, "Event"));
        Cells(OpenList(Category.Event))[0].OnTap();
        Arrive(Screens.QuestEventDescription);
        // True means that the description has been seen, although the key reads like an order to
        // show it.
        Memory.Save(Keys.Quest.SHOW_QUEST_DESCRIPTION, true);
        Cells(OpenList(Category.Event))[0].OnTap();
        Arrive(Screens.QuestStageSelect);
    }

    /// <summary>
    /// The end is written as its last minute, so midnight on 04/08 becomes 04/07 23:59. The year
    /// appears only where it differs from that of the server clock, 2026 here, and an end in 2099
    /// is left blank.
    /// </summary>
    [Theory]
    [InlineData("2026-04-01", "2026-04-08", "04/01 00:00 〜 04/07 23:59")]
    [InlineData("2025-12-01 13:00", "2026-01-15", "2025/12/01 13:00 〜 01/14 23:59")]
    [InlineData("2026-04-01", "2099-12-31", "04/01 00:00 〜")]
    public void A_period_tells_the_hour_of_the_day_and_the_year_unless_it_is_this_one(string open, string close, string expected) =>
        Assert.Equal(expected, QuestPeriod.Write("{0} 〜 {1}", DateTime.Parse(open), DateTime.Parse(close)));

    [Fact]
    public void The_way_back_from_a_description_leads_to_the_stages_only_when_one_came_from_there()
    {
        Engine.Scenes.Register<QuestEventDescriptionScene>("QuestEventDescription");
        LogIn();
        Serve(_ => new(200, Png()));
        // The hash is that of the served bytes, so the picture passes as undamaged.
        var labyrinth = Quest(4, "Labyrinth", more: quest => (quest.EventImageAliasId, quest.EventImageHash) = ("labyrinth", MD5Utils.digest(Png())));
        Quests(labyrinth);
        // Saved once, outside the loop: the second pass expects the town because the first return
        // has used the flag up.
        Memory.Save(Keys.Quest.FROM_QUEST_STAGE_SELECT, true);
        foreach (var expected in (Screens[])[Screens.QuestStageSelect, Screens.QuestTop])
        {
            Memory.Save(Keys.Quest.QUEST, labyrinth);
            Memory.Save(Keys.Quest.QUEST_LEVEL, Level.Elementary);
            Open<QuestEventDescriptionStateController>(Screens.QuestEventDescription).OnTapReturnButton();
            Arrive(expected);
        }
    }

    [Fact]
    public void A_quest_that_ends_meanwhile_leads_back_to_the_town_unless_the_player_has_gone()
    {
        Quests(Quest(3, "Event"));
        var cell = Cells(OpenList(Category.Event))[0];
        // The quest closes after nine days, so the cell was built while it was open and is tapped
        // when it is over.
        ServerClock.Update(Tuesday.AddDays(10));
        cell.OnTap();
        Assert.Equal("期間終了: 開催期間が終了しました。\nクエストトップに戻ります。", Answer());
        Arrive(Screens.QuestTop);

        ServerClock.Update(Tuesday);
        cell = Cells(OpenList(Category.Event))[0];
        ServerClock.Update(Tuesday.AddDays(10));
        cell.OnTap();
        // Leaves before the popup is answered. The second that follows gives a late return to the
        // town time to show itself.
        Open<Component>(Screens.Title);
        Run(1);
        Assert.Equal("Title", CurrentScene);
    }

    [Theory]
    [InlineData(Category.Event)]
    [InlineData(Category.Normal)]
    public void An_empty_list_says_so(Category category)
    {
        Quests();
        var list = OpenList(category);
        Assert.True(list.nothingObject.Active);
        list.OnReturnButton();
        Arrive(Screens.QuestTop);
    }

    /// <summary>Cells stand from the last down to the first; 1 is the top.</summary>
    [Theory]
    [InlineData(6, 10, 4.05f, 5 / 5.95f)]
    [InlineData(10, 10, 4.05f, 1)]
    [InlineData(1, 10, 4.05f, 0)]
    [InlineData(0, 10, 4.05f, 0)]
    [InlineData(4, 4, 4.05f, 0)]
    [InlineData(4, 10, 3.7f, 3 / 6.3f)]
    [InlineData(10, 10, 3.7f, 1)]
    public void Lists_open_at_the_furthest_place_that_is_reached(int reached, int count, float onScreen, float position) =>
        Assert.Equal(position, ScrollPosition.Of(Enumerable.Range(1, reached), count, onScreen), 5);
}
