/*
 * Checks the stages of one quest: which are open, what rewards and costs they show, what a victory
 * unlocks, and when a tap leads to a battle, a story or back to the town. OpenStages plays the
 * screen before by saving the quest, and a level if one is given, in Memory, and then opens the
 * scene. Rows for stages, rewards and progress must be in their tables by then. What a tap leaves
 * behind is read back from the scene name, the popups and Memory.
 */
using Engine;
using Level = Tessin.Quests.Level.Type;

namespace Tessin.Tests;

public class QuestStageSelectTests : QuestScreenTest
{
    /// <summary>
    /// All three belong to quest 1. The story comes first and costs no stamina, the battle follows
    /// it and costs 10, and the advanced stage stands alone in level 2.
    /// </summary>
    readonly QuestStage story = Stage(11, 1, kind: "Story", stamina: 0), battle = Stage(12, 2, stamina: 10), advanced = Stage(13, 1, level: 2);

    QuestStageSelectUIController OpenStages(Quest quest, Level? level = null)
    {
        Memory.Save(Keys.Quest.QUEST, quest);
        // Without a level the key is left as it is, so the screen has to settle on one itself.
        if (level is { } chosen) Memory.Save(Keys.Quest.QUEST_LEVEL, chosen);
        return Open<QuestStageSelectUIController>(Screens.QuestStageSelect);
    }

    /// <summary>
    /// Null when no such popup is there, which the tests use to expect silence.
    /// </summary>
    static string? Told => SceneObject.FindFirst<QuestOpenLevelPopupController>()?.message.Text;

    [Fact]
    public void Stages_open_in_their_order_and_tell_what_they_bring()
    {
        var quest = Quest(1, "Normal");
        Quests(quest);
        Stages(story, battle, Stage(14, 3), advanced);
        Fill<QuestStageCompleteRewards, QuestStageCompleteReward>(new() { Id = 1, QuestStageId = 11, RewardKind = "Gold", RewardCount = 5 },
            new() { Id = 2, QuestStageId = 12, RewardKind = "FreeCoin", RewardCount = 3 });
        // Only the story is cleared, so 12 is open and new, while 14 stays closed behind it. Stage
        // 13 is missing from the expected cells because of its level.
        Cleared((story, 1));
        var ui = OpenStages(quest);
        Assert.Equal([("14", false, false, false, false), ("12", true, true, true, false), ("11", true, false, true, true)],
            ui.ElementaryLevelStageCellList.QuestStageCellControllers.Select(cell => (cell.questStage.Title, cell.cellButton.Interactable,
                cell.newIconObject.Active, cell.clearRewardObject.Active, cell.clearText.SceneObject.Active)));
        Assert.Equal((true, "1  ", "難易度：初級"), (ui.titleNameAreaObject.Active, ui.title.Text, ui.changeDifficultyButtonText.Text));
        // From 14 down to 11: the story costs nothing and hides its stamina.
        Assert.Equal([true, true, false], ui.ElementaryLevelStageCellList.QuestStageCellControllers.Select(cell => cell.staminaObject.Active));
    }

    /// <summary>The easiest one stands for all; stamped when it is earned.</summary>
    [Theory]
    [InlineData("A,C,F", "F", "D", true)]
    [InlineData("A,C,F", "F", null, false)]
    [InlineData("SSS,A", "A", "B", false)]
    [InlineData("A,,SSS", "", "F", true)]
    public void An_event_stage_shows_its_easiest_reward(string ranks, string shown, string? best, bool isEarned)
    {
        var quest = Quest(1, "Event");
        Quests(quest);
        Stages(battle);
        // Each rank gets a count of its own, so the number shown tells which reward was picked: F
        // gives 1 + 10 × 70 = 701, A gives 651. An empty entry becomes a reward without a rank,
        // with count 0, and is the easiest of all.
        Fill<QuestStageCompleteRewards, QuestStageCompleteReward>([.. ranks.Split(',')
            .Select((rank, i) => new QuestStageCompleteReward { Id = i + 1, QuestStageId = 12, RewardKind = "Gold",
                RewardCount = rank.Length + 10 * (rank == "" ? 0 : rank[0]), CompleteRank = rank == "" ? null : rank })]);
        // Written out because Cleared sets neither the best rank nor the points. A best rank of D
        // earns an F reward, B does not earn an A reward, and no rank earns nothing that asks for
        // one.
        Fill<UserQuestStageProgresses, UserQuestStageProgress>(new UserQuestStageProgress
        {
            Id = 1, QuestId = 1, QuestStageId = 12, Level = 1, Priority = 2,
            StartedCount = 1, CompletedCount = 1, HighestCompleteRank = best, TotalQuestPoint = 70
        });
        var ui = OpenStages(quest);
        var cell = ui.eventQuestStageCellList.QuestStageCellControllers.Single();
        Assert.Equal((isEarned, $"×{shown.Length + 10 * (shown == "" ? 0 : shown[0])}"),
            (cell.clearText.SceneObject.Active, cell.clearRewardObject.Transform.GetComponentInChildren<ItemCellController>()!.numberValue.Text));
        Assert.Equal(("累計Pt：70", "開催期間 04/06 10:00 〜 04/16 09:59"), (ui.totalPointText.Text, ui.periodText.Text));
    }

