/*
 * Runs single skills through BattleFlow, or straight through SkillSimulator, and compares damage,
 * hit type and the state left behind with values worked out by hand. The numbers passed to With
 * also fix which draws take place: for an ordinary attack the hit, the critical and the spread,
 * per target. The highest possible spread is checked as well, so a wrong damage before the spread
 * mostly shows up there first. Results are cut to whole numbers. SetUp must run before Act, which
 * the helper Flow takes care of.
 */
using static Tessin.SimulatedTransition;
using static Tessin.SkillAbilities;

namespace Tessin.Tests;

/// <summary>Skills worked out by hand, with the numbers in the order in which the rules draw them.</summary>
public class SkillTests : BattleTest
{
    /// <summary>A hit is drawn first, then whether it is critical.</summary>
    static readonly (int, int) hit = (10000, 10000), notCritical = (10000, 10000);

    /// <summary>
    /// Some tests call this inside With, so setting up a battle must not draw any number.
    /// </summary>
    static BattleFlow Flow(BattleTeam players, BattleTeam enemies)
    {
        var flow = new BattleFlow(Situation(players, enemies));
        flow.SetUp();
        return flow;
    }

    /// <summary>
    /// The base is 750 - 199 = 551. Advantage and critical together make it x 1.7 = 936, a guard
    /// halves that to 468, disadvantage gives x 0.5 = 275 and sleep x 1.2 = 661. For "effects" 1000
    /// - 500 - 2000 + 3000 = 1500 counts, so 551 x 1.15 = 633.
    /// </summary>
    [Theory]
    // attack 15000 x (1000 / 2) / 10000 = 750, defence 600 x 0.333 = 199, spread 0 to 110 - 55
    [InlineData("", 0, 496)]
    [InlineData("", 110, 606)]
    [InlineData("advantage critical", 55, 936)]
    [InlineData("advantage critical guard", 55, 468)]
    [InlineData("disadvantage", 55, 275)]
    [InlineData("asleep", 55, 661)]
    [InlineData("effects", 55, 633)]
    public void An_attack_follows_the_formula(string situation, int spread, int expected)
    {
        var element = situation.Contains("disadvantage") ? Elements.Type.Air : Elements.Type.Fire;
        // "disadvantage" contains "advantage", so it has to be asked for first.
        var rival = situation.Contains("disadvantage") ? Elements.Type.Fire : situation.Contains("advantage") ? Elements.Type.Air : Elements.Type.Fire;
        // The critical draw is 10000, the highest there is, in all cases. Luk 999 is just enough
        // to be critical even then, 998 is not.
        var (attacker, target) = (Player(element: element, luk: situation.Contains("critical") ? 999 : 998), Enemy(element: rival));
        target.IsGuard = situation.Contains("guard");
        if (situation == "asleep") target.AddDebuff(Debuff(Debuffs.Type.Sleep));
        if (situation == "effects")
        {
            attacker.AddBuff(Buff(Buffs.Type.FireDamageUp, 1000));
            // The two effects of 9000 must leave the damage alone: this one is for another
            // element, and the attacker's debuff below isn't counted. Either would push the result
            // far from 633.
            attacker.AddBuff(Buff(Buffs.Type.WaterDamageUp, 9000));
            attacker.AddDebuff(Debuff(Debuffs.Type.FireDamageDown, 9000));
            target.AddDebuff(Debuff(Debuffs.Type.FireDamageDown, 500));
            target.AddBuff(Buff(Buffs.Type.FireDamageDown, 2000));
            target.AddDebuff(Debuff(Debuffs.Type.FireDamageUp, 3000));
        }

        // The spread's range is a fifth of 551, cut to 110, and a tenth, 55, is taken off again.
        // First is needed because a sleeper's waking adds a second transition.
        var transition = With(() => Flow(Team(attacker), Team(target)).Act(attacker, new(target, Skill(Ability(Abilities.Type.Attack, power: 15000)), 0)),
            hit, notCritical, (spread, 110)).GetAllTransitions().First();

        Assert.Equal((expected, situation.Contains("critical")), (transition.damage, transition.isCritical));
        Assert.Equal(1000 - expected, target.CurrentHp);
        Assert.Equal(situation switch
        {
            "advantage critical" => HitEffectType.CriticalAttackAdvantage,
            "advantage critical guard" => HitEffectType.Guard,
            _ => HitEffectType.AttackEven,
        }, transition.hitEffectType);
        Assert.False(target.HasBadStateSleep);
    }

