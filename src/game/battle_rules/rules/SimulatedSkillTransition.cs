/*
 * Holds the outcome of a skill in three layers: the skill has one entry per ability, an ability
 * one set per target, and a set one or more transitions. SkillSimulateStrategy fills the ability
 * layer, and SkillApplyStrategy later reads it to change the members. The health figures are taken
 * when a transition is constructed and don't follow the member afterwards.
 */
namespace Tessin;

/// <summary>What one ability does to one target. First computed, then applied, then shown.</summary>
public class SimulatedTransition
{
    /// <summary>
    /// Counting starts at 1, so the enum's default value 0 is none of these outcomes.
    /// </summary>
    public enum HitType { Hit = 1, Miss, Resist }

    public enum HitEffectType
    {
        AttackEven,
        CriticalAttackEven,
        AttackAdvantage,
        CriticalAttackAdvantage,
        Absorption,
        RecoverHp,
        Buff,
        Debuff,
        Cancellation,
        Guard,
        Revive,
    }

    public HitType hitType = HitType.Hit;
    public int beforeLifePoint;
    public int afterLifePoint;
    public int afterLifePointPar;
    /// <summary>
    /// Applying hands this amount to ReduceHp and doesn't look at afterLifePoint, so both must be
    /// set to agree. Null takes no health.
    /// </summary>
    public int? damage;
    public int? recover;
    public Elements.Relative elementsRelative = Elements.Relative.Even;
    public bool isCritical;
    /// <summary>Guarded or nullified.</summary>
    public bool isGuard;
    public BattleBuff? buff;
    public BattleDebuff? debuff;
    public int reduceBuffDuration;
    public int reduceDebuffDuration;
    public IReadOnlyList<BattleDebuff> clearDebuffs = [];
    public bool isInterrupt;
    public bool isRevive;
    public HitEffectType? hitEffectType;

    /// <summary>A target that ends with the given health.</summary>
    public SimulatedTransition(BattleMember target, int after)
    {
        beforeLifePoint = target.CurrentHp;
        afterLifePoint = after;
        afterLifePointPar = target.SimulateHpPar(after);
    }

    /// <summary>
    /// Before and after are equal here, so IsHpChanged is false until afterLifePoint is set to
    /// something else.
    /// </summary>
    public SimulatedTransition(BattleMember target) : this(target, target.CurrentHp) { }

    /// <summary>
    /// Also decides in which of the two applying passes the transition is taken.
    /// </summary>
    public bool IsHpChanged => beforeLifePoint != afterLifePoint;
    /// <summary>
    /// A null damage compares as false, so a hit that only brings a buff plays no motion.
    /// </summary>
    public bool IsPlayHitMotion => hitType == HitType.Hit && !isGuard && (damage > 0 || debuff is not null || reduceBuffDuration > 0);
}

/// <summary>What one ability does to all its targets, and to its user in return.</summary>
public class SimulatedAbilityTransition(SkillAbilities.Abilities.Type ability, int targets)
{
    public readonly record struct SimulatedCharacterTransitionSet(IBattleCharacter target, IReadOnlyList<SimulatedTransition> transitions);

    public readonly SkillAbilities.Abilities.Type ability = ability;
    /// <summary>
    /// The number of targets only reserves room; the sets come in through AddTargetTransition.
    /// </summary>
    public readonly List<SimulatedCharacterTransitionSet> targetTransitions = new(targets);
    public SimulatedTransition? feedbackTransition;

    public void AddTargetTransition(IBattleCharacter target, IReadOnlyList<SimulatedTransition> transitions) =>
        targetTransitions.Add(new(target, transitions));

    /// <summary>
    /// Leaves out feedbackTransition, so the skill-wide list and ContainsCriticalHit don't see it
    /// either. The sequence is lazy and reads the sets anew on each pass.
    /// </summary>
    public IEnumerable<SimulatedTransition> GetAllTransitions() => targetTransitions.SelectMany(set => set.transitions);

    public IReadOnlyList<SimulatedTransition> GetTransitions(IBattleCharacter target)
    {
        // Compares the members behind the handles, so another handle to the same member finds its
        // set too. If a member was added twice, the first set wins.
        foreach (var set in targetTransitions)
            if (set.target.Member.Equals(target.Member)) return set.transitions;
        return [];
    }

    public Option<SimulatedTransition> GetTransition(IBattleCharacter target, int index) => GetTransitions(target).ElementAtOption(index);
}

/// <summary>What a whole skill does.</summary>
public class SimulatedSkillTransition(IBattleCharacter actor)
{
    public readonly IBattleCharacter actor = actor;
    /// <summary>In the order of the skill's abilities.</summary>
    public readonly List<SimulatedAbilityTransition> transitions = [];

    public bool ContainsCriticalHit => GetAllTransitions().Any(transition => transition.isCritical);

    public void AddTransition(SimulatedAbilityTransition transition) => transitions.Add(transition);
    public IEnumerable<SimulatedTransition> GetAllTransitions() => transitions.SelectMany(ability => ability.GetAllTransitions());
    public Option<SimulatedAbilityTransition> GetAbilityTransition(int index) => transitions.ElementAtOption(index);
}
