namespace Tessin;

/// <summary>A skill with the values of one of its levels, as a battle uses it.</summary>
[CamelCaseKeys]
public class FixedSkill
{
    public long Id { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    /// <summary>What the skill costs of its user's next turn; 10000 is a whole one.</summary>
    public int Weight { get; set; }
    public int Level { get; set; }
    public int Recast { get; set; }
    public List<FixedSkillAbility> Abilities { get; set; } = [];
    public string CutScene { get; set; } = "";

    public FixedSkill() { }

    public FixedSkill(Skill skill, int level)
    {
        var values = ApplicationComponentManager.Get<SkillLevels>().FindBySkillIdAndLevel(skill.Id, level).GetOrException();
        Id = skill.Id;
        Name = skill.Name;
        Description = skill.Description;
        Weight = skill.Weight;
        (Level, Recast) = (level, values.Recast);
        Abilities = [.. skill.Abilities.Select((ability, index) => new FixedSkillAbility(ability, values, index))];
        CutScene = skill.CutScene;
    }

    public FixedSkillAbility MainAbility => Abilities[0];
    public Skills.Cutscenes.Type CutSceneType => Skills.Cutscenes.GetType(CutScene);
}

/// <summary>One ability of a skill with the values of the skill's level.</summary>
[CamelCaseKeys]
public class FixedSkillAbility
{
    public long Id { get; set; }
    public string Target { get; set; } = "";
    public string Ability { get; set; } = "";
    /// <summary>Out of 10000; for the abilities that cut buffs short, a number of turns.</summary>
    public int Power { get; set; }
    public int Duration { get; set; }
    public int HitRate { get; set; }

    [NonSerialized] SkillAbilities.Targets.Type? targetType;
    [NonSerialized] SkillAbilities.Abilities.Type? abilityType;

    public FixedSkillAbility() { }

    /// <summary>The skill's first ability takes the first set of the level's values, and so on.</summary>
    public FixedSkillAbility(SkillAbility ability, SkillLevel level, int index)
    {
        (Id, Target, Ability) = (ability.Id, ability.Target, ability.Ability);
        (Power, Duration, HitRate) = index switch
        {
            0 => (level.Power1, level.Duration1, level.HitRate1),
            1 => (level.Power2, level.Duration2, level.HitRate2),
            2 => (level.Power3, level.Duration3, level.HitRate3),
            _ => throw new InvalidOperationException("unsupported index"),
        };
    }

    public SkillAbilities.Targets.Type TargetType => targetType ??= SkillAbilities.Targets.GetType(Target);
    public SkillAbilities.Abilities.Type AbilityType => abilityType ??= SkillAbilities.Abilities.GetType(Ability);
    public Option<SkillAbilities.Buffs.Type> Buff => SkillAbilities.GetBuffType(AbilityType);
    public Option<SkillAbilities.Debuffs.Type> Debuff => SkillAbilities.GetDebuffType(AbilityType);
}

/// <summary>One ability of a passive skill.</summary>
[CamelCaseKeys]
public class FixedPassiveSkillAbility
{
    public string Ability { get; set; } = "";
    public int Power { get; set; }

    [NonSerialized] PassiveSkills.Abilities.Type? abilityType;

    public FixedPassiveSkillAbility() { }

    public FixedPassiveSkillAbility(string ability, int power) => (Ability, Power) = (ability, power);

    public PassiveSkills.Abilities.Type AbilityType => abilityType ??= PassiveSkills.Abilities.GetType(Ability);

    /// <summary>An element's ability helps that element only.</summary>
    public bool CanEffect(Elements.Type element) =>
        PassiveSkills.Abilities.GetElementType(AbilityType).Map(own => own == element).GetOrElse(true);
}
