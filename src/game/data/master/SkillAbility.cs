/*
 * Names an ability and its target as texts and gives them as enums, from which SkillAbilities
 * works out the buff or debuff it leaves.
 */
namespace Tessin;

/// <summary>One thing a skill can do, and to whom.</summary>
public class SkillAbility : KeyedEntity
{
    public string Target { get; set; } = "";
    public string Ability { get; set; } = "";

    /// <summary>
    /// Filled on first reading and kept, so a Target or Ability changed later doesn't show in them.
    /// </summary>
    [NonSerialized] SkillAbilities.Targets.Type? targetType;
    [NonSerialized] SkillAbilities.Abilities.Type? abilityType;

    public SkillAbilities.Targets.Type TargetType => targetType ??= SkillAbilities.Targets.GetType(Target);
    public SkillAbilities.Abilities.Type AbilityType => abilityType ??= SkillAbilities.Abilities.GetType(Ability);
    public Option<SkillAbilities.Buffs.Type> Buff => SkillAbilities.GetBuffType(AbilityType);
    public Option<SkillAbilities.Debuffs.Type> Debuff => SkillAbilities.GetDebuffType(AbilityType);
}
