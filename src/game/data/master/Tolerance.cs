/*
 * Reads resistances from texts and calculates with them; the arithmetic methods leave the object
 * as it is and return a new one.
 */
namespace Tessin;

/// <summary>A fighter's resistance against one ability, out of 10000.</summary>
[CamelCaseKeys]
public class Tolerance(SkillAbilities.Abilities.Type abilityType, int power)
{
    public SkillAbilities.Abilities.Type AbilityType { get; private set; } = abilityType;
    public int Power { get; private set; } = power;

    public Tolerance Copy() => new(AbilityType, Power);
    public Tolerance AddPower(int power) => new(AbilityType, Power + power);
    /// <summary>
    /// The cast cuts off the fraction: 3333 times 0.5 gives 1666.
    /// </summary>
    public Tolerance MultiPower(float factor) => new(AbilityType, (int)(Power * factor));
    public Tolerance DivPower(float divisor) => new(AbilityType, (int)(Power / divisor));

    /// <summary>Reads "DebuffSleep_50": the ability and its resistance in per cent.</summary>
    public static Tolerance Parse(string text)
    {
        if (text.Split('_') is not [var ability, var percent])
            throw new InvalidOperationException($"invalid tolerance setting. : {text}");
        // Per cent become parts of 10000: 50 gives 5000.
        return new(SkillAbilities.Abilities.GetType(ability.Trim()), int.Parse(percent.Trim()) * 100);
    }

    /// <summary>
    /// Only null means no resistances; an empty text still makes one entry, which Parse refuses
    /// with an exception.
    /// </summary>
    public static List<Tolerance> ParseAll(string? text) =>
        text is null ? [] : [.. text.Trim().Split(',').Select(entry => Parse(entry.Trim()))];
}
