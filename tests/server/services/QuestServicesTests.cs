/*
 * Runs the quest rules and the list of past events against the session that ServiceTest sets up.
 * The first test swaps the quest tables for a small made-up set and asks the permission service
 * what is open and what counts as new. The second calls a fresh service through Do, which waits
 * for its answer.
 */
namespace Tessin.Server.Tests;

public class QuestServicesTests : ServiceTest
{
    static QuestPermissionService Service => Get<QuestPermissionService>();

    /// <summary>Quest 2 opens after quest 1; both have two levels of three stages.</summary>
    [Theory]
    [InlineData("", "1.1.1", "1")]
    [InlineData("1.1.1", "1.1.1 1.1.2", "")]
    [InlineData("1.1.1 1.1.2 1.1.3", "1.1.1 1.1.2 1.1.3 1.2.1 2.1.1 2.1.2 2.1.3", "2")]
    public void Stages_open_one_after_the_other(string cleared, string open, string news)
    {
        // Quest 1 has no precondition (0), while quest 2 waits for it and is fully open. The third
        // row shows the difference: 1.2.1 opens alone, 2.1.1 to 2.1.3 open together, and 2.2.1
        // still stays shut.
        Quest[] quests = [Quest(1, 0, false), Quest(2, 1, true)];
        var stages = (from quest in quests from level in (int[])[1, 2] from no in (int[])[1, 2, 3]
                      select new QuestStage { Id = quest.Id * 100 + level * 10 + no, QuestId = quest.Id, Level = level, Priority = no, PlayableOpenTime = Now }).ToList();
        Get<Quests>().Replace(quests);
        Get<QuestStages>().Replace(stages);
        // Names are five characters long and parted by spaces, so a plain substring search finds
        // just the stages listed.
        Get<UserQuestStageProgresses>().Replace([.. stages.Where(stage => cleared.Contains(Name(stage)))
            .Select(stage => new UserQuestStageProgress { Id = stage.Id, QuestStageId = stage.Id, QuestId = stage.QuestId, Level = stage.Level, Priority = stage.Priority, CompletedCount = 1 })]);
        Assert.Equal(open, string.Join(' ', stages.Where(Service.hasPermission).Select(Name)));
        Assert.Equal(news, string.Join(' ', quests.Where(Service.hasNewRelease).Select(quest => quest.Id)));

        static string Name(QuestStage stage) => $"{stage.QuestId}.{stage.Level}.{stage.Priority}";
        Quest Quest(long id, long before, bool isFullOpen) => new() { Id = id, PreConditionQuestId = before, IsFullOpen = isFullOpen, PlayableOpenTime = Now, PlayableCloseTime = Now };
    }

    [Fact]
    public void Events_that_are_over_are_still_told()
    {
        var past = Do<PastEventQuestsPackAPIFormat>(done => new PastEventQuestService().GetList(done, () => { }));
        Assert.NotEmpty(past.pastEventQuests);
        Assert.All(past.pastEventQuests, entry => Assert.True(entry.IsReadAtLeastOneStory));
        Assert.All(past.questStages, stage => Assert.Contains(past.pastEventQuests, entry => entry.Quest.Id == stage.QuestId));
    }
}
