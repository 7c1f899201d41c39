/*
 * Tests the rules about quests, mostly by filling tables with a few rows and asking at chosen
 * moments: when quests and their shops are open, which stages and levels count as completed, and
 * which rank or shop level is reached. The small factories Quest and Progress derive several
 * columns from one number, so the expected ids can be followed by hand. The cases sit right at the
 * limits, where an off-by-one would show.
 */
namespace Tessin.Tests;

public class QuestTests : RowTest
{
    /// <summary>
    /// A higher id gives a lower display order: 3 gets 7 and 1 gets 9, so the expected order is 3,
    /// 2, 1 and can't come from the ids by accident.
    /// </summary>
    static Quest Quest(long id, string? banner = null) => new()
    {
        Id = id, Category = "Event", DisplayOrder = 10 - (int)id, BannerAliasId = banner, PlayableOpenTime = Day, PlayableCloseTime = Day.AddHours(2),
    };

    /// <summary>
    /// The quest lasts two hours, or 7200 seconds. Second 0 belongs to it, second 7200 no longer
    /// does.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(7199, true)]
    [InlineData(7200, false)]
    public void A_quest_is_open_from_its_first_moment_up_to_its_end(int seconds, bool open)
    {
        var quests = new Quests();
        Fill(quests, Quest(1, "a"), Quest(2, "b"), Quest(3));
        var now = Day.AddSeconds(seconds);

        Assert.Equal(open, Quest(1).IsOpen(now));
        Assert.Equal(open ? [3, 2, 1] : [], quests.FindByCategory("Event", now).Map(quest => quest.Id));
        // Quest 3 has no banner and is missing here even while it is open.
        Assert.Equal(open ? [2, 1] : [], quests.FindOpenedBannerQuests(now).Map(quest => quest.Id));
    }

    [Fact]
    public void Some_quests_are_for_certain_days()
    {
        var weekend = new Quest { PlayableDaysOfWeek = "Sat, Sun" };
        // Day is a Sunday, so the seven days run from Sunday to Saturday and the matches come in
        // that order, not in the order of the text.
        Assert.Equal([DayOfWeek.Sunday, DayOfWeek.Saturday], Enumerable.Range(0, 7).Select(day => Day.AddDays(day)).Where(weekend.IsInDaysOfWeek).Select(day => day.DayOfWeek));
        Assert.True(new Quest().IsInDaysOfWeek(Day));
    }

    /// <summary>
    /// The priority serves as row id and stage id too, so stage 3 is the last of its level.
    /// </summary>
    static UserQuestStageProgress Progress(int priority, int completed, string? rank = null) => new()
    {
        Id = priority, QuestId = 1, Level = 1, Priority = priority, QuestStageId = priority, StartedCount = 1, CompletedCount = completed, HighestCompleteRank = rank,
    };

    [Fact]
    public void A_level_is_completed_with_its_last_stage()
    {
        Fill(new QuestStages(), [.. Enumerable.Range(1, 3).Select(priority => new QuestStage { Id = priority, QuestId = 1, Level = 1, Priority = priority, PlayableOpenTime = Day })]);
        var progresses = new UserQuestStageProgresses();
        Fill(progresses, Progress(1, 1), Progress(2, 2), Progress(3, 0));
        // Stage 3 was started but never completed, so it counts neither for the highest priority
        // nor for the number of stages.
        Assert.Equal((false, 2, 2), (progresses.isLevelCompleted(1, 1), progresses.CountMaxPriority(1, 1), progresses.CountByQuestId(1)));
        // First cleared means completed exactly once: stage 2, completed twice, no longer
        // qualifies.
        Assert.Equal((true, false, false), (progresses.IsFirstCleared(1), progresses.IsFirstCleared(2), progresses.IsCleared(3)));
        Assert.Equal((0, true, false), (progresses.CountMaxPriority(1, 2), progresses.IsNotProgressByQuestId(2), progresses.isLevelCompleted(1, 2)));

        // Fill makes the table anew, so only the row of stage 3 is left. The level still counts as
        // completed, which shows that its last stage alone decides.
        Fill(progresses, Progress(3, 1));
        Assert.True(progresses.isLevelCompleted(1, 1));
    }

