/*
 * Works out what attacking abilities do to their targets and, for some, to their user, and
 * describes it in transitions. For each target, Simulate lets SimulateAttack find the damage,
 * mostly through CalcDamage, and Hit turns it into a transition; a sleeping target gets a second
 * one that wakes it. The subclasses replace single steps: the defence that counts, the feedback to
 * the user, or the way the damage is found. Criticals and the spread of damage are drawn at
 * random, so equal input can give different results.
 */
namespace Tessin;

/// <summary>The damage formula, and what all attacks share: targets that nullify damage, and sleepers that wake.</summary>
public abstract class AttackableSimulateStrategyBase : SkillSimulateStrategy
{
    const float AtkPowerCorrectValue = 0.5f;
    const float DefPowerCorrectValue = 0.333f;

    protected override IReadOnlyList<SimulatedTransition> Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters)
    {
        // A target that nullifies damage skips SimulateAttack altogether, so neither the random
        // draws nor the minimum damage of 1 apply. This holds for the joint burst as well, which
        // only replaces SimulateAttack.
        var hit = target.HasInvalidDamage
            ? new(target) { damage = 0, isGuard = true, hitEffectType = SimulatedTransition.HitEffectType.Guard }
            : SimulateAttack(ability, actor, target, supporters);
        // Even a nullified hit wakes the sleeper. The second transition begins and ends at the
        // health the hit left, so it carries nothing but the end of the sleep.
        if (target.Find(SkillAbilities.Debuffs.Type.Sleep) is not { } sleep) return [hit];
        return
        [
            hit,
            new(target, hit.afterLifePoint) { beforeLifePoint = hit.afterLifePoint, clearDebuffs = [sleep] },
        ];
    }

    /// <summary>
    /// Luck is turned into a chance out of 10000: a luck of 333 gives 3333, about one hit in three.
    /// </summary>
    protected virtual SimulatedTransition SimulateAttack(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters)
    {
        // With a luck of 999 every hit is critical.
        var isCritical = RandomUtils.IsWin((int)(actor.Performance.Luk / 999.0f * 10000.0f));
        var relative = Elements.GetRelative(actor.ElementType, target.ElementType);
        return Hit(target, CalcDamage(ability.Power, actor, target, isCritical, relative), isCritical, relative);
    }

    protected SimulatedTransition Hit(BattleMember target, int damage, bool isCritical, Elements.Relative relative)
    {
        var transition = new SimulatedTransition(target, target.SimulateReduceHp(damage))
        {
            damage = damage,
            isCritical = isCritical,
            isGuard = target.IsGuard,
            elementsRelative = relative,
        };
        // The effect is chosen from the guard, critical and element values set just above, so it
        // must come after them. PostSimulateAttack comes last, so that an override sees the
        // finished transition.
        transition.hitEffectType = GetAttackEffectType(transition);
        PostSimulateAttack(transition);
        return transition;
    }

    protected virtual void PostSimulateAttack(SimulatedTransition transition) { }
    protected virtual int GetAttackPower(BattleMember actor) => actor.CurrentAtk;
    protected virtual int GetDefensePower(BattleMember target) => target.CurrentDef;

    /// <summary>
    /// A guard outranks everything else: a critical hit with the better element still shows as
    /// guarded.
    /// </summary>
    protected virtual SimulatedTransition.HitEffectType GetAttackEffectType(SimulatedTransition transition) =>
        transition.isGuard ? SimulatedTransition.HitEffectType.Guard : GetNotGuardAttackEffectType(transition);

    /// <summary>
    /// A disadvantage has no effect of its own and looks like an even hit.
    /// </summary>
    protected virtual SimulatedTransition.HitEffectType GetNotGuardAttackEffectType(SimulatedTransition transition) =>
        (transition.elementsRelative, transition.isCritical) switch
        {
            (Elements.Relative.Advantage, true) => SimulatedTransition.HitEffectType.CriticalAttackAdvantage,
            (Elements.Relative.Advantage, false) => SimulatedTransition.HitEffectType.AttackAdvantage,
            (_, true) => SimulatedTransition.HitEffectType.CriticalAttackEven,
            (_, false) => SimulatedTransition.HitEffectType.AttackEven,
        };

    /// <summary>Each step in the precision given here; another would move results by one.</summary>
    protected int CalcDamage(int skillPower, BattleMember attacker, BattleMember target, bool isCritical, Elements.Relative relative)
    {
        // Shares out of 10000 that are added, not multiplied. A critical hit (12000) with the
        // better element (5000) on a sleeper (2000) makes 19000, so 1.9 times the power, where
        // multiplying would give 2.16.
        var correction = (isCritical ? 12000 : 10000) + ElementCorrection(relative) + ElementEffects(attacker, target);
        if (target.HasBadStateSleep) correction += 2000;

        // Fractions are cut off at each step. Skill power 10000 with an attack of 1000 gives 500,
        // a defence of 600 takes off 199, and 301 remain.
        var attack = (int)(skillPower * (GetAttackPower(attacker) * AtkPowerCorrectValue) / 10000.0f);
        var defense = (int)(GetDefensePower(target) * DefPowerCorrectValue);
        var power = attack - defense;
        // Shifts the power by up to about a tenth either way: for 301 a draw from 0 up to 60, less
        // 30. Below 5 both divisions give 0 and nothing is spread.
        var spread = power > 0 ? RandomUtils.Range(0, power / 5) - power / 10 : 0;
        var damage = Rate.Of((long)power + spread, correction);
        if (target.IsGuard) damage = (int)(damage * 0.5);
        // A hit does at least 1, also where the defence outweighs the attack or guarding halves a
        // damage of 1 to 0.
        return Math.Max(damage, 1);
    }

    static int ElementCorrection(Elements.Relative relative) => relative switch
    {
        Elements.Relative.Advantage => 5000,
        Elements.Relative.Disadvantage => -5000,
        Elements.Relative.Even => 0,
        _ => throw new InvalidOperationException($"unsupported elements relative. : {relative}"),
    };

    /// <summary>
    /// What both sides' buffs and debuffs of the attacker's element add. Apart from the attacker's own buff,
    /// all of it is carried by the target, "damage down" debuffs included.
    /// </summary>
    static int ElementEffects(BattleMember attacker, BattleMember target)
    {
        // None has no kinds of its own, and the sum below would point it at a wrong one.
        if (attacker.ElementType == Elements.Type.None) return 0;
        var element = (int)attacker.ElementType;   // the element kinds stand in the order of the elements
        // The offset is used on four runs of kinds, up and down among both buffs and debuffs. Each
        // must keep the elements' order, or another element's effect is read without an error.
        return attacker.PowerOf(SkillAbilities.Buffs.Type.FireDamageUp + element)
            - target.PowerOf(SkillAbilities.Debuffs.Type.FireDamageDown + element)
            - target.PowerOf(SkillAbilities.Buffs.Type.FireDamageDown + element)
            + target.PowerOf(SkillAbilities.Debuffs.Type.FireDamageUp + element);
    }

    /// <summary>Also counts what went beyond the targets' health.</summary>
    protected static long TotalDamage(SimulatedAbilityTransition result)
    {
        // Summed in 64 bits over all targets. Transitions without damage, such as a waking, count
        // as 0.
        var total = 0L;
        foreach (var set in result.targetTransitions)
            foreach (var transition in set.transitions) total += transition.damage ?? 0;
        return total;
    }
}

