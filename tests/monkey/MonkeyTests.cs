namespace Tessin.Monkey;

public class MonkeyTests
{
    /// <summary>Many more taps: dotnet run --project tests/monkey -- --seed 1-10 --taps 2000</summary>
    [DrawnFact]
    public void Random_players_find_no_fault()
    {
        for (var seed = 1; seed <= 3; seed++) Assert.Empty(Monkey.Play(seed, monkey => monkey.Taps >= 40).Watch.Findings.Keys);
    }

    /// <summary>Many more deaths: dotnet run --project tests/monkey -- --seed 1-10 --kills 10</summary>
    [DrawnFact]
    public void Sudden_deaths_of_the_game_cost_the_player_nothing()
    {
        using var kills = new Kills(seed: 1, count: 2);
        Assert.Empty(kills.Findings);
    }
}