    /// <summary>
    /// The tolerance is taken off the hit rate. 10000 - 10000 is resisted and 8000 - 9000 misses,
    /// both without a draw; 12000 - 500 is still above any number; 8000 - 3000 leaves 5000, where a
    /// draw of 5000 hits and 5001 misses.
    /// </summary>
    [Theory]
    [InlineData(10000, 10000, HitType.Resist)]
    [InlineData(8000, 9000, HitType.Miss)]
    [InlineData(12000, 500, HitType.Hit, 10000)]
    [InlineData(8000, 3000, HitType.Hit, 5000)]
    [InlineData(8000, 3000, HitType.Miss, 5001)]
    public void A_tolerance_lowers_the_chance_and_no_chance_needs_no_number(int hitRate, int tolerance, HitType expected, params int[] drawn)
    {
        var (actor, target) = (Player(), Enemy(tolerances: [new(Abilities.Type.DebuffSleep, tolerance)]));
        var result = With(() => Flow(Team(actor), Team(target)).Act(actor, new(target, Skill(Ability(Abilities.Type.DebuffSleep, hitRate: hitRate)), 0)),
            [.. drawn.Select(number => (number, 10000))]);
        Assert.Equal(expected, result.GetAllTransitions().Single().hitType);
        Assert.Equal(expected == HitType.Hit, target.HasBadStateSleep);
    }

    [Fact]
    public void An_armour_piercing_attack_ignores_the_defence_and_lands_even_when_it_misses()
    {
        var (actor, target) = (Player(), Enemy());
        var flow = Flow(Team(actor), Team(target));
        var skill = Skill(Ability(Abilities.Type.ArmorPiercingAttack, hitRate: 5000));

        // 10000 x 500 / 10000 = 500 without defence, 301 with it
        var hit = With(() => flow.Act(actor, new(target, skill, 0)), (5000, 10000), notCritical, (50, 100)).GetAllTransitions().Single();
        // A miss brings the defence back, 500 - 199 = 301, and shows as guarded without the motion
        // of a hit. The range of the spread shrinks with the damage, from 100 to 60.
        var miss = With(() => flow.Act(actor, new(target, skill, 0)), (5001, 10000), notCritical, (30, 60)).GetAllTransitions().Single();

        Assert.Equal((500, false, HitType.Hit, HitEffectType.CriticalAttackEven), (hit.damage, hit.isGuard, hit.hitType, hit.hitEffectType));
        Assert.Equal((301, true, HitType.Hit, HitEffectType.CriticalAttackEven), (miss.damage, miss.isGuard, miss.hitType, miss.hitEffectType));
        Assert.Equal((true, false), (hit.IsPlayHitMotion, miss.IsPlayHitMotion));
        Assert.Equal(199, target.CurrentHp);
    }

    [Fact]
    public void A_nullified_blow_still_wakes_the_sleeper()
    {
        var (actor, target) = (Player(), Enemy());
        target.AddBuff(Buff(Buffs.Type.InvalidDamage));
        target.AddDebuff(Debuff(Debuffs.Type.Sleep));
        // Only the hit is drawn, since no critical or spread is needed for a damage of 0. The
        // second transition is the waking.
        var transitions = With(() => Flow(Team(actor), Team(target)).Act(actor, new(target, Skill(Ability(Abilities.Type.Attack)), 0)), hit).GetAllTransitions().ToList();

        Assert.Equal((2, 0, true), (transitions.Count, transitions[0].damage, transitions[0].isGuard));
        Assert.Equal((1000, false), (target.CurrentHp, target.HasBadStateSleep));
    }

    [Fact]
    public void What_is_absorbed_or_suffered_is_a_quarter_of_all_damage()
    {
        // 600 - 199 = 401 each; the defenceless one has 100 left and still counts in full
        var (actor, first, second) = (Player(atk: 1200, hp: 1000), Enemy(1), Enemy(2, hp: 100));
        var flow = Flow(Team(actor, Player(2)), Team(first, second));
        actor.ReduceHp(900);
        // The targets are dealt with one after the other, each with its three draws, not all hits
        // first.
        var dice = new[] { hit, notCritical, (40, 80), hit, notCritical, (40, 80) };

        With(() => flow.Act(actor, new([first, second], Skill(Ability(Abilities.Type.AbsorptionAttack, Targets.Type.RivalTeam)), 0)), dice);
        // 2 x 401 = 802, a quarter is 200, and the actor rises from 100 to 300. The second target
        // had only 100 to lose, but its 401 count in full.
        Assert.Equal((300, 599, 0), (actor.CurrentHp, first.CurrentHp, second.CurrentHp));

        actor.ReduceHp(200);
        With(() => flow.Act(actor, new([first], Skill(Ability(Abilities.Type.SelfDamageAttack)), 0)), dice[..3]);
        // The actor has 100 left and suffers a quarter of 401, which is 100, so it falls by its
        // own attack.
        Assert.Equal((0, 198), (actor.CurrentHp, first.CurrentHp));
    }

