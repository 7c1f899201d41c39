/*
 * Maps abilities, buffs and debuffs to the names of their pictures. The lists hold the table's
 * rows with their kinds as text; a lookup turns each row's text into the enum value and returns
 * the first row that matches. A kind without a row throws, so the table must cover whatever is
 * asked for.
 */
namespace Tessin;

/// <summary>Which pictures stand for the abilities of skills, as the application's table says.</summary>
public sealed class SkillIconInfo
{
    public List<MainSkillAbilityIconInfo> mainAbilities = [];
    public List<SubSkillAbilityIconInfo> subAbilities = [];
    public List<BuffIconInfo> buffs = [];
    public List<DebuffIconInfo> debuffs = [];

    /// <summary>
    /// Trimmed, so that blanks around a name in the table do no harm. Of two rows for one ability
    /// the earlier wins.
    /// </summary>
    public MainSkillAbilityIconInfo Of(SkillAbilities.Abilities.Type ability) => mainAbilities.First(i => SkillAbilities.Abilities.GetType(i.ability.Trim()) == ability);
    /// <summary>
    /// Has its own name because overloads can't differ by return type alone, and Of already takes
    /// an ability.
    /// </summary>
    public SubSkillAbilityIconInfo SubOf(SkillAbilities.Abilities.Type ability) => subAbilities.First(i => SkillAbilities.Abilities.GetType(i.ability.Trim()) == ability);
    public BuffIconInfo Of(SkillAbilities.Buffs.Type buff) => buffs.First(i => SkillAbilities.Buffs.GetType(i.buff.Trim()) == buff);
    public DebuffIconInfo Of(SkillAbilities.Debuffs.Type debuff) => debuffs.First(i => SkillAbilities.Debuffs.GetType(i.debuff.Trim()) == debuff);
}

public sealed class MainSkillAbilityIconInfo
{
    /// <summary>Whether the picture is the wielder's weapon or one for all.</summary>
    public enum Type { Weapon, Common, None }

    public string ability = "", type = "", baseIcon = "", subIcon = "";

    /// <summary>Wears the colour of the element.</summary>
    public bool coloring;

    public static Type GetType(string type) => Enum<Type>.Parse(type, true);
}

public sealed class SubSkillAbilityIconInfo
{
    public string ability = "", icon = "";
}

public sealed class BuffIconInfo
{
    public string buff = "", icon = "";
}

public sealed class DebuffIconInfo
{
    public string debuff = "", icon = "";
}
