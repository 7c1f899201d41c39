/*
 * Carries simulated results over to members and queue through one strategy per ability type. Each
 * result goes through two calls, ApplyHpChanged and ApplyNotHpChanged, which split its transitions
 * by IsHpChanged, so that together they take each hit once. The split rests on figures stored in
 * the transition, so what the first call does to a member can't move a transition to the other
 * side. Members are changed through their own methods and properties; only the interrupt and
 * revive strategies touch the queue.
 */
namespace Tessin;

/// <summary>
/// Writes what the simulation found into the battle. Health changes at once, ability by ability, so that the
/// next ability of a skill sees it; all else follows once the whole skill has been worked out.
/// </summary>
public class SkillApplyer
{
    /// <summary>
    /// The strategies have no fields, so one instance per ability type can serve all actors and
    /// targets.
    /// </summary>
    readonly Dictionary<SkillAbilities.Abilities.Type, SkillApplyStrategy> strategyMap = [];

    public void ApplyHpChanged(CTBQueue queue, BattleMember actor, SimulatedAbilityTransition result) =>
        Strategy(result.ability).Apply(queue, actor, result, hpChanged: true);

    public void ApplyNotHpChanged(CTBQueue queue, BattleMember actor, SimulatedAbilityTransition result) =>
        Strategy(result.ability).Apply(queue, actor, result, hpChanged: false);

    SkillApplyStrategy Strategy(SkillAbilities.Abilities.Type ability)
    {
        if (!strategyMap.TryGetValue(ability, out var strategy)) strategyMap[ability] = strategy = CreateStrategy(ability);
        return strategy;
    }

    /// <summary>
    /// Arms are tried from top to bottom, so a type named above the IsBuff and IsDebuff tests never
    /// reaches them. A type that fits no arm throws at its first use.
    /// </summary>
    static SkillApplyStrategy CreateStrategy(SkillAbilities.Abilities.Type ability) => ability switch
    {
        SkillAbilities.Abilities.Type.MemorialBurst => new DamageApplyStrategy(),
        _ when SkillAbilities.IsAttackable(ability) => new DamageApplyStrategy(),
        SkillAbilities.Abilities.Type.Guard => new GuardApplyStrategy(),
        SkillAbilities.Abilities.Type.RecoverHp => new RecoverHpApplyStrategy(),
        SkillAbilities.Abilities.Type.ReleaseBuffs => new ReleaseBuffsApplyStrategy(),
        SkillAbilities.Abilities.Type.ReleaseDebuffs => new ReleaseDebuffsApplyStrategy(),
        SkillAbilities.Abilities.Type.Interrupt => new InterruptApplyStrategy(),
        SkillAbilities.Abilities.Type.Revive => new ReviveApplyStrategy(),
        _ when SkillAbilities.IsBuff(ability) => new AddBuffApplyStrategy(),
        _ when SkillAbilities.IsDebuff(ability) => new AddDebuffApplyStrategy(),
        _ => throw new InvalidOperationException($"unsupported strategy. ability: {ability}"),
    };
}

public abstract class SkillApplyStrategy
{
    /// <summary>Takes the transitions that change health, or those that don't.</summary>
    public void Apply(CTBQueue queue, BattleMember actor, SimulatedAbilityTransition result, bool hpChanged)
    {
        // Misses and resists are passed over in both calls, whatever else their transition holds.
        foreach (var (target, transitions) in result.targetTransitions)
            foreach (var transition in transitions)
                if (transition.hitType == SimulatedTransition.HitType.Hit && transition.IsHpChanged == hpChanged)
                    ApplyTargetTransition(queue, target.Member, transition);
        // Comes after the targets, so an actor that is also a target gets its own hit first. The
        // feedback's hitType is not asked.
        if (result.feedbackTransition is { } feedback && feedback.IsHpChanged == hpChanged) ApplyFeedbackTransition(actor, feedback);
    }

    protected abstract void ApplyTargetTransition(CTBQueue queue, BattleMember target, SimulatedTransition transition);
    /// <summary>
    /// Feedback is ignored unless a strategy overrides this, as DamageApplyStrategy does.
    /// </summary>
    protected virtual void ApplyFeedbackTransition(BattleMember actor, SimulatedTransition transition) { }

