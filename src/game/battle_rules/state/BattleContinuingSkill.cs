namespace Tessin;

/// <summary>An effect that stays with its holder for some of the holder's turns.</summary>
[CamelCaseKeys]
public abstract class BattleContinuingSkill(int power, int duration)
{
    /// <summary>Out of 10000; without meaning for effects that only mark a state.</summary>
    public int Power { get; protected set; } = power;
    public int CurrentDuration { get; protected set; } = duration;

    protected bool skipReduceDuration;

    /// <summary>Cast on oneself, an effect would lose a turn at the end of the very action that cast it.</summary>
    public bool SkilReduceDuration
    {
        get => skipReduceDuration;
        set => skipReduceDuration = value;
    }

    public bool IsEffective => CurrentDuration > 0;

    public abstract bool TimingIn(params ReadOnlySpan<SkillAbilities.ImpactTimings.Type> timings);

    public int Apply(int value) => Rate.Of(value, Power);
    public long Apply(long value) => value * Power / 10000;

    public void ReduceDuration()
    {
        if (skipReduceDuration) skipReduceDuration = false;
        else CurrentDuration = Math.Max(0, CurrentDuration - 1);
    }

    public void ReduceDuration(int count)
    {
        if (skipReduceDuration) count--;
        skipReduceDuration = false;
        CurrentDuration = Math.Max(0, CurrentDuration - Math.Max(0, count));
    }
}

public class BattleBuff(SkillAbilities.Buffs.Type type, int power, int duration) : BattleContinuingSkill(power, duration)
{
    public SkillAbilities.Buffs.Type Type { get; private set; } = type;

    public override bool TimingIn(params ReadOnlySpan<SkillAbilities.ImpactTimings.Type> timings) =>
        SkillAbilities.Buffs.TimingIn(Type, timings);
}

public class BattleDebuff(SkillAbilities.Debuffs.Type type, int power, int duration) : BattleContinuingSkill(power, duration)
{
    public SkillAbilities.Debuffs.Type Type { get; private set; } = type;

    public override bool TimingIn(params ReadOnlySpan<SkillAbilities.ImpactTimings.Type> timings) =>
        SkillAbilities.Debuffs.TimingIn(Type, timings);
}