/// <summary>
/// Takes the shared steps as they stand, and leaves misses and resistance to SkillSimulateStrategy.
/// </summary>
public class AttackSimulateStrategy : AttackableSimulateStrategyBase;

/// <summary>Ignores the defence; where it misses or is resisted, it still lands against the full defence.</summary>
public class APAttackSimulateStrategy : AttackableSimulateStrategyBase
{
    /// <summary>
    /// Carries the kind of hit down to GetDefensePower, which isn't told otherwise. Both ways in
    /// set it before calculating, so nothing is left over from the previous target, but one
    /// instance can't work on two targets at the same time.
    /// </summary>
    bool isResistMode;

    protected override IReadOnlyList<SimulatedTransition> Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters)
    {
        isResistMode = false;
        return base.Simulate(ability, actor, target, supporters);
    }

    protected override IReadOnlyList<SimulatedTransition> SimulateRegist(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters)
    {
        isResistMode = true;
        // Must be the base's Simulate: the one in this class would reset the mode and the defence
        // would be ignored again.
        var transitions = base.Simulate(ability, actor, target, supporters);
        // The first transition is the hit itself, a waking comes after it. The mark is set when
        // damage and effect are already settled, so it neither halves the one nor changes the
        // other.
        transitions[0].isGuard = true;
        return transitions;
    }

    protected override IReadOnlyList<SimulatedTransition> SimulateMiss(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters) =>
        SimulateRegist(ability, actor, target, supporters);

    protected override int GetDefensePower(BattleMember target) => isResistMode ? base.GetDefensePower(target) : 0;

    /// <summary>
    /// Looks like a critical hit whatever was drawn, and whatever the elements. A guarding target
    /// still shows the guard, which is checked earlier.
    /// </summary>
    protected override SimulatedTransition.HitEffectType GetNotGuardAttackEffectType(SimulatedTransition transition) =>
        SimulatedTransition.HitEffectType.CriticalAttackEven;
}