    [Fact]
    public void A_burst_adds_up_everybodys_blow_and_empties_the_gauge()
    {
        // 13500 x 500 / 10000 = 675 - 199 = 476; the second beats the target's element; the third is down
        BattleMember[] players = [Player(1), Player(2, element: Elements.Type.Light), Player(3)];
        var target = Enemy(hp: 5000, element: Elements.Type.Dark);
        var flow = Flow(Team(players), Team(target));
        flow.Situation.PlayerTeam.AddBustGaugeValue(130);
        players[2].ReduceHp(5000);

        // One hit is drawn for the whole burst, then a spread for each living member and no
        // critical. The spreads go up to 95 with 47 taken off, so 47 adds nothing and 95 adds 48.
        // The -130 passed with the skill empties the gauge.
        var result = With(() => flow.Act(players[0], new(target, BattleSkill.CreateBurstSkill(), -130)), hit, (47, 95), (95, 95));

        // 476 and (476 + 48) x 1.5
        Assert.Equal(476 + 786, result.GetAllTransitions().Single().damage);
        Assert.Equal(0, flow.Situation.PlayerTeam.BurstGaugeValue);
    }

    [Fact]
    public void A_prepared_burst_deals_what_it_is_told()
    {
        var simulator = new SkillSimulator();
        simulator.SetOverrideMemorialBurstDamage(9999);
        // With the damage set beforehand only the hit is drawn, no spread, and 20000 - 9999 =
        // 10001 remain.
        var result = With(() => simulator.Simulate(Ability(Abilities.Type.MemorialBurst, Targets.Type.RivalTeam), Player(1), [Enemy(hp: 20000)], [Player(2)]), hit);
        Assert.Equal((9999, 10001), (result.GetAllTransitions().Single().damage, result.GetAllTransitions().Single().afterLifePoint));
    }

    /// <summary>Only health changes at once; everything else waits for the end of the skill.</summary>
    [Fact]
    public void A_skill_doesnt_profit_from_its_own_buff_and_its_sleeper_sleeps_on()
    {
        var (actor, target) = (Player(), Enemy(hp: 2000));
        target.AddDebuff(Debuff(Debuffs.Type.Sleep));
        var skill = Skill(Ability(Abilities.Type.BuffAtkUp, Targets.Type.Self, 10000), Ability(Abilities.Type.Attack, power: 15000), Ability(Abilities.Type.Attack, power: 15000));

        // The first hit belongs to the buff. Were the buff in force at once, the base would be
        // 1500 - 199 = 1301; were the sleeper awake after the first blow, the second would deal
        // 551 instead of 661.
        var result = With(() => Flow(Team(actor), Team(target)).Act(actor, new(actor, skill, 0)), hit, hit, notCritical, (55, 110), hit, notCritical, (55, 110));

        // The transitions without damage are the buff and, after each blow, the waking.
        Assert.Equal([null, 661, null, 661, null], result.GetAllTransitions().Select(transition => transition.damage));
        Assert.Equal((2000 - 2 * 661, 2000, false), (target.CurrentHp, actor.CurrentAtk, target.HasBadStateSleep));
    }

