namespace Tessin;

/// <summary>An enemy of a stage as the server describes it.</summary>
[CamelCaseKeys]
public class FixedMonster
{
    public long Id { get; set; }
    public long MonsterId { get; set; }
    public string Name { get; set; } = "";
    public string Element { get; set; } = "";
    public int Level { get; set; }
    public int DefaultHp { get; set; }
    public int DefaultAtk { get; set; }
    public int DefaultDef { get; set; }
    public int DefaultSpd { get; set; }
    public int DefaultLuk { get; set; }
    public List<FixedSkill> FixedSkills { get; set; } = [];
    public string? Tolerances { get; set; }
    public long ModelId { get; set; }
    public long MaterialId { get; set; }
    public string ModelSize { get; set; } = "";
    public DropItem? DropItem { get; set; }
    public string TargetAIPattern { get; set; } = "";
    public List<MonsterStrategyAction> StrategyActions { get; set; } = [];

    /// <summary>Saved with the monster once it is built.</summary>
    Performance? _performance;

    public Elements.Type ElementType => Elements.GetType(Element);
    public CharacterModelLoadProfiles.Size.Type ModelSizeType => Enum<CharacterModelLoadProfiles.Size.Type>.Parse(ModelSize);
    public TargetAI.Pattern TargetAIPatternType => TargetAI.GetPattern(TargetAIPattern);
    public Option<DropItem> DropItemOption => Option.Of(DropItem);

    public Performance Performance =>
        _performance ??= new(DefaultHp, DefaultAtk, DefaultDef, DefaultSpd, DefaultLuk, GetTolerances());

    public List<Tolerance> GetTolerances() => Tolerance.ParseAll(Tolerances);

    /// <summary>Its habits by health, then by turn, with the choices of each turn.</summary>
    public DirectionalAI GetDirectionalAI()
    {
        return new([.. StrategyActions.GroupBy(row => row.Threshold).Select(Trend)], TargetAIPatternType);

        static DirectionalAITrend Trend(IGrouping<int, MonsterStrategyAction> rows) => new(rows.Key, [.. rows.GroupBy(row => row.Turn).Select(Turn)]);

        static DirectionalAITurnTrend Turn(IGrouping<int, MonsterStrategyAction> rows) => new(rows.Key, [.. rows.Select(Choice)]);

        static DirectionalAIActionChoice Choice(MonsterStrategyAction row) => new(row.Weight, row.ActionKindType, row.Value, row.IsWarning);
    }
}

/// <summary>One wave of a stage's enemies.</summary>
[CamelCaseKeys]
public class FixedQuestStageWave
{
    public int WaveNo { get; set; }
    /// <summary>The boss's position among the monsters, from 1; 0 for none.</summary>
    public int BossNo { get; set; }
    public string? BossBgmKey { get; set; }
    public string Formation { get; set; } = "";
    public List<FixedMonster> Monsters { get; set; } = [];
}

/// <summary>A row of an enemy's table of habits: below which health, at which turn of its round, it does what.</summary>
[CamelCaseKeys]
public class MonsterStrategyAction
{
    public int Threshold { get; set; }
    public int Turn { get; set; }
    public int Weight { get; set; }
    public string ActionKind { get; set; } = "";
    public string Value { get; set; } = "";
    public bool IsWarning { get; set; }

    public MonsterStrategyActions.ActionKind.Type ActionKindType => MonsterStrategyActions.ActionKind.GetType(ActionKind);
}

public static class MonsterStrategyActions
{
    public static class ActionKind
    {
        public enum Type { Skill, Defense }

        public static Type GetType(string text) => Enum<Type>.Parse(text, true);
    }
}

/// <summary>What an enemy leaves behind.</summary>
[CamelCaseKeys]
public class DropItem
{
    public string Kind { get; set; } = "";
    public long Id { get; set; }
    public long Count { get; set; }

    public Rewards.Kind.Type KindType => Rewards.Kind.GetType(Kind);
}
