/*
 * Gives the rule tests small fighters, teams and skills with round default values, and control
 * over chance. Two static places are shared with the rules: BattleLookups.Current, set by the
 * constructor, and RandomUtils.Random, replaced by With. Dispose resets both, so nothing carries
 * over into the next test. A test builds its members, puts them into teams and a situation, and
 * runs the step in question inside With, which checks the draws.
 */
using static Tessin.SkillAbilities;

namespace Tessin.Tests;

/// <summary>Short words for fighters and skills.</summary>
public abstract class BattleTest : GameTest
{
    protected const int Sure = 10000;

    protected BattleTest() => BattleLookups.Current = SampleBattles.Lookups;

    public override void Dispose()
    {
        RandomUtils.Random = new();
        BattleLookups.Current = null;
        base.Dispose();
    }

    /// <summary>Plays a part of the test with these numbers and sees that all are used.</summary>
    protected static T With<T>(Func<T> part, params (int Number, int Highest)[] numbers)
    {
        // The dice stay in place after this method returns, used up. A later draw in the same test
        // therefore fails as one too many, unless another With brings new numbers.
        var dice = new Dice(numbers);
        RandomUtils.Random = dice;
        var result = part();
        Assert.Equal(0, dice.Left);
        return result;
    }

    /// <summary>
    /// The added return value makes the lambda a Func, so the call goes to the generic method above
    /// and not back to this one.
    /// </summary>
    protected static void With(Action part, params (int Number, int Highest)[] numbers) => With(() => { part(); return 0; }, numbers);

    protected static FixedSkillAbility Ability(Abilities.Type ability, Targets.Type target = Targets.Type.RivalTeamMember, int power = 10000, int duration = 3, int hitRate = Sure) =>
        new() { Ability = ability.ToString(), Target = target.ToString(), Power = power, Duration = duration, HitRate = hitRate };

    protected static BattleSkill Skill(params FixedSkillAbility[] abilities) => Skill(0, abilities);

    /// <summary>
    /// Weight 10000 is the full wait after acting; half of it would halve the wait.
    /// </summary>
    protected static BattleSkill Skill(int recast, params FixedSkillAbility[] abilities) =>
        new(new() { Id = 1, Weight = 10000, Recast = recast, Abilities = [.. abilities], CutScene = "AttackA" });

    protected static BattleMember Player(int position = 1, int hp = 1000, int atk = 1000, int def = 600, int spd = 100, int luk = 0,
        Elements.Type element = Elements.Type.None, int level = 1, Tolerance[]? tolerances = null, params BattleSkill[] skills) =>
        Member(BattleMember.Type.Player, position, hp, atk, def, spd, luk, element, level, tolerances, skills);

    protected static BattleMember Enemy(int position = 1, int hp = 1000, int atk = 1000, int def = 600, int spd = 100, int luk = 0,
        Elements.Type element = Elements.Type.None, int level = 1, Tolerance[]? tolerances = null, params BattleSkill[] skills) =>
        Member(BattleMember.Type.Enemy, position, hp, atk, def, spd, luk, element, level, tolerances, skills);

    /// <summary>
    /// The third argument is 1 for every fighter, so tests that must tell them apart give them
    /// different types or positions. Missing tolerances become an empty list.
    /// </summary>
    static BattleMember Member(BattleMember.Type type, int position, int hp, int atk, int def, int spd, int luk, Elements.Type element, int level, Tolerance[]? tolerances, BattleSkill[] skills) =>
        new(new(CharacterModelLoadProfiles.Category.Character, [1, 1, 1]), type, 1, position, element, level, new(hp, atk, def, spd, luk, [.. tolerances ?? []]), [.. skills]);

    protected static BattleTeam Team(params BattleMember[] members) => new([.. members], 0);

    /// <summary>
    /// Waves are numbered from 1 in the order in which they are passed.
    /// </summary>
    protected static BattleSituation Situation(BattleTeam players, params BattleTeam[] waves) =>
        new(1, 1, "TESSIN_BGM01", "戦い", players, [.. waves.Select((team, index) => new BattleWave(index + 1, team))]);

    protected static BattleBuff Buff(Buffs.Type type, int power = 0, int duration = 3) => new(type, power, duration);
    protected static BattleDebuff Debuff(Debuffs.Type type, int power = 0, int duration = 3) => new(type, power, duration);
}
