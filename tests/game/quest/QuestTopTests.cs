/*
 * Checks the hub of the quests, with one button for each kind: whether it is locked, marked new or
 * counting down, and where it leads. A test fills the tables and OpenTop opens the hub, which sets
 * up its buttons from them and keeps counting while it is open. Tests then read a button, tap it,
 * or move the server clock and let the hub notice. Banners are fetched from the server and
 * compared with their hash.
 */
using Engine;

namespace Tessin.Tests;

public class QuestTopTests : QuestScreenTest
{
    QuestTopStateController OpenTop() => Open<QuestTopStateController>(Screens.QuestTop);

    /// <summary>
    /// Days, then hours with minutes, then minutes alone, each cut down: 12:30 reads 12 minutes.
    /// Under a minute still reads 1, and under a second counts as over. From 99 days on the button
    /// is open without a label.
    /// </summary>
    [Theory]
    [InlineData("120.00:00:00", "")]
    [InlineData("99.00:00:00", "")]
    [InlineData("98.23:59:00", "終了まで\nあと98日")]
    [InlineData("3.05:00:00", "終了まで\nあと03日")]
    [InlineData("04:07:00", "終了まで\nあと04時間07分")]
    [InlineData("00:12:30", "終了まで\nあと12分")]
    [InlineData("00:00:40", "終了まで\nあと01分")]
    [InlineData("00:00:00.9", null)]
    [InlineData("-00:05:00", null)]
    public void A_button_counts_down_and_closes_at_the_end(string left, string? words)
    {
        Quests(Quest(1, "Normal"), Quest(2, "Event"));
        var button = OpenTop().eventQuestButtonController;
        // The hub itself counts on.
        button.onTap.RemoveAll();
        // The method returns true when the button is closed. Time may pass between this reading of
        // the clock and the one inside, so 5 ms are added, or exactly three days and five hours
        // could fall to the value below.
        Assert.Equal(words == null, button.UpdateRemainTimeByCloseTime(GameManager.Now + TimeSpan.Parse(left) + TimeSpan.FromMilliseconds(words == null ? 0 : 5)));
        Assert.Equal((words == null, words is not (null or "")), (button.IsLock, button.IsRemainingTime));
        if (button.IsRemainingTime) Assert.Equal(words, button.timeText.Text);
    }

    /// <summary>
    /// The end is the midnight after the last day in an unbroken run from today. Tuesday 10:00 to
    /// midnight is just under 14 hours; through Thursday it is 2 days and 14 hours. With all seven
    /// days the run goes once around the week, giving 6 days.
    /// </summary>
    [Theory]
    [InlineData("Mon,Tue", "あと13時間59分")]
    [InlineData("Tue,Wed,Thu", "あと02日")]
    [InlineData("Sun,Mon,Tue,Wed,Thu,Fri,Sat", "あと06日")]
    [InlineData("Wed", null)]
    public void Quests_of_some_days_end_with_the_last_of_them(string days, string? words)
    {
        Quests(Quest(1, "Normal"), Quest(3, "DayOfWeek", more: quest => quest.PlayableDaysOfWeek = days));
        var button = OpenTop().dayOfWeekQuestButtonController;
        Assert.Equal(words == null, button.IsLock);
        if (words != null) Assert.Contains(words, button.timeText.Text);
    }

    [Theory]
    [InlineData(true, true, true)]
    [InlineData(false, true, false)]
    [InlineData(false, false, false)]
    public void Events_stay_open_as_long_as_their_shop(bool isRunning, bool hasShop, bool hasLabel)
    {
        // An event that is not running ended at 22:00 the evening before.
        var events = Quest(2, "Event", more: quest => quest.PlayableCloseTime = isRunning ? quest.PlayableCloseTime : Tuesday.AddDays(-0.5));
        Quests(Quest(1, "Normal"), events);
        Shops(hasShop ? [Shop(events)] : []);
        var button = OpenTop().eventQuestButtonController;
        // The shop keeps the button open and labelled, but only a running event is new.
        Assert.Equal((!isRunning && !hasShop, hasLabel, isRunning), (button.IsLock, button.IsRemainingTime, button.IsNew));
        if (button.IsLock) return;
        button.OnTap();
        Arrive(Screens.QuestSelect);
        // An event with only its shop left still has its cell in the list.
        Assert.Single(SceneObject.FindFirst<QuestSelectUIController>()!.ElementaryLevelCellList.QuestCellControllers);
    }

    [Fact]
    public void A_quest_that_ends_before_the_players_eyes_closes_its_button()
    {
        Quests(Quest(1, "Normal"), Quest(4, "Labyrinth", more: quest => quest.PlayableCloseTime = Tuesday.AddSeconds(30)));
        var button = OpenTop().labyrinthQuestButtonController;
        Assert.True(button.IsRemainingTime);
        ServerClock.Update(Tuesday.AddSeconds(31));
        // Nothing is called on the button: a little over a second passes, and the hub's own count
        // has to close it.
        Run(1.1f);
        Assert.Equal((true, false, false), (button.IsLock, button.IsRemainingTime, button.questButton.Interactable));
    }

    [Fact]
    public void Without_any_quest_nothing_leads_anywhere()
    {
        Quests();
        var top = OpenTop();
        Assert.All((QuestTopButtonController[])[top.mainQuestButtonController, top.eventQuestButtonController, top.dayOfWeekQuestButtonController,
            top.labyrinthQuestButtonController, top.raidQuestButtonController, top.pvpQuestButtonController],
            button => Assert.False(button.questButton.Interactable || button.IsNew));
    }

    [Fact]
    public void A_banner_that_comes_damaged_is_left_out()
    {
        LogIn();
        Serve(_ => new(200, Png()));
        // Both banners get the same bytes from the server, so only the hash tells them apart: 2
        // matches, 3 does not.
        Quests(Quest(1, "Normal"), Banner(2, MD5Utils.digest(Png())), Banner(3, "0"));
        var banner = OpenTop().questTopEventBannerController;
        Assert.True(banner.recommendedObject.Active && banner.image.Sprite != null);
        Assert.Equal(1, CountLogged("Load Error : banner3"));
        // With the damaged banner alone there is nothing to recommend, and the whole area is
        // hidden.
        Quests(Quest(1, "Normal"), Banner(3, "0"));
        Assert.False(OpenTop().questTopEventBannerController.recommendedObject.Active);

        static Quest Banner(long id, string hash) => Quest(id, "Event", more: quest => (quest.BannerAliasId, quest.BannerHash) = ($"banner{id}", hash));
    }

    [Fact]
    public void The_labyrinth_is_explained_once()
    {
        Quests(Quest(1, "Normal"), Quest(4, "Labyrinth"));
        // The labyrinth skips the list of quests. It also has its own key for the description,
        // apart from the one for events.
        OpenTop().labyrinthQuestButtonController.OnTap();
        Arrive(Screens.QuestEventDescription);
        Memory.Save(Keys.Quest.SHOW_LABYRINTH_QUEST_DESCRIPTION, true);
        OpenTop().labyrinthQuestButtonController.OnTap();
        Arrive(Screens.QuestStageSelect);
    }
}
