namespace Tessin;

/// <summary>What an enemy does while its health is at or below a threshold: a round of turns, taken up again where it stood.</summary>
[CamelCaseKeys]
public class DirectionalAITrend
{
    /// <summary>Per cent.</summary>
    public int Threshold { get; private set; }
    public List<DirectionalAITurnTrend> TurnTrends { get; private set; }

    int currentTurn = 1;
    int maxTurn = 1;

    public DirectionalAITrend(int threshold, List<DirectionalAITurnTrend> turnTrends)
    {
        (Threshold, TurnTrends) = (threshold, turnTrends);
        foreach (var trend in turnTrends) maxTurn = Math.Max(maxTurn, trend.Turn);
    }

    /// <summary>A turn of the round without an entry of its own takes the first one.</summary>
    public DirectionalAITurnTrend DrawTurnTrend()
    {
        var step = currentTurn % maxTurn;
        var wanted = step == 0 ? maxTurn : step;
        var trend = TurnTrends.Find(candidate => candidate.Turn == wanted) ?? TurnTrends[0];
        currentTurn++;
        return trend;
    }

    public void SkipTurnTrend() => currentTurn++;
}

/// <summary>What an enemy may do at one turn of its round.</summary>
[CamelCaseKeys]
public class DirectionalAITurnTrend(int turn, List<DirectionalAIActionChoice> choices)
{
    public int Turn { get; private set; } = turn;
    public List<DirectionalAIActionChoice> Choices { get; private set; } = choices;

    public DirectionalAIActionChoice DrawChoice() =>
        RandomUtils.Draw(Choices.Map(choice => new Lot<DirectionalAIActionChoice>(choice.Weight, choice))).Value;
}

[CamelCaseKeys]
public class DirectionalAIActionChoice(int weight, MonsterStrategyActions.ActionKind.Type kind, string value, bool isWarning)
{
    public int Weight { get; private set; } = weight;
    public MonsterStrategyActions.ActionKind.Type Kind { get; private set; } = kind;
    public string Value { get; private set; } = value;
    public bool IsWarning { get; private set; } = isWarning;

    /// <summary>From 1.</summary>
    public int SkillNo => int.Parse(Value);
}
