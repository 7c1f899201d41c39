/*
 * Turns the three ability columns of a passive skill into a list and tells which element an
 * ability belongs to. Abilities builds the list, FirstElementType walks it for the first ability
 * with an element, and both that search and FixedPassiveSkillAbility.CanEffect rely on
 * GetElementType.
 */
namespace Tessin;

/// <summary>A passive or leader skill of up to three abilities.</summary>
public sealed class PassiveSkill : KeyedEntity
{
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string Ability1 { get; set; } = "";
    public int Power1 { get; set; }
    /// <summary>
    /// Null means that there is no such ability, and its power is then ignored.
    /// </summary>
    public string? Ability2 { get; set; }
    public int Power2 { get; set; }
    public string? Ability3 { get; set; }
    public int Power3 { get; set; }

    /// <summary>
    /// Built once and shared by all callers. The first ability is always included; if the second is
    /// null and the third is set, the third moves up to index 1.
    /// </summary>
    public List<FixedPassiveSkillAbility> Abilities => field ??=
    [
        new(Ability1, Power1),
        .. Ability2 is null ? [] : new[] { new FixedPassiveSkillAbility(Ability2, Power2) },
        .. Ability3 is null ? [] : new[] { new FixedPassiveSkillAbility(Ability3, Power3) },
    ];

    /// <summary>Colours the skill's icon.</summary>
    public Option<Elements.Type> FirstElementType => Abilities
        .Select(ability => PassiveSkills.Abilities.GetElementType(ability.AbilityType))
        .FirstOrDefault(element => element.IsDefined) ?? new None<Elements.Type>();
}

public sealed class PassiveSkills : DBDaoBase<PassiveSkill>
{
    public static class Abilities
    {
        /// <summary>
        /// The names are what the ability columns are parsed into, so they have to match the data.
        /// </summary>
        public enum Type
        {
            HpUp = 1,
            AtkUp = 2,
            DefUp = 3,
            FireAtkUp = 4,
            WaterAtkUp = 5,
            AirAtkUp = 6,
            LightAtkUp = 7,
            DarkAtkUp = 8,
            FireDefUp = 9,
            WaterDefUp = 10,
            AirDefUp = 11,
            LightDefUp = 12,
            DarkDefUp = 13,
            ToleranceParalysis = 14,
            ToleranceSleep = 15,
            ToleranceSealed = 16,
            TolerancePoison = 17,
            GoldBonus = 18,
            DropBonus = 19,
            MemorialBurstGaugeBonus = 20,
        }

        public static Type GetType(string? text) => Enum<Type>.Parse(text, true);

        /// <summary>
        /// Abilities without an element, such as HpUp, fall to the last case, and CanEffect takes
        /// that as helping everyone. A new elemental ability has to be listed here, or it would
        /// help all elements.
        /// </summary>
        public static Option<Elements.Type> GetElementType(Type type) => type switch
        {
            Type.FireAtkUp or Type.FireDefUp => new Some<Elements.Type>(Elements.Type.Fire),
            Type.WaterAtkUp or Type.WaterDefUp => new Some<Elements.Type>(Elements.Type.Water),
            Type.AirAtkUp or Type.AirDefUp => new Some<Elements.Type>(Elements.Type.Air),
            Type.LightAtkUp or Type.LightDefUp => new Some<Elements.Type>(Elements.Type.Light),
            Type.DarkAtkUp or Type.DarkDefUp => new Some<Elements.Type>(Elements.Type.Dark),
            _ => new None<Elements.Type>(),
        };
    }
}