    [Fact]
    public void Support_skills_heal_raise_shorten_and_call_in()
    {
        BattleMember[] players = [Player(1, hp: 1234), Player(2, hp: 801), Player(3)];
        var enemy = Enemy();
        var flow = Flow(Team(players), Team(enemy));
        players[0].ReduceHp(234);
        players[1].ReduceHp(5000);
        players[2].AddDebuff(Debuff(Debuffs.Type.Poison, 0, 2));
        players[2].AddDebuff(Debuff(Debuffs.Type.AtkDown, 0, 3));
        enemy.AddBuff(Buff(Buffs.Type.DefUp, 0, 2));
        flow.StartTurn();
        // Takes the fallen second player out of the queue, so that Revive has to enter it anew.
        flow.RemoveDefeated();

        With(() =>
        {
            var healing = Use(Ability(Abilities.Type.RecoverHp, power: 3000), players[0]);
            // 1234 x 0.3 = 370 is reported in full, although only 234 points were missing.
            Assert.Equal((370, 1234), (healing.recover, players[0].CurrentHp));
            Use(Ability(Abilities.Type.Revive, power: 5000), players[1]);
            // Raising one who is already up must change nothing: health stays at 400, and the
            // queue holds a single entry.
            Use(Ability(Abilities.Type.Revive, power: 5000), players[1]);
            Use(Ability(Abilities.Type.ReleaseDebuffs, power: 2), players[2]);
            Use(Ability(Abilities.Type.ReleaseBuffs, power: 2), enemy);
            Use(Ability(Abilities.Type.Guard, Targets.Type.Self), players[0]);
            Use(Ability(Abilities.Type.Interrupt), players[2]);
        }, Enumerable.Repeat(hit, 7).ToArray());

        Assert.Equal(400, players[1].CurrentHp);
        // Power 2 takes two turns off each debuff: the poison with 2 ends, AtkDown goes from 3 to
        // 1.
        Assert.Equal([(Debuffs.Type.AtkDown, 1)], players[2].CurrentDebuffs.Map(debuff => (debuff.Type, debuff.CurrentDuration)));
        Assert.Empty(enemy.CurrentBuffs);
        Assert.True(players[0].IsGuard);
        // The raised player comes back with a full wait, 1000 as all speeds are equal.
        Assert.Equal([1000], flow.Situation.CTBQueue!.Entries.Where(entry => entry.Member.Equals(players[1])).Select(entry => entry.CurrentCount));
        // The interrupt has called in the third player. The used-up dice are still in place, so
        // starting a turn must not draw a number.
        Assert.Equal(players[2], flow.StartTurn().Actor);

        SimulatedTransition Use(FixedSkillAbility ability, BattleMember target) =>
            flow.Act(players[0], new(target, Skill(ability), 0)).GetAllTransitions().Single();
    }

    [Fact]
    public void Whoever_is_felled_and_raised_by_one_skill_acts_once_a_round()
    {
        var (actor, enemy) = (Player(hp: 50), Enemy());
        var flow = Flow(Team(actor, Player(2)), Team(enemy));
        // The blow deals about 801, and a quarter of it, at least 180 even with the lowest spread,
        // is more than the actor's 50 points. Revive with 10000 then gives all 50 back within the
        // same skill, which must not leave a second entry in the queue.
        flow.Act(actor, new(enemy, Skill(Ability(Abilities.Type.SelfDamageAttack, power: 20000), Ability(Abilities.Type.Revive, Targets.Type.SelfTeam)), 0));
        Assert.Equal(50, actor.CurrentHp);
        Assert.Single(flow.Situation.CTBQueue!.Entries, entry => entry.Member.Equals(actor));
        // One who stays down doesn't guard either.
        flow.Act(actor, new(enemy, Skill(Ability(Abilities.Type.SelfDamageAttack, power: 20000), Ability(Abilities.Type.Guard, Targets.Type.Self)), 0));
        Assert.Equal((false, false), (actor.IsAlive, actor.IsGuard));
    }

    [Fact]
    public void A_skill_rests_and_effects_run_down_over_a_members_turns()
    {
        var skill = Skill(2, Ability(Abilities.Type.BuffAtkUp, Targets.Type.Self, 1000, duration: 1));
        var actor = Player(skills: skill);
        // With speed 1 the enemy waits a hundred times as long, so all three turns belong to the
        // actor.
        var flow = Flow(Team(actor), Team(Enemy(spd: 1)));
        var states = new List<(bool CanUse, bool IsStrong, bool IsLost)>();
        for (var turn = 0; turn < 3; turn++)
        {
            var start = flow.StartTurn();
            // Read after the turn has started and before anything is done in it. The skill is the
            // same object that the member holds, so its rest shows here.
            states.Add((skill.CanUse, actor.CurrentAtk > 1000, start.IsLost));
            if (turn == 0) flow.Act(actor, new(actor, skill, 0));
            else flow.LoseTurn(actor);
            if (turn == 0) actor.AddDebuff(Debuff(Debuffs.Type.Sleep, duration: 1));
            flow.EndTurn(actor);
        }
        // The buff outlives the turn that cast it; a sleep that ends with a turn still costs it.
        Assert.Equal([(true, false, false), (false, true, true), (true, false, false)], states);
    }

    [Fact]
    public void Abilities_outside_the_catalogue_are_errors()
    {
        // Digits can be parsed as an enum value even if no member has that number. The simulator
        // has to refuse it itself, and does so even without a target.
        var strange = new FixedSkillAbility { Ability = "1012", Target = "Self", HitRate = 1 };
        Assert.Equal("unsupported strategy. ability: 1012", Assert.Throws<InvalidOperationException>(() => new SkillSimulator().Simulate(strange, Player(), [], [])).Message);
    }
}
