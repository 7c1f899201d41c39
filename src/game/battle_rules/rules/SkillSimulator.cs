/*
 * Computes the outcome of one ability as a SimulatedAbilityTransition for SkillApplyer to carry
 * out. SkillSimulator picks a strategy by ability type and keeps it for later calls. The
 * strategy's public Simulate is the common frame: it draws hit, miss or resist for each target,
 * lets the matching method build the transitions, and finally asks for feedback to the user.
 * Chance is drawn in here, so a second simulation may turn out differently; apply and show the
 * same result.
 */
namespace Tessin;

/// <summary>Works out what an ability would do, without doing it.</summary>
public class SkillSimulator
{
    readonly Dictionary<SkillAbilities.Abilities.Type, SkillSimulateStrategy> strategyMap = [];
    /// <summary>
    /// Read once, when the MemorialBurst strategy is created. That strategy is then kept in the
    /// map, so a value set later doesn't reach it. Null means no override was set.
    /// </summary>
    int? overrideMemorialBurstDamage;

    public SimulatedAbilityTransition Simulate(FixedSkillAbility ability, IBattleCharacter actor,
        IReadOnlyList<IBattleCharacter> targets, IReadOnlyList<IBattleCharacter> supporters)
    {
        if (!strategyMap.TryGetValue(ability.AbilityType, out var strategy))
            strategyMap[ability.AbilityType] = strategy = CreateStrategy(ability.AbilityType);
        return strategy.Simulate(ability, actor, targets, supporters);
    }

    /// <summary>Must be set before the first burst.</summary>
    public void SetOverrideMemorialBurstDamage(int damage) => overrideMemorialBurstDamage = damage;

    /// <summary>
    /// The named types come before the IsBuff and IsDebuff tests and so win over them. Needs the
    /// instance, unlike its counterpart in SkillApplyer, for the burst damage.
    /// </summary>
    SkillSimulateStrategy CreateStrategy(SkillAbilities.Abilities.Type ability) => ability switch
    {
        SkillAbilities.Abilities.Type.Attack => new AttackSimulateStrategy(),
        SkillAbilities.Abilities.Type.Guard => new EmptySimulateStrategy(),
        SkillAbilities.Abilities.Type.RecoverHp => new RecoverHpSimulateStrategy(),
        SkillAbilities.Abilities.Type.ArmorPiercingAttack => new APAttackSimulateStrategy(),
        SkillAbilities.Abilities.Type.ReleaseBuffs => new ReleaseBuffsSimulateStrategy(),
        SkillAbilities.Abilities.Type.ReleaseDebuffs => new ReleaseDebuffsSimulateStrategy(),
        SkillAbilities.Abilities.Type.AbsorptionAttack => new AbsorptionAttackSimulateStrategy(),
        SkillAbilities.Abilities.Type.SelfDamageAttack => new SelfDamageAttackSimulateStrategy(),
        SkillAbilities.Abilities.Type.Interrupt => new InterruptSimulateStrategy(),
        SkillAbilities.Abilities.Type.Revive => new ReviveSimulateStrategy(),
        SkillAbilities.Abilities.Type.MemorialBurst => new MemorialBurstAttackSimulateStrategy(overrideMemorialBurstDamage),
        _ when SkillAbilities.IsBuff(ability) => new AddBuffSimulateStrategy(),
        _ when SkillAbilities.IsDebuff(ability) => new AddDebuffSimulateStrategy(),
        _ => throw new InvalidOperationException($"unsupported strategy. ability: {ability}"),
    };
}

/// <summary>How one kind of ability is worked out. Every target is first hit, missed or resists.</summary>
public abstract class SkillSimulateStrategy
{
    /// <summary>
    /// Unwraps the handles, so the strategies work on members, while the result keeps each target's
    /// handle.
    /// </summary>
    public SimulatedAbilityTransition Simulate(FixedSkillAbility ability, IBattleCharacter actor,
        IReadOnlyList<IBattleCharacter> targets, IReadOnlyList<IBattleCharacter> supporters)
    {
        var result = new SimulatedAbilityTransition(ability.AbilityType, targets.Count);
        var self = actor.Member;
        IReadOnlyList<BattleMember> helpers = supporters.Count == 0 ? [] : supporters.Map(static supporter => supporter.Member);
        foreach (var handle in targets)
        {
            var target = handle.Member;
            // Each target gets its own draw, so one ability can hit one target and miss the next.
            result.AddTargetTransition(handle, DrawHit(ability, self, target) switch
            {
                SimulatedTransition.HitType.Hit => Simulate(ability, self, target, helpers),
                SimulatedTransition.HitType.Miss => SimulateMiss(ability, self, target, helpers),
                _ => SimulateRegist(ability, self, target, helpers),
            });
        }
        // Has to follow the loop: the feedback method receives the result with the transitions of
        // all targets in it.
        result.feedbackTransition = SimulateFeedBack(result, ability, self);
        return result;
    }

    protected abstract IReadOnlyList<SimulatedTransition> Simulate(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters);

    /// <summary>
    /// Keeps the health as it is. The transition still goes into the result, though applying passes
    /// over it.
    /// </summary>
    protected virtual IReadOnlyList<SimulatedTransition> SimulateRegist(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters) =>
        [new(target) { hitType = SimulatedTransition.HitType.Resist }];

    protected virtual IReadOnlyList<SimulatedTransition> SimulateMiss(FixedSkillAbility ability, BattleMember actor, BattleMember target, IReadOnlyList<BattleMember> supporters) =>
        [new(target) { hitType = SimulatedTransition.HitType.Miss }];

    /// <summary>What comes back to the user.</summary>
    protected virtual SimulatedTransition? SimulateFeedBack(SimulatedAbilityTransition result, FixedSkillAbility ability, BattleMember actor) => null;

    protected virtual SimulatedTransition.HitType DrawHit(FixedSkillAbility ability, BattleMember actor, BattleMember target)
    {
        var tolerance = target.Performance.GetTolerancePower(ability.AbilityType);
        // When nobody listens, the null check skips the call and the building of the text.
        BattleLog.Line?.Invoke($"hit rate: {ability.HitRate}tolerancePower: {tolerance} actor pos: {actor.Position} target isenemy : {target.IsEnemy} target position: {target.Position}");
        // A hit rate of 9000 against a tolerance of 2000 leaves 7000 for the draw. 3000 against
        // 4000 would be negative and becomes 0.
        var rate = Math.Max(ability.HitRate - tolerance, 0);
        if (rate > 0) return RandomUtils.IsWin(rate) ? SimulatedTransition.HitType.Hit : SimulatedTransition.HitType.Miss;
        // Reached without a draw, when tolerance has used up the hit rate: from 10000 up it is a
        // resist, below that a miss. A hit rate of 12000 against 10000 still leaves 2000, so even
        // such a target can be hit.
        return tolerance >= 10000 ? SimulatedTransition.HitType.Resist : SimulatedTransition.HitType.Miss;
    }
}
