namespace Tessin.Monkey;

public class MonkeyTests
{
    /// <summary>Where haste and lost answers do the most harm.</summary>
    const string tender = "friendship|Mission|in Profile|Pages|shift|season|evolve|battle is won";

    /// <summary>Many more taps, anywhere: dotnet run --project tests/monkey -- --seed 1-10 --taps 2000</summary>
    [DrawnFact]
    public void A_random_player_in_a_hurry_finds_no_fault() => Assert.Empty(Monkey.Play(seed: 1, monkey => monkey.Rounds == 1, tender).Watch.Findings.Keys);

    /// <summary>Many more deaths: dotnet run --project tests/monkey -- --seed 1-10 --kills 10</summary>
    [DrawnFact]
    public void Sudden_deaths_of_the_game_cost_the_player_nothing()
    {
        using var kills = new Kills(seed: 1, count: 2);
        Assert.Empty(kills.Findings);
    }
}
