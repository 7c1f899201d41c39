namespace Tessin.World.Tests;

// Battles share one source of chance.
[Collection("battles")]
public class BalanceTests
{
    readonly Trials trials = new();

    /// <summary>The first quest is for players who have just opened their shop, and let it play by itself.</summary>
    [Theory]
    [InlineData(1002)]
    [InlineData(1003)]
    [InlineData(1005)]
    public void A_new_player_wins_the_first_quest_by_auto_mode(long stage)
    {
        var results = Enumerable.Range(0, 50).Select(seed => trials.Play(stage, Trials.FirstTeam, 1, seed)).ToList();
        Assert.All(results, r => Assert.True(r.Won));
        Assert.InRange(results.Average(r => r.Turns), 4, 40);
    }

    /// <summary>Enemies that heal each other must not outlast one who fights alone.</summary>
    [Fact]
    public void A_lone_fighter_comes_to_an_end_with_healers() =>
        Assert.All(Enumerable.Range(0, 40), seed => Assert.InRange(trials.Play(301002, [601], 33, seed).Turns, 1, 399));

    /// <summary>A level or two must make itself felt, and the last stages must be worth the way there.</summary>
    [Fact]
    public void Later_chapters_ask_for_stronger_teams()
    {
        int[] needed = [.. new long[] { 1005, 2005, 3005 }.Select(stage => trials.LevelFor(stage, Trials.FirstTeam))];
        Assert.Equal(needed.Order(), needed);
        Assert.InRange(needed[^1], 8, 30);
        Assert.InRange(trials.LevelFor(3103, [103, 403, 1203, 603], isGrown: true), 25, 60);
    }
}
