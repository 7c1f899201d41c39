/*
 * Tests the arithmetic of Performance and Tolerance and the lookups that sort abilities into
 * categories, buffs, debuffs and timings. No rows are filled, since everything here follows from
 * the arguments and the enums. The enum tests walk through every value, so a newly added ability,
 * buff or debuff without its entry fails here.
 */
using static Tessin.SkillAbilities;

namespace Tessin.Tests;

public class StatTests
{
    static string Text(Performance stats) => string.Join("/", stats.Hp, stats.Atk, stats.Def, stats.Spd, stats.Luk);

    /// <summary>
    /// The growth is cut toward zero before it is added to the minimum: 100 to 90 in three steps
    /// loses 3.33, cut to 3, giving 97. In the last case 1/41 times 41 stays just under 1 as a
    /// float, so even the final step yields 0; double arithmetic or multiplying first could change
    /// that.
    /// </summary>
    [Theory]
    [InlineData(100, 200, 3, 1, 133)]
    [InlineData(100, 200, 3, 2, 166)]
    [InlineData(100, 200, 3, 3, 200)]
    [InlineData(100, 90, 3, 1, 97)]
    [InlineData(0, 1, 41, 41, 0)]
    public void Stats_grow_in_single_precision(int min, int max, int steps, int step, int expected) =>
        Assert.Equal(expected, Performance.GetLevelPerformance(min, max, steps, step));

    [Fact]
    public void Sums_and_products_are_new_records_with_merged_tolerances()
    {
        var own = new Performance(101, 7, -5, 4, 3, Tolerance.ParseAll("DebuffSleep_30"));
        // Spaces and case don't matter, and a percentage is stored times 100: 30 and 20 add up to
        // 5000.
        var sum = own.Plus(new Performance(1, 1, 1, 1, 1, Tolerance.ParseAll(" debuffsleep _ 20 , DebuffPoison_10 ")));

        Assert.Equal("102/8/-4/5/4", Text(sum));
        Assert.Equal((5000, 1000, 0), (sum.GetTolerancePower(Abilities.Type.DebuffSleep), sum.GetTolerancePower(Abilities.Type.DebuffPoison), sum.GetTolerancePower(Abilities.Type.Attack)));
        Assert.Equal(3000, own.GetTolerancePower(Abilities.Type.DebuffSleep));
        // Fractions are cut toward zero, so -7.5 becomes -7 and not -8.
        Assert.Equal("151/10/-7/6/4", Text(own.Multi(1.5f)));
        Assert.Equal("50/3/-2/2/1", Text(own.Div(2)));
        Assert.Equal("50/0/-5/0/6", Text(own.Multi(0.5f, 0, 1, 0.2f, 2)));
        // A single factor scales tolerances as well; the form with one factor per stat leaves them
        // at 3000.
        Assert.Equal((4500, 1500, 3000), (Sleep(own.Multi(1.5f)), Sleep(own.Div(2)), Sleep(own.Multi(0, 0, 0, 0, 0))));
        // These powers are already in stored units, and both entries of the same type count: 3000
        // + 400 + 600.
        Assert.Equal(4000, Sleep(own.Plus([new(Abilities.Type.DebuffSleep, 400), new(Abilities.Type.DebuffSleep, 600)])));

        static int Sleep(Performance stats) => stats.GetTolerancePower(Abilities.Type.DebuffSleep);
    }

    /// <summary>
    /// An empty text, the empty entry after a trailing comma and a name with an extra underscore
    /// are all rejected, not skipped.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("DebuffSleep_50,")]
    [InlineData("Debuff_Sleep_50")]
    public void Damaged_tolerances_are_errors(string text) =>
        Assert.StartsWith("invalid tolerance setting. : ", Assert.Throws<InvalidOperationException>(() => Tolerance.ParseAll(text)).Message);

    [Fact]
    public void Every_ability_has_its_place_in_the_catalogue()
    {
        foreach (var ability in Enum.GetValues<Abilities.Type>())
        {
            var (buff, debuff) = (GetBuffType(ability), GetDebuffType(ability));
            // A buff's ability is called after it.
            Assert.Equal(ability.ToString().StartsWith("Buff") ? ability.ToString()[4..] : "", buff.Map(type => type.ToString()).GetOrElse(""));
            Assert.Equal(ability.ToString().StartsWith("Debuff") ? ability.ToString()[6..] : "", debuff.Map(type => type.ToString()).GetOrElse(""));
            // Two separate lookups must agree here, so an ability added to one has to be added to
            // the other.
            Assert.Equal(IsAttackable(ability), GetCategory(ability) == Categories.Type.Attack);
        }
        Assert.Equal([Categories.Type.Buff, Categories.Type.Debuff, Categories.Type.Recovery, Categories.Type.Other, Categories.Type.Other],
            new[] { Abilities.Type.Interrupt, Abilities.Type.ReleaseBuffs, Abilities.Type.ReleaseDebuffs, Abilities.Type.Guard, Abilities.Type.MemorialBurst }.Select(GetCategory));
        Assert.Throws<KeyNotFoundException>(() => GetCategory((Abilities.Type)1012));
        // Each runs down at exactly one step of a turn.
        var timings = Enum.GetValues<ImpactTimings.Type>();
        // Single fails on no match as well as on two, so a value without a timing is caught too.
        Assert.All(Enum.GetValues<Buffs.Type>(), buff => Assert.Single(timings, timing => Buffs.TimingIs(buff, timing)));
        Assert.All(Enum.GetValues<Debuffs.Type>(), debuff => Assert.Single(timings, timing => Debuffs.TimingIs(debuff, timing)));
    }
}