/// <summary>Gives its user back a part of the damage.</summary>
public class AbsorptionAttackSimulateStrategy : AttackableSimulateStrategyBase
{
    const int AbsorptionPer = 2500;

    protected override SimulatedTransition SimulateFeedBack(SimulatedAbilityTransition result, FixedSkillAbility ability, BattleMember actor)
    {
        // A quarter of the damage to all targets together: 1000 give back 250. An immortal user
        // gets 0, yet the transition is still made.
        var amount = actor.HasImmortal ? 0 : Rate.Of(TotalDamage(result), AbsorptionPer);
        return new(actor, actor.SimulateRecoverHp(amount))
        {
            recover = amount,
            hitEffectType = SimulatedTransition.HitEffectType.Absorption,
        };
    }
}

/// <summary>Hurts its user with a part of the damage.</summary>
public class SelfDamageAttackSimulateStrategy : AttackableSimulateStrategyBase
{
    const int DamagePer = 2500;

    protected override SimulatedTransition SimulateFeedBack(SimulatedAbilityTransition result, FixedSkillAbility ability, BattleMember actor)
    {
        // A quarter of the sum, cut off and without a minimum: 1000 cost the user 250, 3 cost
        // nothing.
        var amount = Rate.Of(TotalDamage(result), DamagePer);
        return new(actor, actor.SimulateReduceHp(amount))
        {
            damage = amount,
            hitEffectType = SimulatedTransition.HitEffectType.AttackEven,
        };
    }
}

/// <summary>The joint attack of all who still stand.</summary>
public class MemorialBurstAttackSimulateStrategy(int? overrideDamage) : AttackableSimulateStrategyBase
{
    const int burstPower = 13500;

    /// <summary>
    /// The joint hit is never critical and shows as even, since each member's element has already
    /// counted in its own share. A given damage, 0 included, replaces the formula and its random
    /// draws.
    /// </summary>
    protected override SimulatedTransition SimulateAttack(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters) =>
        Hit(target, overrideDamage ?? JointDamage(ability, actor, target, supporters), false, Elements.Relative.Even);

    int JointDamage(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters)
    {
        // The actor is counted here, so the supporters must not contain it. The ability's power
        // then scales the sum: shares of 400, 300 and 300 at a power of 15000 make 1500.
        var total = ShareOf(actor, target);
        foreach (var supporter in supporters) total += ShareOf(supporter, target);
        BattleLog.Line?.Invoke($"memorial burst total damage: {total}");
        var damage = Rate.Of(total, ability.Power);
        BattleLog.Line?.Invoke($"memorial burst final damage: {damage}");
        return damage;
    }

    /// <summary>
    /// Each share runs through the whole formula with burstPower as the skill's power. Defence,
    /// spread and guard thus apply once for each contributor, and everyone adds at least 1.
    /// </summary>
    long ShareOf(BattleMember contributor, BattleMember target)
    {
        var damage = CalcDamage(burstPower, contributor, target, false, Elements.GetRelative(contributor.ElementType, target.ElementType));
        BattleLog.Line?.Invoke($"memorial burst damage: {damage}");
        return damage;
    }
}
