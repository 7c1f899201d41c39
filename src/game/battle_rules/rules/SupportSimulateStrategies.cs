/*
 * Works out what a support ability would do to a target and describes it as a SimulatedTransition,
 * without changing the target. The sealed Simulate in the base class wraps the result of the
 * narrower overload in a list of one, so a subclass supplies a single transition and the
 * supporters play no part. Health strategies ask the target's own Simulate methods for the
 * resulting health; the others only fill in fields for whoever carries the transition out.
 */
namespace Tessin;

/// <summary>A support ability does exactly one thing to each target.</summary>
public abstract class SupportSimulateStrategy : SkillSimulateStrategy
{
    protected sealed override IReadOnlyList<SimulatedTransition> Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters) =>
        [Simulate(ability, actor, target)];

    protected abstract SimulatedTransition Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target);
}

public class EmptySimulateStrategy : SupportSimulateStrategy
{
    protected override SimulatedTransition Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target) => new(target);
}

public class RecoverHpSimulateStrategy : SupportSimulateStrategy
{
    protected override SimulatedTransition Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target)
    {
        // The test repeats the one in SimulateRecoverHp, so the reported amount is 0 when health
        // can't rise. The amount isn't cut to the missing health: with 900 of 1000 and a power of
        // 3000, recover is 300 while the health ends at 1000.
        var amount = target.HasImmortal || !target.IsAlive ? 0 : Rate.Of(target.Performance.Hp, ability.Power);
        return new(target, target.SimulateRecoverHp(amount)) { recover = amount, hitEffectType = SimulatedTransition.HitEffectType.RecoverHp };
    }
}

public class ReviveSimulateStrategy : SupportSimulateStrategy
{
    protected override SimulatedTransition Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target)
    {
        // A share of full health, as nothing is left to build on. For a living target it is 0 and
        // the health stays as it was, though the transition is still marked as a revival.
        var amount = target.IsAlive ? 0 : Rate.Of(target.Performance.Hp, ability.Power);
        return new(target, target.SimulateRevive(amount)) { recover = amount, isRevive = true, hitEffectType = SimulatedTransition.HitEffectType.Revive };
    }
}

/// <summary>The power of the two releases is a number of turns.</summary>
public class ReleaseBuffsSimulateStrategy : SupportSimulateStrategy
{
    protected override SimulatedTransition Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target) =>
        new(target) { reduceBuffDuration = ability.Power, hitEffectType = SimulatedTransition.HitEffectType.Cancellation };
}

public class ReleaseDebuffsSimulateStrategy : SupportSimulateStrategy
{
    protected override SimulatedTransition Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target) =>
        new(target) { reduceDebuffDuration = ability.Power, hitEffectType = SimulatedTransition.HitEffectType.Cancellation };
}

public class InterruptSimulateStrategy : SupportSimulateStrategy
{
    protected override SimulatedTransition Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target) =>
        new(target) { isInterrupt = true, hitEffectType = SimulatedTransition.HitEffectType.Buff };
}

public class AddBuffSimulateStrategy : SupportSimulateStrategy
{
    protected override SimulatedTransition Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target)
    {
        // An ability without a defined buff can't be simulated and throws.
        var type = ability.Buff is { IsDefined: true } known ? known.Get() : throw new InvalidOperationException("not found buff");
        // A new object for each target, since it counts down its own turns. The flag set below
        // makes the first reduction pass without loss: a duration of 3 cast on oneself with
        // InAction timing is still 3 after it, but 2 when cast on an ally.
        var buff = new BattleBuff(type, ability.Power, ability.Duration)
        {
            SkilReduceDuration = target.Equals(actor) && SkillAbilities.Buffs.TimingIs(type, SkillAbilities.ImpactTimings.Type.InAction),
        };
        return new(target) { buff = buff, hitEffectType = SimulatedTransition.HitEffectType.Buff };
    }
}

public class AddDebuffSimulateStrategy : SupportSimulateStrategy
{
    protected override SimulatedTransition Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target)
    {
        var type = ability.Debuff is { IsDefined: true } known ? known.Get() : throw new InvalidOperationException("not found debuff");
        // Built as in AddBuffSimulateStrategy, with the timing looked up among the debuffs.
        var debuff = new BattleDebuff(type, ability.Power, ability.Duration)
        {
            SkilReduceDuration = target.Equals(actor) && SkillAbilities.Debuffs.TimingIs(type, SkillAbilities.ImpactTimings.Type.InAction),
        };
        return new(target) { debuff = debuff, hitEffectType = SimulatedTransition.HitEffectType.Debuff };
    }
}
