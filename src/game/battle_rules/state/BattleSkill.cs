/*
 * Pairs a FixedSkill with the one thing that changes during a battle, its rest counter, and ties a
 * chosen skill to its targets. The counter starts at 0, so a new skill is ready at once. SetRecast
 * loads it from the fixed skill, ReduceRecast counts it down, and CanUse holds again at 0. Nothing
 * here starts or advances the counter by itself: callers do that as skills are used and turns
 * pass.
 */
namespace Tessin;

/// <summary>A skill on the field and how long it still rests.</summary>
[CamelCaseKeys]
public class BattleSkill(FixedSkill fixedSkill)
{
    /// <summary>Turns of its holder until it can be used again.</summary>
    public int CurrentRecast { get; private set; }
    public FixedSkill FixedSkill { get; private set; } = fixedSkill;

    /// <summary>
    /// Each call makes new wrappers around the given FixedSkill objects, so two holders of the same
    /// skill count their rests separately.
    /// </summary>
    public static List<BattleSkill> CreateFrom(List<FixedSkill> skills) => [.. skills.Select(skill => new BattleSkill(skill))];
    public static BattleSkill CreateGuardSkill() => new(BattleLookups.Current.GuardSkill);
    public static BattleSkill CreateBurstSkill() => new(BattleLookups.Current.BurstSkill);

    public bool CanUse => CurrentRecast < 1;
    public long Id => FixedSkill.Id;
    public string Name => FixedSkill.Name;
    public string Description => FixedSkill.Description;
    public int Recast => FixedSkill.Recast;
    public int Weight => FixedSkill.Weight;
    public List<FixedSkillAbility> Abilities => FixedSkill.Abilities;
    public FixedSkillAbility MainAbility => FixedSkill.MainAbility;
    public Skills.Cutscenes.Type CutSceneType => FixedSkill.CutSceneType;
    public bool IsGuard => MainAbility.AbilityType == SkillAbilities.Abilities.Type.Guard;
    public bool IsMemorialBurst => MainAbility.AbilityType == SkillAbilities.Abilities.Type.MemorialBurst;

    public void SetRecast() => CurrentRecast = Recast;
    /// <summary>
    /// Stops at 0, so a ready skill may be reduced too. After SetRecast with a Recast of 2, the
    /// first call gives 1, still resting, and the second gives 0.
    /// </summary>
    public void ReduceRecast() => CurrentRecast = Math.Max(0, CurrentRecast - 1);
    public void ResetRecast() => CurrentRecast = 0;
}

/// <summary>What a member has decided to do with its turn.</summary>
public class BattleAction(List<BattleMember> targets, BattleSkill skill, int additionalBurstGaugeValue)
{
    public BattleAction(BattleMember target, BattleSkill skill, int additionalBurstGaugeValue)
        : this([target], skill, additionalBurstGaugeValue) { }

    public List<BattleMember> Targets { get; } = targets;
    public BattleSkill Skill { get; } = skill;
    public int AdditionalBurstGaugeValue { get; } = additionalBurstGaugeValue;
}
