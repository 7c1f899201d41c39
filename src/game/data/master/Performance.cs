/*
 * Calculates with five stats and a list of tolerances, as cards and monsters need it. Plus, Multi
 * and Div build their results through the constructors and leave both operands' stats as they
 * were. GetLevelPerformance serves the level curve of CharacterCard, stat by stat.
 */
namespace Tessin;

/// <summary>The stats of a fighter, a card or an accessory. Sums and products are new records.</summary>
[CamelCaseKeys]
public class Performance
{
    public int Hp { get; private set; }
    public int Atk { get; private set; }
    public int Def { get; private set; }
    public int Spd { get; private set; }
    public int Luk { get; private set; }

    /// <summary>
    /// Holds the very list given to the constructor, so the caller must not change it afterwards.
    /// </summary>
    readonly List<Tolerance> tolerances;

    public Performance() => tolerances = [];

    public Performance(int hp, int atk, int def, int spd, int luk) : this(hp, atk, def, spd, luk, []) { }

    public Performance(int hp, int atk, int def, int spd, int luk, List<Tolerance> tolerances)
    {
        Hp = hp;
        Atk = atk;
        Def = def;
        Spd = spd;
        Luk = luk;
        this.tolerances = tolerances;
    }

    /// <summary>
    /// Sets one stat and leaves the others 0, ready to be added to another record.
    /// </summary>
    public Performance(Parameters.Type parameter, int value) : this()
    {
        switch (parameter)
        {
            case Parameters.Type.Hp: Hp = value; break;
            case Parameters.Type.Atk: Atk = value; break;
            case Parameters.Type.Def: Def = value; break;
            case Parameters.Type.Spd: Spd = value; break;
            case Parameters.Type.Luk: Luk = value; break;
            default: throw new InvalidOperationException($"unsupported parameter type: {parameter}");
        }
    }

    public static Performance Zero => new();

    /// <summary>
    /// A missing tolerance counts as 0, which lets Plus add without testing for it.
    /// </summary>
    public int GetTolerancePower(SkillAbilities.Abilities.Type ability) => Find(ability)?.Power ?? 0;

    /// <summary>
    /// Merges tolerances by ability: own A 10 and B 20 plus B 5 and C 3 adds 0 to A and 5 to B,
    /// then appends a copy of C. Without the Where, B would appear twice and Find would see only
    /// the first.
    /// </summary>
    public Performance Plus(Performance other) => new(
        Hp + other.Hp, Atk + other.Atk, Def + other.Def, Spd + other.Spd, Luk + other.Luk,
        [
            .. tolerances.Select(own => own.AddPower(other.GetTolerancePower(own.AbilityType))),
            .. other.tolerances.Where(theirs => Find(theirs.AbilityType) is null).Select(theirs => theirs.Copy()),
        ]);

    /// <summary>
    /// An empty list returns this same object.
    /// </summary>
    public Performance Plus(List<Tolerance> added) => added.Aggregate(this, (sum, tolerance) => sum.Plus(tolerance));

    /// <summary>
    /// Wrapped in a record with zero stats, so that it merges by the same rule.
    /// </summary>
    public Performance Plus(Tolerance added) => Plus(new Performance(0, 0, 0, 0, 0, [added]));

    /// <summary>
    /// Scales the tolerances along with the stats, whereas the overload with five factors copies
    /// them unscaled.
    /// </summary>
    public Performance Multi(float factor) => new(
        Scale(Hp, factor), Scale(Atk, factor), Scale(Def, factor), Scale(Spd, factor), Scale(Luk, factor),
        [.. tolerances.Select(tolerance => tolerance.MultiPower(factor))]);

    public Performance Multi(float hp, float atk, float def, float spd, float luk) => new(
        Scale(Hp, hp), Scale(Atk, atk), Scale(Def, def), Scale(Spd, spd), Scale(Luk, luk),
        [.. tolerances.Select(tolerance => tolerance.Copy())]);

    /// <summary>Dividing rounds otherwise than multiplying by the reciprocal, so it has its own steps.</summary>
    public Performance Div(float divisor) => new(
        (int)(Hp / divisor), (int)(Atk / divisor), (int)(Def / divisor),
        (int)(Spd / divisor), (int)(Luk / divisor),
        [.. tolerances.Select(tolerance => tolerance.DivPower(divisor))]);

    /// <summary>The stats at a step on the straight way from min to max, without tolerances.</summary>
    public static Performance GetLevelPerformance(Performance min, Performance max, int levelStep, int currentStep) => new(
        GetLevelPerformance(min.Hp, max.Hp, levelStep, currentStep),
        GetLevelPerformance(min.Atk, max.Atk, levelStep, currentStep),
        GetLevelPerformance(min.Def, max.Def, levelStep, currentStep),
        GetLevelPerformance(min.Spd, max.Spd, levelStep, currentStep),
        GetLevelPerformance(min.Luk, max.Luk, levelStep, currentStep));

    /// <summary>Rounding can leave the last step one short of max; owners of a level range answer max itself there.</summary>
    public static int GetLevelPerformance(int min, int max, int levelStep, int currentStep)
    {
        // The cast keeps the fraction: 100 over 49 steps is about 2.04, where integer division
        // would give 2. levelStep must not be 0.
        var perStep = (max - min) / (float)levelStep;
        // From 100 to 200 in 49 steps, step 29 adds 59.18, cut to 59, and gives 159.
        return min + (int)(currentStep * perStep);
    }

    /// <summary>
    /// Returns the first match, or null if there is none.
    /// </summary>
    Tolerance? Find(SkillAbilities.Abilities.Type ability)
    {
        foreach (var tolerance in tolerances)
            if (tolerance.AbilityType == ability) return tolerance;
        return null;
    }

    /// <summary>
    /// Cuts towards zero, so 15 times 0.5 is 7. Values above 16777216 can lose precision as floats.
    /// </summary>
    static int Scale(int value, float factor) => (int)(value * factor);
}