    protected static void ApplyDamage(BattleMember member, SimulatedTransition transition)
    {
        if (transition.damage is { } damage) member.ReduceHp(damage);
    }

    protected static void ApplyRecoverHp(BattleMember member, SimulatedTransition transition)
    {
        if (transition.recover is { } amount) member.RecoverHp(amount);
    }
}

public class DamageApplyStrategy : SkillApplyStrategy
{
    protected override void ApplyTargetTransition(CTBQueue queue, BattleMember target, SimulatedTransition transition)
    {
        ApplyDamage(target, transition);
        // Runs for hits that left health unchanged as well; those get here through
        // ApplyNotHpChanged. Debuffs are removed by type, not by instance.
        foreach (var debuff in transition.clearDebuffs) target.RemoveDebuff(debuff.Type);
    }

    /// <summary>
    /// Feedback may cost the user health or give some back; an amount that is null is skipped.
    /// </summary>
    protected override void ApplyFeedbackTransition(BattleMember actor, SimulatedTransition transition)
    {
        ApplyDamage(actor, transition);
        ApplyRecoverHp(actor, transition);
    }
}

/// <summary>Nobody whom an earlier part of the skill has felled stands on guard.</summary>
public class GuardApplyStrategy : SkillApplyStrategy
{
    protected override void ApplyTargetTransition(CTBQueue queue, BattleMember target, SimulatedTransition transition) => target.IsGuard = target.IsAlive;
}

public class RecoverHpApplyStrategy : SkillApplyStrategy
{
    protected override void ApplyTargetTransition(CTBQueue queue, BattleMember target, SimulatedTransition transition) => ApplyRecoverHp(target, transition);
}

public class ReleaseBuffsApplyStrategy : SkillApplyStrategy
{
    protected override void ApplyTargetTransition(CTBQueue queue, BattleMember target, SimulatedTransition transition) =>
        target.ReduceBuffDuration(transition.reduceBuffDuration);
}

public class ReleaseDebuffsApplyStrategy : SkillApplyStrategy
{
    protected override void ApplyTargetTransition(CTBQueue queue, BattleMember target, SimulatedTransition transition) =>
        target.ReduceDebuffDuration(transition.reduceDebuffDuration);
}

public class InterruptApplyStrategy : SkillApplyStrategy
{
    protected override void ApplyTargetTransition(CTBQueue queue, BattleMember target, SimulatedTransition transition)
    {
        // The queue sets the count to 0 and notes the current turn, and higher turns sort first:
        // someone called in at turn 7 goes before someone waiting since turn 5. A member without
        // an entry is not added.
        if (transition.isInterrupt) queue.MarkInterrupt(target);
    }
}

/// <summary>Whoever comes back to life waits a full turn. Felled and raised by one and the same skill, it still has its old entry.</summary>
public class ReviveApplyStrategy : SkillApplyStrategy
{
    protected override void ApplyTargetTransition(CTBQueue queue, BattleMember target, SimulatedTransition transition)
    {
        // The pattern is tested first, so Revive is called only with an amount at hand. When it
        // returns false, the queue stays as it is.
        if (transition is not { isRevive: true, recover: { } amount } || !target.Revive(amount)) return;
        // Must come before AddEntry, or a member felled in this same turn would stand in the queue
        // twice. Older entries of the fallen are already gone, as the queue drops them when time
        // moves on.
        queue.RemoveEntry(target);
        // With a battle-wide lowest speed of 50 and a target speed of 100, the new count is 500.
        queue.AddEntry(target, 1.0f);
    }
}

public class AddBuffApplyStrategy : SkillApplyStrategy
{
    protected override void ApplyTargetTransition(CTBQueue queue, BattleMember target, SimulatedTransition transition)
    {
        if (transition.buff is { } buff) target.AddBuff(buff);
    }
}

public class AddDebuffApplyStrategy : SkillApplyStrategy
{
    protected override void ApplyTargetTransition(CTBQueue queue, BattleMember target, SimulatedTransition transition)
    {
        if (transition.debuff is { } debuff) target.AddDebuff(debuff);
    }
}