    [Theory]
    [InlineData(1, 1, true, "2　\n難易度「初級」が解放されました！", "1　\n難易度「上級」が解放されました！")]
    [InlineData(1, 1, false, "1　\n難易度「上級」が解放されました！", null)]
    [InlineData(1, 2, true, null, null)]
    [InlineData(0, 1, true, null, null)]
    public void The_first_victory_over_a_quest_tells_what_it_opens(int storyRead, int won, bool hasNext, string? first, string? second)
    {
        Quests(hasNext ? [Quest(1, "Normal"), Quest(2, "Normal", 2, quest => quest.PreConditionQuestId = 1)] : [Quest(1, "Normal")]);
        Stages(story, battle, advanced, Stage(21, 1));
        // The battle lies behind the story, so with the story unread it can't have been won,
        // whatever the row says.
        Cleared((story, storyRead), (battle, storyRead == 0 ? 0 : won));
        // Names the stage just won. The popup comes only if its count is 1; with 2 it was won
        // before and nothing is told.
        Memory.Save(Keys.Quest.NOW_CLEARED_QUEST_STAGE, battle);
        OpenStages(Quest(1, "Normal"));
        Assert.Equal(first, Told);
        if (first == null) return;
        // The popups come one at a time: closing the one for the next quest brings the one for the
        // advanced level, or none if there was only one to tell.
        SceneObject.FindFirst<QuestOpenLevelPopupController>()!.OnClose();
        Run(1);
        Assert.Equal(second, Told);
    }

    /// <summary>
    /// Two ways to be over: the closing time passes while the stages are on screen, or the quest is
    /// for weekends and is opened on a Tuesday. The first is noticed at the tap, the second on
    /// opening.
    /// </summary>
    [Theory]
    [InlineData(null, 10)]
    [InlineData("Sat,Sun", 0)]
    public void A_quest_that_is_over_leads_back_to_the_town(string? days, int passed)
    {
        var quest = Quest(1, "DayOfWeek", more: quest => quest.PlayableDaysOfWeek = days);
        Quests(quest);
        Stages(battle);
        if (passed > 0)
        {
            // Right before the player's eyes.
            var stage = OpenStages(quest).ElementaryLevelStageCellList.QuestStageCellControllers[0];
            ServerClock.Update(Tuesday.AddDays(passed));
            stage.OnTap();
        }
        else OpenStages(quest);
        // The wording has no full stops here, unlike the popup of the quest list.
        Assert.Equal("期間終了: 開催期間が終了しました\nクエストトップに戻ります", Answer());
        Arrive(Screens.QuestTop);
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(9, false)]
    public void Stamina_for_a_battle_has_to_be_there(int stamina, bool goes)
    {
        Quests(Quest(1, "Normal"));
        Stages(battle);
        Fill<Items, Item>();
        Fill<UserItems, UserItem>();
        // Takes the place of the player from the constructor. The battle costs 10, so 10 is just
        // enough and 9 is one short.
        UserDataManager.Instance.Renew(new User { Id = 1, Rank = 1, Stamina = stamina });
        OpenStages(Quest(1, "Normal"), Level.Elementary).ElementaryLevelStageCellList.QuestStageCellControllers[0].OnTap();
        // When the player stays there is no scene to wait for, so a second passes in which a wrong
        // change would show.
        if (goes) Arrive(Screens.QuestTeamSupporterSelect);
        else Run(1);
        Assert.Equal((goes ? "QuestTeamSupporterSelect" : "QuestStageSelect", goes ? 0 : 1), (CurrentScene, Overlay.Popup.CountWindows()));
        // The stage is handed on only when the player really goes.
        Assert.Equal(goes, Memory.Load<QuestStage>(Keys.Quest.QUEST_STAGE).Exists(stage => stage.Id == 12));
    }

    [Fact]
    public void A_story_is_no_past_event_because_one_was_broken_off()
    {
        Quests(Quest(1, "Normal"));
        Stages(story);
        // Plays a flag left behind by a past event. The tap on the story has to remove it, or the
        // story would count as part of that event.
        Memory.Save(Keys.Quest.FROM_PAST_EVENT_QUEST_STAGE_SELECT, true);
        OpenStages(Quest(1, "Normal")).ElementaryLevelStageCellList.QuestStageCellControllers[0].OnTap();
        Arrive(Screens.Story);
        Assert.Equal((false, 11), (Memory.Exists(Keys.Quest.FROM_PAST_EVENT_QUEST_STAGE_SELECT), Memory.Load<QuestStage>(Keys.Story.QUEST_STAGE).Get().Id));
    }
}