    [Theory]
    [InlineData("S", QuestStages.CompleteRank.Type.A, true)]
    [InlineData("S", QuestStages.CompleteRank.Type.S, true)]
    [InlineData("S", QuestStages.CompleteRank.Type.SS, false)]
    [InlineData(null, QuestStages.CompleteRank.Type.F, false)] // started and lost
    public void A_rank_is_reached_by_it_or_a_better_one(string? best, QuestStages.CompleteRank.Type rank, bool reached)
    {
        // Without a best rank the stage is stored as started but not completed, and then even the
        // rank F isn't reached.
        var progresses = new UserQuestStageProgresses();
        Fill(progresses, Progress(1, best is null ? 0 : 1, best));
        Assert.Equal(reached, progresses.IsClearCompleteRank(1, rank));
        Assert.False(progresses.IsClearCompleteRank(2, rank));
    }

    [Fact]
    public void A_stage_names_elements_and_level()
    {
        // The names are split at commas, spaces and case don't matter, and the repeated Fire is
        // kept.
        var stage = new QuestStage { EnemyElements = "Fire, dark,Fire", RecommendElement = "Water", Level = 2 };
        Assert.Equal([Elements.Type.Fire, Elements.Type.Dark, Elements.Type.Fire], stage.EnemyElementTypes);
        Assert.Equal((Elements.Type.Water, Quests.Level.Type.Advanced), (stage.RecommendElementType.Get(), stage.LevelType));

        stage = new() { EnemyElements = "", Level = 3 };
        Assert.Empty(stage.EnemyElementTypes);
        Assert.False(stage.RecommendElementType.IsDefined);
        // An unknown level does no harm until it is asked for.
        Assert.Equal("unsupported level: 3", Assert.Throws<InvalidOperationException>(() => stage.LevelType).Message);
    }

    /// <summary>Open for four hours, its quest for two.</summary>
    [Theory]
    [InlineData(1, new long[] { 1, 2 }, new long[0])]
    [InlineData(3, new long[] { 1, 2 }, new long[] { 1, 2 })]
    [InlineData(4, new long[0], new long[0])]
    public void A_shop_outlives_its_quest(int hours, long[] open, long[] questOver)
    {
        ExchangeShop Shop(long id, Quest? quest) => new() { Id = id, Quest = quest, OpenTime = Day, CloseTime = Day.AddHours(4) };
        var shops = new ExchangeShops();
        shops.Save([Shop(3, null), Shop(1, Quest(9)), Shop(2, Quest(9))]);
        Engine.Loop.End();

        var now = Day.AddHours(hours);
        // Both shops belong to quest 9 and one answer is enough: the first, or none once the shops
        // have closed.
        Assert.Equal(open.Take(1), shops.FindOpendByQuestId(9, now).Map(shop => new[] { shop.Id }).GetOrElse([]));
        // After one hour the quest still runs, so its shops are left out; after three it is over
        // while they stay open. Shop 3 has no quest and never appears.
        Assert.Equal(questOver, shops.FindOpendExcludeOpenedQuest(now).Map(shop => shop.Id));
    }

    [Fact]
    public void The_shops_level_follows_from_the_players_rank()
    {
        var levels = new ShopLevels();
        Fill(levels, new() { Id = 1, Level = 1, UserRank = 1 }, new() { Id = 2, Level = 2, UserRank = 10 }, new() { Id = 3, Level = 3, UserRank = 20 });
        // The level is the one with the highest rank not above the player's: 15 lies between 10
        // and 20 and gives level 2, with 3 to follow. Rank 0 lies below the first row and is an
        // error.
        Assert.Equal((2, 3), (levels.FindByUserRank(15).Level, levels.FindNextByUserRank(15).Get().Level));
        Assert.Equal((3, false), (levels.FindByUserRank(20).Level, levels.FindNextByUserRank(20).IsDefined));
        Assert.Throws<InvalidOperationException>(() => levels.FindByUserRank(0));
    }
}
